import { appEvents } from '@/frame/events'
import { closeOthers } from '@/frame/stack'
import { removeStorage } from '@/platform/storage'
import { setLoginUser } from './ownTexts'

const ofAccount = ['house_history', 'usedhouse_history', 'article_history', 'video_history', 'units_history']
const ofPerson = ['univerifyPhone', 'wxPhone', 'chkphone', 'housePk', 'unitsPk', 'ai-msglist']

/**
 * Forgets the user on this phone, also the pages that were loaded for them below the one on top. When only the account
 * has been closed, what belongs to the person stays. Nobody else gets to use what stays on the phone.
 */
export function logOut({ closed = false } = {}) {
  for (const key of closed ? ofAccount : [...ofAccount, ...ofPerson]) removeStorage(key)
  setLoginUser()
  appEvents.emit('user-exit', { exit: true })
  closeOthers()
}
