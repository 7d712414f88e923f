/*
 * Checks a land plot's detail page through its visible text: the calculator's three results or its
 * first complaint, and what is left out while a figure is empty or zero. One stubbed plot serves
 * the whole suite, and `open` overrides single fields of it.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

const plot = { number: '40号', disttext: '临江区', address: '滨江', topinfos: [{ name: '成交价', value: '', dw: '万元' }], area: 10000, volume_rate: 2.5, start_price: 4000, deal_price: '' }
const open = (more: object = {}) => openPage('/pagesF/index/tupai_detail?id=8', { '/tupai.php detail': { ...plot, ...more } })

// With 5000 typed, 5000 × 10000 / 10000 gives 5000, the volume rate of 2.5 turns that into 2000,
// and (5000 - 4000) / 4000 gives 25. A zero divisor blanks just the results that need it. When two
// inputs are wrong, one toast names the area before the price.
test.each<[typed: Record<string, string>, results: string[] | string]>([
  [{ 成交总价: '5000' }, ['5000', '2000', '25']],
  [{ 成交总价: '3000' }, ['3000', '1200', '-25']],
  [{ 成交总价: '5000', 起拍价: '0' }, ['5000', '2000', '--']],
  [{ 成交总价: '5000', 出让面积: '0' }, ['--', '--', '25']],
  [{}, '请输入正确的成交总价!'],
  [{ 出让面积: '1234.567', 成交总价: '-1' }, '请输入正确的出让面积!'],
  [{ 成交总价: '5000', 容积率: '' }, '请输入正确的容积率!'],
])('the calculator with %o', async (typed, results) => {
  const page = await open()
  for (const [label, text] of Object.entries(typed)) await page.type(`请输入${label}`, text)
  await page.tap('开始计算')
  const shown = page.all('.results b').map(({ textContent }) => textContent)
  if (typeof results === 'string') expect([page.toasts(), shown]).toEqual([[results], ['--', '--', '--']])
  else expect(shown).toEqual(results)
})

test('what is not known yet has no unit, and no section of its own', async () => {
  // A zero counts as unknown here: dj1 shows '--' while lmj shows its 2000.
  const page = await open({ photos_list: ['/1.jpg'], dj1: 0, lmj: 2000, deal_price: 0 })
  expect(page.all('header dd')[0]?.textContent).toBe('--')
  expect(page.text()).toContain('地块图片')
  for (const text of ['地块航拍', '地块视频', '竞得单位', '成交时间', '成交价格']) expect(page.text()).not.toContain(text)
  expect(page.all('.results b').map(({ textContent }) => textContent)).toEqual(['--', '2000', '--'])
})
