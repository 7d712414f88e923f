/*
 * Opens the page of a school with a canned `detail` reply and checks how many estates it asks for,
 * which sections it leaves out, and how it takes a refusal or a lost network. The `house_top`
 * reply obeys the `num` that the page sends, so the number of rows follows from the page's own
 * request.
 */
import { expect, test } from 'vitest'
import { noNetwork, phone } from '@/testing/phone'
import { openPage } from '@/testing/page'

/**
 * Gives at most 12 rows, however many are asked for. `index - 1` makes the first three percents
 * -1, 0 and 1: a fall, no change and a rise.
 */
const estates = (num: number) => Array.from({ length: Math.min(num, 12) }, (_, index) => ({ no: index + 1, hname: `小区${index + 1}`, price_percent: index - 1, price_percent_desc: '2%', total: 3 }))

const open = (data: object, replies: typeof phone.replies = {}) =>
  openPage('/pagesC/index/school_detail?id=904', { '/school.php detail': { data: { name: '江畔小学', ...data } }, '/school.php house_top': ({ num }: Record<string, unknown>) => ({ data: estates(Number(num)) }), ...replies })

// Without `house_show` the page asks for `house_max` rows; with both at 0 it asks for nothing. In
// the last case 13 are asked for and 12 come, and still no button for the rest may appear.
test.each<[more: object, asked: string[], rows: number, all: boolean]>([
  [{ house_show: 5, house_max: 12 }, ['5'], 5, true],
  [{ house_max: 12 }, ['12'], 12, false],
  [{ house_max: 0 }, [], 0, false],
  // All that there are have been asked for, whatever their number says.
  [{ house_show: 13, house_max: 13 }, ['13'], 12, false],
])('with %o the page lists the estates of the school', async (more, asked, rows, all) => {
  const page = await open(more)
  const shown = () => [page.asked('/school.php house_top').map(({ num }) => num), page.all('.ranked-rows button').length, page.text().includes('查看全部（')]
  expect(shown()).toEqual([asked, rows, all])
  if (!all) return
  // The middle row also carries the words 2%, but its percent is 0, so it reads 持平 and has no
  // arrow.
  expect(page.all('.ranked-rows button').slice(0, 3).map(row => [row.textContent, row.querySelector('svg')?.getAttribute('aria-label')])).toEqual([[expect.stringContaining('2%'), '下跌'], [expect.stringContaining('持平'), null], [expect.stringContaining('2%'), '上涨']])
  await page.tap('查看全部（12条）')
  // The second request is for all 12, not for the 7 that were left, and its rows replace the first
  // 5.
  expect(shown()).toEqual([['5', '12'], 12, false])
})

test.each<[more: object, there: string[], absent: string[]]>([
  [{}, ['江畔小学', '在售房源0套'], ['学区均价', '学区挂牌趋势', '学区划分', '严选好房', '电话']],
  [{ aver_price: 9000, price_percent: 0 }, ['学区均价9000元/㎡'], ['比上月']],
  [{ good_house: [{ title: '边户', price: '', units: '3室', area: '89㎡' }] }, ['面议', '3室 / 89㎡'], ['㎡㎡']],
  [{ rand_agent: { username: '小诺' } }, ['小诺', '电话'], ['微聊']],
  [{ hot_house: [{ hname: '明月湾', cs_total: 2, cz_total: 0 }] }, ['在售2套'], ['在租0套']],
])('a school with %o', async (more, there, absent) => {
  const page = await open(more)
  // An empty or zero field takes its section or label away, while an empty price reads 面议. The
  // area comes with its unit, which must not be added twice.
  for (const text of there) expect(page.text()).toContain(text)
  for (const text of absent) expect(page.text()).not.toContain(text)
})

test('a school that is not to be had says why, and the page stays', async () => {
  const page = await open({ err_msg: '学校不存在', name: '' })
  // Long enough for a page that leaves after its message to be gone.
  await page.settle(3000)
  expect([page.toasts(), page.text().includes('学校不存在'), page.asked('/school.php house_top')]).toEqual([['学校不存在'], true, []])

  const failed = await open({}, { '/school.php detail': noNetwork })
  expect(failed.toasts().at(-1)).toBe('网络错误,请稍后重试!')
  phone.replies['/school.php detail'] = { data: { name: '江畔小学' } }
  await failed.tap('重新加载')
  expect(failed.text()).toContain('江畔小学')
})
