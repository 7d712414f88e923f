/*
 * Opens each built route with seven kinds of answer in turn and expects nothing on the console,
 * neither errors nor warnings.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { builtRoutes } from './pages'
import { openPage } from './testing/page'
import { errorPage, noNetwork, phone } from './testing/phone'

afterEach(() => vi.restoreAllMocks())

const answers = {
  'no answer': noNetwork,
  'an error page': errorPage,
  'an empty record': {},
  'an empty list': [],
  'empty rows': { status: 'success', list: [{}, {}], total_page: 1 },
  'nothing': null,
  'a refusal': { status: 'error', message: '请稍后再试' },
}

test.each(builtRoutes)('%s bears whatever the portal answers', async route => {
  localStorage.loginUser = JSON.stringify({ uid: 1, user_group: 3, phone: '13800000001' })
  const complaints = vi.spyOn(console, 'error').mockReturnValue()
  const warnings = vi.spyOn(console, 'warn').mockReturnValue()
  for (const [kind, reply] of Object.entries(answers)) {
    // Whatever request is looked up gets the same reply, so the test needn't know what a page asks
    // for.
    phone.replies = new Proxy({}, { get: () => reply })
    const page = await openPage(`/${route}?id=1&hid=1&url=a`)
    await page.settle(10_000)
    // The spies gather calls over the whole loop, but the first complaint ends the test, and
    // `kind` names the answer being tried.
    expect([...complaints.mock.calls, ...warnings.mock.calls].map(String), kind).toEqual([])
  }
})
