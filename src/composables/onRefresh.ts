import { appEvents, type AppEvents } from '@/frame/events'

type Refreshing = { [Name in keyof AppEvents]: AppEvents[Name] extends { refresh: boolean } ? Name : never }[keyof AppEvents]

/** Renews what a page shows once another page tells that it has changed. `concerns` tells which changes do. */
export function onRefresh<Name extends Refreshing>(event: Name, renew: (told: AppEvents[Name]) => void, concerns = (_told: AppEvents[Name]) => true) {
  onUnmounted(appEvents.on(event, told => void (told.refresh && concerns(told) && renew(told))))
}
