import { expect, test, vi } from 'vitest'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'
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
  window.dispatchEvent(new Event('pointerdown'))
  await vi.advanceTimersByTimeAsync(30_000)
  expect(chosen).toHaveBeenCalledWith([])
  vi.useRealTimers()
})

test('whoever leaves the page while the phone reads a film finds no busy mark on the next one', async () => {
  const page = await openPage('/pagesD/index/news_index')
  const picker = vi.spyOn(HTMLInputElement.prototype, 'click').mockReturnValue()
  const reader = vi.spyOn(document, 'createElement')
  const shown = chooseVideo({ source: 'album' }).then(() => showLoading('视频上传中...'))
  const [input] = picker.mock.contexts as HTMLInputElement[]
  Object.defineProperty(input, 'files', { value: [new File(['film'], 'home.mp4', { type: 'video/mp4' })] })
  input?.dispatchEvent(new Event('change'))
  await page.settle()
  push('/pagesD/index/ask_index')
  await page.settle()
  for (const { value } of reader.mock.results) if (value instanceof HTMLVideoElement) value.dispatchEvent(new Event('loadedmetadata'))
  await shown
  expect(page.phone.loading).toBeUndefined()
})
