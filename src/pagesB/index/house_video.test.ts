/*
 * Opens the page with one video of each type, 1 to 3, and checks that a like reports a different
 * kind of object for each. Opening the share menu is itself recorded as a visit, and going back
 * removes the dialog but leaves the page.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

test('each kind of video is liked as what it is; the share is recorded when its menu opens, and the back key closes that', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  const page = await openPage('/pagesB/index/house_video?hid=101', {
    '/house.php detail_video_lists': { list: [1, 2, 3].map(type => ({ type, id: 7, title: `视频${type}`, supportCount: 1 })), total_page: 1 },
  })
  // All three videos have id 7, so only obj_type can tell the likes apart.
  for (const button of page.all('[aria-label="点赞"]')) await page.tap(button)
  expect(page.asked('/comActive.php doSupport').map(({ obj_type }) => obj_type)).toEqual(['article_video', 'user_content', 'user_live'])

  await page.tap('分享')
  expect(page.asked('/visits.php setAction').at(-1)).toMatchObject({ act_type: 'share', hid: '101' })
  expect(page.find('[role=dialog]')).toBeTruthy()
  await page.back()
  await page.settle(300)
  expect([page.find('[role=dialog]'), page.text().includes('视频1')]).toEqual([null, true])
})
