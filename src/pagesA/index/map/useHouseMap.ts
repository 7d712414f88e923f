import type { ShallowRef } from 'vue'
import { mapGeometry, type MapContext, type MapRegion } from '@/common/mapGeometry'
import type { MapTarget } from '@/components/map/openMap'
import type { RegionCause } from '@/components/map/watchRegion'
import type { Fields } from '@/platform/http'
import type { Place } from '@/platform/location'
import { settings } from '@/settings'
import { areaRow, houseRow, type baseReply } from './records'

/** What the page needs of its `<map-view>`. */
export type MapHandle = MapContext & { locate: () => Promise<Place | undefined> }

const { debounce, getMapRegion, getMapScale, getMarkerShow, getPointsByMarkers, getPointsCenter } = mapGeometry

/** How long the map has to rest before projects come for what it shows. */
const REST = 1000

const marker = <Row extends typeof areaRow | typeof houseRow>(row: Row, joinCluster = false) => Object.assign(row, { id: row.mid, longitude: row.mapx, latitude: row.mapy, joinCluster, collected: false })

export type AreaMarker = ReturnType<typeof marker<typeof areaRow>>
export type HouseMarker = ReturnType<typeof marker<typeof houseRow>>

/**
 * What the map shows: areas from far, projects from near. `base` tells the scales at which they take turns; `onAreas` hears
 * that the user has gone back to the areas.
 */
export function useHouseMap(map: Readonly<ShallowRef<MapHandle | null>>, base: Ref<typeof baseReply>, onAreas: () => void) {
  const { after } = usePageTimers()
  /** From so far away the areas lie in one heap. */
  const start = { ...settings.cityCenter, scale: 9 }
  const view = shallowRef<MapTarget>(start)
  const areas = shallowRef<AreaMarker[]>([])
  const houses = shallowRef<HouseMarker[]>([])
  /** The label of the area that has been touched. */
  const area = ref(0)
  /** The project whose card is open. */
  const house = ref<HouseMarker>()
  /** Where the user is, once that has been asked for. */
  const own = { lng: 0, lat: 0 }

  /** The projects of the last answer; they are shown when the map has come to them. */
  let found: HouseMarker[] = []
  let isNear = false
  let isAsking = false
  let hasSearched = false
  let isLocated = false
  let run = 0
  let stopAreas = () => {}

  function showAreas() {
    isNear = false
    area.value = 0
    houses.value = []
    stopAreas()
    stopAreas = after(500, () => {
      house.value = undefined
      areas.value = base.value.area_data.map(row => marker(row))
      const center = base.value.area_center[0]
      const middle = center ? { longitude: center.lng, latitude: center.lat } : settings.cityCenter
      stopAreas = after(500, () => (view.value = { ...middle, scale: base.value.area_scale, jump: view.value === start }))
    })
  }

  /** Asks for projects; false when there is no answer, or a newer question. */
  async function load(fields: Fields) {
    const mine = ++run
    isAsking = true
    const reply = await ask('/map.php', { ac: 'house_list', uid: loginUid(), ...fields }, { house: [houseRow] })
    if (mine !== run) return false
    isAsking = false
    if (!reply) return false
    stopAreas()
    isNear = true
    areas.value = []
    house.value = undefined
    found = reply.house.map(row => marker(row, base.value.marker_join))
    return true
  }

  /** Asks for projects, and takes the map to the first ones. */
  async function show(fields: Fields) {
    if (!(await load(fields))) return
    if (!found.length) {
      houses.value = []
      return showToastNone('没有相关楼盘!', 2500)
    }
    const [longitude, latitude] = getPointsCenter(getPointsByMarkers(getMarkerShow(found, [], base.value.house_limit)))
    view.value = { longitude, latitude, scale: base.value.house_scale }
    after(500, () => look())
  }

  async function loadRegion({ southwest, northeast }: MapRegion) {
    const corners = { x1: southwest.longitude, x2: northeast.longitude, y1: southwest.latitude, y2: northeast.latitude }
    if (await load(corners)) houses.value = found
  }

  const context = { region: () => map.value?.region(), scale: () => map.value?.scale() }
  /** The map's region and scale; nothing when it is gone. */
  const sight = () => Promise.all([getMapRegion(context), getMapScale(context)]).catch(() => [])

  async function showFound(region: MapRegion) {
    if (found.length) houses.value = found
    else if (!hasSearched) await loadRegion(region)
  }

  const look = debounce(async (isAtUser = false) => {
    const [region] = await sight()
    if (!region || !isNear) return
    if (!isAtUser) await showFound(region)
    else if (!hasSearched) await loadRegion(region)
  }, REST)

  const lookAtScale = debounce(async () => {
    const [region, scale] = await sight()
    if (!region || !scale || isAsking) return
    const { area_scale, house_auto_scale, house_scale } = base.value
    if (!isNear && scale >= house_auto_scale) await loadRegion(region)
    else if (isNear && scale >= house_scale) await showFound(region)
    else if (scale <= area_scale && !areas.value.length) {
      onAreas()
      showAreas()
    }
  }, REST)

  /** Takes the map to the user; `looksAround` also brings the projects there. */
  async function locate(looksAround: boolean) {
    const place = await map.value?.locate()
    if (!place) return
    Object.assign(own, { lng: place.longitude, lat: place.latitude })
    isLocated = looksAround
    view.value = { ...place }
  }

  return reactive({
    view,
    markers: computed((): (AreaMarker | HouseMarker)[] => (areas.value.length ? areas.value : houses.value)),
    /** The labels have no room yet. */
    isDistant: computed(() => areas.value.length > 0 && view.value === start),
    /** The label that stands out: that of the open card, or of the area whose projects are on their way. */
    chosen: computed(() => house.value?.id ?? area.value),
    house,
    own,
    showAreas,
    /** Shows the projects of an area, whatever the filter says. */
    openArea(id: number, areaid: string) {
      area.value = id
      return show({ dtype: 1, dist: areaid })
    },
    openHouse: (id: number) => void (house.value = houses.value.find(one => one.id === id)),
    /** Shows the projects that the filter lets through. */
    search(fields: Fields) {
      hasSearched = true
      return show(fields)
    },
    locate,
    onRegionChange(cause: RegionCause) {
      if (cause === 'scale') return lookAtScale()
      look(cause === 'update' && isLocated)
      if (cause === 'update') isLocated = false
    },
  })
}

export type HouseMap = ReturnType<typeof useHouseMap>
