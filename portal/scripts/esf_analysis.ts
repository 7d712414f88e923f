/*
 * Computes market figures for the whole city and for single estates: counts, prices, visits by
 * price, size and rooms, and rankings of estates, homes and agents. `data` covers the city and
 * `house_list` lets estates be searched; the links of both lead to `house`, whose ranking of homes
 * is fetched through `house_top`. `spread` and `hitsOf` serve city and estate alike, and `heat`
 * feeds both lists of estates, so a change to one of them shows in several replies.
 */
import { city } from '../city'
import { dealsIn, deals } from '../city/deals'
import type { Estate } from '../city/estates'
import { rentsIn, salesIn, type Sale } from '../city/listings'
import { agentOf, companyOf } from '../city/people'
import { districtOf } from '../city/places'
import { byHits } from '../city/table'
import { day, midnight } from '../city/time'
import { offeredSales } from '../city/tops'
import { homeOf, link } from '../links'
import { script, type Ask } from '../script'
import { cityPrices, lastMonths, yearTo } from '../shared/cityPrices'
import { saleSteps } from '../shared/sales'

/** The figures of the market tell of so many days, and compare them with as many before. */
const DAYS = 90
/**
 * Today is one of the 90 days, so the first day is 89 midnights back.
 */
const period = () => `统计周期：${day(midnight(DAYS - 1))}至${day(Date.now())}`

/**
 * `from` is included and `to` is not, so two periods side by side share no home. Only the day of
 * creation is tested here, not whether the home is still offered.
 */
const published = (from: number, to = Infinity) => city.sales.where(({ created }) => created >= from && created < to)
const hitsOf = (sales: { hits: number }[]) => sales.reduce((sum, { hits }) => sum + hits, 0)

/** How many homes there are of each kind, and how often they were looked at. */
const spread = (sales: Sale[], ask: Ask) => Object.fromEntries(([['price', 'price'], ['area', 'area'], ['units', 'rooms']] as const).flatMap(([name, step]) => {
  // The inner `name` is the label of a step and hides the outer one. Both lists below are made
  // from the same parts, so their entries stand in the same order.
  const parts = saleSteps[step].map(({ name, fits }) => ({ name, sales: sales.filter(sale => fits(sale, ask)) }))
  // The first word of a pair names the fields of the reply, the second the steps to use: the steps
  // of `rooms` come out as units_section_data and units_section_hits.
  return [
    [`${name}_section_data`, parts.map(({ name, sales }) => ({ name, value: sales.length }))],
    [`${name}_section_hits`, parts.map(({ name, sales }) => ({ name, value: hitsOf(sales) }))],
  ]
}))

/**
 * Percent with one decimal: 9 against 8 gives 1000 * 0.125 = 125, and a tenth of that is 12.5.
 * With nothing before there is no ratio, so 0 is sent where the division would give Infinity or
 * NaN.
 */
const change = (now: number, before: number) => before ? Math.round(1000 * (now / before - 1)) / 10 : 0

/** Estates by how much their newly published homes are looked at, each in percent of the first. */
function heat() {
  const fresh = published(midnight(DAYS - 1))
  const estates = city.estates.rows.map(estate => ({ estate, hits: hitsOf(fresh.filter(({ estateId }) => estateId === estate.id)) })).sort(byHits)
  // Stands in for the divisor when there are no estates or when even the first has no visits,
  // since 0 / 0 would give NaN. Otherwise 40 visits against 160 make 25 percent.
  const most = estates[0]?.hits || 1
  return estates.map(({ estate, hits }) => ({ estate, percent: Math.round(100 * hits / most) }))
}

const figuresOf = ({ id }: Estate) => `/pagesF/my/used_analysis_house?hid=${id}`

function data(ask: Ask) {
  // The count of 90 days ago is worked out backwards from this one: 100 offered now, with 20 new
  // and 10 sold, means 90 then, which is a rise of 11.1 percent.
  const offered = offeredSales().length
  // Two periods of equal length: `from` lies 89 midnights back and `before` 179, so the older one
  // ends just where the newer one starts.
  const [from, before] = [midnight(DAYS - 1), midnight(2 * DAYS - 1)]
  const fresh = published(from)
  // Compared below with the entry at -1 - 90 / 30 = -4, three places before the last. If the list
  // is shorter, the price is compared with itself and the change is 0. The months are paired with
  // these prices by index, so both lists must cover the same months.
  const prices = yearTo(cityPrices.used())
  const price = cityPrices.used().price
  return {
    time_desc: period(),
    house_total: offered,
    // What has come since wasn't there, and what was sold since was.
    house_total_percent: change(offered, offered - fresh.length + deals.where(({ time }) => time >= from).length),
    add_house_total: fresh.length,
    add_house_percent: change(fresh.length, published(before, from).length),
    aver_price: price,
    aver_price_percent: change(price, prices.at(-1 - DAYS / 30) ?? price),
    ...spread(fresh, ask),
    house_top: heat().slice(0, 10).map(({ estate, percent }, index) => ({ no: index + 1, name: estate.name, percent, url: figuresOf(estate) })),
    aver_price_month: lastMonths().map((name, index) => ({ name, value: prices[index] })),
  }
}

/**
 * The search goes over the finished ranking, so an estate keeps its percent of the first in the
 * city even when that one isn't among the matches.
 */
const house_list = (ask: Ask) => ({
  time_desc: period(),
  ...ask.page(heat().filter(({ estate }) => estate.name.includes(ask.keys)), ({ estate, percent }) =>
    ({ name: estate.name, house_total: salesIn(estate).length, percent, url: figuresOf(estate) }), 20),
})

const mostVisited = (estate: Estate) => salesIn(estate).sort(byHits).slice(0, 10)

/** The agents whose homes in an estate are looked at most. */
function agentsIn(estate: Estate) {
  const sales = salesIn(estate)
  // The Set names each owner once, however many homes they have here, and owners who aren't agents
  // drop out.
  return [...new Set(sales.map(({ userId }) => userId))].filter(agentOf)
    .map(userId => {
      // Holds at least one home, because the user ids were taken from these same sales. The
      // average further down therefore can't divide by zero.
      const own = sales.filter(sale => sale.userId === userId)
      return { userId, hits: hitsOf(own), count: own.length }
    })
    .sort(byHits).slice(0, 5)
    .map(({ userId, hits, count }, index) => {
      const user = city.users.must(userId)
      return {
        no: index + 1, username: user.nickname, company_name: companyOf(userId),
        hits_total: hits, hits_aver: Math.round(hits / count), url: homeOf(user),
      }
    })
}

function house(ask: Ask) {
  const estate = city.estates.get(ask.number('hid'))
  // An unknown estate is answered with an empty object and not with a refusal.
  if (!estate) return {}
  const sales = salesIn(estate)
  const most = mostVisited(estate).length
  const sold = dealsIn(estate.id).filter(({ time }) => time >= midnight(DAYS - 1)).length
  // The average price and the number of households are spread in only if they are known, so a
  // missing figure leaves out its row instead of showing 0. At most ten homes are ranked, and
  // `house_max` tells how many there really are.
  return {
    time_desc: `数据更新至${day(Date.now())}`,
    hname: estate.name,
    houseurl: link.estate(estate.id),
    district: districtOf(estate),
    build_time: estate.built ? `${estate.built}年建成` : '',
    data_static: [
      ...estate.price ? [{ name: '挂牌均价', value: estate.price, dw: '元/㎡' }] : [],
      { name: '在售房源', value: sales.length, dw: '套' },
      { name: '在租房源', value: rentsIn(estate).length, dw: '套' },
      { name: '在售房源访问', value: hitsOf(sales), dw: '次' },
      { name: `近${DAYS}日成交`, value: sold, dw: '套' },
      ...estate.households ? [{ name: '总户数', value: estate.households, dw: '户' }] : [],
    ],
    ...spread(sales, ask),
    house_tit: `小区房源访问量TOP${most}`,
    house_show: Math.min(5, most),
    house_max: most,
    agent_top: agentsIn(estate),
  }
}

function house_top(ask: Ask) {
  const estate = city.estates.get(ask.number('hid'))
  // `num` can only shorten the ranking, which is already cut to ten: asking for 50 still gives ten
  // at most.
  return estate ? mostVisited(estate).slice(0, ask.number('num')).map(({ id, title, hits }, index) => ({ no: index + 1, title, hits, url: link.sale(id) })) : []
}

export default script({ read: { data, house_list, house, house_top } })
