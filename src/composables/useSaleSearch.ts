import { firstChecked, optionIndex, singleChange, singleSelect } from '@/common/filterOptions'
import { presetRooms, saleTabs, type saleLists } from '@/components/filter/saleTabs'
import { onPageShow } from './pageEvents'
import { useFilter } from './useFilter'
import { usePageTools } from './usePageTools'

/**
 * What the search for homes at second hand and their hub have in common: what the page's address asks for, the filter, and
 * the quick labels. Whatever changes a choice calls `filter.apply()`.
 */
export function useSaleSearch(base: Ref<typeof saleLists>) {
  const page = usePageTools()
  const { text, number } = page
  const estate = { hid: number('hid'), hname: text('hname') }
  const isWhole = Boolean(estate.hid && estate.hname)

  const presets = {
    keys: isWhole ? estate.hname : text('keys'),
    agent_id: number('agent_id'),
    ...(isWhole ? estate : { hid: 0, hname: '' }),
    tags: text('tags'),
    units_num: number('units_num'),
    units_id: number('units_id'),
    ldid: number('ldid'),
    feature: text('feature'),
    top_hide: text('top_hide'),
  }
  // The address that a login comes back to, and that the history keeps.
  page.rename(Object.fromEntries(Object.entries(presets).filter(([, value]) => value !== '')))
  setHistory('url', page.address)
  page.visit({ type: 2 })

  const { feature, ...about } = presets
  const keys = ref(presets.keys)
  const filter = useFilter(saleTabs(base))
  onPageShow(filter.close)
  presetRooms(filter.tabs.units, about)

  /** Chooses a feature by its value; one that isn't on offer changes nothing. */
  function chooseFeature(value: string) {
    const { featureList } = base.value
    const index = value ? optionIndex(featureList, value) : -1
    const feature = featureList[index]
    if (!feature) return
    base.value.featureList = singleSelect(featureList, index)
    Object.assign(filter.tabs.more, { text: feature.name, chosen: true })
  }

  return {
    keys,
    filter,
    chooseFeature,
    /** The header's way back, which first closes a panel. */
    back: () => (filter.open ? filter.close() : locationBacks()),
    /** Call it when the base reply has come. */
    preset: () => chooseFeature(feature),
    /** For the list: whatever it is asked for with, be it the portal's own choice, "更多" tells. */
    onAsk: (p: number) => p === 1 && filter.tabs.more.applied(),
    chooseLabel(index: number) {
      base.value.labelList = singleChange(base.value.labelList, index)
      filter.apply()
    },
    request: () => ({
      ...about,
      keys: keys.value,
      label: firstChecked(base.value.labelList),
      phone: getCache('wxPhone'),
    }),
  }
}
