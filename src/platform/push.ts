import { emitter } from './emitter'

export interface PushMessage {
  title: string
  content: string
  payload: string | Record<string, unknown>
  /** The phone's own notification block: there when iOS has shown the message itself. */
  aps?: Record<string, unknown>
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
let badge = 0

/** The address of this installation at the push service, empty where there is none. */
export async function getClientId(): Promise<string> {
  return ''
}

/** A message that arrives while the client runs. */
export const onPushReceive = (listener: (message: PushMessage) => void) => pushes.on('receive', listener)
/** A tap on a notification. */
export const onPushClick = (listener: (message: PushMessage) => void) => pushes.on('click', listener)

export async function createLocalNotification(message: PushMessage) {
  void message
}

/** The number on the client's icon. */
export function setBadgeNumber(count: number) {
  badge = count
  navigator.setAppBadge?.(count).catch(() => {})
}
export const getBadgeNumber = () => badge

export function clearNotifications() {}

/** Android's channel for one kind of notification; a browser has none. */
export function createChannel(channel: PushChannel) {
  void channel
}
