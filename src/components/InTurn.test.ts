/*
 * Checks that parts drawn one after the other end up complete, in order and without doubles, and
 * which of them are drawn first while a finger is down. The first two tests change reactive data
 * and compare the whole text. The last one drives the drawing by hand through a stubbed
 * IntersectionObserver, touch events and a shifted clock.
 */
import { createCommentVNode, h, reactive } from 'vue'
import { expect, test, vi } from 'vitest'
import { openWith } from '@/testing/page'
import CardSection from './CardSection.vue'
import InTurn from './InTurn.vue'

test('parts that are drawn one after the other follow what they show', async () => {
  const { page, made } = await openWith(() => reactive({ rows: ['一', '二', '三', '四'], end: '完' }), {
    view: now => h(InTurn, null, { default: () => [...now.rows.map(row => h('i', { key: row }, row)), h('b', now.end)] }),
  })
  expect(page.text()).toBe('一二三四完')
  made.end = '末'
  await page.settle()
  expect(page.text()).toBe('一二三四末')
  made.rows = ['四', '五', '一', '二', '六', '七']
  await page.settle()
  expect(page.text()).toBe('四五一二六七末')
})

test('parts that come and go with others between them are drawn once', async () => {
  const { page, made } = await openWith(() => reactive({ first: true, last: true }), {
    // A part that is away leaves a comment node in its place, and the middle one has no key, so
    // keyed and unkeyed parts are matched side by side.
    view: now => h(InTurn, null, { default: () => [now.first ? h('i', { key: 0 }, '一') : createCommentVNode(), h('i', '二'), h('i', { key: 1 }, '三'), now.last ? h('i', { key: 2 }, '四') : createCommentVNode()] }),
  })
  expect(page.text()).toBe('一二三四')
  Object.assign(made, { first: false, last: false })
  await page.settle()
  expect(page.text()).toBe('二三')
})

test('while a finger is on the screen, only the cards that come near it are drawn, those on it first; the others follow once it rests', async () => {
  // Each observer made is kept with its margin and a way to say that its card has come into the
  // area.
  const areas: { margin: string; comes: () => void }[] = []
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(tell: (entries: object[]) => void, { rootMargin }: { rootMargin: string }) {
        areas.push({ margin: rootMargin, comes: () => tell([{ isIntersecting: true }]) })
      }

      observe() {}
      disconnect() {}
    },
  )
  // The finger has to be down before the page opens, or the cards would be drawn without waiting
  // for it.
  document.body.dispatchEvent(new Event('touchstart', { bubbles: true }))
  const drawn: string[] = []
  const card = (title: string) => h(CardSection, { title }, { default: () => (drawn.push(title), `第${title}`) })
  const { page } = await openWith(() => ({}), { view: () => h(InTurn, { near: true }, { default: () => ['一', '二', '三'].map(card) }) })
  expect(page.text()).toBe('一二三')
  const onScreen = areas.filter(({ margin }) => margin.startsWith('0%'))
  const near = areas.filter(area => !onScreen.includes(area))
  near[1]?.comes()
  near[2]?.comes()
  onScreen[2]?.comes()
  await page.settle()
  // The second card came near first, yet the third is drawn first because it is on the screen. The
  // first card shows only its title.
  expect([page.text(), drawn[0]]).toEqual(['一二第二三第三', '三'])
  document.body.dispatchEvent(new Event('touchend'))
  await page.settle()
  expect(page.text()).toBe('一二第二三第三')
  const now = performance.now()
  // Lifting the finger isn't enough: the first card is drawn only once the clock has moved on,
  // here by 1000 ms.
  vi.spyOn(performance, 'now').mockReturnValue(now + 1000)
  await page.settle()
  expect(page.text()).toBe('一第一二第二三第三')
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})
