import { expect, test, vi } from 'vitest'
import { city } from './city'
import { deals } from './city/deals'
import { ask, open } from './testing'

test('takes signed requests only', async () => {
  const text = { act: 'setAction', uid: 0, obj_content: '一&二&三\n四' }
  expect(await ask('/visits.php', text)).toMatchObject({ status: 200, body: { status: 'success' } })
  expect(await ask('/visits.php', { ...text, sign: 'AB' })).toMatchObject({ status: 403, body: { status: 'error' } })
})

test('an operation that nobody wrote is an error and one line in the console, also under a name that every object has', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  expect((await ask('/visits.php', { act: 'toString' })).status).toBe(404)
  expect((await ask('/nothing.php', { ac: 'list' })).status).toBe(404)
  expect(warn).toHaveBeenCalledTimes(2)
})

test('logs in by number only after the one-tap service has told the number', async () => {
  const login = { act: 'phoneUniverifyLogin', phone: '13912345678', uuid: 'u' }
  expect((await ask('/login.php', login)).body.status).toBe('error')

  const told = await open('/cloud/getPhoneNumber', { method: 'POST', body: new URLSearchParams({ access_token: login.phone }) })
  expect(await told.json()).toEqual({ phoneNumber: login.phone })

  const first = await ask('/login.php', login)
  expect(first.body).toMatchObject({ status: 'success', action: 'register', data: { phone: login.phone, user_group: 3 } })
  expect((await ask('/login.php', login)).body).toMatchObject({ action: 'login', data: { uid: first.body.data.uid } })
})

test('keeps uploads and serves them back, but never as a page', async () => {
  const upload = async (name: string, type: string) => {
    const body = new FormData()
    body.set('act', 'uploadImg')
    body.set('file', new File(['<b>1</b>'], name, { type }))
    const { url } = await (await open('/user.php', { method: 'POST', body })).json()
    return open(url)
  }
  const picture = await upload('a.png', 'image/png')
  expect([await picture.text(), picture.headers.get('content-type')]).toEqual(['<b>1</b>', 'image/png'])
  expect((await upload('a.html', 'text/html')).headers.get('content-type')).toBe('application/octet-stream')
})

test('a collected project shows as collected on the home page, for that user only', async () => {
  const first = async (uid: number) => (await ask('/index2025.php', { ac: 'houseList', p: 1, uid })).body.list[0]
  await ask('/comActive.php', { act: 'doCollect', uid: 1, obj_type: 2, obj_id: (await first(1)).hid })
  expect([(await first(1)).user_collect, (await first(2)).user_collect]).toEqual([true, false])
})

test('whatever the portal proposes to search for is found', async () => {
  const [home, entry, results] = await Promise.all([ask('/index2025.php', { ac: 'index_top' }), ask('/search.php', { ac: 'base' }), ask('/search.php', { ac: 'result_all', keys: '江' })])
  const { search } = results.body.result.find(({ type }: { type: string }) => type === 'hotkeys')
  const words: string[] = [...home.body.hotSearchKeys, ...entry.body.hotSearchKeys, ...search].map(({ text, skeys }) => text ?? skeys)
  const found = await Promise.all(words.map(async keys => (await ask('/search.php', { ac: 'result_all', keys })).body.result.length > 0))
  expect(words.length).toBeGreaterThan(10)
  expect(words.filter((_, index) => !found[index])).toEqual([])
})

test('homes at second hand are found by the words that others look for, however somebody counts rooms', async () => {
  const homes = async (keys: string) => (await ask('/esf2025.php', { ac: 'list_data', keys })).body.list.map(({ id }: { id: number }) => id)
  const { hotSearchKeys } = (await ask('/esf2025.php', { ac: 'list_base' })).body
  for (const { skeys } of hotSearchKeys) expect(await homes(skeys)).not.toEqual([])
  const three = await homes('南岭 3室2厅')
  expect(three).not.toEqual([])
  expect([await homes('南岭 三房两厅'), await homes('三居 南岭 二厅')]).toEqual([three, three])
})

test('a red envelope is claimed once', async () => {
  const claim = { act: 'getInterEnve', uid: 1, gettype: 'onhour', objtype: 'index', objval: 'index' }
  expect((await ask('/indexs.php', claim)).body).toMatchObject({ status: 'success', enveid: expect.any(Number) })
  expect((await ask('/indexs.php', claim)).body.status).toBe('error')
})

test('points that a look at a price costs leave the account once, and are noted', async () => {
  const user = city.users.must(1)
  const deal = deals.rows.find(({ estateId }) => city.estates.must(estateId).hits > 15000)
  const before = user.points
  const records = () => city.points.where(({ userId }) => userId === 1).map(({ account }) => account)
  const noted = records()
  const look = { act: 'look_price', uid: 1, id: deal?.id ?? 0 }
  expect([(await ask('/used_deal_price.php', look)).body.status, (await ask('/used_deal_price.php', look)).body.status]).toEqual(['success', 'success'])
  expect(records()).toEqual([-5, ...noted])
  expect(user.points).toBe(before - 5)
  expect(records().reduce((sum, account) => sum + account)).toBe(user.points)
})
