/*
 * Sets the player's state by hand, on a plain object instead of the browser's `Audio`, to check
 * recovery after an error and the wait for a slow clip.
 */
import { expect, test, vi } from 'vitest'
import { createSound } from './sound'

test('a clip that couldn\'t be had is asked for again by the next touch, and goes on where it broke off', async () => {
  // `load` sets the place back to 0, so 12 is found again only if it was noted before.
  const audio = { error: undefined as object | undefined, currentTime: 0, play: async () => {}, load: vi.fn(() => (audio.currentTime = 0)) }
  vi.stubGlobal('Audio', function () {
    return audio
  })
  const sound = createSound()
  await sound.play()
  expect(audio.load).not.toHaveBeenCalled()
  Object.assign(audio, { error: { code: 2 }, currentTime: 12 })
  await sound.play()
  expect([audio.load.mock.calls.length, audio.currentTime]).toEqual([1, 12])
})

test('a clip that is called for twice before it is there goes on once it is', async () => {
  vi.useFakeTimers()
  const audio = { duration: 9, play: async () => {}, pause: () => {}, oncanplay: () => {} }
  vi.stubGlobal('Audio', function () {
    return audio
  })
  const sound = createSound()
  const failed = vi.fn()
  sound.on('error', failed)
  sound.load('/a.mp3')
  await sound.play()
  await sound.play()
  audio.oncanplay()
  // Had the second `play` left the first one's 15-second timer running, it would fire within this
  // minute and tell an error.
  vi.advanceTimersByTime(60_000)
  expect(failed).not.toHaveBeenCalled()
})
