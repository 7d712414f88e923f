/*
 * Tests the lottery board, the coupons and the homes at a special price of one campaign. The first
 * test checks the path of the light by itself; the others open pages and script the portal's
 * replies, often changing them between two touches. Many turn on timing or on lost answers: a
 * double touch, a result that waits for the light, a count of draws that is out of date.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { cellOf, STEP, walkTo } from '@/pagesE/activity/gfj/lottery/walk'
import { push } from '@/frame/stack'
import { network } from '@/platform/http'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'

vi.mock('@/platform/share', () => ({ shareTo: async () => true }))
beforeEach(() => (localStorage.loginUser = JSON.stringify({ uid: 1, user_group: 3, nickname: '小满', phone: '13800000001' })))

// The light circles the eight outer cells in the order 0, 1, 2, 5, 8, 7, 6, 3. Three rounds are 24
// steps, and the way to the cell is added: cell 5 is three further on, so 27, and cell 3 seven, so
// 31. The middle cell 4 and an unknown prize, -1, both end on cell 8, which is 24 + 4 = 28.
test.each([[0, 24, 0], [5, 27, 5], [3, 31, 3], [4, 28, 8], [-1, 28, 8]])('a win of cell %i rests after %i steps on cell %i', (won, steps, cell) => {
  // The list includes the cell where the light starts, so there is one step fewer than there are
  // cells.
  const cells = walkTo(cellOf(won))
  expect([cells.length - 1, cells.at(-1), cells.slice(0, 9)]).toEqual([steps, cell, [0, 1, 2, 5, 8, 7, 6, 3, 0]])
})

/**
 * Nine cells, of which the middle one, index 4, is the button that draws.
 */
const board = { lottery: 1, doCount: 2, prize: Array.from({ length: 9 }, (_, index) => ({ name: index === 4 ? '抽奖' : `奖品${index}` })) }
const open = (more: object = {}, replies: object = {}) => openPage('/pagesE/activity/gfj/lottery?hid=101&hname=望江云璟', { '/goufang717.php prize': { ...board, ...more }, ...replies })

test('one draw is on its way at a time, and its result comes once the light rests', async () => {
  const page = await open({}, { '/goufang717.php doPrize': { status: 'success', message: '抽中了', prize: 0, doCount: 1 } })
  await page.tap('抽奖')
  await page.tap('抽奖')
  expect(page.asked('/goufang717.php doPrize')).toMatchObject([{ hid: '101' }])
  // The new count shows at once, while the light is still running.
  expect(page.text()).toContain('剩余抽奖次数：1')
  // Prize 0 takes 24 steps, and the message comes about one step later. The two waits check that
  // it is absent 50 ms before 25 steps and there 50 ms after.
  await page.settle(25 * STEP - 50)
  expect(page.toasts()).toEqual([])
  await page.settle(100)
  expect(page.toasts()).toEqual(['抽中了'])

  // A draw may have won something although its answer got lost, also as long as the line is down.
  Object.assign(page.phone.replies, { '/goufang717.php doPrize': noNetwork, '/goufang717.php prize': noNetwork, '/goufang717.php prize_his': noNetwork })
  await page.tap('抽奖')
  page.phone.replies['/goufang717.php prize'] = { ...board, doCount: 0 }
  await page.tap('抽奖')
  // `slice(1)` leaves out the toast of the draw that worked. Both lost draws send the user to the
  // history, and the count has followed the board's latest reply down to 0.
  expect([page.toasts().slice(1), page.text().includes('剩余抽奖次数：0')]).toEqual([Array(2).fill('没有收到结果,请先查看中奖历史'), true])
  page.phone.replies['/goufang717.php prize_his'] = ['抽中电饭煲']
  network.emit('back')
  await page.tap('中奖历史')
  expect(page.text()).toContain('抽中电饭煲')
})

test('left open overnight, the board has the draws of the new day', async () => {
  const page = await open({ doCount: 0 })
  push('/pagesD/index/topic_index')
  await page.settle()
  // The clock moves while another page covers the board. Coming back must bring the new count
  // without the page being opened again.
  vi.setSystemTime('2026-03-06T07:00:00')
  page.phone.replies['/goufang717.php prize'] = board
  await page.back()
  expect(page.text()).toContain('剩余抽奖次数：2')
})

test.each([[{ status: 'success', message: '次数+1' }], [noNetwork]])('a draw that a share has brought can be drawn at once, whatever became of the answer (%o)', async answer => {
  const page = await open({ doCount: 0 }, { '/goufang717.php share': answer, '/goufang717.php doPrize': { status: 'success', prize: 0, doCount: 0 } })
  await page.tap('获得更多抽奖机会')
  await page.settle(500)
  // The count can't be loaded after the share, so the board has seen nothing but 0 so far. The
  // touch on '抽奖' must still lead to a draw once the portal says 1.
  page.phone.replies['/goufang717.php prize'] = noNetwork
  await page.tap('朋友圈')
  page.phone.replies['/goufang717.php prize'] = { ...board, doCount: 1 }
  await page.tap('抽奖')
  expect(page.asked('/goufang717.php doPrize')).toHaveLength(1)
})

test.each([[{ lottery: 0 }, '活动已停止!'], [{ doCount: 0 }, '抽奖次数已用完,分享活动页面可增加抽奖次数哦!']])('with %o nothing is drawn', async (more, told) => {
  const page = await open(more)
  await page.tap('抽奖')
  expect([page.toasts(), page.asked('/goufang717.php doPrize')]).toEqual([[told], []])
})

test('a claim checks the number and goes out once, and a success closes only the box that it came from', async () => {
  const cards = [{ id: 1, hname: '望江云璟', mtext: '6000' }, { id: 2, hname: '听澜府', mtext: '9000' }]
  const page = await openPage('/pagesE/activity/gfj/coupon', { '/goufang717.php recommendCard': { recommend: cards }, '/goufang717.php getCard': { status: 'success', message: '领取成功' } })
  // The ids of the recommended cards are joined into one request for the list.
  expect(page.asked('/goufang717.php cardList')).toMatchObject([{ ids: '1,2' }])
  await page.tap('望江云璟')
  await page.type('请输入手机号', '10800000001')
  await page.tap('领取')
  await page.type('请输入手机号', '13900000009')
  await page.tap('领取')
  await page.tap('领取')
  expect(page.toasts()).toEqual(['请填写正确的手机号码', '领取成功'])
  expect(page.asked('/goufang717.php getCard')).toMatchObject([{ card_id: '1', phone: '13900000009', nickname: '小满' }])
  // The box is closed by hand soon after the success, and another one is opened. If the success
  // closed whatever box is open a little later, the second coupon would vanish within the wait
  // below.
  await page.tap('关闭')
  await page.settle(300)
  await page.tap('听澜府')
  await page.settle(1000)
  expect(page.find('[role=dialog]')?.textContent).toContain('9000')
})

test('a home that is taken at its special price leaves none out of those that follow', async () => {
  // The portal's list shrinks with each purchase. After home 1 is sold, page 2 of what is left
  // holds only home 4, so simply asking for the next page would skip home 3.
  const left = [1, 2, 3, 4]
  const page = await openPage('/pagesE/activity/gfj/special_list?hid=101&hname=望江云璟', {
    '/goufang717.php specialList': ({ p }: { p: number }) => ({ list: left.slice(p * 2 - 2, p * 2).map(id => ({ id, hname: `${id}室`, text: `套房${id}` })), total_page: 2 }),
    '/goufang717.php getSpecial': () => ({ status: 'success', message: `抢购成功${left.splice(0, 1)}` }),
  })
  await page.tap('抢购套房1')
  await page.tap('立即抢购')
  await page.scrollToBottom()
  expect(page.all('article .row-title').map(({ textContent }) => textContent)).toEqual(['1室', '2室', '3室', '4室'])
})

test('a share earns a draw for who is logged in; others are asked, and may share all the same', async () => {
  const page = await openPage('/pagesE/activity/gfj/special', { '/goufang717.php recommendSpecial': {}, '/goufang717.php share': { status: 'success', message: '次数+1' } })
  await page.tap('.header-normal [aria-label="分享"]')
  await page.tap('朋友圈')
  expect([page.asked('/goufang717.php share'), page.toasts()]).toMatchObject([[{ obj: 'special' }], ['分享成功', '次数+1']])
  localStorage.removeItem('loginUser')
  // The user declines the login. The question is put once, and the number of share requests stays
  // at the one from before.
  page.phone.confirms = false
  await page.settle(300)
  await page.tap('.header-normal [aria-label="分享"]')
  await page.tap('朋友圈')
  expect([page.phone.questions.length, page.asked('/goufang717.php share').length]).toEqual([1, 1])
})
