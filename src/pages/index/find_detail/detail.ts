import { newHouseItem } from '@/components/rows/records'

/** What the page shows: a post with its author, the project that it is about and a group chat to join. */
export const detail = {
  ...outcome,
  uid: 0,
  nickname: '',
  headimg: '',
  userhome: '',
  /** The user follows the author. */
  user_collect: false,
  phone: '',
  chaturl: '',
  photos: [''],
  title: '',
  content: '',
  labels: [{ name: '', url: '' }],
  create_time: '',
  objtype: '',
  objval: '',
  supports: tally,
  comment_total: tally,
  share: shareData,
  groupchat: { show: false, url: '', urltype: '', icon: '', badge: '', title: '', desc: '', btn: '' },
  housetit: '',
  house: newHouseItem,
}

export type Detail = typeof detail
