/*
 * Keeps the form for a loan whose rate changes and passes it on to the result page. The choice of
 * loan decides which fields count: commercial, fund or both. `calculate` asks `wrong` first and
 * shows its message, or else puts the form into the address.
 */
import { isFilled } from '@/pagesI/components/calculator/amounts'
import { payMethods, yearsUpTo } from '@/pagesI/components/calculator/choices'
import { addOneMonth, calculateMonthDifference, thisMonth } from '@/pagesI/components/calculator/months'

export const loanYears = yearsUpTo(30)

/** A loan, or two, whose rates change while it runs; amounts are in 万, rates in percent. */
export function useRateChange() {
  // Read once, so all three dates start from the same month. The dates of change don't move along
  // when the first payment is changed later.
  const firstPayDate = thisMonth()
  const form = reactive({
    dkType: 'sydk',
    SDTotal: '',
    GDTotal: '',
    payMethod: 0,
    loanYear: loanYears.indexOf(30),
    SDRate: '',
    newSDRate: '',
    GDRate: '',
    newGDRate: '',
    firstPayDate,
    SDRateModifyDate: addOneMonth(firstPayDate),
    GDRateModifyDate: addOneMonth(firstPayDate),
  })
  const hasCommercial = computed(() => form.dkType !== 'gjjdk')
  const hasFund = computed(() => form.dkType !== 'sydk')

  function wrong() {
    // The change must fall after the first payment and before the end: for 30 years that is 360
    // months, so a distance of 1 to 359 is accepted.
    const months = (loanYears[form.loanYear] ?? 0) * 12
    const [changes, fundChanges] = [form.SDRateModifyDate, form.GDRateModifyDate]
      .map(month => calculateMonthDifference(form.firstPayDate, month)) as [number, number]
    // True for a kind that isn't borrowed, which excuses all its fields.
    const [noCommercial, noFund] = [!hasCommercial.value, !hasFund.value]
    return firstWrong({
      请填写商贷总额: noCommercial || isFilled(form.SDTotal),
      请填写公积金贷款总额: noFund || isFilled(form.GDTotal),
      请填写原商贷利率: noCommercial || isFilled(form.SDRate),
      请填写现商贷利率: noCommercial || isFilled(form.newSDRate),
      请填写原公贷利率: noFund || isFilled(form.GDRate),
      请填写现公贷利率: noFund || isFilled(form.newGDRate),
      商贷利率调整时间必须大于首次还款时间: noCommercial || changes >= 1,
      商贷利率调整时间必须小于最后还款时间: noCommercial || changes < months,
      公积金利率调整时间必须大于首次还款时间: noFund || fundChanges >= 1,
      公积金利率调整时间必须小于最后还款时间: noFund || fundChanges < months,
    })
  }

  function calculate() {
    const fault = wrong()
    if (fault) showToastNone(fault)
    else push(address('/pagesI/llxtjsq/result', { ...form, payMethod: payMethods[form.payMethod]?.value, loanYear: loanYears[form.loanYear] }))
  }

  return { form, hasCommercial, hasFund, calculate }
}
