import { chkLoginModal, type LoginQuestion } from '@/common/login'
import { checkLogin } from '@/common/loginUser'
import type { gated } from './records'

/** Goes on with what was touched. One that needs a login asks for it first, in its own words; `then` tells where that leads. */
export function passLogin({ havelogin, loginalert }: typeof gated, then: Pick<LoginQuestion, 'gourl' | 'backurl'>, go: () => void) {
  if (havelogin && loginalert && !checkLogin()) chkLoginModal({ title: '提示', content: loginalert, ...then })
  else go()
}
