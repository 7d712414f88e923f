/*
 * Checks the calculators through their request address, so that the parsing of fields, the
 * arithmetic and the wording of refusals are tested together. Expected figures are either written
 * out or rebuilt from the monthly rows and from the shared money functions, which ties each
 * summary to its own list. Tests that depend on the current month freeze only Date, and the hook
 * after each test restores the clock.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { sign } from '../../src/common/sign'
import { instalment, rateOf, taxesOf } from '../city/money'
import { advise } from '../shared/assistant'
import { ask, env, open } from '../testing'

// Without this, a date frozen by one test would still hold in the tests that run after it.
afterEach(() => void vi.useRealTimers())

const result = async (calculator: string, fields: Record<string, string | number>) => (await ask('/jsq.php', { ac: `${calculator}_result`, ...fields })).body
/**
 * Gives undefined for any answer that is not an error, so a calculation that wrongly succeeds
 * fails the comparison with the expected message.
 */
const refusal = async (calculator: string, fields: Record<string, string | number>) => {
  const { status, message } = await result(calculator, fields)
  return status === 'error' ? message : undefined
}

type Row = Record<'monthPay' | 'monthBJ' | 'monthInterest' | 'remainTotal', string>
/**
 * Rows hold their amounts as text with two decimals. Rounding the sum to cents removes the drift
 * of adding hundreds of floating-point numbers.
 */
const sum = (rows: Row[], column: keyof Row) => Math.round(rows.reduce((all, row) => all + Number(row[column]), 0) * 100) / 100
/**
 * Turns yuan into 万 with two decimals, as the summaries show them: 68,705.60 becomes 6.87.
 */
const inWan = (yuan: number) => Math.round(yuan / 100) / 100

test('the rows of a mortgage add up to its totals, and the down payment keeps the decimals of the price', async () => {
  const loan = { calculateMethod: 'fwzj', houseTotalPrice: 323.456, SDLoanTotal: 100, SDRate: 3.5, GDLoanTotal: 120, GDRate: 2.6, loanYear: 30 }
  const reply = await result('fdjsq', loan)
  expect([reply.firstPay, reply.loanTotal]).toEqual([103.456, 220])
  for (const { monthList, payTotal, interestTotal, firstMonthPay, SDFirstMonthPay, GDFirstMonthPay } of [reply.debx, reply.debj]) {
    // The principal column must give back the whole loan, 100万 and 120万, to the cent, so rounding
    // in single months may not add up to a difference.
    expect([inWan(sum(monthList, 'monthPay')), inWan(sum(monthList, 'monthInterest')), sum(monthList, 'monthBJ')]).toEqual([payTotal, interestTotal, 2_200_000])
    expect([monthList.length, monthList.at(-1).remainTotal]).toEqual([360, '0.00'])
    expect(Number(SDFirstMonthPay) + Number(GDFirstMonthPay)).toBeCloseTo(Number(firstMonthPay), 5)
  }
  expect(reply.debx.SDFirstMonthPay).toBe('4490.45')
})

// Each case spoils one thing in a valid request. The rate of twenty nines is a number, but it lies
// beyond the largest safe integer.
test.each<[string, string, Record<string, string | number>]>([
  ['fdjsq', '请填写贷款金额', { SDLoanTotal: 0, GDLoanTotal: 0 }],
  ['fdjsq', '请填写贷款金额', { SDLoanTotal: -5 }],
  ['fdjsq', '贷款年限需在5至40年之间', { loanYear: 41 }],
  ['fdjsq', '请填写正确的利率', { SDRate: '9'.repeat(20) }],
  ['fdjsq', '贷款总额不能大于房屋总价', { SDLoanTotal: 250 }],
])('%s: %s, %o', async (calculator, message, fields) => {
  const figures = { calculateMethod: 'fwzj', houseTotalPrice: 200, SDLoanTotal: 100, SDRate: 3.5, GDLoanTotal: 0, GDRate: 0, loanYear: 30 }
  expect(await refusal(calculator, { ...figures, ...fields })).toBe(message)
})

const early = { dkType: 'sydk', oldRepayMethod: 'debx', oldLoanTotal: 100, loanYear: 30, oldLoanRate: 3.5, repayDate: '2027-01', repayMethod: 1, repayTotal: 0 }

// From February 2025 to January 2027 there are 24 instalments. They leave 960,934.79 yuan, and
// with the usual 4,490.45 of that month the payment comes to 965,425.24.
test('who pays a loan off pays the month as usual, and then what is left after it', async () => {
  const { info } = await result('tqhdjsq', { ...early, oldRepayDate: '2025-02' })
  expect(info).toEqual({ curMonthPayTotal: '965425.24', payedInterestTotal: 6.87, payedBJ: 3.91, saveInterest: 54.79, lastRepayDate: '2027年1月' })
})

// After 60 instalments 100万 of 120万 is left, and 60万 repaid leaves 40万. Over the remaining 300
// months that is 1,333.33 of principal plus 1,166.67 of interest, 2,500.00 in the first month.
// With the old principal of 3,333.33 it takes 120 months, and the 40 fen that rounding leaves over
// must not make a 121st.
test('a part repaid early lowers the instalments or ends the loan sooner; rounding makes no month', async () => {
  const { info } = await result('tqhdjsq', { ...early, oldRepayMethod: 'debj', oldLoanTotal: 120, oldRepayDate: '2022-02', repayMethod: 2, repayTotal: 60 })
  expect(info.nxbbResult).toEqual({ monthPay: '2500.00', saveInterest: 26.34, lastRepayDate: '2052年1月' })
  // 120 months of 3,333.33 yuan each.
  expect(info.ygbbResult).toEqual({ monthPay: '4500.00', saveInterest: 36.84, lastRepayDate: '2037年1月' })
})

test('a repayment is checked against what is left of the loan, by fields that stand in the address', async () => {
  const check = async (repayTotal: number) => {
    const body = { uid: '1' }
    // The signature covers the body alone, while the figures of the loan travel in the query.
    const fields = new URLSearchParams({ ...body, sign: sign(body, env.VITE_SIGN_KEYWORD, env.VITE_SIGN_SECRET) })
    const address = new URLSearchParams(Object.entries({ ...early, oldRepayDate: '2007-02', repayMethod: 2, repayTotal }).map(([name, value]) => [name, String(value)]))
    return (await open(`/jsq.php?ac=tqhdjsq_check&${address}`, { method: 'POST', body: fields })).json()
  }
  expect(await check(60)).toMatchObject({ status: 'error', message: '当月还款后只剩本金45.41万元，全部还款请选择【一次性还清】' })
  expect(await check(45.4)).toMatchObject({ status: 'success' })
})

// The fund's rate changes after 13 instalments and the commercial one after 24. The totals and
// lists therefore start at instalment 14, but the instalments compared are those after the 24th,
// when both new rates apply.
test('of two loans whose rates change in different months, the rest counts from the first change and the instalments from the second', async () => {
  const loans = { dkType: 'zhdk', SDTotal: 90, GDTotal: 60, loanYear: 30, SDRate: 4.1, newSDRate: 3.5, GDRate: 3.1, newGDRate: 2.6, firstPayDate: '2024-07', SDRateModifyDate: '2026-07', GDRateModifyDate: '2025-08' }
  const { debx, debj, info } = await result('llxtjsq', loans)
  expect(debx).toMatchObject({ payedMonth: 13, payTotal: 239.81, newPayTotal: 224.62, saveTotal: 15.19, monthPay: '6910.89', newMonthPay: '6463.84', monthSave: '447.05' })
  expect(debj).toMatchObject({ firstMonthPay: '8483.34', newFirstMonthPay: '7830.00', lastMonthPay: '4179.52', newLastMonthPay: '4177.57' })
  for (const { monthList, newMonthList, payTotal, newPayTotal } of [debx, debj]) {
    expect([inWan(sum(monthList, 'monthPay')), inWan(sum(newMonthList, 'monthPay'))]).toEqual([payTotal, newPayTotal])
    expect(monthList[0].number).toBe(14)
  }
  expect(info.SDRate).toBe('4.1%')

  // What came along of the other kind doesn't count.
  const fund = await result('llxtjsq', { ...loans, dkType: 'gjjdk' })
  expect(fund.info).toEqual({ loanTotal: '60万', loanYear: '30年', firstPayDate: '2024年7月' })
})

// From February 2017 to January 2027, 120 instalments are due. The interest in them is part of
// both sums, so it cancels out of the saving: 73.95 - 66 = 7.95.
test('interest that was paid is no saving of a loan that moves to the fund', async () => {
  vi.useFakeTimers({ now: new Date('2027-01-15T08:00:00+08:00'), toFake: ['Date'] })
  const loan = { SDTotal: 100, SDYear: 30, SDRate: 4.1, repayMethod: 'debx', firstRepayDate: '2017-02', GDTotal: 40, GDYear: 19, GDRate: 2.6 }
  const { info } = await result('szgjsq', loan)
  expect(info).toMatchObject({ SDRepayedMonth: 120, SDInterest: 73.95, newInterest: 66, saveInterest: 7.95, newSDTotal: 39.05 })
  // The lists start after the paid months, so the interest already paid is added before comparing
  // them with the sums.
  for (const [months, interest] of [[info.oldMonthList, info.SDInterest], [info.newMonthList, info.newInterest]]) {
    expect(sum(months, 'monthInterest') / 10000 + info.SDRepayedInterest).toBeCloseTo(interest, 1)
  }
  expect(await refusal('szgjsq', { ...loan, GDTotal: 79.1 })).toBe('商贷只剩本金79.04万元，转公积金的金额不能更多')
  // 21 years are 252 months, and only 240 instalments remain.
  expect(await refusal('szgjsq', { ...loan, GDYear: 21 })).toBe('公积金贷款期数不能超出原剩余还款期数')
})

// For a price of 200万 the three taxes take 1%, 1% and 3%, and the amounts must equal those of
// taxesOf, which counts in 万.
test('taxes are those of the listings, and their rules name each rate', async () => {
  const home = { type: 'usedhouse', gfxz: 1, fcnx: 1, gsjzfs: 1, fwmj: 118, fwzj: 200, mfwyzf: 1 }
  const { info } = await result('sfjsq', home)
  const { deed, added, income } = taxesOf({ price: 200, area: 118, held: 1, only: true })
  expect([info.usedhouse.qishui, info.usedhouse.zengzhishui, info.usedhouse.grshui])
    .toEqual([deed, added, income].map(({ money }) => (money * 10000).toFixed(2)))
  expect(info.zongshuifei).toBe('100080.00')
  expect([...info.ruleContent.matchAll(/的(\d+%)/g)].map(([, rate]) => rate)).toEqual(['1%', '1%', '3%'])

  // With gsjzfs 2 the tax falls on the gain: 20% of 200万 - 150万 is 100,000 yuan, and a sale below
  // the old price owes nothing.
  const byGain = async (fwyj: number) => (await result('sfjsq', { ...home, gsjzfs: 2, fwyj })).info.usedhouse.grshui
  expect([await byGain(150), await byGain(230)]).toEqual(['100000.00', '0.00'])
  expect((await result('sfjsq', { ...home, fwmj: 0 })).info.fwdj).toBe('')

  // The tax comes from the exact price: 143.5 × 18,500 = 2,654,750 yuan, of which 2% is 53,095.
  // The 265.48 shown is rounded and would give 53,096.
  const { info: bought } = await result('sfjsq', { type: 'newhouse', gfxz: 2, ywdt: 1, fwmj: 143.5, fwdj: 18500 })
  expect([bought.fwzj, bought.newhouse.qishui, bought.newhouse.wxjj]).toEqual([265.48, '53095.00', '12915.00'])
})

// The rows sit on the edges of the steps. For kind 1, births from January 1965 add one month and
// those from May two, until September 1976 reaches the full three years.
test.each([
  [1, '1964-12', '60岁', '2024年12月'],
  [1, '1965-01', '60岁1个月', '2025年2月'],
  [1, '1965-05', '60岁2个月', '2025年7月'],
  [1, '1976-08', '62岁11个月', '2039年7月'],
  [1, '1976-09', '63岁', '2039年9月'],
  [2, '1970-04', '55岁1个月', '2025年5月'],
  [2, '1990-01', '58岁', '2048年1月'],
  [3, '1975-03', '50岁2个月', '2025年5月'],
  [3, '1984-11', '55岁', '2039年11月'],
])('people of kind %s, born in %s, retire at %s, in %s', async (type, date, txnl, txsj) => {
  expect((await result('txnljsq', { type, date })).data).toMatchObject({ txnl, txsj })
})

// The second moment is still January in UTC, so the test also fails if the month is not taken by
// the local time of UTC+8.
test('the month of retirement counts as reached', async () => {
  const inMonth = async (now: string) => {
    vi.useFakeTimers({ now: new Date(now), toFake: ['Date'] })
    const { ytx, jltx } = (await result('txnljsq', { type: 1, date: '1965-01' })).data
    return [ytx, ...jltx]
  }
  expect([await inMonth('2024-01-31T10:00:00+08:00'), await inMonth('2025-02-01T00:30:00+08:00')]).toEqual([[0, 1, 1], [1, 0, 0]])
})

// The three places must not drift apart, so the expected values come from rateOf and instalment
// instead of fixed numbers.
test('listings, assistant and calculators have one rate', async () => {
  const { SDRateList } = (await ask('/jsq.php', { ac: 'fdjsq_home' })).body
  expect(SDRateList[0].rate).toBe(rateOf('commercial', 30))
  const { debx } = await result('fdjsq', { SDLoanTotal: 100, SDRate: SDRateList[0].rate, loanYear: 20 })
  expect(debx.firstMonthPay).toBe(instalment(1_000_000, rateOf('commercial', 20), 20).toFixed(2))
  expect(advise('new_house', '贷款100万，20年月供多少？').text).toContain(`| 100万 | **${Math.round(debx.firstMonthPay)}元** |`)
})
