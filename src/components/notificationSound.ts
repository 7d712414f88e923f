import { onUnmounted } from 'vue'

let player: HTMLAudioElement | undefined
let users = 0

/** One player for every popup, so that a message sounds once. It is let go with the last of them. */
export function useNotificationSound() {
  users++
  const sound = (player ??= Object.assign(new Audio(), { preload: 'none', src: '/static/sound/notification.mp3' }))
  onUnmounted(() => {
    if (--users) return
    sound.pause()
    player = undefined
  })

  // A browser that hasn't been touched yet refuses to play; the message is shown all the same.
  return { play: () => void (sound.paused && sound.play().catch(() => {})) }
}
