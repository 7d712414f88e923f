import { topPage, type StackPage } from '@/frame/stack'

/** Longer than the pause within a double touch, in ms, and further than the finger strays, in px. */
const SOON = 350
const NEAR = 20

/**
 * The second half of a double touch is meant for what the first one has touched. Where that has gone, or another page has come over it,
 * what has taken its place doesn't get it: the call to a customer who has just been won, for one.
 */
export function dropSecondTouches() {
  let last: { control: Element; page?: StackPage; time: number; x: number; y: number } | undefined
  function onClick(click: MouseEvent) {
    const { target, detail, timeStamp: time, clientX: x, clientY: y } = click
    // A key, or a script, presses a button without a place.
    if (!detail || !(target instanceof Element)) return
    const control = target.closest('button, a, label') ?? target
    const isSecond = last && time - last.time < SOON && Math.hypot(x - last.x, y - last.y) < NEAR
    if (isSecond && last?.control !== control && (!last?.control.isConnected || last.page !== topPage())) {
      click.stopPropagation()
      return click.preventDefault()
    }
    last = { control, page: topPage(), time, x, y }
  }
  addEventListener('click', onClick, true)
  onUnmounted(() => removeEventListener('click', onClick, true))
}
