import { priceTab, saleGroups, type saleLists } from '@/components/filter/saleTabs'
import { groupsTab, schoolsTab, severalTab } from '@/components/filter/tabs'

const { area, face, age, floor, lift, zx, pro, hot } = saleGroups

/** What homes for sale on the map are filtered by, beside their place. While an estate is open, "更多" says nothing of its choices. */
export const filterTabs = (base: Ref<typeof saleLists>, isOpen: () => boolean) => ({
  price: priceTab(base, priceRanges.esfMap),
  units: severalTab(base, { name: '户型', from: 'unitsList', field: 'units', says: ({ names }) => names.length > 1 && '多选' }),
  school: schoolsTab(base, { name: '学区', from: 'schoolType', field: 'school', says: ({ names, text }) => !names.length && text }),
  more: groupsTab(base, {
    name: '更多',
    says: ({ any }) => !isOpen() && (any ? '更多' : '多选'),
    groups: [area, face, age, floor, lift, zx, { ...pro, field: 'pros', rule: toggleSelect }, hot],
  }),
})
