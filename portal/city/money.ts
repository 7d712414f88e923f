/** A sum, an area or a difference as people read it, with two decimals at most: 18.3, not 18.299999999999997. */
export const rounded = (amount: number) => Math.round(amount * 100) / 100

/** What loans cost a year, in percent, by how many years they run at most. */
export const rates = {
  /** The prime rate that banks go by, for loans over five years. */
  prime: 3.5,
  commercial: [[1, 3.1], [3, 3.1], [5, 3.3], [Infinity, 3.5]],
  fund: [[5, 2.1], [Infinity, 2.6]],
} as const

export const rateOf = (kind: 'commercial' | 'fund', years: number) => rates[kind].find(([most]) => years <= most)?.[1] ?? rates.prime

/** What a loan costs a month by equal instalments; both in fen. */
export function monthlyPay(loan: number, rate: number, months: number) {
  const monthly = rate / 1200
  return Math.round(monthly ? loan * monthly / (1 - (1 + monthly) ** -months) : loan / months)
}

/** The same in yuan, by years. */
export const instalment = (loan: number, rate: number, years: number) => monthlyPay(loan * 100, rate, years * 12) / 100

/** How much of a price has to be paid at once, at least, in percent, and as people say it. */
export const DOWN_PAYMENT = 15
export const downPaymentText = `${DOWN_PAYMENT / 10}成`

/** What is borrowed for a price of so many 万 yuan when this part of it, in percent, is paid at once: whole 万, as the calculator has it. */
export const loanFor = (price: number, down: number) => Math.floor(price * (100 - down) / 100)

/** What the sale of a home is taxed with, in percent of its price. */
export const taxes = {
  /** The buyer's, for a family's first, second and any further home: up to this size, and above it. */
  deedSize: 140,
  deed: [[1, 1.5], [1, 2], [3, 3]],
  /** The seller's: for a home that was held for less than this many years … */
  addedYears: 2,
  added: 3,
  /** … and unless it was held for so long and is the only one; the second rate is for what the seller has gained, where that is known. */
  incomeYears: 5,
  income: 1,
  gain: 20,
} as const

/** What a buyer pays besides, in yuan: to the fund that repairs a new building, for each square metre without a lift and with one, and for papers. */
export const fees = { repairs: [60, 90], registration: 80, contract: 10 } as const

export const deedRate = (area: number, home: 0 | 1 | 2 = 0) => taxes.deed[home][area > taxes.deedSize ? 1 : 0]

/** What the seller of a home at second hand owes, in percent of its price. */
export const sellerRates = ({ held, only }: { held: number; only: boolean }) => ({
  added: held < taxes.addedYears ? taxes.added : 0,
  income: held >= taxes.incomeYears && only ? 0 : taxes.income,
})

/** The taxes on a home at second hand that is the buyer's first, each with its rate and in 万 yuan, as its price is. */
export function taxesOf({ price, area, held, only }: { price: number; area: number; held: number; only: boolean }) {
  const tax = (rate: number) => ({ rate, money: Math.round(price * rate) / 100 })
  const { added, income } = sellerRates({ held, only })
  return { deed: tax(deedRate(area)), added: tax(added), income: tax(income) }
}
