import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, ownPages, phone } from '@/testing/phone'

test('sends what the phone remembers of a kind, and blocks the page no longer than that takes', async () => {
  Object.assign(localStorage, { loginUser: '{"uid":5}', house_history: '[3,1,2]', video_history: '[7,8]', house_video_history: '[9]', units_history: 'broken' })
  const page = await openPage('/pagesF/my/my_record', { '/user.php my_history': noNetwork })
  expect([phone.loading, page.text().includes('没有相关浏览记录'), page.text().includes('重新加载')]).toEqual([undefined, false, true])

  phone.replies['/user.php my_history'] = [{ url: '/pagesB/index/house_detail?hid=3', title: '江畔' }]
  for (const title of ['新房', '视频', '户型']) await page.tap(title)
  expect(page.asked('/user.php my_history').map(({ type, ids, p }) => [type, ids, p])).toEqual([
    ['house', '3,1,2', '1'], ['house', '3,1,2', '1'], ['video', '7,8|9', '1'], ['units', '', '1'],
  ])
  ownPages.set('pagesB/index/house_detail', { render: () => '' })
  await page.tap('江畔')
  expect(page.address()).toBe('/pagesB/index/house_detail?hid=3')
})
