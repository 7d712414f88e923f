/*
 * Follows homes for rent from the filtered list to the detail page and its contact forms. The list
 * tests read the last request to see what the filter sends, and the rows to see how price and
 * publisher are worded. The detail tests vary single fields of the record and look for the
 * sections that come or go with them. A login and a list of two homes are set up before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { setStorage } from '@/platform/storage'
import { getStorageList } from '@/common/storage'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'

const home = { id: 20049, title: '朝南两室', rprice: 1500, unitsText: '2室1厅', area: 80, photoCount: 6, user_group: 5, is_rz: 1 }

beforeEach(() => {
  setStorage('loginUser', JSON.stringify({ uid: 7, phone: '13800000007' }))
  phone.replies['/cz.php list'] = { data: { list: [home, { ...home, id: 20050, rprice: 0, haveVideo: true, is_rz: 0 }], total_page: 1 } }
})

test('the filter sends the places of its options, each from its first choice on', async () => {
  const page = await openPage('/pagesC/index/cz_index?agent_id=2')
  const last = () => page.asked('/cz.php list').at(-1) ?? {}
  // Keeps only the filter fields that the last request really has, so a field that was not sent
  // differs from one sent as "0".
  const filtered = () => Object.fromEntries(['dist', 'price', 'units', 'htype', 'hdec', 'rtype', 'utype', 'order'].flatMap(name => (name in last() ? [[name, last()[name]]] : [])))
  const touch = async (...texts: string[]) => {
    // A chosen option becomes the label of its tab, so a text can stand on several buttons; the
    // last match is tapped. The second "1000-1500" below thus reopens the tab, which "不限" then
    // resets.
    for (const text of texts) await page.tap(page.all('button').findLast(button => button.textContent === text) ?? text)
  }
  expect([last().agent_id, filtered()]).toEqual(['2', {}])
  await touch('租金', '1000-1500', '1000-1500', '不限')
  expect([filtered(), page.find('租金')?.textContent]).toEqual([{ price: '0' }, '租金'])
  const all = { price: '0', htype: '0', rtype: '0', utype: '0', order: '0' }
  await touch('更多', '毛坯', '精装', '确定')
  // The decoration options keep their numbers although the empty first one is cut off: 毛坯 is 1 and
  // 精装 is 4. Confirming sends every group of the panel, untouched ones as "0".
  expect(filtered()).toEqual({ ...all, hdec: '1,4' })
  const { length } = page.asked('/cz.php list')
  await touch('更多', '重置')
  // Resetting makes no request; the list goes on with what was confirmed before.
  expect(page.asked('/cz.php list')).toHaveLength(length)
  await touch('区域', '更多')
  // With the district tab open, the tap on "更多" does not bring up its panel; that takes another
  // tap.
  expect(page.find('确定')).toBeNull()
  await touch('更多', '确定')
  expect(filtered()).toEqual({ ...all, hdec: '' })
})

test('a row tells who lets the home and for how much, and leads to it', async () => {
  const page = await openPage('/pagesC/index/cz_index')
  const [first, second] = page.all('.picture-row').map(row => row.textContent)
  // The second home has a video and shows no photo count. Its user_group is 5 like the first
  // one's, but without is_rz it counts as private, and a price of 0 gets no unit.
  expect([first, second]).toEqual([expect.stringMatching(/^6.*经纪人.*1500元\/月$/), expect.stringMatching(/^朝南.*个人.*0$/)])
  await page.tap(page.all('.row-link')[0]!)
  expect(page.address()).toBe('/pagesC/index/cz_detail?id=20049')
})

// Each row lists the words that the record must bring up and those it must not. For instance, 2,
// "0" and "" for the rooms read as "户型2室", with no "0厅".
test.each<[record: object, there: string[], absent: string[]]>([
  [{ rprice: '面议', unitsShi: 2, unitsTing: '0', unitsWei: '' }, ['面议', '户型2室'], ['元/月', '0厅']],
  [{ rprice: 0, district_name: '云溪区', address: '溪口街8号' }, ['租金', '云溪区 - 溪口街8号'], ['元/月', '位置及周边']],
  [{ rprice: 900, hid: 301, haddress: '滨江大道8号', hname: '江滨花园' }, ['900元/月', '位置及周边', '地址：滨江大道8号'], ['资质认证']],
  [{ user_group: 3, agentHouse: [{ id: 1 }] }, ['个人'], ['该经纪人其他房源', '资质认证']],
  [{ user_group: 5, is_rz: 1, agentHouse: [{ id: 1, title: '另一套', rprice: 800 }] }, ['资质认证', '该经纪人其他房源', '800元/月'], []],
])('a home with %o', async (record, there, absent) => {
  const page = await openPage('/pagesC/index/cz_detail?id=20049', { '/cz.php detail': { data: { title: '朝南两室', ...record } } })
  await page.settle(300)
  const text = page.text()
  for (const word of there) expect(text).toContain(word)
  for (const word of absent) expect(text).not.toContain(word)
  // Opening the page is enough to put the home into the history, by its id as a string.
  expect(getStorageList('usedhouse_history')).toEqual(['20049'])
})

test('a viewing, a report and a call name the home as one for rent', async () => {
  // With a known number the viewing is ordered at one tap, and no name is needed.
  phone.number = '13900000009'
  const page = await openPage('/pagesC/index/cz_detail?id=20049', { '/cz.php detail': { data: { title: '朝南两室', hid: 301, contact_phone: '13800000002' } }, '/esf.php orderLook': { status: 'success', message: '预约成功' } })
  await page.tap('约看房')
  expect(page.asked('/esf.php orderLook')).toEqual([expect.objectContaining({ ptype: '1', id: '20049', hid: '301', phone: '13900000009', username: '' })])
  await page.tap('打电话')
  expect(page.asked('/esf.php call')).toEqual([expect.objectContaining({ type: '1', id: '20049', hid: '301', phone: '13800000002' })])
  await page.tap('举报虚假')
  await page.tap('房源不存在')
  await page.type('请填写详细的举报理由', '打电话说早就租出去了')
  await page.type('请输入您的手机方便我们核实', '13800000007')
  await page.tap('举报')
  expect(page.asked('/esf.php reportHouse')).toEqual([expect.objectContaining({ ptype: '1', uhid: '20049', types: '1' })])
})
