import type { MapContext } from '@/common/mapGeometry'
import type { Place } from '@/platform/location'

const { getMarkersInView, getPointsByMarkers, getPointsCenter } = mapGeometry

/** How much of a map's height is free: the search and the filter lie over its top, and on some maps a panel over its foot. */
const FREE = 2 / 3

/** Where a map shows some of these houses at that scale: in their middle or, when they lie too far apart for that, at the one next to it. */
export function placeToSee<House extends Place & { id: number }>(houses: House[], map: MapContext, scale: number): Place {
  const [longitude, latitude] = getPointsCenter(getPointsByMarkers(houses))
  const middle = { longitude, latitude }
  const { southwest, northeast } = map.region() ?? { southwest: middle, northeast: middle }
  const zoom = 2 ** ((map.scale() ?? scale) - scale)
  const wide = (northeast.longitude - southwest.longitude) * zoom / 2
  const high = (northeast.latitude - southwest.latitude) * FREE * zoom / 2
  const corner = (way: number) => ({ longitude: longitude + way * wide, latitude: latitude + way * high })
  if (getMarkersInView(houses, corner(-1), corner(1)).length) return middle
  const distance = (house: Place) => Math.hypot(house.longitude - longitude, house.latitude - latitude)
  return houses.reduce((one, other) => (distance(other) < distance(one) ? other : one))
}
