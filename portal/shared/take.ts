import { city } from '../city'
import { claim, isOpen, type Claim } from '../city/claims'
import { userByPhone } from '../city/users'
import { done, Refusal, refused, type Ask } from '../script'
import { isPhone } from './lead'

/** Gives a user one of a coupon, or of a home at a special price, as long as there are any. */
export function take(ask: Ask, kind: Claim['kind'], offer: { id: number; left: number; until: number } | undefined, message: string) {
  const [userId, phone] = [ask.number('uid'), ask.text('phone')]
  if (!isPhone(phone)) throw new Refusal('手机号格式有误')
  const owner = userByPhone(phone)
  const isTheirs = (row: Claim) => row.phone === phone || (row.userId > 0 && [userId, owner?.id].includes(row.userId))
  if (city.claims.rows.some(row => isTheirs(row) && row.kind === kind && row.offerId === offer?.id && isOpen(row))) return refused('您已经领过了')
  if (!offer?.left) return refused('来晚一步，已经领完了')
  if (offer.until < Date.now()) return refused('该优惠已过期')
  offer.left--
  claim(userId, kind, offer.id).phone = phone
  return done(message)
}
