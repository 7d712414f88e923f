import { city } from '../../city'
import { isOffered, listingStates } from '../../city/listings'
import { look } from '../../city/looks'
import { districtOf } from '../../city/places'
import type { Shop, ShopKind } from '../../city/shops'
import { ago } from '../../city/time'
import { offeredShops } from '../../city/tops'
import { link, share } from '../../links'
import { photo } from '../../photo'
import { done, refused, type Ask } from '../../script'
import { keepLead } from '../../shared/lead'
import { listedShop, unitPrice } from './list'

const pages = ['cs', 'cz', 'zr'] as const
const near = (shop: Shop) => offeredShops().filter(other => other.id !== shop.id && other.kind === shop.kind)

export const detail = (kind: ShopKind) => (ask: Ask) => {
  const shop = city.shops.get(ask.number('id'))
  const mine = shop?.userId === ask.user?.id
  if (!shop || shop.kind !== kind || (!isOffered(shop) && !mine && shop.status !== 2)) return refused('商铺不存在或已删除')
  if (isOffered(shop)) look(shop)
  const seller = city.users.must(shop.userId)
  const others = near(shop)
  return {
    title: shop.title, tags: shop.tags, price: shop.price || '', mprice: unitPrice(shop), transfer_fee: shop.transferFee || '', floor_desc: `${shop.floor}/${shop.floors}层`,
    area: shop.area, htype: shop.type, hnature: shop.nature, rent_time: shop.leaseMin, free_rent_time: shop.leaseFree, remain_time: shop.leaseLeft, hwidth: shop.width, hheight: shop.depth,
    floor_height: shop.height, hdec: shop.decoration, operate_state: shop.state, property_fee: shop.managerFee, property_name: shop.manager, power_fee: shop.powerFee, water_fee: shop.waterFee,
    operate_type: shop.trade, consumer_type: shop.customers.join('、'), district_name: districtOf(shop), address: shop.address, refresh: ago(shop.refreshed),
    status: shop.status, statustext: shop.sold ? '该商铺已成交' : `该商铺${listingStates[shop.status]}`, statusbotbtn: '看看其他商铺', statusboturl: `/pagesH/index/shop_${pages[kind]}_index`,
    orderInfo: { title: '想看看铺子？约个时间现场看', btn: '立即预约' },
    photoAlbum: shop.photos.map(big => ({ type: 'img', thumb: big, big, url: '' })),
    focusBtn: [{ type: 'img', name: '图片' }],
    support_facilities: shop.facilities.map((name, index) => ({ name, img: `/static/jsq/tq_icon.png?${index}` })),
    fyld_text: shop.desc, zbpt_text: shop.around, shhy_text: shop.suits,
    sameHouse: others.filter(other => Math.abs(other.price - shop.price) < shop.price * 0.3).slice(0, 5).map(listedShop),
    loveHouse: others.filter(other => other.districtId === shop.districtId).slice(0, 4).map(listedShop),
    haveCollect: city.collects.has(ask.number('uid'), 24, shop.id), hid: 0,
    contact_phone: seller.phone, chaturl: seller.id === ask.user?.id ? '' : link.chat(seller.id), botchatbtn: '微聊', botcallbtn: '电话',
    postercover: shop.thumb, codeurl: photo('qr', shop.id, { text: `${ask.origin}/share${link.shop(kind, shop.id)}` }),
    share: share(link.shop(kind, shop.id), shop.title, `${districtOf(shop)} ${shop.area}㎡`, shop.thumb),
  }
}

export function orderLook(ask: Ask) {
  keepLead(ask, { about: 'shop', objectId: ask.number('id'), phone: ask.member.phone })
  return done('预约成功，房东会尽快与您联系')
}

export function reportHouse(ask: Ask) {
  keepLead(ask, { about: 'shop', objectId: ask.number('uhid'), phone: ask.text('mobile'), text: ask.text('content') })
  return done('举报成功，我们会尽快核实')
}
