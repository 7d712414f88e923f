/*
 * Draws the footer of a project page with different records and props, and checks its buttons, the
 * collecting, the way to the chat and the sign-up. `open` fills the gaps of a record from
 * `footerInfo`, as a page would, and hands it to the component. The one-tap sheet of the phone is
 * replaced by a fake, whose `ready` decides between signing up at once and a form.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h, reactive } from 'vue'
import { fill } from '@/common/fill'
import { openWith } from '@/testing/page'
import { footerInfo } from './footerInfo'
import ProjectFooter from './ProjectFooter.vue'

/**
 * `vi.mock` is moved above the imports, so what its factory reads has to be created by
 * `vi.hoisted`.
 */
const sheet = vi.hoisted(() => ({ ready: true }))

vi.mock('@/platform/oneTap', () => ({
  prepareOneTap: async () => sheet.ready,
  openOneTap: () => ({ answer: Promise.resolve({ kind: 'agreed' }), close: () => {} }),
  getPhoneNumber: async () => '13900000002',
}))

beforeEach(() => {
  // A test below turns this off; without the reset the tests after it would get the form.
  sheet.ready = true
  localStorage.loginUser = JSON.stringify({ uid: 7 })
})

const chat = { show: true, btn: '在线咨询', text: '置业顾问', sendtext: '你好' }

async function open(record: object, props: object = {}, replies = {}) {
  const { page } = await openWith(() => ({ info: reactive(fill(footerInfo, { hname: '听澜府', ...record })) }), {
    view: ({ info }) => h(ProjectFooter, { info, hid: 101, from: 'house_info', ...props }),
    replies,
  })
  return page
}

// Where `consultants` is not given, the record alone decides. Where it is, it has to agree with
// the chat of the record: one without the other leaves no button at all.
test.each<[string, object, object, string]>([
  ['by the record alone', { call_phone: '400' }, {}, '收藏 免费专车 电话咨询'],
  ['before the record has come', { hname: '' }, {}, '免费专车'],
  ['a chat, nobody to call', { bottomChat: chat }, {}, '收藏 在线咨询'],
  ['an album with consultants', { bottomChat: chat }, { consultants: true, collect: false }, '在线咨询'],
  ['an album without', {}, { consultants: false, collect: false }, '免费专车'],
  ['consultants who do not chat', {}, { consultants: true, collect: false }, ''],
  ['a chat without consultants', { bottomChat: chat }, { consultants: false, collect: false }, ''],
])('buttons: %s', async (_, record, props, buttons) => {
  const page = await open(record, props)
  // A button may hold more than its name, so the bold part is read where there is one.
  expect(page.all('footer button').map(button => (button.querySelector('b') ?? button).textContent?.trim()).join(' ')).toBe(buttons)
})

// With `plan` the floor plan's number is what is collected and talked about, while `hid` goes on
// naming the project.
test.each<[string, object, object, string]>([
  ['a project', {}, { obj_type: '2', obj_id: '101' }, 'frms=house_info&detail=bottom&obj_type=newhouse&obj_id=101&ctype=2&hid=101'],
  ['a floor plan', { plan: 3001, text: '你好' }, { obj_type: '20', obj_id: '3001' }, 'frms=house_info&detail=bottom&obj_type=unitsdetail&obj_id=3001&ctype=2&hid=101&text=你好'],
])('%s is collected, and talked about', async (_, props, collected, query) => {
  const page = await open({ bottomChat: chat }, props)
  await page.tap('收藏')
  expect(page.asked('/comActive.php doCollect')).toEqual([expect.objectContaining(collected)])
  expect(page.find('.small')?.getAttribute('aria-pressed')).toBe('true')
  await page.tap('在线咨询')
  expect(page.address()).toBe(`/pagesE/chat/chats?${query}`)
})

const SAVE = '/userCollect.php userSave'

test('one tap signs up where the phone gives its number', async () => {
  const page = await open({}, {}, { [SAVE]: { status: 'success', message: '报名成功' } })
  await page.tap('免费专车')
  // The number is the one that the fake `getPhoneNumber` gives; nobody has typed anything.
  expect(page.asked(SAVE)).toEqual([expect.objectContaining({ objtype: 'house_tuangou', objval: '101', objname: '听澜府', phone: '13900000002' })])
  expect(page.find('[role=dialog]')).toBeNull()
})

test('a form does it elsewhere; a refusal leaves what was typed, a success closes it', async () => {
  sheet.ready = false
  const page = await open({ leftBtn: { name: '优惠', type: 'xdj', ordertit: '领取优惠', orderbtn: '立即领取' } }, {}, { [SAVE]: { status: 'error', message: '手机号格式有误' } })
  await page.tap('优惠')
  expect(page.text()).toContain('领取优惠')
  await page.type('请输入您的姓名', '小满')
  await page.enter('请输入您的电话')
  expect(page.toasts()).toEqual(['手机号格式有误'])
  // The name survives the refusal, so the user adds the number and sends again.
  expect(page.all('input').map(input => (input as HTMLInputElement).value)).toEqual(['小满', ''])

  page.phone.replies[SAVE] = { status: 'success', message: '报名成功' }
  await page.type('请输入您的电话', '13800000001')
  await page.enter('请输入您的电话')
  await page.settle(300)
  // The refused attempt may be among the requests, so the last one is compared.
  expect(page.asked(SAVE).at(-1)).toMatchObject({ username: '小满', phone: '13800000001' })
  expect(page.find('[role=dialog]')).toBeNull()
})
