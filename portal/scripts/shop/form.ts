/*
 * Serves the form for shops and stores what comes back. Choices travel as places in the word
 * lists, counted from 1: picks and tags hand them out, placesOf turns stored words into places for
 * editing, and shopOf turns places into words again. Forms opened before a list is reordered would
 * therefore send the wrong words. publish and edit both read the form with shopOf before they
 * change a shop, and call takeMedia afterwards.
 */
import { city } from '../../city'
import { isUsedUp, limits } from '../../city/desk'
import { photoKinds } from '../../city/homeForms'
import { isDeleted, justPublished, newListing } from '../../city/listings'
import { shopFeatures, shopWords, type ShopKind } from '../../city/shops'
import { done, refused, Refusal, type Ask } from '../../script'
import { storedMedia, takeMedia } from '../../shared/listingMedia'
import { published, publishedBefore } from '../../shared/publishing'
import { madeBy } from '../../shared/sentBefore'
import { ownListing } from '../user/desk'

/** A choice is told by its place in the list, from 1. */
const picks = (words: readonly string[]) => words.map((val, index) => ({ id: index + 1, val }))
/**
 * Counts from 1 like picks, but for lists where several can be checked.
 */
const tags = (words: readonly string[]) => words.map((name, index) => ({ name, value: index + 1, checked: false }))
/**
 * A word that is no longer in the list gets -1 + 1 = 0 and is filtered out, so stored words may
 * disappear from the form but don't shift the others.
 */
const placesOf = (words: readonly string[], chosen: readonly string[]) => chosen.map(word => words.indexOf(word) + 1).filter(Boolean)

/** Districts with their plates, for forms about shops. */
export const districts = () => city.districts.rows.map(({ id, name }) => ({
  name, value: id,
  childItem: city.plates.where(({ districtId }) => districtId === id).map(plate => ({ name: plate.name, value: plate.id })),
}))

/**
 * For kind 0 the spread of kind && {...} adds nothing, so the form of a shop for sale has no lists
 * for payment and customers. edit relies on this when it keeps the old customers.
 */
const lists = (kind: ShopKind) => ({
  districtList: districts(),
  htypeList: picks(shopWords.type), hnatureList: picks(shopWords.nature), operatestateList: picks(shopWords.state), pdescList: picks(shopWords.decoration),
  operatetypeList: tags(shopWords.trade), hfeatureList: tags(shopFeatures), facilitiesList: tags(shopWords.facilities),
  ...kind && { paytypeList: picks(shopWords.payment), consumertypeList: tags(shopWords.customers) },
  noticeTips: ['1、请如实填写商铺信息，虚假信息会被下架。', '2、请不要重复发布同一间商铺。', '3、照片不能带有文字、电话、网址或其他平台的标志。'],
  imgvideoTips: '支持jpg、gif、png格式的照片，每张不超过10M；视频为MP4格式，不超过150M。',
  videoSizeLimit: 150,
  pressquality: 80,
})

/**
 * Returns a function, so the lists are built for each request and show the current districts and
 * plates.
 */
export const pubBase = (kind: ShopKind) => () => lists(kind)

/** What isn't known stands empty in the form. */
const known = (value: number) => value || ''

export const editBase = (kind: ShopKind) => (ask: Ask) => {
  const shop = city.shops.get(ask.number('id'))
  // A missing shop, another kind and another owner share one refusal, which doesn't reveal which
  // of them it was.
  if (!shop || shop.kind !== kind || shop.userId !== ask.member.id) throw new Refusal('商铺不存在，或不是您发布的')
  if (isDeleted(shop)) throw new Refusal('该商铺已删除')
  // photos is a function that returns the pictures of one sort; it is taken out here so that the
  // rest can be spread into info as it is.
  const { photos, ...media } = storedMedia(shop, ask.origin)
  // For kind 2 a transfer fee of 0 stays 0 and a price of 0 becomes empty; for the other kinds it
  // is the reverse. A single choice whose word isn't in its list is undefined, except pay_type,
  // which falls back to 0, and shopOf reads that 0 as no payment chosen.
  return {
    ...lists(kind),
    info: {
      title: shop.title,
      hid: shop.estateId,
      hname: city.estates.get(shop.estateId)?.name ?? '',
      district: shop.districtId,
      plate: shop.plateId,
      address: shop.address,
      htype: placesOf(shopWords.type, [shop.type])[0],
      hnature: placesOf(shopWords.nature, [shop.nature])[0],
      operate_state: placesOf(shopWords.state, [shop.state])[0],
      hdec: placesOf(shopWords.decoration, [shop.decoration])[0],
      pay_type: placesOf(shopWords.payment, [shop.payment])[0] ?? 0,
      area: shop.area,
      transfer_remark: shop.transferNote,
      // What the form can't do without is known, also when it is 0.
      transfer_fee: kind === 2 ? shop.transferFee : known(shop.transferFee),
      price: kind === 2 ? known(shop.price) : shop.price,
      rent_time: known(shop.leaseMin),
      free_rent_time: known(shop.leaseFree),
      remain_time: known(shop.leaseLeft),
      floor: shop.floor,
      total_floor: shop.floors,
      hwidth: known(shop.width),
      hheight: known(shop.depth),
      floor_height: known(shop.height),
      property_fee: known(shop.managerFee),
      power_fee: known(shop.powerFee),
      water_fee: known(shop.waterFee),
      property_name: shop.manager,
      operate_type: placesOf(shopWords.trade, shop.trades),
      consumer_type: placesOf(shopWords.customers, shop.customers),
      hfeature: placesOf(shopFeatures, shop.tags),
      facilities: placesOf(shopWords.facilities, shop.facilities),
      fyld_text: shop.desc,
      zbpt_text: shop.around,
      shhy_text: shop.suits,
      imgLists1: photos(photoKinds.home),
      ...media,
    },
  }
}

/** What the form tells of a shop, as the city's own shops have it. */
function shopOf(ask: Ask) {
  // For required choices: 3 takes words[2], while 0 or a number past the end finds no word and
  // refuses the whole form.
  const one = <Word>(words: readonly Word[], name: string) => {
    const word = words[ask.number(name) - 1]
    if (!word) throw new Refusal('商铺信息不完整')
    return word
  }
  // For optional choices: '1|3' gives the first and third word. An empty text splits into one
  // empty part, which becomes words[-1] and is dropped, so the result is an empty list.
  const several = <Word>(words: readonly Word[], name: string) => ask.text(name).split('|').flatMap(place => words[Number(place) - 1] ?? [])
  const district = city.districts.get(ask.number('district'))
  // Written as a negated comparison so that NaN is refused along with 0 and negative areas.
  if (!district || !(ask.number('area') > 0)) throw new Refusal('商铺信息不完整')
  // An unknown estate or plate becomes 0 and an unknown payment an empty text, whereas the
  // district and the choices read by one are required.
  return {
    title: ask.text('title'),
    estateId: city.estates.get(ask.number('hid'))?.id ?? 0,
    districtId: district.id,
    plateId: city.plates.get(ask.number('plate'))?.id ?? 0,
    address: ask.text('address'),
    type: one(shopWords.type, 'htype'),
    nature: one(shopWords.nature, 'hnature'),
    state: one(shopWords.state, 'operate_state'),
    decoration: one(shopWords.decoration, 'hdec'),
    area: ask.number('area'),
    transferFee: ask.number('transfer_fee'),
    transferNote: ask.text('transfer_remark'),
    price: ask.number('price'),
    payment: shopWords.payment[ask.number('pay_type') - 1] ?? ('' as const),
    leaseMin: ask.number('rent_time'),
    leaseFree: ask.number('free_rent_time'),
    leaseLeft: ask.number('remain_time'),
    floor: ask.number('floor'),
    floors: ask.number('total_floor'),
    width: ask.number('hwidth'),
    depth: ask.number('hheight'),
    height: ask.number('floor_height'),
    managerFee: ask.number('property_fee'),
    powerFee: ask.number('power_fee'),
    waterFee: ask.number('water_fee'),
    manager: ask.text('property_name'),
    trades: several(shopWords.trade, 'operate_type'),
    customers: several(shopWords.customers, 'consumer_type'),
    tags: several(shopFeatures, 'hfeature'),
    facilities: several(shopWords.facilities, 'support_facilities'),
    desc: ask.text('fyld_text'),
    around: ask.text('zbpt_text'),
    suits: ask.text('shhy_text'),
  }
}

export const publish = (kind: ShopKind) => (ask: Ask) => {
  const { id: userId } = ask.member
  // Comes first because it throws on an incomplete form, before anything is stored.
  const told = shopOf(ask)
  // When this finds an earlier answer, it is returned ahead of the limit and of add. A repeated
  // request thus creates no second shop, and isn't refused because the first one used up the
  // limit.
  const before = publishedBefore(ask, city.shops.rows, takeMedia)
  if (before) return before
  if (isUsedUp(userId, 'published')) return refused(`一年最多发布${limits.published}条房源`)
  // A shop takes the position of its plate. With plate 0 or an unknown one, the first plate of the
  // district serves instead, so each district needs at least one plate or this line throws.
  const { lng, lat } = city.plates.get(told.plateId) ?? city.plates.where(({ districtId }) => districtId === told.districtId)[0]!
  // Later spreads win: what the form tells replaces the defaults of newListing, and justPublished
  // replaces both. madeBy hands back the new shop.
  const shop = madeBy(
    ask,
    city.shops.add({
      ...newListing,
      ...told,
      kind,
      userId,
      lng,
      lat,
      ...justPublished(),
      terrace: false,
    }),
  )
  // Needs the shop that add has just made, since the media are attached to it.
  takeMedia(ask, shop)
  return published(shop)
}

/**
 * The arguments of Object.assign are evaluated before it changes anything, so a form refused by
 * shopOf leaves the shop as it was, and shop.customers is still the old list when it is read. For
 * kind 0 that list comes last and replaces the empty one from the form. Any remark is cleared by
 * an edit.
 */
export const edit = (kind: ShopKind) => (ask: Ask) => {
  const shop = city.shops.get(ownListing(ask).id)
  // Covers an id without a shop as well, because undefined differs from each kind, also from 0.
  if (shop?.kind !== kind) return refused('商铺不存在')
  if (isDeleted(shop)) return refused('该商铺已删除')
  // The form of a shop for sale doesn't tell its customers.
  Object.assign(shop, shopOf(ask), { remark: '' }, !kind && { customers: shop.customers })
  takeMedia(ask, shop)
  return done('修改成功')
}
