import { beforeEach, expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'
import { chooseImages } from '@/platform/media'

vi.mock('@/platform/media', async original => ({ ...(await original<typeof import('@/platform/media')>()), chooseImages: vi.fn() }))

const ADDRESS = '/pagesD/index/topic_detail?id=4'
const info = { id: 4, name: '装修灵感', userCount: 3, collectCount: 8, haveCollect: 0 }
const row = (id: number, more: object = {}) => ({ id, nickname: `作者${id}`, title: `内容${id}`, type: 1, photo_list: ['/a.jpg'], hot: 9, commentCount: '4', supportCount: '2', comment: [{ nickname: '阿江', content: '好看' }], ...more })
const lists = (rows: object[]) => ({ data: { list: rows, total_page: 1 } })

const open = (rows = [row(1)], replies: typeof phone.replies = {}) =>
  openPage(ADDRESS, { '/topic.php detail': { data: info }, '/topic.php detail_list': lists(rows), '/topic.php comment_list': lists([]), ...replies })

beforeEach(() => (localStorage.loginUser = JSON.stringify({ uid: 7 })))

test('the first three that are hot enough have their place, as long as heat is what counts', async () => {
  const page = await open([row(1), row(2, { hot: 5 }), row(3, { hot: 6 }), row(4)])
  const places = () => page.all('.rank').map(image => image.getAttribute('alt'))
  expect(places()).toEqual(['热度第1名', '热度第3名'])
  await page.tap('时间')
  expect([places(), page.asked('/topic.php detail_list').map(({ order, p }) => `${order} ${p}`)]).toEqual([[], ['1 1', '2 1']])
})

test.each<[string, object, there: string[], absent: string[]]>([
  ['pictures', {}, ['[alt="照片1"]', '查看更多4条评论'], ['播放视频']],
  ['a film', { type: 4 }, ['播放视频'], ['[alt="照片1"]']],
  ['only words', { type: 3, commentCount: 3 }, ['阿江：好看'], ['[alt="照片1"]', '播放视频', '查看更多']],
  ['no comments', { comment: [] }, [], ['查看更多']],
])('a content with %s', async (_, more, there, absent) => {
  const page = await open([row(1, more)])
  expect([there.filter(what => !page.find(what)), absent.filter(what => page.find(what))]).toEqual([[], []])
})

test('what somebody publishes is the newest', async () => {
  const page = await open([], { '/topic.php pubContent': { status: 'error', message: '内容含有广告' }, '/user.php uploadImg': { url: '/a.jpg' } })
  expect(page.text()).toContain('暂时没有内容，快来参与吧')
  const write = async (text: string) => {
    await page.type('来说点什么吧...', text)
    await page.tap(page.all('.comment-box .publish')[0]!)
  }
  await page.tap('发布')
  await write('好看吗')
  vi.mocked(chooseImages).mockResolvedValue(['blob:a'])
  phone.chooses = 1
  await page.tap('添加照片')
  await write('新装的灯')
  expect([page.toasts(), page.all('.picture-tile').length]).toEqual([['再多写几个字吧^_^', '内容含有广告'], 1])

  phone.replies['/topic.php pubContent'] = { status: 'success', message: '发布成功' }
  await write('新装的吊灯')
  await page.settle(1500)
  expect(page.asked('/topic.php pubContent')).toMatchObject([{ tid: '4', content: '新装的灯', photos: '/a.jpg' }, { content: '新装的吊灯', photos: '/a.jpg', uid: '7' }])
  expect(page.asked('/topic.php detail_list').at(-1)).toMatchObject({ order: '2', p: '1' })
})

test('a comment counts on its content and in the sheet', async () => {
  const page = await open([row(1)], { '/topic.php pubComment': { status: 'success', message: '评论成功' } })
  await page.tap('查看更多4条评论')
  await page.tap('评论：作者1')
  await page.type('.comment-box textarea', '灯在哪买的')
  await page.tap(page.all('.comment-box .publish')[0]!)
  await page.settle(1600)
  expect(page.asked('/topic.php pubComment')).toMatchObject([{ cid: '1', tid: '4', content: '灯在哪买的' }])
  expect([page.find('.content [aria-label="评论"]')?.textContent, page.text().includes('5条评论'), page.asked('/topic.php comment_list').length]).toEqual(['5', true, 2])
})

test('a topic can be followed, and names itself once its picture has gone', async () => {
  const page = await open([], { '/comActive.php doCollect': { status: 'success' } })
  await page.scroll(100)
  expect(page.all('h1')[0]?.textContent).toBe('')
  await page.scroll(101)
  expect(page.all('h1')[0]?.textContent).toBe('装修灵感')
  await page.tap('关注话题')
  expect([page.asked('/comActive.php doCollect'), page.find('.head footer')?.textContent]).toMatchObject([[{ obj_type: '16', obj_id: '4' }], '参与 3关注 8已关注'])
  await page.settle(500)
})

test.each([
  ['发布', '登录之后才能发布内容,是否立即登录?'],
  ['关注话题', '登录之后才能进行收藏,是否立即登录?'],
  ['点赞', '登录之后才能进行交互,是否立即登录?'],
])('%s asks for the login, which comes back to the topic', async (what, question) => {
  localStorage.removeItem('loginUser')
  const page = await open()
  await page.tap(what)
  expect([phone.questions.at(-1)?.content, page.address()]).toEqual([question, `/pagesF/my/login?backurl=${encodeURIComponent(ADDRESS)}`])
})
