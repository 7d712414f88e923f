import type { ShallowRef } from 'vue'
import type { MapContext, MapRegion } from '@/common/mapGeometry'
import { network, type Fields } from '@/platform/http'
import type { Place } from '@/platform/location'
import { settings as client } from '@/settings'
import type { MapTarget } from './openMap'
import { placeToSee } from './placeToSee'
import type { label, mapBase } from './records'
import type { RegionCause } from './watchRegion'

/** What the page needs of its `<map-frame>`. */
export type MapHandle = MapContext & { locate: () => Promise<Place | undefined> }

const { debounce, getMapRegion, getMapScale, getMarkersInView, getMarkerShow, withNarrowEdge } = mapGeometry

/** How long the map has to rest before houses come for what it shows. */
const REST = 1000

/** A project, or an estate. */
type HouseRow = typeof label & { hid: number; hname: string }

const marker = <Row extends typeof label>(row: Row, name: string, note: string, joinCluster?: boolean) =>
  Object.assign(row, { id: row.mid, longitude: row.mapx, latitude: row.mapy, name, note, joinCluster })

/** What houses are asked for: an area, a search, or what the map shows. */
type HousesFor = 'area' | 'search' | 'region'

/** A label on the map; those of areas don't join. */
export type HouseMarker<House = HouseRow> = House & ReturnType<typeof marker>

export interface MapSettings<House> {
  /** The script that knows the houses, and what a house in its answer is made of. */
  script: string
  house: House
  /** What the labels tell below the names. */
  areaNote: (count: number) => string
  houseNote: (house: House) => string
  /** How the script wants an area named. */
  areaFields: (areaid: string) => Fields
  /** What the user reads when a search finds nothing. */
  nothing: string
  /** Which of the houses that were found have a label; by default all. */
  labelled?: (found: HouseMarker<House>[], region: MapRegion) => HouseMarker<House>[]
  /** No area counts any more: the map shows all of them again, or the houses of whatever part it has come to. */
  onNoArea: () => void
  /** An answer has come, with so many houses. */
  onFound?: (count: number) => void
  /** The labels are others, and no house is open. */
  onLabels?: () => void
  /** Whether a zoom has to wait for something of the page's own. */
  isBusy?: () => boolean
}

/** What a map shows: areas from far, houses from near. `base` tells the scales at which they take turns. */
export function useHouseMap<House extends HouseRow>(map: Readonly<ShallowRef<MapHandle | null>>, base: Ref<typeof mapBase>, settings: MapSettings<House>) {
  type Marker = HouseMarker<House>
  const { labelled = found => found, isBusy = () => false } = settings
  const { after } = usePageTimers()
  /** From so far away the areas lie in one heap. */
  const start = { ...client.cityCenter, scale: 9 }
  const view = shallowRef<MapTarget>(start)
  const areas = shallowRef<ReturnType<typeof marker>[]>([])
  /** The map may still be as far away as it opens. */
  const isDistant = ref(true)
  const houses = shallowRef<Marker[]>([])
  /** The label of the area that has been touched. */
  const area = ref(0)
  /** The house that is open. */
  const house = ref() as Ref<Marker | undefined>
  const openings = ref(0)
  /** Where the user is, once that has been asked for. */
  const own = { lng: 0, lat: 0 }
  /** Where the map went so that the houses there come, too; until they are looked for, whatever else moves it. */
  let aroundUser: MapTarget | undefined

  /** The houses of the last answer; they are shown when the map has come to them. */
  let found: Marker[] = []
  const isNear = ref(false)
  /** What is on its way; a newer question takes its place, and so does a house that is opened. */
  let question: { for: HousesFor } | undefined
  /** Something has been searched for and answered: from then on the houses around don't come by themselves. */
  let hasSearched = false
  /** The map has moved since a house was opened, others were found, or the areas were called back; only then does something else come in their place. */
  let hasMoved = true
  /** The houses that were to be shown last have had labels; if not, they are looked for once the line is back. */
  let isLabelled = false
  let stopAreas = () => {}

  function showAreas() {
    hasMoved = isLabelled = isNear.value = false
    area.value = 0
    houses.value = []
    stopAreas()
    stopAreas = after(500, () => {
      house.value = undefined
      areas.value = base.value.area_data.map(row => marker(row, row.areaname, row.count > 0 ? settings.areaNote(row.count) : ''))
      const center = base.value.area_center[0]
      const middle = center ? { longitude: center.lng, latitude: center.lat } : client.cityCenter
      stopAreas = after(500, () => {
        const scale = base.value.area_scale
        const isFirst = isDistant.value
        isDistant.value = false
        // Whoever has gone on meanwhile stays there, unless the labels would lie in a heap.
        if (hasMoved && (context.scale() ?? 0) >= scale) return
        // Somebody may have gone to their own place before the areas were there.
        const place = isFirst && own.lng ? { longitude: own.lng, latitude: own.lat } : middle
        view.value = { ...place, scale, jump: isFirst }
        hasMoved = true
      })
    })
  }

  /** Asks for houses; false when they don't come, or don't count any more. */
  async function load(what: HousesFor, fields: Fields) {
    const mine = (question = { for: what })
    const reply = await ask(settings.script, { ac: 'house_list', ...fields }, dataOrBare({ house: [settings.house] }))
    if (mine !== question) return false
    question = undefined
    if (!reply) {
      area.value = 0
      if (what !== 'region') showToastNone(networkError)
      else {
        // What comes by itself tells nobody when it gets lost; the next look asks for it again, whatever was found before.
        isLabelled = false
        found = []
        // Nothing that was searched for is left on the map.
        if (isNear.value) hasSearched = false
      }
      return false
    }
    hasSearched ||= what === 'search'
    stopAreas()
    isNear.value = true
    areas.value = []
    house.value = undefined
    found = dataOf(reply).house.map(row => marker(row, row.hname, settings.houseNote(row), base.value.marker_join))
    isLabelled = false
    settings.onFound?.(found.length)
    return true
  }

  /** Asks for houses, and takes the map to the first ones. */
  async function show(what: HousesFor, fields: Fields) {
    if (!(await load(what, fields))) return
    // What the answer leaves out can't be touched any more.
    houses.value = found.filter(({ id }) => houses.value.some(house => house.id === id))
    if (!found.length) return showToastNone(settings.nothing, 2500)
    const { house_limit, house_scale: scale } = base.value
    const { longitude, latitude } = placeToSee(getMarkerShow(found, [], house_limit), context, scale)
    hasMoved = false
    view.value = { longitude, latitude, scale }
    look()
    after(500, look)
  }

  function putLabels(now: Marker[]) {
    houses.value = now
    isLabelled = true
    isDistant.value = false
    if (!house.value) settings.onLabels?.()
  }

  async function loadRegion(region: MapRegion): Promise<void> {
    if (!hasMoved) return
    const { southwest, northeast } = region
    const corners = { x1: southwest.longitude, x2: northeast.longitude, y1: southwest.latitude, y2: northeast.latitude }
    if (!(await load('region', corners))) return
    settings.onNoArea()
    // Whoever has dragged the map on meanwhile would see none of them.
    const [now = region] = await sight()
    if (JSON.stringify(now) !== JSON.stringify(region) && !getMarkersInView(found, ...withNarrowEdge(now)).length) return loadRegion(now)
    putLabels(found)
  }

  /** Whether houses still come for whatever the map shows. */
  const isFree = () => !hasSearched && question?.for !== 'search'
  const context = { region: () => map.value?.region(), scale: () => map.value?.scale() }
  /** The map's region and scale; nothing when it is gone. */
  const sight = () => Promise.all([getMapRegion(context), getMapScale(context)]).catch(() => [])

  async function showFound(region: MapRegion) {
    const near = labelled(found, region)
    if (near.length) putLabels(near)
    else if (isFree()) await loadRegion(region)
    // Whoever has dragged the map on before they had labels finds them on the way back.
    else if (found.length && !isLabelled) putLabels(found)
  }

  /** Brings what the map shows to its labels. A call with a move of the page's own keeps an earlier one from looking on the way. */
  const look = debounce(async () => {
    const isAtUser = view.value === aroundUser
    aroundUser = undefined
    const [region] = await sight()
    if (!region || !isNear.value) return
    if (isAtUser && isFree()) await loadRegion(region)
    else await showFound(region)
  }, REST)

  const lookAtScale = debounce(async () => {
    const [region, scale] = await sight()
    if (!region || !scale || question || isBusy()) return
    const { area_scale, house_auto_scale, house_scale } = base.value
    if (!isNear.value && scale >= house_auto_scale) await loadRegion(region)
    else if (isNear.value && scale >= house_scale) await showFound(region)
    else if (isNear.value && hasMoved && scale <= area_scale) {
      settings.onNoArea()
      showAreas()
    } else if (isNear.value && !found.length) await showFound(region)
  }, REST)

  /** Houses that got lost when somebody zoomed in to them come with any next move. */
  const lookAround = () => (isNear.value ? look() : lookAtScale())
  onUnmounted(network.on('back', () => isLabelled || lookAround()))

  /** Takes the map to the user; `looksAround` also brings the houses there. */
  async function locate(looksAround: boolean) {
    const before = [view.value, openings.value]
    const place = await map.value?.locate()
    if (!place) return
    Object.assign(own, { lng: place.longitude, lat: place.latitude })
    // Meanwhile the user has gone on to something else. To the areas the map goes by itself.
    if ((isNear.value && view.value !== before[0]) || openings.value !== before[1]) return
    view.value = { ...place }
    if (looksAround) aroundUser = view.value
    look()
  }

  return reactive({
    view,
    markers: computed((): ReturnType<typeof marker>[] => (areas.value.length ? areas.value : houses.value)),
    /** The houses that have a label. */
    houses,
    isNear: readonly(isNear),
    /** The labels have no room yet. */
    isDistant: computed(() => areas.value.length > 0 && isDistant.value),
    /** The label that stands out: that of the open house, or of the area whose houses are on their way. */
    chosen: computed(() => house.value?.id ?? area.value),
    house,
    own,
    showAreas,
    /** Shows the houses of an area, whatever the filter says. */
    openArea(id: number, areaid: string) {
      area.value = id
      return show('area', settings.areaFields(areaid))
    },
    openHouse(id: number) {
      // Whoever looks at one no longer waits for others.
      question = undefined
      hasMoved = false
      house.value = houses.value.find(one => one.id === id)
      openings.value++
    },
    /** How often a house has been opened; another touch of its label opens it anew. */
    openings,
    /** Shows the houses that the filter lets through. */
    search: (fields: Fields) => show('search', fields),
    locate,
    onRegionChange(cause: RegionCause) {
      hasMoved = true
      if (cause === 'scale') lookAtScale()
      else lookAround()
    },
  })
}

export type HouseMap = ReturnType<typeof useHouseMap<HouseRow>>
