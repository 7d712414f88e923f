/*
 * Opens the page of one post with its comments, and checks what is sent when the user writes,
 * likes, follows or calls, and how the page changes afterwards. `open` starts from a common set of
 * replies, of which a test overrides single ones. User 7 is logged in throughout, while the post
 * belongs to user 8.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { errorPage, phone } from '@/testing/phone'

/**
 * The author's `uid` differs from the reply's `id`, so that mixing them up shows: reply 32 is by
 * user 72.
 */
const reply = (id: number, more = {}) => ({ id, uid: 40 + id, comment_id: 3, nickname: `邻居${id}`, content: `回答${id}`, pub_date: '昨天', supports: 0, ...more })
/**
 * `replycount` is higher than the number of replies given here; the panel asks for its own list.
 */
const comment = { id: 3, uid: 9, nickname: '小满', content: '多少钱？', supports: 5, replycount: 4, reply: [reply(31), reply(32, { reply_nickname: '小满' }), reply(33)] }
const post = {
  uid: 8,
  nickname: '林雨桐',
  photos: ['/a.svg?w=750&h=900'],
  title: '样板间',
  objtype: 'user_content',
  objval: 5,
  supports: 0,
  comment_total: 5,
  house: { hid: 101, hname: '望江云璟', recomend_units: { units_text: '3室2厅', phone: '4001' } },
}
const replies = {
  '/find2025.php detail': post,
  '/find2025.php detail_comment': { list: [comment], total_page: 1 },
  '/find2025.php detail_comment_reply': { list: [reply(31), reply(34)], total_page: 1, total_num: 4 },
}
const open = (more = {}) => openPage('/pages/index/find_detail?objtype=user_content&objval=5', { ...replies, ...more })

beforeEach(() => {
  vi.restoreAllMocks()
  localStorage.loginUser = JSON.stringify({ uid: 7 })
})

test('a comment, an answer to it and an answer to a reply name what they answer, and the page shows them', async () => {
  const page = await open()
  const write = async (opener: string | HTMLElement, answer = {}) => {
    await page.tap(opener)
    phone.replies['/find2025.php pubComment'] = { status: 'success', message: '成功', ...answer }
    await page.type('textarea', '什么时候开盘')
    await page.tap('发布')
    await page.settle(1500)
    // Takes the newest request: `replyid` is the comment answered, `reply_id` and `reply_uid` are
    // the reply answered and its author.
    const { replyid, reply_id, reply_uid } = page.asked('/find2025.php pubComment').at(-1)!
    return [replyid, reply_id, reply_uid]
  }

  expect(await write('说点什么吧...')).toEqual(['0', undefined, undefined])
  // This answer brings no total, so the page counts from 5 to 6 itself, and the comments are asked
  // for a second time.
  expect([page.text().includes('共6条评论'), page.asked('/find2025.php detail_comment').length]).toEqual([true, 2])

  // Here the answer brings new totals and replies, which the page takes over instead of counting.
  const after = { reply_list: [reply(35, { content: '下个月' })], reply_total: 5, comment_total: 7 }
  expect(await write(page.all('.replies .reply')[1]!, after)).toEqual(['3', '32', '72'])
  expect(page.text()).toContain('共7条评论')
  expect(page.find('.replies')?.textContent).toMatch(/邻居35下个月.*查看更多5条回复/)

  await page.tap('查看更多5条回复')
  // The panel goes by `total_num` of its own list, 4, and not by the 5 on the button that opened
  // it.
  expect(page.find('[role=dialog]')?.textContent).toMatch(/^4条回复.*回答34.*回复 @小满:$/)
  // The first text in the panel belongs to reply 31, whose author is 71.
  expect(await write(page.find('[role=dialog] .text')!)).toEqual(['3', '31', '71'])
  // The panel's field is for the comment, whoever has been answered there.
  expect(await write(page.find('[role=dialog] .field')!)).toEqual(['3', undefined, undefined])
  // Opening the panel asks once, and each of the two answers written in it asks again.
  expect(page.asked('/find2025.php detail_comment_reply')).toHaveLength(3)

  // The target stays until the panel is closed.
  await page.tap('关闭')
  await page.tap('说点什么吧...')
  expect(page.find('textarea')?.getAttribute('placeholder')).toBe('说点什么吧...')
})

test.each([
  ['20 % of the window at least', [50, 90], 162],
  ['the tallest picture', [50, 300], 300],
  ['60 % at most', [81, 243, 567], 487],
  ['300 px when nothing is known', [], 300],
])('the pictures are as high as %s', async (_, heights, height) => {
  // The pictures' `w` is 375 as well, so their heights count unscaled. Of a window of 812 px, 20 %
  // is 162.4 and 60 % is 487.2, which gives 162 and 487.
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(375)
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(812)
  const page = await open({ '/find2025.php detail': { ...post, photos: [...heights.map(high => `/a.svg?w=375&h=${high}`), '/silent.jpg'] } })
  // One of them never tells its size; the comments don't wait for it for ever.
  expect(page.asked('/find2025.php detail_comment')).toHaveLength(0)
  // After 3 s the silent picture is given up: the height is settled from the others, and the
  // comments are asked for.
  await page.settle(3000)
  expect([page.find('.photos')?.style.height, page.asked('/find2025.php detail_comment').length]).toEqual([`${height}px`, 1])
})

test('likes go to the post, a comment or a reply, and their count follows', async () => {
  const page = await open({ '/find2025.php doSupport': { status: 'success', support: '12' } })
  const ofComment = page.find('[aria-label=点赞]')!
  // The like button is the last but one in the footer. With no likes it shows a word in place of a
  // number.
  const ofPost = page.all('footer button').at(-2)!
  expect(ofPost.textContent).toBe('点赞')
  await page.tap(ofComment)
  await page.tap(ofPost)
  // Both counts rise by one straight after the tap, from 5 to 6 and from 0 to 1; the post's then
  // gives way to the server's 12.
  expect([ofComment.textContent, ofPost.textContent]).toEqual(['6', '1'])
  await page.settle(1500)
  expect(ofPost.textContent).toBe('12')
  expect(page.asked('/find2025.php doSupport').map(({ objtype, objval }) => [objtype, objval])).toEqual([['comment', '3'], ['user_content', '5']])
})

test('follows the author, and calls a project whose floor plan has no chat', async () => {
  const page = await open()
  await page.tap('关注')
  await page.tap('打电话')
  expect(page.text()).toContain('已关注')
  expect(page.asked('/comActive.php doCollect')).toEqual([expect.objectContaining({ obj_type: '14', obj_id: '8' })])
  // `recomend_units` of the post has a phone but no chat address, so the button calls, and the
  // call is recorded for the project.
  expect(page.asked('/house.php call')).toEqual([expect.objectContaining({ uid: '7', hid: '101' })])
})

test.each([
  [errorPage, '加载失败，请检查网络后重试'],
  [{ status: 'error', message: '该内容已删除' }, '该内容已删除'],
])('says why there is no post', async (reply, text) => {
  // A broken answer gets a general text, a refusal its own message. In both cases the comments are
  // never asked for.
  const page = await open({ '/find2025.php detail': reply })
  expect([page.text().includes(text), page.asked('/find2025.php detail_comment')]).toEqual([true, []])
})

test('the first comment is written by the button that else leads to the comments', async () => {
  const page = await open({ '/find2025.php detail': { ...post, comment_total: 0, photos: [] } })
  await page.tap('评论')
  expect(page.find('textarea')).not.toBeNull()
})
