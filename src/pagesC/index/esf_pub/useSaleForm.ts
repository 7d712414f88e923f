import type { AppEvents } from '@/frame/events'
import { showLoading } from '@/platform/toast'
import { useLayers } from './layers'
import { useMedia } from './media'
import {
  blank,
  choices,
  descriptions,
  layoutWheels,
  saleBase,
  startRecord,
  texts,
  type Description,
  type Draft,
  type SaleRecord,
  type TextName,
} from './record'
import { usePlans } from './usePlans'

type Place = AppEvents['esf_pub_new_house']

/** What the form takes from a stored listing as it is. */
const alike = [
  'hid',
  'hname',
  'loudong',
  'danyuan',
  'room',
  'room_remark',
  'title',
  'address',
  'area',
  'price',
  'floor',
  'total_floor',
  'hxmd',
  'yzxt',
  'xqpt',
  'fwjs',
  'vrUrl',
  'is_dujia',
] as const

/** The form of a home for sale, for its sections. */
export const [openSaleForm, useSaleForm] = forSections(() => {
  const query = useQuery()
  const { fromOutside } = usePageOfStack()
  const editing = query.text('ac') === 'edit'
  const id = editing ? query.number('id') : 0
  const sfrom = query.text('sfrom')
  const loggedIn = checkLogin()

  const record = reactive(startRecord())
  const fillIn = untouched(record)
  const draft = useDraft('esfEditCache', blank, { off: editing || !loggedIn })
  const asked = { ac: editing ? 'edit_base' : 'pub_base', sfrom, pubver: 1, ...(editing && { id }) }
  const { reply: base, state } = useReply('/esf.php', asked, saleBase, {
    auto: loggedIn,
    busy: '...',
    mask: true,
    found: ({ htypeList, info }) => htypeList.length && (!editing || info.title),
    onReply: start,
  })
  const media = useMedia(base, record, draft, id)
  const plans = usePlans(record)
  /** The names of the descriptions that have a text, in the order in which they got it. */
  const highlights = ref<string[]>([])
  const isAgent = computed(() => base.value.user_group === AGENT)

  /** A change by the user, which the draft remembers where it has a place for it. */
  function set<Name extends keyof SaleRecord>(name: Name, value: SaleRecord[Name]) {
    record[name] = value
    if (name in blank) draft.set(name as keyof Draft, value as Draft[keyof Draft])
  }

  function noteHighlight(name: Description) {
    const { name: title, agents } = texts[name]
    const others = highlights.value.filter(one => one !== title)
    const counts = record[name] && !(agents && base.value.user_group === RESIDENT)
    if (!counts) highlights.value = others
    else if (!highlights.value.includes(title)) highlights.value = [...others, title]
  }

  /** The same for a longer text: one that is too long stays on the form, but goes no further. */
  function write(name: TextName, text: string) {
    record[name] = text
    if (getFormTextLen(text) > texts[name].most) return showToastNone('内容已超出,请删减部分')
    draft.set(name, text)
    if (name !== 'title') noteHighlight(name)
  }

  /** A floor plan belongs to one building. */
  const building = (at: (name: 'hid' | 'hname' | 'loudong') => unknown) => [at('hid'), at('hname'), at('loudong')].join('|')

  /** Takes the estate and the address that were chosen on another page. */
  function moveTo({ hid, hname, loudong, danyuan, room, room_show }: Place) {
    const [hasEstate, hasAddress] = [hid && hname, loudong && danyuan && room]
    if (!hasEstate && !hasAddress) return
    const [before, drafted] = [building(name => record[name]), building(draft.get)]
    if (hasEstate) {
      set('hid', Number(hid))
      set('hname', hname)
    }
    if (hasAddress) {
      set('loudong', loudong)
      set('danyuan', danyuan)
      set('room', room)
      record.room_show = room_show
    }
    const now = building(name => record[name])
    if (now !== before) record.unitsId = 0
    if (now !== drafted) draft.set('unitsId', 0)
  }

  /**
   * The home that was chosen before the form opened. One that a link names would take the place of the one in somebody's draft; but a
   * room number that was hidden stays so, also when the page has been loaded anew.
   */
  function takeChosen() {
    if (!editing && query.number('new_room_show') === 2) record.room_show = 2
    if (fromOutside) return
    const [hname = '', loudong = '', danyuan = '', room = ''] = ['hname', 'loudong', 'danyuan', 'room'].map(name => query.text(`new_${name}`))
    moveTo({ hid: query.number('new_hid'), hname, loudong, danyuan, room, room_show: query.number('new_room_show') || 1 })
  }
  if (loggedIn && !editing) takeChosen()

  const openPlaces = useHandedBack('esf_pub_new_house', place => {
    moveTo(place)
    plans.load()
  })
  /** Lets the user choose the estate anew, or only the address in it. */
  const choosePlace = (fields: Record<string, string | number | ReturnType<typeof encoded>> = {}) =>
    openPlaces(() => push(address('/pagesC/index/esf_pub_house', { ac: 'edit', ...(id && { id }), ...fields })))

  /** Shows what the portal tells: its lists, and the listing that is edited. */
  function start({ info }: typeof saleBase) {
    const { districtList, plateList, buildList } = base.value
    const [distIndex, plateIndex] = areaPlaces({ districtList, plateList }, info)
    fillIn({ distIndex: Math.max(0, distIndex), plateIndex: Math.max(0, plateIndex), build: buildList.indexOf(info.build || '-'), floor_lift: info.floor_lift })
    if (editing) {
      fillIn({
        ...Object.fromEntries(alike.map(name => [name, info[name]])),
        room_show: info.room_show || 1,
        unitsId: Math.trunc(info.unitsid),
        units_selected: layoutWheels.map((names, wheel) => (names[info.units[wheel] ?? 0] ? (info.units[wheel] ?? 0) : 0)),
        tese: info.hfeature,
        ...Object.fromEntries(choices.map(name => [name, base.value[`${name}List`].findIndex(option => option.id === info[name])])),
      })
      media.keep(info)
      descriptions.forEach(noteHighlight)
      takeChosen()
    }
    plans.load()
  }

  /** Lays the draft over the form. What the draft doesn't tell stays as it is. */
  async function importDraft() {
    const saved = await draft.take()
    if (!saved) return
    const hide = showLoading('...', { mask: true })
    const { units_selected, distIndex, plateIndex, tese, floor_lift, ...rest } = saved
    const before = building(name => record[name])
    const told = Object.entries(rest).filter(
      ([name, value]) => name in record && value !== -1 && !isEmptys(value, ['hid', 'hname', 'unitsId', 'address'].includes(name)),
    )
    Object.assign(record, Object.fromEntries(told), tese.length && { tese }, floor_lift && { floor_lift })
    if (building(name => record[name]) !== before) set('unitsId', saved.unitsId)
    if (units_selected.some(Boolean)) record.units_selected = layoutWheels.map((_, wheel) => units_selected[wheel] ?? 0)
    record.distIndex = base.value.districtList[distIndex] ? distIndex : 0
    record.plateIndex = areaIds(base.value, [record.distIndex, plateIndex]).plate ? plateIndex : 0
    descriptions.forEach(noteHighlight)
    plans.load()
    await media.take(saved)
    hide()
  }

  return { id, editing, sfrom, base, state, record, draft, media, plans, highlights, isAgent, open: useLayers(), set, write, choosePlace, importDraft }
})
