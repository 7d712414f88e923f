import { callCloud } from './cloud'
import { forPage } from './errand'
import { openOverlay } from './overlay'

export interface OneTapTexts {
  btnName1: string
  btnName2: string
  btnDesc: string
  privacyUrl: string
  icon: string
}

export type OneTapAnswer = { kind: 'agreed'; access_token: string; openid: string } | { kind: 'closed' }

/** There is no operator here: the person chooses the number, which serves as the operator's token, or another outcome. */
export const trialOutcomes = [
  { text: '13800000001 普通用户', token: '13800000001' },
  { text: '13800000002 经纪人', token: '13800000002' },
  { text: '13800000003 置业顾问', token: '13800000003' },
  { text: '新号码', token: `139${String(Date.now()).slice(-8)}` },
  { text: '取不到号码', token: '' },
  { text: '取不到号码，下次打不开', token: 'fails' },
]
let failsNext = false

/** Gets the operators' login ready; false when this phone can't use it. */
export async function prepareOneTap() {
  const fails = failsNext
  failsNext = false
  return !fails && forPage(import('./OneTapSheet.vue')).then(() => true, () => false)
}

/** Opens the sheet for the phone's own number. After the user has agreed it stays open until it is closed. */
export function openOneTap(texts: OneTapTexts): { answer: Promise<OneTapAnswer>; close: () => void } {
  let close = () => {}
  const answer = forPage(import('./OneTapSheet.vue')).then(({ default: sheet }) => {
    return new Promise<OneTapAnswer>(resolve => {
      const agreed = (token: string) => {
        failsNext = token === 'fails'
        resolve({ kind: 'agreed', access_token: token, openid: `trial-${token}` })
      }
      const overlay = openOverlay<OneTapAnswer>(sheet, { ...texts, onAgreed: agreed }, { kind: 'closed' })
      close = overlay.close
      overlay.then(resolve)
    })
  })
  return { answer, close: () => close() }
}

/** The cloud function that turns the operators' answer into the phone number; an empty text when there is none. */
export async function getPhoneNumber({ access_token, openid }: { access_token: string; openid: string }) {
  const data = await forPage(callCloud('getPhoneNumber', { access_token, openid }))
  return typeof data === 'object' && data && 'phoneNumber' in data ? String(data.phoneNumber ?? '') : ''
}
