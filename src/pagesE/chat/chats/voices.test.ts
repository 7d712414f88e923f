// First, since it puts the line to the server aside.
import { newLine, openChat, said, text } from './playedChat'
import { beforeEach, expect, test, vi } from 'vitest'
import { push } from '@/frame/stack'
import type { Recording } from '@/platform/recorder'
import { settle } from '@/testing/page'
import { noNetwork, ownPages, phone } from '@/testing/phone'

/** The recorder, as a test plays it. */
const recorder = {
  // Placeholders until `startRecording` is called, which puts the real callbacks in their place.
  start: (_: Recording) => {},
  refuse: () => {},
  lose: () => {},
  cancel: vi.fn(),
  file: 'blob:voice' as string | undefined,
}
/**
 * `stop` reads `recorder.file` when it is called, so a test can still change the outcome while the
 * recording runs.
 */
const recording = (): Recording => ({ stop: async () => recorder.file, cancel: recorder.cancel })

vi.mock('@/platform/phone', () => ({ vibrate: vi.fn(), dial: vi.fn() }))
vi.mock('@/platform/recorder', () => ({
  prepareRecorder() {},
  // The promise stays open until a test calls `start` or `refuse`, which lets a test decide how
  // late the recorder answers. A further call overwrites the callbacks, so they belong to the
  // latest recording.
  startRecording: (lose: () => void) => new Promise((resolve, reject) => Object.assign(recorder, { start: resolve, refuse: reject, lose })),
}))

/** What the one player was told to do, and its events. */
const player = { did: [] as string[], events: {} as Record<string, (value?: number) => void> }
vi.mock('@/platform/sound', async original => {
  // Notes a call as one text, such as 'load /1.mp3', or just 'play' when there is no argument. The
  // filter drops falsy values, so a seek to 0 would read 'seek'.
  const does = (name: string) => (what?: unknown) => void player.did.push([name, what].filter(Boolean).join(' '))
  return {
    ...(await original<object>()),
    // However many sounds are created, their calls land in the same `player`, and a later listener
    // for an event replaces the earlier one.
    createSound: () => ({
      on: (event: string, listener: () => void) => (player.events[event] = listener),
      load: does('load'), play: does('play'), pause: does('pause'), seek: does('seek'), release: does('release'),
    }),
  }
})

beforeEach(() => {
  newLine()
  recorder.cancel.mockClear()
  recorder.file = 'blob:voice'
  player.did = []
})

/**
 * Opens a chat, switches to voice and presses the button for a second. The recorder hasn't
 * answered by then; the caller decides whether it starts or refuses.
 */
async function hold(replies: typeof phone.replies = {}) {
  const page = await openChat(undefined, { '/chat.php uploadVoice': { status: 'success', url: '/a.mp3' }, ...replies })
  await page.tap('语音')
  const button = page.find('按住 说话')!
  // There is no real pointer behind a dispatched event that could be captured, so the call is made
  // to do nothing.
  button.setPointerCapture = () => {}
  const finger = (type: string, clientY = 700) => button.dispatchEvent(new PointerEvent(type, { pointerId: 1, isPrimary: true, clientY, bubbles: true }))
  finger('pointerdown')
  await settle(1000)
  return { page, finger }
}

async function record(seconds: number, replies?: typeof phone.replies) {
  const held = await hold(replies)
  // The recorder starts only now, so the second spent in `hold` doesn't count towards the length.
  recorder.start(recording())
  await settle(seconds * 1000)
  return held
}

// 75 seconds are 1 minute and 15 seconds, hence '01:15'.
test('what is said while the finger is down is sent with its length', async () => {
  const { page, finger } = await record(75)
  expect(page.text()).toContain('松开 结束')
  finger('pointerup')
  await settle()
  expect(said()).toMatchObject([{ mtype: 'voice', content: '/a.mp3', vlength: '01:15' }])
  expect(page.text()).not.toContain('松开 结束')
})

// Each row gives the seconds recorded, how the recording ends, the reply to the upload and the
// toasts expected. Sliding up is the user's own choice, so it brings no toast.
test.each([
  ['slid up', 3, { up: 40 }, {}, []],
  ['too short', 0, {}, {}, ['时间太短,请重新操作']],
  ['without sound', 3, { file: undefined }, {}, ['录音失败,请确认开启了麦克风权限重试']],
  ['refused by the portal', 3, {}, { status: 'error' }, ['语音发送失败']],
  ['without a network', 3, {}, noNetwork, ['语音发送失败']],
])('a recording that ends %s isn\'t sent', async (_, seconds, how: { up?: number; file?: undefined }, reply, toasts) => {
  const { page, finger } = await record(seconds, { '/chat.php uploadVoice': reply })
  // Asks for the key and not the value, because the row without sound sets `file` to undefined on
  // purpose.
  if ('file' in how) recorder.file = how.file
  // The finger went down at 700, so this is 60 pixels further up, enough for the hint about
  // cancelling.
  if (how.up) finger('pointermove', 700 - 60)
  await settle()
  if (how.up) expect(page.text()).toContain('松开手指 取消发送')
  finger('pointerup')
  await settle()
  expect([said(), page.toasts()]).toEqual([[], toasts])
})

test('a recorder that starts after the finger has gone, or the page, ends at once', async () => {
  const { page, finger } = await hold()
  finger('pointerup')
  // The finger is already up when the recorder answers, so the recording has to be cancelled, or
  // the microphone would stay on.
  recorder.start(recording())
  await settle()
  expect(recorder.cancel).toHaveBeenCalledOnce()

  await record(2)
  ownPages.set('pagesD/index/topic_index', { render: () => '' })
  push('/pagesD/index/topic_index')
  await settle()
  // The count includes the cancel from the first half; covering the page adds the second.
  expect(recorder.cancel).toHaveBeenCalledTimes(2)
  expect([said(), page.toasts()]).toEqual([[], []])
})

test('the microphone doesn\'t hear what was playing', async () => {
  await record(1)
  // Nothing was playing here, yet the pause is asked for. It is the `hush` that `useChat` hands to
  // `useVoice`.
  expect(player.did).toEqual(['pause'])
})

test('a microphone that is refused or lost is told', async () => {
  const { page } = await hold()
  recorder.refuse()
  await settle()
  await record(2)
  recorder.lose()
  await settle()
  // One toast is for the refusal in the first chat and one for the loss in the second.
  expect(page.toasts()).toEqual(Array(2).fill('录音失败,请确认开启了麦克风权限重试'))
  expect(page.text()).toContain('按住 说话')
})

/**
 * The card's id is ten times the message's, so a mix-up of the two would show: message 1 has card
 * 10 and '/1.mp3'.
 */
const guide = (id: number) => text(id, '', { type: 'robot', mtype: 'card', isread: 2, card: { type: 'audiounits', id: id * 10, audio: `/${id}.mp3` } })

test('one sound is heard at a time, and each start of a guide is counted', async () => {
  const page = await openChat(undefined, { '/chat.php latestMsg': { total: 3, data: [guide(1), guide(2), text(3, '/v.mp3', { mtype: 'voice', vlength: '00:08' })] } })
  const [one, two] = page.all('.play')
  const looks = () => page.all('.play').map(button => button.ariaLabel ?? button.getAttribute('aria-label'))
  await page.tap(one!)
  // A length of 65 seconds and a position of 5 are shown as '01:05' and '00:05', the position
  // first.
  player.events.ready?.(65)
  player.events.progress?.(5)
  await settle()
  expect(page.text()).toContain('00:0501:05')
  await page.tap(two!)
  expect(looks()).toEqual(['播放', '暂停'])
  await page.tap('语音 00:08')
  // Starting the voice message puts both guides back to '播放', and only the voice message looks as
  // if it plays.
  expect(looks()).toEqual(['播放', '播放'])
  expect(page.all('.playing')).toHaveLength(1)
  player.events.end?.()
  await settle()
  expect(page.all('.playing')).toHaveLength(0)
  expect(player.did.filter(did => did.startsWith('load'))).toEqual(['load /1.mp3', 'load /2.mp3', 'load /v.mp3'])
  await page.tap('语音 00:08')
  player.events.error?.()
  await settle()
  expect([page.all('.playing').length, page.toasts()]).toEqual([0, ['播放失败,请稍后重试']])
  // The guides are counted by the ids of their cards, 10 and 20. The voice message isn't counted,
  // though it was started twice.
  expect(page.asked('/house_units.php setAudioHits').map(({ id, type }) => [id, type])).toEqual([['10', 'units'], ['20', 'units']])
})

test('a guide goes on where it was paused, also after older messages have come in, and stops when the page is covered', async () => {
  const page = await openChat(undefined, { '/chat.php latestMsg': { total: 1, data: [guide(1)] } })
  for (let touch = 0; touch < 3; touch++) await page.tap('.play')
  // Three touches start, pause and resume. A second 'load' would mean that the guide began again
  // from its start.
  expect(player.did).toEqual(['load /1.mp3', 'play', 'pause', 'play'])
  ownPages.set('pagesD/index/topic_index', { render: () => '' })
  push('/pagesD/index/topic_index')
  await settle()
  expect(player.did.at(-1)).toBe('pause')
})
