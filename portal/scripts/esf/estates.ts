/*
 * Finds estates, both for a form that needs one and for visitors who browse. The two houseIndex
 * functions turn places into short entries, by letter or by keyword. The filter built once at load
 * serves baseHouse, which offers its options, and houseList, which applies them. The client sends
 * back values from baseHouse, so both must keep to the same lists.
 */
import { city } from '../../city'
import { byLetter, isNamed } from '../../city/letters'
import type { Estate } from '../../city/estates'
import { districtOf, plateOf } from '../../city/places'
import { byPrice } from '../../city/table'
import { share } from '../../links'
import { estateItem } from '../../rows'
import type { Ask } from '../../script'
import { finds } from '../../shared/finds'
import { ages, typedRange, wishesFor, yearsSince } from '../../shared/filter'

/**
 * The district is looked up through the plate, so an estate and a project need nothing but these
 * three fields to become an entry.
 */
const entry = ({ id, name, plateId }: Pick<Estate, 'id' | 'name' | 'plateId'>) => ({
  hid: id,
  hname: name,
  district: city.plates.must(plateId).districtId,
  plate: plateId,
})
/** Whoever writes a post, which has a `ctype`, may mean a new project as well. */
const places = (ask: Ask) => [...city.estates.rows, ...ask.number('ctype') ? city.projects.where(({ id }) => !city.estates.get(id)) : []]

/**
 * With a ctype, projects come in too, except those whose id an estate already has, so that no hid
 * stands for both.
 */
export const houseIndex = (ask: Ask) => byLetter(places(ask)).map(({ letter, data }) => ({ letter, data: data.map(entry) }))
export const houseIndexSearch = (ask: Ask) => places(ask).filter(place => isNamed(place, ask.keys)).map(entry)

const { range, word, filterOf } = wishesFor<Estate>()
/**
 * An estate without a price hands over no value. A 0 would lie within the lowest range, from 0 to
 * 6000.
 */
const { options, wanted } = filterOf({
  district: city.districts.rows.map(({ id, name }) => ({ name, fits: ({ districtId }) => districtId === id })),
  price: range(
    { '6000元以下': [0, 6000], '6000-8000元': [6000, 8000], '8000-10000元': [8000, 10000], '10000-12000元': [10000, 12000], '12000元以上': [12000, Infinity] },
    ({ price }) => (price ? [price] : []),
  ),
  age: range(ages, ({ built }) => yearsSince(built)),
  media: word(['VR看房', '航拍', '视频'], estate => {
    // Read from the row that the list shows, so that the filter and the marks in the list agree.
    const { haveVr, haveHp, haveVideo } = estateItem(estate)
    return [haveVr && 'VR看房', haveHp && '航拍', haveVideo && '视频']
  }),
})

/**
 * The place in this list is the value that the client sends: 0 for the default, 2 for the dearest
 * first. Moving an entry changes what a value means.
 */
const orders: [name: string, order: (a: Estate, b: Estate) => number][] = [
  ['默认排序', (a, b) => b.hits - a.hits],
  ['均价从低到高', byPrice],
  ['均价从高到低', (a, b) => b.price - a.price],
  ['房龄从新到旧', (a, b) => b.built - a.built],
]

/** What estates can be looked for by. */
export const baseHouse = () => ({
  distList: options('district', '不限'),
  priceList: options('price', '不限'),
  ageList: options('age', '不限'),
  vrList: options('media', '不限'),
  vrtextDef: '实景',
  orderList: orders.map(([name], value) => ({ name, value, checked: value === 0 })),
  share: share('/pagesC/index/esf_house', 'Norvale找小区', '按区域、均价和房龄，找到想住的小区'),
})

export function houseList(ask: Ask) {
  // Left are the names in the request, right those of the filter above.
  const fits = wanted(ask, { dist: 'district', price: 'price', age: 'age', vr: 'media' })
  const inRange = typedRange(ask)
  // An estate has to pass the chosen options, the typed price range and the keywords, which may
  // match its name, address, district, plate or tags.
  const found = city.estates.where(estate => fits(estate) && inRange(estate.price)
    && finds(ask.keys, [estate.name, estate.address, districtOf(estate), plateOf(estate), ...estate.tags]))
  // The question mark keeps an order beyond the list from throwing. An undefined url drops out
  // when the answer becomes JSON.
  return ask.page(found.sort(orders[ask.number('order')]?.[1]), estate => ({ ...estateItem(estate), url: undefined, build_time: estate.built || '' }))
}
