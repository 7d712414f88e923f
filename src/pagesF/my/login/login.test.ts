import { beforeEach, expect, test, vi } from 'vitest'
import { getLoginUser } from '@/common/loginUser'
import { ownLink } from '@/common/ownAddress'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

const device = vi.hoisted(() => ({ os: 'iOS', weixin: {} as unknown, apple: {} as unknown, registered: 0 }))

vi.mock('@/platform/oneTap', () => ({ prepareOneTap: async () => false }))
vi.mock('@/platform/attribution', async original => ({ ...(await original<object>()), reportRegistration: () => device.registered++ }))
vi.mock('@/common/device', async original => ({ ...(await original<object>()), checkIos: () => device.os === 'iOS' }))
const account = (profile: unknown) => async () => (await profile) && { profile: async () => profile }
vi.mock('@/platform/accounts', () => ({ loginByWeixin: () => account(device.weixin)(), loginByApple: () => account(device.apple)() }))

const GO = '/pagesA/index/all_urls?keys=50%25&a=1'
const user = { uid: 7, user_group: 3, headimg: '/a.png', nickname: '小满', phone: '13800000001', openid: '', unionid: '' }
const granted = { status: 'success', message: '', action: 'register', data: user }
const AGREE = '请勾选同意服务协议和隐私政策'

const open = (replies = {}, query = `gourl=${encodeURIComponent(GO)}&backurl=%2Fpages%2Findex%2Fmy`) =>
  openPage(`/pagesF/my/login?${query}`, { '/login.php config': { status: 'success', logo: '/logo.png', wx_login: 1, apple_login: '1' }, ...replies })

beforeEach(() => {
  Object.assign(device, {
    os: 'iOS',
    registered: 0,
    weixin: { openId: 'w1', unionId: 'u1', nickName: '江&openid=x#50%', avatarUrl: 'https://a.example/1?b=2&c=3', gender: 1, city: 'c', province: 'p', country: 'cn' },
    apple: { openId: '000101.abc', realUserStatus: 2 },
  })
  localStorage.openinstall = JSON.stringify({ channel: 'huawei', invite_uid: 5 })
})

test('every way of the page waits for the terms', async () => {
  const page = await open()
  for (const button of ['登录', '微信登录', '通过Apple登录']) await page.tap(page.find(button)!)
  await page.tap('手机快捷登录/注册')
  await page.tap('获取验证码')
  expect(page.toasts()).toEqual([AGREE, AGREE, AGREE, AGREE])
  expect(phone.requests.filter(sent => sent.method === 'POST' && !sent.operation.startsWith('/visits'))).toEqual([])
})

test('logs in with a password, and goes on to the page that was asked for with its query whole', async () => {
  const page = await open({ '/login.php loginByPs': { status: 'error', message: '账号或密码错误' } })
  await page.tap('input[type=checkbox]')
  await page.tap('登录')
  await page.type('用户名/手机号', '小满')
  await page.enter('用户名/手机号')
  expect(document.activeElement).toHaveProperty('placeholder', '密码')
  await page.enter('密码')
  await page.type('密码', 'p w')
  await page.enter('密码')
  expect(page.toasts()).toEqual(['请输入用户名或手机号', '请输入您的密码', '账号或密码错误'])

  phone.replies['/login.php loginByPs'] = granted
  await page.type('用户名/手机号', '+86 138 0000 0007')
  await page.enter('密码')
  expect([page.address(), getLoginUser(), device.registered]).toEqual([GO, user, 0])
  expect(page.asked('/login.php loginByPs')).toMatchObject([{ username: '小满', password: 'p w' }, { username: '13800000007', password: 'p w' }])
})

test('logs in or registers with a code', async () => {
  const page = await open({ '/login.php login': granted }, 'backurl=https%3A%2F%2Fa.example&channel=oppo')
  await page.tap('input[type=checkbox]')
  await page.tap('手机快捷登录/注册')
  await page.tap('登录')
  await page.type('请输入您的手机号', '手机')
  expect(page.find('input[type=tel]')).toHaveProperty('value', '')
  await page.type('请输入您的手机号', '138 0000 0001')
  await page.type('请输入验证码', '12345')
  await page.tap('登录')
  await page.tap('获取验证码')
  expect(page.toasts()).toEqual(['请填写正确的手机号码', '请填写正确的验证码', '短信已发送,请注意查收'])
  expect(page.asked('/indexs.php sendSmsCode')).toMatchObject([{ phone: '13800000001', send_type: 'app_login', hid: '0' }])

  await page.type('请输入验证码', '123456')
  await page.tap('登录')
  expect(page.asked('/login.php login')).toMatchObject([{ phone: '13800000001', code: '123456', invite_uid: '5', channel: 'oppo', type: '' }])
  expect([page.address(), device.registered]).toEqual(['/pages/index/index', 1])
})

test('the way to a form starts its code button anew', async () => {
  const page = await open({ '/indexs.php sendSmsCode': { status: 'success' } })
  await page.tap('input[type=checkbox]')
  await page.tap('手机快捷登录/注册')
  await page.type('请输入您的手机号', '13800000001')
  await page.tap('获取验证码')
  await page.settle(1000)
  expect(page.text()).toContain('59秒重发')
  await page.tap('账号密码登录')
  await page.tap('手机快捷登录/注册')
  await page.settle(1000)
  expect(page.text()).toContain('获取验证码')
})

test.each([
  ['iOS', '1', true, ['第三方登录', '通过Apple登录', '首次登录如未注册将会自动注册']],
  ['iOS', 1, false, ['通过Apple登录']],
  ['iOS', 2, true, ['第三方登录', '首次登录如未注册将会自动注册']],
  ['Android', 1, true, ['第三方登录', '首次登录如未注册将会自动注册']],
])('on %s with apple_login %s and wx_login %s it offers %j', async (os, apple_login, wx_login, offers) => {
  device.os = os
  const page = await open({ '/login.php config': { apple_login, wx_login } })
  expect(['第三方登录', '通过Apple登录', '首次登录如未注册将会自动注册'].filter(text => page.text().includes(text))).toEqual(offers)
})

test('the ways to log in with other accounts come later on a bad line', async () => {
  const page = await open({ '/login.php config': noNetwork })
  phone.replies['/login.php config'] = { wx_login: 1 }
  window.dispatchEvent(new Event('online'))
  await page.settle()
  expect(page.text()).toContain('第三方登录')
})

test('a messaging-app account that is new binds a number, whatever its name holds', async () => {
  const page = await open({ '/login.php wxLogin': { status: 'bind' }, '/login.php bindWx': granted })
  await page.tap('input[type=checkbox]')
  await page.tap('微信登录')
  expect(page.asked('/login.php wxLogin')).toMatchObject([{ openid: 'w1', unionid: 'u1', avatarurl: 'https://a.example/1?b=2&c=3', gender: '1', invite_uid: '5', channel: 'huawei' }])
  expect(page.address()).toMatch('/pagesF/my/bindPhone?ac=bindWx&openid=w1&unionid=u1&nickname=')
  expect(page.text()).toContain('江&openid=x#50%')

  await page.type('请输入您的手机号', '13800000001')
  await page.tap('获取验证码')
  await page.type('请输入验证码', '123456')
  await page.tap('绑定手机')
  expect(page.asked('/indexs.php sendSmsCode')).toMatchObject([{ send_type: 'app_login_bind' }])
  const [fields] = page.asked('/login.php bindWx')
  expect(fields).toMatchObject({ openid: 'w1', unionid: 'u1', nickname: '江&openid=x#50%', headimg: 'https://a.example/1?b=2&c=3', invite_uid: '5', channel: 'huawei' })
  expect(fields).not.toHaveProperty('realuser')
  expect([page.toasts(), page.address(), device.registered]).toEqual([['短信已发送，请注意查收'], GO, 1])
})

test('a messaging app that answers after a login by password takes nobody\'s place', async () => {
  let answer = (_: unknown) => {}
  const { weixin } = device
  device.weixin = new Promise(resolve => (answer = resolve))
  const page = await open({ '/login.php loginByPs': granted, '/login.php wxLogin': { ...granted, data: { ...user, uid: 8 } } })
  await page.tap('input[type=checkbox]')
  await page.tap('微信登录')
  await page.type('用户名/手机号', '小满')
  await page.type('密码', 'x')
  await page.enter('密码')
  answer(weixin)
  await page.settle()
  expect([getLoginUser().uid, page.asked('/login.php wxLogin')]).toEqual([7, []])
})

test('an Apple account without a name gets one', async () => {
  const page = await open({ '/login.php appleLogin': { status: 'bind' }, '/login.php bindApple': { status: 'error', message: '验证码错误' } })
  await page.tap('input[type=checkbox]')
  await page.tap('通过Apple登录')
  expect(page.asked('/login.php appleLogin')).toMatchObject([{ openid: '000101.abc', email: '', nickname: '房友000101', givenname: '', realuser: '2' }])

  expect(page.find('img')?.getAttribute('src')).toContain('/img/logoc2025.png')
  await page.type('请输入您的手机号', '13800000001')
  await page.type('请输入验证码', '123456')
  await page.tap('绑定手机')
  const [fields] = page.asked('/login.php bindApple')
  expect(fields).toMatchObject({ nickname: '房友000101', realuser: '2' })
  expect(fields).not.toHaveProperty('headimg')
  expect(page.toasts()).toEqual(['验证码错误'])
})

test('the address of the binding page can only name an operation that binds', async () => {
  const page = await openPage(ownLink('/pagesF/my/bindPhone?ac=wxLogin&openid=w1'))
  await page.type('请输入您的手机号', '13800000001')
  await page.type('请输入验证码', '123456')
  await page.tap('绑定手机')
  expect(phone.requests.map(sent => sent.operation)).toContain('/login.php bindWx')
})

test('a login that is refused elsewhere, or granted after the user has left, changes no page', async () => {
  device.weixin = undefined
  const answer = late()
  const page = await open({ '/login.php loginByPs': answer.due, '/login.php appleLogin': noNetwork })
  await page.tap('input[type=checkbox]')
  await page.tap('微信登录')
  await page.tap('通过Apple登录')
  expect([page.address(), page.toasts()]).toEqual([expect.stringContaining('/pagesF/my/login'), ['网络异常,请稍后重试!']])

  await page.type('用户名/手机号', '小满')
  await page.type('密码', 'x')
  await page.tap('登录')
  await page.back()
  answer(granted)
  await page.settle()
  expect([page.address(), getLoginUser().uid]).toEqual(['/pages/index/index', 7])
})

test('a login that is granted while its terms are being read goes on once they are closed', async () => {
  const answer = late()
  const page = await open({ '/login.php loginByPs': answer.due })
  await page.tap('input[type=checkbox]')
  await page.type('用户名/手机号', '小满')
  await page.type('密码', 'x')
  await page.tap('登录')
  await page.tap('《Veranto服务协议、隐私权政策》')
  answer(granted)
  await page.settle()
  expect([page.address(), getLoginUser().uid]).toEqual([expect.stringContaining('webview_normal'), 7])
  await page.back()
  expect(page.address()).toBe(GO)
})

test('whoever has logged in above a login that was left open goes on from there on the way back', async () => {
  const page = await open()
  push('/pagesD/index/topic_index')
  localStorage.loginUser = JSON.stringify(user)
  await page.back()
  expect(page.address()).toBe(GO)
})

test('attack: a link has a victim bind their number to the account of whoever sent it', async () => {
  const page = await openPage('/pagesF/my/bindPhone?ac=bindWx&openid=attacker&unionid=u9&nickname=小满')
  expect([page.text(), page.find('input')]).toEqual([expect.stringContaining('请从登录页选择第三方登录'), null])
  await page.tap('去登录')
  expect(page.address()).toBe('/pagesF/my/login')
})

test.each([
  ['webview_normal?title=登录&url=https%3A%2F%2Fevil.example', '/pages/index/index'],
  ['webview_normal?title=登录&url=%3A%2F%2Fevil.example', '/pages/index/index'],
  ['zt_detail?id=https%3A%2F%2Fevil.example', '/pages/index/index'],
  // The page makes a "?" of an escaped one, after which the client's own host is no host any more.
  [`webview_normal?title=登录&url=${encodeURIComponent(`http://evil.example%3f@${location.host}/`)}`, '/pages/index/index'],
  [`webview_normal?title=登录&url=${encodeURIComponent(`http://veranto@${location.host}/`)}`, '/pages/index/index'],
  [`webview_normal?title=帮助&url=${encodeURIComponent(`${location.origin}/h5/help.html`)}`, undefined],
])('attack: a link leads through the login to a stranger\'s page: %s', async (target, end) => {
  for (const field of ['gourl', 'backurl']) {
    const page = await open({ '/login.php loginByPs': granted }, `${field}=${encodeURIComponent(`/pagesA/index/${target}`)}`)
    await page.tap('input[type=checkbox]')
    await page.type('用户名/手机号', '小满')
    await page.type('密码', 'x')
    await page.tap('登录')
    expect(page.address()).toBe(end ?? `/pagesA/index/${target}`)
  }
})
