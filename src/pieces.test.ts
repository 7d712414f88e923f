/*
 * Keeps the written list of shared pieces in step with the code, and their descriptions present.
 */
import { expect, test } from 'vitest'
import { listOfPieces, pieces } from '../scripts/pieces'

test('the list of pieces is whole', () => expect(listOfPieces).toMatchFileSnapshot('../docs/pieces.md'))

test('every shared component, and every function that a page takes its tools or events from, says what it is for', () => {
  // Looks only at names that begin with "<", or with "use" or "on" before a capital.
  const silent = pieces.filter(({ name, says }) => /^(<|(use|on)[A-Z])/.test(name) && !says)
  expect(silent.map(({ folder, name }) => `${name} in ${folder}`)).toEqual([])
})
