/*
 * Follows a choice of schools from the drawer to the list request. `asked` writes a request as
 * page, school ids and phone number, so two spaces in a row mean that no school is chosen.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

const school = (id: number, checked = false) => ({ id, name: `第${id}小学`, checked })
/**
 * School 1 comes checked, yet the drawer must open with none pressed. 中学 has no schools and gets
 * no tab, while the equally empty 不限 stays, to clear the choice.
 */
const levels = [{ name: '不限', data: [] }, { name: '小学', data: [school(1, true), school(2), school(3)] }, { name: '中学', data: [] }]

test('schools are chosen in a drawer, which starts with none; the first level clears them', async () => {
  localStorage.wxPhone = '13800000001'
  const page = await openPage('/pagesA/index/house_school', {
    '/house_list.php school': levels,
    '/house_list.php school_house': ({ p }: { p?: string }) => ({ list: p === '1' ? [{ hid: 101, hname: '听澜府' }] : [], total_page: 2 }),
  })
  const asked = () => page.asked('/house_list.php school_house').map(({ p, sid, phone }) => `${p} ${sid} ${phone}`)
  expect(asked()).toEqual(['1  13800000001'])
  expect(page.find('中学')).toBeNull()

  await page.tap('小学')
  expect(page.all('.option-list [aria-pressed="true"]')).toEqual([])
  await page.tap('第3小学')
  await page.tap('第1小学')
  expect(asked()).toHaveLength(1)
  await page.tap('确定')
  await page.settle(300)
  // The ids go out as 1,3 although 3 was touched first, and only after 确定.
  expect([asked().at(-1), page.find('.option-list')]).toEqual(['1 1,3 13800000001', null])

  await page.tap('小学')
  await page.tap('.layer')
  await page.settle(300)
  // Closing the drawer by its layer asks nothing, and the next page keeps the chosen schools.
  expect(asked()).toHaveLength(2)
  await page.scrollToBottom()
  expect(asked().at(-1)).toBe('2 1,3 13800000001')

  page.phone.replies['/house_list.php school_house'] = { list: [], total_page: 1 }
  await page.tap('不限')
  expect([asked().at(-1), page.text().includes('没有相关楼盘^_^')]).toEqual(['1  13800000001', true])
})
