import { choiceTab, type FilterTab } from '@/components/filter/tabs'
import { forPage } from '@/frame/errand'
import type { Fields } from '@/platform/http'
import type { HouseMap } from './useHouseMap'

/** What the houses on a map are filtered by: words, the place, and the page's own `tabs`. `search` hears of every choice. */
export function useMapFilter<Tabs extends Record<string, FilterTab>>(
  base: Ref<{ distList: FilterOption[]; distanceList: FilterOption[] }>,
  map: HouseMap,
  tabs: Tabs,
  search: (fields: Fields) => void = map.search,
) {
  const keys = ref('')
  /** Until the phone's place has come, or can't be had. */
  let locating: Promise<void> | undefined
  /** The search that waits for that; a touch on the map ends it. */
  let waiting: object | undefined
  const place = choiceTab(base, {
    name: '区域',
    from: [
      { name: '按区域', list: 'distList' },
      { name: '按距离', list: 'distanceList' },
    ],
    field: ({ kind, value }) => ({ dtype: kind, dist: value, ...(kind === 2 ? map.own : {}) }),
    onKind(kind) {
      if (kind === 1) base.value.distanceList = resetItem(base.value.distanceList, true)
      else if (!map.own.lng || !map.own.lat) locating = map.locate(false)
    },
  })
  const isFromHere = () => place.kind === 2 && Number(place.request().dist) > 0
  const bar = useFilter({ place, ...tabs }, async () => {
    const mine = (waiting = {})
    // Whoever has left the map meanwhile isn't told what it finds.
    if (isFromHere()) await forPage(Promise.resolve(locating))
    if (mine !== waiting) return
    waiting = undefined
    search({ keys: keys.value, ...bar.request() })
    if (isFromHere() && !map.own.lng) showToastNone('没有获取到您的位置，无法按距离筛选', 3000)
  })

  return reactive({
    keys,
    bar,
    /** Names the area that was touched on the map. */
    pickArea(areaid: string) {
      waiting = undefined
      place.changeKind(1)
      const index = optionIndex(place.options, areaid)
      if (index > 0) place.choose(index)
    },
    /** Whoever is choosing a distance goes on with that. */
    clearArea() {
      if (waiting) return
      const kind = bar.open === 'place' ? place.kind : 1
      place.clear()
      place.kind = kind
    },
    /** Takes everything away but a school; the houses stay on the map. */
    clear() {
      waiting = undefined
      keys.value = ''
      Object.entries(bar.tabs).forEach(([name, tab]) => name !== 'school' && tab.clear())
    },
  })
}

export type MapFilter = Omit<ReturnType<typeof useMapFilter>, 'bar'> & { bar: Filter }
