/*
 * Runs the three trays against lists written straight into storage, and checks both the answer of
 * `add` and the list left behind. Only the toast is mocked, so reading, limits and order are the
 * real ones.
 */
import { describe, expect, it, vi } from 'vitest'
import { setStorage } from '@/platform/storage'
import { houseTray, saleTray, unitsTray } from './trays'

vi.mock('./messages', () => ({ showToastNone: vi.fn() }))

const many = (count: number) => Array.from({ length: count }, (_, index) => String(index))
/**
 * Goes round `add`, so a list may hold what the tray itself would not have taken, such as a text
 * beside its number.
 */
const fill = (key: string, ids: unknown[]) => setStorage(key, JSON.stringify(ids))

describe('trays', () => {
  // A full newest-first tray drops its last id before it looks for duplicates. With "0" to "9"
  // stored, "9" is therefore "added" and moves to the front, while "3" is "there"; nothing is
  // written then, so the dropped "9" stays stored.
  it.each([
    ['projects', houseTray, 'housePk', ['1', '2'], '3', 'added', ['1', '2', '3']],
    ['floor plans', unitsTray, 'unitsPk', ['1', '2'], '3', 'added', ['3', '1', '2']],
    ['what is there already', unitsTray, 'unitsPk', ['1', '2'], '2', 'there', ['1', '2']],
    ['a number beside its text', houseTray, 'housePk', ['1'], 1, 'added', ['1', 1]],
    ['a 30th project', houseTray, 'housePk', many(29), 'x', 'added', [...many(29), 'x']],
    ['a 31st project', houseTray, 'housePk', many(30), 'x', 'refused', many(30)],
    ['an 11th floor plan', unitsTray, 'unitsPk', many(10), 'x', 'added', ['x', ...many(9)]],
    ['one that a full tray has', unitsTray, 'unitsPk', many(10), '3', 'there', many(10)],
    ['the oldest of a full tray', unitsTray, 'unitsPk', many(10), '9', 'added', ['9', ...many(9)]],
    ['a home that is there as a number', saleTray, 'usedHousePk', [5, 1], '5', 'there', [5, 1]],
    ['an 11th home', saleTray, 'usedHousePk', many(10), 'x', 'added', ['x', ...many(9)]],
    ['the oldest of ten homes', saleTray, 'usedHousePk', many(10), 9, 'added', [9, ...many(9)]],
  ] as const)('takes %s', (_, tray, key, before, id, how, after) => {
    // The copy turns the readonly tuple of `as const` into an array that `fill` accepts.
    fill(key, [...before])
    expect(tray.add(id)).toBe(how)
    expect(tray.ids()).toEqual(after)
  })

  it('removes the first id that reads the same', () => {
    // 12 matches the text "12" first, and only that one goes; the number 12 stays until it is
    // removed itself.
    fill('housePk', ['12', 7, 12])
    houseTray.remove(12)
    expect(houseTray.ids()).toEqual([7, 12])
    houseTray.remove('7')
    expect(houseTray.ids()).toEqual([12])
  })

  it('reads as empty when cleared or damaged', () => {
    fill('unitsPk', ['1'])
    expect(unitsTray.clear()).toBe(true)
    expect(unitsTray.ids()).toEqual([])
    setStorage('unitsPk', '{"1":')
    expect(unitsTray.ids()).toEqual([])
  })
})
