import { listingPhoto, singlePicture, useListingPhotos, usePanorama } from '@/components/publish/media'
import type { useDraft } from '@/composables/useDraft'
import { getSystemInfo } from '@/platform/device'
import type { Video } from '@/platform/media'
import type { Draft, SaleBase, SaleRecord } from './record'

const remove = (act: string) => (id: number) => ask('/esf.php', { act, id }, outcome)

/** The photos, the films and the panorama of a listing. What the user changes goes into the draft. */
export function useMedia(base: Ref<SaleBase>, record: SaleRecord, draft: ReturnType<typeof useDraft<Draft>>, id: number) {
  /** The photos of one kind: their place in the draft and the listing, how many there may be, and how the portal calls the kind. */
  function photoGroup(place: 1 | 2 | 3, most: number, imgtype: number) {
    const name = `imgLists${place}` as const
    const group = useListingPhotos({
      imgtype,
      max: () => Math.trunc(base.value[`imgUploadLimit${place}`]) || most,
      quality: () => base.value.pressquality || 100,
      tooBig: names => names.map(file => `${file || '图片'}大小超过10M,已忽略`).join('\n'),
      erase: remove('delEsfImg'),
      changed: () => draft.set(name, group.pictures.list.map(src => ({ imgtype, type: 'new', id: 0, src, big: src, ifface: group.face(src) }))),
    })

    return Object.assign(group, {
      name,
      /** Takes the photos of a draft, without those that have gone from the phone. */
      async take(rows: unknown[]) {
        const found: string[] = []
        for (const { src, ifface } of fill([listingPhoto], rows)) {
          if (!(await canBeSeen(src))) continue
          found.push(src)
          if (ifface === 1) group.cover = src
        }
        group.pictures.replace(found)
      },
    })
  }
  /** Of the home, of its estate, and of what is around it. */
  const photos = [photoGroup(1, 20, 1), photoGroup(2, 4, 5), photoGroup(3, 4, 6)] as const

  const plan = usePictures({ ...singlePicture, erase: remove('delEsfImg'), changed: () => draft.set('unitsImg', plan.list[0] ?? '') })

  const panorama = usePanorama({
    async erase(vrId) {
      const link = record.vrUrl
      const reply = await remove('delVrImg')(vrId)
      // Another link may have been typed meanwhile.
      if (reply?.status === 'success' && record.vrUrl === link) record.vrUrl = ''
      return reply
    },
    changed: () => draft.set('vrImg', panorama.cover.list[0] ?? ''),
  })

  const { platform, osName, osVersion, deviceModel } = getSystemInfo()
  const about = ({ name, type, size, duration, width, height }: Video) => ({
    orientation: '', origin_orientation: '', vwidth: width, vheight: height, vduration: duration, file_type: type, compress_rotated: 0,
    vsize: size, file_name: name, platform, os_name: osName, os_version: osVersion, device_model: deviceModel, ...(id && { id }),
  })
  const film = (vtype: number) => useVideoSlot({ script: '/esf.php', slot: { vtype }, limit: () => base.value.videoSizeLimit || 150, about })
  /** Of the home, and of what is around it. */
  const films = [film(1), film(2)] as const

  return {
    photos,
    plan,
    panorama,
    films,
    /** Shows what the stored listing has. */
    keep(info: SaleBase['info']) {
      for (const group of photos) group.keep(info[group.name])
      plan.keep([{ id: info.unitsImgId, url: info.unitsImg }])
      panorama.keep(info)
      films[0].keep(info.video1)
      films[1].keep(info.video2)
    },
    async take(saved: Draft) {
      for (const group of photos) if (saved[group.name].length) await group.take(saved[group.name])
      if (await canBeSeen(saved.unitsImg)) plan.replace([saved.unitsImg])
      if (await canBeSeen(saved.vrImg)) panorama.cover.replace([saved.vrImg])
    },
  }
}

/** A large photo takes its time on a cheap phone. */
const canBeSeen = async (picture: string) => Boolean(picture && (await pictureRatio(picture, 20_000)))
