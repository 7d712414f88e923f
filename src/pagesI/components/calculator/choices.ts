export const loanKinds = [
  { value: 'sydk', name: '商业贷款' },
  { value: 'gjjdk', name: '公积金贷款' },
  { value: 'zhdk', name: '组合贷款' },
]

/** The two ways to pay a loan back: by equal instalments, or by equal shares of the principal. */
export const payMethods = [
  { value: 'debx', name: '等额本息' },
  { value: 'debj', name: '等额本金' },
]

/** The terms that a form offers, from five years on. */
export const yearsUpTo = (most: number) => Array.from({ length: most - 4 }, (_, index) => index + 5)
