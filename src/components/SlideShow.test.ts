/*
 * Checks the two places where the index of a slide show has to be put right: past its last slide,
 * and when its items become fewer.
 */
import { h } from 'vue'
import { expect, test } from 'vitest'
import { openWith } from '@/testing/page'
import SlideShow from './SlideShow.vue'

test.each([375, 411.43])('after the last of twelve slides comes the first, on a phone %d px wide', async width => {
  const { page } = await openWith(() => ({}), { view: () => h(SlideShow, { items: [...'一二三四五六七八九十百千'] }, { default: ({ item }: { item: string }) => item }) })
  const track = page.find('.track')!
  Object.defineProperty(track, 'clientWidth', { value: Math.round(width) })
  track.getBoundingClientRect = () => new DOMRect(0, 0, width, 200)
  // Place 13 lies behind the twelve slides and shows the first again, whose own place is 1. With
  // `clientWidth` rounded to 411, a jump to 1 * 411 would miss the 411.43 that is expected.
  track.scrollLeft = 13 * width
  track.dispatchEvent(new Event('scroll'))
  expect(track.scrollLeft).toBeCloseTo(width)
})

test('of fewer items than before the first is shown where there is none at the old place', async () => {
  const { page, made } = await openWith(() => reactive({ index: 1, items: ['一', '二'] }), {
    view: now => h(SlideShow, { items: now.items, index: now.index, 'onUpdate:index': index => (now.index = index) }),
  })
  made.items = ['三']
  await page.settle()
  expect(made.index).toBe(0)
})
