/** A tab of the list, worded by the portal: it tells how many homes there are. */
export const manageTab = { name: '', value: '', checked: false }

/** A filter: `value` is the field of a request that it sets. Without options it is a switch. */
export const manageFilter = { name: '', value: '', data: [filterOption], checked: false }

/** A home for sale as its agent sees it. */
export const manageItem = {
  id: 0,
  /** 1 on the shelf, 2 taken off, 3 being reviewed, 4 and 5 deleted, 6 not on the shelf yet. */
  status: 0,
  thumb: '',
  room_info: '',
  edit_url: '',
  tags: '',
  title: '',
  cell: '',
  hdectext: '',
  price: '',
  units: '',
  area: '',
  room_remark: '',
  show_hits: '',
  is_top: false,
  order_tags: '',
  remark: '',
}

export type ManageItem = typeof manageItem
