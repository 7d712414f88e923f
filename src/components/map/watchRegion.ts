import type { Map } from 'leaflet'

/** What moved the map: the user by one finger, the user by zooming, or the page. */
export type RegionCause = 'drag' | 'scale' | 'update'

/**
 * Tells the end of each change of the region, once for a whole gesture: a drag that turns into a pinch is one, and so is
 * the glide after it. Gives a way to announce the page's own moves.
 */
export function watchRegion(map: Map, tell: (cause: RegionCause) => void) {
  const box = map.getContainer()
  let cause: RegionCause | undefined
  let moving = false
  let fingers = 0

  function end() {
    if (!cause || moving || (fingers && cause !== 'update')) return
    const ended = cause
    cause = undefined
    tell(ended)
  }

  /** What still moves comes to its end before the next move begins. */
  function halt() {
    if (map._animatingZoom) map._onZoomTransitionEnd()
    else if (moving) map.stop()
  }

  /** A label may go below the finger that drags the map by it, when others come. From then on only the label hears of that. */
  function passOn({ target, type, touches }: TouchEvent) {
    if (target instanceof Node && !box.contains(target)) box.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { touches }))
  }

  function count({ target, type, touches }: TouchEvent) {
    if (type === 'touchstart' && target instanceof HTMLElement) {
      for (const next of ['touchmove', 'touchend', 'touchcancel'] as const) target.addEventListener(next, passOn, { passive: true })
    }
    // Leaflet would be deaf to new fingers while it ends a zoom, and glide on under them.
    if (type === 'touchstart' && (touches.length === 1 || map._animatingZoom)) halt()
    fingers = touches.length
    end()
  }
  for (const type of ['touchstart', 'touchend', 'touchcancel'] as const) box.addEventListener(type, count, { capture: true, passive: true })

  map.on('movestart', () => (moving = true))
  map.on('movestart drag', () => (cause ??= 'drag'))
  map.on('zoomstart', () => { if (cause !== 'update') cause = 'scale' })
  map.on('moveend', () => {
    moving = false
    end()
  })

  return function announce() {
    halt()
    // Two fingers that zoom have the map, and the end of that has to be told.
    if (fingers < 2) cause = 'update'
  }
}
