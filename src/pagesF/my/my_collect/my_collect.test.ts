import { beforeEach, expect, test } from 'vitest'
import { commonDelCollect } from '@/common/collect'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const house = (id: number) => ({ id, coltype: '2', url: `/pagesB/index/house_detail?hid=${id}`, thumb: '', title: `楼盘${id}`, desc: '云溪区' })
const user = (name: string, more = {}) => ({ id: 9, coltype: 14, url: '/pagesD/index/user_home?homeuid=9', thumb: '', name, desc: '', ...more })

const open = (list: unknown) => openPage('/pagesF/my/my_collect', { '/user.php my_collect': ({ type }: Record<string, unknown>) => ({ list: type === '2' ? list : [], total_page: 1 }) })

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 5 })))

test('a deleted collection reloads its own tab, wherever the user is by then', async () => {
  const page = await open([house(1), house(2)])
  phone.confirms = false
  await page.tap('删除')
  phone.confirms = true
  await page.tap('删除')
  expect([phone.questions[0]?.content, page.asked('/comActive.php delCollect')]).toEqual(['确定要删除该收藏吗?', [expect.objectContaining({ uid: '5', id: '2' })]])
  await page.tap('资讯')
  await page.settle(1000)
  expect(page.asked('/user.php my_collect').map(({ type, p }) => [type, p])).toEqual([['2', '1'], ['1', '1'], ['2', '1']])
})

test('what is deleted goes, also when the line breaks right after it', async () => {
  const page = await open([house(1), house(2)])
  phone.replies['/user.php my_collect'] = noNetwork
  await page.tap('删除')
  await page.settle(1000)
  expect([page.text().includes('楼盘1'), page.text().includes('楼盘2')]).toEqual([true, false])
})

test.each([
  ['a refusal', { status: 'error', message: '您还没有收藏' }, '您还没有收藏'],
  ['no network', noNetwork, '系统错误,请稍后重试'],
])('after %s the user reads why, and the row stays as long as the portal has it', async (_, reply, message) => {
  const houses = [house(1), house(2)]
  const page = await open(houses)
  phone.replies['/comActive.php delCollect'] = reply
  await page.tap('删除')
  await page.settle(1000)
  expect([page.toasts(), page.text().includes('楼盘2')]).toEqual([[message], true])
  houses.pop()
  await page.tap('删除')
  await page.settle(1000)
  expect([page.text().includes('楼盘1'), page.text().includes('楼盘2')]).toEqual([true, false])
})

test('somebody with a number or a chat has both buttons', async () => {
  const page = await open([user('甲', { phone: '139' }), user('乙')])
  expect(['打电话给甲', '与甲微聊', '打电话给乙', '与乙微聊'].map(label => page.find(label) !== null)).toEqual([true, true, false, false])
  await page.settle(1)
  await page.tap('与甲微聊')
  expect(page.address()).toBe('/pagesF/my/my_collect')
})

test('what is given up on its own page leaves the list below', async () => {
  const houses = [house(1), house(2)]
  const page = await open(houses)
  phone.replies['/comActive.php delCollect'] = { status: 'success', message: '' }
  houses.shift()
  await commonDelCollect(20, 7)
  await page.settle()
  expect(page.text()).toContain('楼盘1')
  await commonDelCollect(2, 1)
  await page.settle()
  expect([page.text().includes('楼盘1'), page.text().includes('楼盘2')]).toEqual([false, true])
})

test('whoever has read on and gives one thing up on its own page finds the others where they were', async () => {
  const houses = [1, 2, 3, 4, 5, 6].map(house)
  const page = await openPage('/pagesF/my/my_collect', {
    '/user.php my_collect': ({ p }: Record<string, unknown>) => ({ list: houses.slice(Number(p) * 2 - 2, Number(p) * 2), total_page: 3 }),
    '/comActive.php delCollect': () => (houses.splice(2, 1), { status: 'success', message: '' }),
  })
  await page.scrollToBottom('.scroll-area')
  const shown = () => page.text().match(/楼盘\d/g)?.join()
  expect(shown()).toBe('楼盘1,楼盘2,楼盘3,楼盘4')
  await commonDelCollect(2, 3)
  await page.settle()
  expect(shown()).toBe('楼盘1,楼盘2,楼盘4')
  for (let bottom = 0; bottom < 2; bottom++) await page.scrollToBottom('.scroll-area')
  expect(shown()).toBe('楼盘1,楼盘2,楼盘4,楼盘5,楼盘6')
})

test('what is deleted here has no mark any more on the pages below', async () => {
  const page = await openPage('/pagesC/index/esf_love_more', {
    '/esf_love.php list': { list: [7, 8].map(id => ({ id, title: `两居${id}`, collect: 1 })), total_page: 1 },
    '/user.php my_collect': { list: [{ id: 70, coltype: 3, url: '/pagesC/index/esf_detail?id=7', title: '两居7' }], total_page: 1 },
    '/comActive.php delCollect': { status: 'success' },
  })
  push('/pagesF/my/my_collect')
  await page.settle(500)
  await page.tap('删除')
  await page.back()
  expect(page.all('.collect-mark').map(mark => mark.getAttribute('aria-pressed'))).toEqual(['false', 'true'])
})
