/*
 * Lists the coupons and special offers that a user has claimed, and serves the code by which one
 * is written off. Both lists filter the same claims by kind and share the fields of row. A code is
 * looked up through claimOf, which lets only the owner through, and is written into the claim the
 * first time it is asked for.
 */
import { randomUUID } from 'node:crypto'
import { city } from '../../city'
import { isOf, isOpen, type Claim } from '../../city/claims'
import { day, minute } from '../../city/time'
import { link } from '../../links'
import { photo } from '../../photo'
import { done, Refusal, type Ask } from '../../script'

/**
 * Used goes before expired: a claim that was used in time keeps that stamp after its last day.
 */
const stamp = (claim: Claim) => claim.used ? '/static/img/jizi/yhx.png' : isOpen(claim) ? '' : '/static/img/jizi/ygq.png'

const row = (claim: Claim & { id: number }) => ({
  id: claim.offerId,
  get_id: claim.id,
  get_time: minute(claim.time),
  time_expire: !claim.used && !isOpen(claim),
  have_hexiao: claim.used,
  brageimg: stamp(claim),
})

/**
 * Reads offerId as the id of a coupon, so it fits only claims of the kind card; specialCard reads
 * the same field as the id of a special.
 */
function couponCard(claim: Claim & { id: number }) {
  const { projectId, title, amount } = city.coupons.must(claim.offerId)
  return {
    ...row(claim),
    prefix: '抵',
    mtext: amount,
    lastfix: '元',
    title: `${city.projects.must(projectId).name} ${title}`,
    time_desc: `有效期至${day(claim.until)}`,
    desc: '签约时出示，每套房限用一张',
  }
}

function specialCard(claim: Claim & { id: number }) {
  const { projectId, thumb, room, layout, area, price, before } = city.specials.must(claim.offerId)
  return {
    ...row(claim),
    url: link.project(projectId),
    thumb,
    hname: city.projects.must(projectId).name,
    text: `${room} ${layout} ${area}㎡`,
    buyprice: price,
    danwei: '万',
    price: before,
  }
}

const taken = ({ member }: Ask, kind: Claim['kind']) => city.claims.where(claim => isOf(member)(claim) && claim.kind === kind)

export const myCards = (ask: Ask) => ask.page(taken(ask, 'card'), couponCard)
export const mySpecials = (ask: Ask) => ask.page(taken(ask, 'special'), specialCard)

function claimOf(ask: Ask) {
  const claim = city.claims.get(ask.number('get_id'))
  // Another user's claim gets the same answer as one that doesn't exist. Throwing spares both
  // callers a check of their own.
  if (!claim || !isOf(ask.member)(claim)) throw new Refusal('没有找到这张卡券')
  return claim
}

/** The address of the code's picture is the whole reply; it is empty when there is nothing left to write off. */
export function claimCode(ask: Ask) {
  const claim = claimOf(ask)
  if (!isOpen(claim)) return ''
  // Made once and then kept, so opening the page again shows the same code.
  claim.code ||= randomUUID()
  return ask.origin + photo('qr', claim.code)
}

export function claimState(ask: Ask) {
  const claim = claimOf(ask)
  return done('', { have_hexiao: claim.used ? 'ok' : '', brageimg: stamp(claim) })
}
