/*
 * Checks where a site plan moves in a frame of 375 by 280 to show a building's label.
 */
import { expect, test } from 'vitest'
import { placeOfPlan } from './placeOfPlan'

const frame = { width: 375, height: 280 }

// At 800 the right end, 375 - 1500 = -1125, would put the label at -325, out of view. So it goes
// to the middle: (375 - 60) / 2 - 800 = -642.5.
test.each([
  ['the right end', [1400, 100], [1500, 600], [0, 0], [-1125, 0]],
  ['back up', [100, 200], [1500, 600], [0, -300], [0, -60]],
  ['further down', [100, 400], [1500, 600], [0, 0], [0, -200]],
  ['nowhere, since it is in view', [100, 100], [1500, 600], [0, 0], [0, 0]],
  ['the middle of a plan so large that its end would be too far', [800, 100], [1500, 600], [0, 0], [-642.5, 0]],
  ['the edge, not beyond it', [20, 20], [1500, 600], [-600, -300], [0, 0]],
  ['the middle where half the way is not enough', [100, 700], [1500, 1200], [0, 0], [0, -575]],
])('the plan goes to %s', (_, [pos_x = 0, pos_y = 0], [width = 0, height = 0], [x = 0, y = 0], there) => {
  const place = placeOfPlan({ pos_x, pos_y }, { width, height }, frame, { x, y })
  expect([place.x, place.y]).toEqual(there)
})
