import { settings } from '../settings'
import { callCloud } from './cloud'
import { forPage } from '../frame/errand'
import { openOverlay } from '../frame/overlay'

export interface OneTapTexts {
  btnName1: string
  btnName2: string
  btnDesc: string
  privacyUrl: string
  icon: string
}

interface Agreed {
  kind: 'agreed'
  access_token: string
  openid: string
  /** Settles when the sheet has gone. */
  closed: Promise<unknown>
}

export type OneTapAnswer = Agreed | { kind: 'closed' }

let failsNext = false

/** Gets the operators' login ready; false when this phone can't use it. There is no operator here, so only a trial has a sheet for it. */
export async function prepareOneTap() {
  const fails = failsNext
  failsNext = false
  return settings.trial && !fails && forPage(import('./OneTapSheet.vue')).then(() => true, () => false)
}

/** Opens the sheet for the phone's own number. After the user has agreed it stays open until it is closed. */
export function openOneTap(texts: OneTapTexts): { answer: Promise<OneTapAnswer>; close: () => void } {
  let close = () => {}
  const answer = forPage(import('./OneTapSheet.vue')).then(({ default: sheet }) => {
    return new Promise<OneTapAnswer>(resolve => {
      const agreed = (token: string) => {
        failsNext = token === 'fails'
        resolve({ kind: 'agreed', access_token: token, openid: `trial-${token}`, closed: overlay })
      }
      const overlay = openOverlay<OneTapAnswer>(sheet, { ...texts, onAgreed: agreed }, { kind: 'closed' })
      close = overlay.close
      overlay.then(resolve)
    })
  })
  return { answer, close: () => close() }
}

/**
 * The cloud function that turns the operators' answer into the phone number; an empty text when there is none, nothing for
 * whoever has closed the sheet before it came.
 */
export const getPhoneNumber = ({ access_token, openid, closed }: Agreed) =>
  Promise.race([
    callCloud('getPhoneNumber', { access_token, openid }).then(data =>
      typeof data === 'object' && data && 'phoneNumber' in data ? String(data.phoneNumber ?? '') : '',
    ),
    closed.then(() => undefined),
  ])
