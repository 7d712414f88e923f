import { choiceTab, toggleTab, type FilterTab } from '@/components/filter/tabs'
import { manageFilter, manageTab } from './records'

/** The tabs and filters of an agent's homes, which the portal defines. Another tab begins without filters. */
export function useManageTabs(own: { uid?: string }) {
  const filters = shallowRef<Record<string, FilterTab>>({})
  const filter = useFilter(filters)
  const { reply, state, refresh, outdate } = useReply('/esf_manage.php', { ac: 'base', ...own }, { tab: [manageTab], filter: [manageFilter] }, {
    onReply: takeFilters,
    onFail() {
      showToastNone('网络错误,请稍后重试!')
      if (!state.loaded) return
      // Only the numbers on the tabs come once the line is back.
      outdate()
      count()
    },
  })
  // Tabs and filters that come later would take back what the user has chosen.
  filter.onApply(outdate)
  const current = computed(() => reply.value.tab.find(({ checked }) => checked)?.value ?? '0')

  function takeFilters() {
    const lists = ref(Object.fromEntries(reply.value.filter.map(({ value, data }) => [value, data])))
    const tabOf = ({ name, value: field, data, checked }: typeof manageFilter) => {
      if (!data.length) return toggleTab(name, field, checked)
      const tab = choiceTab(lists, {
        name, from: field,
        field: ({ value }): Record<string, string | number> => (value ? { [field]: value } : {}),
        rule: singleChange, says: () => name,
      })
      return Object.assign(tab, { chosen: checked })
    }
    filters.value = Object.fromEntries(reply.value.filter.map(one => [one.value, tabOf(one)]))
  }

  function choose(value: string) {
    filter.clear()
    reply.value.tab.forEach(tab => (tab.checked = tab.value === value))
    filter.apply()
  }

  /** Asks for the tabs alone, which tell how many homes they hold. */
  const { reload: count } = useReply('/esf_manage.php', () => ({ ac: 'tab', ...own, stab: current.value }), [manageTab], {
    auto: false,
    onReply(tabs) {
      const now = current.value
      if (tabs.length) reply.value.tab = tabs.map(tab => ({ ...tab, checked: tab.value === now }))
    },
  })

  return reactive({ tabs: computed(() => reply.value.tab), current, choose, count, filter, state, refresh })
}
