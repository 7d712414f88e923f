/*
 * Tests the list of an agent's own homes: its tabs and filters, the actions in each row's menu,
 * and what remains on screen when answers are late or lost. `open` starts the page with five homes
 * in different states, and the tests then swap entries in `phone.replies` to change what the next
 * request meets. Replies made with `late` are held back until the test gives the answer, which
 * lets a touch come in between.
 */
import { beforeEach, expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { network } from '@/platform/http'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 2 })))

const [listed, tabs] = ['/esf_manage.php house', '/esf_manage.php tab']
/**
 * `count` is the number of all homes, and one fewer is on show: `tabList(1, 5)` gives 全部(5) and
 * 已上架(4), with the second one checked.
 */
const tabList = (current: number, count = 3) => [{ name: `全部(${count})`, value: 0, checked: !current }, { name: `已上架(${count - 1})`, value: 1, checked: current === 1 }]
/**
 * Status 1 stands here twice, without and with `is_top`, as the menus of the two differ.
 */
const homes = [{ id: 11, status: 1, title: '甲' }, { id: 12, status: 1, is_top: 1, title: '乙' }, { id: 13, status: 6, title: '丙' }, { id: 14, status: 3, title: '丁' }, { id: 15, status: 4, title: '戊' }]

async function open(replies: typeof phone.replies = {}) {
  const page = await openPage('/pagesG/my/esf_manage', {
    '/esf_manage.php base': { tab: tabList(0), filter: [{ name: '有视频', value: 'fvideo' }, { name: '户型', value: 'funits', data: [{ name: '一室', value: 1 }, { name: '两室', value: 2 }] }] },
    [listed]: { list: homes, total_page: 1 },
    ...replies,
  })
  const last = () => page.asked(listed).at(-1)
  /** Opens the menu of a row, and tells its entries. */
  const menu = async (row: number) => {
    // The page gets a moment before the touch and after it, so the row is drawn and then its menu.
    await page.settle(1)
    await page.tap(page.all('.more')[row]!)
    await page.settle(1)
    return page.all('[role="menuitem"]').map(({ textContent }) => textContent?.trim())
  }
  return { ...page, last, menu }
}

test('filters are sent while they are in force, and another tab begins without them but with the words', async () => {
  const page = await open()
  expect(page.last()).toMatchObject({ tabtype: '0', keys: '' })
  await page.type('请输入关键字', ' 江滨\n')
  await page.enter('请输入关键字')
  await page.tap('有视频')
  await page.tap('户型')
  await page.tap('两室')
  expect(page.last()).toMatchObject({ keys: '江滨', fvideo: '1', funits: '2' })
  // A second touch on the chosen option takes it back, so the field is left out of the request and
  // not sent empty.
  await page.tap('户型')
  await page.tap('两室')
  expect(page.last()).not.toHaveProperty('funits')
  await page.tap('已上架(2)')
  expect([page.last(), page.all('.filter-bar .chosen')]).toEqual([expect.objectContaining({ tabtype: '1', keys: '江滨' }), []])
  expect(page.last()).not.toHaveProperty('fvideo')

  // Blank words must lead to a message and an emptied field, but to no further request, hence the
  // count from before.
  const asked = page.asked(listed).length
  await page.type('请输入关键字', ' \n ')
  await page.enter('请输入关键字')
  expect([page.toasts(), page.asked(listed).length, (page.find('input') as HTMLInputElement).value]).toEqual([['请输入查询关键字!'], asked, ''])
})

test('each state has its actions', async () => {
  const page = await open()
  const menus = []
  for (const row of homes.keys()) menus.push(await page.menu(row))
  // A home on top can't be put there again, status 6 can be put up instead of taken down, and
  // statuses 3 and 4 can only be deleted.
  expect(menus).toEqual([['置顶房源', '下架房源', '刷新房源', '删除房源'], ['下架房源', '刷新房源', '删除房源'], ['上架房源', '删除房源'], ['删除房源'], ['删除房源']])
  expect(page.all('button.row-link')).toHaveLength(2)
})

test('after an action the tabs and the homes are asked for again; a late answer for another tab leaves the choice', async () => {
  const answer = late()
  const page = await open({ '/user.php statusEsf': { status: 'error', message: '还在审核' }, [tabs]: answer.due })
  const act = async (name: string) => {
    await page.menu(0)
    await page.tap(name)
    // The question, the last message and the number of list requests so far, the one at opening
    // included.
    return [phone.questions.at(-1)?.content, phone.toasts.at(-1), page.asked(listed).length]
  }
  // The count goes from 1 to 2 though the portal refused, and to 3 after a lost answer: the list
  // is renewed whatever became of the action.
  expect(await act('下架房源')).toEqual(['确定要进行操作吗?', { message: '还在审核', icon: 'none', duration: 3000 }, 2])
  phone.replies['/user.php statusEsf'] = noNetwork
  expect(await act('删除房源')).toEqual(['确定要删除该房源吗？删除之后不可恢复', { message: '系统错误,请稍后重试!', icon: 'none', duration: 3000 }, 3])
  phone.replies['/user.php refreshEsf'] = { status: 'success', message: '刷新成功' }
  expect(await act('刷新房源')).toEqual([expect.anything(), { message: '刷新成功', icon: 'success', duration: 1500 }, 4])
  // The second half of a double touch spends no other refresh of the day.
  await act('刷新房源')
  expect(page.asked('/user.php refreshEsf')).toHaveLength(1)

  await page.tap('已上架(2)')
  // The answer still names the first tab as current. Its counts are taken, 9 in all and so 8 on
  // show, but the tab chosen meanwhile stays.
  answer(tabList(0, 9))
  await page.settle()
  expect(page.find('[aria-selected="true"]')?.textContent).toBe('已上架(8)')
  await page.settle(500)
  await act('刷新房源')
  answer(tabList(1, 5))
  await page.settle()
  expect(page.find('[aria-selected="true"]')?.textContent).toBe('已上架(4)')
})

test('an agent without homes has no batch, and a base reply that doesn\'t come can be asked for again', async () => {
  const page = await open({ [listed]: { list: [], total_page: 1 } })
  await page.tap('[aria-label="批量操作"]')
  expect([page.toasts(), page.text().includes('暂无房源')]).toEqual([['暂无房源可操作!'], true])
  const lost = await open({ '/esf_manage.php base': noNetwork })
  // A failed start mustn't read as if the agent had no homes.
  expect([lost.toasts().at(-1), lost.text().includes('暂无房源')]).toEqual(['网络错误,请稍后重试!', false])
  phone.replies['/esf_manage.php base'] = { tab: tabList(0) }
  await lost.tap('重新加载')
  expect(lost.text()).toContain('甲')
})

test('a home that was deleted goes at once, also when the new list doesn\'t come, and one that may have been is no longer counted', async () => {
  const page = await open({ '/user.php statusEsf': { status: 'success', message: '删除成功' } })
  // From here on no list arrives, so the row can only go because the page itself removes it.
  phone.replies[listed] = noNetwork
  await page.menu(0)
  await page.tap('删除房源')
  expect(page.all('.manage-row').map(row => row.querySelector('.lines-2')?.textContent)).toEqual(['乙', '丙', '丁', '戊'])
  // Now the answer to the deletion is lost, and the renewed tabs alone tell that 2 homes are left.
  Object.assign(phone.replies, { '/user.php statusEsf': noNetwork, [tabs]: tabList(0, 2) })
  await page.menu(0)
  await page.tap('删除房源')
  expect(page.text()).toContain('全部(2)')
})

test('a home that is taken down while another one renews the list reads so, also when the next list doesn\'t come', async () => {
  // The first home's answer is held back while the second home's refresh goes through.
  const written = late()
  const page = await open({ '/user.php statusEsf': written.due })
  await page.menu(0)
  await page.tap('下架房源')
  await page.menu(1)
  await page.tap('刷新房源')
  // With no further list to come, 已下架 can only stem from the answer to the action itself.
  phone.replies[listed] = noNetwork
  written({ status: 'success' })
  await page.settle()
  expect(page.all('.manage-row')[0]?.textContent).toContain('已下架')
})

test('a tab that is chosen while the tabs are renewed stays, on a slow line and on one that was away', async () => {
  // The first round holds the renewed tabs back, the second loses them until the network returns.
  for (const lost of [false, true]) {
    const answer = late()
    const page = await open()
    phone.replies['/esf_manage.php base'] = lost ? noNetwork : answer.due
    appEvents.emit('esf_update', { refresh: true, type: 0 })
    await page.settle()
    await page.tap('已上架(2)')
    // Set before the line is back, so the repeated request of the second round gets an answer; it
    // names the first tab as current, as the held one does.
    phone.replies['/esf_manage.php base'] = { tab: tabList(0), filter: [] }
    answer({ tab: tabList(0), filter: [] })
    network.emit('back')
    await page.settle()
    // The message names the round, as both share this check.
    expect(page.find('[aria-selected="true"]')?.textContent, `lost: ${lost}`).toBe('已上架(2)')
  }
})

test('an agent whose tabs could not be renewed keeps the tab and the ticks once the line is back', async () => {
  const page = await open()
  await page.tap('已上架(2)')
  // Both ways to the tabs fail, so the page goes on with those it has.
  Object.assign(phone.replies, { '/esf_manage.php base': noNetwork, [tabs]: noNetwork })
  appEvents.emit('esf_update', { refresh: true, type: 0 })
  await page.settle()
  // Each touch brings up what the next one needs, so the page is given time to draw in between.
  for (const name of ['[aria-label="批量操作"]', '批量刷新', '全选']) {
    await page.tap(name)
    await page.settle(1)
  }
  Object.assign(phone.replies, { '/esf_manage.php base': { tab: tabList(0, 9) }, [tabs]: tabList(1, 9) })
  network.emit('back')
  await page.settle()
  // The new count shows that the tabs did arrive, 9 in all and 8 on show, while the tab and the
  // ticks are as before.
  expect([page.find('[aria-selected="true"]')?.textContent, page.all('[aria-checked="true"]').length, page.last()]).toEqual(['已上架(8)', 3, expect.objectContaining({ tabtype: '1' })])
  // A further request for the list after the line came back would show up here as a fourth.
  expect(page.asked(listed)).toHaveLength(3)
})
