/*
 * Makes `localStorage` refuse writes between two blocks, to check that `blocked.ts` goes on from
 * memory.
 */
import { expect, test, vi } from 'vitest'
import { block, isBlocked, unblock } from './blocked'

test('on a full phone whoever is blocked stays so as long as the client runs, and those from before stay kept', () => {
  block('user', 5)
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new Error('full')
  })
  block('user', 6)
  expect([isBlocked('user', 5), isBlocked('user', 6), localStorage.blocked]).toEqual([true, true, '["user 5"]'])
  full.mockRestore()
  // The list is written whole, so this change also stores user 6, whom the full phone had refused.
  unblock('user', 5)
  expect(localStorage.blocked).toBe('["user 6"]')
})
