/** How long a category rests at its end before a further swipe leaves it. */
const REST = 300

/**
 * Lets a swipe that goes on at an end of a category leaf to its neighbour: `leaf` gets 1 or -1 and tells whether there is
 * one. `index` is the photo on the screen. The page calls `arrived` when the photos have come, and hands the touches on.
 */
export function useLeafing(index: Ref<number>, count: () => number, leaf: (step: 1 | -1) => boolean) {
  const { after } = usePageTimers()
  const atStart = () => index.value === 0
  const atEnd = () => index.value === count() - 1

  let rested = false
  /** The touch has shown where it goes. */
  let decided = false
  let last = { clientX: 0, clientY: 0 }

  const rest = () => void after(REST, () => (rested = true))
  watch(index, () => count() > 1 && (atStart() || atEnd()) && rest())

  function swipe(toLater: boolean) {
    if (toLater) {
      if (rested && atEnd()) leaf(1)
      return
    }
    rested ||= count() > 1 && atStart()
    rested &&= atStart() && leaf(-1)
  }

  return {
    arrived: () => atEnd() && rest(),
    start({ touches: [touch] }: TouchEvent) {
      if (touch) last = touch
    },
    move({ touches: [touch] }: TouchEvent) {
      if (!touch || decided) return
      const [dx, dy] = [touch.clientX - last.clientX, touch.clientY - last.clientY]
      last = touch
      const sideways = Math.abs(dx) > Math.abs(dy)
      decided = sideways || Math.abs(dy) > 5
      if (sideways) swipe(dx < 0)
    },
    end: () => (decided = false),
  }
}
