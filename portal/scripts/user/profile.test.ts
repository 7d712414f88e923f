/*
 * Checks what a user may do with the own account: take a name, bind an outside account and close
 * it. The closing test writes to the city's tables directly and then asks through the scripts. Its
 * steps depend on their order, since each obstacle is cleared before the next one is set up.
 */
import { expect, test } from 'vitest'
import { credit, movements } from '../../city/assets'
import { sales } from '../../city/listings'
import { register, users } from '../../city/users'
import { sent } from '../../server/codes'
import { ask, open } from '../../testing'

const user = async (uid: number, act: string, fields: Record<string, string> = {}) => (await ask('/user.php', { act, uid, ...fields })).body
const signIn = async (account: string) => (await open('/cloud/getAccount', { method: 'POST', body: new URLSearchParams({ account }) })).json()

test('a name and an outside account belong to one user at a time', async () => {
  expect(await user(3, 'userEdit', { nickname: '陈思远', intro: '' })).toMatchObject({ status: 'error' })
  expect(await user(3, 'userEdit', { nickname: '林雨桐', intro: '江畔老顾问' })).toMatchObject({ status: 'success' })
  expect((await ask('/user.php', { ac: 'info', uid: 3 })).body).toMatchObject({ nickname: '林雨桐', introduction: '江畔老顾问', bindWx: false })

  // This openid never came from a sign-in, so it isn't proven. The next one is proven but belongs
  // to another user.
  expect(await user(3, 'bindWx', { openid: 'weixin-openid-2' })).toMatchObject({ status: 'error' })
  const [taken, free] = [await signIn('weixin1'), await signIn('weixin2')]
  expect(await user(3, 'bindWx', { openid: taken.openId })).toMatchObject({ status: 'error' })
  // The nickname comes back empty because this user already has a chosen name, which the binding
  // leaves alone.
  expect(await user(3, 'bindWx', { openid: free.openId, nickname: free.nickName })).toMatchObject({ status: 'success', nickname: '' })
  expect((await ask('/user.php', { ac: 'info', uid: 3 })).body).toMatchObject({ nickname: '林雨桐', bindWx: true })
})

test('an account closes by a code for that, sent to its own phone, once nothing is in the way', async () => {
  const { id, phone } = register('13912345600')
  const codeFor = async (send_type: string) => {
    await ask('/indexs.php', { act: 'sendSmsCode', uid: id, phone, send_type, hid: 0 })
    return sent[0]?.code ?? ''
  }
  const close = async (uid = id, kind = 'app_useroff') => (await user(uid, 'useroff', { phone, code: await codeFor(kind) })).message

  // 12 is above the 10 yuan that can be paid out, so it blocks closing; 9 would not.
  const gift = credit(id, 12, '充值')
  expect(await close()).toContain('余额')
  movements.remove(gift.id)
  const home = sales.add({ ...sales.rows[0]!, userId: id, status: 1 })
  expect(await close()).toContain('房源')
  home.status = 2
  users.must(id).phoneChanged = Date.now()
  expect(await close()).toContain('更换过手机号码')
  users.must(id).phoneChanged = 0

  // The first code was sent for logging in, not for closing. The second request comes from another
  // account, whose own phone isn't the one given.
  expect([await close(id, 'app_login'), await close(register('13912345605').id)]).toEqual(['验证码错误或已失效', '验证码错误或已失效'])
  expect(await close()).toBe('注销申请已提交')
})

test('a login of nobody that the portal knows is over', async () => {
  // User 1 is known and gets 1, 99999 is unknown and gets 0, and uid 0 means no login, so no
  // status is sent.
  const statuses = [1, 99999, 0].map(async uid => (await ask('/user.php', { ac: 'infos', uid })).body.status)
  expect(await Promise.all(statuses)).toEqual([1, 0, undefined])
})
