/** How long the phone has to rest, in ms, before it counts as still. */
const REST = 500

let movedAt = -REST
let held = false

const moved = () => (movedAt = performance.now())

function release() {
  held = false
  moved()
}

function hold({ target }: Event) {
  held = true
  // What is touched may leave the page before the finger does.
  for (const end of ['touchend', 'touchcancel']) target?.addEventListener(end, release, { once: true, passive: true })
}

// Slides that turn by themselves keep nobody waiting: only what a finger or a wheel has set going counts, as long as it goes on.
window.addEventListener('scroll', () => isMoving() && moved(), { capture: true, passive: true })
window.addEventListener('wheel', moved, { capture: true, passive: true })
window.addEventListener('touchstart', hold, { capture: true, passive: true })

/** Whether a finger is on the screen, or something has just been scrolled. */
export const isMoving = () => held || performance.now() - movedAt < REST
