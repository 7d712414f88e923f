import { showModal, type ModalOptions } from '@/platform/dialog'
import { mayTell, onceInFront } from '@/frame/errand'
import { topPage } from '@/frame/stackPage'
import { hideToast, showToast } from '@/platform/toast'

export const showToastNone = (text: string, duration = 1500) => void showToast(text, { duration })
export const showToastSuccess = (text: string, duration = 1500) => void showToast(text, { icon: 'success', duration })

/** What the user reads when no answer came; some pages have the other one. */
export const networkError = '网络异常,请稍后重试!'
export const systemError = '系统错误,请稍后重试'
/** After a touch that has brought no sound. */
export const soundError = '播放失败,请稍后重试'

export interface Telling {
  /** What the user reads after a success in place of the reply's message; '' where the page itself shows it. */
  success?: string
  /** What the user reads when no answer came. */
  failed?: string
  /** For how long, in ms: 1500 unless told otherwise. */
  ms?: number | { success?: number; refusal?: number; failed?: number }
  /** A success has no tick. */
  plain?: boolean
  /** Shows it as `showPopMessage` does. */
  over?: boolean
}

/**
 * Tells the user how a write went, by default in the reply's words; true after a success. A refusal without any is told as well.
 * Of what hasn't been sent (`false`) there is nothing to tell.
 */
export function tellOutcome<Reply extends { status: string; message: string }>(
  reply: Reply | false | undefined,
  { success, failed = networkError, ms = {}, plain, over }: Telling = {},
): reply is Reply {
  if (reply === false) return false
  const outcome = !reply ? 'failed' : reply.status === 'success' ? 'success' : 'refusal'
  const text = !reply ? failed : outcome === 'success' ? (success ?? reply.message) : reply.message || systemError
  const duration = typeof ms === 'number' ? ms : ms[outcome]
  if (over) showPopMessage(outcome === 'success' ? 'success' : 'error', text, duration)
  else void showToast(text, { icon: outcome === 'success' && !plain ? 'success' : 'none', duration })
  return outcome === 'success'
}

/** Shows a text with a large mark over the page for `time` ms; a touch ends it. */
export function showPopMessage(type: 'success' | 'error', text: string, time = 3000) {
  const page = mayTell() ? topPage() : undefined
  if (!page) return
  // What was told before would lie over it.
  void hideToast()
  onceInFront(page, () => (page.message.value = { show: !page.message.value?.show, type, text, time }))
}

/** Asks a question after a touch; true when the user agrees. What was told before would lie over it. */
export function confirmed(question: string | ModalOptions) {
  if (mayTell()) void hideToast()
  return showModal({ title: '提示', ...(typeof question === 'string' ? { content: question } : question) })
}

/** A text that has to be confirmed. */
export const showAlert = (content: string) => void confirmed({ content, showCancel: false })
