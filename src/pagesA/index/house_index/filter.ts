/*
 * Describes the filter tabs of new homes, with the lists they draw from and the request fields
 * they fill, and sets them to what the page's address asks for. presetTabs works on the tabs made
 * by filterTabs and on the lists of the same base reply, so it needs that reply to be there. It
 * changes the lists in place or replaces them.
 */
import type { Ref } from 'vue'
import { choiceTab, groupsTab, severalTab } from '@/components/filter/tabs'
import type { FilterOption } from '@/common/filterOptions'
import type { baseReply } from './records'

/** What new homes are filtered by. */
export const filterTabs = (base: Ref<typeof baseReply>) => ({
  district: choiceTab(base, {
    name: '区域',
    from: [{ list: 'districtItem' }, { list: 'distanceItem', hidden: true }],
    field: ({ kind, value }) => ({ dtype: kind, dist: value, lng: '', lat: '' }),
  }),
  price: choiceTab(base, {
    name: '单价',
    // Once "any" is chosen the tab reads 价格 instead of 单价, as after ?pricetype=1&price=9, where 9
    // is not on offer.
    says: ({ any }) => any && '价格',
    from: [
      { name: '按价格', list: 'priceItem', range: priceRanges.houseUnit },
      { name: '按总价', list: 'totalPriceItem', range: priceRanges.houseTotal },
    ],
    field: ({ kind, value, min, max }) => ({ pricetype: kind, price: value, minPrice: min, maxPrice: max }),
  }),
  units: severalTab(base, { name: '户型', from: 'unitsItem', field: 'uni' }),
  more: groupsTab(base, {
    name: '更多',
    // The theme that an address asks for is named as long as it is chosen.
    says: ({ text, names }) => (names.includes(text) ? text : '更多'),
    groups: [
      { name: '主题', list: 'topPicItem', field: 'topic', rule: singleChange, read: itemChecked },
      { name: '楼盘特色', list: 'featuresItem', field: 'features' },
      { name: '产品类型', list: 'budTypeItem', field: 'bud' },
      { name: '物业类型', list: 'proTypeItem', field: 'pro' },
      { name: '开盘时间', list: 'openTimeItem', field: 'opt', rule: singleChange },
      { name: '特色看房', list: 'specialLookItem', field: 'spl' },
      { name: '面积', list: 'areaItem', field: 'area' },
      { name: '热暖', list: 'hotItem', field: 'hot', rule: singleChange },
      { name: '销售状态', list: 'saleItem', field: 'sale' },
      { name: '进度', list: 'buildItem', field: 'build' },
      { name: '装修', list: 'decorateItem', field: 'dec' },
    ],
  }),
  order: choiceTab(base, { name: '排序', sorts: true, from: 'orderItem', field: 'order' }),
})

/** Chooses what the page's address asks for; what isn't on offer reads as the first option, a theme or label as nothing. */
export function presetTabs({ district, price, units, more }: ReturnType<typeof filterTabs>, lists: typeof baseReply, text: (name: string) => string) {
  const asks = (name: string) => !isEmptys(text(name))
  // Gives 1 or 2, and undefined for anything else, so a price or district without a valid kind is
  // ignored: ?price=1 alone changes nothing.
  const kindOf = (name: string) => [1, 2].find(kind => text(name) === String(kind))
  // An index of -1, for a value that isn't on offer, becomes 0, the first option.
  const place = (options: FilterOption[], name: string) => Math.max(0, optionIndex(options, text(name)))
  const check = (options: FilterOption[], name: string) => {
    // Here an index of -1 is kept on purpose of the lookup: it yields undefined, and nothing is
    // checked.
    const option = asks(name) ? options[optionIndex(options, text(name))] : undefined
    if (option) option.checked = true
    return option
  }

  const priceKind = asks('price') && kindOf('pricetype')
  if (priceKind) {
    // The kind comes first, because price.options is then read for the list to search. With
    // pricetype=2 and price=1 that is the list of total prices.
    price.changeKind(priceKind)
    price.choose(place(price.options, 'price'))
  }
  const districtKind = asks('dist') && kindOf('dtype')
  if (districtKind) {
    district.changeKind(districtKind)
    // For kind 2, the distance, the kind is switched but no option is chosen from the address.
    if (districtKind === 1) district.choose(place(district.options, 'dist'))
  }
  if (asks('units')) {
    units.choose(place(units.options, 'units'))
    units.confirm()
  }
  // The text is compared as a whole: "1,2" matches no single option and so falls back to the first
  // area.
  if (asks('area')) lists.areaItem = multipleSelect(lists.areaItem, place(lists.areaItem, 'area'))
  if (asks('opt')) lists.openTimeItem = singleSelect(lists.openTimeItem, place(lists.openTimeItem, 'opt'))
  // Without a matching theme the text stays as it was.
  more.text = check(lists.topPicItem, 'topic')?.name ?? more.text
  more.applied()
  // The labels are not among the groups of the tabs, so they are checked in their own list.
  check(lists.hotLabel, 'label')
}
