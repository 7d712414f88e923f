/*
 * Plays out who gets the back key, and what is inert, when layers, questions and pages overlap.
 * The tests open a page, change its state or push another page, press back, and compare state,
 * address or `inert` elements. Settling in between matters for layers: `useCover` covers the page
 * and registers for the back key only once the layer has been drawn.
 */
import { expect, test, vi } from 'vitest'
import { h, reactive } from 'vue'
import FilterBar from '@/components/filter/FilterBar.vue'
import PagePanel from '@/components/PagePanel.vue'
import PopupLayer from '@/components/PopupLayer.vue'
import { locationBacks } from '@/common/navigation'
import { openFromOutside } from '@/frame/outside'
import { push } from '@/frame/stack'
import { openWith } from '@/testing/page'
import { ownPages } from '@/testing/phone'
import { onBackPress } from './pageEvents'
import { useFilter } from './useFilter'

/**
 * `importActual` gives the real dialog even where the module is mocked, so a question takes its
 * turn among the layers.
 */
const { showModal } = await vi.importActual<typeof import('@/platform/dialog')>('@/platform/dialog')

test('the back key closes what has opened last, wherever it stands; then it is for the page', async () => {
  const tab = { text: '区域', chosen: false, panel: { render: () => h('p', '望江') }, request: () => ({}), clear: () => {} }
  const { page, made } = await openWith(
    () => {
      const state = reactive({ popup: false, panel: false })
      return { state, filter: useFilter({ tab }) }
    },
    {
      view: ({ state, filter }) => [
        h(PagePanel, { show: state.panel, title: '选择', onClose: () => (state.panel = false) }, () => h(FilterBar, { filter })),
        h(PopupLayer, { show: state.popup, label: '说明', onClose: () => (state.popup = false) }, () => '说明'),
      ],
    },
  )
  const { state, filter } = made
  ownPages.set('pages/index/index', { render: () => h('p', '首页') })
  // The popup comes last in the view but opens first. Settling after each change registers the
  // layers one by one, so the order of opening is tested, not that of drawing.
  state.popup = true
  await page.settle()
  state.panel = true
  await page.settle()
  await page.tap('区域')
  const open = () => [filter.open && '筛选', state.panel && '选择', state.popup && '说明'].filter(Boolean)
  const seen = []
  for (let press = 0; press < 4; press++) {
    // What is open is noted before the press, so the fourth entry is empty: three presses close
    // layers and the fourth leaves the page.
    seen.push(open())
    await page.back()
  }
  expect([...seen, page.address()]).toEqual([['筛选', '选择', '说明'], ['选择', '说明'], ['说明'], [], '/pages/index/index'])
})

/** A page with a sheet, and another page to go to. */
async function openWithSheet() {
  ownPages.set('pagesD/index/topic_detail', { render: () => h('p', '话题详情') })
  const opened = await openWith(() => reactive({ sheet: false }), {
    view: state => [h('p', { class: 'below' }), h(PopupLayer, { show: state.sheet, label: '分享', onClose: () => (state.sheet = false) }, () => '分享')],
  })
  const outOfReach = () => [...document.querySelectorAll('[inert]')].map(({ className }) => className).filter(Boolean)
  return { ...opened, outOfReach }
}

test('a sheet that opens on a covered page is in nobody\'s way until that page is in front', async () => {
  const { page, made: state, outOfReach } = await openWithSheet()
  push('/pagesD/index/topic_detail')
  // The other page is in front already, so the sheet is drawn on a covered page and must not make
  // anything inert yet.
  state.sheet = true
  await page.settle(1000)
  expect(outOfReach()).toEqual([])
  await page.back()
  await page.settle(1000)
  expect([outOfReach(), state.sheet]).toEqual([['below'], true])
})

test('a question over a sheet can be answered, and is what the back key closes, also when the sheet has opened later', async () => {
  const { page, made: state, outOfReach } = await openWithSheet()
  const question = showModal({ content: '登录?' })
  state.sheet = true
  await page.settle(1000)
  // The question holds the whole stack; the sheet's own cover shows up only after the answer.
  expect(outOfReach()).toEqual(['page-stack'])
  await page.back()
  expect([await question, state.sheet]).toEqual([false, true])
  await page.settle(1000)
  expect(outOfReach()).toEqual(['below'])
})

test('a question closes for a page that opens from outside, and a no that leads back waits for its own page', async () => {
  const { page } = await openWithSheet()
  // A no, which the page from outside also brings about, asks to go back. That must not take away
  // the new page, and takes effect once the user has returned from it.
  const question = showModal({ content: '登录?' }).then(yes => yes || locationBacks())
  openFromOutside(() => push('/pagesD/index/topic_detail'))
  await question
  await page.settle(1000)
  expect(page.address()).toBe('/pagesD/index/topic_detail')
  await page.back()
  expect(page.address()).toBe('/pages/index/index')
})

test('what is no layer ends in that order, too', async () => {
  const { page, made: open } = await openWith(() => {
    const open = reactive({ tools: false, card: false })
    onBackPress(() => open.tools, () => (open.tools = false))
    onBackPress(() => open.card, () => (open.card = false))
    return open
  })
  open.card = true
  // Set after `card` though registered before it, `tools` is expected to go first.
  open.tools = true
  await page.back()
  expect(open).toEqual({ tools: false, card: true })
  await page.back()
  expect(open).toEqual({ tools: false, card: false })
})
