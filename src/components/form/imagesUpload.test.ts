/*
 * Tests which photos the upload field takes and at what quality it has them compressed. The media
 * platform is replaced: picking gives the first files of `sizes`, and `asked` records each count
 * and quality that the component passes on, while `onUpload` tells the resulting list.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { openWith } from '@/testing/page'
import { phone } from '@/testing/phone'
import ImagesUpload from './ImagesUpload.vue'

/**
 * Sizes in megabytes; `fileSize` turns them into bytes.
 */
const sizes: Record<string, number> = { 'blob:a': 4, 'blob:b': 12, 'blob:c': 6 }
const smaller: Record<string, string> = {}
/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory refers to this.
 */
const asked = vi.hoisted(() => ({ counts: [] as number[], qualities: [] as number[] }))
vi.mock('@/platform/media', async original => ({
  ...(await original<object>()),
  chooseImages: async ({ count = 1 }) => (asked.counts.push(count), Object.keys(sizes).slice(0, count)),
  fileSize: async (file: string) => (sizes[file] ?? 0) * 1024 ** 2,
  compressImage: async (file: string, quality: number) => (asked.qualities.push(quality), file in smaller ? smaller[file] : file),
}))

beforeEach(() => {
  Object.assign(asked, { counts: [], qualities: [] })
  phone.chooses = 1
})

test('what is too large stays out; a quality that comes later holds from then on', async () => {
  const told: string[][] = []
  const { page, made } = await openWith(() => reactive({ press: 0 }), {
    view: ({ press }) => h(ImagesUpload, { num: 3, press, onUpload: (list: string[]) => told.push(list) }),
  })
  await page.tap('上传图片')
  // The 12 MB file is asked for at 80 but comes back unchanged, so it is left out without a toast.
  expect([told, asked.qualities, page.toasts()]).toEqual([[['blob:a', 'blob:c']], [100, 80, 100], []])
  made.press = 80
  await page.tap('删除照片1')
  await page.tap('上传图片')
  // The second report is that of the deletion. One photo is left of three, so two more are picked,
  // both at the new 80.
  expect([told[1], asked.qualities.slice(3)]).toEqual([['blob:c'], [80, 80]])
})

test('a photo that is only larger than the portal takes it is made smaller', async () => {
  smaller['blob:b'] = 'blob:c'
  const told: string[][] = []
  const { page } = await openWith(() => ({}), { view: () => h(ImagesUpload, { num: 2, onUpload: (list: string[]) => told.push(list) }) })
  await page.tap('上传图片')
  // Removed before the expectation, so that a failure there doesn't carry over into the next
  // tests.
  delete smaller['blob:b']
  expect(told).toEqual([['blob:a', 'blob:c']])
})

// A number out of range falls back to 1 and is not cut to the largest: 20 gives 1, while 15 still
// holds.
test.each([[20, 1], [0, 1], [15, 15]])('of %i wanted photos it holds %i', async (num, most) => {
  const { page } = await openWith(() => ({}), { view: () => h(ImagesUpload, { num }) })
  await page.tap('上传图片')
  expect(asked.counts).toEqual([most])
})
