/*
 * Opens the sign-in, exchange, points centre, level and lottery pages on a simulated phone and
 * checks what the user sees and what the server is asked. `openPage` takes an address and a table
 * of replies whose keys join a path and an operation; a test changes `page.phone.replies` on the
 * way to let the server answer differently. A reply can be a record, `noNetwork`, or a function
 * that runs when the request comes. The tests count requests with `page.asked`, because a sign-in
 * or an exchange that is sent twice matters as much as a wrong text.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { back, push } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { late, noNetwork, ownPages, silence } from '@/testing/phone'

// Written anew before each test, so a test may remove the login without putting it back for the
// next one.
beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 1, user_group: 3, phone: '13800000001' })))

const month = { date: '2026-09-05', qianDaoList: ['2026-09-04'], lianxuQianDao: [1, 2, 3, 4].map(date => ({ date, name: `第${date}天`, jf: date })), sign: false }
/**
 * The list holds one day more than that of `month`, and `continue_date` is a text here, a number
 * in the next test.
 */
const signed = { status: 'success', data: { get_jf: 3, tom_jf: 4, continue_date: '3' }, qianDaoList: ['2026-09-04', '2026-09-05'] }

it('signs in by itself once, and shows the day and the streak', async () => {
  const page = await openPage('/pagesG/my/jifen_qiandao', { '/jifen.php jifen_qiandao': month, '/user.php sign': noNetwork })
  // The attempt that the page makes by itself fails silently; the same failure after a touch is
  // told.
  expect(page.toasts()).toEqual([])
  await page.tap('签到')
  expect(page.toasts()).toEqual(['网络异常,请稍后重试!'])
  page.phone.replies['/user.php sign'] = { status: 'error', message: '账号异常' }
  await page.tap('签到')
  expect(page.toasts().at(-1)).toBe('账号异常')

  page.phone.replies['/user.php sign'] = signed
  const today = page.find('button.today')!
  // Not awaited, so that the second touch lands while the first request is still under way.
  void page.tap(today)
  await page.tap(today)
  // One request on opening, one for each of the two touches that failed, and one for the double
  // touch: 1 + 1 + 1 + 1 = 4.
  expect(page.asked('/user.php sign')).toHaveLength(4)
  expect(page.text()).toContain('恭喜您获得 3 积分，明天签到可获得 4 积分哦~')
  expect(page.all('.signed')).toHaveLength(2)
  expect(page.all('.streak .on')).toHaveLength(3)
  await page.tap('我知道了')
  await page.tap('今日已签到 赚取更多积分 >')
  expect(page.address()).toBe('/pagesG/my/jifen_index?ac=my')
})

it('a month that was on its way while the user signed in takes nothing back', async () => {
  const answer = late()
  // `continue_date` stands beside `data` here instead of in it, and the streak has to come out as
  // 3 all the same.
  const page = await openPage('/pagesG/my/jifen_qiandao', { '/jifen.php jifen_qiandao': answer.due, '/user.php sign': { ...signed, data: { get_jf: 3, tom_jf: 4 }, continue_date: 3 } })
  await page.tap('签到')
  // This month has one signed day and says `sign: false`. Taken as it is, it would wipe out
  // today's mark and give the page a reason to sign in again.
  answer(month)
  await page.settle(300)
  expect(page.asked('/user.php sign')).toHaveLength(1)
  expect(page.text()).toContain('恭喜您获得 3 积分，明天签到可获得 4 积分哦~')
  expect([page.all('.signed').length, page.all('.streak .on').length]).toEqual([2, 3])
})

it('a sign-in that got no answer is seen in the month', async () => {
  let sign = false
  // The server books the sign-in although its answer is lost. With no touch in between, the page
  // has to ask for the month again to find `sign` true, and must not send a second sign-in.
  const page = await openPage('/pagesG/my/jifen_qiandao', { '/jifen.php jifen_qiandao': () => ({ ...month, sign }), '/user.php sign': () => ((sign = true), noNetwork) })
  expect([page.asked('/user.php sign').length, page.text()]).toEqual([1, expect.stringContaining('今日已签到')])
})

it('a page that was left open overnight signs in for the new day', async () => {
  const page = await openPage('/pagesG/my/jifen_qiandao', { '/jifen.php jifen_qiandao': month, '/user.php sign': signed })
  await page.tap('我知道了')
  push('/pagesD/index/topic_index')
  await page.settle()
  // The clock moves on while another page lies on top, so it is the return that brings the second
  // request.
  vi.setSystemTime('2026-03-06T07:00:00')
  await page.back()
  await page.settle(300)
  expect([page.asked('/user.php sign').length, page.text()]).toEqual([2, expect.stringContaining('恭喜您获得 3 积分')])
})

it('nobody is signed in twice, or without a login', async () => {
  const page = await openPage('/pagesG/my/jifen_qiandao', { '/jifen.php jifen_qiandao': { ...month, sign: true } })
  expect(page.text()).toContain('今日已签到')
  localStorage.removeItem('loginUser')
  // Without a login the page gives way to the login, which carries the escaped address of this
  // page in `backurl`.
  await openPage('/pagesG/my/jifen_qiandao')
  expect(page.address()).toBe('/pagesF/my/login?backurl=%2FpagesG%2Fmy%2Fjifen_qiandao')
  expect(page.asked('/user.php sign')).toEqual([])
})

/**
 * Holds the replies to both operations, so assigning it to `replies` also makes an exchange that
 * failed before succeed again. `more` overrides the fields of the record, such as the 120 points.
 */
const gift = (more: object) => ({ '/jifen.php jifen_goods_info': { data: { name: '帆布袋', account: '80.5', jifen: 120, kcnum: 3, ...more } }, '/jifen.php jifenExchange': { status: 'success' } })

it.each([[79], ['']])('"%s" points are too few for a gift of 80', async jifen => {
  const page = await openPage('/pagesG/my/jifen_exchange?id=5', gift({ jifen }))
  await page.tap('立即兑换')
  expect(page.toasts()).toEqual(['当前积分不够兑换该礼品'])
  // The refusal comes before the question; nobody is asked to confirm what can't be paid.
  expect(page.phone.questions).toEqual([])
})

it('an exchange whose answer got lost is not paid for again', async () => {
  const page = await openPage('/pagesG/my/jifen_exchange?id=5', gift({}))
  const { replies } = page.phone
  // With the record lost as well, the page can't tell from the points whether the exchange went
  // through.
  Object.assign(replies, { '/jifen.php jifenExchange': noNetwork, '/jifen.php jifen_goods_info': noNetwork })
  await page.tap('立即兑换')
  await page.tap('立即兑换')
  // The second touch looks for the outcome of the first and sends no exchange of its own: one
  // request, two messages.
  expect([page.asked('/jifen.php jifenExchange').length, page.toasts()]).toEqual([1, Array(2).fill('没有收到结果,请先查看兑换记录')])
  Object.assign(replies, gift({ jifen: 40 }))
  // The points have dropped from 120 to 40, which shows that the first exchange was booked. The
  // touch ends in the success message, still with one request.
  await page.tap('立即兑换')
  expect([page.asked('/jifen.php jifenExchange').length, page.text()]).toEqual([1, expect.stringContaining('您的礼品已兑换成功')])
})

it.each([[{ status: 'success', message: '兑换成功' }], [noNetwork]])('whoever has left a slow exchange hears that it went through, whatever became of the answer (%o)', async came => {
  // Going back from the first page leads to the home page, which is replaced by an empty one to
  // keep its requests and messages out of the test.
  ownPages.set('pages/index/index', { render: () => null })
  const page = await openPage('/pagesG/my/jifen_exchange?id=5', gift({}))
  let answer = (_: unknown) => {}
  // The promise stays open until the test calls `answer`, which leaves time to go away from the
  // page.
  page.phone.replies['/jifen.php jifenExchange'] = () => new Promise(resolve => (answer = resolve))
  void page.tap('立即兑换')
  await page.settle()
  await page.back()
  // Where the answer is lost, the points have to tell: 120 have become 0. The exchange that is
  // under way keeps its own promise, so the new reply doesn't touch it.
  Object.assign(page.phone.replies, gift({ jifen: 0 }))
  answer(came)
  await page.settle()
  expect(page.toasts()).toEqual(['兑换成功'])
})

it('points that come and go on other pages are counted before an exchange, and not taken for one', async () => {
  const page = await openPage('/pagesG/my/jifen_exchange?id=5', gift({ jifen: 100 }))
  const { replies } = page.phone
  const away = async (jifen: unknown) => {
    push('/pagesD/index/topic_index')
    await page.settle()
    // Takes the record alone out of `gift`; the reply to the exchange stays as the test has set
    // it.
    replies['/jifen.php jifen_goods_info'] = jifen === noNetwork ? noNetwork : gift({ jifen })['/jifen.php jifen_goods_info']
    await page.back()
  }
  // The page was opened with 100 points, enough for the gift. The refusal shows that the 79 found
  // on the way back are what counts.
  await away(79)
  await page.tap('立即兑换')
  expect([page.toasts(), page.phone.questions]).toEqual([['当前积分不够兑换该礼品'], []])

  // As many have been spent as the gift costs: that says nothing about an exchange that didn't go through.
  await away(200)
  await away(120)
  replies['/jifen.php jifenExchange'] = noNetwork
  // The record still says 120 after the lost answer, so nothing was taken and the user hears of
  // the network, not of an exchange in doubt.
  await page.tap('立即兑换')
  expect(page.toasts().at(-1)).toBe('网络异常,请稍后重试!')

  // Nobody knows, until the line is back; by the next touch the user has earned more.
  replies['/jifen.php jifenExchange'] = () => ((replies['/jifen.php jifen_goods_info'] = noNetwork), noNetwork)
  await page.tap('立即兑换')
  // From 120 to 40 the price is gone, which settles the exchange in doubt. The rise to 90
  // afterwards must not hide that, or the gift would be paid for twice.
  await away(40)
  await away(90)
  await page.tap('立即兑换')
  expect([page.asked('/jifen.php jifenExchange').length, page.text()]).toEqual([2, expect.stringContaining('您的礼品已兑换成功')])
})

it('whoever has logged in on another page since gets the gift anew by a touch', async () => {
  const { loginUser } = localStorage
  localStorage.removeItem('loginUser')
  const page = await openPage('/pagesG/my/jifen_exchange?id=5', { '/jifen.php jifen_goods_info': { name: '帆布袋', account: 80 } })
  back()
  await page.settle()
  // Writing to `localStorage` raises no event in the same window, so the page has to look for the
  // login when it is touched.
  localStorage.loginUser = loginUser
  await page.tap('请登录')
  expect([page.address(), page.find('立即兑换')]).toEqual(['/pagesG/my/jifen_exchange?id=5', expect.anything()])
})

it('a gift is paid for once, after a question, also by the last points, and the way leads to the records', async () => {
  // 80 points do for a price of 80.5, while 79 do not in the test above; the question still names
  // 80.5.
  const page = await openPage('/pagesG/my/jifen_exchange?id=5', gift({ jifen: 80 }))
  page.phone.confirms = false
  await page.tap('立即兑换')
  expect(page.phone.questions).toMatchObject([{ title: '操作提醒', content: '兑换该礼品需要消耗80.5积分,确定兑换吗?' }])
  expect(page.asked('/jifen.php jifenExchange')).toEqual([])

  page.phone.confirms = true
  // The record goes on answering with 80 points, so the page knows that nothing was taken and may
  // send the exchange again.
  page.phone.replies['/jifen.php jifenExchange'] = noNetwork
  await page.tap('立即兑换')
  expect(page.toasts()).toEqual(['网络异常,请稍后重试!'])
  page.phone.replies['/jifen.php jifenExchange'] = { status: 'success' }
  void page.tap('立即兑换')
  await page.tap('立即兑换')
  // One request that got lost and one for the double touch; the question that was declined sent
  // none.
  expect(page.asked('/jifen.php jifenExchange')).toMatchObject([{ gid: '5' }, { gid: '5' }])
  await page.tap('马上查看')
  expect(page.address()).toBe('/pagesG/my/jifen_record?type=2')
  await page.back()
  await page.settle(300)
  expect(page.text()).not.toContain('礼品已兑换成功')
})

const task = (have: number) => ({ show: true, url: '/pagesD/index/news_index', name: '阅读资讯', account: 2, have, total: 1, btn: '去阅读' })
/**
 * `have` is true for each of them, so that the level alone decides: with `Lv.3`, no level and
 * `Lv.3` are enjoyed, and `Lv.5` asks for an upgrade.
 */
const privilege = (name: string, group: string) => ({ name, group, have: true, desc: { show: true, value: ['说明'] } })
const centre = (userJifen: number, have: number, gift: string) => ({ userJifen, curGroup: 'Lv.3', curQuanYi: [privilege('每日签到', ''), privilege('免费验房', 'Lv.3'), privilege('专车接送', 'Lv.5')], taskList: [{ name: '看一看', list: [task(have)] }], freeGoods: [{ name: gift, url: '/x' }] })

it('points and tasks are asked for once at first, and again when the user comes back', async () => {
  const page = await openPage('/pagesG/my/jifen_index', { '/jifen.php jifen_index': centre(100, 0, '帆布袋') })
  expect(page.asked('/jifen.php jifen_index')).toHaveLength(1)
  await page.tap('去阅读')
  page.phone.replies['/jifen.php jifen_index'] = centre(102, 1, '别的礼品')
  await page.back()
  expect(page.text()).toContain('102')
  expect(page.text()).toContain('1/1')
  // The second reply names another gift, yet the first one stays: coming back renews the points
  // and the tasks, not the gifts.
  expect(page.text()).toContain('帆布袋')

  for (const [name, says] of [['每日签到', '已享该权益'], ['免费验房', '已享该权益'], ['专车接送', '去升级']] as const) {
    await page.tap(name)
    expect(page.find('[role="dialog"]')?.textContent).toContain(says)
    await page.tap(says)
    await page.settle(300)
  }
})

it.each([
  ['jifen_index', 'jifen_index', {}],
  ['jifen_level', 'jifen_level', { curLevel: '1', jifenGroup: [{ level: '1' }] }],
  ['jifen_lottery', 'lottery_prize', {}],
])('%s: points from other pages are there on the way back, also when an earlier question got lost', async (name, ac, record) => {
  // The points go under both names, so that one reply serves all three pages.
  const reply = (points: number) => ({ ...record, userJifen: points, jifen: points })
  const page = await openPage(`/pagesG/my/${name}`, { [`/jifen.php ${ac}`]: reply(120) })
  // The first way back asks a question that gets no answer. A page that waited for it before
  // asking again would still show 120 after the second.
  for (const answer of [silence, reply(135)]) {
    push('/pagesD/index/topic_index')
    await page.settle()
    page.phone.replies[`/jifen.php ${ac}`] = answer
    await page.back()
  }
  expect(page.text()).toContain('135')
})

// Three steps are shown in each case: at 1 there is no lower neighbour and at 5 no higher one, so
// the window shifts to stay within the ladder.
it.each([
  [1, ['Lv.1', 'Lv.2', 'Lv.3']],
  [3, ['Lv.2', 'Lv.3', 'Lv.4']],
  [5, ['Lv.3', 'Lv.4', 'Lv.5']],
])('the ladder begins at the level of the user (%s), between its neighbours', async (curLevel, steps) => {
  const jifenGroup = [1, 2, 3, 4, 5].map(level => ({ level, name: `Lv.${level}` }))
  const page = await openPage('/pagesG/my/jifen_level', { '/jifen.php jifen_level': { data: { curLevel, jifenGroup } } })
  expect([page.all('.steps b').map(({ textContent }) => textContent), page.find('.steps .on b')?.textContent]).toEqual([steps, `Lv.${curLevel}`])
})

it('points that are not known are not told as none', async () => {
  const page = await openPage('/pagesG/my/jifen_index', { '/jifen.php jifen_index': noNetwork })
  // A lost answer must not look like a balance of 0; the real 0 appears after the reload.
  expect(page.find('.total')?.textContent).not.toMatch(/\d/)
  page.phone.replies['/jifen.php jifen_index'] = { userJifen: 0 }
  await page.tap('重新加载')
  expect(page.find('.total')?.textContent).toContain('0')
})
