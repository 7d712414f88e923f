/*
 * Runs the audio widget against a sound that plays nothing: the calls made to it land as plain
 * words in `did`, and the handlers that the widget registers are kept in `listeners`, so that a
 * test itself says when the clip is ready, moves on, ends or fails. Both are shared by the tests,
 * and nothing here clears them between two.
 */
import { expect, it, vi } from 'vitest'
import { openWidget } from '@/testing/widget'
import TanduAudio from './TanduAudio.vue'

const listeners: Record<string, (value?: number) => void> = {}
const did = vi.fn()
vi.mock('@/platform/sound', () => ({
  createSound: () => ({
    on: (event: string, listener: () => void) => (listeners[event] = listener),
    load: (url: string) => did(`load ${url}`), play: () => did('play'), pause: () => did('pause'), seek: (to: number) => did(`seek ${to}`), release: () => did('release'),
  }),
}))

const times = (page: { all: (selector: string) => HTMLElement[] }) => page.all('time').map(time => time.textContent)

it('plays from any place to the end, and reports each touch of a counted clip', async () => {
  const { page } = await openWidget(TanduAudio, { url: '/a.mp3', sid: 7, stype: 'units' })
  expect(times(page)).toEqual(['00:00', '01:40'])
  listeners.ready?.(3725)
  await page.settle(1000)
  // 3725 s are 62 minutes and 5 seconds: hours aren't split off.
  expect(times(page)).toEqual(['00:00', '62:05'])

  await page.tap('播放')
  listeners.progress?.(61.4)
  await page.settle()
  const slider = page.find('input') as HTMLInputElement
  slider.value = '90'
  slider.dispatchEvent(new Event('input'))
  // While the slider is dragged its 90 s hold: a progress of 62 s doesn't pull the time back to
  // 01:02, and the seek waits for `change`.
  listeners.progress?.(62)
  await page.settle()
  expect(times(page)[0]).toBe('01:30')
  slider.dispatchEvent(new Event('change'))
  await page.tap('暂停')
  expect(did.mock.calls.flat()).toEqual(['load /a.mp3', 'play', 'seek 90', 'pause'])
  // One report for the touch that plays and one for the touch that pauses.
  expect(page.asked('/house_units.php setAudioHits')).toHaveLength(2)

  await page.tap('播放')
  listeners.end?.()
  await page.settle()
  expect([times(page)[0], page.find('播放') !== null]).toEqual(['00:00', true])
})

it('without a clip there is nothing', async () => {
  const { page } = await openWidget(TanduAudio, {})
  expect(page.find('.tandu-audio')).toBeNull()
})

it('a clip that can\'t be played says so to whoever has touched it, but not where the browser only keeps it from beginning by itself', async () => {
  const { page } = await openWidget(TanduAudio, { url: '/a.mp3', autoplay: true })
  listeners.ready?.(8)
  await page.settle(1000)
  listeners.error?.()
  expect(page.toasts()).toEqual([])
  await page.settle()
  await page.tap('播放')
  listeners.error?.()
  await page.settle()
  expect([page.toasts(), page.find('播放') !== null]).toEqual([['播放失败,请稍后重试'], true])
})
