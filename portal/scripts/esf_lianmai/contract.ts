/*
 * Shows, previews and signs the agreement between the agent who offers a home and a partner who
 * sells it too. Each action starts with `contractOf`, which finds both records and tells which
 * side is asking.
 */
import { city } from '../../city'
import { coSales, partners } from '../../city/coselling'
import { estateOf } from '../../city/estates'
import { priceText } from '../../rows'
import { done, Refusal, type Ask } from '../../script'
import { colleague } from '../esf_dujia/row'
import { saleOf } from './market'

/** A contract is shown to its two sides only. */
function contractOf(ask: Ask) {
  const { id: userId } = colleague(ask)
  const partner = partners.get(ask.number('id'))
  const coSale = partner && coSales.must(partner.coSaleId)
  // A missing agreement and one between other people get the same refusal.
  if (!partner || !coSale || ![coSale.userId, partner.userId].includes(userId)) throw new Refusal('没有找到这份协议')
  return { partner, coSale, isOwner: coSale.userId === userId }
}

export function contract(ask: Ask) {
  const { partner, coSale, isOwner } = contractOf(ask)
  const sale = saleOf(coSale)
  const [owner, other] = [city.users.must(coSale.userId), city.users.must(partner.userId)]
  return { ...done(''), data: { info: {
    cell: estateOf(sale).name, area: `${sale.area}㎡`, units: sale.layout, price: priceText(sale),
    howner_name: owner.nickname, howner_phone: owner.phone, howner_sign: partner.signs.owner,
    worker_name: other.nickname, worker_phone: other.phone, worker_sign: partner.signs.partner,
    is_howner: isOwner,
  } } }
}

export function preview_contract(ask: Ask) {
  const { partner } = contractOf(ask)
  return done('', { contract_url: `${ask.origin}/documents/lianmai-${partner.id}.pdf` })
}

export function sign_save(ask: Ask) {
  const { partner, isOwner } = contractOf(ask)
  // Only a running partnership can be signed; an application still waiting for the owner has state
  // 2.
  if (partner.state !== 1) throw new Refusal('合作通过后才能签名')
  if (!ask.file) throw new Refusal('签名图片有误，请重新签名')
  // Each side fills its own place, and signing again replaces the earlier picture. The agreement
  // takes effect when both are filled, in either order. A new application through `worker_save`
  // empties both.
  partner.signs[isOwner ? 'owner' : 'partner'] = ask.file.url
  return done(partner.signs.owner && partner.signs.partner ? '签名成功，协议已生效' : '签名成功，等待对方签名')
}
