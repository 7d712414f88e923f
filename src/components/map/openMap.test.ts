/*
 * Drives `openMap` in a box of a phone's size with made-up touches and clicks, and watches what it
 * reports and where it ends up. Timers are run to their end by hand, so that a glide or a late
 * callback has happened before anything is compared.
 */
import { expect, test, vi } from 'vitest'
import { openMap } from './openMap'

// Here a map glides.
vi.hoisted(() => vi.stubGlobal('matchMedia', () => ({ matches: false })))

test('a map that is closed while it glides is at peace', () => {
  vi.useFakeTimers()
  const box = document.body.appendChild(document.createElement('div'))
  Object.defineProperties(box, { clientWidth: { value: 375 }, clientHeight: { value: 600 } })
  const tell = vi.fn()
  const map = openMap(box, { longitude: 108.1, latitude: 32.3 }, tell)
  const look = vi.fn()
  map.watchSight(look)
  map.goTo({ longitude: 108.101, latitude: 32.3 })
  // Forgets the calls up to here, since only those after closing matter.
  look.mockClear()

  map.close()
  vi.runAllTimers()
  expect(look).not.toHaveBeenCalled()
  expect(tell).not.toHaveBeenCalled()
})

test('a map that is dragged by a label goes on with the finger when the label gives way to others', () => {
  const box = document.body.appendChild(document.createElement('div'))
  Object.defineProperties(box, { clientWidth: { value: 375 }, clientHeight: { value: 600 } })
  const tell = vi.fn()
  const map = openMap(box, { longitude: 108.1, latitude: 32.3 }, tell)
  const label = map.pane.appendChild(document.createElement('button'))
  // A plain `Event` has no `touches`, so they are put on it; without positions the list is empty,
  // as when the last finger lifts.
  const touch = (type: string, ...at: number[]) =>
    label.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { touches: at.map(clientX => ({ clientX, clientY: 0 })) }))
  const west = () => map.region().southwest.longitude
  const before = west()
  touch('touchstart', 100)
  touch('touchmove', 110)
  const way = west() - before
  label.remove()
  // A browser keeps sending a touch to the element where it began, even once that is removed and
  // its events no longer bubble to the map.
  touch('touchmove', 150)
  touch('touchend')
  vi.runAllTimers()
  // The first 10 px moved the map by `way`; at 150 the finger is 50 px from its start, five times
  // as far.
  expect((west() - before) / way).toBeCloseTo(5)
  expect(tell.mock.calls).toEqual([['drag']])
})

test('of a double touch that has closed something over the map, the second half neither zooms nor touches a label', () => {
  const box = document.body.appendChild(document.createElement('div'))
  Object.defineProperties(box, { clientWidth: { value: 375 }, clientHeight: { value: 600 } })
  const map = openMap(box, { longitude: 108.1, latitude: 32.3, scale: 14 }, () => {})
  const label = map.pane.appendChild(document.createElement('button'))
  const tapped = vi.fn()
  label.addEventListener('click', tapped)
  function touch(where: HTMLElement, detail: number, timeStamp: number) {
    for (const type of ['mousedown', 'click', detail === 2 && 'dblclick']) {
      // `timeStamp` is read-only on an event, so it has to be defined anew.
      if (type) where.dispatchEvent(Object.defineProperty(new MouseEvent(type, { detail, bubbles: true }), 'timeStamp', { value: timeStamp }))
    }
  }
  const seen = []
  // The first two are second halves on their own, whose first half hit something else: they leave
  // the scale at 14 and don't reach the label. The last two form a whole double touch, 200 ms
  // apart, and zoom to 15.
  for (const [where, detail, time] of [[label, 2, 1000], [box, 2, 2000], [box, 1, 3000], [box, 2, 3200]] as const) {
    touch(where, detail, time)
    vi.runAllTimers()
    seen.push(map.scale())
  }
  expect([seen, tapped.mock.calls.length]).toEqual([[14, 14, 14, 15], 0])
})
