import { emitter } from '../frame/emitter'
import { pageAfterHash } from '../frame/addressBar'
import { osName } from './device'
import { openOverlay } from '../frame/overlay'
import { clickPush } from './push'
import { topPage } from '../frame/stack'
import { getStorage, setStorage } from './storage'

const app = emitter<{ show: void; hide: void }>()

/** How the phone started the client ("push": by a tap on a notification), and the launch link of the present show, if one caused it. */
export const launchInfo = { launcher: 'default', arguments: '' }

/** Called each time the client comes to the front. */
export const onAppShow = (listener: () => void) => app.on('show', listener)
/** Called each time the client goes to the back. */
export const onAppHide = (listener: () => void) => app.on('hide', listener)

/** The last launch is known by the beginning of its address: a link may be long enough to fill the storage. */
const mark = (address: string) => address.slice(0, 2000)

const readLaunchOf = ({ searchParams }: URL) => ({ push: searchParams.get('push') ?? '', link: searchParams.get('link') ?? '' })

/**
 * What started the client, besides the user: the payload of a notification or a launch link. It stands in the address
 * and is taken out of it, so that loading the client again doesn't start it the same way.
 */
export function readLaunch() {
  const address = new URL(location.href)
  const launch = readLaunchOf(address)
  launchInfo.launcher = launch.push ? 'push' : launch.link ? 'scheme' : 'default'
  // Otherwise the client has only been loaded again.
  if (!history.state) setStorage('lastLaunch', mark(address.href))
  for (const name of ['push', 'link']) address.searchParams.delete(name)
  if (launchInfo.launcher !== 'default') history.replaceState(history.state, '', address)
  return launch
}

declare global {
  interface Window {
    launchQueue?: { setConsumer: (take: (launch: { targetURL?: string }) => void) => void }
  }
}

/**
 * From now on a launch that finds the client running opens what it asks for above the open pages. The browser also tells
 * the launch that has started the client, and once more the last one after the client has been loaded again.
 */
export function followLaunches(openPage: (address: string) => void) {
  let known = getStorage('lastLaunch')
  window.launchQueue?.setConsumer(({ targetURL }) => {
    if (!targetURL) return
    const again = mark(targetURL) === known
    known = ''
    if (again) return
    setStorage('lastLaunch', mark(targetURL))
    const address = new URL(targetURL)
    const { push, link } = readLaunchOf(address)
    if (push) clickPush({ title: '', content: '', payload: push })
    else if (link) showApp(link)
    else openPage(pageAfterHash(address.hash))
  })
}

/** The client is in front, by a launch link when one is given. */
export function showApp(link = '') {
  launchInfo.arguments = link
  app.emit('show')
  launchInfo.arguments = ''
}

/** From now on the client notices when it goes to the back and comes to the front; the page on top hides and shows with it. */
export function followShows() {
  document.addEventListener('visibilitychange', () => {
    topPage()?.events.emit(document.hidden ? 'hide' : 'show')
    if (document.hidden) app.emit('hide')
    else showApp()
  })
}

/** The first picture stays until the first page has been drawn. */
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

/** Android asks for the agreement until it has it. The client learns of it at its next start. */
export async function askPrivacy() {
  if (privacyAgreed()) return
  const { default: sheet } = await import('./PrivacySheet.vue')
  if (await openOverlay(sheet, {}, false, { ofClient: true })) setStorage('privacyAgreed', 'true')
}
