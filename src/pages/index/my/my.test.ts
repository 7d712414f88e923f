/*
 * Runs the me tab as a whole page against a phone whose replies, scanner and camera permission the
 * tests set. A test usually puts a login into localStorage, opens the page with a reply for
 * "infos", taps or emits an event, and then reads the text, the address, the toasts and the
 * questions that were asked. Replies are looked up when the page asks, so swapping one in
 * phone.replies affects the next question and not one that is still open. The object "scanned" is
 * shared by the tests, so a test that changes its permission has to put it back.
 */
import { expect, test, vi } from 'vitest'
import { logIn as askToLogIn } from '@/common/login'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'
import { appEvents } from '@/frame/events'
import { push, topPage } from '@/frame/stack'

/**
 * vi.mock factories run before the imports of the file, so what they share with the tests has to
 * be hoisted as well.
 */
const scanned = vi.hoisted(() => ({ text: '', allowed: true, options: {} }))
// Keeps the options of the call and then gives the text. A call without options is recorded as {},
// which the table of codes below compares.
vi.mock('@/platform/scanner', () => ({ scanCode: async (options = {}) => ((scanned.options = options), scanned.text) }))
vi.mock('@/platform/oneTap', () => ({ prepareOneTap: async () => false }))
vi.mock('@/platform/permission', () => ({ askPermission: async () => scanned.allowed }))

const logIn = (uid: number) => (localStorage.loginUser = JSON.stringify({ uid }))
const open = (infos: unknown) => openPage('/pages/index/my', { '/user.php infos': infos })

test('what a reply brings is laid over the built-in record, and a sign-out takes all of it away', async () => {
  logIn(5)
  const menu2 = [{ name: '新工具', url: '/pages/index/find', badge: '新', login: true }]
  const page = await open({ nickname: '小满', menu1: [], menu2, signShow: true, userAssets_ext: '36.50', customerbadge: '2' })
  // The reply has no topmenu, so the built-in 我的点评 stays. Its empty menu1 does count: nothing
  // stands between 房产工具 and 我的工具 in the long text.
  for (const text of ['小满', 'Lv.1 等级', '36.50', '我的点评', '房产工具我的工具新工具新扫一扫']) expect(page.text()).toContain(text)
  // signShow is true in the reply, but lotteryShow keeps its built-in false, and the name of the
  // daily sign-in isn't shown.
  expect(page.text()).not.toContain('每日打卡')
  expect(document.querySelector('.tab-bar .dot')).not.toBeNull()

  delete localStorage.loginUser
  // With no network, what the page shows after the sign-out can only come from the built-in
  // record, not from a new reply.
  phone.replies['/user.php infos'] = noNetwork
  appEvents.emit('user-exit', { exit: true })
  await page.settle()
  for (const text of ['注册/登录', '出售管理', '房贷计算器']) expect(page.text()).toContain(text)
  expect(page.text()).not.toContain('等级')
  // Built-in entries need a login, so this tap has to end at the login page.
  await page.tap('我的收藏')
  expect(page.address()).toBe('/pagesF/my/login')
})

// useInfos turns a reply with status "error" into no reply, so both rows must end the same way.
test.each([['no answer', noNetwork], ['a refusal', { status: 'error', message: '系统维护中' }]])('%s: the user has the name of the login, and can ask again', async (_, infos) => {
  localStorage.loginUser = JSON.stringify({ uid: 5, nickname: '小满', headimg: '/xm.jpg' })
  const page = await open(infos)
  expect([page.find('.name')?.textContent, page.find('.avatar img')?.getAttribute('src')]).toEqual(['小满', '/xm.jpg'])
  // Until an answer comes the counts are blank. A 0 here would claim something that nobody knows
  // yet.
  expect(page.find('.counts')?.textContent).not.toMatch(/\d/)
  phone.replies['/user.php infos'] = { nickname: '小满满' }
  await page.tap('加载失败，点击重试')
  // Now there is an answer, so the counts that it leaves out fall back to the built-in "0".
  expect([page.find('.name')?.textContent, page.find('.counts')?.textContent]).toEqual(['小满满', '0动态0积分0余额0推广币'])
})

test('a late answer doesn\'t hide that the newest question got none', async () => {
  logIn(5)
  // The questions asked while the page opens stay open until answer() is called.
  const answer = late()
  const page = await open(answer.due)
  phone.replies['/user.php infos'] = noNetwork
  appEvents.emit('user-update', { update: true })
  await page.settle()
  // This answers an older run, so getUserInfo drops it. The failure of the newest run must still
  // be on the page, or there would be nothing to tap for another try.
  answer({ nickname: '小满' })
  await page.settle()
  phone.replies['/user.php infos'] = { jifenCount: 90 }
  await page.tap('加载失败，点击重试')
  expect(page.text()).toContain('90积分')
})

test('a record counts only for the user who is still logged in; a closed account is logged out', async () => {
  const answer = late()
  const page = await open(answer.due)
  // The login changes while the question of a user without a login is still open. Its answer, with
  // status 0, must neither be shown nor log out user 5.
  logIn(5)
  answer({ nickname: 'nobody', status: 0 })
  await page.settle()
  expect([page.text().includes('nobody'), localStorage.loginUser]).toEqual([false, '{"uid":5}'])

  phone.replies['/user.php infos'] = { nickname: 'closed', status: '2' }
  appEvents.emit('user-update', { update: true })
  await page.settle()
  // Status "2" ends the login and makes getUserInfo ask again without a user. That question gets
  // the same reply, but a status matters only with a uid, so the name is shown this time, without
  // counts, and the asking ends.
  expect([page.text().includes('closed'), page.find('.counts'), localStorage.loginUser]).toEqual([true, null, undefined])
})

test('a login that the portal has ended leaves neither the name nor the picture of its user', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 5, nickname: '小满', headimg: '/xm.jpg' })
  // Answers by the uid that is sent: status 0 for user 5, an empty record for nobody. The status
  // comes as a number and has to match the text "0" in useInfos.
  const page = await open(({ uid }: { uid: string }) => (Number(uid) ? { status: 0 } : {}))
  expect([page.find('.name')?.textContent, page.find('.avatar img')?.getAttribute('src'), localStorage.loginUser]).toEqual(['注册/登录', '/static/my/user.png', undefined])
})

test('a login that is answered while the tab is in front shows its user at once', async () => {
  const page = await open(({ uid }: { uid: string }) => (Number(uid) ? { nickname: '小满' } : {}))
  expect(page.text()).toContain('注册/登录')
  // The page stays in front, so no new show makes it ask again; the login itself has to bring that
  // about.
  phone.replies['/login.php loginByPs'] = { status: 'success', data: { uid: 5, ref: 'no' } }
  await askToLogIn({ act: 'loginByPs' })
  await page.settle()
  expect(page.find('.name')?.textContent).toBe('小满')
})

test('the gift for new installs is offered until it has been taken, and then stands in the balance', async () => {
  logIn(5)
  // ditui comes as the text "0", while useGift compares with the number 0, so the offer shows only
  // if the reply is converted to the type of the built-in record.
  const infos = { install: 'new', ditui: '0', dituiDesc: '送5元', dituiAlter: '确定领取吗？', userAssets_ext: '36.50' }
  const page = await open(infos)
  phone.replies['/user.php getInsGift'] = { status: 'error', message: '请先登录' }
  await page.tap('领取福利')
  expect(phone.questions.at(-1)).toMatchObject({ title: '提示', content: '确定领取吗？' })
  // A refusal leaves ditui at 0, and the record asked for afterwards says the same, so the gift is
  // still offered.
  expect(page.text()).toContain('送5元')

  phone.replies['/user.php getInsGift'] = { status: 'success', message: '已到账' }
  // Set before the tap, because getGift makes the page ask for the record again. With ditui still
  // "0" in it, the offer would come back.
  phone.replies['/user.php infos'] = { ...infos, ditui: '1', userAssets_ext: '41.50' }
  await page.tap('领取福利')
  expect(page.text()).not.toContain('送5元')
  expect(page.text()).toContain('41.50')
  expect(phone.toasts).toEqual([{ message: '请先登录', icon: 'none', duration: 6000 }, { message: '已到账', icon: 'success', duration: 5000 }])
})

/**
 * Carries what doAction has to sort out: its own act and acuid, which are overwritten, an empty
 * value and a "null", which are dropped, and a=b=c, of which split('=', 2) keeps a and b.
 */
const active = '[tandu]active|' + encryptStr('checkin=101&act=steal&acuid=9&empty=&none=null&sign=x&a=b=c')
/**
 * The outcome when a code does nothing. The rows below name only what differs from it.
 */
const nothing = { address: '/pages/index/my', toasts: [], said: undefined }

// The kind of a code is found in any case, but its value only behind the exact marker:
// [TANDU]TEXT|你好 counts as a text with an empty value, so nothing is said. Words before the marker
// don't matter. 扫一扫 pushes the address of an app code as it stands, while 集字核销 decodes it first,
// so %2FpagesI becomes /pagesI, and a lone % makes the decoding fail and opens nothing.
test.each([
  ['扫一扫', '', { toasts: ['识别失败!'] }],
  ['扫一扫', 'https://example.com', { toasts: ['该工具只支持Veranto特定二维码!'] }],
  ['扫一扫', '[tandu]url|https://a.cn/?b=1&c=2', { address: '/pagesA/index/webview_normal?title=&url=https%3A%2F%2Fa.cn%2F%3Fb%3D1%26c%3D2' }],
  ['扫一扫', '[tandu]url|ftp://a.cn', {}],
  ['扫一扫', '[tandu]app|/pagesA/index/all_urls?name=%E6%B1%9F', { address: '/pagesA/index/all_urls?name=%E6%B1%9F' }],
  ['扫一扫', '[tandu]app|/pagesA/index/nowhere', {}],
  ['扫一扫', '看 [tandu]text|你好', { said: '你好' }],
  ['扫一扫', '[TANDU]TEXT|你好', {}],
  ['扫一扫', active, { toasts: ['签到成功'] }],
  ['集字核销', '', { toasts: ['二维码识别失败!'] }],
  ['集字核销', '[tandu]text|你好', { toasts: ['请出示正确的核销二维码!'] }],
  ['集字核销', '[tandu]app|%2FpagesI%2Fjizi%2Fhexiao%3Fid%3D1', { address: '/pagesI/jizi/hexiao?id=1' }],
  ['集字核销', '[tandu]app|/pagesI/jizi/hexiao?id=%', {}],
])('%s reads "%s"', async (scanner, text, expected) => {
  logIn(5)
  const page = await open({ jizihexiao: 1 })
  phone.replies['/user.php doScan'] = { out: 1, message: '签到成功' }
  phone.replies['/jizi.php hexiao'] = { name: '集字送好礼' }
  scanned.text = text
  await page.tap(scanner)
  expect({ address: page.address(), toasts: page.toasts(), said: phone.questions[0]?.content }).toEqual({ ...nothing, ...expected })
  expect(scanned.options).toEqual(scanner === '扫一扫' ? {} : { album: true })
})

// Neither scanner may open such a page as if the app had chosen it: both go through
// openFromOutside, and the page is marked fromOutside. 集字核销 leaves that out only for addresses
// that begin with /pagesI/jizi/hexiao?.
test.each(['扫一扫', '集字核销'])('attack: %s reads a code whose page passes for the client\'s own button', async scanner => {
  logIn(5)
  const page = await open({ jizihexiao: 1 })
  scanned.text = '[tandu]app|/pagesE/chat/chats?uid=2&text=你好'
  await page.tap(scanner)
  expect(topPage()).toMatchObject({ route: 'pagesE/chat/chats', fromOutside: true })
})

test('a code acts for the user who scans it, whatever it says, and for nobody else', async () => {
  scanned.text = active
  const page = await open({})
  await page.tap('扫一扫')
  // Without a login the code isn't sent at all; the user only reads why.
  expect([page.toasts(), page.asked('/user.php doScan')]).toEqual([['请登录后再继续操作!'], []])
  logIn(5)
  await page.tap('扫一扫')
  const [sent] = page.asked('/user.php doScan')
  // The code says act=steal and acuid=9, but doAction writes its own act and the uid of the login
  // after the fields of the code, so these win.
  expect(sent).toMatchObject({ act: 'doScan', acuid: '5', checkin: '101', a: 'b' })
  expect(sent).not.toHaveProperty('empty')
  expect(sent).not.toHaveProperty('none')

  scanned.allowed = false
  await page.tap('扫一扫')
  expect(phone.questions.at(-1)?.content).toBe('请在手机设置中允许Veranto使用相机')
  // The object outlives this test, and the next one scans too.
  scanned.allowed = true
})

test('whoever scans a code reads that no answer came, and sees the points that it has brought', async () => {
  logIn(5)
  scanned.text = active
  const page = await open({ jifenCount: 30 })
  phone.replies['/user.php doScan'] = noNetwork
  await page.tap('扫一扫')
  phone.replies['/user.php doScan'] = () => {
    // The points change only when the scan is asked about, so 40 can appear only if the page asks
    // for the record again afterwards.
    phone.replies['/user.php infos'] = { jifenCount: 40 }
    return { out: 1, message: '获得10积分' }
  }
  await page.tap('扫一扫')
  expect([page.toasts(), page.text()]).toEqual([['网络异常,请稍后重试!', '获得10积分'], expect.stringContaining('40积分')])
})

test('every show asks anew; the header is solid below the name', async () => {
  const page = await open({})
  // Opening asks twice: once when the page is set up and once when it is shown. Coming back adds
  // one more.
  expect(page.asked('/user.php infos')).toHaveLength(2)
  push('/pages/index/pub')
  await page.back()
  expect(page.asked('/user.php infos')).toHaveLength(3)
  // The title appears above 50: at 51 it is there, at exactly 50 it is gone.
  await page.scroll(51)
  expect(page.text()).toContain('个人中心')
  await page.scroll(50)
  expect(page.text()).not.toContain('个人中心')
})
