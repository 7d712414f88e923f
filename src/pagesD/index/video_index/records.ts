import { adItem, videoItem } from '@/components/rows/records'

const choice = alsoNamed({ ...filterOption }, { value: ['val'] })

export const boardReply = {
  labels: [choice],
  /** The first one stands for all. */
  cates: [choice],
  adSlide: [adItem],
  puburl: '',
}

/** A film or photos of a user ("video", "photos"), or a home for sale with its own heading ("used"). */
export const boardCard = {
  ...videoItem,
  type: '',
  imgtags: '',
  hname: '',
  topname: '',
  topurl: '',
  isvideo: false,
  address: '',
  units: '',
  area: '',
  price: '',
}
