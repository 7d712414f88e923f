import { useReply } from './useReply'

/** How many rows a ranking shows at first, and how many it has. */
interface Bounds {
  atFirst: number
  all: number
}

/**
 * A ranking of which the first rows are asked for by `begin()`, and the others once the user wants them: `num` says how many.
 * `<whole-ranking :ranking>` has the button.
 */
export function useRanking<Reply extends object, Row>(
  url: string,
  data: Record<string, string | number>,
  shape: Reply,
  rowsOf: (reply: Reply) => Row[],
  bounds: () => Bounds,
) {
  const num = ref(0)
  const { reply, state, reload } = useReply(url, () => ({ ...data, num: num.value }), shape, { auto: false })
  const rows = computed(() => rowsOf(reply.value))

  function ask(count: number) {
    num.value = count
    reload()
  }

  return reactive({
    rows,
    state,
    all: computed(() => bounds().all),
    hasMore: computed(() => ![bounds().atFirst, rows.value.length].includes(bounds().all)),
    begin: () => ask(bounds().atFirst),
    showAll: () => ask(bounds().all),
  })
}

export type Ranking = ReturnType<typeof useRanking<object, unknown>>
