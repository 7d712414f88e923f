/*
 * Lets agents offer an exclusive home of their own for selling together, or change the offer they
 * made. Both actions start with `ownSale`, and whether it finds an offer decides between a blank
 * and a filled form, and between adding and changing.
 */
import { city } from '../../city'
import { coSales } from '../../city/coselling'
import { estateOf } from '../../city/estates'
import { isExclusive } from '../../city/library'
import { priceText } from '../../rows'
import { done, Refusal, type Ask } from '../../script'
import { colleague } from '../esf_dujia/row'

/** A home that its own agent may offer to others. */
function ownSale(ask: Ask) {
  const { id: userId } = colleague(ask)
  const sale = city.sales.get(ask.number('used_id'))
  // A home that doesn't exist has no `userId` to match, so it is refused here too.
  if (sale?.userId !== userId || !isExclusive(sale)) throw new Refusal('只有自己的独家房源才能申请联卖')
  return { sale, coSale: coSales.rows.find(({ saleId }) => saleId === sale.id) }
}

export function apply(ask: Ask) {
  const { sale, coSale } = ownSale(ask)
  return { ...done(''), data: {
    info: {
      houseinfo: `${estateOf(sale).name} ${sale.layout} ${sale.area}㎡ ${priceText(sale)}`,
      ...coSale && {
        details: coSale.details, howner_expenses: coSale.ownShare, worker_expenses: coSale.otherShare,
        remark: coSale.remark, contract_photos: coSale.photos,
      },
    },
    photos_max: 6, pressquality: 80,
  } }
}

export function apply_save(ask: Ask) {
  const { sale, coSale } = ownSale(ask)
  const offer = {
    saleId: sale.id,
    userId: sale.userId,
    details: ask.text('details'),
    ownShare: ask.number('howner_expenses'),
    otherShare: ask.number('worker_expenses'),
    photos: ask.photos('contract_photos'),
    remark: ask.text('remark'),
  }
  // Each share is at least 1 and both together at most 100: 40 and 60 pass, 41 and 60 are refused.
  // At least one photo is required.
  if (offer.details.length < 6 || !offer.photos.length || offer.ownShare < 1 || offer.otherShare < 1 || offer.ownShare + offer.otherShare > 100)
    throw new Refusal('申请内容有误，请检查')
  // Changing the record in place keeps its id, which partners refer to, and the time of the first
  // offer.
  if (coSale) Object.assign(coSale, offer)
  else coSales.add({ ...offer, time: Date.now() })
  return done(coSale ? '修改成功' : '申请成功，房源已进入联卖市场')
}
