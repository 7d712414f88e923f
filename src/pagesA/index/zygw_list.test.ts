/*
 * Opens the list of consultants as a logged-in user and checks searching, calling, sharing and
 * chatting by the requests and addresses they lead to.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

/**
 * `id` and `uid` differ on purpose: a call sends 501 as `zygwid` and 3 as `zygwuid`, so a mix-up
 * would show.
 */
const person = { id: 501, uid: 3, url: '/pagesD/index/zygw_home?zygwuid=3', nickname: '林雨桐', dongtaiCount: 10, liveCount: 4, askCount: 5, hname: '听澜府', price: '', phone: '13800000003' }
const open = () => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  // The nickname repeats the search word, so the text on the page tells which request it came
  // from.
  return openPage('/pagesA/index/zygw_list', { '/zygw.php userList': ({ keys }: { keys?: string }) => ({ list: [{ ...person, nickname: keys || '林雨桐' }], total_page: 1, total_num: 61 }) })
}

test('searches by a word, and lists everybody again when that is cleared; nothing isn\'t searched for', async () => {
  const page = await open()
  expect(page.text()).toContain('共61位置业顾问林雨桐动态 10 直播 4 问答 5听澜府')
  await page.enter('请输入关键字')
  expect([page.toasts(), page.asked('/zygw.php userList').length]).toEqual([['请输入查询关键字'], 1])

  await page.type('请输入关键字', '王思远')
  await page.enter('请输入关键字')
  expect(page.text()).toContain('王思远')
  await page.tap('清空')
  // Page and word joined: both the search and the clearing begin at page 1 again, and the empty
  // search sent nothing.
  expect(page.asked('/zygw.php userList').map(({ p, keys }) => `${p}${keys}`)).toEqual(['1', '1王思远', '1'])
})

test('a consultant is called, written to and visited; sharing the list is recorded', async () => {
  const page = await open()
  await page.tap('打电话给林雨桐')
  expect(page.asked('/zygw.php call')).toMatchObject([{ zygwuid: '3', zygwid: '501', source: '' }])
  await page.tap('分享')
  await page.tap('微信好友')
  expect(page.asked('/visits.php setAction').at(-1)).toMatchObject({ act_type: 'share', type: '1', hid: '0', obj_type: '', obj_id: '' })
  await page.tap('与林雨桐微聊')
  expect(page.address()).toBe('/pagesE/chat/chats?uid=3&frms=zygw_list&ctype=2')
})
