import { expect, test } from 'vitest'
import { sign } from '../src/common/sign'
import { visit } from './server'

const env = { VITE_SIGN_KEYWORD: 'keyword99', VITE_SIGN_SECRET: 'secret' }
const origin = 'http://portal.test'

/** Asks a script as the client does; a `sign` of its own stays. */
async function ask(path: string, fields: Record<string, string | number>) {
  const body = new URLSearchParams(Object.entries({ sign: sign(fields, env.VITE_SIGN_KEYWORD, env.VITE_SIGN_SECRET), ...fields })
    .map(([name, value]) => [name, String(value)]))
  const url = new URL(fields.act ? path : `${path}?${body}`, origin)
  const response = await visit(new Request(url, fields.act ? { method: 'POST', body } : {}), url, env)
  return { status: response.status, body: await response.json() }
}

test('takes signed requests only', async () => {
  const text = { act: 'setAction', uid: 0, obj_content: '一&二&三\n四' }
  expect(await ask('/visits.php', text)).toMatchObject({ status: 200, body: { status: 'success' } })
  expect(await ask('/visits.php', { ...text, sign: 'AB' })).toMatchObject({ status: 403, body: { status: 'error' } })
})

test('an operation that nobody wrote is an error, also under a name that every object has', async () => {
  expect((await ask('/visits.php', { act: 'toString' })).status).toBe(404)
  expect((await ask('/nothing.php', { ac: 'list' })).status).toBe(404)
})

test('logs in by number only after the one-tap service has told the number', async () => {
  const login = { act: 'phoneUniverifyLogin', phone: '13912345678', uuid: 'u' }
  expect((await ask('/login.php', login)).body.status).toBe('error')

  const url = new URL('/cloud/getPhoneNumber', origin)
  const told = await visit(new Request(url, { method: 'POST', body: new URLSearchParams({ access_token: login.phone }) }), url, env)
  expect(await told.json()).toEqual({ phoneNumber: login.phone })

  const first = await ask('/login.php', login)
  expect(first.body).toMatchObject({ status: 'success', action: 'register', data: { phone: login.phone, user_group: 3 } })
  expect((await ask('/login.php', login)).body).toMatchObject({ action: 'login', data: { uid: first.body.data.uid } })
})

test('keeps uploads and serves them back, but never as a page', async () => {
  const upload = async (name: string, type: string) => {
    const body = new FormData()
    body.set('act', 'uploadImg')
    body.set('file', new File(['<b>1</b>'], name, { type }))
    const url = new URL('/user.php', origin)
    const reply = await (await visit(new Request(url, { method: 'POST', body }), url, env)).json()
    const kept = new URL(reply.url)
    return visit(new Request(kept), kept, env)
  }
  const picture = await upload('a.png', 'image/png')
  expect([await picture.text(), picture.headers.get('content-type')]).toEqual(['<b>1</b>', 'image/png'])
  expect((await upload('a.html', 'text/html')).headers.get('content-type')).toBe('application/octet-stream')
})
