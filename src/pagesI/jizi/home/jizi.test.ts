/*
 * Plays the character game and the ticket its winners get written off. The game's tests follow the
 * chances to draw through double touches, lost answers, logins and polling. The ticket's tests
 * count the requests with `act` "hexiao", since a write-off must go out only when the
 * circumstances and, where asked, the staff allow it. Replies can be functions of the fields sent,
 * which lets one script answer both the loading of a ticket and its write-off.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openFromOutside } from '@/frame/outside'
import { push } from '@/frame/stack'
import { network } from '@/platform/http'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'

/**
 * Hoisted so that the factory of `vi.mock` can use it. Its calls add up over the whole file, as
 * nothing clears them.
 */
const share = vi.hoisted(() => vi.fn(async () => true))
vi.mock('@/platform/share', () => ({ shareTo: share }))

beforeEach(() => (localStorage.loginUser = JSON.stringify({ uid: 1, user_group: 3, phone: '13800000001' })))

const game = { name: '集字', lotterycount: 2, sharelotteryadd: 2, words: [{ type: 'word', value: '好', have: 0 }], share: { title: '集字', url: 'https://x.example/plain', helpurl: 'https://x.example/help' } }
const ticket = { status: 'success', name: '集字', code: '/qr.png' }
/**
 * `more` changes the game itself; `replies` comes last and can replace the whole answer for the
 * home page.
 */
const open = (more: object = {}, replies: object = {}) => openPage('/pagesI/jizi/home?id=1&suid=9', { '/jizi.php home': { ...game, ...more }, ...replies })

// The button's text follows the state of the game. In none of these states may a tap ask for a
// draw; only used-up chances are explained by a toast.
test.each([
  [{ stating: 'nostart' }, '活动未开始', ''],
  [{ stating: 'giftno' }, '礼品已抢完', ''],
  [{ lotterycount: 0 }, '点击抽奖', '抽奖次数已用完,去求助好友吧!'],
  [{ success: true }, '查看核销码', ''],
])('with %o one reads "%s"', async (more, button, told) => {
  const page = await open(more, { '/jizi.php hexiao': ticket })
  await page.tap(button)
  expect(page.toasts()).toEqual(told ? [told] : [])
  expect(page.asked('/jizi.php getWord')).toEqual([])
})

test('a double touch draws once; a lost answer leaves the chances; the last character ends the game, also on a bad line', async () => {
  const page = await open({}, { '/jizi.php getWord': noNetwork })
  // Not awaited, so the second tap comes while the first draw is still under way.
  void page.tap('点击抽奖')
  await page.tap('点击抽奖')
  expect([page.asked('/jizi.php getWord').length, page.toasts()]).toEqual([1, ['系统错误,请稍后重试']])
  expect(page.text()).toContain('还剩 2 次')

  page.phone.replies['/jizi.php getWord'] = { status: 'success', lotterycount: 1, win: { winvalue: '好' } }
  await page.tap('点击抽奖')
  // Tapped at once after the result has appeared, this must not draw: the count of requests stays
  // at two, the lost one and the one that won. After another 500 ms the same button does draw.
  await page.tap('继续抽奖')
  expect([page.asked('/jizi.php getWord').length, page.text()]).toEqual([2, expect.stringContaining('获得福卡 “好” 1张')])
  await page.settle(500)
  page.phone.replies['/jizi.php getWord'] = { status: 'win', message: '集齐了', lotterycount: 0 }
  // The game can't be loaded again after the win, so the toast and the closed dialog have to come
  // from the answer to the draw alone.
  page.phone.replies['/jizi.php home'] = noNetwork
  await page.tap('继续抽奖')
  await page.settle(300)
  expect(page.toasts().at(-1)).toBe('集齐了')
  expect(page.find('[role=dialog]')).toBeNull()
  page.phone.replies['/jizi.php home'] = { ...game, success: true }
  // Being online again makes the page fetch what it missed, and only then does the button change.
  window.dispatchEvent(new Event('online'))
  await page.settle()
  expect(page.text()).toContain('查看核销码')
})

test('whoever has logged in on another page since gets the game anew, with their own chances', async () => {
  const { loginUser } = localStorage
  localStorage.removeItem('loginUser')
  const page = await open({ lotterycount: 0 })
  // The page was set up for a visitor, so the user it remembers differs from the one now logged
  // in. The tap must load the game anew, not complain about the visitor's 0 chances.
  localStorage.loginUser = loginUser
  page.phone.replies['/jizi.php home'] = game
  await page.tap('点击抽奖')
  expect([page.address(), page.text()]).toEqual(['/pagesI/jizi/home?id=1&suid=9', expect.stringContaining('还剩 2 次')])
})

test('a friend who has to log in first still helps whoever has sent the link', async () => {
  localStorage.removeItem('loginUser')
  const page = await open()
  await page.tap('立即登录')
  expect(decodeURIComponent(page.address())).toBe('/pagesF/my/login?backurl=/pagesI/jizi/home?id=1&suid=9')
})

test('chances are asked for at a bearable pace, and a number 0 tells nothing', async () => {
  // A `refreshtime` of 0 falls back to 30 seconds: nothing is asked at 29 s, the first poll comes
  // at 30 s. Its number 0 is ignored and the 2 stays, while the text "5" in the next one is taken.
  const page = await open({ refreshauto: true, refreshtime: 0 }, { '/jizi.php infos': { lotterycount: 0 } })
  await page.settle(29_000)
  expect(page.asked('/jizi.php infos')).toEqual([])
  await page.settle(1000)
  expect(page.text()).toContain('还剩 2 次')
  page.phone.replies['/jizi.php infos'] = { lotterycount: '5' }
  await page.settle(30_000)
  expect(page.text()).toContain('还剩 5 次')
})

test('only who has really asked for help shares the link for it from then on', async () => {
  const page = await open({}, { '/jizi.php shareHelp': {} })
  const header = '.header-normal [aria-label="分享"]'
  // A cancelled request for help leaves the plain link. Once help has really been shared, the
  // header's button shares the help link too, hence three shares with only the first one plain.
  for (const steps of [['求助好友', '取消分享'], [header, '朋友圈'], ['求助好友', '朋友圈'], [header, '朋友圈']]) {
    for (const step of steps) await page.tap(step)
    await page.settle(400)
  }
  expect(share.mock.calls.map(call => Reflect.get(Object(call.at(1)), 'url'))).toEqual(['https://x.example/plain', 'https://x.example/help', 'https://x.example/help'])
})

test('a game that does not exist leads home; one that did not come is asked for again', async () => {
  const page = await open({}, { '/jizi.php home': noNetwork })
  expect(page.toasts()).toEqual([])
  // A reply without a name counts as a game that doesn't exist, unlike a lost reply, which only
  // offers to load again.
  page.phone.replies['/jizi.php home'] = {}
  await page.tap('重新加载')
  expect(page.phone.toasts).toEqual([{ message: '活动不存在!', icon: 'error', duration: 3000 }])
  await page.settle(1500)
  expect(page.address()).toBe('/pages/index/index')
})

// Address, ticket, the answer to a question and the write-offs expected. Without `ac` nothing is
// written off. An expired ticket needs agreement, but one that also has `hexiaohave` is sent even
// though the answer would be no.
test.each([
  ['id=1', ticket, true, 0],
  ['id=1&ac=hexiao&hxuid=9', ticket, true, 1],
  ['id=1&ac=hexiao&hxuid=9', { ...ticket, hexiaoexpire: true }, false, 0],
  ['id=1&ac=hexiao&hxuid=9', { ...ticket, hexiaoexpire: true, hexiaohave: true }, false, 1],
  ['id=1&ac=hexiao&hxuid=9', noNetwork, true, 0],
  ['id=1&ac=hexiao&hxuid=9', { status: 'error', message: '没有查询到中奖信息' }, true, 0],
])('a ticket opened with %s is written off only by the staff, and only when it has come', async (query, reply, confirms, times) => {
  const page = await openPage('/pages/index/index')
  // Set before the ticket opens, because the write-off starts with the page and needs no tap.
  page.phone.confirms = confirms
  await openPage(`/pagesI/jizi/hexiao?${query}`, { '/jizi.php hexiao': (fields: { act?: string }) => (fields.act ? { status: 'success', message: '核销成功' } : reply) })
  expect(page.phone.requests.filter(({ fields }) => fields.act === 'hexiao')).toHaveLength(times)
})

test.each([true, false])('a ticket that comes only with the line isn\'t written off by itself: the winner may have gone; agrees: %s', async confirms => {
  const page = await openPage('/pagesI/jizi/hexiao?id=1&ac=hexiao&hxuid=9', { '/jizi.php hexiao': noNetwork })
  page.phone.confirms = confirms
  page.phone.replies['/jizi.php hexiao'] = (fields: { act?: string }) => (fields.act ? { status: 'success', message: '核销成功' } : ticket)
  // The ticket arrives only now, and the page must ask exactly once before it sends anything.
  network.emit('back')
  await page.settle()
  expect([page.phone.questions.length, page.phone.requests.filter(({ fields }) => fields.act === 'hexiao').length]).toEqual([1, confirms ? 1 : 0])
})

// Whether the ticket was written off before the request, whether it is afterwards, and the toast.
// Only a change from no to yes proves success; if it was written off already, the lost answer
// stays unexplained.
test.each([[false, true, '核销成功'], [false, false, '网络异常,请稍后重试'], [true, true, '网络异常,请稍后重试']])('a write-off without an answer has gone through if the ticket says so only now: %s, %s', async (before, after, told) => {
  let sent = false
  const page = await openPage('/pagesI/jizi/hexiao?id=1&ac=hexiao&hxuid=9', { '/jizi.php hexiao': ({ act }: { act?: string }) => {
    // Remembers that a write-off was sent, so each later look at the ticket gets `after`.
    sent ||= Boolean(act)
    return act ? noNetwork : { ...ticket, hexiaohave: sent ? after : before }
  } })
  expect([page.toasts(), page.find('[alt=已核销]') !== null]).toEqual([[told], told === '核销成功' || before])
})

test.each([true, false])('attack: whoever opens a link to somebody\'s ticket writes it off unasked; agrees: %s', async confirms => {
  const page = await openPage('/pages/index/index', { '/jizi.php hexiao': (fields: { act?: string }) => (fields.act ? { status: 'success', message: '核销成功' } : ticket) })
  page.phone.confirms = confirms
  // The ticket is valid and not expired, yet coming from outside the app is enough to make the
  // write-off depend on an agreement.
  openFromOutside(() => push('/pagesI/jizi/hexiao?id=1&ac=hexiao&hxuid=9'))
  await page.settle()
  expect(page.phone.requests.filter(({ fields }) => fields.act === 'hexiao')).toHaveLength(confirms ? 1 : 0)
})
