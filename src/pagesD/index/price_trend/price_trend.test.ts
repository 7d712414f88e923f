import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const changes = ['', '0.00', 2.5, '-0.5', undefined, '--']
const replies = {
  '/price_trend.php info': { newhouse: { title: '均价', price: 13800, percent1: '', percent2: 3 }, usedhouse: { price: 9200, percent1: -1.3 } },
  '/price_trend.php price_qs': ({ type }: Record<string, unknown>) => ({ month: ['1月'], price: [13800], data: changes.map((percent, index) => ({ disName: `${type === '2' ? '旧' : '新'}${index}`, averPrice: 9000, percent })) }),
}
const shown = (page: Awaited<ReturnType<typeof openPage>>) => page.all('.trend').map(({ style }) => style.display !== 'none')

test.each([['', [true, false]], ['?type=2', [false, true]], ['?type=5', [false, false]]])('opened with "%s" it shows the tab asked for; the other one needs no request', async (query, tabs) => {
  const page = await openPage(`/pagesD/index/price_trend${query}`, replies)
  expect(shown(page)).toEqual(tabs)
  await page.tap(page.all('[role="tab"]')[0]!)
  expect([shown(page), page.asked('/price_trend.php price_qs').map(({ type }) => type)]).toEqual([[true, false], ['1', '2']])
})

test('a change reads as a rise, a fall or none; what is missing or no number says nothing', async () => {
  const page = await openPage('/pagesD/index/price_trend', replies)
  const read = (selector: string) => page.all(selector).map(cell => [cell.querySelector('svg')?.getAttribute('aria-label'), cell.textContent].filter(Boolean).join(' '))
  expect(read('.trend li small').slice(0, 6)).toEqual(['持平', '持平', '上涨 2.5%', '下跌 -0.5%', '', ''])
  expect(read('.city-prices div + div dd')).toEqual(['持平', '上涨 3%', '下跌 -1.3%', ''])
})

test('a price reads as it comes, and counts in the chart', async () => {
  const page = await openPage('/pagesD/index/price_trend', { ...replies, '/price_trend.php price_qs': { month: ['1月'], price: ['8,500'], data: [{ disName: '临江区', averPrice: '8,500' }, { disName: '北渡区', averPrice: 4250 }] } })
  expect(page.all('.trend li strong').slice(0, 2).map(price => price.closest('li')!).map(row => [row.querySelector('strong')?.textContent, row.style.getPropertyValue('--part')])).toEqual([['8,500', '1'], ['4250', '0.5']])
  await page.tap('1月')
  expect(page.find('.told')?.textContent).toContain('8500')
})

test('figures that don\'t come can be asked for again, and nothing reads as unchanged meanwhile', async () => {
  const page = await openPage('/pagesD/index/price_trend', { ...replies, '/price_trend.php info': noNetwork })
  expect(page.find('.city-prices')).toBeNull()
  phone.replies['/price_trend.php info'] = replies['/price_trend.php info']
  await page.tap('重新加载')
  expect(page.all('.city-prices')).toHaveLength(2)
})
