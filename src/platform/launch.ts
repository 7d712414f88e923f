import { emitter } from './emitter'
import { osName } from './device'
import { getStorage } from './storage'

const app = emitter<{ show: void; hide: void }>()

/** How the phone started the client, and the launch link of the present show (empty for any other show). */
export const launchInfo = { launcher: '', arguments: '' }

/** Called each time the client comes to the front. */
export const onAppShow = (listener: () => void) => app.on('show', listener)
/** Called each time the client goes to the back. */
export const onAppHide = (listener: () => void) => app.on('hide', listener)

/** The first picture stays until the first page has been chosen. */
export function closeSplash() {
  const splash = document.getElementById('splash')
  if (!splash) return
  splash.style.opacity = '0'
  setTimeout(() => splash.remove(), 200)
}

/** Only a client on the home screen may hold its orientation; elsewhere nothing happens. */
export function lockPortrait() {
  const orientation: object = screen.orientation ?? {}
  if ('lock' in orientation && typeof orientation.lock === 'function') orientation.lock('portrait-primary').catch(() => {})
}

/** Whether the user has agreed to the privacy terms; only Android phones keep a record of it. */
export const privacyAgreed = () => osName !== 'Android' || getStorage('privacyAgreed') === 'true'
