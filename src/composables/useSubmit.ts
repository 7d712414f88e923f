import { oneAtATime } from '@/common/oneAtATime'
import { hideToast, showLoading } from '@/platform/toast'
import { useWholeForm } from './lateParts'

/** What the button of a form needs. */
export interface Submission {
  submit: () => void
  state: { busy: boolean }
}

export interface SubmitOptions {
  /** The text of a busy mark meanwhile; with `mask` nothing can be touched under it. */
  busy?: string
  mask?: boolean
  /** Goes out once: after a success, of which `write` tells by true, it stays locked, since the page is about to leave. */
  once?: boolean
  /**
   * Can go out again soon after a success, of which `write` tells by true, but not by the second half of a double touch: by then
   * the form is empty, or the vote counted.
   */
  empties?: boolean
  /** Can go out again after 10 s without an answer, since nothing shows the user that it is under way. Any other write waits for its answer. */
  silent?: boolean
}

/**
 * A write that a double touch doesn't send twice: `submit` does nothing while one is on its way, and `state` tells the button of it.
 * It begins once the photos and films of its form are there: what has to be checked of them is checked in it.
 */
export function useSubmit<Given extends unknown[]>(
  write: (...given: Given) => Promise<unknown>,
  { busy, mask, once = false, empties, silent }: SubmitOptions = {},
) {
  const state = reactive({ busy: false, done: false })
  const alone = oneAtATime()
  const isWhole = useWholeForm()

  async function submit(...given: Given) {
    if (state.done) return
    await alone('', async hold => {
      state.busy = true
      // What went wrong last time doesn't lie over the busy mark.
      if (busy !== undefined) void hideToast()
      const hide = busy === undefined ? undefined : showLoading(busy, { mask })
      try {
        const whole = isWhole()
        if (whole !== true && !(await whole)) return
        const succeeded = (await write(...given)) === true
        state.done = succeeded && once
        if (succeeded && empties) hold(500)
      } finally {
        state.busy = false
        hide?.()
      }
    }, silent ? undefined : Infinity)
  }

  return { submit, state }
}
