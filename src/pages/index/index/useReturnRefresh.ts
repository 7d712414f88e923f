import { getStorage, setStorage } from '@/platform/storage'

const KEY = 'indexHideTime'
const keepTime = () => setStorage(KEY, String(Date.now()))

/** Calls `refresh` when the user comes back to the page after at least so many seconds; with 0 never. */
export function useReturnRefresh(seconds: () => number, refresh: () => void) {
  const limit = () => Math.trunc(seconds())

  onPageHide(() => limit() > 0 && keepTime())
  onPageShow(() => {
    const left = Number(getStorage(KEY))
    if (limit() <= 0 || !left || Math.floor((Date.now() - left) / 1000) < limit()) return
    refresh()
    keepTime()
  })
}
