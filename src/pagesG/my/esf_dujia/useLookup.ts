import { agentTabs } from '@/components/filter/saleTabs'
import type { baseReply } from './records'
import { LIBRARY, oops } from './script'

/** What the user looks for: a tab, words, and among all homes whatever the filter and the overview offer. `restart` begins the tab's list. */
export function useLookup(base: Ref<typeof baseReply>, restart: () => void) {
  const asked = reactive({
    tab: LIBRARY,
    keys: '',
    /** An estate, whose name stands among the words. */
    hid: 0,
    /** A category of the overview. */
    mid: '',
    /** Only homes that have become cheaper. */
    down_price: 0,
  })
  /** Somebody who has looked for something needs no recommendations. */
  const looking = ref(false)

  function look() {
    looking.value = true
    restart()
  }
  const filter = useFilter(agentTabs(base, { range: priceRanges.esfDujia, says: ({ any }) => (any ? '更多' : '多选') }), look)
  const { district, price, units, more } = filter.tabs
  watch(() => filter.open, open => { if (open) looking.value = true })

  function reset() {
    filter.clear()
    Object.assign(asked, { keys: '', hid: 0, mid: '', down_price: 0 })
  }

  function chooseUnits(place: number) {
    units.choose(place)
    units.confirm()
  }

  /** How something is chosen in the filter that was named elsewhere. */
  const choices = {
    district: { list: 'distList', choose: district.choose },
    price: { list: 'priceList', choose: price.choose },
    units: { list: 'unitsList', choose: chooseUnits },
    area: { list: 'areaList', choose: (place: number) => (base.value.areaList = singleSelect(base.value.areaList, place)) },
  } as const

  return reactive({
    ...toRefs(asked),
    looking,
    filter,
    /** What a list of homes is asked for. */
    request: () => {
      const { tab, keys, down_price, hid, mid } = asked
      return { tab, keys, down_price, ...(tab === LIBRARY && { hid, mid, ...filter.request() }) }
    },
    /** The same for the overview, which has no order. */
    outline: () => ({ keys: asked.keys, hid: asked.hid, ...district.request(), ...price.request(), ...units.request(), ...more.request() }),
    chooseTab(tab: number) {
      if (!base.value.topTabs.some(({ value }) => Number(value) === tab)) return showToastNone(oops)
      filter.close()
      reset()
      asked.tab = tab
      restart()
    },
    search() {
      filter.close()
      asked.keys = strTrim(asked.keys, true)
      if (!asked.keys) return showToastNone('请输入查询关键字!')
      asked.down_price = 0
      look()
    },
    endSearch() {
      filter.close()
      Object.assign(asked, { keys: '', hid: 0, down_price: 0 })
      restart()
    },
    /** A second touch takes it back. */
    chooseCategory(value: string) {
      asked.mid = asked.mid === value ? '' : value
      look()
    },
    lookAtCheaper() {
      asked.down_price = 1
      restart()
    },
    /** Only the homes of an estate. */
    lookIn(hid: number, keys: string) {
      reset()
      Object.assign(asked, { hid, keys })
      look()
    },
    /** Chooses in the filter what is named there, and nothing else; false when the portal no longer offers any of it. */
    narrow(named: Record<string, unknown>) {
      const found = Object.entries(choices).flatMap(([name, { list, choose }]) => {
        const place = optionIndex(base.value[list], String(named[name]))
        return place < 0 ? [] : () => choose(place)
      })
      if (!found.length) {
        showToastNone(oops)
        return false
      }
      reset()
      found.forEach(choose => choose())
      filter.apply()
      return true
    },
  })
}
