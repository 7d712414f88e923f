/*
 * Tests publishing and editing homes from the outside: requests go to the scripts, and what other
 * pages then tell is compared with what was sent. Some tests also read or change the records in
 * city directly, because the scripts work on the same ones. Nothing here puts those records back,
 * so a test should compare with what it read itself, or use a title of its own.
 */
import { expect, test } from 'vitest'
import { city } from '../../city'
import { Ask } from '../../script'
import { cityPrices } from '../../shared/cityPrices'
import { optionId } from '../../shared/homeOptions'
import { askedSales } from '../../shared/sales'
import { ask, open, origin } from '../../testing'

test('whoever finds no estate adds it, and finds it then', async () => {
  // The same search runs before and after adding, so the first, empty result proves that the
  // estate is new.
  const find = async () => (await ask('/esf.php', { ac: 'pub_new', uid: 2, keys: '银河湾' })).body
  expect(await find()).toMatchObject({ status: 'success', searchhouse: [] })
  // Noted before the estate exists, to compare with afterwards.
  const average = cityPrices.used()
  // User 2 adds the estate unless a test call names another one. The rest of the request stays the
  // same, so only the user can make the difference between the answers.
  const add = async (uid = 2) => (await ask('/esf.php', { act: 'addNewCell', uid, district: 1, plate: 11, hname: '银河湾', address: '银河路88号', photos: `${origin}/uploads/gate.jpg` })).body
  // The first call creates the estate. Repeating it as user 2 must give the same hid, whereas user
  // 1 gets an error.
  const { hid } = await add()
  // The answer may have got lost, but others learn that it is there.
  expect([await add(), await add(1)]).toMatchObject([{ status: 'success', hid }, { status: 'error' }])
  // Nobody has told a price for the new estate, so it must not move the average of the city.
  expect(cityPrices.used()).toEqual(average)
  expect(await find()).toMatchObject({ status: 'success', searchhouse: [{ hid, hname: '银河湾' }] })
  // Its page shows what they have told, and makes nothing up.
  const { body } = await ask('/esf.php', { ac: 'house_detail', hid })
  // This is the bare shape: no date, no buildings, and the uploaded photo as the one picture.
  expect(body).toMatchObject({ open_date: '--', photoAlbum: [{ big: expect.stringContaining('/uploads/gate.jpg') }], loudong: [] })
  // An estate without a year has to get through the list and the analysis too, with an empty
  // build_time in both.
  const { body: { list: [found] } } = await ask('/esf.php', { ac: 'houseList', keys: '银河湾' })
  const { body: figures } = await ask('/esf_analysis.php', { ac: 'house', uid: 2, hid })
  expect([found, figures]).toMatchObject([{ hid, build_time: '' }, { hname: '银河湾', build_time: '' }])
})

test('a new price stands in the history of the home beside those before', async () => {
  // Points of the history without a description are dropped, which leaves the changes of price.
  const history = async () => (await ask('/esf.php', { ac: 'detail_pricehis', id: 10023 })).body.data.list.map(({ desc }: { desc: string }) => desc).filter(Boolean)
  const before = await history()
  // Copied before the edits. Read from the record later, the price would already be the new one.
  const { estateId, price, area, title } = city.sales.must(10023)
  const edit = (price: number) => ask('/esf.php', { act: 'edit_esf', uid: 2, id: 10023, hid: estateId, units: '4|2|2|1', area, title, price })
  // Saving the form with the price unchanged must add no entry.
  await edit(price)
  expect(await history()).toEqual(before)
  await edit(price - 4)
  // The new entry comes first. From 200 it would tell of a change from 200 to 196, followed by the
  // entries from before.
  expect(await history()).toEqual([`报价由${price}万调整为${price - 4}万`, ...before])
})

test('a home that an owner publishes as 满五唯一 is taxed so, and speaks as its owner, not as an agent', async () => {
  // The id is looked up by its label, so the test does not depend on the place of the option in
  // its list.
  const feature = optionId('hfeature', '满五唯一')
  const { estateId } = city.sales.must(10023)
  const form = { uid: 1, hid: estateId, units: '2|1|1|1', area: 89, title: '江边两居', price: 128 }
  // Takes the first line of the tax text and the title of the invitation, one for each half of the
  // test's name.
  const told = async (id: number) => {
    const { body: { data } } = await ask('/esf.php', { ac: 'details', id })
    return [data.taxesInfo.desc.split('\n')[0], data.agent_invite.title]
  }
  const publish = async () => (await ask('/esf.php', { act: 'pub_esf', ...form, hfeature: feature })).body.id
  // Publishing the same form again must return the first home and not make a second one.
  const id = await publish()
  // The answer may have got lost.
  expect(await publish()).toBe(id)
  // User 1 is an owner, so the page speaks as one, and the feature frees the home from both taxes.
  expect(await told(id)).toEqual(['这套房满五年且为业主唯一住房，免征增值税和个人所得税。', '我是这套房源的业主'])
  const { body: { data } } = await ask('/esf.php', { ac: 'detail_comment', id })
  expect(data.topComment.tags).toBe('业主')

  // The same form without hfeature takes the feature away again, and income tax of 1% is back.
  await ask('/esf.php', { act: 'edit_esf', ...form, id })
  expect((await told(id))[0]).toContain('个人所得税按1%')
})

test('the page of a home shows the photos of its estate and of what is around it, too', async () => {
  const { photoAlbum } = (await ask('/esf.php', { ac: 'details', id: 10023 })).body.data
  // The kind of a picture is the folder before its file name: an address that ends in /room/3
  // gives room. Entries without a big picture fall back to an empty text, which has no such part.
  const pictures = photoAlbum.map(({ big = '' }) => big.split('/').at(-2))
  // The four kinds must be among those found; others may be there as well.
  expect([...new Set(pictures)]).toEqual(expect.arrayContaining(['room', 'facade', 'school', 'floorplan']))
})

test('a home that is published without a floor plan shows none', async () => {
  const form = { act: 'pub_esf', uid: 1, hid: 301, units: '2|1|1|1', area: 62, title: '没有户型图', price: 90 }
  // The first plan that the form offers for this estate, so its id is one that a publisher could
  // choose.
  const { units: [plan] } = (await ask('/esf.php', { ac: 'pub_new_get_units', hid: 301 })).body
  const shown = async (more: object) => {
    const { body: { id } } = await ask('/esf.php', { ...form, ...more })
    return (await ask('/esf.php', { ac: 'details', id })).body.data.photoAlbum.map(({ thumb }: { thumb: string }) => thumb)
  }
  // Without unitsid the album is empty, so no plan of the estate is put in its place. With it, the
  // chosen plan is the one picture.
  expect([await shown({}), await shown({ unitsid: plan.id })]).toEqual([[], [plan.thumb]])
})

test('a home that its agent alone sells keeps its film, panorama, floor plan and texts through an edit, until it is deleted', async () => {
  // Needs a home of user 2 that has everything the edit could lose. Home 10023 is left out because
  // other tests here change it.
  const home = city.sales.rows.find(({ userId, exclusive, status, id, has: { vr, units } }) =>
    userId === 2 && exclusive && status === 1 && vr && units && id !== 10023)!
  const { floorplan } = home
  const form = async () => (await ask('/esf.php', { ac: 'edit_base', uid: 2, id: home.id })).body
  const { info } = await form()
  // Seven photos are the least that the form asks of an exclusive home, see dujia_img_min.
  expect([info.video1.id > 0, info.vrId > 0, info.imgLists1.length >= 7]).toEqual([true, true, true])
  const shown = async () => {
    const { photoAlbum, hxmd_text, yzxt_text, xqpt_text, fwjs_text } = (await ask('/esf.php', { ac: 'details', id: home.id })).body.data
    return [photoAlbum.find(({ type }: { type: string }) => type === 'vr').url, hxmd_text, yzxt_text, xqpt_text, fwjs_text]
  }
  // Taken before the edit, as what visitors see must come out the same afterwards.
  const before = await shown()
  const { hxmd, yzxt, xqpt, fwjs } = info
  // Sends the four texts back as the form gave them, but names no film, panorama or floor plan.
  // Those have to stay although the request is silent about them.
  const edit = async () => (await ask('/esf.php', { act: 'edit_esf', uid: 2, id: home.id, hid: home.estateId, units: '2|1|1|1', area: home.area, title: home.title, price: home.price, dujia: 1, hxmd, yzxt, xqpt, fwjs })).body
  // The entries are worked out from left to right, so the home and its page are looked at after
  // the edit.
  expect([(await edit()).status, home, await shown()]).toMatchObject(['success', { has: { video: true, vr: true, units: true }, floorplan }, before])

  // Status 4 marks the home as deleted. From then on both the form and the edit must refuse, even
  // to its publisher.
  home.status = 4
  expect([await form(), await edit()]).toMatchObject([{ message: '该房源已删除' }, { message: '该房源已删除' }])
})

test('whoever waits for homes in an estate hears of a new one, and once it is collected of its new price', async () => {
  const form = { uid: 1, hid: 301, units: '3|1|1|1', area: 99, title: '三居朝南', price: 130 }
  // Looks at notices to user 7 about this title alone, so that others do not disturb the result.
  const heard = () => city.notices.where(({ userId, about }) => userId === 7 && about.title === form.title).map(({ text }) => text)
  // Has to come before publishing, since the notice goes out when the home appears.
  await ask('/esf.php', { act: 'subscribeHouse', uid: 7, hid: 301 })
  const { body: { id } } = await ask('/esf.php', { act: 'pub_esf', ...form })
  // Collected while the price is still 130, so that the next edit is a drop that user 7 hears of.
  await ask('/comActive.php', { act: 'doCollect', uid: 7, obj_type: 3, obj_id: id })
  await ask('/esf.php', { act: 'edit_esf', ...form, id, price: 126.5 })
  // The same price a second time must bring no further notice.
  await ask('/esf.php', { act: 'edit_esf', ...form, id, price: 126.5 })
  // From 130 to 126.5 makes 3.5. Sorting makes the test independent of the order in which the
  // notices were written.
  expect(heard().sort()).toEqual(['您收藏的房源降价3.5万，现在126.5万', '您订阅的江滨花园有新上房源'])
})

test('the page of a home tells its age, its use and its lease as its publisher has, and no lease that nobody told', async () => {
  const form = { act: 'pub_esf', uid: 1, hid: 301, units: '2|1|1|1', area: 61, title: '江边公寓', price: 90, htype: optionId('htype', '公寓') }
  const shown = async (told: object) => {
    const { body: { id } } = await ask('/esf.php', { ...form, ...told })
    return (await ask('/esf.php', { ac: 'details', id })).body.data
  }
  // Counted back from the current year, so the home stays seven years old whenever the test runs.
  const build = new Date().getFullYear() - 7
  expect(await shown({ build, proage: optionId('proage', '40年') })).toMatchObject({ build_time: build, proType: '公寓', pro_age: 40 })
  // Option 2 of the ages covers five to ten years, and seven lies within it.
  const fiveToTen = askedSales(new Ask({ ages: '2' }))
  expect(fiveToTen.map(({ title }) => title)).toContain(form.title)
  // A 0 means not told. The year then comes from the estate, but the lease stays null and is not
  // guessed.
  expect(await shown({ build: 0, proage: 0 })).toMatchObject({ build_time: city.estates.must(301).built, pro_age: null })
})

// What the publisher says goes before the height of the building: 2 means no lift even with seven
// floors, 1 means a lift even with six.
test.each([[2, 7, false], [1, 6, true]])('a home that is published with floor_lift %i in a building of %i floors is offered with a lift: %s', async (floor_lift, total_floor, isOffered) => {
  const form = { uid: 1, hid: 301, units: '2|1|1|1', area: 60, title: '两居', price: 900, floor: 2, total_floor, floor_lift }
  // One form goes to both scripts, to be seen in the tags of the rental and in the lift filter of
  // the sales.
  const { body: { id } } = await ask('/cz.php', { act: 'pub_cz', ...form })
  const { body: sale } = await ask('/esf.php', { act: 'pub_esf', ...form })
  const found = askedSales(new Ask({ floor_lift: '1' })).some(({ id }) => id === sale.id)
  expect([city.rents.must(id).tags.includes('带电梯'), found]).toEqual([isOffered, isOffered])
})

test.each([0, 1])('a home for rent with %i balconies is offered so', async balconies => {
  // The balconies are the fourth number of units. They are in the title too, so the two cases
  // differ in more than that.
  const form = { act: 'pub_cz', uid: 1, hid: 301, units: `2|1|1|${balconies}`, area: 60, title: `两居${balconies}`, price: 900, floor: 2, total_floor: 6 }
  const { body: { id } } = await ask('/cz.php', form)
  expect(city.rents.must(id).tags.includes('独立阳台')).toBe(balconies > 0)
})

test('the page of a home for rent tells its address and what is in it, as its publisher has', async () => {
  // Facilities travel as option ids joined by a bar.
  const form = { act: 'pub_cz', uid: 1, hid: 301, address: '滨江路8号3栋', units: '2|1|1|1', area: 60, title: '带空调', price: 900, detail: '朝南', facilities: [optionId('facilities', '床'), optionId('facilities', '空调')].join('|') }
  const { body: { id } } = await ask('/cz.php', form)
  // The facilities are added to the publisher's own text on a new line, by their labels and not
  // their ids.
  expect((await ask('/cz.php', { ac: 'detail', id })).body.data).toMatchObject({ address: form.address, detail: '朝南<br>配套设施：床、空调' })
})

test('the poster of a home shows the photo that its agent has uploaded, and its facts whatever the title', async () => {
  const body = new FormData()
  body.set('act', 'uploadImg')
  body.set('file', new File(['客厅'], '客厅.png', { type: 'image/png' }))
  // The upload answers with a full address, which the test needs below.
  const { url } = await (await open('/user.php', { method: 'POST', body })).json()
  // The script returns the address of the poster, so a second request fetches the picture itself.
  const poster = async () => (await open((await ask('/esf.php', { ac: 'esf_detail_poster', id: 10023 })).body.data)).text()
  const home = city.sales.must(10023)
  // Before the photo is set there must be no image, or the check below would prove nothing.
  expect(await poster()).not.toContain('<image')
  // Stored as a path without the origin.
  home.photos = [new URL(url).pathname]
  // The photo is written into the poster as base64, so the picture needs no further request.
  expect(await poster()).toContain(`<image href="data:image/png;base64,${Buffer.from('客厅').toString('base64')}"`)

  // A bar in the title must not push layout and area out of the poster.
  home.title = '满五唯一|朝南'
  expect(await poster()).toContain(`${home.layout} ${home.area}㎡`)
})

test.each([
  ['a home for sale', city.sales, '/esf.php', 'edit_esf'],
  ['a home for rent', city.rents, '/cz.php', 'edit_cz'],
  ['a shop', city.shops, '/shop.php', 'cz_edit'],
])('%s that its publisher changes stands where they say, and what the portal objected to is settled', async (_, { rows }, script, act) => {
  // Looks for a listing of user 2 with status 3 and a remark. Where rows have a kind, it has to be
  // 1; rows without one pass.
  const listing = rows.find(({ userId, status, remark, ...more }) => userId === 2 && status === 3 && remark && !('kind' in more && more.kind !== 1))!
  const { id, title, area, estateId: hid } = listing
  // Fields for the form of a shop. The two other scripts get them as well, which keeps one request
  // for all three cases.
  const ofShop = { district: 1, htype: 1, hnature: 1, operate_state: 1, hdec: 1 }
  expect((await ask(script, { act, uid: 2, id, hid, title, area, price: 100, units: '2|1|1|1', plate: 11, ...ofShop })).body.message).toBe('修改成功')
  // The edit clears the remark and moves the listing to the district and plate sent, while status
  // 3 stays.
  expect(listing).toMatchObject({ status: 3, remark: '', districtId: 1, plateId: 11 })
})
