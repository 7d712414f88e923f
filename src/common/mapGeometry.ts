import type { Place } from '@/platform/location'

/** A place in degrees. */
type MapPoint = readonly [longitude: number | string, latitude: number | string]

/** The part of the world that a map shows. */
export interface MapRegion {
  southwest: Place
  northeast: Place
}

/** What a map tells of itself: nothing as long as it isn't there. */
export interface MapContext {
  region: () => MapRegion | undefined
  scale: () => number | undefined
}

type Marker = Place & { id: number }

/** How many markers come at a time. */
const showMarkerLimit = 20
/** A marker this close to the edge, in degrees, isn't in view. */
const margin = 0.004

const radians = (degrees: number | string) => (parseFloat(String(degrees)) * Math.PI) / 180
const degrees = (radians: number) => (radians * 180) / Math.PI

/** The next records that haven't been shown; from now on they have. */
function nextOf<Row, Id>(rows: readonly Row[], shown: Id[], idOf: (row: Row) => Id, limit?: number) {
  const batch: Row[] = []
  for (const row of rows) {
    if (batch.length === (limit || showMarkerLimit)) break
    if (shown.includes(idOf(row))) continue
    batch.push(row)
    shown.push(idOf(row))
  }
  return batch
}

async function read<T>(value: T | undefined) {
  return value ?? Promise.reject('error')
}

/** Reckoning with the markers, points and regions of a map. */
export const mapGeometry = {
  showMarkerLimit,

  /** The middle of points on the globe. Entries without a place don't count; without any entry there is no middle. */
  getPointsCenter(points: readonly (MapPoint | readonly [] | '')[]): [longitude: number, latitude: number] {
    const sum = { x: 0, y: 0, z: 0 }
    for (const [longitude, latitude] of points) {
      if (longitude === undefined || latitude === undefined) continue
      const [east, north] = [radians(longitude), radians(latitude)]
      sum.x += Math.cos(north) * Math.cos(east)
      sum.y += Math.cos(north) * Math.sin(east)
      sum.z += Math.sin(north)
    }
    const [x, y, z] = [sum.x / points.length, sum.y / points.length, sum.z / points.length]
    return [degrees(Math.atan2(y, x)), degrees(Math.atan2(z, Math.hypot(x, y)))]
  },

  getIncludesByMarkers: (markers: readonly Marker[]) => markers.map(({ longitude, latitude }) => ({ longitude, latitude })),

  getPointsByMarkers: (markers: readonly Marker[]) => markers.map(({ longitude, latitude }): MapPoint => [longitude, latitude]),

  /** The next markers that haven't been shown; 20 without a limit. */
  getMarkerShow: <M extends Marker>(markers: readonly M[], shownIds: unknown[], limit?: number) => nextOf(markers, shownIds, ({ id }) => id, limit),

  getHouseShow: <H extends { hid: unknown }>(houses: readonly H[], shownHids: unknown[], limit?: number) => nextOf(houses, shownHids, ({ hid }) => hid, limit),

  getHouseByMarkers: <H extends { id: number | string }>(markers: readonly Marker[], houses: readonly H[]) =>
    markers.flatMap(({ id }) => houses.filter(house => Number(house.id) === id)),

  /** The markers in a region, without its edge; 20 without a limit, all with the limit 0. */
  getMarkersInView<M extends Marker>(markers: readonly M[], southwest: Place, northeast: Place, limit?: number | null, filter = true) {
    const isInside = ({ longitude, latitude }: Place) =>
      longitude > southwest.longitude + margin && longitude < northeast.longitude - margin
      && latitude > southwest.latitude + margin && latitude < northeast.latitude - margin
    return markers.filter(marker => !filter || isInside(marker)).slice(0, limit === 0 ? undefined : limit || showMarkerLimit)
  },

  /**
   * Corners for `getMarkersInView`. The edge is as wide everywhere, and close to the ground it would take half of the region or all of it:
   * where it would take more than a tenth of the width or of the height on each side, there is none between these.
   */
  withNarrowEdge({ southwest, northeast }: MapRegion): [southwest: Place, northeast: Place] {
    const shorter = Math.min(northeast.longitude - southwest.longitude, northeast.latitude - southwest.latitude)
    const edge = margin > shorter / 10 ? margin : 0
    return [
      { longitude: southwest.longitude - edge, latitude: southwest.latitude - edge },
      { longitude: northeast.longitude + edge, latitude: northeast.latitude + edge },
    ]
  },

  getHouseByHid: <H extends { hid: number | string }>(houses: readonly H[], hid: number | string): Partial<H> =>
    houses.find(house => String(house.hid) === String(hid)) ?? {},

  getMapRegion: (map: MapContext) => read(map.region()),
  getMapScale: (map: MapContext) => read(map.scale()),

  /** A function that waits until it hasn't been called for `ms`, and then runs once, as it was called last. */
  debounce<This, Args extends unknown[]>(run: (this: This, ...args: Args) => void, ms: number) {
    let timer: ReturnType<typeof setTimeout>
    return function (this: This, ...args: Args) {
      clearTimeout(timer)
      timer = setTimeout(() => run.apply(this, args), ms)
    }
  },
}
