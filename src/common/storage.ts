import { parsed } from '@/platform/json'
import { getStorage } from '@/platform/storage'

/** A text kept on the phone, empty when there is none. */
export const getCache = (key: string) => (key ? getStorage(key) : '')

/** A list kept on the phone, empty when there is none. */
export function getStorageList<T = unknown>(key: string): T[] {
  const list = parsed(getStorage(key))
  return Array.isArray(list) ? list : []
}
