/*
 * Opens the launch guide and the launch ad with played replies, and follows the page address to
 * see when each gives way to the home tab. The timings rest on `useStart`: its limit of 5 seconds
 * for an answer, and a `goOn` that does nothing once the user has gone on or a link has opened
 * something above. Several checks come in pairs, 100 ms before a moment and exactly at it, so that
 * going on too early fails as well as going on too late.
 */
import { beforeEach, expect, test } from 'vitest'
import { openFromOutside } from '@/frame/outside'
import { push } from '@/frame/stack'
import { getStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { errorPage, noNetwork, ownPages, silence } from '@/testing/phone'

const HOME = '/pages/index/index'
const AD = '/pages/index/startad'
const GUIDE = '/pages/index/startup'
const HOUSE = '/pagesB/index/house_detail?hid=3'

const slides = [{ img: '/1.svg', url: HOUSE }, { img: '/2.svg', url: '' }, { img: '/3.svg', url: '' }]
const guide = (fields: object = {}) => openPage(GUIDE, { '/indexs.php startup': { list: slides, jumpover: '跳过', experience: '进入', autotime: 0, lasttime: 0, ...fields } })
/**
 * `autotime` counts seconds here, while the guide's `autotime` and `lasttime` count milliseconds:
 * 3 ends the ad after 3000 ms, as 3000 ends the guide.
 */
const ad = (fields: object = {}) => openPage(AD, { '/indexs.php startad': { adshow: 1, img: '/ad.svg', url: HOUSE, autotime: 3, jumpover: '跳过广告', experience: '立即进入', ...fields } })

beforeEach(() => {
  for (const route of ['pages/index/index', 'pagesB/index/house_detail', 'pagesD/index/news_detail']) ownPages.set(route, { render: () => route })
})

async function swipeTo(page: Awaited<ReturnType<typeof guide>>, index: number) {
  const frame = page.find('.swipe-pages')!
  // The frame gets a width to measure the scroll position against: index 2 means a `scrollLeft` of
  // 750 in a frame 375 wide, which is the last of the three slides.
  frame.getBoundingClientRect = () => new DOMRect(0, 0, 375, 600)
  frame.scrollLeft = index * 375
  frame.dispatchEvent(new Event('scrollend'))
  await page.settle()
}

test.each([
  ['no slides', { list: [] }],
  ['no list', {}],
  ['no network', noNetwork],
  ['an error page', errorPage],
])('the guide ends at once with %s, and is never shown again', async (_, reply) => {
  const page = await openPage(GUIDE, { '/indexs.php startup': reply })
  expect([page.address(), getStorage('startupFlag')]).toEqual([HOME, 'true'])
})

test.each([[GUIDE, '/indexs.php startup'], [AD, '/indexs.php startad']])('%s waits 5 seconds for its answer', async (address, operation) => {
  const page = await openPage(address, { [operation]: silence })
  await page.settle(4900)
  expect(page.address()).toBe(address)
  await page.settle(100)
  expect(page.address()).toBe(HOME)
})

test('the guide can be skipped, and on its last slide entered', async () => {
  const page = await guide()
  expect([page.find('跳过'), page.find('进入')]).toEqual([expect.anything(), null])
  await swipeTo(page, 2)
  // Reaching the last slide doesn't set the flag yet; it is set on the way out.
  expect([page.find('跳过'), getStorage('startupFlag')]).toEqual([null, ''])
  await page.tap('进入')
  expect([page.address(), getStorage('startupFlag')]).toEqual([HOME, 'true'])
})

test('the guide ends by itself some time after its last slide has been reached', async () => {
  const page = await guide({ lasttime: 3000 })
  await swipeTo(page, 2)
  await page.settle(2900)
  expect(page.address()).toBe(GUIDE)
  await page.settle(100)
  expect(page.address()).toBe(HOME)
})

test("the guide's time also closes a page opened from a slide, but not one that a link has opened", async () => {
  const page = await guide({ autotime: 8000 })
  await page.tap('.slides button')
  expect(page.address()).toBe(HOUSE)
  // `goHome` switches through `anywhere`, so it also leaves the house page that lies above the
  // guide.
  await page.settle(8000)
  expect(page.address()).toBe(HOME)

  await guide({ autotime: 8000 })
  await page.tap('.slides button')
  // Now `isLeft` holds for the guide, so `goOn` does nothing when the 8 seconds run out within
  // these 9.
  openFromOutside(() => push('/pagesD/index/news_detail?id=7'))
  await page.settle(9000)
  expect(page.address()).toBe('/pagesD/index/news_detail?id=7')
})

test.each([
  ['no ad', { adshow: 0 }],
  ['no picture', { img: '' }],
])('the launch ad goes on at once with %s', async (_, fields) => expect((await ad(fields)).address()).toBe(HOME))

test('the launch ad stays for its seconds, or until it is touched when it has none', async () => {
  const page = await ad()
  await page.settle(2900)
  expect(page.address()).toBe(AD)
  await page.settle(100)
  expect(page.address()).toBe(HOME)

  await ad({ autotime: 0 })
  // `goOnIn` sets no timer for 0, so even a minute changes nothing.
  await page.settle(60_000)
  expect(page.address()).toBe(AD)
  await page.tap('跳过广告')
  expect(page.address()).toBe(HOME)
})

test('the page of the launch ad stays open, and leads back to the home', async () => {
  const page = await ad()
  await page.tap('查看广告')
  // Ten seconds are well past the ad's 3: a `goOn` that still took effect would close the house
  // page.
  await page.settle(10_000)
  expect(page.address()).toBe(HOUSE)
  await page.back()
  expect(page.address()).toBe(HOME)

  for (const url of ['', '/pages/index/find', '/pages/index/gone']) {
    await ad({ url })
    await page.tap('立即进入')
    expect(page.address()).toBe(HOME)
  }
})

test('a page that a link has opened above the launch ad stays open', async () => {
  const page = await ad()
  openFromOutside(() => push(HOUSE))
  await page.settle(10_000)
  expect(page.address()).toBe(HOUSE)
})
