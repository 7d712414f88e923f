import { expect, test } from 'vitest'
import { ask } from '../testing'

const counts = async (uid: number) => (await ask('/message.php', { ac: 'myMessageBase', uid })).body
const list = async (path: string, fields: Record<string, string | number>) => (await ask(path, { uid: 1, p: 1, ...fields })).body.list

test('one count stands behind every badge, and falls with what is read', async () => {
  const before = await counts(1)
  expect((await ask('/user.php', { ac: 'my_message_num', uid: 1 })).body.totalCount).toBe(before.totalUnRead)

  const unread = (await list('/message.php', { ac: 'myMessageSys', type: 3, hid: 0 })).filter((notice: { isread: boolean }) => !notice.isread)
  const ids = unread.map(({ id }: { id: number }) => id)
  expect((await ask('/message.php', { act: 'readMessage', uid: 2, ids: ids.join() })).body.susId).toEqual([])
  expect((await ask('/message.php', { act: 'readMessage', uid: 1, ids: ids.join() })).body.susId).toEqual(ids)
  expect(await counts(1)).toMatchObject({ stcUnRead: 0, totalUnRead: before.totalUnRead - ids.length })

  await ask('/message.php', { act: 'clearAllMsgs', type: 1, uid: 1 })
  await ask('/message.php', { act: 'clearAllMsgs', type: 2, uid: 1 })
  expect(await counts(1)).toMatchObject({ chatUnRead: 0, msgUnRead: 0, totalUnRead: 0 })
  expect((await counts(2)).totalUnRead).toBeGreaterThan(0)
})

test('what a consultant notes about a customer shows in the chats', async () => {
  const [{ cid, chatid }] = await list('/chat.php', { ac: 'chatList', uid: 3 })
  await ask('/user.php', { act: 'chatCustomerEdit', uid: 3, cid, chatid, nickname: '王先生', phone: '', yiyuan: 2, jindu: 0, unitstype: 3, areatype: 0, pricetype: 0 })
  expect(await list('/chat.php', { ac: 'chatList', uid: 3, keys: '王先生' })).toMatchObject([{ cid, customerLevel: '中意向', phone_tags: '' }])

  const { unitsOption } = (await ask('/user.php', { ac: 'chatCustomerInfo', uid: 3, cid })).body
  expect(unitsOption.filter((option: { checked: boolean }) => option.checked)).toMatchObject([{ name: '三室' }])
  expect((await ask('/user.php', { ac: 'chatCustomerInfo', uid: 1, cid })).body.status).toBe('error')
})
