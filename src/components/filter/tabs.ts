import { computed, reactive, ref, toRefs, type Ref } from 'vue'
import { firstChecked, itemChecked, multipleSelect, resetItem, singleChange, singleSelect, toggleSelect, type FilterOption, type FilterRule } from '@/common/filterOptions'
import { showToastNone } from '@/common/messages'
import { checkPriceRange, priceRangeText, type PriceRange } from '@/common/priceRange'
import { isEmptys } from '@/common/rules'

/*
 * The tabs of a filter bar, see `useFilter`. Each is made of the reply that holds its lists, and of data. What is touched
 * in its panel changes the choice; the page hears of it by the filter's `apply()`.
 */

type Lists<List extends string> = Ref<Record<NoInfer<List>, FilterOption[]>>
type Fields = Record<string, string | number>

const optionsOf = <List extends string>(lists: Lists<List>, list: List) =>
  computed({ get: (): FilterOption[] => lists.value[list], set: options => (lists.value[list] = options) })

interface ChoiceData<List extends string> {
  name: string
  /** What the tab says once the first option is taken, where that isn't its name; a function where the portal words it, which the tab says from the start. */
  any?: string | (() => string)
  /** The option without a value stands for any, wherever it is; by default the first one does. */
  byValue?: boolean
  /** The tab keeps its name, whatever is chosen. */
  keepsName?: boolean
  /** The tab sorts, and is an icon. */
  sorts?: boolean
  /** Requests say nothing of it until something has been chosen. */
  late?: boolean
  /** Where the options come from. Of several kinds one is chosen beside the options. */
  kinds: {
    name?: string
    list: List
    /** What may be typed in place of the options. */
    range?: PriceRange
    /** The server's choice is sent, but nothing is offered. */
    hidden?: boolean
  }[]
  /** What a request says; `kind` counts from 1. */
  fields: (choice: { value: string | number; kind: number; min: string; max: string }) => Fields
  /** A kind has been touched, be it the same again. */
  onKind?: (kind: number) => void
}

/** One option, which counts at once. */
export function choiceTab<List extends string>(lists: Lists<List>, { name, any = name, byValue = false, keepsName = false, sorts = false, late = false, kinds, fields, onKind }: ChoiceData<List>) {
  const noRange = { min: '', max: '' }
  /** What stands in the fields counts only once it is confirmed. */
  const untyped = { ...noRange, confirmed: noRange }
  const anyText = () => (typeof any === 'function' ? any() : any)
  const state = reactive({ text: name, kind: 1, silent: late, ...untyped })
  const current = computed(() => kinds[state.kind - 1]!)
  const reset = (keepFirst: boolean) => kinds.forEach(({ list }) => (lists.value[list] = resetItem(lists.value[list], keepFirst)))

  function choose(index: number) {
    const { list } = current.value
    const options = singleSelect(lists.value[list], index)
    const option = options[index]
    if (!option) return
    reset(true)
    lists.value[list] = options
    const isAny = byValue ? isEmptys(option.value, true) : index === 0
    Object.assign(state, { text: isAny ? anyText() : option.name, silent: false, ...untyped })
  }

  /** Takes the typed range. False when it can't be one, which the user is told. */
  function takeRange() {
    const { range } = current.value
    const fault = range && checkPriceRange(range, state.min, state.max)
    if (fault) showToastNone(fault)
    if (!range || fault) return false
    state.text = priceRangeText(range, state.min, state.max)
    state.confirmed = { min: state.min, max: state.max }
    reset(range.keepFirst)
    return true
  }

  return reactive({
    type: 'choice' as const,
    sorts,
    kinds,
    ...toRefs(state),
    text: computed(() => (keepsName ? name : typeof any === 'function' && state.text === name ? any() : state.text)),
    chosen: computed(() => ![name, anyText()].includes(state.text)),
    range: computed(() => current.value.range),
    options: computed((): FilterOption[] => (current.value.hidden ? [] : lists.value[current.value.list])),
    choose,
    /** Offers another kind's options; the tab's text and the choices stay. */
    changeKind(kind: number) {
      Object.assign(state, { kind, ...untyped })
      onKind?.(kind)
    },
    takeRange,
    clear() {
      reset(true)
      Object.assign(state, { text: name, kind: 1, ...untyped })
    },
    request: () => (state.silent ? {} : fields({ kind: state.kind, value: firstChecked(lists.value[current.value.list]), ...state.confirmed })),
  })
}

interface SeveralData<List extends string> {
  name: string
  list: List
  field: string
  /** What the tab says to more than one option; their names by default. */
  several?: (names: string[]) => string
  /** The first option alone is named, too. */
  namesAny?: boolean
  /** What is sent; by default all values that are chosen. */
  read?: (options: FilterOption[]) => string
}

/** Several options of a list, or its first, which stands for any. They count once they are confirmed. */
export function severalTab<List extends string>(lists: Lists<List>, { name, list, field, several = names => names.join('、'), namesAny = false, read = itemChecked }: SeveralData<List>) {
  const text = ref(name)
  const options = optionsOf(lists, list)

  return reactive({
    type: 'several' as const,
    text,
    chosen: computed(() => text.value !== name),
    options,
    choose: (index: number) => void (options.value = multipleSelect(options.value, index)),
    /** Lets the tab say what is chosen. */
    confirm() {
      const names = options.value.flatMap(option => (option.checked ? option.name : []))
      text.value = names.length > 1 ? several(names) : names.find(one => namesAny || one !== '不限') || name
    },
    clear() {
      options.value = resetItem(options.value, true)
      text.value = name
    },
    request: (): Fields => ({ [field]: read(options.value) }),
  })
}

interface SchoolsData<List extends string> {
  name: string
  list: List
  field: string
  /** Another kind leaves the tab's text as it is. */
  keepsText?: boolean
}

type SchoolKinds<List extends string> = Ref<Record<NoInfer<List>, { name: string; data: FilterOption[] }[]>>

/** One option among several kinds, which come with the reply. Each kind keeps its own choice, and that of the kind in view counts. */
export function schoolsTab<List extends string>(lists: SchoolKinds<List>, { name, list, field, keepsText = false }: SchoolsData<List>) {
  const state = reactive({ text: name, kind: 1 })
  const kinds = computed((): { name: string; data: FilterOption[] }[] => lists.value[list])
  const options = computed(() => kinds.value[state.kind - 1]?.data ?? [])

  function choose(index: number) {
    const kind = kinds.value[state.kind - 1]
    if (!kind) return
    kind.data = singleSelect(kind.data, index)
    const school = kind.data[index]?.name ?? ''
    state.text = index ? (school.length > 4 ? `${school.slice(0, 4)}.` : school) : name
  }

  return reactive({
    type: 'schools' as const,
    ...toRefs(state),
    kinds,
    options,
    chosen: computed(() => state.text !== name),
    choose,
    changeKind: (kind: number) => void Object.assign(state, { kind, text: keepsText ? state.text : name }),
    clear() {
      kinds.value.forEach(kind => (kind.data = resetItem(kind.data, true)))
      Object.assign(state, { text: name, kind: 1 })
    },
    request: (): Fields => ({ [field]: firstChecked(options.value) }),
  })
}

interface GroupsData<List extends string> {
  name: string
  groups: {
    name: string
    list: List
    field: string
    /** What a touch does; by default each option is for itself. */
    rule?: FilterRule
    /** What is sent; by default the one option of a `singleChange` or `singleSelect`, else all that are chosen. */
    read?: (options: FilterOption[]) => string | number
  }[]
  /** What the tab says after a search; by default it keeps its text. `pressed`: its own "确定" comes before that search. */
  says?: (now: { text: string; hasChoice: boolean; pressed: boolean }) => string
  /** The tab doesn't show that it has choices. */
  plain?: boolean
  /** Only its own "确定" makes the choices count. "重置" puts the first ones back, and searches for nothing. */
  late?: boolean
}

/** Groups of options, which count once they are confirmed. */
export function groupsTab<List extends string>(lists: Lists<List>, data: GroupsData<List>) {
  const text = ref(data.name)
  const groups = data.groups.map(({ name, list, field, rule = toggleSelect, read = [singleChange, singleSelect].includes(rule) ? firstChecked : itemChecked }) =>
    reactive({ name, rule, options: optionsOf(lists, list), request: (): Fields => ({ [field]: read(lists.value[list]) }) }),
  )
  const hasChoice = computed(() => groups.some(({ options }) => options.some(({ checked }) => checked)))
  const now = (): Fields => Object.assign({}, ...groups.map(group => group.request()))
  const confirmed = ref<Fields>({})
  const counts = computed(() => (data.late ? Object.values(confirmed.value).some(value => !isEmptys(value, true)) : hasChoice.value))

  return reactive({
    type: 'groups' as const,
    late: data.late,
    text,
    chosen: computed(() => !data.plain && (text.value !== data.name || (!data.says && counts.value))),
    groups,
    /** Called by every `apply()`. */
    confirm(pressed = false) {
      text.value = data.says?.({ text: text.value, hasChoice: hasChoice.value, pressed }) ?? text.value
      if (pressed) confirmed.value = now()
    },
    clear() {
      groups.forEach(group => (group.options = resetItem(group.options, group.rule === singleSelect)))
      text.value = data.name
    },
    request: (): Fields => (data.late ? confirmed.value : now()),
  })
}

export type ChoiceTab = ReturnType<typeof choiceTab>
export type SeveralTab = ReturnType<typeof severalTab>
export type GroupsTab = ReturnType<typeof groupsTab>
export type SchoolsTab = ReturnType<typeof schoolsTab>
export type FilterTab = ChoiceTab | SeveralTab | GroupsTab | SchoolsTab
