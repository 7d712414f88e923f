/*
 * Checks the list of new homes: its district filter, the way from there to the map, and above all
 * that nothing jumps while the list is narrowed, emptied or returned to. The position tests share
 * one pattern: they note the vertical position of a home or tab, cause the change, and compare.
 * Where a list has to be seen empty, its request is held back for 200 milliseconds. The closing
 * loop repeats this check for the tabs of four pages.
 */
import { expect } from '@playwright/test'
import { front, startAs, test } from './client'

test('from the new homes of one district to the map, and to a project on it', async ({ page }) => {
  await startAs(page)
  await page.goto('/#/pagesA/index/house_index')
  const top = front(page)
  const button = (name: string) => top.getByRole('button', { name, exact: true })
  const homes = top.locator('.picture-row')

  await button('区域').tap()
  await button('东湖新区').tap()
  // An empty list would satisfy the next check too, so one home of the district has to be visible
  // first.
  await expect(homes.filter({ hasText: '东湖新区' }).first()).toBeVisible()
  await expect(homes.filter({ hasNotText: '东湖新区' })).toHaveCount(0)

  // What stands above the list comes back, and with it the way to the map.
  await button('东湖新区').tap()
  await button('返回').tap()
  await button('地图找房').tap()
  await top.getByText('东湖新区').tap()
  await top.getByText('均价').first().tap()
  await expect(top.locator('.house-card')).toContainText('东湖新区')
  await top.getByRole('heading').tap()
  await expect.poll(() => page.url()).toMatch(/house_detail\?hid=\d+$/)
})

test('the home that is being read stays in its place when the menus above the list come back', async ({ page }) => {
  await startAs(page)
  await page.goto('/#/pagesA/index/house_index')
  const filter = page.getByRole('button', { name: '区域', exact: true })
  // The two taps open the filter and close it again, which leaves the bar pinned above the list.
  await filter.tap()
  await filter.tap()
  const home = page.locator('.picture-row').nth(6)
  await home.scrollIntoViewIfNeeded()
  const before = (await home.boundingBox())?.y

  // A finger that goes down from 300 to 320 asks for what lies above. The events are made by hand
  // and scroll nothing themselves, so a shift of the home could come only from the returning
  // menus.
  await page.locator('.hub').evaluate(hub => [300, 320].forEach((clientY, move) => {
    hub.dispatchEvent(Object.assign(new Event(move ? 'touchmove' : 'touchstart', { bubbles: true }), { touches: [{ clientY }] }))
  }))
  await expect(page.locator('.filter-bar')).not.toHaveClass(/pinned/)
  expect((await home.boundingBox())?.y).toBe(before)
})

test('whoever has narrowed the list and comes back from its first home finds that in its place', async ({ page }) => {
  await startAs(page)
  await page.goto('/#/pagesA/index/house_index')
  await page.getByRole('button', { name: '区域', exact: true }).tap()
  await page.getByRole('button', { name: '云溪区', exact: true }).tap()
  const home = page.locator('.hub .picture-row').first()
  await expect(home).toContainText('云溪区')
  const before = (await home.boundingBox())?.y

  // A second touch at once would be taken for the first one's second half.
  await page.waitForTimeout(350)
  await home.tap()
  await expect(page).toHaveURL(/house_detail/)
  await page.goBack()
  await expect(page.locator('.filter-bar')).not.toHaveClass(/sticky/)
  // The position is polled, since the page may still be putting the list and its scroll offset
  // back.
  await expect.poll(async () => (await home.boundingBox())?.y).toBe(before)

  // So do the homes with a label, though the list is empty until they come.
  await page.route(/ac=all/, route => setTimeout(() => void route.continue(), 200))
  await page.getByRole('button', { name: '精装修', exact: true }).tap()
  // Proves that the list really was empty for a moment. Without the delayed answer that state
  // could pass unseen.
  await expect(home).toBeHidden()
  await expect(home).toContainText('精装修')
  expect((await home.boundingBox())?.y).toBe(before)
})

for (const [address, name] of [['pagesA/index/house_rank', '住宅'], ['pagesI/1111/esf_list', '三室以上'], ['pagesC/index/esf_agent_shop?agent_id=2', '房源'], ['pagesD/index/video_index', '看房']] as const) {
  test(`whoever has scrolled to the tabs of ${address} and touches one keeps them in place, though the list is empty until the answer comes`, async ({ page }) => {
    await startAs(page)
    await page.goto(`/#/${address}`)
    const tab = page.getByRole('tab', { name })
    const first = front(page).getByRole('article').first()
    await expect(first).toBeVisible()
    // The page has come to rest.
    await tab.tap({ trial: true })
    // Scrolls the tab to 110 pixels below the top of the window, as far as the page allows: a tab
    // at 510 is moved by 400.
    await tab.evaluate(element => element.closest('.page-scroll')?.scrollBy(0, element.getBoundingClientRect().top - 110))
    const before = (await tab.boundingBox())?.y

    // The delay is set after the first list has loaded, so it holds back just the answer to the
    // tab.
    await page.route(/ac=(\w*list|index)/i, route => setTimeout(() => void route.continue(), 200))
    await tab.tap()
    await expect(first).toBeHidden()
    // Measured twice, while the list is empty and after it has filled, because a shorter page
    // could pull the tab down and a longer one could push it away.
    expect((await tab.boundingBox())?.y).toBe(before)
    await expect(first).toBeVisible()
    expect((await tab.boundingBox())?.y).toBe(before)
  })
}
