/*
 * Tests two pages that show an agent's homes to a customer: a single sheet and the agent's whole
 * library. A sheet brings its homes in the same reply as the agent, while the library asks for the
 * agent first and then for the homes page by page. The tests follow the visitor from reading the
 * rows to calling, sharing and opening a home, and check which of these steps are reported. They
 * also cover refusals, lost answers and an address without an agent.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const [sheet, library, homes] = ['/esf_dujia.php share_base', '/esf_dujia.php share_all_base', '/esf_dujia.php share_all_list']
const agent = { uid: 2, username: '陈思远', company: '邻里置换', phone: '13800000002', chaturl: '/pagesE/chat/chats?uid=2', share: { title: '三居室精选' } }
const home = (title: string, more = {}) => ({ title, url: '/pagesC/index/esf_detail?id=10023', cell: '江滨花园', disttext: '临江区', hdectext: '精装', floortext: '', price: '98万', areatext: '90㎡', unitstext: '', ...more })

test('whoever gets a sheet sees its homes and reaches its agent, who learns of it', async () => {
  const page = await openPage('/pagesG/my/esf_share_list?id=7&from=chat', { [sheet]: { data: { ...agent, pagetitle: '给您的房源', houses: [home('甲'), home('乙', { disttext: '', hdectext: '' })] } } })
  // `from` is dropped from the address while the id stays. No login is stored here, and the
  // request carries uid '0'.
  expect([page.address(), page.asked(sheet)]).toMatchObject(['/pagesG/my/esf_share_list?id=7', [{ id: '7', uid: '0' }]])
  // The second home has no district and no decoration text, so the separator and the tag disappear
  // with them instead of leaving gaps.
  expect(page.all('.row-texts').map(({ textContent }) => textContent)).toEqual(['甲江滨花园 | 临江区精装98万90㎡', '乙江滨花园98万90㎡'])
  await page.tap('打电话')
  await page.tap('分享')
  await page.tap('QQ')
  // `callAgent` has no `type`, so its `agent_id` stands in. The one tap on 打电话 therefore yields
  // two entries, the call and its report.
  const actions = phone.requests.filter(({ fields }) => fields.act).map(({ operation, fields }) => [operation, fields.type ?? fields.agent_id])
  expect(actions).toEqual([['/esf.php callAgent', '2'], ['/esf_dujia.php patch_share_action', 'call'], ['/esf_dujia.php patch_share_action', 'share']])
  await page.tap(page.all('.row-link')[0]!)
  expect(page.address()).toContain('/pagesC/index/esf_detail?id=10023')
})

test.each([
  ['esf_share_list', sheet],
  ['esf_share_all?agent_id=2', library],
])('%s says why there are no homes, and asks again after no answer', async (route, operation) => {
  const page = await openPage(`/pagesG/my/${route}`, { [operation]: { status: 'error', message: '房源单已删除' } })
  expect([page.text(), page.toasts(), page.asked(homes)]).toEqual([expect.stringContaining('房源单已删除'), ['房源单已删除'], []])
  const lost = await openPage(`/pagesG/my/${route}`, { [operation]: noNetwork })
  expect(lost.text()).not.toContain('没有房源信息')
  // Both replies are set so that the same steps serve either route. With chat address and phone
  // blank, the bottom bar has no button left.
  phone.replies[operation] = { data: { ...agent, chaturl: '', phone: '', houses: [] } }
  phone.replies[homes] = { list: [] }
  await lost.tap('重新加载')
  expect([lost.text().includes('没有房源信息...'), lost.all('.bottom-bar button')]).toEqual([true, []])
})

test('all homes of an agent come page by page; without an agent the page leaves', async () => {
  // The reply puts the page number into the title: 房1 comes on opening, 房2 with the first scroll,
  // and the second scroll meets `total_page` and shows the closing notice.
  const page = await openPage('/pagesG/my/esf_share_all?agent_id=2', { [library]: { data: { username: '' } }, [homes]: ({ p }: { p: string }) => ({ list: [home(`房${p}`)], total_page: 2 }) })
  await page.scrollToBottom()
  await page.scrollToBottom()
  expect([page.all('.row-title').map(({ textContent }) => textContent), page.text().includes('没有更多数据了'), page.find('.bottom-bar')]).toEqual([['房1', '房2'], true, null])
  await page.settle(800)
  expect(page.text()).not.toContain('没有更多数据了')
  await page.tap('分享')
  await page.tap('微信好友')
  // The latest request is still the one for homes, so sharing the library reports nothing, unlike
  // sharing a sheet.
  expect(phone.requests.at(-1)).toMatchObject({ operation: homes, method: 'POST', fields: { agent_id: '2' } })

  const nobody = await openPage('/pagesG/my/esf_share_all?agent_id=0')
  expect([nobody.address(), nobody.asked(library).length]).toEqual(['/pages/index/index', 1])
})
