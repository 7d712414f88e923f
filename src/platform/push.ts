import { emitter } from '../frame/emitter'
import { openOverlay } from '../frame/overlay'
import { getStorage, setStorage } from './storage'

export interface PushMessage {
  title: string
  content: string
  /** JSON text, or the record itself. */
  payload: string | Record<string, unknown>
  /** The system's own block: there when an iPhone has shown the message itself. */
  aps?: Record<string, unknown>
  /** This running client has shown it. Anybody can write a launch address that looks like a tap on a notification. */
  shown?: boolean
}

export interface PushChannel {
  id: string
  description: string
  sound: string
  lights: boolean
  vibration: boolean
  importance: number
  lockscreenVisibility: number
}

const pushes = emitter<{ receive: PushMessage; click: PushMessage }>()

/** A message that arrives while the client runs. */
export const onPushReceive = (listener: (message: PushMessage) => void) => pushes.on('receive', listener)
/** A tap on a notification. */
export const onPushClick = (listener: (message: PushMessage) => void) => pushes.on('click', listener)

export const receivePush = (message: PushMessage) => pushes.emit('receive', message)
export const clickPush = (message: PushMessage) => pushes.emit('click', message)

/** The address of this installation at the push service; empty where there is none. */
export async function getClientId() {
  const id = getStorage('pushClientId') || `web-${Math.random().toString(36).slice(2)}`
  setStorage('pushClientId', id)
  return id
}

const shown = new Set<() => void>()

/** Shows a notification over the client, as the phone does; a tap on it is a push click. */
export async function createLocalNotification(message: PushMessage) {
  const { default: banner } = await import('./PushBanner.vue')
  const notification = openOverlay(banner, { title: message.title, content: message.content }, false, { inTheWay: false })
  shown.add(notification.close)
  const tapped = await notification
  shown.delete(notification.close)
  if (tapped) clickPush({ ...message, shown: true })
}

export const clearNotifications = () => shown.forEach(close => close())

let badge = 0

/** The number on the client's icon, where the phone draws one. */
export function setBadgeNumber(count: number) {
  badge = count
  navigator.setAppBadge?.(count).catch(() => {})
}
export const getBadgeNumber = () => badge

/** Tells Android how one kind of notification sounds and looks; a browser has no such channels. */
export const createChannel: (channel: PushChannel) => void = () => {}
