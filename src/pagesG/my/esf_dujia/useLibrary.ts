import { baseReply, homesReply, overviewReply, sentItem, sentTotal, type Home } from './records'
import { LIBRARY, SCRIPT, SENT, telling } from './script'
import { useHomeShare } from './share/useHomeShare'
import { useLookup } from './useLookup'

/** What an agent may do with a home, and the question before it. */
const acts = {
  save_join: { content: '确定收藏该房源?', confirmText: '收藏' },
  cancel_join: { content: '确定要取消收藏该房源吗?' },
  have_deal: { content: '确定把该房源标记为已成交并下架吗?' },
  quick_under: { content: '确定直接下架该房源吗?' },
  cancel_dujia: { content: '确定取消该房源的独家吗?' },
  continue_show: { content: '确定继续续期展示吗?' },
}

/** The library of exclusive homes: what it holds, what is looked for, and what is done there. */
export const [openLibrary, useLibrary] = forSections(() => {
  const { after } = usePageTools()
  const known = ref(checkLogin())
  const lost = () => showToastNone('网络错误,请稍后重试!', 2500)

  const { reply: base, state, reload } = useReply(SCRIPT, { ac: 'base' }, baseReply, {
    auto: known.value,
    onReply({ err_msg }) {
      if (err_msg) showToastNone(err_msg)
      overview.refresh()
    },
    onFail() {
      lost()
      overview.refresh()
    },
  })
  const lookup = useLookup(base, () => void (lookup.tab === SENT ? sent : homes).restart())

  const categories = ref(homesReply.mid_tabs.slice(1))
  function count(now: typeof categories.value) {
    categories.value = now
    // One that is no longer counted can't be taken back either.
    if (!now.some(({ value }) => value === lookup.mid)) lookup.mid = ''
  }

  const overview = useReply(SCRIPT, () => ({ ac: 'propose', ...lookup.outline() }), overviewReply, {
    auto: false,
    onReply({ midTabs }) {
      count(midTabs)
      after(250, seen.measure)
    },
  })
  const featured = computed(() => (lookup.tab === LIBRARY && !lookup.looking ? overview.reply.value.threeGoodHouse : []))

  /** What somebody who has found nothing is offered; a reply without any leaves those from before. */
  const suggestions = ref(homesReply.recommend_search.slice(1))

  const ticks = useTicks((): Home[] => homes.rows, ({ is_expire }) => !is_expire)

  /** Each list begins without ticks, and what was seen until then is reported. */
  function begin(p: number) {
    if (p > 1) return
    lookup.filter.tabs.more.applied()
    ticks.end()
    seen.report()
  }

  const homes = usePagedList(
    SCRIPT,
    () => ({ ac: 'house', ...lookup.request(), ...(lookup.tab === LIBRARY && { ids: featured.value.map(({ id }) => id).join() }) }),
    homesReply,
    {
      after: state,
      anyway: true,
      known: ({ id }) => id,
      active: (): boolean => lookup.tab !== SENT && !lookup.filter.open && !ticks.on,
      endAtBottom: true,
      endMs: 800,
      onAsk: begin,
      onReply({ mydujia_total, mid_tabs, recommend_search }) {
        if (mydujia_total !== undefined) base.value.my_dujia_total = Number(mydujia_total)
        if (mid_tabs.length) count(mid_tabs)
        if (recommend_search.length) suggestions.value = recommend_search
        after(250, seen.measure)
      },
      onFail: () => lookup.tab !== SENT && lost(),
    },
  )
  /** All that was sent, whatever is looked for; not every reply tells. */
  const sentInAll = ref(sentTotal)
  const sent = usePagedList(SCRIPT, () => ({ ac: 'share_list', keys: lookup.keys }), { list: [sentItem], total_page: 1, ...sentTotal }, {
    auto: false,
    active: () => lookup.tab === SENT,
    endAtBottom: true,
    endMs: 800,
    onAsk: begin,
    onReply: reply => { if (reply.myshare_total) sentInAll.value = reply },
    onFail: () => lookup.tab === SENT && lost(),
  })

  /** A home may stand among the featured ones and in the list. */
  function update(ids: (number | string)[], change: Partial<Home>) {
    const same = ids.map(Number)
    for (const row of [...overview.reply.value.threeGoodHouse, ...homes.rows]) if (same.includes(row.id)) Object.assign(row, change)
  }

  const seen = useSeenReport(async ids => {
    ask(SCRIPT, { act: 'set_views', ids: ids.join() }, outcome)
    return true
  }, {
    rest: 300,
    show: 'between',
    header: 180,
    footer: 64,
    active: () => lookup.tab === LIBRARY && !lookup.filter.open,
    gather: 2000,
    onSeen: ids => update(ids, { viewed: true }),
  })

  const write = useRowWrites<Home>(SCRIPT, telling, row => {
    const isIt = ({ id }: Home) => id === row.id
    if (featured.value.some(isIt)) void overview.refresh()
    if (homes.rows.some(isIt)) void homes.renew(row)
  })
  async function act(row: Home, name: keyof typeof acts) {
    if (!(await write(row, { act: name }, { ...acts[name], cancelText: '放弃' }))) return
    if (name.endsWith('_join')) update([row.id], { is_proxy: name === 'save_join' })
    if (lookup.tab !== LIBRARY) homes.renew(row)
  }

  const alone = oneAtATime()
  /** Follows a "district" or a "house", which is an estate; true once that is done. */
  const follow = (attention_type: string, attention_value: string | number) =>
    alone([attention_type, attention_value], async () => {
      const done = tellOutcome(await ask(SCRIPT, { act: 'save_attention', attention_type, attention_value }, outcome), telling)
      if (done) overview.refresh()
      return done
    })

  let shown = false
  onPageShow(() => {
    const before = known.value
    known.value = checkLogin()
    if (known.value && !before) reload()
    else if (known.value && shown) overview.refresh()
    shown = true
  })

  return reactive({
    known,
    base,
    state,
    /** Whoever isn't certified only sees that there is a library. */
    barred: computed(() => state.loaded && !base.value.err_msg && [0, 3].includes(base.value.user_group)),
    lookup,
    /** Nothing in the library is what the user looks for. */
    nothing: computed(() => lookup.tab === LIBRARY && homes.loaded && !homes.refusal && !homes.reply.total_num && !homes.rows.length),
    overview: overview.reply,
    renewOverview: overview.refresh,
    /** Notices that the user has answered; none is given again, whatever the portal says. */
    answered: reactive({ news: false, often: false, filter: false, cheaper: false }),
    suggestions,
    categories,
    featured,
    homes,
    ticks,
    sent,
    sentInAll,
    act,
    follow,
    share: useHomeShare(id => update([id], { is_proxy: true })),
  })
})

export type Library = ReturnType<typeof useLibrary>
