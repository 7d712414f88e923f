import type { Fields } from '@/platform/http'
import { homeFields, wrongHome } from '../check'
import { useSaleForm } from '../useSaleForm'

/** One request to the assistant at a time, whatever it writes. */
const busy = new WeakSet<object>()

/** Lets the assistant write about the home. What it was asked last isn't asked again. */
export function useWriter<Reply extends object>(shape: Reply, take: (reply: Reply & { status: string }) => boolean) {
  const { record, base } = useSaleForm()
  const state = reactive({ complete: false, error: '' })
  let last = ''

  return {
    state,
    forget: () => void (last = ''),
    /** Whether enough is known of the home to write about it; the user reads what is missing. */
    knows() {
      const wrong = wrongHome(record, base.value)
      if (wrong) showAlert(wrong)
      return !wrong
    },
    isBusy: () => busy.has(record),
    async write(fields: Fields & { act: string }, begin = () => {}) {
      const { act, ...more } = fields
      const asked = { act, ...homeFields(record, base.value), ...more }
      const text = JSON.stringify(asked)
      if (busy.has(record) || text === last) return
      busy.add(record)
      Object.assign(state, { complete: false, error: '' })
      begin()
      const reply = await ask('/esf.php', asked, { status: '', ...shape }, fromAi)
      const written = reply?.status === 'success' && take(reply)
      last = written ? text : ''
      Object.assign(state, { complete: true, error: written ? '' : reply ? '出现错误,请稍后重试' : systemError })
      busy.delete(record)
    },
  }
}
