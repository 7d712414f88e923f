/*
 * Checks that raw replies take the shape of their declared defaults, and that a count can be
 * raised by one. Each table row holds a name, a shape, a raw value and the expected result, and
 * one body runs them all through `fill`. Several shapes are built with the marker helpers, so
 * those rows cover both making a mark and reading it.
 */
import { expect, test } from 'vitest'
import { alsoNamed, asCame, fill, keyed, oneMore, optional, standingList, tally } from './fill'

// With other names, the first defined one wins: `text` and `saletext` are absent, so `words`
// supplies `text`, and `words` itself stays in the result. A tally of "1.2万" isn't numeric and
// stays, "12" becomes 12, and a missing one reads 0.
test.each<[string, unknown, unknown, unknown]>([
  ['a number that came as text', { price: 0 }, { price: '12800' }, { price: 12800 }],
  ['a text that came as number', { price: '' }, { price: 12800 }, { price: '12800' }],
  ['flags in every form', [true], [1, '1', 'true', true, 0, '0', '', false], [true, true, true, true, false, false, false, false]],
  ['what is missing or can not be converted', { n: 3, s: 'x', on: true }, { n: 'many', s: null }, { n: 3, s: 'x', on: true }],
  ['rows, each with its defaults', { list: [{ id: 0, name: '' }] }, { list: [{ id: '5' }, null] }, { list: [{ id: 5, name: '' }, { id: 0, name: '' }] }],
  ['a keyed set in place of a list, and the reverse', { list: [{ id: 0 }], info: { id: 7 } }, { list: { a: { id: 1 } }, info: [] }, { list: [{ id: 1 }], info: { id: 7 } }],
  ['fields that are not declared', { id: 0 }, { id: 1, more: [1] }, { id: 1, more: [1] }],
  ['values that stay as they came', { a: asCame, b: asCame, c: asCame }, { a: 0, b: false }, { a: 0, b: false, c: undefined }],
  ['records that may be missing', { a: optional({ id: 0 }), b: optional({ id: 0 }) }, { a: { id: '2' } }, { a: { id: 2 }, b: undefined }],
  ['lists that may be missing', { a: optional([{ id: 0 }]), b: optional([{ id: 0 }]), c: optional(['']) }, { a: [{ id: '2' }], c: [] }, { a: [{ id: 2 }], b: undefined, c: [] }],
  ['lists that stand until others come', { a: standingList({ id: 0 }, [{ id: 1 }]), b: standingList({ id: 0 }, [{ id: 1 }]) }, { b: [] }, { a: [{ id: 1 }], b: [] }],
  ['one text in place of a list', { thumb: [''], tags: [''], list: [{ id: 0 }] }, { thumb: 'a.png', tags: '', list: 'none' }, { thumb: ['a.png'], tags: [], list: [] }],
  ['fields by their other names', { ...alsoNamed({ text: '', tag: '' }, { text: ['saletext', 'words'] }), n: 0 }, { words: '在售', tag: 'x' }, { words: '在售', text: '在售', tag: 'x', n: 0 }],
  ['other names of records that lie in others', { ...alsoNamed({ ...alsoNamed({ a: 0 }, { a: ['A'] }), b: 0 }, { b: ['B'] }), ...alsoNamed({ c: 0 }, { c: ['C'] }) }, { A: 1, B: 2, C: 3 }, { A: 1, B: 2, C: 3, a: 1, b: 2, c: 3 }],
  ['counts, which may be in words', { a: tally, b: tally, c: tally }, { a: '1.2万', b: '12' }, { a: '1.2万', b: 12, c: 0 }],
  ['records whose names are data', { a: keyed({ n: 0 }), b: keyed({ n: 0 }) }, { a: { x: { n: '1' } }, b: [{ n: 2 }] }, { a: { x: { n: 1 } }, b: { 0: { n: 2 } } }],
])('fills %s', (_, shape, value, filled) => {
  // `toEqual` treats an undefined key like an absent one, so the rows expecting undefined don't
  // prove that the key exists.
  expect(fill(shape, value)).toEqual(filled)
})

test('one more is reckoned where a count is a number, also as text; one in words stays', () => {
  // Only pure digits are reckoned: '' stays '' instead of becoming 1, although `Number('')` is 0.
  expect(['1.2万', '60', 60, ''].map(oneMore)).toEqual(['1.2万', 61, 61, ''])
})
