import { afterEach, expect, test, vi } from 'vitest'
import { builtRoutes } from '@/pageFiles'
import { openPage, settle } from '../page'
import { errorPage, noNetwork, ownPages, phone, silence } from '../phone'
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
}
