import type { FilterTab } from '@/components/filter/tabs'
import { onBackPress } from './pageEvents'

/**
 * The filter of a list or a map, for a `<filter-bar :filter>`: tabs (see `components/filter/tabs`), of which one at most is
 * open. `onApply` searches anew, with `request()` among its fields.
 */
export function useFilter<Tabs extends Record<string, FilterTab>>(tabs: Tabs, onApply: () => void) {
  const open = ref('')
  const close = () => void (open.value = '')
  const all = Object.values(tabs)

  onBackPress(({ byUser, consume }) => {
    if (!byUser || !open.value) return
    consume()
    close()
  })

  return {
    tabs,
    /** The name of the tab whose panel is open. */
    get open() {
      return open.value
    },
    /** Opens a panel. While one is open, any touch of the bar only closes it. */
    touch: (name: string) => void (open.value = open.value ? '' : name),
    close,
    /** Makes what is chosen count. */
    apply() {
      close()
      all.forEach(tab => tab.type === 'groups' && tab.confirm())
      onApply()
    },
    /** Takes every choice away; the page isn't told. */
    clear: () => all.forEach(tab => tab.clear()),
    request: (): Record<string, string | number> => Object.assign({}, ...all.map(tab => tab.request())),
  }
}

export type Filter = Omit<ReturnType<typeof useFilter>, 'tabs'> & { tabs: Record<string, FilterTab> }
