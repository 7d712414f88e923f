import { city } from '../../city'
import { byHits } from '../../city/table'
import { offeredSales } from '../../city/tops'
import { share } from '../../links'
import { listedSale } from '../../rows'
import type { Ask } from '../../script'
import { askedSales, saleFilter } from '../../shared/sales'

/** What many look for. Each word leads to the homes that it finds, where it stands in the field for others to be typed. */
export const hotSearchKeys = () => [...[...city.estates.rows].sort(byHits).slice(0, 3).map(({ name }) => name), '满五唯一', '近学校 三室']
  .map(skeys => ({ skeys, url: `/pagesC/index/esf_index?keys=${skeys}` }))

export const list_base = () => ({
  navBarTitle: '二手房',
  navBarDescribe: `${offeredSales().length}套真实在售`,
  hotSearchKeys: hotSearchKeys(),
  ...saleFilter(),
  share: share('/pagesC/index/esf_index', 'Norvale二手房', '真房源、真价格，随时带看'),
})

export const list_data = (ask: Ask) => ask.page(askedSales(ask), listedSale)
