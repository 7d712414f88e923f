/*
 * Builds the three menus that narrow a person's own shops and hands them to the filter. All tabs
 * read the two refs `told` and `lists`, so they follow the reply that `take` puts there.
 * Publishing and refresh time shut each other out, since choosing in one empties the other.
 */
import { choiceTab } from '@/components/filter/tabs'
import { menus, type MenuName } from './records'

/** What own shops can be narrowed by. The first list tells it. */
export function useMenus(onApply: () => void) {
  const told = ref(fill(menus, {}))
  const lists = ref({ search_status: told.value.search_status.list, search_create: told.value.search_create.list, search_ref: told.value.search_ref.list })

  function tab(name: MenuName) {
    // A checked row marks its tab only with `showactive` 1; otherwise the title stays.
    const isActive = () => lists.value[name].some(({ checked, showactive }) => checked && showactive === 1)
    const title = () => told.value[name].title
    return choiceTab(lists, {
      name: title,
      from: name,
      field: ({ value }) => ({ [`${name}_value`]: value || '0' }),
      says: ({ names }) => (isActive() ? names.join() : title()),
      marks: isActive,
    })
  }
  const tabs = { search_status: tab('search_status'), search_create: tab('search_create'), search_ref: tab('search_ref') }

  /** A time of publishing and one of the last refresh don't go together. */
  for (const [one, other] of [['search_create', 'search_ref'], ['search_ref', 'search_create']] as const) {
    // Kept before it is replaced, or the new `choose` would call itself without end.
    const { choose } = tabs[one]
    tabs[one].choose = index => {
      choose(index)
      if (!tabs[one].chosen) return
      tabs[other].clear()
      lists.value[other] = resetToAny(lists.value[other])
    }
  }

  return {
    filter: useFilter(tabs, onApply),
    /** The names of those that don't stand there. */
    hidden: computed(() => Object.entries(told.value).flatMap(([name, { title, close }]) => (close || !title ? [name] : []))),
    take(reply: typeof menus) {
      // Once a status title is held, later replies are dropped, so they can't overwrite choices.
      if (told.value.search_status.title) return
      told.value = reply
      lists.value = { search_status: reply.search_status.list, search_create: reply.search_create.list, search_ref: reply.search_ref.list }
    },
  }
}
