import { alsoNamed } from './fill'

/** A district of the city, or a plate, which names its district as `rootid`. */
const areaRecord = { areaid: 0, areaname: '', rootid: 0 }
export type Area = typeof areaRecord

/** What a portal tells of the city's areas: all districts, and the plates of all of them together. */
export const areaLists = alsoNamed({ districtList: [areaRecord], plateList: [areaRecord] }, { districtList: ['districtlist'], plateList: ['platelist'] })
type Areas = typeof areaLists

export const platesAt = ({ districtList, plateList }: Areas, district = 0) => plateList.filter(({ rootid }) => rootid === districtList[district]?.areaid)

/** The ids of the district and the plate at two places of the lists; 0 where there is none. */
export const areaIds = (areas: Areas, [district = 0, plate = 0]: number[]) => ({
  district: areas.districtList[district]?.areaid ?? 0,
  plate: platesAt(areas, district)[plate]?.areaid ?? 0,
})

/** The places of a district and of a plate in it; -1 for what the lists don't hold. */
export function areaPlaces(areas: Areas, { district, plate }: { district: number | string; plate: number | string }): [number, number] {
  const at = areas.districtList.findIndex(({ areaid }) => areaid === Number(district))
  return [at, platesAt(areas, Math.max(0, at)).findIndex(({ areaid }) => areaid === Number(plate))]
}
