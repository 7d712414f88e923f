import { deviceUuid } from '@/platform/device'
import type { Fields } from '@/platform/http'
import { doRequest } from './api'
import { ask, outcome } from './ask'
import { getIdfa, recordCall } from './device'
import { handOn } from './handOn'
import { loginUid } from './loginUser'
import { showToastNone } from './messages'
import { nameReg, phoneReg } from './rules'

type Id = number | string
type OnReply = (reply: typeof outcome) => void
/** 0 a sale listing, 1 a rent listing. */
type ListingKind = 0 | 1

export interface ViewingOrder {
  ptype: ListingKind
  /** The listing and its estate. */
  id: Id
  hid: Id
  phone: string
  username?: string
  /** The form asks for the name. */
  needName?: boolean
  /** The agent who shared the listing. */
  proxy_uid?: Id | boolean
}

export interface ListingReport {
  /** Not for something that is no listing. */
  ptype?: ListingKind
  /** The listing. */
  uhid: Id
  /** The kind of report; 0 while none is chosen. */
  types: Id
  reportContent: string
  reportPhone: string
  /** What is reported, where `uhid` doesn't tell: it stands below the reason. */
  about?: string
}

const post = (fields: Fields) => ask('/esf.php', fields, outcome)
const log = (data: Fields) => doRequest({ url: '/esf.php', method: 'POST', data: { ...data, uid: loginUid(), uuid: deviceUuid(), idfa: getIdfa() } })

/** Tells the user the first check that fails. */
function passes(checks: [ok: boolean, text: string][]) {
  const failed = checks.find(([ok]) => !ok)
  if (failed) showToastNone(failed[1])
  return !failed
}

const nameCheck = (name: string): [boolean, string] => [nameReg.test(name), '请填写您的姓名,2-4个中文']
const phoneCheck = (phone: string): [boolean, string] => [phoneReg.test(phone), '请填写正确的手机号码']

/** What users do with second-hand listings and their agents. An order or a report gives false when a field isn't right. */
export const esfService = {
  /** Orders a viewing of a listing. */
  async orderHouse({ ptype, id, hid, phone, username = '', needName = false, proxy_uid }: ViewingOrder, onReply?: OnReply) {
    if (!passes([...(needName ? [nameCheck(username)] : []), phoneCheck(phone)])) return false
    const sharer = typeof proxy_uid !== 'boolean' && Number(proxy_uid) > 0 ? proxy_uid : undefined
    return handOn(post({ act: 'orderLook', username, phone, ptype, id, hid, proxy_uid: sharer }), onReply)
  },

  /** Orders a viewing through an agent. */
  async orderHouseAgent({ username, phone, agent_id }: { username: string; phone: string; agent_id: Id }, onReply?: OnReply) {
    if (!passes([nameCheck(username), phoneCheck(phone)])) return false
    return handOn(post({ act: 'orderLookByagent', agent_id, username, phone }), onReply)
  },

  async reportHouse({ ptype, uhid, types, reportContent, reportPhone, about }: ListingReport, onReply?: OnReply) {
    const checks: [boolean, string][] = [
      [Number(types) !== 0, '请选择举报类型'],
      [reportContent.length >= 6, '请填写详细的理由'],
      phoneCheck(reportPhone),
    ]
    if (!passes(checks)) return false
    return handOn(post({ act: 'reportHouse', content: about ? `${reportContent}\n${about}` : reportContent, mobile: reportPhone, ptype, uhid, types }), onReply)
  },

  /** Records a call to a listing's contact. */
  setCallPhone: (call: { phone: string; type: ListingKind; id: Id; hid: Id }) => recordCall({ act: 'call', ...call }, log),
  /** Records a call to an agent. */
  setAgentCallPhone: (call: { phone: string; agent_id: Id }) => recordCall({ act: 'callAgent', ...call }, log),
}
