/*
 * Tests the pages on sold homes: the list in which prices are unlocked, the search over estates
 * and the form for a new deal. They share one script, so the replies are keyed by its name and an
 * action. Most checks count the recorded requests, since a look at a price can cost points and
 * must not be sent twice. Each test starts logged in and with two photos at hand, and takes that
 * away where it needs to.
 */
import { beforeEach, expect, test } from 'vitest'
import { setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

const SCRIPT = '/used_deal_price.php'
const deals = [1, 2].map(id => ({ id, area: 90, total_price: `${id}00`, aver_price: `${id}0000` }))
const base = { hname: '城市&之光', jifen_assets: '0', jifen_msg: '需要5积分', show_footer: true }

/**
 * The given replies are spread last and so replace the usual ones of the same key.
 */
async function openList(replies: typeof phone.replies = {}) {
  const page = await openPage('/pagesC/index/esf_deal_list?hid=334', { [`${SCRIPT} list_base`]: base, [`${SCRIPT} list_data`]: { list: deals, total_page: 1 }, [`${SCRIPT} list_recomend`]: [], ...replies })
  // Each deal has two buttons, for the total and for the average price. Indexes 0 and 1 belong to
  // deal 1, and 2 and 3 to deal 2. The buttons are looked up anew at each call, as the page may
  // have drawn them again.
  const prices = () => page.all('.prices button')
  return { page, look: (index: number) => page.tap(prices()[index]!), hidden: () => page.all('.prices [aria-hidden]').length, looked: () => page.asked(`${SCRIPT} look_price`).map(({ id }) => id) }
}

beforeEach(() => {
  setStorage('loginUser', JSON.stringify({ uid: 2, nickname: '小诺', phone: '13800000002' }))
  phone.photos = ['blob:1#1/a.jpg', 'blob:2#2/b.jpg']
})

test('a price is unlocked by a touch, for its own row alone, and only once', async () => {
  const { page, look, hidden, looked } = await openList({ [`${SCRIPT} look_price`]: ({ id }: Record<string, unknown>) => (id === '1' ? { status: 'success' } : { status: 'error', message: '积分不足' }) })
  expect(hidden()).toBe(4)
  await look(1)
  await look(0)
  await look(2)
  // Four prices are hidden at first. `look(1)` clears both of deal 1, `look(0)` then finds its
  // price clear and sends nothing, and `look(2)` is refused, so the two of deal 2 stay hidden.
  expect([hidden(), looked(), page.toasts()]).toEqual([2, ['1', '2'], ['积分不足']])
  // The visit of the list is recorded once, and after it each touch of a price, also the second
  // one of deal 1, for which no look was asked.
  expect(page.asked(`${SCRIPT} visit_save`).map(({ page, price_id }) => [page, price_id])).toEqual([['list', undefined], ['look_price', '1'], ['look_price', '1'], ['look_price', '2']])
})

test('where a look costs points, the user is asked; nothing is paid twice', async () => {
  // The answer is held back until `answer` is called, so that the taps below fall into the time in
  // which the look is under way.
  const answer = late()
  const { page, look, hidden, looked } = await openList({ [`${SCRIPT} list_base`]: { ...base, jifen_assets: '5' }, [`${SCRIPT} look_price`]: answer.due })
  await look(0)
  expect(page.text()).toContain('需要5积分')
  await page.tap('放弃')
  expect(looked()).toEqual([])
  await look(0)
  await page.tap('确定查看')
  await page.tap('确定查看')
  await page.tap('放弃')
  await look(2)
  answer({ status: 'success' })
  await page.settle(300)
  // Two taps on the button made one request. Its answer clears deal 1, although the user had left
  // the question by then, and the question that is now open for deal 2 isn't closed by it.
  expect([looked(), hidden(), Boolean(page.find('确定查看'))]).toEqual([['1'], 2, true])
})

test('a look whose answer got lost costs nothing more', async () => {
  const { page, look, hidden, looked } = await openList({ [`${SCRIPT} list_base`]: { ...base, jifen_assets: '5' }, [`${SCRIPT} look_price`]: noNetwork })
  // Set after the page has opened, so the rows on show still have no `checked`. Only the list that
  // is asked for after the lost answer tells that deal 1 is paid.
  phone.replies[`${SCRIPT} list_data`] = { list: deals.map(deal => ({ ...deal, checked: deal.id === 1 })), total_page: 1 }
  await look(0)
  await page.tap('确定查看')
  await page.settle(300)
  // The renewed row counts as success: its two prices are clear, no message is shown and the
  // question is gone.
  expect([looked(), hidden(), page.toasts(), page.find('确定查看')]).toEqual([['1'], 2, [], null])
})

test('who isn\'t logged in is asked to; the estate goes along to the form whole', async () => {
  setStorage('loginUser', '{}')
  const { page, look, looked } = await openList()
  phone.confirms = false
  await look(0)
  await page.tap('晒成交价')
  expect([phone.questions.map(({ content }) => content), looked()]).toEqual([['登录之后才能查看信息,是否立即登录?', '登录之后才能晒成交价,是否立即登录?'], []])
  setStorage('loginUser', JSON.stringify({ uid: 2 }))
  await page.tap('晒成交价')
  // The name holds an '&', which would cut it short in the address of the form if it weren't
  // encoded.
  expect(page.text()).toContain('城市&之光')
})

test('the form for a deal asks for the login before it looks at its fields', async () => {
  setStorage('loginUser', '{}')
  const page = await openPage('/pagesC/index/esf_deal_pub', { [`${SCRIPT} pub_base`]: { user_group: 5 } })
  // No field is filled in, so a check of the fields would have added its own message to the
  // questions.
  await page.tap('确认上传')
  expect([phone.questions.map(({ content }) => content), page.address()]).toEqual([['请登录之后上传成交价信息!'], expect.stringContaining('/pagesF/my/login')])
})

test('an empty search changes nothing, and leaves the words that can be taken away; any other one starts anew', async () => {
  const page = await openPage('/pagesC/index/esf_deal_index', { [`${SCRIPT} index_list`]: { list: [{ hname: '城市之光' }], total_page: 1 } })
  await page.enter('请输入关键字')
  await page.type('请输入关键字', ' ')
  await page.enter('请输入关键字')
  // The first '' comes from opening the page. Enter on the empty field adds just the message,
  // while a single blank counts as a word and is searched for.
  expect([page.toasts(), page.asked(`${SCRIPT} index_list`).map(({ keys }) => keys)]).toEqual([['请输入查询关键字'], ['', ' ']])

  await page.type('请输入关键字', '江')
  await page.enter('请输入关键字')
  await page.type('请输入关键字', '')
  await page.enter('请输入关键字')
  await page.tap('清空')
  // Enter on the emptied field asked for nothing and kept '江' as the current search, which is why
  // '清空' is still there to tap. That tap sends the ''.
  expect(page.asked(`${SCRIPT} index_list`).slice(2).map(({ keys }) => keys)).toEqual(['江', ''])
})

test('an agent tells of a deal with photos; a failure of the base reply calls nobody no agent', async () => {
  phone.chooses = 1
  const page = await openPage('/pagesC/index/esf_deal_pub?hid=334&hname=城市之光', { [`${SCRIPT} pub_base`]: noNetwork })
  // Without a reply the defaults of the form hold, and they must not turn the user away as
  // somebody who is no agent.
  expect(page.text()).not.toContain('经纪人才可以发布')
  phone.replies[`${SCRIPT} pub_base`] = { user_group: '5', img_max: 3 }
  await page.tap('加载失败，点击重试')
  // Taps the button and returns the last message. Each call below finds the next gap, in the order
  // in which the form checks its fields.
  const wrong = async () => (await page.tap('确认上传'), phone.questions.at(-1)?.content)
  expect(await wrong()).toBe('请输入成交楼栋')
  await page.type('请输入成交楼栋', '3栋')
  expect(await wrong()).toBe('请选择成交时间')
  await page.tap('成交时间')
  await page.tap('确定')
  expect(await wrong()).toBe('请至少上传一张图片')
  await page.tap('上传成交图')

  // An upload reply without an address counts as failed, and the deal isn't saved.
  phone.replies[`${SCRIPT} uploadImg`] = { url: '' }
  await page.tap('确认上传')
  expect([page.toasts().at(-1), page.asked(`${SCRIPT} pub_save`)]).toEqual(['图片上传失败,请稍后重试', []])
  // Counts from here, after the failed attempt, so the two photos become '/1.jpg' and '/2.jpg'.
  let uploads = 0
  phone.replies[`${SCRIPT} uploadImg`] = () => ({ url: `/${++uploads}.jpg` })
  phone.replies[`${SCRIPT} pub_save`] = { status: 'success', message: '上传成功' }
  await page.tap('确认上传')
  // The second tap after a success must not save the deal again.
  await page.tap('确认上传')
  const today = new Date()
  // The picker was confirmed untouched, so the current month is expected. `getMonth` starts at 0
  // and the month has two digits: March gives 2 + 1, written as '03'.
  expect(page.asked(`${SCRIPT} pub_save`)).toEqual([expect.objectContaining({ hid: '334', hname: '城市之光', loudong: '3栋', deal_time: `${today.getFullYear()}-${String(today.getMonth() + 1).padStart(2, '0')}`, pics: '/1.jpg|/2.jpg' })])
})
