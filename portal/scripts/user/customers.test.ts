/*
 * Follows customers through the scripts as agents and consultants use them: grabbing from the
 * pool, noting follow-ups, naming and searching. Most tests change something through one request
 * and read it back through another, often in a different script, because the lists must agree with
 * each other. Customers are mostly picked from the city's tables by what a test needs of them
 * rather than by a fixed id.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { city } from '../../city'
import { isNew } from '../../city/customers'
import { DAY, day } from '../../city/time'
import { ask } from '../../testing'

interface Row { id: number; needid: number; cuid: number; user_state: number; phone: string; chat_url: string; desc: string }

/**
 * Asks as consultant 3 unless the fields carry a uid of their own, which comes later in the spread
 * and wins.
 */
const read = async (fields: Record<string, string | number>) => (await ask('/user.php', { uid: 3, ...fields })).body
async function pool(uid = 3) {
  const rows: Row[] = []
  // The number of pages is known only from a reply, so the loop starts with one and corrects
  // itself after each page.
  for (let p = 1, last = 1; p <= last; p++) {
    const { list, total_page } = await read({ ac: 'storeCustomer', uid, p })
    rows.push(...list)
    last = total_page
  }
  return rows
}

// Runs after a failed test too, so a shifted clock doesn't reach the next one.
afterEach(() => void vi.useRealTimers())

test.each([0, 1, 30])('after %i days the pool has customers in every state, and enough to grab', async days => {
  // Only Date is replaced. Real timers go on running, so a request that waits on one still
  // finishes.
  vi.useFakeTimers({ now: Date.now() + days * DAY, toFake: ['Date'] })
  const states = (await pool()).map(({ user_state }) => user_state)
  expect([...new Set(states)].sort()).toEqual([1, 2, 3, 4, 5])
  expect(states.filter(state => state === 2).length).toBeGreaterThan(40)
})

test('whoever is first has the customer, finds them among their own and notes what was done', async () => {
  const isOpen = ({ user_state }: Row) => user_state === 2
  const { id, needid, cuid, desc, phone } = (await pool()).find(isOpen)!
  expect(phone).toBe('')
  const grab = async (uid: number) => (await ask('/user.php', { act: 'storeCustomerGet', uid, id, needid, cuid })).body
  // The calls run one after the other, so 3 is sure to be first; 54 then learns from state 3 that
  // somebody else has the customer.
  expect([await grab(3), await grab(54)]).toMatchObject([{ status: 'success' }, { status: 'error', user_state: 3 }])

  const won = (await pool()).find(row => row.id === id)!
  expect(won).toMatchObject({ user_state: 1, chat_url: expect.stringContaining('/pagesE/chat/chats') })
  // The masked number shown before the grab keeps its last four digits, which ties it to the full
  // number shown after.
  expect(desc).toContain(won.phone.slice(-4))

  const [customer] = (await read({ ac: 'assignCustomer', keys: won.phone })).list
  // A grabbed customer counts as received at once, without a call of assignCustomerReceived.
  expect(customer).toMatchObject({ receive_status: 1, phone_1: won.phone })
  await ask('/user.php', { act: 'assignCustomerFollowAdd', uid: 3, id: customer.id, time: '2026-01-01', jindu: 3, dealchannel: 2, content: '签约', imgurls: '/a.png,/b.png' })
  // Step 3 comes back as its word, and the pictures, sent as one text joined by a comma, as a
  // list.
  expect((await read({ ac: 'assignCustomerFollow', id: customer.id })).list).toMatchObject([{ tag: '已成交', follow_content: '签约', imgs: ['/a.png', '/b.png'] }])
  expect(await read({ ac: 'assignCustomerInfo', cid: customer.id })).toMatchObject({ jindu: 3, dealchannel: 2 })
})

test('what is noted today comes first, also on a day on which something was noted before', async () => {
  vi.useRealTimers()
  const follow = { uid: 2, cid: 120015, chatid: 15 }
  const texts = async () => (await ask('/esf_customer.php', { ac: 'chatCustomerFollowList', ...follow })).body.list.map(({ follow_content }: { follow_content: string }) => follow_content)
  const before = await texts()
  // The answer to the first one may have got lost.
  for (let i = 0; i < 2; i++) await ask('/esf_customer.php', { act: 'chatCustomerFollowSave', ...follow, follow_time: day(Date.now()), follow_type: 1, follow_content: '周六上午看房' })
  // Sent twice, the follow-up appears once, and ahead of those already there.
  expect(await texts()).toEqual(['周六上午看房', ...before])
})

test.each([
  ['a follow-up', { act: 'chatCustomerFollowSave', follow_time: '2026-01-01', follow_type: 1, follow_content: '周六上午看房' }],
  ['a remark', { act: 'chatCustomerRemarkSave', remark: '想要朝南的' }],
])('a customer no longer waits once there is %s', async (_, note) => {
  const waiting = async () => (await ask('/user.php', { ac: 'my_message_num', uid: 2 })).body.customerBadge
  const before = await waiting()
  // The customer has to be waiting still, or the note would leave the badge as it was.
  const { id } = city.customers.rows.find(customer => customer.userId === 2 && isNew(customer))!
  expect((await ask('/esf_customer.php', { ...note, uid: 2, cid: id })).body.status).toBe('success')
  expect(await waiting()).toBe(before - 1)
})

test.each([
  ['chats', '/user.php', 'chatCustomerEdit', '李小明'],
  ['customers', '/esf_customer.php', 'chatCustomerInfoSave', '王小红'],
])('a customer whom an agent names among their %s has that name everywhere', async (_, script, act, nickname) => {
  // Takes a customer with neither name nor nickname, so the name found afterwards can only come
  // from this edit.
  const { id: cid, chatid } = city.customers.rows.find(({ userId, name, nickname }) => userId === 2 && !name && !nickname)!
  await ask(script, { act, uid: 2, cid, nickname })
  const names = await Promise.all([['/chat.php', 'chatList'], ['/esf_customer.php', 'chatCustomer']].map(async ([path = '', ac = '']) =>
    (await ask(path, { ac, uid: 2, keys: nickname })).body.list.map((row: Record<string, unknown>) => [row.chatid, row.nickname])))
  // Whichever script saved the name, each list must give exactly one row for it, with the same
  // chat.
  expect(names).toEqual([[[chatid, nickname]], [[chatid, nickname]]])
})

test('a customer whose note a consultant clears goes by the same name in their list as in their chats', async () => {
  // Needs a note with both a name and a nickname: once the nickname is cleared, the name is what
  // both lists should fall back to.
  const { id: cid, chatid, name } = city.customers.rows.find(({ userId, name, nickname, chatid }) => userId === 3 && name && nickname && chatid)!
  await ask('/user.php', { act: 'chatCustomerEdit', uid: 3, cid, nickname: '' })
  const rows = async (path: string, ac: string) => (await ask(path, { ac, uid: 3, keys: name })).body.list
  const listed = (await rows('/user.php', 'chatCustomer')).find((row: { cid: number }) => row.cid === cid)
  const chat = (await rows('/chat.php', 'chatList')).find((row: { chatid: number }) => row.chatid === chatid)
  expect([listed, chat]).toMatchObject([{ nickname: name }, { nickname: name }])
})

test('a budget or a size of which only one end is known is told as such', async () => {
  const customer = { uid: 2, cid: 120015 }
  // An end left empty counts as unknown, not as 0: a size from 60 reads as 60 and over, a budget
  // up to 90 as 90 and under.
  await ask('/esf_customer.php', { act: 'chatCustomerInfoSave', ...customer, areamin: 60, areamax: '', pricemin: '', pricemax: 90 })
  expect((await ask('/esf_customer.php', { ac: 'chatCustomerHome', ...customer })).body).toMatchObject({ areaname: '60以上', pricename: '90以下' })
})

test('a customer is found by a number with its blanks', async () => {
  const { id, phone } = city.customers.rows.find(({ userId, phone }) => userId === 2 && phone)!
  // Puts in blanks as people write them: 13800001111 becomes "138 0000 1111".
  const keys = phone.replace(/(...)(....)/, '$1 $2 ')
  expect((await ask('/esf_customer.php', { ac: 'chatCustomer', uid: 2, keys })).body.list).toMatchObject([{ id, phone }])
})
