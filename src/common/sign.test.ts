/*
 * Compares `sign` with a fixed digest, then shows which changes of the fields leave a signature as
 * it was.
 */
import { expect, test } from 'vitest'
import { sign } from './sign'

const KEYWORD = 'k3yw0rd99'
const SECRET = 'abcdefabcdefabcdefabcdefabcdef12'

const envelope = {
  apiVer: '1', apiVersion: '5.50.20', apiVersionCode: '187', apiSource: 'android', apiChannel: 'web', apiMode: 'pro',
  timestamp: 1750000000, deviceids: 'D7',
}

test('signs a request as the server does', () => {
  // The memo is signed as "一%ljh%二&三%hc%%hc%四": only the first "&" is replaced, and "\r\n" gives
  // two marks. The rest after "&" is sorted as a piece of its own.
  expect(sign({ act: 'demo', memo: '一&二&三\r\n四', uid: 12, ...envelope }, KEYWORD, SECRET))
    .toBe('6970CC82B1BEA0A8875A0E66D5B668E3')
})

test('operation, device and an earlier signature don\'t count, every other field does', () => {
  const signed = sign({ act: 'a', uid: 1, ...envelope }, KEYWORD, SECRET)
  // Neither the order of the fields nor 1 against "1" matters, as the pieces are sorted texts.
  expect(sign({ ...envelope, uid: '1', ac: 'b', deviceids: 'D8', sign: 'X' }, KEYWORD, SECRET)).toBe(signed)
  expect(sign({ ...envelope, uid: 2 }, KEYWORD, SECRET)).not.toBe(signed)
})
