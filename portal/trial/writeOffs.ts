/*
 * Plays the counter where offers are redeemed: `show` lists the open claims that have a code, and
 * `act` marks the chosen one as used. A claim's kind decides whether its offer is looked up among
 * the coupons or the specials, which leads to the project's name.
 */
import { city } from '../city'
import { isOpen, type Claim } from '../city/claims'
import { html } from '../server/html'
import type { Panel } from './panel'

const kinds = { card: '优惠券', special: '特价房' }
const projectOf = (kind: Claim['kind'], offerId: number) =>
  city.projects.must((kind === 'card' ? city.coupons : city.specials).must(offerId).projectId)

export const writeOffs: Panel = {
  title: '核销',
  show: () => {
    const shown = city.claims.where(claim => claim.code !== '' && isOpen(claim))
    return shown.length
      ? html`<table>${shown.map(({ id, userId, phone, kind, offerId }) => html`<tr>
          <td>${city.users.get(userId)?.nickname ?? phone}<br>${kinds[kind]} ${projectOf(kind, offerId).name}</td>
          <td><button name="id" value="${id}">核销</button></td></tr>`)}</table>`
      : html`<p>没有出示中的核销码。</p>`
  },
  act: ({ id }) => {
    const claim = city.claims.get(Number(id))
    // The page may be older than the click, so the claim is checked again: one used in the
    // meantime is refused.
    if (!claim?.code || !isOpen(claim)) return '核销码已失效'
    claim.used = true
    return '已核销'
  },
}
