/*
 * Opens the page of agents against canned replies and looks at what it asks the portal for. The
 * query decides between the agents of one place, with a title, and the full list with its filter
 * bar. Taps then change the filters, and the recorded requests show which choices were kept.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'

/**
 * `vi.mock` is lifted above the imports, so the spy must be hoisted, too, or it wouldn't exist yet
 * when the mock is set up.
 */
const dial = vi.hoisted(() => vi.fn())
vi.mock('@/platform/phone', async original => ({ ...(await original<object>()), dial }))

const agent = { uid: 9, name: '田晓峰', company_name: '安居驿站', ecount: 9, zcount: 0, url: '/pagesC/index/esf_agent_shop?agent_id=9', phone: '' }
const lists = { distList: [{ val: 0, name: '不限' }, { val: 3, name: '东湖新区' }], typeList: ['不限', '金牌经纪人'] }

/**
 * The choices for the filters come with page 1 alone.
 */
const open = (query = '') => openPage(`/pagesC/index/esf_agent${query}`, { '/esf.php agentLists': ({ p }: { p?: string }) => ({ list: [agent], total_page: 1, ...(p === '1' && lists) }) })

// The last case has an id but no name: the id is then not sent, and the filter bar stays.
test.each([
  ['?hid=301&hname=江滨花园&sid=901&sname=江畔小学', '江滨花园小区经纪人', { hid: '301', sid: '' }],
  ['?sid=901&sname=江畔小学&ly=home', '江畔小学经纪人', { hid: '', sid: '901', ly: 'home' }],
  ['?hid=301', '', { hid: '', sid: '' }],
])('%s lists the agents of that place', async (query, title, asked) => {
  const page = await open(query)
  expect(page.all('h1')[0]?.textContent ?? '').toBe(title)
  expect(page.asked('/esf.php agentLists')).toMatchObject([asked])
  expect(Boolean(page.find('.filter-bar'))).toBe(!title)
})

test('an open list of choices gives way to the other; a search keeps what is chosen, and the first option takes it back', async () => {
  const page = await open()
  for (const touch of ['类型', '区域', '东湖新区', '类型', '金牌经纪人']) await page.tap(touch)
  await page.type('请输入关键字', '田')
  await page.enter('请输入关键字')
  for (const touch of ['东湖新区', '不限']) await page.tap(touch)
  // Opening a list asks for nothing, so five requests remain. After the search, '东湖新区' is the
  // label of the filter itself: the tap opens its list again, and '不限' sets `dist` back to 0 while
  // type 1 and '田' stay.
  expect(page.asked('/esf.php agentLists').map(({ dist, utype, keys }) => [dist, utype, keys])).toEqual([['0', '0', ''], ['3', '0', ''], ['3', '1', ''], ['3', '1', '田'], ['0', '1', '田']])
  expect(page.find('.filter-bar')?.textContent).toBe('区域金牌经纪人')
})

test('a call is recorded also where there is no number to dial', async () => {
  const page = await open()
  expect(page.text()).toContain('出售9套安居驿站')
  await page.tap('打电话给田晓峰')
  expect(dial).not.toHaveBeenCalled()
  expect(page.asked('/esf.php callAgent')).toMatchObject([{ phone: '', agent_id: '9' }])
})
