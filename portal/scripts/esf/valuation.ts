/*
 * Serves the pages around a valuation: the form's choices and the result. gujia_info reads a
 * stored valuation by its id, works out the total from its unit price and area, and adds the
 * estate's price chart and the offers of comparable homes. Nothing is stored here.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { salesIn } from '../../city/listings'
import { valuations } from '../../city/valuations'
import { share } from '../../links'
import { Refusal, type Ask } from '../../script'
import { average } from '../../shared/cityPrices'
import { priceYear } from './listing/estate'

const faces = ['南', '南北', '东南', '西南', '东', '西', '北', '东西', '东北', '西北']

/**
 * A function rather than a constant, so that the count of valuations is taken anew at each
 * request.
 */
export const gujia_base = () => ({
  titleDesc: '一分钟，知道您的房子值多少',
  totalUser: 12680 + valuations.rows.length,
  hfaceList: faces,
  pdescList: ['毛坯', '简装', '精装', '豪装'].map((name, index) => ({ name, val: index + 1, checked: false })),
  share: share('/pagesC/index/esf_gujia', '您的房子现在值多少钱？', '填几项信息，免费估价'),
})

/** What homes with as many rooms are offered for in the estate, by agency too. */
function offers(estateId: number, rooms: number) {
  const homes = salesIn({ id: estateId }).filter(sale => sale.price > 0 && sale.rooms === rooms)
  // Spread into the answer, an empty object adds nothing, so both comparisons are missing and not
  // filled with zeros.
  if (!homes.length) return {}
  const prices = homes.map(({ price }) => price)
  const companies = city.companies.rows.flatMap(({ id, name }) => {
    // A home counts for a company if its seller is one of that company's agents. Companies without
    // such a home are dropped, which keeps average from an empty list.
    const own = homes.filter(({ userId }) => city.agents.rows.some(agent => agent.userId === userId && agent.companyId === id))
    return own.length ? [{ company_name: name, aver_price: average(own.map(({ price }) => price)) }] : []
  })
  // The dearest company sets the scale and gets a bar of 90 percent: next to an average of 200,
  // one of 180 gets 81. Without companies this is -Infinity, but then no row uses it.
  const most = Math.max(...companies.map(({ aver_price }) => aver_price))
  return {
    sameUnits: {
      aver_price: average(homes.map(({ unitPrice }) => unitPrice)),
      min_total: Math.min(...prices),
      max_total: Math.max(...prices),
      url: `/pagesC/index/esf_index?hid=${estateId}&hname=${city.estates.must(estateId).name}&units_num=${rooms}`,
    },
    sameCompany: companies.map(row => ({ ...row, percent: Math.round(row.aver_price / most * 90) })),
  }
}

export function gujia_info(ask: Ask) {
  const value = valuations.get(ask.number('id'))
  if (!value) throw new Refusal('估价记录不存在')
  const estate = estateOf(value)
  // Gives units of 10000 with one decimal: 17000 × 89 is 1513000, divided by 1000 and rounded
  // 1513, then 151.3.
  const total = Math.round(value.unitPrice * value.area / 1000) / 10
  return {
    total_price: total,
    hname: estate.name,
    units: `${value.layout} ${value.area}㎡`,
    aver_price: value.unitPrice,
    percent: estate.change,
    priceChart: priceYear(estate.id),
    ...offers(estate.id, value.rooms),
    share: share(`/pagesC/index/esf_gujia_result?id=${value.id}`, `${estate.name}的估价：${total}万`, '您的房子值多少？', estate.thumb),
  }
}
