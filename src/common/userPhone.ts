import { getStorage, removeStorage } from '@/platform/storage'
import { changeLoginUser, getLoginUser } from './loginUser'
import { getOwnText, setOwnText } from './ownTexts'

const KEY = 'univerifyPhone'
const isNumber = (phone: string) => phone.length >= 11

/** The number that the phone gave by one tap, empty when there is none or when it is somebody else's. */
export function getRealPhone() {
  const phone = getOwnText(KEY)
  return isNumber(phone) ? phone : ''
}

/** That number, else the one of the user who is logged in. */
export const getUserPhone = () => getRealPhone() || getLoginUser().phone

/** Keeps a number for the next time; false when it isn't one. */
export function keepRealPhone(phone: string) {
  const isRight = isNumber(phone)
  if (isRight) setOwnText(KEY, phone)
  return isRight
}

/** Whoever has logged in by that number has it from now on, whoever had it here before. */
export const takeRealPhone = (phone: string) => void (getStorage(KEY) === phone && keepRealPhone(phone))

/** The account of this user has another number. Where the old one was also the phone's, that is asked for again. */
export function changePhone(uid: number, phone: string) {
  const user = getLoginUser()
  if (user.uid === uid && getStorage(KEY) === user.phone) removeStorage(KEY)
  changeLoginUser(uid, { phone })
}
