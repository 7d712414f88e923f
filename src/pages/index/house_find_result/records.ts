import { esfItem, newHouseItem, unitsItem } from '@/components/rows/records'

const consultant = { id: 0, uid: 0, phone: '', headimg: '', rz_img: '', nickname: '', status_name: '', zygw_home_url: '' }

/** A project that fits, with its floor plans that fit and its consultants. */
export const foundHouse = { ...newHouseItem, units: [unitsItem], zygw_list: [consultant] }

/** A listing that fits, with its agent. */
export const foundEsf = {
  ...esfItem,
  id: 0,
  hid: 0,
  uid: 0,
  phone: '',
  user_group: 0,
  is_rz: 0,
  agenthome: '',
  headimg: '',
  username: '',
  hottag: '',
  company_name: '',
  chaturl: '',
}
