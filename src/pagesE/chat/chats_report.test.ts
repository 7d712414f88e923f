import { beforeEach, expect, test, vi } from 'vitest'
import { openPage, settle } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const picked = vi.hoisted(() => ({ files: [] as string[], sizes: {} as Record<string, number>, takes: 0 }))
vi.mock('@/platform/media', async original => ({
  ...(await original<typeof import('@/platform/media')>()),
  async chooseImages({ count }: { count: number }) {
    if (picked.takes) await new Promise(resolve => setTimeout(resolve, picked.takes))
    return picked.files.slice(0, count)
  },
  fileSize: async (path: string) => picked.sizes[path] ?? 1000,
  compressImage: async (path: string) => path,
}))

beforeEach(() => {
  picked.takes = 0
  localStorage.loginUser = '{"uid":1}'
  phone.chooses = 1
})

const saved = { status: 'error', message: '已收到' }

async function open(replies: typeof phone.replies = {}) {
  const page = await openPage('/pagesE/chat/chats_report?chatid=9', { '/chats.php saveChatsReport': saved, ...replies })
  await page.tap('虚假信息')
  await page.type('请补充说明...', '一二三四五 六七八九十')
  return page
}

async function add(page: Awaited<ReturnType<typeof open>>, ...files: string[]) {
  picked.files = files
  await page.tap('.picture-add')
}

test('a reason and a description are needed', async () => {
  const page = await openPage('/pagesE/chat/chats_report?chatid=9')
  await page.enter('提交')
  await page.tap('提交')
  expect(page.toasts()).toContain('请选择举报原因!')
  await page.tap('骚扰')
  await page.type('请补充说明...', '一二三四五六七八九   ')
  await page.enter('请补充说明...')
  expect(page.toasts().at(-1)).toBe('补充说明长度10-200个字')
  await page.tap('骚扰')
  expect(page.find('textarea')).toBeNull()
  expect(page.asked('/chats.php saveChatsReport')).toEqual([])
})

test('a report without pictures goes out once, and the page leaves whatever the portal says', async () => {
  const page = await open()
  await page.enter('请补充说明...')
  await page.enter('请补充说明...')
  const [report, ...more] = page.asked('/chats.php saveChatsReport')
  expect(report).toMatchObject({ uid: '1', chatid: '9', type: '3', content: '一二三四五 六七八九十' })
  expect([more, report && 'pics' in report, page.toasts()]).toEqual([[], false, ['已收到']])
  await settle(3000)
  expect(page.address()).toBe('/pages/index/index')
})

test('pictures that the portal doesn\'t keep are left out, and counted', async () => {
  let count = 0
  const page = await open({ '/chats.php saveChatsReportPic': () => ({ url: count++ ? '/b.jpg' : '' }) })
  picked.sizes = { c: 10485761 }
  await add(page, 'a', 'b', 'c')
  expect(page.toasts()).toEqual(['1张图片过大,请重新选择'])
  await page.enter('请补充说明...')
  expect(page.toasts()).toEqual(['1张图片过大,请重新选择', '1张图片上传失败', '已收到'])
  expect(page.asked('/chats.php saveChatsReport')).toMatchObject([{ pics: '/b.jpg' }])
})

test('a report waits for the photos that are on their way from the album', async () => {
  const page = await open({ '/chats.php saveChatsReportPic': { url: '/a.jpg' } })
  picked.takes = 2000
  await add(page, 'a')
  await page.enter('请补充说明...')
  expect(page.asked('/chats.php saveChatsReport')).toEqual([])
  await settle(2000)
  expect(page.asked('/chats.php saveChatsReport')).toMatchObject([{ pics: '/a.jpg' }])
})

test('without a network nothing is reported, and everything stays', async () => {
  const page = await open({ '/chats.php saveChatsReportPic': noNetwork })
  await add(page, 'a')
  await page.enter('请补充说明...')
  expect([page.toasts(), page.asked('/chats.php saveChatsReport')]).toEqual([['系统错误,请稍后重试'], []])
  expect(page.all('.picture-tile')).toHaveLength(1)
})
