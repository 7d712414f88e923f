/** The two ways to pay a loan back: by equal instalments, or by equal shares of the principal. */
export const payMethods = [
  { value: 'debx', name: '等额本息' },
  { value: 'debj', name: '等额本金' },
]
