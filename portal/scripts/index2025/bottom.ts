import { city } from '../../city'
import { estateOf } from '../../city/estates'
import type { Sale } from '../../city/listings'
import { rounded } from '../../city/money'
import { offeredSales } from '../../city/tops'
import { link } from '../../links'
import { consultantCard, usedhouseIcons } from '../../rows'

/** How much less than usual in its estate a home costs, in 万 yuan. */
const saving = ({ estateId, area, price }: Sale) => rounded(Math.round(city.estates.must(estateId).price * area / 10000) - price)

/** Homes that must be sold soon, as cards. */
export const urgentSales = () => offeredSales().filter(sale => sale.urgent && sale.price > 0 && saving(sale) > 0).slice(0, 8).map(sale => ({
  ...usedhouseIcons(sale),
  url: link.sale(sale.id),
  thumb: sale.thumb,
  cell: estateOf(sale).name,
  tags: sale.only ? '满五唯一' : '',
  label: '急售',
  title: sale.title,
  unitstext: sale.layout,
  area: `${sale.area}㎡`,
  price: sale.price,
  aver_price: sale.unitPrice,
  desc: { icon: '', text: '比同小区低', last: `${saving(sale)}万` },
}))

/** Homes that must be sold soon, and consultants. */
export const bottom = () => ({
  status: 'success',
  usedHouseTit: '急售好房',
  usedHouseIco: '',
  usedHouseMore: '/pagesC/index/esf_index?feature=2',
  usedHouseHot: urgentSales(),
  recomConsultantTit: '金牌置业顾问',
  recomConsultantMore: '/pagesA/index/zygw_list',
  recomConsultantData: city.consultants.rows.slice(0, 10).map(consultant => ({ ...consultantCard(consultant), chatbtn: '微聊' })),
  recomConsultantLabels: ['实名认证', '真实房源', '免费咨询'].map(text => ({ icon: '/static/img/ck_yes.png', text })),
})
