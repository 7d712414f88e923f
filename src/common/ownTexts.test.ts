/*
 * Checks that what the phone keeps (drafts, history, a phone number) is handed to the user it
 * belongs to and reads as empty for others. Each test changes users through `handleLogin`,
 * `logOut` or `setLoginUser` and reads again after the change. The order of the logins matters,
 * because a text without an owner goes to the user who logs in next.
 */
import { expect, test, vi } from 'vitest'
import { handleLogin } from './login'
import { logOut } from './logOut'
import { setHistory } from './history'
import { getOwnText, setLoginUser, setOwnText } from './ownTexts'
import { removeStorage } from '@/platform/storage'
import { changePhone, getRealPhone, getUserPhone, keepRealPhone } from './userPhone'

const logIn = (uid: number) => handleLogin({ uid, ref: 'no' })
const kept = () => ['draft', 'wxOpenid'].map(getOwnText)

test('attack: whoever logs in next on the phone finds the draft of the one before', () => {
  // Written by an earlier version, which didn't note whose it is.
  localStorage.wxOpenid = 'wx-5'
  logIn(5)
  setOwnText('draft', '501')
  logOut()
  logIn(6)
  expect(kept()).toEqual(['', ''])
  setOwnText('draft', '602')
  expect(kept()).toEqual(['602', ''])

  // Without a sign-out in between.
  logIn(5)
  // The draft of 5 is gone because 6 has written over it, while the text that 6 couldn't read was
  // kept and comes back.
  expect(kept()).toEqual(['', 'wx-5'])
  logOut()
  expect(kept()).toEqual(['', ''])
})

test('attack: a sign-up goes out with the number of whoever had the phone before', () => {
  keepRealPhone('13800000001')
  setHistory('house', 101)
  logIn(5)
  expect([getRealPhone(), getOwnText('house_history')]).toEqual(['13800000001', '[101]'])

  // The portal has ended the login, or the account is closed; the phone keeps what it knows.
  setLoginUser()
  logIn(6)
  // The number is withheld, not deleted: storage still holds it while `getRealPhone` gives ''.
  expect([getRealPhone(), getOwnText('house_history'), localStorage.univerifyPhone]).toEqual(['', '', '13800000001'])
  setHistory('house', 102)
  expect(localStorage.house_history).toBe('[102]')

  // Whoever logs in by that number has proved that it is theirs.
  handleLogin({ uid: 7, phone: '13800000001', ref: 'no' })
  expect(getRealPhone()).toBe('13800000001')
  logIn(5)
  expect(getRealPhone()).toBe('')
})

test('a number that the account has no more is asked for again, unless the phone has another one', () => {
  handleLogin({ uid: 5, phone: '13800000001', ref: 'no' })
  keepRealPhone('13800000001')
  // User 5 is logged in, so a change for 6 must leave the record alone.
  changePhone(6, '13700000000')
  expect(getUserPhone()).toBe('13800000001')
  changePhone(5, '13900000002')
  expect([getRealPhone(), getUserPhone()]).toEqual(['', '13900000002'])
  keepRealPhone('13800000003')
  // The kept number differs from the one the account is giving up, so it stays.
  changePhone(5, '13900000004')
  expect(getRealPhone()).toBe('13800000003')
})

test('attack: on a phone that takes nothing more the texts of the one before are there for whoever comes next', () => {
  logIn(5)
  setOwnText('draft', '501')
  logOut()
  logIn(6)
  keepRealPhone('13800000001')
  const kept: Record<string, string> = { ...localStorage }
  vi.stubGlobal('localStorage', Object.defineProperties(kept, {
    getItem: { value: (key: string) => kept[key] ?? null },
    setItem: {
      value(key: string, text: string) {
        // Like a full storage, this refuses a text longer than the one it replaces; shorter or
        // equally long ones still go in.
        if (text.length > (kept[key]?.length ?? 0)) throw new DOMException('full', 'QuotaExceededError')
        kept[key] = text
      },
    },
    removeItem: { value: (key: string) => delete kept[key] },
  }))
  // The write fails, so the stored draft is still that of 5, and 6 must read '' instead of '501'.
  const written = [setOwnText('draft', '602, and more'), getOwnText('draft')]
  logIn(7)
  const next = getRealPhone()
  removeStorage('owners')
  removeStorage('loginUser')
  // The real storage comes back before the check, so a failure can't leave the full one in place.
  vi.unstubAllGlobals()
  expect([written, next]).toEqual([[false, ''], ''])
})
