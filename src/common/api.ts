import { deviceUuid, osName, packageInfo } from '@/platform/device'
import { request, wireFields, type Fields, type HttpRequest, type HttpResponse } from '@/platform/http'
import { settings } from '@/settings'
import { sign } from './sign'

export interface RequestOptions {
  /** The server's script, "/house.php", also with its operation: "/house.php?ac=detail". */
  url: string
  /** The operation's fields, with `ac` for a read or `act` for a write. */
  data?: Fields
  /** GET by default. */
  method?: string
  header?: Record<string, string>
  /** Milliseconds until it fails without a response. */
  timeout?: number
  /** Gets every response, whatever its status. */
  success?: (reply: HttpResponse) => void
  /** Called when no response came. */
  fail?: (error: unknown) => void
  complete?: (result: unknown) => void
  debug?: boolean
}

/** What the server wants to know of the app with every request. */
export const appFields = () => ({
  apiVersion: packageInfo.version,
  apiVersionCode: packageInfo.versionCode,
  apiSource: osName.toLowerCase(),
})

function prepare({ url, data, method = 'GET', header, timeout, debug }: RequestOptions, mode: Fields): HttpRequest {
  const fields = Object.fromEntries(
    wireFields({
      ...data,
      apiVer: '1',
      ...appFields(),
      apiChannel: packageInfo.channel,
      ...mode,
      timestamp: Math.floor(Date.now() / 1000),
      deviceids: deviceUuid(),
    }),
  )
  const isPost = method.toUpperCase() === 'POST'
  // Values stay out of the log: phone numbers, codes and passwords are among them.
  if (debug) console.info(`${'apiMode' in mode ? 'request' : 'requestSync'}：params-->`, method, url, Object.keys(fields).join())
  return {
    url: settings.serverUrl + url,
    method: method.toUpperCase(),
    header: isPost ? { 'content-type': 'application/x-www-form-urlencoded' } : header,
    timeout,
    data: { ...fields, sign: sign(fields, settings.signKeyword, settings.signSecret) },
  }
}

/** Sends a signed request to the server. Pages that want a checked reply use `ask`. */
export function doRequest(options: RequestOptions) {
  const log = (what: string) => () => void (options.debug && console.info(`request：${what}`, options.url))
  const { success = log('success'), fail = log('fail'), complete = log('complete') } = options
  const then = <T>(tell: (result: T) => void) => (result: T) => {
    try {
      tell(result)
    } finally {
      complete(result)
    }
  }
  request(prepare(options, { apiMode: 'pro' })).then(then(success), then(fail))
}

/** Gives the body of a reply with status 200; anything else is rejected with the text "error". */
export async function doRequestSync(options: RequestOptions): Promise<unknown> {
  const reply = await request(prepare(options, {})).catch(() => undefined)
  if (reply?.statusCode !== 200) throw 'error'
  return reply.data
}
