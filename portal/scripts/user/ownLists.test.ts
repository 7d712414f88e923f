/*
 * Checks a user's collections, history and invitations by changing something through one script
 * and reading it back through another. Requests made with `list` come from user 1 and ask for page
 * 1 unless the fields say otherwise. The clock is faked only where the order of collecting
 * matters, and is real again before the next test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ask, open } from '../../testing'

/** The city's past ends today. */
beforeEach(() => void vi.useRealTimers())

const list = async (ac: string, fields: Record<string, string | number> = {}) => (await ask('/user.php', { ac, uid: 1, p: 1, ...fields })).body

test('a collection is listed with a number, by which it can be given up', async () => {
  await ask('/comActive.php', { act: 'doCollect', uid: 1, obj_type: 1, obj_id: 40005 })
  const { list: [newest] } = await list('my_collect', { type: 1 })
  expect(newest.url).toBe('/pagesD/index/news_detail?id=40005')

  // The number is 1 * 1,000,000 + 40005 = 1040005. It names the type and the object but no owner,
  // so user 2 sending it must not remove user 1's collection.
  expect((await ask('/comActive.php', { act: 'delCollect', uid: 2, id: newest.id })).body.status).toBe('error')
  expect((await ask('/comActive.php', { act: 'delCollect', uid: 1, id: newest.id })).body.status).toBe('success')
  expect((await list('my_collect', { type: 1 })).list).not.toContainEqual(newest)
})

test.each<[string, number, [type: number, id: number][]]>([
  ['homes for rent, estates and shops are found beside the homes for sale', 3, [[3, 10023], [4, 20049], [5, 301], [24, 30005]]],
  ['videos of projects and topics are found beside the articles', 1, [[1, 40005], [1, 80022], [16, 1], [16, 7]]],
  ['live rooms are found beside the films', 15, [[15, 90003], [22, 96001]]],
])('%s, the latest first', async (_, type, rows) => {
  for (const [index, [obj_type, obj_id]] of rows.entries()) {
    // Later rows get a later time, which settles the order. Only Date is faked, so real timers
    // keep running while requests are awaited.
    vi.useFakeTimers({ now: Date.now() + index * 1000, toFake: ['Date'] })
    await ask('/comActive.php', { act: 'doCollect', uid: 6, obj_type, obj_id })
  }
  const { list: found } = await list('my_collect', { uid: 6, type })
  // The first digits in the link are the object's id. The rows are copied because `reverse` would
  // change the table itself.
  expect(found.map(({ coltype, url }: { coltype: number; url: string }) => [coltype, Number(url.match(/\d+/))])).toEqual([...rows].reverse())
  expect((await ask('/comActive.php', { act: 'delCollect', uid: 6, id: found[0].id })).body.status).toBe('success')
  expect((await list('my_collect', { uid: 6, type })).list).toHaveLength(rows.length - 1)
})

test('the history has what was visited last, and what only the phone knows of', async () => {
  await ask('/visits.php', { act: 'setVisit', uid: 1, page_url: encodeURIComponent('/pagesB/index/house_detail?from=a&hid=103') })
  // The phone's ids are read from last to first, giving 104, 103. The visit puts 103 in front and
  // it isn't repeated, so 104 ends the list.
  const history = await list('my_history', { type: 'house', ids: '103,104' })
  expect([history[0].url, history.at(-1).url]).toEqual(['/pagesB/index/house_detail?hid=103', '/pagesB/index/house_detail?hid=104'])
  await ask('/video.php', { ac: 'setHits', uid: 1, id: 80002 })
  expect((await list('my_history', { type: 'video', ids: '90003|' }))[0].url).toBe('/pagesD/index/video_detail?id=80002&type=house')
  // `toString` is a name that plain objects inherit, so looking up a kind must not find it.
  expect(await list('my_history', { type: 'toString', ids: '103' })).toEqual([])
  expect((await list('my_history', { type: 'video', uid: 0, ids: '90003|80002' })).map(({ url }: { url: string }) => url))
    .toEqual(['/pagesD/index/video_detail?id=80002&type=house', expect.stringContaining('90003')])
})

test('whoever registers by an invitation counts for the one who sent it', async () => {
  const total = async () => (await list('share')).inviteTotal
  const before = await total()
  expect(before).toBe((await ask('/enveinvite.php', { ac: 'info', uid: 1 })).body.totalUser)
  await open('/cloud/getPhoneNumber', { method: 'POST', body: new URLSearchParams({ access_token: '13912340000' }) })
  const logIn = () => ask('/login.php', { act: 'phoneUniverifyLogin', phone: '13912340000', invite_uid: 1 })
  await logIn()
  // The second login meets an account that already exists, so the total may rise by one only.
  await logIn()
  expect(await total()).toBe(before + 1)
})
