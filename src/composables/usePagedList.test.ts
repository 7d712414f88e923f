import { expect, test } from 'vitest'
import { openWith } from '@/testing/page'
import { errorPage, noNetwork, phone } from '@/testing/phone'
import { usePagedList, type PagedListOptions } from './usePagedList'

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
  page.scrollToBottom()
  await page.scrollToBottom()
  expect(ids(list.rows)).toEqual([1, 2, 3])

  await page.scrollToBottom()
  expect(list.mark).toBe('noMore')
  await page.settle(1500)
  expect(list.mark).toBe('')
  await page.scrollToBottom()
  expect(page.asked('/x.php list').map(({ p }) => p)).toEqual(['1', '2', '3'])
})

test('a first page without rows is empty and shows no end', async () => {
  const { made: list } = await open([[]])
  expect(list).toMatchObject({ empty: true, mark: '' })
})

test('a new search drops the reply of the old one', async () => {
  let answerOld: (reply: unknown) => void = () => {}
  const { page, made: list } = await open([[1]])
  phone.replies['/x.php list'] = () => new Promise(resolve => (answerOld = resolve))
  list.restart()
  phone.replies['/x.php list'] = { list: rows(7), total_page: 1 }
  await list.restart()
  answerOld({ list: rows(8), total_page: 5 })
  await page.settle()
  expect(ids(list.rows)).toEqual([7])
  expect(list.total).toBe(1)
})

test.each([
  ['no network', noNetwork, {}, 'loading'],
  ['an error page', errorPage, {}, 'loading'],
  ['a refusal', { status: 'error', message: '请稍后再试' }, {}, ''],
  ['an error page, where the list hides its mark', errorPage, { hideOnFail: true }, ''],
])('after %s the next bottom asks the same page again', async (_, failure, options, mark) => {
  const { page, made: list } = await open([[1], [2]], options)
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
  await renewed
  expect(ids(list.rows)).toEqual([1])
})

test.each<[string, PagedListOptions<{ list: Row[]; total_page: number }, Row>, number[], number[]]>([
  ['by their place in the reply, repeats kept', { columns: 'place' }, [1, 3, 1], [2, 4]],
  ['over the new ones, known ones dropped', { columns: 'appended', known: ({ id }) => id }, [1, 3, 4], [2]],
])('deals the rows into two columns, each page from the left: %s', async (_, options, left, right) => {
  const { page, made: list } = await open([[1, 2, 3], [1, 4]], options)
  await page.scrollToBottom()
  expect([ids(list.left), ids(list.right)]).toEqual([left, right])
})

test('shows a text of its own at the last page, for its own time', async () => {
  const { page, made: list } = await open([[1]], { endAtBottom: true, endText: '没有了...', endMs: 800 })
  await page.scrollToBottom()
  expect([list.mark, list.markText]).toEqual(['noMore', '没有了...'])
  await page.settle(800)
  expect(list.mark).toBe('')
})
