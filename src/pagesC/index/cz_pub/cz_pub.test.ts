/*
 * Exercises the form for letting a home, from its validation to the requests it sends. A new form
 * starts from pub_base, an edited one from edit_base, which adds the stored home; both are
 * answered before each test with the same lists. Media functions are replaced, so choosing photos
 * or a film gives fixed files at once, while making photos smaller can be held up by a test. The
 * estate is chosen through an event, as the list of estates is a page of its own.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'
import { wrongRent } from './useRentSave'

/**
 * The extension is in capitals on purpose of the MP4 check, which must ignore case.
 */
const film = vi.hoisted(() => ({ path: 'blob:a#a/home.MP4', name: 'home.MP4', type: 'video/mp4', size: 1000, duration: 9, width: 640, height: 360 }))
/**
 * A test can put a pending promise here to keep the photos from being finished; the mock reads it
 * at each call.
 */
const smaller = vi.hoisted(() => ({ after: Promise.resolve() }))
vi.mock('@/platform/media', async original => ({ ...(await original<object>()), chooseImages: async () => ['blob:1#1/a.jpg', 'blob:2#2/b.jpg'], fileSize: async () => 1000, chooseVideo: async () => film, compressImage: async (file: string) => smaller.after.then(() => file) }))

const ROUTE = '/pagesC/index/cz_pub'
const options = (...ids: number[]) => ids.map(id => ({ id, val: `选项${id}` }))
/**
 * A plate belongs to the district whose areaid is its rootid: 溪口 and 大学城 to 云溪区.
 */
const base = {
  districtList: [{ areaid: 1, areaname: '临江区' }, { areaid: 2, areaname: '云溪区' }],
  plateList: [{ areaid: 11, areaname: '老码头', rootid: 1 }, { areaid: 21, areaname: '溪口', rootid: 2 }, { areaid: 22, areaname: '大学城', rootid: 2 }],
  htypeList: options(1, 2), pdescList: options(3, 4), hfaceList: options(5), depositList: options(6), facilitiesList: options(7, 8), floorLiftList: ['请选择', '有电梯', '无电梯'], floorLiftIndex: 0, info: {},
}
/**
 * The htype 99 is in none of the lists, whereas the other choices are. The facilities are out of
 * order so that a reordering would show.
 */
const info = {
  rtype: 96, title: '江滨花园朝南单间', hid: 301, hname: '江滨花园', address: '滨江大道8号', area: '18', price: '900', floor: '5', total_floor: '11', units: ['3', '1', '1', '0'],
  htype: 99, pdesc: 4, hface: 5, deposit: 6, facilities: [8, 7], detail: '安静，采光好', imgs: [{ id: 31, url: '/31.jpg' }], video: { id: 9, thumb: '/9.jpg', url: '/9.mp4' }, district: 2, plate: 22,
}

beforeEach(() => {
  setStorage('loginUser', JSON.stringify({ uid: 2 }))
  phone.chooses = 1
  phone.replies['/cz.php pub_base'] = base
  phone.replies['/cz.php edit_base'] = { ...base, floorLiftIndex: 1, info }
})

/**
 * The form holds places in the lists where the stored home holds ids, so those fields are
 * overridden with places.
 */
const home = { ...info, fixed: [], place: [0, 0], units: [0, 0, 0, 0], deposit: 0, pdesc: 0, hface: 0, lift: 0 }

// One field at a time departs from a valid home. The prices mark the limits: 99 and 100000 are
// refused, 100 passes, and 0100 fails for its leading zero.
test.each<[Partial<typeof home>, string | undefined]>([
  [{}, undefined],
  [{ title: '朝 南 单 间' }, '标题长度6-50个字,不允许填写电话、QQ、微信、邮箱等联系方式或特殊符号'],
  [{ hid: 0, hname: '' }, '请选择或填写小区'],
  [{ area: '12.555' }, '面积格式不正确'],
  [{ price: '99' }, '租金格式不正确'],
  [{ price: '100' }, undefined],
  [{ price: '0100' }, '租金格式不正确'],
  [{ price: '100000' }, '租金格式不正确'],
  [{ hface: -1 }, '请选择朝向'],
  [{ floor: '-1' }, '请输入所在楼层'],
  [{ total_floor: '101' }, '楼层总数不能大于100'],
  [{ lift: -1 }, '请选择电梯情况'],
])('a home with %o is told "%s"', (change, told) => expect(wrongRent({ ...home, ...change }, 1)).toBe(told))

test('a listing that is saved untouched sends back what came; a type that isn\'t in the list isn\'t guessed', async () => {
  const updated = vi.fn()
  const off = appEvents.on('esf_update', updated)
  const page = await openPage(`${ROUTE}?ac=edit&id=77`, { '/cz.php edit_cz': { status: 'success', message: '修改成功' } })
  await page.tap('确认修改')
  const [sent] = page.asked('/cz.php edit_cz')
  // Places turn back into ids on the way out: pdesc 4 came as an id, stood in the form as place 1
  // and leaves as 4. The unknown htype has place -1 and is sent as 0, not as the first option.
  expect(sent).toMatchObject({
    id: '77', rtype: '96', title: info.title, hid: '301', hname: '江滨花园', district: '2', plate: '22', address: info.address, units: '3|1|1|0', units_num: '3', area: '18', price: '900',
    floor: '5', total_floor: '11', floor_lift: '1', htype: '0', pdesc: '4', hface: '5', deposit: '6', facilities: '8|7', detail: info.detail, vid: '9',
  })
  // Without new photos the field is left out altogether.
  expect(sent).not.toHaveProperty('imgids')
  await page.back()
  off()
  expect(updated.mock.calls).toEqual([[{ refresh: true, type: 1 }]])
})

test('the chosen estate says the area as far as it knows it; that can\'t be changed then', async () => {
  const page = await openPage(ROUTE)
  const area = () => page.find('所在区域')?.parentElement?.textContent
  // The event is sent while the list of estates is open, and going back returns to the form.
  const choose = async (house: { hid: number; hname: string; district?: string; plate?: string }) => {
    await page.tap('小区名称')
    appEvents.emit('house_list_choose', house)
    await page.back()
  }
  // A row of the wheel is 50 px high, so scrolling to district * 50 selects that district.
  async function turnTo(district: number) {
    await page.tap('所在区域')
    const [wheel] = page.all('.wheel-picker')
    Object.assign(wheel!, { scrollTop: district * 50 })
    wheel!.dispatchEvent(new Event('scroll'))
    await page.tap('确定')
    await page.settle(300)
  }
  await choose({ hid: 301, hname: '江滨花园', district: '2', plate: '22' })
  expect(area()).toContain('云溪区 大学城')
  await turnTo(0)
  // The estate named a known district and plate, so the area is locked: turning the wheel only
  // brings the message.
  expect([area(), page.toasts()]).toEqual(['所在区域云溪区 大学城', ['选定小区的不允许更改区域信息']])
  // District 99 is not in the lists, so this estate lifts the lock. Turning to place 1 then gives
  // the second district with its first plate.
  await choose({ hid: 302, hname: '新家园', district: '99', plate: '0' })
  await turnTo(1)
  expect(area()).toContain('云溪区 溪口')
})

test('a preset estate finds its area once the lists are there, and may be moved', async () => {
  // The address gives ids, which can become places only when the reply has brought the lists.
  const page = await openPage(`${ROUTE}?hid=301&hname=江滨花园&district=2&plate=22`)
  expect(page.text()).toContain('云溪区 大学城')
})

test('photos go up with the form, the film at once; only one film is held', async () => {
  const page = await openPage(`${ROUTE}?ac=edit&id=77`, {
    '/cz.php delVideo': { status: 'success' },
    '/cz.php uploadVideo': { status: 'success', id: 10, thumb: '/10.jpg', url: '/10.mp4' },
    '/esf.php uploadImg': ({ ifface }: Record<string, unknown>) => ({ id: ifface ? 41 : 42, url: '/a' }),
    '/cz.php edit_cz': { status: 'error', message: '今日发布已达上限' },
  })
  // A film is already stored, so this tap only explains that one is allowed; it must be deleted
  // first. The next tap on the same button uploads.
  await page.tap('上传视频(选填)')
  await page.tap('删除视频')
  expect(page.asked('/cz.php delVideo')).toMatchObject([{ id: '9' }])
  await page.tap('上传视频(选填)')
  expect(phone.loading).toBe('视频上传中...')
  await page.settle(1500)
  expect(phone.uploads[0]?.formData).toMatchObject({ act: 'uploadVideo', id: 77, event_key: expect.stringMatching(/^uid-2-\d+[a-z]{6}$/) })
  await page.tap('添加图片')
  await page.tap('确认修改')
  // Id 41 answers the upload marked as cover, 42 the other. The new film, 10, has taken the place
  // of the deleted 9.
  expect(page.asked('/cz.php edit_cz')).toMatchObject([{ imgids: '41,42', vid: '10' }])
  expect([phone.questions.map(({ content }) => content), page.toasts()]).toEqual([
    ['只能上传1个视频,如需修改请删除重新上传', '确定要删除该视频吗？删除之后不可恢复'], ['视频上传成功', '今日发布已达上限'],
  ])
})

test('photos that are still being made smaller go up, too, the first as the cover', async () => {
  let done = () => {}
  smaller.after = new Promise(resolve => (done = resolve))
  // The quality of 80 has the photos made smaller, which the pending promise holds up until after
  // the submit.
  const page = await openPage(`${ROUTE}?ac=edit&id=77`, { '/cz.php edit_base': { ...base, pressquality: 80, floorLiftIndex: 1, info } })
  await page.tap('添加图片')
  await page.tap('确认修改')
  done()
  await page.settle()
  // The submit must wait for the photos; otherwise there would be no uploads here.
  expect(phone.uploads.map(({ formData }) => formData)).toMatchObject([{ ifface: 1 }, { ifface: 0 }])
})

test('a login at the submit comes back to what has been filled in', async () => {
  const page = await openPage(ROUTE)
  await page.type('请输入标题', '江滨花园朝南单间')
  // The login ends after the form was opened, so it is the submit that finds it gone.
  setStorage('loginUser', '')
  await page.tap('确认发布')
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent(ROUTE)}`)
  const { handleLogin } = await import('@/common/login')
  handleLogin({ uid: 2 }, ROUTE)
  await page.settle()
  // The form must survive the way to the login and back, not be opened afresh.
  expect(page.all('input')[0]).toMatchObject({ value: '江滨花园朝南单间' })
})
