/*
 * Gathers what can be told about the surroundings of a home: its estate, fees, schools, comparable
 * homes, deals nearby and prices over a year. Functions that get a sale reach the estate through
 * estateOf, the others take an estate's id. estateBlock joins most of it, using fees and the
 * school helpers, and stops early for a bare sale. similar and dealsNear set the home beside other
 * listings and past deals.
 */
import { city } from '../../../city'
import { deals } from '../../../city/deals'
import { estateOf, isBareEstate, metroOf, type Estate } from '../../../city/estates'
import { isBareSale, rentsIn, salesIn } from '../../../city/listings'
import { districtOf } from '../../../city/places'
import { day } from '../../../city/time'
import { link } from '../../../links'
import { photo } from '../../../photo'
import { cityPrices, lastMonths, yearTo } from '../../../shared/cityPrices'
import type { Home } from './saleOf'

export const schoolsOf = (estateId: number) => city.schools.some(city.estates.must(estateId).schoolIds)
const kinds = ['小学', '中学', '幼儿园'] as const
const tiers = { 市重点: 1, 区重点: 2, 普通: 3 } as const
/**
 * A level that is not in the table counts as 3, like 普通.
 */
const tierOf = (level: string) => tiers[level as keyof typeof tiers] ?? 3
/**
 * 区重点 gives 第2梯队; tier 3 has no name, so the client gets an empty string for it.
 */
const tierName = (level: string) => tierOf(level) < 3 ? `第${tierOf(level)}梯队` : ''

/** What living in an estate costs, each with its explanation. */
export const fees = (estate: Estate) => ({
  proper_fee: { text: estate.managerFee ? `${estate.managerFee}元/㎡·月` : '', desc: `<p>由${estate.manager}服务，按建筑面积每月收取。</p>` },
  parking_fees: { text: estate.parking ? '300元/月' : '', desc: `<p>小区共有${estate.parking}个车位，地面临时停车每小时2元。</p>` },
  hot_heater_fees: { text: estate.heating === '无供暖' ? '' : estate.heating, desc: '<p>采暖季为每年11月15日至次年3月15日。</p>' },
  kindergarten_fees: {
    text: estate.households > 1200 ? '小区自带' : '',
    desc: '<p>小区内有一所普惠性幼儿园，业主子女优先。</p>',
    more: '查看学校',
    moreurl: link.school(schoolsOf(estate.id)[0]?.id ?? 901),
  },
})

/** The estate around a home. */
export function estateBlock(sale: Home, uid: number) {
  const estate = estateOf(sale)
  const { id, name } = estate
  const basics = {
    hid: id,
    hname: name,
    thumb: estate.thumb,
    url: link.estate(id),
    district_name: districtOf(estate),
    haddress: estate.address,
    aver_price: estate.price || '',
    percent1: estate.change,
    ecount: salesIn(estate).length,
    zcount: rentsIn(estate).length,
    emoreurl: `/pagesC/index/esf_index?hid=${id}&hname=${name}`,
    zmoreurl: `/pagesC/index/cz_index?keys=${name}`,
  }
  // A bare sale ends here, so fields such as school, lat or collect may be absent from the result
  // and callers can't count on them.
  if (isBareSale(sale)) return basics
  // Adding the sale itself keeps the list from being empty, where Math.min and Math.max would give
  // infinities. Areas of 60, 89 and 120 make area_section '60-120'; if all are equal, the Set
  // leaves a single number.
  const areas = [...salesIn(estate), sale].map(({ area }) => area)
  // A kind without schools returns an empty array, which flatMap swallows, so no empty heading is
  // sent.
  const levels = kinds.flatMap(kind => {
    const schools = schoolsOf(id).filter(school => school.kind === kind)
    return schools.length ? [{ level: kind, schools: schools.map(({ name, level }) => ({ name, tidui: tierOf(level), tidui_name: tierName(level) })) }] : []
  })
  return {
    ...basics,
    chaturl: link.chatAbout(sale),
    area_section: [...new Set([Math.min(...areas), Math.max(...areas)])].join('-'),
    percent1_desc: estate.price ? `<p>${name}本月挂牌均价${estate.price}元/㎡，按小区在售房源计算，仅供参考。</p>` : '',
    percent1_more: '查看小区行情',
    percent1_moreurl: link.estate(id),
    collect: city.subscriptions.has(uid, 'estate', id),
    ...fees(estate),
    school: levels,
    lat: estate.lat,
    lng: estate.lng,
    mapUrl: `/tiles/around/${estate.lng},${estate.lat}.png`,
    traffic: `步行5分钟到公交站，有${id % 4 + 3}条线路经过；距地铁站约${metroOf(estate)}米，开车15分钟到市中心。`,
    around_bank: '工商银行、建设银行、邮政储蓄',
    around_market: '邻里生鲜超市、万家便利店',
    around_edu: schoolsOf(id).map(({ name }) => name).join('、'),
    around_hospital: `${districtOf(estate)}人民医院、社区卫生服务站`,
  }
}

/** Homes with as many rooms in the same estate, and where this one stands between the cheapest and the dearest. */
export function similar(sale: Home) {
  const alike = salesIn(estateOf(sale)).filter(({ rooms }) => rooms === sale.rooms)
  // A price of 0 means that none is named. It turns into an empty array and drops out, or else
  // such homes would pull the minimum down to 0.
  const prices = alike.flatMap(({ price }) => price || [])
  // The home's own price always takes part, which keeps percent between 0 and 100. If it is 0,
  // total is sent as 0 too.
  const [min, max] = [Math.min(...prices, sale.price), Math.max(...prices, sale.price)]
  // Between 100 and 200, a home at 110 stands at 10 and gets pcss 1, one at 150 stands at 50 and
  // gets 2, one at 190 gets 3. When all prices are equal the middle is taken, as the division
  // would be by zero.
  const percent = max > min ? Math.round((sale.price - min) / (max - min) * 100) : 50
  return {
    units_num_like: { num: sale.rooms, total: sale.price && alike.length, url: `/pagesC/index/esf_index?hid=${sale.estateId}&hname=${estateOf(sale).name}&units_num=${sale.rooms}`, min_price: min, max_price: max, percent, pcss: percent < 25 ? 1 : percent > 75 ? 3 : 2 },
    units_num_like_chat: ['这个价格合理吗？', '还有更便宜的吗？'].map(text => ({ text, url: link.chatAbout(sale, text) })),
  }
}

/**
 * Deals are matched by plate, not by estate: the estate of each deal is looked up and must lie in
 * the home's plate. dealsNear takes the first three in the order that where returns them.
 */
const dealsBeside = (sale: Home) => deals.where(({ estateId }) => city.estates.must(estateId).plateId === sale.plateId)

/** What was sold lately around the home. */
export const dealsNear = (sale: Home) => ({
  title: '近期成交',
  url: '/pagesC/index/esf_deal_index',
  data: dealsBeside(sale).slice(0, 3).map(({ id, estateId, time, layout, area, floor, decoration }) => ({
    deal_time: day(time),
    url: `/pagesC/index/esf_deal_list?hid=${estateId}`,
    photo: photo('room', `${id}-2`, { w: 320, h: 240 }),
    units: layout,
    area: `${area}㎡`,
    floor,
    decoration,
    elevator: '',
    button: '查看成交价',
  })),
})

/** Average prices of a year, of the estate and of the city. */
export function priceYear(estateId: number) {
  const estate = city.estates.get(estateId)
  // An unknown or bare estate gives an empty object instead of an error, so a request's id can be
  // passed in unchecked.
  if (!estate || isBareEstate(estate)) return {}
  return { month: lastMonths(), local: yearTo({ price: estate.price, percent: estate.change }, estateId), all: yearTo(cityPrices.used()) }
}

/** The schools of an estate by level, as their sheet shows them. */
export const schoolLevels = (estateId: number) => kinds.flatMap(kind => {
  // The order of kinds is the order of the levels, and a kind without schools is left out. The
  // fields of a school that are not named in the pattern stay together in where, from which
  // districtOf finds the district. house_total counts the estates that list the school.
  const schools = schoolsOf(estateId).filter(school => school.kind === kind)
  return schools.length ? [{
    level_name: kind,
    level_total: schools.length,
    schools: schools.map(({ id, name, level, thumb, address, nature, ...where }) => ({
      url: link.school(id),
      photo: thumb,
      tidui: tierOf(level),
      tidui_name: tierName(level),
      name,
      address,
      district: districtOf(where),
      type_name: nature,
      aver_price: city.estates.must(estateId).price || '',
      house_total: city.estates.where(({ schoolIds }) => schoolIds.includes(id)).length,
    })),
  }] : []
})
