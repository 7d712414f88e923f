/*
 * Calculates a mortgage made up of a commercial loan, a loan from the fund or both. Each part gets
 * its own schedule over the same term, and paidBack merges them for the totals and the monthly
 * list. The answer holds both methods of repayment.
 */
import { rates } from '../../city/money'
import { type Ask, refused } from '../../script'
import { exactWan, fen, interestOf, type Method, type Month, paid, rowsOf, schedule, together, total, wan, yuan } from '../../shared/loan'
import { amountOf, rateOf, yearsOf } from './asked'
import { formFrame, rateLists, resultFrame } from './frame'

export const fdjsq_home = () => ({
  ...formFrame('fdjsq'),
  ...rateLists,
  LPR: rates.prime,
  lprUpdateTime: '每月20日公布',
  LPRDesc: `<p>LPR是贷款市场报价利率，由各大银行报价，每月20日公布一次。</p><p>5年期以上LPR现为${rates.prime}%，银行按它确定商业房贷的利率。</p>`,
})

/** How a commercial loan and one from the fund are paid back together; either may be 0. */
function paidBack(commercial: Month[], fund: Month[]) {
  const months = together(commercial, fund)
  const [sum, interest] = [total(months), interestOf(months)]
  // A percentage with one decimal. The principal's share is taken as the rest of 100, so the two
  // always add up: 38.1% and 61.9%.
  const share = Math.round(interest / sum * 1000) / 10
  const pay = (loan: Month[], place: 0 | -1) => yuan(paid(loan.at(place)!))
  return {
    firstMonthPay: pay(months, 0),
    lastMonthPay: pay(months, -1),
    SDFirstMonthPay: pay(commercial, 0),
    GDFirstMonthPay: pay(fund, 0),
    SDLastMonthPay: pay(commercial, -1),
    GDLastMonthPay: pay(fund, -1),
    payTotal: wan(sum),
    interestTotal: wan(interest),
    loanProportion: `${(100 - share).toFixed(1)}%`,
    interestProportion: `${share.toFixed(1)}%`,
    monthList: rowsOf(months),
  }
}

/**
 * A part of 0 skips the check of its rate, so an unused rate can't cause a refusal. An amount such
 * as -5 still reaches amountOf and is refused.
 */
const loanOf = (ask: Ask, kind: 'SD' | 'GD') =>
  ask.number(`${kind}LoanTotal`) ? { loan: amountOf(ask, `${kind}LoanTotal`), rate: rateOf(ask, `${kind}Rate`) } : { loan: 0, rate: 0 }

export function fdjsq_result(ask: Ask) {
  const years = yearsOf(ask, 'loanYear', 40)
  const [commercial, fund] = [loanOf(ask, 'SD'), loanOf(ask, 'GD')]
  const loan = commercial.loan + fund.loan
  // Subtracting in whole fen keeps the decimals of the price: 323.456 - 220 gives exactly 103.456.
  const firstPay = fen(ask.number('houseTotalPrice')) - loan
  if (!loan) return refused('请填写贷款金额')
  // The price limits the loan only when the calculation starts from it.
  if (ask.text('calculateMethod') === 'fwzj' && firstPay < 0) return refused('贷款总额不能大于房屋总价')
  const by = (method: Method) => paidBack(schedule(commercial.loan, commercial.rate, years * 12, method), schedule(fund.loan, fund.rate, years * 12, method))
  return {
    status: 'success',
    ...resultFrame('fdjsq', ask.origin),
    loanYear: years,
    firstPay: exactWan(firstPay),
    loanTotal: exactWan(loan),
    debx: by('debx'),
    debj: by('debj'),
  }
}
