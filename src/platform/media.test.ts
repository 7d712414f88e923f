import { expect, test, vi } from 'vitest'
import { chooseImages } from './media'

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
