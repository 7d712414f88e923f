/*
 * Checks three pages on which users earn money: sharing things, liking comments and inviting
 * friends. A claim that wins shows a reward and makes the page ask for its figures again, and so
 * does one without an answer, while a refusal does not; the tests tell these apart by counting
 * requests. Sharing is mocked, so that its target and content can be read from the last call.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'

/**
 * It resolves to true, as for a share that went through, and is hoisted because the `vi.mock`
 * factory below uses it. The typed parameters give the recorded calls their types.
 */
const shareTo = vi.hoisted(() => vi.fn(async (_service: string, _content: object) => true))
vi.mock('@/platform/share', () => ({ shareTo }))

beforeEach(() => {
  // Clears the recorded calls but keeps the implementation, so the count of four below starts from
  // zero.
  shareTo.mockClear()
  localStorage.loginUser = JSON.stringify({ uid: 1, user_group: 3, phone: '13800000001' })
})

const thing = (name: string, more: object) => ({ name, btn: `分享${name}`, url: '/pagesB/index/house_detail?hid=1', wxapp: true, share: { title: name, url: 'https://x.example/1' }, ...more })
/**
 * '无名' differs by its `val` of 0: it can be shared, but brings no claim.
 */
const shares = { todayAssets: '1.20', shareList: [thing('楼盘', { type: 'house', val: 1 }), thing('无名', { type: 'house', val: 0 })], share: { title: '分享夺金', wxapp: 1 } }

it('claims once for a thing that has been shared, and never for the page itself', async () => {
  const page = await openPage('/pagesH/index/dayenve_share', { '/dayenve.php shareinfo': shares, '/dayenve.php shareGetEnve': { status: 'success', money: 0.38 } })
  await page.tap('分享楼盘')
  await page.tap('微信好友')
  expect(shareTo.mock.lastCall).toMatchObject(['wx', { miniProgram: { path: '/pagesB/index/house_detail?hid=1' } }])
  expect(page.asked('/dayenve.php shareGetEnve')).toMatchObject([{ gettype: 'share', objtype: 'house', objval: '1' }])
  // Once on opening and once more because the claim was won.
  expect(page.asked('/dayenve.php shareinfo')).toHaveLength(2)
  expect(page.text()).toContain('获得分享奖励金')
  expect(page.text()).toContain('+0.38元')

  // None of these may claim: a thing with `val` 0, the rewarded one by '更多', and the page itself.
  // With the share above that makes four shares and one claim.
  for (const [button, target] of [['分享无名', '朋友圈'], ['分享楼盘', '更多'], ['.header-normal [aria-label="分享"]', '微信好友']] as const) {
    await page.settle(300)
    await page.tap(button)
    await page.tap(target)
  }
  expect(shareTo).toHaveBeenCalledTimes(4)
  expect(page.asked('/dayenve.php shareGetEnve')).toHaveLength(1)
})

const said = (id: number) => ({ name: `住户${id}`, content: '采光很好', type: 'comment', id })
const likes = { enveTipsHide: 5000, zanList: [{ name: '望江云璟', data: [said(1), said(2)] }] }
const more = { tips_show: true, tips_title: '您也来说说', tips_btn: '去点评', tips_url: '/pagesB/index/house_comment_set?hid=1' }

it('tells of each reward for its own time, and what follows a like after that', async () => {
  const page = await openPage('/pagesH/index/dayenve_zan', { '/dayenve.php zaninfo': likes, '/dayenve.php supportGetEnve': { status: 'success', money: 0.1 } })
  await page.tap('给住户1点赞')
  expect(page.text()).toContain('+0.1元')
  // The first reward lasts 5000 ms and the second comes at 4000. At 6900 the first one's time is
  // over, but the second must still show, as it runs until 9000. The prompt that came with it
  // appears between 2900 and 3100 ms after the second like.
  await page.settle(4000)
  page.phone.replies['/dayenve.php supportGetEnve'] = { status: 'success', money: 0.2, ...more }
  await page.tap('给住户2点赞')
  await page.settle(2900)
  expect(page.text()).toContain('+0.2元')
  expect(page.text()).not.toContain('您也来说说')
  await page.settle(200)
  expect(page.text()).toContain('您也来说说')

  page.phone.replies['/dayenve.php supportGetEnve'] = { status: 'error', message: '今天已领完' }
  await page.tap('给住户1点赞')
  // One request on opening and one for each of the two rewards; the refusal adds none.
  expect(page.asked('/dayenve.php zaninfo')).toHaveLength(3)
  page.phone.replies['/dayenve.php supportGetEnve'] = noNetwork
  // Without an answer the money may have been credited, so the figures are fetched anyway and show
  // 0.36.
  page.phone.replies['/dayenve.php zaninfo'] = { ...likes, todayAssets: '0.36' }
  await page.tap('给住户1点赞')
  expect(page.toasts()).toEqual(['今天已领完', '网络异常,请稍后重试!'])
  expect(page.text()).toContain('0.36')
})

it('an invitation is for who is logged in, and a code is asked for until there is one', async () => {
  const info = { tipsMoney: 5, share: { title: '邀请', wxapp: 1 } }
  const page = await openPage('/pagesH/index/enveinvite?suid=7&from=x', { '/enveinvite.php info': info, '/enveinvite.php sharecode': '' })
  expect(page.asked('/enveinvite.php info')).toMatchObject([{ suid: '7' }])
  await page.tap('我的邀请码')
  // The first attempt brought no code and must not be remembered, so the second tap has to ask
  // again.
  page.phone.replies['/enveinvite.php sharecode'] = '/code.png'
  await page.tap('我的邀请码')
  expect(page.toasts()).toEqual(['获取邀请码失败,请稍后重试'])
  expect(page.find('img[src="/code.png"]')).toBeTruthy()
  await page.tap('立即邀请好友')
  await page.tap('微信好友')
  // Whoever shares it earns by it, not who had invited them.
  expect(shareTo.mock.lastCall).toMatchObject(['wx', { miniProgram: { path: '/pagesH/index/enveinvite?suid=1' } }])

  localStorage.removeItem('loginUser')
  // The question about logging in is declined, so the address must stay the same.
  page.phone.confirms = false
  await page.tap('立即邀请好友')
  expect(page.phone.questions).toMatchObject([{ title: '温馨提示', content: '立即登录邀请好友注册赚现金?', confirmText: '登录', cancelText: '放弃' }])
  expect(page.address()).toBe('/pagesH/index/enveinvite?suid=7')

  // Nor is anybody else's code shown as that of whoever has logged in on another page since, also while the line is down.
  push('/pagesD/index/topic_index')
  await page.settle()
  localStorage.loginUser = JSON.stringify({ uid: 2 })
  page.phone.replies['/enveinvite.php info'] = noNetwork
  await page.back()
  expect(page.find('img[src="/code.png"]')).toBeNull()
})
