import { expect, test } from 'vitest'
import { handleLogin } from './login'
import { logOut } from './logOut'
import { getOwnText, setOwnText } from './ownTexts'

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
  expect(kept()).toEqual(['', 'wx-5'])
  logOut()
  expect(kept()).toEqual(['', ''])
})
