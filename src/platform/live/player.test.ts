/*
 * Drives `playLive` by hand on a video element with a faked length, position and buffer, and
 * counts how often it starts playing and holds the picture.
 */
import { expect, test, vi } from 'vitest'
import { playLive } from './player'

test.each([
  ['a broadcast', Infinity, 2],
  ['a film with an end', 90, 1],
])('%s with much still to be shown is opened anew only if it is live', (_, duration, opened) => {
  const video = document.createElement('video')
  const play = vi.spyOn(video, 'play').mockResolvedValue()
  const held = vi.fn()
  // With 4 - 2 = 2 seconds waiting the limit of 6 isn't passed; later 18 - 2 = 16 passes it, and a
  // finite duration then keeps the film from being opened again by setting `loop`.
  let ready = 4
  Object.defineProperties(video, { duration: { value: duration }, currentTime: { value: 2 }, buffered: { value: { length: 1, end: () => ready } } })
  const end = playLive(video, '/live', { lost() {}, refused() {}, goesOn: () => true, hold: held })
  video.dispatchEvent(new Event('loadedmetadata'))
  video.dispatchEvent(new Event('timeupdate'))
  expect(play).toHaveBeenCalledTimes(1)
  // After a break, what has waited comes all at once.
  ready = 18
  video.dispatchEvent(new Event('timeupdate'))
  expect([play.mock.calls.length, held.mock.calls.length]).toEqual([opened, opened])
  end()
})
