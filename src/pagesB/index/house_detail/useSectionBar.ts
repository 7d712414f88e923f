import { placeOf } from '@/frame/column'
import { isDrawing } from '@/frame/steps'
import { TOP, useProject } from './useProject'

/** Replies that have to be on the screen before the bar is made. */
const ENOUGH = 20
/** The header and the bar, with some air. */
const ABOVE = 140

/** The sections that stand in the bar, and where they are on the page. */
export function useSectionBar() {
  const page = usePageTools()
  const { loads, deep } = useProject()
  let boxes: HTMLElement[] = []
  let entries: { name: string; element: HTMLElement; top: number; bottom: number }[] = []
  const names = shallowRef<string[]>([])
  const current = ref(-1)
  /** A touch of the bar has set the mark: it stays while the page moves there. */
  let held = () => {}
  let isHeld = false

  function place(element: HTMLElement) {
    const { top, height } = placeOf(element)
    const from = Math.trunc((page.scroller?.scrollTop ?? 0) + top)
    return { top: from, bottom: Math.trunc(from + height), height }
  }

  // Called once the phone has laid the page out, and whenever something that comes late or is unfolded moves all below it.
  const resized = new ResizeObserver(() => {
    entries = boxes.map(element => ({ name: element.dataset.bar ?? '', element, ...place(element) })).filter(({ top, height }) => top && height)
    const now = entries.map(({ name }) => name)
    // Places change often, names seldom.
    if (now.join() !== names.value.join()) names.value = now
  })
  onBeforeUnmount(() => resized.disconnect())

  function build() {
    boxes = [...(page.scroller?.querySelectorAll<HTMLElement>('[data-bar]') ?? [])]
    const content = boxes[0]?.parentElement
    if (content) resized.observe(content)
  }
  const stop = watchEffect(() => {
    if (loads.value >= ENOUGH) {
      build()
      stop()
    }
  }, { flush: 'post' })

  onPageScroll(({ scrollTop }) => {
    if (scrollTop <= TOP) current.value = -1
    else if (!isHeld) {
      // Where a touch of the bar puts a section, it is the one that is read.
      const line = Math.ceil(scrollTop) + ABOVE
      const at = entries.findIndex(({ top, bottom }) => top <= line && line <= bottom)
      if (at >= 0) current.value = at
    }
  })

  let frame = 0
  const stay = () => cancelAnimationFrame(frame)
  onBeforeUnmount(stay)

  /** Moves the page to an element within `ms`. */
  function moveTo(element: Element | null | undefined, ms: number) {
    const { scroller } = page
    if (!scroller || !(element instanceof HTMLElement)) return
    const from = scroller.scrollTop
    const began = performance.now()
    const step = (now: number) => {
      const share = Math.min(1, Math.max(0, (now - began) / ms))
      // Sections get their height when they are drawn, so it looks again until then, or until the user goes on.
      scroller.scrollTop = from + (place(element).top - ABOVE - from) * share
      if (now - began < ms + 100 || isDrawing()) frame = requestAnimationFrame(step)
    }
    stay()
    frame = requestAnimationFrame(step)
    for (const move of ['touchstart', 'wheel']) scroller.addEventListener(move, stay, { once: true, passive: true })
  }

  function go(index: number) {
    current.value = index
    held()
    isHeld = true
    held = page.after(500, () => (isHeld = false))
    moveTo(entries[index]?.element, 150)
  }

  const anchor = page.text('maodian')
  if (anchor) page.after(1500, () => moveTo(page.scroller?.querySelector(`.${CSS.escape(anchor)}`), 300))

  return { names, shown: deep, current, go }
}
