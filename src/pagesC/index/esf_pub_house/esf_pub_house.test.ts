/*
 * Checks the page on which the place of a home is chosen: first the plain function `wrongPlace`,
 * then the page itself, opened with prepared replies that are keyed by script and action. The page
 * tests act through visible texts and placeholders, and read the result from the address, the
 * text, the toasts and the requests made. Those that need a user store `loginUser` before the page
 * opens, since the login is checked first; the last two leave it out.
 */
import { expect, test } from 'vitest'
import { back } from '@/frame/stack'
import { setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { late, phone } from '@/testing/phone'
import { wrongPlace } from './home'

const ROUTE = '/pagesC/index/esf_pub_house'
const base = {
  districtlist: [{ areaid: 1, areaname: '临江区' }, { areaid: 2, areaname: '云溪区' }], pressquality: 80, room_show_set: true,
  platelist: [{ areaid: 11, areaname: '老码头', rootid: 1 }, { areaid: 21, areaname: '溪口', rootid: 2 }], pubhouse: [{ hid: 301, hname: '江滨花园' }],
}
const home = { hid: 301, hname: '江滨花园', loudong: '3', danyuan: '2', room: '501', room_show: 1 }

// Each row changes one field of a valid home. The limits are inclusive: building 500 passes and
// 501 doesn't, while 'A座' is no whole number and so skips the limit. Unit 101 is a proper number,
// but above 100.
test.each<[Partial<typeof home>, string | undefined]>([
  [{}, undefined],
  [{ hid: 0 }, '请选择小区!'],
  [{ loudong: '0' }, '请填写楼栋号!'],
  [{ loudong: '500' }, undefined],
  [{ loudong: '501' }, '楼栋号超出限制!'],
  [{ loudong: 'A座' }, undefined],
  [{ danyuan: '01' }, '请填写正确的单元号!'],
  [{ danyuan: '101' }, '单元号超出限制!'],
  [{ room: '' }, '请填写门牌号!'],
  [{ room: '5B' }, '请填写正确的门牌号!'],
])('a home at %o is told "%s"', (change, told) => expect(wrongPlace({ ...home, ...change })).toBe(told))

test('the chosen home opens the form, or goes back to the one that asked', async () => {
  setStorage('loginUser', JSON.stringify({ uid: 2 }))
  const page = await openPage(ROUTE, { '/esf.php pub_new': base, '/esf.php pub_base': { htypeList: [{ id: 1, val: '住宅' }] } })
  await page.tap('江滨花园')
  // The spaces around the 3 must be gone in the address expected below.
  await page.type('请输入,如:2', ' 3 ')
  await page.type('请输入,如:1', '2')
  await page.type('请输入,如:503', '501')
  // Hides the room number, which the form gets as `new_room_show=2`.
  await page.tap('仅自己可见')
  await page.tap('确定')
  expect(page.address()).toBe(`/pagesC/index/esf_pub?new_hid=301&new_hname=${encodeURIComponent('江滨花园')}&new_loudong=3&new_danyuan=2&new_room=501&new_room_show=2`)

  // The form is open now and asks for the place again. Room 502 is handed back to it, so the path
  // and the shown text are compared, not the query.
  await page.tap('3栋2单元501室')
  await page.type('请输入,如:503', '502')
  await page.tap('确定')
  expect([page.address().split('?')[0], page.text().includes('3栋2单元502室')]).toEqual(['/pagesC/index/esf_pub', true])
})

// The first row is a new listing, the second an edit of listing 77, whose form must get `ac=edit`
// and the id back in front of the chosen place.
test.each([['', ''], ['&id=77', 'ac=edit&id=77&']])('an address page that was loaded anew in the browser opens the form that has gone (%s)', async (asked, form) => {
  setStorage('loginUser', JSON.stringify({ uid: 2 }))
  const lists = { htypeList: [{ id: 1, val: '住宅' }] }
  const page = await openPage(`${ROUTE}?ac=edit${asked}&hid=301&hname=${encodeURIComponent('江滨花园')}&loudong=3&danyuan=2&room=501&room_show=1`, {
    '/esf.php pub_base': lists, '/esf.php edit_base': { ...lists, info: { ...home, title: '推窗就是江景' } },
  })
  await page.type('请输入,如:503', '502')
  await page.tap('确定')
  expect(page.address()).toBe(`/pagesC/index/esf_pub?${form}new_hid=301&new_hname=${encodeURIComponent('江滨花园')}&new_loudong=3&new_danyuan=2&new_room=502&new_room_show=1`)
  // In the second row the stored listing still says 501. The form fills that in first and then
  // lays the place from its address over it, so 502 has to win.
  expect(page.text()).toContain('3栋2单元502室')
})

test('an estate that isn\'t found can be added, and is chosen then', async () => {
  setStorage('loginUser', JSON.stringify({ uid: 2 }))
  // A request with `keys` is a search and finds nothing; one without gets the normal lists.
  const page = await openPage(ROUTE, {
    '/esf.php pub_new': ({ keys }: Record<string, unknown>) => (keys ? { status: 'success', searchhouse: [] } : base),
    '/esf.php addNewCell': { status: 'success', message: '已提交', hid: 777 },
  })
  await page.type('搜索小区', ' 新家园 ')
  await page.enter('搜索小区')
  expect(page.asked('/esf.php pub_new').at(-1)).toMatchObject({ keys: '新家园' })
  await page.tap('新增小区')
  // This address is refused with a toast and nothing is sent, so `addNewCell` is asked only once,
  // with the address typed next.
  await page.type('请输入小区地址', '云溪路1')
  await page.tap('提交')
  await page.type('请输入小区地址', '云溪路128号')
  await page.type('请输入', '新家园')
  await page.tap('提交')
  expect(page.toasts()).toEqual(['请填写小区详细地址!', '已提交'])
  // Nobody picked an area: 1 and 11 are the first district and its first plate.
  expect(page.asked('/esf.php addNewCell')).toMatchObject([{ uid: '2', district: '1', plate: '11', hname: '新家园', address: '云溪路128号' }])
  expect(page.text()).toContain('填写楼栋单元')
  await page.back()
  expect(page.text()).toContain('您发过的小区')
})

test('what is typed while a search is on its way outlives its failure', async () => {
  setStorage('loginUser', JSON.stringify({ uid: 2 }))
  // Holds the answer to the search back until `fail` is called, so that the field can change in
  // between.
  const fail = late()
  const page = await openPage(ROUTE, { '/esf.php pub_new': ({ keys }: Record<string, unknown>) => (keys ? fail.due() : base) })
  await page.type('搜索小区', '江滨')
  await page.enter('搜索小区')
  await page.type('搜索小区', '江滨花园')
  fail({ status: 'error', message: '请稍后再试' })
  await page.settle()
  expect([page.toasts(), page.find('input')]).toEqual([['请稍后再试'], expect.objectContaining({ value: '江滨花园' })])
})

test('whoever isn\'t logged in is asked first, and nothing is loaded', async () => {
  // Answers the login question with no.
  phone.confirms = false
  const page = await openPage(ROUTE)
  expect(phone.questions).toMatchObject([{ title: '温馨提示', content: '立即登录发布房源?', confirmText: '登录', cancelText: '放弃' }])
  expect(page.asked('/esf.php pub_new')).toEqual([])
})

test('whoever comes back from the login without one is asked again', async () => {
  // The first question is accepted and leads to the login; the second, after coming back, is
  // declined and ends on the home page.
  const page = await openPage(ROUTE)
  expect(page.address()).toContain('/pagesF/my/login')
  phone.confirms = false
  back()
  await page.settle()
  expect([phone.questions.length, page.address()]).toEqual([2, '/pages/index/index'])
})
