/*
 * Checks `findPlace` and `followPlace` against a faked `navigator`, whose answers hang on the
 * `permission` variable.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { settings } from '@/settings'
import { findPlace, followPlace, type Place } from './location'

const coords = { longitude: 108.1, latitude: 32.3 }
let permission = 'granted'

// The fakes read `permission` when they are called, so a test may change it midway. It isn't reset
// here: the second test sets its own.
beforeEach(() => {
  settings.trialPlace = undefined
  vi.stubGlobal('navigator', {
    permissions: { query: async () => ({ state: permission }) },
    geolocation: {
      getCurrentPosition: (tell: (position: object) => void, refuse: () => void) => (permission === 'denied' ? refuse() : tell({ coords })),
      // Tells one place at once and gives 7 as the number of the watch.
      watchPosition: (tell: (position: object) => void) => (tell({ coords }), 7),
      clearWatch: vi.fn(),
    },
  })
})

test('the phone\'s place lies on the map\'s own grid, and is nowhere when it is refused', async () => {
  const { longitude = 0, latitude = 0 } = (await findPlace()) ?? {}
  // In thousandths of a degree: the place found lies about 0.005 further east and 0.002 further
  // south than the phone's coordinates. A missing place would count as 0, 0 and fail.
  expect([longitude - coords.longitude, latitude - coords.latitude].map(shift => Math.round(shift * 1000))).toEqual([5, -2])
  permission = 'denied'
  expect(await findPlace()).toBeUndefined()
})

test('is followed only by leave, and until the end', async () => {
  // Without leave no place is told and there is no watch to clear. Both rounds share one
  // `clearWatch`, so its calls add up: 0 after the first, 1 after the second.
  for (const [state, told] of [['prompt', 0], ['granted', 1]] as const) {
    permission = state
    const places: Place[] = []
    const end = new AbortController()
    await followPlace(place => places.push(place), end.signal)
    await vi.waitFor(() => expect(places).toHaveLength(told))
    end.abort()
    expect(navigator.geolocation.clearWatch).toHaveBeenCalledTimes(told)
  }
})
