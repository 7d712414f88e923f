import { ask, outcome } from '@/common/ask'
import { getLoginUser } from '@/common/loginUser'
import type { Fields } from '@/platform/http'
import { useSignUp } from './useSignUp'

/** What a claim may bring in place of a plain message. */
export const claimPopup = { show: false, title: '', desc: '', btn: '好的', url: '' }

export interface ClaimOptions {
  script: string
  act: string
  /** "领取", "抢购", "报名" … */
  action: string
  onPopup?: (popup: typeof claimPopup) => void
}

/** Gives the function that claims an offer with the user's number. The offer goes by the script's own names: `claim({ card_id: row.id })`. */
export function useClaim({ script, act, action, onPopup }: ClaimOptions) {
  return useSignUp({
    action,
    closesFirst: true,
    ms: { refusal: 3000 },
    async send(phone, offer: Fields) {
      const reply = await ask(script, { act, ...offer, nickname: getLoginUser().nickname, phone }, { ...outcome, popup: claimPopup })
      if (reply?.status !== 'success' || !reply.popup.show || !onPopup) return reply
      onPopup(reply.popup)
      return true
    },
  })
}
