/*
 * Opens the wallet and the history behind it against prepared server replies, and judges them by
 * the text, the address and the recorded requests. The phone is played by the shared `system`
 * object: its `ios` flag is what `checkIos` answers, and `opened` collects the paths handed to the
 * mini program. It is reset and user 7 logged in before each test, so a test states only what
 * differs from that.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'

/**
 * Vitest moves `vi.mock` above the imports, so what its factories use has to be hoisted too. The
 * mocks read `ios` at each call, which lets a test set it later.
 */
const system = vi.hoisted(() => ({ ios: false, opened: [] as string[] }))
vi.mock('@/common/device', async original => ({ ...(await original<object>()), checkIos: () => system.ios }))
vi.mock('@/platform/share', async original => ({ ...(await original<object>()), launchMiniProgram: async ({ path }: { path: string }) => system.opened.push(path) }))

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  Object.assign(system, { ios: false, opened: [] })
})

/**
 * One amount is a string and the other a number, and both are shown as they come: ￥68.50 and ￥9.
 */
const info = { userAssets_ext: '68.50', userAssets_pro: 9, userAssets_tips: '提示', chaturl: '/pagesF/my/help' }

test.each([
  ['', '我的钱包', '￥68.50', '充值', 1],
  ['?ass_type=2', '我的推广币', '￥9', '充值推广币', 2],
])('wallet%s: %s with %s', async (query, title, total, button, ass_type) => {
  const page = await openPage(`/pagesF/my/my_wallet${query}`, { '/user.php info': info })
  expect(page.text()).toContain(title)
  expect(page.text()).toContain(total)
  await page.tap('资产明细')
  expect(page.address()).toBe(`/pagesF/my/my_assets_his?type=my_assets_his&ass_type=${ass_type}`)

  // The reply changes while the history lies on top, so the new amount after `back()` proves that
  // the wallet asks again on return.
  page.phone.replies['/user.php info'] = { ...info, userAssets_ext: '168.50', userAssets_pro: 109 }
  await page.back()
  expect(page.text()).toContain(ass_type === 1 ? '￥168.50' : '￥109')
  await page.tap(button)
  expect(page.address()).toBe(`/pagesF/my/my_cash_in?ass_type=${ass_type}`)
})

test('on an iPhone the mini program sells it', async () => {
  system.ios = true
  const page = await openPage('/pagesF/my/my_wallet?ass_type=2')
  await page.tap('立即进入小程序充值推广币')
  expect([system.opened, page.address()]).toEqual([['/pagesF/my/my_cash_in?ass_type=2'], '/pagesF/my/my_wallet?ass_type=2'])
})

test('a wallet of another kind shows nothing to buy or to ask; without an answer no balance is told', async () => {
  const page = await openPage('/pagesF/my/my_wallet?ass_type=3', { '/user.php info': noNetwork })
  expect(page.text()).not.toContain('￥')
  expect([page.find('.main-button'), page.find('立即咨询'), page.phone.loading]).toEqual([null, null, undefined])
  // An empty record is still an answer and reads as ￥0, while a failed request shows no amount at
  // all.
  page.phone.replies['/user.php info'] = {}
  await page.tap('加载失败，点击重试')
  expect(page.text()).toContain('￥0')
})

const row = { getdate: '2026-03-01', gettime: '10:00', remark: '提现', typefix: '-', money: '20.00', type: 2 }

test('the history shows how far a withdrawal is, and an end each time that the user looks for more', async () => {
  const page = await openPage('/pagesF/my/my_assets_his?type=my_assets_his&ass_type=2', {
    '/user.php my_assets_his': { title: '推广币明细', total_page: 1, list: [{ ...row, cash_text: '审核中' }, { ...row, status_cash: 1, cash_text: '已到账', have_ext: 1, have_text: '微信' }] },
  })
  expect(page.asked('/user.php my_assets_his')).toMatchObject([{ uid: '7', ass_type: '2', p: '1' }])
  // `cash_text` appears here only in the row with `status_cash` 1, and `have_text` goes before the
  // remark: 微信 and 提现 become 微信提现.
  expect(page.all('article').map(one => one.textContent)).toEqual(['提现2026-03-01 10:00 -20.00元', '微信提现2026-03-01 10:00 已到账-20.00元'])
  await page.scrollToBottom()
  expect(page.text()).toContain('没有了...')
  await page.settle(1500)
  expect(page.text()).not.toContain('没有了...')
})

test.each(['info%26uid=1', 'useroff'])('attack: a link has the history ask for something else: %s', async type => {
  const page = await openPage(`/pagesF/my/my_assets_his?type=${type}`, { '/user.php my_assets_his': noNetwork })
  expect(page.asked('/user.php my_assets_his')).toHaveLength(1)
  expect(page.text()).toContain('资产明细')
  expect(page.text()).not.toContain('加载中...')
})
