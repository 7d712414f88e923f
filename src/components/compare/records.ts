/** Beside second-hand homes (2) the messages always have their button, elsewhere as the portal says. */
export const messagesOf = (area: 1 | 2) => (area === 2 ? { showchat: true } : {})

/** A value, or several; `prefix` stands out before it, `small` is a word after it. */
const cell = { name: asCame as string | string[], prefix: '', small: '', desc: '', url: '' }

/** A comparison as the portal makes it: `columnList` has the lines, `resultList` the things with a value for each line. */
export const comparison = {
  status: '',
  /** A line of another `type` than '' is the title over those that follow. `same` tells that all things agree. */
  columnList: [{ name: '', type: '', same: false, show: false }],
  resultList: [{ id: '', hid: '', hname: '', title: '', price: '', thumb: '', url: '', chaturl: '', phone: '', list: [cell] }],
  share: shareData,
}

export type Compared = (typeof comparison.resultList)[number]
