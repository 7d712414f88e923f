/*
 * Shows one shop in full and takes two kinds of leads about it, a request to visit and a report.
 * detail is a factory whose handler refuses shops of another kind, then adds the album, the
 * seller's contact data and similar shops to the stored fields. Both leads go through keepLead,
 * but the visit alone passes a callback that tells the seller.
 */
import { city } from '../../city'
import { homeFilms, panoramas } from '../../city/homeForms'
import { isOffered, listingStates } from '../../city/listings'
import { look } from '../../city/looks'
import { agentOf } from '../../city/people'
import { districtOf } from '../../city/places'
import type { Shop, ShopKind, shopWords } from '../../city/shops'
import { ago } from '../../city/time'
import { offeredShops } from '../../city/tops'
import { link, share } from '../../links'
import { otherName } from '../../pages/topic'
import { photo } from '../../photo'
import { done, refused, type Ask } from '../../script'
import { asTyped } from '../../server/html'
import { keepLead } from '../../shared/lead'
import { tellSeller } from '../../shared/tidings'
import { listedShop, pages, unitPrice } from './list'

/**
 * Typed by the facility words, so a word added to shopWords.facilities doesn't compile until it
 * has an icon here. The values are file names under /static/shop/.
 */
const icons: Record<(typeof shopWords.facilities)[number], string> = {
  上下水: 'water',
  燃气: 'gas',
  排烟管道: 'flue',
  '380伏电': 'power',
  独立卫生间: 'toilet',
  空调: 'cooling',
  停车位: 'parking',
  货梯: 'lift',
}
const kinds: Record<string, string> = { video: '视频', vr: 'VR', img: '图片' }

/** What a shop has to show. Whoever published it may have named a panorama on another site. */
function album({ id, photos, has }: Shop & { id: number }, origin: string) {
  // Films come first, then panoramas, photos and an aerial view if there is one. In a panorama,
  // url is the picture and link the page to open; that link hides the imported one inside the
  // callback. A link starting with '/' is put behind otherName(origin), others stay as they are.
  // It is encoded because it travels as a parameter of another address.
  const items = [
    ...homeFilms.where(({ homeId }) => homeId === id).map(({ thumb, url }) => ({ type: 'video', thumb, big: thumb, url })),
    ...panoramas.where(({ homeId }) => homeId === id).map(({ link, url }) =>
      ({ type: 'vr', thumb: url, big: url, url: `/pagesA/index/webview_normal?title=VR看铺&url=${encodeURIComponent(link.replace(/^\//, `${otherName(origin)}/`))}` })),
    ...[...photos, ...has.aerial ? [photo('aerial', id, { w: 1280, h: 960 })] : []].map(big => ({ type: 'img', thumb: big, big, url: '' })),
  ]
  // A set keeps the order of first appearance, so the buttons follow the items. With a single type
  // there is nothing to switch between, and the list stays empty.
  const types = [...new Set(items.map(({ type }) => type))]
  return { photoAlbum: items, focusBtn: types.length > 1 ? types.map(type => ({ type, name: kinds[type] })) : [] }
}

export const detail = (kind: ShopKind) => (ask: Ask) => {
  const shop = city.shops.get(ask.number('id'))
  // Without a shop and without a user both sides are undefined and mine is true, so the check for
  // a missing shop must stay in the next condition.
  const mine = shop?.userId === ask.user?.id
  // A shop that isn't offered still opens for its owner, and for everybody in status 2. In any
  // other state strangers get the same refusal as for an id that doesn't exist.
  if (!shop || shop.kind !== kind || (!isOffered(shop) && !mine && shop.status !== 2)) return refused('商铺不存在或已删除')
  // Visits by an owner to a shop that isn't offered don't reach look.
  if (isOffered(shop)) look(shop)
  const seller = city.users.must(shop.userId)
  // Shared by sameHouse and loveHouse, so neither suggests the shop itself or one of another kind.
  const others = offeredShops().filter(other => other.id !== shop.id && other.kind === kind)
  // Numbers that are 0 go out as empty texts where the page should show nothing. sameHouse takes
  // prices less than 30% away, so a price of 100 admits 71 and 129 but not 70 or 130; a price of 0
  // offers no basis and gives an empty list. Being sold outweighs the status in statustext.
  // chaturl stays empty unless the seller is an agent other than the person asking.
  return {
    title: shop.title,
    tags: shop.tags,
    price: shop.price || '',
    mprice: unitPrice(shop),
    transfer_fee: shop.transferFee || '',
    floor_desc: `${shop.floor}/${shop.floors}层`,
    area: shop.area,
    htype: shop.type,
    hnature: shop.nature,
    rent_time: shop.leaseMin,
    free_rent_time: shop.leaseFree,
    remain_time: shop.leaseLeft,
    hwidth: shop.width || '',
    hheight: shop.depth || '',
    floor_height: shop.height || '',
    hdec: shop.decoration,
    operate_state: shop.state,
    property_fee: shop.managerFee || '',
    property_name: shop.manager,
    power_fee: shop.powerFee || '',
    water_fee: shop.waterFee || '',
    operate_type: shop.trades.join('、'),
    consumer_type: shop.customers.join('、'),
    district_name: districtOf(shop),
    address: shop.address,
    refresh: ago(shop.refreshed),
    status: shop.status,
    statustext: shop.sold ? '该商铺已成交' : `该商铺${listingStates[shop.status]}`,
    statusbotbtn: '看看其他商铺',
    statusboturl: `/pagesH/index/shop_${pages[kind]}_index`,
    orderInfo: { title: '想看看铺子？约个时间现场看', btn: '立即预约' },
    ...album(shop, ask.origin),
    support_facilities: shop.facilities.map(name => ({ name, img: `/static/shop/${icons[name]}.png` })),
    fyld_text: asTyped(shop.desc),
    zbpt_text: asTyped(shop.around),
    shhy_text: asTyped(shop.suits),
    sameHouse: shop.price
      ? others
          .filter(other => Math.abs(other.price - shop.price) < shop.price * 0.3)
          .slice(0, 5)
          .map(listedShop)
      : [],
    loveHouse: others
      .filter(other => other.districtId === shop.districtId)
      .slice(0, 4)
      .map(listedShop),
    haveCollect: city.collects.has(ask.number('uid'), 24, shop.id),
    hid: shop.estateId,
    contact_phone: seller.phone,
    chaturl: agentOf(seller.id) && seller.id !== ask.user?.id ? link.chat(seller.id) : '',
    botchatbtn: '微聊',
    botcallbtn: '电话',
    postercover: shop.thumb,
    codeurl: photo('qr', shop.id, { text: `${ask.origin}/share${link.shop(kind, shop.id)}` }),
    share: share(link.shop(kind, shop.id), shop.title, `${districtOf(shop)} ${shop.area}㎡`, shop.thumb),
  }
}

export function orderLook(ask: Ask) {
  const shop = city.shops.get(ask.number('id'))
  // The phone is the member's own, not one typed into the form. For an unknown id the callback
  // does nothing, so no seller is told.
  keepLead(ask, { about: 'shop', objectId: ask.number('id'), phone: ask.member.phone }, lead => shop && tellSeller(shop.userId, lead, shop))
  return done('预约成功，房东会尽快与您联系')
}

export function reportHouse(ask: Ask) {
  // Here the shop's id arrives as uhid and the phone is the one typed in. No callback is passed,
  // so the seller isn't told of the report.
  keepLead(ask, { about: 'shop', objectId: ask.number('uhid'), phone: ask.text('mobile'), text: ask.text('content') })
  return done('举报成功，我们会尽快核实')
}
