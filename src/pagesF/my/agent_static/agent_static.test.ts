/*
 * Checks an agent's figures in three tabs whose stubbed replies depend on the `type` and `stype`
 * of the request. Tests read from `page.asked` what each tap sent, and from the text what it left
 * on the page. The chosen period is state that all tabs share, so the order of the taps decides
 * which `stype` is sent.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 2 })))

const [data, top] = ['/esf_agent_static.php data', '/esf_agent_static.php house_top']
/**
 * Hits fall from 7 to 0 over at most eight homes, so the eighth is the one that has to appear
 * without a visit count.
 */
const homes = (num: unknown) => Array.from({ length: Math.min(Number(num), 8) }, (_, index) => ({ no: index + 1, title: `房源${index + 1}`, hits: 7 - index, url: `/pagesC/index/esf_detail?id=${index + 1}` }))
/**
 * The only house_hits value is 0; `homes` adds 100 before it scales the axis, which therefore ends
 * at 100.
 */
const told: Record<number, object> = {
  1: { house_data: [{ name: '在售房源', value: 3 }], house_hits: [{ date: '01-01', value: 0 }], house_top_tit: '访问最多', house_top_show: 5, house_top_max: 8 },
  2: { chat_data: [{ name: '咨询用户', value: 4 }], chat_service: [{ name: '回复率', value: 80, is_percent: true }, { name: '首次回复', value: '3分钟' }] },
  3: { share_hot_house: [{ title: '江滨两房', cell: '江滨花园', price: 98, unitstext: '2室' }, { cell: '和平里', price: 0 }] },
}
const open = (more: typeof phone.replies = {}) => openPage('/pagesF/my/agent_static', {
  [data]: ({ type, stype }: Record<string, unknown>) => {
    // Before a period is chosen `stype` arrives as 0, and `|| 7` then marks seven days as checked.
    const stype_group = [7, 30].map(value => ({ name: `近${value}日`, value, checked: value === (Number(stype) || 7) }))
    return { status: 'success', data: { ...told[Number(type)], stype_group } }
  },
  [top]: ({ num }: Record<string, unknown>) => homes(num),
  ...more,
})

test('homes: their figures, an axis that fits, and the most visited, first some and then all', async () => {
  const page = await open()
  expect(page.text()).toContain('在售房源3')
  // Nobody has looked yet.
  expect(page.all('.values li').map(({ textContent }) => textContent)).toEqual(['100', '80', '60', '40', '20', '0'])
  expect(page.all('.ranked-rows button')).toHaveLength(5)
  await page.tap('查看全部（8条）')
  expect(page.all('.ranked-rows button').map(({ textContent }) => textContent).slice(-2)).toEqual(['7房源7访问量：1', '8房源8'])
  expect([page.asked(top).map(({ num }) => num), page.find('查看全部')]).toEqual([['5', '8'], null])
})

test('without visits, and without homes', async () => {
  const page = await open({ [data]: { data: {} }, [top]: { status: 'error' } })
  // Without house_hits the scale is not computed, and the axis keeps its initial top of 500.
  expect(page.all('.values li')[0]?.textContent).toBe('500')
  expect(page.text()).toContain('暂无数据')
})

test('each touch on a tab asks for it, and all ask with the chosen period', async () => {
  const page = await open()
  // Opening the page sends the first '1 0'. Periods come with the reply for the chats, so '2 0'
  // still goes out without one; choosing thirty days asks for the chats again, and the sharing tab
  // then takes over the 30.
  for (const tab of ['房源数据', '微聊数据', '近30日', '分享数据']) await page.tap(tab)
  // The portal had chosen seven days before the user chose thirty.
  expect(page.asked(data).map(({ type, stype }) => `${type} ${stype}`)).toEqual(['1 0', '1 0', '2 0', '2 30', '3 30'])
  expect(page.text()).toMatch(/江滨花园98万 \| 2室.*和平里面议/)
  expect(page.text()).toMatch(/回复率80%首次回复3分钟/)
})

test('a refusal is told and leaves what is there; figures of another period are never those of the last one', async () => {
  const page = await open()
  const tab = page.all('[role="tab"]')[1]!
  await page.tap(tab)
  phone.replies[data] = { status: 'error', message: '请稍后再试' }
  // Touching the tab again reloads and keeps the old data, so a refusal leaves the chats standing.
  // Choosing a period restarts instead, which drops the data before it asks.
  await page.tap(tab)
  expect([page.toasts(), page.text().includes('咨询用户4')]).toEqual([['请稍后再试'], true])
  phone.replies[data] = noNetwork
  await page.tap('近30日')
  expect([page.text().includes('咨询用户4'), page.text().includes('重新加载')]).toEqual([false, true])
})
