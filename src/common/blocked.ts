import { setStorage } from '@/platform/storage'
import { getStorageList } from './storage'

/** An author, or the thing itself where it names none. */
export type Blockable = 'user' | 'live' | 'article'

const KEY = 'blocked'
const word = (kind: Blockable, id: number | string) => `${kind} ${id}`

/** Whether the user doesn't want to see this any more. Feeds and lists leave it out. */
export const isBlocked = (kind: Blockable, id: number | string) => getStorageList(KEY).includes(word(kind, id))

/** The phone keeps what the user doesn't want to see. */
export function block(kind: Blockable, id: number | string) {
  if (!isBlocked(kind, id)) setStorage(KEY, JSON.stringify([...getStorageList(KEY), word(kind, id)]))
}

export const unblock = (kind: Blockable, id: number | string) => {
  if (isBlocked(kind, id)) setStorage(KEY, JSON.stringify(getStorageList(KEY).filter(kept => kept !== word(kind, id))))
}
