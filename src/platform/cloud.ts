import { settings } from '../settings'
import { forPage } from '../frame/errand'
import { request } from './http'

/** Calls a cloud function, which speaks for a service outside: of a payment the user hears on any page. Gives nothing when it can't tell. */
export async function callCloud(name: string, data: Record<string, string>): Promise<unknown> {
  const header = { 'content-type': 'application/x-www-form-urlencoded' }
  const reply = await forPage(
    request({ url: `${settings.serverUrl}/cloud/${name}`, method: 'POST', header, data, timeout: 60_000 }).catch(() => undefined),
    { ofWrite: true },
  )
  return reply?.statusCode === 200 ? reply.data : undefined
}
