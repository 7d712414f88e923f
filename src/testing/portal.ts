import { network, wireFields } from '@/platform/http'
import { noNetwork, phone } from './phone'
import { Ask, own, Refusal, refused } from '../../portal/script'
import { scripts, withOrigin } from '../../portal/server/answer'

const ORIGIN = 'http://portal.test'

/** What the line does with a request: it takes `wait` ms each way, and may lose the request or its answer. */
export type Line = (operation: string, fields: Record<string, unknown>) => { wait?: number; lost?: 'request' | 'answer' }

let sent = 0
/** A file as the portal keeps it. Its address ends with that on the phone, so that a test knows it again. */
function received(name: string, url = '') {
  const [ending, type] = name.includes('Video') ? ['mp4', 'video/mp4'] : name.includes('Voice') ? ['mp3', 'audio/mpeg'] : ['jpg', 'image/jpeg']
  return { id: ++sent, url: `/uploads/${url}`, name: `file.${ending}`, type, bytes: new ArrayBuffer(0) }
}

/** Puts the phone through to the portal of the trial city, in place of replies that a test makes up. */
export function callPortal(line: Line = () => ({})) {
  let isCut = false
  /** On a quick line an answer is there as soon as a test's replies are. */
  const pass = async (ms = 0) => ms && new Promise(done => setTimeout(done, ms))

  async function reply(operation: string, fields: Record<string, unknown>) {
    const [path = '', name = ''] = operation.split(' ')
    const { method } = phone.requests.at(-1)!
    const file = phone.uploads.at(-1)?.filePath
    const script = await own(scripts, `../scripts${path.replace('.php', '.ts')}`)?.()
    const upload = own(script?.upload, name)
    const run = upload ?? own(method === 'GET' ? script?.read : script?.write, name)
    if (!run) throw new Error(`The portal has no ${operation}`)

    const { wait, lost } = line(operation, fields)
    await pass(wait)
    let body: unknown
    try {
      if (lost !== 'request') body = await run(new Ask(Object.fromEntries(wireFields(fields)), ORIGIN, upload && received(name, file))) ?? {}
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      body = refused(error.message, error.more)
    }
    await pass(wait)
    if (isCut && !lost) network.emit('back')
    isCut = Boolean(lost)
    return lost ? noNetwork : JSON.parse(JSON.stringify(body, withOrigin(ORIGIN)))
  }

  /** To the client its fault is a request without an answer. */
  function complain(error: unknown): never {
    console.error('portal:', error)
    throw error
  }
  phone.replies = new Proxy({}, { get: (_, operation) => (fields: Record<string, unknown>) => reply(String(operation), fields).catch(complain) })
}
