/*
 * Changes the state of a member's own listings and reports how much publishing and refreshing is
 * left. Requests for a change go through `ownListing` first, which throws a Refusal for a listing
 * that doesn't exist or belongs to somebody else. The action then returns a reason, and `changed`
 * turns that into the answer.
 */
import { limits, putUp, refresh, remove, takeDown, usedBy } from '../../city/desk'
import { listingOf, type Listing } from '../../city/offering'
import { ago } from '../../city/time'
import { done, refused, Refusal, type Ask } from '../../script'

/** A listing of whoever asks. */
export function ownListing(ask: Ask, id = ask.number('id')) {
  const listing = listingOf(id)
  if (!listing || listing.userId !== ask.member.id) throw new Refusal('这不是您的房源')
  return listing
}

/**
 * An empty `why` means the change went through. Callers run the action while passing the
 * arguments, so `refreshed` is read after it.
 */
const changed = (listing: Listing, why: string, message: string) => why ? refused(why) : done(message, { time: ago(listing.refreshed) })

export function statusEsf(ask: Ask) {
  const listing = ownListing(ask)
  const actions: Record<number, [act: (listing: Listing) => string, message: string]> = { 1: [putUp, '上架成功'], 2: [takeDown, '下架成功'], 4: [remove, '删除成功'] }
  // A status without an action, such as 3, leaves both undefined and is refused below.
  const [act, message] = actions[ask.number('status')] ?? []
  return act && message ? changed(listing, act(listing), message) : refused('操作不存在')
}

export const refreshEsf = (ask: Ask) => changed(ownListing(ask), refresh(ownListing(ask)), '刷新成功')

/** How much somebody may publish and refresh, and how much of it is left. */
export function my_esf_auth({ member }: Ask) {
  const used = usedBy(member.id)
  return {
    name: '发布权限',
    total_pub: limits.published,
    have_pub_count: used.published,
    total_puton: limits.offered,
    have_on_count: used.offered,
    day_order_refresh: limits.orders,
    sy_order_refresh_count: Math.max(0, limits.orders - used.orders),
    day_refresh: limits.refreshes,
    sy_refresh_count: Math.max(0, limits.refreshes - used.refreshes),
  }
}
