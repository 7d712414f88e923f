/*
 * Opens the results of a house search from an address full of criteria, and checks how these are
 * put into words, which requests they lead to and whom the user can call or chat with. The reply
 * to `find_list` depends on `ctype`: 1 gives a project, anything else two homes at second hand.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

const ADDRESS = '/pages/index/house_find_result?price=4000-20000&area=1,3&units=2&special=&budget=80,120&ctype=1'
/**
 * The value of an option is its place in the list, so `area=1,3` means the second and fourth
 * names.
 */
const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: false }))
/**
 * The last budget has a value with a comma in it, so `budget=80,120` is one choice, whereas
 * `area=1,3` is two.
 */
const base = { area: options('不限', '临江区', '云溪区', '南岭区'), units: options('不限', '两居', '三居'), special: options('不限', '地铁口'), budget: [...options('不限', '80万以下'), { name: '80-120万', value: '80,120' }] }
const consultant = { id: 501, uid: 9, phone: '13800000003', nickname: '林雨桐', status_name: '', rz_img: '', headimg: '', zygw_home_url: '/pagesD/index/zygw_home?zygwuid=9' }
const house = { hid: 101, hname: '听澜府', price: 13000, distText: '临江区', areaText: '89-120', units: [{ id: 3001, unitsText: '三室两厅', units_area: 110, title: 'A户型' }], zygw_list: [consultant] }
const agent = { uid: 5, phone: '13800000002', username: '陈思远', company_name: '安居驿站', agenthome: '', headimg: '', hottag: '', chaturl: '' }
const homes = [{ id: 1, title: '江畔两居', ...agent, user_group: 5, is_rz: 1 }, { id: 2, title: '房东直售', ...agent, user_group: 3, is_rz: 1 }]

const open = () => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  return openPage(ADDRESS, {
    '/house_find.php base_info': base,
    '/house_find.php find_list': ({ ctype }: { ctype?: string }) => ({ list: ctype === '1' ? [house] : homes, total_page: 1 }),
  })
}

test('tells what was asked for, and shows the projects with their floor plans and consultants', async () => {
  const page = await open()
  await page.settle(299)
  // The list is asked for 300 ms after opening: not yet at 299, and exactly once at 300.
  expect(page.asked('/house_find.php find_list')).toEqual([])
  await page.settle(1)
  expect(page.asked('/house_find.php find_list')).toMatchObject([{ p: '1', ctype: '1', price: '4000-20000', area: '1,3', units: '2', special: '', budget: '80,120' }])
  const text = page.text()
  for (const part of ['单价：4000-20000元/平米', '区域：临江区、南岭区', '户型：三居', '预算：80-120万', '听澜府', '建面89-120㎡', '该楼盘推荐户型', '咨询楼盘最新优惠']) expect(text).toContain(part)

  await page.tap('打电话给林雨桐')
  expect(page.asked('/zygw.php call')).toMatchObject([{ zygwuid: '9', zygwid: '501', source: '' }])
  await page.tap('与林雨桐微聊')
  expect(page.address()).toBe('/pagesE/chat/chats?uid=9&frms=house_find_result&obj_type=newhouse&obj_id=101&ctype=2&hid=101')
})

test('the same criteria find homes at second hand, where only certified agents are named', async () => {
  const page = await open()
  await page.settle(300)
  await page.tap('二手房')
  expect(page.asked('/house_find.php find_list').at(-1)).toMatchObject({ p: '1', ctype: '2', area: '1,3' })
  // Both homes have `is_rz` 1 and the same agent fields, so `user_group` alone, 5 against 3,
  // decides which one gets a contact row.
  expect([page.text().includes('听澜府'), page.all('.contact-row').length, page.find('与陈思远微聊')]).toEqual([false, 1, null])
  await page.tap('打电话给陈思远')
  expect(page.asked('/esf.php callAgent')).toMatchObject([{ agent_id: '5', phone: '13800000002' }])

  page.phone.replies['/house_find.php find_list'] = { list: [], total_page: 1 }
  // Going back asks again instead of showing the earlier project, so the empty reply set above is
  // what counts.
  await page.tap('新房')
  expect(page.text()).toContain('没有找到合适的楼盘...')
})
