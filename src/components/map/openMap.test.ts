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
  look.mockClear()

  map.close()
  vi.runAllTimers()
  expect(look).not.toHaveBeenCalled()
  expect(tell).not.toHaveBeenCalled()
})
