import { expect, test, vi } from 'vitest'
import { openWith } from '@/testing/page'
import { noNetwork } from '@/testing/phone'
import { useReply } from './useReply'

test.each([
  ['an answer', { url: '' }],
  ['a failure', noNetwork],
])('%s that comes after the page was closed leads nowhere', async (_, reply) => {
  let answer: (reply: unknown) => void = () => {}
  const [onReply, onFail] = [vi.fn(), vi.fn()]
  const { page } = await openWith(() => useReply('/x.php', { ac: 'one' }, { url: '' }, { onReply, onFail }), {
    replies: { '/x.php one': () => new Promise(resolve => (answer = resolve)) },
  })
  await page.back()
  answer(reply)
  await page.settle()
  expect([onReply.mock.calls, onFail.mock.calls]).toEqual([[], []])
})
