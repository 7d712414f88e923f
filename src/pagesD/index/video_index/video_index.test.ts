/*
 * Checks the board's layout, its filters and its recovery from a lost reply. `open` serves two
 * pages, cards 1 to 5 and then 6 to 8, and the filters are read from the last request for the
 * board.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const base = { labels: [{ name: '江边生活', val: 'river' }], cates: [{ name: '全部', val: 'all' }, { name: '工地', val: 'work' }], puburl: '/pagesD/index/video_pub' }
const cards = (from: number, count: number) => Array.from({ length: count }, (_, index) => ({ type: 'video', title: `视频${from + index}`, url: '/pagesD/index/video_detail' }))

const open = (query = '') =>
  openPage(`/pagesD/index/video_index${query}`, { '/video.php cate': base, '/video.php index': ({ p }: { p?: string }) => ({ list: p === '2' ? cards(6, 3) : cards(1, 5), total_page: 2 }) })

test('each page of cards begins in the left column', async () => {
  const page = await open()
  await page.scrollToBottom()
  // Page 1 ends in the left column with card 5; page 2 still puts card 6 on the left instead of
  // going on at the right.
  expect(page.all('.two-columns > div').map(column => column.textContent?.match(/\d+/g)?.join())).toEqual(['1,3,5,6,8', '2,4,7'])
})

test('label, category and words narrow the board together; the first category stands for all', async () => {
  const page = await open('?cate=work')
  const last = () => {
    const { label, cate, keys } = page.asked('/video.php index').at(-1)!
    return [label, cate, keys]
  }
  expect(last()).toEqual([undefined, 'work', ''])
  await page.tap('江边生活')
  await page.type('请输入关键字', '阳台')
  await page.enter('请输入关键字')
  expect(last()).toEqual(['river', 'work', '阳台'])
  await page.tap('全部')
  await page.tap('江边生活')
  // The first category is sent as no `cate` at all, and a second touch on a label takes it off;
  // the words stay.
  expect(last()).toEqual([undefined, undefined, '阳台'])

  // A category that `cates` doesn't have is dropped.
  expect((await open('?cate=unknown')).asked('/video.php index').at(-1)?.cate).toBeUndefined()
})

test('a board that can\'t be had is asked for again', async () => {
  const page = await openPage('/pagesD/index/video_index', { '/video.php cate': noNetwork })
  // The replies must be replaced before the touch, since that is what asks again.
  Object.assign(phone.replies, { '/video.php cate': base, '/video.php index': { list: cards(1, 1), total_page: 1 } })
  await page.tap('重新加载')
  expect(page.text()).toContain('视频1')
})
