import { label, mapBase } from '@/components/map/records'

const options = [filterOption]

export const houseRow = { ...label, hid: 0, hname: '', aver_price: '', disttext: '', areatext: '', tags: [''], url: '', collected: false }

/** What the page begins with: the map's scales and areas, and the filter's lists. */
export const baseReply = {
  ...mapBase,
  distList: options,
  distanceList: options,
  priceList: options,
  unitsList: options,
  areaList: options,
  hotList: options,
  proTypeList: options,
  openTimeList: options,
  saleList: options,
}
