import { afterEach, beforeEach, vi } from 'vitest'
import { resetPhone } from './phone'

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-03-05T08:09:07.045'), toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] })
  localStorage.clear()
  resetPhone()
})

// The next test is a task of its own, as a touch is.
afterEach(async () => {
  vi.useRealTimers()
  await new Promise(resolve => setTimeout(resolve, 1))
})
