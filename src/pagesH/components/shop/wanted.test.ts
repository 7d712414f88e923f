/*
 * Takes both kinds of ads from the empty form to the sent one, through the page as a user sees it.
 * The replies in `phone.replies` are set before the page opens and changed on the way, so that the
 * next press of the button meets another answer. What was sent is read back from `page.asked`.
 */
import { beforeEach, expect, test } from 'vitest'
import { setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const user = { uid: 2, nickname: '陈思远', phone: '13800000002' }
/**
 * Plates carry the district's number in `parentvalue`, so 版块12 exists twice, as 1-12 and 2-12.
 */
const plates = (district: string, parentvalue: number, ...values: number[]) => values.map(value => ({ name: `版块${value}`, value, parentname: district, parentvalue }))

beforeEach(() => {
  setStorage('loginUser', JSON.stringify(user))
  for (const kind of ['qiuzu', 'qiugou']) {
    phone.replies[`/shop.php pub_${kind}`] = {
      // The border between them runs through 12.
      districtItem: [{ name: '临江区', value: 1, childItem: plates('临江区', 1, 11, 12) }, { name: '云溪区', value: 2, checked: true, childItem: plates('云溪区', 2, 12, 21) }],
      operateTypeItem: [{ name: '餐饮', value: 5 }, { name: '服装', value: 6 }],
    }
  }
})

async function open(kind: 'qiuzu' | 'qiugou') {
  const page = await openPage(`/pagesH/index/shop_${kind}`)
  return {
    ...page,
    /** Fills a field in, or several. */
    async fill(fields: Record<string, string>) {
      for (const [hint, text] of Object.entries(fields)) await page.type(hint, text)
    },
    area: () => page.find('意向区域')?.parentElement?.textContent,
  }
}

// 云溪区 comes checked, which is why 版块21 can be tapped before a district is. The names are listed by
// district, not in the order of the taps. Taking out one entry of 版块12 takes out its twin as well,
// and 取消 keeps what is left.
test('plates are chosen district by district; one that lies in two of them goes with both', async () => {
  const page = await open('qiuzu')
  await page.tap('意向区域')
  await page.tap('版块21')
  await page.tap('临江区')
  await page.tap('版块12')
  expect(page.text()).toContain('临江区-版块12,云溪区-版块12,云溪区-版块21')
  await page.tap('去掉云溪区-版块12')
  await page.tap('取消')
  await page.settle(300)
  expect(page.area()).toBe('意向区域云溪区-版块21')
})

// The steps follow the order of the checks in `wrong`: filling in one field brings up the
// complaint about the next. A minimum without its maximum still counts as missing.
test.each([
  ['qiuzu', '租金', '租金', '请填写意向租金', 'saveQiuzu'],
  ['qiugou', '投资', '投资金额', '请填写投资金额', 'saveQiugou'],
] as const)('an ad (%s) is sent once it is whole, and the page leaves', async (kind, price, hint, priceless, act) => {
  const page = await open(kind)
  const told = async () => {
    await page.tap('立即提交')
    return page.toasts().at(-1)
  }
  expect([await told(), page.text().includes(`最低${price}`)]).toEqual(['请选择意向区域', true])
  await page.tap('意向区域')
  await page.tap('版块12')
  await page.tap('版块21')
  await page.tap('确定')
  expect(await told()).toBe('请选择经营行业')
  await page.tap('经营行业')
  await page.tap('餐饮')
  await page.tap('确定')
  await page.fill({ 请填写最小面积: '50' })
  expect(await told()).toBe('请填写意向面积')
  // The text "0" counts as filled in, so what is missing here is the highest price.
  await page.fill({ 请填写最大面积: '20', [`请填写最低${hint}`]: '0' })
  expect(await told()).toBe(priceless)
  await page.fill({ [`请填写最高${hint}`]: '9', 请填写联系人姓名: 'Chen' })
  expect(await told()).toBe('请填写姓名,2-4个中文')
  await page.fill({ 请填写联系人姓名: '欧阳思远山水', 补充说明: '一'.repeat(121) })
  expect(await told()).toBe('说明内容不得超过120字')
  await page.fill({ 补充说明: '临街' })
  phone.replies[`/shop.php ${act}`] = noNetwork
  expect(await told()).toBe('系统错误,请稍后重试')
  phone.replies[`/shop.php ${act}`] = { status: 'success', message: '已发布' }
  expect(await told()).toBe('已发布')
  await told()
  // The attempt without a network is cut off by `slice(1)`. One request remains although the
  // button was pressed again after the success, for the submission goes through once.
  expect(page.asked(`/shop.php ${act}`).slice(1)).toMatchObject([
    { district: '1,2', plate: '1-12,2-12,2-21', operate_type: '5', area_min: '50', area_max: '20', price_min: '0', price_max: '9', contact_name: '欧阳思远山水', contact_phone: user.phone, remark: '临街' },
  ])
  await page.settle(1500)
  expect(page.address()).not.toContain(kind)
})

test('whoever isn\'t logged in can fill it in; the login comes back to that', async () => {
  setStorage('loginUser', '')
  const page = await open('qiuzu')
  await page.fill({ 请填写最小面积: '50', 请填写联系人姓名: '王芳' })
  await page.tap('请登录后发布信息')
  expect([phone.questions.at(-1)?.content, page.address()]).toEqual(['请登录之后发布信息!', `/pagesF/my/login?backurl=${encodeURIComponent('/pagesH/index/shop_qiuzu')}`])
  const { handleLogin } = await import('@/common/login')
  handleLogin(user, '/pagesH/index/shop_qiuzu')
  await page.settle()
  // The login fills in just what was empty: the typed name 王芳 outlasts the nickname, while the
  // phone number comes from the user.
  expect([page.find('立即提交'), ...page.all('input').map(field => Reflect.get(field, 'value'))]).toEqual([expect.anything(), '50', '', '', '', '王芳', user.phone])
})
