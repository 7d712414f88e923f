/*
 * Hands `useArrivals` two overlapping lists in turn and looks at the result between animation
 * frames, to tell what is there at once from what comes later.
 */
import { expect, test } from 'vitest'
import { effectScope, nextTick, shallowRef } from 'vue'
import { useArrivals } from './useArrivals'

const frame = () => new Promise(requestAnimationFrame)

test('new rows come a few a frame, those that stay are there all the time, and others go at once', async () => {
  const rows = shallowRef<{ id: number; count: number }[]>([])
  const list = (from: number, to: number, count: number) => Array.from({ length: to - from }, (_, index) => ({ id: from + index, count }))
  const there = effectScope().run(() => useArrivals(() => rows.value, ({ id }) => id))
  const ids = () => there?.value.map(({ id }) => id)

  rows.value = list(0, 80, 1)
  await nextTick()
  await frame()
  expect(ids()?.length).toBeGreaterThan(0)
  expect(ids()?.length).toBeLessThan(80)
  // Twenty rows come a frame, so 80 need four. One has passed; five more are enough.
  for (let times = 0; times < 5; times++) await frame()
  expect(there?.value).toEqual(list(0, 80, 1))

  rows.value = list(70, 100, 2)
  await nextTick()
  // Before any frame, rows 70 to 79 already carry the new count, and 0 to 69 are gone.
  expect(there?.value).toEqual(list(70, 80, 2))
  for (let times = 0; times < 5; times++) await frame()
  expect(there?.value).toEqual(list(70, 100, 2))
})
