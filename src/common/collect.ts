import { appEvents } from '@/frame/events'
import { ask, outcome } from './ask'
import { unblock } from './blocked'
import { getDeviceId } from './device'
import { oneMore, optional, type Tally } from './fill'
import { handOn } from './handOn'
import { loggedIn } from './login'
import { showToastNone, systemError, tellOutcome } from './messages'
import { oneAtATime } from './oneAtATime'
import { jifenTask } from './points'
import { sendLike } from './sendLike'
import { setUserActions } from './visits'

/** What can be collected, by the portal's numbers. */
export const collectType = {
  article: 1,
  house: 2,
  esf: 3,
  cz: 4,
  estate: 5,
  /** Companies shown in live rooms: one with its works, one with its products. */
  studio: 8,
  maker: 9,
  user: 14,
  film: 15,
  topic: 16,
  plan: 20,
  live: 22,
  shop: 24,
} as const

/** Their names in the log of actions. */
const objTypeNames = {
  1: 'article',
  2: 'house',
  3: 'esf',
  4: 'cz',
  5: 'esfhouse',
  8: '',
  9: '',
  14: 'users',
  15: 'usercontent',
  16: 'topic',
  20: 'units',
  21: 'articlevideo',
  22: 'live',
  23: 'zygw',
  24: '',
}

export type CollectType = keyof typeof objTypeNames

/** What can be liked. */
export type LikeType =
  | 'article' | 'article_comment' | 'article_comment_reply' | 'article_video' | 'article_video_comment'
  | 'ask_reply' | 'ask_reply_comment'
  | 'esf_comment' | 'esf_comment_reply'
  | 'house_comment' | 'house_comment_reply'
  | 'units_comment' | 'units_comment_reply'
  | 'user_content' | 'user_content_comment'
  | 'user_live' | 'user_live_comment'

const collectReply = { ...outcome, jifenTask: optional(jifenTask) }
/** `support` is the new count, empty when the reply tells none. */
const likeReply = { ...outcome, support: '' }

export interface CollectOptions {
  obj_type: CollectType
  obj_id: number | string
  /** False lets somebody collect who isn't logged in. */
  login?: boolean
  /** Where the login comes back to; by default to the page that this is about. */
  backurl?: string
  success?: (reply: typeof collectReply) => void
}

/** Lists of what the user has collected, and marks on other pages, are up to date when they are seen again. */
const tellOthers = (reply: typeof outcome | undefined, type: CollectType, id: number | string, collected: boolean) =>
  reply?.status === 'success' && appEvents.emit('collect_update', { refresh: true, type, id, collected })

/** Collects something; false when it has asked for the login instead. */
export async function commonCollect({ obj_type, obj_id, login = true, backurl, success }: CollectOptions) {
  if (login && !loggedIn('登录之后才能进行收藏,是否立即登录?', { backurl })) return false
  const asked = ask('/comActive.php', { act: 'doCollect', obj_type, obj_id }, collectReply)
  setUserActions({ act_type: 'collect', obj_type: objTypeNames[obj_type], obj_id, hid: obj_type === collectType.house ? obj_id : 0 })
  const reply = await handOn(asked, success)
  tellOthers(reply, obj_type, obj_id, true)
  // Whom somebody follows, they want to see again.
  if (obj_type === collectType.user && reply?.status === 'success') unblock('user', obj_id)
  return reply
}

export async function commonDelCollect(obj_type: CollectType, obj_id: number | string, onReply?: (reply: typeof outcome) => void) {
  const reply = await handOn(ask('/comActive.php', { act: 'delCollect', obj_type, obj_id }, outcome), onReply)
  if (!reply) showToastNone(systemError)
  tellOthers(reply, obj_type, obj_id, false)
  return reply
}

const alone = oneAtATime()

/**
 * Collects something, or gives it up when it was collected, and tells whether it is collected now. Pages take `useCollect`.
 * A touch that comes before the last one's answer changes nothing, nor does the second half of a double touch after it. `earn`
 * gets the points task that comes with a success.
 */
export async function toggleCollect(collected: boolean, obj_type: CollectType, obj_id: number | string, earn?: (task: typeof jifenTask | undefined) => void) {
  const now = await alone([obj_type, obj_id], async hold => {
    const reply = await (collected
      ? commonDelCollect(obj_type, obj_id)
      : commonCollect({ obj_type, obj_id, success: reply => reply.status === 'success' && earn?.(reply.jifenTask) }))
    if (!tellOutcome(reply, { success: '', ...(collected && { failed: '' }) })) return collected
    hold(500)
    return !collected
  })
  return now ?? collected
}

/** Likes something, see `sendLike`; false also when it has asked for the login instead. */
export async function commonSupport(obj_type: LikeType, obj_id: number | string, onReply?: (reply: typeof likeReply) => void, backurl?: string) {
  if (!loggedIn('登录之后才能进行交互,是否立即登录?', { backurl })) return false
  const reply = await sendLike('/comActive.php', { act: 'doSupport', uuid: getDeviceId(), act_type: 'support', obj_type, obj_id }, likeReply)
  if (reply) onReply?.(reply)
  return reply
}

/** Likes a comment, which then shows one more like. */
export async function likeComment(kind: LikeType, row: { id: number; supports: Tally }) {
  if (tellOutcome(await commonSupport(kind, row.id), { success: '' })) row.supports = oneMore(row.supports)
}
