/*
 * Drives the project services through opened pages: a test gives canned replies under path and
 * operation, taps what the screen shows by its label, and then checks toasts, requests and the
 * address. The replies live in the shared `phone.replies`, so a test changes the portal's mind
 * between two taps by setting a key again; the new reply has to be there before the tap that asks
 * for it. `beforeEach` stores a logged-in user, which a test may overwrite before it opens its
 * page. Answers that come too late are played with promises or `late()`, and `settle` lets the
 * time pass that they need.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { push } from '@/frame/stack'
import { setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

/**
 * A user without `uid`, as `login({})` stores it, counts as nobody being logged in.
 */
const login = (user: object = { uid: 1, nickname: '小满', phone: '13800000001' }) => setStorage('loginUser', JSON.stringify(user))
beforeEach(() => login())

const project = { hid: '101', hname: '望江云璟' }
const pool = { house: project, button0: { name: '关注' } }
const offer = { name: '限时优惠', btn: '立即领取', mark: 'c1' }
/**
 * `id` and `hid` differ on purpose, so that a request shows which of the two a page sends.
 */
const view = { id: '7', ...project, title: '望江云璟', btnshow: 1, btn1: '订阅动态', btn2: '查看' }
const list = (...rows: object[]) => ({ list: rows, total_page: 1 })

// A row holds the address, the label to tap, the fields in which the request differs, and the
// replies that bring the button up. The two VR lists send the `id` of the view, 7, as `objid`,
// while house_3dld sends the project's 101. The button of an offer passes its `mark` on as
// `objmark`; the one for following the project leaves that empty.
test.each([
  ['house_deal_list?hid=101', '关注', { objtype: 'deal_price', objmark: '' }, { '/user_houses_prices.php list_base': { info: { hname: '望江云璟' } } }],
  ['house_deal_list?hid=101', '立即领取', { objtype: 'house_deal_activity', objmark: 'c1' }, { '/user_houses_prices.php list_base': { info: { hname: '望江云璟' } }, '/user_houses_prices.php list_data': list({ datatype: 'ad', data: offer }) }],
  ['house_pool_list?hid=101', '关注', { objtype: 'house_pool_collect', objmark: '' }, { '/house_pool.php loudong': pool }],
  ['house_pool_detail?hid=101&loudong=1栋', '关注', { objtype: 'house_pool_collect', objmark: '' }, { '/house_pool.php detail_base': pool }],
  ['house_pool_detail?hid=101&loudong=1栋', '立即领取', { objtype: 'house_pool_activity', objmark: 'c1' }, { '/house_pool.php detail_base': pool, '/house_pool.php detail_list': list({ type: 'ad', data: offer }) }],
  ['house_vr_index', '订阅动态', { objtype: 'house_vr_dingyue', objid: '7' }, { '/house_vr.php list': list(view) }],
  ['units_vr_index', '订阅动态', { objtype: 'units_vr_dingyue', objid: '7' }, { '/units_vr.php list': list(view) }],
  ['house_3dld', '订阅动态', { objtype: 'house_3dld_dingyue', objid: '101' }, { '/house_3dld.php list': list(view) }],
])('%s: "%s" leaves the number that the phone gave before, once at a time', async (address, button, what, replies) => {
  // Differs from the phone in the stored login, so the request proves which of the two numbers is
  // taken.
  phone.number = '13912340099'
  const page = await openPage(`/pagesH/index/${address}`, { ...replies, '/userCollect.php userSave': noNetwork })
  await page.tap(button)
  // The first tap has failed by now and must not block the next one. This reply takes a second, so
  // the third tap falls into the time when the second is still on its way.
  phone.replies['/userCollect.php userSave'] = () => new Promise(resolve => setTimeout(resolve, 1000, { status: 'success', message: '已登记' }))
  await page.tap(button)
  await page.tap(button)
  await page.settle(1000)
  expect(page.toasts()).toEqual(['网络异常,请稍后重试!', '已登记'])
  // Three taps make two requests: the failed one and the slow one. The numeric `uid` of the login
  // is expected as a string.
  expect(page.asked('/userCollect.php userSave')).toEqual([1, 2].map(() => expect.objectContaining({ uid: '1', username: '小满', phone: '13912340099', objval: '101', objname: '望江云璟', ...what })))
})

test('a project that was touched while the points never came opens with those of the next visit', async () => {
  // The promise never settles, so the tap that follows has no points to go by and has to wait.
  const page = await openPage('/pagesH/index/house_pool_index', { '/house_pool.php index_base': () => new Promise(() => {}), '/house_pool.php index': list({ hname: '望江云璟', url: '/pagesD/index/news_index' }) })
  await page.tap('望江云璟')
  push('/pagesD/index/topic_index')
  await page.settle()
  // Set before the way back, because the page asks for the points again when it comes up. The
  // waiting tap then goes on with 50 of 50 points, without a second touch.
  phone.replies['/house_pool.php index_base'] = { jifenlimit: 50, userjifen: 50 }
  await page.back()
  expect(page.address()).toBe('/pagesD/index/news_index')
})

test('a project opens for who has the points, as they are by then', async () => {
  const page = await openPage('/pagesH/index/house_pool_index', { '/house_pool.php index_base': noNetwork, '/house_pool.php index': list({ hname: '望江云璟', url: '/pagesD/index/news_index' }) })
  await page.tap('望江云璟')
  expect([page.toasts(), page.address()]).toEqual([['网络异常,请稍后重试!'], '/pagesH/index/house_pool_index'])
  // One point short of the limit, and as a string: `'49'` must still be compared with 50 as a
  // number.
  phone.replies['/house_pool.php index_base'] = { jifenlimit: 50, userjifen: '49', jifenbtn: '去赚积分', jifenurl: '/pagesD/index/news_index' }
  await page.tap('望江云璟')
  expect(page.text()).toContain('积分满50分，即可查看您当前积分49分')
  await page.tap('去赚积分')
  // The points can't be had on the way back either. The last tap therefore has to ask for itself,
  // and it gets 50, which shows that reaching the limit is enough.
  phone.replies['/house_pool.php index_base'] = noNetwork
  await page.back()
  phone.replies['/house_pool.php index_base'] = { jifenlimit: 50, userjifen: 50 }
  await page.tap('关闭')
  await page.tap('望江云璟')
  expect(page.address()).toBe('/pagesD/index/news_index')
})

test('a home unfolds alone, and a missing area can be told', async () => {
  // The areas carry the id, 21㎡ for home 1 and 22㎡ for home 2, so the text tells which of them is
  // unfolded.
  const room = (id: number, nopricearea = '') => ({ type: 'data', data: { id, fanghao: `10${id}`, btn: '查看公摊', pool_tit: '公摊面积', pool: `2${id}㎡`, nopricearea } })
  // Home 1 has its `nopricearea` and so offers no "我来提交"; home 2 lacks it and does. The last row
  // has a type of its own and no `data`, which the list has to bear.
  const page = await openPage('/pagesH/index/house_pool_detail?hid=101&loudong=1栋', { '/house_pool.php detail_base': pool, '/house_pool.php detail_list': list(room(1, '5㎡'), room(2), { type: 'new' }) })
  await page.tap('101')
  expect([page.text().includes('21㎡'), page.find('我来提交')]).toEqual([true, null])
  await page.tap('102')
  expect([page.text().includes('21㎡'), page.text().includes('22㎡')]).toEqual([false, true])
  await page.tap('我来提交')
  const send = async (area: string) => (await page.type('请输入不计价面积', area), await page.tap('立即提交'))
  // Nothing at all, a leading point, a trailing point and three decimals are turned down before a
  // request goes out.
  for (const area of ['', '.5', '12.', '1.234']) await send(area)
  expect([page.toasts(), page.asked('/house_pool.php saveArea')]).toEqual([Array(4).fill('请输入正确的面积'), []])
  phone.replies['/house_pool.php saveArea'] = noNetwork
  // The box stays open when the network fails and keeps what was typed, so the next tap sends it
  // without typing again. The blank at the end is cut off: `'4.5 '` goes out as `4.5`.
  await send('4.5 ')
  expect(page.text()).toContain('立即提交')
  phone.replies['/house_pool.php saveArea'] = { status: 'success', message: '谢谢' }
  await page.tap('立即提交')
  await page.settle(300)
  expect([page.asked('/house_pool.php saveArea').at(-1), page.text().includes('立即提交')]).toEqual([expect.objectContaining({ pid: '2', area: '4.5' }), false])
})

test('homes that were on the screen are reported, those that got lost once more', async () => {
  let scrolled = 0
  // Layout is replaced by fixed numbers: a window 800 px high and rows of 90 px, 100 px apart,
  // whose place depends on `scrolled` alone.
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(800)
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(function (this: HTMLElement) {
    const id = this.getAttribute('data-seen')
    // The rows begin 200 px below the top, and as much isn't watched at the foot.
    const top = this.className === 'rows' ? 200 - scrolled : id ? 120 + Number(id) * 100 - scrolled : 0
    return new DOMRect(0, top, 375, 90)
  })
  const room = (id: number, fanghao = `${id}01`) => ({ type: 'data', data: { id, fanghao } })
  // Home 2 has no `fanghao` and the offer is no home, so neither may turn up in a report.
  const page = await openPage('/pagesH/index/house_pool_detail?hid=101&loudong=1栋', { '/house_pool.php detail_base': pool, '/house_pool.php detail_list': list(room(1), room(2, ''), { type: 'ad', data: offer }, ...[3, 4, 5, 6].map(id => room(id))) })
  const reported = () => page.asked('/house_pool.php saveVisit').flatMap(({ ids }) => ids ?? [])
  await page.settle(100)
  // Watching ends at 800 - 200 = 600 px. Home 4 begins at 120 + 400 = 520 and counts, home 5 at
  // 620 doesn't yet.
  expect(reported()).toEqual(['1,3,4'])
  phone.replies['/house_pool.php saveVisit'] = noNetwork
  scrolled = 100
  // With 100 px scrolled, home 5 moves up to 520. Five scroll events in a row lead to one report,
  // which is lost here.
  for (let step = 0; step < 5; step++) await page.scroll(step)
  await page.settle(100)
  phone.replies['/house_pool.php saveVisit'] = {}
  scrolled = 230
  await page.scroll(9)
  await page.settle(100)
  // The ids of the lost report come again together with home 6, which stands at 720 - 230 = 490 by
  // the last scroll.
  expect(reported()).toEqual(['1,3,4', '1,3,4,5', '1,3,4,5,6'])
})

test('views are sorted by kind; some are for those who are logged in, and the login leads there', async () => {
  login({})
  const cateList = [{ name: '航拍', value: 'hp', vrfield: '全景' }, { name: 'VR', value: 'vr', needlogin: 1, vrfield: '样板间' }]
  // Without the kinds, which `base` brings, no list is asked for, although the address already
  // names one.
  const page = await openPage('/pagesH/index/house_vr_index?cate=vr&hid=101&keys=江', { '/house_vr.php base': noNetwork })
  expect(page.asked('/house_vr.php list')).toEqual([])
  phone.replies['/house_vr.php base'] = { cateList }
  // The count depends on the kind asked for: 3 for `vr`, 0 for the other, where the line with the
  // count has to go. Both rows share an id and a button label and differ in their `url`.
  phone.replies['/house_vr.php list'] = ({ cate }: Record<string, unknown>) => ({ ...list({ ...view, url: '/pagesD/index/topic_index' }, { ...view, url: '/pagesD/index/news_index' }), total_num: cate === 'vr' ? 3 : 0 })
  await page.tap('重新加载')
  expect(page.asked('/house_vr.php base').at(-1)).toMatchObject({ hid: '101', keys: '江', url: encodeURIComponent('/pagesH/index/house_vr_index?cate=vr&hid=101&keys=江') })
  // The kind in the address wins over the first of `cateList`, and its `vrfield` gives the word
  // after the number.
  expect([page.asked('/house_vr.php list').map(({ cate, keys }) => [cate, keys]), page.text().includes('共3个样板间')]).toEqual([[['vr', '江']], true])
  expect(page.all('.showcase-row')).toHaveLength(2)
  await page.tap('航拍')
  expect(page.text()).not.toContain('共')
  await page.tap('VR')
  await page.tap('查看')
  // `needlogin` of the kind brings up the question; the view's own address goes along encoded, so
  // that the login can lead on to it.
  expect([phone.questions[0]?.content, page.address()]).toEqual(['该项目需要登录才能查看,是否立即登录?', `/pagesF/my/login?backurl=${encodeURIComponent('/pagesD/index/news_index')}`])
})

test('an offer is signed up for with its project', async () => {
  phone.number = '13912340099'
  // `userCount` is 0, so its text stays away rather than reading as nobody having signed up.
  const page = await openPage('/pagesH/index/house_act_list', { '/house_list.php act_list': { ...list({ ...project, actid: 5, actName: '抵用券', btnName: '立即报名', userCount: 0, userText: '人已报名' }), recommend: [{ hid: 102, hname: '听澜府' }], editorInfo: { show: 1, chaturl: '/pagesD/index/news_index' } } })
  expect([page.text().includes('人已报名'), page.text().includes('猜你喜欢听澜府')]).toEqual([false, true])
  phone.replies['/house_list.php signActivity'] = { status: 'success', message: '报名成功' }
  await page.tap('立即报名')
  // The offer goes by its `actid` in `objval` and its name in `remark`, the project by `hid` and
  // `objname`.
  expect(page.asked('/house_list.php signActivity')).toEqual([expect.objectContaining({ uid: '1', phone: '13912340099', hid: '101', objtype: 'house_act', objval: '5', objname: '望江云璟', remark: '抵用券' })])
})

test('a booth is grabbed as often as the portal leaves the button there', async () => {
  const page = await openPage('/pagesH/index/house_qiang', { '/zygw.php qiangZhanWei': { ...project, desc: '仅此一个', doStatus: 'allow' } })
  // Loading the page and grabbing share one operation, so the reply can change only after the page
  // has opened.
  phone.replies['/zygw.php qiangZhanWei'] = noNetwork
  await page.tap('抢')
  phone.replies['/zygw.php qiangZhanWei'] = { status: 'error', message: '活动还没开始' }
  await page.tap('抢')
  // `doStatus` decides on the button: failure and refusal leave it for another try, `exist` takes
  // it away.
  phone.replies['/zygw.php qiangZhanWei'] = { status: 'success', message: '抢到了', desc: '展位归您了', doStatus: 'exist' }
  await page.tap('抢')
  expect([page.toasts(), page.find('button.grab'), page.text().includes('展位归您了')]).toEqual([['网络异常,请稍后重试!', '活动还没开始', '抢到了'], null, true])
})

/**
 * Options repeat the title, as in 一甲 and 一乙, so a label belongs to one question only.
 */
const question = (title: string) => ({ title, list: ['甲', '乙'].map(option => title + option) })
const survey = { info: { title: '小测试' }, askList: ['一', '二', '三'].map(question), wx: { show: 1 } }

// `chosen` runs from [1, 0] with the third open, through two answers taken back, to [0, 1, 1],
// which `given()` writes as `0,1,1,` with a comma after the last one too.
test('questions are answered one by one, taken back and answered again; the advice follows all of them', async () => {
  const page = await openPage('/pagesH/index/house_survey', { '/house_survey.php index': survey })
  await page.tap('立即开始')
  await page.tap('一乙')
  await page.tap('二甲')
  await page.tap('提交')
  expect([page.toasts(), page.asked('/house_survey.php submit')]).toEqual([['还有未回答的问题!'], []])
  await page.tap('重新回答：一')
  await page.tap('重新回答：二')
  // The one that was taken back last comes first.
  await page.tap('二乙')
  await page.tap('一甲')
  await page.tap('三乙')
  // A reply without `answer` counts as an error even if its status says success; both times the
  // answers stay on the screen for another try.
  for (const reply of [noNetwork, { status: 'success', message: '请稍后再试' }]) {
    phone.replies['/house_survey.php submit'] = reply
    await page.tap('提交')
  }
  expect([page.toasts().slice(1), page.text().includes('三乙')]).toEqual([['网络异常,请稍后重试!', '请稍后再试'], true])
  phone.replies['/house_survey.php submit'] = { result_title: '建议', answer: '先看江边' }
  await page.tap('提交')
  expect(page.asked('/house_survey.php submit').at(-1)).toMatchObject({ answer: '0,1,1,', phone: '13800000001' })
  expect(page.text()).toContain('建议先看江边')
  // Going back from the advice clears `chosen`, so the survey begins at its first question again.
  await page.back()
  await page.tap('立即开始')
  expect([page.text().includes('一甲'), page.text().includes('二乙')]).toEqual([true, false])
})

test('a double touch answers one question, also where the next one has the same options', async () => {
  const page = await openPage('/pagesH/index/house_survey', { '/house_survey.php index': { ...survey, askList: ['一', '二'].map(title => ({ title, list: ['是', '否'] })) } })
  await page.tap('立即开始')
  // The element itself is kept, since the next question has a button with the same label. Were
  // that button reused, the second touch would answer a question nobody has read.
  const yes = page.all('.question button')[0]!
  await page.tap(yes)
  // The client drops the second half of a double touch whose button has gone.
  expect([yes.isConnected, page.all('.answered').length]).toEqual([false, 1])
})

test('advice on answers that were taken back meanwhile is left out', async () => {
  const answer = late()
  const page = await openPage('/pagesH/index/house_survey', { '/house_survey.php index': { ...survey, askList: [question('一')] }, '/house_survey.php submit': answer.due })
  await page.tap('立即开始')
  await page.tap('一乙')
  await page.tap('提交')
  // Leaving empties the answers, so `given()` no longer equals the `1,` that was sent and the late
  // advice is dropped.
  await page.back()
  answer({ answer: '先看江边' })
  await page.settle(300)
  expect([page.text().includes('先看江边'), page.text().includes('立即开始')]).toEqual([false, true])
})

// For an empty list `next()` gives -1, just as when everything is answered, so `finish` wouldn't
// hold it back; the page has to keep the start button away.
test('a survey without questions can\'t be begun', async () => {
  const page = await openPage('/pagesH/index/house_survey', { '/house_survey.php index': { ...survey, askList: [] } })
  expect([page.text().includes('小测试'), page.find('立即开始')]).toEqual([true, null])
})
