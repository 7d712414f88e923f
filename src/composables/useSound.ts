import { showToastNone, soundError } from '@/common/messages'
import { createSound } from '@/platform/sound'
import { onPageHide, onPageUnload } from './pageEvents'

/**
 * The clips of a page, of which one is heard at a time. A touch plays a clip, pauses it and goes on where it stopped; one
 * that was left for another begins anew. A covered page is silent.
 */
export function useSound() {
  const player = createSound()
  const state = shallowReactive({
    /** Tells the clip that was touched last from the others: its row, or an id. */
    clip: undefined as unknown,
    playing: false,
    /** Seconds heard, and all there are. */
    time: 0,
    duration: 0,
  })
  /** The clip has come to its end or was left: it begins anew. */
  let over = true

  function stop() {
    over = true
    Object.assign(state, { playing: false, time: 0 })
  }

  function pause() {
    player.pause()
    state.playing = false
  }

  player.on('ready', duration => (state.duration = duration))
  player.on('progress', time => { if (state.playing) state.time = time })
  player.on('play', () => (state.playing = true))
  player.on('pause', () => (state.playing = false))
  player.on('end', stop)
  player.on('error', () => {
    if (state.playing) showToastNone(soundError)
    stop()
  })
  onPageHide(() => state.playing && pause())
  onPageUnload(player.release)

  function toggle(clip: unknown, url: string) {
    const same = clip === state.clip
    if (same && state.playing) return pause()
    if (!same || over) player.load(url)
    if (!same) Object.assign(state, { time: 0, duration: 0 })
    over = false
    Object.assign(state, { clip, playing: true })
    player.play()
  }

  return { state, toggle, pause, isPlaying: (clip: unknown) => state.playing && state.clip === clip }
}
