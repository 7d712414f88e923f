import { keyed } from '@/common/fill'
import { filterOption } from '@/common/filterOptions'

const options = [filterOption]

/** A label: its number, which begins with its kind, and its place. */
const label = { mid: 0, mapx: 0, mapy: 0 }

export const areaRow = { ...label, areaid: '', areaname: '', house_count: 0 }
export const houseRow = { ...label, hid: 0, hname: '', aver_price: '', disttext: '', areatext: '', tags: [''], url: '' }

/** What the page begins with: the filter's lists, the areas, and the scales at which areas and projects take turns. */
export const baseReply = {
  distList: options,
  distanceList: options,
  priceList: options,
  unitsList: options,
  areaList: options,
  hotList: options,
  proTypeList: options,
  openTimeList: options,
  saleList: options,
  area_center: keyed({ lng: 0, lat: 0 }),
  area_data: [areaRow],
  area_scale: 11,
  house_auto_scale: 13,
  house_scale: 14,
  house_limit: 30,
  marker_join: true,
  share: { title: '', img: '' },
}
