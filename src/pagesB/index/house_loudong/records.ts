import { footerInfo } from '@/components/project/footerInfo'
import { menuItem, planItem } from '@/components/rows/records'

/** The site plan of a project, and what its page offers beside it. */
export const loudongBase = {
  ...footerInfo,
  status: '',
  salelabels: [alsoNamed(filterOption, { value: ['val'] })],
  loud_img: '',
  loud_img_width: 1500,
  loud_img_height: 600,
  /** A badge on every floor plan that leads to what homes were sold for. */
  user_price_entry: { left: '', right: '', url: '' },
  /** Links that lie on the plan. */
  right_entry: [{ ...menuItem, text: '' }],
  share: shareData,
}

/** A building, with its floor plans. */
export const loudongItem = {
  pos_x: 0,
  pos_y: 0,
  ld_num: '',
  salestate: '',
  saletext: '',
  build_type_name: '',
  spe_tag: '',
  open_date: '',
  init_date: '',
  unions: '',
  floors: '',
  ladder: '',
  units_list: [{ ...planItem, chatbtn: '', chaturl: '' }],
}
