/*
 * Checks the arithmetic of the value axis by itself, then a mounted chart: what a touch on an
 * entry tells, and where columns stand. Lines and columns share the touch: another entry replaces
 * what is told, the same one again hides it.
 */
import { expect, test } from 'vitest'
import { openWidget } from '@/testing/widget'
import LineChart from './LineChart.vue'
import { chartScale } from './scale'

// For 18342 the rough step is (18342 - 3000) / 4 = 3835.5 and the unit 500; 15342 / 4 / 500 is
// rounded up to 8, so the end is 3000 + 4 * 500 * 8 = 19000. With 900 the start goes down to 500.
// When all values are 0, unit and count fall back to 1, which gives 4.
test.each([
  ['what fits keeps the range', [3000, 15000], [3000, 15000], { from: 3000, to: 15000 }],
  ['a higher value makes it grow', [3000, 15000], [18342], { from: 3000, to: 19000 }],
  ['a lower value, too', [3000, 15000], [900, 4000], { from: 500, to: 16500 }],
  ['columns begin at 0', [0, 0], [7, 55], { from: 0, to: 60 }],
  ['all alike', [0, 0], [0, 0], { from: 0, to: 4 }],
] as const)('the value axis: %s', (_, range, values, scale) => expect(chartScale(range, [...values], 4)).toEqual(scale))

test('a touch on a month tells its values, another touch hides them', async () => {
  const lines = [
    { name: '本楼盘房价', color: '#ff7a1a', values: [9800, 9900] },
    { name: 'Norvale房价', color: '#11bd86', values: [8700] },
  ]
  const { page } = await openWidget(LineChart, { entries: ['5月', '6月'], lines })
  const told = () => page.find('.told')?.textContent
  expect(page.all('path')).toHaveLength(2)
  expect(told()).toBeUndefined()
  await page.tap('5月')
  expect(told()).toBe('5月9800元/㎡8700元/㎡')
  await page.tap('6月')
  // The second line has no value for the second month, so a dash stands in its place.
  expect(told()).toBe('6月9900元/㎡-元/㎡')
  await page.tap(page.all('button.entry')[1]!)
  expect(told()).toBeUndefined()
})

test('bare columns tell the value of the one that is touched', async () => {
  const { page } = await openWidget(LineChart, { entries: ['一室', '两室'], lines: [{ name: '在售房源套数', color: '#f7a051', values: [9, 45] }], columns: true, bare: true })
  const shown = () => page.all('.column').map(({ textContent }) => textContent)
  expect(shown()).toEqual(['', ''])
  await page.tap('两室')
  expect(shown()).toEqual(['', '45'])
  await page.tap('两室')
  expect(shown()).toEqual(['', ''])
})

test('columns bear their values', async () => {
  const { page } = await openWidget(LineChart, { entries: ['5月', '6月'], lines: [{ name: '挂牌套数(套)', color: '#f7a051', values: [9, 45] }], columns: true })
  // 9 is a fifth of 45, so its column begins 80% from the top; the highest value fills the height.
  expect(page.all('.column').map(({ textContent, style }) => [textContent, style.top])).toEqual([['9', '80%'], ['45', '0%']])
})
