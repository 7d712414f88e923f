/*
 * Mounts the gallery with one picture and one film, keeps its index and the opened pictures in the
 * page's state, and follows taps through both.
 */
import { expect, test } from 'vitest'
import { h } from 'vue'
import { openWith } from '@/testing/page'
import MediaGallery from './MediaGallery.vue'

test('a film plays in the gallery, a picture is the page\'s to open; a kind that isn\'t there leads to the first item', async () => {
  const items = [{ type: 'album', img: 'a.png' }, { type: 'video', img: 'b.png', video: 'film.mp4' }]
  const { page, made } = await openWith(() => reactive({ index: 0, opened: [] as string[] }), {
    view: made => h(MediaGallery, {
      items,
      kinds: [{ type: 'video', name: '视频' }, { type: 'vr', name: 'VR' }],
      index: made.index,
      'onUpdate:index': (to: number) => (made.index = to),
      onOpen: ({ img }: { img: string }) => made.opened.push(img),
    }),
  })
  await page.tap('视频')
  expect(made.index).toBe(1)
  // No item is of this kind. Coming from 1, the index has to be set back to 0, so the check can't
  // pass on the starting value.
  await page.tap('VR')
  expect(made.index).toBe(0)

  const [, picture, film] = page.all('.slide button')
  await page.tap(picture!)
  await page.tap(film!)
  expect([made.opened, document.querySelector('video')?.getAttribute('src')]).toEqual([['a.png'], 'film.mp4'])
  // Going back closes the film and takes its player away, but the page itself stays, as the
  // unchanged address shows.
  await page.back()
  await page.settle(300)
  expect([document.querySelector('video'), page.address()]).toEqual([null, '/pagesD/index/topic_index'])
})
