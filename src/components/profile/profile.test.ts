/*
 * Runs the same checks on the profile pages of an agent, a user and a consultant, which differ in
 * their addresses, operations and replies. `people` holds these differences, and `open` logs
 * somebody in, opens the page of one kind and goes to its posts. Each page belongs to number 5, so
 * a login with `uid` 5 is the owner and the default 7 a visitor. The tests then hide posts, switch
 * tabs, cut the line or leave the page, and compare the requests and what is shown.
 */
import { expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { network } from '@/platform/http'
import { late, noNetwork, ownPages, phone } from '@/testing/phone'
import { openPage } from '@/testing/page'

const post = (id: number) => ({ id, type: 1, title: `动态${id}`, photos: ['a', 'b'], pub_date: '1天前', hits: 30, supportCount: 9 })
/**
 * A single page of three posts; the server goes on sending all three after one is hidden, so a
 * post that is gone was taken out by the page.
 */
const posts = { list: [post(1), post(2), post(3)], total_page: 1 }
const answers = { list: [{ asktitle: '首付多少？', content: '两成起', url: '/pagesD/index/ask_detail?id=1', pub_date: '' }], total_page: 1 }
const outcome = { status: 'success', message: '已隐藏' }

/** The three settings of the page, each with the operations that it asks. */
const people = {
  agent: {
    address: '/pagesC/index/esf_agent_shop?agent_id=5',
    replies: { '/esf.php agentInfo': { nickname: '陈思远', pub_show: true, contact_phone: '138' }, '/esf.php agentList': { list: [], total_page: 1 }, '/esf.php agentAsk': answers, '/esf.php agentContList': posts },
    record: '/esf.php agentInfo',
    list: '/esf.php agentContList',
    seen: '/user_content.php setViewHits',
    hide: '/user_content.php hideContent',
  },
  user: {
    address: '/pagesD/index/user_home?homeuid=5',
    replies: {
      '/user_content.php user_home': { nickname: '小满', userphone: '138', tab_group: [{ name: '动态', value: 'user_content_list' }, { name: '问答', value: 'user_ask_list' }] },
      '/user_content.php user_content_list': posts,
      '/user_content.php user_ask_list': answers,
    },
    record: '/user_content.php user_home',
    list: '/user_content.php user_content_list',
    seen: '/user_content.php setViewHits',
    hide: '/user_content.php hideContent',
  },
  consultant: {
    address: '/pagesD/index/zygw_home?zygwuid=5',
    replies: { '/zygw.php info': { id: 501, uid: 5, rid: 101, realname: '林雨桐', showcontact: true, house: { hid: 101, hname: '听澜府' } }, '/zygw.php dongtai': posts, '/zygw.php ask': answers },
    record: '/zygw.php info',
    list: '/zygw.php dongtai',
    seen: '/zygw.php setViewHits',
    hide: '/zygw.php hideContent',
  },
}
type Kind = keyof typeof people
const kinds = Object.keys(people) as Kind[]

/**
 * The login has to be stored before the page opens, since the page decides by it what an owner or
 * a visitor gets.
 */
async function open(kind: Kind, uid = 7) {
  localStorage.loginUser = JSON.stringify({ uid, phone: '13800000007' })
  const { address, replies, seen, hide } = people[kind]
  const page = await openPage(address, { ...replies, [seen]: outcome, [hide]: outcome })
  // The pages need not start on the same tab; this touch brings all of them to the posts.
  await page.tap('动态')
  return page
}

test.each(kinds)('the owner of the page of a %s hides a post and publishes new ones; visitors follow and call', async kind => {
  const { list, hide, record } = people[kind]
  const page = await open(kind, 5)
  // Index 1 is the second post, the one with `id` 2.
  await page.tap(page.all('.hide')[1]!)
  expect(page.asked(hide)).toMatchObject([{ id: '2' }])
  expect(page.all('.post-card').map(({ textContent }) => textContent?.slice(0, 3))).toEqual(['动态1', '动态3'])

  // Opening the page has asked for both already, so the test compares with these counts and sees
  // just what the event brings about.
  const before = [record, list].map(operation => page.asked(operation).length)
  await page.tap('问答')
  expect(page.text()).toContain('的回答 两成起')
  // Sent while the answers are open: the page has to ask for the record and the posts once each
  // and show the posts again.
  appEvents.emit('user_content_refresh', { refresh: true })
  await page.settle()
  expect([record, list].map((operation, index) => page.asked(operation).length - before[index]!)).toEqual([1, 1])
  expect(page.text()).toContain('动态1')
  await page.tap('button.publish')
  expect(page.find('.publish-menu')?.textContent).toBe('动态视频')

  const visitor = await open(kind)
  expect([visitor.find('.hide'), visitor.find('button.publish')]).toEqual([null, null])
  // A function, because the bar is read again after each change.
  const bar = () => visitor.find('.bottom-bar')?.textContent
  expect(bar()).toContain('电话')
  await visitor.tap('关注')
  expect(bar()).toContain('已关注')
  // On a post, say, that was opened from here.
  await commonDelCollect(14, 5)
  await visitor.settle(500)
  expect(bar()).not.toContain('已关注')
})

test('a new post stands there before the head counts it, and a tab that is touched meanwhile stays', async () => {
  const page = await open('user', 5)
  const answer = late()
  const { record, replies } = people.user
  // Holds back the head alone; the list answers at once, with the new post in it.
  phone.replies[record] = answer.due
  phone.replies[people.user.list] = { ...posts, list: [post(4), ...posts.list] }
  appEvents.emit('user_content_refresh', { refresh: true })
  await page.settle()
  expect(page.text()).toContain('动态4')
  await page.tap('问答')
  // This record names the posts as its first tab. Opening that tab whenever a record comes would
  // take the user away from the answers.
  answer(replies['/user_content.php user_home'])
  await page.settle()
  expect(page.text()).toContain('的回答 两成起')
})

test.each<[Kind, string, string[]]>([
  ['user', '动态', ['动态1', '动态3']],
  ['user', '问答', []],
  ['agent', '问答', []],
])('a post that a %s hides goes and counts no longer, also when the tab %s was touched meanwhile', async (kind, tab, left) => {
  const { hide, record } = people[kind]
  const page = await open(kind, 5)
  const counted = page.asked(record).length
  // The tab is touched inside the reply, that is after the request has left and before its answer
  // is there. The page must remove the post from the list it belongs to, not from whatever is open
  // by then.
  page.phone.replies[hide] = async () => (await page.tap(tab), outcome)
  await page.tap(page.all('.hide')[1]!)
  await page.settle()
  expect(page.all('.post-card').map(({ textContent }) => textContent?.slice(0, 3))).toEqual(left)
  // Asked once more, so that the counts in the head take in the hidden post.
  expect(page.asked(record)).toHaveLength(counted + 1)
})

test.each<[Kind, string, string[]]>([
  // One scroll right after the other makes the page look once.
  ['agent', '动态', ['1,2']],
  ['agent', '问答', ['1,2']],
  ['user', '动态', ['1,2,3']],
  ['user', '问答', []],
  // Here what is on the screen at the end counts, too.
  ['consultant', '动态', ['1,2,3']],
  ['consultant', '问答', []],
])('closing the page of a %s on the tab %s tells once which posts were seen', async (kind, tab, told) => {
  let top = 0
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(800)
  // Gives the posts a layout: each is 600 high in a window of 800. With `top` 0, post 1 fills 0 to
  // 600, post 2 begins at 600 and post 3 lies outside at 1200. With `top` 1000, post 2 ends at 200
  // and post 3 takes 200 to 800. So a look at the start finds 1 and 2, and one at the end adds 3.
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(function (this: HTMLElement) {
    const { seen } = this.dataset
    return seen ? new DOMRect(0, (Number(seen) - 1) * 600 - top, 375, 600) : new DOMRect()
  })
  const page = await open(kind)
  await page.scroll(10)
  top = 1000
  await page.scroll(top)
  if (tab !== '动态') await page.tap(tab)
  const reports = () => page.asked(people[kind].seen).map(({ ids }) => ids)
  // Nothing is told while the page is open, not even after a change of tab.
  expect(reports()).toEqual([])

  // An empty page takes the place of the profile, and closing the profile is what sends the
  // report.
  ownPages.set('pagesD/index/topic_index', { render: () => '' })
  await openPage('/pagesD/index/topic_index')
  await page.settle(500)
  expect(reports()).toEqual(told)
})

test.each(['the record', 'everything'])('what somebody reads there stays when %s comes only with the line', async lost => {
  const { address, replies, record, list } = people.consultant
  const page = await openPage(address, { ...replies, [record]: noNetwork, ...(lost === 'everything' && { [list]: noNetwork }) })
  // Counted after the opening, so that the difference shows what the returning line alone makes
  // the page ask.
  const asked = page.asked(list).length
  // The replies have to be whole before the event, because the page asks again as soon as it hears
  // it.
  Object.assign(phone.replies, replies)
  network.emit('back')
  await page.settle()
  // Posts that had arrived are not asked for again, which would disturb the reader: 0 more
  // requests when the record alone was lost, 1 when the list was, too.
  expect([page.text().includes('林雨桐'), page.text().includes('动态1'), page.asked(list).length - asked]).toEqual([true, true, Number(lost === 'everything')])
})

test("a storefront narrows its agent's homes to those with a film, also after a look at another tab", async () => {
  const page = await openPage(people.agent.address, people.agent.replies)
  for (const button of ['视频房源', '问答', '房源', '全部房源']) await page.tap(button)
  // The opening asks with `0` and the touch on the films with `1`. Coming back from the answers
  // asks with `1` again, so the choice outlives the change of tab; the last touch resets it.
  expect(page.asked('/esf.php agentList').map(({ hv }) => hv)).toEqual(['0', '1', '1', '0'])
})

test('a storefront without an agent closes, and asks for nothing', async () => {
  const page = await openPage('/pagesC/index/esf_agent_shop')
  expect([page.address(), page.asked('/esf.php agentInfo'), page.asked('/esf.php agentList')]).toEqual(['/pages/index/index', [], []])
})

test('a user whose record names no tabs still has posts', async () => {
  // Without `tab_group` the page has to fall back on tabs of its own, or it would have no
  // operation to ask for posts.
  const page = await openPage(people.user.address, { ...people.user.replies, [people.user.record]: {} })
  expect(page.text()).toContain('动态1')
})
