import { adItem } from '@/components/rows/records'

/** Something of a project that can be looked at. `hid` "0" means that it belongs to none. */
export const showcaseItem = alsoNamed(
  {
    ...adItem,
    id: '',
    hid: '0',
    hname: '',
    title: '',
    thumb: '',
    houseurl: '',
    update_date: '',
    piccount: 0,
    isvideo: false,
    isvr: false,
    saleText: '',
    saleState: '',
    distText: '',
    areaText: '',
    price: '',
    btnshow: false,
    btn1: '',
    btn2: '',
  },
  { saleText: ['saletext'], saleState: ['salestate'], distText: ['disttext'], areaText: ['areatext'] },
)
export type ShowcaseItem = typeof showcaseItem

/** What stands around such a list. */
export const showcaseHead = alsoNamed(
  { visittotal: '', msglist: [{ text: '' }], morebtn: '更多主题', moreList: [{ name: '', imgs: [''], url: '' }], share: shareData },
  { moreList: ['morelist'] },
)
