/*
 * Tests the inspection service through its requests: a booking needs a phone and then heads the
 * notices with its number masked, and a case reads the same in both places.
 */
import { expect, test } from 'vitest'
import { ask } from '../testing'

const book = async (uid: number, phone: string) => (await ask('/yanfang.php', { act: 'yanfang_sign', uid, phone, cell: '南山花苑', roof: '3栋' })).body
const notices = async () => (await ask('/yanfang.php', { ac: 'yanfang_home', uid: 0 })).body.msgList

test('whoever books can be called back, and stands first among those who did', async () => {
  // User 0 has no account whose phone could serve; user 1 has one, so the same empty field
  // succeeds.
  expect(await book(0, '')).toMatchObject({ status: 'error' })
  expect(await book(1, '')).toMatchObject({ status: 'success' })
  expect((await notices())[0]).toMatchObject({ phone: '138****0001', desc: ' 刚刚预约了验房' })
  expect(await book(0, '13912345678')).toMatchObject({ status: 'success' })
  expect((await notices())[0].phone).toBe('139****5678')
})

test('a case tells the same on the list and on its page', async () => {
  const { list } = (await ask('/yanfang.php', { ac: 'yanfang_anli', uid: 0, p: 1 })).body
  // The detail has no url, so only the remaining fields are compared.
  for (const { url, ...row } of list) {
    const { detail } = (await ask('/yanfang.php', { ac: 'yanfang_anli_detail', uid: 0, id: url.split('=')[1] })).body
    expect(detail).toMatchObject(row)
  }
})
