import { showLoading } from '@/platform/toast'

/** What the button of a form needs. */
export interface Submission {
  submit: () => void
  state: { busy: boolean }
}

/**
 * A write of which one is on its way at a time. `write` tells whether it succeeded; after a success it stays locked,
 * since the page is about to leave, unless `again` allows another one.
 */
export function useSubmit<Given extends unknown[]>(write: (...given: Given) => Promise<boolean | void>, { busy, again = false }: { busy?: string; again?: boolean } = {}) {
  const state = reactive({ busy: false, done: false })

  async function submit(...given: Given) {
    if (state.busy || state.done) return
    state.busy = true
    const hide = busy === undefined ? undefined : showLoading(busy)
    try {
      state.done = (await write(...given)) === true && !again
    } finally {
      state.busy = false
      hide?.()
    }
  }

  return { submit, state }
}
