/*
 * Checks which actions `driveActions` offers for each state of a drive, and what the detail page
 * does when they are tapped. The table calls the function directly, without a page. The other
 * tests open the page as a logged-in user on drive 5 and read the percentage in its text to see
 * whether the figures moved.
 */
import { expect, it, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'
import { driveActions } from './driveActions'

vi.mock('@/platform/share', () => ({ shareTo: async () => true }))

const logIn = () => void (localStorage.loginUser = JSON.stringify({ uid: 2, user_group: 5, phone: '13800000002' }))

/**
 * An action without words is listed by its `does`, which is how 'count' gets among the Chinese
 * labels.
 */
const says = (shared: boolean, kanjia: string, user = 'isme', kucun = 'have') => driveActions(shared, { kanjia, user, kucun }).map(({ does, says }) => says || does)

// When the gifts have run out, a friend's page says so for an expired drive, but for one under way
// it merely drops '我也要免费拿': `driveActions` uses `ownOrGone` in the first case and `own` in the
// second.
it.each([
  [true, 'expire', 'isme', 'have', ['该助力已过期', '免费拿其它礼品']],
  [true, 'expire', 'nome', 'have', ['该助力已过期', '我也要免费拿']],
  [true, 'kcover', 'nome', 'over', ['该助力已过期', '该礼品已被抢完了,去看看别的礼品吧']],
  [true, 'success', 'nome', 'have', ['该礼品已砍到免费拿', '我也要免费拿']],
  [true, 'have', 'isme', 'have', ['分享给好友继续助力', 'count', '免费拿其它礼品 ->']],
  [true, 'have', 'nome', 'have', ['帮砍一刀', 'count', '我也要免费拿']],
  [true, 'have', 'nome', 'over', ['帮砍一刀', 'count']],
  [true, 'noHave', 'isme', 'have', []],
  [false, 'kcover', 'isme', 'over', ['该礼品已被抢完了,去看看别的礼品吧']],
  [false, 'have', 'isme', 'have', ['分享给好友继续助力', 'count']],
  [false, 'noHave', 'isme', 'have', ['找好友帮我助力']],
  [false, 'noHave', 'isme', 'over', ['该礼品已被抢完了,去看看别的礼品吧']],
] as const)('offers what fits a drive (shared %s, %s, %s, %s)', (shared, kanjia, user, kucun, offered) => {
  expect(says(shared, kanjia, user, kucun)).toEqual(offered)
})

const gift = { name: '电饭煲', kid: 5, kanjia: 'have', user: 'nome', kucun: 'have', haveCut: 10, syCut: 90, cutPercent: 10, syPercent: 90, expireTime: '', share: { title: '帮我砍一刀', mini: true } }
const replies = (more: object = {}) => ({
  '/jifen.php jifen_free_info': { status: 'success', data: { ...gift, ...more } },
  '/jifen.php jifen_free_log': { list: [{ nickname: '小满', tags: '砍掉10元' }], total_page: 2 },
})
const further = { status: 'success', message: '好', haveCut: 30, syCut: 70, cutPercent: 30, syPercent: 70 }

it('cuts once for a friend, shows what it brought, and reads the log again', async () => {
  logIn()
  const page = await openPage('/pagesG/my/jifen_free_detail?id=1&kid=5', { ...replies(), '/jifen.php freeCut': noNetwork })
  // `useDrive` puts off the first reading of the log by 500 ms. Without this wait that request
  // would be missing from the two counted at the end.
  await page.settle(500)
  await page.tap('帮砍一刀')
  expect(page.toasts()).toEqual(['网络异常,请稍后重试!'])
  // It may have counted all the same.
  expect(page.asked('/jifen.php jifen_free_info')).toHaveLength(2)
  expect(page.text()).toContain('还差 90%')

  page.phone.replies['/jifen.php freeCut'] = { ...further, helpInfo: { cut: 20 } }
  // Not awaited, so that the next tap comes while this cut is still running and must be ignored.
  // The two `freeCut` requests counted are the failed one and this one.
  void page.tap('帮砍一刀')
  await page.tap('帮砍一刀')
  expect(page.asked('/jifen.php freeCut')).toHaveLength(2)
  expect(page.text()).toContain('成功帮好友砍了 20 元')
  expect(page.text()).toContain('还差 70%')
  expect(page.asked('/jifen.php jifen_free_log')).toHaveLength(2)
})

// Drive 9 comes back with 70% left. On one's own page `shared` takes that over through `advance`;
// on a friend's page, with `kid` 5 and `nome`, the 90% of the friend's drive has to stay.
it.each([['nome', '90%'], ['isme', '70%']])("a drive that is started by a share leaves a friend's figures alone (%s)", async (user, left) => {
  logIn()
  const page = await openPage('/pagesG/my/jifen_free_detail?id=1&kid=5', { ...replies({ user }), '/jifen.php freeShare': { ...further, kid: 9, share: { title: '帮我', mini: true } } })
  await page.tap(user === 'isme' ? '分享给好友继续助力' : '我也要免费拿')
  // `openShare` shows the share choices only after 500 ms, so '微信好友' can't be tapped sooner.
  await page.settle(500)
  await page.tap('微信好友')
  expect(page.asked('/jifen.php freeShare')).toMatchObject([{ fid: '1' }])
  expect(page.text()).toContain(`还差 ${left}`)
  expect(page.toasts().at(-1)).toBe('好')
})
