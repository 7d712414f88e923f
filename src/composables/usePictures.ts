import { showToastNone } from '@/common/messages'
import { commonPreviewImg, pickPictures, type PickRules } from '@/common/pictures'
import { uploadPictures, type UploadRules } from '@/common/upload'

export interface PicturesOptions extends Omit<PickRules, 'quality'> {
  /** The most pictures that the form takes. */
  max?: MaybeRefOrGetter<number>
  /** See `pickPictures`; the server may tell it later. */
  quality?: MaybeRefOrGetter<number>
}

/** The pictures of a form, for `<picture-picker>`: chosen a few at a time, uploaded together before the form is saved. */
export function usePictures({ max = 9, quality = 0, ...rules }: PicturesOptions = {}) {
  const list = ref<string[]>([])
  /** Those that the portal has already. */
  const kept = ref<string[]>([])
  const fresh = computed(() => list.value.filter(picture => !kept.value.includes(picture)))
  /** How many more the form takes. */
  const room = computed(() => Math.max(0, toValue(max) - list.value.length))

  return reactive({
    list,
    fresh,
    room,
    /** Without room a new picture takes the place of the first. */
    async add() {
      const picked = await pickPictures(room.value || 1, { ...rules, quality: toValue(quality) })
      list.value = [...list.value, ...picked].slice(-toValue(max))
    },
    /** Shows what the portal has, beside what the user may have chosen meanwhile. */
    keep(pictures: string[]) {
      const chosen = fresh.value
      kept.value = pictures.filter(Boolean)
      list.value = [...kept.value, ...chosen].slice(-toValue(max))
    },
    remove: (index: number) => void list.value.splice(index, 1),
    clear: () => void (list.value = []),
    preview: (index: number) => commonPreviewImg(index, list.value),
    /** The addresses of the new pictures, now uploaded; undefined when the form can't be saved, which the user has been told. */
    async upload(how?: UploadRules) {
      const { length } = fresh.value
      const urls = await uploadPictures(fresh.value, how).catch(() => undefined)
      if (urls && (urls.length || !length)) return urls
      showToastNone(urls ? '图片上传失败,请稍后重试' : '系统错误,请稍后重试')
    },
  })
}

export type Pictures = ReturnType<typeof usePictures>
