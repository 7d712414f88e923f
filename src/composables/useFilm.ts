import { formatSizeBytes } from '@/common/format'
import { showAlert } from '@/common/messages'
import { askSource } from '@/common/pictures'
import { chooseVideo, type Video } from '@/platform/media'
import { useLateParts } from './lateParts'

/** The one film of a form, for `<film-picker>`: taken or chosen, and sent along with the form. `maxSize` is in MB, and may be told later. */
export function useFilm({ maxSize }: { maxSize: MaybeRefOrGetter<number> }) {
  const film = ref<Video>()

  /** Why a film can't be taken. */
  const fault = ({ name, size, width }: Video) =>
    !name.toLowerCase().includes('.mp4')
      ? '只支持上传MP4格式视频,请重新选择或拍摄!'
      : size > toValue(maxSize) * 1024 ** 2
        ? `目前仅支持${toValue(maxSize)}M以内的视频,请重新选择或拍摄!`
        : width ? '' : '无法读取该视频,请重新选择或拍摄!'

  function take(chosen: Video) {
    const wrong = fault(chosen)
    film.value = wrong ? undefined : chosen
    if (wrong) showAlert(wrong)
  }
  watch(() => toValue(maxSize), () => film.value && take(film.value))

  const { follow } = useLateParts()
  let choices = 0
  let taken = 0
  async function choose() {
    const mine = ++choices
    const source = await askSource()
    const chosen = source && (await chooseVideo({ source }))
    // Of two films the one that was chosen last stays, however long the phone reads the first.
    if (!chosen || mine < taken) return
    taken = mine
    take(chosen)
  }

  return reactive({
    film,
    /** Its length and size, as the user reads them. */
    text: computed(() => film.value && `视频大小:${secondsOf(film.value)}秒/${formatSizeBytes(film.value.size)}`),
    add: () => follow(choose()),
    remove: () => void (film.value = undefined),
    /** What the portal is told of it. */
    fields: () => film.value && { duration: secondsOf(film.value), size: film.value.size, videow: film.value.width, videoh: film.value.height },
  })
}

const secondsOf = ({ duration }: Video) => Math.round(duration * 100) / 100 || ''

export type Film = ReturnType<typeof useFilm>
