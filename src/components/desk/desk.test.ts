/*
 * Runs the same checks on two desks where a user handles homes in batches: choose a kind from the
 * menu, tick homes, confirm in the bar at the foot. They follow what is sent, which boxes and
 * ticks remain, and how often the list is asked. `open` loads a desk with replies that fit either
 * one and adds helpers that read the page anew at each call. What differs between the desks, such
 * as `ptype` and the durations of messages, is in `desks`.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { push } from '@/frame/stack'
import { network } from '@/platform/http'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

// `void` keeps the hook from returning the assigned string.
beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 2, user_group: 5 })))

const option = (name: string, value: number) => ({ name, value })
/** Both desks, and for how long the outcome of a batch can be read there, and that the quota hasn't come. */
const desks = [
  { route: 'esf_manage', ptype: 0, list: '/esf_manage.php house', success: 2500, refusal: 4500, failed: 2500, quota: 2500 },
  { route: 'cz_manage', ptype: 1, list: '/esf_manage.php cz_house', success: 3500, refusal: 6000, failed: 3500, quota: 1500 },
]
type Desk = (typeof desks)[number]

/**
 * Status 1 is the one that can be refreshed, so 甲 and 丙 qualify, while 乙 and 丁 with 2 and 3 are
 * there to be refused.
 */
const homes = [{ id: 11, status: 1, title: '甲' }, { id: 12, status: 2, title: '乙' }, { id: 13, status: 1, title: '丙' }, { id: 14, status: 3, title: '丁' }]
const filters = [option('不限', 0), option('一个', 5)]

/**
 * The base replies for both desks are given whichever is opened, and `replies` comes last so that
 * a test can override them. A `day_order_refresh` above 0 keeps 批量预约 in the menu.
 */
async function open({ route, list }: Desk, replies: typeof phone.replies = {}) {
  const page = await openPage(`/pagesG/my/${route}`, {
    '/esf_manage.php base': { tab: [{ name: '全部', value: 0, checked: true }, { name: '已上架', value: 1 }], filter: [{ name: '条件', value: 'f1', data: filters }] },
    '/esf_manage.php cz_base': { status_group: filters, create_group: filters, refresh_group: filters },
    [list]: { list: homes, total_page: 1 },
    '/user.php my_esf_auth': { name: '权限', day_order_refresh: 3, total_pub: 90 },
    ...replies,
  })
  // A function, because the boxes come and go with a batch and a list taken earlier would be out
  // of date.
  const boxes = () => page.all('.tick-row [role="checkbox"]')
  const entries = () => page.all('[role="menuitem"]').map(({ textContent }) => textContent?.trim())
  return {
    ...page,
    boxes,
    entries,
    // The labels come in the order of the page, not in that of the touches.
    ticked: () => page.all('.tick-row [aria-checked="true"]').map(box => box.getAttribute('aria-label')),
    /** "全选" has its mark. */
    all: () => page.all('.bottom-bar [aria-checked="true"]').length === 1,
    /** Begins a batch and ticks the homes at these places. */
    async begin(kind: string, ...places: number[]) {
      await page.tap('[aria-label="批量操作"]')
      // A touch comes later than what it touches.
      await page.settle(1)
      // The entry is looked up by its whole text, because its place can shift: the menu is one
      // entry shorter without scheduled refreshes.
      await page.tap(page.all('[role="menuitem"]')[entries().indexOf(kind)]!)
      for (const place of places) await page.tap(boxes()[place]!)
    },
    confirm: () => page.tap('.bottom-bar .first'),
  }
}

type Open = Awaited<ReturnType<typeof open>>

describe.each(desks)('the desk $route', desk => {
  const takeDown = '/esf.php patchUnder'

  // `left` is what remains afterwards: the `ids` sent, the message `told` with its duration,
  // whether the batch `goesOn`, and how often the list was `asked`, counting the request at the
  // opening. So 2 means that the homes were fetched again, as after a success, a search or a
  // change elsewhere, but not after a refusal.
  test.each<[way: string, end: (page: Open) => unknown, left: { replies?: object; ids?: string; told?: [string, number]; goesOn?: boolean; asked?: number }]>([
    ['a success', page => page.confirm(), { replies: { [takeDown]: { status: 'success', message: '已下架2套' } }, ids: '11,12', told: ['已下架2套', desk.success], asked: 2 }],
    ['a refusal', page => page.confirm(), { replies: { [takeDown]: { status: 'error', message: '还在审核' } }, ids: '11,12', told: ['还在审核', desk.refusal] }],
    ['no answer, which leaves its ticks', page => page.confirm(), { replies: { [takeDown]: noNetwork }, ids: '11,12', told: ['系统错误,请稍后重试', desk.failed], goesOn: true }],
    ['the question answered with no', page => ((phone.confirms = false), page.confirm()), {}],
    ['its own button', page => page.tap('放弃操作'), {}],
    ['the back key', page => page.back(), {}],
    ['an open filter', page => page.tap('.filter-bar button'), {}],
    ['the quota', page => page.tap('发布权限'), {}],
    ['a search', page => page.type('请输入关键字', '江').then(() => page.enter('请输入关键字')), { asked: 2 }],
    ['a change elsewhere', page => (appEvents.emit('esf_update', { refresh: true, type: desk.ptype }), page.settle()), { asked: 2 }],
  ])('ends a batch by %s', async (_, end, { replies, ids, told, goesOn = false, asked = 1 }) => {
    const page = await open(desk, replies as typeof phone.replies)
    // 乙 is ticked before 甲, yet the ids go out as 11,12, in the order of the list.
    await page.begin('批量下架', 1, 0)
    expect(page.ticked()).toEqual(['甲', '乙'])
    await end(page)
    // A row without `ids` expects that nothing was sent.
    expect(page.asked(takeDown).map(({ ids, ptype }) => [ids, ptype])).toEqual(ids ? [[ids, String(desk.ptype)]] : [])
    expect([page.boxes().length > 0, page.ticked().length, page.asked(desk.list).length]).toEqual([goesOn, goesOn ? 2 : 0, asked])
    expect(page.address()).toContain(desk.route)
    if (!told) return
    const [message, ms] = told
    // The message must still be there 1 ms before its time is up and be gone 499 ms after it: for
    // 2500 ms these moments are 2499 and 2999.
    await page.settle(ms - 1)
    expect(page.text()).toContain(message)
    await page.settle(500)
    expect(page.text()).not.toContain(message)
  })

  test.each([
    ['批量上架', ['甲', '乙', '丙', '丁'], '请选择房源进行操作!'],
    ['批量刷新', ['甲', '丙'], '请选择已上架的房源进行操作!'],
    ['批量删除', ['甲', '乙', '丙', '丁'], '请选择房源进行操作!'],
  ])('lets %s take %j', async (kind, all, nothing) => {
    const page = await open(desk)
    await page.begin(kind)
    await page.confirm()
    // With nothing ticked there is a toast, and the user isn't asked to confirm.
    expect([page.toasts().at(-1), phone.questions]).toEqual([nothing, []])
    for (const box of page.boxes()) await page.tap(box)
    expect([page.ticked(), page.all()]).toEqual([all, true])
    // `slice(1)` passes over the toast about the empty batch. A refresh accepts 2 of the 4 homes,
    // so 2 refusals follow; the other kinds accept 4 and give none.
    expect(page.toasts().slice(1)).toEqual(Array(4 - all.length).fill('该房源未上架,不能进行此操作!'))
    // 全选 already has its mark here, so the first touch clears the ticks and the second sets those
    // that this kind allows.
    await page.tap('全选')
    expect(page.ticked()).toEqual([])
    await page.tap('全选')
    expect(page.ticked()).toEqual(all)
    // Another kind begins without ticks, since it may refuse what the one before allowed.
    await page.begin('批量下架')
    expect(page.ticked()).toEqual([])
  })

  test('a home that moves up while somebody scrolls comes once', async () => {
    // 乙 is on both pages, as when a home moves between two requests. 2 + 3 homes arrive, but four
    // may be listed.
    const page = await open(desk, { [desk.list]: ({ p }: { p: string }) => ({ list: p === '1' ? homes.slice(0, 2) : homes.slice(1), total_page: 2 }) })
    await page.scrollToBottom()
    await page.begin('批量下架')
    await page.tap('全选')
    expect(page.ticked()).toEqual(['甲', '乙', '丙', '丁'])
  })

  test('a further page takes the mark off "全选", and without a home on the shelf there is nothing to refresh', async () => {
    // 甲 is alone on the first page, so one tick is all there is. 戊 on the second page could be
    // refreshed too but isn't ticked, so the mark goes while 甲 keeps its tick.
    const page = await open(desk, { [desk.list]: ({ p }: { p: string }) => ({ list: p === '1' ? homes.slice(0, 1) : [{ id: 15, status: 1, title: '戊' }], total_page: 2 }) })
    await page.begin('批量刷新', 0)
    expect(page.all()).toBe(true)
    await page.scrollToBottom()
    expect([page.ticked(), page.all()]).toEqual([['甲'], false])

    // 乙 has status 2, so 全选 finds nothing to tick, says so and gets no mark.
    const other = await open(desk, { [desk.list]: { list: [homes[1]], total_page: 1 } })
    await other.begin('批量刷新')
    await other.tap('全选')
    expect([other.toasts(), other.all()]).toEqual([['没有可操作的房源!'], false])
  })

  test('hands the homes over to the form for scheduled refreshes, as long as the quota knows of them', async () => {
    const page = await open(desk)
    await page.begin('批量预约', 2, 0)
    await page.confirm()
    // This kind opens a form in place of a question. The ids follow the list again, although 丙 was
    // ticked first.
    expect([page.address(), phone.questions]).toEqual([`/pagesG/my/esf_order_refresh?ptype=${desk.ptype}&ids=11,13`, []])
    await page.back()
    expect(page.boxes()).toEqual([])

    // With a quota of 0 the menu lacks 批量预约 and keeps its other four entries.
    const poor = await open(desk, { '/user.php my_esf_auth': { day_order_refresh: 0 } })
    await poor.tap('[aria-label="批量操作"]')
    expect(poor.entries()).toEqual(['批量上架', '批量下架', '批量刷新', '批量删除'])
  })

  test('asks for its homes again when it comes to the front after one may have been paid to the top', async () => {
    const page = await open(desk)
    // Covers the desk with another page and comes back. `before` is taken after the event, so the
    // difference counts what the return asks for, not what the event itself might have caused.
    const visit = async (type?: number) => {
      push('/pagesF/my/setting')
      await page.settle()
      if (type !== undefined) appEvents.emit('listing_top', { refresh: true, type })
      await page.settle()
      const before = page.asked(desk.list).length
      await page.back()
      return page.asked(desk.list).length - before
    }
    // The visits are one without an event, one with the type of the other desk (1 - 0 = 1), one
    // with its own, and again one without. Only the third asks, and the last 0 shows that an event
    // is used up by one return.
    expect([await visit(), await visit(1 - desk.ptype), await visit(desk.ptype), await visit()]).toEqual([0, 0, 1, 0])
  })

  test('homes that come only with the line leave what is ticked by then', async () => {
    const page = await open(desk)
    push('/pagesF/my/setting')
    await page.settle()
    appEvents.emit('listing_top', { refresh: true, type: desk.ptype })
    // The network fails before the return, so the new list can't come until `network` reports the
    // line back, and by then a batch has begun.
    phone.replies[desk.list] = noNetwork
    await page.back()
    await page.begin('批量下架', 0)
    phone.replies[desk.list] = { list: homes.slice(0, 3), total_page: 1 }
    network.emit('back')
    await page.settle()
    // Three boxes in place of four prove that the new list has arrived, and 甲 is still ticked in
    // it.
    expect([page.boxes().length, page.ticked()]).toEqual([3, ['甲']])
  })

  test('tells the quota anew whenever it is looked at, and offers to ask again', async () => {
    const page = await open(desk, { '/user.php my_esf_auth': noNetwork })
    expect(page.phone.toasts).toEqual([{ message: '出现错误,请稍后重试!', icon: 'none', duration: desk.quota }])
    // Looked at while there is still no answer, so that it offers 重新加载; the reply changes only
    // afterwards.
    await page.tap('发布权限')
    phone.replies['/user.php my_esf_auth'] = { name: '权限', day_refresh: 30, sy_refresh_count: 12 }
    await page.tap('重新加载')
    // 30 comes from `day_refresh` and 12 from `sy_refresh_count`.
    expect(page.text()).toContain('30(今日剩余12次)')
  })
})
