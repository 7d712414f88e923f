import { expect, test, vi } from 'vitest'
import { openWidget } from '@/testing/widget'
import HeaderNormal from './HeaderNormal.vue'

const statusBar = vi.hoisted(() => ({ height: 20 }))
vi.mock('@/platform/device', async original => {
  const device = await original<typeof import('@/platform/device')>()
  return {
    ...device,
    nativeStatusBarHeight: () => statusBar.height,
    getSystemInfo: () => ({ ...device.getSystemInfo(), statusBarHeight: 0, safeAreaInsets: { top: 0, bottom: 0 } }),
  }
})

test('the search box follows the keyword, hands a confirmed one over, and empties before it tells so', async () => {
  const { page, props, emitted } = await openWidget(HeaderNormal, { ctype: 'search', keys: '江景', title: '标题' })
  const box = () => page.all('input').map(input => (input as HTMLInputElement).value)
  expect(page.text()).not.toContain('标题')
  expect(box()).toEqual(['江景'])

  await page.type('请输入关键字', '学区')
  await page.enter('请输入关键字')
  await page.tap('清空')
  expect(emitted).toEqual([['search', { detail: { value: '学区' } }], ['offsearch']])
  expect(box()).toEqual([''])

  props.keys = '地铁'
  await page.settle()
  expect(box()).toEqual(['地铁'])
})

test.each([['\u202D+86 138 0000 0001\u202C', '13800000001'], ['12栋2单元 1603 138平3室', '12栋2单元 1603 138平3室'], ['301 502', '301 502']])('%s is looked for as %s', async (typed, sought) => {
  const { page, emitted } = await openWidget(HeaderNormal, { ctype: 'search' })
  await page.type('请输入关键字', typed)
  await page.enter('请输入关键字')
  expect(emitted).toEqual([['search', { detail: { value: sought } }]])
})

test('the search box as a button opens its page, and nothing without one', async () => {
  const { page, props } = await openWidget(HeaderNormal, { ctype: 'search', stype: 'new', surl: '', keys: '' })
  const before = page.address()
  await page.tap('请输入关键字')
  expect(page.address()).toBe(before)

  props.surl = '/pages/index/search?keys=江'
  await page.settle()
  await page.tap('请输入关键字')
  expect(page.address()).toBe('/pages/index/search?keys=江')
})

test('the buttons on the right come and go with their properties, in their order', async () => {
  const { page, props, emitted } = await openWidget(HeaderNormal, {
    showshare: false,
    showchat: false,
    chatunread: 0,
    showcollect: true,
    havecollect: true,
    showdef: true,
    defimg: '',
    deftext: '',
  })
  const buttons = () => page.all('.tools button').map(button => button.getAttribute('aria-label') ?? button.textContent)
  expect(buttons()).toEqual(['取消收藏'])

  Object.assign(props, { showshare: true, showchat: true, chatunread: 150, defimg: '/a.png', deftext: '编辑' })
  await page.settle()
  expect(buttons()).toEqual(['编辑', '更多', '消息', '取消收藏', '分享'])
  expect(page.find('.icon-count')?.textContent).toBe('150')

  for (const label of ['编辑', '更多', '取消收藏', '分享', '返回']) await page.tap(label)
  expect(emitted.flat()).toEqual(['dotext', 'dodef', 'collect', 'share', 'back'])
  await page.tap('消息')
  expect(page.address()).toBe('/pagesA/message/index')
})

test.each([
  { knownAfter: 250, top: '24px', at: 300 },
  { knownAfter: 5000, top: '0px', at: 6000 },
])('a status bar that is known after $knownAfter ms', async ({ knownAfter, top, at }) => {
  statusBar.height = 0
  const { page } = await openWidget(HeaderNormal, {})
  const places = () => [page.find('.bar')?.style.top, page.find('.band')?.style.height]
  expect(places()).toEqual(['0px', 'var(--status-bar)'])

  await page.settle(knownAfter)
  statusBar.height = 24
  await page.settle(at - knownAfter)
  expect(places()).toEqual([top, top === '0px' ? 'var(--status-bar)' : top])
  statusBar.height = 20
})
