/** Longer than the pause within a double touch, in ms, and further than the finger strays, in px. */
const SOON = 350
const NEAR = 20

/**
 * The second half of a double touch is meant for what the first one has touched. Where that has gone, or something has come over it, what
 * a finger finds in its place doesn't get it: the call to a customer who has just been won, or a message that a touch ends.
 */
export function dropSecondTouches() {
  let last: { control: Element; time: number; x: number; y: number } | undefined
  function onClick(click: MouseEvent) {
    const { target, detail, timeStamp: time, clientX: x, clientY: y } = click
    // A key, or a script, presses a button without a place.
    if (!detail || !(target instanceof Element)) return
    const control = target.closest('button, a, label') ?? target
    const isSecond = last && time - last.time < SOON && Math.hypot(x - last.x, y - last.y) < NEAR
    // The next line of a wheel that has turned on is meant, too.
    const isBeside = control.parentElement === last?.control.parentElement
    if (last && isSecond && !isBeside && !last.control.contains(document.elementFromPoint(last.x, last.y))) {
      click.stopPropagation()
      return click.preventDefault()
    }
    last = { control, time, x, y }
  }
  addEventListener('click', onClick, true)
  onUnmounted(() => removeEventListener('click', onClick, true))
}
