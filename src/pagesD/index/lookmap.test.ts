import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { map } from '@/testing/mapView'

vi.mock('@/components/map/MapView.vue', () => import('@/testing/mapView'))

test('a place stands on the map under its name, and a touch tells its address', async () => {
  const page = await openPage('/pagesD/index/lookmap?lng=108.1&lat=32.3&name=望江云璟&address=滨江大道18号')
  expect([map.view, page.text().includes('望江云璟'), page.text().includes('滨江大道')]).toMatchObject([{ longitude: 108.1, latitude: 32.3 }, true, false])
  await page.tap('.labels button')
  expect(page.text()).toContain('滨江大道18号')

  const bare = await openPage('/pagesD/index/lookmap')
  await bare.tap('.labels button')
  expect([map.view, bare.find('.labels')?.textContent]).toMatchObject([{ longitude: 0, latitude: 0 }, ''])
})
