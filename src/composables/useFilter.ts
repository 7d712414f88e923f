import type { FilterTab } from '@/components/filter/tabs'

/**
 * The filter of a list or a map, for a `<filter-bar :filter>`: tabs (see `components/filter/tabs`), of which one at most is
 * open. A list takes it as its `filter`; anything else gives `onApply`, and asks with `request()` among its fields. Tabs
 * that come with a reply are given as a ref.
 */
export function useFilter<Tabs extends Record<string, FilterTab>>(tabs: MaybeRef<Tabs>, onApply?: () => void) {
  const all = () => Object.values(unref(tabs))
  const listeners = new Set(onApply && [onApply])
  const touched = ref('')
  /** A tab may go while it is open. */
  const open = computed(() => (touched.value in unref(tabs) ? touched.value : ''))
  const close = () => void (touched.value = '')

  /** Makes what is chosen count. */
  function apply() {
    close()
    all().forEach(tab => tab.applied?.())
    listeners.forEach(listener => listener())
  }

  return {
    get tabs() {
      return unref(tabs)
    },
    /** The name of the tab whose panel is open. */
    get open() {
      return open.value
    },
    /** Opens a panel, or turns a switch over. While a panel is open, any touch of the bar only closes it, unless it leads `straight` to another tab. */
    touch(name: string, straight = false) {
      const [before, tab] = [open.value, unref(tabs)[name]]
      close()
      if (!tab || (before && (!straight || before === name))) return
      if (tab.panel) {
        touched.value = name
        return
      }
      tab.chosen = !tab.chosen
      apply()
    },
    close,
    apply,
    onApply: (listener: () => void) => void listeners.add(listener),
    /** Takes every choice away; the page isn't told. */
    clear: () => all().forEach(tab => tab.clear()),
    request: (): Record<string, string | number> => Object.assign({}, ...all().map(tab => tab.request())),
  }
}

export type Filter = ReturnType<typeof useFilter<Record<string, FilterTab>>>
