import { showModal } from '@/platform/dialog'
import { showToast } from '@/platform/toast'

export const showToastNone = (text: string, duration = 1500) => void showToast(text, { duration })
export const showToastSuccess = (text: string, duration = 1500) => void showToast(text, { icon: 'success', duration })

/** Shows what a reply says: with the tick when it went well. */
export const showReply = ({ status, message }: { status: string; message: string }, duration = 2500) =>
  void showToast(message, { icon: status === 'success' ? 'success' : 'none', duration })

/** Whether a write went well; the reason for a refusal is shown. */
export function succeeded<Reply extends { status: string; message: string }>(reply: Reply | undefined, duration?: number): reply is Reply {
  if (reply && reply.status !== 'success') showToastNone(reply.message, duration)
  return reply?.status === 'success'
}

/** Tells the user how a write went, also when no answer came; true after a success. */
export function toldOutcome(reply: { status: string; message: string } | undefined) {
  if (reply) showReply(reply, 1500)
  else showToastNone('网络异常,请稍后重试!')
  return reply?.status === 'success'
}

/** Asks a question; true when the user agrees. */
export const confirmed = (question: string) => showModal({ title: '提示', content: question })

/** A text that has to be confirmed. */
export const showAlert = (content: string) => void showModal({ title: '提示', content, showCancel: false })

/** The line at the end of a list that has no more rows. */
export function commonTipNoData(page: { showLoading: number; loadingText: string }, ms = 1500, text = '没有了...') {
  Object.assign(page, { showLoading: 1, loadingText: text })
  setTimeout(() => (page.showLoading = 0), ms)
}
