/*
 * Counts how often the write goes out when submit is called again, with answers that never come
 * and with ones that tell of success.
 */
import { expect, test } from 'vitest'
import { openWith } from '@/testing/page'
import { useSubmit, type SubmitOptions } from './useSubmit'

/** Touches a button whose write gets no answer, and again after a minute. */
async function touches(options: SubmitOptions) {
  let sent = 0
  const { page, made } = await openWith(() => useSubmit(() => new Promise(() => sent++), options))
  for (const ms of [0, 0, 60_000]) {
    await page.settle(ms)
    void made.submit()
  }
  // Read without a wait after the last touch: a write counts here if submit starts it in the same
  // turn.
  return sent
}

test('only where the user sees that something is under way does a lost answer lock for good', async () => {
  expect([await touches({ silent: true }), await touches({}), await touches({ busy: '...' })]).toEqual([2, 1, 1])
})

test.each([[{}, 2], [{ once: true }, 1], [{ empties: true }, 1]])('after a success a form with %o goes out %i times by a double touch', async (options, times) => {
  let sent = 0
  // The write has to give true, since otherwise neither once nor empties would lock.
  const { made } = await openWith(() => useSubmit(async () => (sent++, true), options))
  await made.submit()
  await made.submit()
  expect(sent).toBe(times)
})
