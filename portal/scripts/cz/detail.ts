/*
 * Builds the page of one home for rent. It first makes sure that the home is still offered, then
 * joins the listing, its publisher, its estate and the form it was published with. The pictures
 * come from media and the three rows of further homes from others, both spread into the same
 * answer, so their keys must not clash with those of the page.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { homeFilms, homeForms } from '../../city/homeForms'
import { floorText } from '../../city/homeFacts'
import { isBareRent, isOffered } from '../../city/listings'
import { rounded } from '../../city/money'
import { districtOf } from '../../city/places'
import { ago } from '../../city/time'
import { offeredRents } from '../../city/tops'
import { link, share } from '../../links'
import { asTyped } from '../../server/html'
import { Refusal, type Ask } from '../../script'
import { lettingOf, typeOf, type Home } from './list'

/** Its pictures, after the film if there is one. */
function media(rent: Home) {
  // A home shows one film at most, the first found. Without one, neither the album nor the buttons
  // get a video entry.
  const film = homeFilms.rows.find(({ homeId }) => homeId === rent.id)
  const photos = rent.photos.map(url => ({ type: 'img', thumb: url, big: url, url: '' }))
  return {
    photoAlbum: [...film ? [{ type: 'video', thumb: film.thumb, big: film.thumb, url: film.url }] : [], ...photos],
    focusBtn: [...film ? [{ type: 'video', name: '视频' }] : [], ...photos.length ? [{ type: 'img', name: '图片' }] : []],
  }
}

/** Another home for rent on a card. */
const card = ({ id, thumb, title, estateId, tags, price, area }: Home) =>
  ({ id, photo: thumb, title, address: city.estates.must(estateId).name, labels: tags, rprice: price || '面议', area })

function others(rent: Home) {
  // The home itself is left out once for all three rows. They are filtered independently, so one
  // home can appear in several of them.
  const open = offeredRents().filter(({ id }) => id !== rent.id)
  // Similar prices reach 300 to either side, and homes without a price are left out. For a rent of
  // 2000, one of 1800 is shown as 200 cheaper, while one of 2300 is listed without a tip.
  return {
    sameHouse: open.filter(({ price }) => price > 0 && Math.abs(price - rent.price) <= 300).slice(0, 6)
      .map(home => ({ ...card(home), price_tip: home.price < rent.price ? `便宜${rounded(rent.price - home.price)}元` : '' })),
    agentHouse: open.filter(({ userId }) => userId === rent.userId).slice(0, 6).map(card),
    loveHouse: open.filter(({ districtId }) => districtId === rent.districtId).slice(0, 8).map(home => ({ ...card(home), units: home.layout })),
  }
}

/** A home for rent with all that its page shows. */
export function detail(ask: Ask) {
  const rent = city.rents.get(ask.number('id'))
  // A let home gets its own message. An unknown number and a home taken down share the other one.
  if (!rent || !isOffered(rent)) throw new Refusal(rent?.sold ? '该房源已出租' : '房源不存在或已下架')
  const [user, estate] = [city.users.must(rent.userId), estateOf(rent)]
  // For such a home the estate's number, name and position, and the map, are held back.
  const bare = isBareRent(rent)
  // A price of 0 is shown as "面议". The description and the furniture are joined by a line break,
  // and an empty one of the two drops out, so no blank line is left.
  return {
    data: {
      ...media(rent),
      title: rent.title,
      user_group: user.group,
      is_rz: Number(user.certified),
      haveCollect: city.collects.has(ask.number('uid'), 4, rent.id),
      rprice: rent.price || '面议',
      unitsShi: rent.rooms, unitsTing: rent.halls, unitsWei: rent.baths,
      area: rent.area,
      rtype: lettingOf(rent),
      deposit: rent.deposit,
      hface: rent.facing,
      floorDesc: floorText(rent), total_floor: rent.floors,
      hdec: rent.decoration, htype: typeOf(rent),
      district_name: districtOf(rent),
      hid: bare ? 0 : estate.id, hname: bare ? '' : estate.name, haddress: bare ? '' : estate.address,
      address: homeForms.get(rent.id)?.address || estate.address,
      uid: user.id, headimg: user.headimg, contact_name: user.nickname, contact_phone: user.phone,
      refresh: ago(rent.refreshed),
      detail: asTyped([rent.desc, rent.furniture.length && `配套设施：${rent.furniture.join('、')}`].filter(Boolean).join('\n')),
      ...bare ? {} : { lng: estate.lng, lat: estate.lat, mapUrl: `/tiles/around/${estate.lng},${estate.lat}.png` },
      ...others(rent),
      share: share(link.rent(rent.id), rent.title, `${rent.layout} ${rent.area}㎡`, rent.thumb),
    },
  }
}
