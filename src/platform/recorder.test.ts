/*
 * Checks, with a stubbed microphone and recorder, that an error stops the track and tells the
 * caller, once each.
 */
import { expect, test, vi } from 'vitest'
import { startRecording } from './recorder'

test('a recording that breaks off lets go of the microphone', async () => {
  const track = { stop: vi.fn() }
  class MediaRecorder {
    static latest: MediaRecorder
    onerror = () => {}
    start() {
      // startRecording makes the recorder itself; this hands it to the test, which then calls its
      // onerror.
      MediaRecorder.latest = this
    }
  }
  vi.stubGlobal('MediaRecorder', MediaRecorder)
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia: async () => ({ getTracks: () => [track] }) } })
  const lost = vi.fn()
  await startRecording(lost)
  expect(track.stop).not.toHaveBeenCalled()
  MediaRecorder.latest.onerror()
  expect([track.stop.mock.calls.length, lost.mock.calls.length]).toEqual([1, 1])
})
