import { computed, reactive, ref, toRefs, toValue, type Component, type Ref } from 'vue'
import SortIcon from '~icons/ph/sort-ascending'
import type { FilterOption, FilterRule } from '@/common/filterOptions'
import type { PriceRange } from '@/common/priceRange'
import ChoicePanel from './ChoicePanel.vue'
import GroupsPanel from './GroupsPanel.vue'
import SeveralPanel from './SeveralPanel.vue'

type Fields = Record<string, string | number>

/**
 * A tab of a filter bar, see `useFilter`. The functions below make the usual ones, of the reply that holds their lists and of
 * data. A page may write its own as `reactive({ … })`, and replace any part of one that was made here.
 */
export interface FilterTab {
  /** What the bar says. */
  text: string
  /** Stands in place of the text, which is then only read out. */
  icon?: Component
  /** The tab stands out. */
  chosen: boolean
  /**
   * What opens below the bar. It gets the `tab`, and emits `apply` when what was touched in it shall count. A tab without a
   * panel is a switch: a touch turns `chosen` over.
   */
  panel?: Component
  /** What a request says of it. */
  request(): Fields
  /** Takes every choice away. */
  clear(): void
  /** Choices have been made to count, in this tab or in another one. */
  applied?(): void
}

/** What is chosen in a tab, for the words on the bar. */
export interface Choice {
  names: string[]
  /** That is nothing, or only what stands for any. */
  any: boolean
  /** What the tab has said so far. */
  text: string
}

interface Words {
  /** What the tab says while nothing is chosen; a function where the portal words it. */
  name: string | (() => string)
  /** What it says of a choice, where that isn't the usual: the chosen names, or for groups nothing new. */
  says?: (choice: Choice) => string | false | undefined
  /** Whether a choice makes it stand out; by default all but `any` do. */
  marks?: (choice: Choice) => boolean
}

const usually = ({ names, any }: Choice) => (any ? '' : names.join('、'))

/** The text and the mark of a tab, which change only when it is told of a choice. */
function wording({ name, says, marks = ({ any }) => !any }: Words, usual = usually) {
  /** Nothing is `said` while the tab says its name, which the portal may still change. */
  const state = reactive({ said: '', chosen: false })
  const text = computed({ get: () => state.said || toValue(name), set: said => (state.said = said === toValue(name) ? '' : said) })
  return {
    shown: { text, chosen: toRefs(state).chosen },
    tell(names: string[], any: boolean) {
      const choice = { names, any, text: text.value }
      text.value = says?.(choice) || usual(choice)
      state.chosen = marks({ ...choice, text: text.value })
    },
    forget: () => void Object.assign(state, { said: '', chosen: false }),
  }
}

const chosenOf = (options: FilterOption[]) => options.filter(({ checked }) => checked)
const namesOf = (options: FilterOption[]) => options.map(({ name }) => name)

/** They are made for these tabs, whose types would else go round in a circle. */
const panels: Record<'choice' | 'several' | 'groups', Component> = { choice: ChoicePanel, several: SeveralPanel, groups: GroupsPanel }
const sortIcon: Component = SortIcon

type Lists<List extends string> = Ref<Record<NoInfer<List>, FilterOption[]>>

const optionsOf = <List extends string>(lists: Lists<List>, list: List) =>
  computed({ get: (): FilterOption[] => lists.value[list], set: options => (lists.value[list] = options) })

interface Kind<List extends string> {
  name?: string
  list: List
  /** What may be typed in place of the options. */
  range?: PriceRange
  /** The server's choice is sent, but nothing is offered. */
  hidden?: boolean
}

interface ChoiceData<List extends string> extends Words {
  /** Where the options come from. Of several kinds one is chosen beside the options. */
  from: List | Kind<List>[]
  /** What a request says: a field's name, or a function. `kind` counts from 1. */
  field: string | ((choice: { value: string | number; kind: number; min: string; max: string }) => Fields)
  /** What a touch does; with `singleChange` a second one takes the choice back. */
  rule?: FilterRule
  /** The tab sorts, and is an icon. */
  sorts?: boolean
  /** A kind has been touched, be it the same again. */
  onKind?: (kind: number) => void
}

/** One option, which counts at once. */
export function choiceTab<List extends string>(lists: Lists<List>, { from, field, rule = singleSelect, sorts, onKind, ...words }: ChoiceData<List>) {
  const kinds: Kind<List>[] = typeof from === 'string' ? [{ list: from }] : from
  const noRange = { min: '', max: '' }
  /** What stands in the fields counts only once it is confirmed. */
  const untyped = { ...noRange, confirmed: noRange }
  const state = reactive({ kind: 1, ...untyped })
  const { shown, tell, forget } = wording(words)
  const current = computed(() => kinds[state.kind - 1]!)
  const reset = (keepFirst = rule === singleSelect) => kinds.forEach(({ list }) => (lists.value[list] = resetItem(lists.value[list], keepFirst)))
  /** What requests say is no longer what the tab tells of: the user has looked at another kind. */
  let isOld = false

  function say() {
    isOld = false
    const { list, range } = current.value
    const { min, max } = state.confirmed
    const [option] = chosenOf(lists.value[list])
    if (range && max) tell([priceRangeText(range, min, max)], false)
    else tell(option ? [option.name] : [], !option || isAny(option))
  }

  function choose(index: number) {
    const { list } = current.value
    const options = rule(lists.value[list], index)
    if (!options[index]) return
    reset()
    lists.value[list] = options
    Object.assign(state, untyped)
    say()
  }

  /** Takes the typed range. False when it can't be one, which the user is told. */
  function takeRange() {
    const { range } = current.value
    const fault = range && checkPriceRange(range, state.min, state.max)
    if (fault) showToastNone(fault)
    if (!range || fault) return false
    state.confirmed = { min: state.min, max: state.max }
    reset(range.keepFirst)
    say()
    return true
  }

  return reactive({
    ...shown,
    ...(sorts && { icon: sortIcon }),
    panel: panels.choice,
    kinds,
    ...toRefs(state),
    range: computed(() => current.value.range),
    options: computed((): FilterOption[] => (current.value.hidden ? [] : lists.value[current.value.list])),
    choose,
    /** Offers another kind's options. The choices stay, and so does the tab's text until the next search, for which this kind counts. */
    changeKind(kind: number) {
      isOld = true
      Object.assign(state, { kind, ...untyped })
      onKind?.(kind)
    },
    takeRange,
    applied: () => void (isOld && say()),
    clear() {
      isOld = false
      reset()
      Object.assign(state, { kind: 1, ...untyped })
      forget()
    },
    request(): Fields {
      const value = firstChecked(lists.value[current.value.list])
      return typeof field === 'string' ? { [field]: value } : field({ kind: state.kind, value, ...state.confirmed })
    },
  })
}

interface SeveralData<List extends string> extends Words {
  from: List
  field: string
  /** What is sent; by default all values that are chosen. */
  read?: (options: FilterOption[]) => string
}

/** Several options of a list, or its first, which stands for any. The tab tells of them once they are confirmed. */
export function severalTab<List extends string>(lists: Lists<List>, { from, field, read = itemChecked, ...words }: SeveralData<List>) {
  const options = optionsOf(lists, from)
  const { shown, tell, forget } = wording(words)

  return reactive({
    ...shown,
    panel: panels.several,
    options,
    choose: (index: number) => void (options.value = multipleSelect(options.value, index)),
    confirm() {
      const chosen = chosenOf(options.value)
      tell(namesOf(chosen), chosen.every(isAny))
    },
    clear() {
      options.value = resetItem(options.value, true)
      forget()
    },
    request: (): Fields => ({ [field]: read(options.value) }),
  })
}

type SchoolKinds<List extends string> = Ref<Record<NoInfer<List>, { name: string; data: FilterOption[] }[]>>

/** One option among several kinds, which come with the reply. Each kind keeps its own choice, and that of the kind in view counts. */
export function schoolsTab<List extends string>(lists: SchoolKinds<List>, { from, field, ...words }: Words & { from: List; field: string }) {
  const kind = ref(1)
  const kinds = computed((): { name: string; data: FilterOption[] }[] => lists.value[from])
  const options = computed(() => kinds.value[kind.value - 1]?.data ?? [])
  const { shown, tell, forget } = wording(words)

  function say() {
    const [school] = chosenOf(options.value)
    if (school) tell([school.name.length > 4 ? `${school.name.slice(0, 4)}.` : school.name], isAny(school))
  }

  return reactive({
    ...shown,
    panel: panels.choice,
    kind,
    kinds,
    options,
    choose(index: number) {
      const one = kinds.value[kind.value - 1]
      if (!one?.data[index]) return
      one.data = singleSelect(one.data, index)
      say()
    },
    changeKind(to: number) {
      kind.value = to
      tell([], true)
    },
    applied: say,
    clear() {
      kinds.value.forEach(one => (one.data = resetItem(one.data, true)))
      kind.value = 1
      forget()
    },
    request: (): Fields => ({ [field]: firstChecked(options.value) }),
  })
}

interface OptionGroup<List extends string> {
  /** The heading; a tab with one group does without. */
  name?: string
  list: List
  field: string
  /** What a touch does; by default each option is for itself. */
  rule?: FilterRule
  /** What is sent; by default the one option of a `singleChange` or `singleSelect`, else all that are chosen. */
  read?: (options: FilterOption[]) => string | number
}

/** A range that is typed, and sent as it is. */
interface RangeGroup {
  name: string
  unit: string
  fields: [min: string, max: string]
}

interface GroupsData<List extends string> extends Words {
  groups: (OptionGroup<List> | RangeGroup)[]
  /** What the button says that takes the choices away. */
  reset?: string
}

const rangeGroup = ({ name, unit, fields: [min, max] }: RangeGroup) => {
  const typed = ref({ min: '', max: '' })
  return reactive({
    name,
    unit,
    typed,
    names: computed((): string[] => []),
    any: computed(() => Object.values(typed.value).every(end => isEmptys(end, true))),
    clear: () => void (typed.value = { min: '', max: '' }),
    request: (): Fields => ({ [min]: typed.value.min, [max]: typed.value.max }),
  })
}

function optionGroup<List extends string>(
  lists: Lists<List>,
  { name = '', list, field, rule = toggleSelect, read = [singleChange, singleSelect].includes(rule) ? firstChecked : itemChecked }: OptionGroup<List>,
) {
  const options = optionsOf(lists, list)
  const chosen = computed(() => chosenOf(options.value))
  return reactive({
    name,
    rule,
    options,
    names: computed(() => namesOf(chosen.value)),
    any: computed(() => chosen.value.every(isAny)),
    clear: () => void (options.value = resetItem(options.value, [singleSelect, multipleSelect].includes(rule))),
    request: (): Fields => ({ [field]: read(options.value) }),
  })
}

/** Groups of options, and ranges to type, which count once they are confirmed. */
export function groupsTab<List extends string>(lists: Lists<List>, { groups: data, reset, ...words }: GroupsData<List>) {
  const groups = data.map(one => ('unit' in one ? rangeGroup(one) : optionGroup(lists, one)))
  const { shown, tell, forget } = wording({ marks: ({ any, text }) => !any || text !== toValue(words.name), ...words }, ({ text }) => text)

  return reactive({
    ...shown,
    panel: panels.groups,
    groups,
    reset,
    /** For a page that has to know of the panel's own "确定". */
    confirm: () => {},
    applied: () => tell(groups.flatMap(group => group.names), groups.every(group => group.any)),
    clear() {
      groups.forEach(group => group.clear())
      forget()
    },
    request: (): Fields => Object.assign({}, ...groups.map(group => group.request())),
  })
}

/** A switch. While it is on, requests say so. */
export const toggleTab = (text: string, field: string, chosen = false) =>
  reactive({
    text,
    chosen,
    request(): Fields {
      return this.chosen ? { [field]: 1 } : {}
    },
    clear() {
      this.chosen = false
    },
  })

export type ChoiceTab = ReturnType<typeof choiceTab>
export type SeveralTab = ReturnType<typeof severalTab>
export type GroupsTab = ReturnType<typeof groupsTab>
export type SchoolsTab = ReturnType<typeof schoolsTab>
