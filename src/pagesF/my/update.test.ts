/*
 * Follows an update from the version check to the handing over of the package. The server's offer
 * comes through `open`, the download through a stubbed `fetch`, and the mocked `saveFile` shows
 * whether an installation was begun.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { saveFile } from '@/platform/saveFile'
import { openPage } from '@/testing/page'
import { errorPage, silence } from '@/testing/phone'

vi.mock('@/platform/saveFile', () => ({ saveFile: vi.fn() }))
afterEach(() => vi.unstubAllGlobals())

/**
 * The app reports itself as 187, so 188 is an update, and the same offer with 187 is none.
 */
const offer = { update: true, version: '5.51.0', versionCode: 188, android_url: '/new.apk', show_note: '<p>更快</p>' }
const open = (reply: unknown) => openPage('/pagesF/my/update', { '/update.php': reply })

test.each([
  ['no answer', silence, '检测中...'],
  ['an error page', errorPage, '重新加载'],
  ['the same version', { ...offer, versionCode: 187 }, '已经是最新版本'],
  ['a newer version', offer, '当前版本：5.50.20(187) 最新版本：5.51.0(188)'],
])('%s', async (_, reply, text) => {
  const page = await open(reply)
  expect(page.text()).toContain(text)
  expect(page.asked('/update.php')).toMatchObject([{ versionCode: '187', channel: '' }])
})

test('a package that didn\'t come can be asked for again; one that came is installed at once', async () => {
  const page = await open(offer)
  // The text 'package' is 7 bytes long, which matches the declared length.
  const download = (status: number) => vi.stubGlobal('fetch', async () => new Response('package', { status, headers: { 'content-length': '7' } }))
  download(404)
  await page.tap('立即更新')
  expect(page.toasts()).toEqual(['新版本下载失败,请检查网络或稍后重试'])
  await page.settle(1000)
  download(200)
  await page.tap('立即更新')
  await page.settle()
  expect([page.toasts().at(-1), page.find('正在安装...')]).toEqual(['新版本下载成功，开始安装', expect.anything()])
  expect(saveFile).toHaveBeenCalledExactlyOnceWith(expect.stringMatching('blob:'), 'Veranto_5.51.0.apk')
})

test('a package whose page has been left isn\'t installed', async () => {
  // The mock is shared by the tests of this file and keeps its calls, so the one from the test
  // before has to be cleared.
  vi.mocked(saveFile).mockClear()
  const page = await open(offer)
  // The package arrives after 1000 ms, when the page has been left; the wait of 2000 ms below
  // makes sure that it did arrive.
  vi.stubGlobal('fetch', () => new Promise(resolve => setTimeout(() => resolve(new Response('package')), 1000)))
  await page.tap('立即更新')
  await page.back()
  await page.settle(2000)
  expect([page.toasts(), vi.mocked(saveFile).mock.calls]).toEqual([[], []])
})

test('a download of which nothing has come is begun anew by another touch, and goes on undisturbed once something has', async () => {
  vi.mocked(saveFile).mockClear()
  const page = await open(offer)
  const ended: boolean[] = []
  vi.stubGlobal('fetch', (_: string, { signal }: RequestInit) => {
    // `push` returns the new length, so one less is the place of this download. Place 0 is falsy
    // and gets a promise that never settles; the next one gets the package.
    const place = ended.push(false) - 1
    signal?.addEventListener('abort', () => (ended[place] = true))
    return place ? Promise.resolve(new Response('package', { headers: { 'content-length': '7' } })) : new Promise(() => {})
  })
  await page.tap('立即更新')
  await page.settle(60_000)
  // The first touch replaces the download that stands still, the second falls on the progress of
  // the new one and must not end it. Hence `[true, false]` and a single saved file.
  for (const touch of ['立即更新', '.progress']) await page.tap(touch)
  await page.settle()
  expect([ended, vi.mocked(saveFile).mock.calls.length]).toEqual([[true, false], 1])
})
