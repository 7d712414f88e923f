import { emitter } from '../frame/emitter'

export interface SoundEvents {
  /** The clip can be played; it lasts so many seconds. */
  ready: number
  /** So many seconds have been heard. */
  progress: number
  /** It is heard, also where the phone lets it go on after a call. */
  play: void
  /** It is silent for now, also because of a call or another sound of the phone. */
  pause: void
  end: void
  /** The clip can't be played, or may not begin by itself. */
  error: void
}

/** How long a clip may take to arrive, in ms. */
const PATIENCE = 15_000

/** A player gives up what couldn't be had: it asks for it again, from the same place on. */
export function recover(player: HTMLMediaElement) {
  if (!player.error) return
  const { currentTime } = player
  player.load()
  player.currentTime = currentTime
}

/** Safari lets a player begin by itself only once a touch has loaded it. First comes what the touch is for. Other phones are spared the work. */
export function loadByTouch(...players: HTMLMediaElement[]) {
  const load = () => players.forEach(player => player.paused && !player.currentTime && Object.assign(player, { preload: 'auto' }).load())
  if (navigator.vendor.startsWith('Apple')) window.addEventListener('click', () => setTimeout(load, 500), { capture: true, once: true })
}

/** A player for one clip at a time. A pause keeps its place. */
export function createSound() {
  const audio = new Audio()
  const { on, emit } = emitter<SoundEvents>()
  let waiting = 0
  let ready = false

  audio.oncanplay = () => {
    clearTimeout(waiting)
    // Browsers tell it again after every jump.
    if (!ready) emit('ready', audio.duration)
    ready = true
  }
  audio.ontimeupdate = () => emit('progress', audio.currentTime)
  // By the time that either is told the other may hold.
  audio.onplay = () => audio.paused || emit('play')
  audio.onpause = () => audio.paused && !audio.ended && emit('pause')
  audio.onended = () => emit('end')
  audio.onerror = () => audio.hasAttribute('src') && fail()

  function fail() {
    clearTimeout(waiting)
    // What comes too late would be heard out of the blue.
    audio.pause()
    emit('error')
  }

  return {
    on,
    /** Takes another clip, in place of the last one. */
    load(url: string) {
      clearTimeout(waiting)
      ready = false
      audio.src = url
    },
    async play() {
      recover(audio)
      clearTimeout(waiting)
      if (!ready) waiting = window.setTimeout(fail, PATIENCE)
      // A pause or another clip may come before the sound has begun.
      await audio.play().catch((reason: Error) => reason.name !== 'AbortError' && fail())
    },
    pause: () => {
      clearTimeout(waiting)
      audio.pause()
    },
    seek: (seconds: number) => void (audio.currentTime = seconds),
    /** Ends the sound and lets go of the clip. */
    release() {
      clearTimeout(waiting)
      audio.pause()
      audio.removeAttribute('src')
      audio.load()
    },
  }
}
