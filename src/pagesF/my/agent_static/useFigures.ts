import type { FilterOption } from '@/common/filterOptions'
import { chartScale } from '@/components/chart/scale'
import { visitedHome } from '@/components/ranking/records'
import { chats, houses, sharing } from './records'

/** An agent's figures in three tabs, each with what it was last told. The page opens them, its tabs take `useFigures`. */
export const [openFigures, useFigures] = forSections(() => {
  /** Periods of the chats' figures; all tabs ask with the chosen one. */
  const periods = ref<FilterOption[]>([])

  function useTab<Data>(type: number, shape: Data, onData?: (data: Data) => void) {
    const data = ref<Data>()
    const refusal = ref('')
    const { state, reload, restart } = useReply(
      '/esf_agent_static.php',
      () => ({ ac: 'data', type, stype: firstChecked(periods.value) || 0 }),
      { ...outcome, data: shape },
      {
        auto: false,
        onReply({ status, message, data: came }) {
          refusal.value = status === 'error' ? message : ''
          if (refusal.value) return showToastNone(message)
          data.value = came
          onData?.(came)
        },
      },
    )
    function startAnew() {
      data.value = undefined
      return restart()
    }
    return reactive({ data, refusal, state, load: reload, restart: startAnew })
  }

  /** The top of the chart, which stays where nobody has looked at anything. */
  const highest = ref(500)
  const homes = useTab(1, houses, ({ house_hits }) => {
    if (house_hits.length) highest.value = chartScale([0, 0], [Math.max(...house_hits.map(({ value }) => value)) + 100], 5).to
    top.begin()
  })
  const top = useRanking(
    '/esf_agent_static.php',
    { ac: 'house_top' },
    [visitedHome],
    rows => rows,
    () => ({ atFirst: homes.data?.house_top_show ?? 5, all: homes.data?.house_top_max ?? 10 }),
  )

  const talks = useTab(2, chats, ({ stype_group }) => (periods.value = stype_group))

  return {
    homes,
    highest,
    top,
    periods,
    talks,
    shared: useTab(3, sharing),
    choosePeriod(index: number) {
      periods.value = singleSelect(periods.value, index)
      talks.restart()
    },
  }
})
