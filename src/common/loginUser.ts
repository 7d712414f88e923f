import { parsed } from '@/platform/json'
import { getStorage, setStorage } from '@/platform/storage'
import { fill } from './fill'

/** Nobody: `uid` 0 means logged out. Also the shape of the `data` of a login's reply. */
export const noUser = {
  uid: 0,
  /** 0 nobody, 3 ordinary user, 5 estate agent, 7 designer, 9 property consultant. */
  user_group: 0,
  headimg: '',
  nickname: '',
  phone: '',
  openid: '',
  unionid: '',
}

export type LoginUser = typeof noUser

/** The user who is logged in. */
export const getLoginUser = () => fill(noUser, parsed(getStorage('loginUser')))

export const checkLogin = () => getLoginUser().uid !== 0

/** The `uid` that every request of `ask` carries; 0 when logged out. */
export const loginUid = () => getLoginUser().uid

/** Changes the record of the user who asked for it, as the server has already done. Whoever has logged in since keeps their own. */
export function changeLoginUser(uid: number, changes: Partial<LoginUser>) {
  const user = getLoginUser()
  if (user.uid === uid) setStorage('loginUser', JSON.stringify({ ...user, ...changes }))
}
