/*
 * Checks that a broker can register, that a repeat does no harm, and that the list and the stored
 * rows don't give away what they shouldn't. The attempts share one form, so that a single changed
 * field decides the outcome.
 */
import { expect, test } from 'vitest'
import { brokers } from '../city/brokers'
import { ask } from '../testing'

const list = async (uid: number) => (await ask('/qmjjr.php', { ac: 'list', uid, hid: 160, p: 1 })).body

test('a registration is listed for users only, and its password is kept sealed', async () => {
  const form = { act: 'registerSave', uid: 0, hid: 160, channel: '', utype: 3, username: '王小明', phone: '13912345678', weixin: 'wxming', company: '', password: 'abcd1234' }
  // Whoever got no answer sends it again.
  for (const timestamp of [1, 2]) expect((await ask('/qmjjr.php', { ...form, timestamp })).body).toMatchObject({ status: 'success' })
  // The same phone with another name or another password isn't a repeat, and must be refused.
  for (const other of [{ username: '王大明' }, { password: 'abcd1235' }]) {
    expect((await ask('/qmjjr.php', { ...form, ...other })).body).toMatchObject({ status: 'error', message: '这个号码已经注册过了' })
  }
  expect(JSON.stringify(brokers.rows)).not.toContain(form.password)
  // A total of 1 shows that the two successful sends left one row. Kind 3 comes back as 老业主.
  expect(await list(1)).toMatchObject({ list: [{ username: '王小明', utypename: '老业主' }], total_num: 1 })
  // The same request without a user must not show the name.
  expect(JSON.stringify(await list(0))).not.toContain('王小明')
})
