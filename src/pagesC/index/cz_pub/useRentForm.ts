/*
 * Holds the state of the form for letting a home and loads what it needs. The reply brings the
 * lists of choices and, when a home is edited, the stored record; `begin` then translates ids into
 * places in those lists and hands over the stored photos and film. An estate given in the address
 * is entered at once, but its area has to wait for the lists.
 */
import { homeLayout } from '@/components/form/homeLayout'

export const rentTypes = [{ name: '整套出租', value: 95 }, { name: '单间出租', value: 96 }, { name: '床位出租', value: 97 }]

/**
 * The least and greatest number on each of the four wheels, in the order of the stored units.
 */
export const layout = homeLayout([1, 10], [0, 9], [0, 5], [0, 5])

const option = { id: 0, val: '' }

const rentBase = {
  message: '',
  ...areaLists,
  htypeList: [option],
  pdescList: [option],
  hfaceList: [option],
  depositList: [option],
  facilitiesList: [option],
  floorLiftList: [''],
  floorLiftIndex: 0,
  pressquality: 0,
  videoSizeLimit: 150,
  info: {
    rtype: 95,
    title: '',
    hid: 0,
    hname: '',
    address: '',
    area: '',
    price: '',
    floor: '',
    total_floor: '',
    units: [''],
    htype: 0,
    pdesc: 0,
    hface: 0,
    deposit: 0,
    facilities: [0],
    detail: '',
    imgs: [{ id: 0, url: '' }],
    video: storedVideo,
    district: 0,
    plate: 0,
  },
}
export type RentBase = typeof rentBase

/** The single choices are places in the lists of the reply, -1 for none. */
const start = () => ({
  rtype: 95, title: '', hid: 0, hname: '', area: '', price: '', floor: '', total_floor: '', address: '', detail: '',
  /** The places of the district and the plate, and whether the chosen estate says them. */
  place: [0, 0], fixed: [false, false],
  units: [0, 0, 0, 0], htype: 0, pdesc: 0, hface: -1, deposit: -1, lift: -1, facilities: [] as number[],
})
export type RentForm = ReturnType<typeof start>

/** The form of a home for rent, filled with the stored one when that is edited. */
export function useRentForm() {
  const query = useQuery()
  const editing = query.text('ac') === 'edit'
  const id = editing ? query.number('id') : 0
  const loggedIn = checkLogin()
  const form = ref(start())
  const fillIn = untouched(form.value)

  // Without a login nothing is asked for, and the form stays as `start` made it.
  const { reply: base, state } = useReply('/cz.php', { ac: editing ? 'edit_base' : 'pub_base', ...(editing && { id }) }, rentBase, {
    auto: loggedIn,
    busy: '...',
    mask: true,
    // A reply without home types can't fill the form; one for editing must also bring a title.
    found: ({ htypeList, info }) => htypeList.length && (!editing || info.title),
    onReply: begin,
  })
  const pictures = usePictures({
    max: 10,
    maxSize: 10,
    // Read at the time of use, since the reply isn't there yet when the pictures are set up.
    quality: () => base.value.pressquality,
    erase: photo => ask('/esf.php', { act: 'delEsfImg', id: photo }, outcome),
  })
  const video = useVideoSlot({
    script: '/cz.php',
    // A limit of 0 falls back to 150, too.
    limit: () => base.value.videoSizeLimit || 150,
    about: () => ({ ...(editing && { id }) }),
    // Lower case first, so that "home.MP4" passes.
    refuse: ({ path }) => !path.toLowerCase().includes('.mp4') && '只支持上传MP4格式视频!',
  })

  const preset = Object.fromEntries(['hid', 'hname', 'district', 'plate'].map(name => [name, query.text(name)]))
  // All four values are needed; if one is missing or empty, the whole preset is ignored.
  const isPreset = loggedIn && Object.values(preset).every(Boolean)
  if (isPreset) Object.assign(form.value, { hid: Number(preset.hid), hname: preset.hname })

  // An area that isn't in the lists becomes the first place, as the wheels have no position for
  // -1.
  const areaOf = (names: { district: number | string; plate: number | string }) => areaPlaces(base.value, names).map(place => Math.max(0, place))

  function begin(reply: RentBase) {
    // The list of lifts begins with "please choose", so its index is moved down by one: 0 becomes
    // -1 for none, 1 becomes 0.
    fillIn({ lift: reply.floorLiftIndex - 1, ...(isPreset && { place: areaOf({ district: preset.district ?? 0, plate: preset.plate ?? 0 }) }) })
    if (!editing) return
    const { rtype, title, hid, hname, address, area, price, floor, total_floor, detail, facilities, units, imgs, video: film } = reply.info
    // An id that the list doesn't have gives -1, so it counts as not chosen.
    const chosen = (['htype', 'pdesc', 'hface', 'deposit'] as const).map(name => [
      name,
      reply[`${name}List`].findIndex(option => option.id === reply.info[name]),
    ])
    // Facilities stay ids, unlike the single choices. For the units, the number that a wheel's
    // name begins with is compared with the stored one; an empty unit becomes NaN, matches nothing
    // and falls to the first place.
    fillIn({
      rtype, title, hid, hname, address, area, price, floor, total_floor, detail, facilities, ...Object.fromEntries(chosen),
      units: layout.map((names, wheel) => Math.max(0, names.findIndex(name => parseInt(name, 10) === Number(units[wheel] || NaN)))),
      place: areaOf(reply.info),
    })
    pictures.keep(imgs)
    video.keep(film)
  }

  return { id, editing, form, base, state, pictures, video }
}
