/*
 * Checks the page of subjects: which subject it opens with, how labels narrow the list, and what a
 * project's row shows. `open` answers with three subjects, of which b is checked, two labels and
 * three projects with different `itemContent`. The tests read the requests for the choice and the
 * rows for the outcome.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

const subject = (value: string, checked = false) => ({ name: `主题${value}`, value, title: `标题${value}`, desc: '', bgimg: '', checked, share: {} })
const label = (value: number) => ({ name: `标签${value}`, value, checked: false })
const person = { headimg: '', nickname: '小满', userhome: '/pagesD/index/user_home?homeuid=1', userphone: '', userchat: '/pagesE/chat/chats?uid=1' }
const house = (hid: number, itemType: string, itemContent: object) => ({ hid, hname: `楼盘${hid}`, price: 9000, distText: '临江区', url: `/pagesB/index/house_detail?hid=${hid}`, haveCollect: hid === 2, itemType, itemContent, itemPubtext: '' })
/**
 * The empty `units` leave project 2 a row without its content title, and the unknown type poem
 * gives project 3 no row at all.
 */
const houses = [
  house(1, 'user_video', { title: '探盘', thumb: 'a.png', url: '/pagesD/index/video_detail?id=1', ...person }),
  house(2, 'house_units', { title: '主力户型', units: [] }),
  house(3, 'poem', { title: '一首诗' }),
]

const open = (query = '') =>
  openPage(`/pagesA/index/house_subject${query}`, {
    '/house_subject.php base': { subjectList: [subject('a'), subject('b', true), subject('pzdp')], labelList: [label(1), label(2)], recomendHouse: [] },
    '/house_subject.php list': { list: houses, total_page: 1 },
  })

// Without a query the checked subject b is listed while the title shown is still that of a. A
// known subject in the query sets both, and an unknown one falls back to the first.
test.each([['', 'b', 'a'], ['?subject=pzdp', 'pzdp', 'pzdp'], ['?subject=x', 'a', 'a']])('opened with "%s" it lists the subject %s under the picture of %s', async (query, listed, shown) => {
  const page = await open(query)
  expect(page.asked('/house_subject.php list')).toMatchObject([{ p: '1', subject: listed, labels: '' }])
  expect(page.text()).toContain(`标题${shown}`)
})

test('a label narrows the list until it is touched again; another subject takes it away', async () => {
  const page = await open()
  for (const what of ['标签1', '标签2', '标签2', '标签1', '主题a']) await page.tap(what)
  // The opening request is cut off. Label 2 replaces label 1 instead of joining it, and a second
  // touch clears it.
  expect(page.asked('/house_subject.php list').slice(1).map(({ subject, labels }) => `${subject}${labels}`)).toEqual(['b1', 'b2', 'b', 'b1', 'a'])
})

test('shows what there is to see of a project, and collects the one that was touched', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  const page = await open()
  expect(page.all('.subject-house').map(({ textContent }) => textContent?.trim())).toEqual(['楼盘19000元/㎡临江区收藏探盘小满', '楼盘29000元/㎡临江区已收藏'])
  // The empty `userphone` leaves out the call button, while the chat has an address and stays.
  expect([page.find('打电话给小满'), page.find('与小满微聊')]).toEqual([null, expect.anything()])

  const collected = () => page.all('.subject-house .collect').map(({ textContent }) => textContent)
  await page.tap('收藏')
  expect([collected(), page.toasts()]).toEqual([['已收藏', '已收藏'], ['收藏成功']])
  await page.tap(page.all('.collect')[1]!)
  // Taking a project out of the collection adds no toast, so the earlier one is still the only
  // one.
  expect([collected(), page.toasts()]).toEqual([['已收藏', '收藏'], ['收藏成功']])
})
