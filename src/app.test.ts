/*
 * Starts the whole client in a test page and checks what it opens, reports and keeps. A test gives
 * start an address and stored values, which then loads the app afresh, runs startApp and hands
 * back the page stack with the push and launch functions. Results are read from that stack, from
 * the requests that the simulated phone has recorded, and from the document. Much of the behaviour
 * is delayed, so tests let time pass before they look.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { settle } from './testing/page'
import { phone } from './testing/phone'

/**
 * vi.mock is lifted above the imports, so its factory can use only what vi.hoisted has made
 * before. An object, because tests change the flag later.
 */
const code = vi.hoisted(() => ({ comes: true }))
// Pages render nothing here, as only the stack matters. With comes off, the promise never settles,
// like code that is stuck on the network. The flag is read at each load.
vi.mock('./pages', () => ({
  loadPage: () => (code.comes ? { render: () => null } : new Promise(() => {})),
}))

// Stack and launch state live in modules, so each test needs new ones. Several starts within one
// test share them unless it resets them itself.
beforeEach(() => {
  vi.resetModules()
  code.comes = true
})
// Stubbed navigators, storage and launch queues would otherwise reach the next test.
afterEach(() => void vi.unstubAllGlobals())

/** Starts the client as the phone does: with what it kept, and by an address. */
async function start({ address = '/', keeps = {} as Record<string, string> } = {}) {
  // Address and storage have to be set before the app is imported and started, because the first
  // page is chosen from them.
  history.replaceState(null, '', address)
  Object.entries(keeps).forEach(([key, text]) => localStorage.setItem(key, text))
  // Imported here and not at the top: after a reset only a new import gives the instances that
  // this app uses.
  const { startApp } = await import('./app')
  const { isLeft } = await import('./frame/outside')
  const { stack } = await import('./frame/stack')
  const push = await import('./platform/push')
  const launch = await import('./platform/launch')
  startApp()
  await settle()
  // Bottom page first, in the form pagesB/index/house_detail?hid=3; without a query there is no
  // question mark.
  const routes = () => stack.map(page => `${page.route}${page.query && `?${page.query}`}`)
  // Spreading copies the exports as they are now, so a binding that is reassigned later would be
  // stale here.
  return { routes, stack, isLeft, ...push, ...launch }
}

/**
 * Without this flag the client opens the guide, startup; with it the launch ad, startad.
 */
const seen = { startupFlag: 'true' }
const link = (address: string) => `/?link=${encodeURIComponent(address)}`
const push = (payload: object) => `/?push=${encodeURIComponent(JSON.stringify(payload))}`

// Each row has a name, the storage, the address and the expected stack. A page's address opens it
// alone, while a link puts its page above the start page. In the webview row the link is split at
// every url=, so only the piece up to the second one is used: the page opens without abc. A tab
// can't be pushed, so its link leaves the start page alone.
test.each([
  ['the first start of all', {}, '/', ['pages/index/startup']],
  ['a later start', seen, '/', ['pages/index/startad']],
  ['the first start, by a notification', {}, push({}), ['pages/index/startup']],
  ['a later start by a notification', seen, push({}), ['pages/index/index']],
  ['a page\'s address', {}, '/#/pagesB/index/house_detail?hid=3', ['pagesB/index/house_detail?hid=3']],
  ['a tab\'s address', seen, '/#/pages/index/my', ['pages/index/my']],
  ['an address that no page has', seen, '/#/nowhere', ['pages/index/startad']],
  ['a link', seen, link('tandu://url=/pagesD/index/news_detail?id=7'), ['pages/index/startad', 'pagesD/index/news_detail?id=7']],
  ['a link with words before the address', {}, link('qelm://open?url=/pagesD/index/news_detail?id=7'), ['pages/index/startup', 'pagesD/index/news_detail?id=7']],
  ['a link to a page with an address of its own', seen, link('tandu://url=/pagesA/index/webview_normal?url=abc'), ['pages/index/startad', 'pagesA/index/webview_normal']],
  ['a link to a tab', seen, link('tandu://url=/pages/index/my'), ['pages/index/startad']],
])('starts with the right page: %s', async (_, keeps, address, expected) => {
  const { routes } = await start({ address, keeps })
  expect(routes()).toEqual(expected)
})

// The last column says whether the chat must be marked as opened from outside. Only the
// notification that the client made itself, tapped in its banner, may count as its own.
test.each([
  ['the address of a page', '/#/pagesE/chat/chats?text=a', true],
  ['a launch link', link('tandu://url=/pagesE/chat/chats?text=a'), true],
  ['what looks like a tapped notification', push({ pagePath: '/pagesE/chat/chats?text=a' }), true],
  ['a notification that this client has shown', '/', false],
])('attack: a link passes for the client\'s own button: %s', async (_, address, outside) => {
  const { stack, createLocalNotification } = await start({ address, keeps: seen })
  // The address stays neutral in this row; the page comes from the banner's click.
  if (!outside) {
    void createLocalNotification({ title: '林雨桐', content: '在吗', payload: { pagePath: '/pagesE/chat/chats?text=a' } })
    await settle()
    document.querySelector<HTMLElement>('.push-banner')?.click()
    await settle(1000)
  }
  await settle(1000)
  expect(stack.at(-1)).toMatchObject({ route: 'pagesE/chat/chats', fromOutside: outside })
})

// No values may be kept here, as start would write them to the missing storage and throw. With
// storage unreadable the flag looks unset, which would otherwise mean the guide each time.
test('a phone whose storage is switched off shows the home, not the guide at every start', async () => {
  vi.stubGlobal('localStorage', undefined)
  const { routes } = await start()
  expect(routes()).toEqual(['pages/index/index'])
})

// The second showApp has no link. If the first link were still in launchInfo, its page would open
// again and make three.
test('a start page counts as left once a link has opened a page above it; the link counts for that show only', async () => {
  const { stack, isLeft, routes, showApp, launchInfo } = await start({ keeps: seen })
  expect(isLeft(stack[0]!)).toBe(false)
  showApp('tandu://url=/pagesD/index/news_detail?id=7')
  expect([isLeft(stack[0]!), isLeft(stack[1]!), launchInfo.arguments]).toEqual([true, false, ''])
  showApp()
  expect(routes()).toHaveLength(2)
})

test('a launch that finds the client running opens above the open pages; the one that has started it opens once, also after a reload', async () => {
  // Holds the consumer that startApp registers, so the test can deliver launches as the browser
  // would. The stub has to be in place before start.
  let launch = (_: { targetURL: string }) => {}
  vi.stubGlobal('launchQueue', { setConsumer: (take: typeof launch) => void (launch = take) })
  const open = (address: string) => launch({ targetURL: new URL(address, location.href).href })
  const news = 'pagesD/index/news_detail?id=7'
  const first = await start({ keeps: seen, address: link(`tandu://url=/${news}`) })
  // The queue also delivers the launch that started the client; it must not open the page twice.
  open(link(`tandu://url=/${news}`))
  expect(first.routes()).toEqual(['pages/index/startad', news])
  open(link('tandu://url=/pagesB/index/house_detail?hid=3'))
  // An address without a page adds nothing, so three pages stand above the start page, not four.
  open('/')
  open('/#/pagesB/index/house_info?hid=3')
  expect(first.routes().slice(1)).toEqual([news, 'pagesB/index/house_detail?hid=3', 'pagesB/index/house_info?hid=3'])

  // Imitates a reload: new modules, but the address that the first run has left behind. That names
  // house_info, which therefore opens alone, and the launch that repeats it adds nothing.
  await vi.advanceTimersByTimeAsync(100)
  vi.resetModules()
  const { startApp } = await import('./app')
  const { stack } = await import('./frame/stack')
  startApp()
  open('/#/pagesB/index/house_info?hid=3')
  expect(stack.map(page => page.route)).toEqual(['pagesB/index/house_info'])
})

// The storage's room is limited and shared with the login, so 100,000 characters of address must
// not end up in it. The limit covers everything stored, as JSON.
test('attack: a link with a long address fills the storage, and no login is kept any more', async () => {
  await start({ address: `/#/pagesB/index/house_info?hid=${'3'.repeat(100_000)}` })
  expect(JSON.stringify({ ...localStorage }).length).toBeLessThan(10_000)
})

// The message names /pages/index/house_detail, yet the page opens under pagesB. Nobody is logged
// in, so the report carries uid 0.
test('a tapped notification is reported and opens its page, also one that has moved since', async () => {
  const { routes } = await start({ keeps: seen, address: push({ pagePath: '/pages/index/house_detail?hid=12', mark: 'm1' }) })
  expect(phone.requests.find(({ operation }) => operation === '/index2025.php clickPush')?.fields).toMatchObject({ mark: 'm1', uid: '0', platform: 'h5' })
  await vi.advanceTimersByTimeAsync(300)
  expect(routes()).toEqual(['pages/index/index', 'pagesB/index/house_detail?hid=12'])
})

// The number is how many reports are expected: a mark alone is enough for one, even when the page
// can't be opened. An address needs its leading slash.
test.each([
  ['without a page', { mark: 'm1' }, 1],
  ['with an address that isn\'t whole', { mark: 'm1', pagePath: 'pagesB/index/house_detail?hid=12' }, 1],
  ['without a mark', { pagePath: '' }, 0],
  ['that isn\'t a record', 'hello', 0],
])('a tapped notification %s opens nothing', async (_, payload, reports) => {
  const { routes, clickPush } = await start({ keeps: seen })
  clickPush({ title: '', content: '', payload })
  await vi.advanceTimersByTimeAsync(1000)
  expect(routes()).toEqual(['pages/index/startad'])
  expect(phone.requests.filter(({ operation }) => operation.endsWith('clickPush'))).toHaveLength(reports)
})

/**
 * The Android text also supplies the model, PX-7, that a later test expects in the device report.
 */
const phones = {
  iPhone: 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) Safari/604.1',
  Android: 'Mozilla/5.0 (Linux; Android 14; PX-7) Chrome/126.0 Mobile',
}

// On an iPhone a message with aps, the part that belongs to Apple's push service, gets no banner
// from the client; on Android aps makes no difference.
test.each([
  ['iPhone', {}, { aps: {} }, false],
  ['iPhone', {}, {}, true],
  ['Android', { privacyAgreed: 'true' }, { aps: {} }, true],
  ['Android', {}, {}, true],
] as const)('a push that arrives on an %s (keeps %o, message %o) is shown: %s', async (name, keeps, more, shown) => {
  vi.stubGlobal('navigator', { userAgent: phones[name], maxTouchPoints: 5 })
  const { receivePush } = await start({ keeps })
  receivePush({ title: '标题', content: '内容', payload: { mark: 'm1' }, ...more })
  await settle()
  const banner = document.querySelector<HTMLElement>('.push-banner')
  expect(banner?.textContent.includes('内容') ?? false).toBe(shown)
  // Without a banner this does nothing, so the last check also proves that no click is reported.
  banner?.click()
  await settle(1000)
  expect(phone.requests.some(({ operation }) => operation === '/index2025.php clickPush')).toBe(shown)
})

// The text in each row only completes the title. The device report carries uid 5, read at the
// start, while the binding uses 6, whoever is logged in by then. Without consent the report still
// goes out, but lacks model and device_uuid, and nothing is bound.
test.each([[true, 'loginUser is bound'], [false, 'nothing is told']])('with the privacy terms agreed: %s, %s', async agreed => {
  vi.stubGlobal('navigator', { userAgent: phones.Android, maxTouchPoints: 5 })
  await start({ keeps: { loginUser: '{"uid":5}', privacyAgreed: String(agreed) } })
  // Somebody else logs in before the phone's pushes are bound to a user.
  localStorage.loginUser = '{"uid":6}'
  await vi.advanceTimersByTimeAsync(5000)
  const log = phone.requests.find(({ operation }) => operation === '/update.php setLog')
  expect(log?.fields).toMatchObject({ uid: '5', version: '5.50.20', cnum: '0', launcher: 'default' })
  expect(log?.fields.model).toBe(agreed ? 'PX-7' : undefined)
  expect('device_uuid' in (log?.fields ?? {})).toBe(agreed)
  const bound = phone.requests.filter(({ operation }) => operation === '/user.php client_update')
  expect(bound.map(({ fields }) => fields.uid)).toEqual(agreed ? ['6'] : [])
})

// The question opens over the launch ad; relaunch replaces the pages below it and must not take
// the dialog along.
test('the question for the privacy terms stays when the launch ad has gone', async () => {
  vi.stubGlobal('navigator', { userAgent: phones.Android, maxTouchPoints: 5 })
  await start({ keeps: { ...seen, privacyAgreed: '' } })
  const { relaunch } = await import('./frame/stack')
  relaunch('/pages/index/index')
  await settle(1000)
  expect(document.querySelector('[role="dialog"]')?.textContent).toContain('用户隐私政策')
})

// Services wait for the first page, but for ten seconds at most. Here that page never gets ready,
// so the report can come only from the time limit.
test('the device is reported also when the code of the first page never arrives', async () => {
  code.comes = false
  await start()
  const reports = () => phone.requests.filter(({ operation }) => operation === '/update.php setLog')
  expect(reports()).toHaveLength(0)
  await settle(10_000)
  expect(reports()).toHaveLength(1)
})

// The three starts share one storage. Channel and inviter are kept separately: the second start
// adds 12 to kiosk, and the third changes neither.
test('remembers the first channel and the first inviter, also of somebody who has looked in before being invited', async () => {
  await start({ address: '/?channel=kiosk' })
  await start({ address: '/?invite_uid=12' })
  await start({ address: '/?channel=other&invite_uid=13' })
  const { installSource } = await import('./platform/attribution')
  expect(installSource()).toEqual({ channel: 'kiosk', invite_uid: '12' })
})

test('goes to the back: the last visit ends, the page on top hides, and comes back with the client', async () => {
  const { stack } = await start({ keeps: seen })
  const { globalData } = await import('./common/globalData')
  const events: string[] = []
  stack[0]!.events.on('hide', () => events.push('hide'))
  stack[0]!.events.on('show', () => events.push('show'))
  // A test can't really hide the document, so the property is replaced and the event sent by hand.
  // It has to be configurable to be replaced again, and should end as false, since unstubbing
  // globals doesn't restore it.
  const turn = (hidden: boolean) => {
    Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }
  const closes = () => phone.requests.filter(({ operation }) => operation === '/visits.php updateVisit').map(({ fields }) => fields.vsid)
  // No visit has an id yet, so there is nothing to close.
  turn(true)
  expect(closes()).toEqual([])
  turn(false)
  globalData.userVisitLastId = 'v1'
  turn(true)
  turn(false)
  // splice also empties the list, so the checks below see only later events.
  expect([closes(), events.splice(0)]).toEqual([['v1'], ['hide', 'show', 'hide', 'show']])

  // A form that leaves while the phone is locked shows nobody the page below it.
  const { back, push } = await import('./frame/stack')
  // The new page hides the one below, which gives the single hide. Going back while the client is
  // hidden must not give a show; that waits until the client is visible again.
  push('/pagesG/my/feedback')
  turn(true)
  back()
  expect(events).toEqual(['hide'])
  turn(false)
  expect(events).toEqual(['hide', 'show'])
})
