import { existsSync } from 'node:fs'
import { expect, test, vi } from 'vitest'
import { findRoute } from '../src/routes'
import { ask, open, origin } from './testing'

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

test('a red envelope is claimed once', async () => {
  const claim = { act: 'getInterEnve', uid: 1, gettype: 'onhour', objtype: 'index', objval: 'index' }
  expect((await ask('/indexs.php', claim)).body).toMatchObject({ status: 'success', enveid: expect.any(Number) })
  expect((await ask('/indexs.php', claim)).body.status).toBe('error')
})

test.each([
  ...['index_top', 'index_mid', 'index_dow', 'pubs'],
  ...['recomList', 'houseList', 'esfList', 'czList', 'shopList', 'videoList', 'articleList'],
].map(ac => ['/index2025.php', ac]).concat([
  ['/indexs.php', 'startup'], ['/indexs.php', 'startad'], ['/all_urls.php', 'urls'], ['/search.php', 'base'], ['/search.php', 'result_all'],
  ['/user.php', 'info'], ['/user.php', 'my_card'], ['/user.php', 'my_special'],
  ['/house_search.php', 'list_base'], ['/house_search.php', 'all'], ['/house_list.php', 'hot_renqi'], ['/house_list.php', 'editor_recommend'], ['/house_rank.php', 'base'], ['/house_subject.php', 'base'], ['/house_subject.php', 'list'],
  ['/house_zygw_rank.php', 'base'], ['/house_zygw_rank.php', 'list'], ['/house_activity.php', 'list'], ['/zygw.php', 'userList'], ['/zygw.php', 'kanxianchang'],
  ['/chat.php', 'chatList'], ['/message.php', 'myMessageHouse'], ['/message.php', 'myMessageSys'],
  ...['dongtai', 'usedhouse', 'renthouse', 'news', 'video'].map(ac => ['/find2025.php', ac]),
]))('%s %s names pages and pictures that exist', async (path = '', ac = '') => {
  const texts: string[] = []
  JSON.stringify((await ask(path, { ac, uid: 1 })).body, (_, value) => typeof value === 'string' ? texts.push(value) : value)
  const pages = texts.filter(text => text.startsWith('/pages'))
  const pictures = texts.filter(text => text.startsWith(`${origin}/`)).map(address => new URL(address))

  expect(pages.length + pictures.length).toBeGreaterThan(1)
  expect(pages.filter(address => !findRoute(address.slice(1).split('?')[0] ?? ''))).toEqual([])
  for (const { pathname, href } of pictures) {
    if (pathname.startsWith('/static/')) expect(existsSync(`public${pathname}`), pathname).toBe(true)
    if (pathname.startsWith('/picture/')) expect(await (await open(href)).text(), href).toMatch(/^<svg .*<\/svg>$/s)
  }
})
