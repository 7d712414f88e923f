/*
 * Plays an anchor's live room against a fake camera, a fake network and a fake line to the room.
 * The first half follows a broadcast through start, pause, return and end, and compares the states
 * reported to the portal with the toasts the anchor sees. The second half covers what goes over
 * the room's line: red envelopes, public messages and comments. Time is moved by `settle`, so the
 * waits in these tests mirror the delays of the page.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { connection } from '@/platform/network'
import { setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'
import { lines, openLine } from '@/testing/roomLine'

/** What the camera does next; `slow` keeps it waiting. */
const camera = vi.hoisted(() => ({ starts: true, stops: true, slow: undefined as Promise<void> | undefined, done: [] as string[] }))
// The stub replaces the device but keeps its contract: each operation answers whether it worked,
// and `done` records the order in which they ended.
vi.mock('@/platform/live/pusher', () => ({
  livePusher: () => ({
    startPreview: async () => true,
    stopPreview() {},
    mute() {},
    async start() {
      await camera.slow
      camera.done.push('start')
      return camera.starts
    },
    async stop() {
      await camera.slow
      camera.done.push('stop')
      return camera.stops
    },
    // Closing does not wait for `slow`, so leaving the page is never held up by the stub.
    async close() {
      camera.done.push('close')
      return camera.stops
    },
  }),
}))

const room = { live: 1, livePushUrl: 'http://a/b', publicMsgLimit: 5, cashAssets: 20 }

beforeEach(() => {
  // Empties the shared list in place, since the imported binding has to remain the same array.
  lines.splice(0)
  Object.assign(camera, { starts: true, stops: true, slow: undefined, done: [] })
  setStorage('loginUser', JSON.stringify({ uid: 3 }))
})

async function open(record: object = room) {
  const page = await openPage('/pagesF/my/livepush?id=25', { '/live.php info': record, '/live.php live_comments': { list: [], commentCount: 0 } })
  // The spy has to follow opening the page; from then on `isUp` is whatever the test last said.
  const network = vi.spyOn(connection, 'isUp').mockReturnValue(true)
  return {
    ...page,
    ...(await openLine()),
    reports: () => page.asked('/live.php update_status').map(({ status }) => status),
    // Sets the state before emitting, because the broadcast both listens for the change and asks
    // `isUp` itself. The 500 ms are the delay between a network that is back and the attempt to
    // resume.
    async network(isUp: boolean) {
      network.mockReturnValue(isUp)
      connection.emit('change', isUp)
      await page.settle(500)
    },
  }
}

test('a broadcast rests while the network is away, comes back by itself, and ends when asked to', async () => {
  const page = await open()
  // Before the start the status is 'wait', so a loss and a return must not be reported.
  await page.network(false)
  await page.network(true)
  expect(page.reports()).toEqual([])

  await page.tap('开始直播')
  await page.network(false)
  await page.network(true)
  // The second return finds the broadcast living again and must not start it twice.
  await page.network(true)
  expect(page.reports()).toEqual(['living', 'pause', 'living'])

  // Declining the question leaves the broadcast on air; only the second tap, with consent, reports
  // 'stop'.
  phone.confirms = false
  await page.tap('结束')
  phone.confirms = true
  await page.tap('结束')
  expect(page.reports()).toEqual(['living', 'pause', 'living', 'stop'])
  expect(page.toasts()).toEqual(['直播已开始', '网络太差,直播暂停中...', '网络正常,直播已恢复', '直播已结束'])
})

test('a network that is back before the camera has stopped is noticed all the same', async () => {
  const page = await open()
  await page.tap('开始直播')
  let go = () => {}
  // The promise stays open until `go` is called, which holds the pusher in the middle of its stop.
  camera.slow = new Promise(resolve => (go = resolve))
  await page.network(false)
  // The status is still 'living' here, so this event is ignored. Once the stop has ended, `pause`
  // asks `isUp` itself and schedules the return; without that the broadcast would rest for good.
  await page.network(true)
  expect(page.reports()).toEqual(['living'])
  go()
  await page.settle(500)
  expect(page.reports()).toEqual(['living', 'pause', 'living'])
})

test('a return that fails leaves the broadcast to be ended; a start that fails changes nothing', async () => {
  const page = await open()
  // A failed start leaves the status at 'wait', so the second tap may try again.
  camera.starts = false
  await page.tap('开始直播')
  expect([page.reports(), page.toasts()]).toEqual([[], ['直播开启失败,请退出APP重新进入开始']])

  camera.starts = true
  await page.tap('开始直播')
  await page.network(false)
  // The failed return uses up the `lost` mark while the status stays 'pause'. The next loss and
  // return therefore start no new attempt, and only the anchor can end the broadcast.
  camera.starts = false
  await page.network(true)
  await page.network(false)
  await page.network(true)
  expect(page.reports()).toEqual(['living', 'pause'])
  expect(page.toasts().at(-1)).toBe('直播恢复失败')
  // A stop that fails ends the broadcast on the page but is not reported, so the portal's last
  // word remains 'pause'.
  camera.stops = false
  await page.tap('结束')
  expect([page.reports(), page.toasts().at(-1)]).toEqual([['living', 'pause'], '直播结束失败'])
})

test('whoever leaves while on air ends the broadcast', async () => {
  const page = await open()
  await page.tap('开始直播')
  // Declining has to keep the page open and the broadcast running.
  phone.confirms = false
  await page.back()
  expect(phone.questions.at(-1)?.content).toBe('正在直播中，确定返回结束直播?')
  expect(page.address()).toContain('livepush')
  phone.confirms = true
  await page.back()
  await page.settle(1000)
  expect(page.address()).not.toContain('livepush')
  // 'stop' is reported once although the page is gone, and closing the device is the last thing
  // done to it.
  expect([page.reports(), camera.done.at(-1)]).toEqual([['living', 'stop'], 'close'])
})

test('a broadcast that ends offline is reported once there is a line, also when the page has been left', async () => {
  const page = await open()
  await page.tap('开始直播')
  // From here reports get no answer: 'pause' is kept and waits for a line, and 'stop' then
  // replaces it as the newest word.
  phone.replies['/live.php update_status'] = noNetwork
  await page.network(false)
  phone.confirms = true
  await page.tap('结束')
  await page.settle(1500)
  expect([page.toasts().at(-1), page.address().includes('livepush')]).toEqual(['直播已结束', false])
  phone.replies['/live.php update_status'] = { status: 'success' }
  const before = page.reports().length
  await page.network(true)
  // A minute is longer than the timeout and the pause between attempts together, so a report sent
  // twice would show. Just 'stop' arrives; the outdated 'pause' is dropped.
  await page.settle(60_000)
  expect(page.reports().slice(before)).toEqual(['stop'])
})

test('a room of somebody else is refused', async () => {
  const page = await open({ live: 0 })
  // A `live` of 0 marks the room as not this user's; the page says so and leaves 1500 ms later.
  expect(page.toasts()).toEqual(['非法访问!'])
  await page.settle(1500)
  expect(page.address()).not.toContain('livepush')
})

test('red envelopes are checked, paid from what is there now, and not sent in quick succession', async () => {
  const page = await open({ ...room, cashAssets: 500 })
  // The page was opened with 500 but the portal now says 20, so the 21 typed below are too much
  // only if the balance is read anew.
  phone.replies['/live.php info'] = room
  await page.tap('发红包')
  // The last two rows fail on the share of one envelope: 1 yuan over 201 is about 0.498 fen and
  // 2.01 yuan over 403 about 0.499 fen, and both round to zero.
  for (const [count, total, wrong] of [
    ['', '5', '红包数量填写错误!'],
    ['0', '5', '红包数量填写错误!'],
    ['2.5', '5', '红包数量填写错误!'],
    ['10001', '5', '红包数量填写错误!'],
    ['5', '', '红包金额最小为1元!'],
    ['5', '0.99', '红包金额最小为1元!'],
    ['5', '1.234', '红包金额输入错误!'],
    ['201', '1', '红包金额或数量错误!'],
    ['403', '2.01', '红包金额或数量错误!'],
  ]) {
    await page.type('填写个数', count!)
    await page.type('0.00', total!)
    await page.tap('塞钱进红包')
    expect(page.toasts().at(-1), `${count} ${total}`).toBe(wrong)
  }
  expect(page.said('live_send_enve')).toEqual([])

  await page.type('填写个数', '200')
  await page.type('0.00', '21')
  phone.confirms = true
  await page.tap('塞钱进红包')
  expect(phone.questions.at(-1)?.content).toBe('账户可用余额不足,是否去充值?')
  // The address carries the total first and the count second, the reverse of the order in which
  // they are typed.
  expect(page.address()).toBe('/pagesF/my/my_cash_in?action=sendRedEnve_21_200')
  await page.back()
  // The event stands for a recharge that went through; it sends the envelope without another tap.
  appEvents.emit('sendRedEnve', { action: true })
  await page.settle()
  expect(page.said('live_send_enve')).toEqual([expect.objectContaining({ lid: 25, uid: 3, envenum: '200', envetotal: '21', timestr: expect.stringMatching(/^enve\d{13}$/) })])
  await page.hear({ ac: 'live_send_enve', envecount: 1 }, 300)
  expect(page.toasts().at(-1)).toBe('红包已发出!')

  await page.tap('发红包')
  // Half a fen each, which rounds up.
  await page.type('填写个数', '402')
  await page.type('0.00', '2.01')
  await page.tap('塞钱进红包')
  // Within nine seconds the second envelope is held back, so the count stays at one; a second
  // later the tap goes through.
  await page.settle(9000)
  expect(page.said('live_send_enve')).toHaveLength(1)
  await page.settle(1000)
  await page.tap('塞钱进红包')
  expect(page.said('live_send_enve')).toHaveLength(2)
  // No answer is played for this one, so after ten seconds the anchor is told to look at the
  // balance instead of sending again.
  await page.settle(10_000)
  expect(page.toasts().at(-1)).toBe('没有收到发送结果,请先查看余额')
})

test('whoever comes back from a recharge pays with what is there by then', async () => {
  const page = await open({ ...room, cashAssets: 5 })
  await page.tap('发红包')
  await page.type('填写个数', '5')
  await page.type('0.00', '20')
  await page.tap('塞钱进红包')
  // The balance rises from 5 to 55 during the recharge. Coming back without the event sends
  // nothing by itself, but the next tap has to see the new amount.
  phone.replies['/live.php info'] = { ...room, cashAssets: 55 }
  await page.back()
  await page.tap('塞钱进红包')
  expect(page.said('live_send_enve')).toHaveLength(1)
})

test('while an envelope waits for the line, another one is told to wait, too', async () => {
  const page = await open()
  // With the line closed the first envelope waits without a toast; the second attempt is the one
  // that is told to wait.
  page.line.onClose?.()
  for (const count of ['5', '6']) {
    await page.tap('发红包')
    await page.type('填写个数', count)
    await page.type('0.00', '5')
    await page.tap('塞钱进红包')
    await page.tap('[role="dialog"] [aria-label=关闭]')
    await page.settle(300)
  }
  expect(page.toasts()).toEqual(['上一个红包还没有发出,请稍候'])
})

test('a public message goes out once it is confirmed, within its length', async () => {
  const page = await open()
  await page.tap('发公屏')
  const write = async (text: string) => {
    await page.type('公屏内容仅限5字以内...', text)
    await page.tap('[role="dialog"] .main-button')
  }
  await write('  ')
  await write('六个字太多了')
  // Blank text counts as empty, and six characters exceed the publicMsgLimit of 5 set in `room`.
  expect(page.toasts()).toEqual(['请输入公屏内容^_^', '公屏内容不得多于5个字!'])
  await write('五个字刚好')
  expect(page.said('live_public_msg')).toEqual([expect.objectContaining({ lid: 25, uid: 3, content: '五个字刚好' })])
  // Sending alone is no success: without an echo from the room within ten seconds the anchor is
  // told of a failure, and the text stays in the field for another try.
  await page.settle(10_000)
  expect(page.toasts().at(-1)).toBe('网络异常,请稍后重试!')
  expect(page.find('textarea')).toHaveProperty('value', '五个字刚好')
  await write('五个字刚好')
  await page.hear({ ac: 'live_public_msg', content: '五个字刚好' })
  expect(page.toasts().at(-1)).toBe('发送成功!')
})

test('comments that came after the page are there when the anchor looks for them', async () => {
  const page = await open()
  // The page opened with an empty list; this reply and the message on the line bring the comment
  // afterwards.
  phone.replies['/live.php live_comments'] = { list: [{ nickname: '小满', content: '有车位吗' }], total_page: 1, commentCount: 1 }
  await page.hear({ ac: 'live_danmu', nickname: '小满', content: '有车位吗', commentCount: 1 })
  await page.tap('评论')
  expect(page.text()).toContain('小满：有车位吗')
  expect(page.text()).not.toContain('暂时没有评论哦')
})
