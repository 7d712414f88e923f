import { payMethods } from '@/components/calculator/payMethods'
import { homeReply, ways, years } from './records'

const { add, subtract, multiply } = floatNumObj
const isMissing = (amount: string) => !amount || amount === '.'

/** What the buyer fills in for a mortgage. From a total price the loan and the down payment follow; amounts are in 万. */
export function useMortgage() {
  const { reply: base, state } = useReply('/jsq.php', { ac: 'fdjsq_home' }, homeReply, { busy: '...' })
  const form = reactive({
    dkType: 'sydk',
    way: 0,
    houseTotalPrice: '',
    firstPayRate: 0.15,
    loanTotal: '',
    SDLoanTotal: '',
    GDLoanTotal: '',
    method: 0,
    year: years.indexOf(30),
    SDRate: undefined as string | undefined,
    GDRate: undefined as string | undefined,
  })
  const byPrice = computed(() => ways[form.way]?.type === 'fwzj')
  const hasCommercial = computed(() => form.dkType !== 'gjjdk')
  const hasFund = computed(() => form.dkType !== 'sydk')
  const price = computed(() => Number(form.houseTotalPrice) || 0)

  /** The loans that will be asked for, as far as they are filled in. */
  const loans = computed(() => {
    const amounts = [hasCommercial.value && form.SDLoanTotal, hasFund.value && form.GDLoanTotal].filter(amount => amount !== false)
    return amounts.some(isMissing) ? undefined : amounts.map(Number).reduce(add, 0)
  })
  const planned = computed(() => Math.floor(multiply(price.value, subtract(1, form.firstPayRate))))
  const firstPay = computed(() => (price.value > 0 ? String(subtract(price.value, loans.value ?? planned.value)) : ''))

  /** Works the loan out from the total price, anew for each price, share or kind of loan. */
  function reckon() {
    const loan = price.value > 0 ? String(planned.value) : ''
    Object.assign(form, { SDLoanTotal: '', GDLoanTotal: '', loanTotal: '', [{ sydk: 'SDLoanTotal', gjjdk: 'GDLoanTotal' }[form.dkType] ?? 'loanTotal']: loan })
  }

  function change(to: Partial<typeof form>) {
    Object.assign(form, to)
    reckon()
  }

  const rates = computed(() => ({ SDRate: form.SDRate ?? base.value.SDRateList[0]?.rate ?? '', GDRate: form.GDRate ?? base.value.GDRateList[0]?.rate ?? '' }))

  /** What is missing or can't be; nothing when the figures can go on. */
  const wrong = () =>
    byPrice.value && isMissing(form.houseTotalPrice) ? '请填写房屋总价'
    : hasCommercial.value && (isMissing(form.SDLoanTotal) || form.SDLoanTotal === '0') ? '请填写商贷总额'
    : hasFund.value && (isMissing(form.GDLoanTotal) || form.GDLoanTotal === '0') ? '请填写公积金贷款总额'
    : hasCommercial.value && !rates.value.SDRate ? '请选择商贷利率'
    : hasFund.value && !rates.value.GDRate ? '请选择公积金利率'
    : byPrice.value && (loans.value ?? 0) > price.value ? '贷款总额不能大于房屋总价'
    : ''

  function calculate() {
    const fault = wrong()
    if (fault) return showToastNone(fault)
    const { dkType, houseTotalPrice, SDLoanTotal, GDLoanTotal } = form
    const { SDRate, GDRate } = rates.value
    push(address('/pagesI/fdjsq/result', { dkType, calculateMethod: ways[form.way]?.type, houseTotalPrice, SDLoanTotal, SDRate, GDLoanTotal, GDRate, payMethod: payMethods[form.method]?.value, loanYear: years[form.year] }))
  }

  return reactive({ base, state, form, byPrice, hasCommercial, hasFund, firstPay, change, calculate })
}
