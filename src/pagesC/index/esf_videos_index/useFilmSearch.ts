import { choiceTab, groupsTab, severalTab } from '@/components/filter/tabs'
import { roomsText, saleGroups, saleLists, saleTabs } from '@/components/filter/saleTabs'

const { agent, area, face, age, floor, zx, pro, hot } = saleGroups

/** What homes with a film can be narrowed by: the page's address, and the filter. `search` asks for the list anew. */
export function useFilmSearch(base: Ref<typeof saleLists>, search: () => void) {
  const { text, number } = useQuery()
  const isWhole = Boolean(number('hid') && text('hname'))
  const rooms = text('units_num')
  const presets = { agent_id: number('agent_id'), hid: isWhole ? number('hid') : 0, units_num: number('units_num'), units_id: number('units_id'), ldid: number('ldid') }
  const keys = ref(isWhole ? text('hname') : text('keys'))

  const { district, order } = saleTabs(base)
  const tabs = {
    district,
    price: choiceTab(base, {
      name: '总价',
      kinds: [{ list: 'priceList', range: priceRanges.esfVideos }],
      fields: ({ value, min, max }) => ({ price: value, minPrice: min, maxPrice: max }),
    }),
    units: severalTab(base, { name: '户型', list: 'unitsList', field: 'units' }),
    more: groupsTab(base, {
      name: '更多',
      groups: [agent, area, face, age, floor, zx, pro, hot],
      says: ({ text, pressed }) => (pressed ? '多选' : text),
      plain: true,
    }),
    order,
  }
  const filter = useFilter(tabs, search)
  if (Number(rooms) !== 0) filter.tabs.units.text = roomsText(Number(rooms))

  return { keys, filter, request: () => ({ keys: keys.value, ...presets, ...filter.request(), phone: getCache('wxPhone'), deviceid: getDeviceId() }) }
}
