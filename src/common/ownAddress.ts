import { settings } from '@/settings'
import { decodeText, webAddress } from './address'

const { webOrigins, serverUrl, staticUrl, shareUrl, privacyUrl } = settings
const origins = new Set([...webOrigins, location.origin, serverUrl, staticUrl, shareUrl, privacyUrl].map(address => webAddress(address)?.origin))

/** Whether a web address leads to a host of the client's own makers. One with a user's name in it only looks like theirs. */
export function isOnOwnHost(address: string) {
  const { protocol = '', origin = '', username, password } = webAddress(address) ?? {}
  return /^https?:$/.test(protocol) && !username && !password && origins.has(origin)
}

/** Pictures and films lie there, too, which anybody may have uploaded. */
const isUpload = (address: string) => /^\/uploads\/|\.(jpe?g|png|gif|webp|avif|heic|bmp|mp4|mov)$/i.test(webAddress(address)?.pathname ?? '')

/** Whether it leads to a page of the client's own makers, which may know who is logged in. */
export const isOwnWebPage = (address: string) => isOnOwnHost(address) && !isUpload(address)

/** The web address that a page of the client is given to show. Codes may leave the scheme out, and some links carry its "?" escaped twice. */
export function webPageIn(value = '') {
  const asked = decodeText(value).replace(/^:\/\//, 'https://')
  return asked.includes('?') ? asked : asked.replace(/%3f/i, '?')
}

/** Whether a page of the client would show a stranger's web page, which its address names. */
export const showsForeignPage = (address: string) =>
  [...address.matchAll(/[?&](?:url|id)=([^&]*)/g)].map(([, value]) => webPageIn(value)).some(page => page.includes('://') && !isOwnWebPage(page))

const made = new Set<string>()

/** Marks a page's address as made by this running client. What such a page is told counts; a link from outside may say anything. */
export function ownLink(address: string) {
  made.add(address)
  return address
}

export const isOwnLink = (address: string) => made.has(address)
