/*
 * Opens the publish tab as a whole page, with a menu from the portal and with none, and follows
 * taps to the address they lead to. phone.confirms decides how the question before the login is
 * answered.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, ownPages, phone } from '@/testing/phone'

vi.mock('@/platform/oneTap', () => ({ prepareOneTap: async () => false }))

test('an entry for members asks for the login first, and the login goes on to its page', async () => {
  const menuList = [{ name: '发布视频', url: '/pagesD/index/video_pub', badge: '新', login: 1, alert: '登录后发布' }]
  const page = await openPage('/pages/index/pub', { '/index2025.php pubs': { menuList } })
  expect(page.text()).toContain('新发布视频')
  phone.confirms = false
  await page.tap('发布视频')
  // Saying no leaves the user where they are.
  expect([phone.questions[0]?.content, page.address()]).toEqual(['登录后发布', '/pages/index/pub'])
  phone.confirms = true
  await page.tap('发布视频')
  // The address of the entry travels along as gourl, encoded.
  expect(page.address()).toBe('/pagesF/my/login?gourl=%2FpagesD%2Findex%2Fvideo_pub')

  await page.back()
  localStorage.loginUser = JSON.stringify({ uid: 5 })
  await page.tap('发布视频')
  expect(page.address()).toBe('/pagesD/index/video_pub')
})

test('without an answer the built-in menu stands; the log of visits leaves the menu out', async () => {
  const page = await openPage('/pages/index/pub', { '/index2025.php pubs': noNetwork })
  // Waits, so that a log of the visit sent with a delay would be seen too.
  await page.settle(2000)
  expect(page.asked('/visits.php setVisit')).toEqual([])
  ownPages.set('pagesD/index/ask_input', { render: () => '' })
  await page.tap('发布提问')
  expect(page.address()).toBe('/pagesD/index/ask_input')
})
