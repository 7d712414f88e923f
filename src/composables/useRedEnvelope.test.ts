/*
 * Follows a red envelope from its offer to the results page, with the real component drawn so that
 * taps go through its buttons. Three kinds of claim run through the tests: a stay, which counts
 * seconds first, a review, which opens at once, and the home, which opens by hand. The tests let
 * time pass with `page.settle()`, and the results hang on how that time meets the one-second
 * ticks, the half second of rest after a scroll and the delays after a claim.
 */
import { h } from 'vue'
import { beforeEach, expect, test } from 'vitest'
import RedEnvelope from '@/components/RedEnvelope.vue'
import { push } from '@/frame/stack'
import { openWith } from '@/testing/page'
import { late, noNetwork, ownPages, phone } from '@/testing/phone'
import { redEnves, useRedEnvelope, type EnvelopeClaim, type EnvelopeOptions } from './useRedEnvelope'

const ADDRESS = '/pagesD/index/news_detail?id=7'
const article: EnvelopeClaim = { gettype: 'view', objtype: 'news', objval: 7 }
const home: EnvelopeClaim = { gettype: 'onhour', objtype: 'index', objval: 'index' }
const review: EnvelopeClaim = { gettype: 'comment', objtype: 'house', objval: 3, activity: 'may' }
/**
 * A new object for each call, because closing an envelope writes `open: false` into the very
 * object that was offered. Handing out `redEnves` itself would let one test spoil the next.
 */
const offered = (second = 0) => ({ ...redEnves, open: true, second, fixtext: '阅读领红包' })

const open = async (claim: EnvelopeClaim, options: EnvelopeOptions = {}) => {
  const { page, made: envelope } = await openWith(() => useRedEnvelope(() => claim, options), {
    view: envelope => h(RedEnvelope, { envelope }),
    address: ADDRESS,
  })
  return { page, envelope }
}

/** Scrolls without a rest. */
async function scrollFor(page: Awaited<ReturnType<typeof open>>['page'], ms: number) {
  // Steps of 100 ms stay well below the 500 ms after which the page counts as resting, so no tick
  // in between finds it still.
  for (let passed = 0; passed < ms; passed += 100) {
    await page.scroll(passed)
    await page.settle(100)
  }
}

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  // A claim or a touch leads to these two routes, so they need a page to land on; each just shows
  // its own name.
  for (const route of ['pagesF/my/login', 'pagesA/index/enve_results']) ownPages.set(route, { render: () => route })
})

test('counts the seconds in which the page is scrolled, then opens', async () => {
  const { page, envelope } = await open(article)
  envelope.offer(offered(10))
  // Nobody has scrolled yet, so counting hasn't begun and all 10 seconds remain.
  await page.settle(5000)
  expect(page.text()).toContain('10s')
  await scrollFor(page, 3000)
  // Three seconds of scrolling took 10 down to 7. Half a second after the last scroll the page
  // rests, and the ticks of the next 20 seconds take nothing.
  await page.settle(20_000)
  expect(page.text()).toContain('7s')

  await scrollFor(page, 7000)
  // Reaching 0 doesn't open the envelope yet: the tick after it finds 0 and opens, hence one more
  // second below.
  expect([page.text().includes('0s'), envelope.at]).toEqual([true, 'counting'])
  await page.settle(1000)
  expect(envelope.at).toBe('popup')
  await page.tap('关闭')
  expect([envelope.at, page.text()]).toEqual(['over', ''])
})

// A stay of 0 seconds still shows its envelope, which waits for `open()`, whereas one that isn't
// offered shows nothing, even with seconds to count.
test.each([
  ['no seconds', offered(0), '0s'],
  ['no offer', { ...redEnves, second: 1 }, ''],
])('%s: never opens by itself', async (_, offer, text) => {
  const { page, envelope } = await open(article)
  envelope.offer(offer)
  await scrollFor(page, 3000)
  expect([page.text().slice(0, 2), envelope.at]).toEqual([text, 'idle'])
})

test('who is logged out is asked to log in, and counts nothing', async () => {
  localStorage.clear()
  const { page, envelope } = await open(article)
  envelope.offer(offered(2))
  await scrollFor(page, 5000)
  expect([page.text(), envelope.at]).toEqual(['登录阅读领红包', 'idle'])
  // A touch asks for the login, and the login page gets the full address of this one, encoded, as
  // the way back.
  await page.tap('登录')
  expect(phone.questions).toMatchObject([{ title: '提示', content: '立即登录领取随机福利?' }])
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent(ADDRESS)}`)
})

test('counts while a video plays, and anew for the next one', async () => {
  let playing = false
  const { page, envelope } = await open(article, { active: () => playing })
  envelope.offer(offered(2))
  // With `active` given, the ticks start at the offer without a scroll, but none of these five
  // counts while nothing plays.
  await page.settle(5000)
  expect(envelope.second).toBe(2)
  playing = true
  // Two ticks take 2 down to 0 and the third opens it.
  await page.settle(3000)
  expect(envelope.at).toBe('popup')
  // A new offer starts over even from an open popup: 5 less two ticks is 3.
  envelope.offer(offered(5))
  await page.settle(2000)
  expect([envelope.at, envelope.second]).toEqual(['counting', 3])
})

test('the answer for one film\'s envelope takes nothing from the next; one that was claimed is gone for good', async () => {
  const { page, envelope } = await open(article, { active: () => true })
  const [first, second] = [offered(), offered(5)]
  const answer = late()
  phone.replies['/news.php getInterEnve'] = answer.due
  envelope.offer(first)
  envelope.open()
  await page.settle()
  await page.tap('开红包')
  // The second offer comes while the claim for the first is unanswered. The refusal then belongs
  // to an envelope that is no longer shown, so it must not start the timer that would hide this
  // one, nor disturb its count of 5 - 2 = 3.
  envelope.offer(second)
  answer({ status: 'error', message: '手慢了' })
  await page.settle(2000)
  expect([envelope.at, envelope.second]).toEqual(['counting', 3])

  envelope.open()
  await page.settle()
  await page.tap('开红包')
  answer({ status: 'success', enveid: 9 })
  await page.settle()
  // Refused, the first may be offered again; claimed, the second is marked in the page's own
  // record, so offering that record again shows nothing.
  expect([first.open, second.open]).toEqual([true, false])
})

test('a film that was opened logged out counts after the login', async () => {
  localStorage.clear()
  const { page, envelope } = await open(article, { active: () => true })
  envelope.offer(offered(5))
  push('/pagesF/my/login')
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  // Coming back shows the page again, which reads the login anew and starts the count that the
  // offer couldn't start.
  await page.back()
  await page.settle(2000)
  expect([envelope.at, envelope.second]).toEqual(['counting', 3])
})

const results = '/pagesA/index/enve_results'
// The columns after the name are the claim, the server's reply, the fields that must be sent, the
// messages with their duration in ms, and the address at the end.
test.each<[string, EnvelopeClaim, unknown, object, string[], string]>([
  ['a stay', article, { status: 'success', enveid: 9 }, { gettype: 'view', objtype: 'news', objval: '7', uid: '7', deviceid: expect.any(String) }, [], `${results}?id=9`],
  ['a review', review, { status: 'success', enveid: 9 }, { gettype: 'comment', activity: 'may' }, [], `${results}?id=9`],
  ['a visit of the home', home, { status: 'success', enveid: 9 }, { gettype: 'onhour', objtype: 'index', objval: 'index' }, [], `${results}?ly=index&id=9`],
  ['a stay, refused', article, { status: 'error', message: '领过了' }, {}, ['领过了 2000'], ADDRESS],
  ['a review, refused', review, { status: 'error', message: '领过了' }, {}, ['领过了 3000'], ADDRESS],
])('claims the envelope of %s', async (_, claim, reply, fields, told, address) => {
  phone.replies = { '/indexs.php getInterEnve': reply, '/news.php getInterEnve': reply }
  const { page, envelope } = await open(claim)
  envelope.offer(offered())
  // The review has opened by its offer already, and a second opening changes nothing; the stay of
  // 0 seconds and the home need this call.
  envelope.open()
  await page.settle()
  await page.tap('开红包')
  expect(page.asked(`${claim === home ? '/indexs.php' : '/news.php'} getInterEnve`)).toMatchObject([fields])
  // The home's claim goes out without a device id. The table can't express a field that must be
  // absent, since `toMatchObject` ignores extra ones.
  expect('deviceid' in (phone.requests.at(-1)?.fields ?? {})).toBe(claim !== home)
  expect(phone.toasts.map(({ message, duration }) => `${message} ${duration}`)).toEqual(told)
  expect(envelope.at).toBe(told.length ? 'popup' : 'over')
  // Long enough for both delays: the home moves on after 300 ms, and a refused popup stays 1500 ms
  // so that the message can be read over it.
  await page.settle(1500)
  expect([envelope.at, envelope.waits, page.address()]).toEqual(['over', false, address])
})

test('an envelope whose claim got no answer can be claimed again', async () => {
  phone.replies['/news.php getInterEnve'] = noNetwork
  const { page, envelope } = await open(review)
  envelope.offer(offered())
  await page.settle()
  await page.tap('开红包')
  expect(page.toasts()).toEqual(['网络异常,请稍后重试'])
  // Twice the time after which a refusal hides the popup. Without an answer no such timer starts,
  // so the button is still there to tap.
  await page.settle(3000)
  phone.replies['/news.php getInterEnve'] = { status: 'success', enveid: 9 }
  await page.tap('开红包')
  expect(page.address()).toBe(`${results}?id=9`)
})

test('the home asks who is logged out only at the claim, and the envelope stays', async () => {
  localStorage.clear()
  phone.confirms = false
  const { page, envelope } = await open(home)
  envelope.offer(offered())
  envelope.open()
  await page.settle()
  await page.tap('开红包')
  expect(phone.questions).toMatchObject([{ title: '提示', content: '立即登录领取福利?' }])
  // The login is checked before anything is sent, and saying no leaves the popup open for another
  // try.
  expect([envelope.at, page.asked('/indexs.php getInterEnve')]).toEqual(['popup', []])
})
