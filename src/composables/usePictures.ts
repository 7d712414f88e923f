import type { outcome } from '@/common/ask'
import { confirmed, showToastNone, systemError, tellOutcome } from '@/common/messages'
import { oneAtATime } from '@/common/oneAtATime'
import { choosePictures, commonPreviewImg, compressImage } from '@/common/pictures'
import { goesWithout, uploadPictures, type UploadRules } from '@/common/upload'
import { fileName } from '@/platform/localFile'
import { fileSize } from '@/platform/media'
import { showLoading } from '@/platform/toast'
import { useLateParts } from './lateParts'

export interface PicturesOptions {
  /** In MB. Larger ones are made smaller, or left out where that isn't enough. */
  maxSize?: number
  /** What the user reads when the files of these names were left out; nothing by default. */
  tooBig?: (names: string[]) => string
  /** The most pictures that the form takes: no more can be added then, but those that the portal has all stay. With 1 a new one takes the place of the old. */
  max?: MaybeRefOrGetter<number>
  /** See `compressImage`; the server may tell it later. */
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
export function usePictures({ max = 9, maxSize = Infinity, tooBig = () => '', quality = 0, erase, changed = () => {} }: PicturesOptions = {}) {
  const list = ref<string[]>([])
  /** Those that the portal has already. */
  const kept = ref<StoredPicture[]>([])
  const keptAs = (picture?: string) => kept.value.find(({ url }) => url === picture)
  const fresh = computed(() => list.value.filter(picture => !keptAs(picture)))
  /** How many have been chosen and are still being made smaller. */
  const coming = ref(0)
  /** How many more the form takes. */
  const room = computed(() => Math.max(0, toValue(max) - list.value.length - coming.value))
  const isSingle = () => toValue(max) === 1
  const put = (pictures: string[]) => void (list.value = isSingle() ? pictures.slice(-1) : pictures)
  const fits = async (file: string) => maxSize === Infinity || (await fileSize(file)) <= maxSize * 1024 ** 2
  const removing = oneAtATime()
  const { follow, ready, forget } = useLateParts()

  let choices = 0
  /** What was chosen before this one isn't wanted any more. */
  let first = 0
  function beginWith(choice: number) {
    coming.value = 0
    first = choice
  }

  async function choose() {
    const mine = ++choices
    const count = () => (isSingle() ? 1 : room.value)
    // Others may have taken the room while the phone was reading these.
    const chosen = count() ? (await choosePictures(count())).slice(0, count()) : []
    if (mine < first || !chosen.length) return
    if (isSingle()) beginWith(mine)
    coming.value += chosen.length
    const left: string[] = []
    // One after the other: a cheap phone has no memory for many large photos at once.
    for (const file of chosen) {
      // Today's cameras make larger ones than the portal takes, though nobody sees the difference.
      const picture = await compressImage({ file, quality: (await fits(file)) ? toValue(quality) : 80 })
      const isTaken = await fits(picture)
      if (mine < first) return
      coming.value--
      if (isTaken) put([...list.value, picture])
      else left.push(fileName(file))
    }
    const told = left.length ? tooBig(left) : ''
    showToastNone(told, 3000)
    if (left.length < chosen.length) changed()
    // Whoever reads it may want to choose another one before the form goes out.
    return !told
  }

  /** Shows these in place of all others, also of those that are still being made smaller. */
  function replace(pictures: string[]) {
    beginWith(choices + 1)
    forget()
    list.value = pictures
  }

  return reactive({
    list,
    fresh,
    coming,
    room,
    /** Those that the portal has, as far as they are still on the form. */
    stored: computed(() => kept.value.filter(({ url }) => list.value.includes(url))),
    add: () => follow(choose()),
    /** Settles when all chosen pictures are on the form. */
    ready,
    /** Shows what the portal has, beside what the user may have chosen meanwhile. */
    keep(pictures: (string | StoredPicture)[]) {
      const chosen = fresh.value
      kept.value = pictures.map(picture => (typeof picture === 'string' ? { id: 0, url: picture } : picture)).filter(({ url }) => url)
      put([...kept.value.map(({ url }) => url), ...chosen])
    },
    /** One that the portal has to delete first stays when that fails. */
    remove: (index: number) => removing('', async () => {
      const picture = list.value[index]
      const { id = 0 } = keptAs(picture) ?? {}
      if (id && erase) {
        if (!(await confirmed('确定要删除该图片吗?删除之后不可恢复'))) return
        const hide = showLoading('...', { mask: true })
        const reply = await erase(id)
        hide()
        if (!tellOutcome(reply, { success: '', failed: systemError, ms: 3000 })) return
      }
      list.value = list.value.filter(one => one !== picture)
      changed()
    }, Infinity),
    replace,
    clear: () => replace([]),
    preview: (index: number) => commonPreviewImg(index, list.value.map(picture => keptAs(picture)?.big || picture)),
    /** The addresses of the new pictures, now uploaded; undefined when the form can't be saved, which the user has been told, or isn't to be without some. */
    async upload(how?: UploadRules) {
      await ready()
      const { length } = fresh.value
      const urls = await uploadPictures(fresh.value, how).catch(() => undefined)
      if (!urls || (length && !urls.length)) return showToastNone(urls ? '图片上传失败,请稍后重试' : systemError)
      if (await goesWithout(length - urls.length, length)) return urls
    },
  })
}

export type Pictures = ReturnType<typeof usePictures>
