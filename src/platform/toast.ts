import { column } from './column'

export type ToastIcon = 'none' | 'success' | 'error'

// Fetched at the first message, not at start.
const vant = () => import('./vant/toast')

let shown: 'message' | 'loading' | undefined

/** A short text over the page. */
export async function showToast(message: string, { icon = 'none', duration = 1500 }: { icon?: ToastIcon; duration?: number } = {}) {
  if (!message) return
  shown = 'message'
  const { showToast } = await vant()
  const type = { none: 'text', success: 'success', error: 'fail' } as const
  showToast({ message, duration, type: type[icon], forbidClick: false, teleport: column(), wordBreak: 'break-word' })
}

/** A busy mark that stays until it is hidden; with `mask` nothing can be touched meanwhile. */
export async function showLoading(message = '', { mask = false } = {}) {
  shown = 'loading'
  const { showLoadingToast } = await vant()
  if (shown === 'loading') showLoadingToast({ message, duration: 0, forbidClick: mask, teleport: column() })
}

/** Takes the busy mark down, and leaves a message that has come since. */
export async function hideLoading() {
  if (shown !== 'loading') return
  shown = undefined
  const { closeToast } = await vant()
  if (!shown) closeToast()
}
