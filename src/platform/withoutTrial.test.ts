/*
 * Runs sharing, the mini program, payment and the phone number with `settings.trial` off, where no
 * sheet stands for a service outside. The tests look at what the user reads and at what goes out.
 * `settings` is one shared object, so the flag is set before each test and put back after the
 * last.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { askPhone } from '@/common/phoneNumber'
import { settings } from '@/settings'
import { openWith, settle } from '@/testing/page'
import { phone } from '@/testing/phone'
import { usePay } from '@/composables/usePay'
import { loginByApple } from './accounts'
import { launchMiniProgram, shareTo } from './share'
import { pageAddress, switchTab, topPage } from '../frame/stack'

beforeEach(() => {
  settings.trial = false
  switchTab('/pages/index/index')
})
afterAll(() => void (settings.trial = true))

const toasts = () => phone.toasts.map(({ message }) => message)

test('a share goes through the phone\'s own sheet: links, cards by their web page, and pictures as such', async () => {
  const share = vi.fn<(content: ShareData) => Promise<void>>(async () => {})
  vi.stubGlobal('navigator', { share, canShare: () => true })
  const card = { id: 'gh', path: '/pages/index/index', type: 0, webUrl: 'https://s.example/2' }
  expect(await shareTo('wx', { title: '滨江壹号院', url: 'https://s.example/1', img: '/a.png' })).toBe(true)
  await shareTo('wx', { title: '滨江壹号院', img: '/a.png', miniProgram: card })
  await shareTo('wxq', { title: '海报', img: 'data:image/png;base64,AA==' })
  // A picture goes out as a file without a link, so its types are listed instead. The card is told
  // by its `webUrl`, not by its `path`.
  expect(share.mock.calls.map(([{ url, files }]) => url ?? files?.map(({ type }) => type))).toEqual(['https://s.example/1', 'https://s.example/2', ['image/png']])

  // A browser rejects with `AbortError` when the user closes the sheet. That is neither done nor
  // failed, hence undefined rather than true or false.
  share.mockRejectedValueOnce(new DOMException('', 'AbortError'))
  expect(await shareTo('qq', { title: '滨江壹号院', url: 'https://s.example/1' })).toBeUndefined()
})

test('where there is no such sheet a link is copied, which the user reads before anything else', async () => {
  const writeText = vi.fn(async () => {})
  vi.stubGlobal('navigator', { clipboard: { writeText } })
  // The result is put into the same list as the messages, which makes their order visible: after
  // 1000 ms only the message is there, and the result follows within the next 500.
  const shared = shareTo('wx', { title: '滨江壹号院', url: 'https://s.example/1' }).then(done => phone.toasts.push({ message: String(done), icon: '', duration: 0 }))
  await settle(1000)
  expect([writeText.mock.lastCall, toasts()]).toEqual([['滨江壹号院 https://s.example/1'], ['链接已复制']])
  await settle(500)
  await shared
  expect(toasts()).toEqual(['链接已复制', 'true'])
  // A picture alone has no link that could be copied, so this reports false.
  expect(await shareTo('wx', { title: '海报', img: 'data:image/png;base64,AA==' })).toBe(false)
})

test('pages of the mini program open here, and what is missing says so', async () => {
  // The path comes without a leading slash and must still lead to the page's address, query
  // included.
  await launchMiniProgram({ id: 'gh', path: 'pagesD/index/lookmap?lng=108' })
  expect(pageAddress(topPage()!)).toBe('/pagesD/index/lookmap?lng=108')
  await launchMiniProgram({ id: 'gh', path: '/pages/index/find' })
  expect(pageAddress(topPage()!)).toBe('/pages/index/find')
  expect(toasts()).toEqual([])
  // The page is already on top, so asking for it again ends in the message, as does a launch
  // without a path. Together with the login that makes three.
  await launchMiniProgram({ id: 'gh', path: '/pages/index/find' })
  await launchMiniProgram({ id: 'gh' })
  expect(await loginByApple()).toBeUndefined()
  expect(toasts()).toEqual(['微信小程序暂未开通', '微信小程序暂未开通', 'Apple登录暂未开通'])
})

test('a payment by the messaging app says that there is none, and makes no order', async () => {
  const { page, made: payment } = await openWith(() => usePay({ order: () => ({}), onPaid: () => {}, codeOn: [] }))
  payment.pay()
  await page.settle(3000)
  // Besides the message there must be neither a question to the user nor a request to the server,
  // since a request could leave an order that nobody can pay.
  expect([page.toasts(), phone.questions, page.asked('/wxPay/index.php')]).toEqual([['微信支付暂未开通'], [], []])
})

test('no phone gives its number: a form opens where there is one, else the login\'s number serves', async () => {
  const [cannotStart, send] = [vi.fn(), vi.fn(async () => true)]
  await askPhone({ cannotStart, send })
  expect(cannotStart).toHaveBeenCalled()

  phone.confirms = false
  // Without a `cannotStart` of its own the caller is led to the login. The user declines it here,
  // so no number comes and `send` stays untouched.
  expect(await askPhone({ send })).toEqual({ outcome: 'cannotStart', phone: '' })
  expect(phone.questions).toMatchObject([{ content: '登录之后才能继续,是否立即登录?' }])
  expect(send).not.toHaveBeenCalled()

  // With a user stored, the number is taken from the login and handed to `send` without any
  // question.
  localStorage.setItem('loginUser', '{"uid":1,"phone":"13800000001"}')
  expect(await askPhone({ send })).toEqual({ outcome: 'number', phone: '13800000001' })
  expect(send).toHaveBeenCalledWith('13800000001')
  expect(toasts()).toEqual([])
})
