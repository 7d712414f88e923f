import { untouched } from '@/common/untouched'
import { usePageTimers } from './usePageTimers'

export interface BoxForm<Form extends object> {
  /** What the box is open for, and nothing while it is closed. Another value is another box. */
  shown: () => unknown
  close: () => void
  /** Its fields. After a success they are as they were at first, but for what has been typed since. */
  form?: Form
  /** For how long the box stays after a success, in ms. */
  stays?: number
}

/**
 * What a box sends, for `<form-box>`. Its user may close it before the answer comes and open it again, for something else: the
 * answer then closes nothing and empties only what was sent, and the new box doesn't wait for it. `send` tells whether it went through.
 */
export function useBoxForm<Form extends object>({ shown, close, form, stays = 0 }: BoxForm<Form>, send: () => Promise<unknown>) {
  const { after } = usePageTimers()
  const blank = { ...form }
  const opening = ref(0)
  const sending = reactive(new Set<number>())
  watch(shown, () => opening.value++, { flush: 'sync' })

  async function submit() {
    const mine = opening.value
    if (!shown() || sending.has(mine)) return
    sending.add(mine)
    try {
      const empty = form && untouched(form)
      if ((await send()) !== true) return
      empty?.(blank)
      if (stays) await new Promise<void>(end => after(stays, end))
      if (mine === opening.value) close()
    } finally {
      sending.delete(mine)
    }
  }

  return { submit, state: reactive({ busy: computed(() => sending.has(opening.value)) }) }
}
