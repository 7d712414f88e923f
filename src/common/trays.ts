import { removeStorage, setStorage } from '@/platform/storage'
import { showToastNone } from './messages'
import { getStorageList } from './storage'

type Id = number | string

interface TrayRules {
  /** The entry of the phone's storage: the JSON text of a list of ids. */
  key: string
  max: number
  /** The newest stands first, and in a full tray the oldest gives way. Else it stands last, and a full tray takes nothing more. */
  newestFirst: boolean
  /** What the user reads when the tray is full, if anything, and for how many ms. */
  full?: string
  readFor?: number
  /** The number 123 and the text "123" are the same thing. */
  byValue?: boolean
}

/** What a user has set aside on this phone to compare it. An id is there only as the text or the number that was added, unless `byValue`. */
const tray = ({ key, max, newestFirst, full = '', readFor, byValue }: TrayRules) => ({
  max,
  ids: () => getStorageList<Id>(key),

  /** Tells how it went; "refused" when the tray, or the phone, takes nothing more. */
  add(id: Id, ms = readFor): 'added' | 'there' | 'refused' {
    const ids = getStorageList<Id>(key)
    if (ids.length >= max) {
      showToastNone(full, ms)
      if (!newestFirst) return 'refused'
      ids.pop()
    }
    if (ids.some(one => one === id || (byValue && String(one) === String(id)))) return 'there'
    return setStorage(key, JSON.stringify(newestFirst ? [id, ...ids] : [...ids, id])) ? 'added' : 'refused'
  },

  /** Takes out the first id that reads the same, be it a text or a number. */
  remove(id: Id) {
    const ids = getStorageList<Id>(key)
    const place = ids.findIndex(one => String(one) === String(id))
    if (place >= 0) setStorage(key, JSON.stringify(ids.filter((_, index) => index !== place)))
  },

  /** False when the phone's storage refuses. */
  clear: () => removeStorage(key),
})

export type Tray = ReturnType<typeof tray>

export const houseTray = tray({ key: 'housePk', max: 30, newestFirst: false, full: '对比栏楼盘已超过30个,删除部分后在加入', readFor: 6000 })
export const unitsTray = tray({ key: 'unitsPk', max: 10, newestFirst: true, full: '对比栏户型最多只能添加10个', readFor: 2500 })
export const saleTray = tray({ key: 'usedHousePk', max: 10, newestFirst: true, byValue: true })
