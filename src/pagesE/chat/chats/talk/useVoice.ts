import { askPermission } from '@/platform/permission'
import { vibrate } from '@/platform/phone'
import { prepareRecorder, startRecording, type Recording } from '@/platform/recorder'
import { showLoading } from '@/platform/toast'
import type { Said } from './useOutbox'

/** How long the finger rests before the recording begins, and how far up it has to slide to cancel, in px. */
const REST = 1000
const FAR = 50

interface Parts {
  upload: (file: string) => Promise<string | undefined>
  say: (said: Said) => void
  mayTalk: () => boolean
  /** Silences what plays: the microphone would hear it. */
  hush: () => void
}

/** Hold to talk: records while the finger is down and sends what was said. */
export function useVoice({ upload, say, mayTalk, hush }: Parts) {
  const state = reactive({ recording: false, willStop: false })
  const { after, every } = usePageTimers()
  /** The finger that holds the button, and where it began. */
  let finger: { id: number; y: number } | undefined
  let recording: Recording | undefined
  let seconds = 0
  let stopTimers = () => {}

  function fail() {
    end()
    showToastNone('录音失败,请确认开启了麦克风权限重试', 3000)
  }

  /** The finger has gone; gives what it has recorded. */
  function end() {
    stopTimers()
    const made = recording
    finger = recording = undefined
    Object.assign(state, { recording: false, willStop: false })
    return made
  }

  async function start() {
    const mine = finger
    hush()
    const started = await startRecording(() => finger === mine && fail()).catch(() => undefined)
    // Meanwhile the browser may have asked for the microphone, and the finger may have gone.
    if (!mine || finger !== mine) return started?.cancel()
    if (!started) return fail()
    recording = started
    seconds = 0
    state.recording = true
    vibrate()
    stopTimers = every(1000, 'unload', () => seconds++)
  }

  async function finish(made: Recording, length: number) {
    if (!length) {
      made.cancel()
      return showToastNone('时间太短,请重新操作', 3000)
    }
    const hide = showLoading('...')
    const file = await made.stop().catch(() => undefined)
    const url = file && (await upload(file))
    hide()
    if (!file) return showToastNone('录音失败,请确认开启了麦克风权限重试', 3000)
    if (!url) return showToastNone('语音发送失败')
    say({ mtype: 'voice', content: url, vlength: lengthText(length) })
  }

  const cancel = () => end()?.cancel()
  onPageHide(cancel)
  onPageUnload(cancel)

  return reactive({
    ...toRefs(state),
    begin({ isPrimary, button, pointerId: id, clientY: y }: PointerEvent) {
      if (!isPrimary || button || finger || !mayTalk()) return
      askPermission('record')
      prepareRecorder()
      finger = { id, y }
      stopTimers = after(REST, start)
    },
    move({ pointerId, clientY }: PointerEvent) {
      if (state.recording && finger?.id === pointerId) state.willStop = finger.y - clientY >= FAR
    },
    end({ pointerId }: PointerEvent) {
      if (finger?.id !== pointerId) return
      const [length, dropped] = [seconds, state.willStop]
      const made = end()
      if (dropped) made?.cancel()
      else if (made) finish(made, length)
    },
    cancel,
  })
}

export type Voice = ReturnType<typeof useVoice>
