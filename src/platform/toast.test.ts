/*
 * Holds a message back behind a hidden document and lets it out with the event that a browser
 * sends on unlocking.
 */
import { expect, test, vi } from 'vitest'

const shown = vi.hoisted(() => [] as string[])
vi.mock('./vant/toast', () => ({ showToast: ({ message }: { message: string }) => shown.push(message) }))

test('what is told while the phone is locked can be read once it is unlocked', async () => {
  const { showToast } = await vi.importActual<typeof import('./toast')>('./toast')
  const locked = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  const told = showToast('发布失败,请稍后重试')
  // The package has arrived by now, so only the lock can be what keeps the list empty.
  await vi.dynamicImportSettled()
  expect(shown).toEqual([])
  locked.mockReturnValue(false)
  document.dispatchEvent(new Event('visibilitychange'))
  await told
  expect(shown).toEqual(['发布失败,请稍后重试'])
})
