/*
 * Tests live broadcasts from the push address to the replay. Small handmade byte sequences are
 * posted as the sender's header and pieces, and what viewers receive is compared byte by byte. The
 * run in the address tells one connection of the sender from the next.
 */
import { expect, test, vi } from 'vitest'
import { city } from '../city'
import { ask, open, origin } from '../testing'

const unknown = [0x01, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff]
const track = (number: number, type: number) => [0xae, 0x86, 0xd7, 0x81, number, 0x83, 0x81, type]
/** `video`: the number of the track with pictures. */
const header = (video: number) => [
  0x18, 0x53, 0x80, 0x67, ...unknown, 0x15, 0x49, 0xa9, 0x66, 0x80, 0x16, 0x54, 0xae, 0x6b, 0x90,
  ...track(1, video === 1 ? 1 : 2), ...track(2, video === 1 ? 2 : 1),
]
/**
 * The time fills a single byte, so it must stay below 256. The track is added to 0x80: track 1
 * gives 0x81, track 2 gives 0x82.
 */
const piece = (time: number, track: number) => [0x1f, 0x43, 0xb6, 0x75, ...unknown, 0xe7, 0x81, time, 0xa3, 0x85, 0x80 + track, 0, 40, 0x80, 7]

const ROOM = 96010
const owner = { id: ROOM, uid: 3 }
const bytesOf = async (response: Response) => [...new Uint8Array(await response.arrayBuffer())]

test('who has the key goes on air; viewers see it until it rests, and later all of it', async () => {
  const { body } = await ask('/live.php', { ac: 'info', ...owner })
  // Only the owner's info contains this address; it already has a query, which is why send appends
  // run with an ampersand.
  const address = String(body.livePushUrl)
  const send = (run: string, bytes: number[], to = address) => open(`${to}&run=${run}`, { method: 'POST', body: new Uint8Array(bytes) })

  // User 1 doesn't own the room and learns only that it isn't live.
  expect((await ask('/live.php', { ac: 'info', id: ROOM, uid: 1 })).body).toEqual({ live: 0 })
  expect((await send('a', header(1), `/broadcast/${ROOM}?key=guess`)).status).toBe(403)
  // Nothing has been sent yet, so there is nothing to watch.
  expect((await open(`/broadcast/${ROOM}`)).status).toBe(404)

  await send('a', header(1))
  await send('a', piece(0, 1))
  // No answer came, so it is sent again.
  await send('a', piece(0, 1))
  await send('a', piece(100, 1))
  // Opened before the pause, as the pause is what ends this response and lets bytesOf finish.
  const live = await open(`/broadcast/${ROOM}`)
  await ask('/live.php', { act: 'update_status', status: 'pause', ...owner })
  await send('a', piece(200, 1))
  // The pair 0xa3, 0x85 occurs once in each piece. Two remain: those at 0 and 100, without the
  // repeated one and the one sent during the pause.
  expect((await bytesOf(live)).filter((byte, place, all) => byte === 0xa3 && all[place + 1] === 0x85)).toHaveLength(2)

  // After the break the pictures come on the other track, and their time begins anew.
  await send('b', header(2))
  await send('b', piece(10, 2))
  await ask('/live.php', { act: 'update_status', status: 'stop', ...owner })
  const { body: room } = await ask('/live.php', { ac: 'play', id: ROOM })
  expect([room.liveStatus, room.url]).toEqual(['over', `${origin}/broadcast/${ROOM}/replay`])
  const replay = await bytesOf(await open(room.url))
  // The last piece was sent with time 10 on track 2. It comes back at 150, behind the first run's
  // 100, and with 0x81, the track the first run used.
  expect(replay.slice(-15)).toEqual([0, 0, 0, 0, 0, 0, 0, 150, 0xa3, 0x85, 0x81, 0, 40, 0x80, 7])
})

test('a broadcast that breaks off after its header is over', async () => {
  const room = 96011
  const { userId: uid } = city.lives.must(room)
  const { body } = await ask('/live.php', { ac: 'info', id: room, uid })
  vi.useFakeTimers()
  await open(`${body.livePushUrl}&run=a`, { method: 'POST', body: new Uint8Array(header(1)) })
  // Left pending on purpose: the fake clock has to move on while the viewer waits.
  const live = open(`/broadcast/${room}`)
  await vi.advanceTimersByTimeAsync(16000)
  expect((await live).status).toBe(404)
})
