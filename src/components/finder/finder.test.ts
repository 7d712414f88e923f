/*
 * Drives the house finding form as a visitor would: each test opens the page with a prepared
 * answer to base_info, types and taps, then reads the fields, requests, toasts or address that
 * follow. A stored login has to be there before the page opens, because the number it holds
 * decides whether a code is asked for.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { errorPage, phone } from '@/testing/phone'

const ROUTE = '/pagesA/index/house_find'
const OWN = '13800000001'
/**
 * A value is the place in the list, so "三居" is 2 among the units, and "不限" is 0 and starts out
 * checked.
 */
const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))
const base = {
  area: options('不限', '临江区', '东湖新区', '高铁新城', '老码头片区', '北渡新城'),
  units: options('不限', '两居', '三居'),
  special: options('不限', '地铁口'),
  budget: options('不限', '80万以下', '80-120万'),
  house_find_login: 0,
}

/**
 * An empty `own` stores no login, so the page opens as for a stranger.
 */
const open = (own = OWN, reply: object = base, query = '') => {
  if (own) localStorage.loginUser = JSON.stringify({ uid: 7, phone: own })
  return openPage(`${ROUTE}${query}`, { '/house_find.php base_info': reply })
}

// The texts of `typed` go into the same field one after the other. The third row shows that the
// code field goes away again once the own number is back.
test.each([
  ['the own number, as it stands', OWN, [], false],
  ['another number', OWN, ['13800000002'], true],
  ['the own number again', OWN, ['13800000002', OWN], false],
  ['no number', OWN, [''], true],
  ['nobody is logged in', '', [OWN], true],
])('asks for a code: %s', async (_, own, typed, asks) => {
  const page = await open(own)
  for (const text of typed) await page.type('请输入手机号', text)
  expect(page.find('[placeholder="请输入验证码"]') !== null).toBe(asks)
})

test('sends what was chosen, and shows what there is', async () => {
  const page = await open()
  // Units add up while a budget replaces the one before: tapping 1 and 2 of each gives units "1,2"
  // but budget "2". Area and special are left untouched and go out as "0".
  for (const name of ['两居', '三居', '80万以下', '80-120万']) await page.tap(name)
  await page.type('请输入手机号', '13800000002')
  await page.type('请输入验证码', '123456')
  await page.tap('已选好')

  const criteria = { price: '4000-20000', area: '0', units: '1,2', special: '0', budget: '2' }
  expect(page.asked('/house_find.php find_save')).toMatchObject([{ ...criteria, uid: '7', phone: '13800000002', ctype: '1', type: '', code: '123456' }])
  const [action] = page.asked('/visits.php setAction')
  expect(action).toMatchObject({ act_type: 'housefind', hid: '0', obj_type: '', obj_id: '0' })
  expect(JSON.parse(String(action?.obj_content))).toEqual(criteria)
  expect(page.address()).toBe('/pages/index/house_find_result?price=4000-20000&area=0&units=1,2&special=0&budget=2&ctype=1')
})

test('the ends of the price range meet, but don\'t pass each other', async () => {
  const page = await open()
  await page.type('最高单价', '9000')
  // The upper end is already 9000, so a lower end of 12000 is held at 9000.
  await page.type('最低单价', '12000')
  expect(page.text()).toContain('9000 - 9000元/平米')
})

test('sends a code to a proper number only', async () => {
  const page = await open('')
  await page.type('请输入手机号', '138')
  await page.tap('获取验证码')
  expect([page.toasts(), page.asked('/indexs.php sendSmsCode')]).toEqual([['请填写正确的手机号码'], []])
  await page.type('请输入手机号', OWN)
  await page.tap('获取验证码')
  expect(page.asked('/indexs.php sendSmsCode')).toMatchObject([{ phone: OWN, send_type: 'app_house_find' }])
})

test('asks for the login first where it is needed, and comes back to the form as it was filled in', async () => {
  const page = await open('', { ...base, house_find_login: 1 }, '?ctype=2')
  await page.tap('两居')
  await page.tap('已选好')
  expect(phone.questions).toMatchObject([{ title: '提示', content: '登录之后获取精准推荐,是否立即登录?' }])
  expect(page.address()).toBe(`/pagesF/my/login?gourl=${encodeURIComponent(`${ROUTE}?ctype=2`)}`)

  // The form was never opened anew, so units "1" can only come from the tap before the login. The
  // phone was not typed at all and comes from the login. A single request also shows that the
  // first tap sent none.
  handleLogin({ uid: 7, phone: OWN }, '', `${ROUTE}?ctype=2`)
  await page.settle()
  await page.tap('已选好')
  expect(page.asked('/house_find.php find_save')).toMatchObject([{ phone: OWN, units: '1' }])
})

// The last column counts the requests: 0 where the form itself stops the input, 1 where the answer
// is what fails. Rows with the own number need no code.
test.each([
  ['a wrong number', '12', '', undefined, ['请填写正确的手机号码'], 0],
  ['a short code', '13800000002', '12345', undefined, ['请填写您收到的验证码'], 0],
  ['a refusal', OWN, '', { status: 'error', message: '提交太频繁' }, ['提交太频繁'], 1],
  ['an error page', OWN, '', errorPage, ['网络异常,请稍后重试!'], 1],
  ['an answer that tells nothing', OWN, '', {}, ['系统错误,请稍后重试'], 1],
])('stays with %s', async (_, number, code, answer, toasts, sent) => {
  const page = await open()
  phone.replies['/house_find.php find_save'] = answer
  await page.type('请输入手机号', number)
  if (code) await page.type('请输入验证码', code)
  await page.tap('已选好')
  expect([page.toasts(), page.asked('/house_find.php find_save').length, page.address()]).toEqual([toasts, sent, ROUTE])
})

test('the districts: several are cut short, "取消" takes all of them away', async () => {
  const page = await open()
  const field = () => page.find('.field')?.textContent
  await page.tap('.field')
  for (const { name } of base.area.slice(1)) await page.tap(name)
  await page.tap('确定')
  // The full text has 24 characters; 18 of them are kept before the dots.
  expect(field()).toBe('临江区、东湖新区、高铁新城、老码头片...')

  await page.tap('.field')
  await page.tap('临江区')
  await page.tap('取消')
  expect(field()).toBe('不限')
  await page.tap('已选好')
  expect(page.asked('/house_find.php find_save')).toMatchObject([{ area: '0' }])
})
