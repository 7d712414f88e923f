/*
 * Lists plots of land by year, district, use and state, and shows a single plot with its figures.
 * `base` gives the choices, whose values are what `list` compares with. A plot has a `deal` once
 * it is sold; until then the fields about the sale are empty or left out. Prices are in units of
 * 10,000 yuan and areas in square metres, so a price per square metre takes the factor 10000.
 */
import { city } from '../city'
import { isBareLand, landStates, landUses, type Land } from '../city/land'
import { rounded } from '../city/money'
import { districtOf } from '../city/places'
import { FAMOUS_PROJECT } from '../city/projects'
import { day } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { Refusal, script, type Ask } from '../script'
import { finds } from '../shared/finds'

/**
 * The value is the name itself unless another is given, as for land uses, which are compared as
 * text.
 */
const option = (name: string, value: string | number = name) => ({ name, value, checked: false })
/**
 * Heads each group, is checked at first and sets no condition.
 */
const any = { ...option('不限', ''), checked: true }
/**
 * The year in which the bidding begins, as text, because `list` compares it with the text in the
 * request. It relies on `day` putting the year first.
 */
const yearOf = ({ begins }: Land) => day(begins).slice(0, 4)

const list = (ask: Ask) => {
  // An empty text or a 0 leaves its condition out. District and state are compared as numbers,
  // year and use as text.
  const [year, district, use, state, keys] = [ask.text('year'), ask.number('district'), ask.text('usetype'), ask.number('tradestatus'), ask.keys]
  const found = city.land.where(plot =>
    (!year || yearOf(plot) === year) && (!district || plot.districtId === district) && (!use || plot.use === use) && (!state || plot.state === state)
    && finds(keys, [plot.number, districtOf(plot), plot.address, plot.use, plot.deal?.bidder ?? '']))
  // `lmj` is the price for each square metre that may be built, not of ground: 30000 for 50000
  // square metres at a ratio of 2 gives 30000 * 10000 / 50000 / 2 = 3000.
  return ask.page(found, ({ deal, ...plot }) => ({
    url: link.land(plot.id),
    number: plot.number,
    status_text: landStates[plot.state],
    status_no: plot.state === 3,
    disttext: districtOf(plot),
    address: plot.address,
    area: plot.area,
    usetype: plot.use,
    deal_people: deal?.bidder ?? '',
    deal_price: deal?.price ?? '',
    lmj: deal ? Math.round(deal.price * 10000 / plot.area / plot.plotRatio) : '',
    deal_date: deal ? day(deal.date) : '',
    deal_date_show: Boolean(deal),
  }))
}

function detail(ask: Ask) {
  const plot = city.land.get(ask.number('id'))
  if (!plot) throw new Refusal('该地块已删除')
  const { id, deal, area, plotRatio, start } = plot
  // Bare land has no pictures, and so no tour, film or picture to share either. The aerial one
  // must stay first, since `vr_list` and the shared link take the first.
  const pictures = isBareLand(plot) ? [] : (['aerial', 'siteplan', 'lake'] as const).map(kind => photo(kind, id, { w: 1000, h: 450 }))
  // The same plot keeps its film as long as the number of videos stays the same. With 10 videos
  // plot 23 gets row 3, and it is shown because 23 is odd; plots with even ids show none.
  const film = city.videos.rows[id % city.videos.rows.length]
  // Until there is a deal, the price per buildable square metre at the top is worked out from the
  // starting price.
  const price = deal?.price ?? start
  // `area_mu` converts to mu, so 20000 square metres are about 30. `yjl` is the rise over the
  // starting price in percent: 20000 sold at 25000 gives 25.
  return {
    pagetitle: '土拍详情',
    number: plot.number,
    topinfos: [
      { name: '起始价', value: start, dw: '万元' },
      { name: '成交价', value: deal?.price ?? '', dw: '万元' },
      { name: '楼面价', value: Math.round(price * 10000 / area / plotRatio), dw: '元/㎡' },
    ],
    disttext: districtOf(plot),
    address: plot.address,
    area,
    area_mu: rounded(area / 666.67),
    usetype: plot.use,
    use_year: `${plot.years}年`,
    ...!isBareLand(plot) && { density: `≤${plot.density}`, green_rate: `≥${plot.greenRate}` },
    volume_rate: plotRatio,
    start_price: start,
    deposit: plot.deposit,
    start_date: day(plot.begins),
    end_date: day(plot.ends),
    deal_people: deal?.bidder ?? '',
    deal_date: deal ? day(deal.date) : '',
    deal_price: deal?.price ?? '',
    vr_title: '地块航拍',
    vr_list: pictures.slice(0, 1).map(thumb => ({ url: link.tour(FAMOUS_PROJECT, 'hp'), thumb, title: `${districtOf(plot)}航拍` })),
    vd_title: '地块视频',
    vd_list: film && id % 2 ? pictures.slice(0, 1).map(() => ({ url: link.video(film.id), thumb: film.thumb, title: '带你看现场' })) : [],
    photos_title: '地块图片',
    photos_list: pictures,
    ...deal && {
      dj1: rounded(deal.price * 10000 / area),
      lmj: rounded(deal.price * 10000 / area / plotRatio),
      yjl: rounded((deal.price - start) / start * 100),
    },
    share: share(link.land(id), `${plot.number} ${plot.use}`, `${districtOf(plot)} ${plot.address}`, pictures[0]),
  }
}

export default script({
  read: {
    // The years come from the plots themselves, each once and in the order of the rows. States are
    // offered by their key in `landStates`.
    base: () => ({
      pagetitle: '土拍查询',
      toptitle: '土地交易信息',
      topdesc: 'Norvale市集中土拍',
      year_group: [any, ...[...new Set(city.land.rows.map(yearOf))].map(year => option(`${year}年`, year))],
      district_group: [any, ...city.districts.rows.map(({ id, name }) => option(name, id))],
      usetype_group: [any, ...landUses.map(use => option(use))],
      tradestatus_group: [any, ...Object.entries(landStates).map(([state, name]) => option(name, state))],
      share: share('/pagesF/index/tupai_index', 'Norvale土拍查询', '每一宗地的挂牌和成交'),
    }),
    list,
    detail,
  },
})
