/*
 * Runs three trays (projects, unit types, homes for sale) and their result pages through the same
 * steps: tick, remove, empty, add a recommended one, compare. A tray is a list of ids in local
 * storage; the page sends them to `pkList`, draws the rows that come back, and passes the ticked
 * ids on in the address of the result page. So the tests look at the storage, the requests and the
 * address, and hold replies back or cut the network to see what the page does in between.
 */
import { expect, it } from 'vitest'
import { getStorageList } from '@/common/storage'
import { openPage } from '@/testing/page'
import { late, noNetwork } from '@/testing/phone'

const rows = (count: number) => Array.from({ length: count }, (_, index) => ({ hid: index + 1, id: index + 1, hname: `楼盘${index + 1}`, unitsText: `户型${index + 1}`, price: index ? 9800 : '' }))
/**
 * Ids are kept as text, which is why the tests expect '2' and not 2 in the storage.
 */
const kept = (key: string, count: number) => (localStorage[key] = JSON.stringify(rows(count).map(row => String(row.hid))))

/**
 * What differs between the trays; the field is the name of the ids both in the request and in the
 * address of the result.
 */
const pages = {
  house_pk: { script: '/house.php', key: 'housePk', field: 'hids', noun: '楼盘' },
  house_units_pk: { script: '/house_units.php', key: 'unitsPk', field: 'ids', noun: '户型' },
  esf_pk: { script: '/esf.php', key: 'usedHousePk', field: 'ids', noun: '房源' },
}
const route = (name: string) => `/pages${name.startsWith('esf') ? 'C' : 'B'}/index/${name}`

async function open(name: keyof typeof pages, count: number, recomData: object[] = []) {
  const { script, key } = pages[name]
  kept(key, count)
  // With any ids at all the reply brings all `count` rows, also those just removed, so a removal
  // shows in the storage and the requests. Without ids there are no rows, only recommendations.
  const page = await openPage(route(name), { [`${script} pkList`]: ({ ids, hids }: Record<string, unknown>) => ({ pkData: ids || hids ? rows(count) : [], recomData }) })
  // Handlers hear nothing from the moment in which they were made.
  await page.settle(1)
  return page
}

it.each([
  ['house_pk', 1, '至少需要加入2个楼盘才能对比'],
  ['house_pk', 2, ''],
  ['house_pk', 6, ''],
  ['house_pk', 7, '1次最多只能对比6个楼盘'],
  ['house_units_pk', 1, '至少需要加入2个户型才能对比'],
  ['house_units_pk', 2, ''],
  ['house_units_pk', 7, '1次最多只能对比6个户型'],
  ['esf_pk', 1, '至少需要加入2个房源才能对比'],
  ['esf_pk', 6, ''],
] as const)('%s compares what is ticked: %i', async (name, ticks, refusal) => {
  const page = await open(name, 8)
  // The first row is left out and the others are ticked from the last to the first, yet the
  // address has them in the order of the rows: two ticks touch 3, then 2, and give 2,3.
  for (const tick of page.all('[role=checkbox]').slice(1, ticks + 1).reverse()) await page.tap(tick)
  await page.tap('开始对比')
  const ids = rows(8).slice(1, ticks + 1).map(row => row.hid).join()
  expect(page.toasts()).toEqual(refusal ? [refusal] : [])
  expect(page.address()).toBe(refusal ? route(name) : `${route(name)}_result?${pages[name].field}=${ids}`)
})

it.each(['house_pk', 'house_units_pk', 'esf_pk'] as const)('%s takes out one, and all', async name => {
  const { script, key, field, noun } = pages[name]
  const page = await open(name, 3)
  await page.tap('button.remove')
  expect(getStorageList(key)).toEqual(['2', '3'])
  await page.tap('清空全部')
  expect(getStorageList(key)).toEqual([])
  // Each change loads the rows anew; once the tray is empty the field is left out.
  expect(page.asked(`${script} pkList`).map(fields => fields[field])).toEqual(['1,2,3', '2,3', undefined])
  expect(page.text()).toContain(`还没有添加对比${noun}`)
  expect(page.find('清空全部')).toBeNull()
})

it('a tray whose projects are all gone can still be emptied', async () => {
  kept('housePk', 2)
  const page = await openPage(route('house_pk'), { '/house.php pkList': { pkData: [] } })
  // No row came back for the two kept ids, so the button has to depend on the storage and not on
  // the rows.
  await page.tap('清空全部')
  expect([getStorageList('housePk'), page.find('清空全部')]).toEqual([[], null])
})

it('a tray isn\'t called empty while the line is down that should bring what was just added', async () => {
  const page = await open('esf_pk', 0, [{ id: 4, title: '推荐' }])
  expect(page.text()).toContain('还没有添加对比房源')
  page.phone.replies['/esf.php pkList'] = noNetwork
  await page.tap('[role=checkbox]')
  // The recommended home is in the storage, but its row couldn't be loaded: no rows doesn't mean
  // an empty tray here.
  expect([getStorageList('usedHousePk'), page.text().includes('还没有添加对比房源')]).toEqual([['4'], false])
})

it('ticks stay when the rows are loaded anew', async () => {
  const page = await open('house_pk', 3, [{ hid: 4, hname: '推荐' }])
  page.phone.replies['/house.php pkList'] = { pkData: rows(4) }
  const ticked = () => page.all('[role=checkbox]').map(tick => tick.getAttribute('aria-checked') === 'true')
  // The fourth box is the recommended project. Ticking it puts it into the tray and loads the rows
  // a second time; the boxes are looked up anew for each tap because they may have been redrawn.
  for (const place of [0, 1, 3]) await page.tap(page.all('[role=checkbox]')[place]!)
  expect([page.asked('/house.php pkList').length, ticked()]).toEqual([2, [true, true, false, true]])
  await page.tap('开始对比')
  expect(page.address()).toBe(`${route('house_pk')}_result?hids=1,2,4`)
})

it('a recommended project can be compared before the answer that puts it among the others', async () => {
  const page = await open('house_pk', 1, [{ hid: 4, hname: '推荐' }])
  // The reply never arrives in this test, so the tick on project 4 has to count without its row.
  page.phone.replies['/house.php pkList'] = late().due
  for (const tick of page.all('[role=checkbox]')) await page.tap(tick)
  await page.tap('开始对比')
  expect([page.toasts(), page.address()]).toEqual([[], `${route('house_pk')}_result?hids=1,4`])
})

// A tray holds 30 at most: the 30th still goes in, the next is refused with a toast and the
// storage stays as it was.
it.each([
  [29, 30, []],
  [30, 30, ['对比栏楼盘已超过30个,删除部分后在加入']],
])('a recommended project joins %i others', async (before, after, toasts) => {
  const page = await open('house_pk', before, [{ hid: 99, hname: '推荐' }])
  await page.tap(page.all('[role=checkbox]').at(-1)!)
  expect(getStorageList('housePk')).toHaveLength(after)
  expect(page.toasts()).toEqual(toasts)
})

/**
 * The entries of each `list` belong to `columnList` by their place, so the empty first one stands
 * for the heading. Only the first project has a `desc`.
 */
const comparison = {
  columnList: [
    { name: '价格', type: 'line', same: true, show: true },
    { name: '区域', type: '', same: true, show: true },
    { name: '均价', type: '', same: false, show: true },
    { name: '备案', type: '', same: false, show: false },
  ],
  resultList: ['望江云璟', '听澜府'].map((hname, index) => ({
    hid: index + 1, hname, phone: '4008000101', url: '/pagesB/index/house_detail?hid=1',
    list: [{}, { name: '临江区' }, { name: '优惠价', desc: index ? '' : '<p>限时<b>九折</b></p>' }, { name: '一号' }],
  })),
}

it('a comparison hides what is the same and explains what has an explanation', async () => {
  const page = await openPage('/pagesB/index/house_pk_result?hids=1,2', { '/house.php pkResult': comparison })
  const labels = () => page.all('tbody th').map(label => label.textContent)
  expect(labels()).toEqual(['', '区域', '均价'])
  await page.tap('隐藏相同项')
  expect(labels()).toEqual(['', '均价'])
  await page.tap('隐藏相同项')
  // Switching back shows more than at the start: 备案 appears too, although its `show` is false.
  expect(labels()).toEqual(['', '区域', '均价', '备案'])

  const [first, second] = page.all('.compare-cell').filter(cell => cell.textContent === '优惠价')
  // Both cells read the same, but without a `desc` a tap opens nothing.
  await page.tap(second!)
  expect(page.find('[role=dialog]')).toBeNull()
  await page.tap(first!)
  expect(page.find('[role=dialog]')?.textContent).toContain('限时九折')
  await page.tap('电话咨询听澜府')
  expect(page.asked('/house.php call')).toMatchObject([{ hid: '2' }])
})

it.each(['house_pk_result', 'house_units_pk_result', 'esf_pk_result'])('%s without anything to compare goes back, and is a visit all the same', async name => {
  // A page has to lie below, or there would be none to go back to.
  await openPage('/pagesA/index/house_index')
  const page = await openPage(route(name))
  expect(page.address()).not.toContain(name)
  // The visit log encodes the address, so the expected one is encoded as well.
  expect(page.asked('/visits.php setVisit').map(visit => visit.page_url)).toContain(encodeURIComponent(route(name)))
})

it('homes for sale are told in several words, with somebody to write to and to call', async () => {
  const value = { type: 'arr', name: ['满五唯一', '带车位'], small: '急售' }
  const homes = [{ id: 5, hid: 3, title: '南山花苑', phone: '13800000002', chaturl: '/pagesE/chat/chats?uid=2', list: [value] }, { id: 6, title: '荷塘月色', list: [{ type: 'text', prefix: '省', name: '满二' }] }]
  const page = await openPage('/pagesC/index/esf_pk_result?ids=5,6', { '/esf.php pkResult': { columnList: [{ name: '特点', type: '', show: true }], resultList: homes } })
  // The names of an "arr" value and its small text stand one after the other; a "text" value has
  // its prefix in front.
  expect(page.all('td').map(cell => cell.textContent?.trim())).toEqual(['满五唯一带车位急售', '省满二'])
  // The second home has neither a chat address nor a phone, so it gets no buttons.
  expect(page.all('.call').map(button => button.getAttribute('aria-label'))).toEqual(['在线咨询南山花苑', '打电话南山花苑'])
  await page.tap('打电话南山花苑')
  expect(page.asked('/esf.php call')).toMatchObject([{ phone: '13800000002', type: '0', id: '5', hid: '3' }])
})

// The reply says `showChat: false` each time: the two pages for second-hand homes show the
// messages in spite of it, the tray of projects obeys.
it.each([
  ['pagesC/index/esf_pk', true],
  ['pagesC/index/esf_pk_result?ids=1,2', true],
  ['pagesB/index/house_pk', false],
])('%s has the messages whatever the portal says of the chat: %s', async (address, always) => {
  const page = await openPage(`/${address}`, { '/user.php chat_unread': { totalCount: 3, showChat: false } })
  expect(Boolean(page.find('[aria-label="消息"]'))).toBe(always)
})
