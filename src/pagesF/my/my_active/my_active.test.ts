import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

test('shows a cover for videos, a chip for a topic with a name, and says so at the end', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 5, nickname: '小满' })
  const list = [{ type: '4', title: '视频', url: '/pagesD/index/video_detail?id=1', topic: [] }, { type: 1, title: '照片', photo_list: ['/a.jpg', '/b.jpg'], topic: { name: '看房', url: '/pagesD/index/topic_detail?id=1' } }]
  const page = await openPage('/pagesF/my/my_active', { '/user.php my_active': { list, total_page: 1 } })
  expect([page.all('article').map(post => post.textContent?.includes('# ')), page.all('.upright-film').length, page.all('.photo-grid img').length]).toEqual([[false, true], 1, 2])

  await page.scrollToBottom()
  expect(page.text()).toContain('没有了...')
  await page.settle(1500)
  expect(page.text()).not.toContain('没有了...')
  expect(page.asked('/user.php my_active')).toHaveLength(1)
  await page.tap('播放视频')
  expect(page.address()).toBe('/pagesD/index/video_detail?id=1')
})
