/*
 * Plays both sides of a shared sale: one agent asks to take part, the owner agrees and signs, then
 * the first agent signs as well and the contract takes effect. The two have separate browser
 * contexts but one portal, through which each step of one becomes visible to the other. The order
 * matters, as each message names whose signature is still awaited.
 */
import { expect, type Page } from '@playwright/test'
import { front, startAs, test } from './client'

async function sign(page: Page) {
  await front(page).getByRole('button', { name: '在线签名' }).tap()
  const pad = front(page).getByLabel('签名', { exact: true })
  // The sheet has come up.
  await pad.hover()
  // The strokes are set as parts of the pad's size and so fit any screen. A pad of 300 by 200 at
  // (30, 500) is drawn on from (90, 620) over (180, 560) to (270, 640).
  const { x, y, width, height } = (await pad.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  await page.mouse.move(x + width * 0.2, y + height * 0.6)
  await page.mouse.down()
  // Eight steps send eight moves, so the pad receives a line and not a single jump.
  await page.mouse.move(x + width * 0.5, y + height * 0.3, { steps: 8 })
  await page.mouse.move(x + width * 0.8, y + height * 0.7, { steps: 8 })
  await page.mouse.up()
  await front(page).getByRole('button', { name: '完成签名' }).tap()
}

test('a home that an agent shares is sold by two, whose contract both have signed', async ({ page, browser, baseURL }) => {
  await startAs(page, 34)
  await page.goto('/#/pagesG/my/esf_lianmai_house')
  await front(page).getByRole('searchbox').or(front(page).getByPlaceholder('输入楼盘名称/盘方姓名')).fill('陈思远')
  await page.keyboard.press('Enter')
  await front(page).getByRole('button', { name: '申请合作' }).first().tap()
  // The title is kept to find this very home again in the owner's list.
  const home = await front(page).locator('.home header b').first().innerText()
  await front(page).getByRole('button', { name: '申请合作' }).tap()
  await front(page).getByRole('button', { name: '立刻申请' }).tap()
  await expect(page.getByText('申请已提交，盘方确认后即可开始合作')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).tap()
  await expect(front(page).getByRole('button', { name: '待盘方确认' })).toBeVisible()

  // The second agent needs storage of its own for the login, but the same `baseURL`: it is the
  // portal of this test, where the request was made.
  const context = await browser.newContext({ baseURL, hasTouch: true, isMobile: true, viewport: { width: 375, height: 812 } })
  const owner = await context.newPage()
  await startAs(owner, 2)
  await owner.goto('/#/pagesG/my/esf_lianmai_list')
  // The list may hold other requests, so the row must name both the asking agent and the home.
  const row = front(owner).locator('article', { hasText: '蔡俊杰' }).filter({ hasText: home }).first()
  await row.getByRole('button', { name: '通过' }).tap()
  await owner.getByRole('button', { name: '确定' }).tap()
  await expect(row).toContainText('合作中')
  await row.locator('.picture-row').tap()
  await sign(owner)
  await expect(owner.getByText('签名成功，等待对方签名')).toBeVisible()
  await context.close()

  await page.goto('/#/pagesG/my/esf_lianmai_list')
  await front(page).locator('article', { hasText: '陈思远' }).filter({ hasText: '合作中' }).first().locator('.picture-row').tap()
  await expect(front(page).getByAltText('盘方签名')).toBeVisible()
  await sign(page)
  await expect(page.getByText('签名成功，协议已生效')).toBeVisible()
  await expect(front(page).getByAltText('客方签名')).toBeVisible()
})
