import type { Tray } from '@/common/trays'
import { onPageShow } from './pageEvents'

/** What a page shows of a tray. It is read again whenever the page comes back to the front. */
export function useTray(tray: Tray) {
  const ids = ref(tray.ids())
  const read = () => void (ids.value = tray.ids())
  onPageShow(read)

  return reactive({
    count: computed(() => ids.value.length),
    has: (id: number | string) => ids.value.includes(id),
    add(id: number | string, ms?: number) {
      const how = tray.add(id, ms)
      read()
      return how
    },
    remove(id: number | string) {
      tray.remove(id)
      read()
    },
    /** False when the phone's storage refuses. */
    clear() {
      const cleared = tray.clear()
      read()
      return cleared
    },
  })
}
