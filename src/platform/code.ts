import { ref } from 'vue'

/** Why code of the client that is loaded when it is first needed couldn't be had. */
export type CodeFailure = 'network' | 'outdated'

/** What the user has to be told: something that they touched does nothing. */
export const codeFailure = ref<CodeFailure>()

const seen = new WeakSet<object>()

/** Loads code whose failure shows by itself: there is a button that loads it again, or nobody waits for it. */
export function loadCode<T>(load: () => Promise<T>): Promise<T> {
  return load().catch(error => {
    seen.add(Object(error))
    throw error
  })
}

/** Whether the server has a newer client than the one that runs, and may have dropped the files of this one. */
async function isOutdated() {
  // What a browser keeps of the old one is replaced by the answer, or that would open again.
  const page = await fetch(location.href, { cache: 'reload', signal: AbortSignal.timeout(5000) }).then(reply => (reply.ok ? reply.text() : ''), () => '')
  return page.includes('type="module"') && !page.includes(new URL(import.meta.url).pathname)
}

/** Loads code that the client can do without for a while: again and again, but not where the server hasn't got it any more. */
export async function loadPatiently<T>(load: () => Promise<T>): Promise<T | undefined> {
  const code = await loadCode(load).catch(() => undefined)
  if (code || (await isOutdated())) return code
  await new Promise(resolve => setTimeout(resolve, 10_000))
  return loadPatiently(load)
}

/** Loads code of what the user looks at: again at once, then patiently, and until it comes the user is told that something is missing. */
export const loadPart = <T>(load: () => Promise<T>) =>
  loadCode(load).catch(load).catch(async error => {
    const code = await loadPatiently(load)
    if (!code) throw error
    codeFailure.value = undefined
    return code
  })

async function tell(error: unknown) {
  const why = (await isOutdated()) ? 'outdated' : 'network'
  if (why === 'outdated' || !seen.has(Object(error))) codeFailure.value = why
}

/** Opens the newest client at the page on top, beside this one, which keeps whatever has been typed. */
export const openNewClient = () => void window.open(location.href, '_blank')

/** Files that are on the phone, or on their way to it. The first ones came with the client. */
const files = new Map<string, Promise<unknown>>(
  [...document.head.querySelectorAll('[src], link')].map(element => [element.getAttribute('src') ?? element.getAttribute('href') ?? '', Promise.resolve()]),
)

export async function fetchScript(file: string) {
  const reply = await fetch(file)
  // Some servers send the client's page in place of a file that isn't there.
  if (!reply.ok || reply.headers.get('content-type')?.includes('html')) throw new Error(`${file}: ${reply.status}`)
  await reply.arrayBuffer()
}

const addStyles = (file: string) => new Promise<void>((resolve, reject) => {
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', crossOrigin: '', href: file, onload: () => resolve() })
  link.onerror = () => {
    link.remove()
    reject(new Error(file))
  }
  document.head.append(link)
})

function get(file: string) {
  const request = files.get(file) ?? (file.endsWith('.css') ? addStyles : fetchScript)(file)
  files.set(file, request)
  request.catch(() => files.delete(file))
  return request
}

/**
 * Every import of further code goes through this, with the files that it needs. Most browsers remember an import that has
 * failed, and never ask for its file again; so it begins only once all files are on the phone.
 */
export async function importCode<T>(load: () => Promise<T>, needed: string[] = []) {
  try {
    await Promise.all(needed.map(file => get(import.meta.env.BASE_URL + file)))
    return await load()
  } catch (error) {
    tell(error)
    throw error
  }
}
