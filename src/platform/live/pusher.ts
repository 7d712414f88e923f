import { drawPicture, type Look } from './picture'
import { pieceSender } from './sender'
import { pieceCutter } from './webm'

const format = 'video/webm;codecs=vp8,opus'
const bits: Record<string, number> = { SD: 700_000, HD: 1_400_000, FHD: 2_600_000 }
/** Viewers come in where the picture is sent whole, and are that far behind. */
const WHOLE_PICTURE_EVERY = 1500
/** A broadcast that hasn't begun by then has failed. */
const PATIENCE = 15_000

/** The same sound without holes, where a microphone is slow or taken away for a moment: players stand still at a hole. */
function whole(sound: MediaStream) {
  const context = new AudioContext()
  const out = context.createMediaStreamDestination()
  context.createMediaStreamSource(sound).connect(out)
  return { tracks: out.stream.getAudioTracks(), end: () => context.close() }
}

const off = (stream?: MediaStream) => stream?.getTracks().forEach(track => track.stop())

/**
 * Sends what camera and microphone take to a server. What goes out is drawn on the canvas. `look` and `muted` may change at any time.
 * Each operation tells whether it succeeded. After `close()` nothing begins any more, and what was about to begin ends.
 */
export function livePusher(canvas: HTMLCanvasElement, look: Look) {
  const camera = Object.assign(document.createElement('video'), { muted: true, playsInline: true })
  let facing: 'user' | 'environment' = 'user'
  let picture: MediaStream | undefined
  let sound: MediaStream | undefined
  let muted = false
  let closed = false
  let endDrawing = () => {}
  let endSending: (() => Promise<void>) | undefined

  const mute = (on: boolean) => {
    muted = on
    sound?.getAudioTracks().forEach(track => (track.enabled = !on))
  }

  async function open(want: MediaStreamConstraints) {
    const stream = await navigator.mediaDevices?.getUserMedia(want).catch(() => undefined)
    if (!closed) return stream
    off(stream)
  }

  async function see() {
    off(picture)
    const seen = await open({ video: { facingMode: facing, width: { ideal: 1280 }, height: { ideal: 720 }, frameRate: { ideal: 25 } } })
    // Another touch may have opened one meanwhile.
    off(picture)
    picture = seen
    camera.srcObject = picture ?? null
    if (!picture) return false
    await camera.play().catch(() => {})
    return true
  }

  function stopPreview() {
    endDrawing()
    off(picture)
    off(sound)
    picture = sound = undefined
  }

  async function startPreview() {
    stopPreview()
    if (!(await see())) return false
    endDrawing()
    endDrawing = drawPicture(canvas, camera, look, () => facing === 'user')
    return true
  }

  /** Camera and microphone go into one film, whose pieces are sent as they come. */
  async function start(url: string) {
    if (!/^https?:/.test(url) || !picture || !globalThis.MediaRecorder?.isTypeSupported(format)) return false
    sound = await open({ audio: { echoCancellation: true, noiseSuppression: true } })
    if (!sound) return false
    mute(muted)
    const heard = whole(sound)
    const film = new MediaStream([...canvas.captureStream().getVideoTracks(), ...heard.tracks])
    const options = { mimeType: format, videoBitsPerSecond: bits[look.mode], videoKeyFrameIntervalDuration: WHOLE_PICTURE_EVERY }
    const recorder = new MediaRecorder(film, options)
    const cutter = pieceCutter()
    const sender = pieceSender(url)
    let parts = Promise.resolve()

    const began = new Promise<boolean>(resolve => {
      let header = false
      recorder.ondataavailable = ({ data }) =>
        (parts = parts.then(async () => {
          for (const piece of cutter.take(new Uint8Array(await data.arrayBuffer()))) {
            if (header) sender.send(piece)
            else resolve(await sender.begin(piece))
            header = true
          }
        }))
      recorder.onerror = () => resolve(false)
      setTimeout(resolve, PATIENCE, false)
    })
    endSending = async () => {
      const ended = new Promise(resolve => (recorder.onstop = resolve))
      if (recorder.state !== 'inactive') {
        recorder.stop()
        await ended
      }
      off(film)
      void heard.end()
      await parts
      sender.send(cutter.rest())
      await sender.end()
    }
    recorder.start(250)
    if ((await began) && !closed) return true
    await stop()
    return false
  }

  /** To stop what stands already is a success. */
  async function stop() {
    const end = endSending
    endSending = undefined
    await end?.()
    off(sound)
    return true
  }

  return {
    startPreview,
    stopPreview,
    start,
    stop,
    mute,
    async switchCamera() {
      const before = facing
      facing = facing === 'user' ? 'environment' : 'user'
      if (await see()) return true
      facing = before
      await see()
      return false
    },
    async close() {
      closed = true
      const stopped = await stop()
      stopPreview()
      return stopped
    },
  }
}

export type LivePusher = ReturnType<typeof livePusher>
