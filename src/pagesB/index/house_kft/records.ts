import { newHouseItem } from '@/components/rows/records'

const lead = { ...udata, datatype: 'hd' }

/** The free trip to a project. */
export const houseKft = {
  ...newHouseItem,
  status: '',
  pagetitle: '',
  /** What the trip offers. */
  kft_tags: standingList('', ['免费专车', '一对一往返接送', '随时看房']),
  /** Who has signed up, and how many. */
  kft_user_imgs: [{ headimg: '' }],
  kft_user_count: 0,
  kft_badge: '看房团',
  kft_endtime: '',
  kft_udata: { ...lead, button: '立即报名' },
  bottom_udata: { ...lead, button: '免费预约看房' },
  /** The steps of the trip, and what to know about them. */
  kft_course: [{ img: '', name: '' }],
  kft_coursedesc: [''],
  phone: '',
  call_phone: '',
  /** A picture of the place. */
  mapUrl: '',
  lng: '',
  lat: '',
  haddress: '',
  kft_rules: '',
  share: shareData,
}
