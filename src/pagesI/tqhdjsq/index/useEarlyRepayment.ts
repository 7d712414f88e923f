/*
 * Holds a form about a running loan and its early repayment, and submits it only when the figures
 * agree with each other. calculate() first makes numbers of the typed amounts, then figures()
 * resolves the picked positions to values and wrong() tests them. The figures that pass go to the
 * portal and, if it agrees, on to the result page.
 */
import { isFilled, type Amount } from '@/pagesI/components/calculator/amounts'
import { loanKinds, payMethods, yearsUpTo } from '@/pagesI/components/calculator/choices'
import { calculateMonthDifference, thisMonth } from '@/pagesI/components/calculator/months'
import { answerRow, rateLists } from '@/pagesI/components/calculator/records'
import { useCalculator } from '@/pagesI/components/calculator/useCalculator'
import { useFields } from '@/pagesI/components/calculator/useFields'

export const loanYears = yearsUpTo(30)
const PARTIAL = 2

const homeReply = {
  ...rateLists, repayMethodList: [answerRow],
  oldRepayDate: '', oldRepayStartDate: '', oldRepayEndDate: '', repayDate: '', repayStartDate: '', repayEndDate: '',
}

/** A loan that runs, and what of it is to be repaid early. The portal checks it before the result opens. */
export function useEarlyRepayment() {
  const { reply: base, state } = useCalculator('tqhdjsq', homeReply)
  const form = useFields(() => ({
    dkType: 0,
    oldRepayMethod: 0,
    oldLoanTotal: '' as Amount,
    loanYear: loanYears.indexOf(30),
    oldRepayDate: base.value.oldRepayDate || thisMonth(),
    SDRate: base.value.SDRateList[0],
    GDRate: base.value.GDRateList[0],
    repayDate: base.value.repayDate || thisMonth(),
    repayMethod: 0,
    repayTotal: '' as Amount,
  }))
  // Decides which of the two rates is sent as oldLoanRate, and which message asks for it when it
  // is missing.
  const isCommercial = computed(() => loanKinds[form.dkType]?.value === 'sydk')
  const repayMethod = computed(() => base.value.repayMethodList[form.repayMethod]?.type)
  const isPartial = computed(() => repayMethod.value === PARTIAL)

  function figures() {
    const { oldRepayDate, oldLoanTotal, repayDate, repayTotal, SDRate, GDRate } = form
    return {
      dkType: loanKinds[form.dkType]?.value,
      oldRepayMethod: payMethods[form.oldRepayMethod]?.value,
      oldLoanTotal,
      loanYear: loanYears[form.loanYear],
      oldRepayDate,
      oldLoanRate: (isCommercial.value ? SDRate : GDRate)?.rate,
      repayDate,
      repayMethod: repayMethod.value,
      repayTotal,
    }
  }

  function wrong({ oldRepayDate, repayDate, loanYear = 0, oldLoanTotal, repayTotal, oldLoanRate }: ReturnType<typeof figures>) {
    // Counted from the first repayment, a loan of 30 years runs through months 0 to 359, so 359
    // passes below and 360 is too late. A missing loanYear counts as 0, and then one of the two
    // date rules must fail.
    const months = calculateMonthDifference(oldRepayDate, repayDate)
    // Each key is the message for a rule that doesn't hold. The amount matters only for a partial
    // repayment; one equal to the whole loan has its own message, ahead of the one for larger
    // amounts.
    return firstWrong({
      提前还款时间不能早于原首次还款时间: months >= 0,
      提前还款时间不能晚于原最后还款时间: months < loanYear * 12,
      请填写提前还款金额: !isPartial.value || Number(repayTotal) > 0,
      '全部还款请选择【一次性还清】': !isPartial.value || repayTotal !== oldLoanTotal,
      提前还款金额不能大于原贷款金额: !isPartial.value || repayTotal < oldLoanTotal,
      [isCommercial.value ? '请选择原商贷利率' : '请选择原公积金贷款利率']: oldLoanRate,
      请选择提前还款方式: repayMethod.value,
    })
  }

  const check = useSubmit(async (checked: ReturnType<typeof figures>) => {
    const reply = await ask(address('/jsq.php', { ac: 'tqhdjsq_check', ...checked }), { uid: undefined }, outcome, { post: true, timeout: 15_000 })
    if (tellOutcome(reply, { success: '', ms: { refusal: 3000 } })) push(address('/pagesI/tqhdjsq/result', checked))
  })

  function calculate() {
    if (!isFilled(form.oldLoanTotal)) return showToastNone('请填写原贷款金额')
    // Must come before figures(): wrong() compares the two amounts, and as texts "90000" would
    // count as more than "100000". An empty repayTotal becomes 0, which fails for a partial
    // repayment and is simply sent along for the other kinds.
    Object.assign(form, { oldLoanTotal: Number(form.oldLoanTotal), repayTotal: Number(form.repayTotal) || 0 })
    const typed = figures()
    const fault = wrong(typed)
    if (fault) showToastNone(fault)
    else check.submit(typed)
  }

  return { base, state, form, isCommercial, isPartial, calculate, check: check.state }
}
