/*
 * Checks the page of a project's buildings: which label is marked, which floor plans are listed
 * for it, and how an empty list differs from a failed request. `open` sets the first replies;
 * later the tests change `phone.replies` to decide what the next request gets.
 */
import { expect, it } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const base = { hname: '望江云璟', call_phone: '400', salelabels: [{ name: '全部', val: '', checked: true }, { name: '在售', val: 1 }] }
/**
 * Building 3 has no plans, to reach the empty text. Plan ids are 30 plus the number, hence id 31
 * in the address at the end.
 */
const buildings = [1, 2, 3].map(number => ({ ld_num: number, pos_x: number * 100, units_list: number === 3 ? [] : [{ id: 30 + number, unitstext: `${number}室户型`, title: 'A' }] }))

/**
 * A chosen sale state cuts the list to its first building; a reply that isn't an array goes out
 * unchanged.
 */
const open = (list: unknown = buildings, more = {}) =>
  openPage('/pagesB/index/house_loudong?hid=101&hname=望江云璟', { '/house_loudong.php base': { ...base, ...more }, '/house_loudong.php loudong': ({ sale }: Record<string, unknown>) => (sale && Array.isArray(list) ? list.slice(0, 1) : list) })

it('a touched building is marked, and its floor plans are listed', async () => {
  const page = await open()
  await page.settle(1)
  expect([page.find('.label.on')?.textContent?.trim(), page.text().includes('1室户型')]).toEqual(['1号楼', true])
  await page.tap(page.all('.label')[2]!)
  expect([page.find('.label.on')?.textContent?.trim(), page.text().includes('暂无户型信息')]).toEqual(['3号楼', true])

  // Fewer buildings than before: one that is there gets marked.
  await page.tap('在售')
  // The third building was marked, but the new list has just one, so the mark must move.
  expect([page.find('.label.on')?.textContent?.trim(), page.text().includes('1室户型')]).toEqual(['1号楼', true])
  expect(page.asked('/house_loudong.php loudong').map(({ sale }) => sale)).toEqual(['', '1'])
  await page.tap(page.find('.plan-row button')!)
  expect(page.address()).toBe('/pagesB/index/house_units_detail?id=31&hid=101&hname=望江云璟')
})

it('tells a project without buildings from a request that failed', async () => {
  expect((await open([])).text()).toContain('没有相关楼栋信息')
  const page = await open(noNetwork)
  expect(page.text()).not.toContain('没有相关楼栋信息')
  phone.replies['/house_loudong.php loudong'] = buildings
  await page.tap('重新加载')
  expect(page.text()).toContain('1室户型')

  phone.replies['/house_loudong.php loudong'] = noNetwork
  await page.tap('在售')
  // The old plans must go too, and `expect.anything()` stands for a reload button that was found,
  // as it doesn't match null.
  expect([page.text().includes('1室户型'), page.find('重新加载')]).toEqual([false, expect.anything()])
})
