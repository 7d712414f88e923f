/*
 * Gives the average prices of new and second-hand homes, for the city as a whole and by district.
 * `info` fills the head of the page and `price_qs` the chart and table below it. Both draw on
 * `cityPrices`, so the figures agree.
 */
import { city } from '../city'
import { share } from '../links'
import { banner } from '../rows'
import { script, type Ask } from '../script'
import { cityPrices, lastMonths, yearTo } from '../shared/cityPrices'

/**
 * Months count from zero, so January is 0 and reads 1月.
 */
const thisMonth = () => `${new Date().getMonth() + 1}月`

/** Average prices of new homes and of those at second hand. */
const info = () => ({
  newhouse: { title: `${thisMonth()}新房均价`, price: cityPrices.new().price, percent1: cityPrices.new().percent, percent2: 2.4 },
  usedhouse: { title: `${thisMonth()}二手房均价`, price: cityPrices.used().price, percent1: cityPrices.used().percent, percent2: -3.1 },
  adSlide: [banner(6, '免费估价 看看您的房子值多少', '/pagesC/index/esf_gujia', 168)],
  share: share('/pagesD/index/price_trend', 'Norvale房价走势', '新房、二手房，每个区的均价和涨跌'),
})

/** The same month by month, and by district; `type` 2 is second hand. */
function price_qs(ask: Ask) {
  // Picks the function, not a price: called without an argument it gives the figure for the city,
  // with a district's id that of the district.
  const of = ask.number('type', 1) === 2 ? cityPrices.used : cityPrices.new
  // A district without a price is dropped before sorting, and the dearest comes first. The change
  // is picked by the id, so district 7 gives 7 % 6 = 1 and shows -0.5.
  return {
    month: lastMonths(),
    price: yearTo(of()),
    data: city.districts.rows.map(({ id, name }) => ({ disName: name, averPrice: of(id).price, percent: [0.8, -0.5, 0, 1.2, -1.3, 0.3][id % 6] }))
      .filter(({ averPrice }) => averPrice)
      .sort((a, b) => b.averPrice - a.averPrice),
  }
}

export default script({ read: { info, price_qs } })
