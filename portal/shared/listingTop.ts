import { listingOf } from '../city/offering'
import { againstTop, feeOf, startTop } from '../city/tops'
import { Refusal } from '../script'
import type { Goods, Trade } from './goods'

/** The listing that an order names; only its publisher can pay for it. */
function listingIn(order: Trade['order']) {
  const listing = listingOf(order.number('objval'))
  if (listing?.userId !== order.member.id) throw new Refusal('只能置顶自己发布的房源')
  return listing
}

/** A listing on top, paid in the messaging app. */
export const listingTop: Goods = {
  price(order) {
    const why = againstTop(listingIn(order), order.number('top_day'))
    if (why) throw new Refusal(why)
    return feeOf(order.number('top_day'))
  },
  deliver: ({ order, fee, number }) => void startTop(listingIn(order), order.number('top_day'), fee, number),
  tell: () => ({}),
}
