/*
 * Sends envelopes as the room's own anchor, since the request is ignored from others.
 */
import { expect, test } from 'vitest'
import { city } from '../city'
import { roundsOf } from '../city/rounds'
import { hearRoom } from './liveRoom'

test('who wants more envelopes than the amount has cents sends one for each', () => {
  const { id: lid, userId: uid } = city.lives.must(96006)
  // One yuan is 100 cents, so min(200, 100) leaves 100 envelopes of one cent.
  hearRoom({ ac: 'live_send_enve', lid, uid, envenum: '200', envetotal: '1' })
  expect(roundsOf(lid).map(({ total, shares }) => [total, shares])).toEqual([[1, Array(100).fill(1)]])
})
