/** The ads with which somebody looks for a shop, to rent one or to buy one. */
export const wantedKinds = {
  qiuzu: { title: '发布商铺求租', act: 'saveQiuzu', price: '租金', hint: '租金', unit: '元/月', priceless: '请填写意向租金' },
  qiugou: { title: '发布商铺求购', act: 'saveQiugou', price: '投资', hint: '投资金额', unit: '万元', priceless: '请填写投资金额' },
}
export type WantedKind = keyof typeof wantedKinds

const plate = { ...filterOption, parentname: '', parentvalue: '' }
export const wantedBase = { districtItem: [{ ...filterOption, childItem: [plate] }], operateTypeItem: [filterOption] }

/** The form of such an ad. It can be filled in by anybody; whoever sends it has to be logged in. */
export function useWanted(kind: WantedKind) {
  const { act, priceless } = wantedKinds[kind]
  const page = usePageTools()
  const { reply: base, state: record } = useReply('/shop.php', { ac: `pub_${kind}` }, wantedBase)
  const form = reactive({ area_min: '', area_max: '', price_min: '', price_max: '', contact_name: '', contact_phone: '', remark: '' })
  const isLoggedIn = ref(false)

  /** A login comes back to what has been filled in. */
  onPageShow(() => {
    const { nickname, phone } = getLoginUser()
    isLoggedIn.value = checkLogin()
    form.contact_name ||= nickname
    form.contact_phone ||= phone
  })

  const plates = computed(() => base.value.districtItem.flatMap(({ childItem }) => childItem.filter(({ checked }) => checked)))
  const wrong = () =>
    firstWrong({
      请选择意向区域: plates.value.length,
      请选择经营行业: itemChecked(base.value.operateTypeItem),
      请填写意向面积: form.area_min && form.area_max,
      [priceless]: form.price_min && form.price_max,
      '请填写姓名,2-4个中文': nameReg.test(form.contact_name),
      请填写正确的手机号码: phoneReg.test(form.contact_phone),
      说明内容不得超过120字: getFormTextLen(form.remark) <= 120,
    })

  const submission = useSubmit(async () => {
    const text = wrong()
    if (text) return showToastNone(text, 2500)
    const reply = await ask('/shop.php', {
      act,
      district: [...new Set(plates.value.map(({ parentvalue }) => parentvalue))].join(),
      plate: plates.value.map(({ parentvalue, value }) => `${parentvalue}-${value}`).join(),
      operate_type: itemChecked(base.value.operateTypeItem),
      ...form,
    }, outcome)
    if (!tellOutcome(reply, { failed: systemError, ms: { success: 3000, refusal: 5000, failed: 5000 } })) return
    page.leave(1500)
    return true
  }, { once: true })

  return { base, form, isLoggedIn, sending: { ...submission, record } }
}
