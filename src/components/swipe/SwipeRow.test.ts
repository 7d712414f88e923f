/*
 * Moves a finger over two removable rows and looks at which of them stand open. `open` mounts them
 * and hands out the page's helpers with three more: a swipe made of pointer events, the state of
 * both rows, and `touched`, in which buttons and removals leave their names in order.
 */
import { h } from 'vue'
import { expect, test } from 'vitest'
import { openWith } from '@/testing/page'
import SwipeRow from './SwipeRow.vue'

/** Two rows; each of their buttons tells when it was touched. */
async function open() {
  const touched: string[] = []
  const { page } = await openWith(() => ({}), {
    view: () => ['first', 'second'].map(name => h(SwipeRow, { onRemove: () => touched.push(`remove ${name}`) }, () => h('button', { onClick: () => touched.push(name) }, name))),
  })
  // Handlers hear nothing from the moment in which they were made.
  await page.settle(1)
  return {
    ...page,
    touched,
    async swipe(name: string, aside: number, along: number, end = 'pointerup') {
      const row = page.find(name)!
      // The finger starts at 300, 300, and `part` is how much of its way it has gone: -50 aside
      // passes x 290 and 270 and ends at 250.
      const finger = (type: string, part: number) =>
        row.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, buttons: 1, clientX: 300 + aside * part, clientY: 300 + along * part }))
      finger('pointerdown', 0)
      for (const part of [0.2, 0.6, 1]) finger('pointermove', part)
      finger(end, 1)
      await page.settle()
    },
    open: () => page.all('.front').map(row => row.style.translate === '-70px'),
  }
}

// The edges of the rule: 50 px to the left suffice, 49 don't; the way up or down may equal the way
// aside, but 61 against 60 is too much.
test.each([
  ['50 px to the left', [-50, 0], true],
  ['as far up as aside', [-60, -60], true],
  ['less than 50 px', [-49, 0], false],
  ['further down than aside', [-60, 61], false],
  ['to the right', [90, 0], false],
] as const)('a finger that goes %s', async (_, [aside, along], opens) => {
  const page = await open()
  await page.swipe('first', aside, along)
  expect(page.open()).toEqual([opens, false])
})

test('no two rows stand open, and the touch that closes one opens nothing else', async () => {
  const page = await open()
  await page.swipe('first', -80, 0)
  await page.swipe('second', -80, 0)
  expect(page.open()).toEqual([false, true])

  // A swipe of no length is a finger put down and lifted, and the tap stands for its click. The
  // open row closes and swallows that click; the next one reaches the button.
  await page.swipe('second', 0, 0)
  await page.tap('second')
  expect([page.open(), page.touched]).toEqual([[false, false], []])
  await page.swipe('second', 0, 0)
  await page.tap('second')
  expect(page.touched).toEqual(['second'])
})

test('a list that scrolls takes the finger away; the button deletes and closes its row', async () => {
  const page = await open()
  await page.swipe('first', -80, 0, 'pointercancel')
  expect(page.open()).toEqual([false, false])
  await page.swipe('first', -80, 0)
  await page.tap(page.all('.remove')[0]!)
  expect([page.open(), page.touched]).toEqual([[false, false], ['remove first']])
})
