/*
 * Fetches the picture of a claim's code, shows it and polls the portal until the claim is written
 * off. `shown` is the claim whose code is wanted at the moment, and late answers are compared with
 * it before they change what is on screen. Opening a code closes the previous one first.
 */
import { ask, polled, type AskOptions } from '@/common/ask'
import { showToastNone } from '@/common/messages'
import type { claimed } from '@/components/rows/records'
import { usePoller } from './usePoller'

type Claim = typeof claimed

/** Shows the code of something that the user has claimed, until the seller has written it off. */
export function useWriteOff(kind: string) {
  const state = reactive({ show: false, picture: '' })
  let shown: Claim | undefined

  const askFor = <Shape>(what: string, { id, get_id }: Claim, shape: Shape, options: AskOptions) =>
    ask('/user.php', { ac: `my_${kind}_${what}`, [`${kind}_id`]: id, get_id }, shape, options)

  const poller = usePoller((claim: Claim) => askFor('hexiao', claim, { have_hexiao: '', brageimg: '' }, polled), ({ have_hexiao, brageimg }, claim) => {
    if (brageimg) claim.brageimg = brageimg
    if (have_hexiao !== 'ok') return
    // The claim is marked even when its code is no longer shown; only hiding and stopping depend
    // on that.
    claim.have_hexiao = true
    if (shown !== claim) return
    hide()
    poller.stop()
  })

  function hide() {
    shown = undefined
    state.show = false
  }

  /** The seller may have scanned it a moment ago. */
  function close() {
    hide()
    void poller.end()
  }

  async function showCode(claim: Claim) {
    close()
    shown = claim
    const picture = await askFor('code', claim, '', { busy: '...' })
    // An undefined answer ends quietly, while an empty one is told to the user.
    if (picture === undefined || shown !== claim) return
    if (!picture) return showToastNone('核销码获取失败,请稍后重试!', 3000)
    Object.assign(state, { show: true, picture })
    poller.start(claim)
  }

  return reactive({ ...toRefs(state), showCode, close })
}
