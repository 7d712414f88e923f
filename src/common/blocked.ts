import { ref } from 'vue'
import { setStorage } from '@/platform/storage'
import { getStorageList } from './storage'

/** An author, or the thing itself where it names none. */
export type Blockable = 'user' | 'live' | 'article'

const KEY = 'blocked'
const word = (kind: Blockable, id: number | string) => `${kind} ${id}`

/** Counts the changes, so that what is drawn follows them. */
const changes = ref(0)
/** What a full phone hasn't taken. */
let unkept: unknown[] | undefined
const kept = () => {
  void changes.value
  return unkept ?? getStorageList(KEY)
}

function keep(words: unknown[]) {
  unkept = setStorage(KEY, JSON.stringify(words)) ? undefined : words
  changes.value++
}

/** Whether the user doesn't want to see this any more. Feeds and lists leave it out. */
export const isBlocked = (kind: Blockable, id: number | string) => kept().includes(word(kind, id))

/** The phone keeps what the user doesn't want to see. */
export function block(kind: Blockable, id: number | string) {
  if (!isBlocked(kind, id)) keep([...kept(), word(kind, id)])
}

export const unblock = (kind: Blockable, id: number | string) => {
  if (isBlocked(kind, id)) keep(kept().filter(one => one !== word(kind, id)))
}
