/*
 * Takes what a member writes about homes for sale: new estates, new and changed listings, and
 * pictures or films taken away. Publishing and editing share one path: homeOf checks and
 * translates the form, keep stores its raw texts under the id of the sale, and takeAll adds the
 * media, so the last two need a sale that already has an id. Helpers throw a Refusal to stop their
 * caller, while the exported functions mostly return refused. Requests that may be sent twice are
 * matched to the row they made the first time, so that no second row is made.
 */
import { city } from '../../city'
import { isUsedUp, limits } from '../../city/desk'
import { layoutText } from '../../city/floorplans'
import { homeFilms, homeForms, homePhotos, homePhotosOf, panoramas, photoKinds, showMedia } from '../../city/homeForms'
import { isDeleted, isOffered, justPublished, newListing, type Sale } from '../../city/listings'
import { addEstate } from '../../city/newEstate'
import { listingOf } from '../../city/offering'
import { reprice } from '../../city/priceChanges'
import { estatePlans } from '../../shared/estatePlans'
import { optionName } from '../../shared/homeOptions'
import { takeMedia } from '../../shared/listingMedia'
import { published, publishedBefore } from '../../shared/publishing'
import { madeBy, sentBefore } from '../../shared/sentBefore'
import { tellOfHome, tellOfPrice } from '../../shared/tidings'
import { done, refused, Refusal, type Ask } from '../../script'

export { aiMakeDesc, aiMakeTitle } from './form/writing'

export function addNewCell(ask: Ask) {
  if (!ask.user) return refused('请先登录')
  const [name, address, plate] = [ask.text('hname'), ask.text('address'), city.plates.get(ask.number('plate'))]
  if (!plate) return refused('请选择所在区域')
  // Names stand in texts that are drawn as HTML.
  if (/[<>&]/.test(name + address)) return refused('名称和地址不能包含特殊符号')
  // A repeated request finds the estate it made the first time. It has to skip the name check
  // below, or its own row would count as the duplicate and refuse it.
  const before = sentBefore(ask, city.estates.rows)
  if (!before && city.estates.rows.some(estate => estate.name === name)) return refused('小区已存在，请直接搜索')
  const estate = before ?? madeBy(ask, addEstate({ name, address, plate, thumb: ask.photos()[0] }))
  return done('小区已提交，可以继续发布房源', { hid: estate.id })
}

/**
 * Throws instead of returning a refusal, so callers can go on with the home it gives back. An
 * unknown home and somebody else's get the same words; only the owner learns that a home was
 * deleted.
 */
const ownHome = (ask: Ask, homeId: number) => {
  const home = listingOf(homeId)
  if (!home || home.userId !== ask.member.id) throw new Refusal('只能修改自己发布的房源')
  if (isDeleted(home)) throw new Refusal('该房源已删除')
  return home
}

/** Takes a picture off a home of one's own. Whoever got no answer does so again. */
const removal = (pictures: typeof homePhotos | typeof panoramas) => (ask: Ask) => {
  const row = pictures.get(ask.number('id'))
  if (!row) return done('删除成功')
  const home = ownHome(ask, row.homeId)
  pictures.remove(row.id)
  // Comes after the removal, so that the home is shown with the pictures that are left.
  showMedia(home)
  return done('删除成功')
}

export const delEsfImg = removal(homePhotos)
export const delVrImg = removal(panoramas)

export function delVideo(ask: Ask) {
  const [id, key] = [ask.number('id'), ask.text('event_key')]
  // The id wins when it is given. Without one (0) the film is looked up by the key it was uploaded
  // with.
  const row = id ? homeFilms.get(id) : homeFilms.rows.find(film => film.key === key)
  if (!row) return done('删除成功')
  if (row.userId !== ask.member.id) return refused('视频不存在')
  homeFilms.remove(row.id)
  // Ownership is checked on the film and not through ownHome, because a film uploaded before its
  // form was sent has homeId 0 and no listing to show it on.
  const home = listingOf(row.homeId)
  if (home) showMedia(home)
  return done('删除成功')
}

/** What the form tells of a home, as the city's own homes have it. */
function homeOf(ask: Ask) {
  const estate = city.estates.get(ask.number('hid'))
  if (!estate) throw new Refusal('请选择小区')
  // "3|2|1|0" gives 3 rooms, 2 halls and 1 bath; a fourth part is ignored. An empty text becomes 0
  // rooms, which is refused below.
  const [rooms = 0, halls = 0, baths = 0] = ask.text('units').split('|').map(Number)
  const [area, price] = [ask.number('area'), ask.number('price')]
  // Written as a negation so that NaN fails too. It also keeps the division for unitPrice away
  // from zero.
  if (!(area > 0)) throw new Refusal('建筑面积需大于0')
  if (!rooms || price < 0) throw new Refusal('房源信息不完整')
  const tags = ask.text('hfeature').split('|').map(id => optionName('hfeature', Number(id))).filter(Boolean)
  const plan = estatePlans(estate.id).find(({ id }) => id === ask.number('unitsid'))
  const layout = layoutText(rooms, halls, baths)
  // Only a home that was published long ago tells it.
  const plate = city.plates.get(ask.number('plate')) ?? city.plates.must(estate.plateId)
  // The price counts in units of 10000 and unitPrice does not: 150 for 89 square metres gives
  // 1500000 / 89, rounded to 16854.
  return {
    estateId: estate.id, districtId: plate.districtId, plateId: plate.id,
    title: ask.text('title'), area, rooms, halls, baths, layout, price, unitPrice: Math.round(price * 10000 / area),
    floor: ask.number('floor', 1), floors: ask.number('total_floor', 1), lift: ask.number('floor_lift') === 1,
    facing: optionName('hface', ask.number('hface')), decoration: optionName('pdesc', ask.number('pdesc')),
    tags, only: tags.includes('满五唯一'),
    desc: ask.text('hxmd'), note: ask.text('room_remark'), exclusive: ask.number('dujia') === 1,
    floorplan: plan?.thumb ?? '',
  }
}

/** The same for what belongs to homes alone. */
function takeAll(ask: Ask, sale: Sale) {
  // The media are taken first, since the plan is then looked for among the photos of the sale. An
  // uploaded plan replaces the estate's only if the form chose none by unitsid.
  takeMedia(ask, sale)
  const [plan] = homePhotosOf(sale, photoKinds.plan)
  if (plan && !ask.number('unitsid')) sale.floorplan = plan.url
  sale.has.units = Boolean(sale.floorplan)
}

/**
 * Fields kept exactly as they were sent. homeOf turns the ids of hfeature, hface and pdesc into
 * names, so the ids survive only here.
 */
const told = [
  'loudong',
  'danyuan',
  'room',
  'room_show',
  'room_remark',
  'title',
  'address',
  'units',
  'unitsid',
  'build',
  'floor_lift',
  'htype',
  'pdesc',
  'hface',
  'protype',
  'proage',
  'hfeature',
  'hxmd',
  'yzxt',
  'xqpt',
  'fwjs',
]
const keep = (ask: Ask, sale: Sale) => void homeForms.set(sale.id, Object.fromEntries(told.map(name => [name, ask.text(name)])))

export function pub_esf(ask: Ask) {
  const { id: userId } = ask.member
  // Reads the whole form before anything is stored, so a refused form leaves no half-made sale.
  const home = homeOf(ask)
  // Asked before the yearly limit: a repeat of the request that used up the last place still gets
  // its answer.
  const before = publishedBefore(ask, city.sales.rows, takeAll)
  if (before) return before
  if (isUsedUp(userId, 'published')) return refused(`一年最多发布${limits.published}条房源`)
  const sale = madeBy(
    ask,
    city.sales.add({
      ...newListing,
      ...home,
      userId,
      ...justPublished(),
      urgent: false,
      held: home.only ? 5 : 2,
      reason: '换房',
      empty: home.tags.includes('看房方便'),
      parking: home.tags.includes('带车位'),
    }),
  )
  keep(ask, sale)
  takeAll(ask, sale)
  const reply = published(sale)
  if (isOffered(sale)) tellOfHome(sale)
  return reply
}

export function edit_esf(ask: Ask) {
  const sale = city.sales.get(ask.number('id'))
  if (!sale) return refused('房源不存在')
  // Called for its refusals alone; the sale itself is already at hand.
  ownHome(ask, sale.id)
  homePhotosOf(sale, photoKinds.home)
  // The old price must be read here, as the assignment overwrites it and both reprice and
  // tellOfPrice compare with it. homeOf runs before anything is assigned, so a refusal leaves the
  // sale as it was.
  const before = sale.price
  Object.assign(sale, homeOf(ask), { remark: '' })
  // Only ever raises the years: 2 becomes 5, while 7 stays 7.
  if (sale.only) sale.held = Math.max(sale.held, 5)
  reprice(sale, before)
  keep(ask, sale)
  takeAll(ask, sale)
  if (isOffered(sale)) tellOfPrice(sale, before)
  return done('修改成功')
}
