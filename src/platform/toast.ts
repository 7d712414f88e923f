import { column } from '../frame/column'
import { mayTell, servedPage } from '../frame/errand'
import { topPage } from '../frame/stackPage'

export type ToastIcon = 'none' | 'success' | 'error'

// Fetched at the first message, not at start.
const vant = () => import('./vant/toast')
let told = false

const onceUnlocked = () =>
  new Promise<unknown>(resolve => (document.hidden ? document.addEventListener('visibilitychange', resolve, { once: true }) : resolve(undefined)))

/** A short text over the page. On a locked phone, or behind another app, it waits for its reader. */
export async function showToast(message: string, { icon = 'none', duration = 1500 }: { icon?: ToastIcon; duration?: number } = {}) {
  if (!message || !mayTell()) return
  told = true
  const { showToast } = await vant()
  await onceUnlocked()
  const type = { none: 'text', success: 'success', error: 'fail' } as const
  showToast({ message, duration, type: type[icon], iconPrefix: 'toast-mark', forbidClick: false, teleport: column(), wordBreak: 'break-word' })
}

/** Takes a message away before its time. */
export async function hideToast() {
  if (told) (await vant()).closeToast()
}

/**
 * A busy mark on the page that waits, below its way back. It stays until the function that it gives is called, or until the user leaves
 * the page; with `mask` the page can't be touched meanwhile.
 */
export function showLoading(text = '', { mask = false } = {}) {
  const page = servedPage()
  const mark = { text, mask }
  if (page === topPage()) page?.busy.push(mark)
  return () => {
    const place = page?.busy.indexOf(mark) ?? -1
    if (place >= 0) page?.busy.splice(place, 1)
  }
}
