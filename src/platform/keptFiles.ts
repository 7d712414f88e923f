import { localAddress, markOf, ownFile } from './localFile'

/** Files of the phone that outlive this run of the client. Each is kept for an owner, such as a draft that names it. */
const FILES = 'files'

const result = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })

async function openStore(mode: IDBTransactionMode) {
  const opening = indexedDB.open('kept-files')
  opening.onupgradeneeded = () => opening.result.createObjectStore(FILES)
  const base = await result(opening)
  const change = base.transaction(FILES, mode)
  change.oncomplete = change.onabort = () => base.close()
  return change.objectStore(FILES)
}

/** Changes follow one another, so that the last one counts. */
let last: Promise<unknown> = Promise.resolve()

const inTurn = <T>(run: () => Promise<T>) => {
  // Some browsers keep nothing in a private window.
  if (!globalThis.indexedDB) return
  const mine = last.then(run).catch((error: unknown) => void console.warn('kept files:', error))
  last = mine
  return mine
}

/** Keeps the files at these local addresses, and lets go of what was kept for the same owner before. */
export const keepFiles = (owner: string, paths: string[]) =>
  inTurn(async () => {
    const wanted = new Map(paths.map(path => [`${owner}/${markOf(path)}`, ownFile(path)]))
    const store = await openStore('readwrite')
    const there = await result(store.getAllKeys(IDBKeyRange.bound(`${owner}/`, `${owner}/\uFFFF`)))
    for (const key of there) if (!wanted.has(String(key))) store.delete(key)
    for (const [key, file] of wanted) if (file && !there.includes(key)) store.put(file, key)
  })

/** The address by which a kept file can be shown and sent now; empty when it has gone. */
export async function keptFile(owner: string, path: string) {
  if (ownFile(path)) return path
  const file = await inTurn(async () => result<unknown>((await openStore('readonly')).get(`${owner}/${markOf(path)}`)))
  return file instanceof File ? localAddress(file, markOf(path)) : ''
}
