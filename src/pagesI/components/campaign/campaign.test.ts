/*
 * Checks what the campaigns' pages have in common: chips that ask for projects, claims of coupons
 * and homes, shares, the button home and the clock. Most tests open a real page with replies by
 * script and `ac`, then look at the text, the requests and the toasts. The one for the button home
 * mounts `CampaignPage` itself, with a campaign found by its folder. Sharing is replaced by
 * `shareTo`, so that its arguments can be read.
 */
import { h } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { push } from '@/frame/stack'
import { openPage, openWith } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'
import CampaignPage from './CampaignPage.vue'
import * as campaigns from './campaigns'
import { campaignHead } from './records'

/**
 * Vitest lifts `vi.mock` above the imports, so the function that its factory hands out has to be
 * hoisted too.
 */
const shareTo = vi.hoisted(() => vi.fn(async () => true))
vi.mock('@/platform/share', () => ({ shareTo }))

// Claims send this user and this number, so they need no login first.
beforeEach(() => {
  phone.number = '13800000001'
  localStorage.loginUser = JSON.stringify({ uid: 7, nickname: '小满' })
})

/**
 * The values are numbers and texts mixed, as 0, '1' and 3; requests carry them as text.
 */
const chips = { zonetype: [{ name: '不限', val: 0 }, { name: '临江区', val: '1' }, { name: '东湖新区', val: 3 }], pricetype: [{ name: '1万以下', val: 1 }] }
const special = { ...chips, speciallist: [{ hname: '全城的' }] }

test('chips ask for the projects of a district and a price, and a second touch takes a choice back', async () => {
  const page = await openPage('/pagesI/fxzy2024/special', { '/fxzy2024.php special': special, '/fxzy2024.php special_house': [{ hname: '挑出的' }] })
  const chosen = () => page.all('[aria-pressed="true"]').map(chip => chip.textContent)
  expect(chosen()).toEqual(['不限'])
  await page.tap('东湖新区')
  expect([page.text().includes('全城的'), page.text().includes('挑出的'), chosen()]).toEqual([false, true, ['东湖新区']])
  await page.tap('1万以下')
  await page.tap('东湖新区')
  // A price that was never chosen goes out as '0', but a district that was taken back as an empty
  // text. The list must match in length too, so each touch asks exactly once.
  expect(page.asked('/fxzy2024.php special_house')).toMatchObject([{ source: 'list', ztype: '3', stype: '0' }, { ztype: '3', stype: '1' }, { ztype: '', stype: '1' }])
  phone.replies['/fxzy2024.php special_house'] = []
  await page.tap('临江区')
  expect(page.text()).toContain('=^_^= 信息更新中')
})

test('the projects below the chips are those of the newest one, also when its reply fails or others are late', async () => {
  const late: ((reply: unknown) => void)[] = []
  // District 3 fails at once, while the others wait until the test answers them through `late`.
  const page = await openPage('/pagesI/fxzy2024/special', { '/fxzy2024.php special': special, '/fxzy2024.php special_house': ({ ztype }: { ztype?: string }) => (ztype === '3' ? noNetwork : new Promise(resolve => late.push(resolve))) })
  await page.tap('临江区')
  await page.tap('东湖新区')
  late[0]?.([{ hname: '临江的' }])
  await page.settle()
  // The reply for 临江区 comes after 东湖新区 was chosen and has failed. Neither it nor the list from the
  // beginning may stand in for the newest choice.
  expect([page.text().includes('临江的'), page.text().includes('全城的')]).toEqual([false, false])
  phone.replies['/fxzy2024.php special_house'] = [{ hname: '东湖的' }]
  // Loading again asks for the choice that failed, not for an earlier one.
  await page.tap('重新加载')
  expect(page.text()).toContain('东湖的')
})

test.each([
  ['home', { '/goodhouse2022.php home': { salecard: [{ name: '折扣', checked: true, data: [{ id: 5, hname: '听澜府', btn: '领取' }] }] } }],
  ['coupon', { '/goodhouse2022.php card_list': { list: [{ id: 5, hname: '听澜府', btn: '领取' }], total_page: 1 } }],
])('on %s a coupon fades once it has been claimed', async (route, replies) => {
  const page = await openPage(`/pagesI/goodhouse/${route}`, { ...replies, '/goodhouse2022.php getCard': { status: 'error', message: '来晚一步' } })
  await page.tap('领取听澜府优惠券')
  // A refused claim leaves the coupon as it was, so that it can be tried again.
  expect(page.find('.faded')).toBeNull()
  phone.replies['/goodhouse2022.php getCard'] = { status: 'success' }
  await page.tap('领取听澜府优惠券')
  expect(page.find('.faded')).not.toBeNull()
})

const coupon = { id: 5, hname: '听澜府', mtext: 8000, getcount: 60 }
const unit = { id: 9, units: '三室' }
test.each<[what: string, reply: unknown, told: string[], sent: number]>([
  ['a coupon', { status: 'success', message: '领取成功' }, ['领取成功 success 1500'], 1],
  ['a coupon that is gone', { status: 'error', message: '来晚一步' }, ['来晚一步 none 3000'], 1],
  ['a coupon without network', noNetwork, ['网络异常,请稍后重试! none 1500'], 1],
])('%s is claimed with the kept number', async (what, reply, told, sent) => {
  const page = await openPage('/pagesI/fxzy2024/card_list', { '/fxzy2024.php card_list': { list: [coupon], total_page: 1 }, '/fxzy2024.php getCard': reply })
  await page.tap('领')
  expect(phone.toasts.map(({ message, icon, duration }) => `${message} ${icon} ${duration}`)).toEqual(told)
  // Only a success counts one more, from 60 to 61; a refusal or a lost network leaves 60.
  expect(page.text()).toContain(`${what === 'a coupon' ? 61 : 60}人已领取`)
  expect(page.asked('/fxzy2024.php getCard')).toMatchObject(Array(sent).fill({ uid: '7', nickname: '小满', phone: '13800000001', card_id: '5' }))
})

test('while a home is being claimed others can be, but not the same again; one that is sold only says so', async () => {
  // The claim gets no answer at all, so the first one is still under way during all later touches.
  const page = await openPage('/pagesI/fxzy2024/special_list?hid=101', { '/fxzy2024.php special_list': { list: [unit, { ...unit, id: 10 }, { ...unit, id: 11, isover: 1 }], total_page: 1 }, '/fxzy2024.php getSpecial': () => new Promise(() => {}) })
  const [first, second, sold] = page.all('.take-button')
  for (const button of [first, first, second, sold]) if (button) await page.tap(button)
  // The second touch on home 9 sends nothing, home 10 goes out beside it, and the sold one with id
  // 11 never reaches the portal.
  expect(page.asked('/fxzy2024.php getSpecial').map(({ special_id }) => special_id)).toEqual(['9', '10'])
  expect(page.toasts()).toEqual(['该房源已抢购完!'])
})

test('a campaign that is over says so in the portal\'s words', async () => {
  const over = { status: 'error', message: '活动已结束' }
  // Every request of this home is refused alike, so no block can fill the page.
  const page = await openPage('/pagesI/919/home', Object.fromEntries(['home_base', 'home_enve', 'home_card', 'special_type', 'home_special'].map(ac => [`/2021919.php ${ac}`, over])))
  expect(page.text()).toContain('活动已结束')
  expect(page.text()).not.toContain('请检查网络')
})

test('a coupon of a recommended project is claimed by its own id, or else by the project\'s', async () => {
  const house = { id: 101, hname: '听澜府', salecard: [{ id: 5, title: '购房券' }, { title: '家电券' }] }
  const page = await openPage('/pagesI/fxzy2024/home', { '/fxzy2024.php home': { todayrecomend: [house] } })
  await page.tap('领取购房券')
  await page.tap('领取家电券')
  // The second coupon has no id, so the project's 101 takes its place.
  expect(page.asked('/fxzy2024.php getCard').map(({ card_id }) => card_id)).toEqual(['5', '101'])
})

// `withCard` names the values of `wxapp` with which a card goes along. For a campaign with
// `allowed` that is all but false, with `asked` only true and 1, with `always` all four. The path
// leaves out `from`, keeps `type` encoded as it came, and gets `hid=0` where the address has none.
test.each<[address: string, script: string, withCard: unknown[], path: string]>([
  ['fxzy2024/special_list', '/fxzy2024.php special_list', [undefined, true, 1], '/pagesI/fxzy2024/special_list?hid=0'],
  ['fxzy2023/card_list?from=ad', '/fxzy2023.php card_list', [true, 1], '/pagesI/fxzy2023/card_list'],
  ['919/card', '/2021919.php card_list', [undefined, true, 1, false], '/pagesI/919/card'],
  ['fxzy2025/units_list?from=ad&type=a%26b', '/fxzy2025.php units_list', [undefined, true, 1], '/pagesI/fxzy2025/units_list?type=a%26b'],
])('%s goes out with a card as its campaign wants it', async (address, operation, withCard, path) => {
  for (const wxapp of [undefined, true, 1, false]) {
    const page = await openPage(`/pagesI/${address}`, { [operation]: { share: { title: '好房', url: 'https://s.example/1', wxapp }, list: [], total_page: 1 } })
    await page.tap('分享')
    await page.tap('微信好友')
    const card = withCard.includes(wxapp) ? { miniProgram: expect.objectContaining({ path, webUrl: 'https://s.example/1' }) } : {}
    // With a card, the address goes inside it as `webUrl`, and `url` and `desc` are not expected
    // beside it.
    expect(shareTo).toHaveBeenLastCalledWith('wx', { title: '好房', img: expect.anything(), ...(withCard.includes(wxapp) ? {} : { url: 'https://s.example/1', desc: expect.anything() }), ...card })
  }
})

// The two addresses tell where the button leads when the page is alone, and when it lies above
// another. An empty one means that nothing leads away: fxzy2025/special has its button only while
// alone.
test.each<[page: string, alone: string, above: string]>([
  ['fxzy2024/special', '', ''],
  ['fxzy2025/special', '/pagesI/fxzy2025/home', ''],
  ['fxzy2025/home', '', ''],
  ['haofang/home', '/pages/index/index', '/pages/index/index'],
  ['haofang/vr_list', '', ''],
  ['youju/home', '/pages/index/index', '/pages/index/index'],
  ['youju/rule', '/pagesI/youju/home', '/pagesI/youju/home'],
])('%s has the way home that its campaign wants', async (name, ...leads) => {
  const address = `/pagesI/${name}`
  const campaign = Object.values(campaigns).find(({ folder }) => name.startsWith(folder))!
  // The index serves as the flag: 0 is the page alone, 1 the same address pushed on top of it.
  for (const [above, to] of leads.entries()) {
    const { page } = await openWith(() => ({}), { address, view: () => h(CampaignPage, { campaign, head: campaignHead }) })
    if (above) {
      push(address)
      await page.settle()
    }
    const button = page.all('.float button')[0]
    // Without a button nothing is touched, and the address has to stay.
    if (button) await page.tap(button)
    expect(page.address()).toBe(to || address)
  }
})

/** A moment by the city's clock. */
const left = (seconds: number) => new Date((Math.ceil(Date.now() / 1000) + seconds + 8 * 3600) * 1000).toISOString().slice(0, 19).replace('T', ' ')
// 86400 + 3600 + 60 + 1 seconds make one of each unit. A single digit gets a zero before it, but 0
// itself stands alone, and a time that has passed stops at 0 instead of going below.
test.each([
  ['one of each', 86400 + 3600 + 60 + 1, '距结束01 天 01 : 01 : 01'],
  ['twelve days', 12 * 86400 + 45, '距结束12 天 0 : 0 : 45'],
  ['after its end', -5, '距结束0 天 0 : 0 : 0'],
])('the time left: %s', async (_, seconds, text) => {
  const page = await openPage('/pagesI/fxzy2024/home', { '/fxzy2024.php home': { timefix: '距结束', endtime: left(seconds) } })
  expect(page.find('.campaign-clock')?.textContent).toBe(text)
})
