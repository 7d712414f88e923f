/*
 * Checks the addresses that `goToChat` and `commonGoPubAsk` open, with the page on top of the
 * stack as the result. Each test starts on the home tab with user 1 logged in; clearing the
 * storage makes the same calls end at the login, which carries the wanted page in `gourl`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pageAddress, switchTab, topPage } from '@/frame/stack'
import { phone } from '@/testing/phone'
import { commonGoPubAsk, goToChat } from './chat'

vi.mock('@/pages', () => ({ loadPage: () => ({}) }))

const top = () => pageAddress(topPage()!)

beforeEach(() => {
  switchTab('/pages/index/index')
  localStorage.setItem('loginUser', '{"uid":1}')
})

// A `uid` of 0 is left out, and `ctype` falls back to 1. In the text just `%` and `&` are escaped,
// to `%25` and `%26`; the question mark stays.
test.each([
  [{ uid: 0, frms: 'house_detail', obj_type: 'newhouse', obj_id: 12, ctype: 2, hid: 12, detail: 'bottom' } as const, 'frms=house_detail&detail=bottom&obj_type=newhouse&obj_id=12&ctype=2&hid=12'],
  [{ uid: 35 }, 'uid=35&ctype=1'],
  [{ uid: '35', text: '首付50%&月供?' }, 'uid=35&ctype=1&text=首付50%25%26月供?'],
])('a chat from %o', (entry, query) => {
  goToChat(entry)
  expect(top()).toBe(`/pagesE/chat/chats?${query}`)
})

test('without a login, the chat and the question open after it', async () => {
  localStorage.clear()
  goToChat({ uid: 35 })
  await vi.waitFor(() => expect(top()).toBe(`/pagesF/my/login?gourl=${encodeURIComponent('/pagesE/chat/chats?uid=35&ctype=1')}`))
  switchTab('/pages/index/index')
  commonGoPubAsk({ hid: 3, backurl: '/x' })
  await vi.waitFor(() => expect(top()).toBe(`/pagesF/my/login?gourl=${encodeURIComponent('/pagesD/index/ask_input?hid=3')}`))
})

// The log names the person for 'zygw' alone; the 'jjr' row logs the project, whose id is 0 when no
// `hid` is given.
test.each([
  [{ touid: 88, utype: 'zygw' } as const, 'touid=88&utype=zygw', { act_type: 'zygwask', obj_type: 'zygw', obj_id: '88' }],
  [{ touid: 88, utype: 'jjr', cate: 2, esfid: 5 } as const, 'touid=88&utype=jjr&cate=2&esfid=5', { act_type: 'houseask', obj_type: 'house', obj_id: '0' }],
])('a question from %o', (entry, query, action) => {
  commonGoPubAsk(entry)
  expect(top()).toBe(`/pagesD/index/ask_input?${query}`)
  expect(phone.requests[0]!.fields).toMatchObject(action)
})
