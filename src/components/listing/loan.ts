/** A loan with equal monthly payments. */
export interface LoanTerms {
  /** The home's price, in 万 yuan. */
  price: number
  /** How much of it is paid down, in percent. */
  percent: number
  years: number
  /** Yearly rates, as fractions: up to 1 year, up to 3, up to 5, and beyond. */
  rates: number[]
  /** The down payment is reckoned as computers do, where 56 % of 50 is a trifle more than 28. */
  rough?: boolean
}

/** The down payment in 万 yuan and the monthly one in yuan; the latter is unknown where there is no rate for the term. */
export function reckonLoan({ price, percent, years, rates, rough }: LoanTerms): { down: number; monthly: number | undefined } {
  const down = Math.ceil(rough ? price * (percent / 100) : floatNumObj.divide(floatNumObj.multiply(price, percent), 100))
  if (down >= price) return { down: price, monthly: 0 }
  const loan = floatNumObj.multiply(floatNumObj.subtract(price, down), 10000)
  const rate = (rates[[1, 3, 5].filter(limit => years > limit).length] ?? 0) / 12
  if (!rate) return { down, monthly: undefined }
  const growth = (1 + rate) ** (12 * years)
  return { down, monthly: roundFixed((loan * rate * growth) / (growth - 1)) }
}
