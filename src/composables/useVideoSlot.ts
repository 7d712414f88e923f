import { ask, outcome } from '@/common/ask'
import { loginUid } from '@/common/loginUser'
import { confirmed, showAlert, showToastNone, showToastSuccess, systemError, tellOutcome } from '@/common/messages'
import { oneAtATime } from '@/common/oneAtATime'
import { askSource } from '@/common/pictures'
import { getRandStr } from '@/common/random'
import type { Fields } from '@/platform/http'
import { chooseVideo, type Video } from '@/platform/media'
import { hideToast, showLoading } from '@/platform/toast'
import { useLateParts } from './lateParts'
import { usePageTimers } from './usePageTimers'

export const storedVideo = { id: 0, thumb: '', url: '' }

export interface VideoSlotOptions {
  script: string
  /** What tells this slot from others, in every request and, after "uid-", in the key of an upload. */
  slot?: Fields
  /** The largest film, in MB. */
  limit: MaybeRefOrGetter<number>
  /** What an upload tells beside the film. */
  about?: (video: Video) => Fields
  /** What the user reads of a film that can't be taken. */
  refuse?: (video: Video) => string | false
  /** What the user reads of a film that is too large. */
  tooLarge?: MaybeRefOrGetter<string>
  /** For how long both are read, in ms. */
  ms?: number
  /** What the user reads once it is there. */
  done?: string
  /** The portal knows a film by its id alone. */
  byId?: boolean
  /** The user sees how far an upload has come, and may stop it. */
  stoppable?: boolean
}

/** The one film of a form, for `<video-field>`: uploaded as soon as it is chosen, and deleted by the portal when it is removed. */
export function useVideoSlot({
  script,
  slot = {},
  limit,
  about = () => ({}),
  refuse = () => false,
  tooLarge,
  ms = 3000,
  done = '视频上传成功',
  byId,
  stoppable,
}: VideoSlotOptions) {
  const { after } = usePageTimers()
  const film = reactive({ ...storedVideo })
  /** The portal finds a film that came from this form by the key of its upload. */
  let key = ''
  /** How far an upload has come, in percent, where the user sees it. */
  const percent = ref<number>()
  let sending = new AbortController()
  /** A film is going up, also when its user has looked into another page meanwhile and finds no busy mark any more. */
  let isComing = false

  async function send(video: Video) {
    const event_key = byId ? undefined : `${['uid', ...Object.values(slot), loginUid(), Date.now()].join('-')}${getRandStr()}`
    const fields = { act: 'uploadVideo', ...slot, event_key, ...about(video) }
    const upload = {
      signal: sending.signal,
      onProgress: (done: number) => {
        if (stoppable) percent.value = done
      },
    }
    const reply = await ask(script, fields, { ...outcome, ...storedVideo, video: '' }, { file: video.path, upload })
    if (!reply?.status) return showToastNone('上传出错,请稍后重试', 5000)
    if (!tellOutcome(reply, { success: '', ms: 5000 })) return
    const { id, thumb, url, video: address } = reply
    Object.assign(film, { id, thumb, url: url || address })
    key = event_key ?? ''
    if (id > 0 && done) showToastSuccess(done, 3000)
  }

  function begin() {
    sending = new AbortController()
    percent.value = 0
    return () => void (percent.value = undefined)
  }

  /** There is room for one, which the user is told. */
  function isTaken() {
    if (film.url) showAlert('只能上传1个视频,如需修改请删除重新上传')
    else if (isComing) showToastNone('视频上传中...')
    return isComing || film.url !== ''
  }

  /** Tells whether what was chosen is there. */
  async function choose() {
    const source = await askSource()
    const video = source && (await chooseVideo({ source }))
    if (!video) return video
    if (isTaken()) return
    const wrong = refuse(video) || (video.size > toValue(limit) * 1024 ** 2 && (toValue(tooLarge) ?? `目前仅支持上传${toValue(limit)}M以内的视频!`))
    if (wrong) {
      showToastNone(wrong, ms)
      return false
    }
    void hideToast()
    const end = stoppable ? begin() : showLoading('视频上传中...', { mask: true })
    isComing = true
    await new Promise<void>(go => after(1500, go))
    await send(video).finally(end)
    isComing = false
    return film.url !== ''
  }

  const { follow } = useLateParts()
  const removing = oneAtATime()

  return reactive({
    film,
    percent,
    stop: () => sending.abort(),
    /** Shows what the portal has. */
    keep: (video: typeof storedVideo) => void (video.id > 0 && video.url && !film.url && Object.assign(film, video)),
    pick: () => void (isTaken() || follow(choose())),
    remove: () =>
      removing(
        '',
        async () => {
          if (byId && !film.id) return showToastNone('出现异常,请稍后重新操作', 5000)
          if (!(await confirmed('确定要删除该视频吗？删除之后不可恢复'))) return
          const reply = await ask(script, { act: 'delVideo', ...slot, ...(key ? { event_key: key } : { id: film.id }) }, outcome, { busy: '...', mask: true })
          if (!tellOutcome(reply, { success: '', failed: systemError, ms: 3000 })) return
          Object.assign(film, storedVideo)
          key = ''
        },
        Infinity,
      ),
  })
}

export type VideoSlot = ReturnType<typeof useVideoSlot>
