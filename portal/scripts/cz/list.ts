/*
 * Searches the homes for rent and gives the result page by page. The request is turned into one
 * test by wanted, the words are matched against title, places, rooms and tags, and what is left is
 * sorted and made into rows. The filters arrive as positions in lists that the client shows too,
 * so the order of the lists here is part of the agreement with it. The detail page takes its words
 * for the kind of home and of letting from here.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { homeForms } from '../../city/homeForms'
import { isByAgent, isOffered, type Rent } from '../../city/listings'
import { districtOf, plateOf } from '../../city/places'
import { byPrice } from '../../city/table'
import { DAY } from '../../city/time'
import { inOrder } from '../../city/tops'
import { share } from '../../links'
import { czItem } from '../../rows'
import { finds, roomWords } from '../../shared/finds'
import { optionName } from '../../shared/homeOptions'
import type { Ask } from '../../script'

export type Home = typeof city.rents.rows[number]

/**
 * Gives 0 for a home without a stored form or without that field.
 */
const told = ({ id }: Home, name: string) => Number(homeForms.get(id)?.[name] ?? 0)
/** What kind of home it is, as its publisher says. */
export const typeOf = (rent: Home) => optionName('htype', told(rent, 'htype')) || '住宅'
/**
 * A shared home counts as a single room unless its form says 97, so one without a form is a room
 * as well.
 */
export const lettingOf = (rent: Home) => rent.shared ? told(rent, 'rtype') === 97 ? '床位出租' : '单间出租' : '整套出租'

/** What the places in the client's lists stand for, each from its second on. */
const bands = [[0, 500], [500, 1000], [1000, 1500], [1500, 2000], [2000, 3000], [3000, 4500], [4500, Infinity]] as const
/**
 * These three lists are read by position: putting an entry in the middle would shift the meaning
 * of those after it.
 */
const types = ['住宅', '别墅', '公寓', '经济适用房', '商住', '写字楼']
const decorations = ['毛坯', '简装', '中装', '精装', '豪装']
const lettings = ['整套出租', '单间出租', '床位出租']

/**
 * Chosen by number from 1: cheapest by byPrice, dearest, smallest, largest.
 */
const orders: ((a: Rent, b: Rent) => number)[] = [
  byPrice,
  (a, b) => b.price - a.price,
  (a, b) => a.area - b.area,
  (a, b) => b.area - a.area,
]

function wanted(ask: Ask) {
  // Position 3 for the price gives the third band, 1000 to 1500. Position 0 or one past the end
  // gives undefined, which means no filter.
  const chosen = <T>(field: string, list: readonly T[]) => list[ask.number(field) - 1]
  const [district, band, type, letting] = [chosen('dist', city.districts.rows), chosen('price', bands), chosen('htype', types), chosen('rtype', lettings)]
  const [rooms, seller, estate, agent] = ['units', 'utype', 'hid', 'agent_id'].map(field => ask.number(field))
  const styles = ask.numbers('hdec').map(value => decorations[value - 1])
  // The fields are read once above, and this test then runs for each home. Both ends of a band
  // belong to it, so a rent of 1500 fits two bands, and homes without a price fit none. A room
  // number above 5 stands for all homes with more than five rooms; a seller of 2 means agents,
  // another number those who aren't.
  return (rent: Home) => isOffered(rent)
    && (!district || rent.districtId === district.id)
    && (!band || (rent.price >= band[0] && rent.price <= band[1] && rent.price > 0))
    && (!rooms || (rooms > 5 ? rent.rooms > 5 : rent.rooms === rooms))
    && (!type || typeOf(rent) === type)
    && (!styles.length || styles.includes(rent.decoration))
    && (!letting || lettingOf(rent) === letting)
    && (!seller || isByAgent(rent) === (seller === 2))
    && (!estate || rent.estateId === estate)
    && (!agent || rent.userId === agent)
}

/** A home for rent in the search for them. */
function listedRent(rent: Home) {
  // The search page uses other names than the common row, such as photoCount for photocount, so
  // the fields are taken over one by one. The label for new homes goes by the day of creation, so
  // refreshing a home doesn't bring it back.
  const { photo, photocount, title, unitstext, area, rprice, address, labels } = czItem(rent)
  const { group, certified } = city.users.must(rent.userId)
  return {
    id: rent.id, photo, photoCount: photocount, haveVideo: rent.has.video, title, unitsText: unitstext, area, rprice, address, labels,
    recommend_labels: rent.created > Date.now() - 30 * DAY ? [{ css: 2, text: '新上' }] : [],
    user_group: group,
    is_rz: Number(certified),
  }
}

export function list(ask: Ask) {
  const fits = wanted(ask)
  const words = (rent: Home) => [rent.title, estateOf(rent).name, districtOf(rent), plateOf(rent), ...roomWords(rent), ...rent.tags]
  const found = city.rents.where(rent => fits(rent) && finds(ask.keys, words(rent)))
  // Position 0 finds no order, and then inOrder decides.
  const order = orders[ask.number('order') - 1]
  return { data: { ...ask.page(order ? found.sort(order) : inOrder(found), listedRent), share: share('/pagesC/index/cz_index', 'Norvale租房', '真实房源，随时看房') } }
}
