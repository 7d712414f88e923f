import { city } from '../city'
import { centre } from '../city/places'
import type { Ask } from '../script'

/** Numbers of a map's labels: their kind, then the id. */
export const labelOf = { district: (id: number) => Number(`1001${id}`), house: (id: number) => Number(`1002${id}`) }

const mean = (values: number[]) => Number((values.reduce((sum, value) => sum + value, 0) / values.length).toFixed(6))

/** The districts as labels in the middle of their quarters. */
export const districtLabels = () => city.districts.rows.map(({ id, name }) => {
  const plates = city.plates.where(plate => plate.districtId === id)
  return { mid: labelOf.district(id), mapx: mean(plates.map(({ lng }) => lng)), mapy: mean(plates.map(({ lat }) => lat)), areaid: id, areaname: name }
})

/** The scales at which districts and houses take turns. */
export const mapScales = () => ({
  area_center: [{ ...centre, lat: centre.lat + 0.006, mscale: 12 }],
  area_scale: 12,
  house_limit: 30,
  house_auto_scale: 13,
  house_scale: 14,
  marker_join: 1,
})

/** What lies in the region that is asked for; nothing when none is. */
export function inRegion(ask: Ask) {
  const [west, east, south, north] = ['x1', 'x2', 'y1', 'y2'].map(field => ask.number(field)) as [number, number, number, number]
  return west ? ({ lng, lat }: { lng: number; lat: number }) => lng > west && lng < east && lat > south && lat < north : undefined
}
