/*
 * Works out what moving part of a commercial loan to the fund saves in interest. Both the check
 * and the result go through read, which validates the fields and splits the old schedule at the
 * current month. The result then sets the untouched schedule against the paid months followed by
 * two new loans that run side by side.
 */
import { rounded } from '../../city/money'
import { type Ask, done, Refusal } from '../../script'
import { atLeast, exactWan, interestOf, principalOf, rowsOf, schedule, together, wan } from '../../shared/loan'
import { amountOf, methodOf, monthOf, monthValue, rateOf, thisMonth, yearsOf } from './asked'
import { formFrame, rateLists, resultFrame } from './frame'

export const szgjsq_home = () => ({
  ...formFrame('szgjsq'),
  ...rateLists,
  firstRepayDate: monthValue(thisMonth() - 12),
  firstRepayStartDate: monthValue(thisMonth() - 359),
  firstRepayEndDate: monthValue(thisMonth()),
})

/** The commercial loan as it stands after this month's instalment, and what of it moves to the fund. */
function read(ask: Ask) {
  const [years, fundYears] = [yearsOf(ask, 'SDYear'), yearsOf(ask, 'GDYear')]
  const [loan, rate, method] = [amountOf(ask, 'SDTotal'), rateOf(ask, 'SDRate'), methodOf(ask, 'repayMethod')]
  const [moved, fundRate] = [amountOf(ask, 'GDTotal', '请填写公款金额'), rateOf(ask, 'GDRate')]
  const months = schedule(loan, rate, years * 12, method)
  // The current month's instalment counts as paid: February 2017 to January 2027 gives 119 + 1 =
  // 120. A first month still to come gives 0.
  const past = Math.max(0, thisMonth() - monthOf(ask, 'firstRepayDate', '请选择首次还款时间') + 1)
  const [before, after] = [months.slice(0, past), months.slice(past)]
  // If the old loan has already run out, after is empty and any term is refused here.
  if (fundYears >= years || fundYears * 12 > after.length) throw new Refusal('公积金贷款期数不能超出原剩余还款期数')

  const rest = principalOf(after)
  if (moved > rest) throw new Refusal(`商贷只剩本金${atLeast(rest)}万元，转公积金的金额不能更多`)
  return { years, fundYears, loan, rate, method, moved, fundRate, months, before, after, rest }
}

/**
 * Runs read only for its refusals.
 */
export function szgjsq_check(ask: Ask) {
  read(ask)
  return done()
}

/** Both sums of interest hold what has been paid; the lists go on from next month. */
export function szgjsq_result(ask: Ask) {
  const { years, fundYears, loan, rate, method, moved, fundRate, months, before, after, rest } = read(ask)
  // The commercial remainder keeps its old end, while the part moved may end sooner.
  const anew = together(schedule(rest - moved, rate, after.length, method), schedule(moved, fundRate, fundYears * 12, method))
  // Rounding comes before subtracting, so the saving matches the two figures shown.
  const [SDInterest, newInterest] = [wan(interestOf(months)), wan(interestOf(before) + interestOf(anew))]
  return {
    status: 'success',
    ...resultFrame('szgjsq', ask.origin),
    info: {
      saveInterest: rounded(SDInterest - newInterest),
      SDTotal: exactWan(loan),
      SDRate: rate,
      SDYear: years,
      repayMethod: method,
      firstRepayDate: ask.text('firstRepayDate'),
      SDInterest,
      SDRepayedMonth: before.length,
      SDRepayedBJ: wan(principalOf(before)),
      SDRepayedInterest: wan(interestOf(before)),
      newSDTotal: wan(rest - moved),
      GDTotal: exactWan(moved),
      GDRate: fundRate,
      GDYear: fundYears,
      newInterest,
      oldMonthList: rowsOf(after, before.length),
      newMonthList: rowsOf(anew, before.length),
    },
  }
}
