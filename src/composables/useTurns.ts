import type { Ref } from 'vue'
import { onPageSeen } from './onPageSeen'
import { usePageTimers } from './usePageTimers'

/** Calls `turn` every `ms`, or never with 0, as long as the page is in front and the element on the screen. `rest` and `go` are for a finger that holds it. */
export function useTurns(element: Readonly<Ref<HTMLElement | null>>, ms: number, turn: () => void) {
  const { every } = usePageTimers()
  let rest = () => {}

  function isSeen() {
    const { top = 0, bottom = 0 } = element.value?.getBoundingClientRect() ?? {}
    return bottom >= 0 && top <= innerHeight
  }

  function go() {
    rest()
    if (ms) rest = every(ms, 'hide', () => isSeen() && turn())
  }

  onPageSeen(go)
  return { go, rest: () => rest() }
}
