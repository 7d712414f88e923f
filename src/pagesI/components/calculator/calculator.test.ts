/*
 * Drives the forms and one result page of the calculators as a user would, and checks the toasts,
 * the requests and the address that is reached. Replies are given by script and `ac`, and `act`
 * turns one line of words into touches and typed text, so that a case fits in a row of a table.
 * The clock is set before each test, because months in the forms depend on today.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

/**
 * The first rate of a list is what a form begins with, here 3.5 and 2.6; the second is there to be
 * chosen.
 */
const rates = { SDRateList: [{ name: '3.5%（5年以上）', rate: 3.5 }, { name: '3.3%', rate: 3.3 }], GDRateList: [{ name: '2.6%', rate: 2.6 }] }
/**
 * Types count from 1: `answers('总价', '差额')` gives 总价 type 1 and 差额 type 2.
 */
const answers = (...names: string[]) => names.map((name, index) => ({ name, type: index + 1 }))
const home = {
  '/jsq.php fdjsq_home': { title: '房贷', ...rates },
  '/jsq.php tqhdjsq_home': { ...rates, oldRepayDate: '2026-01', repayDate: '2027-01', repayMethodList: [{ type: 2, name: '部分提前还款' }, { type: 1, name: '一次性还清' }] },
  '/jsq.php szgjsq_home': { ...rates, firstRepayDate: '2025-01' },
  '/jsq.php sfjsq_home': { gfxzList: answers('首套'), ywdtList: answers('有电梯'), fcnxList: answers('不满2年'), gsjzfsList: answers('总价', '差额') },
  '/jsq.php txnljsq_home': { date: '1980-01', typeList: answers('男职工') },
}
/**
 * The same operations, each without network: the forms then lack their lists and dates, and the
 * checks for a missing choice can be reached.
 */
const nothing = Object.fromEntries(Object.keys(home).map(operation => [operation, noNetwork]))

beforeEach(() => void vi.setSystemTime(new Date('2027-01-15T08:00:00+08:00')))

type Page = Awaited<ReturnType<typeof openPage>>
/** Touches what has this text, or types into what has this hint: "请输入房屋总价=100". */
async function act(page: Page, steps: string) {
  // Steps are parted by spaces, so no label or typed text may hold one.
  for (const step of steps.split(' ').filter(Boolean)) {
    const [what = '', text] = step.split('=')
    // Only a step without `=` is a touch. One that ends in `=` types an empty text, which clears a
    // field that was filled by reckoning.
    await (text === undefined ? page.tap(what) : page.type(what, text))
  }
}

const price = '请输入房屋总价'
const [commercial, fund] = ['请输入商业贷款总额', '请输入公积金贷款总额']

// Each row gets one step further through a form's checks, so their order matters as well. The
// limits are tried from both sides: 50 and 50.5 make 100.5, more than the price of 100, while
// 100.0 equals the loan of 100 as a number and is sent to the other way of repaying. A point alone
// counts as empty, but a typed 0 counts as filled.
test.each<[calculator: string, steps: string, toast: string, replies?: object]>([
  ['fdjsq', '开始计算', '请填写房屋总价'],
  ['fdjsq', `${price}=. 开始计算`, '请填写房屋总价'],
  ['fdjsq', `${price}=0.5 开始计算`, '请填写商贷总额'],
  ['fdjsq', `${price}=100 公积金贷款 ${fund}= 开始计算`, '请填写公积金贷款总额'],
  ['fdjsq', `${price}=100 组合贷款 ${commercial}=50 开始计算`, '请填写公积金贷款总额'],
  ['fdjsq', `${price}=100 组合贷款 ${commercial}=50 ${fund}=50.5 开始计算`, '贷款总额不能大于房屋总价'],
  ['fdjsq', `${price}=100 开始计算`, '请选择商贷利率', nothing],
  ['tqhdjsq', '开始计算', '请填写原贷款金额'],
  ['tqhdjsq', '请输入原贷款总额=100 开始计算', '请填写提前还款金额'],
  ['tqhdjsq', '请输入原贷款总额=100 请输入还款金额=100.0 开始计算', '全部还款请选择【一次性还清】'],
  ['tqhdjsq', '请输入原贷款总额=100 请输入还款金额=100.5 开始计算', '提前还款金额不能大于原贷款金额'],
  ['tqhdjsq', '请输入原贷款总额=100 开始计算', '请选择原商贷利率', nothing],
  ['llxtjsq', '组合贷款 开始计算', '请填写商贷总额'],
  ['llxtjsq', `组合贷款 ${commercial}=1 开始计算`, '请填写公积金贷款总额'],
  ['llxtjsq', `${commercial}=1 请输入原商贷利率=0 开始计算`, '请填写现商贷利率'],
  ['szgjsq', '开始计算', '请填写贷款金额'],
  ['szgjsq', '请输入商贷金额=100 开始计算', '请填写公款金额'],
  ['szgjsq', '请输入商贷金额=100 请输入公款金额=40 开始计算', '公积金贷款期数不能超出原剩余还款期数'],
  ['sfjsq', '开始计算', '请填写房屋面积'],
  ['sfjsq', '请输入房屋面积=90 开始计算', '请填写房屋单价'],
  ['sfjsq', '二手房 请输入房屋面积=90 开始计算', '请填写房屋总价'],
  ['sfjsq', `二手房 差额 请输入房屋面积=90 ${price}=200 开始计算`, '请填写房屋原价'],
  ['sfjsq', '请输入房屋面积=90 请输入房屋单价=9000 开始计算', '请选择购房性质', nothing],
  ['txnljsq', '开始计算', '请选择出生日期', nothing],
])('%s, %s: %s', async (calculator, steps, toast, replies = home) => {
  const page = await openPage(`/pagesI/${calculator}/index`, replies as typeof phone.replies)
  // One calculator has other words on its button. They hold no space, so the line still falls into
  // the same steps.
  await act(page, steps.replace('开始计算', calculator === 'llxtjsq' ? '算一算，可以省多少钱' : '开始计算'))
  // An unchanged address shows that the refused form did not go on to its result.
  expect([page.toasts().at(-1), page.address()]).toEqual([toast, `/pagesI/${calculator}/index`])
})

test('a rate that changes does so a month after the first payment, in January after one in December', async () => {
  // In `addOneMonth` December 2026 is 24312 + 11 = 24323. The next month, 24324, divides by 12
  // into 2027 with 0 left, which reads as January.
  vi.setSystemTime(new Date('2026-12-15T08:00:00+08:00'))
  const page = await openPage('/pagesI/llxtjsq/index')
  expect(page.text()).toContain('2027-01')
})

test('a late answer changes nothing that was chosen or typed', async () => {
  const answer = late()
  const page = await openPage('/pagesI/fdjsq/index', { '/jsq.php fdjsq_home': answer.due })
  await act(page, `${price}=100 商贷利率 请输入=4.2`)
  await page.tap('.typed button')
  answer(home['/jsq.php fdjsq_home'])
  await page.settle()
  expect(page.text()).toContain('4.2%')
  await act(page, '开始计算')
  // 4.2 was typed before the answer came and stays. The fund's rate was never touched, so it takes
  // 2.6 from the late answer. The loan of 85 was not typed either: it follows from the price of
  // 100.
  expect(page.address()).toBe('/pagesI/fdjsq/result?dkType=sydk&calculateMethod=fwzj&houseTotalPrice=100&SDLoanTotal=85&SDRate=4.2&GDLoanTotal=&GDRate=2.6&payMethod=debx&loanYear=30')
})

test('who cancels keeps the rate, and finds the sheet as it was left', async () => {
  const page = await openPage('/pagesI/fdjsq/index', home)
  await act(page, '商贷利率 3.3% 请输入=.')
  // A point alone is no rate, so there is no button to take it.
  expect(page.find('.typed button')).toBeNull()
  await act(page, '取消')
  await page.settle(300)
  expect(page.text()).toContain('商贷利率3.5%')
  await act(page, '商贷利率')
  expect([page.find('[aria-selected=true][role=option]')?.textContent, page.all('input').at(-1)]).toMatchObject(['3.3%', { value: '.' }])
  await act(page, '确定')
  expect(page.text()).toContain('商贷利率3.3%')
  // Going to another kind of loan and back must not bring the first rate, 3.5%, back.
  await act(page, '公积金贷款 商业贷款 商贷利率 确定')
  expect(page.text()).toContain('商贷利率3.3%')
})

test('an early repayment is checked once, and the result gets what was checked', async () => {
  const answer = late()
  const page = await openPage('/pagesI/tqhdjsq/index', { ...home, '/jsq.php tqhdjsq_check': answer.due })
  // The second touch falls while the check is still out and must not ask again. The 99 is typed
  // after the check was sent, so the result below still gets 20.
  await act(page, '请输入原贷款总额=100 请输入还款金额=20 开始计算 开始计算 请输入还款金额=99')
  expect(page.asked('/jsq.php tqhdjsq_check')).toHaveLength(1)
  answer({ status: 'success' })
  await page.settle()
  expect(page.address()).toBe('/pagesI/tqhdjsq/result?dkType=sydk&oldRepayMethod=debx&oldLoanTotal=100&loanYear=30&oldRepayDate=2026-01&oldLoanRate=3.5&repayDate=2027-01&repayMethod=2&repayTotal=20')
})

test('a loan typed as 0 is for the portal to refuse, and counts as empty from then on; without an answer all stays', async () => {
  const page = await openPage('/pagesI/tqhdjsq/index', { ...home, '/jsq.php tqhdjsq_check': { status: 'error', message: '请填写贷款金额' } })
  await act(page, '提前还款方式 一次性还清 确定 请输入原贷款总额=0 开始计算 开始计算')
  // The first toast is the portal's, since the text "0" passes `isFilled`. The second is the
  // form's own, for a loan that now counts as empty.
  expect(page.toasts()).toEqual(['请填写贷款金额', '请填写原贷款金额'])
  phone.replies['/jsq.php tqhdjsq_check'] = noNetwork
  await act(page, '请输入原贷款总额=100 开始计算')
  expect([page.toasts().at(-1), page.find('[placeholder=请输入原贷款总额]')]).toMatchObject(['网络异常,请稍后重试!', { value: '100' }])
})

test('a result goes by the figures as they were typed, and by nobody\'s name; one that is refused says why and leaves', async () => {
  const page = await openPage('/pagesI/fdjsq/result?SDRate=4.20', { '/jsq.php fdjsq_result': { status: 'error', message: '请填写贷款金额' } })
  expect([page.toasts(), page.asked('/jsq.php fdjsq_result')[0]]).toMatchObject([['请填写贷款金额'], { houseTotalPrice: '0', SDLoanTotal: '0', SDRate: '4.20', payMethod: '', loanYear: '0' }])
  expect(page.asked('/jsq.php fdjsq_result')[0]).not.toHaveProperty('uid')
  await page.settle(1500)
  expect(page.address()).toBe('/pages/index/index')
})
