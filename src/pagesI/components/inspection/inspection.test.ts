/*
 * Follows the booking of a home inspection from the button to the closed form, and looks at the
 * service's agents and its finished cases. The module for one-tap numbers is replaced, so a test
 * decides through the shared sheet object whether numbers can be had and when the user answers.
 * The name of the estate comes from another page by an event, which has to be emitted before going
 * back. Requests and toasts are then compared in their order.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { openPage } from '@/testing/page'
import { silence } from '@/testing/phone'

/**
 * The mock below is moved above the imports, so the object that it uses has to be hoisted with it.
 */
const sheet = vi.hoisted(() => ({ ready: true, texts: {}, answer: (_: { kind: string }) => {} }))
vi.mock('@/platform/oneTap', () => ({
  prepareOneTap: async () => sheet.ready,
  // The resolver of the promise is kept as sheet.answer; the sheet stays open until a test calls
  // it.
  openOneTap: (texts: object) => ({ answer: new Promise(resolve => Object.assign(sheet, { texts, answer: resolve })), close: () => {} }),
  getPhoneNumber: async () => '13900000002',
}))

const agent = { url: '/pagesC/index/esf_agent_shop?agent_id=2', nickname: '陈思远', phone: '', chaturl: '/pagesD/index/user_home?homeuid=2' }
const home = { title: '免费验房', button_text: '免费预约', msgList: [{ phone: '138****0001', desc: '预约了验房' }], agents: [agent] }

// The object outlives a test, and one of them sets ready to false. The old answer may stay, as the
// next sheet that opens replaces it.
beforeEach(() => Object.assign(sheet, { ready: true, texts: {} }))

test('an inspection is booked behind the sheet that gives the number, one at a time, and nothing typed is lost', async () => {
  const page = await openPage('/pagesI/index/yanfang_new', { '/yanfang.php yanfang_home': home, '/yanfang.php yanfang_sign': silence })
  expect(page.text()).toContain('138****0001预约了验房')
  await page.tap('免费预约')
  expect(sheet.texts).toMatchObject({ btnName1: '授权使用本机号码', btnName2: '放弃', btnDesc: '并授权使用本机号码' })
  // The form is already there while the sheet still waits for its answer.
  expect(page.text()).toContain('预约验房')
  sheet.answer({ kind: 'agreed' })
  await page.settle()

  // Nothing is filled in yet, so this tap yields the first toast, about the estate. After the
  // choice the same button complains of the building instead, and neither tap sends a booking.
  await page.tap('立即预约')
  await page.tap('小区名称')
  expect(page.address()).toBe('/pagesC/index/esf_house_choose')
  appEvents.emit('house_list_choose', { hid: 315, hname: '南山花苑' })
  await page.back()
  await page.tap('立即预约')
  expect(page.toasts()).toEqual(['请填写小区名称', '请填写楼栋'])

  await page.type('请输入楼栋号', '3栋')
  await page.tap('立即预约')
  await page.tap('立即预约')
  // The number is the one from the mocked module. The second tap adds no request, because the
  // first booking hasn't been answered.
  expect(page.asked('/yanfang.php yanfang_sign')).toMatchObject([{ uid: '0', phone: '13900000002', cell: '南山花苑', roof: '3栋' }])
  // The portal stays silent, and within these 15 seconds the page has to give up and say so.
  await page.settle(15_000)
  expect(page.toasts().at(-1)).toBe('网络异常,请稍后重试!')

  page.phone.replies['/yanfang.php yanfang_sign'] = { status: 'success', message: '预约成功' }
  await page.tap('立即预约')
  expect(page.phone.toasts.at(-1)).toMatchObject({ message: '预约成功', icon: 'none' })
  // The second booking carries the same estate and building without their being entered again, so
  // the failure has left the form as it was.
  expect(page.asked('/yanfang.php yanfang_sign')[1]).toMatchObject({ cell: '南山花苑', roof: '3栋' })
  await page.settle(500)
  expect(page.find('[aria-label="预约验房"]')).toBeNull()
})

test('without one-tap numbers the booking goes out without one, and the portal decides', async () => {
  sheet.ready = false
  const page = await openPage('/pagesI/index/yanfang_new', { '/yanfang.php yanfang_home': home, '/yanfang.php yanfang_sign': { status: 'error', message: '没有手机号' } })
  await page.tap('免费预约')
  await page.tap('小区名称')
  appEvents.emit('house_list_choose', { hid: 315, hname: '南山花苑' })
  await page.back()
  await page.type('请输入楼栋号', '3栋')
  await page.tap('立即预约')
  expect(page.toasts()).toEqual(['获取手机号码异常,请稍后重试!', '没有手机号'])
  // The failure to get a number is told in a toast but doesn't stop the booking, which goes out
  // with an empty phone.
  expect(page.asked('/yanfang.php yanfang_sign')).toMatchObject([{ phone: '', roof: '3栋' }])
  // A refusal by the portal leaves the form open, whereas a success closes it.
  expect(page.find('[aria-label="预约验房"]')).not.toBeNull()
})

// The same agent leads to the chat from the first page and to the agent's shop from the second.
test.each([
  ['yanfang_new', { '/yanfang.php yanfang_home': home }, agent.chaturl],
  ['yanfang_anli', { '/yanfang.php yanfang_anli': { list: [], total_page: 1, agents: [agent] } }, agent.url],
])('on %s an agent can be reached', async (route, replies, address) => {
  const page = await openPage(`/pagesI/index/${route}`, replies)
  await page.tap('客服')
  // The agent has no phone, so no call may be offered.
  expect(page.find('打电话给陈思远')).toBeNull()
  await page.tap('陈思远')
  expect(page.address()).toBe(address)
})

test('a case tells only what is known of it; one that is gone says so and leaves', async () => {
  // The area of 0 stands for one that isn't known; its label must be missing, while the units are
  // shown.
  const detail = { hname: '云栖谷', roof: '3栋', title: '验房结果', yfsj: '2026-03-02', units: '2室1厅', area: 0, result: '合格', imgs: ['/a.png', '/a.png'] }
  const page = await openPage('/pagesI/index/yanfang_anli_detail?id=7', { '/yanfang.php yanfang_anli_detail': { title: '案例', detail } })
  expect(page.asked('/yanfang.php yanfang_anli_detail')).toMatchObject([{ id: '7' }])
  expect(page.text()).toContain('2室1厅')
  expect(page.text()).not.toContain('面积')
  const gone = await openPage('/pagesI/index/yanfang_anli_detail', { '/yanfang.php yanfang_anli_detail': { status: 'error', message: '案例不存在' } })
  expect(gone.toasts()).toContain('案例不存在')
  // The toast comes first, and the page is left within a second and a half.
  await gone.settle(1500)
  expect(gone.address()).not.toContain('yanfang')
})
