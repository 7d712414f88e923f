/*
 * Checks how prices of homes are listed, unlocked and handed in, by tapping through the pages on a
 * simulated phone. Most of it is about `useUnlock`: a price must be paid for once, reach its own
 * row, and survive lost answers, late answers and a change of user. The tests steer this by
 * swapping entries of `phone.replies` between two taps, so the order of these lines matters. The
 * last tests cover the index of deals and the form for a contract price.
 */
import { beforeEach, expect, test } from 'vitest'
import { push } from '@/frame/stack'
import { setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { noNetwork, phone, silence } from '@/testing/phone'

const SCRIPT = '/user_houses_prices.php'
/**
 * `login({})` stores a user without a `uid`, which is how the tests log somebody out.
 */
const login = (user: object = { uid: 1, nickname: '小满', phone: '13800000001' }) => setStorage('loginUser', JSON.stringify(user))
beforeEach(() => {
  login()
  phone.photos = ['blob:1#1/a.jpg']
})

/** Deals 1 and 2 are told by contract, 3 is on offer: these have numbers of their own. */
const deal = (place: number) => ({ datatype: 'data', ...(place === 3 ? { id: 1, pricetype: 2 } : { id: place, pricetype: 1 }), loudong: `${place}栋`, chengjiao_aver_price: `${place}8888元`, total_price: `${place}00万`, total_price_field: '总价', btn: '查看单价', remark: `附注${place}` })
/**
 * The `&` in the name is there on purpose: put into an address unescaped, it would cut the name
 * short.
 */
const info = { hname: '城市&之光', cateList: [{ name: '全部', value: 0, checked: 1 }, { name: '其他', value: 2 }], specialTips: '数量有限', pub: '晒成交价' }
/**
 * The three messages are the labels of the ways to pay, so tests choose a way by tapping one of
 * them.
 */
const pay = { money: 1, pay_money_msg: '用微信', pay_jifen_msg: '用积分', pay_assets_msg: '用余额' }

async function openList(replies: typeof phone.replies = {}, query = 'hid=101') {
  const page = await openPage(`/pagesH/index/house_deal_list?${query}`, {
    [`${SCRIPT} list_base`]: { info, pay },
    // The other tab has them the other way round.
    [`${SCRIPT} list_data`]: ({ type }: Record<string, unknown>) => ({ list: (type === '2' ? [3, 2, 1] : [1, 2, 3]).map(deal), total_page: 1 }),
    [`${SCRIPT} recomend_house`]: [],
    ...replies,
  })
  // Looked up anew at each call, since switching tabs or reloading may replace the cards.
  const cards = () => page.all('.deal-card')
  return {
    page,
    look: (building: string) => page.tap(cards().find(card => card.textContent?.includes(building))!.querySelector<HTMLElement>('.prices button')!),
    // A card with an `aria-hidden` part still hides its price. The first two characters of the
    // heading name the building, such as 1栋.
    open: () => cards().filter(card => !card.querySelector('[aria-hidden="true"]')).map(card => card.querySelector('h2')?.textContent?.slice(0, 2)),
  }
}

const paid = { chengjiao_aver_price: '16900元', check: 1 }
const unlocked = { status: 'success', message: '已为您显示', info: paid }

// For money the order itself answers with an error that carries the price, which means that it was
// paid for before; that must open the row just like a fresh payment. Deal 3 is at a special price
// and opens at a touch, without a way to pay.
test.each([
  ['points', '用积分', '1栋', `${SCRIPT} pay_jifen`, unlocked],
  ['the balance', '用余额', '1栋', `${SCRIPT} pay_assets`, unlocked],
  ['money, which was paid before', '用微信', '1栋', '/wxPay/native.php', { status: 'error', info: paid }],
  ['a touch', '', '3栋', `${SCRIPT} look_specialprice`, { status: 'success' }],
])('a price is unlocked by %s: once, for its own deal wherever that stands by then, and not without an answer', async (_, way, building, operation, reply) => {
  const { page, look, open } = await openList({ [operation]: noNetwork })
  const unlock = async () => {
    await look(building)
    // The chosen way outlasts a failed attempt. Tapping it again on the second round might undo
    // the choice, so it is tapped only when none is pressed.
    if (way && !page.find('button[aria-pressed="true"]')) await page.tap(way)
    if (way) await page.tap('立即支付')
  }
  await unlock()
  expect([page.toasts().length, open()]).toEqual([1, []])

  // The answer is held back until `answer` is called, which leaves time to press again and to
  // switch tabs while the payment is under way.
  let answer = (_: unknown) => {}
  phone.replies[operation] = () => new Promise(resolve => (answer = resolve))
  await unlock()
  if (way) await page.tap('立即支付')
  else await look(building)
  // This tab lists the deals as 3, 2, 1. The price has to find its row by `id` and `pricetype`,
  // because deals 1 and 3 share the id 1 and the place has changed.
  await page.tap('其他')
  answer(reply)
  await page.settle(300)
  // Two requests: the one that failed and the one held back. The press in between sent none.
  expect([page.asked(operation).length, open()]).toEqual([2, [building]])
  expect(page.text()).toContain(way ? '16900元' : '300万')
  // What the answer doesn't tell stays.
  expect(page.text()).toContain('附注1')
})

test('a price is not paid for again as long as nobody knows whether it was', async () => {
  const { page, look, open } = await openList({ [`${SCRIPT} pay_jifen`]: silence })
  await look('1栋')
  await page.tap('用积分')
  // The question whether the payment went through is asked of the list, so silencing that too
  // leaves the matter open.
  phone.replies[`${SCRIPT} list_data`] = silence
  void page.tap('立即支付')
  // A minute for the payment, and a moment for the question whether it went through.
  await page.settle(71_000)
  expect([page.toasts(), open()]).toEqual([['网络异常,请稍后重试!'], []])
  phone.replies[`${SCRIPT} list_data`] = { list: [{ ...deal(1), check: true }, deal(2)], total_page: 1 }
  phone.replies[`${SCRIPT} list_base`] = { info, pay: { ...pay, pay_jifen_msg: '还有480积分' } }
  await page.tap('立即支付')
  await page.settle(300)
  // The second press sends no payment. It asks for the row first, finds `check` set, opens the
  // price, closes the sheet and fetches the points anew.
  expect([page.asked(`${SCRIPT} pay_jifen`).length, open(), page.find('立即支付')]).toEqual([1, ['1栋'], null])
  await look('2栋')
  expect(page.text()).toContain('还有480积分')
})

// The success has no `info`, so `deliver` renews the row from the list. The 480 points come from
// the payment's own reply, as `list_base` still gives the old text.
test('points were taken, but the price didn\'t come along: the portal is asked again', async () => {
  const { page, look, open } = await openList({ [`${SCRIPT} pay_jifen`]: { status: 'success', pay_jifen_msg: '还有480积分' } })
  phone.replies[`${SCRIPT} list_data`] = { list: [{ ...deal(1), check: true }, deal(2)], total_page: 1 }
  await look('1栋')
  await page.tap('立即支付')
  // Without a chosen way `confirm` just says so, and the sheet stays open for the next tap.
  expect(page.toasts()).toEqual(['请选择支付方式'])
  await page.tap('用积分')
  await page.tap('立即支付')
  expect(open()).toEqual(['1栋'])
  await look('2栋')
  expect(page.text()).toContain('还有480积分')
})

test('whoever has logged in on another page since sees what they have paid for; points from before a payment don\'t come back', async () => {
  login({})
  const { page, look, open } = await openList()
  push('/pagesD/index/topic_index')
  await page.settle()
  login()
  phone.replies[`${SCRIPT} list_data`] = { list: [{ ...deal(1), check: true }, deal(2)], total_page: 1 }
  let answer = (_: unknown) => {}
  // Coming back asks for the points, and this keeps that answer waiting until a payment has been
  // tried.
  phone.replies[`${SCRIPT} list_base`] = () => new Promise(resolve => (answer = resolve))
  await page.back()
  expect(open()).toEqual(['1栋'])

  phone.replies[`${SCRIPT} pay_jifen`] = { status: 'error', message: '积分不足', pay_jifen_msg: '还有2积分' }
  await look('2栋')
  await page.tap('用积分')
  await page.tap('立即支付')
  // The refused payment has raised `told` past the number this question took, so its 10 points are
  // dropped and the 2 from the payment stay.
  answer({ info, pay: { ...pay, pay_jifen_msg: '还有10积分' } })
  await page.settle()
  expect(page.text()).toContain('还有2积分')
})

test('points that were earned on other pages are there to pay with', async () => {
  const { page, look } = await openList()
  push('/pagesD/index/topic_index')
  await page.settle()
  phone.replies[`${SCRIPT} list_base`] = { info, pay: { ...pay, pay_jifen_msg: '现有12积分' } }
  await page.back()
  await look('1栋')
  expect(page.text()).toContain('现有12积分')
})

// Giving up closes the code, but the order goes on being checked, and once it is complete the
// price is delivered. The row is renewed from the list, since the check brings no price. The way
// was cleared when the code appeared, so the next sheet starts without one.
test('a code that was given up may still be paid; the sheet forgets the choice', async () => {
  const { page, look, open } = await openList({ '/wxPay/native.php': { status: 'success', trade_no: 't1', code: '/code.png', expire: '2099-01-01 00:00:00' } })
  await look('2栋')
  await page.tap('用微信')
  await page.tap('立即支付')
  expect(page.asked('/wxPay/native.php')).toMatchObject([{ actype: 'housePrice', total_fee: '1', price_id: '2', openid: '' }])
  await page.tap('放弃支付')
  phone.replies['/wxPay/check.php checkResult'] = { status: 'success', result: 'complete' }
  phone.replies[`${SCRIPT} list_data`] = { list: [deal(1), { ...deal(2), check: true }], total_page: 1 }
  await page.settle(5000)
  await page.settle(300)
  expect([page.toasts(), open()]).toEqual([['支付成功!'], ['2栋']])
  await look('1栋')
  expect(page.find('button[aria-pressed="true"]')).toBeNull()
})

// After the payment the row can't be renewed and its `check` stays false. Rather than offer the
// price again, `deliver` restarts the list. That fails too, which leaves no cards until 重新加载 is
// tapped.
test('a price that was paid for, but didn\'t come, isn\'t for sale again: the deals are asked for anew', async () => {
  const { page, look, open } = await openList({ '/wxPay/native.php': { status: 'success', trade_no: 't1', code: '/code.png', expire: '2099-01-01 00:00:00' } })
  await look('2栋')
  await page.tap('用微信')
  await page.tap('立即支付')
  phone.replies['/wxPay/check.php checkResult'] = { status: 'success', result: 'complete' }
  phone.replies[`${SCRIPT} list_data`] = noNetwork
  await page.settle(5300)
  expect([page.toasts(), page.all('.deal-card').length]).toEqual([['支付成功!'], 0])
  phone.replies[`${SCRIPT} list_data`] = { list: [deal(1), { ...deal(2), check: true }], total_page: 1 }
  await page.tap('重新加载')
  expect(open()).toEqual(['2栋'])
})

// A missing amount falls back to the 0 of `projectPrices`; like 0 and "-1" it is stopped by `money
// <= 0` before an order is made.
test.each([{}, { money: 0 }, { money: '-1' }])('without a price (%o) nothing is ordered', async money => {
  const { page, look } = await openList({ [`${SCRIPT} list_base`]: { info, pay: { pay_money_msg: '用微信', ...money } } })
  await look('1栋')
  await page.tap('用微信')
  await page.tap('立即支付')
  expect([page.toasts(), page.asked('/wxPay/native.php')]).toEqual([['金额错误,请稍后重试'], []])
})

// The type 9 isn't among the values of `cateList`, so the list is asked for with an empty type and
// no tab is selected.
test('an address may ask for a kind of deals; one that there isn\'t chooses none', async () => {
  const { page } = await openList({}, 'hid=101&type=2')
  expect([page.asked(`${SCRIPT} list_data`)[0]?.type, page.text().includes('数量有限')]).toEqual(['2', true])
  const { page: other } = await openList({}, 'hid=101&type=9')
  expect([other.asked(`${SCRIPT} list_data`).at(-1)?.type, other.all('[aria-selected="true"]')]).toEqual(['', []])
})

test('who isn\'t logged in is asked to be; the project goes along to the form whole', async () => {
  login({})
  const { page, look } = await openList()
  // Declining the question keeps the page open, so that the second one can be brought up from the
  // same place.
  phone.confirms = false
  await look('1栋')
  await page.tap('晒成交价')
  expect(phone.questions.map(({ content }) => content)).toEqual(['登录之后才能查看信息,是否立即登录?', '登录之后才能晒成交价,是否立即登录?'])
  login()
  await page.tap('晒成交价')
  expect(page.text()).toContain('城市&之光')
})

// The search for 城市 belongs to the homes of type 2: switching to type 1 asks with empty `keys`. A
// figure and its words are joined, "88" and 人在看 giving 88人在看.
test('both kinds of homes share a page, each with its own log, form and search', async () => {
  const page = await openPage('/pagesH/index/house_deal_index?deal_type=2', { [`${SCRIPT} index`]: { info: { pub: '晒成交价', pub2: '咨询', pub_wx_url: '/pagesD/index/news_index', sdata1: [], sdata2: ['88', '人在看'] }, list: [{ hname: '城市之光' }], total_page: 1 } })
  await page.type('请输入关键字', '城市')
  await page.enter('请输入关键字')
  await page.tap('新房')
  expect(page.asked(`${SCRIPT} index`).map(({ deal_type, keys }) => [deal_type, keys])).toEqual([['2', ''], ['2', '城市'], ['1', '']])
  expect(page.text()).toContain('88人在看')
  await page.tap('咨询')
  expect([page.asked('/used_deal_price.php visit_save').map(({ page }) => page), page.asked(`${SCRIPT} wliao_add_visit`).length]).toEqual([['index'], 1])
})

test('a buyer tells of a price with its contract', async () => {
  phone.chooses = 1
  const page = await openPage('/pagesH/index/house_deal_pub', { [`${SCRIPT} pub_index`]: { avershow: 0, max_num: 1 } })
  // The comma waits for the tap first and then yields the text of the latest question.
  const wrong = async () => (await page.tap('确认上传'), phone.questions.at(-1)?.content)
  expect(await wrong()).toBe('请选择楼盘')
  await openPage('/pagesH/index/house_deal_pub?hid=101&hname=望江云璟')
  expect(await wrong()).toBe('请至少上传一张图片')
  await page.tap('上传成交图')
  expect(page.find('.picture-picker')?.textContent).not.toContain('上传成交图')

  // An upload with the id 0 counts as failed even though it has a `url`, and then the form isn't
  // sent.
  phone.replies[`${SCRIPT} uploadImg`] = { type: 'img', id: 0, url: '/1.jpg' }
  await page.tap('确认上传')
  expect([page.toasts().at(-1), page.asked(`${SCRIPT} pub_add`)]).toEqual(['图片上传失败,请稍后重试', []])
  phone.replies[`${SCRIPT} uploadImg`] = { type: 'img', id: 1, url: '/1.jpg' }
  await page.tap('确认上传')
  await page.tap('确认上传')
  // One entry for two presses: the form is sent once. The picture goes along by its `url`, not by
  // its id.
  expect(page.asked(`${SCRIPT} pub_add`)).toEqual([expect.objectContaining({ hid: '101', nickname: '小满', loudong: '', chengjiao_aver_price: '', imgids: '/1.jpg' })])
})

// Whoever is sent on to the login isn't counted as a visitor of the form, so `insert_add_visit`
// isn't asked.
test('the form for a price is for those who are logged in', async () => {
  login({})
  const page = await openPage('/pagesH/index/house_deal_pub?hid=101')
  expect([phone.questions[0]?.content, page.address(), page.asked(`${SCRIPT} insert_add_visit`)]).toEqual(['立即登录发布成交价?', expect.stringContaining('/pagesF/my/login'), []])
})

test('the question for the login that something else has taken away comes again, and the form stays', async () => {
  login({})
  const answers: ((yes: boolean) => void)[] = []
  // Keeps the questions unanswered, so that the test decides when one is closed.
  phone.confirms = () => new Promise(resolve => answers.push(resolve))
  const page = await openPage('/pagesH/index/house_deal_pub?hid=101&hname=a')
  push('/pagesB/index/house_units_method')
  // A refusal that arrives while another page lies on top mustn't count as the user's own: the
  // form stays, and the way back asks a second time.
  answers[0]?.(false)
  await page.settle()
  await page.back()
  expect([page.address(), answers.length]).toEqual(['/pagesH/index/house_deal_pub?hid=101&hname=a', 2])
})
