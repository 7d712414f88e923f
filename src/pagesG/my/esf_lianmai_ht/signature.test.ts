/*
 * Tests how a contract gets its signature: drawn on a pad, sent as a picture, and shown beside the
 * contract's other data. The canvas is replaced by stubs that note where lines end and give a
 * picture at once, so the tests can compare requests, messages and the picture shown.
 * `openContract` opens the page with a chosen answer to the signature and brings the finger along.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const before = 'https://portal.example/before.png'
const contract = { status: 'success', data: { info: { howner_name: '陈思远', howner_sign: before, worker_name: '蔡俊杰', is_howner: true } } }
/**
 * Where lines ended, across all tests of the file; a test looks at the last ones.
 */
const ends: number[] = []
const pen = { beginPath() {}, moveTo() {}, lineTo: (x: number) => void ends.push(x), stroke() {}, clearRect() {} }
const pad = { width: 350 }
// A getter reads the width at each access, so a test can turn the phone while the pad is open.
Object.defineProperty(HTMLCanvasElement.prototype, 'clientWidth', { get: () => pad.width })

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 2, user_group: 5 })
  Object.assign(HTMLCanvasElement.prototype, { getContext: () => pen, toBlob: (made: (picture: Blob) => void) => made(new Blob(['line'])), setPointerCapture() {} })
})

async function openContract(reply: unknown) {
  const page = await openPage('/pagesG/my/esf_lianmai_ht?id=5', { '/esf_lianmai.php contract': contract, '/esf_lianmai.php sign_save': reply })
  return {
    ...page,
    /** A finger on the pad, which moves so far. */
    draw(...way: number[]) {
      // The finger goes down at 0 and then moves: `draw(40, 120)` is one `pointerdown` at 0 and a
      // `pointermove` each at 40 and 120.
      for (const [place, x] of [0, ...way].entries()) {
        const event = new PointerEvent(place ? 'pointermove' : 'pointerdown', { bubbles: true, isPrimary: true, pointerId: 1 })
        // The event's constructor takes no offsets, so they are defined on the finished event.
        page.find('[role=dialog] [aria-label=签名]')?.dispatchEvent(Object.defineProperties(event, { offsetX: { value: x }, offsetY: { value: 60 } }))
      }
      page.find('[role=dialog] [aria-label=签名]')?.dispatchEvent(new PointerEvent('pointerup', { bubbles: true, isPrimary: true, pointerId: 1 }))
    },
    sent: () => page.asked('/esf_lianmai.php sign_save').length,
    picture: () => page.find('[alt=盘方签名]')?.getAttribute('src') ?? '',
  }
}

test.each<[what: string, reply: unknown, told: string]>([
  ['refused', { status: 'error', message: '合作已结束' }, '合作已结束'],
  ['lost', noNetwork, '系统错误,请稍后重试'],
])('a signature that is %s doesn\'t stay', async (_, reply, told) => {
  const page = await openContract(reply)
  await page.tap('在线签名')
  page.draw(40, 120)
  await page.tap('完成签名')
  await page.settle(300)
  expect([page.sent(), page.toasts()]).toEqual([1, [told]])
  expect(page.find('[role=dialog]')).toBeNull()
  // The contract's reply still has the old picture, so the new one mustn't be left standing.
  expect(page.picture()).toBe(before)
  expect(page.text()).toContain('在线签名')
})

test('a mere tap signs nothing, nor does a line that was wiped off or drawn before the pad was closed', async () => {
  const page = await openContract({ status: 'success', message: '签名成功' })
  await page.tap('在线签名')
  // Two points of movement are too few for a line.
  page.draw(1, 2)
  await page.tap('完成签名')
  page.draw(40, 120)
  await page.tap('重签')
  await page.tap('完成签名')
  page.draw(40, 120)
  await page.tap('关闭')
  await page.settle(300)
  await page.tap('在线签名')
  await page.tap('完成签名')
  // Each of the three attempts ends in the same message, and no request is made.
  expect([page.sent(), page.toasts(), page.picture()]).toEqual([0, Array(3).fill('请先完成签名!'), before])
})

test('while a signature is on its way there is no pad for a second one', async () => {
  // An answer that never comes keeps the signature on its way until the test ends.
  const page = await openContract(() => new Promise(() => {}))
  await page.tap('在线签名')
  page.draw(40, 120)
  // The button is kept, so the second touch reaches the same element even if the pad has gone by
  // then.
  const done = page.find('完成签名')!
  await page.tap(done)
  await page.tap(done)
  await page.settle(300)
  await page.tap('重新签名')
  expect([page.sent(), page.find('[role=dialog]')]).toEqual([1, null])
})

test('the ink follows the finger also on a phone that has been turned', async () => {
  const page = await openContract({ status: 'success' })
  await page.tap('在线签名')
  // The width doubles after the pad has been opened; the ink must still end where the finger does,
  // at 350 and 700.
  pad.width = 700
  page.draw(350, 700)
  // The width is shared by the tests of this file, so it is put back.
  pad.width = 350
  expect(ends.slice(-2)).toEqual([350, 700])
})

test.each([
  ['is taken', { status: 'success', message: '签名成功' }, '签名成功', '重新签名'],
  ['arrives, though its answer gets lost,', noNetwork, '系统错误,请稍后重试', '在线签名'],
])('a signature that %s stands beside the one that the other side has made meanwhile', async (_, reply, told, button) => {
  const page = await openContract(reply)
  const [arrived, other] = ['https://portal.example/arrived.png', 'https://portal.example/other.png']
  // Set once the page is open, so the new pictures can only come from asking for the contract
  // again.
  phone.replies['/esf_lianmai.php contract'] = { status: 'success', data: { info: { ...contract.data.info, howner_sign: arrived, worker_sign: other } } }
  await page.tap('在线签名')
  page.draw(40, 120)
  await page.tap('完成签名')
  await page.settle(300)
  expect([page.sent(), page.toasts(), page.find('[role=dialog]')]).toEqual([1, [told], null])
  expect([page.picture(), page.find('[alt=客方签名]')?.getAttribute('src')]).toEqual([arrived, other])
  // The button tells the two cases apart: the picture is there in both, but 重新签名 is offered only
  // after an answer of success.
  expect(page.text()).toContain(button)
})
