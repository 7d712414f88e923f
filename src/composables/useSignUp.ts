import type { outcome } from '@/common/ask'
import { tellOutcome, type Telling } from '@/common/messages'
import { oneAtATime } from '@/common/oneAtATime'
import { askPhone, type PhoneQuestion } from '@/common/phoneNumber'
import { getRealPhone } from '@/common/userPhone'

export interface SignUpButton<Thing, Reply> extends Telling {
  /** What the number is for: "领取" makes "本机号码一键领取". */
  action?: string
  /** Other texts of the sheet, see `askPhone`. */
  texts?: (thing: Thing) => Omit<PhoneQuestion, 'send' | 'cannotStart'>
  /** Sends the number. A boolean tells whether an answer came, of which the user has read already. */
  send: (phone: string, thing: Thing, fromSheet: boolean) => Promise<Reply | boolean | undefined>
  /** What a phone without one-tap numbers does, such as opening a form; by default the user is told. */
  cannotStart?: (thing: Thing) => void
  /** The sheet goes as soon as it has given a number; by default it goes with the answer, and stays when none comes. */
  closesFirst?: boolean
}

/**
 * Gives the function for a button that takes the user's number: the one that the phone gave before, else by one tap. The user
 * reads how it went, and the caller whether it was `done`. For each thing one write is on its way at a time.
 */
export function useSignUp<Thing = void, Reply extends typeof outcome = typeof outcome>({
  action, texts, send, cannotStart, closesFirst, ...telling
}: SignUpButton<Thing, Reply>) {
  const alone = oneAtATime()

  return (thing: Thing) =>
    alone(thing, async hold => {
      const fromSheet = !getRealPhone()
      let done = false
      async function deliver(phone: string) {
        hold()
        const reply = await send(phone, thing, fromSheet)
        if (typeof reply !== 'boolean') tellOutcome(reply, telling)
        // The second half of a double touch would read that it was done before.
        done = reply === true || (typeof reply === 'object' && reply.status === 'success')
        if (done) hold(500)
        return Boolean(reply)
      }
      const answer = await askPhone({
        action, ...texts?.(thing),
        cannotStart: cannotStart && (() => cannotStart(thing)),
        send: closesFirst ? undefined : deliver,
      })
      if (closesFirst && answer.phone) await deliver(answer.phone)
      return { ...answer, done }
    })
}
