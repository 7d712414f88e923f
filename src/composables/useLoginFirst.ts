import { chkLoginModal, kindQuestion, type LoginQuestion } from '@/common/login'
import { checkLogin } from '@/common/loginUser'
import { onPageShow } from './pageEvents'
import { usePageTools } from './usePageTools'

/**
 * Asks whoever opens a form, or what is for users alone, to log in, and again on the way back from a login that didn't come about;
 * whoever gives up leaves the page. Once the form has `begun`, by default when a user has opened it, something may be filled in there: then its submit asks.
 */
export function useLoginFirst(content: string, { begun, ...question }: LoginQuestion & { begun?: () => boolean } = {}) {
  const page = usePageTools()
  const { cancel: giveUp = page.leave } = question
  const known = checkLogin()
  let asking = false
  onPageShow(async () => {
    if (asking || (begun?.() ?? known) || checkLogin()) return
    asking = true
    // Something else may have come over the page, and the question gone with it.
    const cancel = () => page.isInView() && giveUp()
    await chkLoginModal({ ...kindQuestion, content, backurl: page.address, ...question, cancel })
    asking = false
  })
}
