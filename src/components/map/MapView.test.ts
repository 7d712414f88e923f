import { expect, test, vi } from 'vitest'
import { network } from '@/platform/http'
import { openPage } from '@/testing/page'

const line = vi.hoisted(() => ({ holds: false }))
vi.mock('@/platform/code', async original => ({
  ...(await original<typeof import('@/platform/code')>()),
  loadCode: (load: () => unknown) => (line.holds || !String(load).includes('openMap') ? load() : Promise.reject(new Error('no network'))),
}))

test.each(['by a touch', 'with the line'])('what has been found before the map is there has its label, and the list its homes, when the map comes %s', async how => {
  line.holds = false
  const estate = { mid: 10021, mapx: 108.1, mapy: 32.3, hid: 1, hname: '江畔家园', esf_count: 2 }
  const page = await openPage('/pagesC/index/esf_map', { '/esf_map.php house_list': { data: { house: [estate] } }, '/esf_map.php data_list': { data: { list: [] } } })
  await page.type('请输入关键字', '江')
  await page.enter('请输入关键字')
  await page.settle(3000)
  line.holds = true
  if (how === 'by a touch') await page.tap('地图加载失败，点击重试')
  else network.emit('back')
  await page.settle(1000)
  await new Promise(requestAnimationFrame)
  expect([page.all('.spot').map(label => label.textContent), page.asked('/esf_map.php data_list').map(({ hids }) => hids)]).toEqual([['江畔家园2套'], ['1']])
})
