/*
 * Tests the form that books refreshes ahead, first its rules alone and then the whole page. A
 * table changes one detail of a right order at a time and reads what `wrongOrder` says. The page
 * tests go through `open`, which puts the form on top of the settings page and answers from
 * `phone.replies`; a test may swap a reply halfway to change what the portal does next. Trials and
 * real orders go out under the same key, so `ref_msg_type` tells them apart: '2' is a trial, '1'
 * the order itself.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'
import { blankOrder, FIXED, INTERVAL, orderInfo, wrongOrder } from './order'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 2 })))

const order = '/esf.php patchOrderRefresh_new'
/**
 * `labels(15, 8, '时')` runs from 8时 to 22时, and `labels(60, 0, '分')` from 0分 to 59分.
 */
const labels = (count: number, first: number, unit: string) => Array.from({ length: count }, (_, index) => `${first + index}${unit}`)

describe('what isn\'t right yet', () => {
  // It is 8:09:07 on 5 March.
  const at = (hour: number, minute = 0) => hour * 60 + minute
  // 8:39 is only 29 minutes 53 seconds away and fails, while 8:40 is 30 minutes 53 seconds away
  // and passes. The half hour is measured on the last day of the period, so 8:00 is fine once that
  // is 6 March. The third time of 8:30 breaks two rules, and the one about the order of the times
  // is told because it stands first.
  test.each([
    [{ start: '' }, '请先设置预约周期开始时间'],
    [{ end: '' }, '请设置预约周期结束时间'],
    [{ end: '2026-03-04' }, '预约周期结束时间不能早于开始时间'],
    [{ times: [at(9), at(9)] }, '第2条预约时间设置需大于第1条'],
    [{ times: [at(9), at(10), at(8, 30)] }, '第3条预约时间设置需大于第2条'],
    [{ times: [at(8, 39)] }, '预约时间需大于当前30分钟以上'],
    [{ times: [at(8, 40)] }, undefined],
    [{ times: [at(8)], end: '2026-03-06' }, undefined],
    [{ mode: INTERVAL, interval: '' }, '间隔时间在1-180之间'],
    [{ mode: INTERVAL, interval: '0' }, '间隔时间在1-180之间'],
    [{ mode: INTERVAL, interval: '181' }, '间隔时间在1-180之间'],
    [{ mode: INTERVAL, to: at(9) }, '间隔结束时间需大于开始时间'],
    [{ mode: INTERVAL, from: at(8), to: at(8, 39) }, '间隔结束时间需大于当前30分钟以上'],
    [{ mode: INTERVAL, interval: '61' }, '间隔时间超过了预约时间范围'],
    [{ mode: INTERVAL, interval: '60' }, undefined],
  ])('%j: %s', (change, says) => {
    // Right in both modes, so a message can only stem from the change of its row. The period is
    // today alone, which brings the half-hour rule into play.
    const right = { start: '2026-03-05', end: '2026-03-05', mode: FIXED, times: [at(9)], from: at(9), to: at(10), interval: '30' }
    expect(wrongOrder({ ...blankOrder(orderInfo), ...right, ...change }, orderInfo)).toBe(says)
  })
})

async function open(replies: typeof phone.replies = {}) {
  // The replies of a test come last and replace a default of the same key as a whole, not field by
  // field.
  const page = await openPage('/pagesF/my/setting', {
    '/esf.php orderRefersh_new': { order_count: 2, min_date: '2026-03-05', start_hour: 8, start_min: 0, refresh_hour: labels(15, 8, '时'), refresh_min: labels(60, 0, '分'), btn: '添加时间', btn2: '删除', max_fixed: 3, max_min: 180 },
    ...replies,
  })
  push('/pagesG/my/esf_order_refresh?ptype=1&ids=7,8')
  await page.settle()
  /** Turns the wheels of a field. */
  const pick = async (field: string, ...lines: string[]) => {
    // Only the beginning of the label has to match, since the label may go on with the value.
    await page.tap(`button[aria-label^="${field}"]`)
    // The text must match in full, or '9日' would also hit '19日'.
    for (const line of lines) await page.tap(page.all('[role="option"]').findLast(({ textContent }) => textContent === line)!)
    await page.tap('确定')
    await page.settle(300)
  }
  const shows = (field: string) => page.find(`button[aria-label^="${field}"]`)?.textContent
  // Without a hint this is an empty string, not undefined.
  const hint = () => page.all('footer [role="status"]').map(({ textContent }) => textContent).join()
  return { ...page, pick, shows, hint }
}

test('the period begins before it ends, and ends within two weeks', async () => {
  const page = await open()
  await page.pick('结束时间', '9日')
  // An end without a beginning isn't taken over: the field stays empty, and as the order hasn't
  // changed, no trial goes out.
  expect([page.shows('结束时间'), page.hint(), page.asked(order)]).toEqual(['结束时间', '请先设置预约周期开始时间', []])
  await page.pick('开始时间', '9日')
  await page.pick('结束时间', '23日')
  expect(page.shows('结束时间')).toBe('2026-03-23')
  // From the 7th the period may last until the 21st, 14 days on, so the end moves back from the
  // 23rd.
  await page.pick('开始时间', '7日')
  expect(page.shows('结束时间')).toBe('2026-03-21')
  // Now the end of the 21st lies before the beginning, and it is raised to the 31st.
  await page.pick('开始时间', '31日')
  expect(page.shows('结束时间')).toBe('2026-03-31')
})

test('every change is tried, and only the newest answer is told', async () => {
  const page = await open()
  await page.pick('开始时间', '6日')
  expect([page.hint(), page.asked(order)]).toEqual(['请设置预约周期结束时间', []])
  // The answers are held back, in the order of their requests, so that the test can give them out
  // of turn.
  const answers: ((reply: unknown) => void)[] = []
  phone.replies[order] = () => new Promise(resolve => answers.push(resolve))
  await page.pick('结束时间', '8日')
  await page.tap('周三')
  await page.tap('周日')
  // A trial runs in the background and must not cover the form while the user goes on choosing.
  expect(page.phone.loading).toBeUndefined()
  const answer = async (place: number, message: string) => {
    answers[place]?.({ status: 'error', message })
    await page.settle()
    return page.hint()
  }
  // Three changes made three trials, and only the last, at place 2, may speak. The answer at place
  // 1 is dropped, and the one at place 0 comes too late to replace '二'.
  expect([await answer(1, '一'), await answer(2, '二'), await answer(0, '零')]).toEqual(['', '二', '二'])
  // Each chosen weekday brings its own comma, hence '3,7,' with one at the end; all seven days are
  // sent without it.
  expect(page.asked(order).at(-1)).toMatchObject({ ids: '7,8', ptype: '1', ref_msg_type: '2', ref_type: '1', start_time: '2026-03-06', end_time: '2026-03-08', day: '3,7,', fixed_hour: '8', fixed_minute: '0', num_fixed: '1' })

  phone.replies[order] = noNetwork
  await page.tap('每天')
  expect([page.hint(), page.asked(order).at(-1)?.day]).toEqual(['系统错误,请稍后重试', '1,2,3,4,5,6,7'])
})

test('there are as many fixed times as the portal allows; an interval is sent as it is typed', async () => {
  const page = await open()
  await page.pick('开始时间', '6日')
  await page.pick('结束时间', '6日')
  await page.tap('添加时间')
  await page.pick('第2条', '12时', '30分')
  await page.tap('添加时间')
  await page.tap('添加时间')
  // One time was there from the start and two were added, so the fourth is refused. This hint
  // gives way after two seconds to a new check, which finds the third time, still 8:00, before
  // 12:30.
  expect(page.hint()).toBe('超出添加数量,最多设置3个')
  await page.settle(2000)
  expect(page.hint()).toBe('第3条预约时间设置需大于第2条')
  await page.tap(page.all('.quiet').at(-1)!)
  expect([page.hint(), page.asked(order).at(-1)]).toEqual(['', expect.objectContaining({ fixed_hour: '8,12', fixed_minute: '0,30', num_fixed: '2' })])

  await page.tap('间隔刷新')
  // The period has an end with the same label; the 8 leads to the interval's end, which stands at
  // 8:00.
  await page.pick('结束时间 8', '10时')
  await page.type('1-180', '45')
  // The fixed times are left out of the request but stay in the order, so they are back when the
  // mode is switched again.
  expect(page.asked(order).at(-1)).toMatchObject({ ref_type: '2', interval_minute: '45', start_hour: '8', end_hour: '10', end_minute: '0', fixed_hour: '', num_fixed: '0' })
  await page.type('1-180', '')
  expect([page.hint(), page.find('input')]).toEqual(['间隔时间在1-180之间', expect.objectContaining({ value: '' })])
  await page.tap('定时刷新')
  expect([page.shows('第2条'), page.hint()]).toEqual(['12 时 - 30 分', ''])
})

test('an order is sent once; the desk hears of it, and the page leaves', async () => {
  const heard = vi.fn()
  const off = appEvents.on('esf_update', heard)
  // Trials succeed and the real order is refused, so the refusal can only come from submitting.
  const page = await open({ [order]: ({ ref_msg_type }: { ref_msg_type: string }) => (ref_msg_type === '2' ? { status: 'success' } : { status: 'error', message: '次数已用完' }) })
  const sent = () => page.asked(order).filter(({ ref_msg_type }) => ref_msg_type === '1').length
  await page.tap('确认提交')
  await page.pick('开始时间', '6日')
  await page.pick('结束时间', '6日')
  await page.tap('确认提交')
  expect(page.phone.toasts).toEqual(['请先设置预约周期开始时间', '次数已用完'].map(message => ({ message, icon: 'none', duration: 3000 })))

  phone.replies[order] = noNetwork
  await page.tap('确认提交')
  expect(page.text()).toContain('系统错误,请稍后重试')
  phone.replies[order] = { status: 'success', message: '预约成功' }
  await page.tap('确认提交')
  await page.tap('确认提交')
  // The three are the refused order, the one without an answer and the one that succeeded. The tap
  // after the success sends nothing, and the event is heard once, with the type from `ptype=1`.
  expect([sent(), heard.mock.calls]).toEqual([3, [[{ refresh: true, type: 1 }]]])
  // The refreshes are booked, and another try would be refused for them.
  const tried = page.asked(order).length
  await page.tap('周三')
  expect([page.hint(), page.asked(order).length]).toEqual(['', tried])
  // The page leaves 6000 ms after the success: one millisecond earlier it still shows the message.
  await page.settle(5999)
  expect(page.text()).toContain('预约成功')
  await page.settle(1)
  off()
  expect(page.address()).toBe('/pagesF/my/setting')
})

test('without homes there is nothing to do, and without a right to it nothing to send', async () => {
  const page = await open({ '/esf.php orderRefersh_new': { allow_order: false, alert_message: '今天的预约已用完' } })
  expect([page.text().includes('今天的预约已用完'), (page.find('无法预约') as HTMLButtonElement).disabled]).toEqual([true, true])
  await page.back()
  push('/pagesG/my/esf_order_refresh?ptype=1')
  await page.settle()
  // The one request is from the first opening; without ids the page goes back before asking.
  expect([page.address(), page.asked('/esf.php orderRefersh_new').length]).toEqual(['/pagesF/my/setting', 1])
})
