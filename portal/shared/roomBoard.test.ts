/*
 * Walks through both room selection systems by their requests, taking ids from the addresses that
 * earlier answers contain, as a page would. The first test checks that links lead to known pages
 * and that labels match the rooms; the second watches rooms being sold.
 */
import { expect, test } from 'vitest'
import { findRoute } from '../../src/routes'
import { ask } from '../testing'

const queryOf = (address: string) => Object.fromEntries(new URLSearchParams(address.split('?')[1]))
/**
 * Routes are looked up without the leading slash and without the query.
 */
const isPage = (address: string) => findRoute(address.slice(1).split('?')[0] ?? '') !== undefined

test('from the list to a project and its board, whose labels fit its rooms in every unit', async () => {
  const { body: { house } } = await ask('/xuanfang_home.php', { ac: 'index', types: '' })
  const { body: { info, photo_list } } = await ask('/xuanfang_home.php', { ac: 'detail', ...queryOf(house[0].url) })
  expect([house[0].url, info.xuanfang_url, info.loudong_url, ...photo_list.map(({ url }: { url: string }) => url)].filter(url => !isPage(url))).toEqual([])
  // The detail page may show a board cut short, so its rows are compared with the floor labels of
  // that same answer.
  expect(info.xuanfang_roomlist).toHaveLength(info.xuanfang_danyuan[0].floorgroup.length)

  const board = queryOf(info.xuanfang_url)
  const { body: { loudong } } = await ask('/xuanfang_home.php', { ac: 'room_base', ...board })
  // The second building is taken, so that an answer which falls back to the first one can show up
  // as a mismatch.
  const fields = { ...board, loudong: loudong[1].value }
  const { body: { danyuan } } = await ask('/xuanfang_home.php', { ac: 'room_danyuan', ...fields })
  for (const { value, floorgroup, roomgroup } of danyuan) {
    const { body: { resultList } } = await ask('/xuanfang_home.php', { ac: 'room_list', ...fields, danyuan: value })
    // This compares two things at once: as many rows as floor labels, and in each row as many
    // rooms as room labels.
    expect(resultList.map(({ list }: { list: object[] }) => list.length)).toEqual(floorgroup.map(() => roomgroup.length))
  }
})

test('while somebody watches, free rooms are sold one by one and stay sold', async () => {
  const { body: { house } } = await ask('/xuanfang_ljy.php', { ac: 'index' })
  const free = async () => {
    const { body } = await ask('/xuanfang_ljy.php', { ac: 'room_list', ...queryOf(house[0].url), loudong: '', danyuan: '' })
    return body.resultList.flatMap(({ list }: { list: { fanghao: string; room_state: number }[] }) =>
      list.filter(room => room.room_state === 0).map(room => room.fanghao))
  }
  const counts: number[] = []
  for (let looks = 0; looks < 30; looks++) counts.push((await free()).length)
  expect(counts.at(-1)).toBeLessThan(counts[0] ?? 0)
  // From one look to the next the count may stay or drop by one: 12, 11, 11 passes, while 12, 10
  // or a rise fails. The first look has nothing before it to compare with.
  expect(counts.every((count, look) => !look || [0, 1].includes((counts[look - 1] ?? 0) - count))).toBe(true)
})
