import { ask, outcome } from '@/common/ask'
import { getLoginUser } from '@/common/loginUser'
import { showToastNone, showToastSuccess } from '@/common/messages'
import { askPhone } from '@/common/phoneNumber'
import { useProject } from './useProject'

/** What a claim may bring in place of a plain message. */
export const claimPopup = { show: false, title: '', desc: '', btn: '好的', url: '' }

/** Gives the function that claims one of a campaign's offers with the number that the phone gives. One claim at a time. */
export function useClaim(action: '领取' | '抢购', act: string, field: string, onPopup?: (popup: typeof claimPopup) => void) {
  const { hid } = useProject()
  let busy = false

  async function send(acident: string, id: string, phone: string) {
    const { uid, nickname } = getLoginUser()
    const reply = await ask('/userCollect.php', { act, acident, hid, uid, nickname, phone, [field]: id }, { ...outcome, popup: claimPopup })
    if (!reply) return showToastNone('网络异常,请稍后重试!')
    if (reply.status !== 'success') return showToastNone(reply.message, 3000)
    if (reply.popup.show && onPopup) onPopup(reply.popup)
    else showToastSuccess(reply.message)
  }

  return async function claim(acident: string, id: string) {
    if (busy) return
    busy = true
    await askPhone({ action, send: phone => send(acident, id, phone) }).finally(() => (busy = false))
  }
}
