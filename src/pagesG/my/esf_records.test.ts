/*
 * Opens the record of tops and the record of booked refreshes, and calls off rows in both. What a
 * row allows is read from its footer. The lists differ after a success: a top disappears, while a
 * refresh stays and changes its state. A refusal leaves the row as it was in both.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 2 })))

test('only a top that runs can be called off, and is gone then', async () => {
  const row = (id: number, is_top: number, trade_status = '') => ({ id, is_top, trade_status, title: `房源${id}`, price: 45 })
  const page = await openPage('/pagesG/my/esf_top_record', { '/esf.php topList': { list: [row(1, 0, 'success'), row(2, 1, 'success'), row(3, 0, 'error'), row(4, 0, 'closed')], total_page: 1 } })
  // A card without a footer gives undefined, which differs from an empty footer.
  const feet = () => page.all('article').map(card => card.querySelector('footer')?.textContent)
  // The second row alone has `is_top` set and gets the button; the first was paid as well, but its
  // top is over.
  expect(feet()).toEqual(['置顶已到期', '置顶中取消置顶', '支付失败', undefined])
  for (const [reply, message] of [[noNetwork, '系统错误,请稍后重试'], [{ status: 'error', message: '置顶已结束' }, '置顶已结束']]) {
    phone.replies['/esf.php cancelTop'] = reply
    await page.tap('取消置顶')
    expect([page.text().includes(String(message)), feet().length]).toEqual([true, 4])
  }
  phone.replies['/esf.php cancelTop'] = { status: 'success', message: '已取消置顶' }
  await page.tap('取消置顶')
  expect([page.asked('/esf.php cancelTop').at(-1)?.id, phone.questions.at(-1)?.content, feet()]).toEqual(['2', '确定要取消该房源置顶吗?', ['置顶已到期', '支付失败', undefined]])
})

test('a refresh that is called off stays in its place; each row has one write on its way', async () => {
  // The state 7 has no text of its own and leaves the footer empty.
  const page = await openPage('/pagesG/my/esf_order_record', { '/esf.php orderRefreshList': { list: [0, 0, 1, 2, 7].map((is_do, place) => ({ id: place + 1, is_do, title: `房源${place}` })), total_page: 1 } })
  const ends = () => page.all('footer').map(({ textContent }) => textContent?.trim())
  expect(ends()).toEqual(['取消预约', '取消预约', '已刷新', '已取消', ''])
  const answers: ((reply: unknown) => void)[] = []
  phone.replies['/esf.php cancelOrderRefresh'] = () => new Promise(resolve => answers.push(resolve))
  const buttons = page.all('footer button')
  // The second tap on the same row is swallowed while its request is pending, but the other row
  // isn't held up: the ids are '2' and '1'.
  for (const button of [buttons[1]!, buttons[1]!, buttons[0]!]) await page.tap(button)
  expect(page.asked('/esf.php cancelOrderRefresh').map(({ id }) => id)).toEqual(['2', '1'])
  // The first answer belongs to row 2, which was tapped first, and the refusal to row 1, which
  // keeps its button.
  answers[0]?.({ status: 'success', message: '预约已取消' })
  answers[1]?.({ status: 'error', message: '该房源已刷新' })
  await page.settle()
  expect(ends()).toEqual(['取消预约', '已取消', '已刷新', '已取消', ''])
  expect(phone.toasts).toEqual([{ message: '预约已取消', icon: 'success', duration: 3000 }, { message: '该房源已刷新', icon: 'none', duration: 3000 }])
})
