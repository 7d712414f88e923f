import { expect, test } from 'vitest'
import { sent } from '../../server/codes'
import { ask, open } from '../../testing'

const user = async (uid: number, act: string, fields: Record<string, string> = {}) => (await ask('/user.php', { act, uid, ...fields })).body
const signIn = async (account: string) => (await open('/cloud/getAccount', { method: 'POST', body: new URLSearchParams({ account }) })).json()

test('a name and an outside account belong to one user at a time', async () => {
  expect(await user(3, 'userEdit', { nickname: '陈思远', intro: '' })).toMatchObject({ status: 'error' })
  expect(await user(3, 'userEdit', { nickname: '林雨桐', intro: '江畔老顾问' })).toMatchObject({ status: 'success' })
  expect((await ask('/user.php', { ac: 'info', uid: 3 })).body).toMatchObject({ nickname: '林雨桐', introduction: '江畔老顾问', bindWx: false })

  expect(await user(3, 'bindWx', { openid: 'weixin-openid-2' })).toMatchObject({ status: 'error' })
  const [taken, free] = [await signIn('weixin1'), await signIn('weixin2')]
  expect(await user(3, 'bindWx', { openid: taken.openId })).toMatchObject({ status: 'error' })
  expect(await user(3, 'bindWx', { openid: free.openId, nickname: free.nickName })).toMatchObject({ status: 'success', nickname: '' })
  expect((await ask('/user.php', { ac: 'info', uid: 3 })).body).toMatchObject({ nickname: '林雨桐', bindWx: true })
})

test('an account closes by a code for that, sent to its own phone', async () => {
  const phone = '13800000003'
  const codeFor = async (send_type: string) => (await ask('/indexs.php', { act: 'sendSmsCode', uid: 3, phone, send_type, hid: 0 }), sent[0]?.code ?? '')
  expect(await user(3, 'useroff', { phone, code: await codeFor('app_login') })).toMatchObject({ status: 'error' })
  expect(await user(2, 'useroff', { phone, code: await codeFor('app_useroff') })).toMatchObject({ status: 'error' })
  expect(await user(3, 'useroff', { phone, code: await codeFor('app_useroff') })).toMatchObject({ status: 'success' })
})
