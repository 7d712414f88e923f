/*
 * Sends messages through `appEvents` and checks what the popup shows, for how long, with which
 * sound, and where a tap leads. Playback is replaced by a flag: `play` sets it and `paused` reads
 * it, so a test can decide whether a sound is still running.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { appEvents } from '@/frame/events'
import { openPage, openWith } from '@/testing/page'
import { openWidget } from '@/testing/widget'
import MessagePopup from './MessagePopup.vue'

let playing = false
const play = vi.fn(async () => void (playing = true))
// The flag and the counted calls outlive a test, so both are reset; `mockClear` forgets the calls
// but keeps what `play` does.
beforeEach(() => {
  playing = false
  play.mockClear()
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(play)
  vi.spyOn(HTMLMediaElement.prototype, 'paused', 'get').mockImplementation(() => !playing)
})

test('shows a message for 10 s after the last one, with one sound, and keeps what the next one leaves out', async () => {
  const { page } = await openWidget(MessagePopup, {})
  // Not shown, but its name is kept and appears with the next message.
  appEvents.emit('messagepopup', { msgshow: 0, msgname: '李经理' })
  await page.settle()
  expect(page.text()).toBe('')

  appEvents.emit('messagepopup', { msgshow: 1, msgtext: '在吗', msgurl: '/pages/index/search' })
  await page.settle(2000)
  appEvents.emit('messagepopup', { msgshow: 1, msgtext: '' })
  // That is 11.9 s after the first visible message but only 9.9 s after the last one, so it still
  // stands. The empty text didn't replace the earlier one.
  await page.settle(9900)
  expect(page.text()).toBe('李经理在吗')
  expect(play).toHaveBeenCalledTimes(1)

  await page.settle(1000)
  expect(page.text()).toBe('')

  // With the sound over, an unchanged count means that the next message asks for none, not that
  // one is still running.
  playing = false
  appEvents.emit('messagepopup', { msgshow: 1, msgname: '系统' })
  await page.settle()
  const before = page.address()
  await page.tap('系统')
  expect(page.address()).toBe(before)
  expect(play).toHaveBeenCalledTimes(1)
})

test.each([
  { msgtype: 'msg', reports: 1 },
  { msgtype: 'chat', reports: 0 },
])('a tap on "$msgtype" opens its page in place of this one and sends $reports reports', async ({ msgtype, reports }) => {
  const { page } = await openWidget(MessagePopup, {})
  appEvents.emit('messagepopup', { msgshow: true, msgtype, msgid: 25, msgtext: '有新消息', msgurl: '/pages/index/search?keys=1' })
  await page.settle()
  await page.tap('有新消息')
  expect(page.address()).toBe('/pages/index/search?keys=1')
  const reported = page.asked('/indexs.php clickPushOnline')
  expect(reported).toHaveLength(reports)
  // Nobody is logged in here, hence the uid 0; numbers arrive as text.
  if (reports) expect(reported[0]).toMatchObject({ msgid: '25', uid: '0' })
})

test('a message that is opened over a form leaves what has been filled in there', async () => {
  const page = await openPage('/pagesG/my/feedback')
  await page.type('请输入您的建议或反馈...', '小区的位置不对')
  appEvents.emit('messagepopup', { msgshow: 1, msgtext: '在吗', msgurl: '/pages/index/search' })
  await page.settle()
  await page.tap('在吗')
  expect(page.address()).toBe('/pages/index/search')
  await page.back()
  expect(page.all('textarea').map(field => (field as HTMLTextAreaElement).value)).toEqual(['小区的位置不对'])
})

test('every page shows a message, until it is closed on one of them', async () => {
  // Two popups stand for two pages: one event reaches both, and closing one has to close the
  // other.
  const { page } = await openWith(() => ({}), { view: () => [h(MessagePopup), h(MessagePopup)] })
  appEvents.emit('messagepopup', { msgshow: 1, msgtext: '在吗' })
  await page.settle()
  expect(page.all('.message')).toHaveLength(2)
  await page.tap('关闭')
  expect(page.all('.message')).toHaveLength(0)
})
