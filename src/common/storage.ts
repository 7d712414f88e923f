import { parsed } from '@/platform/json'
import { getStorage } from '@/platform/storage'

/** A text kept on the phone, empty when there is none. */
export const getCache = (key: string) => (key ? getStorage(key) : '')

/** A list kept on the phone, empty when there is none; `read` gets its text. */
export function getStorageList<T = unknown>(key: string, read = getStorage): T[] {
  const list = parsed(read(key))
  return Array.isArray(list) ? list : []
}
