import { loginUid } from '@/common/loginUser'
import { onPageShow } from './pageEvents'

/** Who is logged in, for what a page shows of it: after a login or a sign-out on another page it is right as soon as this one is back in front. */
export function useUid() {
  const uid = ref(loginUid())
  onPageShow(() => (uid.value = loginUid()))
  return uid
}
