/*
 * Opens pages of several campaigns on a simulated phone and checks what they ask for, what they
 * show and where a tap leads. Each test hands openPage its replies by script and operation; a
 * reply may be a plain record, a function of the fields asked, a promise that stays open, or
 * noNetwork. The tests then tap, scroll or go back and read the requests that were noted. Some
 * change phone.replies halfway, which has to happen before the step that asks again.
 */
import { expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const chip = (name: string, value: number, checked = false) => ({ name, value, checked })

test('a kind of home is looked at in all price bands first', async () => {
  const page = await openPage('/pagesI/hfz2024/house_list?ptype=2', {
    '/hfz2024.php house_base': { house_type: [chip('全部', 0), chip('洋房', 1)], price_type: [chip('全部价格', 0), chip('1万以下', 2)] },
    '/hfz2024.php house_list': { list: [{ houseurl: '/a', hname: '望江云璟', remark_prefix: '编辑推荐', remark_content: '江景开阔' }], total_page: 1 },
  })
  await page.tap('洋房')
  await page.tap('1万以下')
  // The address brings ptype 2, so the first request is htype 0 with ptype 2. Choosing the type 1
  // puts the price back to 0, and choosing the price 2 afterwards leaves the type at 1. Fields are
  // compared as strings, although the chips carry numbers.
  expect(page.asked('/hfz2024.php house_list')).toMatchObject([{ htype: '0', ptype: '2' }, { htype: '1', ptype: '0' }, { htype: '1', ptype: '2' }])
  await page.tap('编辑推荐')
  expect(page.find('[role=dialog]')?.textContent).toContain('江景开阔')
})

test('a ranking shows the type that is marked, numbers its projects without a gap, and begins anew with another one', async () => {
  const type = (name: string, value: string, checked = false) => ({ name, value, checked, share: { title: name } })
  // The marked type stands second and the address names none, so a page that merely took the first
  // type would ask for "hot" and not for "first".
  const page = await openPage('/pagesI/haofang/rank_list', {
    '/haofang_2023july.php rank_house_base': { rankType: [type('人气榜', 'hot'), type('刚需榜', 'first', true)] },
    '/haofang_2023july.php rank_house_list': ({ p }: { p?: number }) => ({ list: [1, 2].map(place => ({ hid: Number(p) + place, hname: `楼盘${Number(p) + place}` })), total_page: 2 }),
  })
  await page.scrollToBottom()
  // Page 1 brings the projects 2 and 3, page 2 brings 3 and 4. Project 3 comes twice but gets one
  // row, so three rows remain and their corners have to run from 1 to 3.
  expect(page.all('.row-corner').map(({ textContent }) => textContent)).toEqual(['TOP1', 'TOP2', 'TOP3'])
  expect(page.all('h2')[0]?.textContent).toBe('刚需榜')
  await page.tap('人气榜')
  // The new ranking starts at page 1 again, although two pages of the former one had been read.
  expect(page.asked('/haofang_2023july.php rank_house_list').map(({ stype, p }) => [stype, p])).toEqual([['first', '1'], ['first', '2'], ['hot', '1']])
})

test('a question opens, and its whole answer only the sheet; a coupon tells of its own project', async () => {
  const coupon = (id: number, hname: string) => ({ id, ititle: `${hname}券`, content: `${hname}抵一万`, hname, getbtn: '领取' })
  const page = await openPage('/pagesI/mjhx2024/home', { '/mjhx2024.php home': {
    asklist: [{ url: '/pagesD/index/ask_detail?id=1', ask: '先卖还是先买', answer: '先卖', content: '<p>先卖后买更稳</p>' }],
    houselist: [{ houseurl: '/a', hname: '甲', salecard: [coupon(1, '甲'), coupon(2, '乙')] }],
  } })
  await page.tap('查看全部')
  // The question has an address of its own, yet the tap must leave the user on the home and open
  // the sheet there.
  expect(page.address()).toBe('/pagesI/mjhx2024/home')
  expect(page.find('[role=dialog]')?.textContent).toContain('先卖后买更稳')
  await page.back()
  // The sheet with the answer needs time to go, or the next look for a dialog could still find it.
  await page.settle(300)
  await page.tap('乙券')
  expect(page.find('[role=dialog]')?.textContent).toContain('乙抵一万')
  // Both coupons belong to the same project, so a sheet that took the project's first coupon would
  // show the wrong words here.
  expect(page.find('[role=dialog]')?.textContent).not.toContain('甲抵一万')
})

test('a sold-out home that is asked for by a sign-up can still be asked for', async () => {
  phone.number = '13800000001'
  // With udata the unit goes to the sign-up before isover is looked at; without it the same tap
  // would end in the toast that is ruled out below.
  const unit = { fanghao: '2#501', isover: true, udata: { datatype: 'youju', dataobjtype: 'special', dataobjval: 101, dataobjid: 7 } }
  const page = await openPage('/pagesI/youju/special_list', { '/youju2023.php special_list': { list: [unit], total_page: 1 } })
  await page.tap('已抢完')
  expect(page.toasts()).not.toContain('该房源已抢购完!')
  expect(page.phone.requests.at(-1)?.fields).toMatchObject({ objtype: 'special', objval: '101', objid: '7' })
})

// The same rows come as commentlist on the home and as list on the page of all check-ins.
test.each([['home', 'commentlist'], ['comment_list', 'list']])('on %s whoever has checked in at a project finds that on the way back', async (route, rows) => {
  const page = await openPage(`/pagesI/youju/${route}`, { [`/youju2023.php ${route}`]: { [rows]: [], total_page: 1 } })
  await page.tap('去打卡')
  // The new reply must be in place before the event, because the event makes the page underneath
  // ask again.
  phone.replies[`/youju2023.php ${route}`] = { [rows]: [{ content: '楼下花园很大' }], total_page: 1 }
  appEvents.emit('house_comment_update', { refresh: true })
  await page.back()
  expect([page.address(), page.text().includes('楼下花园很大')]).toEqual([`/pagesI/youju/${route}`, true])
})

test('a tour that nobody can be asked about has no buttons among all tours of the fair, and the phone on its home', async () => {
  const tour = { url: '/pagesB/index/vr?id=1', hname: '云溪上院', type: 1 }
  const list = await openPage('/pagesI/fzh2026/vr_list', { '/fzh2026.php vr_list': { list: [tour, { ...tour, url: '/b', phone: '400' }], total_page: 1 } })
  // The first tour has neither a phone nor a chat address and gets no button; its copy with a
  // phone gets one.
  expect(list.all('.campaign-tour').map(card => card.querySelectorAll('.reach-buttons button').length)).toEqual([0, 1])
  const home = await openPage('/pagesI/fzh2026/home', { '/fzh2026.php home': { vrlist: [tour] } })
  expect(home.all('.campaign-tour .reach-buttons').map(({ textContent }) => textContent)).toEqual(['电话咨询'])
})

test('while the fair is on its way its pictures stand there, and after a failure the button to try again is close to the first', async () => {
  // This promise never settles, which holds the page in its loading state for the check.
  const page = await openPage('/pagesI/fzh2026/home', { '/fzh2026.php home': () => new Promise(() => {}) })
  expect(page.all('.banner > img')).toHaveLength(3)
  const failed = await openPage('/pagesI/fzh2026/home', { '/fzh2026.php home': noNetwork })
  expect(failed.all('.banner > img')).toHaveLength(1)
  phone.replies['/fzh2026.php home'] = { topimg: ['/a.png', '/b.png'] }
  await failed.tap('重新加载')
  // After the retry the two pictures of the reply take the place of the one that stood there
  // during the failure.
  expect(failed.all('.banner > img').map(picture => picture.getAttribute('src'))).toEqual(['/a.png', '/b.png'])
})
