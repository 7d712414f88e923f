/*
 * Tests the desk where an agent manages homes for rent: which actions a row offers, and how the
 * row follows when a home is taken down or put back. Much of it concerns answers that overlap,
 * such as a write that meets a list still on its way, or a search begun before a write is done.
 * `late()` gives a reply whose `due` is registered with the phone and which is answered later by
 * calling it, so a test fixes the order of arrival by itself.
 */
import { beforeEach, expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { push } from '@/frame/stack'
import { network } from '@/platform/http'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 2 })))

const status = '/user.php statusEsf'

test('a row changes in its place, and tells what can be done with it now', async () => {
  const homes = [{ id: 21, status: 1, order_tags: '已预约刷新' }, { id: 22, status: 1, is_top: 1 }, { id: 23, status: 6 }, { id: 24, status: 3, remark: '照片不清楚' }, { id: 25, status: 5 }]
  const page = await openPage('/pagesG/my/cz_manage', { '/esf_manage.php cz_house': { list: homes.map(home => ({ ...home, refresh_time: '昨天' })), total_page: 1 } })
  const rows = () => page.all('.picture-row').map(row => [...row.querySelectorAll('footer > *')].map(({ textContent }) => textContent))
  // The buttons follow from the status: 1 offers everything, 6 can be edited and put up, 3 shows
  // its remark, and 5 offers nothing. `is_top` replaces the button 置顶 by the mark 置顶中.
  expect(rows()).toEqual([['编辑', '置顶', '下架', '刷新'], ['置顶中', '编辑', '下架', '刷新'], ['编辑', '上架'], ['待审核：照片不清楚', '编辑'], []])

  // Cuts the three characters of 更新： off every match and joins the rest, so five untouched rows
  // read 昨天 five times.
  const times = () => page.text().match(/更新：(昨天|刚刚)/g)?.map(text => text.slice(3, 5)).join('')
  const act = async (name: string, reply: unknown) => {
    phone.replies[status] = phone.replies['/user.php refreshEsf'] = reply
    // Takes the first button of that name, which in the calls below belongs to the first row, the
    // one whose buttons are returned.
    await page.tap(page.all('footer button').find(({ textContent }) => textContent === name)!)
    return [phone.toasts.at(-1)?.message, rows()[0], times()]
  }
  const done = { status: 'success', message: '好了', time: '刚刚' }
  const [up, down, old] = [['编辑', '置顶', '下架', '刷新'], ['编辑', '上架'], '昨天昨天昨天昨天昨天']
  // The failures run before the successes, as they must leave buttons, time and the note 已预约刷新 as
  // they were. Taking the home down removes the note but keeps the time, though the reply carries
  // a new one; putting it up again takes over 刚刚.
  expect(await act('下架', noNetwork)).toEqual(['系统错误,请稍后重试', up, old])
  expect(await act('下架', { status: 'error', message: '还在审核' })).toEqual(['还在审核', up, old])
  expect(page.text()).toContain('已预约刷新')
  expect(await act('下架', done)).toEqual(['好了', down, old])
  expect(page.text()).not.toContain('已预约刷新')
  expect(await act('上架', done)).toEqual(['好了', up, '刚刚昨天昨天昨天昨天'])
  expect(page.asked(status).map(({ id, status }) => [id, status]).at(-1)).toEqual(['21', '1'])
  expect(new Set(phone.toasts.map(({ duration }) => duration))).toEqual(new Set([3000]))
})

test('a home that was taken down, but the answer got lost, reads so', async () => {
  const desk = '/esf_manage.php cz_house'
  const page = await openPage('/pagesG/my/cz_manage', { [desk]: { list: [{ id: 21, status: 1 }], total_page: 1 }, [status]: noNetwork })
  // The phone's list now says what the server did although the write's answer never came, so the
  // button 上架 can appear once the list is asked for again.
  phone.replies[desk] = { list: [{ id: 21, status: 2 }], total_page: 1 }
  await page.tap('下架')
  expect(page.find('上架')).not.toBeNull()
})

test('a home that is taken down while the list is being renewed, as after another one was paid to the top, reads so', async () => {
  const desk = { list: [{ id: 21, status: 1 }], total_page: 1 }
  const page = await openPage('/pagesG/my/cz_manage', { '/esf_manage.php cz_house': desk })
  push('/pagesF/my/setting')
  await page.settle()
  appEvents.emit('listing_top', { refresh: true, type: 1 })
  const [renewed, written] = [late(), late()]
  Object.assign(phone.replies, { '/esf_manage.php cz_house': renewed.due, [status]: written.due })
  await page.back()
  await page.tap('下架')
  // This list was requested before the home was taken down and still says status 1. It arrives
  // before the write's answer and must not win over it in the end.
  renewed(desk)
  await page.settle()
  written({ status: 'success' })
  await page.settle()
  expect(page.find('上架')).not.toBeNull()
})

// Pages hold two homes. Page 1 shows homes 1 and 2; once home 1 is down, the shelf is 2, 3, 4, 5
// and page 2 holds 4 and 5. Simply asking for the next page would skip home 3.
test.each([['on a good line', false], ['once the line is back', true]])('whoever takes a home down while looking at those on offer misses none of the others, %s', async (_, isLost) => {
  const homes = [1, 2, 3, 4, 5].map(id => ({ id, status: 1, title: `房源${id}` }))
  const listed = ({ p }: { p: string }) => ({ list: homes.filter(home => home.status === 1).slice(2 * Number(p) - 2, 2 * Number(p)), total_page: 3 })
  const page = await openPage('/pagesG/my/cz_manage', {
    '/esf_manage.php cz_house': listed,
    [status]: ({ id }: { id: string }) => (Object.assign(homes[Number(id) - 1]!, { status: 2 }), { status: 'success' }),
  })
  // Just the lists fail here, while taking the home down still succeeds. What was missed has to be
  // fetched after the network reports that it is back.
  if (isLost) phone.replies['/esf_manage.php cz_house'] = noNetwork
  await page.tap('下架')
  phone.replies['/esf_manage.php cz_house'] = listed
  await page.scrollToBottom()
  if (isLost) network.emit('back')
  await page.settle()
  // Home 1 is expected too, since its row stays in place after it was taken down. Sorting leaves
  // the order of the rows open.
  expect(page.all('.lines-2').map(({ textContent }) => textContent).sort()).toEqual(homes.map(({ title }) => title))
})

test('whoever searches while a home is being taken down finds only what they search for', async () => {
  // The title's length serves as id, 4 for 江景两居 and 2 for 南山, so the two rows cannot be taken for
  // the same home.
  const named = (title: string) => ({ list: [{ id: title.length, status: 1, title }], total_page: 1 })
  const page = await openPage('/pagesG/my/cz_manage', { '/esf_manage.php cz_house': named('江景两居') })
  const [written, searched, before] = [late(), late(), late()]
  Object.assign(phone.replies, { [status]: written.due, '/esf_manage.php cz_house': ({ keys }: { keys: string }) => (keys ? searched : before).due() })
  await page.tap('下架')
  await page.type('请输入关键字', '南山')
  await page.enter('请输入关键字')
  written({ status: 'success' })
  await page.settle()
  searched(named('南山'))
  await page.settle()
  // A list without the keyword answers last, after the search is already on screen, and must not
  // add its row to the result.
  before(named('江景两居'))
  await page.settle()
  expect(page.all('.lines-2').map(({ textContent }) => textContent)).toEqual(['南山'])
})

test('a keyword of blanks is searched as it is, nothing at all isn\'t', async () => {
  const page = await openPage('/pagesG/my/cz_manage')
  const search = async (text: string) => {
    await page.type('请输入关键字', text)
    await page.enter('请输入关键字')
    return page.asked('/esf_manage.php cz_house').map(({ keys }) => keys)
  }
  // The entries are worked out from left to right: the empty search adds no request and causes the
  // toast, then the blank one adds a second request.
  expect([await search(''), page.toasts(), await search(' ')]).toEqual([[''], ['请输入查询关键字'], ['', ' ']])
})
