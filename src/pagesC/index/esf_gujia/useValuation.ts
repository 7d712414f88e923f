/*
 * Holds the form for valuing a home, checks it and sends it. The page fills `form`, while `base`
 * brings the choices, among them the decorations, whose checked entry is read back on sending. A
 * submit first runs the checks and tells what is wrong; after that the request goes out, and an
 * `id` in the reply leads on to the report.
 */
import { homeLayout, layoutCounts } from '@/components/form/homeLayout'

export const layout = homeLayout([1, 10], [1, 9], [0, 5], [0, 5])
const decoration = alsoNamed({ name: '', value: '', checked: false }, { value: ['val'] })

/** A home that its owner has valued, and the request for it. */
export function useValuation() {
  const form = reactive({ hid: 0, hname: '', area: '', layout: [0, 0, 0, 0], face: -1, floor: 0, total_floor: 0, phone: getLoginUser().phone, code: '' })
  const { reply: base, state: record } = useReply(
    '/esf.php',
    { ac: 'gujia_base' },
    { titleDesc: '', totalUser: 0, hfaceList: [''], pdescList: [decoration], share: shareData },
  )
  const sms = useSmsCode({ sendType: () => 'gujia', phone: () => form.phone, sent: '短信已发送,请注意查收' })

  // The keys are the messages, and their order is the order of complaint: an empty area is named
  // before a malformed one. An estate without a `hid` passes if its name has at least 3
  // characters.
  const wrong = () => firstWrong({
    请选择小区: form.hid || form.hname.length >= 3,
    请填写建筑面积: form.area,
    面积格式不正确: floatReg.test(form.area),
    请填写您的手机号码: phoneReg.test(form.phone),
    请填写您收到的验证码: form.code.length >= 6,
  })

  // Floors of 0 mean not chosen and go out as empty text; a decoration that wasn't chosen goes out
  // as 0.
  function fields() {
    const { hid, hname, area, face, phone, code } = form
    const units = layoutCounts(layout, form.layout)
    return {
      act: 'gujia', hid, hname, area, units: units.join('|'), units_num: units[0], face,
      floor: form.floor || '', total_floor: form.total_floor || '', pdesc: firstChecked(base.value.pdescList) || 0, phone, code, type: '',
    }
  }

  // The `id` of 0 in the expected shape makes a reply without a report fall through to the
  // message, as does a reply that is missing.
  const { submit, state } = useSubmit(async () => {
    const reply = await ask('/esf.php', fields(), { ...outcome, id: 0 })
    if (reply?.id) push(address('/pagesC/index/esf_gujia_result', { id: reply.id }))
    else tellOutcome(reply, { plain: true })
  }, { busy: '估价中...', mask: true })

  return {
    form,
    base,
    record,
    sms,
    state,
    // The `submit()` inside is the one from `useSubmit` above, not this method calling itself.
    submit() {
      const text = wrong()
      if (text) showToastNone(text, 4000)
      else submit()
    },
  }
}
