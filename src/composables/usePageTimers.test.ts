/*
 * Checks timers that are asked for after their section has been unmounted while its page stays
 * open. `timers` is carried out of the section's setup so that the test can still call it then.
 */
import { expect, test, vi } from 'vitest'
import { h, reactive } from 'vue'
import { openWith } from '@/testing/page'
import { usePageTimers } from './usePageTimers'

test('what comes late to a section that has gone begins no interval, but still runs once', async () => {
  let timers: ReturnType<typeof usePageTimers> | undefined
  const section = { setup: () => (timers = usePageTimers(), () => '') }
  const { page, made: state } = await openWith(() => reactive({ shown: true }), { view: ({ shown }) => shown && h(section) })
  state.shown = false
  await page.settle()
  const [again, once] = [vi.fn(), vi.fn()]
  timers?.every(1000, 'unload', again)
  timers?.after(1000, once)
  await page.settle(3000)
  // `after` looks only at whether the page is closed, `every` also at whether the section has
  // gone: hence 0 and 1.
  expect([again.mock.calls.length, once.mock.calls.length]).toEqual([0, 1])
})
