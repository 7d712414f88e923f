/*
 * Opens previews, questions and sheets twice at once, and checks that one layer is left, that a
 * replaced question still gets its answer, and that the back key finds nothing more to close
 * afterwards. The dialogs are the real ones, loaded past any mock.
 */
import { expect, test, vi } from 'vitest'
import { settle } from '@/testing/page'
import { previewImages } from './media'
import { pressBack } from '../frame/stack'

vi.mock('vant/es/image-preview/style', () => ({}))
const { showActionSheet, showModal } = await vi.importActual<typeof import('./dialog')>('./dialog')

async function pressBackKey() {
  const taken = pressBack()
  await settle(1000)
  return taken
}

test('pictures that were touched twice are closed by one press of the back key', async () => {
  for (let touch = 0; touch < 2; touch++) previewImages(['/1.png'])
  await settle(1000)
  // The presses run one after the other: the first closes the only preview, the second has nothing
  // left to take it.
  expect([await pressBackKey(), await pressBackKey()]).toEqual([true, false])
  expect(document.querySelector('[inert]')).toBeNull()
})

test('a question that another one has replaced is answered with a no', async () => {
  const answers = Promise.all([showModal({ content: '收藏?' }), showModal({ content: '登录?' })])
  await settle(1000)
  // The last button confirms the question that is left; the replaced one has to be answered
  // without a touch.
  document.querySelector<HTMLElement>('[role="dialog"] button:last-child')?.click()
  expect(await answers).toEqual([false, true])
  expect(await pressBackKey()).toBe(false)
})

test('a button that was touched twice leaves no second sheet below', async () => {
  const answers = Promise.all([showActionSheet(['拍摄', '从相册选择']), showActionSheet(['拍摄', '从相册选择'])])
  await settle(1000)
  expect(document.querySelectorAll('[role="dialog"]')).toHaveLength(1)
  expect(await pressBackKey()).toBe(true)
  expect(await answers).toEqual([-1, -1])
  expect(await pressBackKey()).toBe(false)
})
