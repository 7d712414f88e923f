/*
 * Checks which clip plays, and what the user hears of failures, by recording the calls made to a
 * replaced `Audio` class. No sound or browser event arises by itself: a test fires handlers such
 * as `onended` on `audio.element`, the player constructed last. Log, refusal and class are set
 * afresh before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { push } from '@/frame/stack'
import { openWith } from '@/testing/page'

/** What the browser's player is told, and what it tells. */
const audio = vi.hoisted(() => ({ told: [] as string[], refuses: '', element: {} as Record<string, () => void> }))

beforeEach(() => {
  Object.assign(audio, { told: [], refuses: '' })
  vi.stubGlobal('Audio', class {
    duration = 8
    currentTime = 0
    constructor() {
      audio.element = this as never
    }

    set src(url: string) {
      audio.told.push(`load ${url}`)
    }

    /**
     * Being async, it rejects rather than throws, as a browser's `play()` does; `refuses` holds
     * the error's name, and empty lets it succeed.
     */
    async play() {
      audio.told.push('play')
      if (audio.refuses) throw Object.assign(new Error(), { name: audio.refuses })
    }

    pause = () => void audio.told.push('pause')
    load = () => {}
    hasAttribute = () => true
    removeAttribute = () => {}
  })
})

const open = () => openWith(() => useSound())

test('one clip is heard at a time; a pause keeps its place, another clip begins anew', async () => {
  const { made: sound } = await open()
  // Gives the calls made by this one touch, followed by the clips that then read as playing;
  // `['pause']` alone thus means that neither plays.
  const touched = (clip: string) => {
    audio.told = []
    sound.toggle(clip, `${clip}.mp3`)
    return [...audio.told, ...['a', 'b'].filter(sound.isPlaying)]
  }
  expect(touched('a')).toEqual(['load a.mp3', 'play', 'a'])
  expect(touched('a')).toEqual(['pause'])
  expect(touched('a')).toEqual(['play', 'a'])
  expect(touched('b')).toEqual(['load b.mp3', 'play', 'b'])
  expect(touched('a')).toEqual(['load a.mp3', 'play', 'a'])
  // A clip that has ended is loaded again by the next touch, whereas a paused one only gets `play`
  // and so keeps its place.
  audio.element.onended!()
  expect(sound.state.playing).toBe(false)
  expect(touched('a')).toEqual(['load a.mp3', 'play', 'a'])
})

test('after a call that has silenced it the first touch lets a clip go on', async () => {
  const { made: sound } = await open()
  sound.toggle('a', 'a.mp3')
  // The pause comes from outside, not from a touch: the element's flag changes first, then its
  // event fires.
  Object.assign(audio.element, { paused: true })
  audio.element.onpause!()
  audio.told = []
  sound.toggle('a', 'a.mp3')
  expect([audio.told, sound.isPlaying('a')]).toEqual([['play'], true])
})

test('a clip that the phone itself lets go on after a call falls silent with its page', async () => {
  const { page, made: sound } = await open()
  sound.toggle('a', 'a.mp3')
  Object.assign(audio.element, { paused: true })
  audio.element.onpause!()
  Object.assign(audio.element, { paused: false })
  audio.element.onplay?.()
  push('/pagesF/my/login')
  await page.settle()
  expect(audio.told).toContain('pause')
})

test('a clip that never comes, is broken or may not begin reads as stopped, and its user hears why', async () => {
  const { page, made: sound } = await open()
  // One toast for each way to fail: no sign of the clip for 15 s, an error event, and a rejected
  // `play()`.
  const told = Array<string>(3).fill('播放失败,请稍后重试')
  sound.toggle('a', 'a.mp3')
  await page.settle(14_000)
  expect(sound.state.playing).toBe(true)
  await page.settle(1000)
  expect([sound.state.playing, audio.told.at(-1)]).toEqual([false, 'pause'])

  sound.toggle('b', 'b.mp3')
  audio.element.onerror!()
  expect(sound.state.playing).toBe(false)

  audio.refuses = 'NotAllowedError'
  sound.toggle('b', 'b.mp3')
  // The rejection arrives asynchronously, so it has to settle before the state is read; `onerror`
  // above works at once.
  await page.settle()
  expect([sound.state.playing, page.toasts()]).toEqual([false, told])
})

test('a covered page is silent until the next touch, and a clip that is on its way then stays silent, too', async () => {
  const { page, made: sound } = await open()
  sound.toggle('a', 'a.mp3')
  // Kept from the first attempt, so that it can be fired late, after the pause, even if the
  // element's handler has been replaced since. The 20 s under the other page also outlast the 15 s
  // wait, and neither may bring a toast.
  const { onerror } = audio.element
  push('/pagesF/my/login')
  await page.settle(20_000)
  expect([sound.isPlaying('a'), audio.told]).toEqual([false, expect.arrayContaining(['pause'])])
  audio.told = []
  sound.toggle('a', 'a.mp3')
  expect(audio.told).toEqual(['play'])
  sound.pause()
  onerror!()
  expect(page.toasts()).toEqual([])
})
