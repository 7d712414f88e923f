/*
 * Checks publishing, editing and viewing of shops by sending requests to '/shop.php', where ac
 * names a read and act a write. Each test compares what one request stored with what a later one
 * returns.
 */
import { expect, test } from 'vitest'
import { ask } from '../../testing'

// kind is the prefix of the request names, and field is the number that the form of that kind must
// give back as 0 instead of an empty text.
test.each([
  ['a shop that is handed over for nothing', 'zr', 'transfer_fee'],
  ['a shop whose rent is to be agreed', 'cz', 'price'],
])('%s keeps that in its form, until it is deleted', async (_, kind, field) => {
  const form = { district: 1, plate: 11, title: '转角咖啡馆', area: 60, [field]: 0, htype: 1, hnature: 1, operate_state: 1, hdec: 1 }
  const { id } = (await ask('/shop.php', { act: `${kind}_pub`, uid: 1, ...form })).body
  const edited = async () => (await ask('/shop.php', { ac: `edit_${kind}_base`, uid: 1, id })).body
  expect((await edited()).info[field]).toBe(0)
  await ask('/shop.php', { act: 'statusShop', uid: 1, id, status: 4 })
  // Status 4 counts as deleted, so the form that opened a moment ago is now refused.
  expect(await edited()).toMatchObject({ status: 'error', message: '该商铺已删除' })
})

test('a shop for sale keeps its customers when it is edited, whose form doesn\'t tell them', async () => {
  const customers = async () => (await ask('/shop.php', { ac: 'cs_detail', id: 30062 })).body.consumer_type
  const before = await customers()
  const { status } = (await ask('/shop.php', { act: 'cs_edit', uid: 2, id: 30062, district: 1, plate: 11, title: '旺铺出售', area: 60, htype: 1, hnature: 1, operate_state: 1, hdec: 1 })).body
  // The length is checked too, as two empty texts would be equal and prove nothing.
  expect([status, before.length > 0, await customers()]).toEqual(['success', true, before])
})

test('who puts up a shop of their own can open it right away', async () => {
  const shops = async (type: number) => (await ask('/shop.php', { ac: 'my_shop', uid: 2, type, search_status_value: 2 })).body.list
  // The 2 is an option of the menu, not a status: the shop it finds has status 6.
  const [shop] = await shops(1)
  expect(shop).toMatchObject({ status: 6, url: expect.stringContaining('shop_cz_detail') })
  expect((await ask('/shop.php', { ac: 'cz_detail', uid: 2, id: shop.id })).body).toMatchObject({ title: shop.title, statustext: '该商铺待上架' })
})
