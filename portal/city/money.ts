/** What loans cost a year, in percent, by how many years they run at most. */
export const rates = {
  /** The prime rate that banks go by, for loans over five years. */
  prime: 3.5,
  commercial: [[1, 3.1], [3, 3.1], [5, 3.3], [Infinity, 3.5]],
  fund: [[5, 2.1], [Infinity, 2.6]],
} as const

export const rateOf = (kind: 'commercial' | 'fund', years: number) => rates[kind].find(([most]) => years <= most)?.[1] ?? rates.prime

/** What a loan costs a month by equal instalments, in yuan. */
export function instalment(loan: number, rate: number, years: number) {
  const monthly = rate / 1200
  const growth = (1 + monthly) ** (years * 12)
  return Math.round((rate ? loan * monthly * growth / (growth - 1) : loan / years / 12) * 100) / 100
}

/** How much of a price has to be paid at once, at least, in percent. */
export const DOWN_PAYMENT = 20

/** What the sale of a home is taxed with, in percent of its price. */
export const taxes = {
  /** The buyer's, for a family's first, second and any further home: up to this size, and above it. */
  deedSize: 140,
  deed: [[1, 1.5], [1, 2], [3, 3]],
  /** The seller's: for a home that was held for less than this many years … */
  addedYears: 2,
  added: 3,
  /** … and unless it was held for so long and is the only one. */
  incomeYears: 5,
  income: 1,
} as const

export const deedRate = (area: number, home: 0 | 1 | 2 = 0) => taxes.deed[home][area > taxes.deedSize ? 1 : 0]

/** The taxes on a home at second hand that is the buyer's first, each with its rate and in 万 yuan, as its price is. */
export function taxesOf({ price, area, held, only }: { price: number, area: number, held: number, only: boolean }) {
  const tax = (rate: number) => ({ rate, money: Number((price * rate / 100).toFixed(2)) })
  return {
    deed: tax(deedRate(area)),
    added: tax(held < taxes.addedYears ? taxes.added : 0),
    income: tax(held >= taxes.incomeYears && only ? 0 : taxes.income),
  }
}
