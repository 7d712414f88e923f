/*
 * Checks the arithmetic on small inputs that can be worked out by hand, along with empty, missing
 * and repeated entries. The methods are taken off their object and called bare, so they must not
 * rely on `this`. `row` numbers its markers by position, which lets `ids` name the ones that a
 * result holds.
 */
import { expect, test, vi } from 'vitest'
import { mapGeometry } from './mapGeometry'

const {
  debounce, getHouseByHid, getHouseByMarkers, getHouseShow, getMapRegion, getMapScale,
  getMarkerShow, getMarkersInView, getPointsByMarkers, getPointsCenter,
} = mapGeometry

// The sums are divided by the count of entries, placeless ones included, but the angles come from
// ratios, so this doesn't move the middle. With no entry 0 / 0 gives NaN.
test.each<[string, Parameters<typeof getPointsCenter>[0], [number, number]]>([
  ['nearer to the pole than the parallel', [[0, 60], [90, 60]], [45, 67.7923]],
  ['across the date line', [[179, 0], [-179, 0]], [180, 0]],
  ['texts, and entries without a place', [['0', '0'], '', [], ['90', '0.0°']], [45, 0]],
  ['nothing but entries without a place', ['', []], [0, 0]],
  ['no entry', [], [NaN, NaN]],
])('the middle of points: %s', (_, points, [longitude, latitude]) => {
  const [east, north] = getPointsCenter(points)
  expect([east, north].map(value => Number(value.toFixed(4)))).toEqual([longitude, latitude])
})

/** Markers in a row, 0.001 degrees apart. */
const row = (count: number) => Array.from({ length: count }, (_, id) => ({ id, longitude: 108 + id / 1000, latitude: 32 }))
const ids = (markers: { id: number }[]) => markers.map(({ id }) => id)

// The margin of 0.004 narrows the width 0.011 to between 108.004 and 108.007, ends excluded: ids 5
// and 6. At 0.0079 the bounds have crossed.
test('markers in view lie within the region without its edge', () => {
  const corners = (width: number) => [{ longitude: 108, latitude: 31.99 }, { longitude: 108 + width, latitude: 32.01 }] as const
  expect(ids(getMarkersInView(row(30), ...corners(0.011)))).toEqual([5, 6])
  expect(getMarkersInView(row(30), ...corners(0.0079))).toEqual([])
  expect([undefined, null, 7, 0].map(limit => getMarkersInView(row(30), ...corners(0), limit, false).length)).toEqual([20, 20, 7, 30])
})

// Ids are compared strictly, so the text '3' doesn't hold back marker 3. The calls share `shown`;
// the limit 0 means 20 here, unlike in `getMarkersInView`.
test('markers and houses come batch by batch, each once', () => {
  const shown: unknown[] = ['3']
  expect([0, 20, undefined].map(limit => getMarkerShow([...row(30), ...row(2)], shown, limit).length)).toEqual([20, 10, 0])
  expect(getHouseShow([{ hid: 7 }, { hid: 8 }, { hid: 7 }, { hid: 9 }], [8], 2)).toEqual([{ hid: 7 }, { hid: 9 }])
})

test('houses belong to a marker or a project by value', () => {
  const houses = [{ id: '1', hid: 11 }, { id: 0, hid: '12' }, { id: 1, hid: 13 }]
  expect(getHouseByMarkers([...row(3)].reverse(), houses).map(({ hid }) => hid)).toEqual([11, 13, '12'])
  expect([getHouseByHid(houses, 12), getHouseByHid(houses, '14')]).toEqual([houses[1], {}])
  expect(getPointsByMarkers(row(2))).toEqual([[108, 32], [108.001, 32]])
})

test('a map that is not there yet tells nothing', async () => {
  const there = { region: () => undefined, scale: () => 0 }
  await expect(getMapScale(there)).resolves.toBe(0)
  await expect(getMapRegion(there)).rejects.toBe('error')
})

// The last call comes at 800 ms, so `run` is due at 1800; the loop ends at 1200, and `other` is
// due at 2200.
test('a debounced function runs once, as it was called last; others don\'t disturb it', () => {
  const [run, other] = [vi.fn(), vi.fn()]
  const [late, later] = [debounce(run, 1000), debounce(other, 1000)]
  for (const time of [1, 2, 3]) {
    late(time)
    vi.advanceTimersByTime(400)
  }
  later()
  vi.advanceTimersByTime(599)
  expect(run).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect([run.mock.calls, other.mock.calls]).toEqual([[[3]], []])
})
