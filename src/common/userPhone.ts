import { getStorage, setStorage } from '@/platform/storage'
import { getLoginUser } from './loginUser'

const KEY = 'univerifyPhone'
const isNumber = (phone: string) => phone.length >= 11

/** The number that the phone gave by one tap, empty when there is none. */
export function getRealPhone() {
  const phone = getStorage(KEY)
  return isNumber(phone) ? phone : ''
}

/** That number, else the one of the user who is logged in. */
export const getUserPhone = () => getRealPhone() || getLoginUser().phone

/** Keeps a number for the next time; false when it isn't one. */
export const keepRealPhone = (phone: string) => isNumber(phone) && (setStorage(KEY, phone), true)
