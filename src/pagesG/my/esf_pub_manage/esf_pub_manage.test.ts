/*
 * Plays through the ranking of agents with two canned replies: the base brings the sort options,
 * estates and tips, the rank request the agents. Most checks read the list of rank requests,
 * because it shows which choices were sent, which were kept and which taps asked for nothing. The
 * event `user_content_refresh` makes the page begin anew, and the last test loses that renewal on
 * purpose.
 */
import { beforeEach, expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { network } from '@/platform/http'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 2 })))

const [base, rank] = ['/esf.php pub_manage_base', '/esf.php pub_manage_rank']
const order_group = [{ name: '综合排序', value: 0, checked: true }, { name: '播放最多', value: 2 }]
const house_list = [{ name: '全部', value: 0, checked: true }, { name: '江滨花园', value: 301 }]
const agent = { no: 1, username: '陈思远', cstotal: 25, cztotal: 0, content_total: 26, play_total: 900, quality_score: 95, url: '/pagesC/index/esf_agent_shop?agent_id=2' }
const open = (reply: unknown) => openPage('/pagesG/my/esf_pub_manage', { [base]: reply, [rank]: { list: [agent], total_page: 1 } })

test('agents are ranked, sorted, narrowed and searched, and all anew once something is published', async () => {
  const page = await open({ order_group, house_list, tips: '每日更新' })
  expect(page.text()).toMatch(/每日更新1陈思远出售25套出租0套/)
  const sort = page.find('.filter-bar button')!
  // Going back to the first option takes the mark off the button again; its text stays the same
  // throughout.
  for (const [option, stands] of [['播放最多', true], ['综合排序', false], ['播放最多', true]] as const) {
    await page.tap(sort)
    await page.tap(option)
    expect([sort.textContent, sort.classList.contains('chosen')]).toEqual(['选择排序', stands])
  }
  await page.tap('江滨花园')
  await page.enter('请输入关键字')
  expect(page.toasts()).toEqual(['请输入查询关键字'])
  await page.type('请输入关键字', '陈')
  await page.enter('请输入关键字')
  // One request is from the opening, three from sorting, one from the estate and one from the
  // search. Each keeps the earlier choices, and the search without a keyword left no trace.
  expect(page.asked(rank).map(({ order, hid, keys }) => `${order} ${hid} ${keys}`)).toEqual(['0 0 ', '2 0 ', '0 0 ', '2 0 ', '2 301 ', '2 301 陈'])

  appEvents.emit('user_content_refresh', { refresh: true })
  await page.settle()
  expect([page.asked(base).length, page.asked(rank).at(-1)]).toEqual([2, expect.objectContaining({ order: '0', hid: '0', p: '1' })])
  // A single article shows that the new list replaced the old one instead of being added to it.
  expect([page.all('article').length, sort.classList.contains('chosen')]).toEqual([1, false])
  await page.tap('陈思远')
  expect(page.address()).toBe(agent.url)
})

test('only an answer without estates invites to publish', async () => {
  const page = await open(noNetwork)
  // A base that failed says nothing about estates, so there is neither an invitation nor a ranking
  // yet.
  expect([page.text().includes('去发布内容'), page.asked(rank)]).toEqual([false, []])
  phone.replies[base] = { pub_url: '/pagesD/index/user_content_pub?ctype=5' }
  await page.tap('重新加载')
  // Without estates the filters are gone, but the ranking is still shown.
  expect([page.find('.filter-bar'), page.text().includes('陈思远')]).toEqual([null, true])
  await page.tap('去发布内容')
  expect(page.address()).toBe('/pagesD/index/user_content_pub?ctype=5')
})

test('an estate that is chosen after a renewal got lost stays chosen when the line is back', async () => {
  const page = await open({ order_group, house_list })
  phone.replies[base] = noNetwork
  appEvents.emit('user_content_refresh', { refresh: true })
  await page.settle()
  phone.replies[base] = { order_group, house_list }
  // The lists of the first reply are still on the page after the failed renewal, so an estate can
  // be tapped.
  await page.tap('江滨花园')
  network.emit('back')
  await page.settle()
  // No third request follows: the reply that comes with the line must not reset the choice to '0'
  // or load the ranking again.
  expect(page.asked(rank).map(({ hid }) => hid)).toEqual(['0', '301'])
})
