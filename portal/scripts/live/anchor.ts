/*
 * Serves the anchor of a room: what is needed to go on air, the comments, the heat and the change
 * of state. The room's row holds the state that viewers see, and the broadcast is paused along
 * with it. The push address and the change of state are for the room's owner.
 */
import { city } from '../../city'
import { balanceOf } from '../../city/assets'
import { roundsOf } from '../../city/rounds'
import { commentsOn } from '../../city/talk'
import { author } from '../../rows'
import { done, own, Refusal, type Ask } from '../../script'
import { broadcastOf } from '../../server/broadcast'
import { commentTotal } from '../../shared/comments'
import { claimersOf, tallyOf } from '../../shared/liveRoom'
import { heatOf, roomOf } from './room'

/** The room as its anchor has it; for anybody else it can't be broadcast. */
export function info(ask: Ask) {
  const live = roomOf(ask)
  // Others get a plain `live: 0` instead of an error, and the broadcast's key stays out of their
  // answer.
  if (live.userId !== ask.user?.id) return { live: 0 }
  return {
    live: 1,
    livePushUrl: `${ask.origin}/broadcast/${live.id}?key=${broadcastOf(live.id).key}`,
    liveMuted: false,
    liveAspect: '9:16',
    ...author(live.userId),
    hots: heatOf(live),
    name: `room${live.id}`,
    giftReward: tallyOf(live.id),
    publicMsgLimit: 40,
    cashAssets: balanceOf(live.userId, 1),
    enveCount: roundsOf(live.id).length,
    enveGetUser: claimersOf(live.id),
  }
}

export function live_comments(ask: Ask) {
  const { id } = roomOf(ask)
  return { ...ask.page(commentsOn('user_live', id), ({ userId, text }) => ({ ...author(userId), content: text })), commentCount: commentTotal('user_live', id) }
}

/** The heat of a room, by the name of its stream. */
export const livePlay = (ask: Ask) => {
  // A stream is named `room` and the id, as in `info`, so `room12` stands for 12. Where no room
  // matches, the heat is 0.
  const live = city.lives.get(Number(ask.text('stream').replace('room', '')))
  return live ? heatOf(live) : 0
}

/**
 * From the anchor's word to the stored state. A paused room still counts as living.
 */
const states = { living: 'living', pause: 'living', stop: 'over' } as const

export function update_status(ask: Ask) {
  const live = roomOf(ask)
  if (live.userId !== ask.member.id) throw new Refusal('这不是您的直播间')
  const state = own(states, ask.text('status'))
  if (!state) throw new Refusal('直播状态有误')
  // Must run before the new state is stored, as it compares with the old one. Both pause and stop
  // halt the broadcast. The start time is set only on coming from another state, so going on after
  // a pause keeps it.
  if (ask.text('status') !== 'living') broadcastOf(live.id).pause()
  else if (live.state !== 'living') live.start = Date.now()
  live.state = state
  return done()
}
