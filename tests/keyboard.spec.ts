/*
 * Drives dialogs, pages and filters with the keyboard and checks where the focus goes and where it
 * returns. The opening button is pressed by key, which focuses it first, so there is a known place
 * to return to. The last test leaves the focus aside and empties a search field while an input
 * method is still composing.
 */
import { expect, type Page } from '@playwright/test'
import { startAs, test } from './client'

/**
 * Gives the text of the focused element, or an empty string when there is none. For a container
 * this is the text of its whole content.
 */
const focused = (page: Page) => page.evaluate(() => document.activeElement?.textContent?.trim() ?? '')

test('a question takes the focus and keeps it from what it covers; Escape gives it back to the button', async ({ page }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesF/my/setting')
  await page.getByRole('button', { name: '退出当前账号' }).press('Enter')
  const question = page.getByRole('dialog', { name: '确定要退出当前账号吗?' })
  await expect(question).toBeVisible()
  await expect.poll(() => focused(page)).toBe('确定')
  const reached = new Set<string>()
  // Six steps are more than the two buttons need, so the focus has to go round inside the
  // question. The set keeps one copy of each text it meets.
  for (let step = 0; step < 6; step++) {
    await page.keyboard.press('Tab')
    reached.add(await focused(page))
  }
  // Long texts come from containers that hold the focus between the buttons and are dropped. An
  // empty text stays in the list and would fail the comparison, as would a short button name from
  // the page underneath.
  expect([...reached].filter(text => text.length < 10).sort()).toEqual(['取消', '确定'])
  await page.keyboard.press('Escape')
  await expect(question).toBeHidden()
  expect(await focused(page)).toBe('退出当前账号')
})

test('a page that opens takes the focus and has a name; the way back returns it', async ({ page }) => {
  await page.goto('/#/pagesF/my/setting')
  const link = page.getByRole('button', { name: '关于我们' })
  await link.press('Enter')
  await expect(page.getByRole('region', { name: '关于我们' }).locator('.page-scroll')).toBeFocused()
  await page.goBack()
  await expect(link).toBeFocused()
})

test('Escape closes an open filter, and leaves the page open', async ({ page }) => {
  await page.goto('/#/pagesA/index/house_index')
  const tab = page.locator('.filter-bar').getByRole('button', { name: '区域' })
  await tab.press('Enter')
  const panel = page.getByRole('dialog', { name: '区域' })
  await expect(panel).toBeFocused()
  // The first Escape closes the panel. The second meets no open panel and must not lead back to
  // the page before.
  for (let press = 0; press < 2; press++) await page.keyboard.press('Escape')
  await expect(panel).toBeHidden()
  await expect(tab).toBeFocused()
})

test('the cross empties a search, also of a word that the keyboard is still putting together', async ({ page }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesC/index/esf_pub_house')
  const field = page.getByRole('textbox', { name: '搜索小区' })
  await field.fill('江')
  const keyboard = await page.context().newCDPSession(page)
  // Filling a field commits its text at once, so the unfinished word is set through the DevTools
  // protocol. The caret stands after the four letters of "jing", and the field shows them behind
  // the committed character although the composition is still open.
  await keyboard.send('Input.imeSetComposition', { text: 'jing', selectionStart: 4, selectionEnd: 4 })
  await expect(field).toHaveValue('江jing')
  await page.getByRole('button', { name: '清空' }).tap()
  await expect(field).toHaveValue('')
})
