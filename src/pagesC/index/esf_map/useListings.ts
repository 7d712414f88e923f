import type { HouseMap } from '@/components/map/useHouseMap'
import type { Fields } from '@/platform/http'
import { estateInfo, listings } from './records'

/** How much of the panel is open. */
export type PanelSize = 'closed' | 'half' | 'full'

/** The homes for sale in the estates that have a label, or in the one that is open, and the panel that lists them. `filter` gives the filter's fields. */
export function useListings(map: HouseMap, filter: () => Fields) {
  const size = ref<PanelSize>('closed')
  /** The last search has found no estate. */
  const nothing = ref(false)
  /** The open estate; the portal tells more of it than its label knows. */
  const estate = ref(fill(estateInfo, {}))
  /** Takes that over; a touch on "关注" since the list was asked for is newer. */
  let learn = untouched(estate.value)

  const list = usePagedList(
    '/esf_map.php',
    () => ({ ac: 'data_list', hids: map.houses.map(({ hid }) => hid).join(), hid: map.house?.hid ?? 0, ...filter() }),
    dataOrBare(listings),
    {
      auto: 'later',
      // Only the full panel asks for more, and by itself.
      active: () => false,
      rows: reply => dataOf(reply).list.map(row => ({ ...row, url: `/pagesC/index/esf_detail?id=${row.id}` })),
      pages: reply => dataOf(reply).total_page,
      known: ({ id }) => id,
      onAsk: p => void (p === 1 && (learn = untouched(estate.value))),
      onReply(reply) {
        const { house } = dataOf(reply)
        if (house.hname && map.house) learn(house)
      },
    },
  )

  /** How far the list has been scrolled. */
  let place = 0
  watch(
    () => map.openings,
    () => {
      const { house } = map
      if (!house) return
      estate.value = fill(estateInfo, house)
      size.value = 'half'
      place = 0
      list.restart()
    },
  )

  /** Whom the portal has told whether they follow the open estate. */
  let uid = loginUid()
  onPageAgain(() => {
    // Whoever has read on isn't thrown back.
    if (uid !== loginUid() && map.house && !place) {
      // Without it there is no button, until the portal has told of this user.
      estate.value.url = ''
      void list.refresh()
    }
    uid = loginUid()
  })

  return reactive({
    size,
    nothing,
    estate,
    list,
    /** Closes the panel, and with it the estate. */
    close() {
      size.value = 'closed'
      if (!map.house) return
      map.house = undefined
      list.restart()
    },
    /** Other estates have come: a full panel stays, to show their homes. */
    makeRoom(estates: number) {
      nothing.value = !estates
      if (size.value !== 'full') size.value = 'closed'
    },
    /** The list has been scrolled; `isPulled` when a finger has drawn it down. */
    scrolled(top: number, isPulled: boolean) {
      place = top
      // A list that still glides when the panel is closed doesn't open it again.
      if (size.value === 'closed' || list.asking || list.rows.length < 3) return
      if (top > 200) size.value = 'full'
      else if (top < 5 && isPulled) size.value = 'half'
    },
    next: () => void (size.value === 'full' && list.rows.length > 1 && list.next()),
  })
}

export type Listings = ReturnType<typeof useListings>
