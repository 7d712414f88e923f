/*
 * Opens the list of homes for sale with prepared replies and checks how the address, the filter
 * bar, the request for homes and the search line depend on each other. One reply brings the
 * choices for the filter, another the homes. Most tests touch buttons by their text and then
 * compare the parameters of the last request, or of all of them where it matters that none was
 * sent needlessly. Zeros and empty strings in those parameters mean that nothing is chosen.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'
import { handleLogin } from '@/common/login'
import { getStorageList } from '@/common/storage'

/**
 * The value is the place in the list, and the first entry is the one that is checked.
 */
const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))
/**
 * The empty name takes the value 0 and is cut off again, so chips count from 1 and none is
 * checked: "急售" is 1, "独家" is 2.
 */
const chips = (...names: string[]) => options('', ...names).slice(1)
const base = {
  navBarTitle: '二手房',
  hotSearchKeys: [{ skeys: '江滨花园', url: '/pagesC/index/esf_house_detail?hid=301' }],
  distList: options('不限', '临江区'),
  unitsList: options('不限', '两室', '三室'),
  schoolType: [{ name: '小学', data: options('不限', '诺城实验小学', '江畔小学') }, { name: '中学', data: options('不限', '云溪中学') }],
  featureList: chips('急售', '独家'),
  areaList: chips('50㎡以下', '50-70㎡'),
  labelList: chips('近学校', '新上'),
}
const row = { title: '带院子', url: '/pagesC/index/esf_detail?id=1', price: 0, area: 98, aver_price_desc: { show: true, text: '比均价低', percent: '6%' } }
const replies = { '/esf2025.php list_base': base, '/esf2025.php list_data': { list: [row], total_page: 1 } }
const open = (query = '', more = {}) => openPage(`/pagesC/index/esf_index${query}`, { ...replies, ...more })

/**
 * The query that the page writes into its address when nothing narrows the list.
 */
const none = 'agent_id=0&hid=0&units_num=0&units_id=0&ldid=0'

// Each row gives the query, the address it becomes, the parameters asked for and the first five
// tabs. A `hid` without its `hname` is dropped to 0. A feature of 9, which no chip has, stays in
// the address but is asked for as an empty string, and its tab keeps the plain name.
test.each([
  ['', none, { keys: '', hid: '0' }, ['区域', '总价', '户型', '学区', '更多']],
  ['?hid=12&hname=江滨花园', 'keys=江滨花园&agent_id=0&hid=12&hname=江滨花园&units_num=0&units_id=0&ldid=0', { keys: '江滨花园', hid: '12', hname: '江滨花园' }, ['区域', '总价', '户型', '学区', '更多']],
  ['?hid=12', none, { hid: '0', hname: '' }, ['区域', '总价', '户型', '学区', '更多']],
  [`?${none}`, none, { units_num: '0' }, ['区域', '总价', '户型', '学区', '更多']],
  ['?units_num=3&feature=2', 'agent_id=0&hid=0&units_num=3&units_id=0&ldid=0&feature=2', { units_num: '3', units: '0', feature: '2' }, ['区域', '总价', '三室', '学区', '独家']],
  ['?units_num=11&feature=9', 'agent_id=0&hid=0&units_num=11&units_id=0&ldid=0&feature=9', { units_num: '11', feature: '' }, ['区域', '总价', '室', '学区', '更多']],
])('opened with "%s"', async (query, address, asked, bar) => {
  const page = await open(query)
  expect([page.address(), getStorageList('url_history').at(-1)]).toEqual([`/pagesC/index/esf_index?${address}`, `/pagesC/index/esf_index?${address}`])
  // Matching against an array of one also proves that opening the page asks for homes just once.
  expect(page.asked('/esf2025.php list_data')).toMatchObject([{ p: '1', dtype: '1', ...asked }])
  expect(page.all('.tabs button').map(tab => tab.textContent).slice(0, 5)).toEqual(bar)
})

test('the feature that an address asks for is named until another one takes its place', async () => {
  const page = await open('?feature=2')
  // The first button named "独家" is the tab, which carries the name of the feature from the
  // address; touching it opens the choices.
  for (const text of ['独家', '急售', '确定']) await page.tap(page.all('button').find(button => button.textContent === text)!)
  expect(page.all('.tabs button').map(tab => tab.textContent)[4]).toBe('多选')
  // A feature replaces the one before, so 1 is sent alone and not beside the 2 of the address.
  expect(page.asked('/esf2025.php list_data').at(-1)).toMatchObject({ feature: '1' })
})

// Touches are separated by spaces. A tab cuts a name after four characters, so "诺城实验小学" becomes
// "诺城实验." while "江畔小学" fits. Going over to "中学" asks for nothing by itself, so the last request
// still has school 2; the next search sends 0, unless one goes back to "小学" first, which brings
// the 2 back. Of two features the later one counts, whereas areas add up to "1,2".
test.each<[touches: string, tab: string, asked: object]>([
  ['户型 两室 三室 确定', '户型(2)', { units: '1,2' }],
  ['学区 诺城实验小学', '诺城实验.', { school: '1' }],
  ['学区 江畔小学 江畔小学 中学', '学区', { school: '2' }],
  ['学区 江畔小学 江畔小学 中学 学区 近学校', '学区', { school: '0', label: '1' }],
  ['学区 江畔小学 江畔小学 中学 小学 学区 近学校', '江畔小学', { school: '2', label: '1' }],
  ['更多 急售 独家 50㎡以下 50-70㎡ 确定', '多选', { feature: '2', areas: '1,2' }],
  ['更多 急售 确定 多选 急售 确定', '多选', { feature: '' }],
  ['更多 急售 确定 多选 重置', '更多', { feature: '' }],
  ['近学校 近学校', '更多', { label: '' }],
])('the filter after %s', async (touches, tab, asked) => {
  const page = await open()
  // The same word can stand on a tab and among the choices, so the last button that reads exactly
  // so is taken; where there is none, the text itself is looked for.
  for (const text of touches.split(' ')) await page.tap(page.all('button').findLast(button => button.textContent === text) ?? text)
  expect(page.all('.tabs button').map(one => one.textContent)).toContain(tab)
  expect(page.asked('/esf2025.php list_data').at(-1)).toMatchObject(asked)
})

test('"更多" also tells of what the portal has chosen by itself', async () => {
  const page = await open('', { '/esf2025.php list_base': { ...base, areaList: [{ name: '50㎡以下', value: 1, checked: true }] } })
  // What comes checked in the base reply is part of the very first request.
  expect([page.asked('/esf2025.php list_data')[0]?.areas, page.all('.tabs button').map(tab => tab.textContent)[4]]).toEqual(['1', '多选'])
})

test('the rooms of the address count until the user chooses some', async () => {
  const page = await open('?units_num=3')
  await page.tap('近学校')
  // "三室" is by now the name of the tab for rooms, as "两室" is after the choice, so these touches
  // open it.
  await page.tap('三室')
  await page.tap('两室')
  await page.tap('确定')
  await page.tap('两室')
  await page.tap('重置')
  // Another filter keeps the 3 of the address. The user's own choice sets `units_num` to 0 and
  // sends `units` instead, and a reset leaves both at 0 without going back to the 3.
  expect(page.asked('/esf2025.php list_data').map(({ units_num, units }) => [units_num, units])).toEqual([['3', '0'], ['3', '0'], ['0', '1'], ['0', '0']])
})

test('without a login nobody reads how a price compares; without its base reply the page still lists homes', async () => {
  const page = await open('', { '/esf2025.php list_base': noNetwork })
  // A price of 0 is shown as "面议".
  expect(page.text()).toContain('带院子面议98㎡')
  // The reply is put in place before the retry, which must then bring the filter without the page
  // being opened again.
  page.phone.replies['/esf2025.php list_base'] = base
  await page.tap('加载失败，点击重试')
  expect(page.find('近学校')).not.toBeNull()
  expect(page.find('登录后可查看')).not.toBeNull()
  await page.tap('比均价低')
  expect(page.phone.questions).toMatchObject([{ content: '登录之后可查看,是否立即登录?' }])
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent(`/pagesC/index/esf_index?${none}`)}`)
})

test('whoever logs in to read how a price compares finds the list as narrowed as before', async () => {
  const page = await open()
  for (const text of ['近学校', '比均价低']) await page.tap(text)
  handleLogin({ uid: 2 }, `/pagesC/index/esf_index?${none}`)
  await page.settle()
  // Two requests in all: the login lifts the veil from the comparison without asking for the homes
  // again, so the label stays chosen.
  expect([page.find('登录后可查看'), page.asked('/esf2025.php list_data').map(({ label }) => label)]).toEqual([null, ['', '1']])
})

test('the search line stays a field as long as one types; the hot words come back when it is left empty', async () => {
  const page = await open('?keys=江')
  const field = () => page.find('input')
  // Focus events are sent by hand and must bubble to reach a listener further up.
  const turn = async (event: string) => (field()?.dispatchEvent(new FocusEvent(event, { bubbles: true })), page.settle())
  await turn('focusin')
  await page.type('请输入关键字', '')
  // Emptied but still in use, the field must not give way to the hot words, or typing would break
  // off.
  expect(field()).not.toBeNull()
  await page.type('请输入关键字', '南山')
  await turn('focusout')
  expect(field()).toMatchObject({ value: '南山' })
  await turn('focusin')
  await page.type('请输入关键字', '')
  await turn('focusout')
  // Typing alone asks for nothing, so the request from the opening is still the only one.
  expect([page.asked('/esf2025.php list_data').length, field()]).toEqual([1, null])
  await page.tap('江滨花园')
  expect(page.address()).toBe('/pagesC/index/esf_house_detail?hid=301')
})
