import { ask, outcome } from '@/common/ask'
import { phoneReg } from '@/common/rules'
import { getLoginUser } from '@/common/login'
import { showToast } from '@/platform/toast'
import { usePageTimers } from './usePageTimers'

export interface SmsCodeOptions {
  sendType: () => string
  phone: () => string
  hid?: () => number | string
  /** The toast of a code that is on its way; pages differ in its comma. */
  sent?: string
}

/** The button that sends a code by text message and counts down until it may send another. */
export function useSmsCode({ sendType, phone, hid = () => 0, sent = '短信已发送，请注意查收' }: SmsCodeOptions) {
  const text = ref('获取验证码')
  const waiting = ref(false)
  const { every } = usePageTimers()
  let stop = () => {}

  function free(label: string) {
    stop()
    text.value = label
    waiting.value = false
  }

  function countDown() {
    let left = 59
    text.value = `${left}秒重发`
    stop = every(1000, 'unload', () => (left-- > 0 ? (text.value = `${left}秒重发`) : free('重新发送')))
  }

  async function send() {
    if (waiting.value) return
    if (!phoneReg.test(phone())) return showToast('手机号格式有误')
    waiting.value = true
    text.value = '发送中...'
    const reply = await ask('/indexs.php', { act: 'sendSmsCode', uid: getLoginUser().uid, phone: phone(), send_type: sendType(), hid: hid() }, outcome)
    if (reply?.status !== 'success') {
      free('重新发送')
      return showToast(reply?.message ?? '网络异常,请稍后重试!')
    }
    showToast(sent)
    countDown()
  }

  return reactive({ text, waiting, send, reset: () => free('获取验证码') })
}
