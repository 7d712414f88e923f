import 'leaflet/dist/leaflet.css'
import { control, latLngBounds, map as createMap, type LatLng, type LatLngTuple, type Point } from 'leaflet'
import type { MapRegion } from '@/common/mapGeometry'
import type { Place } from '@/platform/location'
import { GroundLayer } from './groundLayer'
import { watchRegion, type RegionCause } from './watchRegion'

declare module 'leaflet' {
  interface Map {
    /** Parts that Leaflet keeps for its own handlers. */
    _animatingZoom?: boolean
    _onZoomTransitionEnd(): void
  }
}

export interface MapTarget extends Place {
  /** Without one the map keeps its own, which at first shows a house and its neighbours. */
  scale?: number
  /** It is there at once, without the way. */
  jump?: boolean
}

export type OpenMap = ReturnType<typeof openMap>
export type MapSight = Parameters<Parameters<OpenMap['watchSight']>[0]>[0]

const scales = { minZoom: 8, maxZoom: 18 }
/** How far outside of the map labels lie ready, in px. */
const ROOM = 110
const glide = { animate: !matchMedia('(prefers-reduced-motion: reduce)').matches }
const at = ({ longitude, latitude }: Place): LatLngTuple => [latitude, longitude]

/** Opens a map in a box and tells its changes. */
export function openMap(box: HTMLElement, start: MapTarget, tell: (cause: RegionCause) => void) {
  // With free scales the map stays as the fingers have left it. At its last scale, fingers that go on don't push it away.
  const map = createMap(box, {
    ...scales, center: at(start), zoom: start.scale ?? 16,
    zoomSnap: 0, bounceAtZoomLimits: false, fadeAnimation: false, zoomControl: false, attributionControl: false,
  })
  control.scale({ imperial: false, updateWhenIdle: true }).addTo(map)
  const announce = watchRegion(map, tell)
  const pane = map.createPane('labels')
  let places: readonly Place[] = []
  let points: Point[] = []
  /** The last one is to be seen; those below it go when it is there. */
  const grounds: GroundLayer[] = []
  let soon = 0

  const known = new WeakMap<Place, Point>()
  /** Where a place lies on a world as small as at scale 0. */
  function pointOf(place: Place) {
    const point = known.get(place) ?? map.project(at(place), 0)
    known.set(place, point)
    return point
  }

  /** Moves the labels to their places, also ahead of a zoom that is being animated. Those before `from` are there. */
  function put(center: LatLng = map.getCenter(), zoom = map.getZoom(), from = 0) {
    const size = map.getZoomScale(zoom, 0)
    const corner = map.containerPointToLayerPoint([0, 0]).subtract(map.project(center, zoom)).add(map.getSize().divideBy(2))
    points.forEach(({ x, y }, index) => {
      const label = pane.children[index]
      if (index >= from && label instanceof HTMLElement) label.style.transform = `translate3d(${x * size + corner.x}px, ${y * size + corner.y}px, 0)`
    })
  }
  map.on('zoom viewreset', () => put())
  map.on('zoomanim', ({ center, zoom, noUpdate }) => {
    put(center, zoom)
    // Only the end of a pinch has a word on updates. The map is where the fingers have left it.
    if (noUpdate !== undefined) queueMicrotask(() => map._onZoomTransitionEnd())
  })

  /** What can be seen of the world, which is as large as it is drawn, with some room around; in px. */
  function sight() {
    const bounds = map.getPixelBounds()
    const [{ x: left, y: top }, { x: right, y: bottom }] = [bounds.getTopLeft(), bounds.getBottomRight()]
    return { scale: map.getZoom(), isNearest: map.getZoom() >= scales.maxZoom, left: left - ROOM, top: top - ROOM, right: right + ROOM, bottom: bottom + ROOM }
  }

  /** A double touch is all meant for what its first half has met, though that may have moved on or closed by the second. */
  function ignoreSecond() {
    map.doubleClickZoom.disable()
    setTimeout(() => map.doubleClickZoom.enable(), 350)
  }

  // A mouse that has dragged the map by a label hasn't clicked that.
  let dragged = false
  let pressed = 0
  map.on('mousedown', ({ originalEvent: { detail, timeStamp } }) => {
    dragged = false
    // The first half was for something that lay over the map.
    if (detail > 1 && timeStamp - pressed > 500) ignoreSecond()
    pressed = timeStamp
  })
  map.on('dragstart', () => (dragged = true))
  pane.addEventListener('click', event => {
    if (dragged || !map.doubleClickZoom.enabled()) event.stopPropagation()
    else ignoreSecond()
  }, true)

  return {
    /** What stands in here lies on the places given to `put`, in their order. */
    pane,
    put(now: readonly Place[]) {
      const others = now.findIndex((place, index) => place !== places[index])
      places = now
      points = now.map(pointOf)
      if (others >= 0) put(undefined, undefined, others)
    },
    /** Changes the ground; the old one stays until the new one is there. */
    setTiles(url: string) {
      const ground = new GroundLayer(url, { ...scales, updateWhenIdle: false, updateInterval: 100 }).addTo(map)
      grounds.push(ground)
      ground.once('load', () => grounds.splice(0, grounds.indexOf(ground)).forEach(old => old.remove()))
    },
    goTo(target: MapTarget) {
      announce()
      map.setView(at(target), target.scale, target.jump ? { animate: false } : glide)
    },
    /** Zooms in for the user, until these places lie apart. */
    spread(places: readonly Place[]) {
      const bounds = latLngBounds(places.map(at))
      map.setView(bounds.getCenter(), Math.max(map.getZoom() + 1, map.getBoundsZoom(bounds.pad(0.5))), glide)
    },
    region(): MapRegion {
      const { lat: south, lng: west } = map.getBounds().getSouthWest()
      const { lat: north, lng: east } = map.getBounds().getNorthEast()
      return { southwest: { longitude: west, latitude: south }, northeast: { longitude: east, latitude: north } }
    },
    scale: () => map.getZoom(),
    project: (place: Place, scale: number) => pointOf(place).multiplyBy(map.getZoomScale(scale, 0)),
    /** Tells what is in sight: now, whenever the map has come to rest, and on the way there as long as it doesn't zoom. */
    watchSight(tell: (now: ReturnType<typeof sight>) => void) {
      let last = sight()
      const look = () => tell((last = sight()))
      // The ground comes first.
      map.on('moveend', () => {
        clearTimeout(soon)
        soon = window.setTimeout(look, 50)
      })
      map.on('move', () => {
        if (map.getZoom() !== last.scale) return
        const { left, top } = sight()
        if (Math.abs(left - last.left) + Math.abs(top - last.top) > ROOM / 2) look()
      })
      look()
    },
    close() {
      // A map that still glides or zooms would come to rest when it is gone.
      map.off('moveend')
      map._animatingZoom = false
      clearTimeout(soon)
      map.remove()
    },
  }
}
