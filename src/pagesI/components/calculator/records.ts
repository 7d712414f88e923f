import { menuItem } from '@/components/rows/records'

/** What every calculator's form has around it. */
export const calculatorHead = { title: '', banner: '', share: shareData, menuItem: [menuItem] }

/** What every result has: a code that leads others to the form. */
export const resultHead = { ...outcome, title: '', share: shareData, ewm: '', ewmText: '' }

/** A yearly rate in percent, and how it reads. */
const rateRow = { name: '', rate: '' }
export type Rate = typeof rateRow
export const rateLists = { SDRateList: [rateRow], GDRateList: [rateRow] }

/** One of a few answers that the portal offers. */
export const answerRow = { type: 0, name: '' }

/** A month of a loan, as the portal words it. */
export const monthRow = { number: '', monthPay: '', monthBJ: '', monthInterest: '', remainTotal: '' }
