/*
 * Holds a form about a commercial loan and the part that goes to the fund, and turns it into
 * figures for the portal. Picks are kept as positions in lists or as list rows; figures() replaces
 * them with plain values, wrong() tests those, and calculate() either shows the message it gets or
 * submits them. Once the portal agrees, the same figures go into the address of the result page.
 */
import { isFilled, type Amount } from '@/pagesI/components/calculator/amounts'
import { payMethods, yearsUpTo } from '@/pagesI/components/calculator/choices'
import { calculateMonthDifference, thisMonth } from '@/pagesI/components/calculator/months'
import { rateLists } from '@/pagesI/components/calculator/records'
import { useCalculator } from '@/pagesI/components/calculator/useCalculator'
import { useFields } from '@/pagesI/components/calculator/useFields'

export const loanYears = yearsUpTo(30)

const homeReply = { ...rateLists, firstRepayDate: '', firstRepayStartDate: '', firstRepayEndDate: '' }

/** A commercial loan that runs, and what of it moves to the fund next month. The portal checks it before the result opens. */
export function useConversion() {
  const { reply: base, state } = useCalculator('szgjsq', homeReply)
  // SDYear, GDYear and repayMethod are positions in their lists, so indexOf(30) starts the form at
  // 30 years.
  const form = useFields(() => ({
    SDTotal: '' as Amount,
    SDYear: loanYears.indexOf(30),
    SDRate: base.value.SDRateList[0],
    repayMethod: 0,
    firstRepayDate: base.value.firstRepayDate || thisMonth(),
    GDTotal: '' as Amount,
    GDYear: loanYears.indexOf(30),
    GDRate: base.value.GDRateList[0],
  }))

  const figures = () => ({
    SDTotal: form.SDTotal,
    SDYear: loanYears[form.SDYear] ?? 0,
    SDRate: form.SDRate?.rate,
    repayMethod: payMethods[form.repayMethod]?.value,
    firstRepayDate: form.firstRepayDate,
    GDTotal: form.GDTotal,
    GDYear: loanYears[form.GDYear] ?? 0,
    GDRate: form.GDRate?.rate,
  })

  function wrong({ SDTotal, SDYear, SDRate, firstRepayDate, GDTotal, GDYear, GDRate }: ReturnType<typeof figures>) {
    // Months that the old loan still has after this one: 30 years first repaid 24 months ago leave
    // 360 - 24 - 1 = 335, so 27 years (324) pass and 28 (336) don't. With a first repayment still
    // ahead this can exceed the whole term, which is why GDYear < SDYear is tested too.
    const left = SDYear * 12 - calculateMonthDifference(firstRepayDate, thisMonth()) - 1
    return firstWrong({
      请填写贷款金额: isFilled(SDTotal),
      请填写公款金额: isFilled(GDTotal),
      公积金贷款期数不能超出原剩余还款期数: GDYear < SDYear && GDYear * 12 <= left,
      请选择商贷利率: SDRate,
      请选择公积金贷款利率: GDRate,
    })
  }

  const check = useSubmit(async (checked: ReturnType<typeof figures>) => {
    const reply = await ask('/jsq.php', { ac: 'szgjsq_check', uid: undefined, ...checked }, outcome, { timeout: 15_000 })
    // Uses the figures that were sent, not the form, which may have been edited while the portal
    // was answering.
    if (tellOutcome(reply, { success: '', ms: { refusal: 3000 } })) push(address('/pagesI/szgjsq/result', checked))
  })

  function calculate() {
    const typed = figures()
    const fault = wrong(typed)
    if (fault) showToastNone(fault)
    else check.submit(typed)
  }

  return { base, state, form, calculate, check: check.state }
}
