import { onUnmounted } from 'vue'

/** One player for every popup, so that a message sounds once. */
const sound = Object.assign(new Audio(), { preload: 'none', src: '/static/sound/notification.mp3' })
let users = 0

// Safari plays later what a touch has loaded, and nothing else. First comes what the touch is for. Other phones are spared the work.
const load = () => {
  Object.assign(sound, { preload: 'auto' })
  sound.load()
}
if (navigator.vendor.startsWith('Apple')) window.addEventListener('click', () => setTimeout(load, 500), { capture: true, once: true })

/** The sound of a message that comes in. */
export function useNotificationSound() {
  users++
  onUnmounted(() => --users || sound.pause())

  // A browser that hasn't been touched yet refuses to play; the message is shown all the same.
  return { play: () => void (sound.paused && sound.play().catch(() => {})) }
}
