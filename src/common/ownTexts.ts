import { parsed } from '@/platform/json'
import { getStorage, setStorage, storedKeys } from '@/platform/storage'
import { fill, keyed } from './fill'
import { loginUid } from './loginUser'

/** Whose the texts are that have stayed on the phone after a sign-out, by their keys. */
const OWNERS = 'owners'
const ownersOf = () => fill(keyed(0), parsed(getStorage(OWNERS)))

/** Notes that what is on the phone belongs to this user, but for what others have left there before. */
export const leaveTexts = (uid: number) =>
  void setStorage(OWNERS, JSON.stringify({ ...Object.fromEntries(storedKeys().map(key => [key, uid])), ...ownersOf() }))

/** A text that the user has kept on the phone, empty when there is none or somebody else has left it there. */
export function getOwnText(key: string) {
  const owner = ownersOf()[key]
  return owner && owner !== loginUid() ? '' : getStorage(key)
}

/** Keeps a text of the user on the phone, in place of what somebody else may have left there. */
export function setOwnText(key: string, text: string) {
  const { [key]: owner, ...others } = ownersOf()
  if (owner) setStorage(OWNERS, JSON.stringify(others))
  return setStorage(key, text)
}
