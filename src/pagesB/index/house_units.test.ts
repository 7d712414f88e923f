/*
 * Checks the list of a project's floor plans, from the filters in the address to the chat about a
 * plan, and the login that the review page demands. `open` gives the same replies for each query,
 * so the tests judge filters by the requests that went out, not by the rows shown.
 */
import { expect, it } from 'vitest'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'

const option = (value: number, checked = false) => ({ name: `${value}室`, value, checked })
/**
 * Two rooms are checked by the reply, which is what an address without `room` begins with.
 */
const base = { roomGroup: [option(2, true), option(3), option(4)], saleGroup: [{ name: '在售', value: 1 }], chat: { show: true, btn: '询底价', sendtext: '底价?' } }
const rows = [{ id: 7, unitstext: '三居', price: '待定', units_area: 103, title: 'B户型' }, { id: 8, unitstext: '四居', price: 9800 }]

const open = (query = '') => openPage(`/pagesB/index/house_units?hid=101${query}`, { '/house_units.php units_base': base, '/house_units.php units_lists': { list: rows, total_page: 3 } })

// Rooms in the address replace the checked option. The 9 isn't among the options, so nothing is
// chosen, not even the 2.
it.each([['', '2'], ['&room=3', '3'], ['&room=9', '']])('with "%s" in its address the list begins with rooms "%s"', async (query, room) => {
  const page = await open(query)
  expect(page.asked('/house_units.php units_lists')).toMatchObject([{ room, sale: '', type: '', p: '1' }])
})

it('a project that was taken down says so', async () => {
  const page = await openPage('/pagesB/index/house_units?hid=9', { '/house_units.php units_base': { status: 'error', message: '楼盘不存在或已下架' } })
  expect(page.find('[role=alert]')?.textContent).toContain('楼盘不存在或已下架')
})

it('options are chosen one by one, and each choice begins at page 1', async () => {
  const page = await open('&room=3')
  await page.scrollToBottom()
  await page.tap('4室')
  await page.tap('3室')
  await page.tap('4室')
  // A tap adds an option or takes it away: 3 and 4 together, then 4 alone, then none. Only the
  // scroll moves on to page 2.
  expect(page.asked('/house_units.php units_lists').map(({ room, p }) => [room, p])).toEqual([['3', '1'], ['3', '2'], ['3,4', '1'], ['4', '1'], ['', '1']])
})

it('a plan without a price has no unit, and can be asked about', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 3 })
  const page = await open()
  expect(page.all('.plan-row').map(row => row.textContent?.includes('元/㎡'))).toEqual([false, true])
  await page.tap(page.all('.plan-row .buttons button')[0]!)
  expect(page.address()).toBe('/pagesE/chat/chats?frms=house_units&obj_type=unitsdetail&obj_id=7&ctype=2&hid=101&text=底价?')
})

it('the review of a plan is for those who are logged in, and asks again whoever comes back from the login without one', async () => {
  const page = await openPage('/pagesB/index/house_units_pingce?id=5')
  await page.settle(500)
  expect(page.address()).toContain('/pagesF/my/login')
  // From here on questions are answered with no, so coming back without a login ends on the
  // project's page.
  phone.confirms = false
  // First goes the sheet with the phone's number.
  await page.back()
  await page.settle(500)
  await page.back()
  await page.settle(500)
  expect(page.address()).toBe('/pagesA/index/house_index')
  // Without a login the review must not even be asked for.
  expect(page.asked('/house_units.php units_pingce')).toEqual([])
})
