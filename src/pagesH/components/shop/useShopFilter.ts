import { choiceTab, groupsTab } from '@/components/filter/tabs'
import type { baseReply } from './records'

const keepsName = (name: string) => ({ name, says: () => name })

/** What shops can be looked for by. `price` is how the tab calls what they cost. */
export function useShopFilter(base: Ref<typeof baseReply>, price: string) {
  const group = (name: string, list: 'htypeItem' | 'operateItem' | 'hfeatureItem', field: string) => ({ name, list, field, rule: multipleOrAny })
  const more = groupsTab(base, {
    ...keepsName('更多'),
    groups: [group('类型', 'htypeItem', 'htype'), group('行业', 'operateItem', 'operatetype'), group('特色', 'hfeatureItem', 'hfeature')],
  })

  return useFilter({
    district: choiceTab(base, { ...keepsName('区域'), from: 'districtItem', field: ({ value }) => ({ dtype: 1, dist: value, lng: '', lat: '' }) }),
    price: choiceTab(base, { ...keepsName(price), from: 'priceItem', field: 'price' }),
    area: choiceTab(base, { ...keepsName('面积'), from: 'areaItem', field: 'area' }),
    more: Object.assign(more, {
      /** It stands out for what is ticked, be it for the next search only. */
      chosen: computed(() => more.groups.some(({ any }) => !any)),
      /** The order begins anew, too. */
      clear: () => (['htypeItem', 'operateItem', 'hfeatureItem', 'orderItem'] as const).forEach(name => (base.value[name] = resetToAny(base.value[name]))),
    }),
    order: choiceTab(base, { name: '排序', from: 'orderItem', field: 'order', sorts: true, marks: () => false }),
  })
}
