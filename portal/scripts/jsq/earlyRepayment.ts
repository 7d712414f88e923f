/*
 * Compares a loan that runs on as agreed with one that is paid off, or partly repaid, in a chosen
 * month. The check and the result share read, which cuts the schedule after that month's
 * instalment. For a part repaid, the result gives two ways to go on: the same end with lower
 * instalments, or an earlier end.
 */
import { type Ask, done, Refusal } from '../../script'
import { atLeast, interestOf, type Month, paid, paidOn, principalOf, schedule, wan, yuan } from '../../shared/loan'
import { amountOf, methodOf, monthOf, monthText, monthValue, rateOf, thisMonth, yearsOf } from './asked'
import { formFrame, rateLists, resultFrame } from './frame'

export const tqhdjsq_home = () => ({
  ...formFrame('tqhdjsq'),
  ...rateLists,
  oldRepayDate: monthValue(thisMonth() - 12),
  oldRepayStartDate: monthValue(thisMonth() - 359),
  oldRepayEndDate: monthValue(thisMonth() + 12),
  repayDate: monthValue(thisMonth()),
  repayStartDate: monthValue(thisMonth() - 12),
  repayEndDate: monthValue(thisMonth() + 360),
  repayMethodList: [{ type: 1, name: '一次性还清' }, { type: 2, name: '部分提前还款' }],
})

/** The loan as it stands after the instalment of the month in which more is repaid: that one is paid as usual. */
function read(ask: Ask) {
  const [loan, rate, method] = [amountOf(ask, 'oldLoanTotal'), rateOf(ask, 'oldLoanRate'), methodOf(ask, 'oldRepayMethod')]
  const months = schedule(loan, rate, yearsOf(ask, 'loanYear') * 12, method)
  const month = monthOf(ask, 'repayDate', '请选择提前还款时间')
  // Index of the instalment due in the month of repayment, with 0 for the first.
  const place = month - monthOf(ask, 'oldRepayDate', '请选择首次还款时间')
  if (place < 0) throw new Refusal('提前还款时间不能早于原首次还款时间')
  if (place >= months.length) throw new Refusal('提前还款时间不能晚于原最后还款时间')

  const [before, after] = [months.slice(0, place + 1), months.slice(place + 1)]
  const rest = principalOf(after)
  // Anything other than 2 means paying off in full, and repayTotal is then not read.
  const whole = ask.number('repayMethod') !== 2
  const extra = whole ? rest : amountOf(ask, 'repayTotal', '请填写提前还款金额')
  // A part must leave something to pay. In the loan's last month rest is 0, so every part is
  // refused.
  if (!whole && extra >= rest) throw new Refusal(`当月还款后只剩本金${atLeast(rest)}万元，全部还款请选择【一次性还清】`)
  return { rate, method, month, before, after, rest, whole, extra }
}

export function tqhdjsq_check(ask: Ask) {
  read(ask)
  return done()
}

export function tqhdjsq_result(ask: Ask) {
  const { rate, method, month, before, after, rest, whole, extra } = read(ask)
  // Expects the new schedule from the month after the repayment, so its length added to month
  // gives the last one: 300 instalments after January 2027 end in January 2052.
  const goneOn = (months: Month[]) => ({
    monthPay: yuan(paid(months[0]!)),
    saveInterest: wan(interestOf(after) - interestOf(months)),
    lastRepayDate: monthText(month + months.length),
  })
  return {
    status: 'success',
    share: resultFrame('tqhdjsq', ask.origin).share,
    info: {
      curMonthPayTotal: yuan(paid(before.at(-1)!) + extra),
      payedInterestTotal: wan(interestOf(before)),
      payedBJ: wan(principalOf(before)),
      ...whole
        ? { saveInterest: wan(interestOf(after)), lastRepayDate: monthText(month) }
        : {
            nxbbResult: goneOn(schedule(rest - extra, rate, after.length, method)),
            ygbbResult: goneOn(paidOn(rest - extra, rate, after.length, method, before[0]!)),
          },
    },
  }
}
