import { network } from '@/platform/http'
import type { feedTab } from '../replies'
import { kinds } from './kinds'

export interface FeedRow {
  /** The same row may come on several pages. */
  ikey: string
}

/** A tab with the rows that it has so far; a new one is about to be loaded. One column shows each row once, two columns show every page as it came. */
const fresh = () => ({
  page: 1,
  total_page: 1,
  loading: true,
  mark: 'loading' as '' | 'loading' | 'noMore' | 'failed',
  rows: [] as FeedRow[],
  pages: {} as Record<number, FeedRow[]>,
  left: [] as FeedRow[],
  right: [] as FeedRow[],
})
const opened = (tab: typeof feedTab) => ({ ...tab, ...fresh() })
export type FeedTab = ReturnType<typeof opened>

/** The feed at the home's end: tabs that are each a paged list. */
export function useFeed() {
  const { after } = usePageTimers()
  const feed = reactive({ tabs: [] as FeedTab[], current: 0, ended: false })

  /** Asks for the page that the tab is at. When that fails, the tab waits until it is selected or asked for again, or the line is back. */
  async function load(tab = feed.tabs[feed.current]) {
    if (!tab) return
    Object.assign(tab, { loading: true, mark: 'loading' })
    const { page } = tab
    const row = { ikey: '', ...kinds[tab.val]?.shape }
    const reply = await ask('/index2025.php', { ac: tab.val, p: page }, { list: [row], total_page: 0 })
    if (!reply) {
      tab.mark = 'failed'
      return
    }
    Object.assign(tab, { loading: false, mark: '', total_page: reply.total_page })
    if (reply.list.length) return add(tab, page, reply.list)
    if (!tab.rows.length) return
    tab.mark = 'noMore'
    after(1500, () => (tab.mark = tab.mark === 'noMore' ? '' : tab.mark))
  }

  onUnmounted(network.on('back', () => void (feed.tabs[feed.current]?.mark === 'failed' && load())))

  function add(tab: FeedTab, page: number, rows: FeedRow[]) {
    const known = new Map(tab.rows.map(row => [row.ikey, row]))
    for (const row of rows) {
      const before = known.get(row.ikey)
      if (before) Object.assign(before, row)
      else known.set(row.ikey, row)
    }
    tab.rows = [...known.values()]
    if (!kinds[tab.val]?.columns) return
    // A tab that is selected again brings its last page once more.
    tab.pages[page] = rows
    const column = (side: number) => Object.values(tab.pages).flatMap(came => came.filter((_, place) => place % 2 === side))
    Object.assign(tab, { left: column(0), right: column(1) })
  }

  return Object.assign(feed, {
    load,
    /** Takes the tabs of a reply, which all start again. */
    begin(tabs: (typeof feedTab)[]) {
      Object.assign(feed, { tabs: tabs.map(opened), current: 0, ended: false })
      return load()
    },
    select(index: number) {
      feed.current = index
      feed.ended = false
      return load()
    },
    /** The list on the screen has reached its bottom. */
    next() {
      const tab = feed.tabs[feed.current]
      if (!tab || tab.loading) return
      if (tab.page >= Math.min(tab.total_page, tab.page_max)) {
        feed.ended = true
        return
      }
      tab.page++
      return load(tab)
    },
    /**
     * Back to the first tab, which starts again, and so do those whose columns are emptied. Each gets a record of its own: what is
     * still on its way goes to the old one.
     */
    restart() {
      const tabs = feed.tabs.map((tab, index) => (!index || kinds[tab.val]?.columns ? opened(tab) : tab))
      Object.assign(feed, { tabs, current: 0, ended: false })
    },
  })
}

export type Feed = ReturnType<typeof useFeed>
