/*
 * Sends requests again, as a client does that got no answer, and checks that the second time
 * changes nothing while a real difference still counts. Requests go through `ask`, or through
 * `open` where a file is uploaded, and the effect is read from the city's tables or from a later
 * answer. The tables are shared by all tests here and keep what earlier ones added, so the tests
 * compare with a count taken at their start or use a user or price that sets their records apart.
 */
import { expect, test } from 'vitest'
import { city } from '../city'
import { deals } from '../city/deals'
import { homeFilms, homePhotosOf, panoramas, photoKinds } from '../city/homeForms'
import { quickPhrases } from '../city/quickPhrases'
import { templates } from '../city/templates'
import { ask, open } from '../testing'

/**
 * Serves sales and rents alike. In `units` stand rooms, halls and baths in this order, followed by
 * a fourth number.
 */
const home = { hid: 301, units: '2|1|1|1', area: 89, title: '江边两居', price: 128, loudong: 3, danyuan: 1, room: 501, floor: 5, total_floor: 6 }
const shop = { district: 1, plate: 11, title: '临街商铺', area: 60, price: 90, address: '银河路1号', htype: 1, hnature: 1, operate_state: 1, hdec: 1 }

// What is sent twice stands once; what differs by one field stands beside it.
test.each<[name: string, path: string, table: { rows: readonly object[] }, fields: Record<string, string | number>, other: Record<string, string | number>]>([
  ['a question', '/ask.php', city.asks, { act: 'pubAsk', content: '车位能一起卖吗？', esfid: 10023 }, { esfid: 10024 }],
  ['an answer to a comment', '/find2025.php', city.comments, { act: 'pubComment', objtype: 'user_content', objval: 90047, content: '谢谢你', reply_uid: 5 }, { reply_uid: 6 }],
  ['a post', '/user_content.php', city.posts, { act: 'pubContent', content: '周末去看了样板间', photos: '/uploads/a' }, { photos: '/uploads/b' }],
  ['a text in a topic', '/topic.php', city.remarks, { act: 'pubContent', tid: 5, content: '换了一扇窗，亮堂多了' }, { content: '换了一扇门，亮堂多了' }],
  ['a home for sale', '/esf.php', city.sales, { act: 'pub_esf', ...home }, { room: 502 }],
  ['a home for rent', '/cz.php', city.rents, { act: 'pub_cz', ...home }, { floor: 4 }],
  ['a shop', '/shop.php', city.shops, { act: 'cs_pub', ...shop }, { address: '银河路3号' }],
  ['a deal', '/used_deal_price.php', deals, { act: 'pub_save', hid: 301, loudong: '3', pics: '/uploads/a', deal_time: '2026-05' }, { loudong: '4' }],
  ['a template', '/esf.php', templates, { act: 'addDesc', type: 'hxmd', content: '南北通透，采光好' }, { type: 'yzxt' }],
  ['a booking', '/userCollect.php', city.leads, { act: 'userSave', objtype: 'house_kft', objval: 101, phone: '13912345678' }, { objval: 102 }],
])('%s that is sent again since no answer came is kept once, and nothing is lost that only looks like it', async (_, path, { rows }, fields, other) => {
  // `rows` was taken from the table once, so the count grows only if the table adds to that same
  // array.
  const before = rows.length
  const send = async (more = {}) => [(await ask(path, { uid: 2, ...fields, ...more })).body.status, rows.length - before]
  // The two timestamps differ, yet `sentBefore` leaves them out of its comparison: the count goes
  // 1, 1. The one changed field then makes it 2.
  expect([await send({ timestamp: 1 }), await send({ timestamp: 2 }), await send(other)]).toEqual([['success', 1], ['success', 1], ['success', 2]])
})

test('pictures that go up again keep their addresses, in whatever order they come', async () => {
  const upload = async (text: string) => {
    const body = new FormData()
    body.set('act', 'uploadImg')
    // The file's name is random and only its content repeats, so the address must not depend on
    // the name.
    body.set('file', new File([text], `${Math.random()}.png`, { type: 'image/png' }))
    return (await (await open('/user.php', { method: 'POST', body })).json()).url
  }
  const before = city.posts.rows.length
  for (const texts of [['1', '2'], ['2', '1']]) {
    // The second round joins the same two addresses the other way round. `sentBefore` sorts the
    // parts of a value that contains `/uploads/`, so both rounds read the same.
    const photos = [await upload(texts[0]!), await upload(texts[1]!)].join('|')
    await ask('/user_content.php', { act: 'pubContent', uid: 1, content: '两张照片', photos })
  }
  expect(city.posts.rows.length - before).toBe(1)
})

test('a photo that goes into an album again since no answer came stands there once', async () => {
  const before = city.userPhotos.rows.length
  // The event key is new with each attempt and is left out of the comparison, while the address of
  // the file is part of it.
  for (const eventkey of ['2026-05-01 08:00:00:1abc', '2026-05-01 08:01:00:2xyz']) {
    const body = new FormData()
    for (const [name, value] of Object.entries({ act: 'uploadAlbumImg', uid: '1', hid: '101', cate: 'actual', eventkey })) body.set(name, value)
    body.set('file', new File(['1'], 'photo.png', { type: 'image/png' }))
    expect(await (await open('/house.php', { method: 'POST', body })).json()).toMatchObject({ status: 'success' })
  }
  expect(city.userPhotos.rows.length - before).toBe(1)
})

test.each([['/esf.php', 'edit_esf', city.sales.must(10023)], ['/cz.php', 'edit_cz', city.rents.rows.find(({ userId }) => userId === 2)!]])('%s keeps a photo once that comes again with a changed home since no answer came', async (path, act, { id, photos }) => {
  // Taken as a number before the edits, since the list of photos may itself change.
  const had = photos.length
  for (const timestamp of [1, 2]) {
    const body = new FormData()
    for (const [name, value] of Object.entries({ act: 'uploadImg', uid: 2, timestamp })) body.set(name, String(value))
    body.set('file', new File(['阳台'], '阳台.png', { type: 'image/png' }))
    // The photo goes up anew in each round and the edit names the id that this upload returned, so
    // the edit has to recognise the photo even if that id is a new one.
    const { id: imgids } = await (await open('/esf.php', { method: 'POST', body })).json()
    expect((await ask(path, { uid: 2, act, id, ...home, imgids })).body).toMatchObject({ status: 'success' })
  }
  // One line serves both cases: the id is sought among the sales first, then among the rents. That
  // works as long as the rented home's id isn't also that of a sale.
  expect((city.sales.get(id) ?? city.rents.must(id)).photos).toHaveLength(had + 1)
})

test.each([
  ['/esf.php', 'pub_esf', city.sales, home],
  ['/cz.php', 'pub_cz', city.rents, home],
  ['/shop.php', 'cs_pub', city.shops, shop],
])('%s: whoever chooses other photos before publishing once more, since no answer came, publishes those', async (path, act, listings, fields) => {
  const upload = async (text: string) => {
    const body = new FormData()
    // Only the photo named 客厅 is sent with `ifface` 1, the others with 0. The lists expected below
    // have it first, although it is named after the door when publishing.
    for (const [name, value] of Object.entries({ act: 'uploadImg', uid: '2', ifface: String(Number(text === '客厅')) })) body.set(name, value)
    body.set('file', new File([text], `${text}.png`, { type: 'image/png' }))
    return (await (await open('/esf.php', { method: 'POST', body })).json()) as { id: number; url: string }
  }
  const [door, hall, garden] = [await upload('门口'), await upload('客厅'), await upload('花园')]
  const publish = async (...photos: { id: number }[]) => {
    // The price of 777 keeps these requests apart from the same home or shop published further up,
    // which `sentBefore` could otherwise take for an earlier attempt.
    const { body: { id } } = await ask(path, { uid: 2, act, ...fields, price: 777, imgids: photos.map(({ id }) => id).join() })
    // Addresses are resolved against that of an upload, so relative and absolute ones compare as
    // equal.
    return listings.must(id).photos.map(url => new URL(url, door.url).href)
  }
  const before = listings.rows.length
  // The third call brings the hall again and the garden instead of the door. As the hall's address
  // is already in the listing, `publishedBefore` takes it for the same one and replaces its
  // pictures.
  expect([await publish(door, hall), await publish(door, hall), await publish(await upload('客厅'), garden)]).toEqual([[hall.url, door.url], [hall.url, door.url], [hall.url, garden.url]])
  // Three calls have made one listing, which now holds hall and garden. The door alone shares no
  // photo with it, so the next call makes a second.
  expect(listings.rows.length - before).toBe(1)
  // Somebody has two rooms, or shops, of which they say the same.
  expect([await publish(door), listings.rows.length - before]).toEqual([[door.url], 2])
})

/**
 * Needs a topic that has views to vote for and hasn't ended; the vote's `vid` is made from its id,
 * such as 51 for topic 5.
 */
const debate = city.topics.rows.find(({ views, ended }) => views.length && !ended)!.id

test.each<[name: string, path: string, fields: Record<string, string | number>, read: Record<string, string | number>, count: string]>([
  ['a place in a group buy', '/202111.php', { act: 'saveTuanGou', id: 1, phone: '13912345699' }, { ac: 'tuan_info', id: 1 }, 'scount'],
  ['a vote in a debate', '/topic.php', { act: 'supportView', tid: debate, vid: debate * 10 + 1 }, { ac: 'detail_pk', id: debate }, 'pkTotal1'],
])('%s counts once, which whoever got no answer reads as well, and nobody else', async (_, path, fields, read, count) => {
  const counted = async () => (await ask(path, read)).body.data[count]
  const before = await counted()
  const send = async (more: object) => (await ask(path, { uid: 9, ...fields, ...more })).body.status
  // The nickname takes part in the comparison, so the third request is no repetition but a second
  // try by the same user, and is turned down.
  expect([await send({ timestamp: 1 }), await send({ timestamp: 2 }), await send({ nickname: '又来' })]).toEqual(['success', 'success', 'error'])
  expect(await counted()).toBe(before + 1)
})

test.each([
  ['photo', 'delEsfImg', homePhotosOf(city.sales.must(10023), photoKinds.home)],
  ['film', 'delVideo', homeFilms.rows],
  ['panorama', 'delVrImg', panoramas.rows],
])('a %s that is deleted again since no answer came is gone, and doesn\'t stay on its form', async (_, act, rows) => {
  // Home 10023 must have a photo, a film and a panorama of its own from the start, else there is
  // no row to take the id from.
  const { id } = rows.find(({ homeId }) => homeId === 10023)!
  const remove = async (uid: number) => (await ask('/esf.php', { act, uid, id })).body.status
  // User 1 tries first, while the picture is still there, so the error comes from not owning it.
  // User 2 then deletes it, and hears of success again when repeating that.
  expect([await remove(1), await remove(2), await remove(2)]).toEqual(['error', 'success', 'success'])
})

test('a home that was deleted can be published again', async () => {
  const publish = async () => (await ask('/esf.php', { act: 'pub_esf', uid: 1, ...home })).body.id
  const id = await publish()
  // Status 4 marks the home as deleted but keeps its record, which `publishedBefore` has to pass
  // over from then on.
  await ask('/user.php', { act: 'statusEsf', uid: 1, id, status: 4 })
  expect(city.sales.must(await publish())).toMatchObject({ status: 1, title: home.title })
  // The third publishing repeats the second and returns its id, that of the home now on offer, and
  // not the deleted one's.
  expect(await publish()).not.toBe(id)
})

test('what was changed meanwhile can be added again as it was', async () => {
  const own = () => quickPhrases.where(({ userId }) => userId === 9).map(({ content }) => content)
  const add = () => ask('/chats.php', { act: 'addWords', uid: 9, content: '在的，稍等' })
  await add()
  // The phrase just added stands first in the table. `sentBefore` compares the request noted for a
  // row, not its text, so the edit has to note itself by `madeBy`; otherwise the next `add` would
  // find the old request and return the edited phrase.
  await ask('/chats.php', { act: 'editWords', uid: 9, id: quickPhrases.rows[0]!.id, content: '在的，请说' })
  await add()
  expect(own()).toEqual(['在的，稍等', '在的，请说'])
})

test('a prize is handed out once, and whoever has to scan it again learns whose doing that was', async () => {
  const writeOff = async (acuid: number) => (await ask('/jizi.php', { act: 'hexiao', jid: 1, hxuid: 1, acuid })).body
  // Unlike the writes above, a repetition is answered with an error here, so the message carries
  // the difference: user 2 hears that the prize was just handed out by their own hand, user 3
  // merely that it is gone.
  expect([await writeOff(2), await writeOff(2), await writeOff(3)]).toMatchObject([
    { status: 'success' }, { status: 'error', message: '该奖品刚刚已由您核销' }, { status: 'error', message: '该奖品已核销，请勿重复操作' },
  ])
})
