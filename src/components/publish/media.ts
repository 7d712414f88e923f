import type { UploadReply } from '@/common/upload'
import type { Pictures, PicturesOptions } from '@/composables/usePictures'
import { localFile } from '@/platform/localFile'
import { connection } from '@/platform/network'

/** A photo of a listing as drafts and the portal tell it: `imgtype` is its group, `ifface` 1 marks the cover. */
export const listingPhoto = { imgtype: 0, type: '', id: 0, src: '', big: '', ifface: 0 }
export type ListingPhoto = typeof listingPhoto

interface PhotosOptions extends PicturesOptions {
  max: MaybeRefOrGetter<number>
  /** How the portal calls the group. */
  imgtype: number
}

/** Photos of a listing, for `<listing-photos>`; one of them may be its cover. */
export function useListingPhotos({ imgtype, max, changed = () => {}, ...options }: PhotosOptions) {
  const pictures = usePictures({ max, maxSize: 10, changed, ...options })
  const cover = ref('')
  const face = (src: string) => Number(src === cover.value)

  return reactive({
    imgtype,
    max: computed(() => toValue(max)),
    pictures,
    cover,
    face,
    setCover(src: string) {
      cover.value = src
      changed()
    },
    /** Shows the photos of the stored listing. */
    keep(rows: ListingPhoto[]) {
      cover.value = rows.find(({ ifface }) => ifface === 1)?.src ?? ''
      pictures.keep(rows.map(({ id, src, big }) => ({ id, url: src, big })))
    },
    /** Those that the portal has, as it is told of them. */
    get facestr() {
      return pictures.stored.map(({ id, url }) => `${id}|${face(url)}`).join()
    },
  })
}

export type ListingPhotos = Pick<ReturnType<typeof useListingPhotos>, 'imgtype' | 'max' | 'pictures' | 'face' | 'setCover' | 'facestr'>

/** A single picture of a form for a listing. */
export const singlePicture = { max: 1, maxSize: 10, tooBig: () => '图片不能大于10M' }

/** The panorama of a listing lies on another site; its cover, a single picture, leads there. */
export function usePanorama({ erase, changed }: Pick<PicturesOptions, 'changed'> & { erase: NonNullable<PicturesOptions['erase']> }) {
  /** The one that the portal has. */
  const stored = reactive({ id: 0, url: '' })
  const cover = usePictures({
    ...singlePicture,
    changed,
    async erase(id) {
      const reply = await erase(id)
      if (reply?.status === 'success') Object.assign(stored, { id: 0, url: '' })
      return reply
    },
  })
  return {
    cover,
    stored,
    keep({ vrId, vrUrl, vrImg }: { vrId: number; vrUrl: string; vrImg: string }) {
      cover.keep([{ id: vrId, url: vrImg }])
      Object.assign(stored, { id: vrId, url: vrUrl })
    },
  }
}
export type Panorama = ReturnType<typeof usePanorama>

/** Whether a text names a web page, whatever stands around its address. */
export const isPanoramaLink = (text: string) => /https?:\/\/[\w.]/.test(text) && !/^\s*(?!https?:)[a-z][\w+.-]*:/i.test(text)

/** The server of the pictures may not let the client read them again. */
const canBeRead = (picture: string) => localFile(picture).then(() => true, () => !connection.isUp())

interface MediaUpload {
  url: string
  /** The listing, 0 for a new one. */
  id: number
  /** How the portal calls the kind of listing, for its photos and for its panorama. */
  types: { photo: number; panorama: number }
  photos: readonly ListingPhotos[]
  panorama: Panorama
  vrUrl: string
  /** A floor plan of its own. */
  plan?: Pictures
}

/**
 * Sends what has been picked on the phone, all at once. Gives what the listing has to name, nothing when there was nothing to
 * send, and a text when it can't be saved, or isn't to be without some photos: that one is empty.
 */
export async function uploadMedia({ url, id, types, photos, panorama: { cover, stored }, vrUrl, plan }: MediaUpload) {
  const arrived: unknown[] = []
  const send = (files: string[], fields: (file: string) => object, type: string, keep: (id: unknown) => void = () => {}) =>
    uploadPictures(files, {
      url,
      fields: file => ({ act: 'uploadImg', ...fields(file) }),
      take(reply: UploadReply) {
        if (reply.type !== type || !(Number(reply.id) > 0) || (type === 'img' && !reply.url)) return
        keep(reply.id)
        return reply.id
      },
    })
  const count = (one: unknown) => void arrived.push(one)

  const plans = plan?.fresh ?? []
  // The link travels only with the cover.
  const covers = vrUrl && (cover.fresh.length || vrUrl !== stored.url) ? cover.list : []
  const fresh = photos.flatMap(({ pictures }) => pictures.fresh)
  const groupOf = (file: string) => photos.find(({ pictures }) => pictures.list.includes(file))!

  const sent = await Promise.all([
    send(plans, () => ({ id, type: types.photo, imgtype: 4 }), 'units', count),
    send(covers, () => ({ id, type: types.panorama, imgtype: 'vr', url: vrUrl }), 'newvr'),
    send(fresh, file => ({ type: types.photo, imgtype: groupOf(file).imgtype, ifface: groupOf(file).face(file) }), 'img', count),
  ]).catch(() => undefined)
  if (!sent) return covers[0] && !cover.fresh.length && !(await canBeRead(covers[0])) ? '请重新选择VR封面图' : systemError
  const [, [newPanorama], storedPhotos] = sent
  if (covers.length && !newPanorama) return 'VR缩略图上传失败,请稍后重试'
  if (fresh.length && !storedPhotos.length) return '图片上传失败,请稍后重试'
  const all = plans.length + fresh.length
  if (!(await goesWithout(all - arrived.length, all))) return ''
  return plans.length + covers.length + fresh.length ? { imgids: arrived.join(','), vrid: newPanorama ?? stored.id } : {}
}
