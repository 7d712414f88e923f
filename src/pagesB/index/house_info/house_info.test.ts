/*
 * Opens the project's facts page with one prepared reply at a time and compares the texts of its
 * rows, in order, for a full record, several kinds of price, no reply yet and a failed request.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, silence } from '@/testing/phone'

const INFO = '/house.php detail_info'
const open = (reply: unknown) => openPage('/pagesB/index/house_info?hid=101', { [INFO]: reply })
const facts = (page: Awaited<ReturnType<typeof open>>) => page.all('dl > div').map(({ textContent }) => textContent)

test('facts that are always there stand without a value, the others go', async () => {
  const page = await open({ hname: '听澜府', price: 9000, aroundPrice: 8000, pro_years: 70, property_tel: '', leftBtn: {} })
  expect(facts(page)).toEqual([
    '区域板块： -- ', '楼盘地址：', '价格：9000元/㎡ 售价待定 周边 8000元/㎡', '售楼电话：', '开发商：', '售楼地址：', '开盘时间：', '交房时间：', '交通状况：', '产权年限：70年',
    '占地面积：平方米', '建筑面积：平方米', '总户数：户', '车位：个', '绿化率：', '容积率：',
  ])
  // `property_tel` is empty and has no row above, yet the heading 物业信息 stays.
  expect(page.all('h2').map(({ textContent }) => textContent)).toEqual(['听澜府基本信息', '建筑规划', '物业信息', '配套信息', '听澜府楼盘概况'])
})

// A number gets its unit, a text stands as it is, and zero leaves the row empty unless there is a
// price around.
test.each([
  [{ price: 0, aroundPrice: 0 }, '价格：'],
  [{ price: '售价待定' }, '价格：售价待定'],
  [{ price: 0, aroundPrice: 8000 }, '价格：售价待定 周边 8000元/㎡'],
])('of %o the page tells "%s"', async (prices, text) => {
  expect(facts(await open(prices))[2]).toBe(text)
})

test('before the reply nothing is claimed, and a failure offers another try', async () => {
  const page = await open(silence)
  expect(facts(page).slice(0, 3)).toEqual(['区域板块：- -- -', '楼盘地址：-', '价格：-元/㎡'])
  const failed = await open(noNetwork)
  expect(failed.text()).not.toContain('楼盘地址')
  // The reply is swapped before the touch, so the second try finds a record.
  failed.phone.replies[INFO] = { haddress: '渡口街1号' }
  await failed.tap('重新加载')
  expect(failed.text()).toContain('渡口街1号')
})
