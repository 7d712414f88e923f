/*
 * Gives the blank reply of a mortgage form, with one sample row in each list of rates, and the
 * fixed choices it offers.
 */
import { calculatorHead, rateRow } from '@/components/calculator/records'

export const homeReply = { ...calculatorHead, SDRateList: [rateRow], GDRateList: [rateRow], LPR: '', lprUpdateTime: '', LPRDesc: '' }

export const loanKinds = [
  { value: 'sydk', name: '商业贷款' },
  { value: 'gjjdk', name: '公积金贷款' },
  { value: 'zhdk', name: '组合贷款' },
]
export const ways = [
  { type: 'fwzj', name: '按房屋总价' },
  { type: 'dkze', name: '按贷款总额' },
]
/**
 * A share of 0.15 is named 1.5成.
 */
export const downPayments = [0.15, 0.2, 0.25, 0.3, 0.35, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9].map(rate => ({ rate, name: `${floatNumObj.multiply(rate, 10)}成` }))
/**
 * 36 entries, from 5 to 40 years.
 */
export const years = Array.from({ length: 36 }, (_, index) => index + 5)
