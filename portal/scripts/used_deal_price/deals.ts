/*
 * Shows what homes in one estate were sold for: `list_base` gives the head of the page,
 * `list_data` the deals and `list_recomend` homes for sale nearby. Each of them starts with
 * `askedEstate`, so they speak of the same estate when given the same request. A row joins the
 * deal with a block about the agent who told of it.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { dealsIn, type deals } from '../../city/deals'
import { salesBy } from '../../city/listings'
import { agentOf, companyOf, isRegistered } from '../../city/people'
import { day } from '../../city/time'
import { offeredSales } from '../../city/tops'
import { homeOf, link, share } from '../../links'
import { badgeOf, saleCard } from '../../rows'
import type { Ask } from '../../script'
import { askedEstate } from '../esf/estate/facts'
import { barOfDeals } from './estates'

/** What a look at a price costs: the estates that everybody looks at take points. */
export const costOf = ({ hits }: { hits: number }) => hits > 15000 ? 5 : 0

export function list_base(ask: Ask) {
  const estate = askedEstate(ask)
  // Exactly 15000 hits still cost nothing, and then `jifen_msg` stays empty. The number of
  // visitors is drawn from the hits too: 16230 % 400 + 20 = 250, plus one for each lead about this
  // estate's deals.
  const cost = costOf(estate)
  const page = `/pagesC/index/esf_deal_list?hid=${estate.id}`
  return {
    pagetitle: '二手房成交',
    hname: estate.name,
    thumb: estate.thumb,
    houseurl: link.estate(estate.id),
    visit_total: estate.hits % 400 + 20 + city.leads.where(({ about, objectId }) => about === 'used_deal_price' && objectId === estate.id).length,
    visit_desc: '人正在关注',
    bottom_btn0: '关注',
    ...barOfDeals(),
    show_footer: true,
    jifen_assets: cost,
    jifen_msg: cost ? `查看一条成交价需要${cost}积分` : '',
    jifen_url: '/pagesG/my/jifen_index',
    share: share(page, `${estate.name}二手房成交价`, '看看最近都卖了多少钱', estate.thumb),
  }
}

function agentBlock(userId: number) {
  const agent = agentOf(userId)
  // For somebody who isn't an agent the block is an empty name and nothing else. It returns before
  // the user is looked up, so that lookup is made for agents alone.
  if (!agent) return { username: '' }
  const user = city.users.must(userId)
  // All homes are counted in `esf_count`, but only the first five are sent as cards.
  const homes = salesBy(userId)
  return {
    username: user.nickname,
    homeurl: homeOf(user),
    headimg: user.headimg,
    rzimg: badgeOf(user),
    agent_filings_text: isRegistered(agent) ? '已备案' : '',
    company_name: companyOf(userId),
    chaturl: link.chat(userId),
    phone: user.phone,
    esf_count: homes.length,
    service_house: agent.hottag,
    houses: homes.slice(0, 5).map(saleCard),
  }
}

/**
 * Takes the user first and returns the function for a row, because `ask.page` passes rows and
 * knows nothing of the user. `checked` tells whether that user follows this very deal.
 */
const dealRow = (uid: number) => ({ id, building, floor, area, decoration, time, price, unitPrice, userId }: typeof deals.rows[number]) => ({
  id,
  loudong: building,
  floor_name: floor,
  area,
  decorationtext: decoration,
  deal_time: day(time),
  total_price: price,
  aver_price: unitPrice,
  checked: city.subscriptions.has(uid, 'deal', id),
  ...agentBlock(userId),
})

export const list_data = (ask: Ask) => ask.page(dealsIn(askedEstate(ask).id), dealRow(ask.number('uid')))

/** Homes for sale around the estate. */
export function list_recomend(ask: Ask) {
  const { id, districtId } = askedEstate(ask)
  // Homes without a price and those in the asked estate are left out, and six remain at most. The
  // address is that of the home's estate.
  return offeredSales().filter(sale => sale.price > 0 && sale.districtId === districtId && sale.estateId !== id).slice(0, 6)
    .map(sale => ({ ...saleCard(sale), address: estateOf(sale).address }))
}
