/*
 * Opens the estate page with prepared replies and checks what a reader sees, what is asked of the
 * portal and where a touch leads. Every test goes through `open`, which lays the fields under test
 * over a reply that holds nothing but a name, so whatever else appears comes from the page's own
 * defaults. The login lives in `localStorage` and is set anew before each test; a test about
 * someone logged out takes it away itself, either before the page opens or halfway through.
 */
import { beforeEach, expect, test } from 'vitest'
import { push } from '@/frame/stack'
import { phone } from '@/testing/phone'
import { openPage } from '@/testing/page'

const home = { url: '/pagesC/index/esf_detail?id=1', title: '边户', units: '3室', area: 90, price: 120, address: '老码头', label: [] }
const agent = { uid: 31, nickname: '陈思远', phone: '13800000031', ecount: 2, zcount: 0, havecollect: true }

/**
 * `more` is spread after the name and `replies` after the estate's own reply, so a test can
 * override the name itself or answer further operations.
 */
async function open(more: object = {}, replies: typeof phone.replies = {}) {
  const page = await openPage('/pagesC/index/esf_house_detail?hid=334', { '/esf.php house_detail': { hname: '城市之光', ...more }, ...replies })
  // All sections are drawn, one a frame.
  await page.settle(500)
  return page
}

beforeEach(() => (localStorage.loginUser = JSON.stringify({ uid: 7 })))

// Each row gives the fields that are added, the texts that must then be there and those that must
// not. A year of 2009 reads "2009年", while 0 and "--" both end as a bare "--" without the unit.
// Sections without data are left out, heading and all.
test.each<[more: object, there: string[], absent: string[]]>([
  [{}, ['城市之光', '建筑年代：--', '在售房源 0套', '查看更多该小区在售房源', '我要估价'], ['物业：', '在租房源', '成交单价', '楼栋分布', '户型分布', '小区房价参考', '经纪人(', '买房问大家', '小区位置', '周边小区', '猜你喜欢']],
  [{ open_date: '--', total_units: 100 }, ['建筑年代：--', '总户数：100户'], ['--年']],
  [{ open_date: 0, pro_years: 0 }, ['建筑年代：--'], ['0年', '产权年限']],
  [{ open_date: 2009, proper_fees: { text: '2元' } }, ['建筑年代：2009年', '物业：2元'], ['停车：']],
  [{ loudong: [{ roofs: '1号楼' }] }, [], ['查看更多楼栋信息', '1号楼']],
  [{ loudong_point: [{ ld_num: 3 }] }, ['移动楼栋图查看整体分布', '3号楼', '查看更多楼栋信息'], []],
  [{ used_deal_price: { area: 90, price: 9000 } }, ['90㎡成交面积', '9000元/㎡成交单价'], []],
  [{ agentList: { total: 5, list: [agent] } }, ['经纪人(5)', '出售2套', '已关注'], ['出租0套']],
  [{ aroundHouse: [{ hname: '明月湾', distText: '云溪区', openDate: 2002, ecount: 2 }, { hname: '兰亭苑', distText: '云溪区' }] }, ['云溪区 | 2002年建成在售2套', '云溪区在售0套'], ['在租']],
  [{ askList: [{ title: '吵吗？' }] }, ['问吵吗？', '我要提问'], ['答']],
])('an estate with %o', async (more, there, absent) => {
  const page = await open(more)
  for (const text of there) expect(page.text()).toContain(text)
  for (const text of absent) expect(page.text()).not.toContain(text)
})

test('homes for rent have a tab of their own, and a rent to be agreed on has no unit', async () => {
  const page = await open({ csList: { total: 1, list: [home] }, czList: { total: 2, list: [{ ...home, title: '次卧', price: 900 }, { ...home, title: '主卧', price: '面议' }] } })
  // Homes for sale are in front at first, so the rented ones need the touch that follows.
  expect(page.find('.homes')?.textContent).toContain('120万')
  await page.tap('在租房源 2套')
  // The second pattern ends in `$`: any unit after "面议" would fail it.
  expect(page.all('.homes .picture-row').map(row => row.textContent)).toEqual([expect.stringMatching(/次卧.*900元\/月/), expect.stringMatching(/主卧.*面议$/)])
})

test('what needs a login asks for it, and the login leads to what was touched', async () => {
  const panorama = { type: 'vr', thumb: 'v.jpg', url: '/pagesB/index/house_vr_detail?id=3', needlogin: 1, total: 1 }
  const photoAlbum = [panorama, { type: 'img', thumb: 'a.jpg', big: 'A.jpg', total: 2 }, { type: 'img', thumb: 'b.jpg', big: 'B.jpg', total: 2 }]
  localStorage.removeItem('loginUser')
  const page = await open({ photoAlbum, focusBtn: [{ type: 'vr', name: '全景' }, { type: 'img', name: '图片' }] })
  // The counter takes the total of the slide's own kind, here 1 panorama, and not the 3 entries of
  // the album.
  expect(page.find('.total')?.textContent).toBe('1')
  await page.tap('.slide [aria-label=全景]')
  // The panorama's address has a query of its own, which must be encoded to stay one value within
  // `backurl`.
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent(panorama.url)}`)
})

test('a subscription is told of and changes nothing on the page; who is logged out comes back after the login', async () => {
  const page = await open({}, { '/esf.php subscribeHouse': { status: 'success', message: '订阅成功' } })
  await page.tap('订阅')
  // The request must go out without a `type`.
  expect([page.toasts(), page.asked('/esf.php subscribeHouse')]).toEqual([['订阅成功'], [expect.not.objectContaining({ type: expect.anything() })]])
  expect(page.text()).not.toContain('已订阅')
  localStorage.removeItem('loginUser')
  await page.tap('订阅')
  // Still the one request from before: the second touch goes to the login without asking the
  // portal.
  expect(page.asked('/esf.php subscribeHouse')).toHaveLength(1)
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent('/pagesC/index/esf_house_detail?hid=334')}`)
})

test('an agent is no longer followed, the others stay as they are', async () => {
  const page = await open({ agentList: { total: 2, list: [agent, { ...agent, uid: 32, nickname: '吴晨曦' }] } }, { '/comActive.php delCollect': { status: 'success' } })
  await page.tap(page.all('.follow')[0]!)
  expect(page.all('.follow').map(button => button.textContent)).toEqual(['关注', '已关注'])
  // Parameters are compared as text, so the uid 31 is found as '31'.
  expect(page.asked('/comActive.php delCollect')).toMatchObject([{ obj_type: '14', obj_id: '31' }])
})

test('an estate that is collected from one of its homes shows so on the page below, too', async () => {
  const page = await open({}, { '/comActive.php doCollect': { status: 'success' } })
  // The same estate now lies on the stack twice; the upper page is collected, and the lower one
  // must have learned of it by the time it is seen again.
  push('/pagesC/index/esf_house_detail?hid=334')
  await page.settle(500)
  await page.tap('收藏')
  await page.back()
  expect(page.find('取消收藏')).not.toBeNull()
})

test('what is no estate says so and leaves', async () => {
  // An empty name is what makes a reply count as no estate; its message becomes the toast.
  const page = await open({ hname: '', message: '小区不存在' })
  expect(page.toasts()).toEqual(['小区不存在'])
  await page.settle(1500)
  expect(page.address()).toBe('/pages/index/index')
})
