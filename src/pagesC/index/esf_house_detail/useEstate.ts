/*
 * Asks for one estate by the `hid` in the page's address and gathers its data and actions in one
 * object for the sections. The main reply fills `info`, which the collecting, the links and the
 * map all draw on, while films, filmed homes and prices come through requests of their own.
 */
import { estatePrices } from '@/pagesC/components/estate/records'
import { estateFilm, estateRecord, filmedHome } from './records'

/** Asks for an estate. Belongs to the page; its sections take `useEstate`. */
export const [openEstate, useEstate] = forSections(() => {
  const page = usePage({ address: ({ hid = '' }) => ({ hid }), visit: ({ hid = 0 }) => ({ type: 2, hid }) })
  const hid = page.number('hid')

  const { reply: info, state } = useReply('/esf.php', { ac: 'house_detail', hid }, estateRecord, {
    busy: '加载中...',
    mask: true,
    // A reply without a name counts as no estate.
    found: ({ hname }) => hname,
    onReply({ agentList }) {
      // The link to an agent's shop is built from the uid as the reply comes in.
      for (const agent of agentList.list)
        Object.assign(agent, { url: address('/pagesC/index/esf_agent_shop', { agent_id: agent.uid }), rzimg: '/static/img/sfrzi.png' })
    },
  })
  const collect = useCollect(collectType.estate, () => hid, info)
  const feed = <Shape extends object>(ac: string, shape: Shape) => useReply('/esf.php', { ac, uid: undefined, hid }, shape).reply

  /** What a fee is for. */
  const explained = ref<(typeof estateRecord)['proper_fees']>()

  return {
    hid,
    info,
    state,
    filmedHomes: feed('video_houses', [filmedHome]),
    prices: feed('house_detail_price', dataOrBare(estatePrices)),
    films: feed('house_detail_video', [estateFilm]),
    explained,
    /** The address of a page about the estate. */
    pageOf: (path: string, more = {}) => address(path, { hid, hname: info.value.hname, ...more }),
    // Reads `info` at the touch, so it takes the place and name from the latest reply.
    openMap: () => goToMap(info.value.lng, info.value.lat, info.value.hname, info.value.haddress),
    subscribe: () => subscribeEstate(hid),
    collect,
  }
})
