/*
 * Plays a user who chooses photos or a film, and checks what becomes of a choice that never comes,
 * is too large, or is overtaken by a new page or a failed download. `openAlbum` silences the
 * input's click and hands files over with a change event instead. So the order counts: `openAlbum`
 * first, then the call that clicks, then the files.
 */
import { expect, test, vi } from 'vitest'
import { useSubmit } from '@/composables/useSubmit'
import { useVideoSlot } from '@/composables/useVideoSlot'
import { push } from '@/frame/stack'
import { openPage, openWith } from '@/testing/page'
import { phone } from '@/testing/phone'
import { chooseImages, chooseVideo } from './media'
import { showLoading } from './toast'

test('where the browser does not tell that nothing was chosen, whoever is back on the page waits for no photo', async () => {
  vi.useFakeTimers()
  const chosen = vi.fn()
  void chooseImages({ source: 'album' }).then(chosen)
  // The button was touched twice.
  window.dispatchEvent(new Event('pointerdown'))
  await vi.advanceTimersByTimeAsync(60_000)
  expect(chosen).not.toHaveBeenCalled()
  // The first touch fell into the 3 seconds in which nobody listens yet, so 60 seconds later there
  // is still no answer. This one starts the wait of 30 seconds that ends with an empty list.
  window.dispatchEvent(new Event('pointerdown'))
  await vi.advanceTimersByTimeAsync(30_000)
  expect(chosen).toHaveBeenCalledWith([])
  vi.useRealTimers()
})

/** Gives the function by which the user chooses a file there. */
function openAlbum() {
  const { mock } = vi.spyOn(HTMLInputElement.prototype, 'click').mockReturnValue()
  return (...files: File[]) => {
    // The input never enters the document, so it is taken from the `this` of the latest click.
    // That click must have happened before files are given.
    const input = mock.contexts.at(-1) as HTMLInputElement
    Object.defineProperty(input, 'files', { value: files })
    input.dispatchEvent(new Event('change'))
  }
}

test('whoever chooses more photos than there is room for reads that the others are left out', async () => {
  await openPage('/pagesD/index/news_index')
  const choose = openAlbum()
  const chosen = chooseImages({ count: 2, source: 'album' })
  choose(...['a', 'b', 'c'].map(name => new File([name], `${name}.jpg`)))
  expect([(await chosen).length, phone.toasts.map(({ message }) => message)]).toEqual([2, ['最多选择2张,其余图片未添加']])
})

test('whoever leaves the page while the phone reads a film finds no busy mark on the next one', async () => {
  const page = await openPage('/pagesD/index/news_index')
  const choose = openAlbum()
  // Has to watch before the choice, to catch the video element made inside `chooseVideo`. Its
  // `loadedmetadata` is sent by hand once the next page is open.
  const reader = vi.spyOn(document, 'createElement')
  const shown = chooseVideo({ source: 'album' }).then(() => showLoading('视频上传中...'))
  choose(new File(['film'], 'home.mp4', { type: 'video/mp4' }))
  await page.settle()
  push('/pagesD/index/ask_index')
  await page.settle()
  for (const { value } of reader.mock.results) if (value instanceof HTMLVideoElement) value.dispatchEvent(new Event('loadedmetadata'))
  await shown
  expect(page.phone.loading).toBeUndefined()
})

test('a form isn\'t saved without the iPhone\'s film that got lost on a bad line', async () => {
  vi.spyOn(navigator, 'vendor', 'get').mockReturnValue('Apple Computer, Inc.')
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'))
  const choose = openAlbum()
  phone.chooses = 0
  const save = vi.fn(async () => true)
  const { page, made } = await openWith(() => ({ film: useVideoSlot({ script: '/cz.php', limit: 150 }), form: useSubmit(save) }))
  made.film.pick()
  await page.settle()
  // Submitted while the film is still being chosen, so the form meets a choice that has yet to
  // fail.
  made.form.submit()
  // A QuickTime type together with the Apple vendor sends the film to be converted, and the code
  // for that can't be fetched.
  choose(new File(['film'], 'IMG_1.MOV', { type: 'video/quicktime' }))
  await page.settle()
  expect([made.form.state.busy, save.mock.calls]).toEqual([false, []])
})
