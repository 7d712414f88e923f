/*
 * Drives `useFeed` without the page around it: `open` makes up replies from strings, begins the
 * feed, and the tests call `next`, `select`, `restart` and `load` and look at the rows, marks and
 * requests. Several calls are started together on purpose, since replies may arrive after the user
 * has moved on or renewed the feed.
 */
import { expect, test } from 'vitest'
import { feedTab } from '../replies'
import { network } from '@/platform/http'
import { openWith } from '@/testing/page'
import { errorPage, noNetwork, phone } from '@/testing/phone'
import { useFeed } from './useFeed'

const row = (ikey: string, title = '') => ({ ikey, title, type: 'normal' })
const keys = (rows: { ikey: string }[]) => rows.map(({ ikey }) => ikey).join('')
const tab = (val: string, page_max = Infinity) => ({ ...feedTab, val, name: val, page_max })

/** A feed with these pages; a letter is a row's key. */
async function open(pages: Record<string, string[]>, tabs = Object.keys(pages).map(val => tab(val))) {
  // Each string is a page and each letter a row, whose title adds the page number: `b2` is row b
  // as page 2 brought it. A page beyond the last is empty.
  const replies = Object.entries(pages).map(([val, list]) => [
    `/index2025.php ${val}`,
    ({ p }: Record<string, unknown>) => ({ list: [...(list[Number(p) - 1] ?? '')].map(key => row(key, `${key}${p}`)), total_page: list.length }),
  ])
  const { page, made: feed } = await openWith(useFeed, { replies: Object.fromEntries(replies) })
  await feed.begin(tabs)
  return { page, feed }
}
const pagesAsked = () => phone.requests.map(({ fields }) => `${fields.ac}${fields.p}`)

test('one column shows a row once, at its first place with its last content; two columns show whatever came, by its place in the reply', async () => {
  const { feed } = await open({ recomList: ['abcde', 'xb'], esfList: ['abc', 'xb'] })
  await feed.next()
  // Each page is dealt from the left anew: a, c, e and then x go left, b, d and the repeated b
  // right.
  expect([keys(feed.tabs[0]!.left), keys(feed.tabs[0]!.right)]).toEqual(['acex', 'bdb'])

  await feed.select(1)
  await feed.next()
  // Row b keeps its second place but now has the title from page 2.
  expect(feed.tabs[1]!.rows).toMatchObject([row('a', 'a1'), row('b', 'b2'), row('c', 'c1'), row('x', 'x2')])
})

test('whoever comes back to a tab finds no card of its last page twice, but what is new on it', async () => {
  const { feed } = await open({ recomList: ['ab', 'cd'], esfList: ['e'] })
  await feed.next()
  await feed.select(1)
  phone.replies['/index2025.php recomList'] = { list: [row('x'), row('c'), row('d')], total_page: 2 }
  await feed.select(0)
  // Coming back asks for page 2 again. Its old cards c and d are taken out, and x, c, d are dealt
  // afresh behind a and b: x left, c right, d left.
  expect([keys(feed.tabs[0]!.left), keys(feed.tabs[0]!.right), pagesAsked()]).toEqual(['axd', 'bc', ['recomList1', 'recomList2', 'esfList1', 'recomList2']])
})

test('asks for the next page once, and for none after the last or the last that is allowed', async () => {
  const { feed } = await open({ recomList: ['a', 'b', 'c', 'd'] }, [tab('recomList', 3)])
  // Two calls at once lead to one request, so this brings page 2 and no more.
  await Promise.all([feed.next(), feed.next()])
  await feed.next()
  expect(feed.ended).toBe(false)
  await feed.next()
  expect(feed.ended).toBe(true)
  // The tab's limit of 3 wins over the four pages that the reply promises.
  expect(pagesAsked()).toEqual(['recomList1', 'recomList2', 'recomList3'])
})

test('a failed page holds its tab back until it is selected again, and an empty one says so for a while', async () => {
  const { page, feed } = await open({ esfList: ['a', 'b', ''], czList: ['c'] })
  const { replies } = phone
  phone.replies = { '/index2025.php esfList': errorPage, '/index2025.php czList': replies['/index2025.php czList'] }
  await feed.next()
  // The tab is marked as failed, so this call sends nothing.
  await feed.next()
  expect([feed.tabs[0]!.mark, keys(feed.tabs[0]!.rows), pagesAsked()]).toEqual(['failed', 'a', ['esfList1', 'esfList2']])

  phone.replies = replies
  // Selecting the tab that is already open clears the failure and fetches page 2; the `next` after
  // it meets the empty page 3.
  await feed.select(0)
  await feed.next()
  expect([feed.tabs[0]!.mark, keys(feed.tabs[0]!.rows)]).toEqual(['noMore', 'ab'])
  await page.settle(1500)
  expect(feed.tabs[0]!.mark).toBe('')
})

test('a page that got no answer comes by itself once the line is back', async () => {
  const { page, feed } = await open({ recomList: ['a', 'b'] })
  const { replies } = phone
  phone.replies = { '/index2025.php recomList': noNetwork }
  await feed.next()
  phone.replies = replies
  // Unlike after an error page, neither `select` nor `next` is needed here: the event alone
  // fetches the missing page.
  network.emit('back')
  await page.settle()
  expect([feed.tabs[0]!.mark, keys(feed.tabs[0]!.rows)]).toEqual(['', 'ab'])
})

test('a reply goes to the tab that asked, wherever the user is by then', async () => {
  const { feed } = await open({ recomList: ['a'], esfList: ['b'], czList: ['c'] })
  // Neither selection waits for the other, so tab 2 may be current when the rows of tab 1 arrive.
  await Promise.all([feed.select(1), feed.select(2)])
  expect(feed.tabs.map(({ rows }) => keys(rows))).toEqual(['a', 'b', 'c'])
})

test('a refresh goes back to the first tab; a tab whose columns it has emptied starts at its first page again', async () => {
  const { feed } = await open({ recomList: ['a', 'b'], videoList: ['c', 'd'], esfList: ['e', 'f'] })
  for (const index of [1, 2]) {
    await feed.select(index)
    await feed.next()
  }
  feed.restart()
  // The two tabs with columns are emptied and go back to page 1, while the single-column `esfList`
  // keeps both its rows and its page 2.
  expect([feed.current, ...feed.tabs.map(({ page, rows, left }) => [page, keys(rows), keys(left)])]).toEqual([0, [1, '', ''], [1, '', ''], [2, 'ef', '']])
  // The list on the screen has shrunk to nothing, so its bottom is near.
  const renewed = feed.load()
  // Comes while the first page is still on its way, and must not take the empty list for a
  // finished one.
  await feed.next()
  await renewed
  expect(feed.ended).toBe(false)
})

test('a page that is on its way while the feed is renewed stays out of the new list', async () => {
  const { feed } = await open({ recomList: ['a', 'b'] })
  const late = feed.next()
  feed.restart()
  await Promise.all([late, feed.load()])
  // Page 2 was asked for before the restart, so its row b is dropped when it arrives.
  expect([keys(feed.tabs[0]!.rows), keys(feed.tabs[0]!.left)]).toEqual(['a', 'a'])
})

test('a failure is told on the tab that it is about', async () => {
  const { feed } = await open({ recomList: ['a'], esfList: ['b'] })
  phone.replies['/index2025.php esfList'] = errorPage
  // The first tab is current again when the second one's failure arrives, and it must stay
  // unmarked.
  await Promise.all([feed.select(1), feed.select(0)])
  expect(feed.tabs.map(({ mark }) => mark)).toEqual(['', 'failed'])
})
