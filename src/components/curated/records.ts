import { newHouseItem } from '@/components/rows/records'

/** A project with its consultants; the buttons beside them reach the one in `zygw_rand_info`. */
export const curatedHouse = {
  ...newHouseItem,
  zygw_count: 0,
  zygw_list: [{ headimg: '' }],
  zygw_msg: '',
  zygw_rand_info: { id: 0, uid: 0, phone: '' },
}

/** How to reach the editors: by a page, or by the QR code of their group. */
export const editorInfo = { show: false, code: '', wxid: '', chaturl: '' }

/** A page of a curated list. */
export const curatedReply = { list: [curatedHouse], total_page: 0, share: shareData, editorInfo }
