import { rates } from '../../city/money'
import type { Ask } from '../../script'
import { refused } from '../../script'
import { fen, interestOf, paid, rowsOf, schedule, together, total, wan, yuan, type Method, type Month } from '../../shared/loan'
import { formFrame, resultFrame } from './frame'

const percent = (rate: number) => ({ name: `${rate}%`, rate })
const own = <Rate>(all: Rate[]) => [...new Set(all)]

/** The rates that the forms offer, that of a long loan first. */
export const rateLists = {
  SDRateList: own([...rates.commercial].reverse().map(([, rate]) => rate)).map(percent),
  GDRateList: own([...rates.fund].reverse().map(([, rate]) => rate)).map(percent),
}

export const fdjsq_home = () => ({
  ...formFrame('fdjsq'),
  ...rateLists,
  LPR: rates.prime,
  lprUpdateTime: '每月20日公布',
  LPRDesc: `<p>LPR是贷款市场报价利率，由各大银行报价，每月20日公布一次。</p><p>5年期以上LPR现为${rates.prime}%，银行按它确定商业房贷的利率。</p>`,
})

const share = (part: number, whole: number) => `${(whole ? part / whole * 100 : 0).toFixed(1)}%`

/** How the two loans are paid back by one method. */
function paidBack([commercial, fund]: [Month[], Month[]]) {
  const months = together(commercial, fund)
  const [sum, interest] = [total(months), interestOf(months)]
  const at = (loan: Month[], index: number) => yuan(loan.length ? paid(loan.at(index)!) : 0)
  return {
    firstMonthPay: at(months, 0),
    lastMonthPay: at(months, -1),
    SDFirstMonthPay: at(commercial, 0),
    GDFirstMonthPay: at(fund, 0),
    SDLastMonthPay: at(commercial, -1),
    GDLastMonthPay: at(fund, -1),
    payTotal: wan(sum),
    interestTotal: Number((wan(sum) - wan(sum - interest)).toFixed(2)),
    loanProportion: share(sum - interest, sum),
    interestProportion: share(interest, sum),
    monthList: rowsOf(months),
  }
}

export function fdjsq_result(ask: Ask) {
  const [commercial, fund] = [fen(ask.number('SDLoanTotal')), fen(ask.number('GDLoanTotal'))]
  const years = ask.number('loanYear')
  if (!(commercial >= 0 && fund >= 0 && commercial + fund > 0)) return refused('请填写贷款金额')
  if (!Number.isInteger(years) || years < 5 || years > 40) return refused('贷款年限需在5至40年之间')
  const loans = (method: Method): [Month[], Month[]] => [[commercial, ask.number('SDRate')] as const, [fund, ask.number('GDRate')] as const]
    .map(([loan, rate]) => loan ? schedule(loan, Math.max(0, rate), years * 12, method) : []) as [Month[], Month[]]
  return {
    status: 'success',
    ...resultFrame('fdjsq', ask.origin),
    loanYear: years,
    firstPay: Math.max(0, Number((ask.number('houseTotalPrice') - wan(commercial + fund)).toFixed(2))),
    loanTotal: wan(commercial + fund),
    debx: paidBack(loans('debx')),
    debj: paidBack(loans('debj')),
  }
}
