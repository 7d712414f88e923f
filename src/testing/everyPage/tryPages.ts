import { afterEach, expect, test, vi } from 'vitest'
import { builtRoutes } from '@/pageFiles'
import { closePages, openPage, settle } from '../page'
import { errorPage, noNetwork, ownPages, phone, resetPhone, silence } from '../phone'
import { callPortal } from '../portal'
import { users } from '../../../portal/city/users'
import { examples, visitors } from '../../../tests/examples'
import { pressBackKey } from '@/common/navigation'
import { isTabRoute, topPage } from '@/frame/stack'

const HOME = 'pages/index/index'

const answers = {
  'no network': noNetwork,
  'an error page': errorPage,
  'an empty record': {},
  'an empty list': [],
  'empty rows': { status: 'success', list: [{}, {}], total_page: 1 },
  nothing: null,
  'a refusal': { status: 'error', message: '请稍后再试' },
  'no answer': silence,
}

/** How many files share the pages, so that as many workers try them at the same time. */
const PARTS = 6

/** They give way to the next page when nothing comes. */
const passing = ['pages/index/startup', 'pages/index/startad']

/**
 * Opens a page with what the trial city has for it, on a line that loses every request for a while, or none, and tells how much
 * there is to read in the end.
 */
async function readOnLine(route: string, { isCut }: { isCut: boolean }) {
  localStorage.clear()
  resetPhone()
  const { id: uid, group: user_group, phone: number } = users.must(visitors[route] ?? 1)
  localStorage.loginUser = JSON.stringify({ uid, user_group, phone: number })
  callPortal(() => (isCut ? { lost: 'request' } : {}))
  await openPage(`/${route}?${examples[route] ?? ''}`)
  await settle(5000)
  isCut = false
  window.dispatchEvent(new Event('online'))
  await settle(30_000)
  // A script of the portal that nobody has needed before comes a turn later.
  await settle(5000)
  let count = 0
  for (const page of document.querySelectorAll(`.page[data-route="${route}"]`)) {
    const texts = document.createTreeWalker(page, NodeFilter.SHOW_TEXT)
    while (texts.nextNode()) if (texts.currentNode.textContent?.trim()) count++
  }
  closePages()
  await settle()
  return count
}

/** Opens every page of a part with whatever a portal may answer. */
export function tryPages(part: number) {
  const routes = builtRoutes.filter((_, index) => index % PARTS === part % PARTS)
  afterEach(() => vi.restoreAllMocks())

  test.each(routes)('%s bears whatever the portal answers', async route => {
    localStorage.loginUser = JSON.stringify({ uid: 1, user_group: 3, phone: '13800000001' })
    const complaints = vi.spyOn(console, 'error').mockReturnValue()
    const warnings = vi.spyOn(console, 'warn').mockReturnValue()
    for (const [kind, reply] of Object.entries(answers)) {
      phone.replies = new Proxy({}, { get: () => reply })
      const page = await openPage(`/${route}?id=1&hid=1&url=a`)
      await page.settle(10_000)
      expect([...complaints.mock.calls, ...warnings.mock.calls].map(String), kind).toEqual([])
    }
    // A page that waits for good can be left, once the sheet that it may have opened has slid away.
    ownPages.set(HOME, { render: () => '' })
    for (let press = 0; press < 3; press++) {
      pressBackKey()
      await settle(1000)
    }
    expect(topPage()?.route).toBe(isTabRoute(route) ? route : HOME)
  })

  test.each(routes.filter(route => !passing.includes(route)))('%s is whole again once the line is back', async route => {
    vi.spyOn(console, 'error').mockReturnValue()
    vi.spyOn(console, 'warn').mockReturnValue()
    const healed = await readOnLine(route, { isCut: true })
    // What changes by itself may read a word shorter.
    expect(healed + 1).toBeGreaterThanOrEqual(await readOnLine(route, { isCut: false }))
  })
}
