import { settings } from '../settings'
import { request } from './http'

/** Calls a cloud function, which speaks for a service outside; gives nothing when it can't tell. */
export async function callCloud(name: string, data: Record<string, string>): Promise<unknown> {
  const header = { 'content-type': 'application/x-www-form-urlencoded' }
  const reply = await request({ url: `${settings.serverUrl}/cloud/${name}`, method: 'POST', header, data }).catch(() => undefined)
  return reply?.statusCode === 200 ? reply.data : undefined
}
