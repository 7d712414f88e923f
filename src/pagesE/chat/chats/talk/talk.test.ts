/*
 * Checks the pure helpers of the chat without a page or a line to the server: how held and fetched
 * messages become one list, how a text is split into segments, and how a picture's size is
 * limited.
 */
import { expect, test } from 'vitest'
import { fill } from '@/common/fill'
import { segmentsOf } from './emoji'
import { joined } from './joined'
import { chatMessage } from './records'
import { fitted } from './useMessages'

const row = (id: number, isread = 0) => ({ ...fill(chatMessage, {}), id, isread })
const rows = (...ids: number[]) => ids.map(id => row(id))

// Columns: whole, held ids, latest ids, expected ids, expected since. In the fifth row no latest
// id is up to 3, so 1 to 3 go; 10 is above the last one, 9, and stays as the one that came since.
test.each([
  ['the first answer, and what came live before it', 0, [7, 8], [5, 6, 7], [5, 6, 7, 8], 1],
  ['old ones that were fetched stay', 4, [1, 2, 3, 4], [3, 4, 5], [1, 2, 3, 4, 5], 0],
  ['what was missed comes between', 4, [3, 4, 8], [4, 5, 6, 7, 8], [3, 4, 5, 6, 7, 8], 0],
  ['after a gap the list begins anew', 3, [1, 2, 3], [8, 9], [8, 9], 0],
  ['also when what has come since the break is in both', 3, [1, 2, 3, 9, 10], [8, 9], [8, 9, 10], 1],
  ['a conversation without messages', 0, [], [], [], 0],
])('one list: %s', (_, whole, held, latest, all, since) => {
  const list = joined(rows(...held), rows(...latest), whole)
  expect(list.rows.map(({ id }) => id)).toEqual(all)
  expect(list.since).toBe(since)
})

test('what has been read meanwhile is marked, and stays so', () => {
  // Marks only rise: message 3 keeps its 1 although the answer says 0.
  expect(joined([row(1), row(2), row(3, 1)], [row(1, 1), row(2), row(3)], 3).rows.map(({ isread }) => isread)).toEqual([1, 0, 1])
})

test('texts are taken apart at numbers and emoji', () => {
  const read = (text: string) => segmentsOf(text).map(({ type, val }) => `${type} ${val.replace(/.*emoji\/(\d+)\.png$/, '$1')}`)
  // 惊讶 is 114 on the first page and 125 on the second, and the later page wins. 什么 is 144 and 145
  // on one page, and the first wins.
  expect(read('[微笑][惊讶][难过][什么][西瓜]')).toEqual(['emoj 100', 'emoj 125', 'emoj 148', 'emoj 144', 'emoj 177'])
  expect(read('打13800000001吧[没有]')).toEqual(['text 打', 'phone 13800000001', 'text 吧', 'emoj [没有]'])
  expect(read('12800000001')).toEqual(['text 12800000001'])
  expect(read('  ')).toEqual([])
})

test('pictures fit into their square and keep their proportions', () => {
  // The longer side shrinks to 175: 700 × 0.25, so 350 becomes 87.5.
  expect(fitted({ iwidth: 700, iheight: 350 })).toEqual({ iwidth: 175, iheight: 87.5 })
  expect(fitted({ iwidth: 350, iheight: 700 })).toEqual({ iwidth: 87.5, iheight: 175 })
  expect(fitted({ iwidth: 100, iheight: 60 })).toEqual({ iwidth: 100, iheight: 60 })
})
