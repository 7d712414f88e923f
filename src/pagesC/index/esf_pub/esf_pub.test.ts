/*
 * Tests the form for a home for sale, first its checks as plain functions, then the whole page
 * against a simulated phone and portal. The page tests open an address, tap and type as a user
 * would, and compare the requests, toasts, address and stored draft. `phone` and the storage are
 * shared, so `beforeEach` sets the user, the photos and the base replies again. Replies for a
 * single test are mostly handed to `openPage`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { openFromOutside } from '@/frame/outside'
import { push } from '@/frame/stack'
import { getStorage, setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone, silence } from '@/testing/phone'
import { wrongHome, wrongPanorama, wrongText } from './check'
import { blank, saleBase, startRecord } from './record'

/**
 * The ids differ from the positions, so a test notices when an index is sent in place of an id:
 * `htype` 2 stands at index 1.
 */
const options = (...ids: number[]) => ids.map(id => ({ id, val: `选项${id}` }))
const lists = {
  user_group: 5, htypeList: options(1, 2), pdescList: options(3), hfaceList: options(5, 6),
  protypeList: options(7), proageList: options(8), hfeatureList: options(10, 11, 12),
  buildList: [2020, 2019], districtList: [{ areaid: 1, areaname: '临江区' }], plateList: [{ areaid: 11, areaname: '老码头', rootid: 1 }],
}
const photo = (id: number, ifface = 0) => ({ imgtype: 1, type: 'old', id, src: `/${id}.jpg`, big: `/${id}-big.jpg`, ifface })
/**
 * A stored listing as the portal gives it, with ids for the choices. The form has to turn them
 * into indexes and back again.
 */
const info = {
  data_old: false, hid: 301, hname: '江滨花园', loudong: '3', danyuan: '2', room: '501', room_show: 2, room_remark: '钥匙在物业', title: '江滨花园两居，推窗就是江景', address: '',
  area: '89.5', price: '128', floor: '5', total_floor: '11', units: [2, 1, 1, 0], htype: 2, pdesc: 3, hface: 6, protype: 7, proage: 8, build: 2019, floor_lift: 1, hfeature: [12, 10],
  hxmd: '客厅朝南', yzxt: '', xqpt: '楼下是公园', fwjs: '', imgLists1: [photo(812, 1), photo(813), photo(814)], imgLists2: [], imgLists3: [],
  video1: { id: 9, thumb: '/9.jpg', url: '/9.mp4' }, video2: {}, unitsid: 40, unitsImg: '', unitsImgId: 0, vrId: 5, vrUrl: 'https://vr.example/5', vrImg: '/vr.jpg', is_dujia: 0,
}
/**
 * What `info` must look like when it is sent back: all values are text, and lists are joined with
 * "|", so the units [2, 1, 1, 0] become "2|1|1|0".
 */
const sent = { hid: '301', hname: '江滨花园', loudong: '3', danyuan: '2', room: '501', units: '2|1|1|0', units_num: '2', area: '89.5', price: '128', htype: '2', hface: '6', build: '2019', hfeature: '12|10' }

/**
 * The address of a new listing brings its home along in the query; that of an edit brings only an
 * id, and the portal tells the rest.
 */
const NEW = `/pagesC/index/esf_pub?new_hid=301&new_hname=${encodeURIComponent('江滨花园')}&new_loudong=3&new_danyuan=2&new_room=501&new_room_show=1`
const EDIT = '/pagesC/index/esf_pub?ac=edit&id=77'
/**
 * An empty store gives `{}`, so comparing fields doesn't fail on parsing.
 */
const draft = () => JSON.parse(getStorage('esfEditCache') || '{}') as typeof blank

// The user in storage has the same group as the lists. Both base replies must be in place before a
// page opens.
beforeEach(() => {
  setStorage('loginUser', JSON.stringify({ uid: 2, user_group: 5 }))
  phone.photos = []
  phone.chooses = 1
  phone.replies['/esf.php edit_base'] = { ...lists, info }
  phone.replies['/esf.php pub_base'] = { ...lists, info: {} }
})

/**
 * Passes every check as it stands, so each case below changes only what it is about. The choices
 * are 0 on purpose, as the first option must count as chosen.
 */
const home = { ...startRecord(), hid: 1, hname: '江滨花园', loudong: '3', danyuan: '2', room: '501', units_selected: [2, 1, 1, 0], area: '85', price: '128', floor: '5', total_floor: '11', hface: 0, htype: 0, protype: 0, pdesc: 0, floor_lift: 2, tese: [1] }

// The cases sit on the edges: a price of "0" passes while a floor of "0" doesn't, and floor 100 of
// 100 is the highest allowed. Each case gets a copy, because `wrongHome` writes the trimmed values
// back.
test.each<[Partial<typeof home>, string | undefined]>([
  [{}, undefined],
  [{ hid: 0 }, '请选择小区'],
  [{ danyuan: ' ' }, '请填写楼栋单元信息'],
  [{ units_selected: [0, 2, 1, 0] }, '请选择户型'],
  [{ area: '85.' }, '面积格式不正确'],
  [{ area: ' 85.50 ' }, undefined],
  [{ price: '.5' }, '房源售价格式不正确'],
  [{ price: '0' }, undefined],
  [{ floor: '0' }, '请输入所在楼层'],
  [{ floor: '12' }, '所在楼层不能大于楼层总数'],
  [{ total_floor: '101' }, '楼层总数不能大于100'],
  [{ floor: '100', total_floor: '100' }, undefined],
  [{ floor_lift: 0 }, '请选择电梯情况'],
  [{ tese: [] }, '请选择房源特色标签'],
])('a home with %o is told "%s"', (change, told) => expect(wrongHome({ ...home, ...change }, saleBase)).toBe(told))

// `hid` is 0 in both, which an old listing may have. "江边" has two characters and falls short of
// four; the other address is long enough.
test('an old listing needs an address in place of an estate', () => {
  const old = { ...saleBase, info: { ...saleBase.info, data_old: true } }
  expect([wrongHome({ ...home, hid: 0, address: '江边' }, old), wrongHome({ ...home, hid: 0, address: '滨江大道8号' }, old)]).toEqual(['请填写详细地址,4-30个字', undefined])
})

test('texts are as long as they may be; blanks don\'t count', () => {
  // `hxmd` has exactly the four characters it needs once the blank and line breaks are left out.
  // `yzxt` is one over its 150, which matters to agents only.
  const told = { title: '一二三四五六七八九十', hxmd: '一\n二 三\n四', yzxt: '一'.repeat(151), xqpt: '近公园，近学校' }
  const record = { ...home, ...told }
  // The last title has twelve characters with its blanks but nine without, one too few.
  expect([wrongText(record, false), wrongText(record, true), wrongText({ ...record, title: '一二三四 五六七八九  ' }, false)]).toEqual([
    undefined, '业主心态长度不得超过150字', '标题长度10-50个字,不允许填写电话、QQ、微信、邮箱等联系方式或特殊符号',
  ])
})

test.each([
  ['', undefined, ''],
  ['https://vr.example', '/a.jpg', ''],
  ['vr.example', '/a.jpg', '请输入正确的VR链接地址'],
  [' ', undefined, '请输入正确的VR链接地址'],
  [' javascript:alert(1)//http://vr.example', '/a.jpg', '请输入正确的VR链接地址'],
  ['http://vr.example', undefined, '请上传VR封面图,如需删除VR信息请同步删除链接'],
  ['', '/a.jpg', '请填写VR链接地址,如需删除VR信息请同步删除封面图'],
])('the panorama "%s" with the cover %s is told "%s"', (link, cover, told) => expect(wrongPanorama(link, cover)).toBe(told))

test('a listing that is saved untouched sends back what came, and leaves the draft alone', async () => {
  const updated = vi.fn()
  const off = appEvents.on('esf_update', updated)
  const page = await openPage(EDIT, { '/esf.php edit_esf': { status: 'success', message: '修改成功' } })
  expect(page.text()).toContain('3栋2单元501室')
  await page.tap('确认修改')
  // `facestr` pairs each stored photo with its cover mark, so 812 is the cover. The empty second
  // video is sent as 0.
  expect(page.asked('/esf.php edit_esf')).toMatchObject([{
    ...sent, id: '77', title: info.title, room_show: '2', room_remark: '钥匙在物业', unitsid: '40', vid1: '9', vid2: '0', facestr: '812|1,813|0,814|0', hxmd: '客厅朝南', dujia: '0',
  }])
  // `toMatchObject` overlooks additional fields, so the absence of new photos needs its own check.
  expect(page.asked('/esf.php edit_esf')[0]).not.toHaveProperty('imgids')
  expect([page.toasts(), getStorage('esfEditCache')]).toEqual([['修改成功'], ''])
  // The page stays for a moment after success. A second tap in that time must not send the listing
  // again.
  await page.tap('确认修改')
  expect(page.toasts().at(-1)).toBe('正在提交中,请稍候…')
  await page.settle(3000)
  off()
  // The event has come just once, despite the two taps. The listener is taken off before this, so
  // a failure here doesn't leave it behind for later tests.
  expect([updated.mock.calls, page.address()]).toEqual([[[{ refresh: true, type: 0 }]], '/pagesG/my/esf_manage'])
})

// In the last case the first photo is stored and only the cover fails. That is enough to hold back
// the whole listing, so there is no request to read `imgids` from.
test.each<[string, (fields: Record<string, unknown>) => unknown, string, string | undefined]>([
  ['all are stored', () => ({ type: 'img', id: 1, url: '/1' }), '修改成功', '1,1'],
  ['none is', () => ({ status: 'error' }), '图片上传失败,请稍后重试', undefined],
  ['one has no network', ({ ifface }) => (ifface ? noNetwork : { type: 'img', id: 1, url: '/1' }), '系统错误,请稍后重试', undefined],
])('new photos: %s', async (_, reply, told, imgids) => {
  const page = await openPage(EDIT, { '/esf.php uploadImg': reply, '/esf.php edit_esf': { status: 'success', message: '修改成功' } })
  await page.tap(page.all('.media-row > button')[1]!)
  phone.photos = ['blob:a#a/1.jpg', 'blob:b#b/2.jpg']
  await page.tap(page.all('.page-panel.show .picture-add')[0]!)
  const covers = page.all('.cover')
  // The last photo becomes the cover in place of the stored one, which is why the second upload
  // carries `ifface` 1.
  await page.tap(covers.at(-1)!)
  await page.tap('确认修改')
  expect(phone.uploads.map(({ formData }) => formData)).toMatchObject([{ type: 0, imgtype: 1, ifface: 0 }, { type: 0, imgtype: 1, ifface: 1 }])
  expect([page.toasts().at(-1), page.asked('/esf.php edit_esf')[0]?.imgids]).toEqual([told, imgids])
})

// The cover is uploaded along with the link it belongs to. A changed link therefore sends the
// stored "/vr.jpg" again, and when that fails the listing isn't sent.
test('a new link of a stored panorama takes its cover along', async () => {
  const page = await openPage(EDIT, { '/esf.php uploadImg': { status: 'error' } })
  await page.tap('编辑')
  await page.type('http://或https://开头', 'https://vr.example/6')
  await page.tap('确认修改')
  expect(phone.uploads).toMatchObject([{ filePath: '/vr.jpg', formData: { imgtype: 'vr', url: 'https://vr.example/6', id: 77 } }])
  expect([page.toasts(), page.asked('/esf.php edit_esf')]).toEqual([['VR缩略图上传失败,请稍后重试'], []])
})

test.each([
  ["can't be read", () => Promise.reject(new TypeError('Failed to fetch')), '请重新选择VR封面图'],
  ['can be read', async () => new Response('picture'), '系统错误,请稍后重试'],
])('when the cover of a changed panorama %s and has not gone out, the user is told "%s"', async (_, read, told) => {
  // The upload fails in the same way in both cases. Whether the picture can be read decides if the
  // user is asked for another one or told of a general error.
  vi.spyOn(globalThis, 'fetch').mockImplementation(read)
  const page = await openPage(EDIT, { '/esf.php uploadImg': noNetwork })
  await page.tap('编辑')
  await page.type('http://或https://开头', 'https://vr.example/6')
  await page.tap('确认修改')
  expect([page.toasts(), page.asked('/esf.php edit_esf')]).toEqual([[told], []])
})

test('the draft holds what the user does, and a floor plan only as long as the building is the same', async () => {
  const page = await openPage(NEW)
  // Without a stored draft the words may be there, but not as something to tap.
  expect(page.find('导入草稿箱内容')?.tagName).not.toBe('BUTTON')
  await page.type('请输入', '77')
  await page.tap('选项1')
  // `toEqual` on the whole draft shows that nothing else has slipped in. `htype` is 0 because the
  // draft keeps the index, not the id 1.
  expect(draft()).toEqual({ ...blank, hid: 301, hname: '江滨花园', loudong: '3', danyuan: '2', room: '501', area: '77', htype: 0 })

  setStorage('esfEditCache', JSON.stringify({ ...draft(), unitsId: 40, htype: 1, title: '江滨花园', tese: [11] }))
  await openPage(NEW)
  expect(draft().unitsId).toBe(40)
  // Only the building differs. The floor plan belongs to building 3 and is dropped, while the area
  // that was typed stays.
  const other = await openPage(NEW.replace('new_loudong=3', 'new_loudong=4'))
  expect(draft()).toMatchObject({ loudong: '4', unitsId: 0, area: '77' })
  await other.tap('导入草稿箱内容')
  // `htype` 1 is an index and shows "选项2", whereas `tese` holds ids, so 11 shows "选项11".
  expect(other.all('[aria-checked="true"]').map(chosen => chosen.textContent)).toEqual(['选项2'])
  expect(other.text()).toContain('选项11')
})

test('the draft comes back as it was offered, around the home that the form was opened for', async () => {
  const old = { ...blank, hid: 301, hname: '江滨花园', loudong: '3', danyuan: '2', room: '501', area: '77', htype: 1, unitsId: 40 }
  setStorage('esfEditCache', JSON.stringify(old))
  const page = await openPage(NEW.replace('new_loudong=3', 'new_loudong=4'))
  await page.type('请输入', '90')
  await page.tap('选项1')
  // Typing has already overwritten the stored draft. The import below must thus bring back what
  // was there when the form opened, with 77 and not 90.
  expect(draft()).toMatchObject({ area: '90', htype: 0 })
  await page.tap('导入草稿箱内容')
  // The home comes from the address, so building 4 stays and the floor plan of building 3 isn't
  // brought back.
  expect(draft()).toEqual({ ...old, loudong: '4', unitsId: 0 })
  expect([page.find('[placeholder=请输入]'), page.find('[aria-checked=true]')?.textContent, page.text().includes('4栋')]).toMatchObject([{ value: '77' }, '选项2', true])
  await page.type('请输入', '91')
  // Once imported, the draft isn't put over newer typing a second time: 91 stays.
  await page.tap('导入草稿箱内容')
  expect([draft().area, page.find('[placeholder=请输入]')]).toMatchObject(['91', { value: '91' }])
})

test('what the draft doesn\'t tell stays as it has been filled in, also in the draft', async () => {
  // This draft tells only a title. The area, type, units and photo filled in below have no
  // counterpart in it and must survive the import.
  setStorage('esfEditCache', JSON.stringify({ ...blank, title: '江滨花园两居，推窗就是江景' }))
  const page = await openPage(NEW)
  await page.type('请输入', '90')
  await page.tap('选项1')
  await page.tap('请选择户型')
  await page.tap('3室')
  await page.tap(page.all('.media-row > button')[1]!)
  phone.photos = ['blob:a#a/1.jpg']
  await page.tap(page.all('.page-panel.show .picture-add')[0]!)
  await page.tap('导入草稿箱内容')
  expect([page.find('[placeholder=请输入]'), draft()]).toMatchObject([{ value: '90' }, { area: '90', title: '江滨花园两居，推窗就是江景' }])
  expect([page.text().includes('3室0厅0卫0阳台'), page.find('[aria-checked=true]')?.textContent, page.all('.page-panel.show .picture-tile').length]).toEqual([true, '选项1', 1])
})

test('a full phone tells once that it keeps no draft', async () => {
  const page = await openPage('/pagesC/index/esf_pub')
  vi.stubGlobal('localStorage', { getItem: (key: string) => (key === 'loginUser' ? '{"uid":2}' : null) })
  for (const text of ['7', '77']) await page.type('请输入', text)
  vi.unstubAllGlobals()
  expect(page.toasts()).toEqual(['手机存储空间不足,草稿无法保存'])
})

test('whoever has been logged out in another window leaves the draft as it is', async () => {
  const page = await openPage(NEW)
  await page.type('请输入', '77')
  logOut()
  // This change comes after the logout, so it must not reach the draft. The user is logged in
  // again below to read what was kept.
  await page.type('请输入', '7')
  setStorage('loginUser', JSON.stringify({ uid: 2, user_group: 5 }))
  expect((await openPage(NEW), draft()).area).toBe('77')
})

test('a hidden room number stays hidden when the form is loaded anew', async () => {
  const page = await openPage('/pagesC/index/esf_pub_house')
  // The draft is of the same home but says nothing of the room being hidden. Importing it must not
  // undo the 2 from the address, which the first step gets handed on.
  setStorage('esfEditCache', JSON.stringify({ ...blank, hid: 301, hname: '江滨花园', loudong: '3', danyuan: '2', room: '501' }))
  openFromOutside(() => push(NEW.replace('room_show=1', 'room_show=2')))
  await page.settle()
  await page.tap('导入草稿箱内容')
  await page.tap('3栋2单元501室')
  expect(page.address()).toContain('room_show=2')
})

test('a new panorama link outlives the deletion of the old cover', async () => {
  // The reply is held back until `deleted` is called, so the new link is typed while the deletion
  // is still under way. Its success may clear the cover but not that link.
  const deleted = late()
  const page = await openPage(EDIT, { '/esf.php delVrImg': deleted.due })
  await page.tap('编辑')
  await page.tap(page.all('.page-panel.show .remove-mark')[0]!)
  await page.type('http://或https://开头', 'https://vr.example/6')
  deleted({ status: 'success' })
  await page.settle()
  expect([page.find('[placeholder="http://或https://开头"]'), page.all('.page-panel.show .remove-mark')]).toMatchObject([{ value: 'https://vr.example/6' }, []])
})

test('attack: a link writes its estate into the draft of somebody\'s listing', async () => {
  const mine = JSON.stringify({ ...blank, hid: 302, hname: '听澜府', area: '77' })
  setStorage('esfEditCache', mine)
  const page = await openPage('/pagesC/index/esf_pub_house')
  // The second address is an edit that also carries a home, with each 3 turned into a 4. Opened
  // with `openPage`, such a home does change the draft; coming from outside, it must leave the
  // stored text exactly as it was.
  for (const address of [NEW, `${EDIT}&${NEW.split('?')[1]?.replaceAll('3', '4')}`]) {
    openFromOutside(() => push(address))
    await page.settle()
    expect([getStorage('esfEditCache'), page.text().includes('4栋')]).toEqual([mine, false])
  }
})

test('a damaged draft is cleared', async () => {
  // A lone brace can't be parsed as JSON. The draft is then removed together with its offer, so
  // the user doesn't meet it again.
  setStorage('esfEditCache', '{')
  const page = await openPage('/pagesC/index/esf_pub')
  await page.tap(page.all('.draft-offer button')[0]!)
  expect([page.toasts(), getStorage('esfEditCache'), page.all('.draft-offer')]).toEqual([['草稿已损坏，已清除'], '', []])
})

test('another building on the way back from the first step ends the link to a floor plan', async () => {
  const page = await openPage(EDIT)
  await page.tap('3栋2单元501室')
  await page.type('请输入,如:2', '4')
  await page.tap('确定')
  expect(page.text()).toContain('4栋2单元501室')
  // The floor plans are asked for once per building. The second request carries 0, since plan 40
  // belongs to building 3.
  expect(page.asked('/esf.php pub_new_get_units').map(({ ldnum, unitsid }) => [ldnum, unitsid])).toEqual([['3', '40'], ['4', '0']])
})

test('the back key closes what lies over the form in its own order, then leaves', async () => {
  const page = await openPage(EDIT, { '/esf.php edit_base': { ...lists, info, show_ai_titles: true }, '/esf.php aiMakeTitle': { status: 'success', titles: ['江景两居'] } })
  await page.tap(info.title)
  await page.tap('Zorvi智能标题')
  await page.tap('Zorvi智能标题')
  // Two taps have led to a single request, which describes the home with the same fields as saving
  // does.
  expect(page.asked('/esf.php aiMakeTitle')).toMatchObject([sent])
  // Not every DOM reflects `ariaLabel` as a property, so the attribute is read as a fallback.
  const shown = () => page.all('.page-panel.show, .layer [role="dialog"]').map(box => box.ariaLabel ?? box.getAttribute('aria-label'))
  expect(shown()).toEqual(['房源标题', 'Zorvi帮写[房源标题]'])
  await page.back()
  // The title panel closes first and the dialog stays. Only when neither is left does the back key
  // leave the page.
  expect(shown()).toEqual(['Zorvi帮写[房源标题]'])
  await page.tap('使用')
  await page.settle(300)
  expect([shown(), page.text().includes('江景两居')]).toEqual([[], true])
  await page.back()
  expect(page.address()).not.toContain('esf_pub')
})

test('a listing that isn\'t the user\'s own fills nothing in, and the page leaves', async () => {
  const page = await openPage(EDIT, { '/esf.php edit_base': { status: 'error', message: '不是您发布的' } })
  expect(page.text()).not.toContain('小区名称')
  // The page waits before it leaves, so that the toast can be read.
  await page.settle(1500)
  expect([page.toasts(), page.address()]).toEqual([['不是您发布的'], '/pages/index/index'])
})

test('nothing can be filled in before the portal has told what the form starts from', async () => {
  // Has to be set before the page opens, because the page asks for its base right away.
  phone.replies['/esf.php pub_base'] = silence
  const page = await openPage(NEW)
  expect(page.find('.busy')?.className).toContain('masked')
})
