import { settings } from '@/settings'
import { decodeText, webAddress } from './address'

const hosts = new Set([
  ...settings.webHosts,
  ...[location.origin, settings.serverUrl, settings.staticUrl, settings.shareUrl, settings.privacyUrl].flatMap(address => webAddress(address)?.hostname ?? []),
])

/** Whether a web address leads to the client's own makers, whose pages may know who is logged in. */
export function isOwnWebPage(address: string) {
  const { protocol = '', hostname = '' } = webAddress(address) ?? {}
  return /^https?:$/.test(protocol) && hosts.has(hostname)
}

/** Whether a page of the client would show a stranger's web page, which its address names. */
export const showsForeignPage = (address: string) =>
  [...address.matchAll(/[?&](?:url|id)=([^&]*)/g)].map(([, value]) => decodeText(value)).some(value => value.includes('://') && !isOwnWebPage(value.replace(/^:/, 'https:')))

const made = new Set<string>()

/** Marks a page's address as made by this running client. What such a page is told counts; a link from outside may say anything. */
export function ownLink(address: string) {
  made.add(address)
  return address
}

export const isOwnLink = (address: string) => made.has(address)
