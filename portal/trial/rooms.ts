/*
 * Plays the other visitors and the anchor of a live room. The form names a room, a kind of event
 * and a text; `act` finds the kind in `acts` and runs it, and the events go out through `happen`.
 * A comment is stored with `addComment` first, because `happen.comment` is given only its id.
 */
import { city } from '../city'
import { addComment, commentsOn } from '../city/talk'
import { RESIDENT, TRIAL_RESIDENT, inGroup } from '../city/users'
import { html } from '../server/html'
import { gifts, happen } from '../shared/liveRoom'
import type { Panel } from './panel'

/**
 * Takes a random resident from positions 1 to 20 of the group, leaving out position 0. Where the
 * group is shorter than that, the trial resident steps in.
 */
const person = () => city.users.must(inGroup(RESIDENT)[Math.floor(Math.random() * 20) + 1]?.id ?? TRIAL_RESIDENT)

function say(lid: number, text: string) {
  const { id } = addComment({ about: 'user_live', objectId: lid, userId: person().id, text, time: Date.now() })
  happen.comment(lid, id)
}

/** Twenty messages a second, as when a well-known anchor draws the prizes. */
function rush(lid: number) {
  // Read once, before the first turn, so the comments that the rush adds don't feed it. The extra
  // line keeps the list from being empty, for which `count % texts.length` would be NaN.
  const texts = commentsOn('user_live', lid).map(({ text }) => text).concat('来了来了')
  let count = 0
  const timer = setInterval(() => {
    // Of ten turns one is an entrance, one a gift and eight are comments. The 300 turns, 50 ms
    // apart, make 15 seconds with 240 comments, 30 entrances and 30 gifts.
    const turn = count++ % 10
    if (turn === 4) happen.enter(lid, person().nickname)
    else if (turn === 8) happen.give(lid, person().id, count % gifts.length + 1)
    else say(lid, texts[count % texts.length] ?? '')
    if (count >= 300) clearInterval(timer)
  }, 50)
}

const acts: Record<string, [name: string, act: (lid: number, text: string) => unknown]> = {
  say: ['评论', (lid, text) => say(lid, text || '这个户型真不错')],
  enter: ['进场', lid => happen.enter(lid, person().nickname)],
  give: ['送礼物', lid => happen.give(lid, person().id, 1)],
  announce: ['主播发公屏', (lid, text) => happen.announce(lid, text || '今晚下单送车位券')],
  envelopes: ['主播发红包（10个，共8元）', lid => happen.sendEnvelopes(lid, 10, 8)],
  rush: ['热闹15秒（每秒20条）', rush],
}

/** What others do in a live room. */
export const rooms: Panel = {
  title: '直播间里的其他人',
  show: () => html`
    <label>直播间<select name="lid">${city.lives.rows.map(({ id, title }) => html`<option value="${id}" ${id === 96002 ? 'selected' : ''}>${id} ${title}</option>`)}</select></label>
    <label>做什么<select name="kind">${Object.entries(acts).map(([value, [name]]) => html`<option value="${value}">${name}</option>`)}</select></label>
    <label>文字<input name="text"></label>
    <button>发送</button>`,
  act({ lid, kind = '', text = '' }) {
    const live = city.lives.get(Number(lid))
    // `Object.hasOwn` keeps a kind such as "toString" from finding what every object inherits. An
    // unknown kind leaves `act` undefined, which the next line refuses.
    const [, act] = (Object.hasOwn(acts, kind) && acts[kind]) || []
    if (!live || !act) return '没有这个直播间'
    // Only a strict `false` means refused, since acts like `say` return nothing. `rush` returns at
    // once, so its answer comes before its messages.
    return act(live.id, text) === false ? '没有发出：主播余额不足' : '已发送'
  },
}
