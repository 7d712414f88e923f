import { showToastNone, tellOutcome } from '@/common/messages'
import { sendSmsCode } from '@/common/phoneNumber'
import { phoneReg } from '@/common/rules'
import { usePageTimers } from './usePageTimers'

export interface SmsCodeOptions {
  sendType: () => string
  phone: () => string
  /** Sends the code by an operation of the page's own. */
  by?: (phone: string, sendType: string) => ReturnType<typeof sendSmsCode>
  /** Asked before anything else, such as whether the terms are agreed; false sends nothing. */
  allowed?: () => boolean
  /** What the user reads when the number isn't one, and when the code is on its way; pages differ in its comma. */
  wrong?: string
  sent?: string
}

/** The button that sends a code by text message and counts down until it may send another, also while the page is covered. */
export function useSmsCode({ sendType, phone, by = sendSmsCode, allowed = () => true, wrong = '请填写正确的手机号码', sent = '短信已发送，请注意查收' }: SmsCodeOptions) {
  const button = reactive({ text: '获取验证码', waiting: false })
  const { every } = usePageTimers()
  let stop = () => {}
  /** A reply that comes after a reset says nothing about the button any more. */
  let run = 0

  function free(text: string) {
    run++
    stop()
    Object.assign(button, { text, waiting: false })
  }

  function countDown() {
    const start = Date.now()
    stop = every(1000, 'unload', () => {
      const left = 60 - Math.round((Date.now() - start) / 1000)
      if (left >= 0) button.text = `${left}秒重发`
      else free('重新发送')
    })
  }

  async function send() {
    if (!allowed()) return
    if (!phoneReg.test(phone())) return showToastNone(wrong)
    if (button.waiting) return
    Object.assign(button, { text: '发送中...', waiting: true })
    const mine = run
    const reply = await by(phone(), sendType())
    if (mine !== run) return
    if (tellOutcome(reply, { success: sent, plain: true })) countDown()
    else free('重新发送')
  }

  return { button, send, reset: () => free('获取验证码') }
}

export type SmsCode = ReturnType<typeof useSmsCode>
