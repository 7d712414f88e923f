/*
 * Checks the list of a project's events: folding of long ones, loading more by scrolling, and the
 * tabs by kind.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'

const TIME = '/house.php house_time'
const moment = (title: string) => ({ pubdate: '2026-05-01', title, notes: title, units: [] })
const cateItem = [{ name: '全部', val: 0, count: 3 }, { name: '工程进度', val: 4, count: 1 }]

test('long events unfold, and fold again when more come; a tab lists its own', async () => {
  // Heights are made up: 26.9 for an element whose text holds 长, 25.9 for others. That one pixel
  // decides which event gets a toggle.
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockImplementation(function (this: HTMLElement) {
    return this.textContent?.includes('长') ? 25.9 + 1 : 25.9
  })
  const page = await openPage('/pagesB/index/house_time?hid=101', {
    // The kind is looked at before the page number. Two pages in total let the scroll ask for the
    // second.
    [TIME]: ({ p, cid }: Record<string, unknown>) => ({ list: cid === '4' ? [moment('工地')] : p === '1' ? [moment('长'), moment('短')] : [moment('又一条')], total_page: 2, cateItem }),
  })
  const toggles = () => page.all('.more').map(({ textContent }) => textContent?.trim())
  expect(toggles()).toEqual(['全文'])
  await page.tap('全文')
  expect(toggles()).toEqual(['收起'])
  await page.scrollToBottom()
  expect(page.text()).toContain('又一条')
  expect(toggles()).toEqual(['全文'])

  await page.tap('工程进度(1)')
  expect(page.asked(TIME).at(-1)).toMatchObject({ cid: '4', p: '1' })
  expect(page.text()).not.toContain('又一条')
  expect(page.all('[aria-pressed="true"]').map(({ textContent }) => textContent)).toContain('工程进度(1)')
})
