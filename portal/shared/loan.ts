/** How a loan is paid back: "debx" by equal instalments, "debj" by equal shares of the principal. */
export type Method = 'debx' | 'debj'

/** A month of a loan, in fen. */
export interface Month {
  principal: number
  interest: number
}

/**
 * Every month of a loan of so many fen, at a yearly rate in percent. The principals add up to the loan: of equal instalments the last
 * one settles what rounding has left, and of equal shares not each is rounded but what has been paid back so far.
 */
export function schedule(loan: number, rate: number, months: number, method: Method): Month[] {
  const monthly = rate / 1200
  const instalment = Math.round(monthly ? loan * monthly / (1 - (1 + monthly) ** -months) : loan / months)
  let rest = loan
  return Array.from({ length: months }, (_, index) => {
    const interest = Math.round(rest * monthly)
    const due = method === 'debj' ? rest - Math.round(loan * (months - index - 1) / months) : instalment - interest
    const principal = index === months - 1 ? rest : Math.min(rest, Math.max(0, due))
    rest -= principal
    return { principal, interest }
  })
}

export const paid = ({ principal, interest }: Month) => principal + interest
export const total = (months: readonly Month[], of: (month: Month) => number = paid) => months.reduce((sum, month) => sum + of(month), 0)
export const interestOf = (months: readonly Month[]) => total(months, ({ interest }) => interest)

/** Two loans as one, month by month; the shorter one ends earlier. */
export const together = (a: readonly Month[], b: readonly Month[]): Month[] =>
  Array.from({ length: Math.max(a.length, b.length) }, (_, index) => ({
    principal: (a[index]?.principal ?? 0) + (b[index]?.principal ?? 0),
    interest: (a[index]?.interest ?? 0) + (b[index]?.interest ?? 0),
  }))

/** 万 yuan as fen, and back; yuan to the fen. */
export const fen = (wan: number) => Math.round(wan * 1000000)
export const wan = (amount: number) => Number((amount / 1000000).toFixed(2))
export const yuan = (amount: number) => (amount / 100).toFixed(2)

/** The rows of a schedule as pages show them: what remains is all that is still to be paid, interest included. */
export function rowsOf(months: readonly Month[]) {
  let rest = total(months)
  return months.map((month, index) => {
    rest -= paid(month)
    return { number: index + 1, monthPay: yuan(paid(month)), monthBJ: yuan(month.principal), monthInterest: yuan(month.interest), remainTotal: yuan(rest) }
  })
}
