/*
 * Checks the loan arithmetic and the sheets of a listing: estimate, viewing order, report and
 * poster. The mounted views share a reactive `show` with their test, which opens a sheet by
 * setting it and learns from it whether the sheet has closed itself. Orders and reports run on to
 * canned replies, so that the tests can compare what was asked of the server as well as the
 * toasts.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h, reactive } from 'vue'
import { fill } from '@/common/fill'
import { noNetwork, phone, silence } from '@/testing/phone'
import { openWith } from '@/testing/page'
import { reckonLoan } from './loan'
import LoanEstimate from './LoanEstimate.vue'
import PosterLayer from './PosterLayer.vue'
import { loanRecord } from './records'
import ReportForm from './ReportForm.vue'
import ViewingOrder from './ViewingOrder.vue'

/**
 * Hoisted because `vi.mock` moves above the imports, and its factory refers to this object.
 * `ready` is read at the call, so a test can still change it.
 */
const sheet = vi.hoisted(() => ({ ready: true }))

vi.mock('@/platform/oneTap', () => ({
  prepareOneTap: async () => sheet.ready,
  openOneTap: () => ({ answer: Promise.resolve({ kind: 'agreed' }), close: () => {} }),
  getPhoneNumber: async () => '13900000002',
}))

beforeEach(() => {
  // One test sets this to false, which would otherwise last into those after it.
  sheet.ready = true
  // The form falls back on this account's number: an order goes out with it although the test
  // types only a name.
  localStorage.loginUser = JSON.stringify({ uid: 7, phone: '13800000007' })
})

/**
 * For terms up to 1 year, up to 3, up to 5, and beyond; the 20 years below therefore take 0.049.
 */
const rates = [0.01, 0.02, 0.03, 0.049]

// The down payment is rounded up to whole 万: 30 % of 88.8 is 26.64, so 27 is paid and 618000 yuan
// are lent. For a price of 0.5 the rounding gives 1, more than the home costs, so the price itself
// is paid and nothing monthly. The rough reckoning makes 28.000000000000004 of 56 % of 50, hence
// 29 instead of 28. A rate of 0 counts as none and leaves the monthly sum undefined.
test.each([
  [{ price: 100, percent: 30, years: 20 }, { down: 30, monthly: 4581.11 }],
  [{ price: 88.8, percent: 30, years: 20 }, { down: 27, monthly: 4044.46 }],
  [{ price: 100, percent: 100, years: 20 }, { down: 100, monthly: 0 }],
  [{ price: 0.5, percent: 10, years: 20 }, { down: 0.5, monthly: 0 }],
  [{ price: 50, percent: 56, years: 20 }, { down: 28, monthly: 1439.78 }],
  [{ price: 50, percent: 56, years: 20, rough: true }, { down: 29, monthly: 1374.33 }],
  [{ price: 100, percent: 30, years: 20, rates: [0.01, 0.02, 0.03, 0] }, { down: 30, monthly: undefined }],
])('a loan of %o', (terms, result) => expect(reckonLoan({ rates, ...terms })).toEqual(result))

// A limit still belongs to the lower term: 3 years take the second rate, 4 the third. With four
// equal rates it doesn't matter which is picked, so `alone` gives the sum to compare with.
test.each([[1, 0.01], [2, 0.02], [3, 0.02], [4, 0.03], [5, 0.03], [6, 0.049]])('%i years have their own rate', (years, rate) => {
  const alone = { price: 100, percent: 30, years, rates: [rate, rate, rate, rate] }
  expect(reckonLoan({ ...alone, rates })).toEqual(reckonLoan(alone))
})

// The figure 4523.6 can't come from reckoning, which gives about 4319 for 34 % down and 3927 for
// 40 %. One key press moves the slider from 40 to 39, and from then on the sum is reckoned: 610000
// yuan over 20 years at 4.9 % make 3992.11 a month.
test("the estimate shows the listing's figures until something is chosen", async () => {
  const listing = { ...fill(loanRecord, { shoufu: 34, yuegong: 4523.6, lilv4: 0.049, calculatorSfdef: [40, 100] }), price: 100 }
  const { page } = await openWith(() => reactive({ show: true }), { view: state => h(LoanEstimate, { listing, show: state.show, 'onUpdate:show': (on: boolean) => (state.show = on) }) })
  expect(page.find('[role=status]')?.textContent).toBe('4523.6元')
  page.all('[role=slider]')[0]?.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowLeft', bubbles: true }))
  await page.settle()
  expect(page.text()).toContain('当前首付比例：39%，贷款时间：20年')
  expect(page.find('[role=status]')?.textContent).toBe('3992.11元')
})

const openOrder = (reply: unknown = { status: 'success', message: '预约成功' }) =>
  openWith(() => reactive({ show: false }), {
    view: state => h(ViewingOrder, { show: state.show, 'onUpdate:show': (on: boolean) => (state.show = on), send: order => esfService.orderHouse({ ptype: 0, id: 5, hid: 3, ...order }) }),
    replies: { '/esf.php orderLook': reply },
  })

test.each([
  ['a number that the phone gave before', '13700000001', '13700000001'],
  ['the number that it gives now', '', '13900000002'],
])('a viewing is ordered with %s, without a form', async (_, known, sent) => {
  if (known) phone.number = known
  const { page, made } = await openOrder()
  made.show = true
  await page.settle()
  // The name is empty since no form has asked for it, and the ids arrive as text.
  expect(page.asked('/esf.php orderLook')).toMatchObject([{ username: '', phone: sent, ptype: '0', id: '5', hid: '3' }])
  expect([page.toasts(), page.find('form'), made.show]).toEqual([['预约成功'], null, false])
})

test('a phone without such numbers opens the form, which stays until the order has arrived', async () => {
  sheet.ready = false
  const { page, made } = await openOrder(noNetwork)
  made.show = true
  await page.settle()
  await page.type('请输入您的姓名', '王')
  await page.tap('button.main-button')
  // One character is too short for a name, and nothing may be sent before the form is right.
  expect([page.toasts(), page.asked('/esf.php orderLook')]).toEqual([['请填写您的姓名,2-4个中文'], []])
  await page.type('请输入您的姓名', '王小满')
  await page.tap('button.main-button')
  expect(page.toasts().at(-1)).toBe('网络异常,请稍后重试!')
  // After a failure the form stays open. The list has to match in length too, so exactly one order
  // has gone out.
  expect([made.show, page.asked('/esf.php orderLook')]).toMatchObject([true, [{ username: '王小满', phone: '13800000007' }]])

  // With no answer coming, the second tap falls while the order is still under way and must not
  // send another: one failed order and one waiting make two.
  phone.replies['/esf.php orderLook'] = silence
  await page.tap('button.main-button')
  await page.tap('button.main-button')
  expect(page.asked('/esf.php orderLook')).toHaveLength(2)

  // Whoever has found a mistake in the number doesn't wait for the answer to that one.
  await page.tap('关闭')
  await page.settle(300)
  made.show = true
  await page.settle()
  await page.type('请输入您的电话', '13800000008')
  await page.tap('button.main-button')
  // `slice(1)` leaves out the order that failed. The corrected number goes out although the one
  // before it is still unanswered.
  expect(page.asked('/esf.php orderLook').map(({ phone }) => phone).slice(1)).toEqual(['13800000007', '13800000008'])
})

test('a report needs a reason, some words and a number, in this order', async () => {
  const { page, made } = await openWith(() => reactive({ show: true }), {
    view: state => h(ReportForm, { show: state.show, 'onUpdate:show': (on: boolean) => (state.show = on), send: report => esfService.reportHouse({ ptype: 0, uhid: 5, ...report }) }),
    replies: { '/esf.php reportHouse': { status: 'success', message: '举报成功' } },
  })
  // Tapped after every step, so that the toasts show which demand comes first. The text `不到五字` has
  // four characters and is refused as too short.
  const send = () => page.tap('button.main-button')
  await send()
  await page.tap('面积与实际差异较大')
  await page.type('请填写详细的举报理由', '不到五字')
  await send()
  await page.type('请填写详细的举报理由', '实际面积只有八十平')
  await send()
  expect([page.toasts(), page.asked('/esf.php reportHouse')]).toEqual([['请选择举报类型', '请填写详细的理由', '请填写正确的手机号码'], []])
  await page.type('请输入您的手机方便我们核实', '13800000007')
  await send()
  expect(page.asked('/esf.php reportHouse')).toMatchObject([{ uhid: '5', types: '2', content: '实际面积只有八十平', mobile: '13800000007' }])
  expect(made.show).toBe(false)
})

test('a poster is fetched once; without one the next touch asks again', async () => {
  // In turn: no poster, an answer that never comes, a poster, and one that would show up if a
  // fetched poster were asked for again.
  const answers = [undefined, new Promise<undefined>(() => {}), '/poster.jpg', '/other.jpg']
  const load = vi.fn(async () => answers.shift())
  const { page, made } = await openWith(() => reactive({ show: true }), { view: state => h(PosterLayer, { show: state.show, 'onUpdate:show': (on: boolean) => (state.show = on), load, title: '好房' }) })
  expect([page.toasts(), made.show]).toEqual([['获取海报失败,请稍后重试'], false])
  // The answer got lost.
  made.show = true
  await page.settle(20_000)
  // The layer gives up waiting by itself: a second toast, closed again, and no loading sign left
  // behind.
  expect([page.toasts().length, made.show, phone.loading]).toEqual([2, false, undefined])
  for (let turn = 0; turn < 2; turn++) {
    made.show = true
    await page.settle()
    expect(page.find('.poster img')?.getAttribute('src')).toBe('/poster.jpg')
    await page.tap('取消分享')
  }
  // Two failures and one success; the second turn of the loop shows the poster without a call.
  expect(load).toHaveBeenCalledTimes(3)
})
