/*
 * Checks posts from publishing to hiding, along with comments, searches and the card of a user.
 * Most of it goes through `ask`; the film is handed to the upload handler directly. Several tests
 * take the first row of a table as the newest, and posts made by one test are still there for the
 * next.
 */
import { expect, test } from 'vitest'
import { city } from '../city'
import { Ask } from '../script'
import { ask, open } from '../testing'
import video from './video'

/**
 * Titles of the first page in the order of the list, which lets the tests check place as well as
 * presence.
 */
const titles = async (path: string, fields: Record<string, string>) =>
  (await ask(path, { uid: 1, p: 1, ...fields })).body.list.map(({ title }: { title: string }) => title)

test.each(['house', 'home', 'work'])('the heading "%s" has posts from the start', async cate => {
  expect(await titles('/video.php', { ac: 'index', cate })).not.toEqual([])
})

test('what somebody posts stands under the heading, the label and the estate that were chosen', async () => {
  const film = { id: 1, name: '1.mp4', type: 'video/mp4', url: '/uploads/1', bytes: new ArrayBuffer(0) }
  // The optional calls do nothing if the handler is missing; the title expected below would then
  // not be there. The film has no bytes, as only its record matters here.
  const publish = () => video.upload?.pubVideo?.(new Ask({ uid: '1', content: '阳台上看得到江', cate: 'work', tid: '3', hid: '301' }, '', film))
  publish()
  // The answer may have got lost.
  publish()
  expect((await titles('/video.php', { ac: 'index', cate: 'work' }))[0]).toBe('阳台上看得到江')
  // The film named its label by `tid` 3, this post names it by its text, and both must end up
  // under the same one. The # inside the content has to come back as it was typed.
  await ask('/user_content.php', { act: 'pubContent', uid: 1, content: '我家在#3楼', label: '江边生活', photos: '/a.jpg' })
  expect((await titles('/video.php', { ac: 'index', label: '江边生活' })).slice(0, 2)).toEqual(['我家在#3楼', '阳台上看得到江'])
  // Exactly one entry, although the film was sent twice: this is where a repeat stored as a second
  // post would show. The newer post named no estate and so is absent.
  expect(await titles('/find2025.php', { ac: 'dongtai_list', hid: '301' })).toEqual(['阳台上看得到江'])
})

// 301 is an estate and shows as a label, 101 is a project and shows as a house card. The undefined
// beside each makes sure that the other place stays empty.
test.each([['301', '江滨花园', undefined], ['101', undefined, '望江云璟']])('a post about %s names that once', async (hid, label, project) => {
  await ask('/user_content.php', { act: 'pubContent', uid: 1, content: `今天去看了看${hid}`, hid, photos: '/a.jpg' })
  const { labels, house } = (await ask('/find2025.php', { ac: 'detail', objtype: 'user_content', objval: city.posts.rows[0]!.id })).body
  expect([labels[0]?.name, house?.hname]).toEqual([label, project])
})

test('a post that its author hides again since no answer came is hidden', async () => {
  const { id, userId } = city.posts.rows[0]!
  // The order of the three calls matters: somebody other than the author is refused while the post
  // still shows, then the author hides it, and the author's repeat must succeed although nothing
  // is left to hide.
  const hide = async (uid: number) => (await ask('/user_content.php', { act: 'hideContent', uid, id })).body.status
  expect([await hide(userId + 1), await hide(userId), await hide(userId)]).toEqual(['error', 'success', 'success'])
})

test('whoever has commented on a post hears of the answer', async () => {
  const comment = { act: 'pubComment', objtype: 'user_content', objval: 90047 }
  await ask('/find2025.php', { ...comment, uid: 1, content: '明天下午还堵吗？' })
  // The newest comment stands first, so this is the one just written by user 1. The replies below
  // all answer it.
  const replyid = city.comments.rows[0]?.id ?? 0
  for (const uid of [1, 3, 2]) await ask('/find2025.php', { ...comment, uid, replyid, content: `三点以后会堵${uid}` })
  // Newest first: the reply of user 2 tells both 1 and 3, that of user 3 tells only 1, and that of
  // user 1 tells only 3, which makes four. Nobody hears of their own reply. The first comment is
  // left out by its other wording, and the split cuts off the name in front.
  expect(city.notices.rows.filter(({ userId, remark }) => [1, 3].includes(userId) && remark.startsWith('三点以后会堵')).map(({ userId, text }) => [userId, text.split(' ')[1]])).toEqual([
    [1, '回复了您的评论'],
    [3, '评论了您的动态'],
    [1, '回复了您的评论'],
    [3, '评论了您的动态'],
  ])
})

test('a blank behind a word, as phones put it there, is no part of the search', async () => {
  const { name } = city.projects.must(101)
  for (const [path, ac] of [['/house_vr.php', 'list'], ['/findcredentials.php', ''], ['/house_search.php', 'all']] as const) {
    const find = async (keys: string) => (await ask(path, { ac, keys })).body.list.length
    const found = await find(name)
    // Without this, a search that finds nothing either way would pass, as 0 equals 0.
    expect(found).toBeGreaterThan(0)
    expect(await find(`${name} `)).toBe(found)
  }
})

test('the card of a user tells all that they say of themselves', async () => {
  // The plain bar in the signature is expected as the full-width ｜ on the card, so the text is not
  // carried over letter by letter.
  city.users.must(2).signature = '专注学区房|十年经验'
  const { body: { code } } = await ask('/user_content.php', { ac: 'share_code', homeuid: 2 })
  expect(await (await open(code)).text()).toContain('专注学区房｜十年经验')
})
