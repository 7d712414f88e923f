/*
 * Lets a member comment on a home, reply, and follow an estate. Subscribing and collecting share
 * follow and the same subscription, so cancelling either one ends both.
 */
import { city } from '../../city'
import { done, type Ask } from '../../script'
import { publishComment } from '../../shared/comments'
import { askedEstate } from './estate/facts'
import { saleOf } from './listing/saleOf'

export function pubComment(ask: Ask) {
  // saleOf throws for a home that may not be seen, and as it runs first, nothing is published
  // then.
  publishComment(ask, 'esf', saleOf(ask).id)
  return done('点评成功')
}

export function replyComment(ask: Ask) {
  publishComment(ask, 'esf', saleOf(ask).id)
  return done('回复成功')
}

/** Tells a user of new listings in an estate, or no longer. */
function follow(ask: Ask, word: string) {
  const estate = askedEstate(ask)
  if (ask.text('type') === 'cancel') {
    city.subscriptions.remove(ask.member.id, 'estate', estate.id)
    return done(`已取消${word}`)
  }
  city.subscriptions.set(ask.member.id, 'estate', estate.id)
  return done(`${word}成功，有新上房源会第一时间通知您`)
}

export const subscribeHouse = (ask: Ask) => follow(ask, '订阅')
export const collectHouse = (ask: Ask) => follow(ask, '关注')
