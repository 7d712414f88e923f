/*
 * Tries the form patterns and the test for emptiness on values at their edges, such as one
 * character too few or a leading zero.
 */
import { expect, test } from 'vitest'
import { checkNumber, floatReg, idNumberReg, intReg, isEmptys, nameReg, nickReg, passReg, phoneReg } from './rules'

// `checkNumber` is a function, so it is wrapped in an object with `test` to be called like the
// patterns.
test.each([
  ['phoneReg', phoneReg, ['13800000001', '19912345678'], ['1380000000', '10800000001', '138000000011', '23800000001', ' 13800000001']],
  ['nameReg', nameReg, ['王芳', '买买提艾力'], ['王', '王Fang', '一二三四五六七']],
  ['passReg', passReg, ['abcd1234'], ['abcd123', 'abcd 1234', 'abcd_1234', 'a'.repeat(17)]],
  ['nickReg', nickReg, ['小王_a-1'], ['王', '小王!']],
  ['floatReg', floatReg, ['0.5', '007', '12.25', '3'], ['.5', '1.', '1.234', '-1', '']],
  ['intReg', intReg, ['1', '20'], ['0', '05', '1.5', '-1']],
  ['idNumberReg', idNumberReg, ['1'.repeat(15), '1'.repeat(18), `${'1'.repeat(17)}x`, `${'1'.repeat(17)}X`], ['1'.repeat(16), '1'.repeat(17), `${'1'.repeat(14)}X`]],
  ['checkNumber', { test: checkNumber }, ['-12', '0', '30'], ['012', '-0', '1.5', '']],
])('%s', (_, rule, accepted, rejected) => {
  // One comparison covers both lists: a wrongly rejected text is missing from the result, and a
  // wrongly accepted one is left over at its end.
  expect([...accepted, ...rejected].filter(text => rule.test(text))).toEqual(accepted)
})

test('what counts as empty', () => {
  expect([null, undefined, '', '  ', '\n', 'null', 'NULL', 'undefined'].every(value => isEmptys(value))).toBe(true)
  // Only the exact spellings count as empty words, so 'Null' is a text like others.
  expect([0, '0', [], {}, false, 'Null', ' a '].some(value => isEmptys(value))).toBe(false)
  expect([0, '0'].every(value => isEmptys(value, true))).toBe(true)
  expect([1, '00', [], false].some(value => isEmptys(value, true))).toBe(false)
})
