import { register, userByPhone, type User } from './city/users'
import { done, refused, script } from './script'
import { isProven } from './server/codes'

/** The user record that every login answers with; the client keeps it as `loginUser`. */
export const loginData = (user: User) => ({
  uid: user.id,
  user_group: user.group,
  headimg: user.headimg,
  nickname: user.nickname,
  phone: user.phone,
  openid: user.openid,
  unionid: user.unionid,
})

/** Logs a proven number in; an unknown one becomes a new user. */
export function loginByPhone(phone: string) {
  const known = userByPhone(phone)
  return done('登录成功', { data: loginData(known ?? register(phone)), action: known ? 'login' : 'register' })
}

export default script({
  write: {
    phoneUniverifyLogin: (ask) => {
      const phone = ask.text('phone')
      return isProven(phone) ? loginByPhone(phone) : refused('号码未通过验证')
    },
  },
})
