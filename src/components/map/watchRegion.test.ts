/*
 * Plays a pinch to `watchRegion` with a bare event source for a map, whose `stop` ends a move at
 * once as a `moveend`.
 */
import { Evented, type Map } from 'leaflet'
import { expect, test } from 'vitest'
import { watchRegion, type RegionCause } from './watchRegion'

test('a zoom by two fingers is told when it ends, also when the client has moved the map meanwhile', () => {
  const box = document.createElement('div')
  const map = Object.assign(new (class extends Evented {})(), { getContainer: () => box, stop: () => map.fire('moveend') })
  const touch = (type: string, fingers: number) => box.dispatchEvent(Object.assign(new Event(type), { touches: Array.from({ length: fingers }) }))
  const told: RegionCause[] = []
  const announce = watchRegion(map as unknown as Map, cause => told.push(cause))
  touch('touchstart', 2)
  map.fire('zoomstart').fire('movestart')
  // This stops the move, but with two fingers down the cause stays `scale` and nothing is told
  // yet.
  announce()
  map.fire('movestart').fire('moveend')
  touch('touchend', 0)
  // The lifted fingers have already told the end and cleared the cause, so this adds no second
  // entry.
  map.fire('moveend')
  expect(told).toEqual(['scale'])
})
