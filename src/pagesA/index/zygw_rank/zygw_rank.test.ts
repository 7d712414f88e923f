/*
 * Opens the ranking of consultants with two rankings, two periods and two pages of people. The
 * replies name their own ranking, period or person, so the tests can tell from the text and the
 * requests which choice was in force.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

const ranking = (value: string, checked = false) => ({ name: `${value}榜`, value, checked, title: `${value}顾问榜`, tabimg: 'a.png', share: {} })
const period = (value: number, checked = false) => ({ name: `第${value}期`, value, checked, timetext: `统计${value}` })
const base = { title: '顾问榜', topImg: [], rankItem: [ranking('a', true), ranking('b')], stypeItem: [period(1), period(2, true)], houseRank: {} }
/**
 * `id` is 9 for everybody while `consultantid` follows the `uid`, so the 503 sent for a call can't
 * come from `id`.
 */
const person = (uid: number) => ({ uid, id: 9, consultantid: 500 + uid, homeurl: '/pagesD/index/zygw_home', nickname: `顾问${uid}`, hname: '听澜府', houseurl: '/pagesB/index/house_detail?hid=101', desc: '', phone: uid === 3 ? '138' : '', chaturl: '' })
/**
 * Consultant 2 is on both pages, as happens when places shift between two requests.
 */
const pages: Record<string, object> = { 1: { list: [person(1), person(2)], total_page: 2 }, 2: { list: [person(2), person(3)], total_page: 2 } }

const open = (query = '', more = {}) =>
  openPage(`/pagesA/index/zygw_rank${query}`, { '/house_zygw_rank.php base': { ...base, ...more }, '/house_zygw_rank.php list': ({ p = '' }: { p?: string }) => pages[p] })

// Without a query the checked options count: a and 2. Values that aren't offered fall back to the
// first option, so `stype=7` gives 1 although 2 is checked. The history keeps the values as they
// were asked for, but drops `from`.
test.each([
  ['', {}, 'a 2', '统计2', ''],
  ['?stype=1&type=b&from=home', {}, 'b 1', '统计1', '?type=b&stype=1'],
  ['?type=x&stype=7', {}, 'a 1', '统计1', '?type=x&stype=7'],
  ['?stype=1', { stypeItem: [] }, 'a ', '', '?stype=1'],
])('opened with "%s" it shows the ranking and the period asked for', async (query, more, asked, time, kept) => {
  const page = await open(query, more)
  expect(page.asked('/house_zygw_rank.php list').map(({ type, stype }) => `${type} ${stype}`)).toEqual([asked])
  expect([page.text().match(/统计\d/)?.[0] ?? '', JSON.parse(localStorage.url_history)]).toEqual([time, [`/pagesA/index/zygw_rank${kept}`]])
})

test('a consultant who comes again is dropped, and the places go on without a gap', async () => {
  const page = await open()
  await page.scrollToBottom()
  // Four entries arrive and three remain; the places are counted after the repeated one is
  // dropped.
  expect(page.all('article').map(({ textContent }) => textContent?.trim())).toEqual(['1顾问1听澜府', '2顾问2听澜府', '3顾问3听澜府'])
  await page.tap('打电话给顾问3')
  expect(page.asked('/zygw.php call')).toMatchObject([{ zygwuid: '3', zygwid: '503' }])
})

test('another ranking has its own title and begins with the first period', async () => {
  const page = await open()
  await page.tap('b榜')
  await page.tap('第2期')
  // Choosing b leaves period 2 for the first one, and each choice loads from page 1.
  expect(page.asked('/house_zygw_rank.php list').map(({ p, type, stype }) => `${p} ${type} ${stype}`)).toEqual(['1 a 2', '1 b 1', '1 b 2'])
  await page.scroll(51)
  expect(page.all('h1')[0]?.textContent).toBe('b顾问榜')
})
