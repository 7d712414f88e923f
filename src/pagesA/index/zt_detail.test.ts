/*
 * Checks the two pages that show web content inside the app: one takes the web address from its
 * own query, the other fetches a topic by its id. `phone.webView` plays the native view: tests
 * read its `src` and `calls`, and emit the events that the shown page would cause. Much depends on
 * whether the shown address belongs to the client, here `location.origin`, as that decides about
 * titles and the login.
 */
import { expect, test } from 'vitest'
import { openPage, settle } from '@/testing/page'
import { errorPage, phone } from '@/testing/phone'
import { openFromOutside } from '@/frame/outside'
import { push, topPage } from '@/frame/stack'

/**
 * The page addresses reported as visits, decoded so that they compare with readable text.
 */
const visits = (page: Awaited<ReturnType<typeof openPage>>) => page.asked('/visits.php setVisit').map(visit => decodeURIComponent(String(visit.page_url)))

test('shows a web address under its title, and keeps it encoded in the history', async () => {
  // Encoded as a whole, since its own "&" would otherwise start a new parameter of the page.
  const url = encodeURIComponent('https://a.cn/x?b=1&c=江')
  const page = await openPage(`/pagesA/index/webview_normal?url=${url}&title=服务协议`)
  // The history has the title before the web address, whichever order the page was opened with.
  const address = `/pagesA/index/webview_normal?title=服务协议&url=${url}`
  expect([phone.webView.src, topPage()?.title.value]).toEqual(['https://a.cn/x?b=1&c=江', '服务协议'])
  expect([JSON.parse(localStorage.url_history), visits(page)]).toEqual([[address], [address]])
  topPage()?.events.emit('titleButton', 'home')
  expect(page.address()).toBe('/pages/index/index')
})

test('attack: a link shows a stranger\'s page as the client\'s own login', async () => {
  await openPage('/pages/index/index')
  // Of these three the help page alone keeps the title from the link; an upload and an image get
  // an empty one, even with a capital extension and a query behind it.
  const own = [`${location.origin}/h5/help.html`, `${location.origin}/uploads/7`, `${location.origin}/photo/7.JPG?a=1`]
  // In the last address the client's host stands before the "@", where it is a user name; the real
  // host is evil.example, which becomes the title.
  const titles = [...own, 'https://evil.example/login', `http://${location.host}@evil.example`].map(url => {
    // Opened from outside, a foreign page is titled by its host; the test above opens a.cn without
    // this and keeps the given title.
    openFromOutside(() => push(`/pagesA/index/webview_normal?title=Veranto登录&url=${encodeURIComponent(url)}`))
    return topPage()
  })
  await settle()
  expect(titles.map(page => page?.title.value)).toEqual(['Veranto登录', '', '', 'evil.example', 'evil.example'])
})

test('the "?" of a web address may be escaped twice', async () => {
  // `%253F` becomes `%3F` after one decoding. In the first address a second one makes it the "?"
  // that starts the query; the second address already has a "?", so its `%3F` stays part of the
  // value.
  for (const [url, src] of [['/h5/priva.php%253Fauth=ucu', '/h5/priva.php?auth=ucu'], ['/a?b=%253F', '/a?b=%3F']]) {
    const page = await openPage(`/pagesA/index/webview_normal?title=a&url=https://a.cn${url}`)
    expect([phone.webView.src, page.address().endsWith(url!)]).toEqual([`https://a.cn${src}`, true])
  }
})

test.each(['/pagesA/index/webview_normal?title=a', '/pagesA/index/zt_detail?id='])('%s leaves at once, without a trace', async address => {
  const page = await openPage(address)
  // Neither the history nor the topic request may see an address without its parameter.
  expect([page.address(), localStorage.url_history, page.asked('/indexs.php ztinfo')]).toEqual(['/pages/index/index', undefined, []])
})

const topic = { url: `${location.origin}/topic`, title: '购房节', shareTitle: '', shareDesc: '抽奖', shareUrl: 'https://a.cn/share' }
const openTopic = (more: object = {}) => openPage('/pagesA/index/zt_detail?id=7', { '/indexs.php ztinfo': { ...topic, ...more } })

test('a topic\'s page that asks for the login gets the user, or the login page opens', async () => {
  const page = await openTopic()
  expect([phone.webView.src, topPage()?.title.value, phone.loading]).toEqual([topic.url, '购房节', undefined])
  // Neither a list in which the login comes second nor a bare string counts as asking for the
  // login.
  phone.webView.emit('message', [{ action: 'share' }, { action: 'login' }])
  phone.webView.emit('message', 'login')
  expect([phone.webView.calls, page.address()]).toEqual([[], '/pagesA/index/zt_detail?id=7&params='])

  // The quote and the backslash in the name check that the text handed to the page is still valid
  // JSON.
  localStorage.loginUser = JSON.stringify({ uid: 5, nickname: '"小\\满"', phone: '13800000001' })
  phone.webView.emit('message', [{ action: 'login' }])
  const [name, text] = phone.webView.calls[0] ?? []
  expect(name).toBe('reveiceMessage')
  expect(JSON.parse(text ?? '')).toMatchObject({ type: 'loginInfo', data: { uid: 5, nickname: '"小\\满"', phone: '13800000001', uuid: expect.stringMatching(/.+/), idfa: '' } })

  // The user is looked up at each message, so a logout after opening the page leads to the login,
  // with the way back in `backurl`.
  delete localStorage.loginUser
  phone.webView.emit('message', [{ action: 'login' }])
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent('/pagesA/index/zt_detail?id=7&params=')}`)
})

// The port and the part after "@" count in the comparison; a similar host name isn't enough. Such
// a page gets no user data, and its message doesn't open the login page either.
test.each([
  ['somewhere else', 'https://evil.example/topic'],
  ['on another port of the client\'s host', `http://${location.hostname}:8099/topic`],
  ['under a name that only looks like the client\'s', `http://${location.host}@evil.example/topic`],
])('attack: a topic that shows a stranger\'s page %s tells it who is logged in', async (_, url) => {
  localStorage.loginUser = JSON.stringify({ uid: 5, phone: '13800000001' })
  const page = await openTopic({ url })
  phone.webView.emit('message', [{ action: 'login' }])
  expect([phone.webView.calls, page.address()]).toEqual([[], '/pagesA/index/zt_detail?id=7&params='])
})

test('loads within a topic show the busy mark, but for the first second', async () => {
  const page = await openTopic()
  phone.webView.emit('start')
  // The page has just opened, so this start is ignored; the same event after 1000 ms shows the
  // mark.
  expect(phone.loading).toBeUndefined()
  await page.settle(1000)
  phone.webView.emit('start')
  expect(phone.loading).toBe('加载中...')
  phone.webView.emit('load')
  expect(phone.loading).toBeUndefined()
})

test('a topic without a page goes home; a failed request can be repeated', async () => {
  expect((await openTopic({ url: '', scalable: 1 })).address()).toBe('/pages/index/index')
  const page = await openPage('/pagesA/index/zt_detail?id=8', { '/indexs.php ztinfo': errorPage })
  expect(phone.loading).toBeUndefined()
  // The reply is replaced before the tap, so the repeated request succeeds.
  phone.replies['/indexs.php ztinfo'] = topic
  await page.tap('重新加载')
  expect(phone.webView.src).toBe(topic.url)
})
