/*
 * Publishes and changes homes for rent. Both ways check the form with homeOf, which throws before
 * anything is stored, then write the listing and call keep for what belongs to it: the raw form,
 * the pictures, the film and the tags. The listing must exist before keep runs, because all of
 * these are tied to its id.
 */
import { city } from '../../city'
import { isUsedUp, limits } from '../../city/desk'
import { layoutText } from '../../city/floorplans'
import { homeFilms, homeForms, homePhotosOf, newPhotos, photoKinds, showMedia } from '../../city/homeForms'
import { rentPointsOf } from '../../city/homeFacts'
import { isDeleted, justPublished, newListing, type Rent } from '../../city/listings'
import { optionName } from '../../shared/homeOptions'
import { published, publishedBefore } from '../../shared/publishing'
import { madeBy } from '../../shared/sentBefore'
import { done, refused, Refusal, type Ask } from '../../script'

export { delVideo } from '../esf/save'

/**
 * These fields are kept as the text they came in, because the edit form needs the chosen numbers
 * again while the listing holds only their names.
 */
const told = ['rtype', 'address', 'units', 'htype', 'pdesc', 'hface', 'deposit', 'facilities', 'floor_lift', 'detail']

/** What the form tells of a home, as the city's own homes have it. */
function homeOf(ask: Ask) {
  const estate = city.estates.get(ask.number('hid'))
  if (!estate) throw new Refusal('请从列表中选择小区')
  // "3|2|1" means three rooms, two halls and one bath; the missing balconies become 0.
  const [rooms = 0, halls = 0, baths = 0, balconies = 0] = ask.text('units').split('|').map(Number)
  const [area, price] = [ask.number('area'), ask.number('price')]
  // Written as a negation so that NaN is refused too.
  if (!(area > 0)) throw new Refusal('面积需大于0')
  if (!(price > 0)) throw new Refusal('租金需大于0')
  if (!rooms) throw new Refusal('房源信息不完整')
  // Without a known plate that of the estate is used. The district is then taken from the plate,
  // so the two agree.
  const plate = city.plates.get(ask.number('plate')) ?? city.plates.must(estate.plateId)
  const furniture = ask.text('facilities').split('|').map(id => optionName('facilities', Number(id))).filter(Boolean)
  return {
    estateId: estate.id,
    districtId: plate.districtId,
    plateId: plate.id,
    title: ask.text('title'),
    area,
    rooms,
    halls,
    baths,
    balconies,
    layout: layoutText(rooms, halls, baths),
    price,
    shared: ask.number('rtype', 95) > 95,
    floor: ask.number('floor', 1),
    floors: ask.number('total_floor', 1),
    lift: ask.number('floor_lift') === 1,
    facing: optionName('hface', ask.number('hface')),
    decoration: optionName('pdesc', ask.number('pdesc')),
    deposit: optionName('deposit', ask.number('deposit')),
    furniture,
    tags: [],
    desc: ask.text('detail'),
  }
}

/** Keeps what the form told, and the pictures and the film that came before it. */
function keep(ask: Ask, rent: Rent) {
  homeForms.set(rent.id, Object.fromEntries(told.map(name => [name, ask.text(name)])))
  // Counted before the new pictures get their homeId. A home that already has pictures keeps its
  // cover, and only a first set may bring one.
  const had = homePhotosOf(rent, photoKinds.home).length
  for (const row of newPhotos(rent, ask.numbers('imgids'))) Object.assign(row, { homeId: rent.id, cover: row.cover && !had })
  // A film is attached only if the home's publisher owns it.
  for (const film of homeFilms.some([ask.number('vid')])) if (film.userId === rent.userId) film.homeId = rent.id
  showMedia(rent)
  rent.tags = rentPointsOf(rent, rent.tags)
}

export function pub_cz(ask: Ask) {
  const { id: userId } = ask.member
  const home = homeOf(ask)
  // Comes before the yearly limit, so that repeating the request for the last allowed home gets
  // its answer and not a refusal.
  const before = publishedBefore(ask, city.rents.rows, keep)
  if (before) return before
  if (isUsedUp(userId, 'published')) return refused(`一年最多发布${limits.published}条房源`)
  // Later parts win: the form overrides the defaults of newListing, and the form can't set the
  // owner or the values of justPublished.
  const rent = madeBy(
    ask,
    city.rents.add({
      ...newListing,
      ...home,
      userId,
      ...justPublished(),
      empty: false,
      pets: false,
      suits: '',
    }),
  )
  keep(ask, rent)
  return published(rent)
}

export function edit_cz(ask: Ask) {
  const rent = city.rents.get(ask.number('id'))
  if (!rent || rent.userId !== ask.member.id) return refused('只能修改自己发布的房源')
  if (isDeleted(rent)) return refused('该房源已删除')
  homePhotosOf(rent, photoKinds.home)
  // The form brings an empty tag list, so the old tags have to come after it; keep then works out
  // the new ones from them. If homeOf throws, the home is still unchanged.
  Object.assign(rent, homeOf(ask), { tags: rent.tags, remark: '' })
  keep(ask, rent)
  return done('修改成功')
}
