import { deviceUuid } from '@/platform/device'
import { getPhoneNumber, openOneTap, prepareOneTap } from '@/platform/oneTap'
import { topPage } from '@/frame/stack'
import { settings } from '@/settings'
import { ask, outcome } from './ask'
import { getIdfa } from './device'
import { handOn } from './handOn'
import { loggedIn, logIn } from './login'
import { getLoginUser } from './loginUser'
import { networkError, showToastNone } from './messages'
import { phoneReg } from './rules'
import { getRealPhone, keepRealPhone } from './userPhone'

interface SheetTexts {
  /** The main button. */
  btnName1: string
  /** The other button. */
  btnName2: string
  /** The end of the line with the terms. */
  btnDesc: string
}

/** A number, with the sheet still open; the user didn't want to give it; there was none to get; the phone can't do it. */
type SheetOutcome = { outcome: 'number'; phone: string; close: () => void; closed: Promise<unknown> } | { outcome: 'declined' | 'noNumber' | 'cannotStart' }

const laterToast = (text: string) => void setTimeout(() => showToastNone(text, 3000), 500)

async function askBySheet(texts: SheetTexts): Promise<SheetOutcome> {
  const page = topPage()
  if (!(await prepareOneTap())) return { outcome: 'cannotStart' }
  // Getting ready takes its time, and the user may have gone on meanwhile.
  if (topPage() !== page) return { outcome: 'declined' }
  const { answer, close } = openOneTap({ ...texts, icon: `${settings.staticUrl}/img/logoc.png`, privacyUrl: settings.privacyUrl })
  const token = await answer
  if (token.kind === 'closed') return { outcome: 'declined' }
  const phone = await getPhoneNumber(token).catch(() => '')
  if (phone === undefined) return { outcome: 'declined' }
  if (keepRealPhone(phone)) return { outcome: 'number', phone, close, closed: token.closed }
  close()
  laterToast('服务异常,请稍后重试!')
  return { outcome: 'noNumber' }
}

export interface PhoneQuestion extends Partial<SheetTexts> {
  /** What the number is for: "报名" makes "本机号码一键报名". */
  action?: string
  /** The same for the buttons that the server describes: "授权使用本机号码", and the word ends the line with the terms. */
  lead?: string
  /**
   * What to do on a phone without one-tap numbers, such as to open a form. By default the user is told; outside of a trial, where
   * no phone has them, the login's number serves.
   */
  cannotStart?: () => void
  /**
   * Sends the number on while the sheet is still open; it closes when that has ended, or stays for the user to close
   * when it ended with false. Without it the sheet closes as soon as there is a number.
   */
  send?: (phone: string) => Promise<unknown>
}

export interface PhoneAnswer {
  outcome: SheetOutcome['outcome']
  /** Empty for every outcome but "number". */
  phone: string
}

/** The login's number; undefined for whoever is asked to log in first. A trial, whose phones give theirs, does without. */
function loginPhone() {
  if (settings.trial) return ''
  if (loggedIn('登录之后才能继续,是否立即登录?')) return getLoginUser().phone
}

/**
 * The user's number for a sign-up: the one that the phone gave before, else by one tap on the operators' sheet.
 * It logs nobody in. What went wrong has been told to the user already.
 */
export async function askPhone({ action = '报名', lead, cannotStart, send, ...texts }: PhoneQuestion = {}): Promise<PhoneAnswer> {
  const known = getRealPhone()
  if (known) {
    await send?.(known)
    return { outcome: 'number', phone: known }
  }
  const sheet = await askBySheet({
    btnName1: lead === undefined ? `本机号码一键${action}` : '授权使用本机号码',
    btnName2: '放弃',
    btnDesc: lead === undefined ? `并使用本机号码一键${action}` : `并授权使用本机号码${lead || '报名'}`,
    ...texts,
  })
  if (sheet.outcome === 'number') {
    if ((await send?.(sheet.phone)) !== false) sheet.close()
    return { outcome: 'number', phone: sheet.phone }
  }
  if (sheet.outcome === 'cannotStart' && cannotStart) cannotStart()
  else if (sheet.outcome === 'cannotStart') {
    const phone = loginPhone()
    if (phone) {
      await send?.(phone)
      return { outcome: 'number', phone }
    }
    if (phone === undefined) return { outcome: 'cannotStart', phone: '' }
    if (lead === undefined) showToastNone(networkError)
    else showToastNone('获取手机号码异常,请稍后重试!', 3000)
  }
  return { outcome: sheet.outcome, phone: '' }
}

export interface OneTapLogin extends Partial<SheetTexts> {
  /** False: a phone without one-tap numbers isn't told. */
  failtips?: boolean
  invite_uid?: number | string
  channel?: string
  /** Where the login goes afterwards. */
  backurl?: string
  gourl?: string
}

/** Logs in with the phone's own number. Sign-ups use `askPhone`. */
export async function univerifyLogin(options: OneTapLogin = {}) {
  const { btnName1 = '本机号码一键登录', btnName2 = '其他登录方式', btnDesc = '并使用本机号码登录', failtips = true } = options
  const sheet = await askBySheet({ btnName1, btnName2, btnDesc })
  if (sheet.outcome === 'cannotStart' && failtips) showToastNone(networkError, 3000)
  if (sheet.outcome !== 'number') return
  let isOpen = true
  void sheet.closed.then(() => (isOpen = false))
  await login(sheet.phone, options, () => isOpen).finally(sheet.close)
}

async function login(phone: string, { invite_uid = 0, channel = '', backurl, gourl }: OneTapLogin, isWanted: () => boolean) {
  const fields = { act: 'phoneUniverifyLogin', phone, uuid: deviceUuid(), idfa: getIdfa(), invite_uid, channel }
  const reply = await logIn(fields, { backurl, gourl, isWanted })
  if (!isWanted()) return
  if (!reply) laterToast('服务异常,请稍后重试或使用其它方式登录!')
  else if (reply.status !== 'success') laterToast('登录失败,请稍后重试或使用其它方式登录!')
}

/** Sends a code to a number, to prove that it is the user's. */
export async function sendSmsCode(phone: string, send_type: string, onReply?: (reply: typeof outcome) => void, hid: number | string = 0) {
  if (!phoneReg.test(phone)) return showToastNone('手机号格式有误')
  return handOn(ask('/indexs.php', { act: 'sendSmsCode', phone, send_type, hid }, outcome), onReply)
}
