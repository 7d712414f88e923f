/*
 * Fills up a `localStorage` made from a map and checks which texts are then refused and which live
 * on in memory. `isFull` switches the failing writes on and off within the one test, while reading
 * and removing go on working.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { deviceUuid } from './device'
import { getClientId } from './push'
import { getStorage, removeStorage, setStorage } from './storage'

afterEach(() => void vi.unstubAllGlobals())

test('a full phone takes no draft, but the client knows its user and itself as long as it runs', async () => {
  const kept = new Map([['loginUser', '1'], ['draft', 'old']])
  let isFull = true
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem(key: string, text: string) {
      if (isFull) throw new DOMException('full', 'QuotaExceededError')
      kept.set(key, text)
    },
    removeItem: (key: string) => kept.delete(key),
  })
  expect([setStorage('draft', 'new'), getStorage('draft')]).toEqual([false, 'old'])
  expect([deviceUuid(), await getClientId()]).toEqual([deviceUuid(), await getClientId()])
  // The next start must find nobody rather than the last user.
  expect([setStorage('loginUser', '2'), getStorage('loginUser'), kept.has('loginUser')]).toEqual([true, '2', false])
  removeStorage('loginUser')
  expect(getStorage('loginUser')).toBe('')

  // While the phone is full '3' is in memory only. The write of '4' must delete that copy, as
  // reading looks into memory first and would still give '3'.
  setStorage('loginUser', '3')
  isFull = false
  setStorage('loginUser', '4')
  expect([getStorage('loginUser'), kept.get('loginUser')]).toEqual(['4', '4'])
})
