/*
 * Tests logging in through the same requests that the client sends: by password, by code, by a
 * number proven elsewhere and by an outside account, then the change of a number. Within a test
 * the steps build on each other, as codes get used up and users come into being on the way, so
 * their order matters.
 */
import { expect, test } from 'vitest'
import { balanceOf } from '../city/assets'
import { sent } from '../server/codes'
import { REWARD } from '../shared/invites'
import { ask, open } from '../testing'

const login = async (act: string, fields: Record<string, string | number>) => (await ask('/login.php', { act, ...fields })).body

/**
 * Asks for a code and reads it from the front of the list of sent ones, so it has to be the
 * latest. A code holds for one number and one purpose, `send_type`.
 */
async function codeFor(phone: string, send_type: string) {
  await ask('/indexs.php', { act: 'sendSmsCode', uid: 0, phone, send_type, hid: 0 })
  return sent[0]?.code ?? ''
}

const signIn = async (account: string) => (await open('/cloud/getAccount', { method: 'POST', body: new URLSearchParams({ account }) })).json()

// The name may be a nickname or a phone number. An empty password must fail for a known user and
// for an unknown one alike.
test.each([
  ['小满', 'norvale2026', 'success'], ['13800000001', 'norvale2026', 'success'], ['小满', '', 'error'], ['小满', 'x', 'error'], ['没有这个人', '', 'error'],
])('%s with the password "%s": %s', async (username, password, status) => {
  expect(await login('loginByPs', { username, password })).toMatchObject({ status })
})

test('a code serves once, for its number and purpose, and makes a new user who has no password', async () => {
  const phone = '13912340011'
  // Right number but wrong purpose: this code is for binding, so the login below must refuse it.
  const code = await codeFor(phone, 'app_login_bind')
  expect(await login('login', { phone, code })).toMatchObject({ status: 'error' })
  const right = await codeFor(phone, 'app_login')
  // Nobody has this number yet, so the login answers `register`. The same code fails right after,
  // as no `uuid` was sent that would allow a repeat.
  expect(await login('login', { phone, code: right })).toMatchObject({ status: 'success', action: 'register', data: { phone } })
  expect(await login('login', { phone, code: right })).toMatchObject({ status: 'error' })
  // The new user has no password, and an empty one must not pass as equal to that.
  expect(await login('loginByPs', { username: phone, password: '' })).toMatchObject({ status: 'error' })
})

test('the phone that got no answer to its code may send it again, and no other', async () => {
  const [phone, code] = ['13800000001', await codeFor('13800000001', 'app_login')]
  // The calls run one after another. The first uses the code up and is remembered with its `uuid`,
  // so the second passes on that memory, while `b` finds the code spent.
  const answers = [await login('login', { phone, code, uuid: 'a' }), await login('login', { phone, code, uuid: 'a' }), await login('login', { phone, code, uuid: 'b' })]
  expect(answers.map(({ status }) => status)).toEqual(['success', 'success', 'error'])
})

test('whoever brings new users is paid for each of them, however many there are', async () => {
  // Its page knows whom residents have brought before.
  await ask('/enveinvite.php', { ac: 'info', uid: 0 })
  // Read after the page was opened, so that the difference at the end comes from the sign-ups
  // below alone.
  const before = balanceOf(1, 1)
  for (let friend = 0; friend < 60; friend++) {
    // Adding 10 keeps the ending at two digits, from 10 to 69, so the sixty numbers differ and
    // have the same length.
    const phone = `139123500${friend + 10}`
    // Proves the number; without this step the login that follows would be refused.
    await open('/cloud/getPhoneNumber', { method: 'POST', body: new URLSearchParams({ access_token: phone }) })
    await login('phoneUniverifyLogin', { phone, invite_uid: 1 })
  }
  expect(balanceOf(1, 1)).toBe(before + 60 * REWARD)
})

test('an outside account logs in only when its service has vouched for it, and belongs to whom it is bound', async () => {
  expect(await login('wxLogin', { openid: 'weixin-openid-1' })).toMatchObject({ status: 'error' })
  await signIn('weixin1')
  expect(await login('wxLogin', { openid: 'weixin-openid-1' })).toMatchObject({ status: 'success', data: { uid: 1 } })

  // This account is vouched for but belongs to nobody, so the login asks for a number to bind
  // instead of failing.
  const { openId: openid, fullName: { nickName: nickname } } = await signIn('apple2')
  expect(await login('appleLogin', { openid })).toMatchObject({ status: 'bind' })
  const phone = '13912340012'
  // A wrong code must not bind the account, even though the account itself is proven.
  expect(await login('bindApple', { openid, phone, nickname, code: '000000' })).toMatchObject({ status: 'error' })
  const bound = await login('bindApple', { openid, phone, nickname, code: await codeFor(phone, 'app_login_bind') })
  expect(bound).toMatchObject({ action: 'register', data: { nickname: 'Lin', phone } })
  // Now the account alone is enough, and it leads to the user made while binding.
  expect(await login('appleLogin', { openid })).toMatchObject({ status: 'success', data: { uid: bound.data.uid } })
})

test('a new number takes the proof of the old one', async () => {
  // Gets a fresh code for the number and purpose, then uses it as user 2.
  const change = async (act: string, phone: string, kind: string) => (await ask('/user.php', { act, uid: 2, phone, code: await codeFor(phone, kind) })).body.status
  // The code for the new number is right, but the old number has not been proven yet.
  expect(await change('bindNewPhone', '13912340013', 'app_bind_phone')).toBe('error')
  // A right code for a number that is not this user's own proves nothing.
  expect(await change('checkPhone', '13800000001', 'app_check_phone')).toBe('error')
  const old = { act: 'checkPhone', uid: 2, phone: '13800000002', code: await codeFor('13800000002', 'app_check_phone') }
  // The same proof sent twice passes twice, but a wrong code afterwards still fails.
  for (let i = 0; i < 2; i++) expect((await ask('/user.php', old)).body.status).toBe('success')
  expect((await ask('/user.php', { ...old, code: 'wrong' })).body.status).toBe('error')
  // This number already belongs to a user who can log in with it, so it can't be taken.
  expect(await change('bindNewPhone', '13800000001', 'app_bind_phone')).toBe('error')
  // The answer to the first one may have got lost.
  for (let i = 0; i < 2; i++) expect(await change('bindNewPhone', '13912340013', 'app_bind_phone')).toBe('success')
  // The user keeps the id and the password; only the number to log in with has changed.
  expect(await login('loginByPs', { username: '13912340013', password: 'norvale2026' })).toMatchObject({ data: { uid: 2 } })
})
