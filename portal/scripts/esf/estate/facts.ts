/*
 * Looks up the estate that a request names and describes it for the client. The record that
 * askedEstate returns can go straight into page, which builds addresses, and into facts, which
 * builds the fields of the page. A bare estate gets a much shorter answer from facts than others
 * do.
 */
import { city } from '../../../city'
import { isBareEstate } from '../../../city/estates'
import { districtOf, plateOf } from '../../../city/places'
import { Refusal, type Ask } from '../../../script'
import { fees } from '../listing/estate'

export type Estate = typeof city.estates.rows[number]

/** The estate that a request names. */
export function askedEstate(ask: Ask) {
  const estate = city.estates.get(ask.number('hid'))
  // An unknown hid ends the request here, so callers get a record and need not check for
  // undefined.
  if (!estate) throw new Refusal('小区不存在或已删除')
  return estate
}

/** The address of a page about an estate. */
export const page = (name: string, { id, name: hname }: Estate, more = '') => `/pagesC/index/${name}?hid=${id}&hname=${hname}${more}`

export function facts(estate: Estate) {
  const basics = {
    hname: estate.name,
    haddress: estate.address,
    aver_price: estate.price || '',
    dist_text: districtOf(estate),
    plate_text: plateOf(estate),
    district: estate.districtId,
    plate: estate.plateId,
  }
  // Leave before the figures below are worked out. The keys become proper_fees, parking_fees and
  // so on, each with an empty text.
  if (isBareEstate(estate))
    return {
      ...basics,
      open_date: '--',
      ...Object.fromEntries(['proper', 'parking', 'hot_heater', 'kindergarten'].map(name => [`${name}_fees`, { text: '' }])),
    }
  // Renamed on the way out, so that proper_fees is the key in both shapes.
  const { proper_fee, ...others } = fees(estate)
  // The telephone number follows from the id: 301 gives 10000 + 11137, hence 0500-3621137. A plot
  // ratio of 2 is told as 2.0.
  return {
    ...basics,
    ...others,
    proper_fees: proper_fee,
    lng: estate.lng,
    lat: estate.lat,
    tags: estate.tags,
    total_units: estate.households,
    parking_space: estate.parking,
    open_date: estate.built,
    build_type_text: estate.kind,
    build_struct_text: estate.kind === '多层' ? '砖混' : '钢混',
    greening_rate: `${estate.greenRate}%`,
    volume_rate: estate.plotRatio.toFixed(1),
    pro_years: 70,
    proper_type_text: '普通住宅',
    proper_company: estate.manager,
    property_tel: `0500-36${10000 + estate.id * 37}`,
    company_name: estate.developer,
    hot_heater_text: estate.heating,
  }
}
