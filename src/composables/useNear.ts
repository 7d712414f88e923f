import type { InjectionKey } from 'vue'
import { drawAtRest, drawFirst, drawInSteps } from '@/frame/steps'
import { useScrollingArea } from './pageEvents'

/** Set on a long page that is drawn part by part. */
export const inTurnKey: InjectionKey<boolean> = Symbol('in turn')

/** How far ahead of the screen, above and below, in parts of its height. */
const AHEAD = '150%'

/**
 * Whether it is time to draw what a box shows: within `<in-turn near>` once the box comes near the screen, or the phone has
 * nothing else to do; elsewhere at once.
 */
export function useNear(box: Readonly<Ref<HTMLElement | null>>) {
  const waits = inject(inTurnKey, false)
  const near = ref(!waits)
  if (!waits) return near

  const area = useScrollingArea()
  const draw = () => {
    near.value = true
    return end()
  }
  let stop = () => {}
  const end = () => {
    for (const observer of observers) observer.disconnect()
    stop()
    return false
  }
  let isNear = false
  let isSeen = false
  function queue() {
    stop()
    if (isSeen) stop = drawFirst(draw)
    else stop = isNear ? drawInSteps(draw) : drawAtRest(draw)
  }
  const observe = (margin: string, tell: (isIn: boolean) => void) =>
    new IntersectionObserver(
      entries => {
        tell(entries.at(-1)?.isIntersecting ?? false)
        queue()
      },
      { root: area.scroller, rootMargin: `${margin} 0px` },
    )
  // Whoever scrolls fast comes to boxes while others, already passed, still wait for their turn.
  const observers = [observe(AHEAD, isIn => (isNear = isIn)), observe('0%', isIn => (isSeen = isIn))]
  onMounted(() => (stop = drawAtRest(draw)))
  watch(box, element => element && !near.value && observers.forEach(observer => observer.observe(element)), { flush: 'post', immediate: true })
  onBeforeUnmount(end)
  return near
}
