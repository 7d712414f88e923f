import { done, refused, type Ask } from '../script'
import { sendCode } from '../server/codes'
import { isPhone } from './lead'

/** Sends a code that proves a number. */
export function smsCode(ask: Ask) {
  const phone = ask.text('phone')
  if (!isPhone(phone)) return refused('手机号格式有误')
  sendCode(phone, ask.text('send_type'))
  return done('短信已发送，请注意查收')
}
