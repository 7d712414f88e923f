/*
 * Drives the handlers of `useFollowing` by hand on a list with fixed sizes, and reads whether the
 * end is followed or away. `openList` begins with `toEnd`, since nothing is followed before it.
 */
import { expect, test } from 'vitest'
import { openWith } from '@/testing/page'

async function openList(pull: number) {
  const list = ref<HTMLElement | null>(null)
  const { made } = await openWith(() => useFollowing(list, { pull }), { view: () => h('div', { ref: list }) })
  // 500 px of a text of 2000 can be seen.
  Object.defineProperties(list.value!, { scrollHeight: { value: 2000 }, clientHeight: { value: 500 } })
  made.toEnd()
  const touch = (kind: 'touchstartPassive' | 'touchmovePassive', clientY: number) => made.on[kind]({ touches: [{ clientY }] } as unknown as TouchEvent)
  const scrollTo = (top: number) => {
    list.value!.scrollTop = top
    made.on.scrollPassive()
  }
  return { ...made, touch, scrollTo }
}

test('a finger stops the following by more than 10 px, counted from its highest point', async () => {
  const { state, touch, scrollTo, toEnd } = await openList(10)
  touch('touchstartPassive', 100)
  // Screen y grows downwards, so 90 is the highest point: 100 is 10 px below it and still allowed,
  // 101 is 11 and lets go.
  for (const y of [90, 95, 100]) touch('touchmovePassive', y)
  expect(state.follows).toBe(true)
  touch('touchmovePassive', 101)
  expect(state.follows).toBe(false)

  // At 900 the end is 2000 - 900 - 500 = 600 px off, beyond the 40 allowed; at 1500 it is 0, which
  // follows again.
  scrollTo(900)
  expect(state).toEqual({ follows: false, away: true })
  scrollTo(1500)
  expect(state).toEqual({ follows: true, away: false })
  scrollTo(900)
  toEnd()
  expect(state).toEqual({ follows: true, away: false })
})

test('any touch stops it where nothing is to be pulled, and so does a wheel that is turned up', async () => {
  const { state, on, touch, toEnd } = await openList(0)
  touch('touchstartPassive', 100)
  expect(state.follows).toBe(false)
  toEnd()
  on.wheelPassive({ deltaY: 5 } as WheelEvent)
  expect(state.follows).toBe(true)
  on.wheelPassive({ deltaY: -5 } as WheelEvent)
  expect(state.follows).toBe(false)
})
