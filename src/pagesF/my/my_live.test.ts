import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { ownPages, phone } from '@/testing/phone'

test('whoever comes back from a broadcast reads that it has ended', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 3 })
  const room = { id: 25, title: '工地进度', liveCss: 'liveing', liveStatusText: '直播中' }
  const page = await openPage('/pagesF/my/my_live', { '/user.php my_live': { list: [room], total_page: 1 } })
  ownPages.set('pagesF/my/livepush', { render: () => '' })
  expect([page.text().includes('直播中'), page.asked('/user.php my_live').length]).toEqual([true, 1])
  await page.tap('工地进度')
  phone.replies['/user.php my_live'] = { list: [{ ...room, liveCss: 'over', liveStatusText: '回放' }], total_page: 1 }
  await page.back()
  expect(page.all('.picture-row').map(row => row.textContent)).toEqual([expect.stringContaining('回放')])
})
