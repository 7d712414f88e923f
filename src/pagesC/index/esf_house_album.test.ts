/*
 * Tests two pages that show pictures by category: the album of an estate and its floor plans. Both
 * first ask for the categories, pick one by the address, and then ask for its pictures. The shared
 * replies give both pages the same slides, so the differences seen come from the page and its
 * address. `current` reads the selected tab and the title with its count.
 */
import { expect, test } from 'vitest'
import type { phone } from '@/testing/phone'
import { openPage } from '@/testing/page'

const link = '/pagesC/index/esf_detail?id=1'
/**
 * The first slide has everything, with a link that needs a login; the second has neither link nor
 * area, to show what is left out then.
 */
const slides = [{ id: 5, big: 'a.jpg', desc: '大门', nickname: '小诺', url: link, needlogin: 1, units: '2室', areas: '80㎡' }, { id: 6, big: 'b.jpg', units: '3室', url: '' }]
const tabs = [{ name: '外观', total: 1, type: 'outside' }, { name: '园林', total: 2, type: 'garden' }]
const rooms = [{ name: '两室', total: 1, num: 2 }, { name: '三室', total: 2, num: 3 }]

const open = (address: string, replies: typeof phone.replies = {}) =>
  openPage(`/pagesC/index/${address}`, {
    '/esf.php house_album_cate': { data: tabs, rightBtn: { name: '电话咨询', phone: '' } },
    '/esf.php house_album_units': { data: rooms },
    '/esf.php house_album_list': slides,
    '/esf.php house_units_list': slides,
    ...replies,
  })
const current = (page: Awaited<ReturnType<typeof open>>) => [page.find('[aria-selected=true]')?.textContent, page.all('h1')[0]?.textContent]

test('the album opens at the category of its address, else at the first one; a picture may lead on after a login', async () => {
  const page = await open('esf_house_album?hid=334&hname=城市之光&cate=garden')
  expect([current(page), page.asked('/esf.php house_album_list')]).toEqual([['园林(2)', '小区相册(1/2)'], [expect.objectContaining({ hid: '334', cate: 'garden' })]])
  await page.tap('外观(1)')
  expect(page.asked('/esf.php house_album_list').at(-1)).toMatchObject({ cate: 'outside' })
  // The button for a call shows although its `phone` is empty.
  expect([page.text().includes('在售房源'), page.text().includes('电话咨询')]).toEqual([false, true])
  await page.tap('.album-slide button')
  // The link travels encoded in `backurl`, so that its own `?id=1` isn't taken for a part of the
  // login address.
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent(link)}`)

  // No category has the type `none`, so the first tab is taken.
  const other = await open('esf_house_album?hid=334&cate=none')
  expect(current(other)[0]).toBe('外观(1)')
})

test('the floor plans open at the one that is asked for, and lead to the homes of that plan', async () => {
  const page = await open('esf_house_units?hid=334&num=3&i=6')
  // `num=3` matches the category whose `num` is 3, not the third tab. `i=6` is the id of a slide,
  // here the second of two, hence 2/2.
  expect([current(page), page.asked('/esf.php house_units_list')]).toEqual([['三室(2)', '小区户型(2/2)'], [expect.objectContaining({ num: '3' })]])
  // Without an area that part of the caption goes, and without a link so does the way to the homes
  // on sale.
  expect(page.all('figcaption').map(one => one.textContent)).toEqual(['户型：2室　面积：80㎡查看该户型出售房源', '户型：3室'])
})

test('an album without categories says so and asks for no pictures', async () => {
  const page = await open('esf_house_units?hid=334', { '/esf.php house_album_units': { data: [] } })
  expect([page.text().includes('暂无照片'), page.asked('/esf.php house_units_list')]).toEqual([true, []])
})
