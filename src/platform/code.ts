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
async function isOutdated(entry: string) {
  const page = await fetch(location.pathname, { cache: 'no-store', signal: AbortSignal.timeout(5000) }).then(reply => (reply.ok ? reply.text() : ''), () => '')
  return page.includes('type="module"') && !page.includes(new URL(entry).pathname)
}

/** Opens the newest client at the page on top, beside this one, which keeps whatever has been typed. */
export const openNewClient = () => void window.open(location.href, '_blank')

/** From now on the user learns of code that couldn't be had. `entry` is the client's first file, which the server's page names. */
export const followCode = (entry: string) =>
  window.addEventListener('vite:preloadError', async ({ payload }) => {
    const why = (await isOutdated(entry)) ? 'outdated' : 'network'
    if (why === 'outdated' || !seen.has(payload)) codeFailure.value = why
  })
