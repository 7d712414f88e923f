import type { InjectionKey } from 'vue'
import { drawAtRest, drawInSteps } from '@/platform/steps'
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
    observer.disconnect()
    stop()
    return false
  }
  const observer = new IntersectionObserver(
    (entries) => {
      stop()
      stop = entries.at(-1)?.isIntersecting ? drawInSteps(draw) : drawAtRest(draw)
    },
    { root: area.scroller, rootMargin: `${AHEAD} 0px` },
  )
  onMounted(() => (stop = drawAtRest(draw)))
  watch(box, element => element && !near.value && observer.observe(element), { flush: 'post', immediate: true })
  onBeforeUnmount(end)
  return near
}
