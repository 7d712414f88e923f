/*
 * Opens the comment page of a project with canned replies and works it as a reader would: choosing
 * a label, following a link, answering, liking, calling. Two comments are the usual stock, 3 by a
 * neighbour and 4 by a consultant, each with the same reply beneath. Most checks count requests,
 * since a reload of the list shows only there. The log covers a whole test, so later counts
 * include earlier actions.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'

const BASE = '/house.php detail_comment_base'
const LIST = '/house.php detail_comment_list'
const REPLIES = '/house.php detail_reply_more'
const PUBLISH = '/house.php replyComment'

/**
 * The author's `uid` is the row's id plus 100, so a request that mixes up the two shows at once:
 * comment 4 is by 104 and reply 31 by 131.
 */
const row = (id: number, more = {}) => ({ id, uid: id + 100, user_group: 3, nickname: `邻居${id}`, content: `内容${id}`, supportCount: 2, replyCount: 0, photos: [], reply: [], ...more })
const consultant = { user_group: 9, phone: '13800000009', consultantid: 55 }
const reply = row(31, { comment_id: 3, reply_nickname: '小满' })

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 7 })))

const open = (query = '', replies = {}) =>
  openPage(`/pagesB/index/house_comment?hid=101&hname=听澜府${query}`, {
    [BASE]: { house: { call_phone: '400' }, labels: [{ name: '全部', value: 'all' }, { name: '有图', value: 'photo', checked: true, count: 3 }, { name: '户型', value: 'plan' }], redenve: { btn: '我要点评' } },
    [LIST]: { list: [row(3, { replyCount: 4, reply: [reply] }), row(4, { ...consultant, replyCount: 3, reply: [reply] })], total_page: 2 },
    [REPLIES]: { list: [reply], total_page: 1 },
    ...replies,
  })
const asked = (page: Awaited<ReturnType<typeof open>>) => page.asked(LIST).map(({ label, p }) => `${label} ${p}`)

// Without a usable label in the address, the one that the server has checked wins, here `photo`.
// `all` is treated like no label at all, although it is in the list.
test.each([
  ['', 'photo'],
  ['&label=plan', 'plan'],
  ['&label=all', 'photo'],
  ['&label=other', 'photo'],
])('an address with "%s" begins with the comments on "%s"', async (query, label) => expect(asked(await open(query))).toEqual([`${label} 1`]))

test('a link to a comment goes there once', async () => {
  const scroll = vi.spyOn(Element.prototype, 'scrollIntoView').mockImplementation(() => {})
  const page = await open('&id=4')
  expect(scroll).toHaveBeenCalledOnce()
  await page.scrollToBottom()
  // Loading page 2 must not scroll to the comment again, and neither must the refresh below, which
  // starts over at page 1 and replaces the rows instead of adding to them.
  expect([asked(page), scroll.mock.calls.length]).toEqual([['photo 1', 'photo 2'], 1])
  appEvents.emit('house_comment_update', { refresh: true })
  await page.settle()
  expect([asked(page).at(-1), page.all('.comment-row').length, scroll.mock.calls.length]).toEqual(['photo 1', 2, 1])
})

test('answers name what they answer; the replies, their number and the comments follow', async () => {
  const page = await open('', { [PUBLISH]: { status: 'success', message: 'ok' } })
  // Answers whatever `opener` belongs to and returns what was sent last. The closing `null` shows
  // that the input box has gone after 300 ms.
  const write = async (opener: string | HTMLElement) => {
    await page.tap(opener)
    await page.type('textarea', '还有房吗')
    await page.tap('发布')
    await page.settle(300)
    const { replyid, reply_id, reply_uid, content } = page.asked(PUBLISH).at(-1)!
    return [replyid, reply_id, reply_uid, content, page.find('textarea')]
  }

  // An answer to a comment names only the comment. An answer to a reply names the comment above it
  // as `replyid` (3), and the reply and its author as `reply_id` (31) and `reply_uid` (131).
  expect(await write('内容4')).toEqual(['4', undefined, undefined, '还有房吗', null])
  expect(await write(page.all('.replies .reply')[0]!)).toEqual(['3', '31', '131', '还有房吗', null])
  expect(phone.toasts.at(-1)).toEqual({ message: '评论成功', icon: 'success', duration: 1500 })
  expect(page.asked('/visits.php setAction').filter(({ act_type }) => act_type === 'setcomment')).toHaveLength(2)

  // Comment 3 with four replies offers the rest, whereas comment 4 with three doesn't.
  expect([...page.text().matchAll(/查看更多(\d)条回复/g)].map(([, count]) => count)).toEqual(['4'])
  await page.tap('查看更多4条回复')
  expect(await write(page.find('[role=dialog] .field')!)).toEqual(['3', undefined, undefined, '还有房吗', null])
  // The number grows from 4 to 5 with the answer just given. The replies were asked for on opening
  // the box and again after the answer, and the list once at the start and once after each of the
  // three answers.
  expect(page.find('[role=dialog]')?.textContent).toMatch(/^5条回复/)
  expect([page.asked(REPLIES).length, asked(page).length]).toEqual([2, 4])
})

test('a comment that is answered on its own page has its answer on the project\'s, too', async () => {
  // This page is opened for its replies, which stay in force for the project page opened next.
  await open('', { '/house.php detail2026': { info: { hname: '听澜府' } } })
  const page = await openPage('/pagesB/index/house_detail?hid=101')
  const shown = () => page.asked('/house.php detail_comment').length
  await page.tap('楼盘评论')
  await page.tap('内容4')
  const before = shown()
  await page.type('textarea', '还有房吗')
  await page.tap('发布')
  await page.settle(300)
  // The project's page asks for its comments again while it still lies beneath the comment page,
  // not only on the way back.
  expect([page.address(), shown() - before]).toEqual([expect.stringContaining('house_comment'), 1])
})

// Three characters are stopped on the phone, four go to the server. Its refusal must neither close
// the box nor reload the list, hence the single list request.
test('a refused answer says why, and its text stays', async () => {
  const page = await open('', { [PUBLISH]: { status: 'error', message: '内容含有广告' } })
  await page.tap('内容3')
  await page.type('textarea', '还有房')
  await page.tap('发布')
  await page.type('textarea', '还有房吗')
  await page.tap('发布')
  await page.settle(2000)
  expect([page.toasts(), page.find('textarea'), asked(page).length]).toEqual([['再多写几个字吧^_^', '内容含有广告'], expect.objectContaining({ value: '还有房吗' }), 1])
})

test('a consultant can be called, and likes go to the right row', async () => {
  const page = await open('', { '/comActive.php doSupport': { status: 'success' } })
  await page.tap('打电话')
  expect(page.asked('/zygw.php call')).toEqual([expect.objectContaining({ zygwuid: '104', zygwid: '55' })])
  await page.tap(page.all('.comment-row')[1]!.querySelector<HTMLElement>('[aria-label=点赞]')!)
  // Both rows begin with two likes, so a like given to the wrong row would show as 3 and 2.
  expect(page.asked('/comActive.php doSupport')).toEqual([expect.objectContaining({ obj_type: 'house_comment', obj_id: '4' })])
  expect(page.all('[aria-label=点赞]').map(({ textContent }) => textContent)).toEqual(['2', '3'])
})

test('whoever answers a comment far down stays there', async () => {
  const page = await open('', {
    // Page `p` holds the ids from `p * 10` to `p * 10 + 9`, so 内容24 is on page 2. A refresh that
    // went back to page 1 would leave 10 rows instead of 20.
    [LIST]: ({ p }: Record<string, unknown>) => ({ list: Array.from({ length: 10 }, (_, at) => row(Number(p) * 10 + at)), total_page: 3 }),
    [PUBLISH]: { status: 'success', message: 'ok' },
  })
  await page.scrollToBottom()
  await page.tap('内容24')
  await page.type('textarea', '还有房吗')
  await page.tap('发布')
  await page.settle(300)
  expect(page.all('.comment-row')).toHaveLength(20)
})
