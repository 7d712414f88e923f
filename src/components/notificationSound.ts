import { onUnmounted } from 'vue'
import { loadByTouch } from '@/platform/sound'

/** One player for every popup, so that a message sounds once. */
const sound = Object.assign(new Audio(), { preload: 'none', src: '/static/sound/notification.mp3' })
let users = 0

loadByTouch(sound)

/** The sound of a message that comes in. */
export function useNotificationSound() {
  users++
  onUnmounted(() => --users || sound.pause())

  // A browser that hasn't been touched yet refuses to play; the message is shown all the same.
  return { play: () => void (sound.paused && sound.play().catch(() => {})) }
}
