import { city } from '../city'
import { register, userByPhone, type User } from '../city/users'
import { photo } from '../photo'
import { done, refused, script, type Ask } from '../script'
import { checkCode, isProven, prove } from '../server/codes'
import { invited } from '../shared/invites'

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

const loggedIn = (user: User, action = 'login') => done('登录成功', { data: loginData(user), action })

/** Logs a proven number in; an unknown one becomes a new user. */
function loginByPhone(ask: Ask, phone: string, own: Partial<User> = {}) {
  const known = userByPhone(phone)
  const user = Object.assign(known ?? register(phone), own)
  if (!known) invited(ask.number('invite_uid'), user.id)
  return loggedIn(user, known ? 'login' : 'register')
}

const expired = () => refused('登录已失效，请重新登录')

/** Logs the owner of an outside account in; one that belongs to nobody yet has to name a phone number. */
function loginByAccount(ask: Ask, field: 'openid' | 'appleid') {
  const id = ask.text('openid')
  if (!isProven(id)) return expired()
  const owner = city.users.rows.find(user => user[field] === id)
  return owner ? loggedIn(owner) : { status: 'bind', message: '请绑定手机号码' }
}

/** Whether a code proves the number. It serves once, but the phone that got no answer may send it again. */
function isProvenBy(ask: Ask, kind: string) {
  const [phone, code, uuid] = [ask.text('phone'), ask.text('code'), ask.text('uuid')]
  const attempt = `${kind} ${phone} ${code} ${uuid}`
  if (uuid && isProven(attempt)) return true
  if (!checkCode(phone, kind, code)) return false
  prove(attempt)
  return true
}

/** Gives an outside account to the owner of a number, who may be new. */
function bindAccount(ask: Ask, own: Partial<User>) {
  const phone = ask.text('phone')
  if (!isProven(ask.text('openid'))) return expired()
  if (!isProvenBy(ask, 'app_login_bind')) return refused('验证码错误或已失效')
  const shown = { nickname: ask.text('nickname', '新用户').slice(0, 16), headimg: ask.text('headimg', photo('portrait', phone)) }
  return loginByPhone(ask, phone, { ...own, ...!userByPhone(phone) && shown })
}

export default script({
  read: {
    config: () => ({ logo: '/static/img/logoc2025.png', wx_login: true, apple_login: 1 }),
  },
  write: {
    loginByPs: ask => {
      const name = ask.text('username')
      const user = userByPhone(name) ?? city.users.rows.find(({ nickname }) => nickname === name)
      return user?.password && user.password === ask.text('password') ? loggedIn(user) : refused('账号或密码错误')
    },
    login: ask => (isProvenBy(ask, 'app_login') ? loginByPhone(ask, ask.text('phone')) : refused('验证码错误或已失效')),
    phoneUniverifyLogin: ask => {
      const phone = ask.text('phone')
      return isProven(phone) ? loginByPhone(ask, phone) : refused('号码未通过验证')
    },
    wxLogin: ask => loginByAccount(ask, 'openid'),
    appleLogin: ask => loginByAccount(ask, 'appleid'),
    bindWx: ask => bindAccount(ask, { openid: ask.text('openid'), unionid: ask.text('unionid') }),
    bindApple: ask => bindAccount(ask, { appleid: ask.text('openid') }),
  },
})
