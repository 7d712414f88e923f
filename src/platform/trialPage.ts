import { appEvents, type PopupMessage } from '../frame/events'
import { showApp } from './launch'
import { receivePush } from './push'

/** A browser runs little of a client that lies in the back, so what comes then waits until it is looked at. */
function whenLookedAt(then: () => void) {
  if (!document.hidden) return then()
  document.addEventListener('visibilitychange', () => setTimeout(then, 500), { once: true })
}

function hear<T>(channel: string, tell: (message: T) => void) {
  if (!('BroadcastChannel' in window)) return
  new BroadcastChannel(channel).onmessage = ({ data }) => whenLookedAt(() => tell(data))
}

/** A phone gets pushes, tapped links and the server's notices from outside; here the trial page sends them to the clients of its browser. */
export function hearTrialPage() {
  hear('push', receivePush)
  hear('link', showApp)
  hear<PopupMessage>('messagepopup', message => appEvents.emit('messagepopup', message))
}
