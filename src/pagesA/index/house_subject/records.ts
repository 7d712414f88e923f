import { newHouseItem } from '@/components/rows/records'

export const subjectItem = { ...filterOption, title: '', desc: '', bgimg: '', share: shareData }

export const baseReply = { subjectList: [subjectItem], labelList: [filterOption], recomendHouse: [newHouseItem] }

/** A project, and something to see of it: what is in `itemContent` depends on `itemType`. */
export const subjectHouse = {
  ...newHouseItem,
  itemType: '',
  itemPubtext: '',
  itemContent: {
    title: '',
    thumb: '',
    url: '',
    photos: [''],
    units: [{ photo: '', units: '', area: '', url: '' }],
    albums: [{ photo: '', url: '' }],
    headimg: '',
    nickname: '',
    userhome: '',
    userphone: '',
    userchat: '',
  },
}
