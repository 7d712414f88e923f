/** An amount of a form: the text that was typed, or a number that was reckoned. */
export type Amount = string | number

/** A point alone is no amount, and a reckoned 0 is none; a typed one is. */
export const isFilled = (amount: Amount) => Boolean(amount) && amount !== '.'
