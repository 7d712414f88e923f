/*
 * Checks the evaluation page from one full record, `info`, of which `open` lets a test replace
 * single fields. The cases follow the drawn scores, the retry after a failed load, the two ways a
 * question can go, and the vote. The project's id 101 comes from the address and the report's id 9
 * from the record, so a request that mixed them up would show.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, ownPages, phone } from '@/testing/phone'

const button = { text: '预约看房', datatype: 'dy', dataobjtype: 'house_tuangou', dataobjmsg: '' }
const info = { id: 9, hname: '听澜府', quyu_score: '85.5', scorezlist: Array.from({ length: 12 }, (_, n) => ({ name: `项${n}`, value: 50 })), pingce_use: 1, loudong_img: 'a.png', loudong_chat: button, footer_chat: { ...button, text: '咨询' } }
const open = (more = {}) => openPage('/pagesA/index/house_pingce?hid=101', { '/house_pingce.php detail': { ...info, ...more } })

test('draws the scores: what is missing of a ring comes first, and the bars have the colours of the rings', async () => {
  const page = await open()
  const arc = page.all('figure circle:last-child')[0]
  // A score of 85.5 leaves 14.5 of 100 missing, and the negative offset moves the arc on by just
  // that much.
  expect(['stroke-dasharray', 'stroke-dashoffset', 'stroke'].map(name => arc?.getAttribute(name))).toEqual(['85.5 100', '-14.5', '#007aff'])
  const colors = page.all('dd i').map(({ style }) => style.background)
  // Positions among the twelve bars: the colour changes at 1, 6 and 9, and 6 to 8 share one.
  expect([colors.indexOf('#f99a60'), colors.indexOf('#f7c452'), colors.lastIndexOf('#f7c452'), colors.indexOf('#ef835a')]).toEqual([1, 6, 8, 9])
})

test('a report that did not come is asked for again, and has no scores until then', async () => {
  const page = await openPage('/pagesA/index/house_pingce?hid=101', { '/house_pingce.php detail': noNetwork })
  expect(page.text()).not.toContain('0分')
  page.phone.replies['/house_pingce.php detail'] = info
  await page.tap('重新加载')
  expect(page.text()).toContain('85.5分')
})

test.each([
  ['/pagesE/chat/chats?uid=3', '咨询楼栋详情', '/pagesE/chat/chats?uid=3', 0],
  ['', '预约看房', '/pagesA/index/house_pingce?hid=101', 1],
])('the question about the buildings goes to the chat "%s", or takes the number', async (loudong_chat_url, text, address, sent) => {
  phone.number = '13800000001'
  // The chat needs a page to land on; this one renders nothing.
  ownPages.set('pagesE/chat/chats', { render: () => '' })
  const page = await open({ loudong_chat_url })
  await page.tap(text)
  expect([page.address(), page.asked('/userCollect.php userSave').length]).toEqual([address, sent])
  if (sent) expect(page.asked('/userCollect.php userSave')[0]).toMatchObject({ type: 'dy', objtype: 'house_tuangou', objval: '101', objname: '听澜府', phone: '13800000001' })
})

test('a vote needs a login, and marks its button once it is taken', async () => {
  const page = await open()
  const chosen = () => page.all('[aria-pressed="true"]').map(({ textContent }) => textContent)
  page.phone.confirms = false
  await page.tap('有用')
  // The record's `pingce_use: 1` marks 没用 from the start, and declining the login leaves it so
  // without a request.
  expect([page.phone.questions[0]?.content, page.asked('/house_pingce.php savePingCeUse'), chosen()]).toEqual(['请登录之后进行选择!', [], ['没用']])

  localStorage.loginUser = JSON.stringify({ uid: 7 })
  // Both touches start before either is awaited. `toMatchObject` also compares the length of an
  // array, so a second request would fail here.
  await Promise.all([page.tap('有用'), page.tap('有用')])
  expect(page.asked('/house_pingce.php savePingCeUse')).toMatchObject([{ uid: '7', hid: '101', pcid: '9', have_use: '2' }])
  expect(chosen()).toEqual(['有用'])
})
