/*
 * Opens the page of one project, whose record and sections come by separate requests, and checks
 * how they depend on each other and what the buttons send. `open` lays the basic replies down, and
 * a test changes either fields of the record or whole replies. Much depends on time, so tests hold
 * a reply back with `late` or let the page run on with `settle`. Others look at state that
 * outlives a page, such as the trays for comparison in `localStorage`.
 */
import { expect, test, vi } from 'vitest'
import { setStorage } from '@/platform/storage'
import { errorPage, late, noNetwork, phone } from '@/testing/phone'
import { openPage } from '@/testing/page'

// Tapping a photo must not open a real preview; only its effect on the page is of interest.
vi.mock('@/platform/media', async original => ({ ...(await original<object>()), previewImages: () => {} }))

/**
 * The fields by which the record describes a sign-up. `dataobjtype` is the part that tells the
 * buttons apart in what they send.
 */
const lead = (dataobjtype: string) => ({ datatype: 'yy', dataobjtype, dataobjmsg: '报名' })
const info = { hname: '云溪上院', haddress: '云溪路1号', price: '售价12000元/㎡', district: '云溪区', plate: '云溪湖', phone: '4008000101', call_phone: '4008000101' }
const plans = { unitsMain: [{ id: '31', unitsText: '三室两厅' }, { id: '32', unitsText: '四室两厅' }] }
const news = [{ pub_date: '2026-12-01', notes: '样板间开放' }]

/**
 * `more` is laid over the fields of the record, whereas `replies` replaces whole answers. A test
 * that gives its own `detail2026` therefore loses whatever it passes in `more`.
 */
const open = (more: object = {}, replies: object = {}) =>
  openPage('/pagesB/index/house_detail?hid=7', { '/house.php detail2026': { info: { ...info, ...more } }, '/house.php detail_units': plans, '/house.php detail_dongtai': news, ...replies })

test('sections are asked without waiting for the record, but those that need it', async () => {
  const answer = late()
  const page = await open({}, { '/house.php detail2026': answer.due })
  // Coupons need nothing from the record and are asked at once. The loved projects need its
  // district, plate and price, so their request must wait.
  expect([page.asked('/house.php sale_card').length, page.asked('/house.php detail_love').length]).toEqual([1, 0])
  await page.settle(1100)
  expect([page.text().includes('三室两厅'), page.find('.collect')]).toEqual([true, null])
  answer({ info: { ...info, haveCollect: true } })
  await page.settle()
  expect(page.find('.collect')?.textContent).toBe('取消')
  // The price goes out as a bare number: 售价 and 元/㎡ are cut from 售价12000元/㎡, which leaves 12000.
  expect(page.asked('/house.php detail_love')).toMatchObject([{ hids: '7', district: '云溪区', plate: '云溪湖', price: '12000' }])
  expect(page.asked('/house.php detail_used')).toMatchObject([{ hname: '云溪上院' }])
})

test('without its record the page still has its sections, and can be asked again; an unknown project is left', async () => {
  let reply: unknown = errorPage
  // The news fails for as long as the record does, so the one tap on 重新加载 has to bring back both.
  // Until then a missing record must not be shown as a price that is still open.
  const page = await open({}, { '/house.php detail2026': () => reply, '/house.php detail_dongtai': () => (reply === errorPage ? errorPage : news) })
  expect([page.text().includes('三室两厅'), page.text().includes('样板间开放'), page.text().includes('售价待定')]).toEqual([true, false, false])
  reply = { info }
  await page.tap('重新加载')
  expect([page.find('.card h1')?.textContent, page.text().includes('样板间开放')]).toEqual(['云溪上院', true])

  const unknown = await open({}, { '/house.php detail2026': { status: 'error', message: '楼盘不存在' } })
  expect(unknown.toasts().at(-1)).toBe('楼盘不存在')
  await unknown.settle(1500)
  expect(unknown.address()).toBe('/pages/index/index')
})

test('a section whose answer got lost comes once the line is back', async () => {
  const page = await open({}, { '/house.php detail_units': noNetwork, '/house.php detail_love': noNetwork })
  const shown = () => ['三室两厅', '江畔新城'].map(text => page.text().includes(text))
  expect(shown()).toEqual([false, false])
  Object.assign(phone.replies, { '/house.php detail_units': plans, '/house.php detail_love': [{ hname: '江畔新城' }] })
  window.dispatchEvent(new Event('online'))
  await page.settle()
  // Only what got lost is asked again. The news had arrived, so its count stays at 1.
  expect([shown(), page.asked('/house.php detail_dongtai').length]).toEqual([[true, true], 1])
})

// The first three buttons work without any sign-up in the record. 问最新动态 is sent as `dy` although
// its record says `yy`, while the others keep the type they are given. The number 5 in `dataobjid`
// goes out as the text `5`.
test.each([
  ['降价通知', {}, { type: 'dy', objtype: 'jj_notice' }],
  ['开盘通知我', {}, { type: 'dy', objtype: 'kp_notice' }],
  ['关注楼盘动态', {}, { type: 'dy', objtype: 'dt_notice' }],
  ['免费专车', {}, { type: 'yy', objtype: 'bus' }],
  ['问最新动态', { dongtaiChat: { ...lead('dt_ask'), text: '问最新动态' } }, { type: 'dy', objtype: 'dt_ask' }],
  ['领优惠', { latestActive: { ...lead('yh'), btn: '领优惠' } }, { type: 'yy', objtype: 'yh' }],
  ['我要报名', { udata_activity: { ...lead('tuan'), show: true, button: '我要报名', dataobjid: 5 } }, { type: 'yy', objtype: 'tuan', objid: '5' }],
])('"%s" sends the number that the phone has given before', async (button, more, sent) => {
  phone.number = '13800000001'
  const page = await open({ leftBtn: lead('bus'), ...more })
  await page.tap(button)
  expect(page.asked('/userCollect.php userSave')).toMatchObject([{ objval: '7', objname: '云溪上院', phone: '13800000001', ...sent }])
})

// `show` makes the difference to the case of the same button above: the chat opens with `sendtext`
// in its address, and no number is sent.
test('where the project has somebody to chat with, the same buttons open the chat with their first words', async () => {
  setStorage('loginUser', JSON.stringify({ uid: 1 }))
  const page = await open({ dongtaiChat: { show: true, text: '问最新动态', sendtext: '有什么新消息？' } })
  await page.tap('问最新动态')
  expect([page.address(), page.asked('/userCollect.php userSave')]).toEqual(['/pagesE/chat/chats?frms=house_detail&detail=dongtai&obj_type=newhouse&obj_id=7&ctype=2&hid=7&text=有什么新消息？', []])
})

test('a sign-up that has ended closes the box that offered it, and no other one', async () => {
  phone.number = '13800000001'
  const answer = late()
  const page = await open(
    { leftBtn: lead('bus'), loudong_list: [{ name: '平面图' }], udata_salehouse: { ...lead('ask_salehouse'), button: '房源表', confirm: '发给我' } },
    { '/userCollect.php userSave': answer.due },
  )
  // Taps `button`, then `opened`, and only then lets the held answer arrive. The number of boxes
  // left tells whether the right one was closed.
  const boxes = async (button: string, opened: string) => {
    await page.tap(button)
    if (opened) await page.tap(opened)
    answer({ status: 'success', message: '已登记' })
    await page.settle(300)
    return page.all('[role=dialog]').length
  }
  // The sign-up for the car is sent by the first tap, and the box for corrections is opened while
  // it is under way, so that box must survive. With 房源表 the second tap sends from within the box,
  // which must then close.
  expect(await boxes('免费专车', '反馈纠错')).toBe(1)
  await page.tap('关闭')
  await page.settle(300)
  expect(await boxes('房源表', '发给我')).toBe(0)
})

// Prices by kind of home go before the average, and a kind at 0 is left out, so 别墅 doesn't appear
// beside 洋房 12000. Without a price of its own the project shows that of its surroundings, and if
// that is 0 as well, only 售价待定.
test.each([
  [{ price: 9000 }, '参考均价 9000元/㎡'],
  [{ price: 0, aroundPrice: 8000 }, '售价待定(周边 8000元/㎡ )'],
  [{ price: 0, aroundPrice: 0 }, '售价待定'],
  [{ price: 9000, priceList: [{ htypeName: '洋房', price: 12000 }, { htypeName: '别墅', price: 0 }] }, '洋房 12000元/㎡'],
])('of %o the page tells "%s"', async (prices, text) => {
  const page = await open(prices)
  expect(page.find('.price .lines')?.textContent?.trim()).toBe(text)
})

test('points are for whoever stays on the page, also when its record comes late', async () => {
  setStorage('loginUser', JSON.stringify({ uid: 1 }))
  const record = { info: { ...info, jifenTask: { open: true, time: 15, account: 2 } } }
  const answer = late()
  const page = await open({}, { '/house.php detail2026': answer.due })
  const earned = () => page.asked('/jifen.php commonSetJifen').length
  await page.settle(1100)
  await page.tap('楼盘详情')
  // The record arrives when the reader has already gone on to the facts. The 15 seconds must not
  // start to run for a page that is no longer in front, so 16 seconds later nothing has been
  // earned.
  answer(record)
  await page.settle(16_000)
  expect([page.address(), earned()]).toEqual([expect.stringContaining('house_info'), 0])

  await open({}, { '/house.php detail2026': record })
  // On a page that stays in front, 14 seconds earn nothing and 15.5 seconds earn once.
  await page.settle(14_000)
  expect(earned()).toBe(0)
  await page.settle(1500)
  expect(earned()).toBe(1)
})

test('a project that is collected beside its facts reads so on its own page, too', async () => {
  setStorage('loginUser', JSON.stringify({ uid: 1 }))
  const page = await open({}, { '/house.php detail_info': { hname: '云溪上院' } })
  await page.tap('楼盘详情')
  await page.tap('收藏')
  await page.back()
  // The button offers to undo the collecting, although it was done on the page above this one.
  expect(page.find('.collect')?.textContent).toBe('取消')
})

test('quick questions fold as soon as one reads on', async () => {
  const page = await open({ chatAsk: { show: true, data: [{ title: '首付多少？' }] } })
  await page.scroll(400)
  await page.tap('提问')
  const seen = [page.text().includes('首付多少？')]
  // A scroll of 20 pixels is enough to fold the questions; the wait gives them time to disappear.
  await page.scroll(420)
  await page.settle(300)
  expect([...seen, page.text().includes('首付多少？')]).toEqual([true, false])
})

test('a coupon tells by its own box what it brought, and a home that is sold out sends nothing', async () => {
  phone.number = '13800000001'
  const page = await open({}, {
    '/house.php sale_card': { acident: '9', data: [{ id: '3', mtext: '5000' }] },
    '/house.php special_house': { acident: '8', data: [{ id: '4', buyprice: '90', isover: 1 }] },
    '/userCollect.php getCard': { status: 'success', message: '领取成功', popup: { show: 1, title: '到账啦' } },
  })
  await page.tap('领取')
  expect(page.asked('/userCollect.php getCard')).toMatchObject([{ acident: '9', card_id: '3', hid: '7', phone: '13800000001' }])
  // The popup from the answer takes the place of a toast, so 领取成功 must not appear as well.
  expect([document.querySelector('[role=dialog]')?.textContent, page.toasts()]).toEqual([expect.stringContaining('到账啦'), []])
  // `isover` is checked before anything is sent: the reader gets the message, and no request for
  // the special home goes out.
  await page.tap('抢')
  expect([page.toasts(), page.asked('/userCollect.php getSpecial')]).toEqual([['该房源已抢购完!'], []])
})

// The first way back is used up by the offer, so the address stays and a box opens. Once that is
// closed, the second way back leaves.
test('the first way back leads past an offer, the next one leaves', async () => {
  const page = await open({ authorize_gethouse: { ...lead('authorize_gethouse'), button: '发给我' } })
  await page.tap('返回')
  expect([page.address(), document.querySelector('[role=dialog]')?.textContent]).toEqual(['/pagesB/index/house_detail?hid=7', '发给我'])
  await page.tap('关闭')
  await page.tap('返回')
  expect(page.address()).toBe('/pages/index/index')
})

test('a consultant offers help after a while, unless there is an envelope to earn; a box or a picture sends the offer away', async () => {
  const invite = { consultant_invite: { realname: '林雨桐', title: '您好', showdelay: 3, showtime: 5 }, udata_salehouse: { ...lead('ask_salehouse'), button: '房源表' }, loudong_list: [{ name: '平面图' }] }
  const page = await open(invite)
  const isShown = () => page.text().includes('林雨桐')
  const seen = [isShown()]
  // The offer is due after a `showdelay` of 3, so it is absent at first and there after 3.5
  // seconds.
  await page.settle(3500)
  seen.push(isShown())
  await page.tap('房源表')
  seen.push(isShown())
  expect(seen).toEqual([false, true, false])

  const commented = await open(invite, { '/house.php detail_comment': { count: 1, list: [{ id: 1, nickname: '小满', content: '不错', photos: ['/1.png'] }] } })
  await commented.settle(3500)
  expect(commented.text()).toContain('林雨桐')
  await commented.tap('.photo-grid button')
  expect(commented.text()).not.toContain('林雨桐')

  // After 4 seconds the offer would have been due; the open envelope keeps it back.
  const other = await open({ ...invite, redEnves: { open: true, second: 15 } })
  await other.settle(4000)
  expect(other.text()).not.toContain('林雨桐')
})

test('a project and its floor plans go into the trays', async () => {
  const page = await open()
  await page.tap('加入对比')
  expect([localStorage.housePk, page.find('楼盘对比')?.textContent, page.asked('/visits.php setAction').at(-1)]).toEqual(['["7"]', expect.stringContaining('1'), expect.objectContaining({ act_type: 'housecompare', obj_id: '7' })])
  await page.tap(page.all('.compare')[1]!)
  // The second mark belongs to floor plan 32. The single toast is from the floor plan, as adding
  // the project itself gives none.
  expect([localStorage.unitsPk, page.all('.compare').map(mark => mark.getAttribute('aria-pressed')), page.toasts()]).toEqual(['["32"]', ['false', 'true'], ['已加入对比']])
})

test('a full tray says first that its oldest floor plan has gone', async () => {
  localStorage.unitsPk = JSON.stringify(Array.from({ length: 10 }, (_, place) => String(place)))
  const page = await open()
  await page.tap(page.all('.compare')[0]!)
  // New entries go to the front, so the oldest is the last one: 31 comes in, 9 drops out, and the
  // tray stays at ten. The notice about the limit comes first, and the usual message follows once
  // it has had its time.
  expect([localStorage.unitsPk, page.toasts()]).toEqual(['["31","0","1","2","3","4","5","6","7","8"]', ['对比栏户型最多只能添加10个']])
  await page.settle(2500)
  expect(page.toasts().at(-1)).toBe('已加入对比')
})

test('the bar marks the section that is read, also when something above has come late', async () => {
  // Made-up positions of the sections by their `data-bar`, since the test's document has no
  // layout. An element without an entry gets a height of 0.
  const tops: Record<string, number> = { 户型: 1000, 动态: 2000, 相册: 3000 }
  let resize = () => {}
  // Keeps the callback of the observer that watches `.cards`, so the test can report a change of
  // size whenever it likes.
  vi.stubGlobal('ResizeObserver', class {
    constructor(private run: () => void) {}
    observe = (element: Element) => element.matches('.cards') && (resize = this.run)
    disconnect = () => {}
  })
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(function (this: HTMLElement) {
    const top = tops[this.dataset.bar ?? '']
    return new DOMRect(0, top ?? 0, 375, top ? 900 : 0)
  })
  // Empty answers keep these sections out, which leaves three names in the bar.
  const empty = ['detail_video', 'detail_audio', 'house_wantsee', 'house_dealpool', 'detail_hotask_chat', 'detail_video_explain', 'detail_news', 'detail_love']
  const page = await open({}, Object.fromEntries(empty.map(ac => [`/house.php ${ac}`, []])))
  resize()
  const bar = () => page.all('.section-bar button').map(tab => `${tab.textContent}${tab.getAttribute('aria-selected') === 'true' ? '*' : ''}`)
  await page.scroll(150)
  expect(bar()).toEqual([])
  await page.scroll(1900)
  expect(bar()).toEqual(['户型', '动态*', '相册'])
  // Everything moves down by 500, as if a section above had grown. By the old positions 1901 would
  // still mark 动态; measured anew, 户型 at 1500 is the one being read.
  Object.assign(tops, { 户型: 1500, 动态: 2500, 相册: 3500 })
  resize()
  await page.scroll(1901)
  expect(bar()).toEqual(['户型*', '动态', '相册'])

  // A tapped section stays marked while the page is on its way there, although 1950 lies within
  // 户型. Half a second later the position decides again.
  await page.tap('相册')
  await page.scroll(1950)
  expect(bar()).toEqual(['户型', '动态', '相册*'])
  await page.settle(500)
  await page.scroll(2000)
  expect(bar()).toEqual(['户型*', '动态', '相册'])
  vi.restoreAllMocks()
})
