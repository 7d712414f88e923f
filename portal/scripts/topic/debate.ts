/*
 * Counts and changes the votes in a debate between two views. A side is the view's position plus
 * one, and `viewId` turns it into the id that the client sends. Votes are the user ids in
 * `supporters` plus the bare number `others`; just the former can be moved. `supportView` changes
 * the views in place and then takes the totals and percentages anew for its answer.
 */
import { viewId, type TopicRow } from '../../city/topics'
import { author } from '../../rows'
import { done, refused, type Ask } from '../../script'
import { madeBy, sentBefore } from '../../shared/sentBefore'
import { topicOf } from './contents'

/** The side that somebody is for: 1, 2, or 0 for none yet. */
export const sideOf = ({ views }: TopicRow, userId: number) => views.findIndex(({ supporters }) => supporters.includes(userId)) + 1

const totals = ({ views }: TopicRow) => views.map(({ supporters, others }) => supporters.length + others)

function percents(topic: TopicRow) {
  // A view that doesn't exist counts as no votes.
  const [first = 0, second = 0] = totals(topic)
  const all = first + second
  const percent = all ? Math.round(first / all * 100) : 0
  // The second share is what the first leaves over, so both make 100. With 1 and 7 votes, 12.5
  // rounds to 13 and leaves 87; rounding 87.5 by itself would give 88 and 101 in all. Without
  // votes both are 0.
  return [percent, all ? 100 - percent : 0]
}

/** What `detail_pk` tells beside the topic itself. */
export function debate(topic: TopicRow, uid: number) {
  const [first, second] = topic.views
  const [total1, total2] = totals(topic)
  const [percent1, percent2] = percents(topic)
  const faces = (view = first) => (view?.supporters ?? []).slice(0, 4).map(id => ({ headimg: author(id).headimg }))
  // Without a user, or without a vote, the side is 0, and so is `vid` in `mySupport`.
  const side = uid ? sideOf(topic, uid) : 0
  return {
    view1: viewId(topic, 1),
    view2: viewId(topic, 2),
    viewtext1: first?.text ?? '',
    viewtext2: second?.text ?? '',
    pkPercent1: percent1,
    pkPercent2: percent2,
    pkTotal1: total1 ?? 0,
    pkTotal2: total2 ?? 0,
    pkUser1: faces(first),
    pkUser2: faces(second),
    mySupport: { uid, tid: topic.id, vid: side && viewId(topic, side) },
  }
}

/** A vote can go over to the other side as long as the debate lasts. */
export function supportView(ask: Ask) {
  const { id } = ask.member
  const topic = topicOf(ask, 'tid')
  const side = [1, 2].find(side => viewId(topic, side) === ask.number('vid'))
  const view = side && topic.views[side - 1]
  if (!view) return refused('请选择您支持的观点')
  if (topic.ended) return refused('话题已结束，感谢关注')
  // A second vote for the same view is refused, unless `sentBefore` knows it as the same request
  // sent again.
  if (view.supporters.includes(id) && !sentBefore(ask, [view])) return refused('您已经支持过这个观点了')
  // Taken off all views before being added to one, so that a user is counted once after a change
  // of side or a repeat.
  for (const other of topic.views) other.supporters = other.supporters.filter(userId => userId !== id)
  // Put in front, because `debate` shows the first four faces.
  madeBy(ask, view).supporters.unshift(id)
  const [total1, total2] = totals(topic)
  const [percent1, percent2] = percents(topic)
  return done('支持成功', { total1, total2, percent1, percent2 })
}
