import { appEvents, type AppEvents } from '@/platform/events'

type Refreshing = { [Name in keyof AppEvents]: AppEvents[Name] extends { refresh: boolean } ? Name : never }[keyof AppEvents]

/** Renews what a page shows once another page tells that it has changed. */
export function onRefresh(event: Refreshing, renew: () => void) {
  onUnmounted(appEvents.on(event, ({ refresh }) => void (refresh && renew())))
}
