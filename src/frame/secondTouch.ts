/** Longer than the pause within a double touch, in ms, and further than the finger strays, in px. */
const SOON = 350
const NEAR = 20

interface Touch {
  control: Element
  time: number
  x: number
  y: number
}

/** What was touched has gone or been covered. What has only moved on, as in a wheel or by scrolling, leaves the next thing to the finger. */
function isTaken({ control, x, y }: Touch) {
  if (control.contains(document.elementFromPoint(x, y))) return false
  const { width, left, right, top, bottom } = control.getBoundingClientRect()
  const isHere = x >= left && x <= right && y >= top && y <= bottom
  return !width || isHere || control.closest('.page[aria-hidden=true]') !== null
}

/**
 * The second half of a double touch is meant for what the first one has touched. Where that has gone, or something has come over it, what
 * a finger finds in its place doesn't get it: the call to a customer who has just been won, or a message that a touch ends.
 */
export function dropSecondTouches() {
  let last: Touch | undefined
  function onClick(click: MouseEvent) {
    const { target, detail, timeStamp: time, clientX: x, clientY: y } = click
    // A key, or a script, presses a button without a place.
    if (!detail || !(target instanceof Element)) return
    const control = target.closest('button, a, label') ?? target
    const isSecond = last && time - last.time < SOON && Math.hypot(x - last.x, y - last.y) < NEAR
    if (last && isSecond && isTaken(last)) {
      click.stopPropagation()
      return click.preventDefault()
    }
    last = { control, time, x, y }
  }
  addEventListener('click', onClick, true)
  onUnmounted(() => removeEventListener('click', onClick, true))
}
