import { city } from '../../city'
import { done, refused, type Ask } from '../../script'
import { isProven } from '../../server/codes'

const isTaken = (ask: Ask, field: 'nickname' | 'openid', value: string) =>
  city.users.rows.some(user => user[field] === value && user !== ask.member)

/** What a user may change of the own account. */
export const info = ({ member }: Ask) => ({
  headimg: member.headimg,
  nickname: member.nickname,
  introduction: member.signature,
  bindWx: Boolean(member.openid),
  headimg_pressquality: 80,
})

export function userEdit(ask: Ask) {
  const nickname = ask.text('nickname').trim()
  if (!nickname) return refused('请填写昵称')
  if (isTaken(ask, 'nickname', nickname)) return refused('该昵称已被使用')
  Object.assign(ask.member, { nickname, signature: ask.text('intro') })
  return done('修改成功')
}

export function saveHead({ member, file }: Ask) {
  if (!file) return refused('请选择图片')
  member.headimg = file.url
  return done('头像更换成功', { headimg: file.url })
}

/** Gives the user an account of the messaging app, which also names somebody who has no name of their own yet. */
export function bindWx(ask: Ask) {
  const { member } = ask
  const openid = ask.text('openid')
  if (!isProven(openid)) return refused('微信授权已失效，请重试')
  if (isTaken(ask, 'openid', openid)) return refused('该微信已绑定其他账号')
  Object.assign(member, { openid, unionid: ask.text('unionid') })
  if (!/^用户\d{4}$/.test(member.nickname)) return done('绑定成功', { nickname: '', headimg: '' })
  const { nickname, headimg } = Object.assign(member, { nickname: ask.text('nickname'), headimg: ask.text('headimg') })
  return done('绑定成功', { nickname, headimg })
}
