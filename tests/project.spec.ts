/*
 * Drives the pages of one project while one of their requests is held back. Each test holds the
 * request in a route handler until send is called, notes where the page stands, lets the answer
 * through and checks that the reading place hasn't moved. The handler has to be set before the
 * page is opened, or the request would already be gone.
 */
import { expect } from '@playwright/test'
import { startAs, test } from './client'

test('the bar of a project leads to its sections, and one that comes late doesn\'t push away what is read', async ({ page }) => {
  let send = () => {}
  const late = new Promise<void>(resolve => (send = resolve))
  await startAs(page)
  await page.route(/house\.php.*ac=agentuser/, async route => (await late, route.continue()))
  await page.goto('/#/pagesB/index/house_detail?hid=101')
  await expect(page.getByRole('heading', { name: '用户点评' })).toBeAttached()
  await page.locator('.page-scroll').evaluate(scroller => scroller.scrollTo(0, 600))

  const news = page.getByRole('heading', { name: '最新资讯' })
  await page.getByRole('tab', { name: '资讯' }).tap()
  await expect(page.getByRole('tab', { name: '资讯' })).toHaveAttribute('aria-selected', 'true')
  await expect(news).toBeInViewport()
  // Lets the scrolling begun by the tap come to rest, or a place measured midway would differ from
  // the later one anyway.
  await page.waitForTimeout(600)
  // A heading without a box gives NaN, which fails the comparison below, where a 0 could pass.
  const place = async () => (await news.boundingBox())?.y ?? NaN
  const before = await place()

  send()
  await expect(page.getByRole('heading', { name: '板块经纪人' })).toBeAttached()
  // Browsers scroll by whole pixels.
  expect(Math.abs((await place()) - before)).toBeLessThan(1)
  await page.getByRole('tab', { name: '走势' }).tap()
  await expect(page.getByRole('heading', { name: '房价走势' })).toBeInViewport()
})

test('the facts of a project open further down, and stay there when they come late', async ({ page }) => {
  let send = () => {}
  const late = new Promise<void>(resolve => (send = resolve))
  await startAs(page)
  await page.route(/house\.php.*ac=detail_info/, async route => (await late, route.continue()))
  await page.goto('/#/pagesB/index/house_info?hid=101&ac=scroll')
  const place = () => page.locator('.page-scroll').evaluate(scroller => scroller.scrollTop)
  await expect.poll(place).toBe(250)
  send()
  await expect(page.getByRole('heading', { name: '望江云璟楼盘概况' })).toBeAttached()
  // A shift may follow the heading by some frames, so the place is read again only after a pause.
  await page.waitForTimeout(300)
  expect(await place()).toBe(250)
})
