import { beforeEach, expect, test } from 'vitest'
import { getStorageList } from '@/common/storage'
import { errorPage, late, phone } from '@/testing/phone'
import { openPage } from '@/testing/page'

const ADDRESS = '/pagesD/index/news_detail?id=5'
const info = { title: '公积金新政', content: '<p>正文</p>', commentCount: '6', supportCount: 3, hid: 101, hname: '听澜府', house: { hname: '听澜府', price: 9000, saleState: 1 } }
const comment = { id: 30, uid: 9, nickname: '小满', content: '写得清楚', replyCount: 4, reply: [{ id: 31, uid: 8, comment_id: 30, nickname: '阿江', content: '同感' }] }

const open = (more: object = {}, replies: typeof phone.replies = {}) =>
  openPage(`${ADDRESS}&hid=101`, { '/news.php info': { info: { ...info, ...more } }, '/news.php info_comment': [comment], '/news.php info_comment_list': { list: [comment], total_page: 1 }, ...replies })

const logIn = () => (localStorage.loginUser = JSON.stringify({ uid: 7, phone: '13800000007' }))
beforeEach(logIn)

test('the visit is reported once the article is there; what is no article is left after its message', async () => {
  const page = await open()
  expect(page.asked('/visits.php setVisit')).toMatchObject([{ type: '1', hid: '101' }])
  expect(page.address()).toBe(ADDRESS)
  expect(getStorageList('article_history')).toEqual(['5'])

  const gone = await openPage(ADDRESS, { '/news.php info': { status: 'error', message: '该文章已删除' } })
  expect([gone.toasts(), gone.asked('/visits.php setVisit').length]).toEqual([['该文章已删除'], 1])
  await gone.settle(1500)
  expect(gone.address()).toBe('/pages/index/index')
})

test('an article that did not come can be asked for again', async () => {
  const page = await open({}, { '/news.php info': errorPage })
  phone.replies['/news.php info'] = { info }
  await page.tap('重新加载')
  expect(page.text()).toContain('公积金新政')
})

const consultant = { id: 1, uid: 2, user_group: 9, nickname: '林雨桐', phone: '13800000002' }
const editorChat = { show: true, button: '微信咨询', url: '' }
test.each<[object, there: string[], absent: string[]]>([
  [{}, ['听澜府', '降价通知', '查看详情', '举报', '分享到', '用户点评(6)'], ['微信咨询', '我要咨询', '相关推荐', '楼盘动态']],
  [{ hid: 0 }, ['用户点评(6)'], ['听澜府', '降价通知']],
  [{ house: { hname: '听澜府', saleState: 4 } }, ['查看详情'], ['降价通知']],
  [{ editorChat, house_dongtai_entry: { button: '楼盘动态', url: '/a' } }, ['微信咨询', '楼盘动态'], []],
  [{ editorChat, consult: [consultant], bottom_chaturl: '/a' }, ['林雨桐', '我要咨询'], ['微信咨询']],
  [{ gallery: [{ bigimg: '/1.jpg', desc: '湖边' }, { bigimg: '/2.jpg', desc: '' }] }, ['1/2', '湖边', '评论 6', '说点什么吧'], ['正文', '听澜府', '举报', '用户点评']],
])('what stands around an article with %o', async (more, there, absent) => {
  const page = await open(more)
  for (const text of there) expect(page.text()).toContain(text)
  for (const text of absent) expect(page.text()).not.toContain(text)
})

const jifenTask = { open: true, text: '阅读资讯', account: 2, time: 30, set: { type: 'view_news', obj: 'news', text: '阅读' } }
test.each<[string, object, awards: number, user?: boolean]>([
  ['thirty seconds of reading', {}, 1],
  ['no time at all, where none is asked', { time: 0 }, 1],
  ['a task that is closed', { open: false }, 0],
  ['somebody who came logged out', {}, 0, false],
])('points for %s', async (_, task, awards, user = true) => {
  if (!user) localStorage.removeItem('loginUser')
  const page = await open({ jifenTask: { ...jifenTask, ...task } })
  const earned = () => page.asked('/jifen.php commonSetJifen').length
  if ('time' in task) expect(earned()).toBe(1)
  logIn()
  await page.settle(29000)
  expect(earned()).toBe('time' in task ? 1 : 0)
  await page.settle(9000)
  expect(earned()).toBe(awards)
})

test('somebody who opens another page meanwhile earns no points', async () => {
  const page = await open({ jifenTask, recommendNews: [] })
  await page.settle(29000)
  await page.tap('帮你找房')
  await page.back()
  await page.settle(60000)
  expect([page.address(), page.asked('/jifen.php commonSetJifen')]).toEqual([ADDRESS, []])
})

test('the envelope opens after its seconds of scrolling, and not over the points tip', async () => {
  const page = await open({ redEnves: { open: true, second: 2 }, jifenTask: { ...jifenTask, time: 3 } })
  const scroll = async (seconds: number) => {
    for (let step = 0; step < seconds * 4; step++) {
      await page.scroll(step)
      await page.settle(250)
    }
  }
  await page.settle(1000)
  expect(page.text()).toContain('2s')
  await scroll(1)
  await page.settle(1200)
  expect(page.text()).toContain('1s')
  await scroll(2)
  expect(page.find('开红包')).toBeNull()
  await page.settle(6000)
  await page.tap('开红包')
  expect(page.asked('/news.php getInterEnve')).toMatchObject([{ gettype: 'view', objtype: 'news', objval: '5' }])
})

test('the summary is asked for once, also when its panel is closed meanwhile; the back key closes the panel alone', async () => {
  const answer = late()
  const page = await open({ ai_summary: true }, { '/news.php getAiSummary': answer.due })
  await page.tap('AI总结')
  await page.back()
  await page.tap('AI总结')
  answer({ status: 'success', data: '一句话总结' })
  await page.settle()
  expect([page.address(), page.text().includes('一句话总结'), page.asked('/news.php getAiSummary').length]).toEqual([ADDRESS, true, 1])
})

test('a report names the article, and only the typed reason counts', async () => {
  const page = await open()
  await page.tap('举报')
  const submit = () => page.tap(page.find('[aria-label="举报"] .main-button')!)
  await page.type('请输入您的手机方便我们核实', '13800000009')
  await page.type('请填写详细的问题', '内容不实')
  await submit()
  await page.type('请填写详细的问题', '价格写错了呢')
  await submit()
  expect(page.toasts()[0]).toBe('请填写详细的理由')
  expect(page.asked('/esf.php reportHouse')).toMatchObject([{ content: `价格写错了呢\n公积金新政 ${ADDRESS}`, mobile: '13800000009', uhid: '1011', types: '8' }])
})

test.each<[string, string, fields: object, hint: string]>([
  ['the bar', '说点什么吧...', { replyid: '0' }, '说点什么吧...'],
  ['the reply button', '.comment-row footer [aria-label="回复"]', { replyid: '30' }, '回复：小满'],
  ['a comment', '写得清楚', { replyid: '30' }, '回复 @小满:'],
  ['a reply', '.replies .reply', { replyid: '30', reply_id: '31', reply_uid: '8' }, '回复 @阿江:'],
])('%s begins a comment', async (_, touched, fields, hint) => {
  const page = await open()
  await page.tap(touched)
  expect(page.find('.comment-box textarea')?.getAttribute('placeholder')).toBe(hint)
  await page.type('.comment-box textarea', '我也这么想')
  await page.tap('发布')
  expect(page.asked('/news.php pubComment')).toMatchObject([{ aid: '5', content: '我也这么想', uid: '7', ...fields }])
  expect(page.asked('/visits.php setAction')).toMatchObject([{ act_type: 'commentnews', hid: '101', obj_id: '5' }])
  await page.settle(1500)
  expect(page.text()).toContain(`用户点评(${hint.startsWith('说') ? 7 : 6})`)
  expect(page.asked('/news.php info_comment').length).toBe(2)
})

test('a reply from the replies keeps their sheet and counts there; a comment among all closes theirs', async () => {
  const page = await open()
  const write = async (text: string) => {
    await page.tap(page.all('.field').at(-1)!)
    await page.type('.comment-box textarea', text)
    await page.tap('发布')
    await page.settle(2000)
  }
  await page.tap('查看全部6条评论')
  await page.tap(page.all('[role="dialog"] .replies .more').at(-1)!)
  expect(page.text()).toContain('4条回复')
  await write('谢谢你的回答')
  expect(page.text()).toContain('5条回复')
  await page.tap('5条回复')
  await page.settle(500)
  await write('再说一句话')
  expect(page.asked('/news.php pubComment')).toMatchObject([{ replyid: '30' }, { replyid: '0' }])
  await page.settle(500)
  expect(page.all('[role="dialog"]').length).toBe(0)
})

test('the login comes back to the article', async () => {
  localStorage.removeItem('loginUser')
  const page = await open()
  await page.tap('说点什么吧...')
  expect(phone.questions).toMatchObject([{ content: '登录之后才能进行评论,是否立即登录?' }])
  expect(decodeURIComponent(page.address())).toContain(ADDRESS)
})
