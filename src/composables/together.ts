import { computed } from 'vue'
import type { ReplyState } from './useReply'

/** Several replies that `<reply-state>` draws as one: what hasn't come is asked for again. */
export const together = (...states: ReplyState[]) =>
  computed(() => {
    const missing = states.filter(({ loaded }) => !loaded)
    return {
      loaded: !missing.length,
      failed: missing.some(({ failed }) => failed),
      asking: missing.some(({ asking }) => asking),
      reason: missing.find(({ reason }) => reason)?.reason,
      again: () => missing.forEach(({ again }) => again()),
    }
  })
