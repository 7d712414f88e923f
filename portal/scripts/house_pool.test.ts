/*
 * Runs the real list and save actions of the shared-area pages, one after the other, on a home
 * whose free area isn't known yet.
 */
import { expect, test } from 'vitest'
import { ask } from '../testing'

test('what somebody tells of a home is kept once, also when they got no answer and tell it again', async () => {
  const { body } = await ask('/house_pool.php', { ac: 'detail_list', hid: 101, loudong: '1号楼', p: 1 })
  // The strict comparison with '' finds a home without a free area and passes over rows that lack
  // the field.
  const { id } = body.list.find(({ data }: { data: { nopricearea?: string } }) => data.nopricearea === '').data
  const tell = async (area: number) => (await ask('/house_pool.php', { act: 'saveArea', uid: 1, pid: id, area })).body.status
  // The order matters: 13 is refused because 12.5 has been kept by then.
  expect([await tell(0), await tell(12.5), await tell(12.5), await tell(13)]).toEqual(['error', 'success', 'success', 'error'])
})
