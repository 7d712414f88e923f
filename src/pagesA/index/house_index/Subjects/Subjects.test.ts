/*
 * Mounts the widget of themes alone and checks where its cards lie and which tab is marked. open
 * wraps the page with two helpers: places reads the position of the cards from their class and
 * style, and turn plays a finger's touch from start to end.
 */
import { expect, test } from 'vitest'
import { openWidget } from '@/testing/widget'
import Subjects from '../Subjects.vue'

const subject = (name: string, count: number, checked = false) => ({
  name, checked, title: `${name}标题`, desc: '', bgimg: '', url: '', counts: count,
  lists: Array.from({ length: count }, (_, index) => ({ url: '', thumb: '', hname: String(index), price: '' })),
})

async function open(...subjects: object[]) {
  const { page } = await openWidget(Subjects, { subjects })
  // Looked up anew on each call, so that the helpers follow a change of theme.
  const shown = () => page.all('.carousel').at(-1)
  return {
    ...page,
    /** How far each card lies from the middle, "-" for those out of sight. */
    places: () => [...(shown()?.querySelectorAll<HTMLElement>('button') ?? [])].map(card => (card.className === 'last' ? '-' : Number(card.style.getPropertyValue('--left')))),
    async turn(...xs: number[]) {
      const touch = (type: string, ...touches: object[]) => shown()?.dispatchEvent(Object.assign(new Event(type), { touches }))
      // The first x starts the touch and the others move it; a single x is a touch without
      // movement.
      xs.forEach((clientX, index) => touch(index ? 'touchmove' : 'touchstart', { clientX }))
      touch('touchend')
      await page.settle()
    },
  }
}

// Five cards have index 2 in the middle with a neighbour on either side; with two or three cards
// the neighbours are out of sight.
test.each([[0, []], [1, ['-']], [2, ['-', 0]], [3, ['-', 0, '-']], [5, ['-', -1, 0, 1, '-']]])('%i cards lie around the middle', async (count, places) => {
  expect((await open(subject('江景', count))).places()).toEqual(places)
})

test('a finger turns the cards by one, also when it doesn\'t move; a touch on the tab lays them out anew', async () => {
  const page = await open(subject('江景', 5), subject('学区', 5, true))
  expect(page.text()).toContain('学区标题')
  await page.turn(100, 120)
  // A move to the right brings the card before into the middle, index 1 instead of 2.
  expect(page.places()).toEqual([-1, 0, 1, '-', '-'])
  await page.turn(100, 120, 90)
  await page.turn(100)
  // Two turns forward, from index 1 to 3: the first touch ends left of its start, the second
  // doesn't move at all.
  expect(page.places()).toEqual(['-', '-', -1, 0, 1])
  await page.tap('学区')
  expect(page.places()).toEqual(['-', -1, 0, 1, '-'])
})

test('without a chosen theme the first is shown and no tab is marked', async () => {
  const page = await open(subject('江景', 1), subject('学区', 1))
  expect([page.text().includes('江景标题'), page.find('[aria-selected="true"]')]).toEqual([true, null])
  await page.tap('学区')
  expect(page.find('[aria-selected="true"]')?.textContent).toBe('学区')
})
