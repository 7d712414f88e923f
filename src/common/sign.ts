import { md5 } from 'js-md5'

const UNSIGNED = new Set(['ac', 'act', 'deviceids', 'sign'])

/** The server's signature of a request's fields. Values are sent as they are; line breaks and the first "&" are replaced only here. */
export function sign(data: Record<string, unknown>, keyword: string, secret: string): string {
  const pieces = Object.entries(data)
    .filter(([name]) => !UNSIGNED.has(name))
    .map(([name, value]) => `${name}=${signedText(value)}`)
  // A value may still hold an "&": it falls apart here, and its parts are sorted by themselves.
  const sorted = [...pieces, `apikey=${keyword}`].join('&').split('&').sort()
  return md5(`${sorted.join('&')}&apisec=${secret}`).toUpperCase()
}

function signedText(value: unknown): string {
  return String(value).replace('&', '%ljh%').replace('\n', '%hc%').replace(/[\r\n]+/g, '%hc%')
}
