import { deviceUuid } from '@/platform/device'
import type { Fields } from '@/platform/http'
import { drawAtRest } from '@/frame/steps'
import { doRequest } from './api'
import { getNowStr } from './format'
import { globalData } from './globalData'
import { getLoginUser } from './loginUser'
import { getCurPage, getLastPage } from './navigation'
import { getRealPhone } from './userPhone'
import { getTimeRandStr } from './random'

export interface VisitFields {
  /** The page's area: 0 none, 1 new houses and everything general, 2 second-hand and rent, 3 decoration. */
  type?: number | string
  /** The project that the page is about. */
  hid?: number | string
  /** What the page shows: "house", "used_house", "units", "vr", "live". */
  obj_type?: string
  obj_id?: number | string
  obj_status?: number | string
  /** The address to report in place of the page's own. */
  page_url?: string
}

export interface ActionFields {
  act_type: string
  obj_type?: string
  obj_id?: number | string
  hid?: number | string
  type?: number | string
  /** Details; a record is sent as JSON text. */
  obj_content?: string | Record<string, unknown>
}

/** Seconds for which the same page isn't reported again. */
const REPEAT = 3

/** The server's log of visits and actions: no answer is awaited, and a report that gets lost is lost. */
const report = (data: Fields) => doRequest({ url: '/visits.php', method: 'POST', data })

/** A report doesn't wait longer than this, in ms: somebody may scroll for a long time, and then close the client. */
const PATIENCE = 2000

/** The page comes first, and whoever scrolls it. While the client isn't seen nothing comes before the report. */
function reportAtRest(data: Fields) {
  if (document.hidden) return void report(data)
  const send = () => {
    clearTimeout(late)
    drop()
    report(data)
    return false
  }
  const drop = drawAtRest(send)
  const late = setTimeout(send, PATIENCE)
}

function visitor() {
  const { uid, phone } = getLoginUser()
  const uuid = deviceUuid()
  return { deviceid: uuid, uid, uuid, phone: getRealPhone() || (uid ? phone : undefined) }
}

/** An address for the log, which has no use for the accounts that one may name. */
const logged = (address: string) => encodeURIComponent(address.replace(/([?&](?:openid|unionid)=)[^&]*/g, '$1'))

/** Opens a visit of the page on top. */
export function setUserVisits(fields: VisitFields = { type: 0, hid: 0 }) {
  const vsid = getTimeRandStr(100000, 999999)
  const now = Date.now() / 1000
  const page_url = logged(fields.page_url ?? getCurPage())
  const last = globalData.userVisitLast
  const isRepeat = page_url === last.page && Math.floor(now - last.time) <= REPEAT
  const visit = {
    act: 'setVisit',
    vsid,
    in_time: getNowStr(false),
    lastid: globalData.userVisitLastId,
    last_url: logged(getLastPage()),
    ...visitor(),
    ...fields,
    page_url,
  }
  Object.assign(globalData, { userVisitLast: { page: page_url, time: now }, userVisitUvsid: vsid, userVisitLastId: vsid, userVisitUvsup: false })
  if (!isRepeat) reportAtRest(visit)
}

/** Closes the present visit, once. */
export function doUpdateVisits() {
  if (globalData.userVisitUvsup) return
  globalData.userVisitUvsup = true
  reportAtRest({ act: 'updateVisit', vsid: globalData.userVisitUvsid, time: getNowStr(false) })
}

/** Reports something notable that the user did. */
export const setUserActions = (fields: ActionFields) =>
  report({ act: 'setAction', ...visitor(), page_url: logged(getCurPage()), ...fields })
