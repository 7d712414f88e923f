/*
 * Runs the update check together with its dialog on a tab page, from the server's reply to the
 * handover of the package or the opening of the store. The note decides whether the dialog shows:
 * a newer version fills it and onEnd empties it, which also brings the tab bar back. The waits
 * follow the timers: 1000 ms until the update ends, then 300 ms for the dialog to go.
 */
import { h } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import UpdateDialog from '@/components/UpdateDialog.vue'
import { openOutside, saveFile } from '@/platform/saveFile'
import { switchTab } from '@/frame/stack'
import { tabBar } from '@/frame/tabBar'
import { openWith } from '@/testing/page'
import { errorPage, noNetwork, ownPages } from '@/testing/phone'
import { useUpdateCheck } from './useUpdateCheck'

const system = vi.hoisted(() => ({ ios: false }))
// The rest of the module stays real. The flag is read at each call, so a test can set it before it
// opens the page.
vi.mock('@/common/device', async original => ({ ...(await original<object>()), checkIos: () => system.ios }))
vi.mock('@/platform/saveFile', () => ({ saveFile: vi.fn(), openOutside: vi.fn() }))

const offer = { update: true, version: '5.51.0', versionCode: 188, android_url: '/new.apk', show_note: '<p>更快</p>' }

async function open(reply: unknown) {
  // onEnd uses update before it has a value here, which works because it isn't called until the
  // check has been made.
  const { page, made: update } = await openWith(() => useUpdateCheck({ onEnd: () => (update.note = '') }), {
    view: update => h(UpdateDialog, { update, show: update.note !== '' }),
    replies: { '/update.php': reply },
    address: '/pages/index/index',
  })
  await update.check()
  await page.settle()
  return { page, update }
}

/** The package, which comes in two halves. */
const download = (status = 200) => vi.stubGlobal('fetch', async () => new Response(new ReadableStream({
  async start(stream) {
    stream.enqueue(new Uint8Array(50))
    // During this second progress stands at 50: half of the 100 bytes that the header announces.
    await new Promise(resolve => setTimeout(resolve, 1000))
    stream.enqueue(new Uint8Array(50))
    stream.close()
  },
}), { status, headers: { 'content-length': '100' } }))

beforeEach(() => void (system.ios = false))
afterEach(() => (vi.unstubAllGlobals(), vi.clearAllMocks()))

// A version counts if its code is above the installed 187 and it is offered for the phone's own
// system; otherwise version stays empty and the tab bar stays in view.
test.each<[string, unknown, boolean, string]>([
  ['a newer one', offer, false, '5.51.0'],
  ['the same', { ...offer, versionCode: 187 }, false, ''],
  ['a newer one that is not offered', { ...offer, update: false }, false, ''],
  ['one for the other system', offer, true, ''],
  ['a newer one for iPhones', { ios_update: 1, ios_versionCode: '188', version: '5.51.0', show_note: 'x' }, true, '5.51.0'],
  ['an error page', errorPage, false, ''],
  ['no network', noNetwork, false, ''],
])('the server knows %s', async (_, reply, ios, version) => {
  system.ios = ios
  const { page, update } = await open(reply)
  expect([update.version, tabBar.shown]).toEqual([version, !version])
  expect(page.text().includes('发现新版本5.51.0')).toBe(Boolean(version))
})

test('gets the package once, shows how far it is, and gives it to the phone', async () => {
  download()
  const { page, update } = await open(offer)
  await page.tap('立即升级')
  // While nothing has come this aborts the first download and begins anew; once the first half is
  // there it does nothing. Either way one package is saved.
  update.start()
  await page.settle()
  expect([update.progress, page.find('暂不升级')]).toEqual([50, null])
  await page.settle(1000)
  expect(page.text()).toContain('下载完成准备安装...')
  expect(saveFile).not.toHaveBeenCalled()
  await page.settle(1000)
  await page.settle(300)
  expect(saveFile).toHaveBeenCalledExactlyOnceWith(expect.stringMatching('blob:'), 'Veranto_5.51.0.apk')
  expect([page.text(), tabBar.shown]).toEqual(['', true])
})

test('a failed download is told, and the dialog goes', async () => {
  download(404)
  const { page } = await open(offer)
  await page.tap('立即升级')
  await page.settle(1000)
  expect([page.toasts(), page.text().includes('发现新版本')]).toEqual([['新版本下载失败,请检查网络或稍后重试'], true])
  // The message leaves the dialog open for another second; then cancel runs onEnd.
  await page.settle(1000)
  await page.settle(300)
  expect([page.text(), tabBar.shown]).toEqual(['', true])
  expect(saveFile).not.toHaveBeenCalled()
})

test('iPhones open the store', async () => {
  system.ios = true
  const { page } = await open({ ios_update: true, ios_versionCode: 190, ios_url: 'https://store.test/app', version: '5.51.0', show_note: 'x' })
  await page.tap('立即升级')
  expect(openOutside).toHaveBeenCalledWith('https://store.test/app')
  await page.settle(1000)
  await page.settle(300)
  expect(page.text()).toBe('')
})

test('the tab bar stays on the other tabs', async () => {
  const { page } = await open(offer)
  expect(tabBar.shown).toBe(false)
  ownPages.set('pages/index/my', { render: () => '我的' })
  // The dialog is still open on the page left behind, and mustn't hide the tab bar for the tab
  // that is now in front.
  switchTab('/pages/index/my')
  await page.settle()
  expect(tabBar.shown).toBe(true)
  // The dialog goes before the test does.
  await page.settle(300)
})
