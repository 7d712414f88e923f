/*
 * Puts requests to the scripts through `ask` and checks how unread counts, chat notes, bookings,
 * likes and sign-ups show up for the people concerned. Where an answer tells too little, the tests
 * look into the shared `city` itself. The requests change that city and the tests run on what
 * earlier ones left, so many expectations are differences from a count taken beforehand and not
 * fixed totals.
 */
import { expect, test } from 'vitest'
import { city } from '../city'
import { ask } from '../testing'

const counts = async (uid: number) => (await ask('/message.php', { ac: 'myMessageBase', uid })).body
const list = async (path: string, fields: Record<string, string | number>) => (await ask(path, { uid: 1, p: 1, ...fields })).body.list

test('unread news of a project that somebody gives up following counts no more', async () => {
  // The test needs at least one unread notice of a project for user 1. Without one, the
  // destructuring throws here before anything is compared.
  const { projectId } = city.notices.rows.find(({ userId, projectId, read }) => userId === 1 && projectId > 0 && !read)!
  // Taken before the project is given up. The total must fall by exactly this number, so a project
  // with three unread notices lowers it by three.
  const news = city.notices.where(notice => notice.userId === 1 && notice.projectId === projectId && !notice.read).length
  const before = await counts(1)
  await ask('/comActive.php', { act: 'delCollect', uid: 1, obj_type: 2, obj_id: projectId })
  expect(before.totalUnRead - (await counts(1)).totalUnRead).toBe(news)
  // Follows the project again, since the next test adds up the unread project notices of user 1
  // and expects them to be part of `msgUnRead`.
  await ask('/comActive.php', { act: 'doCollect', uid: 1, obj_type: 2, obj_id: projectId })
})

test('one count stands behind every badge, and falls with what is read', async () => {
  const before = await counts(1)
  // Two scripts give this number, and a badge that did its own counting would drift from the other
  // one.
  expect((await ask('/user.php', { ac: 'my_message_num', uid: 1 })).body.totalCount).toBe(before.totalUnRead)
  // Whatever counts stands in some list.
  const ofProjects = city.notices.where(({ userId, projectId, read }) => userId === 1 && projectId > 0 && !read).length
  // Four kinds plus the news of projects must make up the whole of `msgUnRead`. A notice counted
  // under no kind would break the sum. Chats are left out of it, as they have `chatUnRead`.
  expect(before.sysUnRead + before.stcUnRead + before.askUnRead + before.activityUnRead + ofProjects).toBe(before.msgUnRead)

  // Type 3 is what `stcUnRead` counts. Just the first page is fetched, so the zero expected
  // further down holds only while the unread ones fit on it.
  const unread = (await list('/message.php', { ac: 'myMessageSys', type: 3, hid: 0 })).filter((notice: { isread: boolean }) => !notice.isread)
  const ids = unread.map(({ id }: { id: number }) => id)
  // User 2 sends ids that belong to user 1. The script filters by owner, so it reports none of
  // them as read.
  expect((await ask('/message.php', { act: 'readMessage', uid: 2, ids: ids.join() })).body.susId).toEqual([])
  // The ids have to come back in the order in which the list showed them, since `toEqual` compares
  // order too.
  expect((await ask('/message.php', { act: 'readMessage', uid: 1, ids: ids.join() })).body.susId).toEqual(ids)
  expect(await counts(1)).toMatchObject({ stcUnRead: 0, totalUnRead: before.totalUnRead - ids.length })

  // Type 1 clears the chats and type 2 the notices. Both are needed before the total can reach
  // zero.
  await ask('/message.php', { act: 'clearAllMsgs', type: 1, uid: 1 })
  await ask('/message.php', { act: 'clearAllMsgs', type: 2, uid: 1 })
  expect(await counts(1)).toMatchObject({ chatUnRead: 0, msgUnRead: 0, totalUnRead: 0 })
  // User 2 must still have something unread, which shows that clearing keeps to the member who
  // asked.
  expect((await counts(2)).totalUnRead).toBeGreaterThan(0)
})

test('what is noted about a customer shows in the chats; what a save doesn\'t name stays', async () => {
  const [{ cid, chatid }] = await list('/chat.php', { ac: 'chatList', uid: 3 })
  // This save names everything but the level, and the next one names the level alone. The choices
  // read back below need both: level 1 comes back as A级, `yiyuan` 2 as 中意向 and `unitstype` 3 as
  // 三室.
  await ask('/user.php', { act: 'chatCustomerEdit', uid: 3, cid, chatid, nickname: '王先生的朋友', phone: '', yiyuan: 2, jindu: 0, unitstype: 3, areatype: 0, pricetype: 0 })
  await ask('/user.php', { act: 'chatCustomerEdit', uid: 3, cid, chatid, level: 1 })
  // The pages behind a level and a name are for agents.
  expect(await list('/chat.php', { ac: 'chatList', uid: 3, keys: '王先生的朋友' })).toMatchObject([{ cid, customerLevel: '', customerHome: '', phone_tags: '' }])

  const { levelOption, yiyuanOption, unitsOption } = (await ask('/user.php', { ac: 'chatCustomerInfo', uid: 3, cid })).body
  // Takes the checked option of each group. A group with nothing checked makes `find` return
  // undefined, and reading its name fails the test.
  const chosen = [levelOption, yiyuanOption, unitsOption].map(options => options.find((option: { checked: boolean }) => option.checked).name)
  expect(chosen).toEqual(['A级', '中意向', '三室'])
  // The `cid` stands for a customer of user 3, so user 1 must get an error and not the notes.
  expect((await ask('/user.php', { ac: 'chatCustomerInfo', uid: 1, cid })).body.status).toBe('error')
})

test('a chat is found by its person, and by what was said in it some time ago', async () => {
  const found = async (keys: string) => (await list('/chat.php', { ac: 'chatList', uid: 1, keys })).map(({ nickname }: { nickname: string }) => nickname)
  expect(await found('采光怎么样')).toContain('陈思远')
  // `toEqual` asks for this one chat and no other, while the search by words above may find
  // further ones.
  expect(await found('陈思远')).toEqual(['陈思远'])
  expect(await found('usedhouse')).toEqual([])
})

test('an agent calls a customer by a name of their own beside the note of the chats', async () => {
  const [{ cid, nickname }] = await list('/chat.php', { ac: 'chatList', uid: 2 })
  await ask('/esf_customer.php', { act: 'chatCustomerInfoSave', uid: 2, cid, nickname: '高女士', level: 1 })
  // The chat keeps the nickname it had before the save and is still found by it. The level does
  // reach the chat list here, unlike for user 3 above.
  expect(await list('/chat.php', { ac: 'chatList', uid: 2, keys: nickname })).toContainEqual(expect.objectContaining({ cid, nickname, customerLevel: 'A级' }))
  expect(await list('/esf_customer.php', { ac: 'chatCustomer', uid: 2, keys: '高女士' })).toMatchObject([{ cid, levelname: 'A级' }])
})

test('who wants to see a home, or likes a post, is told to whom it belongs', async () => {
  // Takes the first match as the latest, so it relies on new notices being put in front of older
  // ones.
  const told = (userId: number) => city.notices.where(notice => notice.userId === userId)[0]?.text
  const before = await counts(2)
  await ask('/esf.php', { act: 'orderLookByagent', uid: 1, agent_id: 2, username: '赵晓', phone: '13800000001' })
  expect(told(2)).toBe('赵晓预约看房，电话13800000001，请尽快联系')
  // One booking must raise the count by exactly one, so a notice stored twice would show here.
  expect((await counts(2)).totalUnRead).toBe(before.totalUnRead + 1)
  // Whoever gives no name is called as in the chats.
  await ask('/esf.php', { act: 'orderLook', uid: 1, id: 10153, phone: '13800000001' })
  expect(told(2)).toMatch(/^赵女士.*预约看房/)
  // A third way to book the same home. The phone differs from the one before, so the older notice
  // can't satisfy the match.
  await ask('/202111.php', { act: 'saveOrderLook', uid: 4, id: 10153, phone: '13912345691' })
  expect(told(2)).toMatch(/预约看房，电话13912345691/)

  const [post] = city.posts.where(({ userId }) => userId === 3)
  // The author's own like comes last on purpose: if it made a notice, that would stand in front of
  // the one expected below.
  for (const uid of [1, 3]) await ask('/comActive.php', { act: 'doSupport', uid, obj_type: 'user_content', obj_id: post!.id })
  expect(told(3)).toBe('小满 赞了您的动态')
})

test('who signs up at a project is a new customer of its consultant, once', async () => {
  // Returns the badges of the tabs in order. The second one is expected to grow, the first and
  // third to stay.
  const waiting = async () => (await ask('/user.php', { ac: 'customerBase', uid: 3, stype: 'assign' })).body.tabList.map(({ badge }: { badge: number }) => badge)
  const before = await waiting()
  // Three kinds of sign-up by the same user with the same phone. Together they may add one
  // customer, not three.
  for (const objtype of ['gjj_notice', 'house_tuangou', 'dt_notice']) await ask('/userCollect.php', { act: 'userSave', uid: 1, objtype, objval: 101, phone: '13800000001' })
  expect(await waiting()).toEqual([before[0], before[1] + 1, before[2]])
  // No `uid` this time and another phone, so this is a second person and the badge stands two
  // above the start.
  await ask('/fzh2026.php', { act: 'tuangouSave', hid: 101, phone: '13912345690' })
  expect(await waiting()).toEqual([before[0], before[1] + 2, before[2]])
  // `customerId` is the user who signed up, while the row's own `id` is what the chat pages take
  // as `cid`.
  const known = city.customers.rows.find(({ userId, customerId }) => userId === 3 && customerId === 1)
  expect((await ask('/user.php', { ac: 'chatCustomerInfo', uid: 3, cid: known!.id })).body.status).toBe('success')
})
