import { callCloud } from './cloud'
import { hasService, tryOut } from './trial'

export interface WeixinProfile {
  openId: string
  unionId: string
  nickName: string
  avatarUrl: string
  gender: number
  city: string
  province: string
  country: string
}

/** Apple tells names and the address at the first login only, and only if the user likes. */
export interface AppleProfile {
  openId: string
  email?: string
  fullName?: { nickName?: string; givenName?: string }
  realUserStatus?: number
}

export interface Account<Profile> {
  openid: string
  /** Who that is; undefined when the user keeps it private. */
  profile: () => Promise<Profile | undefined>
}

interface TrialAccount {
  id: string
  isPrivate?: boolean
}

/** The service has no account for this client, so the person chooses one that the portal knows of, or no login. */
async function loginBy<Profile extends { openId: string }>(
  service: '微信' | 'Apple',
  accounts: { text: string; outcome: TrialAccount }[],
): Promise<Account<Profile> | undefined> {
  if (!hasService(`${service}登录`)) return
  const chosen = await tryOut<TrialAccount | undefined>({
    title: `${service}登录`,
    note: `试用版没有接入${service}，请选择登录的结果`,
    outcomes: [...accounts, { text: '拒绝登录', outcome: undefined }],
  })
  if (!chosen) return
  // The portal believes only what it has given out itself.
  const profile = (await callCloud('getAccount', { account: chosen.id })) as Profile | undefined
  return profile && { openid: profile.openId, profile: async () => (chosen.isPrivate ? undefined : profile) }
}

/** Logs in with the user's messaging app; undefined when that came to nothing. */
export const loginByWeixin = () =>
  loginBy<WeixinProfile>('微信', [
    { text: '小满，已有账号', outcome: { id: 'weixin1' } },
    { text: '江&风，第一次登录', outcome: { id: 'weixin2' } },
    { text: '登录，但不提供资料', outcome: { id: 'weixin2', isPrivate: true } },
  ])

/** Logs in with the user's Apple account; undefined when that came to nothing. */
export const loginByApple = () =>
  loginBy<AppleProfile>('Apple', [
    { text: '小满，已有账号', outcome: { id: 'apple1' } },
    { text: 'Lin，第一次登录', outcome: { id: 'apple2' } },
    { text: '第一次登录，隐藏姓名和邮箱', outcome: { id: 'apple3' } },
  ])
