import { kindQuestion, loggedIn } from '@/common/login'
import { onPageShow } from './pageEvents'
import { usePageTools } from './usePageTools'

/**
 * Asks whoever opens a form to log in, and again on the way back from a login that didn't come about; whoever gives up leaves the page.
 * Once the form has `begun`, something may be filled in there: then its submit asks.
 */
export function useLoginFirst(question: string, { begun, backurl }: { begun?: () => boolean; backurl?: string } = {}) {
  const { leave } = usePageTools()
  onPageShow(() => void (begun?.() || loggedIn(question, { ...kindQuestion, backurl, cancel: leave })))
}
