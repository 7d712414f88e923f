/*
 * Shows what a change of rates does to a commercial loan, a loan from the fund or both. For each
 * loan loanOf turns the month of the change into a count of instalments, which must fall within
 * the term. Then changed builds the old and the new course of the loans for each method, merges
 * them and compares what is left to pay.
 */
import { rounded } from '../../city/money'
import { type Ask, Refusal } from '../../script'
import { exactWan, interestOf, type Method, type Month, paid, principalOf, rowsOf, schedule, together, total, wan, yuan } from '../../shared/loan'
import { amountOf, monthOf, monthText, rateOf, yearsOf } from './asked'
import { formFrame, resultFrame } from './frame'

export const llxtjsq_home = () => formFrame('llxtjsq')

const names = { SD: '商贷', GD: '公积金' } as const

/** One of the two loans: its rates before and after, and after how many instalments the new one counts. */
function loanOf(ask: Ask, kind: keyof typeof names, first: number, months: number) {
  // Also the number of instalments paid at the old rate: a first payment in July 2024 and a change
  // in July 2026 give 24.
  const changes = monthOf(ask, `${kind}RateModifyDate`, `请选择${names[kind]}利率调整时间`) - first
  if (changes < 1) throw new Refusal(`${names[kind]}利率调整时间必须大于首次还款时间`)
  if (changes >= months) throw new Refusal(`${names[kind]}利率调整时间必须小于最后还款时间`)
  return { loan: amountOf(ask, `${kind}Total`), rate: rateOf(ask, `${kind}Rate`), newRate: rateOf(ask, `new${kind}Rate`), changes }
}

type Loan = ReturnType<typeof loanOf>

/**
 * What a change of the rates does to the loans by one method. What is still to be paid counts from the first change, and the
 * instalments compared are those of the last.
 */
function changed(loans: Loan[], months: number, method: Method) {
  const old = loans.map(({ loan, rate }) => schedule(loan, rate, months, method))
  // Up to the change the old rows stay. The principal still owed then becomes a new loan over the
  // remaining months, so the end does not move.
  const anew = old.map((all, index) => {
    const { changes, newRate } = loans[index]!
    return [...all.slice(0, changes), ...schedule(principalOf(all.slice(changes)), newRate, months - changes, method)]
  })
  const places = loans.map(({ changes }) => changes)
  // With changes after 13 and 24 instalments, totals and lists start at index 13. The instalments
  // are compared at index 24, the first at which both loans have their new rate.
  const [first, last] = [Math.min(...places), Math.max(...places)]
  const [before, after] = [together(...old), together(...anew)]
  const [rest, newRest] = [before.slice(first), after.slice(first)]
  const [payTotal, newPayTotal] = [wan(total(rest)), wan(total(newRest))]
  const compared = (month: Month, newMonth: Month) => [paid(month), paid(newMonth), paid(month) - paid(newMonth)].map(yuan)
  const [monthPay, newMonthPay, monthSave] = compared(before[last]!, after[last]!)
  const [lastMonthPay, newLastMonthPay, lastMonthSave] = compared(before.at(-1)!, after.at(-1)!)
  const paidMonths = before.slice(0, first)
  return {
    payTotal,
    newPayTotal,
    saveTotal: rounded(payTotal - newPayTotal),
    ...method === 'debx'
      ? { monthPay, newMonthPay, monthSave }
      : { firstMonthPay: monthPay, newFirstMonthPay: newMonthPay, firstMonthSave: monthSave, lastMonthPay, newLastMonthPay, lastMonthSave },
    payedMonth: first,
    payedBJ: `${wan(principalOf(paidMonths))}万`,
    payedInterest: `${wan(interestOf(paidMonths))}万`,
    monthList: rowsOf(rest, first),
    newMonthList: rowsOf(newRest, first),
  }
}

export function llxtjsq_result(ask: Ask) {
  const [kind, years, first] = [ask.text('dkType'), yearsOf(ask, 'loanYear'), monthOf(ask, 'firstPayDate', '请选择首次还款时间')]
  // Any dkType other than gjjdk or sydk takes both loans, so at least one is left. A loan left out
  // is false: its fields are not read, the filter drops it, and spreading it into info adds
  // nothing.
  const commercial = kind !== 'gjjdk' && loanOf(ask, 'SD', first, years * 12)
  const loans = [commercial, kind !== 'sydk' && loanOf(ask, 'GD', first, years * 12)].filter(loan => loan !== false)
  return {
    status: 'success',
    ...resultFrame('llxtjsq', ask.origin),
    debx: changed(loans, years * 12, 'debx'),
    debj: changed(loans, years * 12, 'debj'),
    info: {
      loanTotal: `${exactWan(loans.reduce((sum, { loan }) => sum + loan, 0))}万`,
      loanYear: `${years}年`,
      firstPayDate: monthText(first),
      ...commercial && { SDRateModifyDate: monthText(first + commercial.changes), SDRate: `${commercial.rate}%`, newSDRate: `${commercial.newRate}%` },
    },
  }
}
