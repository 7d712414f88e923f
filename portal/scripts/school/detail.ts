/*
 * Builds the page of one school and a ranking of the estates assigned to it. Both start from the
 * estates whose schoolIds contain the school's id, sorted by hits. For the page, market goes on to
 * gather the sales and rents offered in those estates, their average price and the agents nearby.
 * detail then decides how much of this a school shows, as a bare one gets little more than its
 * totals and intro.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { districtOf } from '../../city/places'
import { byHits, times } from '../../city/table'
import { offeredRents, offeredSales } from '../../city/tops'
import { TRIAL_AGENT } from '../../city/users'
import { homeOf, link, share } from '../../links'
import { photo } from '../../photo'
import { agentItem, badgeOf, estateItem, seller } from '../../rows'
import { refused, Refusal, type Ask } from '../../script'
import { agentsNear } from '../esf/estate/people'
import { average, lastMonths, yearTo } from '../../shared/cityPrices'

type School = typeof city.schools.rows[number]

/** Hardly anything is known of this school. */
const isBare = ({ id }: School) => id === 912

/**
 * An estate can list several schools, so it may count for more than one of them. The order by hits
 * decides which estates survive the slices further down.
 */
const estatesOf = ({ id }: School) => city.estates.where(({ schoolIds }) => schoolIds.includes(id)).sort(byHits)
/**
 * The text loses its sign, which stays in price_percent: -2.5 gives '2.5%', and 0 gives an empty
 * text.
 */
const change = (percent: number) => ({ price_percent: percent, price_percent_desc: percent ? `${Math.abs(percent)}%` : '' })

/** What homes around the school were offered for, month by month, up to what is there now. */
function months({ id }: School, price: number, percent: number, count: number) {
  // Names and prices are paired by index, so both need the same eight months in the same order.
  // The totals are made up from count with a sine wave that depends on the school's id, so they
  // stay the same between requests. For id 1 and count 10, index 0 gives 10 + round(0.84 * 4) =
  // 13, while index 7 gives the plain 10. A total doesn't fall below 1.
  const [names, prices] = [lastMonths(8), yearTo({ price, percent }, id).slice(-8)]
  return names.map((name, index) => ({
    month: name.split('年')[1],
    total: Math.max(1, count + (index < 7 ? Math.round(Math.sin(index + id) * 4) : 0)),
    aver_price: prices[index],
  }))
}

const place = (school: School) => ({ lng: school.lng, lat: school.lat, mapx: school.lng, mapy: school.lat })

function market(school: School, ask: Ask) {
  const estates = estatesOf(school)
  // A set, because each offered sale and rent in the city is tested against these ids.
  const ids = new Set(estates.map(({ id }) => id))
  const here = ({ estateId }: { estateId: number }) => ids.has(estateId)
  const [sales, rents] = [offeredSales().filter(here), offeredRents().filter(here)]
  // An estate without a price yields an empty list and drops out: 9000, 0 and 11000 leave two
  // prices to average, so the 0 doesn't pull the result down.
  const price = average(estates.flatMap(({ price }) => price || []))
  // The changes are averaged in tenths: 1.2 and 0.8 go in as 12 and 8, and their mean of 10 comes
  // back as 1.
  const percent = average(estates.map(({ change }) => change * 10)) / 10
  const agents = agentsNear(school)
  // With nobody nearby, the first agent of the city steps in. If there are no agents at all, user
  // and rand_agent stay undefined.
  const onDuty = agents[0] ?? city.agents.rows[0]
  const user = onDuty && city.users.must(onDuty.userId)
  return {
    aver_price: price,
    ...change(percent),
    cs_total: sales.length,
    cz_total: rents.length,
    chart_data: months(school, price, percent, sales.length),
    house_max: estates.length,
    house_show: Math.min(5, estates.length),
    school_tips: '对口小区以教育部门当年公布的招生范围为准。',
    house_desc: '均价为小区在售房源的挂牌均价，仅供参考。',
    agent_total: agents.length,
    agent_more: `/pagesC/index/esf_agent?sid=${school.id}&sname=${school.name}`,
    agent_top: agents.slice(0, 3).map(agent => ({ ...agentItem(agent, ask), rzimg: badgeOf(city.users.must(agent.userId)) })),
    hot_house: estates.slice(0, 6).map(estate => {
      const { url, thumb, hname, aver_price, proper_type, ecount, zcount } = estateItem(estate)
      return { url, thumb, hname, aver_price, proper_types: proper_type, cs_total: ecount, cz_total: zcount }
    }),
    good_house: sales
      .slice(0, 5)
      .map(sale => ({
        url: link.sale(sale.id),
        thumb: sale.thumb,
        title: sale.title,
        address: `${districtOf(sale)} ${estateOf(sale).name}`,
        price: sale.price || '',
        units: sale.layout,
        area: `${sale.area}㎡`,
        ...seller(sale),
      })),
    rand_agent: user && {
      uid: user.id,
      username: user.nickname,
      headimg: user.headimg,
      homeurl: homeOf(user),
      phone: user.phone,
      chaturl: link.chat(user.id),
      tags: '学区房专家',
    },
  }
}

/** A school with the homes around it. */
export function detail(ask: Ask) {
  const school = city.schools.get(ask.number('id'))
  if (!school) return refused('', { data: { err_msg: '学校不存在或已删除' } })
  const { id, name, kind, nature, level, students, address, intro } = school
  // The two totals are split off because a bare school shows them too; the rest of the market data
  // is spread in for other schools alone.
  const { cs_total, cz_total, ...around } = market(school, ask)
  // Photo index 0 uses the plain id as its key, and later ones add their index, as in '7-1' for
  // school 7.
  return {
    data: {
      name,
      address,
      cs_total,
      cz_total,
      detail: `<p>${intro}</p>`,
      share: share(link.school(id), `${name}：对口小区和学区房`, '均价、房源、经纪人，一页看全', school.thumb),
      ...isBare(school) ? {} : {
        label: level,
        ...place(school),
        photos: times(4).map(index => photo('school', index ? `${id}-${index}` : id, { w: 1280, h: 960, text: name })),
        tags: [nature, kind, `${students}名学生`],
        chat: { text: '想了解入学条件？问问学区房专家', chaturl: link.chat(city.agents.rows[0]?.userId ?? TRIAL_AGENT) },
        ...around,
      },
    },
  }
}

/** The estates whose children go to a school. */
export function house_top(ask: Ask) {
  const school = city.schools.get(ask.number('sid'))
  if (!school) throw new Refusal('学校不存在或已删除')
  // Places follow the hits, not the price. A num of 0 gives an empty list, and an estate without a
  // price shows an empty text.
  return {
    data: estatesOf(school)
      .slice(0, ask.number('num'))
      .map((estate, index) => ({
        url: link.estate(estate.id),
        no: index + 1,
        hname: estate.name,
        aver_price: estate.price || '',
        ...change(estate.change),
        total: estateItem(estate).ecount,
      })),
  }
}
