/*
 * Finds a live room and builds what its viewers get. `play` answers the opening of a room with its
 * film, its counts and, unless the room is bare, the things around it: project, coupons, gifts,
 * envelopes and tasks. `liveStatus` is the short answer on heat and state. The other live modules
 * find their room through `roomOf` as well.
 */
import { city } from '../../city'
import type { Live } from '../../city/media'
import { consultantsOf } from '../../city/people'
import { roundsOf } from '../../city/rounds'
import { day } from '../../city/time'
import { filmOf } from '../../city/films'
import { homeOf, link, share } from '../../links'
import { photo } from '../../photo'
import { areaText, author, distText } from '../../rows'
import { Refusal, type Ask } from '../../script'
import { broadcastOf } from '../../server/broadcast'
import { commentTotal } from '../../shared/comments'
import { activityOf } from '../../shared/liveActivity'
import { claimersOf, gifts, tallyOf } from '../../shared/liveRoom'
import { task } from '../../shared/points'

/**
 * Requests name the room's id differently, `id`, `lid` or `cid`, hence the parameter. A room that
 * isn't there ends the request with a refusal, so callers need no check of their own.
 */
export function roomOf(ask: Ask, name = 'id'): Live {
  const live = city.lives.get(ask.number(name))
  if (!live) throw new Refusal('该直播已删除')
  return live
}

/** A replay with nothing around it. */
export const isBare = ({ id }: Live) => id === 96007

/**
 * A like weighs as much as ten plays: 120 plays and 3 likes make 150.
 */
export const heatOf = ({ plays, id }: Live) => plays + city.likes.count('user_live', id) * 10

/** The film of a room: what its anchor sends or has sent, else one of the city's in a loop. */
function filmFor(live: Live) {
  // A room that is only announced has no film yet, whatever its broadcast holds.
  if (live.state === 'ready') return ''
  // With a broadcast, room 12 plays from `/broadcast/12` while living and from
  // `/broadcast/12/replay` once over.
  return broadcastOf(live.id).exists ? `/broadcast/${live.id}${live.state === 'over' ? '/replay' : ''}` : filmOf(live.id).video
}

/** The project that a room is about, with its consultants. */
function seller({ projectId }: Live) {
  const project = city.projects.must(projectId)
  return {
    show: true,
    gourl: link.project(projectId),
    info: {
      hid: projectId,
      thumb: project.thumb,
      hname: project.name,
      price: project.price || '',
      distText: distText(project),
      areaText: areaText(project),
      call_phone: project.phone,
    },
    consultant: consultantsOf(projectId)
      .slice(0, 3)
      .map(({ userId }) => {
        const user = city.users.must(userId)
        return { uid: userId, ...author(userId), url: homeOf(user), showchat: true, showphone: true, phone: user.phone }
      }),
  }
}

/**
 * Coupons that have run out are left out. With none remaining, `extras` hides the whole card.
 */
const couponsOf = ({ projectId }: Live) =>
  city.coupons.where(coupon => coupon.projectId === projectId && coupon.left > 0).map(({ id, title, amount, until }) => ({
    id, prefix: '￥', mtext: String(amount), desc: title, time: `有效期至${day(until)}`, relation: city.projects.must(projectId).name,
  }))

/** What stands around a room's film. */
function extras(live: Live, ask: Ask) {
  const coupons = couponsOf(live)
  const rounds = roundsOf(live.id)
  const { code, nickname } = {
    code: photo('qr', live.userId, { text: `${ask.origin}/#${homeOf(city.users.must(live.userId))}` }),
    nickname: author(live.userId).nickname,
  }
  const uid = ask.number('uid')
  const watching = task(uid, 'view_live', 'live', '观看直播', 3)
  // The first four gifts go into one list and the rest into another. `exist` is the reverse of the
  // task's `open`. The `share` here carries a task and takes the place of the plain one in `play`.
  return {
    type: 2,
    obj_id: live.projectId,
    saleInfo: seller(live),
    saleCard: { show: coupons.length > 0, data: coupons },
    giftInfo: { show: true, data1: gifts.slice(0, 4), data2: gifts.slice(4) },
    giftReward: tallyOf(live.id),
    userInfo: { show: true, code, text: `扫码加${nickname}好友，看房不迷路` },
    activityInfo: activityOf(live),
    envecount: rounds.length,
    enveuser: claimersOf(live.id),
    enveid: rounds[0]?.id ?? 0,
    jifenTask: { ...watching, exist: !watching.open, time: 30 },
    share: { ...share(link.live(live.id), live.title, `${nickname}正在直播`, live.thumb), jifenTask: task(uid, 'share_live', 'live', '分享直播', 3) },
  }
}

export function play(ask: Ask) {
  const live = roomOf(ask)
  const uid = ask.number('uid')
  // Counted before the answer is built, so the heat in it includes this view: with no likes, 120
  // plays answer 121.
  live.plays++
  // The extras are spread last so that their `share` wins over the one above them. For a bare room
  // `false` is spread, which adds nothing, and the plain `share` stays.
  return {
    id: live.id,
    ...author(live.userId),
    liveStatus: live.state === 'living' ? 'liveing' : live.state,
    url: filmFor(live),
    // The room fills the phone.
    thumb: live.thumb.replace(/w=\d+&h=\d+/, 'w=720&h=1480'),
    name: `room${live.id}`,
    hid: live.projectId,
    hots: heatOf(live),
    supportCount: city.likes.count('user_live', live.id),
    haveSupport: city.likes.has(uid, 'user_live', live.id),
    commentCount: commentTotal('user_live', live.id),
    haveCollect: city.collects.has(uid, 22, live.id),
    enveInfo: {
      envebg: '/static/enve/hb_bg.jpg',
      envebgno: '/static/enve/hb_bg_no.jpg',
      enveimg: author(live.userId).headimg,
      envedesc: author(live.userId).nickname,
      envebless: '恭喜发财，大吉大利',
    },
    share: share(link.live(live.id), live.title, '', live.thumb),
    ...(!isBare(live) && extras(live, ask)),
  }
}

export function liveStatus(ask: Ask) {
  // Unlike `play`, this counts no view, so asking again and again doesn't raise the heat. An
  // announced room answers `success` too, since only `over` is told apart.
  const live = roomOf(ask)
  return { hots: heatOf(live), status: live.state === 'over' ? 'over' : 'success', message: live.state === 'over' ? '直播已结束，感谢观看' : '' }
}
