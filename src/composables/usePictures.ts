import type { outcome } from '@/common/ask'
import { confirmed, showToastNone, systemError, tellOutcome } from '@/common/messages'
import { commonPreviewImg, pickPictures, type PickRules } from '@/common/pictures'
import { uploadPictures, type UploadRules } from '@/common/upload'

export interface PicturesOptions extends Omit<PickRules, 'quality'> {
  /** The most pictures that the form takes: no more can be added then, but those that the portal has all stay. With 1 a new one takes the place of the old. */
  max?: MaybeRefOrGetter<number>
  /** See `pickPictures`; the server may tell it later. */
  quality?: MaybeRefOrGetter<number>
  /** Deletes a picture that the portal has under this id. The user is asked before, since it can't be undone. */
  erase?: (id: number) => Promise<typeof outcome | undefined>
  /** Called after the user has added or removed pictures. */
  changed?: () => void
}

export interface StoredPicture {
  id: number
  url: string
  /** The same picture in full size. */
  big?: string
}

/** The pictures of a form, for `<picture-picker>`: chosen a few at a time, uploaded together before the form is saved. */
export function usePictures({ max = 9, quality = 0, erase, changed = () => {}, ...rules }: PicturesOptions = {}) {
  const list = ref<string[]>([])
  /** Those that the portal has already. */
  const kept = ref<StoredPicture[]>([])
  const keptAs = (picture?: string) => kept.value.find(({ url }) => url === picture)
  const fresh = computed(() => list.value.filter(picture => !keptAs(picture)))
  /** Settles when all chosen pictures are on the form. */
  let adding: Promise<unknown> = Promise.resolve()
  /** How many more the form takes. */
  const room = computed(() => Math.max(0, toValue(max) - list.value.length))
  const put = (pictures: string[]) => void (list.value = max === 1 ? pictures.slice(-1) : pictures)

  return reactive({
    list,
    fresh,
    room,
    /** Those that the portal has, as far as they are still on the form. */
    stored: computed(() => kept.value.filter(({ url }) => list.value.includes(url))),
    async add() {
      const picking = pickPictures(room.value || 1, { ...rules, quality: toValue(quality) }, picture => put([...list.value, picture]))
      adding = Promise.all([adding, picking])
      if ((await picking).length) changed()
    },
    ready: () => adding,
    /** Shows what the portal has, beside what the user may have chosen meanwhile. */
    keep(pictures: (string | StoredPicture)[]) {
      const chosen = fresh.value
      kept.value = pictures.map(picture => (typeof picture === 'string' ? { id: 0, url: picture } : picture)).filter(({ url }) => url)
      put([...kept.value.map(({ url }) => url), ...chosen])
    },
    /** One that the portal has to delete first stays when that fails. */
    async remove(index: number) {
      const picture = list.value[index]
      const { id = 0 } = keptAs(picture) ?? {}
      if (id && erase) {
        if (!(await confirmed('确定要删除该图片吗?删除之后不可恢复'))) return
        const reply = await erase(id)
        if (!tellOutcome(reply, { success: '', failed: systemError, ms: 3000 })) return
      }
      list.value = list.value.filter(one => one !== picture)
      changed()
    },
    clear: () => void (list.value = []),
    preview: (index: number) => commonPreviewImg(index, list.value.map(picture => keptAs(picture)?.big || picture)),
    /** The addresses of the new pictures, now uploaded; undefined when the form can't be saved, which the user has been told. */
    async upload(how?: UploadRules) {
      await adding
      const { length } = fresh.value
      const urls = await uploadPictures(fresh.value, how).catch(() => undefined)
      if (urls && (urls.length || !length)) return urls
      showToastNone(urls ? '图片上传失败,请稍后重试' : systemError)
    },
  })
}

export type Pictures = ReturnType<typeof usePictures>
