/*
 * Feeds a map of homes for sale in three steps: districts with their counts, then estates, then
 * the homes of the estates picked. area answers first and brings the filters and scales;
 * house_list places the estates, and data_list lists the homes. The ids that house_list sends as
 * hid are what data_list takes back, as one open estate or as several.
 */
import { city } from '../city'
import { estateOf } from '../city/estates'
import { isByAgent, salesIn, type Sale } from '../city/listings'
import { districtOf } from '../city/places'
import { offeredSales } from '../city/tops'
import { link, share } from '../links'
import { usedhouseIcons } from '../rows'
import { done, script, type Ask } from '../script'
import { districtLabels, inRegion, labelOf, mapScales } from '../shared/mapLabels'
import { askedSales, saleFilter } from '../shared/sales'

/**
 * Every answer here puts its content under data with an empty message, so the three reads have one
 * shape.
 */
const answer = (data: object) => done('', { data })

const area = () => answer({
  ...saleFilter(),
  ...mapScales(),
  // Estates are few; from here a district shows all of its own.
  house_scale: 13.5,
  area_data: districtLabels().map(label => ({ ...label, esf_count: offeredSales().filter(({ districtId }) => districtId === label.areaid).length })),
  share: share('/pagesC/index/esf_map', '在地图上找Norvale的二手房', '每个小区在售多少套，一眼看清'),
})

/** The estates of a region or a district, or those with homes that have all that is asked for. */
function found(ask: Ask) {
  // The narrowest question wins: a region is tried first, then a district, and only without both
  // do the search wishes decide. In the first two cases estates without a home for sale are
  // returned as well.
  const isInside = inRegion(ask)
  if (isInside) return city.estates.where(isInside)
  const district = ask.number('district')
  if (district) return city.estates.where(({ districtId }) => districtId === district)
  // A set, because an estate with several matching homes must appear on the map once.
  const ids = new Set(askedSales(ask).map(({ estateId }) => estateId))
  return city.estates.where(({ id }) => ids.has(id))
}

const house_list = (ask: Ask) =>
  answer({
    house: found(ask).map(({ id, name, lng, lat, price }) => ({
      mid: labelOf.house(id),
      mapx: lng,
      mapy: lat,
      hid: id,
      hname: name,
      esf_count: salesIn({ id }).length,
      aver_price: price || '',
    })),
  })

/**
 * A price of 0 is shown as 面议, to be agreed on, and not as a number.
 */
const listing = (sale: Sale) => ({
  id: sale.id,
  ...usedhouseIcons(sale),
  photo: sale.thumb,
  photoCount: sale.photos.length,
  title: sale.title,
  unitsText: sale.layout,
  area: sale.area,
  price: sale.price || '面议',
  address: `${districtOf(sale)} ${estateOf(sale).name}`,
  user_types: isByAgent(sale) ? '经纪人' : '个人',
  label: sale.tags,
})

/** The open estate, as its homes are listed under it. */
function estate(id: number, uid: number) {
  // An unknown id gives undefined, which data_list turns into an empty object so that house is
  // present in every answer.
  const it = city.estates.get(id)
  return it && {
    hid: id,
    hname: it.name,
    disttext: districtOf(it),
    esf_count: salesIn({ id }).length,
    aver_price: it.price || '',
    proper_type: it.kind,
    build_time: it.built ? `${it.built}年建成` : '',
    collect: city.subscriptions.has(uid, 'estate', id),
    url: link.estate(id),
  }
}

function data_list(ask: Ask) {
  const open = ask.number('hid')
  // One open estate takes precedence over the list in hids; 0 means that none is open.
  const ids = open ? [open] : ask.numbers('hids')
  const sales = askedSales(ask).filter(({ estateId }) => ids.includes(estateId))
  return answer({ ...ask.page(sales, listing), house: estate(open, ask.number('uid')) ?? {} })
}

export default script({ read: { area, house_list, data_list } })
