/*
 * Follows a lead button from the touch to the saved record: where the number comes from, what is
 * sent, and which callbacks and toasts come after. The shared `sheet` steers the mocked one-tap
 * module, while `phone` holds the kept number and the canned replies. `touch` opens a page with
 * the button, touches it once and gives what was sent.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openWith } from '@/testing/page'
import { noNetwork, phone, silence } from '@/testing/phone'
import { useLead } from './useLead'

/**
 * Hoisted because `vi.mock` runs before the imports, and its factory refers to this object.
 */
const sheet = vi.hoisted(() => ({ ready: true, agrees: true, texts: [] as unknown[] }))

vi.mock('@/platform/oneTap', () => ({
  prepareOneTap: async () => sheet.ready,
  openOneTap(texts: unknown) {
    sheet.texts.push(texts)
    return { answer: Promise.resolve({ kind: sheet.agrees ? 'agreed' : 'closed' }), close: () => {} }
  },
  getPhoneNumber: async () => '13900000002',
}))

const SAVE = '/userCollect.php userSave'
const onEnd = vi.fn()
const onCannotStart = vi.fn()

async function touch(reply: unknown, button = {}) {
  phone.replies[SAVE] = reply
  const { page, made } = await openWith(() => ({ send: useLead({ object: () => ({ objval: 101, objname: '滨江壹号院' }), onEnd, onCannotStart }) }))
  made.send(button)
  await page.settle()
  return page.asked(SAVE)
}

beforeEach(() => {
  vi.clearAllMocks()
  Object.assign(sheet, { ready: true, agrees: true, texts: [] })
})

const done = { status: 'success', message: '报名成功' }
// `ended` is where the two ways differ. With a number from the sheet `onEnd` runs before the save,
// so it counts 1 even without network; with a known number it waits for a reply and stays 0.
test.each<[string, string, object, unknown, { sent: number; ended: number; told: string[] }]>([
  ['a known number', '13800000001', {}, done, { sent: 1, ended: 1, told: ['报名成功 2500'] }],
  ['a known number, without network', '13800000001', {}, noNetwork, { sent: 1, ended: 0, told: ['网络异常,请稍后重试! 2500'] }],
  ['a number from the sheet', '', {}, done, { sent: 1, ended: 1, told: ['报名成功 2500'] }],
  ['a number from the sheet, without network', '', {}, noNetwork, { sent: 1, ended: 1, told: ['网络异常,请稍后重试! 2500'] }],
  ['no number given', '', { agrees: false }, done, { sent: 0, ended: 0, told: [] }],
  ['a phone without the sheet', '', { ready: false }, done, { sent: 0, ended: 0, told: ['获取手机号码异常,请稍后重试! 3000'] }],
])('%s', async (_, kept, state, reply, { sent, ended, told }) => {
  if (kept) phone.number = kept
  Object.assign(sheet, state)
  const leads = await touch(reply, { datatype: 'tg' })
  // Checks the count along with the number: with `sent` 0 the expected list is empty.
  expect(leads.map(lead => lead.phone)).toEqual(Array(sent).fill(kept || '13900000002'))
  expect(onEnd).toHaveBeenCalledTimes(ended)
  expect(onCannotStart).toHaveBeenCalledTimes('ready' in state ? 1 : 0)
  expect(phone.toasts.map(({ message, duration }) => `${message} ${duration}`)).toEqual(told)
})

test('sends what the button says, else the page\'s own object', async () => {
  const [own, named] = [await touch(done), await touch(done, { datatype: 'hd', dataobjtype: 'kft', dataobjval: '5', dataobjid: '6', dataobjmsg: '领取优惠', objname: '听澜府' })]
  // `useLead` passes a missing type, kind and id on as undefined; 'dy', 'house_tuangou' and '0'
  // are filled in behind it, by `userDataSave`.
  expect(own[0]).toMatchObject({ type: 'dy', objtype: 'house_tuangou', objval: '101', objname: '滨江壹号院', objid: '0', objmark: '', objtime: '' })
  expect(named.at(-1)).toMatchObject({ type: 'hd', objtype: 'kft', objval: '5', objname: '听澜府', objid: '6' })
  // One entry for two touches: the second went out without opening the sheet again.
  expect(sheet.texts).toMatchObject([{ btnName1: '授权使用本机号码', btnName2: '放弃', btnDesc: '并授权使用本机号码报名' }])
})

test('a button that is touched again while its number is on the way sends it once', async () => {
  phone.number = '13800000001'
  // The first request never ends, so the second touch surely comes while it is still out.
  phone.replies[SAVE] = silence
  const { page, made } = await openWith(() => ({ send: useLead() }))
  for (let touch = 0; touch < 2; touch++) {
    made.send({})
    await page.settle()
  }
  expect(page.asked(SAVE)).toHaveLength(1)
})
