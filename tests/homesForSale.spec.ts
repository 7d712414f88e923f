/*
 * Checks the pages for homes on sale: the hub with its pinned filter, the map, and the look of a
 * tag on the detail page. A session is started before each test without a uid. Positions are
 * measured from bounding boxes, and those that change while the page scrolls are polled until they
 * settle.
 */
import { expect } from '@playwright/test'
import { front, startAs, test } from './client'

test.beforeEach(({ page }) => startAs(page))

test('the hub\'s filter goes up to the header, and stays there while its choices change the feed', async ({ page }) => {
  await page.goto('/#/pagesC/index/esf_home')
  const hub = front(page)
  const cards = hub.locator('.photo-card')
  const bar = hub.locator('.bar')
  // The bar is up when its top edge meets the bottom of the header. A header 88 high and a bar at
  // 88.3 differ by 0.3, which rounds to 0.
  const isUp = () => expect.poll(async () => Math.round(((await bar.boundingBox())?.y ?? 0) - ((await hub.locator('.home-header').boundingBox())?.height ?? 0))).toBe(0)
  // The first card has to start lower than the bar, which shows that a new choice brings the feed
  // back to its beginning instead of leaving the reader in the middle.
  const firstIsBelow = () => expect.poll(async () => ((await cards.first().boundingBox())?.y ?? 0) > ((await bar.boundingBox())?.y ?? 0)).toBe(true)

  await cards.first().scrollIntoViewIfNeeded()
  await hub.getByRole('button', { name: '总价', exact: true }).tap()
  await isUp()
  await hub.getByRole('button', { name: '80-100万' }).tap()
  await isUp()
  await firstIsBelow()

  // The ninth card lies far down the feed, so the next choice is made from a scrolled position.
  await cards.nth(8).scrollIntoViewIfNeeded()
  await hub.locator('[aria-pressed]', { hasText: '满五唯一' }).tap()
  await isUp()
  await firstIsBelow()

  await cards.filter({ hasText: '万' }).first().tap()
  await expect.poll(() => page.url()).toMatch(/esf_detail\?id=\d+$/)
  // Coming back from the detail page must restore the scroll position too, or the bar would stand
  // lower again.
  await page.goBack()
  await isUp()
})

test('the map leads from an area to an estate, and to a home for sale there', async ({ page }) => {
  await page.goto('/#/pagesC/index/esf_map')
  const map = front(page)
  await map.getByText('云溪区').tap()
  await map.locator('.house', { hasText: '套' }).first().tap()
  const panel = map.locator('.panel')
  await expect(panel.getByRole('heading')).toBeVisible()
  // The name is read while the panel is still in front, since the next tap leads away from the
  // map. It is then compared with the detail page.
  const name = await panel.getByRole('heading').innerText()
  await panel.locator('.picture-row').first().tap()
  await expect.poll(() => page.url()).toMatch(/esf_detail\?id=\d+$/)
  await expect(front(page)).toContainText(name)
})

test('the tier of a school stands in one line with its mark', async ({ page }) => {
  await page.goto('/#/pagesC/index/esf_detail?id=10007')
  const tier = front(page).locator('.tag', { hasText: '第1梯队' }).first()
  await tier.scrollIntoViewIfNeeded()
  // A mark that wrapped onto a second line would make the tag taller than 20 pixels. A tag without
  // a box fails here as well.
  expect((await tier.boundingBox())?.height).toBeLessThan(20)
})
