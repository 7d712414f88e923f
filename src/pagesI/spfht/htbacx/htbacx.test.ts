/*
 * Looks up contracts one after another on the same page and checks what stays from one to the
 * next. It also makes sure that what was typed about a person travels only in the body of the
 * lookup, not in an address or the history.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

test('another contract has nothing of the one before, and nobody typed into an address', async () => {
  const contracts: Record<string, object> = { A1: { htbh: 'A1', sfba: '是', barq: '2026-11-23' }, B2: { htbh: 'B2', sfba: '否' } }
  const page = await openPage('/pagesI/spfht/htbacx', { '/spfht.php htbacx_result': ({ htbh }: Record<string, unknown>) => ({ status: 'success', info: contracts[String(htbh)] }) })
  // Types only the number; name and document number stay from earlier, which is why the first
  // lookup stops at the missing name.
  const lookUp = async (number: string) => {
    await page.type('请输入合同编号', number)
    await page.tap('查询')
    return page.find('.result-lines')?.textContent
  }
  await lookUp('A1')
  expect(page.toasts()).toEqual(['请填写姓名'])
  await page.type('请输入姓名', '周明远')
  await page.type('请输入证件号码', '990101199003071218')
  expect(await lookUp('A1')).toContain('是否备案是备案日期2026-11-23')
  await page.tap('返回')
  // B2 has no `barq`, so a dash must stand where the date of A1 was.
  expect(await lookUp('B2')).toContain('是否备案否备案日期—')

  // What the portal leaves out of the same contract stays.
  contracts.B2 = { fwyt: '住宅' }
  // The second reply for B2 has only `fwyt`; number and `sfba` must survive from the first one.
  expect(await lookUp('B2')).toMatch(/合同编号B2房屋用途住宅.*是否备案否/)
  expect([page.address(), localStorage.url_history]).toEqual(['/pagesI/spfht/htbacx', '["/pagesI/spfht/htbacx"]'])
  expect(page.phone.requests.filter(({ fields }) => JSON.stringify(fields).includes('周明远')).every(({ method, operation }) => method === 'POST' && operation === '/spfht.php htbacx_result')).toBe(true)
})
