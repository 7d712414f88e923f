/*
 * Holds the search words and the tabs of the bar, and joins both into the fields of one search on
 * the map. The words are read when the bar searches, so they count as they stand then. The other
 * way round, an area touched on the map is entered in the place tab.
 */
import { optionIndex, resetItem, singleChange } from '@/common/filterOptions'
import { priceRanges } from '@/common/priceRange'
import { choiceTab, groupsTab, severalTab } from '@/components/filter/tabs'
import type { baseReply } from './records'
import type { HouseMap } from './useHouseMap'

/** What the projects on the map are filtered by: words, and the tabs of the bar. */
export function useMapFilter(base: Ref<typeof baseReply>, map: HouseMap) {
  const keys = ref('')
  const place = choiceTab(base, {
    name: '区域',
    kinds: [
      { name: '按区域', list: 'distList' },
      { name: '按距离', list: 'distanceList' },
    ],
    fields: ({ kind, value }) => ({ dtype: kind, dist: value, ...(kind === 2 ? map.own : {}) }),
    // A coordinate of 0 stands for a place not known yet, so choosing distances looks for it again
    // until it has been found.
    onKind(kind) {
      if (kind === 1) base.value.distanceList = resetItem(base.value.distanceList, true)
      else if (!map.own.lng || !map.own.lat) map.locate(false)
    },
  })
  const price = choiceTab(base, { name: '单价', kinds: [{ list: 'priceList', range: priceRanges.houseMap }], fields: ({ value, min, max }) => ({ price: value, minprice: min, maxprice: max }) })
  const units = severalTab(base, { name: '户型', list: 'unitsList', field: 'units', several: () => '多选' })
  const more = groupsTab(base, {
    name: '更多',
    says: ({ hasChoice }) => (hasChoice ? '多选' : '更多'),
    groups: [
      { name: '面积', list: 'areaList', field: 'areas' },
      { name: '热暖', list: 'hotList', field: 'hot', rule: singleChange },
      { name: '物业类型', list: 'proTypeList', field: 'protypes' },
      { name: '开盘时间', list: 'openTimeList', field: 'opentime', rule: singleChange },
      { name: '销售状态', list: 'saleList', field: 'sale', rule: singleChange },
    ],
  })
  const bar = useFilter({ place, price, units, more }, () => map.search({ keys: keys.value, ...bar.request() }))

  return reactive({
    keys,
    bar,
    /** Names the area that was touched on the map. */
    pickArea(areaid: string) {
      place.changeKind(1)
      // The kind has to be changed first, so that the id is looked up among the areas. In a list
      // of 不限, 临江区 and 北渡区, `areaid` 2 gives index 2; index 0 means no limit and isn't chosen.
      const index = optionIndex(place.options, areaid)
      if (index > 0) place.choose(index)
    },
    clearArea: place.clear,
    /** Takes everything away; the projects stay on the map. */
    clear() {
      keys.value = ''
      bar.clear()
    },
  })
}
