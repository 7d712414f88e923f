/*
 * Turns the page's address and the filter's tabs into what the list of filmed homes is asked with.
 * The address is read once, at the start; `request` reads `keys` and `presets` at each call, so
 * later changes to them go out with the next request.
 */
import { choiceTab, groupsTab, severalTab } from '@/components/filter/tabs'
import { presetRooms, saleGroups, saleLists, saleTabs } from '@/components/filter/saleTabs'

const { agent, area, face, age, floor, zx, pro, hot } = saleGroups

/** What homes with a film can be narrowed by: the page's address, and the filter. */
export function useFilmSearch(base: Ref<typeof saleLists>) {
  const { text, number } = useQuery()
  // An `hid` counts together with its name. `?hid=12` alone gives `hid` 0 and takes the words from
  // `keys`; with `hname=江滨花园` it gives 12, and the name becomes the words.
  const isWhole = Boolean(number('hid') && text('hname'))
  const presets = {
    agent_id: number('agent_id'),
    hid: isWhole ? number('hid') : 0,
    units_num: number('units_num'),
    units_id: number('units_id'),
    ldid: number('ldid'),
  }
  const keys = ref(isWhole ? text('hname') : text('keys'))

  const { district, order } = saleTabs(base)
  const more = groupsTab(base, { name: '更多', groups: [agent, area, face, age, floor, zx, pro, hot], marks: () => false })
  // It only tells that it was used.
  more.confirm = () => void (more.text = '多选')

  const filter = useFilter({
    district,
    price: choiceTab(base, {
      name: '总价',
      from: [{ list: 'priceList', range: priceRanges.esfVideos }],
      field: ({ value, min, max }) => ({ price: value, minPrice: min, maxPrice: max }),
    }),
    units: severalTab(base, { name: '户型', from: 'unitsList', field: 'units' }),
    more,
    order,
  })
  // Gets `presets` itself, the object that `request` spreads, and not a copy.
  presetRooms(filter.tabs.units, presets)

  return { keys, filter, request: () => ({ keys: keys.value, ...presets, phone: getCache('wxPhone'), deviceid: getDeviceId() }) }
}
