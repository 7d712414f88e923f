import { expect, test } from 'vitest'
import { heartAt, randomPath, SIZE } from './hearts'

test('a heart is born small at the foot, is whole well below the top, and fades there', () => {
  const path = randomPath()
  const [born, late] = [heartAt(path, 0), heartAt(path, 1)]
  expect(born).toMatchObject({ y: SIZE.height, size: 0, opacity: 1 })
  expect([late.size, late.y < SIZE.height / 8, late.opacity < 0.125]).toEqual([40, true, true])
})
