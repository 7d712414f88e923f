/*
 * Tests the list of estates with its filter bar. `open` returns the page with two readers: `bar`
 * gives the words on the tabs, `last` the newest request for the list. A test makes a choice, then
 * compares both, since the tab and the request have to tell the same. The last test makes sure
 * that the list doesn't depend on the filter's reply.
 */
import { expect, test } from 'vitest'
import { getStorageList } from '@/common/storage'
import { errorPage, phone, silence } from '@/testing/phone'
import { openPage } from '@/testing/page'

const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))
const base = { distList: options('不限', '临江区'), priceList: options('不限', '便宜'), ageList: options('不限', '新'), vrList: options('不限', '全景'), vrtextDef: '实景', orderList: options('默认', '均价') }
const estate = { hid: 334, hname: '城市之光', aver_price: 9940, distText: '云溪区', build_time: 2009, ecount: 2, zcount: 0 }

async function open(query = '', replies: typeof phone.replies = {}) {
  // The second estate has no year of building but has homes to let, so one reply covers both forms
  // of the row.
  const page = await openPage(`/pagesC/index/esf_house${query}`, { '/esf.php baseHouse': base, '/esf.php houseList': { list: [estate, { ...estate, build_time: '', zcount: 3 }], total_page: 1 }, ...replies })
  const bar = () => page.all('.tabs button').map(tab => tab.textContent).join(' ')
  return { page, bar, last: () => page.asked('/esf.php houseList').at(-1) }
}

// A missing year takes its separator along, and a count of 0 homes to let isn't mentioned. In the
// expected bar, the space at the end comes from a last tab without text.
test('lists estates by words, each of which leads to its page', async () => {
  const { page, last, bar } = await open('?keys=云溪&frm=menu')
  expect([last(), bar()]).toEqual([expect.objectContaining({ keys: '云溪', dtype: '1', dist: '0', p: '1' }), '区域 均价 房龄 实景 '])
  // The search words belong to the remembered address; `frm` is dropped from it.
  expect(getStorageList('url_history')).toEqual(['/pagesC/index/esf_house?keys=云溪'])
  expect(page.all('.picture-row').map(row => row.textContent)).toEqual([expect.stringContaining('云溪区 | 2009年建成在售2套'), expect.stringContaining('云溪区在售2套　在租3套')])
  await page.tap(page.all('.row-link')[0]!)
  expect(page.address()).toBe('/pagesC/index/esf_house_detail?hid=334')
})

test('a typed price and a ready-made one exclude each other; the first option gives a tab its own word back', async () => {
  const { page, last, bar } = await open()
  const choose = async (...texts: string[]) => {
    // After a choice the tab bears the same word as its option, such as 便宜. The last button with
    // that text is taken, so that an open panel's option wins over the tab.
    for (const text of texts) await page.tap(page.all('button').findLast(button => button.textContent === text) ?? text)
  }
  const type = async (min: string, max: string) => {
    await page.type('最低均价/元', min)
    await page.type('最高均价/元', max)
    await page.enter('最高均价/元')
  }
  await choose('均价', '便宜')
  expect(last()).toMatchObject({ price: '1', minPrice: '', maxPrice: '' })
  await choose('便宜')
  // 999 lies below the least price of 1000, and 5000 to 4000 runs backwards; both are refused with
  // a toast. Equal ends, 5000 to 5000, are a valid range.
  await type('999', '5000')
  await type('5000', '4000')
  expect(page.toasts()).toEqual(['均价范围为1000-30000元', '请输入正确的均价区间'])
  await type('5000', '5000')
  expect([last(), bar()]).toEqual([expect.objectContaining({ price: '', minPrice: '5000', maxPrice: '5000' }), '区域 5000-5000元 房龄 实景 '])
  // Picking 便宜 has to clear the typed range, just as typing cleared the ready-made price before.
  await choose('5000-5000元', '便宜', '实景', '全景')
  expect([last(), bar()]).toEqual([expect.objectContaining({ price: '1', minPrice: '', vr: '1' }), '区域 便宜 房龄 全景 '])
  // The first option puts 实景 back on the tab, the word from `vrtextDef`, instead of its own name
  // 不限.
  await choose('全景', '不限')
  expect(bar()).toBe('区域 便宜 房龄 实景 ')
})

// A failed filter is passed over at once, a silent one after at most 1000 ms. The list is asked
// for once in either case, and the bar lacks the 实景 tab, whose word comes with the reply.
test.each([['fails', errorPage, 0], ['stays away', silence, 1000]])('estates come also when the filter %s', async (_, answer, ms) => {
  const { page, bar } = await open('', { '/esf.php baseHouse': answer })
  await page.settle(ms)
  expect([page.asked('/esf.php houseList').length, bar()]).toEqual([1, '区域 均价 房龄 '])
})
