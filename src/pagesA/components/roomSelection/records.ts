/** Where a page's home button leads, and how: "redirect" replaces the page. */
export const homeLink = { url: '', type: '' }

/** A unit of a building, with the labels of its board. */
export const unitTab = { ...filterOption, floorgroup: [''], roomgroup: [''] }

/** The rooms of a floor; a room's state chooses its look. */
export const floor = { list: [{ fanghao: '', area: '', use_type_text: '', room_state: '' }] }

/** What a room board is made of. */
export const boardReply = {
  title: '',
  hometitle: '',
  loudong: [filterOption],
  danyuan: [unitTab],
  /** The units are shown when there are more than this. */
  danyuan_show: Infinity,
  /** Anything but an empty value keeps the board up to date, the text "0" too. */
  refreshauto: asCame,
}

export type UnitTab = typeof unitTab
export type Floor = typeof floor
