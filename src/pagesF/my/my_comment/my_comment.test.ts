import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

test('own comments bear the user\'s name and the kind of what they are about; received ones always say "视频"', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 5, nickname: '小满' })
  const comment = { nickname: '阿江', pubtime: '刚刚', comment: '不错', url: '/pagesB/index/house_detail?hid=1', typename: '楼盘', obj_title: '江畔' }
  const page = await openPage('/pagesF/my/my_comment', { '/user.php my_comment': { list: [comment], total_page: 1 } })
  await page.tap('我收到的')
  expect(page.all('article').map(row => row.textContent?.replaceAll(/\s/g, ''))).toEqual(['小满刚刚不错楼盘：江畔', '阿江刚刚不错视频：江畔'])
  await page.tap('视频：江畔')
  expect([page.address(), page.asked('/user.php my_comment').map(({ type }) => type)]).toEqual([comment.url, ['1', '2']])
})
