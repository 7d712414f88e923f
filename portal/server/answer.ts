import { sign } from '../../src/common/sign'
import { refreshDue } from '../city/refreshes'
import { Ask, own, Refusal, refused, type Script } from '../script'
import { keepUpload } from './uploads'

/** The settings of .env that the portal shares with the client. */
export type Env = Record<string, string>

/** The folder of scripts by address; a file is read when it is first asked. */
export const scripts = import.meta.glob<Script>(['../scripts/*.ts', '../scripts/wxPay/*.ts', '!**/*.test.ts'], { import: 'default' })

/** Answers a request to a server script. */
export async function answer(request: Request, url: URL, env: Env): Promise<Response> {
  try {
    return await run(request, url, env)
  } catch (error) {
    if (error instanceof Refusal) return json(refused(error.message, error.more), 200, url.origin)
    console.error(`portal: ${url.pathname}`, error)
    return json(refused('服务器错误'), 500)
  }
}

/** Finds the operation, checks the signature, writes the reply. */
async function run(request: Request, url: URL, env: Env): Promise<Response> {
  const { fields, signed, file } = await read(request, url)
  const kind = file ? 'upload' : request.method === 'GET' ? 'read' : 'write'
  const name = (kind === 'read' ? fields.ac : fields.act || fields.ac) ?? ''
  const script = await own(scripts, `../scripts${url.pathname.replace('.php', '.ts')}`)?.()
  const operation = own(script?.[kind], name)

  if (!operation) {
    console.warn(`portal: ${url.pathname} has no ${kind} operation "${name}"`)
    return json(refused(`没有这个接口：${url.pathname} ${name}`), 404)
  }
  if (kind !== 'upload' && fields.sign !== sign(signed, env.VITE_SIGN_KEYWORD ?? '', env.VITE_SIGN_SECRET ?? '')) {
    return json(refused('签名错误'), 403)
  }
  refreshDue()
  const ask = new Ask(fields, url.origin, file && await keepUpload(file))
  return json(await operation(ask) ?? {}, 200, url.origin)
}

/** A write is signed by what stands in its body, also where its address has fields, too. */
async function read(request: Request, url: URL): Promise<{ fields: Record<string, string>; signed: Record<string, string>; file?: File }> {
  const address = Object.fromEntries(url.searchParams)
  if (request.method === 'GET') return { fields: address, signed: address }
  const signed: Record<string, string> = {}
  let file: File | undefined
  for (const [name, value] of await request.formData()) {
    if (typeof value === 'string') signed[name] = value
    else if (name === 'file') file = value
  }
  return { fields: { ...address, ...signed }, signed, file }
}

/** Addresses of the portal's own files, in texts with pictures, too, leave it with their origin, as a client gets them from a server elsewhere. */
export const withOrigin = (origin: string) => (_: string, value: unknown) =>
  typeof value === 'string'
    ? value.replace(/(?<=^|<img src=")\/(?=(?:picture|uploads|static|topic-page|share|broadcast|tiles|panorama|documents)\/)/g, `${origin}/`)
    : value

function json(body: unknown, status = 200, origin = ''): Response {
  if (typeof body === 'string') return new Response(body, { status, headers: { 'content-type': 'text/plain; charset=utf-8' } })
  return new Response(JSON.stringify(body, withOrigin(origin)), { status, headers: { 'content-type': 'application/json; charset=utf-8' } })
}
