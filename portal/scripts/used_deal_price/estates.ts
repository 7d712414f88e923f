/*
 * Builds what the pages about second-hand deals show: the head of the index page and the paged
 * list of estates under it. dealtEstates narrows the estates to those with a deal that match the
 * search, and index_list hands them to the pager together with dealtEstate, which turns an estate
 * into a row. Nothing is sorted here, so whatever is called newest is so only while the deals
 * stand newest first in their table.
 */
import { city } from '../../city'
import { deals, dealsIn } from '../../city/deals'
import { salesIn } from '../../city/listings'
import { districtOf, plateOf } from '../../city/places'
import { DAY, day } from '../../city/time'
import { TRIAL_AGENT } from '../../city/users'
import { homeOf, link, share } from '../../links'
import { saleCard, seller } from '../../rows'
import type { Ask } from '../../script'
import { average } from '../../shared/cityPrices'
import { finds } from '../../shared/finds'

const listOf = (estateId: number) => `/pagesC/index/esf_deal_list?hid=${estateId}`

/**
 * Looked up on each call, so the link follows the table of agents; with no agents in it the trial
 * agent answers.
 */
export const agentOnDuty = () => link.chat(city.agents.rows[0]?.userId ?? TRIAL_AGENT)

/** What the bar at the foot of the pages about deals says. */
export const barOfDeals = () => ({
  bottom_btn1: '晒成交价',
  bottom_desc1: '立得置顶币奖励',
  bottom_btn2: '立即咨询',
  bottom_desc2: '获得优质房源',
  chat_url: agentOnDuty(),
})

export const newestDeals = () =>
  deals.rows.slice(0, 6).map(({ estateId, area, time }) => ({ text: `${city.estates.must(estateId).name} ${area}㎡，${day(time)}成交` }))

export function index_base() {
  return {
    pagetitle: '二手房成交',
    title: '二手房成交信息',
    desc: '平台经纪人上传真实成交信息',
    pub_total: new Set(deals.rows.map(({ userId }) => userId)).size,
    pub_desc: '位用户上传',
    visit_total: 3826,
    visit_desc: '位房友查看',
    msglist: newestDeals(),
    ...barOfDeals(),
    morebtn: '更多主题',
    morelist: [
      { name: '小区找房', url: '/pagesC/index/esf_house' },
      { name: '房价走势', url: '/pagesD/index/price_trend' },
      { name: '免费估价', url: '/pagesC/index/esf_gujia' },
    ],
    show_footer: true,
    share: share('/pagesC/index/esf_deal_index', 'Norvale二手房真实成交价', '买房前，先看看别人多少钱买的'),
  }
}

/**
 * Needs an estate with at least one deal, which dealtEstates provides. Over an empty list Math.min
 * gives Infinity, and that would end up in the price text.
 */
function dealtEstate(estate: typeof city.estates.rows[number]) {
  const { id, name, thumb } = estate
  const sold = dealsIn(id)
  const prices = sold.map(({ price }) => price)
  // Prices of 300, 320 and 410 read "300-410"; a single deal, or several at 300, read "300".
  const [min, max] = [Math.min(...prices), Math.max(...prices)]
  return {
    url: listOf(id),
    thumb,
    new: (sold[0]?.time ?? 0) > Date.now() - 6 * DAY,
    hname: name,
    price_section: min === max ? `${min}` : `${min}-${max}`,
    aver_price: id % 9 ? average(sold.map(({ unitPrice }) => unitPrice)) : '',
    gobtn: '查看成交价',
    latest: sold.slice(0, 2).map(({ area, price, time }) => ({ url: listOf(id), area, total_price: price, btn: '查看', deal_time: day(time) })),
    houses: salesIn(estate).slice(0, 5)
      .map(sale => ({ ...saleCard(sale), ...seller(sale), homeurl: homeOf(city.users.must(sale.userId)) })),
  }
}

/** Estates with deals that are looked for, those with the newest first. */
export const dealtEstates = (ask: Ask) => city.estates.some([...new Set(deals.rows.map(({ estateId }) => estateId))])
  .filter(estate => finds(ask.keys, [estate.name, districtOf(estate), plateOf(estate)]))

export const index_list = (ask: Ask) => ask.page(dealtEstates(ask), dealtEstate)
