/*
 * Mounts swiped pages and plays the browser's part by hand: a test sets `scrollLeft`, then sends
 * the events that a scroll would bring. `made` is the state from which the view is drawn, so an
 * index set there turns the page from outside, and a turn by the finger comes back to it through
 * the update handler.
 */
import { h } from 'vue'
import { expect, test } from 'vitest'
import { openWith } from '@/testing/page'
import ScrollArea from '../ScrollArea.vue'
import SwipePages from './SwipePages.vue'

const List = defineComponent({
  props: { ac: { type: String, required: true } },
  setup({ ac }) {
    const list = usePagedList('/x.php', () => ({ ac }), { list: [{ id: 0 }], total_page: 0 })
    return () => list.rows.map(({ id }) => h('p', id))
  },
})

test('lists side by side answer their own bottoms; a finger turns to the next one', async () => {
  const reply = ({ p }: Record<string, unknown>) => ({ list: [{ id: p }], total_page: 3 })
  const swipes: number[] = []
  const { page, made } = await openWith(() => reactive({ index: 0 }), {
    replies: { '/x.php one': reply, '/x.php two': reply },
    view: now => h(SwipePages, { modelValue: now.index, 'onUpdate:modelValue': index => (now.index = index), onSwipe: index => swipes.push(index) }, () =>
      ['one', 'two'].map(ac => h(ScrollArea, { class: ac }, () => h(List, { ac })))),
  })

  await page.scrollToBottom('.two')
  // Both lists have asked for their first page; the bottom of `.two` brings one more request, for
  // that list alone.
  expect([page.asked('/x.php one').length, page.asked('/x.php two').length]).toEqual([1, 2])

  const frame = page.find('.swipe-pages')!
  frame.getBoundingClientRect = () => new DOMRect(0, 0, 375, 600)
  made.index = 1
  await page.settle()
  // A turn by the model moves the frame but isn't told as a swipe.
  expect([frame.scrollLeft, swipes]).toEqual([375, []])

  frame.scrollLeft = 20
  for (const event of ['scroll', 'scrollend']) frame.dispatchEvent(new Event(event))
  await page.settle(120)
  expect([made.index, swipes]).toEqual([0, [0]])
})

test('Safari tells no end of a scroll: a finger that rests between two pages doesn\'t turn them', async () => {
  Reflect.deleteProperty(window, 'onscrollend')
  const { page, made } = await openWith(() => reactive({ index: 0 }), {
    view: now => h(SwipePages, { modelValue: now.index, 'onUpdate:modelValue': index => (now.index = index) }, () => [h('p'), h('p')]),
  })
  const frame = page.find('.swipe-pages')!
  frame.getBoundingClientRect = () => new DOMRect(0, 0, 375, 600)
  const touch = (type: string, touches: object[]) => frame.dispatchEvent(Object.assign(new Event(type), { touches }))
  touch('touchstart', [{}])
  // 300 of 375 px lie nearer to page 1, yet the index has to stay 0 until `touches` is empty.
  frame.scrollLeft = 300
  frame.dispatchEvent(new Event('scroll'))
  await page.settle(1000)
  expect(made.index).toBe(0)
  touch('touchend', [])
  await page.settle(120)
  expect(made.index).toBe(1)
})
