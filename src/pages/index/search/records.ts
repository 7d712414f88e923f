import { adItem } from '@/components/rows/records'

const rankRow = { url: '', num: '', title: '', units: '', area: '', price: '', mprice: '' }

export const rankList = { name: '', url: '', data: [rankRow] }
export const recommendation = { url: '', thumb: '', title: '', tags: '', desc: '' }
export const kind = { name: '', value: '', checked: false }

/** What the search page shows for a kind. */
export const searchBase = {
  /** The page that shows what was found. */
  searchUrl: '/pages/index/search_result',
  adSlide: [adItem],
  filterGroup: [kind],
  hotSearchKeys: [{ skeys: '', url: '' }],
  rankList: [rankList],
  bottomTit: '精彩推荐',
  bottomSlide: [recommendation],
  share: shareData,
}
