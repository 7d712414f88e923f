/*
 * Checks that `livePusher` answers false when the camera is refused, at the first preview as well
 * as at a switch.
 */
import { expect, test, vi } from 'vitest'
import { livePusher } from './pusher'

test('a camera that can\'t be had is told at once: a player without a film would be waited for without end', async () => {
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia: () => Promise.reject(new DOMException('', 'NotAllowedError')) } })
  // This never settles, so waiting for `play()` without a picture would hang the test.
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockReturnValue(new Promise(() => {}))
  const pusher = livePusher(document.createElement('canvas'), { mode: 'HD', beauty: 0, whiteness: 0, aspect: '9:16' })
  expect([await pusher.startPreview(), await pusher.switchCamera()]).toEqual([false, false])
})
