interface Row {
  id: string | number
}

/**
 * Rows of a list that the user ticks, to do something with all of them: while it is `on`, `<tick-row>` offers a box beside
 * each, and the back key ends it. `mayTick` tells which rows can be ticked.
 */
export function useTicks<Ticked extends Row>(rows: () => Ticked[], mayTick: (row: Ticked) => boolean = () => true) {
  const on = ref(false)
  const ids = reactive(new Set<string | number>())
  const possible = computed(() => rows().filter(mayTick))
  const ticked = computed(() => possible.value.filter(({ id }) => ids.has(id)))
  const all = computed(() => ticked.value.length > 0 && ticked.value.length === possible.value.length)

  function turn(to: boolean) {
    ids.clear()
    on.value = to
  }

  function tickAll(to: boolean) {
    ids.clear()
    if (to) possible.value.forEach(({ id }) => ids.add(id))
  }

  onBackPress(() => on.value, () => turn(false))

  return reactive({
    on,
    /** In the order of the list. */
    ticked,
    /** Every row that can be ticked is. */
    all,
    has: ({ id }: Row) => ids.has(id),
    start: () => turn(true),
    end: () => turn(false),
    toggle: ({ id }: Row) => void (ids.delete(id) || ids.add(id)),
    /** Ticks every row that can be, or none. */
    tickAll,
    /** The other of the two; false when there is none to tick. */
    toggleAll() {
      const wereAll = all.value
      tickAll(!wereAll)
      return wereAll || ids.size > 0
    },
  })
}

/** What `<tick-row>` needs. */
export type Ticks = Pick<ReturnType<typeof useTicks>, 'on' | 'has'>
