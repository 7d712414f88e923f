import { ask } from '@/common/ask'
import { fill } from '@/common/fill'
import { saidIn } from '@/common/rules'
import { untouched } from '@/common/untouched'
import { network, type Fields } from '@/platform/http'
import { topPage } from '@/frame/stack'
import { isAtEnd, onAreaAgain, onAreaShow, onReachBottom, usePageOfStack, useScrollingArea } from './pageEvents'
import { pagedRows } from './pagedRows'
import type { Filter } from './useFilter'
import { usePageTimers } from './usePageTimers'
import type { ReplyState } from './useReply'

export interface PagedListOptions<Reply, Row> {
  /** Where the rows lie in a reply; `list` by default. */
  rows?: (reply: Reply) => Row[]
  /** How many pages there are; `total_page` by default. */
  pages?: (reply: Reply) => number
  /**
   * False: the first page is asked by the first `restart()`. 'later': the same, and until then the list reads as loading.
   * 'shown': whenever the list's part of the page comes to the front and the list is empty, or was asked for something else; see `<swipe-tabs>`.
   */
  auto?: boolean | 'later' | 'shown'
  /**
   * The state of a base reply without which there is no list. Each answer starts it, once its `onReply` has run. Until then the
   * list reads as loading, or as failed with the base reply, which is then asked for again.
   */
  after?: ReplyState
  /** The list does without the base reply when that fails. */
  anyway?: boolean
  /** Its choices are asked for, and start the list anew when they count. While a panel is open nothing more is loaded. */
  filter?: Pick<Filter, 'open' | 'request' | 'onApply'>
  /** Whether the list answers the page's bottom; for several lists on one page. */
  active?: () => boolean
  /** What tells a row that came before; such a row is dropped. Rows without it are kept, and can't be renewed. */
  known?: (row: Row) => unknown
  /** Which rows the user isn't shown. A list with no others reads as empty. */
  leaveOut?: (row: NoInfer<Row>) => boolean
  /** Deals the rows into `left` and `right`, starting left on each page: by their place in the reply, or over those that are new. */
  columns?: 'place' | 'appended'
  /** The mark at the end, after an empty page: the indicator's own, or a text line, for some time. A list with a text line also says so while it loads. */
  endText?: string
  endMs?: number
  /** Shows that mark also when the bottom is reached on the last page, be it for a time of its own; 'several': unless that is the only one. */
  endAtBottom?: boolean | 'several' | number
  /** A busy mark with this text while a page is on its way, in place of the list's own; nothing can be touched under it. */
  busy?: string
  /** What further pages ask of the first reply, beside the fields of the first page. */
  further?: (first: Reply) => Fields
  /** Called right after a page has been asked for with these fields, but not when it comes by itself: somebody may be ticking rows by then. */
  onAsk?: (p: number, fields: Fields) => void
  onReply?: (reply: Reply, p: number) => void
  onFail?: (p: number) => void
}

/** The options of a list in one of `<swipe-tabs>`. */
export const tabList = { auto: 'shown', endText: '没有了...' } as const

/** What the end of a list tells; after 'failed' its button asks again, and so does the next bottom. 'more' waits for a touch. */
type Mark = '' | 'loading' | 'noMore' | 'failed' | 'more'

/** After so many pages in a row that nobody sees anything of, a list no longer goes on by itself. */
const PATIENCE = 3

/** Rows of a further page that are drawn at a time, so that no touch has to wait for all of them. */
const FEW = 4

type Rows<Reply> = Reply extends { list: (infer Row)[] } ? Row : never

/**
 * A list that the portal hands out page by page. It asks for its first page at once and for the next one when the user
 * reaches the bottom. `data` gives the fields of the first page, to which its number `p` is added; further pages go out with the
 * same, whatever has been chosen since. `shape` tells what a reply is made of (see `ask`).
 */
export function usePagedList<Reply extends object, Row = Rows<Reply>>(
  url: string,
  data: () => Fields,
  shape: Reply,
  options: PagedListOptions<Reply, Row> = {},
) {
  const {
    after: base,
    auto = base ? 'later' : true,
    anyway,
    filter,
    active = () => !filter?.open,
    known,
    leaveOut,
    columns,
    endText = '',
    endMs = 1500,
    endAtBottom = false,
  } = options
  const rowsOf = options.rows ?? ((reply: Reply) => Reflect.get(reply, 'list') as Row[])
  const pagesOf = options.pages ?? ((reply: Reply) => Number(Reflect.get(reply, 'total_page') ?? 0))
  const page = usePageOfStack()
  const area = useScrollingArea()
  const { after, onceDrawn } = usePageTimers()

  const { rows, left, right, key, isSame, clear, takeOut, deal } = pagedRows<Row>(known, columns)
  const reply = ref(fill(shape, {})) as Ref<Reply>
  const first = ref(fill(shape, {})) as Ref<Reply>
  const state = reactive({
    p: 0,
    total: 1,
    asking: false,
    loaded: false,
    /** While the first rows come: how far the page was scrolled when the list began anew. It keeps the length for that. */
    long: 0,
    mark: (auto === 'later' ? 'loading' : '') as Mark,
    /** What the portal says in place of rows. */
    refusal: '',
  })
  /** What the rows on the screen were asked with. */
  let fields: Fields = {}
  /** What the first page was asked with last, whether or not it has come. */
  let asked: Fields = {}
  /** Each asks again for something that got no answer, once the line is back. A page that the user waits for isn't among them. */
  const owed = new Set<() => unknown>()
  /** The page that was asked for last; none before the list has begun. */
  const latest = ref(0)
  let run = 0
  /** How much there is to see on the page, and how many pages have added nothing to it. */
  let seen = 0
  let unseen = 0
  let stopMark = () => {}

  function showEnd(ms = endMs) {
    stopMark()
    state.mark = 'noMore'
    stopMark = after(ms, () => (state.mark = state.mark === 'noMore' ? '' : state.mark))
  }

  const search = (): Fields => ({ ...filter?.request(), ...data() })
  const isUpToDate = () => JSON.stringify(saidIn(search())) === JSON.stringify(saidIn(asked))
  /** A list that has begun without the base reply stays when that comes late and chooses nothing new: somebody may have scrolled since. */
  const stands = () => (base?.answers === 1 || base?.late) && state.loaded && isUpToDate()

  /** Who asks `quietly` does so because everything that has failed is asked for again. The pages up to the `last` come with this one. */
  async function load(p: number, quietly = false, last = p) {
    const mine = run
    const wasLost = state.mark === 'failed'
    const busy = quietly ? undefined : options.busy
    latest.value = p
    stopMark()
    Object.assign(state, { asking: true, mark: busy === undefined ? 'loading' : '' })
    // What is chosen in an open panel doesn't count yet when a list comes by itself.
    const wanted = p > 1 ? fields : quietly ? asked : search()
    if (p === 1) asked = wanted
    const asking = ask(url, { ...wanted, p }, shape, { busy, mask: true })
    if (!quietly) options.onAsk?.(p, wanted)
    const answer = await asking
    if (mine !== run) return
    if (!answer) {
      if (p === 1) owed.add(renewLate)
      // A renewal that fails leaves what is there; without rows the first page is missing.
      Object.assign(state, { asking: false, mark: p === 1 && rows.value.length ? '' : 'failed', p: rows.value.length && state.p, long: 0 })
      return options.onFail?.(p)
    }
    const came = rowsOf(answer)
    // A refusal brings no rows, and those on the screen stay.
    const refused = !came.length && Reflect.get(answer, 'status') === 'error'
    if (refused && rows.value.length) return void Object.assign(state, { asking: false, mark: '' })
    state.refusal = refused ? String(Reflect.get(answer, 'message') ?? '') : ''
    const next = p === 1 ? { ...wanted, ...options.further?.(answer) } : fields
    const count = Math.min(last, pagesOf(answer)) - p
    const more = count > 0 ? await Promise.all(Array.from({ length: count }, (_, index) => ask(url, { ...next, p: p + 1 + index }, shape))) : []
    if (mine !== run) return
    if (p === 1) {
      owed.clear()
      const { scroller } = area
      const top = scroller?.scrollTop
      clear()
      // Safari goes to the top when the old rows leave before the new ones come.
      if (top) void nextTick(() => { if (scroller.scrollTop < top) scroller.scrollTop = top })
      first.value = answer
      seen = countParts()
      unseen = 0
      fields = next
    }
    reply.value = answer
    Object.assign(state, { p, total: pagesOf(answer), loaded: true, mark: '', long: 0 })
    if (!came.length && rows.value.length) showEnd()
    const rest = deal(came, p > 1 ? FEW : undefined, () => mine === run)
    if (rest) await rest
    if (mine !== run) return
    state.asking = false
    options.onReply?.(answer, p)
    for (const further of more) {
      if (!further) break
      void deal(rowsOf(further))
      reply.value = further
      state.p++
      options.onReply?.(further, state.p)
    }
    // So may come what failed with it.
    if (wasLost && !quietly) network.emit('back')
    if (came.length) onceDrawn(() => mine === run && goOn())
  }

  const isSeen = () => active() && page === topPage()

  /** The mark at the list's end comes and goes. */
  const countParts = () => area.scroller?.querySelectorAll(':not(.list-end, .list-end *)').length ?? 0

  /** Where a page has added next to nothing, as in a list too short to be scrolled, there is no new bottom to reach. */
  function goOn() {
    if (state.asking || state.p >= state.total || state.mark === 'failed' || !isSeen() || !isAtEnd(area)) return
    const now = countParts()
    unseen = now > seen ? 0 : unseen + 1
    seen = now
    if (unseen < PATIENCE) next()
    else state.mark = 'more'
  }

  /** Asks for the next page, unless one is on its way or there is none. */
  function next() {
    if (state.asking || !latest.value) return
    if (state.p < state.total) return load(state.p + 1)
    if (endAtBottom && rows.value.length && (endAtBottom !== 'several' || state.total > 1)) showEnd(typeof endAtBottom === 'number' ? endAtBottom : endMs)
  }

  /** Page 1 is on its way, and may be older than what the user has just done. */
  const isRenewing = () => state.asking && latest.value === 1

  /**
   * Takes a row out that the portal has deleted. What follows has moved up, some of it into a page that came before; that one is
   * asked for again, and `known` has to tell what is new on it.
   */
  function remove(row: Row) {
    takeOut(row)
    const isOld = isRenewing()
    if (state.p < state.total) {
      // A further page that is on its way may already lack what has moved up.
      if (state.asking) run++
      Object.assign(state, { asking: false, mark: '', p: Math.floor(rows.value.length / rowsOf(first.value).length), loaded: rows.value.length > 0 })
    }
    if (isOld) void refreshAll()
    else onceDrawn(goOn)
  }

  /** The same after a change by which a row may have left the portal's list, though it stays here: the last page is asked for again at once. */
  async function catchUp(p = state.p) {
    if (isRenewing()) return void refreshAll()
    if (p >= state.total) return
    const mine = run
    const answer = await ask(url, { ...fields, p }, shape)
    if (mine !== run) return
    if (answer) void deal(rowsOf(answer))
    else owed.add(() => catchUp(p))
  }

  /** Starts again at page 1, for a new search, filter or tab; whatever was on its way no longer counts. */
  function restart() {
    clear()
    // What is touched above the rows stays under the finger: a shorter page would jump back to its top.
    const long = (area === page && page.scroller?.scrollTop) || 0
    Object.assign(state, { p: 0, total: 1, loaded: false, long })
    return refresh()
  }

  /** The same without an empty moment: the rows stay until their successors have come. */
  function refresh() {
    run++
    return load(1)
  }

  /** The same for all that has been read, so that whoever has read on stays there. */
  function refreshAll() {
    run++
    // After a row was taken out, fewer pages count than have come.
    return load(1, false, Math.min(state.p + 1, Math.ceil(rows.value.length / rowsOf(first.value).length)))
  }

  /** Renews the list by itself, unless it is under way. Whoever has read on isn't thrown back. */
  const renewLate = () => rows.value.length <= rowsOf(first.value).length && !state.asking && load(1, true)

  onUnmounted(network.on('back', () => {
    if (state.mark === 'failed') void load(state.p + 1, true)
    // The whole list brings the rest with it.
    for (const askAgain of owed) if (!isRenewing() && owed.delete(askAgain)) askAgain()
  }))

  /** What takes the answer for a row that was asked for again. An older one no longer counts. */
  const updates = new WeakMap<object, unknown>()

  /** Asks again for one row, if need be once the line is back. It stays in its place, and is given. When it is no longer there, all that has been read is. */
  async function renew(row: Row) {
    const place = rows.value.findIndex(isSame(row))
    const there = rows.value[place]
    const isThere = () => there !== undefined && rows.value.includes(there)
    const later = () => void owed.add(() => isThere() && renew(row))
    /** It comes with the whole list, unless that gets no answer. */
    const withAll = async (): Promise<undefined> => {
      await refreshAll()
      if (isThere()) later()
    }
    if (!there || isRenewing()) return withAll()
    // What a write changes meanwhile is newer than the answer.
    const update = untouched(there as object)
    updates.set(there as object, update)
    const before = Math.floor(place / rowsOf(first.value).length)
    // A row that was added since has pushed the last one of each page to the next.
    for (const p of [before + 1, before + 2]) {
      const answer = await ask(url, { ...fields, p }, shape)
      if (!answer) return later()
      if (!isThere() || updates.get(there as object) !== update) return
      const same = rowsOf(answer).find(isSame(row))
      if (same) {
        update(same)
        reply.value = answer
        options.onReply?.(answer, p)
        return there
      }
      if (p >= pagesOf(answer)) break
    }
    return withAll()
  }

  /** The base reply that the list waits for, or its own next page, is asked for again. */
  function again() {
    unseen = 0
    if (latest.value || !base) load(state.p + 1)
    else base.again()
  }

  onReachBottom(() => active() && next())
  if (auto === 'shown') {
    onAreaShow(() => (!isUpToDate() || (!rows.value.length && !state.asking)) && restart())
    onAreaAgain(() => isUpToDate() || restart())
  } else if (auto === true) restart()
  if (base) {
    // At once, so that what follows is still for the page that has asked.
    watch(() => base.answers, answers => answers && !stands() && restart(), { flush: 'sync', immediate: true })
    watch(() => base.failed, failed => {
      // The list would have been renewed with it.
      if (failed && state.loaded) owed.add(renewLate)
      if (failed && anyway) restart()
    }, { flush: 'sync' })
  }
  filter?.onApply(restart)
  watch(isSeen, seen => seen && onceDrawn(goOn))

  const shown = leaveOut ? computed(() => rows.value.filter(row => !leaveOut(row))) : rows
  // There may be something on the next page.
  const empty = computed(() => state.loaded && !shown.value.length && !(rows.value.length && state.asking))
  const mark = computed(() => (latest.value || !base?.failed ? state.mark : base.asking ? 'loading' : 'failed'))
  return reactive({
    ...toRefs(state), mark,
    markText: computed(() => endText && (state.mark === 'loading' ? '加载中...' : endText)),
    /** Why the base reply was refused. */
    reason: computed(() => base?.reason),
    rows: shown, left, right, reply, first, empty, restart, refresh, refreshAll, renewLate, isRenewing, renew, next, again, remove, catchUp, key,
  })
}

export type PagedList = ReturnType<typeof usePagedList<{ list: unknown[] }>>
