/*
 * Opens the list of filmed homes with canned replies, then checks what the requests to
 * `videolists` carry and what the tabs and rows show. `open` gives each test the same filter lists
 * and the same two rows; the test taps, types or scrolls and reads the latest request. The paging
 * test swaps the reply after opening, so that its rows can shift between two pages.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'

/**
 * The position doubles as the value, and position 0 is the checked one. In `unitsList` 两室 gets 1
 * and 三室 gets 2, hence the `units: '1,2'` that is expected further down.
 */
const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))
const base = { distList: options('不限', '临江区'), priceList: options('不限', '50万以下'), unitsList: options('不限', '两室', '三室'), areaList: options('', '50㎡以下').slice(1) }
const row = { url: '/pagesC/index/esf_videos_detail?id=1', photo: '/1.svg', title: '带院子', unitsText: '两室', area: 98, price: 66 }

const open = (query = '') => openPage(`/pagesC/index/esf_videos_index${query}`, { '/esf.php baseList': base, '/esf.php videolists': { list: [row, { ...row, unitsText: '三室', price: 0 }], total_page: 1 } })

// An `hid` without `hname` is asked for as 0. A room number goes out as it came, even 12, for
// which the tab has no name and falls back to a bare 室.
test.each([
  ['', { keys: '', hid: '0', dtype: '1' }, '户型'],
  ['?hid=12&hname=江滨花园&keys=江滨花园', { keys: '江滨花园', hid: '12' }, '户型'],
  ['?hid=12', { keys: '', hid: '0' }, '户型'],
  ['?units_num=3', { units_num: '3' }, '三室'],
  ['?units_num=12', { units_num: '12' }, '室'],
])('opened with "%s"', async (query, asked, rooms) => {
  const page = await open(query)
  expect(page.asked('/esf.php videolists')).toMatchObject([{ p: '1', ...asked }])
  expect(page.all('.tabs button')[2]?.textContent).toBe(rooms)
  // The second row has price 0, so no separator may follow its area.
  expect([page.text().includes('两室 | 98㎡ | 66万'), page.text().includes('三室 | 98㎡ |')]).toEqual([true, false])
})

test('the rooms of the address go with "重置"', async () => {
  const page = await open('?units_num=3')
  await page.tap('三室')
  await page.tap('重置')
  expect(page.asked('/esf.php videolists').at(-1)).toMatchObject({ units_num: '0' })
})

test('a typed price range takes the place of the ready-made prices, and "更多" tells that it was used', async () => {
  const page = await open()
  await page.tap('总价')
  await page.type('最低总价/单位万元', '1.5')
  await page.type('最高总价/单位万元', '3')
  await page.tap('确定')
  expect(page.asked('/esf.php videolists').at(-1)).toMatchObject({ price: '', minPrice: '1.5', maxPrice: '3' })
  await page.tap('户型')
  await page.tap('两室')
  await page.tap('三室')
  await page.tap('确定')
  await page.tap('更多')
  await page.tap('确定')
  expect(page.all('.tabs button').map(tab => tab.textContent).slice(1, 4)).toEqual(['1.5-3万', '两室、三室', '多选'])
  expect(page.asked('/esf.php videolists').at(-1)).toMatchObject({ units: '1,2' })
})

test('a home that others push to the next page meanwhile stands there once', async () => {
  const film = (id: number, timediff: string) => ({ ...row, id, title: `院子${id}`, timediff })
  const page = await open()
  phone.replies['/esf.php videolists'] = ({ p }: { p: string }) => ({ list: p === '1' ? [film(1, '8分钟前'), film(2, '9分钟前')] : [film(2, '10分钟前'), film(3, '12分钟前')], total_page: 2 })
  // The reply was swapped after opening, so a choice in the filter is needed to get page 1 anew.
  // Page 2 then starts with film 2 again, which must not be listed twice.
  await page.tap('总价')
  await page.tap('不限')
  await page.scrollToBottom()
  expect(page.text().match(/院子\d/g)).toEqual(['院子1', '院子2', '院子3'])
})
