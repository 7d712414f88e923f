/*
 * Builds the filter of the shop lists from the choices in `base`: district, price, area, further
 * groups and the order. The caller words the price tab through `price`; its field stays `price`.
 */
import { choiceTab, groupsTab } from '@/components/filter/tabs'
import type { baseReply } from './records'

/**
 * For tabs that go on showing their own name whatever is chosen.
 */
const keepsName = (name: string) => ({ name, says: () => name })

/** What shops can be looked for by. */
export function useShopFilter(base: Ref<typeof baseReply>, price: string) {
  const order = choiceTab(base, { name: '排序', from: 'orderItem', field: 'order', sorts: true, marks: () => false })
  const more = groupsTab(base, {
    ...keepsName('更多'),
    marks: ({ any }) => !any,
    groups: [
      { name: '类型', list: 'htypeItem', field: 'htype', rule: multipleSelect },
      { name: '行业', list: 'operateItem', field: 'operatetype', rule: multipleSelect },
      { name: '特色', list: 'hfeatureItem', field: 'hfeature', rule: multipleSelect },
    ],
  })
  // Taken out before `Object.assign` replaces it below: a new `clear` that called `more.clear`
  // would call itself without end.
  const { clear } = more
  return useFilter({
    district: choiceTab(base, { ...keepsName('区域'), from: 'districtItem', field: ({ value }) => ({ dtype: 1, dist: value, lng: '', lat: '' }) }),
    price: choiceTab(base, { ...keepsName(price), from: 'priceItem', field: 'price' }),
    area: choiceTab(base, { ...keepsName('面积'), from: 'areaItem', field: 'area' }),
    /** Its "重置" takes the order back, too. */
    more: Object.assign(more, { clear: () => (clear(), order.clear()) }),
    order,
  })
}
