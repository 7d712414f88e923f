/*
 * Checks that a link inside the note's HTML leads nowhere: after a tap the address is the same.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

test('a touch in the note opens nothing', async () => {
  const page = await openPage('/pagesB/index/house_notes?hid=101&id=1', { '/house_notes.php info': { content: '<p><a href="/pagesB/index/house_kft?hid=101">看房团</a></p>' } })
  await page.tap('看房团')
  expect(page.address()).toBe('/pagesB/index/house_notes?hid=101&id=1')
})
