/*
 * Calls the services for houses, listings, collecting and uploads against canned replies, and
 * judges them by the requests that went out as much as by what they return. Replies are set in
 * `phone.replies` under the path and the operation, and `sent` reads back the fields of the
 * requests to one operation. Several tests turn on repeated calls, so the clock is moved by hand
 * between them.
 */
import { expect, test, vi } from 'vitest'
import { noNetwork, phone } from '@/testing/phone'
import { ask, outcome } from './ask'
import { toggleCollect } from './collect'
import { esfService } from './esfService'
import { houseService } from './houseService'
import { jsonParseRes, uploadService } from './upload'

/**
 * Hoisted so that the mock factory below can hand out this same function and the tests can count
 * its calls.
 */
const previewImages = vi.hoisted(() => vi.fn())
vi.mock('@/platform/media', () => ({ previewImages }))
vi.mock('@/platform/phone', () => ({ dial: vi.fn() }))

const sent = (operation: string) => phone.requests.filter(request => request.operation === operation).map(request => request.fields)

test('a sign-up earns its points; one for a group buy is reported', async () => {
  localStorage.setItem('loginUser', '{"uid":1}')
  const jifenTask = { open: 1, text: '报名奖励', account: '5', set: { type: 'bm', obj: 'h3', text: '报名' } }
  phone.replies['/userCollect.php userSave'] = { status: 'success', message: '报名成功', jifenTask }
  expect(await houseService.orderHouses({ objval: 3, phone: '13800000001' })).toMatchObject({ message: '报名成功' })
  // From here the sign-up gets no answer, so it gives `undefined`, but its request is still
  // recorded with the defaults filled in: `objval` is '0'.
  phone.replies['/userCollect.php userSave'] = noNetwork
  expect(await houseService.orderHouses({ objtype: 'jj_notice', phone: '13800000001' })).toBeUndefined()
  expect(sent('/userCollect.php userSave')).toMatchObject([{ objtype: 'house_tuangou', objval: '3', objid: '', username: '' }, { objtype: 'jj_notice', objval: '0' }])
  // `toMatchObject` compares the length of an array too, so one entry here and one below mean that
  // the second sign-up was neither reported nor rewarded.
  expect(sent('/visits.php setAction')).toMatchObject([{ act_type: 'housetuangou', hid: '3' }])
  expect(sent('/jifen.php commonSetJifen')).toMatchObject([{ type: 'bm', obj: 'h3', remark: '报名', account: '5' }])
})

test('photos are asked for once; a failure takes the busy mark down', async () => {
  // The same object goes into all three calls; a new one for each would hide whether photos are
  // remembered between them.
  const base = { cateAlbum: {} }
  phone.replies['/house.php detail_album_pre'] = noNetwork
  await houseService.previewImage({ base, cate: 2, hid: 1 })
  expect([previewImages.mock.calls.length, phone.loading]).toEqual([0, undefined])

  phone.replies['/house.php detail_album_pre'] = [{ url: '/1.png' }, { url: '/2.png' }]
  await houseService.previewImage({ base, cate: 2, hid: 1 })
  await houseService.previewImage({ base, cate: 2, hid: 1 })
  expect(previewImages.mock.calls).toEqual([[['/1.png', '/2.png']], [['/1.png', '/2.png']]])
  // Two requests for three calls: the one that failed, which must not count as an answer, and the
  // first that succeeded. The third call shows the photos without asking.
  expect(sent('/house.php detail_album_pre')).toHaveLength(2)
})

test('a heart that was touched twice shows what the first touch has done', async () => {
  localStorage.setItem('loginUser', '{"uid":1}')
  let collected = true
  const touch = async () => (collected = await toggleCollect(collected, 2, 3))
  // Once more than one removal is recorded the server answers with an error, so a second request
  // that slipped through would be noticed.
  phone.replies['/comActive.php delCollect'] = () => ({ status: sent('/comActive.php delCollect').length > 1 ? 'error' : 'success' })
  // Both touches start before either has an answer, so both pass `true` and mean the same removal.
  await Promise.all([touch(), touch()])
  // The answer may have come between the two.
  await touch()
  expect(collected).toBe(false)
  // The touch just before came too early and left the heart empty; after 500 ms the same touch
  // counts and fills it again.
  await vi.advanceTimersByTimeAsync(500)
  await touch()
  expect(collected).toBe(true)
})

test('a call counts once, also when its button is touched twice', async () => {
  houseService.callPhone('400', 3)
  // Project 3 is called at 0, 500 and 1500 ms and project 4 at 500 ms. Only the repeat at 500 ms
  // is dropped, so the wait holds for each `hid` by itself and is over by 1500 ms.
  await vi.advanceTimersByTimeAsync(500)
  houseService.callPhone('400', 3)
  houseService.callPhone('400', 4)
  await vi.advanceTimersByTimeAsync(1000)
  houseService.callPhone('400', 3)
  expect(sent('/house.php call').map(({ hid }) => hid)).toEqual(['3', '4', '3'])
})

const order = { ptype: 0, id: 7, hid: 3, phone: '13800000001' } as const
const report = { ptype: 1, uhid: 7, types: 2, reportContent: '房源早已出租', reportPhone: '13800000001' } as const

// Where two fields are wrong, the expected text also fixes the order of the checks: the name goes
// before the phone, and the kind of a report before its reason. The refused reason has five
// characters, while the six of `report` are accepted in the next test.
test.each([
  ['a name that is asked for', () => esfService.orderHouse({ ...order, needName: true, username: '王' }), '请填写您的姓名,2-4个中文'],
  ['the phone', () => esfService.orderHouse({ ...order, phone: '1380000000' }), '请填写正确的手机号码'],
  ['the name for an agent', () => esfService.orderHouseAgent({ username: '', phone: '', agent_id: 1 }), '请填写您的姓名,2-4个中文'],
  ['the kind of a report first', () => esfService.reportHouse({ ...report, types: 0, reportContent: '' }), '请选择举报类型'],
  ['the reason', () => esfService.reportHouse({ ...report, reportContent: '早已出租了' }), '请填写详细的理由'],
])('an order or a report checks %s', async (_, send, text) => {
  expect(await send()).toBe(false)
  expect(phone.toasts.map(toast => toast.message)).toEqual([text])
  expect(phone.requests).toEqual([])
})

test('an order names the agent who shared the listing, when there is one', async () => {
  // Only '25' names an agent; 0 and `true` are left out of the request just like a missing value,
  // rather than sent as texts.
  for (const proxy_uid of ['25', 0, true, undefined]) await esfService.orderHouse({ ...order, proxy_uid })
  expect(sent('/esf.php orderLook').map(fields => fields.proxy_uid)).toEqual(['25', undefined, undefined, undefined])
  await esfService.reportHouse(report)
  expect(sent('/esf.php reportHouse')).toMatchObject([{ content: '房源早已出租', mobile: '13800000001', ptype: '1', uhid: '7', types: '2' }])
})

test('attack: whoever reads the log of the phone learns what a failed upload has answered', async () => {
  // The body can't be parsed and holds a phone number, so the warning may carry the status, 200,
  // but nothing of the body.
  phone.replies['/user.php uploadImg'] = '<html>13800000001'
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  await expect(uploadService.uploadImg('/user.php', 'blob:1', { act: 'uploadImg' }, () => {})).rejects.toBeUndefined()
  expect(warn.mock.calls).toEqual([['上传结果解析失败：', 200]])
  warn.mockRestore()
})

test('a form whose file met a broken server has not been sent, whatever the server says', async () => {
  // The body is well-formed JSON with a message, yet `ask` has to give `undefined`, which its
  // callers take for no answer.
  const upload = vi.spyOn(await import('@/platform/http'), 'uploadFile').mockResolvedValue({ statusCode: 500, data: '{"message":"Internal Server Error"}' })
  expect(await ask('/61.php', { act: 'save61' }, outcome, { file: 'blob:1' })).toBeUndefined()
  upload.mockRestore()
})

test('an upload is judged by its body', async () => {
  const send = (reply: unknown) => {
    phone.replies['/user.php uploadImg'] = reply
    return uploadService.uploadImg('/user.php', 'blob:1', { act: 'uploadImg', apiSource: 'mine' }, record => record.id, () => 'failed')
  }
  // A byte order mark and a line break before the JSON must not spoil it: the record is still
  // read, and its `id`, 8, becomes the result.
  await expect(send('\uFEFF\n{"id":8}')).resolves.toBe(8)
  // The caller's `apiSource`, 'mine', gives way to 'h5', so the common fields win over those
  // passed in.
  expect(phone.uploads[0]!.formData).toEqual({ act: 'uploadImg', apiVersion: '5.50.20', apiVersionCode: 187, apiSource: 'h5' })
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  // An unreadable body and, below, a missing network both reject with what the last callback
  // returns; without that callback the rejection is `undefined`, as in the test of the log.
  await expect(send('<html>')).rejects.toBe('failed')
  expect(warn).toHaveBeenCalledTimes(1)
  warn.mockRestore()
  await expect(send(noNetwork)).rejects.toBe('failed')
  expect([jsonParseRes('\uFEFF{"a":1}'), jsonParseRes(null), jsonParseRes({ a: 2 })]).toEqual([{ a: 1 }, {}, { a: 2 }])
})
