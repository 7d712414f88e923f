/*
 * Checks the mortgage result page against one fixed reply that holds both ways of repayment. The
 * address chooses the way shown first, and a tap on the other one must be served from the same
 * reply. The list of months is folded at first.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

const months = Array.from({ length: 8 }, (_, index) => ({ number: index + 1, monthPay: `${index}.00` }))
/**
 * The parts add up to the totals, as 5694.45 + 2966.67 = 8661.12. `debx` has eight months and
 * `debj` seven, so the length of the list tells which one is shown.
 */
const reply = {
  firstPay: 40, loanTotal: 160, loanYear: 30,
  debx: { firstMonthPay: '6892.52', SDFirstMonthPay: '4490.45', GDFirstMonthPay: '2402.07', monthList: months },
  debj: { firstMonthPay: '8661.12', lastMonthPay: '4456.16', SDFirstMonthPay: '5694.45', GDFirstMonthPay: '2966.67', SDLastMonthPay: '2785.88', GDLastMonthPay: '1670.28', monthList: months.slice(1) },
}
const open = (query: string) => openPage(`/pagesI/fdjsq/result?${query}`, { '/jsq.php fdjsq_result': reply })

test('a combined loan by either method, without another request', async () => {
  const page = await open('dkType=zhdk&calculateMethod=fwzj&payMethod=debj')
  expect(page.text()).toContain('首付40万，贷款30年，首月应还')
  expect(page.text()).toMatch(/8661\.12元.*最后一个月应还4456\.16元首 月：商贷5694\.45元 \| 公贷2966\.67元最后一月：商贷2785\.88元 \| 公贷1670\.28元/)
  await page.tap('等额本息')
  expect(page.text()).toMatch(/每月应还.*6892\.52元商贷4490\.45元 \| 公贷2402\.07元重新计算/)
  expect(page.asked('/jsq.php fdjsq_result')).toHaveLength(1)
})

test('six months at first, all on request; another try begins with an empty form', async () => {
  const page = await open('calculateMethod=dkze')
  // Without a `payMethod` no tab is selected, yet the first month's payment is shown, and the
  // seven months further down are those of `debj`.
  expect([page.text().includes('首付'), page.text().includes('首月应还'), page.find('[aria-selected=true]')]).toEqual([false, true, null])
  expect(page.all('.month')).toHaveLength(6)
  await page.tap('展开全部信息')
  expect([page.all('.month').length, page.text().includes('收起全部信息')]).toEqual([7, true])
  await page.tap('重新计算')
  expect(page.address()).toBe('/pagesI/fdjsq/index')
})
