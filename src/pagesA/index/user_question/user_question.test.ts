/*
 * Walks through the five questions as a user would, from opening the form over the home page to
 * sending the answers, and checks what is saved and where leaving leads. `open` sets the replies
 * and adds `next`, which presses the main button; `goTo` repeats that. Nothing jumps to a question
 * directly, so the order of taps decides which one is on the screen.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'

/**
 * The index becomes the value and the first option is checked: 不限 is 0, 两室 1 and 三室 2.
 */
const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))
const base = { title: '买房帮', unitsItem: options('不限', '两室', '三室'), priceItem: ['20万', '30万'], priceIndex: 1, distItem: options('不限', '临江', '云溪', '东湖'), distNum: 3, otherItem: [{ name: '现房', value: 1, checked: false }], share: {} }
/**
 * Ids tell the batch they came from: page 2 holds 21, 22 and 23.
 */
const batch = (p: number) => ({ list: [1, 2, 3].map(n => ({ hid: p * 10 + n, hname: `楼盘${p * 10 + n}` })), total_page: 2 })
const saved = { status: 'success', message: '', result: { text1: '已收到' } }

async function open(reply: object = saved) {
  phone.number = '13800000001'
  // The home page lies beneath the form, so that leaving has a page to return to.
  const page = await openPage('/pages/index/index')
  const { push } = await import('@/frame/stack')
  Object.assign(page.phone.replies, {
    '/user_question.php base': base,
    '/user_question.php recomhouse': ({ p }: { p: string }) => batch(Number(p)),
    '/user_question.php save': reply,
  })
  push('/pagesA/index/user_question')
  await page.settle()
  return { ...page, next: () => page.tap('.step-frame .main-button') }
}

type Page = Awaited<ReturnType<typeof open>>
/**
 * Presses the button `step - 1` times, counted from the question now shown: from the third,
 * `goTo(page, 2)` leads to the fourth.
 */
const goTo = async ({ next }: Page, step: number) => {
  for (let at = 1; at < step; at++) await next()
}

test('sends what was answered, and shows it', async () => {
  const page = await open()
  // A second tap takes a choice back, so 三室 alone is left.
  for (const what of ['两室', '三室', '两室']) await page.tap(what)
  await goTo(page, 3)
  // `distNum` is 3, so 不限, 临江 and 云溪 are shown and the fourth, 东湖, is not.
  expect([page.find('云溪') !== null, page.find('东湖')]).toEqual([true, null])
  // With its one district taken back, the answer returns to 不限, sent as 0.
  for (const what of ['临江', '临江']) await page.tap(what)
  await goTo(page, 2)
  // The full-width comma separates names too. 楼盘11 is both typed and chosen but sent once, after a
  // second tap on it that doesn't remove it.
  await page.type('输入楼盘名称', '远方，楼盘11')
  for (const what of ['楼盘11', '楼盘12', '楼盘11']) await page.tap(what)
  await goTo(page, 3)
  expect(page.asked('/user_question.php save')).toMatchObject([
    { uid: '0', phone: '13800000001', units: '2', unitstext: '三室', price: '1', dist: '0', disttext: '不限', hids: '11,12', hnames: '楼盘11,楼盘12,远方', other: '', othertext: '' },
  ])
  expect(page.text()).toContain('已收到户型三室预算30万区域不限楼盘楼盘11,楼盘12,远方完成')
  await page.back()
  expect(page.address()).toBe('/pages/index/index')
})

test('the phone\'s back key and the header go one question back, and leave at the first', async () => {
  const page = await open()
  await goTo(page, 3)
  await page.back()
  expect(page.text()).toContain('（2/5）')
  await page.tap('返回')
  expect(page.text()).toContain('（1/5）')
  await page.back()
  expect(page.address()).toBe('/pages/index/index')
})

test('the batches of projects go round; five can be chosen', async () => {
  const page = await open()
  await goTo(page, 4)
  for (const what of ['楼盘11', '楼盘12', '楼盘13', '换一批楼盘', '楼盘21', '楼盘22', '楼盘23', '换一批楼盘']) await page.tap(what)
  // After page 2 of 2 the count starts again at 1.
  expect(page.asked('/user_question.php recomhouse').map(({ p }) => p)).toEqual(['1', '2', '1'])
  expect([page.phone.toasts, page.text().includes('楼盘11,楼盘12,楼盘13,楼盘21,楼盘22,')]).toEqual([[{ message: '最多选择5个楼盘!', icon: 'error', duration: 3000 }], true])
})

test('a refusal is read before the page leaves, but not a page that covers it by then', async () => {
  for (const covered of [false, true]) {
    const page = await open({ status: 'error', message: '今天已经提交过了' })
    // Five presses from the first question: four lead to the last one, the fifth submits.
    await goTo(page, 6)
    expect(page.phone.toasts.at(-1)).toEqual({ message: '今天已经提交过了', icon: 'none', duration: 4500 })
    if (covered) (await import('@/frame/stack')).push('/pagesA/index/house_find')
    await page.settle(4500)
    expect(page.address()).toBe(covered ? '/pagesA/index/house_find' : '/pages/index/index')
  }
})
