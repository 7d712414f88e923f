/*
 * Compares homes side by side. One page offers the chosen homes together with popular others to
 * add, and the next runs the chosen ones through a table of lines. Each line has a label and
 * usually a function that turns a sale into its cell, so a new row of the comparison needs only an
 * entry in lines.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { isOffered, type Sale } from '../../city/listings'
import { rounded, taxesOf } from '../../city/money'
import { districtOf } from '../../city/places'
import { byHits } from '../../city/table'
import { day } from '../../city/time'
import { offeredSales } from '../../city/tops'
import { link, share } from '../../links'
import { feedSale, priceText } from '../../rows'
import type { Ask } from '../../script'
import { comparison, MOST, type Line } from '../../shared/comparison'

function trayItem(sale: Sale) {
  const { url, photo, title, address, price, unitstext, area } = feedSale(sale)
  return { id: sale.id, checked: false, thumb: photo, url, title, address, price, units: unitstext, area }
}

/** The homes that a user has set aside, and some more. */
export function pkList(ask: Ask) {
  const chosen = city.sales.some(ask.numbers('ids'))
  // Chosen homes are left out so that none is offered twice. The filter also makes the array that
  // is sorted here.
  const others = offeredSales().filter(sale => !chosen.includes(sale)).sort(byHits)
  return {
    pkData: chosen.map(trayItem),
    recomData: others.slice(0, 6).map(trayItem),
    share: share('/pagesC/index/esf_pk', '房源对比', '最多6套房源放在一起看，差别一目了然'),
  }
}

/** Little is known of an estate that a user has added. */
const known = (value: number, unit: string) => value ? `${value}${unit}` : ''

/**
 * The order here is the order of the rows. An entry with a label alone has no cell function and
 * opens a group. A cell is plain text, or an object when it needs a link, a note or a list of
 * tags.
 */
const lines: Line<Sale>[] = [
  ['价格'],
  ['总价', sale => ({ name: priceText(sale), small: !isOffered(sale) ? '已下架' : sale.urgent ? '急售' : '' })],
  ['单价', ({ unitPrice }) => unitPrice ? `${unitPrice}元/㎡` : '待定'],
  ['税费', sale => {
    // Taxes derive from the price, so a home without one shows as undecided before they are
    // computed.
    if (!sale.price) return '待定'
    const { deed, added, income } = taxesOf(sale)
    // The three amounts are in units of ten thousand yuan: 3 for deed, 5 for added value and 1 for
    // income show as 约9万.
    const total = rounded(deed.money + added.money + income.money)
    // An income tax rate of 0 selects the second form, which speaks of the exemption; any other
    // rate lists the three amounts.
    return income.rate
      ? { name: `约${total}万`, desc: `<p>持有${sale.held}年，契税${deed.money}万元，增值税${added.money}万元，个人所得税${income.money}万元。以税务部门核定为准。</p>` }
      : { name: `约${total}万`, prefix: '省', desc: '<p>满五年且为业主唯一住房，免征增值税和个人所得税，只有契税。</p>' }
  }],
  ['房子'],
  ['户型', ({ layout }) => layout],
  ['建筑面积', ({ area }) => `${area}㎡`],
  ['楼层', ({ floor, floors }) => `${floor}/${floors}层`],
  ['朝向', ({ facing }) => facing],
  ['装修', ({ decoration }) => decoration],
  ['特点', ({ tags }) => ({ type: 'arr', name: tags })],
  ['更新时间', ({ refreshed }) => day(refreshed)],
  ['小区'],
  ['小区名称', sale => ({ name: estateOf(sale).name, url: link.estate(sale.estateId) })],
  ['区域', sale => districtOf(sale)],
  ['年代', sale => known(estateOf(sale).built, '年')],
  ['类别', sale => estateOf(sale).kind],
  ['物业费', sale => known(estateOf(sale).managerFee, '元/㎡·月')],
  ['绿化率', sale => known(estateOf(sale).greenRate, '%')],
  ['供暖', sale => estateOf(sale).heating],
]

export function pkResult(ask: Ask) {
  // The cut comes before the lookup, and the shared link is built from the same shortened ids, so
  // whoever opens it asks for the same homes.
  const ids = ask.numbers('ids').slice(0, MOST)
  const homes = city.sales.some(ids)
  return {
    ...comparison(homes, lines, sale => ({
      id: sale.id, hid: sale.estateId, title: sale.title, thumb: sale.thumb, price: priceText(sale),
      url: link.sale(sale.id), chaturl: link.chatAbout(sale), phone: city.users.must(sale.userId).phone,
    })),
    share: share(`/pagesC/index/esf_pk_result?ids=${ids.join()}`, homes.map(({ title }) => title).join('、'), '这几套房，哪套更适合你？'),
  }
}
