/*
 * Opens a question with two answers and follows what a reader can do there: read, answer, comment,
 * call, or be sent to the login. `open` takes replies that override the usual ones, and `write`
 * fills the comment box and sends it. Several tests depend on time, since the box closes, the list
 * reloads and counts change some moments after a reply; `settle` lets that time pass.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'

/**
 * Without the `hid` that `open` adds: the login's way back is expected to name the question by
 * `id` alone.
 */
const ADDRESS = '/pagesD/index/ask_detail?id=5'
const question = { content: '首付多少？', isanon: 0, nickname: '小满', replyCount: 2, hid: 101, house: { hname: '听澜府' } }
/**
 * The uids become 101 and 102, apart from the logged-in 7, so that neither answer is the user's
 * own.
 */
const answer = (id: number, more: object = {}) => ({ id, uid: id + 100, nickname: `答主${id}`, content: `回答${id}`, commentCount: 2, supportCount: 3, commentList: [{ nickname: '阿江', content: '同感' }], ...more })
/**
 * Belongs to answer 1, whichever answer's sheet it is listed in.
 */
const comment = { id: 71, answerid: 1, uid: 9, ctype: 2, nickname: '阿江', content: '同感，谢谢' }

const open = (replies: typeof phone.replies = {}) =>
  openPage(`${ADDRESS}&hid=101`, { '/ask.php info': question, '/ask.php info_reply_list': { list: [answer(1), answer(2)], total_page: 1 }, '/ask.php info_reply_comment_list': { list: [comment], total_page: 1 }, ...replies })

beforeEach(() => (localStorage.loginUser = JSON.stringify({ uid: 7 })))

const write = async (page: Awaited<ReturnType<typeof open>>, text: string) => {
  await page.type('.comment-box textarea', text)
  await page.tap('发布')
}

// A home for sale stands in when `hid` is 0, and its address is shown; a `house` without a name
// leaves no empty address line.
test.each<[object, there: string[], absent: string[]]>([
  [{}, ['提问者:小满', '听澜府', '共2个回答', '查看更多2条点评'], ['地址：桥头']],
  [{ isanon: 1 }, ['首付多少？'], ['提问者']],
  [{ house: {} }, [], ['地址']],
  [{ hid: 0, usedhouse: { url: '/a', title: '两居', address: '桥头' } }, ['地址：桥头'], ['听澜府']],
])('a question with %o', async (more, there, absent) => {
  const page = await open({ '/ask.php info': { ...question, ...more } })
  for (const text of there) expect(page.text()).toContain(text)
  for (const text of absent) expect(page.text()).not.toContain(text)
})

test('what an answer may bring is told for its seconds', async () => {
  const page = await open({ '/ask.php info': { ...question, redEnve: { open: true, second: 5, text: '回答问题，有机会得红包' } } })
  // With `second: 5` the hint is still there at 4.9 seconds and gone at 5.1.
  await page.settle(4900)
  expect(page.text()).toContain('有机会得红包')
  await page.settle(200)
  expect(page.text()).not.toContain('有机会得红包')
})

test('nobody is offered to call or to write to themselves', async () => {
  const adviser = { user_group: 9, phone: '4001', chaturl: '/pagesE/chat/chats?uid=7' }
  await open({ '/ask.php info_reply_list': { list: [answer(1, { ...adviser, uid: 7 }), answer(2, adviser)], total_page: 1 } })
  // Both answers have a phone and a chat. The first has the uid of the logged-in user and so gets
  // no tools, the second gets both.
  expect([...document.querySelectorAll('.comment-row')].map(row => row.querySelectorAll('.tool').length)).toEqual([0, 2])
})

test('what is no question is left after its message', async () => {
  const page = await open({ '/ask.php info': { status: 'error', message: '该问题已删除' } })
  expect(page.toasts()).toEqual(['该问题已删除'])
  // The message stays readable for 1.5 seconds before the page goes to the home page.
  await page.settle(1500)
  expect(page.address()).toBe('/pages/index/index')
})

test('an answer closes the box at once, may bring an envelope, and is there a moment later', async () => {
  const page = await open({ '/ask.php pubReply': { status: 'success', message: '回答成功', redEnves: { open: true, opentit: '感谢您的回答' } }, '/news.php getInterEnve': { status: 'success', enveid: 3 } })
  await page.tap('我来回答')
  // Three characters are refused before any request; the four of the next text are enough.
  await write(page, '三成吧')
  expect([page.toasts(), page.asked('/ask.php pubReply')]).toEqual([['再多写几个字吧^_^'], []])
  await write(page, '三成左右')
  expect(page.asked('/ask.php pubReply')).toMatchObject([{ aid: '5', hid: '101', content: '三成左右', uid: '7' }])
  await page.settle(300)
  expect([page.find('.comment-box'), phone.toasts.at(-1)]).toEqual([null, { message: '回答成功', icon: 'success', duration: 3000 }])
  await page.tap('开红包')
  expect(page.asked('/news.php getInterEnve')).toMatchObject([{ gettype: 'reply', objtype: 'ask', objval: '5' }])
  expect(page.address()).toBe('/pagesA/index/enve_results?id=3')
  await page.back()
  // Coming back does not reload the list by itself: it has been asked for once so far, and the
  // second request follows within the next 3.5 seconds.
  expect(page.asked('/ask.php info_reply_list').length).toBe(1)
  await page.settle(3500)
  expect([page.asked('/ask.php info_reply_list').length, page.text().includes('共2个回答')]).toEqual([2, true])
})

// In the last case the sheet is that of answer 2, but `aid` is 1: it comes from the comment's own
// `answerid`, not from the open sheet.
test.each<[string, string[], fields: object, hint: string]>([
  ["an answer's text", ['回答1'], { aid: '1', ctype: '1' }, '回复 @答主1:'],
  ["the sheet's field", ['查看更多2条点评', '回复 @答主2:'], { aid: '2', ctype: '1' }, '回复 @答主2:'],
  ['a comment', ['查看更多2条点评', '同感，谢谢'], { aid: '1', ctype: '2', comment_reply_id: '71', comment_reply_uid: '9' }, '回复 @阿江:'],
])('a comment begun by %s', async (_, taps, fields, hint) => {
  const page = await open({ '/ask.php pubComment': { status: 'success', message: '评论成功' } })
  for (const what of taps) await page.tap(what)
  expect(page.find('.comment-box textarea')?.getAttribute('placeholder')).toBe(hint)
  await write(page, '我也这么想')
  // `toMatchObject` overlooks extra fields, so `comment_reply_id` is taken out and checked apart.
  // It must be 71 for a comment and absent for an answer.
  const [{ comment_reply_id, ...sent } = {}] = page.asked('/ask.php pubComment')
  expect({ ...sent, ...(comment_reply_id !== undefined && { comment_reply_id }) }).toMatchObject(fields)
  expect(comment_reply_id).toBe('comment_reply_id' in fields ? '71' : undefined)
})

test('after an answer to a comment the field of the sheet is for its row again', async () => {
  const page = await open()
  // Choosing the comment turned the box to 阿江; 取消 must turn the sheet's field back to its answer,
  // 答主2.
  for (const what of ['查看更多2条点评', '同感，谢谢', '取消']) await page.tap(what)
  expect(page.find('.field')?.textContent).toBe('回复 @答主2:')
})

test('a comment counts for the answer that it was written to, also when another one is open by then', async () => {
  const page = await open({ '/ask.php pubComment': { status: 'success', message: '评论成功' } })
  await page.tap('回答1')
  await write(page, '我也这么想')
  await page.settle(300)
  // Opens the second answer before the new comment is counted for the first.
  await page.tap(page.all('.comment-row [aria-label="回复"]')[1]!)
  await page.settle(3500)
  const counts = page.all('.answers .comment-row [aria-label="回复"]').map(({ textContent }) => textContent)
  // The first answer goes from 2 to 3 and the second keeps 2. The comments are asked for once in
  // all, so the late count does not reload the open sheet.
  expect([counts, page.text().includes('2条评论'), page.asked('/ask.php info_reply_comment_list').length]).toEqual([['3', '2'], true, 1])
})

test('somebody who is logged out is asked for the login, which comes back to the question', async () => {
  localStorage.removeItem('loginUser')
  const page = await open()
  await page.tap('我来回答')
  expect([phone.questions.at(-1)?.content, page.address()]).toEqual(['登录之后才能进行评论,是否立即登录?', `/pagesF/my/login?backurl=${encodeURIComponent(ADDRESS)}`])
})
