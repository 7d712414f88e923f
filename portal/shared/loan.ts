import { monthlyPay } from '../city/money'

/** How a loan is paid back: "debx" by equal instalments, "debj" by equal shares of the principal. */
export type Method = 'debx' | 'debj'

/** A month of a loan, in fen. */
export interface Month {
  principal: number
  interest: number
}

/** Follows a loan month by month. The last month settles what rounding has left, and so does an earlier one that would leave less than `least`. */
function follow(loan: number, rate: number, months: number, due: (rest: number, interest: number, left: number) => number, least = 0) {
  const all: Month[] = []
  let rest = loan
  while (all.length < months && (rest > 0 || !least)) {
    const left = months - all.length - 1
    const interest = Math.round(rest * rate / 1200)
    const part = Math.min(rest, Math.max(0, due(rest, interest, left)))
    const principal = left && rest - part >= least ? part : rest
    all.push({ principal, interest })
    rest -= principal
  }
  return all
}

/**
 * Every month of a loan of so many fen, at a yearly rate in percent. The principals add up to the loan: of equal shares not each
 * is rounded but what has been paid back so far.
 */
export function schedule(loan: number, rate: number, months: number, method: Method) {
  const instalment = monthlyPay(loan, rate, months)
  return follow(loan, rate, months, (rest, interest, left) => method === 'debj' ? rest - Math.round(loan * left / months) : instalment - interest)
}

/**
 * What is left of a loan, paid on by the instalments or shares of its `first` month, so that it ends early. A rest below 20 yuan is
 * paid with the month before: rounding makes no month.
 */
export const paidOn = (rest: number, rate: number, most: number, method: Method, first: Month) =>
  follow(rest, rate, most, (_, interest) => method === 'debj' ? first.principal : paid(first) - interest, 2000)

export const paid = ({ principal, interest }: Month) => principal + interest
export const total = (months: readonly Month[], of: (month: Month) => number = paid) => months.reduce((sum, month) => sum + of(month), 0)
export const principalOf = (months: readonly Month[]) => total(months, ({ principal }) => principal)
export const interestOf = (months: readonly Month[]) => total(months, ({ interest }) => interest)

/** Several loans as one, month by month; a shorter one ends earlier. */
export const together = (...loans: Month[][]): Month[] =>
  Array.from({ length: Math.max(...loans.map(({ length }) => length)) }, (_, index) => {
    const month = loans.flatMap(loan => loan[index] ?? [])
    return { principal: principalOf(month), interest: interestOf(month) }
  })

/** 万 yuan as fen. */
export const fen = (wan: number) => Math.round(wan * 1000000)
/** Fen as 万 yuan: a sum to two places, what there is at least, or as it is. */
export const wan = (amount: number) => Math.round(amount / 10000) / 100
export const atLeast = (amount: number) => Math.floor(amount / 10000) / 100
export const exactWan = (amount: number) => amount / 1000000
export const yuan = (amount: number) => (amount / 100).toFixed(2)

/** The rows of a schedule as pages show them, after so many that are paid: what remains is all that is still to be paid, interest included. */
export function rowsOf(months: readonly Month[], before = 0) {
  let rest = total(months)
  return months.map((month, index) => {
    rest -= paid(month)
    return {
      number: before + index + 1, monthPay: yuan(paid(month)),
      monthBJ: yuan(month.principal), monthInterest: yuan(month.interest),
      remainTotal: yuan(rest),
    }
  })
}
