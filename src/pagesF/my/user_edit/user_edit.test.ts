/*
 * Covers the profile editor: the rules for name and introduction, saving, binding a WeChat account
 * and changing the picture. Much of it is about order, with answers held back by `late()` while
 * the user types, leaves, chooses again or logs in as somebody else. What counts in the end is the
 * stored login, the `user-update` events gathered in `updates`, and the requests and uploads that
 * `phone` has recorded.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { getLoginUser } from '@/common/loginUser'
import { appEvents } from '@/frame/events'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'
import { faultIn } from './rules'

const profile = { openId: 'o1', unionId: 'u1', nickName: '江&风', avatarUrl: '/wx.png', gender: 1, city: 'Norvale', province: '', country: '' }
const weixin = vi.hoisted(() => ({ account: undefined as unknown, quality: [] as number[] }))
const album = vi.hoisted(() => ({ read: async () => ['blob:chosen'] }))
vi.mock('@/platform/accounts', () => ({ loginByWeixin: async () => weixin.account }))
vi.mock('@/platform/media', async original => ({
  ...(await original<object>()),
  // `album.read` is looked up at each call, so a test can put a spy in its place after the mock
  // has been set up.
  chooseImages: () => album.read(),
  compressImage: async (_: string, quality: number) => (weixin.quality.push(quality), 'blob:smaller'),
}))

const known = { nickname: '小满', introduction: '喜欢江景和大阳台的三口之家', headimg: '/old.png', bindWx: true }
const intro = (length: number) => '好'.repeat(length)
const updates: unknown[] = []
// One listener serves the whole file and holds on to this array, which is why `beforeEach` empties
// it in place.
appEvents.on('user-update', update => updates.push(update))

/**
 * Puts the editor on top of the settings page, so that leaving it has somewhere to go back to.
 * `info` overrides single fields of the known record.
 */
async function open(info: object = {}) {
  const page = await openPage('/pagesF/my/setting', { '/user.php info': { ...known, ...info } })
  push('/pagesF/my/user_edit')
  await page.settle()
  return page
}

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 7, nickname: '小满', headimg: '/old.png', phone: '13800000001' })
  updates.splice(0)
  weixin.account = undefined
})

const badName = '昵称不规范(2-16个字符,中文、数字、字母和下划线)^_^'
const badIntro = '个性简介长度范围(12-60个字)^_^'
// The lengths lie on both sides of each limit: 1 and 17 characters fail for the name and 16 pass,
// 11 and 61 fail for the introduction, 12 and 60 pass. The name is judged first, so the
// introduction's fault shows only beside a good name.
test.each([
  ['好', 12, badName], ['a'.repeat(17), 12, badName], ['小 满', 12, badName], ['小.满', 12, badName],
  ['我爱Quillo', 12, '昵称不能包含限制内容(Veranto、Quillo、Ostiva)!'],
  ['a_-9', 11, badIntro], ['a_-9', 61, badIntro], ['a_-9', 12, undefined], ['a'.repeat(16), 60, undefined],
])('the name "%s" with %i characters about oneself: %s', (nickname, length, fault) => {
  expect(faultIn(nickname, intro(length))).toBe(fault)
})

test('a record that comes late fills only what nobody has typed', async () => {
  const answer = late()
  phone.replies['/user.php info'] = answer.due
  const page = await openPage('/pagesF/my/user_edit')
  await page.type('您的昵称', '江边的鱼')
  // As long as the record is on its way the page doesn't claim that no account is bound.
  expect(page.text()).not.toContain('未绑定')
  answer(known)
  await page.settle()
  expect(page.all('input, textarea').map(field => (field as HTMLInputElement).value)).toEqual(['江边的鱼', known.introduction])

  weixin.account = { openid: 'o1', profile: async () => profile }
  phone.replies['/user.php bindWx'] = { status: 'success', nickname: '江风' }
  await page.tap('微信')
  // The name that comes with a bound account does replace the typed one, unlike the name from the
  // late record.
  expect((page.find('input') as HTMLInputElement).value).toBe('江风')
})

test('whoever touches the account before the record has come is asked all the same whether another one takes its place', async () => {
  const answer = late()
  const page = await openPage('/pagesF/my/user_edit', { '/user.php info': answer.due })
  phone.confirms = false
  weixin.account = { openid: 'o1', profile: async () => profile }
  // Nothing is known of a bound account at this moment. The question can come only with the
  // record, and since it is declined, no binding is sent.
  await page.tap('微信')
  answer(known)
  await page.settle()
  expect([phone.questions.length, page.asked('/user.php bindWx')]).toEqual([1, []])
})

test('an account that has been bound is shown so also when the line was bad right after it', async () => {
  const page = await open({ bindWx: false })
  weixin.account = { openid: 'o1', profile: async () => profile }
  phone.replies['/user.php info'] = noNetwork
  await page.tap('微信')
  // The line is good again before the `online` event, so that the record can be fetched once more.
  phone.replies['/user.php info'] = known
  window.dispatchEvent(new Event('online'))
  await page.settle()
  expect(page.text()).toContain('已绑定')
})

test('a saved name is kept with the login as the page leaves', async () => {
  const page = await open()
  await page.type('您的昵称', '江边的鱼')
  phone.replies['/user.php userEdit'] = noNetwork
  await page.tap('保存资料')
  phone.replies['/user.php userEdit'] = { status: 'success' }
  await page.tap('保存资料')
  // The first touch fails and may be repeated. The third comes after the success while the page is
  // about to leave, and sends nothing: two requests in all.
  await page.tap('保存资料')
  expect(page.asked('/user.php userEdit')).toMatchObject([{}, { uid: '7', nickname: '江边的鱼', intro: known.introduction }])
  expect(page.toasts()).toEqual(['系统错误,请稍后重试', '修改成功'])
  // Together with the single millisecond below this pins the delay to 1500 ms. Until then the
  // address, the stored name and the events are unchanged, and then all three change at once.
  await page.settle(1499)
  expect([page.address(), getLoginUser().nickname, updates]).toEqual(['/pagesF/my/user_edit', '小满', []])
  await page.settle(1)
  expect([page.address(), getLoginUser(), updates]).toMatchObject(['/pagesF/my/setting', { uid: 7, nickname: '江边的鱼', phone: '13800000001' }, [{ update: true }]])
})

test('who leaves before that closes no other page, and still has the new name; whoever has logged in since keeps their own', async () => {
  const page = await open()
  await page.type('您的昵称', '江边的鱼')
  await page.tap('保存资料')
  // The page is left before its delay is over. The name must be stored all the same, but the page
  // opened since must not be closed in its stead.
  await page.back()
  push('/pagesF/my/help')
  await page.settle(1500)
  expect([page.address(), getLoginUser().nickname]).toEqual(['/pagesF/my/help', '江边的鱼'])

  push('/pagesF/my/user_edit')
  await page.settle()
  await page.type('您的昵称', '江上的风')
  await page.tap('保存资料')
  // The login changes from user 7 to user 8 within the delay, so the saved name no longer belongs
  // to whoever is logged in and must not be written.
  localStorage.loginUser = JSON.stringify({ uid: 8, nickname: '阿远' })
  await page.settle(1500)
  expect(getLoginUser().nickname).toBe('阿远')
})

test('a name taken over with an account stays also when the page is left before the answer', async () => {
  const page = await open()
  weixin.account = { openid: 'o1', profile: async () => profile }
  const answer = late()
  phone.replies['/user.php bindWx'] = answer.due
  await page.tap('微信')
  // The answer comes when the page is gone, so storing the name can't depend on the page being
  // there.
  await page.back()
  answer({ status: 'success', nickname: '江风' })
  await page.settle()
  expect(getLoginUser().nickname).toBe('江风')
})

// Quality 0 means that the chosen file goes up as it is; 80 sends the result of the compression.
// The login gets the address that the server returns, and no `user-update` is sent for it.
test.each([[0, 'blob:chosen'], [80, 'blob:smaller']])('a new picture goes up at quality %i, and stays with the login', async (headimg_pressquality, filePath) => {
  const page = await open({ headimg_pressquality })
  phone.chooses = 1
  phone.replies['/user.php saveHead'] = { status: 'success', headimg: '/new.png' }
  await page.tap('头像')
  expect(phone.uploads).toMatchObject([{ filePath, formData: { act: 'saveHead', uid: 7, deviceids: expect.any(String) } }])
  expect([page.find('img[src="/new.png"]'), getLoginUser().headimg, updates]).toEqual([expect.anything(), '/new.png', []])
  expect([phone.toasts.at(-1)?.message, phone.loading]).toEqual(['头像更换成功', undefined])
})

test('of two pictures the one that was chosen last stays, however long the first one takes', async () => {
  const page = await open()
  phone.chooses = 1
  const first = late()
  phone.replies['/user.php saveHead'] = first.due
  await page.tap('头像')
  phone.replies['/user.php saveHead'] = { status: 'success', headimg: '/second.png' }
  await page.tap('头像')
  first({ status: 'success', headimg: '/first.png' })
  await page.settle()
  expect([page.find('img[src="/second.png"]'), getLoginUser().headimg]).toEqual([expect.anything(), '/second.png'])
  // The second choice aborts the first upload, so its late answer changes neither the page nor the
  // login.
  expect(phone.uploads.map(({ signal }) => signal?.aborted)).toEqual([true, false])
})

// Read in order, both pictures are uploaded. When the second is read first, the first one is
// outdated by the time it arrives and isn't uploaded at all.
test.each([
  [[0, 1], ['blob:0', 'blob:1']],
  [[1, 0], ['blob:1']],
])('the picture that was chosen last stays, whichever the phone has read first (%j)', async (order, uploads) => {
  const page = await open()
  phone.chooses = 1
  const reads = [late<string[]>(), late<string[]>()]
  const read = vi.spyOn(album, 'read')
  // The readings are queued, so the first touch waits for `reads[0]` and the second for
  // `reads[1]`, and the loop below settles them in either order.
  for (const { due } of reads) read.mockImplementationOnce(due)
  await page.tap('头像')
  await page.tap('头像')
  for (const place of order) {
    reads[place]?.([`blob:${place}`])
    await page.settle()
  }
  expect(phone.uploads.map(({ filePath }) => filePath)).toEqual(uploads)
})

test('another account takes the place of a bound one after a question, and may bring a name', async () => {
  const page = await open()
  phone.confirms = false
  await page.tap('微信')
  phone.confirms = true
  // The question is accepted, but `weixin.account` is still undefined, which ends in the toast
  // about an error.
  await page.tap('微信')
  expect([phone.questions[0]?.content, page.toasts()]).toEqual(['您已绑定微信，是否更换绑定?', ['系统出现错误,请稍后重试']])

  weixin.account = { openid: 'o1', profile: async () => profile }
  // The name comes as the text 'null' and counts as none: the login keeps 小满 and takes over only
  // the picture.
  phone.replies['/user.php bindWx'] = { status: 'success', nickname: 'null', headimg: '/wx.png' }
  await page.tap('微信')
  expect(page.asked('/user.php bindWx')).toMatchObject([{ type: 'app', uid: '7', openid: 'o1', unionid: 'u1', nickname: '江&风', headimg: '/wx.png' }])
  expect([getLoginUser(), updates, page.asked('/user.php info').length]).toMatchObject([{ nickname: '小满', headimg: '/wx.png' }, [{ update: true }], 2])
})

test('an account that comes once somebody else has logged in isn\'t bound to theirs', async () => {
  const page = await open({ bindWx: false })
  const who = late<typeof profile>()
  weixin.account = { openid: 'o1', profile: who.due }
  await page.tap('微信')
  localStorage.loginUser = JSON.stringify({ uid: 8 })
  // The WeChat profile arrives after user 8 has logged in. The binding was begun for user 7, so no
  // request may go out.
  who(profile)
  await page.settle()
  expect(page.asked('/user.php bindWx')).toEqual([])
})
