/*
 * Describes the price, room and further tabs of a map's filter, from the lists in `base` to the
 * request fields. Price sends a value with its two bounds; the other lists send one field apiece.
 * `hot`, `opentime` and `sale` follow `singleChange`, while `areas` and `protypes` keep the usual
 * rule of `groupsTab`.
 */
import { choiceTab, groupsTab, severalTab } from '@/components/filter/tabs'
import type { baseReply } from './records'

/** What the projects on the map are filtered by, beside their place. */
export const filterTabs = (base: Ref<typeof baseReply>) => ({
  price: choiceTab(base, {
    name: '单价',
    from: [{ list: 'priceList', range: priceRanges.houseMap }],
    field: ({ value, min, max }) => ({ price: value, minprice: min, maxprice: max }),
  }),
  units: severalTab(base, { name: '户型', from: 'unitsList', field: 'units', says: ({ names }) => names.length > 1 && '多选' }),
  more: groupsTab(base, {
    name: '更多',
    says: ({ any }) => (any ? '更多' : '多选'),
    groups: [
      { name: '面积', list: 'areaList', field: 'areas' },
      { name: '热暖', list: 'hotList', field: 'hot', rule: singleChange },
      { name: '物业类型', list: 'proTypeList', field: 'protypes' },
      { name: '开盘时间', list: 'openTimeList', field: 'opentime', rule: singleChange },
      { name: '销售状态', list: 'saleList', field: 'sale', rule: singleChange },
    ],
  }),
})
