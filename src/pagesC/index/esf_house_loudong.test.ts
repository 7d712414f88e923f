/*
 * Opens the page of an estate's buildings and that of its films with prepared replies, and checks
 * texts, marks and addresses. The tests on buildings answer the same operation with two buildings,
 * with one that lies far to the right on the plan, or with none. The last test reads the rows of
 * films and follows one to its publisher.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { ownPages } from '@/testing/phone'

const plan = { unitsText: '3室', price: 9000, units_area: 97, title: 'C', url: '/pagesC/index/esf_index', ecount: 2 }
/**
 * The second floor plan has neither a price nor an address, and the second building has no homes
 * for sale and no floor plans.
 */
const loudong = [
  { info: { ld_num: 1, name: '1号楼', ecount: 2, unions: 2, totals: '60户', floors: '18层', ladder: '两梯四户' }, units: [plan, { ...plan, price: '--', url: '' }] },
  { info: { ld_num: 2, name: '2号楼' }, units: [] },
]

test('a building that is touched on the plan is marked, and its floor plans are listed', async () => {
  const page = await openPage('/pagesC/index/esf_house_loudong?hid=334&hname=城市之光', { '/esf.php house_loudong_detail': { loudong } })
  await page.settle(1)
  const marked = () => page.find('.label.on')?.textContent?.trim()
  expect([marked(), page.find('.label.sale')?.textContent?.trim()]).toEqual(['1号楼', '1号楼'])
  expect(page.find('.building-card')?.textContent).toContain('单元: 2')
  // The `$` shows that a plan without an address ends at its name, though its `ecount` is still 2.
  expect(page.all('.plan-row').map(row => row.textContent)).toEqual([expect.stringMatching(/9000元\/㎡97㎡ C户型在售2套/), expect.stringMatching(/--97㎡ C户型$/)])
  await page.tap(page.all('.label')[1]!)
  expect([marked(), page.text().includes('2号楼 户型暂无户型信息')]).toEqual(['2号楼', true])
})

test('the plan opens at its first building', async () => {
  // The test's DOM does no layout, so the width of the screen has to be given by hand.
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(375)
  const far = { ...loudong[0], info: { ...loudong[0]?.info, pos_x: 1400, pos_y: 200 } }
  const page = await openPage('/pagesC/index/esf_house_loudong?hid=334', { '/esf.php house_loudong_detail': { loudong: [far] } })
  // Only the horizontal shift is pinned; the pattern leaves the rest of the value open.
  expect(page.find('.draggable-plan .picture')?.style.translate).toMatch(/^-1125px/)
})

test('an estate without buildings says so', async () => {
  const page = await openPage('/pagesC/index/esf_house_loudong?hid=334', { '/esf.php house_loudong_detail': { loudong: [] } })
  expect(page.text()).toContain('没有相关楼栋信息')
})

test('a film leads to its page, its publisher to theirs; a company is named where there is one', async () => {
  const film = { url: '/pagesC/index/esf_video_detail?id=1', agentUrl: '/pagesC/index/esf_agent_shop?agent_id=2', hname: '城市之光', title: '环境', nickname: '小诺', pub_date: '今天' }
  const page = await openPage('/pagesC/index/esf_house_video?hid=334', { '/esf.php house_video': { list: [{ ...film, company_name: '诺家' }, film], total_page: 1 } })
  expect(page.all('article').map(row => row.textContent)).toEqual(['[城市之光]环境诺家小诺今天', '[城市之光]环境小诺今天'])
  // The agent's shop is registered as a page that draws nothing, since only the address counts
  // here.
  ownPages.set('pagesC/index/esf_agent_shop', { render: () => '' })
  await page.settle(1)
  await page.tap('小诺')
  expect(page.address()).toBe(film.agentUrl)
})
