/*
 * Lays six notices out at invented places on a screen 800 high and checks which of them are
 * reported as read, and when. The replies take some ids and leave others, so that repeated reports
 * can be told apart.
 */
import { expect, test, vi } from 'vitest'
import { lockPhone, openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

/** Where each notice lies on the screen, by its id. */
const places: Record<string, [top: number, bottom: number]> = { 1: [-200, 76], 2: [300, 400], 3: [744, 900], 4: [745, 900], 5: [-200, 75], 6: [0, 100] }

const notices = Object.keys(places).map(id => ({ id: Number(id), content: `通知${id}`, isread: 0, url: '/pagesA/message/system?type=6' }))

function open(query = '') {
  // The test's document has no layout, so the height and the places are supplied here; each notice
  // is found by its `data-seen`.
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(800)
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(function (this: HTMLElement) {
    const [top, bottom] = places[this.dataset.seen ?? ''] ?? [0, 0]
    return new DOMRect(0, top, 375, bottom - top)
  })
  // Takes 1 and 3 but not 2, with one id as a string and one as a number; both must match.
  return openPage(`/pagesA/message/system${query}`, { '/message.php myMessageSys': { list: notices, total_page: 1 }, '/message.php readMessage': { susId: ['1', 3] } })
}

test.each([
  ['', '系统消息', { type: '1', hid: '0' }],
  ['?type=3', '赞与评论', { type: '3', hid: '0' }],
  ['?type=4', '系统消息', { type: '4', hid: '0' }],
  ['?type=6&hid=101&hname=望江云璟', '望江云璟', { type: '6', hid: '101' }],
])('the list %s is called %s', async (query, title, fields) => {
  const page = await open(query)
  expect(page.all('h1')[0]?.textContent).toBe(title)
  expect(page.asked('/message.php myMessageSys')).toMatchObject([fields])
})

test('notices on the screen are reported as read, together; what the server does not take is reported again', async () => {
  const page = await open()
  const reported = () => page.asked('/message.php readMessage').map(({ ids }) => ids)
  // The edges are exact: a bottom of 76 counts and 75 doesn't, a top of 744 counts and 745
  // doesn't.
  expect(reported()).toEqual(['1,2,3'])
  // Six unread notices less the two that the server took.
  expect(page.all('.dot')).toHaveLength(4)

  phone.replies['/message.php readMessage'] = noNetwork
  await page.scroll(10)
  // A report follows a scroll after 100 ms: nothing new at 99, and notice 2 alone one later.
  await page.settle(99)
  expect(reported()).toHaveLength(1)
  await page.settle(1)
  expect(reported()).toEqual(['1,2,3', '2'])

  await page.tap('通知2')
  expect(page.address()).toBe('/pagesA/message/system?type=6')
  // The report before this one failed, so opening the notice reports it again.
  expect(reported()[2]).toBe('2')
})

test('what comes while the phone is locked is read once somebody sees it', async () => {
  const unlock = lockPhone()
  const page = await open()
  expect(page.asked('/message.php readMessage')).toEqual([])
  await unlock()
  expect(page.asked('/message.php readMessage')).toMatchObject([{ ids: '1,2,3' }])
})
