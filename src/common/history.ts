import { getStorage, setStorage } from '@/platform/storage'
import { getOwnText, setOwnText } from './ownTexts'
import { getStorageList } from './storage'

const LENGTH = 15
/** Longer texts, which any link may bring, would fill the phone's storage. */
const LONGEST = 2000

/** Adds a value to a list of what the user has viewed, oldest first. A value that is listed keeps its place. */
export function setHistory(type: string, value: string | number) {
  if (String(value).length > LONGEST) return
  const key = `${type}_history`
  // Which features were opened is nobody's secret.
  const [read, write] = type === 'url' ? [getStorage, setStorage] : [getOwnText, setOwnText]
  const list = getStorageList(key, read)
  const kept = list.length >= LENGTH ? list.slice(1) : list
  if (!kept.includes(value)) write(key, JSON.stringify([...kept, value]))
}
