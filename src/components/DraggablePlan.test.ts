/*
 * Plays pointer events against a mounted plan and reads where it went, how large it is, how often
 * it was clicked and how far the page scrolled. `open` fixes the sizes and returns the finger, a
 * whole drag and the readers. With 1000 by 800 in 300 by 200, the offset runs from 0 to -700
 * across and from 0 to -600 down, which gives the expected edges.
 */
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { openWith } from '@/testing/page'
import DraggablePlan from './DraggablePlan.vue'

type Place = [x: number, y: number]

/** A plan of 1000 by 800 in a frame of 300 by 200. */
async function open(props: object) {
  const onClick = vi.fn()
  const { page } = await openWith(() => ({}), { view: () => h(DraggablePlan, { src: '/plan.png', onClick, ...props }) })
  // Handlers hear nothing from the moment in which they were made.
  await page.settle(1)
  const frame = page.find('.draggable-plan')!
  const picture = page.find('.picture')!
  Object.defineProperties(frame, { clientWidth: { value: 300 }, clientHeight: { value: 200 }, setPointerCapture: { value: () => {} } })
  Object.defineProperties(picture, { offsetWidth: { value: 1000 }, offsetHeight: { value: 800 } })
  let timeStamp = 0
  const finger = (type: string, [clientX, clientY]: Place, pointerId = 1) => {
    const event = new PointerEvent(type, { bubbles: true, isPrimary: pointerId === 1, buttons: 1, pointerId, clientX, clientY })
    // Events lie 100 ms apart, so the pointerup of a drag comes 100 ms after the last move at the
    // same place, which is what makes the finger rest.
    frame.dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: (timeStamp += 100) }))
  }
  return {
    finger,
    /** A finger that rests before it lets go, so that nothing glides on. */
    async drag(...places: Place[]) {
      places.forEach((place, index) => finger(index ? 'pointermove' : 'pointerdown', place))
      finger('pointerup', places.at(-1)!)
      frame.dispatchEvent(new MouseEvent('click', { bubbles: true }))
      await page.settle()
    },
    clicks: () => onClick.mock.calls.length,
    scrolled: () => page.find('.draggable-plan')!.closest('.page-scroll')!.scrollTop,
    async look() {
      await page.settle()
      return [picture.style.translate, picture.style.scale]
    },
  }
}

test('a plan follows the finger from its start as far as its edges; only a touch without a move is a tap', async () => {
  const plan = await open({ x: 40, y: -100 })
  await plan.drag([200, 100], [197, 100])
  // Three px are too few for a drag: the offset stays, even at 40 past the edge, and the click
  // counts.
  expect([await plan.look(), plan.clicks()]).toEqual([['40px -100px', '1'], 1])
  await plan.drag([200, 100], [150, 130])
  expect([await plan.look(), plan.clicks()]).toEqual([['-10px -70px', '1'], 1])
  await plan.drag([200, 100], [900, 900])
  expect(await plan.look()).toEqual(['0px 0px', '1'])
  await plan.drag([200, 100], [-900, -900])
  expect(await plan.look()).toEqual(['-700px -600px', '1'])
})

test('where the plan ends, the finger scrolls the page', async () => {
  const plan = await open({ y: -500 })
  await plan.drag([200, 100], [200, 50], [200, -150])
  // Of 250 px upward, 100 take the plan from -500 to its edge at -600, and the other 150 scroll
  // the page.
  expect([await plan.look(), plan.scrolled()]).toEqual([['0px -600px', '1'], 150])
  await plan.drag([200, 100], [200, 140])
  expect([await plan.look(), plan.scrolled()]).toEqual([['0px -560px', '1'], 150])
})

test.each([[true, ['-200px -100px', '2']], [false, ['0px 0px', '1']]])('two fingers enlarge what lies between them: %s', async (pinch, look) => {
  const plan = await open({ pinch })
  plan.finger('pointerdown', [150, 100])
  plan.finger('pointerdown', [250, 100], 2)
  plan.finger('pointermove', [100, 100])
  // The distance grows from 100 to 200, so the scale is 2. The middle stays at 200, 100, hence the
  // offsets 200 - 2 * 200 = -200 and 100 - 2 * 100 = -100.
  plan.finger('pointermove', [300, 100], 2)
  expect(await plan.look()).toEqual(look)
})
