/*
 * Lets two tries for one picture overlap: the layer closes while the first is pending and opens
 * again, which starts a second. `answers` holds their resolvers in order, so each test decides
 * which try ends first and with what.
 */
import { expect, test } from 'vitest'
import { ref } from 'vue'
import { openWith } from '@/testing/page'
import { phone } from '@/testing/phone'
import { useFetchedPicture } from './useFetchedPicture'

/** A layer that has been closed and opened again while its picture is on its way. */
async function reopen() {
  const answers: ((picture?: string) => void)[] = []
  const show = ref(true)
  const fetch = () => new Promise<string | undefined>(resolve => answers.push(resolve))
  const { page, made } = await openWith(() => ({ picture: useFetchedPicture(show, fetch, () => ({ busy: '生成中...', failed: '获取海报失败' })) }))
  show.value = false
  await page.settle()
  expect(phone.loading).toBeUndefined()
  show.value = true
  await page.settle()
  expect(phone.loading).toBe('生成中...')
  return { page, answers, state: () => [made.picture.value, show.value, phone.loading, ...page.toasts()] }
}

test('a picture that an earlier try brings ends the wait', async () => {
  const { page, answers, state } = await reopen()
  answers[0]!('/poster.png')
  await page.settle()
  expect(state()).toEqual(['/poster.png', true, undefined])
})

test('where there is none the layer goes, but not by the failure of an earlier try', async () => {
  const { page, answers, state } = await reopen()
  // The first try ends without a picture, but its number, 1, no longer equals `tries`, 2, so the
  // layer and the second try's loading text stay.
  answers[0]!()
  await page.settle()
  expect(state()).toEqual(['', true, '生成中...'])
  answers[1]!()
  await page.settle()
  expect(state()).toEqual(['', false, undefined, '获取海报失败'])
})
