/*
 * Stands in for the map with plain buttons, one for each marker. A shared object links it to the
 * test, which sets the region, scale and place there, reads the view last drawn, and calls `move`
 * to report a region change.
 */
import { defineComponent, h } from 'vue'
import type { MapTarget } from '@/components/map/openMap'
import type { RegionCause } from '@/components/map/watchRegion'
import type { Place } from '@/platform/location'

/** The map as a page sees it, for `vi.mock('@/components/map/MapView.vue', () => import('@/testing/mapView'))`. */
export const map = {
  view: {} as MapTarget,
  scale: 12,
  region: { southwest: { longitude: 108, latitude: 32 }, northeast: { longitude: 108.1, latitude: 32.1 } },
  located: undefined as Place | Promise<Place> | undefined,
  move: (() => {}) as (cause: RegionCause) => void,
}

export default defineComponent({
  props: ['view', 'markers', 'chosen', 'satellite'],
  emits: ['labelTap', 'regionChange'],
  setup(props, { emit, expose, slots }) {
    // With several maps set up, `move` reaches the latest one.
    map.move = cause => emit('regionChange', cause)
    // These read the shared object when called, so a test may change it after mounting.
    expose({ region: () => map.region, scale: () => map.scale, locate: async () => map.located })
    return () => {
      map.view = props.view
      return h('div', { class: 'labels' }, props.markers.map((marker: { id: number }) => h('button', { 'aria-current': marker.id === props.chosen, onClick: () => emit('labelTap', marker.id) }, slots.label?.({ marker }))))
    }
  },
})
