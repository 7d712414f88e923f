import { startRecording, type Recording } from '@/platform/recorder'

const noMicrophone = '录音失败,请确认开启了麦克风权限重试'

/**
 * Records as long as a finger rests on the button. Whoever lets go before the microphone is there ends it by the next touch.
 * `send` gets the file and its length in seconds, counted in halves.
 */
export function useRecording(send: (file: string, seconds: number) => Promise<unknown>) {
  const page = usePageTools()
  const state = reactive({ on: false, busy: false })
  let recording: Recording | undefined
  let seconds = 0
  let stopCounting = () => {}

  function reset() {
    stopCounting()
    recording = undefined
    state.on = false
  }

  async function begin() {
    try {
      recording = await startRecording(() => {
        reset()
        state.busy = false
        showToastNone(noMicrophone, 5000)
      })
    } catch {
      state.busy = false
      return showToastNone(noMicrophone, 5000)
    }
    if (page.isClosed()) return recording.cancel()
    seconds = 0
    stopCounting = page.every(500, 'unload', () => (seconds += 0.5))
    state.on = true
  }

  async function end() {
    const ended = recording
    reset()
    const length = seconds
    if (length < 1) ended?.cancel()
    const file = length < 1 ? undefined : await ended?.stop().catch(() => undefined)
    if (file) await send(file, length)
    else showToastNone(length < 1 ? '时间太短,请重新操作' : noMicrophone, 3000)
    state.busy = false
  }

  onPageUnload(() => recording?.cancel())

  return {
    state,
    hold() {
      if (state.busy) return
      state.busy = true
      page.after(500, begin)
    },
    /** A finger has left the button. */
    release: () => void (state.on && end()),
  }
}
