/*
 * Keeps the form for the taxes on a home and leads to their result. New and used homes share one
 * form, and the kind decides which fields are checked and sent. The lists of answers come with the
 * reply; the form mostly remembers positions in them, which `calculate` turns into the types the
 * address needs.
 */
import { isFilled, type Amount } from '@/pagesI/components/calculator/amounts'
import { answerRow } from '@/pagesI/components/calculator/records'
import { useCalculator } from '@/pagesI/components/calculator/useCalculator'

export const homeKinds = [
  { value: 'newhouse', name: '新房' },
  { value: 'usedhouse', name: '二手房' },
]
export const yesOrNo = [{ type: 1, name: '是' }, { type: 2, name: '否' }]
/** The assessment of the seller's income that needs to know what the home has cost. */
const BY_GAIN = 2

/** A purchase whose taxes are reckoned; what a kind of home doesn't need stays as it was typed. */
export function useTaxes() {
  const { reply: base, state } = useCalculator('sfjsq', { gfxzList: [answerRow], ywdtList: [answerRow], fcnxList: [answerRow], gsjzfsList: [answerRow] })
  // `gfxz`, `ywdt` and `fcnx` are positions in the reply's lists, but `gsjzfs` is the `type` of a
  // row itself.
  const form = reactive({
    type: useQuery().text('type') || 'newhouse',
    gfxz: 0,
    ywdt: 0,
    fcnx: 0,
    gsjzfs: 1,
    mfwyzf: 1,
    fwmj: '' as Amount,
    fwdj: '' as Amount,
    fwzj: '' as Amount,
    fwyj: '' as Amount,
  })
  // Any other type, also an unknown one from the address, is treated as a used home.
  const isNew = computed(() => form.type === 'newhouse')
  const byGain = computed(() => form.gsjzfs === BY_GAIN)

  function calculate() {
    const { gfxzList, ywdtList, fcnxList, gsjzfsList } = base.value
    const { type, gsjzfs, mfwyzf, fwmj, fwdj, fwzj, fwyj } = form
    // A position without a row gives undefined, which the checks below report as a choice not
    // made.
    const [gfxz, ywdt, fcnx] = [gfxzList[form.gfxz]?.type, ywdtList[form.ywdt]?.type, fcnxList[form.fcnx]?.type]
    // A new home needs unit price and lift, a used one total price, age and assessment. The
    // original price is required only when the gain is assessed.
    const fault = firstWrong({
      请填写房屋面积: isFilled(fwmj),
      请填写房屋单价: !isNew.value || isFilled(fwdj),
      请填写房屋总价: isNew.value || isFilled(fwzj),
      请填写房屋原价: isNew.value || !byGain.value || isFilled(fwyj),
      请选择购房性质: gfxz,
      请选择有无电梯: !isNew.value || ywdt,
      请选择房产年限: isNew.value || fcnx,
      请选择个税计征方式: isNew.value || gsjzfsList.some(row => row.type === gsjzfs),
    })
    if (fault) showToastNone(fault)
    else push(address('/pagesI/sfjsq/result', isNew.value ? { type, gfxz, ywdt, fwmj, fwdj } : { type, gfxz, fcnx, gsjzfs, fwmj, fwzj, fwyj, mfwyzf }))
  }

  return { base, state, form, isNew, byGain, calculate }
}
