import { tellOutcome } from '@/common/messages'
import { userDataSave, type signUpReply } from '@/common/signUp'
import { useSignUp } from './useSignUp'

/** The shape of what a reply says of a button that takes the user's interest and number. */
export const udata = {
  button: '',
  datatype: '',
  dataobjtype: '',
  dataobjval: '',
  dataobjid: '',
  /** What it is for, at the end of the sheet's line with the terms. */
  dataobjmsg: '',
}

/** Such a button; a page may write one of its own, and name its object. */
export interface LeadButton extends Partial<typeof udata> {
  objname?: string
  objmark?: string
  objtime?: string
}

export interface LeadOptions {
  /** The page's own object, for buttons that name none. */
  object?: () => { objval: number | string; objname: string }
  /** The popup around the button may go: a number has come from the sheet, or the reply for one that was known. */
  onEnd?: (button: LeadButton) => void
  /** The phone can't give its number; the user has been told. */
  onCannotStart?: (button: LeadButton) => void
  onReply?: (reply: typeof signUpReply) => void
}

/** Gives the function for a touch of a lead button: it sends the user's interest, with the number that the phone gives. */
export function useLead({ object, onEnd, onCannotStart, onReply }: LeadOptions = {}) {
  const signUp = useSignUp({
    texts: (button: LeadButton) => ({ lead: button.dataobjmsg ?? '' }),
    closesFirst: true,
    async send(phone, button, fromSheet) {
      if (fromSheet) onEnd?.(button)
      const { objval, objname } = object?.() ?? { objval: 0, objname: '' }
      const { datatype: type, dataobjtype: objtype, dataobjval, dataobjid: objid, objmark = '', objtime = '' } = button
      const reply = await userDataSave({
        phone, type, objtype, objval: dataobjval || objval, objname: button.objname || objname, objid, objmark, objtime,
      }, reply => {
        tellOutcome(reply, { plain: true, ms: 2500 })
        onReply?.(reply)
      })
      if (reply && !fromSheet) onEnd?.(button)
      return Boolean(reply)
    },
  })

  return async function sendLead(button: LeadButton) {
    const answer = await signUp(button)
    if (answer?.outcome === 'cannotStart') onCannotStart?.(button)
  }
}
