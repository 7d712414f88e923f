/*
 * Plays the lottery page through whole draws, with the portal's answers kept in `phone.replies`
 * and time moved on by `settle`. The tests lean on the order of a draw: the touch, the wait for
 * the wheel's pictures, the request `doPrize`, then the spin and the message, or, without an
 * answer, a new look at `lottery_prize` before the next draw may start. `openReady` brings a page
 * past the pictures, and `spins` tells where the wheel was sent.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { late, noNetwork, silence } from '@/testing/phone'
import { back, push } from '@/frame/stack'

/** Where the latest spin has come to rest. */
const spins = vi.fn((frames: { transform: string[] }) => frames.transform.at(-1))
/**
 * Whatever is read from this context is a function that does nothing. `set` has to return true, or
 * an assignment in a module would throw.
 */
const context = new Proxy({}, { get: () => () => {}, set: () => true })

beforeEach(() => {
  spins.mockClear()
  Object.assign(HTMLCanvasElement.prototype, { getContext: () => context, animate: spins })
  // The record says `login: 'true'`, so without a user the draw would stop at the question to log
  // in.
  localStorage.loginUser = JSON.stringify({ uid: 1, user_group: 3, phone: '13800000001' })
})

const prize = Array.from({ length: 8 }, (_, id) => ({ id, name: `奖品${id}`, url: '/gift.png' }))
const lottery = { lottery: 'true', login: 'true', oneuse: 10, jifen: 40, doCount: 5, prize, share: { addLottery: true } }
const won = (id: number, more: object = {}) => ({ status: 'success', message: `恭喜抽中奖品${id}`, win: { id: String(id) }, ...more })

/** Pictures that don't come are waited for, and then left out. */
const openReady = async (answer: unknown, more: object = {}) => {
  const page = await openPage('/pagesG/my/jifen_lottery', { '/jifen.php lottery_prize': { ...lottery, ...more }, '/jifen.php lottery_winhis': [], '/jifen.php doPrize': answer })
  await page.settle(5000)
  return page
}

it('one draw at a time: the wheel rests at its prize before the user reads of it', async () => {
  const page = await openPage('/pagesG/my/jifen_lottery', { '/jifen.php lottery_prize': lottery, '/jifen.php lottery_winhis': [], '/jifen.php doPrize': won(2, { doCount: 4, jifen: 30 }) })
  await page.tap('开始抽奖')
  await page.tap('开始抽奖')
  // The pictures are still awaited: the first touch is kept for later, the second is dropped
  // because a draw is under way.
  expect(page.asked('/jifen.php doPrize')).toHaveLength(0)
  await page.settle(5000)
  await page.tap('开始抽奖')
  expect(page.asked('/jifen.php doPrize')).toHaveLength(1)
  expect(page.text()).toContain('今日剩余4次')
  // Prize 2 of 8 has its middle at 2.5 * 45 = 112.5 degrees, and 360 - 112.5 + 1440 = 1687.5.
  expect(spins.mock.results.at(-1)?.value).toBe('rotate(1687.5deg)')
  expect(page.phone.questions).toEqual([])
  await page.settle(6000)
  expect(page.phone.questions).toMatchObject([{ title: '提示', content: '恭喜抽中奖品2' }])

  // Not one of the prizes; and what the answer doesn't tell stays as it was.
  page.phone.replies['/jifen.php doPrize'] = won(99)
  await page.tap('开始抽奖')
  // Id 99 isn't found, so the wheel goes to the first sector, whose middle is at 22.5: 1800 - 22.5
  // = 1777.5.
  expect(spins.mock.results.at(-1)?.value).toBe('rotate(1777.5deg)')
  expect(page.text()).toContain('今日剩余4次')
  expect(page.text()).toContain('当前积分：30')
})

it('a prize is told wherever the user is by then', async () => {
  const page = await openReady(won(0))
  await page.tap('开始抽奖')
  await openPage('/pagesD/index/topic_index')
  await page.settle(6000)
  expect(page.phone.questions.map(({ content }) => content)).toEqual(['恭喜抽中奖品0'])
})

it.each([
  [{ status: 'error', message: '今天的次数已用完' }, '今天的次数已用完'],
  [noNetwork, '系统错误,请稍后重试'],
])('a draw that fails turns nothing, and another one may follow', async (answer, says) => {
  const page = await openReady(answer)
  await page.tap('开始抽奖')
  await page.tap('开始抽奖')
  // After the lost answer the record still shows 5 draws, so nothing was paid for and the plain
  // error is told.
  expect(page.toasts()).toEqual([says, says])
  expect(spins).not.toHaveBeenCalled()
})

it('what a draw without an answer has cost is known once the line is back', async () => {
  const page = await openReady(noNetwork)
  // The look-up fails as well, so whether the draw was paid for stays open, and the user is sent
  // to the record of wins.
  page.phone.replies['/jifen.php lottery_prize'] = noNetwork
  await page.tap('开始抽奖')
  expect([page.toasts(), page.text()]).toEqual([['没有收到结果,请先查看中奖记录'], expect.stringContaining('今日剩余5次')])
  page.phone.replies['/jifen.php lottery_prize'] = { ...lottery, doCount: 4, jifen: 30 }
  window.dispatchEvent(new Event('online'))
  await page.settle()
  expect(page.text()).toContain('今日剩余4次')
  page.phone.replies['/jifen.php doPrize'] = won(2)
  await page.tap('开始抽奖')
  expect(spins).toHaveBeenCalledOnce()
})

it('a draw that was paid for without an answer says where its prize is, before another one is paid for', async () => {
  const page = await openReady(noNetwork)
  const answer = late()
  page.phone.replies['/jifen.php lottery_prize'] = answer.due
  await page.tap('开始抽奖')
  // The look-up keeps the draw open, so this touch pays for nothing. Its 4 draws against the
  // former 5 then show that the first touch did pay.
  await page.tap('开始抽奖')
  answer({ ...lottery, doCount: 4, jifen: 30 })
  await page.settle()
  expect([page.asked('/jifen.php doPrize').length, page.toasts()]).toEqual([1, ['没有收到结果,请先查看中奖记录']])
})

it('a portal that falls silent keeps nobody from the next draw, and who has gone on reads of it', async () => {
  const page = await openReady(silence)
  page.phone.replies['/jifen.php lottery_prize'] = silence
  await page.tap('开始抽奖')
  push('/pagesD/index/topic_index')
  await page.settle(70_000)
  expect(page.toasts()).toEqual(['没有收到结果,请先查看中奖记录'])
  await page.back()
  await page.tap('开始抽奖')
  expect(page.asked('/jifen.php doPrize')).toHaveLength(2)
})

it('back on the page one touch draws once, and a record from before it takes nothing back', async () => {
  const page = await openReady(won(2, { doCount: 4, jifen: 30 }))
  const answer = late()
  page.phone.replies['/jifen.php lottery_prize'] = answer.due
  push('/pagesD/index/topic_index')
  await page.settle()
  await page.back()
  // The draw outdates the record that was asked for on the return. If that one counted, its 5
  // draws would replace the 4 that are left, and its shorter list would shift the sectors.
  await page.tap('开始抽奖')
  answer({ ...lottery, prize: prize.slice(1) })
  await page.settle(5000)
  expect([page.asked('/jifen.php doPrize').length, page.text()]).toEqual([1, expect.stringContaining('今日剩余4次')])
})

it.each([
  [{ oneuse: 10, jifen: 5 }, '积分不足，去赚积分->'],
  [{ oneuse: 0, jifen: 0 }, '今日剩余5次抽奖机会'],
])('tells what stands between the user and a draw (%o)', async (more, says) => {
  expect((await openReady(undefined, more)).text()).toContain(says)
})

it('points that were earned on another page stand beside the wheel', async () => {
  const page = await openReady(won(0))
  push('/pagesD/index/topic_index')
  await page.settle()
  page.phone.replies['/jifen.php lottery_prize'] = { ...lottery, jifen: 42 }
  // With no draw under way, the return to the page asks for the record again.
  back()
  await page.settle(500)
  expect(page.text()).toContain('当前积分：42')
})
