import { appEvents } from '@/frame/events'
import { parsed } from '@/platform/json'
import { getStorage, removeStorage, setStorage, storedKeys } from '@/platform/storage'
import { fill, keyed } from './fill'
import { loginUid, type LoginUser } from './loginUser'

/** Whose the texts are that have stayed on the phone after a login has ended, by their keys. */
const OWNERS = 'owners'
const ownersOf = () => fill(keyed(0), parsed(getStorage(OWNERS)))

/** From now on this user is logged in, or nobody. What is on the phone stays with the one before, but for what others have left there earlier. */
export function setLoginUser(user?: LoginUser) {
  const before = loginUid()
  if (before && before !== user?.uid) setStorage(OWNERS, JSON.stringify({ ...Object.fromEntries(storedKeys().map(key => [key, before])), ...ownersOf() }))
  if (user) setStorage('loginUser', JSON.stringify(user))
  else removeStorage('loginUser')
  appEvents.emit('user-change')
}

/** A text that the user has kept on the phone, empty when there is none or somebody else has left it there. */
export function getOwnText(key: string) {
  const owner = ownersOf()[key]
  return owner && owner !== loginUid() ? '' : getStorage(key)
}

/** Keeps a text of the user on the phone, in place of what somebody else may have left there. */
export function setOwnText(key: string, text: string) {
  if (!setStorage(key, text)) return false
  const { [key]: owner, ...others } = ownersOf()
  if (owner) setStorage(OWNERS, JSON.stringify(others))
  return true
}
