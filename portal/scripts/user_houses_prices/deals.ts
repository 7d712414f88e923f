/*
 * Serves the price list of one project: the head of the page, the rows, the unlocking of a
 * special's price, and other projects to look at. Rows come from two sources, signed contracts and
 * special offers, and pricetype tells them apart. What a user may see is decided per row, by
 * priceTold for contracts and by a stored subscription for specials.
 */
import { city } from '../../city'
import { contractDealsOf, type ContractDeal } from '../../city/contractDeals'
import { specialsLeft } from '../../city/offers'
import { byHits } from '../../city/table'
import { day } from '../../city/time'
import { share } from '../../links'
import { chatAbout, newHouseItem } from '../../rows'
import { done, refused, type Ask } from '../../script'
import { priceTold, waysToPay } from '../../shared/contractPrice'
import { withOffers } from '../../shared/offerRow'
import { projectOf } from '../house/facts'

type Special = typeof city.specials.rows[number]
/**
 * Sold ones are included, unlike in specialsLeft, so they stay in the list and in the totals.
 */
const specialsOf = (id: number) => city.specials.where(({ projectId }) => projectId === id)

/** What the bar at the foot of these pages says. */
export const barOfPrices = { pub: '晒成交价', bom_des: '让买房更透明', pub2: '立即咨询', bom_des2: '问问最低价', bom_des0: '关注' }

/**
 * The choice of kinds is sent only when the project has both contracts and specials. Its values 0,
 * 1 and 2 are what list_data reads as type.
 */
export function list_base(ask: Ask) {
  const project = projectOf(ask)
  const { id, name, thumb } = project
  const [deals, specials] = [contractDealsOf(id), specialsOf(id)]
  const kinds = [{ name: '全部', value: 0, checked: 1 }, { name: '合同成交价', value: 1, checked: 0 }, { name: '特价房', value: 2, checked: 0 }]
  // With nothing to show, total_num is an empty text, not 0. The number of visitors starts from
  // the likes kept under house_price and adds the looks of each contract.
  return {
    info: {
      pageTitle: '真实房价',
      hname: name,
      img: thumb,
      total_num: deals.length + specials.length || '',
      top_des: deals.length + specials.length ? '条真实房价' : '还没有人晒出房价',
      visit_house: deals.reduce((sum, { looks }) => sum + looks, city.likes.count('house_price', id)),
      top_des2: '人看过',
      cateList: deals.length && specials.length ? kinds : [],
      specialTips: '特价房数量有限，以售楼处当日公示为准',
      chengjiao_units_dsc: '成交户型',
      chengjiao_sharing: '公摊面积',
      chengjiao_aver_price_dsc: '成交单价',
      chengjiao_time_dec: '成交时间',
      jifen_url: '/pagesG/my/jifen_index',
      ...barOfPrices,
      pub_wx_url: chatAbout(project),
    },
    pay: waysToPay(ask.number('uid')),
    share: share(`/pagesH/index/house_deal_list?hid=${id}`, `${name}真实成交价`, '买房前，先看看别人多少钱买的', thumb),
  }
}

/**
 * Takes the user first and returns the mapper for deals. The fields from priceTold are spread
 * last, so they would win over a field of the same name above them.
 */
const contractRow = (userId: number) => (deal: ContractDeal) => ({
  datatype: 'data',
  id: deal.id,
  pricetype: 1,
  loudong: deal.building,
  chengjiao_units: deal.home,
  chengjiao_sharing: deal.shared,
  chengjiao_time: deal.signed,
  remark: deal.remark,
  ...priceTold(userId, deal),
})

/**
 * price and before are in units of 10000 yuan, area in square metres. A home at 90 with 100㎡
 * therefore shows 90 * 10000 / 100 = 9000元/㎡. The number of homes left counts the project's unsold
 * specials of the same floorplan. A sold home gets another sentence instead.
 */
const specialRow = (userId: number) => ({ id, projectId, floorplanId, room, area, layout, before, price, until, left }: Special) => ({
  datatype: 'data',
  id,
  pricetype: 2,
  loudong: room,
  typename: '特价房',
  units_area_field: '户型面积',
  units_area: `${layout} ${area}㎡`,
  original_price_field: '原价',
  original_price: `${before}万`,
  sale_price_field: '特价单价',
  sale_price: `${Math.round(price * 10000 / area)}元/㎡`,
  total_price_field: '特价总价',
  total_price: `${price}万`,
  youxiaoqi_field: '有效期至',
  youxiaoqi: day(until),
  desc_arr: left ? [{ text: '这个户型还剩' }, { text: `${specialsLeft(projectId).filter(other => other.floorplanId === floorplanId).length}套`, color: 'red' }, { text: '特价房，先到先得。' }] : [{ text: '已售出，可以看看同户型的其他楼层。' }],
  remark: '',
  check: city.subscriptions.has(userId, 'special_price', id),
})

/** What homes of a project were sold for (1), or are offered for (2), or both. */
export function list_data(ask: Ask) {
  const project = projectOf(ask)
  const [kind, userId] = [ask.number('type'), ask.number('uid')]
  // Each kind is left out only when the other one is asked for, so 0 or an unknown type gives
  // both, contracts first.
  const rows = [
    ...kind === 2 ? [] : contractDealsOf(project.id).map(contractRow(userId)),
    ...kind === 1 ? [] : specialsOf(project.id).map(specialRow(userId)),
  ]
  // The rows are complete before paging, so the offers mixed in count towards the pages; the
  // mapper has nothing left to do.
  return ask.page(withOffers(rows, project), row => row)
}

/** The price of a home on offer is for everybody who is logged in. */
export function look_specialprice({ member, number }: Ask) {
  // Works for a sold special too, as long as its row exists.
  const special = city.specials.get(number('id'))
  if (!special) return refused('该房源已下架')
  // specialRow looks up the same key, special_price with this id, to set check. Changing it in one
  // place alone would leave the row locked after a look.
  city.subscriptions.set(member.id, 'special_price', special.id)
  return done('查看成功')
}

/** Other projects that many look at, as a bare list. */
export function recomend_house(ask: Ask) {
  // Leaves out the project being viewed and keeps at most 15, handed out 5 to a page. Only the
  // list of the page is returned, without the fields around it.
  const hot = city.projects.where(({ id, saleState }) => saleState === 1 && id !== ask.number('hid')).sort(byHits).slice(0, 15)
  return ask.page(hot, project => ({ ...newHouseItem(project), phone: project.phone, chaturl: chatAbout(project) }), 5).list
}
