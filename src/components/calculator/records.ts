import { menuItem } from '@/components/rows/records'

/** What every calculator's form has around it. */
export const calculatorHead = { title: '', banner: '', share: shareData, menuItem: [menuItem] }

/** What every result has: a code that leads others to the form. */
export const resultHead = { ...outcome, title: '', share: shareData, ewm: '', ewmText: '' }

/** A rate on offer, in percent a year. */
export const rateRow = { name: '', rate: '' }

/** A month of a loan, as the portal words it. */
export const monthRow = { number: '', monthPay: '', monthBJ: '', monthInterest: '', remainTotal: '' }
