/*
 * Opens pages in a test window and checks what the frame does around them: how a chat's box
 * follows the keyboard, what is shown while code is missing, and when a page is set up anew for
 * another user. Lost code is played by promises in `ownPages` or loaders that reject. What the
 * server has is played by a replaced fetch, whose HTML names the client's script.
 */
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { codeFailure, importCode, loadPatiently } from '@/platform/code'
import { openPage, openWith } from '@/testing/page'
import { ownPages } from '@/testing/phone'
import { push, topPage } from '@/frame/stack'

/**
 * Hoisted code runs before the imports, so a module that reads visualViewport while it loads finds
 * this one. Being an EventTarget, it lets a test send the resize event.
 */
const view = vi.hoisted(() => {
  const phone = Object.assign(new EventTarget(), { height: 812, offsetTop: 0, scale: 1 })
  vi.stubGlobal('visualViewport', phone)
  return phone
})

/** The page's box once the phone shows only this part of its window. */
async function boxWith(address: string, part: Partial<typeof view>) {
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(812)
  const { page } = await openWith(() => ({}), { address })
  // The rows share one viewport, so the whole window is restored before a row's part is laid over
  // it; otherwise the row without a keyboard would inherit the 440 px of the one before.
  Object.assign(view, { height: 812, offsetTop: 0, scale: 1 }, part)
  view.dispatchEvent(new Event('resize'))
  await page.settle()
  return document.querySelector<HTMLElement>('.page')?.style.inset
}

/**
 * The visible part begins at 120 and is 440 high, so 812 - 120 - 440 = 252 px remain below it,
 * which is the bottom inset that a chat gets.
 */
const keyboard = { height: 440, offsetTop: 120 }

test.each([
  ['a chat fits above the keyboard', '/pagesE/chat/chats', keyboard, '120px 0 252px'],
  ['a chat is whole without a keyboard', '/pagesE/chat/chats', {}, '0px 0 0px'],
  ['a chat is whole when somebody zooms in', '/pagesE/chat/chats', { ...keyboard, scale: 1.8 }, '0px 0 0px'],
  ['another page stays as it is', '/pagesF/my/login', keyboard, ''],
])('%s', async (_, address, part, inset) => expect(await boxWith(address, part)).toBe(inset))

test("a page whose code doesn't come has its title and a way back, and comes after a touch or once the line is back", async () => {
  const [home, route] = ['/pages/index/index', 'pagesD/index/topic_index']
  ownPages.set(home.slice(1), { render: () => 'home' })
  // This promise never settles: the page keeps loading, which shows its title but not yet the
  // button for trying again.
  ownPages.set(route, new Promise(() => {}))
  const page = await openPage(home)
  push(`/${route}`)
  await page.settle()
  expect([page.all('h1').map(title => title.textContent), page.find('重新加载')]).toEqual([['话题'], null])
  await page.tap('返回')
  expect(page.address()).toBe(home)

  const lineIsBack = () => {
    window.dispatchEvent(new Event('online'))
    return page.settle()
  }
  for (const loadAgain of [() => page.tap('重新加载'), lineIsBack]) {
    ownPages.set(route, Promise.reject(new Error('no network')))
    push(`/${route}`)
    await page.settle()
    expect(page.find('重新加载')).not.toBeNull()
    // The entry is replaced before the next attempt, so the page succeeds only if the frame really
    // loads it again.
    ownPages.set(route, { render: () => 'there' })
    await loadAgain()
    expect([page.text(), page.address()]).toEqual(['there', `/${route}`])
  }
})

// HTML that names another script means a newer client on the server; an empty string makes fetch
// itself fail, which reads as no network.
test.each([
  ['whose files have gone leads to the new one, and stays open', '<script type="module" src="/assets/index-new.js">', '打开新版'],
  ['without network says so', '', '请检查网络后重试'],
])('a client %s', async (_, served, says) => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => (served ? new Response(served) : Promise.reject(new Error('no network'))))
  const { page } = await openWith(() => ({}))
  await expect(importCode(() => Promise.reject(new Error('no code')))).rejects.toThrow()
  await page.settle()
  expect(document.querySelector('.code-notice')?.textContent).toContain(says)
  // The failure lives in the module and would outlast this test, so the notice is taken away by
  // hand.
  codeFailure.value = undefined
})

test('missing code is told of on the page that lacks it, and over no other', async () => {
  ownPages.set('pagesD/index/topic_index', { render: () => 'whole' })
  const { page } = await openWith(() => ({}))
  // A notice that is fading out is still in the document, so the selector passes over it.
  const notice = () => document.querySelector('.code-notice:not(.v-leave-active)')
  codeFailure.value = 'network'
  await page.settle()
  expect(notice()).not.toBeNull()
  push('/pagesD/index/topic_index')
  await page.settle()
  expect(notice()).toBeNull()
})

test.each([
  ['comes once the line is back', '', 'code'],
  ['is given up where the server has another client', '<script type="module" src="/assets/index-new.js">', undefined],
])('code without which the client runs for a while %s', async (_, served, expected) => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => new Response(served))
  // Only the first attempt fails. Ten seconds of faked time leave room for another one, and
  // undefined means that the loader has given up.
  const load = vi.fn(async () => 'code').mockRejectedValueOnce(new Error('no network'))
  const code = loadPatiently(load)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await code).toBe(expected)
})

test('a part of a page whose code gets lost comes once the line is back; until then its user is told', async () => {
  vi.spyOn(window, 'fetch').mockRejectedValue(new Error('no network'))
  let isCut = true
  const load = async () => {
    if (isCut) throw new Error('no code')
    return { __esModule: true, default: { render: () => '下半页' } }
  }
  const { page } = await openWith(() => fetchAhead(() => importCode(load)), { view: part => h(part) })
  const notice = () => document.querySelector('.code-notice:not(.v-leave-active)')?.textContent
  expect([page.text(), notice()]).toEqual(['', expect.stringContaining('请检查网络后重试')])
  // From here the loader succeeds, and the part has to appear without any touch, in the time that
  // passes below.
  isCut = false
  await page.settle(10_000)
  expect([page.text(), notice()]).toEqual(['下半页', undefined])
})

// The first number is who opens the page, the rest are who is logged in at each return, with 0 for
// nobody. Logging out and in again as 7 keeps the first copy, and so does the first login on a
// page that a guest opened; only 8 gets a second copy.
test.each([
  ['its user', [7, 0, 7, 8]],
  ['whoever has logged in since', [0, 7, 0, 8]],
])('a page keeps what stands on it for %s, and anybody else who has logged in in another window gets it anew', async (_, [first, ...later]) => {
  // Writes to localStorage directly, as another window would, so the page can notice the change
  // only when it is shown again.
  const logIn = (uid = 0) => (localStorage.loginUser = JSON.stringify({ uid }))
  logIn(first)
  let copies = 0
  const { page } = await openWith(() => ({ copy: ++copies }))
  const seen = []
  for (const uid of later) {
    logIn(uid)
    topPage()?.events.emit('show')
    await page.settle()
    seen.push(copies)
  }
  expect(seen).toEqual([1, 1, 2])
})
