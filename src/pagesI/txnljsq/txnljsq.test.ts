/*
 * Opens the result page with prepared replies and compares its text and its toasts.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

/**
 * jltx holds years, then months; the first two rows show that a part of 0 is left out.
 */
const data = { ytx: 0, jltx: [3, 0], txnl: '63岁', ycys: '36个月', txsj: '2030年1月' }

// A reply without a message of its own, whatever its status, falls back to 系统异常.
test.each<[shown: string, reply: object, toast?: string]>([
  ['距离您退休还有3年退休年龄：63岁延迟月数：36个月退休时间：2030年1月*以上', { status: 'success', data }],
  ['距离您退休还有5个月退休年龄：', { status: 'success', data: { ...data, jltx: [0, 5] } }],
  ['计算结果您已达到退休年龄*以上', { status: 'success', data: { ...data, ytx: 1 } }],
  ['计算结果请选择出生日期重新计算', { status: 'error', message: '请选择出生日期' }, '请选择出生日期'],
  ['计算结果系统异常重新计算', { status: 'busy' }, '系统异常'],
  ['计算结果系统异常重新计算', { status: 'error' }, '系统异常'],
])('%s', async (shown, reply, toast) => {
  const page = await openPage('/pagesI/txnljsq/result?date=1980-01&type=1', { '/jsq.php txnljsq_result': reply })
  expect(page.text()).toContain(shown)
  expect(page.phone.toasts).toEqual(toast ? [{ message: toast, icon: 'error', duration: 3000 }] : [])
})
