import { showLoading } from '@/platform/toast'

/** What the button of a form needs. */
export interface Submission {
  submit: () => void
  state: { busy: boolean }
}

/**
 * A write of which one is on its way at a time. `write` tells whether it succeeded; after a success it stays locked,
 * since the page is about to leave, unless `again` allows another one. `busy` is the text of a mark meanwhile, and with `mask` nothing can be touched under it.
 */
export function useSubmit<Given extends unknown[]>(write: (...given: Given) => Promise<boolean | void>, { busy, mask, again = false }: { busy?: string; mask?: boolean; again?: boolean } = {}) {
  const state = reactive({ busy: false, done: false })

  async function submit(...given: Given) {
    if (state.busy || state.done) return
    state.busy = true
    const hide = busy === undefined ? undefined : showLoading(busy, { mask })
    try {
      state.done = (await write(...given)) === true && !again
    } finally {
      state.busy = false
      hide?.()
    }
  }

  return { submit, state }
}
