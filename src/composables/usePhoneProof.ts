import { showToastNone } from '@/common/messages'
import { phoneReg } from '@/common/rules'
import { useSmsCode, type SmsCodeOptions } from './useSmsCode'

/** A phone number that the user types and proves by a code; `<phone-proof>` shows it. */
export function usePhoneProof(options: Omit<SmsCodeOptions, 'phone'>) {
  const form = reactive({ phone: '', code: '' })
  const sms = useSmsCode({ ...options, phone: () => form.phone })

  return {
    form,
    sms,
    /** Whether there are a number and a whole code; the user is told what isn't right. */
    isWhole() {
      const wrong = !phoneReg.test(form.phone) ? '请填写正确的手机号码' : form.code.length !== 6 ? '请填写正确的验证码' : ''
      if (wrong) showToastNone(wrong)
      return !wrong
    },
    clear() {
      Object.assign(form, { phone: '', code: '' })
      sms.reset()
    },
  }
}

export type PhoneProof = ReturnType<typeof usePhoneProof>
