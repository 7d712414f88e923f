/*
 * Touches the like button three times and checks that the touch 100 ms after the first sends
 * nothing, while a later one does and shows the portal's refusal.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

test('the second half of a double touch is no second like, which the portal would refuse', async () => {
  localStorage.loginUser = '{"uid":7}'
  // A request already counts itself here, so the first succeeds and the second is refused.
  const page = await openPage('/pagesB/index/house_detail?hid=7', {
    '/house.php detail2026': { info: { hname: '云溪上院', house_dosupport: true } },
    '/house.php doSupport': () => (page.asked('/house.php doSupport').length > 1 ? { status: 'error', message: '您已经点过赞了' } : { status: 'success', support_total: 8 }),
  })
  await page.tap('点赞')
  await page.settle(100)
  await page.tap('点赞')
  expect([page.phone.questions, page.asked('/house.php doSupport').length]).toEqual([[], 1])
  await page.settle(500)
  await page.tap('点赞')
  expect(page.phone.questions).toEqual([expect.objectContaining({ content: '您已经点过赞了' })])
})
