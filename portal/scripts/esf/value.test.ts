/*
 * Checks through the real endpoints that a proven code stays good for its own phone number and for
 * no other.
 */
import { expect, test } from 'vitest'
import { sent } from '../../server/codes'
import { ask } from '../../testing'

test('whoever corrects the size of a home has it valued anew by the same code, which nobody else can use', async () => {
  const phone = '13800000001'
  await ask('/indexs.php', { act: 'sendSmsCode', phone, send_type: 'gujia' })
  const code = sent[0]?.code ?? ''
  const value = async (area: number, by = phone) => (await ask('/esf.php', { act: 'gujia', hid: 301, units: '3|2|1|0', area, phone: by, code })).body.status
  // The third call repeats the second with another phone number, so only that can cause the error.
  expect([await value(98), await value(89), await value(89, '13800000002')]).toEqual(['success', 'success', 'error'])
})
