/*
 * Runs the place keeper on a page whose layout is mere arithmetic: a list of heights and one
 * scroll position, from which each rectangle is worked out anew. The tests scroll or change
 * heights, then read where the second part lies. Setting the scroll position tells nobody, so the
 * helpers send the events.
 */
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { topPage } from '@/frame/stack'
import { openWith } from '@/testing/page'
import { useSteadyPlace } from './useSteadyPlace'

/** A page in a window of 800 px, in a browser that holds no place by itself; its parts have these heights. */
async function openParts(...heights: number[]) {
  let resized = () => {}
  let place = 0
  const end = () => Math.max(0, heights.reduce((sum, height) => sum + height, 0) - 800)
  const topOf = (index: number) => heights.slice(0, index).reduce((sum, height) => sum + height, 0) - place
  const Observer = class {
    constructor(listener: () => void) {
      resized = listener
    }

    observe() {}
    disconnect() {}
  }
  await openWith(
    () => {
      const content = ref<HTMLElement | null>(null)
      vi.stubGlobal('CSS', { supports: () => false })
      vi.stubGlobal('ResizeObserver', Observer)
      useSteadyPlace(content)
      // The composable asks for CSS support and makes its observer during the call, so the stubs
      // needn't outlive it.
      vi.unstubAllGlobals()
      return { content }
    },
    { view: ({ content }) => h('div', { ref: content, class: 'parts' }, heights.map(() => h('p'))) },
  )
  for (const [index, part] of document.querySelectorAll('.parts p').entries()) {
    part.getBoundingClientRect = () => new DOMRect(0, topOf(index), 375, heights[index])
  }
  const scroller = topPage()?.scroller
  if (!scroller) throw new Error('The page has no area that scrolls')
  Object.defineProperty(scroller, 'scrollTop', { get: () => place, set: (to: number) => (place = Math.min(end(), Math.max(0, to))) })
  const scrolled = () => topPage()?.events.emit('scroll', { scrollTop: place })
  return {
    topOf,
    scroll(to: number) {
      scroller.scrollTop = to
      scrolled()
    },
    /** Parts get other heights, and the browser tells of it: first of a scroll that is due, then of the sizes. */
    grow(changes: Record<number, number>, isScrolling = false) {
      Object.assign(heights, changes)
      if (isScrolling) scrolled()
      resized()
    },
  }
}

test('what is read stays where it is, whether or not the page scrolls while something comes above it', async () => {
  const page = await openParts(300, 900, 900)
  page.scroll(350)
  page.grow({ 0: 420 })
  // The scroll event corrects 80 px, from 470 to 550; the sizes that follow find nothing left to
  // do.
  page.grow({ 0: 500 }, true)
  expect(page.topOf(1)).toBe(-50)
})

test('at the end of a page that is too short for it, the place is found again once the page is longer', async () => {
  const page = await openParts(300, 500, 300)
  page.scroll(300)
  // The second part sinks by 150 px, but a page of 1150 px ends at 350: 50 px are made good and
  // 100 stay owed.
  page.grow({ 0: 450, 2: 200 })
  expect(page.topOf(1)).toBe(100)
  page.grow({ 2: 900 })
  expect(page.topOf(1)).toBe(0)
})

test('a finger that moves the page has the last word', async () => {
  const page = await openParts(300, 500, 300)
  page.scroll(300)
  page.grow({ 0: 450, 2: 200 })
  // The page is no longer at the 350 where it was left, so the 100 px owed are dropped.
  page.scroll(320)
  page.grow({ 2: 900 })
  expect(page.topOf(1)).toBe(130)
})
