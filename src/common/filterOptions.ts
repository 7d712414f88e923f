import { isEmptys } from './rules'

/** An option of a filter list: the server's, or one that a page writes itself. */
export interface FilterOption {
  name: string
  value: string | number
  checked: boolean
}

/** The shape of an option in a reply; `checked` comes as the server has set it. */
export const filterOption = { name: '', value: '', checked: false }

/** An option that narrows nothing: it has no value, or is called so. */
export const isAny = ({ name, value }: FilterOption) => name === '不限' || isEmptys(value, true)

/** What a touch of the option at `index` makes of its list. */
export type FilterRule = <Option extends FilterOption>(list: readonly Option[], index: number) => Option[]

const check = <Option extends FilterOption>(list: readonly Option[], isChecked: (option: Option, index: number) => boolean) =>
  list.map((option, index) => ({ ...option, checked: isChecked(option, index) }))

/** The first option is "any" when its value says nothing. */
const startsWithAny = (list: readonly FilterOption[]) => ['', '0'].includes(String(list[0]?.value))

/** One option; a second touch leaves it chosen. */
export const singleSelect: FilterRule = (list, index) => check(list, (_, at) => at === index)

/** One option, or none after a second touch. */
export const singleChange: FilterRule = (list, index) => check(list, ({ checked }, at) => at === index && !checked)

/** Each option for itself. */
export const toggleSelect: FilterRule = (list, index) => check(list, ({ checked }, at) => (at === index) !== checked)

/** Several options, or the first, which stands for any. The last one may be taken away, and then none is chosen. */
export const multipleSelect: FilterRule = (list, index) =>
  index === 0 ? singleSelect(list, 0) : check(list, ({ checked }, at) => at !== 0 && (at === index) !== checked)

const anyPlace = (list: readonly FilterOption[]) => list.findIndex(({ value }) => isEmptys(value, true))

/** Several options, or the one without a value, wherever it stands, if there is one. */
export const multipleOrAny: FilterRule = (list, index) => {
  const any = anyPlace(list)
  return index === any ? singleSelect(list, index) : check(list, ({ checked }, at) => at !== any && (at === index) !== checked)
}

/** Chooses the option without a value again, and no other one. */
export const resetToAny = <Option extends FilterOption>(list: readonly Option[]) => singleSelect(list, anyPlace(list))

/** Several options, or any, which is chosen again when no other is left. A list without an "any" has options only. */
export const guardedSelect: FilterRule = (list, index) => {
  if (!startsWithAny(list)) return toggleSelect(list, index)
  const next = multipleSelect(list, index)
  return next.some(({ checked }) => checked) ? next : resetItem(next, true)
}

/** Chooses exactly the options with these values. */
export const multipleChange = <Option extends FilterOption>(list: readonly Option[], values: readonly (string | number)[]) => {
  const chosen = values.map(String)
  return check(list, ({ value }) => chosen.includes(String(value)))
}

/** Takes every choice away; the first option may stand in their place. */
export const resetItem = <Option extends FilterOption>(list: readonly Option[], keepFirst = false) => check(list, (_, index) => keepFirst && index === 0)

/** The place of the option with a value, also when one is a text and the other a number; -1 when there is none. */
export const optionIndex = (list: readonly FilterOption[], value: string | number) => list.findIndex(option => String(option.value) === String(value))

/** Chooses what an address asks for, or the first option when there is no such one. An address that asks for nothing leaves the server's choice. */
export const preselect = <Option extends FilterOption>(list: readonly Option[], value: string | number) =>
  isEmptys(value) ? [...list] : singleSelect(list, Math.max(0, optionIndex(list, value)))

const chosenOf = <Option extends FilterOption>(list: readonly Option[]) => list.filter(({ checked }) => checked)

/** The chosen values, as the server reads them. */
export const itemChecked = (list: readonly FilterOption[]) => chosenOf(list).map(({ value }) => value).join()
/** The value of a list with one choice. */
export const firstChecked = (list: readonly FilterOption[]) => chosenOf(list)[0]?.value ?? ''
/** The option itself; the first when none is chosen. */
export const chosenOption = <Option extends FilterOption>(list: readonly Option[]) => chosenOf(list)[0] ?? list[0]
/** The chosen names, as the user reads them. */
export const namesChecked = (list: readonly FilterOption[], between = '、') => chosenOf(list).map(({ name }) => name).join(between)
