/*
 * Checks that a `GroundLayer` tile still reports its loading after Leaflet has passed through
 * another tile level and back.
 */
import { map as createMap } from 'leaflet'
import { expect, test, vi } from 'vitest'
import { GroundLayer } from './groundLayer'

test('a tile that waited while the fingers left its scale and came back is shown once it is there', () => {
  // So says a browser of an image that has no source yet.
  vi.spyOn(HTMLImageElement.prototype, 'complete', 'get').mockReturnValue(true)
  const box = document.createElement('div')
  // Without layout a box has no size, and the map would have no room for tiles.
  Object.defineProperties(box, { clientWidth: { value: 200 }, clientHeight: { value: 200 } })
  const map = createMap(box, { center: [32, 108], zoom: 15, zoomSnap: 0, fadeAnimation: false })
  new GroundLayer('/{z}/{x}/{y}.png', { updateWhenIdle: false }).addTo(map)
  const [tile] = box.querySelectorAll('img')
  // So Leaflet follows two fingers.
  for (const scale of [15.7, 15]) Reflect.get(map, '_move').call(map, map.getCenter(), scale, { pinch: true })
  // 15.7 rounds to level 16, so Leaflet strips `onload` from the tiles of level 15. The layer's
  // own listener outlives that and marks the tile as loaded.
  tile?.dispatchEvent(new Event('load'))
  expect(tile?.className).toContain('leaflet-tile-loaded')
  map.remove()
})
