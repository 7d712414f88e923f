import type { Place } from '@/platform/location'

export interface MapMarker extends Place {
  /** The number that a tap on the label gives. */
  id: number
  /** Whether it may stand together with its neighbours where there is no room for all. */
  joinCluster?: boolean
}

/** The room that a label needs, in px. */
const room = { x: 98, y: 50 }

/** Puts markers whose labels would cover each other into one group. `project` tells where a marker lies, in px. */
export function joinMarkers<Marker extends MapMarker>(markers: readonly Marker[], project: (marker: Marker) => { x: number; y: number }) {
  const groups: { x: number; y: number; joins?: boolean; markers: [Marker, ...Marker[]] }[] = []
  for (const marker of markers) {
    const { x, y } = project(marker)
    const near = marker.joinCluster && groups.find(group => group.joins && Math.abs(group.x - x) < room.x && Math.abs(group.y - y) < room.y)
    if (near) near.markers.push(marker)
    else groups.push({ x, y, joins: marker.joinCluster, markers: [marker] })
  }
  return groups
}
