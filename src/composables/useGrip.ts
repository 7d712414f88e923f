import type { Ref } from 'vue'

/** The middle of the fingers in the frame, and how far two of them are apart. */
interface Grip {
  x: number
  y: number
  apart: number
}

/** How much of its speed a thing keeps in a millisecond after it has been let go. */
const KEPT = 0.995

/**
 * Fingers that move something within a frame: `onMove` tells from where to where. Let go in motion, it glides on. A touch
 * that doesn't move stays a tap for what lies in the frame; the click after a move is swallowed.
 */
export function useGrip(frame: Readonly<Ref<HTMLElement | null>>, onMove: (from: Grip, to: Grip) => void) {
  /** Each finger's last event. */
  const fingers = new Map<number, PointerEvent>()
  const moving = ref(false)
  let isTap = true
  let speed = { x: 0, y: 0 }

  function grip(): Grip {
    const { left = 0, top = 0 } = frame.value?.getBoundingClientRect() ?? {}
    const [one = { clientX: left, clientY: top }, other = one] = fingers.values()
    return {
      x: (one.clientX + other.clientX) / 2 - left,
      y: (one.clientY + other.clientY) / 2 - top,
      apart: Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY) || 1,
    }
  }

  function pointerdown(event: PointerEvent) {
    if (event.isPrimary) {
      fingers.clear()
      isTap = true
    }
    fingers.set(event.pointerId, event)
    speed = { x: 0, y: 0 }
  }

  function pointermove(event: PointerEvent) {
    const last = fingers.get(event.pointerId)
    // A mouse may have been let go elsewhere.
    if (!last || !event.buttons) return
    if (isTap && Math.hypot(event.clientX - last.clientX, event.clientY - last.clientY) < 6) return
    isTap = false
    moving.value = true
    frame.value?.setPointerCapture(event.pointerId)
    const from = grip()
    fingers.set(event.pointerId, event)
    const to = grip()
    const ms = Math.max(1, event.timeStamp - last.timeStamp)
    speed = { x: (speed.x + (to.x - from.x) / ms) / 2, y: (speed.y + (to.y - from.y) / ms) / 2 }
    onMove(from, to)
  }

  function release(event: PointerEvent) {
    const last = fingers.get(event.pointerId)
    fingers.delete(event.pointerId)
    // A finger that has rested lets go without a push.
    if (!last || event.timeStamp - last.timeStamp > 60) speed = { x: 0, y: 0 }
    if (moving.value && !fingers.size) glide(performance.now())
  }

  const glide = (since: number) => requestAnimationFrame(now => {
    if (fingers.size) return
    const ms = Math.max(0, now - since)
    moving.value = Math.hypot(speed.x, speed.y) > 0.03
    if (!moving.value) return
    onMove({ x: 0, y: 0, apart: 1 }, { x: speed.x * ms, y: speed.y * ms, apart: 1 })
    speed = { x: speed.x * KEPT ** ms, y: speed.y * KEPT ** ms }
    glide(Math.max(now, since))
  })

  return {
    /** For the frame: `v-on="events"`. */
    events: {
      pointerdown,
      pointermove,
      pointerup: release,
      // The browser has taken the finger to scroll by itself.
      pointercancel(event: PointerEvent) {
        fingers.delete(event.pointerId)
        release(event)
      },
      dragstart: (event: Event) => event.preventDefault(),
      clickCapture: (event: Event) => isTap || event.stopPropagation(),
    },
    moving,
  }
}
