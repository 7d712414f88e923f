import type { Ref } from 'vue'
import type { PriceRange } from '@/common/priceRange'
import { choiceTab, groupsTab, schoolsTab, severalTab, type Choice, type SeveralTab } from './tabs'

/** The filter lists for homes at second hand, as base replies name them. A page that lacks some leaves them empty. */
export const saleLists = {
  distList: [filterOption],
  distanceList: [filterOption],
  priceList: [filterOption],
  unitsList: [filterOption],
  schoolType: [{ name: '', data: [filterOption] }],
  featureList: [filterOption],
  agentList: [filterOption],
  areaList: [filterOption],
  faceList: [filterOption],
  ageList: [filterOption],
  floorList: [filterOption],
  floorLiftList: [filterOption],
  zxList: [filterOption],
  proList: [filterOption],
  hotList: [filterOption],
  orderList: [filterOption],
  labelList: [filterOption],
}

/** What "更多" may hold, in its order; a page takes those that it has. */
export const saleGroups = {
  feature: { name: '特色', list: 'featureList', field: 'feature', rule: singleChange },
  agent: { name: '类型', list: 'agentList', field: 'agent', rule: singleChange },
  area: { name: '面积', list: 'areaList', field: 'areas' },
  face: { name: '朝向', list: 'faceList', field: 'faces' },
  age: { name: '房龄', list: 'ageList', field: 'ages' },
  floor: { name: '楼层', list: 'floorList', field: 'floor', rule: singleChange },
  lift: { name: '电梯情况', list: 'floorLiftList', field: 'floor_lift', rule: singleChange },
  zx: { name: '装修', list: 'zxList', field: 'zxs' },
  pro: { name: '物业类型', list: 'proList', field: 'pro', rule: singleChange },
  hot: { name: '热暖', list: 'hotList', field: 'hot', rule: singleChange },
} as const

/** The total price: one of the portal's, or a typed range. */
export const priceTab = (base: Ref<typeof saleLists>, range: PriceRange) =>
  choiceTab(base, { name: '总价', from: [{ list: 'priceList', range }], field: ({ value, min, max }) => ({ price: value, minprice: min, maxprice: max }) })

const unitsTab = (base: Ref<typeof saleLists>) =>
  severalTab(base, { name: '户型', from: 'unitsList', field: 'units', says: ({ names }) => names.length > 1 && `户型(${names.length})` })
const orderTab = (base: Ref<typeof saleLists>) => choiceTab(base, { name: '排序', sorts: true, from: 'orderList', field: 'order' })
/** Once "更多" tells of choices, only "重置" takes that back. A feature's name stays as long as that is chosen. */
const keepsTold = ({ text, any, names }: Choice): string | false => (text === '更多' ? !any : !names.includes(text)) && '多选'

/** The tabs of the search and the hub; another page takes those that are the same there. */
export const saleTabs = (base: Ref<typeof saleLists>) => ({
  district: choiceTab(base, { name: '区域', from: 'distList', field: ({ value }) => ({ dtype: 1, dist: value, lng: '', lat: '' }) }),
  price: priceTab(base, priceRanges.esfList),
  units: unitsTab(base),
  school: schoolsTab(base, { name: '学区', from: 'schoolType', field: 'school' }),
  more: groupsTab(base, { name: '更多', groups: Object.values(saleGroups), says: keepsTold }),
  order: orderTab(base),
})

/** The tabs of homes that agents offer each other. `says` words "更多", where that isn't as in the search. */
export const agentTabs = (
  base: Ref<typeof saleLists>,
  { range = priceRanges.esfList, says = keepsTold }: { range?: PriceRange; says?: typeof keepsTold } = {},
) => ({
  district: choiceTab(base, { name: '区域', from: 'distList', field: 'dist' }),
  price: priceTab(base, range),
  units: unitsTab(base),
  more: groupsTab(base, { name: '更多', groups: Object.values(saleGroups).filter(({ list }) => list !== 'featureList'), says }),
  order: orderTab(base),
})

const numerals = [...'零一二三四五六七八九十']
/** "三室"; more than ten have no numeral. */
const roomsText = (count: number) => `${numerals[count] ?? ''}室`

/** The rooms that an address names count until the user chooses some, or takes them away. */
export function presetRooms(tab: SeveralTab, wanted: { units_num: number }) {
  if (!wanted.units_num) return
  const { confirm, clear } = tab
  const own = (run: () => void) => () => {
    wanted.units_num = 0
    run()
  }
  Object.assign(tab, { text: roomsText(wanted.units_num), chosen: true, confirm: own(confirm), clear: own(clear) })
}
