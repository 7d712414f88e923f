/*
 * Opens the page of site posts with a made-up screen and checks what it asks the portal and what
 * its rows show. `open` supplies the login and the usual replies, and a test overrides single
 * paths through `replies`. `places` outlives a test, so the later ones run with what the first
 * left there.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'

/** Where each post lies on the screen, by its id. */
let places: Record<string, [top: number, bottom: number]> = {}

const user = { id: 501, uid: 3, nickname: '林雨桐', phone: '138', chaturl: '' }
const post = (id: number) => ({ id, title: `动态${id}`, photos: [], supportCount: 9, house: { hid: 100 + id, hname: '听澜府', price: 9000, haveCollect: false }, user })

function open(replies = {}) {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(800)
  // A plain function, since `this` must be the measured element. An element without a known
  // `data-seen` gets an empty box at the top.
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(function (this: HTMLElement) {
    const [top, bottom] = places[this.dataset.seen ?? ''] ?? [0, 0]
    return new DOMRect(0, top, 375, bottom - top)
  })
  return openPage('/pagesA/index/house_kxc', {
    '/zygw.php kxcbase': { title: '看现场', labels: [{ name: '全部', val: '', count: 6, checked: 1 }, { name: '工地', val: 'gd', count: 2 }] },
    '/zygw.php kanxianchang': { list: [1, 2, 3, 4, 5, 6].map(post), total_page: 1 },
    ...replies,
  })
}

test('posts on the screen are reported; the answer settles only those that were sent', async () => {
  // On a screen of 800, posts 1 and 4 still show 66 and 46 pixels and are reported; posts 2 and 5
  // show one pixel less and are not.
  places = { 1: [-200, 66], 2: [-200, 65], 3: [0, 100], 4: [754, 900], 5: [755, 900] }
  const answers: ((reply: object) => void)[] = []
  const page = await open({ '/zygw.php setViewHits': () => new Promise(resolve => answers.push(resolve)) })
  const reported = () => page.asked('/zygw.php setViewHits').map(({ ids }) => ids)
  const scroll = async (seen: typeof places) => {
    places = seen
    await page.scroll(10)
    await page.settle(100)
  }
  expect(reported()).toEqual(['1,4'])

  await scroll({ 5: [10, 90] })
  // Even an error settles 1 and 4, which that request carried. Post 5 went out with the second
  // request, still unanswered, so it is sent again with 6.
  answers[0]?.({ status: 'error' })
  await scroll({ 6: [10, 90] })
  expect(reported()).toEqual(['1,4', '1,4,5', '5,6'])
})

test('a label lists its posts anew', async () => {
  const page = await open()
  await page.tap('工地(2)')
  expect(page.asked('/zygw.php kanxianchang').map(({ p, label }) => `${p}${label}`)).toEqual(['1', '1gd'])
})

test('a like counts at once, and later as the portal counts it, also after a double touch; a collected project changes on its own post', async () => {
  const answers = [{ status: 'success', support: 12 }]
  const page = await open({ '/comActive.php doSupport': () => answers.shift() ?? { status: 'error', message: '您已经点过赞了' } })
  await page.tap('点赞')
  await page.tap('点赞')
  expect(page.toasts()).toEqual([])
  const likes = () => page.all('[aria-label="点赞"]').map(({ textContent }) => textContent).slice(-2)
  // Two touches make 9 into 10, not 11; the portal's 12 replaces it later.
  expect(likes()).toEqual(['9', '10'])
  await page.settle(1500)
  expect(likes()).toEqual(['9', '12'])

  await page.tap(page.all('.collect')[1]!)
  expect(page.all('.collect').map(({ textContent }) => textContent).slice(0, 3)).toEqual(['收藏', '已收藏', '收藏'])
})
