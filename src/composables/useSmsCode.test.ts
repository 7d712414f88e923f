/*
 * Plays the code button through sending, counting down, failure and reset, under a clock that
 * `settle` moves on. `open` mounts the composable with one canned reply and a number that passes
 * the check unless a test gives another. `sent` counts the requests anew at each call, which shows
 * whether a touch got through.
 */
import { expect, test, vi } from 'vitest'
import { push } from '@/frame/stack'
import { openWith } from '@/testing/page'
import { late, noNetwork, silence } from '@/testing/phone'
import { useSmsCode } from './useSmsCode'

const open = async (reply: unknown, number = '13800000001') => {
  const { page, made: sms } = await openWith(() => useSmsCode({ sendType: () => 'app_useroff', phone: () => number, wrong: '出现异常,请稍后重试' }), {
    replies: { '/indexs.php sendSmsCode': reply },
  })
  const sent = () => page.asked('/indexs.php sendSmsCode').length
  return { page, sms, sent }
}

test('counts from 59, a second after the reply, to 0, also under another page; then it may send again', async () => {
  const { page, sms, sent } = await open({ status: 'success' })
  await sms.send()
  expect([sms.button.text, page.toasts()]).toEqual(['发送中...', ['短信已发送，请注意查收']])
  push('/pagesD/index/news_index')
  await page.settle(1000)
  expect(sms.button.text).toBe('59秒重发')
  await sms.send()
  // With the second before, 60 s have passed: 60 - 60 = 0 still counts as waiting. Only the tick
  // at 61 s gives -1 and frees the button.
  await page.settle(59000)
  expect([sms.button.text, sms.button.waiting, sent()]).toEqual(['0秒重发', true, 1])
  await page.settle(1000)
  expect(sms.button).toEqual({ text: '重新发送', waiting: false })
  await sms.send()
  expect(sent()).toBe(2)

  // The phone sleeps for two minutes.
  await page.settle(5000)
  // This moves the clock without firing timers. The next tick finds 126 s gone and frees the
  // button at once, which counting ticks would not do.
  vi.setSystemTime(Date.now() + 120_000)
  await page.settle(1000)
  expect(sms.button.text).toBe('重新发送')
})

test.each([
  ['refused', { status: 'error', message: '今天发送次数已用完' }, '今天发送次数已用完'],
  ['not answered', noNetwork, '网络异常,请稍后重试!'],
])('a request that is %s can be made again', async (_, reply, told) => {
  const { page, sms } = await open(reply)
  await sms.send()
  expect([sms.button, page.toasts()]).toEqual([{ text: '重新发送', waiting: false }, [told]])
})

test('sends nothing to a number that isn\'t one', async () => {
  const { page, sms, sent } = await open({}, '10800000001')
  await sms.send()
  expect([sms.button.text, page.toasts(), sent()]).toEqual(['获取验证码', ['出现异常,请稍后重试'], 0])
})

test('after a reset an older reply no longer moves the button', async () => {
  const answer = late()
  const { page, sms } = await open(answer.due)
  const first = sms.send()
  sms.reset()
  // The second request stays unanswered, so its text must survive the first one's late error.
  // `reset` has raised `run`, and the old reply is dropped before it can show a toast.
  page.phone.replies['/indexs.php sendSmsCode'] = silence
  sms.send()
  answer({ status: 'error', message: 'x' })
  await first
  expect([sms.button.text, page.toasts()]).toEqual(['发送中...', []])
})
