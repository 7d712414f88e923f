/*
 * Handles what happens in live rooms: arrivals, comments, gifts, announcements and red envelopes.
 * A client's message enters through `hearRoom`, which finds the room and picks a handler from
 * `heard` by `ac`; the handler converts the fields and mostly calls `happen`, which changes the
 * state and tells all lines. Gift counts and the message counter live in this module's memory,
 * while envelope rounds are kept in `city.rounds`.
 */
import { city } from '../city'
import { balanceOf, credit } from '../city/assets'
import { roundsOf, shared } from '../city/rounds'
import { author } from '../rows'
import { own } from '../script'
import { tellAll } from '../server/socket'
import { photo } from '../photo'
import { commentTotal } from './comments'

/** What viewers can give. */
export const gifts = ['小礼盒', '加油', '金钥匙', '小房子', '沙发', '大喇叭', '存钱罐', '摩天楼'].map((name, index) => ({ id: index + 1, name, img: photo('gift', index) }))

/** How often each gift was given in a room. */
const given = new Map<number, Map<number, number>>([[96001, new Map([[1, 12], [3, 4]])], [96002, new Map([[1, 36], [2, 18], [8, 2]])]])

export const tallyOf = (liveId: number) =>
  [...given.get(liveId) ?? []].flatMap(([id, count]) => gifts.filter(gift => gift.id === id).map(({ img, name }) => ({ img, name, count })))

/**
 * Counts people, not claims: somebody who took envelopes in three rounds of the room counts once.
 */
export const claimersOf = (liveId: number) => new Set(roundsOf(liveId).flatMap(({ claims }) => claims.map(({ userId }) => userId))).size

/**
 * Gifts and announcements share this counter, so no two of them get the same number while the
 * process runs.
 */
let last = 0
const SHOWN_FOR = 30
const MOST_ENVELOPES = 10000

/** What happens in a room; every line hears of it, and the pages choose their own. */
export const happen = {
  enter: (lid: number, nickname: string) => tellAll({ ac: 'live_noticein', lid, nickname }),

  comment(lid: number, id: number) {
    const comment = city.comments.get(id)
    // The client sends only a comment's number, so a number that belongs to another room or to
    // something else than a live is dropped.
    if (comment?.about === 'user_live' && comment.objectId === lid)
      tellAll({ ac: 'live_danmu', lid, content: comment.text, ...author(comment.userId), commentCount: commentTotal('user_live', lid) })
  },

  give(lid: number, uid: number, giftId: number) {
    const gift = gifts.find(({ id }) => id === giftId)
    // An unknown gift or user is neither counted nor told.
    if (!gift || !city.users.get(uid)) return
    const counts = given.get(lid) ?? new Map<number, number>()
    given.set(lid, counts.set(giftId, (counts.get(giftId) ?? 0) + 1))
    tellAll({ ac: 'live_reward_gift', lid, uid, ...author(uid), rewardid: ++last, gift: { desc: gift.name, img: gift.img }, reward: tallyOf(lid) })
  },

  announce: (lid: number, content: string) => tellAll({ ac: 'live_public_msg', lid, content, show_time: SHOWN_FOR, msgid: ++last }),

  /** Red envelopes are paid by whoever is on air. Each holds at least a cent: of more there are as many as cents. */
  sendEnvelopes(lid: number, wanted: number, total: number) {
    const { userId } = city.lives.must(lid)
    // Rounding is needed because 0.29 * 100 comes out slightly below 29.
    const cents = Math.round(total * 100)
    const count = Math.min(wanted, cents)
    // A field that is no number becomes NaN and fails the integer test, as does a count like 2.5;
    // zero and negative amounts fail `count < 1`. Nothing has been paid or stored up to here.
    if (!Number.isInteger(count) || count < 1 || count > MOST_ENVELOPES || total > balanceOf(userId, 1)) return false
    credit(userId, -total, '直播间发红包')
    const { id } = city.rounds.add({ liveId: lid, total, shares: shared(cents, count), claims: [] })
    // Told after the round is added, so that `envecount` includes it.
    tellAll({ ac: 'live_send_enve', lid, envenum: count, envetotal: total, enveid: id, envecount: roundsOf(lid).length })
    return true
  },
}

/** What clients say on their lines about a room, by `ac`. */
const heard: Record<string, (lid: number, message: Record<string, unknown>, isAnchor: boolean) => unknown> = {
  live_noticein: (lid, { uid }) => happen.enter(lid, city.users.get(Number(uid))?.nickname ?? ''),
  live_danmu: (lid, { nid }) => happen.comment(lid, Number(nid)),
  live_reward_gift: (lid, { uid, gid }) => happen.give(lid, Number(uid), Number(gid)),
  // Text from others than the anchor, or content that isn't a string, is ignored; the rest is cut
  // to 40 characters.
  live_public_msg: (lid, { content }, isAnchor) => isAnchor && typeof content === 'string' && happen.announce(lid, content.slice(0, 40)),
  live_send_enve: (lid, { envenum, envetotal }, isAnchor) => isAnchor && happen.sendEnvelopes(lid, Number(envenum), Number(envetotal)),
  live_send_enveuser: lid => tellAll({ ac: 'live_send_enveuser', lid, enveuser: claimersOf(lid) }),
}

export function hearRoom(message: Record<string, unknown>) {
  const live = city.lives.get(Number(message.lid))
  // Handlers get the id of a room that was found, which `sendEnvelopes` relies on when it calls
  // `must`. An unknown room ends here without an answer.
  if (live) own(heard, String(message.ac))?.(live.id, message, live.userId === Number(message.uid))
}
