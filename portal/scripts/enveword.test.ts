/*
 * Checks that a request repeated after a lost answer does no harm: the voice upload repeats its
 * answer, and an opened contest envelope isn't credited twice.
 */
import { expect, test } from 'vitest'
import { balanceOf } from '../city/assets'
import { city } from '../city'
import { Ask } from '../script'
import { ask } from '../testing'
import enveword from './enveword'

test('whoever got no answer for a password finds the way to the friends who help by saying it again', async () => {
  // The recording may be empty, because the upload looks at the given duration and not at the
  // bytes. Envelope 4 is open and needs helpers.
  const voice = { id: 1, name: '1.mp3', type: 'audio/mp3', url: '/uploads/1', bytes: new ArrayBuffer(0) }
  const say = () => enveword.upload?.uploadVoice?.(new Ask({ uid: '1', ewid: '4', duration: '4' }, '', voice))
  const first = await say()
  expect(first).toMatchObject({ status: 'success', needhelp: true })
  expect(await say()).toEqual(first)
})

test('an envelope of the short-video contest that is opened again because no answer came pays once', async () => {
  const { id } = city.envelopes.add({ userId: 1, occasion: 'svideo 3', money: 0.66, time: 0 })
  const before = balanceOf(1, 1)
  const open = async (uid: number) => (await ask('/svideo811.php', { act: 'getEnve', uid, id })).body.status
  // User 2 doesn't own the envelope and is refused. Both attempts of user 1 succeed, yet the
  // balance below grows by 0.66 once.
  expect([await open(2), await open(1), await open(1)]).toEqual(['error', 'success', 'success'])
  expect(balanceOf(1, 1) - before).toBeCloseTo(0.66)
})
