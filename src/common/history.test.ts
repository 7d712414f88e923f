/*
 * Stores a history list as JSON, adds one value and compares the whole list that is left; the last
 * test checks the unread badge of a tab.
 */
import { expect, test } from 'vitest'
import { tabBar } from '@/frame/tabBar'
import { setTabBarBadge } from './badges'
import { setHistory } from './history'
import { getStorageList } from './storage'

const full = Array.from({ length: 15 }, (_, at) => at + 1)

// A full list loses its first entry before the value is looked for. So 1 is no longer found among
// 2 to 15 and goes last, while 7 is found and nothing is written.
test.each([
  ['a new value goes last', [1, 2], 3, [1, 2, 3]],
  ['a known value keeps its place', [1, 2, 3], 1, [1, 2, 3]],
  ['a text is another value than its number', [5], '5', [5, '5']],
  ['a full list drops its oldest', full, 99, [...full.slice(1), 99]],
  ['a full list stays when it holds the value', full, 7, full],
  ['a full list moves its oldest to the end', full, 1, [...full.slice(1), 1]],
])('%s', (_, before, value, after) => {
  localStorage.setItem('house_history', JSON.stringify(before))
  setHistory('house', value)
  expect(getStorageList('house_history')).toEqual(after)
})

// The 27 characters before the 2000 exceed the limit, so `setHistory` returns before it writes.
test('attack: links with long addresses fill the storage, and no login is kept any more', () => {
  setHistory('url', `/pagesA/index/zt_detail?id=${'x'.repeat(2000)}`)
  expect(localStorage).toHaveLength(0)
})

test('a list that can\'t be read begins anew', () => {
  localStorage.setItem('house_history', '{"a":')
  setHistory('house', 1)
  expect(getStorageList('house_history')).toEqual([1])
})

test.each([[150, '99+'], ['7', '7'], [0, undefined], ['', undefined]])('%o unread messages show as %s', (count, badge) => {
  setTabBarBadge(count)
  expect(tabBar.badges[2]).toBe(badge)
})
