import { listingPhoto, useListingPhotos, usePanorama } from '@/components/publish/media'
import type { ShopKind } from '../kinds'
import { blank, draftOf, fieldsOf, type SeveralField, type ShopDraft } from './fields'
import { formKinds } from './kinds'

const pick = { id: 0, val: '' }
const plate = { name: '', value: '' }

/** What the portal tells for a form: its lists and limits, and the shop that is edited. */
const shopBase = {
  districtList: [{ ...plate, childItem: [plate] }],
  htypeList: [pick],
  hnatureList: [pick],
  operatestateList: [pick],
  pdescList: [pick],
  paytypeList: [pick],
  operatetypeList: [filterOption],
  consumertypeList: [filterOption],
  hfeatureList: [filterOption],
  facilitiesList: [filterOption],
  noticeTips: [''],
  imgvideoTips: '',
  videoSizeLimit: 150,
  pressquality: 0,
  info: {
    ...blank,
    district: '',
    plate: '',
    htype: 0,
    hnature: 0,
    operate_state: 0,
    hdec: 0,
    pay_type: 0,
    operate_type: [''],
    consumer_type: [''],
    hfeature: [''],
    facilities: [''],
    imgLists1: [listingPhoto],
    video1: storedVideo,
    vrId: 0,
  },
}

const remove = (act: string) => (id: number) => ask('/shop.php', { act, id }, outcome)

/** The form of a shop, for its sections. */
export const [openShopForm, useShopForm] = forSections((kind: ShopKind) => {
  const query = useQuery()
  const editing = query.text('ac') === 'edit'
  const id = editing ? query.number('id') : 0
  const loggedIn = checkLogin()
  const { draft: key, media } = formKinds[kind]

  const record = reactive({ ...blank })
  const fillIn = untouched(record)
  const draft = useDraft(key, draftOf(kind), { off: editing || !loggedIn })
  const { reply, state } = useReply(
    '/shop.php',
    { ac: `${editing ? 'edit' : 'pub'}_${kind}_base`, ...(editing && { id }) },
    { message: '', ...dataOrBare(shopBase) },
    {
      auto: loggedIn,
      busy: '...',
      mask: true,
      found: answer => dataOf(answer).htypeList.length && (!editing || dataOf(answer).info.title),
      onReply: start,
    },
  )
  const base = computed(() => dataOf(reply.value))

  const photos = useListingPhotos({ imgtype: 1, max: 12, quality: () => base.value.pressquality, erase: remove('delImg') })
  const panorama = usePanorama({ erase: remove('delVrImg'), changed: () => draft.set('vrImg', panorama.cover.list[0] ?? '') })
  const video = useVideoSlot({
    script: '/shop.php',
    slot: { vtype: 1 },
    limit: () => base.value.videoSizeLimit,
    about: () => ({ type: media, ...(editing && { id }) }),
    refuse: ({ path }) => !path.toLowerCase().includes('.mp4') && '只支持上传MP4格式视频!',
    done: '视频更新成功',
  })

  /** A change by the user, which the draft remembers; a text that is longer than it may be goes no further. */
  function set<Name extends keyof ShopDraft>(name: Name, value: ShopDraft[Name], most = Infinity) {
    record[name] = value
    if (getFormTextLen(value) <= most) draft.set(name, value)
  }

  const platesAt = (district: number) => base.value.districtList[district]?.childItem ?? []
  const placeOf = (list: { value: string }[], wanted: string | number) => list.findIndex(({ value }) => value === String(wanted))

  /** Chooses a district, which has plates of its own, and one of them. What the lists don't hold changes nothing. */
  function moveTo(district: number, plate = -1) {
    if (district !== record.distIndex && base.value.districtList[district]) {
      set('distIndex', district)
      set('plateIndex', -1)
    }
    if (platesAt(record.distIndex)[plate]) set('plateIndex', plate)
  }

  const chooseEstate = useHouseChoice(({ hid = 0, hname = record.hname, district, plate }) => {
    set('hid', Number(hid))
    set('hname', hname)
    if (!district || !plate) return
    const place = placeOf(base.value.districtList, district)
    moveTo(place, placeOf(platesAt(place < 0 ? record.distIndex : place), plate))
  })

  /** The options of a list with those that are chosen, and how they stand in the record. */
  const optionsOf = ({ name, several }: SeveralField) => multipleChange(base.value[several], record[name].split(','))

  /** Shows what the portal tells: what is chosen from the start, and the shop that is edited. */
  function start() {
    const { info, districtList, ...lists } = base.value
    const told: Partial<ShopDraft> = {}
    for (const field of fieldsOf(kind)) {
      if ('several' in field)
        told[field.name] = itemChecked(lists[field.several].map(option => ({ ...option, checked: option.checked || info[field.name].includes(option.value) })))
      else if (!editing) continue
      else if ('place' in field) told[field.place] = lists[field.list].findIndex(({ id }) => id === info[field.name])
      else told[field.name] = info[field.name]
    }
    fillIn(told)
    if (!editing) return
    const distIndex = placeOf(districtList, info.district)
    fillIn({ hid: info.hid, vrUrl: info.vrUrl, distIndex, plateIndex: placeOf(platesAt(distIndex), info.plate) })
    photos.keep(info.imgLists1)
    panorama.keep(info)
    video.keep(info.video1)
  }

  /** Lays the draft over the form. What it doesn't tell stays as it is. */
  async function importDraft() {
    const saved = await draft.take()
    if (!saved) return
    const { hid, hname, distIndex = 0, plateIndex = -1, vrUrl, vrImg } = saved
    if (distIndex || plateIndex >= 0) moveTo(distIndex, plateIndex)
    if (hid && hname) set('hid', hid)
    for (const field of fieldsOf(kind)) {
      if ('place' in field) {
        const place = saved[field.place] ?? -1
        if (base.value[field.list][place]) set(field.place, place)
      } else if ('several' in field) {
        const values = [record[field.name], saved[field.name]].join().split(',')
        set(field.name, itemChecked(multipleChange(base.value[field.several], values)))
      } else if (saved[field.name] && (field.name !== 'hname' || hid)) set(field.name, saved[field.name] ?? '')
    }
    if (vrUrl) set('vrUrl', vrUrl)
    if (vrImg) panorama.cover.replace([vrImg])
  }

  return { kind, id, editing, base, state, record, draft, photos, panorama, video, set, platesAt, moveTo, chooseEstate, optionsOf, importDraft }
})
