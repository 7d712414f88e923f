import type { ShallowRef } from 'vue'
import { loadByTouch } from '@/platform/sound'

const newPlayer = () => Object.assign(document.createElement('video'), { preload: 'auto', playsInline: true, disablePictureInPicture: true })

/** There are enough for three feeds, one over the other: that of a film, of its author, and of another one there. */
const idle = Array.from({ length: 12 }, newPlayer)
loadByTouch(...idle)

/** What a film may leave. */
const blank = {
  id: '', title: '', poster: '', loop: false, muted: false, controls: false,
  onplay: null, onpause: null, onended: null, onerror: null, ontimeupdate: null, onfullscreenchange: null,
}

/**
 * The player of a film, in a box of the class `film-player`. Players go from film to film: where each needs a touch before it begins by itself, one touch is
 * enough for all films.
 */
export function usePlayer(box: Readonly<ShallowRef<HTMLElement | null>>) {
  const player = idle.pop() ?? newPlayer()
  Object.assign(player, {
    className: 'upright',
    onloadedmetadata: () => player.classList.toggle('upright', player.videoHeight >= player.videoWidth),
  })
  watch(box, () => box.value?.prepend(player), { flush: 'sync' })
  // A page that is closed still shows its film while it leaves the screen.
  onBeforeUnmount(() => setTimeout(() => {
    player.removeAttribute('src')
    player.load()
    Object.assign(player, blank)
    idle.push(player)
  }, 300))
  return player
}
