/*
 * Checks the ranking and the themed collection of homes for sale, which share their filter and
 * list through `useSaleCollection`. The base reply brings the filter lists, and after it the list
 * is asked with what is chosen, so the tests compare the last list request with the labels in the
 * filter bar. The later tests follow the mark of a collected home through a login, a late list and
 * a refusal.
 */
import { expect, test } from 'vitest'
import { handleLogin } from '@/common/login'
import { topPage } from '@/frame/stack'
import { openPage } from '@/testing/page'

/**
 * The value is the place in the list: 50-80万 has 2, while 不限 has 0 and is checked at first.
 */
const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))
const lists = { priceItem: options('不限', '50万以下', '50-80万'), areaItem: options('不限', '90㎡', '120㎡'), unitsItem: options('不限', '两室', '三室') }
const ranking = (value: string, checked = false, topimg = `${value}.jpg`) => ({ name: `${value}榜`, value, checked, title: `${value}前十`, topimg, share: { title: value } })
const sale = { id: 7, title: '带院子', price: 0, units: '', area: 98, num: 1 }
const replies = {
  '/esf_rank.php base': { title: '榜单', rankItem: [ranking('热门', true), ranking('急售'), ranking('学区', false, '')], ...lists },
  '/esf_rank.php list': { list: [sale], total_page: 1 },
  '/esf_special.php info': { info: { name: '三代同堂' }, ...lists },
  '/esf_special.php list': { list: [{ title: '还没定价', area: 80 }, { ...sale, photos: ['a.jpg'] }], total_page: 1 },
}

// A type that no ranking has falls back to the one the portal has checked. The match against a
// list of one also shows that the homes are asked for just once.
test.each([['', '热门'], ['?type=学区', '学区'], ['?type=没有', '热门']])('opened with "%s" it ranks by %s', async (query, type) => {
  const page = await openPage(`/pagesC/index/esf_rank${query}`, replies)
  expect(page.asked('/esf_rank.php list')).toMatchObject([{ p: '1', type }])
  expect(page.text()).toContain(`${type}前十`)
})

// `touches` is split at its spaces, and `asked` names the fields to compare. 90㎡ and 120㎡ have the
// values 1 and 2, so `area` goes out as 1,2 and the tab reads 多选. Confirming 不限 sends an empty
// field, because `read` drops its 0, yet the tab says 不限; with nothing ticked the tab has its own
// name again.
test.each<[touches: string, bar: string[], asked: object]>([
  ['价格 50-80万', ['50-80万', '面积', '户型'], { price: '2' }],
  ['面积 90㎡ 120㎡ 确定', ['价格', '多选', '户型'], { area: '1,2' }],
  ['面积 确定', ['价格', '不限', '户型'], { area: '' }],
  ['户型 两室 两室 确定', ['价格', '面积', '户型'], { units: '' }],
  ['户型 两室 确定 两室 重置', ['价格', '面积', '户型'], { units: '' }],
])('the small filter after %s', async (touches, bar, asked) => {
  for (const name of ['esf_rank', 'esf_special']) {
    const page = await openPage(`/pagesC/index/${name}`, replies)
    // A text can stand on several buttons, so the last exact match is taken; without one, `tap`
    // looks for the text itself.
    for (const text of touches.split(' ')) await page.tap(page.all('button').findLast(button => button.textContent === text) ?? text)
    expect(page.all('.tabs button').map(tab => tab.textContent)).toEqual(bar)
    // `asked` is spread after `price`, so the row about the price replaces the 0, and the other
    // rows show that the price is left alone.
    expect(page.asked(`/${name}.php list`).at(-1)).toMatchObject({ price: '0', ...asked })
  }
})

test('a typed range leaves no price chosen; another ranking takes all choices away and keeps a picture', async () => {
  const page = await openPage('/pagesC/index/esf_rank', replies)
  await page.tap('价格')
  // 0 and 3000 are both turned down with the message about the unit, and 100 to 50 as a range the
  // wrong way round.
  for (const [min, max, fault] of [['', '', '请输入最低价格'], ['0', '50', '价格单位为万元'], ['50', '3000', '价格单位为万元'], ['100', '50', '请输入正确的价格区间']] as const) {
    await page.type('最低', min)
    await page.type('最高', max)
    await page.tap('确定')
    expect(page.toasts().at(-1)).toBe(fault)
  }
  // The minimum of 100 is still there from the last round, so the range becomes 100 to 120.5.
  await page.type('最高', '120.5')
  await page.tap('确定')
  expect(page.asked('/esf_rank.php list').at(-1)).toMatchObject({ price: '', minprice: '100', maxprice: '120.5' })
  expect(page.find('100-120.5万')).not.toBeNull()
  await page.tap('学区榜')
  expect(page.asked('/esf_rank.php list').at(-1)).toMatchObject({ type: '学区', price: '0', minprice: '', maxprice: '' })
  // 学区 comes with an empty `topimg`, so the picture of 热门 stays.
  expect(page.find('img[src="热门.jpg"]')).not.toBeNull()
})

test('whoever logs in to collect a home finds it in the ranking that was chosen, and what they have collected already', async () => {
  // The home reads as collected for user 1 alone, so 取消收藏 can appear only when the list is asked
  // again after the login.
  const page = await openPage('/pagesC/index/esf_rank', { ...replies, '/esf_rank.php list': ({ uid }: Record<string, string>) => ({ list: [{ ...sale, collected: uid === '1' }], total_page: 1 }) })
  for (const text of ['急售榜', '收藏']) await page.tap(text)
  expect(page.address()).toContain('/pagesF/my/login')
  // This address names no ranking, so 急售 has to be kept by the page.
  handleLogin({ uid: 1 }, '/pagesC/index/esf_rank')
  await page.settle()
  expect([page.text().includes('急售前十'), Boolean(page.find('取消收藏'))]).toEqual([true, true])
})

test.each([0, 300])('a home that is collected right after the login, %s px further down, reads so when the list of a moment before comes later', async px => {
  let collected = false
  const page = await openPage('/pagesC/index/esf_rank', {
    ...replies,
    async '/esf_rank.php list'({ uid }: Record<string, string>) {
      // `collected` is read before the wait. The list asked at the login therefore says false,
      // although it arrives 2000 ms later, when the touch after 1000 ms has already set it to
      // true.
      const list = [{ ...sale, collected }]
      if (uid === '1') await new Promise(come => setTimeout(come, 2000))
      return { list, total_page: 1 }
    },
    '/comActive.php doCollect': () => ({ status: (collected = true) && 'success' }),
  })
  await page.tap('收藏')
  handleLogin({ uid: 1 }, '/pagesC/index/esf_rank')
  await page.settle(1000)
  // The late list must not undo the mark, whether the page is at its top or 300 px down.
  Object.assign(topPage()?.scroller ?? {}, { scrollTop: px })
  await page.tap('收藏')
  await page.settle(5000)
  expect(page.find('取消收藏')).not.toBeNull()
})

test('homes are collected where they are listed; a theme that is unknown leads back', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 1 })
  const page = await openPage('/pagesC/index/esf_special?type=family', { ...replies, '/comActive.php doCollect': { status: 'success' }, '/comActive.php delCollect': { status: 'error', message: '稍后再试' } })
  // A price of 0 is written out, while a missing one leaves nothing between title and area.
  expect(page.text()).toContain('还没定价80㎡查看详情带院子098㎡')
  await page.tap('收藏')
  await page.settle(500)
  await page.tap('取消收藏')
  // The refused removal is told and the mark stays; the collecting before it has no toast.
  expect([page.asked('/comActive.php doCollect'), page.toasts(), page.find('取消收藏') !== null]).toMatchObject([[{ obj_type: '3', obj_id: '7' }], ['稍后再试'], true])

  const unknown = await openPage('/pagesC/index/esf_special', { '/esf_special.php info': { info: {} } })
  // An empty `info` stands for an unknown theme: the page says so first and has left 1500 ms
  // later.
  expect([unknown.toasts().at(-1), unknown.asked('/esf_special.php info').at(-1)]).toMatchObject(['项目不存在!', { type: '' }])
  await unknown.settle(1500)
  expect(unknown.address()).toBe('/pages/index/index')
  expect(unknown.asked('/esf_special.php list')).toHaveLength(1)
})
