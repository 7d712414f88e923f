import type { Place } from '@/platform/location'

export interface MapMarker extends Place {
  /** The number that a tap on the label gives. */
  id: number
  /** Whether it may stand together with its neighbours where there is no room for all. */
  joinCluster?: boolean
}

interface Point {
  x: number
  y: number
}

/** The room that a label needs, in px. */
const room = { x: 84, y: 42 }

/**
 * Puts markers whose labels would cover each other into one group, and leaves out what lies far from the window: one
 * window around it stays, so that a drag finds its labels there.
 */
export function joinMarkers<Marker extends MapMarker>(markers: readonly Marker[], project: (marker: Place, scale: number) => Point, { scale, min, max }: { scale: number; min: Point; max: Point }) {
  const groups: (Point & { joins?: boolean; markers: [Marker, ...Marker[]] })[] = []
  for (const marker of markers) {
    const { x, y } = project(marker, scale)
    const near = marker.joinCluster && groups.find(group => group.joins && Math.abs(group.x - x) < room.x && Math.abs(group.y - y) < room.y)
    if (near) near.markers.push(marker)
    else groups.push({ x, y, joins: marker.joinCluster, markers: [marker] })
  }
  const [width, height] = [max.x - min.x, max.y - min.y]
  return groups.filter(({ x, y }) => x > min.x - width && x < max.x + width && y > min.y - height && y < max.y + height)
}
