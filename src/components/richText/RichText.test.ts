/*
 * Mounts the rich text widget with small texts and checks what a reader sees and can touch: a
 * changed text, links, the picture preview and the videos. The preview is a spy and the sanitiser
 * is replaced by plain HTML parsing, so these tests say nothing about which markup is removed.
 */
import { expect, test, vi } from 'vitest'
import { topPage } from '@/frame/stack'
import { openWidget } from '@/testing/widget'
import RichText from './RichText.vue'

/**
 * `vi.mock` is moved above the imports, so a spy that its factory uses has to come from
 * `vi.hoisted`, or it wouldn't exist yet.
 */
const previewImages = vi.hoisted(() => vi.fn())
vi.mock('@/platform/media', () => ({ previewImages }))

// The test's document is too simple for the sanitiser, which has its own test in a browser.
vi.mock('dompurify', () => ({ default: { sanitize: (html: string) => document.createRange().createContextualFragment(html) } }))

test('follows its text, be it HTML or Markdown', async () => {
  const { page, props } = await openWidget(RichText, { html: '<p>甲</p>', markdown: '' })
  expect(page.text()).toBe('甲')
  Object.assign(props, { html: '', markdown: '**乙**\n\n|a|b|\n|-|-|\n|1|2|' })
  await page.settle()
  // The head cells a and b are `th`, so only the bold word and the cells of the second row are
  // found.
  expect(page.all('.rich-text :is(strong, td)').map(el => el.textContent)).toEqual(['乙', '1', '2'])
})

test.each([
  { href: '/pagesD/index/news_detail?id=3', opens: '/pagesD/index/news_detail?id=3' },
  { href: 'https://a.example/b?c=1&d=2', opens: '/pagesA/index/webview_normal?title=&url=https%3A%2F%2Fa.example%2Fb%3Fc%3D1%26d%3D2' },
  { href: '/not/registered', opens: undefined },
  { href: 'tel:110', opens: undefined },
])('a link to $href opens $opens', async ({ href, opens }) => {
  // The words stand in a `b` inside the link, so the touch lands on a child and the link around it
  // has to be found.
  const { page } = await openWidget(RichText, { html: `<a href="${href}"><b>去看</b></a>` })
  const before = page.address()
  await page.tap('去看')
  expect(page.address()).toBe(opens ?? before)
  // Anybody may have written the text.
  expect(topPage()?.fromOutside).toBe(Boolean(opens))
})

test('a picture opens the preview among the others', async () => {
  // The middle picture belongs to a link and is left out of the preview, which is why the last one
  // has index 1, not 2.
  const { page } = await openWidget(RichText, { html: '<img src="https://a.example/1.png"><a href="/x"><img src="https://a.example/ad.png"></a><img src="https://a.example/2.png">' })
  await page.tap('img[src$="2.png"]')
  expect(previewImages).toHaveBeenCalledWith(['https://a.example/1.png', 'https://a.example/2.png'], 1)
})

test('each video has a cover that plays its own film', async () => {
  // The second video has its address on a `source` and no poster, so it gets the stock cover.
  const { page } = await openWidget(RichText, { html: '<p>一</p><video src="/1.mp4" poster="/1.png"></video><div><video><source src="/2.mp4"></video></div>' })
  const [first, second] = page.all('[aria-label="播放视频"]')
  expect([first, second].map(cover => cover?.querySelector('img')?.getAttribute('src'))).toEqual(['/1.png', '/static/img/video-video.png'])

  await page.tap(second!)
  expect(page.all('video').map(video => video.getAttribute('src'))).toEqual(['/2.mp4'])
  await page.tap('.layer')
  await page.settle(300)
  expect(page.all('video')).toEqual([])
})
