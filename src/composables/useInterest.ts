import { ask, outcome } from '@/common/ask'
import { signUpFields, type SignUp } from '@/common/signUp'
import { useSignUp, type SignUpButton } from './useSignUp'

export interface InterestOptions<Thing> extends Pick<SignUpButton<Thing, typeof outcome>, 'action' | 'texts'> {
  /** What the user is interested in: its kind (`objtype`), the project's id and name … */
  object: (thing: Thing) => Omit<SignUp, 'phone'>
  /** For how long a success can be read, in ms. */
  readFor?: number
}

/** Gives the function for a button that follows something, subscribes to its news or wants its offer: it leaves the user's number for it. */
export function useInterest<Thing = void>({ object, readFor = 2500, ...button }: InterestOptions<Thing>) {
  return useSignUp({
    ...button,
    closesFirst: true,
    ms: { success: readFor, refusal: 2500, failed: 2500 },
    send: (phone, thing: Thing) => ask('/userCollect.php', signUpFields({ ...object(thing), phone }), outcome, { busy: '...' }),
  })
}
