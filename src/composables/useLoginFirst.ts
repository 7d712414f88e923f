import { chkLoginModal, kindQuestion } from '@/common/login'
import { checkLogin } from '@/common/loginUser'
import { onPageShow } from './pageEvents'
import { usePageTools } from './usePageTools'

/**
 * Asks whoever opens a form to log in, and again on the way back from a login that didn't come about; whoever gives up leaves the page.
 * Once the form has `begun`, something may be filled in there: then its submit asks.
 */
export function useLoginFirst(question: string, { begun, backurl }: { begun?: () => boolean; backurl?: string } = {}) {
  const page = usePageTools()
  let asking = false
  onPageShow(async () => {
    if (asking || begun?.() || checkLogin()) return
    asking = true
    // Something else may have come over the page, and the question gone with it.
    const cancel = () => page.isOnTop() && page.leave()
    await chkLoginModal({ ...kindQuestion, content: question, backurl: backurl ?? page.address, cancel })
    asking = false
  })
}
