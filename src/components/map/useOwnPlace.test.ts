/*
 * Runs `useOwnPlace` in a page against two stubbed browsers: one that can only be asked for the
 * place, and one that tells it by itself but fails when asked.
 */
import { expect, test, vi } from 'vitest'
import { openWith } from '@/testing/page'
import { settings } from '@/settings'
import { useOwnPlace } from './useOwnPlace'

test('whoever has asked for it sees where they are, also in a browser that doesn\'t tell what it allows', async () => {
  settings.trialPlace = undefined
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: (tell: (position: object) => void) => tell({ coords: { longitude: 108.1, latitude: 32.3 } }) } })
  const { made: own } = await openWith(useOwnPlace)
  // Nothing is shown before `locate`, which then sets the place itself instead of waiting for the
  // following to bring it.
  expect(own.place.value).toBeUndefined()
  const found = await own.locate()
  expect(found).toBeDefined()
  expect(own.place.value).toEqual(found)
})

test('whoever stands still is found, though the phone has nothing newer to tell than what the map shows', async () => {
  settings.trialPlace = undefined
  vi.stubGlobal('navigator', {
    permissions: { query: async () => ({ state: 'granted' }) },
    geolocation: {
      watchPosition: (tell: (position: object) => void) => tell({ coords: { longitude: 108.1, latitude: 32.3 } }),
      clearWatch() {},
      getCurrentPosition: (_: unknown, fail: () => void) => fail(),
    },
  })
  const { made: own } = await openWith(useOwnPlace)
  await vi.waitFor(() => expect(own.place.value).toBeDefined())
  // `locate` answers with the latest place that was followed, so the request that fails here isn't
  // needed. That's why the place has to have come first.
  expect(await own.locate()).toEqual(own.place.value)
})
