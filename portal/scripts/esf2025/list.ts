import { city } from '../../city'
import { byHits } from '../../city/table'
import { offeredSales } from '../../city/tops'
import { link, share } from '../../links'
import { listedSale } from '../../rows'
import type { Ask } from '../../script'
import { askedSales, saleFilter } from '../../shared/sales'

/** What many look for, with where that leads. */
export const hotSearchKeys = () => [
  ...[...city.estates.rows].sort(byHits).slice(0, 3).map(({ id, name }) => ({ skeys: name, url: link.estate(id) })),
  { skeys: '满五唯一', url: '/pagesC/index/esf_index?tags=满五唯一' },
  { skeys: '近学校的三室', url: '/pagesC/index/esf_index?tags=近学校&units_num=3' },
]

export const list_base = () => ({
  navBarTitle: '二手房',
  navBarDescribe: `${offeredSales().length}套真实在售`,
  hotSearchKeys: hotSearchKeys(),
  ...saleFilter(),
  share: share('/pagesC/index/esf_index', 'Norvale二手房', '真房源、真价格，随时带看'),
})

export const list_data = (ask: Ask) => ask.page(askedSales(ask), listedSale)
