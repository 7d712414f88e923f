import { sendSmsCode } from '@/common/phoneNumber'
import { phoneReg } from '@/common/rules'
import { showToast } from '@/platform/toast'
import { usePageTimers } from './usePageTimers'

export interface SmsCodeOptions {
  sendType: () => string
  phone: () => string
  hid?: () => number | string
  /** What the user reads when the code is on its way; pages differ in its comma. */
  sent?: string
}

/** The button that sends a code by text message and counts down until it may send another. */
export function useSmsCode({ sendType, phone, hid = () => 0, sent = '短信已发送，请注意查收' }: SmsCodeOptions) {
  const button = reactive({ text: '获取验证码', waiting: false })
  const { every } = usePageTimers()
  let stop = () => {}

  function free(text: string) {
    stop()
    Object.assign(button, { text, waiting: false })
  }

  function countDown() {
    let left = 59
    const show = () => (button.text = `${left}秒重发`)
    show()
    stop = every(1000, 'unload', () => (left-- > 0 ? show() : free('重新发送')))
  }

  async function send() {
    if (button.waiting) return
    if (phoneReg.test(phone())) Object.assign(button, { text: '发送中...', waiting: true })
    const reply = await sendSmsCode(phone(), sendType(), undefined, hid())
    if (!button.waiting) return
    if (reply?.status === 'success') {
      showToast(sent)
      return countDown()
    }
    free('重新发送')
    showToast(reply?.message ?? '网络异常,请稍后重试!')
  }

  return { button, send, reset: () => free('获取验证码') }
}
