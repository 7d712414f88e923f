/*
 * Sends requests to the portal's scripts through `ask` and `open` and checks status and body, and
 * also reads the tables of `city` directly to pick rows or to look at what a request has changed.
 * Nothing here resets those tables between tests, so balances, points and counts are compared with
 * a reading taken just before and not with fixed numbers. Within a test the order of requests
 * matters, because later ones are judged by what earlier ones wrote. Where a list shows the latest
 * first, a test looks for its own entry at the top.
 */
import { expect, test, vi } from 'vitest'
import { city } from './city'
import { earn } from './city/activity'
import { balanceOf } from './city/assets'
import { deals } from './city/deals'
import { advise } from './shared/assistant'
import { wishOf } from './shared/assistant/wish'
import { ask, open } from './testing'

test('takes signed requests only', async () => {
  // Ampersands, a line break and Chinese characters are what two sides are most likely to encode
  // differently before they sign, so a mismatch would show here as a 403.
  const text = { act: 'setAction', uid: 0, obj_content: '一&二&三\n四' }
  expect(await ask('/visits.php', text)).toMatchObject({ status: 200, body: { status: 'success' } })
  expect(await ask('/visits.php', { ...text, sign: 'AB' })).toMatchObject({ status: 403, body: { status: 'error' } })
})

test('an operation that nobody wrote is an error and one line in the console, also under a name that every object has', async () => {
  // The empty implementation keeps the test output quiet while the calls are still counted.
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Every plain object inherits `toString`, so a bare lookup by name would find a function; only
  // operations that a script itself owns may count.
  expect((await ask('/visits.php', { act: 'toString' })).status).toBe(404)
  expect((await ask('/nothing.php', { ac: 'list' })).status).toBe(404)
  expect(warn).toHaveBeenCalledTimes(2)
})

test('logs in by number only after the one-tap service has told the number', async () => {
  const login = { act: 'phoneUniverifyLogin', phone: '13912345678', uuid: 'u' }
  // The same fields succeed further down, so the error can only come from the number not having
  // been told yet.
  expect((await ask('/login.php', login)).body.status).toBe('error')

  const told = await open('/cloud/getPhoneNumber', { method: 'POST', body: new URLSearchParams({ access_token: login.phone }) })
  expect(await told.json()).toEqual({ phoneNumber: login.phone })

  // The first login with an unknown number creates the user, and the second must find that same
  // uid instead of registering again.
  const first = await ask('/login.php', login)
  expect(first.body).toMatchObject({ status: 'success', action: 'register', data: { phone: login.phone, user_group: 3 } })
  expect((await ask('/login.php', login)).body).toMatchObject({ action: 'login', data: { uid: first.body.data.uid } })
})

test('keeps uploads and serves them back, a film from any place, but never as a page', async () => {
  // Stores the same eight characters under the given name and type, then fetches them by the url
  // in the reply, so that only name, type and range can make a difference.
  const upload = async (name: string, type: string, range = '') => {
    const body = new FormData()
    body.set('act', 'uploadImg')
    body.set('file', new File(['<b>1</b>'], name, { type }))
    const { url } = await (await open('/user.php', { method: 'POST', body })).json()
    return open(url, { headers: { range } })
  }
  const picture = await upload('a.png', 'image/png')
  expect([await picture.text(), picture.headers.get('content-type')]).toEqual(['<b>1</b>', 'image/png'])
  // `bytes=3-` skips the three bytes of `<b>` and leaves `1</b>`; status 206 tells a player that
  // it got a part, which it needs in order to jump within a film.
  const film = await upload('a.mp4', 'video/mp4', 'bytes=3-')
  expect([film.status, await film.text()]).toEqual([206, '1</b>'])
  // Sent as text/html, an upload would open as a page of the portal's own origin and could run
  // scripts there.
  expect((await upload('a.html', 'text/html')).headers.get('content-type')).toBe('application/octet-stream')
})

test('a collected project shows as collected on the home page, for that user only', async () => {
  const first = async (uid: number) => (await ask('/index2025.php', { ac: 'houseList', p: 1, uid })).body.list[0]
  // The id comes from the first row of the list, and the same row is read again afterwards for
  // both users.
  await ask('/comActive.php', { act: 'doCollect', uid: 1, obj_type: 2, obj_id: (await first(1)).hid })
  expect([(await first(1)).user_collect, (await first(2)).user_collect]).toEqual([true, false])
})

test('whatever the portal proposes to search for is found', async () => {
  const [home, entry, results] = await Promise.all([ask('/index2025.php', { ac: 'index_top' }), ask('/search.php', { ac: 'base' }), ask('/search.php', { ac: 'result_all', keys: '江' })])
  const { search } = results.body.result.find(({ type }: { type: string }) => type === 'hotkeys')
  // The lists name their words differently, some `text` and others `skeys`, so whichever is there
  // is taken.
  const words: string[] = [...home.body.hotSearchKeys, ...entry.body.hotSearchKeys, ...search].map(({ text, skeys }) => text ?? skeys)
  const found = await Promise.all(words.map(async keys => (await ask('/search.php', { ac: 'result_all', keys })).body.result.length > 0))
  // Without this, empty lists of proposals would pass the next check with nothing tested.
  expect(words.length).toBeGreaterThan(10)
  // Comparing the words that found nothing with an empty list makes a failure name them.
  expect(words.filter((_, index) => !found[index])).toEqual([])
})

test.each([['/esf2025.php', { ac: 'list_data', hname: '南山花苑' }], ['/esf.php', { ac: 'videolists' }]])('whoever came to %s for one estate finds others by searching on', async (script, asked) => {
  // `hid` stays in each request, as it does for a client that arrived from an estate's page; words
  // that name another estate must win over it.
  const addresses = async (keys: string) => (await ask(script, { ...asked, hid: 315, keys })).body.list.map(({ address }: { address: string }) => address)
  expect([await addresses('南山花苑'), await addresses('江滨花园')]).toEqual([
    expect.arrayContaining([expect.stringContaining('南山花苑')]), expect.arrayContaining([expect.stringContaining('江滨花园')]),
  ])
})

test.each([['/house_vr.php', { cate: 'vr' }], ['/units_vr.php', {}]])('%s shows what one project has, and what somebody searches for from there', async (script, asked) => {
  // Only the district, the part of `disttext` before the first hyphen, is kept, and the set folds
  // repeated districts into one. With no words the rows keep to the district of project 101; with
  // words they must all lie in the district searched for, though `hid` is still sent.
  const places = async (keys: string) => new Set((await ask(script, { ac: 'list', ...asked, hid: 101, keys })).body.list.map(({ disttext }: { disttext: string }) => disttext.split('-')[0]))
  expect([await places(''), await places('东湖新区')]).toEqual([new Set(['临江区']), new Set(['东湖新区'])])
})

test.each([['/esf_manage.php', 'house'], ['/chat.php', 'myEsf'], ['/esf_dujia.php', 'house']])('an agent finds own homes by words that stand apart in their titles: %s %s', async (script, ac) => {
  const titles = async (keys: string) => (await ask(script, { ac, uid: 2, tab: 2, keys })).body.list.map(({ title }: { title: string }) => title)
  const [title] = await titles('')
  const words = title.split(' ')
  // The last word is put before the first, so a search for the whole phrase would fail: for a
  // title "A B C" the keys are "C A", and each word has to match by itself.
  expect(await titles(`${words.at(-1)} ${words[0]}`)).toContain(title)
})

test('homes at second hand are found by the words that others look for, however somebody counts rooms', async () => {
  const homes = async (keys: string) => (await ask('/esf2025.php', { ac: 'list_data', keys })).body.list.map(({ id }: { id: number }) => id)
  const { hotSearchKeys } = (await ask('/esf2025.php', { ac: 'list_base' })).body
  for (const { skeys } of hotSearchKeys) expect(await homes(skeys)).not.toEqual([])
  const three = await homes('南岭 3室2厅')
  // Three empty lists would be equal too, so the first has to hold something before the others are
  // compared with it.
  expect(three).not.toEqual([])
  // Digits, 三 and 两 or 二, and 室, 房 or 居 must all come to the same count of rooms, wherever the
  // district stands among the words.
  expect([await homes('南岭 三房两厅'), await homes('三居 南岭 二厅')]).toEqual([three, three])

  const found = async (stype: string, keys: string) => (await ask('/search.php', { ac: 'result_list', stype, keys })).body.total_num
  for (const kind of ['xf', 'esf']) {
    expect(await found(kind, '三居室')).toBe(await found(kind, '三室'))
    // Here district and rooms are written without a space, so the search has to take them apart
    // itself.
    expect(await found(kind, '东湖新区三室两厅')).toBeGreaterThan(0)
  }
})

test('a home without a price is no cheap one, and a price has no more than two decimals', async () => {
  // The latest homes come first.
  vi.useRealTimers()
  // The new listings go into this home's estate with the same number of rooms, so that they are
  // compared with it on its page.
  const { estateId, rooms, id: other } = city.sales.rows.find(({ status, price }) => status === 1 && price > 0)!
  const publish = async (price: number) => (await ask('/esf.php', { act: 'pub_esf', uid: 1, hid: estateId, units: `${rooms}|1|1|1`, area: 80, title: `价格${price}`, price })).body.id
  await publish(0)
  // The subtraction leaves a binary remainder: 200 - 199.3 gives 0.6999999999999886, which has to
  // be rounded before it reads 0.7 in the tip.
  await publish(city.sales.must(other).price - 0.7)
  const { body: { data } } = await ask('/esf.php', { ac: 'details', id: other })
  expect(data.units_num_like.min_price).toBeGreaterThan(0)
  expect(data.sameHouse.map(({ price_tip }: { price_tip: string }) => price_tip)).toContain('便宜0.7万')
  // A price of 0 means that none was given, so such a home must not lead either order as if it
  // were the cheapest.
  for (const order of [1, 3]) expect((await ask('/esf2025.php', { ac: 'list_data', order, p: 1 })).body.list[0].price).toBeGreaterThan(0)
})

// Each of these once took a page down for everybody.
test.each<[name: string, act: () => Promise<unknown>, page: () => Promise<{ status: number }>]>([
  ['a coupon that was taken before the login is shown', async () => {
    // The coupon is taken with uid 0 and only the phone of user 9, who then opens it as a
    // logged-in user. The claim just made is read as the first row.
    const { phone } = city.users.must(9)
    await ask('/fxzy2024.php', { act: 'getCard', uid: 0, phone, card_id: city.coupons.rows[0]!.id })
    return ask('/user.php', { ac: 'my_card_code', uid: 9, get_id: city.claims.rows[0]!.id })
  }, async () => open('/trial/')],
  ['a consultant posts a photo into a topic', () => ask('/topic.php', { act: 'pubContent', uid: 3, tid: 1, content: '样板间今天开放', photos: '/uploads/a' }), () => ask('/zygw.php', { ac: 'kanxianchang', p: 1 })],
  ['somebody asks about an estate', () => ask('/ask.php', { act: 'pubAsk', uid: 1, content: '晚上好停车吗？', hid: 301 }), () => ask('/mjhx2024.php', { ac: 'home' })],
  ['an agent is certified for no district', async () => {
    // The empty district is stored with the request, and granting the certificate is what brings
    // this agent onto the page that is opened next.
    await ask('/user.php', { act: 'saveAgent', uid: 8, used_store_id: 8101, service_district: '' })
    return open('/trial/certificates', { method: 'POST', body: new URLSearchParams({ granted: String(city.certificates.rows[0]!.id) }) })
  }, () => ask('/yanfang.php', { ac: 'yanfang_home' })],
])('all pages stand after this: %s', async (_, act, page) => {
  await act()
  expect((await page()).status).toBe(200)
})

test('a room at a special price that is sold is offered nowhere', async () => {
  const { id, projectId } = city.specials.rows.find(({ left }) => left > 0)!
  // The first list is searched by the id of the special, the second by the project its link ends
  // with; `endsWith` keeps project 1 from matching `hid=101`.
  const offers = async () => [
    (await ask('/fxzy2026.php', { ac: 'special_list', p: 1 })).body.list.some((row: { id: number }) => row.id === id),
    (await ask('/fxzy2025.php', { ac: 'special' })).body.speciallist.some(({ url }: { url: string }) => url.endsWith(`hid=${projectId}`)),
  ]
  expect(await offers()).toEqual([true, true])
  // All specials of the project are emptied, since another one with rooms left would keep the
  // project's link in the second list.
  for (const special of city.specials.where(special => special.projectId === projectId)) special.left = 0
  expect(await offers()).toEqual([false, false])
})

test('a like of the contest whose answer got lost still brings its envelope, once', async () => {
  const film = city.videos.rows.find(({ id }) => id % 6 === 0)!
  const like = async () => (await ask('/svideo811.php', { act: 'doSupport', uid: 1, id: film.id, hid: film.projectId })).body
  const { data } = await like()
  expect(data.enve_id).toBeGreaterThan(0)
  // Until the envelope is opened, a repeated like returns the same data, so a client that missed
  // the first answer can still go on. After `getEnve` it is refused.
  expect(await like()).toMatchObject({ status: 'success', data })
  await ask('/svideo811.php', { act: 'getEnve', uid: 1, id: data.enve_id })
  expect((await like()).status).toBe('error')
})

test('a second opinion of what was found takes the place of the first', async () => {
  for (const comment of [1, 3]) await ask('/search.php', { act: 'comment_result', uid: 1, keys: '江景', comment })
  const { result } = (await ask('/search.php', { ac: 'result_all', uid: 1, keys: '江景' })).body
  // The last block of the results holds the three opinions; after 1 and then 3 only the third may
  // be checked.
  expect(result.at(-1).search.map(({ checked }: { checked: boolean }) => checked)).toEqual([false, false, true])
})

test('free draws of a festival leave those of the wheel', async () => {
  const left = async () => (await ask('/jifen.php', { ac: 'lottery_prize', uid: 1 })).body.doCount
  const before = await left()
  expect((await ask('/goufang717.php', { act: 'doPrize', uid: 1, hid: 0 })).body.status).toBe('success')
  expect(await left()).toBe(before)
})

test('a red envelope pays once, also when the claim is sent again for want of an answer', async () => {
  const claim = { act: 'getInterEnve', uid: 1, gettype: 'onhour', objtype: 'index', objval: 'index' }
  const before = balanceOf(1, 1)
  const { body } = await ask('/indexs.php', claim)
  expect(body).toMatchObject({ status: 'success', enveid: expect.any(Number) })
  const { money } = city.envelopes.must(body.enveid)
  // The changed timestamp makes this a new request and not a copy, yet it must return the same
  // envelope and pay nothing more.
  expect((await ask('/indexs.php', { ...claim, timestamp: 2 })).body).toEqual(body)
  // Another `gettype` for the same page is no second chance.
  expect((await ask('/indexs.php', { ...claim, gettype: 'view' })).body.status).toBe('error')
  // Money is a sum of fractions, so the difference is compared closely and not exactly.
  expect(balanceOf(1, 1) - before).toBeCloseTo(money)
})

test('a red envelope that is claimed before and after midnight pays for both days', async () => {
  // Only `Date` is faked, so real timers go on and the requests can finish. Five minutes after
  // 23:58 it is 00:03 of the next day.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date().setHours(23, 58) })
  const claim = async () => (await ask('/indexs.php', { act: 'getInterEnve', uid: 12, objtype: 'index', objval: 'index' })).body.enveid
  const before = balanceOf(12, 1)
  const first = await claim()
  vi.setSystemTime(Date.now() + 5 * 60000)
  const second = await claim()
  // The real clock returns before the expectations, so that one that fails leaves no faked date to
  // later tests.
  vi.useRealTimers()
  expect(second).not.toBe(first)
  expect(balanceOf(12, 1) - before).toBeCloseTo(city.envelopes.must(first).money + city.envelopes.must(second).money)
})

test('the gift of a new installation is credited once, and whoever got no answer reads that it has come', async () => {
  const take = async (uid: number, timestamp = 1) => (await ask('/user.php', { act: 'getInsGift', uid, uuid: 'new-phone', timestamp })).body.status
  const before = balanceOf(9, 1)
  // The calls run one after another: user 9 takes the gift, asks again and still reads success,
  // and user 10 is refused for the same installation.
  expect([await take(9), await take(9, 2), await take(10)]).toEqual(['success', 'success', 'error'])
  expect(balanceOf(9, 1) - before).toBe(5)
})

test('points that a look at a price costs leave the account once, and are noted', async () => {
  // This is the row itself, so `user.points` shows later changes, while `before` keeps the old
  // number.
  const user = city.users.must(1)
  const deal = deals.rows.find(({ estateId }) => city.estates.must(estateId).hits > 15000)
  const before = user.points
  const records = () => city.points.where(({ userId }) => userId === 1).map(({ account }) => account)
  const noted = records()
  const look = { act: 'look_price', uid: 1, id: deal?.id ?? 0 }
  expect([(await ask('/used_deal_price.php', look)).body.status, (await ask('/used_deal_price.php', look)).body.status]).toEqual(['success', 'success'])
  // Two looks add a single record, and it stands first because the latest records lead.
  expect(records()).toEqual([-5, ...noted])
  expect(user.points).toBe(before - 5)
  // The records must add up to the balance, so points may not change without one.
  expect(records().reduce((sum, account) => sum + account)).toBe(user.points)
})

// A total that is named wins over the down payment beside it, as in 300 and 60. Otherwise the
// total is worked out: 40 / 0.15 = 266.6 and 100 / 0.85 = 117.6, cut to whole numbers, fit a down
// payment of 15 percent. No amount gives 0.
test.each([['首付40万，三室', 266], ['总价250万，首付和月供各是多少？', 250], ['预算300万，首付60万', 300], ['贷款100万30年', 117], ['180万的房子首付多少', 180], ['云溪区三室', 0]])('the assistant takes "%s" for homes of up to %i万', (question, budget) => {
  expect(wishOf(question).budget).toBe(budget)
})

test('the assistant answers its own samples with homes that are as these say', () => {
  // The answer holds a table in Markdown; the first two lines that begin with a bar are its head,
  // and the rest are homes.
  const told = (mode: 'new_house' | 'used_house', question: string) => advise(mode, question).text.split('\n').filter(line => line.startsWith('| ')).slice(2)
  const fitted = told('new_house', '东湖新区有没有精装修的新房？')
  expect(fitted.length).toBeGreaterThan(2)
  expect(fitted.filter(line => !/东湖新区.*精装修/.test(line))).toEqual([])
  expect(advise('used_house', '东湖新区近学校的二手房').text).toContain('**东湖新区、近学校**')
})

test('who has grabbed a booth reads so, also later, and others that it has gone', async () => {
  const booth = async (fields: object) => (await ask('/zygw.php', { ac: 'qiangZhanWei', ...fields })).body.desc
  const { body: { desc } } = await ask('/zygw.php', { act: 'qiangZhanWei', uid: 3 })
  // The one who grabbed the booth reads the same words as in the answer to the grab, and anybody
  // else that it is gone.
  expect([await booth({ uid: 3 }), await booth({ uid: 1 })]).toEqual([desc, '本场展位已被抢走'])
})

test('points that are spent cost no level', async () => {
  const level = async () => (await ask('/user.php', { ac: 'infos', uid: 1 })).body.jifenGroup
  const before = await level()
  // Spending the whole balance shows that the level does not follow the points that are left.
  earn(1, -city.users.must(1).points, '兑换')
  expect(await level()).toBe(before)
})

test('a question about an estate stands among those about homes at second hand, whatever its form began with', async () => {
  // The latest come first.
  vi.useRealTimers()
  // The form sends category 3, but the estate in `hid` decides where the question is listed.
  await ask('/ask.php', { act: 'pubAsk', uid: 1, content: '这个小区晚上吵吗？', hid: 305, category: 3 })
  const { list } = (await ask('/ask.php', { ac: 'list', cate: 2, p: 1 })).body
  expect(list[0]).toMatchObject({ content: '这个小区晚上吵吗？', cateText: '小区' })
})

test('what somebody answers stands in a text with formats as it was typed', async () => {
  const list = async () => (await ask('/mjhx2024.php', { ac: 'ask_list', p: 1 })).body.list
  const { url } = (await list())[0]
  await ask('/ask.php', { act: 'pubReply', uid: 1, aid: url.split('=')[1], content: '首付<b成\n就再等等' })
  // Escaping has to come before line breaks are turned into `<br>`, or the tags would be escaped
  // as well.
  expect((await list())[0].content).toContain('首付&#60;b成<br>就再等等')
})

test('whoever lives in a new home finds it among the estates', async () => {
  const { name } = city.projects.must(101)
  // The project appears as an estate under its own id, 101.
  expect((await ask('/esf.php', { ac: 'houseIndexSearch', keys: name })).body).toMatchObject([{ hid: 101, hname: name }])
  expect((await ask('/esf.php', { ac: 'houseIndexSearch', keys: name, ctype: 1 })).body).toHaveLength(1)
})
