import type { InjectionKey, MaybeRefOrGetter } from 'vue'

/** What shares the foot of a page: bars, each with its height in px, and above them what floats over the lower right corner, the lowest first. */
export interface Corner {
  bars: number[]
  items: { large: boolean }[]
}

export const cornerKey: InjectionKey<Corner> = Symbol('corner')

const emptyCorner = (): Corner => ({ bars: [], items: [] })
export const openCorner = () => provide(cornerKey, reactive(emptyCorner()))

/** Something takes the page's foot, this high in px; what floats over the page stands above it. */
export function useFoot(height: MaybeRefOrGetter<number> = 64) {
  const corner = inject(cornerKey, emptyCorner, true)
  watchEffect(cleanup => {
    const bar = toValue(height)
    corner.bars.push(bar)
    cleanup(() => corner.bars.splice(corner.bars.indexOf(bar), 1))
  })
}

/**
 * The place of something that floats over the corner. Of those that want to be `large` only the latest is, and it stands
 * on top of the others.
 */
export function useCorner(large: () => boolean) {
  const corner = inject(cornerKey, emptyCorner, true)
  const me = reactive({ large: computed(large) })
  corner.items.push(me)
  onUnmounted(() => corner.items.splice(corner.items.indexOf(me), 1))

  const largest = computed(() => corner.items.findLast(item => item.large))
  const others = computed(() => corner.items.filter(item => item !== largest.value))
  return reactive({
    isLarge: computed(() => largest.value === me),
    /** How many small ones stand below. */
    below: computed(() => (largest.value === me ? others.value.length : others.value.indexOf(me))),
    foot: computed(() => corner.bars.reduce((sum, bar) => sum + bar, 0)),
  })
}
