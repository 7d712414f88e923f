/*
 * Mounts the popups alone, hands them a first reply and moves the time on by hand to see which
 * popup shows at which moment. The tests start with `open`, which mounts with the default reply
 * and then puts in the one under test; `answer` and `pull` send later ones. The last test covers
 * the version check, which goes by the installed version and not by the reply.
 */
import { expect, test } from 'vitest'
import { packageInfo } from '@/platform/device'
import { ownPages, phone } from '@/testing/phone'
import { openWidget } from '@/testing/widget'
import Popups from './Popups.vue'
import { popups } from './Popups/shape'

const ad = { ...popups.fullscreen, img: '/ad.svg', btn: '跳过', delay: 3, url: '/pagesB/index/house_detail?hid=3' }
const redEnve = { ...popups.redEnve, open: true, opentit: '整点红包' }
const house = { ...popups.recomendHousePop, open: true, name: '听澜府', button: '领取优惠', dataobjmsg: '领取优惠' }
/**
 * `close` is in seconds while `settle` takes milliseconds, so `floatAd(4)` has to be gone after
 * 4000.
 */
const floatAd = (close: number) => ({ ...popups.floatAd, show: true, close, img: '/float.svg' })

/** The home before its first answer, and then with it. */
async function open(reply: object) {
  const { page, props } = await openWidget(Popups, { reply: popups, pulled: false })
  const answer = async (next: object) => {
    // Popups that the next answer doesn't name fall back to their defaults, so nothing carries
    // over from the answer before.
    props.reply = { ...popups, ...next }
    await page.settle()
  }
  await answer(reply)
  // `pulled` is set before the reply changes, so the component already knows of the pull-down when
  // the new reply arrives.
  return { page, answer, pull: (next: object) => ((props.pulled = true), answer(next)) }
}

test('the full-screen ad counts down and never comes back; the envelope shows once it has gone', async () => {
  const { page, pull } = await open({ fullscreen: ad, redEnve })
  const seen: (string | undefined)[] = []
  // The text is read at 0, 1000, 2000 and 3000 ms. The last wait ends at 3499, where the envelope
  // must still be hidden; one more millisecond makes 3500, and the ad has gone. So a `delay` of 3
  // keeps it for half a second longer, with the count resting at 1.
  for (let second = 0; second < 4; second++) {
    seen.push(page.text().match(/跳过 \d/)?.[0])
    await page.settle(second === 3 ? 499 : 1000)
  }
  expect(seen).toEqual(['跳过 3', '跳过 2', '跳过 1', '跳过 1'])
  expect(page.find('整点红包')).toBeNull()
  await page.settle(1)
  expect([page.find('跳过'), page.find('整点红包')]).toEqual([null, expect.anything()])
  await pull({ fullscreen: ad })
  expect(page.find('跳过')).toBeNull()
})

test('a touch of the full-screen ad closes it and opens its page', async () => {
  ownPages.set('pagesB/index/house_detail', { render: () => '楼盘' })
  const { page } = await open({ fullscreen: ad })
  await page.tap('查看广告')
  expect(page.address()).toBe(ad.url)
})

// The number is the wait in milliseconds until the envelope opens: 0 means at once, undefined
// never.
test.each([
  ['at once without a floating ad', { redEnve }, 0],
  ['when the floating ad closes itself', { redEnve, floatAd: floatAd(4) }, 4000],
  ['never beside a floating ad that stays', { redEnve, floatAd: floatAd(0) }, undefined],
  ['never without an offer', {}, undefined],
])('the red envelope opens %s', async (_, reply, ms) => {
  const { page } = await open(reply)
  if (ms) {
    await page.settle(ms - 1)
    expect([page.find('整点红包'), page.find('.floating-picture')]).toEqual([null, expect.anything()])
    await page.settle(1)
    expect(page.find('.floating-picture')).toBeNull()
  }
  if (ms === undefined) await page.settle(60_000)
  expect(Boolean(page.find('整点红包'))).toBe(ms !== undefined)
})

test('after a pull-down the envelope stays closed, and the recommended project comes again', async () => {
  const { page, pull } = await open({ recomendHousePop: house })
  await page.tap('关闭')
  await page.settle(300)
  expect(page.find('听澜府')).toBeNull()
  await pull({ recomendHousePop: house, redEnve })
  expect([page.find('整点红包'), page.find('听澜府')]).toEqual([null, expect.anything()])
})

test('a touch of the recommended project\'s button sends the interest and closes the card', async () => {
  phone.number = '13800000001'
  phone.replies['/userCollect.php userSave'] = { status: 'success', message: '报名成功' }
  const { page } = await open({ recomendHousePop: house })
  await page.tap('领取优惠')
  await page.settle(300)
  expect(page.asked('/userCollect.php userSave')).toMatchObject([{ phone: '13800000001', objname: '听澜府', objval: '0' }])
  expect([page.toasts(), page.find('听澜府')]).toEqual([['报名成功'], null])
})

// A lower-case "beta" or "rc" in the version keeps the question from being asked, but "Beta"
// doesn't. It comes 2000 ms after the start, hence the looks at 1999 and 2000.
test.each([['5.50.20', 1], ['5.51.0-beta2', 0], ['5.51.0rc', 0], ['5.51.0Beta', 1]])('version %s asks for a newer one %i times', async (version, times) => {
  const installed = packageInfo.version
  packageInfo.version = version
  const { page } = await open({})
  await page.settle(1999)
  expect(page.asked('/update.php')).toHaveLength(0)
  await page.settle(1)
  // Put back before the last check, so that a failure there doesn't leave the version changed for
  // later tests.
  packageInfo.version = installed
  expect(page.asked('/update.php')).toHaveLength(times)
})
