export const baseReply = { status_group: [filterOption], create_group: [filterOption], refresh_group: [filterOption] }

/** A home for rent as whoever offers it sees it. */
export const manageItem = {
  id: 0,
  /** 1 on the shelf, 2 taken off, 3 being reviewed, 4 and 5 deleted, 6 not on the shelf yet. */
  status: 0,
  thumb: '',
  order_tags: '',
  title: '',
  area: '',
  units: '',
  price: '',
  refresh_time: '',
  edit_url: '',
  is_top: false,
  remark: '',
}
