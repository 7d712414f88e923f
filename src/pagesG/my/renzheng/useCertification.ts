import { appEvents } from '@/frame/events'
import type { Fields } from '@/platform/http'
import type { Pictures } from '@/composables/usePictures'

export interface Certification<Info> {
  /** What the portal knows already, which the user then edits. */
  record: Info
  ask: Fields
  /** The address of the photo on record. */
  photoOf?: (info: Info) => string
  act: string
  fields?: (info: Info) => Fields
  /** What the user reads of each thing that has to be right, and whether it is. */
  checks: (info: Info, photo: Pictures) => Record<string, unknown>
  /** The question to somebody who is certified already, and would lose that; nothing for others. */
  warning: (info: Info) => string | false
  /** How long a refusal can be read. */
  refusalMs?: number
  /** Nothing can be touched while the form is saved. */
  mask?: boolean
  /** Tells everything by toasts, shows no busy mark, and minds no other copy of the form. */
  light?: boolean
  onFail?: () => void
}

/** One form of a kind is saved at a time, however many copies of it are open. */
const alone = oneAtATime()

/** A form that applies for a certification, for `<form-page>`. The page leaves once it has been saved. */
export function useCertification<Info extends { tips: string }>(rules: Certification<Info>) {
  const { act, refusalMs = 5000, mask = false, light = false } = rules
  const page = usePage()
  goToLogin()

  const info = ref(fill(rules.record, {})) as Ref<Info>
  const fillIn = untouched(info.value)
  const photo = usePictures({ max: 1, maxSize: 10, tooBig: () => '图片不能大于10M' })
  const { state: record } = useReply('/user.php', rules.ask, rules.record, {
    onReply(reply) {
      fillIn(saidIn(reply))
      if (rules.photoOf) photo.keep([rules.photoOf(reply)])
    },
    onFail: rules.onFail,
  })

  async function save() {
    const question = rules.warning(info.value)
    if (question && !(await confirmed(question))) return
    const fields = { act, ...rules.fields?.(info.value) }
    const reply = await ask('/user.php', fields, outcome, { busy: light ? undefined : '提交中...', mask, file: photo.fresh[0] })
    // A refusal that doesn't say why reads as a failure.
    const answer = reply?.status === 'success' || reply?.message ? reply : undefined
    const failed = light ? `${systemError}!` : systemError
    const saved = tellOutcome(answer, { plain: true, failed, ms: { success: 3000, refusal: refusalMs, failed: light ? refusalMs : 5000 } })
    // Without an answer it may have arrived all the same.
    if (saved || !reply) appEvents.emit('rz_update', { refresh: true })
    if (!saved) return
    page.leave(3000)
    return true
  }

  const form = useSubmit(async () => {
    // Only the record tells whether there is a certification to lose.
    await answered(record)
    if (!record.loaded) {
      // A request that hangs may never end.
      record.again()
      return showToastNone(record.reason || networkError)
    }
    const wrong = firstWrong(rules.checks(info.value, photo))
    if (wrong) return light ? showToastNone(wrong, 2500) : showAlert(wrong)
    return light ? save() : alone(act, save, Infinity)
  }, { once: true })

  function submit() {
    if (light && (form.state.busy || form.state.done)) showToastNone('保存数据中,请稍后!', 2500)
    else form.submit()
  }

  return { info, photo, form: { submit, state: form.state, record } }
}
