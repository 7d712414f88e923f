/*
 * Sends test requests straight to `visit`, signed with the values of `env`, and reads the answers
 * for comparison.
 */
import { sign } from '../src/common/sign'
import { visit } from './server'

export const env = { VITE_SIGN_KEYWORD: 'keyword99', VITE_SIGN_SECRET: 'secret' }
export const origin = 'http://portal.test'

export const open = (path: string, options: { method?: string; body?: BodyInit; headers?: Record<string, string> } = {}) => {
  const url = new URL(path, origin)
  return visit(new Request(url, options), url, env)
}

/** Asks a script as the client does; a `sign` of its own stays. */
export async function ask(path: string, fields: Record<string, string | number>) {
  const body = new URLSearchParams(Object.entries({ sign: sign(fields, env.VITE_SIGN_KEYWORD, env.VITE_SIGN_SECRET), ...fields })
    .map(([name, value]) => [name, String(value)]))
  // The presence of `act` decides, not its value; without it the fields travel in the query.
  const response = await ('act' in fields ? open(path, { method: 'POST', body }) : open(`${path}?${body}`))
  // A body can be read only once, so the type is settled beforehand; a missing header means JSON.
  const isText = response.headers.get('content-type')?.startsWith('text/')
  return { status: response.status, body: await (isText ? response.text() : response.json()) }
}
