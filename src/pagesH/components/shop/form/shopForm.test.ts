import { beforeEach, expect, test, vi } from 'vitest'
import { locationBacks } from '@/common/navigation'
import { appEvents } from '@/frame/events'
import { getStorage, setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'
import type { ShopKind } from '../kinds'
import { blank, draftOf, wrongShop } from './fields'
import { formKinds } from './kinds'

/** Counts how often the lines are drawn that offer several words. */
const drawn = vi.hoisted(() => ({ times: 0 }))
vi.mock('@/common/filterOptions', async original => {
  const all = await original<typeof import('@/common/filterOptions')>()
  return { ...all, multipleChange: (...given: Parameters<typeof all.multipleChange>) => (drawn.times++, all.multipleChange(...given)) }
})

const picks = (...ids: number[]) => ids.map(id => ({ id, val: `选项${id}` }))
const tags = (...values: number[]) => values.map(value => ({ name: `标签${value}`, value }))
const lists = {
  districtList: [
    { name: '临江区', value: '1', childItem: [{ name: '老码头', value: 11 }] },
    { name: '云溪区', value: 2, childItem: [{ name: '溪口', value: 21 }, { name: '大学城', value: 22 }] },
  ],
  htypeList: picks(1, 2), hnatureList: picks(3), operatestateList: picks(4, 5), pdescList: picks(6, 7), paytypeList: picks(8, 9),
  operatetypeList: tags(1, 3, 7), consumertypeList: tags(2, 4), hfeatureList: tags(5), facilitiesList: tags(6, 8), noticeTips: [], imgvideoTips: '', pressquality: 0,
}
const photo = (id: number, ifface = 0) => ({ imgtype: 1, type: 'old', id, src: `/${id}.jpg`, big: `/${id}-big.jpg`, ifface })
const info = {
  title: '老码头临街门面出租', hid: 301, hname: '江滨花园', district: 2, plate: '22', address: '渡口街200号', htype: 2, hnature: 3, operate_state: '5', hdec: 6, pay_type: 9,
  area: 120, transfer_fee: 5, transfer_remark: '可谈', price: 3600, rent_time: 12, free_rent_time: 1, remain_time: 8, floor: -1, total_floor: 6, hwidth: 4.5, hheight: '', floor_height: 3.6,
  property_fee: 2, power_fee: 0.85, water_fee: 4.2, property_name: '自管', operate_type: [3, '7'], consumer_type: [4], hfeature: [], facilities: [8, 6],
  fyld_text: '门口就是人行道', zbpt_text: '', shhy_text: '餐饮', imgLists1: [photo(81, 1), photo(82)], video1: { id: 9, thumb: '/9.jpg', url: '/9.mp4' }, vrId: 5, vrUrl: 'https://vr.example/5', vrImg: '/vr.jpg',
}
/** What such a shop sends, and what only those for rent and to take over have. */
const sent = {
  title: info.title, hname: '江滨花园', hid: '301', district: '2', plate: '22', address: '渡口街200号', htype: '2', hnature: '3', operate_state: '5', hdec: '6', area: '120', price: '3600', floor: '-1', total_floor: '6',
  hwidth: '4.5', hheight: '', floor_height: '3.6', property_fee: '2', property_name: '自管', operate_type: '3|7', hfeature: '', support_facilities: '6|8',
  fyld_text: '门口就是人行道', zbpt_text: '', shhy_text: '餐饮', vid1: '9', facestr: '81|1,82|0',
}
const lease = { transfer_fee: '5', transfer_remark: '可谈', pay_type: '9', rent_time: '12', free_rent_time: '1', remain_time: '8', power_fee: '0.85', water_fee: '4.2', consumer_type: '4' }

const address = (kind: ShopKind, edit = false) => `/pagesH/index/shop_${kind}_pub${edit ? '?ac=edit&id=77' : ''}`
const kinds: ShopKind[] = ['cz', 'cs', 'zr']

beforeEach(() => {
  setStorage('loginUser', JSON.stringify({ uid: 2 }))
  phone.photos = []
  phone.chooses = 1
  for (const kind of kinds) {
    phone.replies[`/shop.php pub_${kind}_base`] = lists
    phone.replies[`/shop.php edit_${kind}_base`] = { data: { ...lists, info } }
  }
})

const shop = { ...blank, title: '老码头临街门面', address: '渡口街200号', htypeIndex: 0, hnatureIndex: 0, operatestateIndex: 0, pdescIndex: 0, area: '120', price: '3600', transfer_fee: '5', paytypeIndex: 0, floor: '1', total_floor: '6', fyld_text: '人流大，近地铁' }
const every = (text?: string) => [text, text, text]

test.each<[Partial<typeof shop>, (string | undefined)[]]>([
  [{}, every()],
  [{ title: '老 码 头 铺 子  ' }, every('标题长度6-50个字,不允许填写电话、QQ、微信、邮箱等联系方式或特殊符号')],
  [{ address: '街上', area: '' }, every('请填写详细地址,4-30个字')],
  [{ pdescIndex: -1 }, every('请选择装修情况')],
  [{ area: '85.505' }, every('面积格式不正确')],
  [{ price: '' }, ['请填写租金', '请填写总价', undefined]],
  [{ price: '.5' }, ['租金格式不正确', '价格格式不正确', undefined]],
  [{ transfer_fee: '' }, [undefined, undefined, '请填写转让费']],
  [{ transfer_fee: '5.' }, [undefined, undefined, '转让费格式不正确']],
  [{ paytypeIndex: -1 }, ['请选择租金支付方式', undefined, undefined]],
  [{ floor: '' }, every('请输入所在楼层')],
  [{ floor: '01' }, every('请输入正确的楼层')],
  [{ floor: '-2', total_floor: '六' }, every()],
  [{ fyld_text: '一'.repeat(301) }, every('房源亮点长度为4-300个字')],
  [{ zbpt_text: '一'.repeat(400) }, every()],
])('a shop with %o is told %j for rent, for sale and to take over', (change, told) => {
  expect(kinds.map(kind => wrongShop(kind, { ...shop, ...change }))).toEqual(told)
})

test.each<[ShopKind, object]>([['cz', lease], ['cs', {}], ['zr', lease]])('a stored shop (%s) that is saved untouched sends back what came, and the page leaves', async (kind, more) => {
  const page = await openPage(address(kind, true), { [`/shop.php ${kind}_edit`]: { status: 'success' } })
  expect([page.find('云溪区'), page.find('大学城')]).not.toContain(null)
  await page.tap('确认修改')
  await page.tap('确认修改')
  const [fields, again] = page.asked(`/shop.php ${kind}_edit`)
  const kept = { act: 0, uid: 0, id: 0, imgids: 0, vrid: 0, ...sent, ...lease }
  const { act, uid, id, ...told } = Object.fromEntries(Object.entries(fields ?? {}).filter(([name]) => name in kept))
  expect([act, uid, id, told, again]).toEqual([`${kind}_edit`, '2', '77', { ...sent, ...more }, undefined])
  expect(page.toasts()).toEqual(['修改成功'])
  await page.settle(4999)
  expect(page.address()).toContain('shop_')
  await page.settle(1)
  expect(page.address()).not.toContain('shop_')
})

test.each(kinds)('the draft of a new shop (%s) is offered again and laid over another one, but not while a stored one is edited', async kind => {
  const key = formKinds[kind].draft
  const page = await openPage(address(kind))
  expect([page.find('导入草稿箱内容'), getStorage(key)]).toEqual([null, ''])
  await page.type('请输入商铺名称', '老码头')
  await page.tap('选项5')
  await page.tap('适合经营')
  await page.tap('标签3')
  await page.tap('标签7')
  await page.tap('取消')
  const saved = getStorage(key)
  expect(saved).toBe(JSON.stringify({ ...draftOf(kind), title: '老码头', operatestateIndex: 1, operate_type: '3,7' }))

  const edit = await openPage(address(kind, true))
  await edit.type('请输入商铺名称', '别的铺子')
  expect([edit.find('导入草稿箱内容'), getStorage(key).includes('别的')]).toEqual([null, false])

  const other = await openPage(address(kind))
  await other.tap('适合经营')
  await other.tap('标签1')
  await other.tap('确定')
  await other.type('请输入商铺名称', '新铺子')
  await other.tap('选项4')
  await other.tap('导入草稿箱内容')
  expect(getStorage(key)).toBe(saved.replace('3,7', '1,3,7'))
  expect(other.all('[aria-checked="true"]').map(({ textContent }) => textContent)).toEqual(['选项5'])
  expect(other.text()).toContain('标签1,标签3,标签7')
  await other.tap('清空草稿箱')
  expect([other.find('导入草稿箱内容'), getStorage(key), other.all('input')[0]]).toMatchObject([null, '', { value: '老码头' }])
})

test('a letter draws its own line anew, and no other one', async () => {
  const page = await openPage(address('cz'))
  const before = drawn.times
  await page.type('请输入商铺名称', '老码头')
  await page.type('房源亮点', '人流大')
  expect([before > 0, drawn.times - before]).toEqual([true, 0])
  await page.tap('选项5')
  expect(drawn.times).toBe(before)
})

test('an estate says its area if it knows all of it; another district takes its plate along', async () => {
  const page = await openPage(address('cz'))
  const area = () => page.all('.areas > button').map(({ textContent }) => textContent)
  const choose = async (house: { hid: number; hname: string; district?: string; plate?: string }) => {
    await page.tap('小区名称')
    appEvents.emit('house_list_choose', house)
    await page.back()
  }
  expect(area()).toEqual(['临江区', '请选择版块'])
  await choose({ hid: 301, hname: '江滨花园', district: '2', plate: '22' })
  expect(area()).toEqual(['云溪区', '大学城'])
  await choose({ hid: 302, hname: '新家园', district: '1', plate: '0' })
  expect([page.find('新家园'), area()]).toEqual([expect.anything(), ['云溪区', '大学城']])
  await page.tap(page.all('.areas > button')[0]!)
  await page.tap('临江区')
  await page.tap('确定')
  await page.settle(300)
  expect(area()).toEqual(['临江区', '请选择版块'])
})

test('a draft that tells no area leaves the one that has been chosen since', async () => {
  setStorage(formKinds.cz.draft, JSON.stringify({ ...draftOf('cz'), title: '老码头' }))
  const page = await openPage(address('cz'))
  await page.tap('小区名称')
  appEvents.emit('house_list_choose', { hid: 301, hname: '江滨花园', district: '2', plate: '22' })
  await page.back()
  await page.tap('导入草稿箱内容')
  expect(page.all('.areas > button').map(({ textContent }) => textContent)).toEqual(['云溪区', '大学城'])
})

test.each([
  [{ district: 2, plate: 0 }, ['云溪区', '请选择版块']],
  [{ district: 9, plate: 22 }, ['请选择区域', '请选择版块']],
])('a stored shop at %o stands nowhere else', async (place, area) => {
  const page = await openPage(address('zr', true), { '/shop.php edit_zr_base': { ...lists, info: { ...info, ...place } } })
  expect(page.all('.areas > button').map(({ textContent }) => textContent)).toEqual(area)
})

test.each<[ShopKind, photo: number, panorama: number]>([['cz', 0, 1], ['cs', 1, 2], ['zr', 2, 3]])('new pictures and a new link go up before a shop (%s) is saved', async (kind, type, other) => {
  const page = await openPage(address(kind, true), { '/shop.php uploadImg': ({ imgtype }: { imgtype: unknown }) => (imgtype === 'vr' ? { type: 'newvr', id: 6 } : { type: 'img', id: 83, url: '/83' }) })
  await page.type('http://或https://开头', 'https://vr.example/6')
  await page.tap('房源图片')
  phone.photos = ['blob:a#a/1.jpg']
  await page.tap('添加图片')
  await page.tap(page.all('.cover[aria-pressed]').at(-1)!)
  await page.tap('确认修改')
  expect(phone.uploads.map(({ formData }) => formData)).toMatchObject([{ id: 77, type: other, imgtype: 'vr', url: 'https://vr.example/6' }, { type, imgtype: 1, ifface: 1 }])
  expect(page.asked(`/shop.php ${kind}_edit`)).toMatchObject([{ facestr: '81|0,82|0', imgids: '83', vrid: '6' }])
})

test.each<[ShopKind, edit: boolean, link: string, told: string, goesOn: boolean]>([
  ['cs', false, 'https://vr.example', '请上传VR封面图', false],
  ['cs', false, 'ftp://vr.example', '请输入正确的VR链接地址', false],
  ['cz', true, '', '如需删除VR信息请删除封面图', false],
  ['cs', true, '', '如需删除VR信息请删除封面图', true],
  ['zr', true, '', '如需删除VR信息请删除封面图', true],
])('half a panorama (%s, edited: %s, link "%s") is told "%s"', async (kind, edit, link, told, goesOn) => {
  phone.replies[`/shop.php pub_${kind}_base`] = lists
  const page = await openPage(address(kind, edit))
  if (!edit) {
    setStorage(formKinds[kind].draft, JSON.stringify(shop))
    await openPage(address(kind))
    await page.tap('导入草稿箱内容')
    await page.tap('房源图片')
    phone.photos = ['blob:a#a/1.jpg']
    await page.tap('添加图片')
  }
  await page.type('http://或https://开头', link)
  await page.tap(edit ? '确认修改' : '确认发布')
  expect([phone.questions.at(-1)?.content, page.asked(`/shop.php ${kind}_${edit ? 'edit' : 'pub'}`).length > 0]).toEqual([told, goesOn])
})

test('a deleted cover leaves the link; the shop has no panorama then', async () => {
  const page = await openPage(address('cs', true), { '/shop.php delVrImg': { status: 'success' }, '/shop.php uploadImg': { type: 'img', id: 83, url: '/83' } })
  await page.tap(page.all('.cover .remove-mark')[0]!)
  expect(page.all('[placeholder="http://或https://开头"]')).toMatchObject([{ value: info.vrUrl }])
  await page.tap('房源图片')
  phone.photos = ['blob:a#a/1.jpg']
  await page.tap('添加图片')
  await page.tap('确认修改')
  expect([page.asked('/shop.php delVrImg')[0]?.id, page.asked('/shop.php cs_edit')[0]?.vrid]).toEqual(['5', '0'])
})

test('a stored text that is too long leaves no room, and not less', async () => {
  const page = await openPage(address('cs', true), { '/shop.php edit_cs_base': { ...lists, info: { ...info, zbpt_text: '一'.repeat(400) } } })
  expect(page.text()).toContain('还可输入0个字')
})

test('a login at the submit comes back to the shop that is edited', async () => {
  const page = await openPage(address('cz', true))
  setStorage('loginUser', '')
  await page.tap('确认修改')
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent(address('cz', true))}`)
})

test('a login that is asked for at the start leads to an empty form; the one that asked lies below it, and has its lists then', async () => {
  setStorage('loginUser', '')
  const page = await openPage(address('cz', true))
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent(address('cz'))}`)
  // The form that asked lies below the empty one.
  setStorage('loginUser', JSON.stringify({ uid: 2 }))
  locationBacks()
  await page.settle()
  expect(page.find('大学城')).not.toBeNull()
})
