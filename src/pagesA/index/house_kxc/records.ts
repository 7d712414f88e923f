import { newHouseItem, postItem } from '@/components/rows/records'

const label = alsoNamed({ ...filterOption, count: 0 }, { value: ['val'] })

export const baseReply = { title: '看现场', labels: [label], share: shareData }

/** What a consultant has seen at a project. */
export const sitePost = {
  ...postItem,
  house: newHouseItem,
  user: { id: 0, uid: 0, url: '', headimg: '', nickname: '', phone: '', chaturl: '' },
}
