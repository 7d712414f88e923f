/*
 * Covers four pages of figures: an agent's service score, the market, estates ranked by heat, and
 * a single estate. Each test stubs the portal's replies by path and action, then compares the
 * visible text with the requests that were sent. Counting requests shows which taps ask the portal
 * again and which only change the view of what has already come.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 2 })))

const [score, market, heat, estate, top] = ['/esf_agent_score.php data', '/esf_analysis.php data', '/esf_analysis.php house_list', '/esf_analysis.php house', '/esf_analysis.php house_top'] as const

// Both a missing and an empty uid fall back to the logged-in user 2; only a filled one is passed
// on.
test.each([['', '2'], ['?uid=', '2'], ['?uid=42', '42']])('the score%s is that of the agent asked for, else of the user', async (query, uid) => {
  // The second percent is text on purpose. On a radar with a maximum of 100, 93 lies 93 units
  // straight up, the text falls on 0,0, and 50 at 240 degrees lands on -43.30,25.00.
  const service_data = [{ name: '回复', percent: 93, value: 23.3 }, { name: '活跃', percent: '暂无', value: 0 }, { name: '质量', percent: 50, value: 5 }]
  const page = await openPage(`/pagesF/my/agent_score${query}`, { [score]: { score_radar_max: 100, user: { username: '陈思远', service_score: 92 }, service_data } })
  expect(page.asked(score)).toEqual([expect.objectContaining({ uid })])
  expect(page.text()).toMatch(/陈思远92分.*回复93%\/23.3活跃暂无%\/0/)
  // What is no number lies in the middle.
  expect(page.find('.area')?.getAttribute('points')).toBe('0.00,-93.00 0.00,0.00 -43.30,25.00')
})

test('a refused score is told, and no score stands there', async () => {
  const page = await openPage('/pagesF/my/agent_score', { [score]: { status: 'error', message: '没有服务分' } })
  // The whole text is compared, so neither a name nor a number may stand beside the refusal.
  expect([page.toasts(), page.text()]).toEqual([['没有服务分'], '我的服务分没有服务分'])
})

test('the market: changes that there are, homes or visits, and nothing before the answer', async () => {
  // The first request fails, so no unit may appear yet; the retry below is what brings the
  // figures.
  const page = await openPage('/pagesF/my/used_analysis', { [market]: noNetwork })
  expect(page.text()).not.toContain('元/㎡')
  phone.replies[market] = {
    house_total: 169, house_total_percent: 7, add_house_total: 81, add_house_percent: -12, aver_price: 9206, aver_price_percent: 0,
    price_section_data: [{ name: '50万以下', value: 3 }], price_section_hits: [{ name: '50万以下', value: 812 }], aver_price_month: [{ name: '1月', value: 13100 }],
  }
  await page.tap('重新加载')
  // A change of 0 is left out altogether, whereas 7 and -12 are shown, the latter with its sign.
  expect(page.all('.headline dl > div').map(({ textContent }) => textContent)).toEqual(['在售房源总量169套环比 7%', '新增房源数量81套环比 -12%', '挂牌均价9206元/㎡'])
  const column = () => page.find('.column')?.parentElement?.parentElement?.getAttribute('aria-label')
  expect(column()).toBe('50万以下 在售房源套数 3')
  await page.tap(page.all('.label-strip button')[1]!)
  // Two requests are the failed one and its retry: switching from homes to visits uses data that
  // is already there.
  expect([column(), page.asked(market).length]).toEqual(['50万以下 累计访问量 812', 2])
  // A price above the usual ones widens the axis.
  expect(Number(page.all('.values').at(-1)?.firstElementChild?.textContent)).toBeGreaterThanOrEqual(13100)
})

test('estates by heat are searched by name; only a search says that there is none', async () => {
  // The stub finds an estate for one word only, so the empty first list and the failed search get
  // the same reply and differ just in having a word.
  const page = await openPage('/pagesF/my/used_analysis_more', { [heat]: ({ keys }: Record<string, unknown>) => ({ list: keys === '江' ? [{ name: '江滨花园', house_total: 12, percent: 78, url: '/pagesF/my/used_analysis_house?hid=301' }] : [], total_page: 0, time_desc: '近90天' }) })
  expect(page.text()).not.toContain('没有找到')
  for (const [word, shown] of [['江', '江滨花园12'], ['海', '没有找到相关小区...']] as const) {
    await page.type('请输入关键字', word)
    await page.enter('请输入关键字')
    expect(page.text()).toContain(shown)
  }
  await page.tap('清空')
  // Clearing the field searches again at once, with an empty word and without the enter key.
  expect(page.asked(heat).map(({ keys }) => keys)).toEqual(['', '江', '海', ''])
  await page.tap('热度')
  expect(page.find('知道了')).not.toBeNull()
})

test('an estate: its two charts, its most visited homes half a second later, and its agents', async () => {
  const record = { hname: '江滨花园', build_time: '2011年', units_section_hits: [{ name: '一室', value: 9 }], house_show: 1, house_max: 2, agent_top: [{ no: 1, username: '陈思远', hits_total: 40, hits_aver: 20, url: '/pagesC/index/esf_agent_shop?agent_id=2' }] }
  // Cutting the list to `num` makes the short and the full ranking differ: house_show asks for 1,
  // house_max for 2.
  const page = await openPage('/pagesF/my/used_analysis_house?hid=301', { [estate]: record, [top]: ({ num }: Record<string, unknown>) => [{ no: 1, title: '两房', hits: 0 }, { no: 2, title: '三房', hits: 3 }].slice(0, Number(num)) })
  // The record is already shown while the ranking has not been asked for; that request follows
  // within the next 500 ms.
  expect([page.text().includes('江滨花园 | 2011年'), page.asked(top)]).toEqual([true, []])
  await page.settle(500)
  await page.tap('查看全部（2条）')
  expect(page.asked(top).map(({ hid, num }) => [hid, num])).toEqual([['301', '1'], ['301', '2']])
  // The home with 0 hits has no visit count, the one with 3 does.
  expect(page.text()).toMatch(/1两房2三房访问量：3.*1陈思远4020/)
  await page.tap('户型')
  // Only units_section_hits has a row, so one of the two charts stays empty. The switch itself
  // sends no further request for the estate.
  expect(page.all('.nothing')).toHaveLength(1)
  expect(page.asked(estate)).toHaveLength(1)
})
