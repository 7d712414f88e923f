import { userByPhone } from '../../city/users'
import { done, refused, type Ask } from '../../script'
import { checkCode, isProven, prove } from '../../server/codes'

/** The user still has the number of the account. */
export function checkPhone(ask: Ask) {
  const { member } = ask
  const phone = ask.text('phone')
  if (phone !== member.phone) return refused('请填写当前绑定的手机号码')
  // Whoever got no answer sends it again, and a code serves once.
  const attempt = `owner ${member.id} ${ask.text('code')}`
  if (!isProven(attempt) && !checkCode(phone, 'app_check_phone', ask.text('code'))) return refused('验证码错误或已失效')
  for (const proof of [attempt, `owner ${member.id}`]) prove(proof)
  return done('验证成功')
}

export function bindNewPhone(ask: Ask) {
  const { member } = ask
  const phone = ask.text('phone')
  // Whoever got no answer sends it again.
  if (phone === member.phone) return done('更换成功')
  if (!isProven(`owner ${member.id}`)) return refused('请先验证旧手机号码')
  if (userByPhone(phone)) return refused('该手机号码已绑定其他账号')
  if (!checkCode(phone, 'app_bind_phone', ask.text('code'))) return refused('验证码错误或已失效')
  Object.assign(member, { phone, phoneChanged: Date.now() })
  return done('更换成功')
}
