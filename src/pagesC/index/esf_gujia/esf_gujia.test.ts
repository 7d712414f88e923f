/*
 * Walks an owner through the form that values a home and on to the report, with canned replies in
 * place of the server. The first test fills the form in the order in which it complains, so a
 * refusal is seen before its field is given, then compares the request that went out. The second
 * keeps the form open when no report came. The last opens the report page directly and checks
 * which parts go when their data is missing.
 */
import { beforeEach, expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const base = { titleDesc: '您的房子值多少', totalUser: 5, hfaceList: ['南', '北'], pdescList: [{ name: '毛坯', val: 1 }, { name: '精装', val: 3 }] }

// The form copies its phone from the stored user when it's set up, so the user must be stored
// before a page opens. Without it the phone check would refuse the submit.
beforeEach(() => {
  setStorage('loginUser', JSON.stringify({ uid: 7, phone: '13800000007' }))
  phone.replies['/esf.php gujia_base'] = base
})

test('a home is valued by what its owner says; a floor that was touched and cancelled doesn\'t count', async () => {
  const page = await openPage('/pagesC/index/esf_gujia', { '/esf.php gujia': { status: 'success', id: 49 } })
  await page.tap('小区名称')
  expect(page.address()).toBe('/pagesC/index/esf_house_choose?frms=gujia')
  appEvents.emit('house_list_choose', { hid: 334, hname: '城市之光' })
  await page.back()

  // Taps the submit button and gives back the newest toast, which is the first complaint that
  // still holds.
  const told = async () => (await page.tap('立即估价'), page.toasts().at(-1))
  expect(await told()).toBe('请填写建筑面积')
  await page.type('.form-card input', '98.555')
  expect(await told()).toBe('面积格式不正确')
  await page.type('.form-card input', '98.5')
  expect(await told()).toBe('请填写您收到的验证码')
  await page.type('请输入验证码', '123456')

  await page.tap('请选择楼层')
  await page.tap('12层')
  await page.tap('确定')
  // Floor 12 can't lie in a house of 11 floors, so the panel refuses it and stays open for a
  // second try with 12.
  await page.tap('共11层')
  await page.tap('确定')
  expect(page.toasts().slice(-2)).toEqual(['请选择楼层信息', '楼层选择错误'])
  await page.tap('共12层')
  await page.tap('确定')
  expect(page.text()).toContain('12层/共12层')
  await page.tap('12层/共12层')
  await page.tap('3层')
  await page.tap('取消')
  expect(page.text()).toContain('12层/共12层')

  await page.tap('毛坯')
  await page.tap('精装')
  await page.tap('立即估价')
  // What was never touched goes out with its start value: the layout indexes 0,0,0,0 stand for the
  // lowest counts 1|1|0|0, and `face` stays -1. Of the two decorations tapped, the last one
  // counts, so `pdesc` is 3.
  expect(page.asked('/esf.php gujia')).toEqual([expect.objectContaining({ uid: '7', hid: '334', hname: '城市之光', area: '98.5', units: '1|1|0|0', units_num: '1', face: '-1', floor: '12', total_floor: '12', pdesc: '3', phone: '13800000007', code: '123456' })])
  expect(page.address()).toBe('/pagesC/index/esf_gujia_result?id=49')
})

// In the second row the status is a success, yet there is no `id`, so there is no report to open
// and the message is told instead.
test.each([
  [{ status: 'error', message: '验证码错误' }, '验证码错误'],
  [{ status: 'success', message: '暂无行情' }, '暂无行情'],
  [noNetwork, '网络异常,请稍后重试!'],
])('an answer without a report (%o) keeps the form', async (reply, told) => {
  const page = await openPage('/pagesC/index/esf_gujia', { '/esf.php gujia': reply })
  await page.tap('小区名称')
  appEvents.emit('house_list_choose', { hid: 334, hname: '城市之光' })
  await page.back()
  await page.type('.form-card input', '98')
  await page.type('请输入验证码', '123456')
  await page.tap('立即估价')
  expect([page.toasts().at(-1), page.address()]).toEqual([told, '/pagesC/index/esf_gujia'])
  expect(page.text()).toContain('城市之光')
})

// In the second row lowest and highest total are both 80, so the upper end is left out. In the
// last, an average of 0 and a company without figures must not break the page, and the company
// isn't shown.
test.each<[report: object, there: string[], absent: string[]]>([
  [{ percent: 0 }, ['持平'], ['小区同户型挂牌', '本小区价格走势']],
  [{ percent: -1.5, sameUnits: { aver_price: 9000, min_total: 80, max_total: 80 } }, ['-1.5%', '80万~'], ['80万~80万']],
  [{ percent: 2, sameUnits: { aver_price: 9000, min_total: 80, max_total: 95 }, sameCompany: [{ company_name: '诺家不动产', percent: 60, aver_price: 88 }] }, ['2%', '80万~95万', '诺家不动产', '平均挂牌88万'], []],
  [{ sameUnits: { aver_price: 0 }, sameCompany: [{ company_name: '诺家不动产' }] }, ['100.4万'], ['诺家不动产']],
])('a report of %o', async (report, there, absent) => {
  const page = await openPage('/pagesC/index/esf_gujia_result?id=49', { '/esf.php gujia_info': { total_price: 100.4, hname: '城市之光', ...report } })
  for (const text of there) expect(page.text()).toContain(text)
  for (const text of absent) expect(page.text()).not.toContain(text)
})
