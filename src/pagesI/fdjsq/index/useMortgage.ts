/*
 * Keeps the form of the mortgage calculator and turns it into the address of the result page. The
 * reply supplies the rates to choose from; price and share give a planned loan, and the loans
 * typed in give the down payment. `change` sets a choice and plans the loan anew, while
 * `calculate` checks the whole form and only then moves on.
 */
import { isFilled, type Amount } from '@/pagesI/components/calculator/amounts'
import { payMethods, yearsUpTo } from '@/pagesI/components/calculator/choices'
import { rateLists } from '@/pagesI/components/calculator/records'
import { useCalculator } from '@/pagesI/components/calculator/useCalculator'
import { useFields } from '@/pagesI/components/calculator/useFields'

export const ways = [
  { type: 'fwzj', name: '按房屋总价' },
  { type: 'dkze', name: '按贷款总额' },
]
export const downPayments = [0.15, 0.2, 0.25, 0.3, 0.35, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9].map(rate => ({ rate, name: `${floatNumObj.multiply(rate, 10)}成` }))
export const years = yearsUpTo(40)

const { add, subtract, multiply } = floatNumObj

export const homeReply = { ...rateLists, LPR: '', lprUpdateTime: '', LPRDesc: '' }

/** What the buyer fills in for a mortgage, in 万. The loan and the down payment follow from the total price. */
export function useMortgage() {
  const { reply: base, state } = useCalculator('fdjsq', homeReply)
  // `way`, `method` and `year` are positions in their lists, not values; `calculate` looks the
  // values up.
  const form = useFields(() => ({
    dkType: 'sydk',
    way: 0,
    houseTotalPrice: '',
    firstPayRate: 0.15,
    loanTotal: '' as Amount,
    SDLoanTotal: '' as Amount,
    GDLoanTotal: '' as Amount,
    method: 0,
    year: years.indexOf(30),
    SDRate: base.value.SDRateList[0],
    GDRate: base.value.GDRateList[0],
  }))
  const byPrice = computed(() => ways[form.way]?.type === 'fwzj')
  const hasCommercial = computed(() => form.dkType !== 'gjjdk')
  const hasFund = computed(() => form.dkType !== 'sydk')
  const price = computed(() => Number(form.houseTotalPrice) || 0)
  // Rounded down to whole 万, so the down payment takes the rest: a price of 333 at 0.15 gives
  // 283.05, thus a loan of 283 and a down payment of 50.
  const planned = computed(() => Math.floor(multiply(price.value, subtract(1, form.firstPayRate))))

  /** All that will be borrowed, once it is filled in. */
  const loans = computed(() => {
    const amounts = [...(hasCommercial.value ? [form.SDLoanTotal] : []), ...(hasFund.value ? [form.GDLoanTotal] : [])]
    // One missing part makes the sum undefined, and `firstPay` falls back on the planned loan.
    // There is at least one part for any `dkType`, so `reduce` needs no initial value.
    return amounts.every(isFilled) ? amounts.map(Number).reduce(add) : undefined
  })
  const firstPay = computed(() => (price.value > 0 ? String(subtract(price.value, loans.value ?? planned.value)) : ''))

  /** Another price, share or kind of loan makes the loan anew, whatever was typed. */
  function change(to: Partial<typeof form>) {
    // The blanks come last and win over amounts in `to`. `planned` is read afterwards and so
    // already follows the new price and share.
    Object.assign(form, to, { loanTotal: '', SDLoanTotal: '', GDLoanTotal: '' })
    // A combined loan has no known split: the plan goes to `loanTotal`, and both parts stay empty
    // for the buyer to fill in.
    if (price.value > 0) form[{ sydk: 'SDLoanTotal' as const, gjjdk: 'GDLoanTotal' as const }[form.dkType] ?? 'loanTotal'] = planned.value
  }

  // Each key is the message for the user, each value whether that point is in order. A field that
  // the chosen way or kind of loan doesn't use passes at once.
  const wrong = () => firstWrong({
    请填写房屋总价: !byPrice.value || isFilled(form.houseTotalPrice),
    请填写商贷总额: !hasCommercial.value || isFilled(form.SDLoanTotal),
    请填写公积金贷款总额: !hasFund.value || isFilled(form.GDLoanTotal),
    请选择商贷利率: !hasCommercial.value || form.SDRate?.rate,
    请选择公积金利率: !hasFund.value || form.GDRate?.rate,
    贷款总额不能大于房屋总价: !byPrice.value || (loans.value ?? 0) <= price.value,
  })

  function calculate() {
    const fault = wrong()
    if (fault) return showToastNone(fault)
    const { dkType, houseTotalPrice, SDLoanTotal, GDLoanTotal, SDRate, GDRate } = form
    push(address('/pagesI/fdjsq/result', {
      dkType,
      calculateMethod: ways[form.way]?.type,
      houseTotalPrice,
      SDLoanTotal,
      SDRate: SDRate?.rate ?? '',
      GDLoanTotal,
      GDRate: GDRate?.rate ?? '',
      payMethod: payMethods[form.method]?.value,
      loanYear: years[form.year],
    }))
  }

  return { base, state, form, byPrice, hasCommercial, hasFund, firstPay, change, calculate }
}
