/*
 * Plays the portal's side of a room board and checks that rooms, labels and the marked building
 * stay together while answers come late, in the wrong order or not at all. Unit labels and room
 * names are built from the building and unit that were asked for, so a text on the board tells
 * which answer it came from. `held` keeps answers back until a test releases them, which is how
 * the races that `useRoomBoard` guards against are staged. Counting the room questions shows
 * whether the poller is running.
 */
import { expect, test } from 'vitest'
import { push } from '@/frame/stack'
import { noNetwork } from '@/testing/phone'
import { openPage } from '@/testing/page'

const tab = (name: string, value: string, checked = false) => ({ name, value, checked })
const unit = (name: string, value: string, checked = false) => ({ ...tab(name, value, checked), floorgroup: [`${value}顶层`], roomgroup: ['01室'] })
const rooms = (...list: object[]) => ({ resultList: [{ list }] })
/**
 * Two units against a `danyuan_show` of 1 bring up the unit buttons. The text "0" in `refreshauto`
 * still keeps the poller going, as only an empty value or the number 0 stops it.
 */
const base = { title: '听澜府', loudong: [tab('1号楼', 'A', true), tab('2号楼', 'B'), tab('3号楼', 'C')], danyuan: [unit('甲单元', 'A1', true), unit('乙单元', 'A2')], danyuan_show: 1, refreshauto: '0' }

const ROOMS = '/xuanfang_home.php room_list'
const UNITS = '/xuanfang_home.php room_danyuan'

/** A board whose rooms are named after their unit. */
const open = (replies: object = {}) => openPage('/pagesA/index/xuanfang_room?hid=7&xf_lpid=3', {
  '/xuanfang_home.php room_base': base,
  // Building "B" gets the unit "B1", so a unit's value names its building too.
  [UNITS]: ({ loudong }: Record<string, unknown>) => ({ danyuan: [unit('丙单元', `${loudong}1`, true)] }),
  [ROOMS]: ({ danyuan }: Record<string, unknown>) => rooms({ fanghao: `${danyuan}室` }),
  ...replies,
})

type Page = Awaited<ReturnType<typeof open>>
const board = (page: Page) => {
  const [marked, floor, room] = ['[aria-selected="true"]', '[scope="row"]', 'td b'].map(part => page.all(part)[0]?.textContent)
  return { marked, floor, room }
}

/** Leaves the answers of an operation to the test, in the order of the questions. */
function held(page: Page, operation: string) {
  const answers: ((reply: unknown) => Promise<void>)[] = []
  // Only questions put from now on are held. Releasing one also lets the page settle, so the board
  // can be read straight after.
  page.phone.replies[operation] = () => new Promise(resolve => answers.push(async reply => (resolve(reply), await page.settle())))
  return answers
}

test('a board is asked again every 5 seconds, without a busy mark and under other pages too, until it is closed', async () => {
  const page = await open()
  expect(page.asked(ROOMS)).toMatchObject([{ uid: '0', hid: '7', xf_lpid: '3', loudong: 'A', danyuan: 'A1' }])
  const answers = held(page, ROOMS)
  await page.settle(5000)
  expect(page.phone.loading).toBeUndefined()
  await answers[0]?.(rooms({ fanghao: '卖出' }))
  expect(board(page).room).toBe('卖出')

  // Two more questions go out at 5 and 10 seconds although neither has been answered. The later
  // one is released first; `show` then drops the earlier one because its number is below `newest`.
  await page.settle(10_000)
  await answers[2]?.(rooms({ fanghao: '较新' }))
  await answers[1]?.(rooms({ fanghao: '较旧' }))
  expect(board(page).room).toBe('较新')

  push('/pagesA/index/all_urls')
  await page.settle(10_000)
  // One question on opening, one after 5 seconds, two in the next 10 and two under the other page
  // make 6. The first `back` closes that page, the second the board, and the count stands still.
  expect(page.asked(ROOMS)).toHaveLength(6)
  await page.back()
  await page.back()
  await page.settle(10_000)
  expect(page.asked(ROOMS)).toHaveLength(6)
})

test('a building comes with its own unit, and what is late for another one is dropped', async () => {
  const page = await open()
  const units = held(page, UNITS)
  await page.tap('2号楼')
  // Building B's units are still on their way, so `chooseUnit` ignores this tap, and the stopped
  // poller asks nothing for 10 seconds. The new building is marked already, over the old rooms.
  await page.tap('乙单元')
  await page.settle(10_000)
  expect([page.asked(ROOMS).length, page.phone.loading, board(page)]).toEqual([1, '...', { marked: '2号楼', floor: 'A1顶层', room: 'A1室' }])

  await page.tap('3号楼')
  const answers = held(page, ROOMS)
  // C's units are released before B's. Once they are in, `coming` is cleared, so B's late answer
  // matches no awaited building and is dropped.
  await units[1]?.({ danyuan: [unit('丙单元', 'C1', true)] })
  await units[0]?.({ danyuan: [unit('丙单元', 'B1', true)] })
  expect(page.asked(ROOMS).at(-1)).toMatchObject({ loudong: 'C', danyuan: 'C1' })
  expect([page.phone.loading, board(page).floor]).toEqual(['...', 'A1顶层'])

  await page.tap('1号楼')
  // C's rooms arrive when building A is awaited again, so they never reach the board.
  await answers[0]?.(rooms({ fanghao: 'C1室' }))
  expect(board(page)).toEqual({ marked: '1号楼', floor: 'A1顶层', room: 'A1室' })
})

test.each([['units', UNITS], ['rooms', ROOMS]])('a building whose %s don\'t come gives way to the one that is shown', async (_, operation) => {
  const page = await open()
  const { [operation]: usual } = page.phone.replies
  page.phone.replies[operation] = noNetwork
  await page.tap('2号楼')
  expect([board(page), page.phone.loading]).toEqual([{ marked: '1号楼', floor: 'A1顶层', room: 'A1室' }, undefined])
  page.phone.replies[operation] = usual
  // `takeBack` has started the poller again for the choice on the screen. Where the rooms failed,
  // the question before was for B and B1, so A and A1 can only come from that restart.
  await page.settle(5000)
  expect(page.asked(ROOMS).at(-1)).toMatchObject({ loudong: 'A', danyuan: 'A1' })
})

test('a project that sells no rooms online is no broken line', async () => {
  const page = await open({ '/xuanfang_home.php room_base': { status: 'error', message: '该楼盘暂未开放在线选房' } })
  expect(page.find('[role=alert]')?.textContent).toContain('该楼盘暂未开放在线选房')
})

test.each([
  ['more units than the limit', {}, ['甲单元', '乙单元']],
  ['as many units as the limit', { danyuan_show: 2 }, []],
  ['no limit', { danyuan_show: undefined }, []],
])('with %s the units are %s', async (_, change, shown) => {
  // The number 0 leaves the poller off, hence a single question after 5 seconds. The units need
  // strictly more than the limit: 2 units against 2 stay hidden, and a missing limit counts as
  // `Infinity`.
  const page = await open({ '/xuanfang_home.php room_base': { ...base, refreshauto: 0, ...change }, [ROOMS]: { resultList: [] } })
  expect(page.all('.units button').map(button => button.textContent)).toEqual(shown)
  expect(page.text()).toContain('暂无数据 ^_^')
  await page.settle(5000)
  expect(page.asked(ROOMS)).toHaveLength(1)
})

test('the second system sends its own key, and the portal says where its home button leads', async () => {
  const page = await openPage('/pagesA/index/ljyxf_room?hid=7&xf_lpid=3&vl_id=9', {
    '/xuanfang_ljy.php room_base': { ...base, homeback: { url: '/pagesA/index/ljyxf_home', type: 'redirect' } },
    '/xuanfang_ljy.php room_list': rooms({ fanghao: '101', area: 89, use_type_text: '住宅', room_state: 2 }),
  })
  // Another unit of the same building needs no new list of units, so only `room_list` is asked
  // again, with the same `vl_id`.
  await page.tap('乙单元')
  expect(page.asked('/xuanfang_ljy.php room_list').map(({ vl_id, danyuan }) => [vl_id, danyuan])).toEqual([['9', 'A1'], ['9', 'A2']])
  expect(page.find('[data-state="2"]')?.textContent).toBe('10189㎡住宅')
  await page.tap('首页')
  expect(page.address()).toBe('/pagesA/index/ljyxf_home')
})
