import { shareData } from '@/common/share'

/** A comparison as the portal makes it: `columnList` has the lines, `resultList` the things with a value for each line. */
export const comparison = {
  /** A line of another `type` than '' is the title over those that follow. `same` tells that all things agree. */
  columnList: [{ name: '', type: '', same: false, show: false }],
  resultList: [{ hid: '', hname: '', title: '', price: '', thumb: '', url: '', phone: '', list: [{ name: '', desc: '', url: '' }] }],
  share: shareData,
}

export type Compared = (typeof comparison.resultList)[number]
