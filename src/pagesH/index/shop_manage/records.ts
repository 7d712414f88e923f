/** An own shop as its list shows it. */
export const manageItem = {
  id: 0,
  title: '',
  area: '',
  price: '',
  refresh_time: '',
  url: '',
  editurl: '',
  /** 1 on the shelf, 2 taken off, 3 being reviewed, 4 and 5 deleted, 6 not on the shelf yet. */
  status: 0,
  is_top: false,
  remark: '',
}

/** A menu of the filter. An option with `showactive` 1 narrows the list, which the bar then tells. */
const menu = { title: '', close: false, list: [{ ...filterOption, showactive: 0 }] }
export const menus = { search_status: menu, search_create: menu, search_ref: menu }
export type MenuName = keyof typeof menus
