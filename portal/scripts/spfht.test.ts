/*
 * Looks contracts up through the script itself, by number, buyer and identity.
 */
import { expect, test } from 'vitest'
import { contracts } from '../city/contracts'
import { ask } from '../testing'

const lookUp = async (htbh: string, xm: string, zjhm: string) => (await ask('/spfht.php', { act: 'htbacx_result', htbh, xm, zjhm })).body

test('a contract is told to whoever names its buyer, with the dates that there are', async () => {
  const told = await Promise.all(contracts.map(({ number, buyer, identity }) => lookUp(number, buyer, identity)))
  // The expected rows follow the order of `contracts`: signed and filed, signed alone, neither.
  expect(told.map(({ info: { sfwq, wqbjrq, sfba, barq } }) => [sfwq, Boolean(wqbjrq), sfba, Boolean(barq)])).toEqual([['是', true, '是', true], ['是', true, '否', false], ['否', false, '否', false]])
  const [filed, signed] = contracts
  // Small letters, a blank inside the number and one after the name must not matter.
  expect((await lookUp(filed!.number.toLowerCase().replace(/^nv/, 'nv '), `${filed!.buyer} `, filed!.identity)).status).toBe('success')
  // The buyer of another contract doesn't open this one.
  expect((await lookUp(filed!.number, signed!.buyer, filed!.identity)).status).toBe('error')
})
