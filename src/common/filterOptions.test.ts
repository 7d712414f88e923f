/*
 * Checks how a touch changes the choice in a filter list, how the choice is read out, and what a
 * typed price range is told. `list` builds options with given places checked and `chosen` turns a
 * result back into places, so the cases compare plain indexes. The price cases pick a preset by
 * its key and compare messages, where an empty text means that the range passes.
 */
import { expect, test } from 'vitest'
import {
  firstChecked, guardedSelect, itemChecked, multipleChange, multipleSelect,
  namesChecked, preselect, resetItem, singleChange, singleSelect, toggleSelect, type FilterRule,
} from './filterOptions'
import { checkPriceRange, priceRanges, priceRangeText } from './priceRange'

/** Options with the values 0, 1, 2 …, of which those in `chosen` are checked. */
const list = (chosen: number[] = [], values: (string | number)[] = [0, 1, 2, 3]) => values.map((value, index) => ({ name: `第${index}`, value, checked: chosen.includes(index) }))
/**
 * `flatMap` drops the empty arrays of unchecked options; place 0 survives because `checked` is
 * tested, not the index.
 */
const chosen = (options: { checked: boolean }[]) => options.flatMap(({ checked }, index) => (checked ? index : []))

// The last case of the two final rules sets them apart: touching the only choice, 2, leaves
// `multipleSelect` with none, while `guardedSelect` falls back to 0.
test.each<[string, FilterRule, [before: number[], touch: number, after: number[]][]]>([
  ['singleSelect', singleSelect, [[[], 2, [2]], [[1], 2, [2]], [[2], 2, [2]]]],
  ['singleChange', singleChange, [[[1], 2, [2]], [[2], 2, []]]],
  ['toggleSelect', toggleSelect, [[[0], 2, [0, 2]], [[0, 2], 0, [2]]]],
  ['multipleSelect', multipleSelect, [[[0], 2, [2]], [[2], 1, [1, 2]], [[1, 2], 0, [0]], [[0], 0, [0]], [[2], 2, []]]],
  ['guardedSelect', guardedSelect, [[[0], 2, [2]], [[1, 2], 0, [0]], [[0], 0, [0]], [[2], 2, [0]]]],
])('%s', (_, rule, cases) => {
  expect(cases.map(([before, touch]) => chosen(rule(list(before), touch)))).toEqual(cases.map(([, , after]) => after))
})

test('a guarded list begins with "any" only when the first value says nothing', () => {
  // Takes away the only choice, so the result shows whether the first option steps in.
  const touched = (first: string | number) => chosen(guardedSelect(list([1], [first, 1]), 1))
  expect([0, '0', '', 7].map(touched)).toEqual([[0], [0], [0], []])
  // With 7 as its value the first option is an ordinary one: touching it adds it to the choice
  // instead of replacing it.
  expect(chosen(guardedSelect(list([1], [7, 1]), 0))).toEqual([0, 1])
})

test('reads out what is chosen, in the order of the list', () => {
  expect([itemChecked(list([3, 1])), namesChecked(list([3, 1])), firstChecked(list([3, 1]))]).toEqual(['1,3', '第1、第3', 1])
  expect([itemChecked(list()), namesChecked(list()), firstChecked(list())]).toEqual(['', '', ''])
})

test('chooses by value, where a number equals its text', () => {
  expect(chosen(multipleChange(list([0]), ['3', 1]))).toEqual([1, 3])
  // 'gone' matches nothing, so index -1 is raised to 0; '' keeps the choice at 2, but '0' counts
  // as a value and selects place 0.
  expect(['3', 'gone', '', '0'].map(value => chosen(preselect(list([2]), value)))).toEqual([[3], [0], [2], [0]])
  expect([chosen(resetItem(list([2]))), chosen(resetItem(list([2]), true)), resetItem([], true)]).toEqual([[], [0], []])
})

// The order of the checks differs by preset: 90000 to 50000 is told the wrong order under
// `houseUnit`, but the limit under `houseMap`.
test.each<[keyof typeof priceRanges, [min: string, max: string, told: string][]]>([
  ['houseUnit', [['', '', '请输入最小单价(元)'], ['1', ' ', '请输入最大单价(元)'], ['0', '30000', ''], ['0', '30001', '单价不能超过3万元'], ['90000', '50000', '请输入正确的价格区间']]],
  ['houseTotal', [['', '9', '请输入最小总价(万元)'], ['50', '801', '总价不能超过800万'], ['50', '800', ''], ['12.5', '12', ''], ['x', '9', '请输入正确的价格区间']]],
  ['houseMap', [['90000', '50000', '单价不能超过3万元'], ['500', '100', '请输入正确的价格区间']]],
  ['esfList', [['1', '2000', ''], ['0', '9', '总价单位为万元'], ['2001', '9', '总价单位为万元'], ['9', '8', '请输入正确的总价区间'], ['50', 'abc', '请输入正确的总价区间'], ['1.2.3', '90', '请输入正确的总价区间'], ['1.5', '3', '']]],
  ['esfDujia', [['1', '', '请输入最高总价!'], ['9', '8', '请输入正确的总价区间!']]],
  ['esfRank', [['', '8', '请输入最低价格'], ['1', '2001', '价格单位为万元'], ['9', '8', '请输入正确的价格区间']]],
  ['esfHouse', [['999', '2000', '均价范围为1000-30000元'], ['1000', '30000', '']]],
])('a typed range of %s', (use, cases) => {
  expect(cases.map(([min, max]) => checkPriceRange(priceRanges[use], min, max))).toEqual(cases.map(([, , told]) => told))
})

test('the bar shows a range as it was typed', () => {
  // The leading zero of "080" shows that the texts are joined without becoming numbers.
  expect(priceRangeText(priceRanges.houseTotal, '12.5', '080')).toBe('12.5-080万')
})
