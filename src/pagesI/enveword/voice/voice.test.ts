/*
 * Plays the red-packet voice pages as a user would: press, wait, let go, and read what the page
 * shows, where it leads and what it sends. The recorder is replaced by three shared mocks, so no
 * sound is needed and each test decides whether starting or stopping fails. Replies are keyed by
 * script and operation and can be exchanged while a page is open, which is how a test lets the
 * server change its mind. Time passes only as far as a test settles it, so the lengths of presses
 * are part of what is tested.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, silence } from '@/testing/phone'

/**
 * Hoisted because `vi.mock` is moved above the other statements, and its factory needs these mocks
 * to exist by then.
 */
const microphone = vi.hoisted(() => ({ stop: vi.fn(async () => 'blob:1#voice.mp3'), cancel: vi.fn(), start: vi.fn() }))
vi.mock('@/platform/recorder', () => ({ startRecording: microphone.start, prepareRecorder: () => {} }))

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 1, user_group: 3, phone: '13800000001' })
  // Clearing forgets the calls but keeps the implementations, so `stop` goes on answering with its
  // blob address.
  Object.values(microphone).forEach(one => one.mockClear())
  microphone.start.mockImplementation(async () => ({ stop: microphone.stop, cancel: microphone.cancel }))
})

/**
 * `upload` is the reply to the recording; by default it is a win that needs no friend's help.
 */
async function open(upload: unknown = { status: 'success', money: 1.88, helpid: 0, needhelp: false }) {
  const page = await openPage('/pagesI/enveword/voice?id=1', { '/enveword.php enveword_voice': { word: '选对房子' }, '/enveword.php uploadVoice': upload })
  const finger = (type: string) => page.find('.speak button')?.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, button: 0 }))
  // `hold` presses and lets time pass but never lifts the finger; a test has to send `pointerup`
  // itself.
  return { ...page, finger, hold: async (ms: number) => (finger('pointerdown'), await page.settle(ms)), uploads: () => page.phone.uploads.map(({ formData }) => formData) }
}

test('a friend helps once by a double touch, also while the record is on its way', async () => {
  const page = await openPage('/pagesI/enveword/help?id=5', { '/enveword.php enveword_help': { status: 'success', user: { nickname: '小满' } }, '/enveword.php doHelp': { status: 'success', message: '助力成功' } })
  // Exchanged only after the page has opened, so the claim is there, but whatever is asked after
  // the tap gets no new record. The button must be gone on the strength of the help alone.
  page.phone.replies['/enveword.php enveword_help'] = silence
  await page.tap('帮TA助力')
  expect([page.find('.main-button'), page.text()]).toEqual([null, expect.stringContaining('已帮TA助力啦')])
})

test('an envelope that was won reads so on the way back', async () => {
  const campaign = { word: '选对房子', joinid: 0 }
  const page = await openPage('/pagesI/enveword/detail?id=1', { '/enveword.php enveword_detail': campaign, '/enveword.php enveword_voice': { word: '选对房子' } })
  await page.tap('开红包')
  // This text is only in the new reply, so finding it after the way back shows that the page has
  // asked again.
  page.phone.replies['/enveword.php enveword_detail'] = { ...campaign, joinid: 7, jointext: '查看我的红包' }
  await page.back()
  expect(page.text()).toContain('查看我的红包')
})

test('the campaign\'s film is silent while its phrase is read out', async () => {
  const pause = vi.spyOn(HTMLMediaElement.prototype, 'pause').mockReturnValue()
  const page = await openPage('/pagesI/enveword/detail?id=1', { '/enveword.php enveword_detail': { word: '选对房子', joinid: 0, video_url: '/a.mp4', video_thumb: '/a.jpg' }, '/enveword.php enveword_voice': { word: '选对房子' } })
  const film = page.find('video')
  await page.tap('开红包')
  // `contexts` holds the `this` of each call: one entry, the film, means it was paused exactly
  // once and nothing else was.
  expect([pause.mock.contexts, page.address()]).toEqual([[film], '/pagesI/enveword/voice?id=1'])
})

// Seconds recorded, the toast expected and the duration sent. Under one second nothing is
// uploaded; above that the fraction is dropped, so 3.2 is sent as 3.
test.each([
  [0.9, '时间太短,请重新操作', undefined],
  [1, undefined, '1'],
  [3.2, undefined, '3'],
])('a recording of %s s', async (seconds, told, duration) => {
  const page = await open()
  // The first 860 ms of the press don't count as recording: 0.9 s is a press of 1760 ms and still
  // too short, 1 s is one of 1860 ms and enough.
  await page.hold(860 + seconds * 1000)
  page.finger('pointerup')
  await page.settle()
  expect(page.toasts()).toEqual(told ? [told] : [])
  expect(page.uploads()[0]?.duration).toEqual(duration && Number(duration))
  if (!told) expect(page.text()).toContain('红包已存入账户余额')
})

// After a press of 400 ms the recording runs on without a finger. The next press, though held for
// a second, must end it and not begin another: one start, one upload.
test('whoever lets go too early ends the recording by the next touch, however long that is', async () => {
  const page = await open({ status: 'error', message: '没有听清' })
  await page.hold(400)
  page.finger('pointerup')
  await page.settle(2500)
  expect(page.text()).toContain('点击结束')
  await page.hold(1000)
  page.finger('pointerup')
  await page.settle(1000)
  expect([microphone.start.mock.calls.length, page.uploads().length, page.toasts()]).toEqual([1, 1, ['没有听清']])
  expect(page.text()).toContain('长按说话')
})

test('a microphone that cannot be had, and an upload that gets lost, leave the button ready', async () => {
  const page = await open(noNetwork)
  // Fails once only; the second press gets a working microphone and fails at the upload instead,
  // hence two different toasts.
  microphone.start.mockRejectedValueOnce(new Error('denied'))
  await page.hold(1000)
  page.finger('pointerup')
  await page.hold(3000)
  page.finger('pointerup')
  await page.settle()
  expect(page.toasts()).toEqual(['录音失败,请确认开启了麦克风权限重试', '网络异常,请稍后重试'])
  microphone.stop.mockRejectedValueOnce(new Error('no sound that can be read'))
  // The first round fails at `stop` and uploads nothing, the second gets through to the upload.
  // With the one from before the loop that makes two uploads.
  for (let time = 0; time < 2; time++) {
    await page.hold(3000)
    page.finger('pointerup')
    await page.settle()
  }
  expect([page.uploads().length, page.toasts()[2]]).toEqual([2, '录音失败,请确认开启了麦克风权限重试'])
})

test('somebody logged out sees the campaign first, and the phrase comes with the login', async () => {
  localStorage.removeItem('loginUser')
  const page = await open()
  expect(page.address()).toBe('/pagesI/enveword/detail?id=1')
  expect(page.asked('/enveword.php enveword_voice')).toEqual([])
  localStorage.loginUser = JSON.stringify({ uid: 1 })
  // The campaign lies on top of the voice page, so going back uncovers the page that was asked
  // for, now with a login.
  await page.back()
  expect(page.text()).toContain('选对房子')
})

test('whoever comes back without a login, or asks for a phrase that does not exist, does not stay on an empty page', async () => {
  const page = await openPage('/pagesI/enveword/voice?id=9', { '/enveword.php enveword_voice': { status: 'error' } })
  await page.settle(1500)
  expect([page.toasts(), page.address()]).toEqual([['活动不存在!'], '/pages/index/index'])
  localStorage.removeItem('loginUser')
  const visitor = await open()
  await visitor.back()
  await visitor.settle(500)
  expect(visitor.address()).toBe('/pages/index/index')
})

// What the claim's record adds, the texts that must be there and those that must not. Without
// `myself` the reader is a friend of the claimant; `end` takes away the buttons for either of
// them.
test.each([
  [{ myself: true, helpcount: 1 }, ['您已获得', '邀请好友助力'], ['帮TA助力']],
  [{ myself: true, helpcount: 2, pay_status: 'success', successtips: '已到账' }, ['助力已成功', '已到账'], ['邀请好友助力']],
  [{ myself: true, helpcount: 1, end: true }, ['你差一点就集齐助力啦'], ['您已获得', '邀请好友助力']],
  [{ helpcount: 1 }, ['帮TA助力', '我也要抢红包'], ['邀请好友助力']],
  [{ ishelp: true }, ['已帮TA助力啦'], ['轻轻点一点']],
  [{ end: true }, ['活动已结束'], ['帮TA助力', '我也要抢红包']],
])('the help for a claim with %o', async (more, there, absent) => {
  const page = await openPage('/pagesI/enveword/help?id=5', { '/enveword.php enveword_help': { status: 'success', user: { nickname: '小满' }, money: 3.66, ...more } })
  for (const text of there) expect(page.text()).toContain(text)
  for (const text of absent) expect(page.text()).not.toContain(text)
})
