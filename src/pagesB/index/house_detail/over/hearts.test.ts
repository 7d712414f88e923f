/*
 * Reads the numbers back out of the `transform` texts to check a random path at its ends and where
 * the heart is whole.
 */
import { expect, test } from 'vitest'
import { BOX, risingHeart } from './hearts'

test('a heart is born small at the foot, is whole well below the top, and fades there', () => {
  const way = risingHeart().map(({ transform, opacity }) => {
    const [, y = NaN, scale] = transform.match(/[\d.e-]+(?=px|\))/g)?.map(Number) ?? []
    return { y, scale, opacity }
  })
  expect(way[0]).toEqual({ y: BOX.height, scale: 0, opacity: 1 })
  // Size is (150 - y) / 1.5, so 40 is reached at y = 90, far below 18.75.
  expect(way.find(({ scale }) => scale === 1)?.y).toBeGreaterThan(BOX.height / 8)
  expect([way.at(-1)!.y < BOX.height / 8, way.at(-1)!.opacity < 0.125]).toEqual([true, true])
})
