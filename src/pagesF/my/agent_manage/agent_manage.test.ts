/*
 * Drives the agent's centre from the outside: each test stubs the portal's record, taps entries
 * and reads the texts, the toasts, the address and the calls to `shareTo`. The mocked `shareTo`
 * notes each call in `outside` and answers with `outside.works`, so a test can make sharing fail.
 * A user with uid 2 is logged in before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { errorPage, noNetwork, phone } from '@/testing/phone'

/**
 * Vitest lifts `vi.mock` above the imports, so the object its factory uses has to be hoisted as
 * well.
 */
const outside = vi.hoisted(() => ({ shared: [] as [string, unknown][], works: true }))
vi.mock('@/platform/share', async original => ({ ...(await original<object>()), shareTo: async (service: string, content: unknown) => (outside.shared.push([service, content]), outside.works) }))

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 2 })
  // The mock holds on to this one object, so it is reset in place.
  Object.assign(outside, { shared: [], works: true })
})

const [record, poster] = ['/esf_manage.php agent_manage', '/esf.php esf_agent_poster']
const agent = { uid: 2, username: '陈思远', agent_home: '/pagesC/index/esf_agent_shop?agent_id=2', agent_score: 92, cs_total: 3, cz_total: 0, share_data: { title: '陈思远的店铺', img: '/a.png', path: '/pagesC/index/esf_agent_shop?agent_id=2' } }
const open = (reply: unknown) => openPage('/pagesF/my/agent_manage', { [record]: reply })

test.each([
  ['no answer', noNetwork, '网络错误,请稍后重试!'],
  ['a refusal', { status: 'error', message: '请先完成经纪人认证' }, '请先完成经纪人认证'],
])('with %s the menus are there and work, and nothing is told of a shop', async (_, reply, told) => {
  const page = await open(reply)
  expect(phone.toasts).toEqual([{ message: told, icon: 'none', duration: 3000 }])
  expect(page.all('.menu-entry').map(({ textContent }) => textContent)).toEqual(['描述模板', '预约刷新', '置顶记录', '发布出售', '独家房源库'])
  expect(page.text()).not.toContain('的店铺')
  for (const [name, route] of [['房源管理', 'esf_manage'], ['客户管理', 'esf_customer_manage'], ['置顶记录', 'esf_top_record']] as const) {
    await page.tap(name)
    expect(page.address()).toBe(`/pagesG/my/${route}`)
    await page.back()
  }
  // Only the lost network goes on to the retry, which has to bring the shop without opening the
  // page again.
  if (reply !== noNetwork) return
  phone.replies[record] = { status: 'success', data: agent }
  await page.tap('加载失败，点击重试')
  expect(page.text()).toContain('陈思远的店铺')
})

test('an entry opens its page, or says why it has none', async () => {
  // The three entries cover the branches of `open`: a url is pushed, an alert without a url is
  // shown, and an entry with neither does nothing, hence one toast after two taps.
  const page = await open({ data: { ...agent, topmenu: [{ name: '出租管理', url: '/pagesG/my/cz_manage', badge: '2' }, { name: '联卖', alert: '即将开放' }, { name: '无' }] } })
  await page.tap('联卖')
  await page.tap('无')
  expect([page.toasts(), page.address()]).toEqual([['即将开放'], '/pagesF/my/agent_manage'])
  await page.tap('出租管理')
  expect(page.address()).toBe('/pagesG/my/cz_manage')
})

test('only who offers something is asked to push it; the shop is there in any case', async () => {
  expect((await open({ data: agent })).text()).toMatch(/每日必推房源.*陈思远的店铺.*在售3套在租0套/)
  // With cs_total at 0 the daily push is gone, while the shop still shows its counts.
  const begun = (await open({ data: { ...agent, cs_total: 0 } })).text()
  expect([begun.includes('每日必推房源'), begun.includes('在售0套在租0套')]).toEqual([false, true])
})

test('friends get the shop as a card', async () => {
  const page = await open({ data: agent })
  await page.tap('分享')
  // From here `shareTo` answers false: the call is still noted, the failure is told, and the sheet
  // closes all the same.
  outside.works = false
  await page.tap('微信好友')
  await page.settle(300)
  expect(outside.shared).toEqual([['wx', expect.objectContaining({ title: '陈思远的店铺', img: '/a.png', miniProgram: expect.objectContaining({ path: agent.share_data.path }) })]])
  expect([page.toasts(), page.find('取消分享')]).toEqual([['分享失败,请稍后重试!'], null])
})

test('moments get the poster, which is made anew each time; without one the sheet stays', async () => {
  const page = await open({ data: agent })
  await page.tap('分享')
  // An empty address, a lost network and an error page have to end alike, with one toast each and
  // no call to `shareTo`.
  for (const reply of ['', noNetwork, errorPage]) {
    phone.replies[poster] = reply
    await page.tap('朋友圈')
  }
  expect([phone.toasts, outside.shared]).toEqual([Array(3).fill({ message: '获取主页海报失败,请稍后重试!', icon: 'none', duration: 3000 }), []])
  phone.replies[poster] = 'http://portal/poster.png'
  await page.tap('朋友圈')
  await page.settle(300)
  expect(outside.shared).toEqual([['wxq', expect.objectContaining({ img: 'http://portal/poster.png' })]])
  // Four taps, four requests: the three that failed and the one that brought a poster.
  expect([page.asked(poster).map(({ agent_id }) => agent_id), page.toasts().at(-1), page.find('取消分享')]).toEqual([Array(4).fill('2'), '分享成功!', null])
})
