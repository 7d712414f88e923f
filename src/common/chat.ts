import { push } from '@/frame/stack'
import { address } from './address'
import { loggedIn } from './login'
import { isEmptys } from './rules'
import { setUserActions } from './visits'

type Id = number | string

export interface ChatEntry {
  /** The person to talk to. */
  uid?: Id
  /** The page that the chat starts from, "house_detail", and the place on it. */
  frms?: string
  detail?: string
  /** What the first card shows: "newhouse", "unitsdetail", "usedhouse" or "live". */
  obj_type?: string
  obj_id?: Id
  /** 1 an estate agent, 2 a property consultant. */
  ctype?: 1 | 2
  hid?: Id
  /** A first message to send. */
  text?: string
}

const unlessZero = (value?: Id) => (isEmptys(value, true) ? undefined : value)
const unlessEmpty = (value?: string) => value || undefined

/** Opens a chat with one person, after the login when there is none. */
export function goToChat({ uid, frms, detail, obj_type, obj_id, ctype = 1, hid, text }: ChatEntry) {
  const chat = address('/pagesE/chat/chats', {
    uid: unlessZero(uid),
    frms: unlessEmpty(frms),
    detail: unlessEmpty(detail),
    obj_type: unlessEmpty(obj_type),
    obj_id: unlessZero(obj_id),
    ctype,
    hid: unlessZero(hid),
    text: unlessEmpty(text),
  })
  if (loggedIn('立即登录发起微聊?', { cancelText: '放弃', confirmText: '立即登录', gourl: chat })) push(chat)
}

export interface AskEntry {
  hid?: Id
  hname?: string
  /** The person who is asked: "zygw" a property consultant, "jjr" an estate agent. */
  touid?: Id
  utype?: 'zygw' | 'jjr'
  cate?: Id
  scate?: Id
  /** The sale listing that the question is about. */
  esfid?: Id
  backurl?: string
}

/** Opens the form for a question, after the login when there is none. */
export function commonGoPubAsk({ hid = 0, hname, touid = 0, utype, cate, scate, esfid, backurl }: AskEntry = {}) {
  const form = address('/pagesD/index/ask_input', {
    hid: unlessZero(hid),
    hname: unlessEmpty(hname),
    touid: unlessZero(touid),
    utype: unlessEmpty(utype),
    cate: unlessZero(cate),
    scate: unlessZero(scate),
    esfid: unlessZero(esfid),
  })
  if (!loggedIn('登录之后才能进行提问,是否立即登录?', { backurl, gourl: form })) return
  if (utype === 'zygw') setUserActions({ hid, act_type: 'zygwask', obj_type: 'zygw', obj_id: touid })
  else setUserActions({ hid, act_type: 'houseask', obj_type: 'house', obj_id: hid })
  push(form)
}
