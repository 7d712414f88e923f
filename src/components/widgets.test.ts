import { expect, test, vi } from 'vitest'
import { openWidget } from '@/testing/widget'
import CalcRangeSlider from './form/CalcRangeSlider.vue'
import ConfirmPopup from './ConfirmPopup.vue'
import HouseIcons from './HouseIcons.vue'
import ReplyState from './ReplyState.vue'
import RtScroll from './RtScroll.vue'
import SalestateText from './SalestateText.vue'
import SimpleMsg from './SimpleMsg.vue'
import TanduWxGroup from './TanduWxGroup.vue'

const album = vi.hoisted(() => ({ status: 200, saves: true }))
vi.mock('@/platform/album', () => ({ saveToAlbum: async () => album.saves }))
vi.mock('@/platform/permission', () => ({ askPermission: async () => true }))
vi.mock('@/platform/http', async original => ({
  ...(await original<typeof import('@/platform/http')>()),
  downloadFile: async () => ({ statusCode: album.status, tempFilePath: 'blob:1' }),
  request: () => new Promise(() => {}),
}))

test.each([
  { saleState: 2, type: 'lp', color: 'orange' },
  { saleState: '3', type: 'lp', color: 'grey' },
  { saleState: 3, type: 'hx', color: 'orange' },
  { saleState: 2, type: 'hx', color: '' },
  { saleState: undefined, type: 'lp', color: '' },
])('sale state $saleState of "$type" is "$color"', async ({ color, ...props }) => {
  const { page } = await openWidget(SalestateText, { ...props, saleText: '在售' })
  expect(page.find('.salestate-text')?.className).toBe(`salestate-text ${color}`.trim())
})

test('a project shows one icon for its floor plans, and its views only when there are any', async () => {
  const { page, props } = await openWidget(HouseIcons, { data: { haveUnits: '1', haveUnitsAlbum: 1, haveVr: '0', totalHits: 0 } })
  expect(page.all('img').map(icon => icon.getAttribute('alt'))).toEqual(['户型'])
  expect(page.find('svg')).toBeNull()
  props.data.totalHits = 36
  await page.settle()
  expect(page.text()).toBe('36')
})

test('a message shows at every flip, for its time', async () => {
  const { page, props } = await openWidget(SimpleMsg, { show: false, type: 'warn', text: '请填写小区', time: 3000 })
  for (const show of [true, false]) {
    expect(page.text()).toBe('')
    props.show = show
    await page.settle(2900)
    expect(page.text().trim()).toBe('请填写小区')
    await page.settle(200)
  }
  expect(page.text()).toBe('')
})

test('the left button of an explanation needs a text and a page', async () => {
  const { page, props, emitted } = await openWidget(ConfirmPopup, { show: true, content: '<b>说明</b>', left: '更多', moreurl: '', right: '知道了' })
  expect(page.all('button').map(button => button.textContent)).toEqual(['知道了'])
  await page.tap('知道了')
  expect(emitted).toEqual([['doright']])
  props.moreurl = '/pages/index/search'
  await page.settle()
  await page.tap('更多')
  expect(page.address()).toBe('/pages/index/search')
})

test.each([
  { lL: 5, rows: 1, thumb: false },
  { lL: 6, rows: 1, thumb: true },
  { lL: 10, rows: 2, thumb: false },
  { lL: 6, rows: 1, styleType: 1, thumb: false },
])('$lL items in $rows rows: thumb $thumb', async ({ thumb, ...props }) => {
  const { page } = await openWidget(RtScroll, props)
  expect(page.all('.thumb')).toHaveLength(thumb ? 1 : 0)
})

test.each([
  { finger: 142.5, high: 80, change: [50, 80] },
  { finger: -30, high: 80, change: [20, 80] },
  { finger: 900, high: 60, change: [60, 80] },
])('a finger that moves to $finger px of the slider gives $change, a tap nothing', async ({ finger, high, change }) => {
  const { page, emitted } = await openWidget(CalcRangeSlider, { min: 20, max: 80, minDefault: 20, maxDefault: high, blockSize: 15 })
  vi.spyOn(page.find('.track')!, 'getBoundingClientRect').mockReturnValue(new DOMRect(30, 0, 300, 3))
  const block = page.find('[role="slider"]')!
  block.setPointerCapture = () => {}
  block.dispatchEvent(new PointerEvent('pointerdown', { clientX: 30 + finger }))
  expect(emitted).toEqual([])
  block.dispatchEvent(new PointerEvent('pointermove', { clientX: 30 + finger }))
  expect(emitted).toEqual([['change', change]])
})

test.each([
  { code: '/qr.png', status: 200, saves: true, toasts: ['二维码已保存到相册,赶紧扫码加入吧!'] },
  { code: '/qr.png', status: 200, saves: false, toasts: ['二维码保存失败,请稍后重试!'] },
  { code: '/qr.png', status: 404, saves: true, toasts: ['二维码保存失败,请稍后重试!'] },
  { code: '', status: 200, saves: true, toasts: [] },
])('saving the group code "$code" ($status, $saves)', async ({ code, status, saves, toasts }) => {
  Object.assign(album, { status, saves })
  const { page } = await openWidget(TanduWxGroup, { code, wxid: 'norvale', show_wxgroup: true })
  await page.tap('保存到相册，扫码加入')
  expect(page.toasts()).toEqual(toasts)
})

test.each([
  ['on its way', { asking: true }, '正在加载...', ''],
  ['failed', { failed: true }, '加载失败，请检查网络后重试重新加载', '加载失败，点击重试'],
  ['asked for again', { failed: true, asking: true }, '正在加载...', '正在加载...'],
  ['there, but empty', { loaded: true }, '没有楼盘', '没有楼盘'],
  ['empty, and not renewed', { loaded: true, failed: true }, '没有楼盘', '没有楼盘'],
])('what is %s is told in its place, or beside what the page shows all the same', async (_, state, alone, besides) => {
  const { page, props } = await openWidget(ReplyState, { state: { ...state, again() {} }, empty: '没有楼盘', beside: false })
  expect(page.text().trim()).toBe(alone)
  props.beside = true
  await page.settle()
  expect(page.text().trim()).toBe(besides)
})
