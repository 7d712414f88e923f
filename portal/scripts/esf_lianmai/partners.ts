/*
 * Lists the joint sales that a colleague takes part in, and moves them from application to answer
 * to end. Both handlers take the user from colleague(ask) and go from a partner row through its
 * coSaleId to the co-sale, whose userId is the side that offers the home. lianmai_list shows its
 * buttons by side and state, and worker_done checks both again before it changes the row, because
 * the list may be out of date by then.
 */
import { city } from '../../city'
import { coSales, partners, since, type PartnerState } from '../../city/coselling'
import { isExclusive } from '../../city/library'
import { companyOf } from '../../city/people'
import { day } from '../../city/time'
import { done, refused, type Ask } from '../../script'
import { finds } from '../../shared/finds'
import { aboutSale } from '../../shared/sales'
import { colleague, sheetHouse } from '../esf_dujia/row'
import { saleOf } from './market'

/**
 * worker_done moves 2 to 1 or 3, and 1 to 4; it has no way out of 3 or 4.
 */
const words = { 1: '合作中', 2: '待确认', 3: '已拒绝', 4: '已结束' } as const

/** What an agent works on with others, on either side. */
export function lianmai_list(ask: Ask) {
  const { id: userId } = colleague(ask)
  const [states, houses, rooms] = ['wstatus', 'hstatus', 'units'].map(name => ask.numbers(name))
  // Waiting applications sort first: with a waiting and b not, the first difference is 0 - 1 = -1.
  // Time, newest first, decides only between rows that are equal in this.
  const found = partners.rows.filter(partner => {
    const coSale = coSales.must(partner.coSaleId)
    const sale = saleOf(coSale)
    // An absent or empty filter lets everything through. Homes with more than 6 rooms count as 6,
    // so one with 8 is found under units 6.
    return [coSale.userId, partner.userId].includes(userId)
      && (!states?.length || states.includes(partner.state))
      && (!houses?.length || houses.includes(isExclusive(sale) ? 1 : 2))
      && (!rooms?.length || rooms.includes(Math.min(sale.rooms, 6)))
      && finds(ask.keys, [...aboutSale(sale), city.users.must(coSale.userId).nickname, city.users.must(partner.userId).nickname])
  }).sort((a, b) => Number(b.state === 2) - Number(a.state === 2) || b.time - a.time)
  return { data: ask.page(found, partner => {
    const coSale = coSales.must(partner.coSaleId)
    const isOwner = coSale.userId === userId
    const { state, ended } = partner
    return {
      ...sheetHouse(saleOf(coSale)),
      hdectext: '',
      floortext: '',
      id: partner.id,
      url: state === 1 ? `/pagesG/my/esf_lianmai_ht?id=${partner.id}` : `/pagesG/my/esf_lianmai_detail?id=${coSale.id}`,
      housestatus: isExclusive(saleOf(coSale)) ? '上架中' : '未上架',
      worker_status: state,
      worker_statustext: words[state],
      howner_name: city.users.must(coSale.userId).nickname,
      howner_company: companyOf(coSale.userId),
      howner_expenses: coSale.ownShare,
      worker_name: city.users.must(partner.userId).nickname,
      worker_company: companyOf(partner.userId),
      worker_expenses: coSale.otherShare,
      worker_start: `${since(partner)}申请`,
      effect_time: state === 4 && ended ? `${day(ended)}结束` : '',
      action_pass: isOwner && state === 2 ? '通过' : '',
      action_deny: isOwner && state === 2 ? '拒绝' : '',
      action_finish: state === 1 ? '标记完成' : '',
    }
  }) }
}

/** Whoever offers the home answers an application; both may end the work. */
export function worker_done(ask: Ask) {
  const { id: userId } = colleague(ask)
  const partner = partners.get(ask.number('id'))
  const owner = partner && coSales.must(partner.coSaleId).userId
  // 2 isn't among the targets, so a request for it, or for an unknown number, leaves state
  // undefined and is refused.
  const state = ([1, 3, 4] as const).find(one => one === ask.number('status')) as PartnerState | undefined
  // Each change needs its own starting state, so sending the same request twice is refused the
  // second time.
  const allowed = partner && (state === 4 ? partner.state === 1 && [owner, partner.userId].includes(userId) : partner.state === 2 && owner === userId)
  if (!state || !allowed) return refused('该合作的状态已变化，请刷新后再试')
  // lianmai_list shows an end date only for state 4 with a nonzero ended, so the other answers
  // store 0.
  Object.assign(partner, { state, ended: state === 4 ? Date.now() : 0 })
  return done({ 1: '已通过，双方可以在线签署协议', 2: '', 3: '已拒绝该申请', 4: '已标记完成' }[state])
}
