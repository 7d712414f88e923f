/*
 * Pins the helpers for texts, sums, addresses and random names to exact results or patterns. The
 * big table calls its helpers while it is being built, so one that throws stops the whole file,
 * not just its row. Where two helpers undo each other, a text goes through both and has to come
 * back unchanged.
 */
import { expect, test } from 'vitest'
import { address, decodeText, encoded, getQueryParams } from './address'
import { arrIndexOf, averagePrice, formatSizeBytes, getFormTextLen, getNowStr, getStrLen, homeFacts, plainWords, strTrim, unitOf } from './format'
import { floatNumObj, roundFixed } from './numbers'
import { getNowStr as getNameTime } from './page/getNowStr'
import { getGuid } from './random'
import { decryptStr, encryptStr } from './scramble'

/**
 * Called without their object, so none of the four may rely on `this`.
 */
const { add, subtract, multiply, divide } = floatNumObj

// Several rows sit on an edge: 102.4 is a tenth of 1024 and reads 0.10KB, while 102.3 stays in
// bytes. Code 128 still counts 1 in `getStrLen`, hence 1 + 1 + 2 + 1 = 5.
test.each<[unknown, unknown]>([
  [formatSizeBytes(102.3), '102.30B'],
  [formatSizeBytes(102.4), '0.10KB'],
  [formatSizeBytes(1024), '1KB'],
  [formatSizeBytes(1048576), '1MB'],
  [formatSizeBytes(3.5 * 1024 ** 3), '3.50GB'],
  [formatSizeBytes(-1), '0B'],
  [formatSizeBytes(NaN), '0B'],
  [formatSizeBytes('5'), '0B'],
  [unitOf(16900, '元/㎡'), '元/㎡'],
  [unitOf('约1.2万-16900', '元/㎡'), '元/㎡'],
  [unitOf('售价待定', '元/㎡'), ''],
  [unitOf('16900元/㎡', '元/㎡'), ''],
  [averagePrice('待定'), '均价待定'],
  [averagePrice('0'), ''],
  [homeFacts('3室2厅', '89㎡'), '3室2厅 / 89㎡'],
  [homeFacts('', 89.5), '89.5㎡'],
  [homeFacts('3室2厅', '0'), '3室2厅'],
  [getStrLen('ab中\x80'), 5],
  [plainWords('您好，我是**AI助理**。\n\n> **均价**：**1.2万**'), '您好，我是AI助理。\n\n均价：1.2万'],
  [plainWords('详见[望江云璟](/pagesB/index/house_detail?hid=101)，[卡片](3)'), '详见望江云璟，[卡片](3)'],
  [plainWords('138****0001，139****0002，5*3'), '138****0001，139****0002，5*3'],
  [strTrim(' a\nb ', true), 'ab'],
  [strTrim(' a\nb '), 'a\nb'],
  [strTrim(null), ''],
  [getFormTextLen('a b\nc'), 3],
  [getFormTextLen('a b\nc', false), 5],
  [getFormTextLen('undefined'), 0],
  [arrIndexOf([1, 3], '3'), 1],
  [arrIndexOf([1], 3), -1],
  [add(0.1, 0.2), 0.3],
  [subtract(1, 0.35), 0.65],
  [add(1.005, 1000), 1001.005],
  [multiply(19.9, 100), 1990],
  [multiply(1e-7, 3), 3e-7],
  [divide(0.3, 0.1), 3],
  [divide(6, 0.02), 300],
  [roundFixed(1.005), 1.01],
  [roundFixed(2.345), 2.35],
  [roundFixed('12.5', 0), 13],
  [roundFixed('abc'), 0],
  [decryptStr(encryptStr('活动|5 a')), '活动|5 a'],
  [decryptStr(encryptStr('')), ''],
])('%o is %o', (value, expected) => expect(value).toBe(expected))

// Needs a clock that already stands at this moment. Milliseconds aren't padded: 045 reads 45.
test('the time of the phone, 2026-03-05 08:09:07.045', () => {
  expect([getNowStr(), getNowStr(false), getNameTime()]).toEqual(['2026-03-05 08:09:07:45', '2026-03-05 08:09:07', '2026-03-0508:09:07'])
})

test('a random name can name an element, or is a UUID', () => {
  expect(getGuid()).toMatch(/^u[0-9A-Za-z]{31}$/)
  expect(getGuid(0, false)).toMatch(/^[0-9A-F]{8}-[0-9A-F]{4}-4[0-9A-F]{3}-[89AB][0-9A-F]{3}-[0-9A-F]{12}$/)
})

test('an address reads like the texts in it, and gives them back', () => {
  const text = '100% 山&水 #3?/='
  const made = address('/pagesB/index/house_ask', { id: 0, keys: text, none: undefined, open: false })
  expect(made).toBe('/pagesB/index/house_ask?id=0&keys=100%25 山%26水 %233?/=&open=false')
  expect(decodeText('100%25 山%26水 %233?/=')).toBe(text)
  // `address` doesn't escape an `encoded` value again: %25 becomes %2525, and one decoding gives
  // the inner address back.
  expect(address('/a?b=1', { backurl: encoded('/c?d=50%25') })).toBe('/a?b=1&backurl=%2Fc%3Fd%3D50%2525')
  expect(getQueryParams({ id: 0, type: '', hid: 5 })).toBe('id=0&hid=5')
})

// A lone % makes `decodeURIComponent` throw, yet readable parts beside it must still be decoded. 山
// takes three bytes; two alone stay as they are.
test.each([
  ['%E5%B1%B1', '山'],
  ['涨100%', '涨100%'],
  ['100%&%E5%B1%B1', '100%&山'],
  ['%E5%B1', '%E5%B1'],
])('reads %s of a writer who may not have escaped', (value, text) => expect(decodeText(value)).toBe(text))
