/**
 * Rows of a list that the user ticks, to do something with all of them: while it is `on`, `<tick-row>` offers a box beside
 * each. `mayTick` tells which rows can be ticked.
 */
export function useTicks<Row extends { id: string | number }>(rows: () => Row[], mayTick: (row: Row) => boolean = () => true) {
  const on = ref(false)
  const ids = reactive(new Set<string | number>())
  const possible = computed(() => rows().filter(mayTick))
  const ticked = computed(() => possible.value.filter(({ id }) => ids.has(id)))
  const all = computed(() => ticked.value.length > 0 && ticked.value.length === possible.value.length)

  function clear() {
    ids.clear()
  }

  return reactive({
    on,
    /** In the order of the list. */
    ticked,
    /** Every row that can be ticked is. */
    all,
    has: ({ id }: { id: string | number }) => ids.has(id),
    start() {
      clear()
      on.value = true
    },
    end() {
      clear()
      on.value = false
    },
    toggle: ({ id }: Row) => void (ids.delete(id) || ids.add(id)),
    /** Ticks every row that can be, or none; false when there is none to tick. */
    toggleAll() {
      const rest = all.value ? [] : possible.value
      const tickedAll = all.value
      clear()
      rest.forEach(({ id }) => ids.add(id))
      return tickedAll || rest.length > 0
    },
  })
}

/** What `<tick-row>` needs. */
export type Ticks = { on: boolean; has: (row: { id: string | number }) => boolean }
