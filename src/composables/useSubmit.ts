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
  /** For a form that is sent once: `write` tells whether it succeeded, and then it stays locked, since the page is about to leave. */
  once?: boolean
  /** For a form that is empty again after a success, of which `write` tells: the second half of a double touch isn't meant for that. */
  empties?: boolean
  /** However long it takes, another one waits for it. By default it does so where the user sees that something is under way: by `busy`, or by `state` on the button. */
  patient?: boolean
}

/**
 * A write of which one is on its way at a time; an answer that got lost doesn't silence its button for good. It begins once the photos
 * and films of its form are there: what has to be checked of them is checked in it.
 */
export function useSubmit<Given extends unknown[]>(
  write: (...given: Given) => Promise<unknown>,
  { busy, mask, once = false, empties, patient = busy !== undefined }: SubmitOptions = {},
) {
  const state = reactive({ busy: false, done: false })
  const alone = oneAtATime()
  const isWhole = useWholeForm()
  let shown = false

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
    }, patient || shown ? Infinity : undefined)
  }

  return {
    submit,
    /** Whoever takes it shows it. */
    get state() {
      shown = true
      return state
    },
  }
}
