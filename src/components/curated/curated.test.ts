/*
 * Checks the hot lists and the editors' list of projects: what the rows say, where touches lead,
 * and which visits are reported, remembered and shared. `open` logs a user in and answers one
 * action of the list script, with a reply built from the fixtures above it. A test that needs
 * other data spreads the project and overrides single fields.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { late, ownPages } from '@/testing/phone'

/**
 * Hoisted so that the factory of the mock can hand it out. It reports success, and its calls tell
 * what was to be shared.
 */
const shareTo = vi.hoisted(() => vi.fn(async () => true))
vi.mock('@/platform/share', () => ({ shareTo }))

const consultants = { zygw_count: 2, zygw_list: [{ headimg: 'a.png' }, { headimg: 'b.png' }], zygw_msg: '2位顾问在线', zygw_rand_info: { id: 501, uid: 3, phone: '13800000003' } }
/**
 * The empty price makes a row say 售价待定 and add the 9000 of the surroundings. `url` is deliberately
 * not the page that a touch on the row leads to.
 */
const house = { hid: 101, url: '/pages/index/find', hname: '听澜府', saleText: '在售', price: '', aroundPrice: 9000, distText: '临江区', areaText: '89-120', recomend_units: { units_text: '3室2厅' }, ...consultants }
const editorInfo = { show: 1, code: '/qr.png', wxid: 'editor', chaturl: '' }
const page1 = (...list: object[]) => ({ list, total_page: 1, editorInfo, share: { title: '热榜', url: 'https://s.example/hot', wxapp: false } })

const open = (address: string, ac: string, reply: unknown) => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  return openPage(address, { [`/house_list.php ${ac}`]: reply })
}

test('a hot list is visited, remembered and shared as a page of its own', async () => {
  const page = await open('/pagesA/index/house_hot_list?tab=2&frm=home', 'hot_comment', page1({ ...house, showtext: 'TOP1', dongtai: '加推两栋' }))
  for (const part of ['近一周热评楼盘，每日更新', 'TOP1', '售价待定 周边 9000元/㎡临江区 | 建面89-120㎡新加推两栋']) expect(page.text()).toContain(part)
  expect(page.text()).not.toContain('户型推荐')
  // The name of the list appears only beyond 100 px: not at 100, but at 101.
  const titled = async (top: number) => (await page.scroll(top), page.text().includes('人气热评榜'))
  expect([await titled(100), await titled(101)]).toEqual([false, true])
  // `frm` is dropped from the address that is remembered, while the tab stays.
  expect(localStorage.url_history).toBe('["/pagesA/index/house_hot_list?tab=2"]')

  await page.tap('人气榜')
  // The addresses are sent encoded. A change of tab is a visit of its own, so tab=2 is followed by
  // tab=0.
  const visited = page.asked('/visits.php setVisit').map(({ page_url }) => decodeURIComponent(String(page_url)))
  expect([...visited, page.address()]).toEqual(['/pagesA/index/house_hot_list?tab=2', '/pagesA/index/house_hot_list?tab=0', '/pagesA/index/house_hot_list?tab=0'])

  await page.tap('热评榜')
  await page.tap('分享')
  await page.tap('微信好友')
  // `path` carries the tab chosen last, whereas `webUrl` comes from the `share` of the reply.
  expect(shareTo).toHaveBeenCalledWith('wx', expect.objectContaining({ miniProgram: expect.objectContaining({ path: '/pagesA/index/house_hot_list?tab=2', webUrl: 'https://s.example/hot' }) }))

  ownPages.set('pagesB/index/house_detail', { render: () => '' })
  await page.tap('听澜府')
  expect(page.address()).toBe('/pagesB/index/house_detail?hid=101')
})

test('the reply to a tab that was left is dropped', async () => {
  // `answer.due` holds back the reply to the first tab until `answer` is called, when the second
  // tab has been chosen. If it were taken then, 听澜府 would replace 云溪上院.
  const answer = late()
  const page = await open('/pagesA/index/house_hot_list', 'hot_renqi', answer.due)
  page.phone.replies['/house_list.php hot_search'] = page1({ ...house, hname: '云溪上院' })
  await page.tap('热搜榜')
  answer(page1(house))
  await page.settle()
  expect([page.text().includes('云溪上院'), page.text().includes('听澜府')]).toEqual([true, false])
})

test('the consultants of a project can be called and written to; a project without any has no strip', async () => {
  // The second project still has its list of consultants but a count of 0, so the count decides on
  // the strip. Its null `editor_text` leaves out the reason, which is why those words occur once.
  const page = await open('/pagesA/index/house_editor_recommend', 'editor_recommend', page1({ ...house, stext: '主编力荐', editor_text: '楼间距宽' }, { ...house, hid: 102, zygw_count: 0, editor_text: null }))
  expect([page.all('.consultant-strip').length, page.text().split('推荐理由：').length - 1]).toEqual([1, 1])

  await page.tap('打电话咨询听澜府')
  // `zygwuid` is the `uid` of the consultant and `zygwid` the `id`; the chat below takes the
  // `uid`.
  expect(page.asked('/zygw.php call')).toMatchObject([{ zygwuid: '3', zygwid: '501', source: '' }])
  await page.tap('微聊咨询听澜府')
  expect(page.address()).toBe('/pagesE/chat/chats?uid=3&frms=house_editor_recommend&obj_type=newhouse&obj_id=101&ctype=2&hid=101')
})

test.each([['', '/pagesA/index/house_editor_recommend'], ['/pagesE/chat/chats?uid=9', '/pagesE/chat/chats?uid=9']])('the editors are reached by their group, or by the page "%s"', async (chaturl, address) => {
  const page = await open('/pagesA/index/house_editor_recommend', 'editor_recommend', { ...page1(), editorInfo: { ...editorInfo, chaturl } })
  await page.tap('立即咨询')
  expect([page.address(), page.find('团购交流群') !== null]).toEqual([address, !chaturl])
})
