/*
 * Offers the filters for homes at second hand and finds the homes that a request asks for. One
 * table of filters yields both `options`, from which the lists for the pages are made, and
 * `wanted`, which turns the request's fields into a test, so what is offered and what is
 * understood stay together. `askedSales` joins that test with the search words, the fields of an
 * address and a typed price range, then sorts. The districts are read once when the module loads,
 * the schools at each call of `saleFilter`.
 */
import { city } from '../city'
import { estateOf } from '../city/estates'
import { floorText, hasLift } from '../city/homeFacts'
import { isByAgent, isOffered, type Sale } from '../city/listings'
import { distance, districtOf, plateOf } from '../city/places'
import { byPrice } from '../city/table'
import { DAY } from '../city/time'
import { inOrder } from '../city/tops'
import type { Ask } from '../script'
import { finds, roomWords } from './finds'
import { ages, typedRange, wishesFor, yearsSince } from './filter'
import { optionsOf } from './homeOptions'
import { builtIn } from './saleTold'

/**
 * The functions given to `range` and `word` return lists, so a home can have several values or
 * none: a price of 0 yields an empty list instead of counting as a cheap home.
 */
const { range, word, filterOf } = wishesFor<Sale>()

/** The words by which a home is found. */
export const aboutSale = (sale: Sale) =>
  [sale.title, estateOf(sale).name, districtOf(sale), plateOf(sale), ...roomWords(sale), ...sale.tags]

/**
 * Serves the features as well as the labels. A flag that doesn't hold leaves false in the list,
 * which equals none of the names on offer. The three days are counted back from the moment of the
 * call.
 */
const words = (sale: Sale) => [
  ...sale.tags, sale.urgent && '急售', sale.exclusive && '独家房源', sale.has.vr && 'VR看房', sale.has.video && '视频看房',
  sale.refreshed > Date.now() - 3 * DAY && '新上房源',
]

/**
 * The bottom is tested before the top, so a home on floor 1 of 1 counts as 底层. Floor 6 of 6 is 顶层,
 * and what lies between is left to `floorText`.
 */
const floorOf = (sale: Sale) => sale.floor === 1 ? '底层' : sale.floor === sale.floors ? '顶层' : floorText(sale)

/** The steps by which homes are told apart, in filters as well as in figures of the market. */
export const saleSteps = {
  price: range(
    { '50万以下': [0, 50], '50-80万': [50, 80], '80-100万': [80, 100], '100-150万': [100, 150], '150-200万': [150, 200], '200万以上': [200, Infinity] },
    ({ price }) => (price ? [price] : []),
  ),
  area: range(
    { '50㎡以下': [0, 50], '50-70㎡': [50, 70], '70-90㎡': [70, 90], '90-120㎡': [90, 120], '120-144㎡': [120, 144], '144㎡以上': [144, Infinity] },
    ({ area }) => [area],
  ),
  rooms: range({ 一室: [1, 2], 两室: [2, 3], 三室: [3, 4], 四室: [4, 5], 五室以上: [5, 99] }, ({ rooms }) => [rooms]),
}

/** What homes at second hand can be asked for. */
const { options, wanted } = filterOf({
  ...saleSteps,
  district: city.districts.rows.map(({ id, name }) => ({ name, fits: ({ districtId }) => districtId === id })),
  distance: [1, 3, 5, 10].map(km => ({
    name: `${km}公里内`,
    // Somebody whose place isn't known is near to everything.
    fits: (sale, ask) => !ask.number('lng') || distance(estateOf(sale), { lng: ask.number('lng'), lat: ask.number('lat') }) <= km * 1000,
  })),
  feature: word(['满五唯一', '急售', '独家房源', 'VR看房', '视频看房', '近学校', '南北通透', '带车位'], words),
  seller: word(['经纪人', '个人房源'], sale => [isByAgent(sale) ? '经纪人' : '个人房源']),
  facing: word(optionsOf('hface').map(({ val }) => val), ({ facing }) => [facing]),
  age: range(ages, sale => yearsSince(builtIn(sale))),
  floor: word(['底层', '低楼层', '中楼层', '高楼层', '顶层'], sale => [floorOf(sale)]),
  lift: word(['有电梯', '无电梯'], sale => [hasLift(sale) ? '有电梯' : '无电梯']),
  decoration: word(['毛坯', '简装', '精装', '豪装'], ({ decoration }) => [decoration]),
  building: word(['多层', '小高层', '高层'], sale => [estateOf(sale).kind]),
  heating: word(['集中供暖', '燃气自采暖', '无供暖'], sale => [estateOf(sale).heating]),
  label: word(['急售', '满五唯一', '近学校', '新上房源'], words),
})

/**
 * The keys are the names shown in `orderList`, and their position is what a request sends. Moving
 * an entry changes both together, but numbers in addresses already handed out would then mean
 * another order.
 */
const orders: Record<string, (a: Sale, b: Sale) => number> = {
  总价从低到高: byPrice,
  // Homes with a price of 0 come last here by plain subtraction.
  总价从高到低: (a, b) => b.price - a.price,
  // The unit prices are passed off as prices, so that `byPrice` treats them by the same rule as
  // totals.
  单价从低到高: (a, b) => byPrice({ price: a.unitPrice }, { price: b.unitPrice }),
  面积从大到小: (a, b) => b.area - a.area,
  // Goes by when a home was created, not by when it was refreshed, unlike the label 新上房源.
  最新发布: (a, b) => b.created - a.created,
}

/**
 * The value is the position in the list and the first one is checked: 默认排序 gets 0, 总价从低到高 gets 1.
 */
const choices = (names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))

/** The filter lists for homes at second hand; a page takes those that it offers. */
export const saleFilter = () => ({
  distList: options('district', '不限'),
  distanceList: options('distance', '不限'),
  priceList: options('price', '不限'),
  unitsList: options('rooms', '不限'),
  schoolType: (['小学', '中学', '幼儿园'] as const).map((name, index) => ({
    name,
    checked: index === 0,
    data: [
      { name: '不限', value: 0, checked: true },
      ...city.schools.where(({ kind }) => kind === name).map(({ id, name }) => ({ name, value: id, checked: false })),
    ],
  })),
  featureList: options('feature'),
  agentList: options('seller'),
  areaList: options('area'),
  faceList: options('facing'),
  ageList: options('age'),
  floorList: options('floor'),
  floorLiftList: options('lift'),
  zxList: options('decoration'),
  proList: options('building'),
  hotList: options('heating'),
  orderList: choices(['默认排序', ...Object.keys(orders)]),
  labelList: options('label'),
})

/** The smaller filter of the rankings and collections. */
export const smallSaleFilter = () => ({ priceItem: options('price', '不限'), areaItem: options('area', '不限'), unitsItem: options('rooms', '不限') })

/** The homes on the market that have all that is asked for, by an address or a filter, in the order asked for. */
export function askedSales(ask: Ask) {
  // On the left stands the request's field, on the right the filter it speaks to; some filters are
  // reached by two names, such as `area` and `areas`. The field `dist` means a district unless
  // `dtype` is 2, when it means a distance.
  const fits = wanted(ask, {
    dist: ask.number('dtype', 1) === 2 ? 'distance' : 'district',
    price: 'price',
    units: 'rooms',
    feature: 'feature',
    agent: 'seller',
    area: 'area',
    areas: 'area',
    faces: 'facing',
    ages: 'age',
    floor: 'floor',
    floor_lift: 'lift',
    zxs: 'decoration',
    pro: 'building',
    pros: 'building',
    hot: 'heating',
    label: 'label',
  })
  const [keys, tag] = [ask.keys, ask.text('tags')]
  // A 0 in one of these means that it isn't asked for, as the conditions below skip it.
  const [estate, agent, rooms, school] = ['hid', 'agent_id', 'units_num', 'school'].map(field => ask.number(field))
  const inRange = typedRange(ask)
  // What the user searches for and chooses takes the place of what the address named.
  const leftEstate = ask.text('hname') && ask.text('hname') !== keys
  // Rooms chosen in the filter set aside the `units_num` of the address, which could otherwise
  // contradict them and leave nothing.
  const otherRooms = ask.numbers('units').length > 0
  // All conditions must hold together. With `hid` 301 and an `hname` that still equals the search
  // words, only homes of estate 301 pass; once the words differ, `leftEstate` drops the id and the
  // words decide alone.
  const found = city.sales.where(sale =>
    isOffered(sale) && fits(sale) && finds(keys, aboutSale(sale))
    && (!tag || sale.tags.includes(tag))
    && (!estate || leftEstate || sale.estateId === estate)
    && (!agent || sale.userId === agent)
    && (!rooms || otherRooms || sale.rooms === rooms)
    && (!school || estateOf(sale).schoolIds.includes(school))
    && inRange(sale.price))
  // Orders count from 1, as 0 is the default: 1 takes the first comparator, while 0 looks at index
  // -1 and finds none, so `inOrder` arranges the homes.
  const order = Object.values(orders)[ask.number('order') - 1]
  // `sort` rearranges `found` itself, so `found` has to be a list of its own and not the rows of
  // the table.
  return order ? found.sort(order) : inOrder(found)
}
