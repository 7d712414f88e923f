/*
 * Plays sign-ups and orders through the portal's own scripts, first with free places and then with
 * none left.
 */
import { expect, test } from 'vitest'
import { city } from '../city'
import { ask } from '../testing'

/**
 * An even room number makes the activity cost something, an odd one makes it free.
 */
const [PAID, FREE] = [96002, 96001]
const join = async (uid: number, phone: string) => (await ask('/userCollect.php', { act: 'userSave', objtype: 'live_activity', objval: `live-${FREE}`, activityid: FREE, uid, phone })).body.status
const order = async (uid: number) => (await ask('/wxPay/native.php', { act: '', payment: 'wxpay', actype: 'liveActivityPay', objval: PAID, subject: '看房日', total_fee: 9.9, uid, phone: `138123000${uid}` })).body

test('everybody takes one place of an activity, and nobody pays for one that is full', async () => {
  // The second try repeats the user with another phone; the third repeats the phone while logged
  // out, as user 0.
  expect([await join(7, '13812300007'), await join(7, '13812300008'), await join(0, '13812300007')]).toEqual(['success', 'exist', 'exist'])
  expect((await order(11)).status).toBe('success')
  const { id, ...lead } = city.leads.rows[0]!
  // Fifty more leads reach the limit in both rooms. They are added directly, without the checks of
  // a sign-up.
  for (let place = 0; place < 50; place++) for (const objectId of [PAID, FREE]) city.leads.add({ ...lead, objectId, userId: 0, phone: `${id + place}` })
  // Users 8 and 12 have no place yet, so they get past the check for doubles and fail on the
  // number of places.
  expect([await join(8, '13812300009'), await order(12)]).toMatchObject(['error', { status: 'error', message: '来晚一步，名额已满' }])
  // Whoever has a place and got no answer is told so.
  expect(await join(7, '13812300007')).toBe('success')
})
