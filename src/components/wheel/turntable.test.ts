/*
 * Checks the angles that a spin runs through and the cutting of prize names.
 */
import { expect, test } from 'vitest'
import { anglesTo, titleLines } from './turntable'

test.each([
  [30, 1770, 214],
  [330, 1470, 177],
  [0, 1800, 218],
])('a spin that ends at %s degrees slows down to %s', (stop, end, steps) => {
  const angles = anglesTo(stop)
  expect([angles.at(-1), angles.length]).toEqual([end, steps])
  const ways = angles.slice(1).map((angle, index) => angle - angles[index]!)
  expect(ways.every(way => way > 0)).toBe(true)
  // For an end of 1770 the first step is 50 * 1769 / 1770 + 0.1, about 50.07; later ones shrink
  // with the way left.
  expect(ways[0]).toBeGreaterThan(49)
})

test.each([
  ['谢谢参与吧', ['谢谢参与吧']],
  ['购房优惠大礼包', ['购房优惠大礼', '包']],
  ['一等奖\n电饭煲一台请收好', ['一等奖', '电饭煲一台请收好']],
])('a prize called %s is written in %s', (name, lines) => expect(titleLines(name)).toEqual(lines))
