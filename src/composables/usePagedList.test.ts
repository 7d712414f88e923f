/*
 * Drives `usePagedList` against canned replies and checks which rows it holds, which page it asks
 * for next and what its end mark says, through scrolling, renewal, deletion and failure. `open`
 * reads its `pages` anew at each request, so a test can change that array to play a server whose
 * rows have moved. `phone.replies` is swapped for a failure or a held-back answer while a list is
 * open, and `page.asked` tells afterwards what went out.
 */
import { expect, test, vi } from 'vitest'
import { h, ref } from 'vue'
import ListEnd from '@/components/ListEnd.vue'
import { severalTab } from '@/components/filter/tabs'
import { topPage } from '@/frame/stack'
import { network } from '@/platform/http'
import { openWith } from '@/testing/page'
import { errorPage, late, noNetwork, phone } from '@/testing/phone'
import { useFilter } from './useFilter'
import { usePagedList, type PagedListOptions } from './usePagedList'
import { useReply } from './useReply'

const row = { id: 0 }
type Row = typeof row
const rows = (...ids: number[]) => ids.map(id => ({ id }))
const ids = (list: Row[]) => list.map(({ id }) => id)

/** A list whose pages hold these ids. */
const open = (pages: number[][], options: PagedListOptions<{ list: Row[]; total_page: number }, Row> = {}) =>
  openWith(() => usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0 }, options), {
    replies: { '/x.php list': ({ p }: Record<string, unknown>) => ({ list: rows(...(pages[Number(p) - 1] ?? [])), total_page: pages.length }) },
  })

test('loads the next page at the bottom, one at a time, and stops at the last', async () => {
  const { page, made: list } = await open([[1, 2], [3], []])
  // Not awaited, so the next scroll comes while page 2 is on its way and must not ask for anything
  // on top.
  page.scrollToBottom()
  await page.scrollToBottom()
  expect(ids(list.rows)).toEqual([1, 2, 3])

  // Page 3 is empty and ends the list. The mark has gone again by 1500 ms, and the scroll after
  // that asks for nothing.
  await page.scrollToBottom()
  expect(list.mark).toBe('noMore')
  await page.settle(1500)
  expect(list.mark).toBe('')
  await page.scrollToBottom()
  expect(page.asked('/x.php list').map(({ p }) => p)).toEqual(['1', '2', '3'])
})

test('the rows of a further page are drawn a few at a time, and the list goes on once all are there', async () => {
  const seen: unknown[] = []
  const { page, made: list } = await open([[0], [1, 2, 3, 4, 5, 6, 7, 8, 9], [10]], { onReply: (_, p) => seen.push(`page ${p}`) })
  watch(() => list.rows.length, length => seen.push(length), { flush: 'post' })
  await page.scrollToBottom()
  // Page 2 brings nine rows in steps of at most four: 1 + 4 = 5, then 9, then 10 with the last
  // one. `onReply` is told of page 2 only after these, so whoever relies on it finds the rows in
  // place.
  expect(seen).toEqual(['page 1', 5, 9, 10, 'page 2'])
  await page.scrollToBottom()
  expect(ids(list.rows)).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10])
})

test('whoever has read on stays there while all of it is renewed; a page that gets lost comes at the bottom', async () => {
  const pages = [[1, 2], [3, 4], [5, 6], [7]]
  const { page, made: list } = await open(pages)
  await page.scrollToBottom()
  await page.scrollToBottom()
  // Row 5 moves to the front and pushes the others back. The three pages that have been read are
  // replaced, while page 4 with row 7 stays unread.
  pages.splice(0, 3, [5, 1], [2, 3], [4, 6])
  const lengths = new Set<number>()
  watch(() => list.rows.length, length => lengths.add(length), { flush: 'post' })
  await list.refreshAll()
  // The watcher runs after each drawing and has seen no other length: the six rows are swapped for
  // six in one go. A list that shrank in between would throw the reader back.
  expect([ids(list.rows), [...lengths]]).toEqual([[5, 1, 2, 3, 4, 6], []])

  const reply = phone.replies['/x.php list'] as (fields: Record<string, unknown>) => unknown
  // Only page 3 fails in this renewal. The scroll afterwards brings 4 and 6 and not yet 7, which
  // shows that it asked for page 3 and not for page 4.
  phone.replies['/x.php list'] = (fields: Record<string, unknown>) => (fields.p === '3' ? noNetwork : reply(fields))
  await list.refreshAll()
  phone.replies['/x.php list'] = reply
  await page.scrollToBottom()
  expect(ids(list.rows)).toEqual([5, 1, 2, 3, 4, 6])
})

test('whoever has read on stays there when rows are deleted or changed while all of it is renewed', async () => {
  const pages = [[1, 2], [3, 4], [5, 6], [7, 8], [9]]
  const { page, made: list } = await open(pages, { known: ({ id }) => id })
  for (let bottom = 0; bottom < 2; bottom++) await page.scrollToBottom()
  // Row 5 has gone on the server and all behind it moves up: page 3 now holds [6, 7], and there
  // are four pages instead of five.
  pages.splice(0, Infinity, [1, 2], [3, 4], [6, 7], [8, 9])
  list.remove(list.rows[4]!)
  await list.refreshAll()
  expect(ids(list.rows)).toEqual([1, 2, 3, 4, 6, 7])
  // Not awaited, so `catchUp` runs into a renewal that is still out. The two together must neither
  // double a row nor lose one.
  void list.refreshAll()
  await list.catchUp()
  await page.settle()
  expect(ids(list.rows)).toEqual([1, 2, 3, 4, 6, 7])
})

test('whoever reads a list stays there while it is renewed, also in a browser that goes to the top when the old rows leave', async () => {
  const { made: list } = await open([[1, 2]])
  let [place, read] = [700, list.rows[0]]
  // The faked `scrollTop` falls to 0 as soon as another object stands first, until somebody writes
  // it again. The 700 at the end therefore means that the reader's place has outlived the exchange
  // of the rows.
  Object.defineProperty(topPage()?.scroller, 'scrollTop', {
    get: () => (list.rows[0] === read ? place : 0),
    set: (top: number) => ([place, read] = [top, list.rows[0]]),
  })
  await list.refresh()
  await nextTick()
  expect([list.rows[0] === read, topPage()?.scroller?.scrollTop]).toEqual([true, 700])
})

test('a first page without rows is empty and shows no end', async () => {
  const { made: list } = await open([[]])
  expect(list).toMatchObject({ empty: true, mark: '' })
})

test('attack: empty pages without end make a short list ask without a pause', async () => {
  // Makes the list seem shorter than the area it scrolls in, so that it asks for more without a
  // scroll.
  const height = vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(800)
  const { page } = await openWith(() => usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0 }), {
    replies: { '/x.php list': ({ p }: Record<string, unknown>) => ({ list: p === '1' ? rows(1) : [], total_page: 1e9 }) },
  })
  await page.settle(1000)
  height.mockRestore()
  // Page 1 with its row and the empty page 2: an empty page stops the loading by itself, whatever
  // `total_page` says.
  expect(page.asked('/x.php list')).toHaveLength(2)
})

test('a short list of which nobody sees anything stops after three pages, and goes on at a touch', async () => {
  const height = vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(800)
  const { page, made: list } = await openWith(() => usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0 }), {
    replies: { '/x.php list': ({ p }: { p: string }) => ({ list: rows(Number(p)), total_page: 1e9 }) },
    // Only one row can be drawn.
    view: list => [...list.rows.map(({ id }) => id === 5 && h('b', id)), h(ListEnd, { list })],
  })
  const asked = () => page.asked('/x.php list').length
  await page.settle(1000)
  // The view draws row 5 alone, so pages 1 to 3 add nothing that can be seen. The list then waits
  // for a touch.
  expect([asked(), list.mark]).toEqual([3, 'more'])
  await page.tap('点击加载更多')
  await page.settle(1000)
  height.mockRestore()
  // The touch brings page 4 and then page 5, whose row is seen. Pages 6, 7 and 8 show nothing
  // again, and after these three the list stops: 8 requests.
  expect([asked(), page.text()]).toEqual([8, '5点击加载更多'])
})

test('a long list at whose end a page brings nothing new goes on with the next one', async () => {
  const { page, made: list } = await open([[1], [1], [2], [3]], { known: ({ id }) => id })
  // The reader stands at the very end, as 1200 + 800 = 2000. Page 2 repeats row 1 and adds no
  // height, so the list must go on by itself; page 3 adds row 2, makes it 2500 high and ends the
  // loading.
  const sizes = { clientHeight: 800, scrollHeight: 2000, scrollTop: 1200 }
  watch(() => list.rows.length, () => (sizes.scrollHeight += 500), { flush: 'sync' })
  const spies = Object.keys(sizes).map(name => vi.spyOn(HTMLElement.prototype, name as keyof typeof sizes, 'get').mockImplementation(() => sizes[name as keyof typeof sizes]))
  await page.scrollToBottom()
  await page.settle(1000)
  spies.forEach(spy => spy.mockRestore())
  expect([ids(list.rows), page.asked('/x.php list').length]).toEqual([[1, 2], 3])
})

test('a new search drops the reply of the old one', async () => {
  const answerOld = late()
  const { page, made: list } = await open([[1]])
  phone.replies['/x.php list'] = answerOld.due
  list.restart()
  phone.replies['/x.php list'] = { list: rows(7), total_page: 1 }
  await list.restart()
  // The answer to the first restart comes last. Neither its row 8 nor its five pages may reach the
  // list, which already shows the second search.
  answerOld({ list: rows(8), total_page: 5 })
  await page.settle()
  expect(ids(list.rows)).toEqual([7])
  expect(list.total).toBe(1)
})

// A refusal is an answer, so it leaves no 'failed' mark. In all three cases the page number must
// not move on, or row 2 would be skipped.
test.each([
  ['no network', noNetwork, 'failed'],
  ['an error page', errorPage, 'failed'],
  ['a refusal', { status: 'error', message: '请稍后再试' }, ''],
])('after %s the next bottom asks the same page again', async (_, failure, mark) => {
  const { page, made: list } = await open([[1], [2]])
  const works = phone.replies['/x.php list']
  phone.replies['/x.php list'] = failure
  await page.scrollToBottom()
  expect(list.mark).toBe(mark)
  phone.replies['/x.php list'] = works
  await page.scrollToBottom()
  expect(ids(list.rows)).toEqual([1, 2])
})

test('a renewed list keeps its rows until the new ones have come', async () => {
  const { page, made: list } = await open([[1], [2]])
  await page.scrollToBottom()
  const renewed = list.refresh()
  expect(ids(list.rows)).toEqual([1, 2])
  // `refresh` begins again at the first page, so row 2 of the second page is gone afterwards.
  await renewed
  expect(ids(list.rows)).toEqual([1])
})

// By place, page 2 with [1, 4] puts 1 left and 4 right, although 1 is there already. With `known`
// the 1 is dropped before the rows are dealt, so 4 is the first of its page and goes left.
test.each<[string, PagedListOptions<{ list: Row[]; total_page: number }, Row>, number[], number[]]>([
  ['by their place in the reply, repeats kept', { columns: 'place' }, [1, 3, 1], [2, 4]],
  ['over the new ones, known ones dropped', { columns: 'appended', known: ({ id }) => id }, [1, 3, 4], [2]],
])('deals the rows into two columns, each page from the left: %s', async (_, options, left, right) => {
  const { page, made: list } = await open([[1, 2, 3], [1, 4]], options)
  await page.scrollToBottom()
  expect([ids(list.left), ids(list.right)]).toEqual([left, right])
})

test('a record that a new one has pushed to the next page stands there once; rows without an id may read the same', async () => {
  const { page, made: list } = await open([[1, 0, 2], [2, 0, 3]])
  await page.scrollToBottom()
  // Page 2 begins with row 2 once more, and that one is dropped even without `known`. The second 0
  // stays, since an id of 0 names no record.
  expect(ids(list.rows)).toEqual([1, 0, 2, 0, 3])
})

test('a row that doesn\'t say what it is known by is no repeat', async () => {
  const { page, made: list } = await open([[0, 1, 0], [0, 1, 2]], { known: ({ id }) => id })
  await page.scrollToBottom()
  // A key of 0 is not compared, so all three such rows stay; only the second 1 is dropped.
  expect(ids(list.rows)).toEqual([0, 1, 0, 0, 2])
})

test('shows a text of its own after an empty page and at the last one, for as long as each is given', async () => {
  const { page, made: list } = await open([[1], []], { endMs: 500, endAtBottom: 800, endText: '没有了...' })
  // The first round is the empty page 2, whose text stands for `endMs`; the second is another
  // scroll at the end, where `endAtBottom` counts. Each is looked at 1 ms before its time is up
  // and right at it.
  for (const ms of [500, 800]) {
    await page.scrollToBottom()
    await page.settle(ms - 1)
    expect([list.mark, list.markText]).toEqual(['noMore', '没有了...'])
    await page.settle(1)
    expect(list.mark).toBe('')
  }
})

test('a renewal that fails leaves the rows, and the next page still follows them', async () => {
  const { page, made: list } = await open([[1], [2]])
  const works = phone.replies['/x.php list']
  phone.replies['/x.php list'] = noNetwork
  await list.refresh()
  // The rows are still good, so the failure of a mere renewal sets no mark.
  expect([ids(list.rows), list.mark, list.empty]).toEqual([[1], '', false])
  phone.replies['/x.php list'] = works
  await page.scrollToBottom()
  expect(ids(list.rows)).toEqual([1, 2])
})

test('a page of the list that got no answer comes once the line is back', async () => {
  const { page, made: list } = await open([[1], [2]])
  const works = phone.replies['/x.php list']
  phone.replies['/x.php list'] = noNetwork
  await page.scrollToBottom()
  expect([ids(list.rows), list.mark]).toEqual([[1], 'failed'])
  phone.replies['/x.php list'] = works
  // Nobody scrolls here: the browser's event alone must bring page 2.
  window.dispatchEvent(new Event('online'))
  await page.settle()
  expect([ids(list.rows), list.mark]).toEqual([[1, 2], ''])
})

test('a list that comes by itself lays no busy mark over what its user does by then', async () => {
  const { page, made: list } = await open([[1]], { busy: '查询中' })
  phone.replies['/x.php list'] = noNetwork
  await list.restart()
  // This answer never comes, which leaves time to look at the list while it is asking. Its own
  // mark says 'loading', but the phone's busy sign stays off although `busy` is given.
  phone.replies['/x.php list'] = late().due
  network.emit('back')
  await page.settle()
  expect([phone.loading, list.mark]).toEqual([undefined, 'loading'])
})

test('a renewal that got no answer comes once the line is back, unless somebody has read on', async () => {
  const { page, made: list } = await open([[1], [2]])
  const usual = phone.replies['/x.php list']
  async function renewLate() {
    phone.replies['/x.php list'] = noNetwork
    await list.refresh()
    phone.replies['/x.php list'] = { list: rows(6, 1), total_page: 2 }
    network.emit('back')
    await page.settle()
    return ids(list.rows)
  }
  // Nobody has read past page 1, so the late answer replaces the rows.
  expect(await renewLate()).toEqual([6, 1])
  phone.replies['/x.php list'] = usual
  await page.scrollToBottom()
  // Page 2 has been read by now. Taking the late first page as the whole list would cut row 2 off
  // under the reader.
  expect(await renewLate()).toEqual([6, 1, 2])
})

test('the next page may be what tells that the line is back: whoever reads it keeps it', async () => {
  const { page, made: list } = await open([[1], [2]])
  phone.replies['/x.php list'] = noNetwork
  await list.refresh()
  phone.replies['/x.php list'] = () => {
    // Sent from within the answer to page 2, just when the lost renewal could be made up for. The
    // requests 1, 1, 2 show that page 1 isn't asked for a third time, which would take row 2 away.
    network.emit('back')
    return { list: rows(2), total_page: 2 }
  }
  await page.scrollToBottom()
  expect([ids(list.rows), page.asked('/x.php list').map(({ p }) => p)]).toEqual([[1, 2], ['1', '1', '2']])
})

test('what failed beside a list comes with it', async () => {
  const { page, made } = await openWith(() => ({
    list: usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0 }),
    foot: useReply('/x.php', { ac: 'foot' }, { id: 0 }),
  }), { replies: { '/x.php list': errorPage, '/x.php foot': errorPage } })
  Object.assign(phone.replies, { '/x.php list': { list: rows(1), total_page: 1 }, '/x.php foot': { id: 2 } })
  // Only the list is told to try again; `foot` has to follow without a call of its own.
  made.list.again()
  await page.settle()
  expect([ids(made.list.rows), made.foot.reply.value.id]).toEqual([[1], 2])
})

test('what stays broken beside a list is asked for once when the line is back', async () => {
  const { page } = await openWith(() => [usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0 }), useReply('/x.php', { ac: 'broken' }, { id: 0 })], {
    replies: { '/x.php list': errorPage, '/x.php broken': errorPage },
  })
  // The list answers 100 ms late, after the other reply has failed again. Its success must not set
  // off another round: `broken` is asked for at the opening and once for the event, which makes
  // two.
  phone.replies['/x.php list'] = () => new Promise(answer => setTimeout(answer, 100, { list: rows(1), total_page: 1 }))
  window.dispatchEvent(new Event('online'))
  await page.settle(500)
  expect(page.asked('/x.php broken')).toHaveLength(2)
})

test.each([[false, []], [true, ['0']]])('a list whose base reply fails asks for that again; whether it does without it: %s', async (anyway, first) => {
  const { page, made } = await openWith(
    () => {
      // Doubles the kind, so that 3 becomes 6. A list that asks with '6' has waited until
      // `onReply` was through, and not merely until the reply had come.
      const base = useReply('/x.php', { ac: 'base' }, { kind: 0 }, { onReply: reply => (reply.kind *= 2) })
      const list = usePagedList('/x.php', () => ({ ac: 'list', kind: base.reply.value.kind }), { list: [row], total_page: 0 }, { after: base.state, anyway })
      return { base, list }
    },
    { replies: { '/x.php base': noNetwork, '/x.php list': { list: rows(1), total_page: 1 } } },
  )
  const kinds = () => page.asked('/x.php list').map(({ kind }) => kind)
  // Without `anyway` the list sends nothing and takes over the failure of its base. With it the
  // list asks at once, with the kind 0 that stands there before any reply.
  expect([made.list.mark, made.list.empty, kinds()]).toEqual([anyway ? '' : 'failed', false, first])
  phone.replies['/x.php base'] = { kind: 3 }
  made.base.state.again()
  await page.settle()
  await made.base.refresh()
  await page.settle()
  // One '6' belongs to the base reply that came at last, the other to its refresh: each brings the
  // list anew exactly once.
  expect([made.list.mark, ids(made.list.rows), kinds()]).toEqual(['', [1], [...first, '6', '6']])
})

test('a list that did without its base reply stays as far as it has come when that chooses nothing', async () => {
  const { page, made } = await openWith(
    () => {
      const base = useReply('/x.php', { ac: 'base' }, { kind: '' })
      return usePagedList('/x.php', () => ({ ac: 'list', kind: base.reply.value.kind }), { list: [row], total_page: 0 }, { after: base.state, anyway: true })
    },
    { replies: { '/x.php base': noNetwork, '/x.php list': ({ p }: { p: string }) => ({ list: rows(Number(p)), total_page: 9 }) } },
  )
  await page.scrollToBottom()
  // The kind turns from '' to '0', which still chooses nothing. Starting over would take row 2
  // from whoever has scrolled on, so both pages stay.
  phone.replies['/x.php base'] = { kind: '0' }
  window.dispatchEvent(new Event('online'))
  await page.settle()
  expect([page.asked('/x.php base').length, ids(made.rows)]).toEqual([2, [1, 2]])
})

test('a list whose base reply is renewed only once the line is back comes with it, unless somebody has read on', async () => {
  const { page, made } = await openWith(
    () => {
      const base = useReply('/x.php', { ac: 'base' }, { kind: 0 })
      return { base, list: usePagedList('/x.php', () => ({ ac: 'list', kind: base.reply.value.kind }), { list: [row], total_page: 0 }, { after: base.state }) }
    },
    { replies: { '/x.php list': ({ p }: { p: string }) => ({ list: rows(Number(p)), total_page: 9 }) } },
  )
  const asked = () => page.asked('/x.php list').map(({ p }) => p).join('')
  async function renewLate() {
    phone.replies['/x.php base'] = noNetwork
    await made.base.refresh()
    phone.replies['/x.php base'] = { kind: 0 }
    network.emit('back')
    await page.settle()
    return asked()
  }
  // Page 1 at the opening and once more with the late base reply.
  expect(await renewLate()).toBe('11')
  await page.scrollToBottom()
  // The only new request is the scroll's page 2: the late base reply doesn't throw the reader back
  // to the first page.
  expect([await renewLate(), ids(made.list.rows)]).toEqual(['112', [1, 2]])
  await made.base.refresh()
  // A renewal that succeeds when it is asked for does count, also for whoever has read on: page 1
  // goes out again.
  expect(asked()).toBe('1121')
})

test('further pages go out with what the first one was asked with; a choice counts once it is applied', async () => {
  const { page, made } = await openWith(
    () => {
      const options = ref({ rooms: [{ name: '不限', value: 0, checked: true }, { name: '两室', value: 2, checked: false }] })
      const filter = useFilter({ rooms: severalTab(options, { name: '户型', from: 'rooms', field: 'rooms' }) })
      const list = usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0, key: '' }, { filter, further: ({ key }) => ({ key }) })
      return { filter, list }
    },
    { replies: { '/x.php list': ({ p }: { p: string }) => ({ list: rows(Number(p)), total_page: 9, key: `k${p}` }) } },
  )
  const { filter, list } = made
  filter.touch('rooms')
  filter.tabs.rooms.choose(1)
  await page.scrollToBottom()
  // Closes the panel without applying the choice. It isn't lost by that, as `apply` sends it
  // further down, but until then the list doesn't know of it.
  filter.close()
  await page.scrollToBottom()
  await page.scrollToBottom()
  filter.apply()
  await page.settle()
  // Page 3 carries k1 and not the k2 that page 2 answered with: `further` works on the first reply
  // alone. The new search begins without a key.
  expect(page.asked('/x.php list').map(({ p, rooms, key }) => [p, rooms, key].join(' '))).toEqual(['1 0 ', '2 0 k1', '3 0 k1', '1 2 '])
  expect(ids(list.rows)).toEqual([1])
})

test('a choice that is being made doesn\'t count for a list that comes with the line', async () => {
  const { page, made } = await openWith(
    () => {
      const options = ref({ rooms: [{ name: '不限', value: 0, checked: true }, { name: '两室', value: 2, checked: false }] })
      const filter = useFilter({ rooms: severalTab(options, { name: '户型', from: 'rooms', field: 'rooms' }) })
      return { filter, list: usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0 }, { filter }) }
    },
    { replies: { '/x.php list': noNetwork } },
  )
  made.filter.touch('rooms')
  made.filter.tabs.rooms.choose(1)
  phone.replies['/x.php list'] = { list: rows(1), total_page: 1 }
  window.dispatchEvent(new Event('online'))
  await page.settle()
  // Both requests say '0', although the second was sent after the choice was made: it repeats the
  // search as applied.
  expect([ids(made.list.rows), page.asked('/x.php list').map(({ rooms }) => rooms)]).toEqual([[1], ['0', '0']])
})

test('what moves up behind a deleted row isn\'t missed', async () => {
  const left = [1, 2, 3, 4, 5, 6]
  const { page, made: list } = await openWith(() => usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0 }, { known: ({ id }) => id }), {
    replies: { '/x.php list': ({ p }: { p: string }) => ({ list: rows(...left.slice(Number(p) * 2 - 2, Number(p) * 2)), total_page: Math.ceil(left.length / 2) }) },
  })
  const remove = (id: number) => {
    // The server loses the row first, then the list. With two rows a page, deleting 1 pulls 3 up
    // to page 1, so going straight on to page 2 would give [4, 5] and miss 3. Asking for page 1
    // again adds 3, and `known` drops the 2 that comes with it.
    left.splice(left.indexOf(id), 1)
    list.remove(list.rows.find(one => one.id === id)!)
  }
  remove(1)
  await page.scrollToBottom()
  expect(ids(list.rows)).toEqual([2, 3])
  await page.scrollToBottom()
  remove(4)
  for (let bottom = 0; bottom < 3; bottom++) await page.scrollToBottom()
  expect(ids(list.rows)).toEqual([2, 3, 5, 6])
  ;[2, 3, 5, 6].forEach(remove)
  expect(list.empty).toBe(true)
})

test('what moves up behind a deleted row while the next page is on its way isn\'t missed either', async () => {
  const left = [1, 2, 3, 4, 5, 6, 7]
  let answer = () => {}
  const page3 = new Promise<void>(resolve => (answer = resolve))
  const { page, made: list } = await openWith(() => usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0 }, { known: ({ id }) => id }), {
    replies: {
      '/x.php list': async ({ p }: { p: string }) => {
        // Put together before the wait, so a held-back page shows the rows as they were when it
        // was asked for.
        const reply = { list: rows(...left.slice(Number(p) * 2 - 2, Number(p) * 2)), total_page: Math.ceil(left.length / 2) }
        if (p === '3') await page3
        return reply
      },
    },
  })
  await page.scrollToBottom()
  // The server has lost row 1 before page 3 is asked for, while the list drops it only afterwards.
  // That page then holds [6, 7], and 5 has moved up to page 2: appending the answer and going on
  // would skip it.
  left.shift()
  await page.scrollToBottom()
  list.remove(list.rows[0]!)
  answer()
  await page.settle()
  for (let bottom = 0; bottom < 4; bottom++) await page.scrollToBottom()
  expect(ids(list.rows)).toEqual([2, 3, 4, 5, 6, 7])
})

test('a row is renewed in its place, on whichever page it came; one that has gone brings all that has been read', async () => {
  const { page, made: list } = await open([[1, 2], [3, 4]], { known: ({ id }) => id })
  await page.scrollToBottom()
  const changed = { id: 4, name: '新' }
  phone.replies['/x.php list'] = ({ p }: Record<string, unknown>) => ({ list: p === '2' ? [changed] : rows(1, 2), total_page: 2 })
  // Row 4 came with page 2, so that page alone is asked for, and the other rows aren't touched.
  await list.renew(list.rows[3]!)
  expect(list.rows).toMatchObject([{ id: 1 }, { id: 2 }, { id: 3 }, changed])
  // Page 2 no longer holds row 3. The list then renews both pages that have been read, which are
  // the last '1' and '2' among the requests.
  await list.renew(list.rows[2]!)
  expect(ids(list.rows)).toEqual([1, 2, 4])
  expect(page.asked('/x.php list').map(({ p }) => p)).toEqual(['1', '2', '2', '2', '1', '2'])
})

test('a row that a new one has pushed to the next page is renewed in its place', async () => {
  const { page, made: list } = await open([[1, 2], [3, 4], [5]], { known: ({ id }) => id })
  for (let bottom = 0; bottom < 2; bottom++) await page.scrollToBottom()
  // Row 9 at the front pushes the others back by one: row 4 now stands on page 3, and its old page
  // holds [2, 3].
  const pages = [[9, 1], [2, 3], [4, 5]]
  phone.replies['/x.php list'] = ({ p }: Record<string, unknown>) => ({ list: pages[Number(p) - 1]!.map(id => ({ id, name: '新' })), total_page: 3 })
  expect(await list.renew(list.rows[3]!)).toEqual({ id: 4, name: '新' })
  // Only the row that was asked for takes its new name. Rows 3 and 5 came along in the answers but
  // stay as they were, and row 9 isn't slipped in above the reader.
  expect(list.rows).toEqual([...rows(1, 2, 3), { id: 4, name: '新' }, { id: 5 }])
})

test('a row is renewed also when another one is deleted while a further page is on its way', async () => {
  const { page, made: list } = await open([[1, 2], [3, 4], [5]], { known: ({ id }) => id })
  const renewed = late()
  // Page 1 waits for `renewed`, and any other page never answers. So the further page is still out
  // when row 2 is deleted, which must not drop the renewal of row 1 along with it.
  phone.replies['/x.php list'] = ({ p }: { p: string }) => (p === '1' ? renewed.due() : late().due())
  void list.renew(list.rows[0]!)
  await page.scrollToBottom()
  list.remove(list.rows[1]!)
  renewed({ list: [{ id: 1, name: '新' }], total_page: 2 })
  await page.settle()
  expect(list.rows).toEqual([{ id: 1, name: '新' }])
})

test('a row that was to come with a list that got lost comes once the line is back, also to whoever has read on', async () => {
  const { page, made: list } = await open([[1, 2], [3]], { known: ({ id }) => id })
  const answers = phone.replies['/x.php list']
  phone.replies['/x.php list'] = noNetwork
  void list.refresh()
  // Asked for while the whole list is being renewed. Both fail on the dead line, and the wish for
  // this one row has to outlast that.
  await list.renew(list.rows[0]!)
  phone.replies['/x.php list'] = answers
  await page.scrollToBottom()
  expect(ids(list.rows)).toEqual([1, 2, 3])
  // Holds the first page only. Row 1 is renewed in its place, and row 3 from page 2 stays, which a
  // renewal of the whole list from here would have cut off.
  phone.replies['/x.php list'] = { list: [{ id: 1, name: '新' }, { id: 2 }], total_page: 2 }
  network.emit('back')
  await page.settle()
  expect(list.rows).toEqual([{ id: 1, name: '新' }, { id: 2 }, { id: 3 }])
})

test('a row that is changed again before it has been renewed tells what it was changed to last', async () => {
  const { page, made: list } = await open([[1, 2]], { known: ({ id }) => id })
  const answers = ['甲', '乙', '丙'].map(name => {
    const answer = late()
    phone.replies['/x.php list'] = answer.due
    void list.renew(list.rows[0]!)
    return () => answer({ list: [{ id: 1, name }], total_page: 1 })
  })
  // The third answer overtakes the second. 乙 arrives last but is older than 丙, so it must not be
  // written over it.
  for (const place of [0, 2, 1]) {
    answers[place]!()
    await page.settle()
  }
  expect(list.rows[0]).toEqual({ id: 1, name: '丙' })
})

test('a row that isn\'t renewed on a dead line is once that is back, and what a write changes meanwhile stays', async () => {
  const { page, made: list } = await open([[1, 2]], { known: ({ id }) => id })
  // Holds the row object itself: the checks below read this object, so the row must be changed in
  // place and not replaced by another.
  const [touched] = list.rows as { status?: number }[]
  phone.replies['/x.php list'] = noNetwork
  await list.renew(list.rows[0]!)
  const answer = late()
  phone.replies['/x.php list'] = answer.due
  network.emit('back')
  await page.settle()
  answer({ list: [{ id: 1, status: 1, name: '新' }], total_page: 1 })
  await page.settle()
  expect(touched).toEqual({ id: 1, status: 1, name: '新' })
  void list.renew(list.rows[0]!)
  touched!.status = 2
  await page.settle()
  answer({ list: [{ id: 1, status: 1, name: '更新' }], total_page: 1 })
  await page.settle()
  // The status was set to 2 after the renewal had been asked for, so the 1 in the answer is older
  // and gives way. The name wasn't touched meanwhile and is taken over.
  expect(touched).toEqual({ id: 1, status: 2, name: '更新' })
})

/** A list with rows 1 and 2, of which the answer to another first page is held back. */
async function openRenewing() {
  const opened = await open([[1, 2]], { known: ({ id }) => id })
  const answers: ((reply: unknown) => void)[] = []
  // Collects the requests in the order they go out: `answers[0]` belongs to the refresh below, and
  // later ones follow it.
  phone.replies['/x.php list'] = () => new Promise(resolve => answers.push(resolve))
  const touched = opened.made.rows[0]!
  void opened.made.refresh()
  return { ...opened, touched, answers }
}

test('a row that is deleted while the list is renewed goes, and doesn\'t come back with the older answer', async () => {
  const { page, made: list, touched, answers } = await openRenewing()
  list.remove(touched)
  expect(ids(list.rows)).toEqual([2])
  await page.settle()
  // The deletion during the renewal has sent a second request. It is answered first; the older
  // answer, which still holds row 1, comes after it and must be ignored.
  answers[1]!({ list: rows(2, 3), total_page: 1 })
  answers[0]!({ list: rows(1, 2), total_page: 1 })
  await page.settle()
  expect(ids(list.rows)).toEqual([2, 3])
})

test('what moves up behind a row that is deleted during a renewal isn\'t missed when that fails', async () => {
  const { page, made: list } = await open([[1, 2], [3, 4]], { known: ({ id }) => id })
  phone.replies['/x.php list'] = noNetwork
  void list.refresh()
  list.remove(list.rows[0]!)
  await page.settle()
  // Row 3 has moved up to the first page, so that page must be asked for again, although the
  // renewal failed. Going on with page 2 would bring only 4.
  phone.replies['/x.php list'] = ({ p }: { p: string }) => ({ list: p === '1' ? rows(2, 3) : rows(4), total_page: 2 })
  for (let bottom = 0; bottom < 2; bottom++) await page.scrollToBottom()
  expect(ids(list.rows)).toEqual([2, 3, 4])
})

test('a row that was touched before the list was renewed is deleted all the same', async () => {
  const { page, made: list, touched, answers } = await openRenewing()
  await page.settle()
  answers[0]!({ list: rows(1, 2), total_page: 1 })
  await page.settle()
  // Still the object from before the renewal, as the handler of a drawn button may hold it.
  list.remove(touched)
  expect(ids(list.rows)).toEqual([2])
})

test('an empty list that failed to renew asks for its first page again', async () => {
  const { page, made: list } = await open([[]])
  phone.replies['/x.php list'] = noNetwork
  await list.refresh()
  phone.replies['/x.php list'] = { list: rows(1), total_page: 1 }
  list.again()
  await page.settle()
  // Page 1 three times: with no rows there is nothing that a page 2 could follow.
  expect([page.asked('/x.php list').map(({ p }) => p), ids(list.rows)]).toEqual([['1', '1', '1'], [1]])
})

test('a list that is searched without its base reply no longer reads as failed', async () => {
  const { made } = await openWith(
    () => {
      const { state } = useReply('/x.php', { ac: 'base' }, {})
      return usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0 }, { after: state })
    },
    { replies: { '/x.php base': noNetwork, '/x.php list': { list: rows(1), total_page: 2 } } },
  )
  expect(made.mark).toBe('failed')
  // The base reply still fails. A search that succeeds must take the mark away all the same, since
  // it came from the base and not from the list.
  await made.restart()
  expect(made.mark).toBe('')
})

test('a short list that comes under an open panel or another page goes on once it is seen', async () => {
  const height = vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(800)
  const open = ref(true)
  const { page } = await openWith(() => usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0 }, { active: () => !open.value }), {
    replies: { '/x.php list': ({ p }: { p: string }) => ({ list: rows(Number(p)), total_page: 3 }) },
    view: list => list.rows.map(({ id }) => h('b', id)),
  })
  await page.settle(1000)
  // The list is shorter than the screen but not active, so it stays at page 1 of three. Opening
  // the view makes it fill up without a scroll.
  expect(page.text()).toBe('1')
  open.value = false
  await page.settle(1000)
  height.mockRestore()
  expect(page.text()).toBe('123')
})

test('a refusal tells why there is nothing, and the next answer takes it back', async () => {
  phone.replies['/x.php list'] = { status: 'error', message: '楼盘不存在或已下架' }
  const { page, made: list } = await openWith(() => usePagedList('/x.php', () => ({ ac: 'list' }), { list: [row], total_page: 0 }), { view: list => [h(ListEnd, { list }), h(ListEnd, { list, empty: '' })] })
  // Also where a list without rows says nothing by itself.
  expect(page.text()).toBe('楼盘不存在或已下架楼盘不存在或已下架')
  phone.replies['/x.php list'] = { list: [], total_page: 0 }
  await list.restart()
  await page.settle()
  // Stands there once, though there are two ends: the one with an empty text of its own falls
  // silent again when the refusal is over.
  expect(page.text()).toBe('暂无内容')
})
