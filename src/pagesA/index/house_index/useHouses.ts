/*
 * Joins the base reply, the filter and the paged list of new homes. The base reply comes first:
 * once it is there, presetTabs sets the filter from the address, and the list, which waits for its
 * state, asks with the result.
 */
import { filterTabs, presetTabs } from './filter'
import { baseReply, rowId, rowItem } from './records'

const SCRIPT = '/house_search.php'

/** New homes, filtered by what the page's address asks for and what the user chooses. */
export function useHouses({ text }: Pick<ReturnType<typeof usePage>, 'text'>) {
  const [keys, stype] = [text('keys'), text('stype')]

  const { reply: base, state } = useReply(SCRIPT, { ac: 'list_base', stype }, baseReply, {
    // filter is declared further below, so this must not run before the set-up is through.
    onReply: () => presetTabs(filter.tabs, base.value, text),
  })

  const filter = useFilter(filterTabs(base))
  const about = () => ({ ac: text('ac') || 'all', keys, stype, phone: getCache('wxPhone') })
  const list = usePagedList(SCRIPT, () => ({ ...about(), labels: itemChecked(base.value.hotLabel) }), { list: [rowItem], total_page: 0 }, {
    after: state,
    filter,
    known: rowId,
    onAsk(_, fields) {
      // Records just what was filtered by: the fields of about and empty values are left out,
      // while "0" stays.
      const obj_content = Object.fromEntries(Object.entries(fields).filter(([name, value]) => !(name in about()) && !isEmptys(value)))
      setUserActions({ type: 1, hid: 0, act_type: 'housefilter', obj_type: '', obj_id: 0, obj_content })
    },
  })

  function chooseLabel(index: number) {
    // Labels lie outside the tabs, so the filter has to be applied by hand after a change.
    base.value.hotLabel = toggleSelect(base.value.hotLabel, index)
    filter.apply()
  }

  return { keys, stype, base, state, filter, list, chooseLabel }
}
