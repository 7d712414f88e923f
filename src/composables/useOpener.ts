import { logInHere } from '@/common/login'
import { loginUid } from '@/common/loginUser'
import { onPageShow } from './pageEvents'

/** Whose page it is: gives who was logged in when it opened. Anybody else who has logged in since, as in another window, gets it anew. */
export function useOpener() {
  const opener = loginUid()
  onPageShow(() => opener && ![0, opener].includes(loginUid()) && logInHere())
  return opener
}
