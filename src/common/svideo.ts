import { ask, outcome } from './ask'
import { doRequest } from './api'
import { getDeviceId } from './device'
import { handOn } from './handOn'
import { loginUid } from './loginUser'
import { showToastNone } from './messages'
import { goLiveDetail, goToMpWeixin } from './navigation'
import { sendLike } from './sendLike'

const trouble = () => showToastNone('系统繁忙,请稍后重试')
/** A like may bring a red envelope. */
const likeReply = { ...outcome, data: { show_enve: false, enve_id: 0, money: 0 } }

/** Likes a video of the short-video contest, see `sendLike`. */
export async function svideoDoSupport(id: number | string, hid: number | string, onReply?: (reply: typeof likeReply) => void) {
  const reply = await sendLike('/svideo811.php', { act: 'doSupport', id, hid, dvId: getDeviceId() }, likeReply)
  if (reply) onReply?.(reply)
  else if (reply === undefined) trouble()
  return reply
}

/** Opens the red envelope that a like brought. */
export async function svideoGetEnve(id: number, money: number, onReply?: (reply: typeof outcome) => void) {
  const claim = { act: 'getEnve', uuid: getDeviceId(), id }
  const reply = id > 0 && money > 0 ? await handOn(ask('/svideo811.php', claim, outcome), onReply) : undefined
  if (!reply) trouble()
  return reply
}

/** Counts a visit of a live room that is opened in the mini program. */
export const liveWxSetHits = (id: number | string) => doRequest({ url: '/live.php', data: { ac: 'wxSetHits', uid: loginUid(), id } })

/** Opens a broadcast or a video, in the mini program when it lives there. */
export function openLive(url: string, id: number | string, inMiniProgram: boolean) {
  if (!inMiniProgram) return goLiveDetail(url)
  if (url.includes('plugin-private://')) liveWxSetHits(id)
  goToMpWeixin(url)
}
