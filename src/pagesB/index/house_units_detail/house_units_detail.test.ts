/*
 * Drives the page of a floor plan through switching plans, the spoken guide, AI furnishing,
 * sign-up by code, comments and the download of drawings. `open` prepares replies that depend on
 * what is asked; a test adds fields to the plan or lays its own replies over them. Sound, file
 * saving and the one-tap number are mocked, and the tests read from `sounds`, `saveFile` and
 * `openOutside` what the client did with them. The players and the login are set anew before each
 * test, the calls of the file mocks are not.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { getStorageList } from '@/common/storage'
import { openOutside, saveFile } from '@/platform/saveFile'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'
import { fileName } from './caseFile'

/** Every player that the client has made, with what it was told to do. */
const sounds: { ready: (duration: number) => void; did: string[] }[] = []
vi.mock('@/platform/sound', async original => ({
  ...(await original<object>()),
  createSound() {
    const sound = { ready: (_: number) => {}, did: [] as string[] }
    sounds.push(sound)
    // Notes a command with its argument, as in "load /guide.mp3". Empty arguments fall away, so a
    // seek to 0 would read just "seek".
    const does = (name: string) => (what?: unknown) => void sound.did.push([name, what].filter(Boolean).join(' '))
    return {
      // Only the `ready` listener is held, so a test decides itself when a sound has loaded, by
      // calling `ready` with a length.
      on: (event: string, listener: (duration: number) => void) => event === 'ready' && (sound.ready = listener),
      load: does('load'), play: does('play'), pause: does('pause'), seek: does('seek'), release: does('release'),
    }
  },
}))
vi.mock('@/platform/saveFile', () => ({ saveFile: vi.fn(), openOutside: vi.fn() }))
// No number can be had by one tap, so the sign-up asks for a typed one and a code.
vi.mock('@/platform/oneTap', () => ({ prepareOneTap: async () => false }))

const rooms = [{ name: '2室', count: 1, val: 2 }, { name: '3室', count: 2, val: 3 }]
/**
 * Plan 11 has two rooms, 12 and 13 have three, in line with the counts in `rooms`. `num` must
 * equal a `val` there, because `usePlan` finds the room's tab by that.
 */
const plan = (id: number, more = {}) => ({
  id, hid: 101, hname: '望江云璟', title: `${id}号`, roofs: '1', roomTab: rooms, unitsArr: [{ num: id < 12 ? 2 : 3, fix: '室' }],
  unitsAll: id < 12 ? [{ id: 11, unitsText: '两居' }] : [{ id: 12, unitsText: '三居甲' }, { id: 13, unitsText: '三居乙' }], ...more,
})
const guide = { unitsAudio: { show: true, autoplay: true, url: '/guide.mp3', id: 7 } }

/**
 * A switch by rooms sends no id. `Number(undefined)` is NaN, so the reply then goes by `room`: 3
 * gives plan 12, anything else plan 11.
 */
async function open(more: object = {}, replies: typeof phone.replies = {}) {
  return openPage('/pagesB/index/house_units_detail?id=11', {
    '/house_units.php units_detail': ({ id, room }: Record<string, unknown>) => plan(Number(id) || (room === '3' ? 12 : 11), more),
    '/house_units.php comment': ({ id }: Record<string, unknown>) => [{ id: 1, content: `说${id}号` }],
    '/house.php zygwuser': { total: 1, list: [{ id: 5, uid: 6, nickname: '林雨桐', phone: '139' }] },
    ...replies,
  })
}

/**
 * The room's tab comes first, then the plan's.
 */
const marked = (page: Awaited<ReturnType<typeof open>>) => page.all('[aria-selected=true]').map(tab => tab.textContent)

beforeEach(() => {
  // Empties the array in place, since the mock keeps pushing into this same one.
  sounds.splice(0)
  localStorage.loginUser = JSON.stringify({ uid: 3, phone: '13800000001' })
})

it('another floor plan takes the place of the first, with all that belongs to it', async () => {
  const page = await open()
  expect(marked(page)).toEqual(['2室(1)', '两居'])
  await page.tap('获取最新价格变动')
  await page.type('请输入验证码', '1234')
  await page.tap('我要点评')
  // Both sheets are left open on purpose, to show that the switch closes them.
  expect(page.all('[role=dialog]')).toHaveLength(2)

  await page.tap('3室(2)')
  await page.settle(300)
  expect([marked(page), page.all('[role=dialog]').length, page.address()]).toEqual([['3室(2)', '三居甲'], 0, '/pagesB/index/house_units_detail?id=12'])
  expect(page.text()).toContain('说12号')
  await page.tap('获取最新价格变动')
  // The code typed for the first plan is gone, while the number is filled in again from the login.
  expect(page.all('[role=dialog] input').map(input => (input as HTMLInputElement).value)).toEqual(['13800000001', ''])

  await page.tap('三居乙')
  expect(marked(page)).toEqual(['3室(2)', '三居乙'])
  expect(getStorageList('units_history')).toEqual(['11', '12', '13'])
  // Each plan shown is logged as one visit, whether it came with the page or by a switch.
  expect(page.asked('/visits.php setVisit').slice(-3).map(visit => visit.obj_id)).toEqual(['11', '12', '13'])
})

// The tab of three rooms is marked as soon as it is tapped. When no plan comes, `change` puts the
// earlier mark back and shows one toast, while address and plan were never touched.
it.each([['no answer', noNetwork], ['a refusal', { status: 'error', message: '该居室暂无户型' }]])('%s to a switch leaves the plan that is shown', async (_, reply) => {
  const page = await open()
  phone.replies['/house_units.php units_detail'] = reply
  await page.tap('3室(2)')
  await page.settle(3000)
  expect([marked(page), page.address(), page.toasts().length]).toEqual([['2室(1)', '两居'], '/pagesB/index/house_units_detail?id=11', 1])
})

it('a plan that the portal does not know says so and leaves', async () => {
  const page = await open({}, { '/house_units.php units_detail': { status: 'error', message: '户型不存在' } })
  expect(page.toasts()).toEqual(['户型不存在'])
  await page.settle(1500)
  expect(page.address()).not.toContain('house_units_detail')
})

it('comments and consultants whose answers got lost come once the line is back', async () => {
  const page = await open({}, { '/house_units.php comment': noNetwork, '/house.php zygwuser': noNetwork })
  // The replies are mended first, but nothing is asked again until the `online` event below.
  Object.assign(phone.replies, { '/house_units.php comment': [{ id: 1, content: '说11号' }], '/house.php zygwuser': { total: 1, list: [{ id: 5, uid: 6, nickname: '林雨桐' }] } })
  expect(page.text()).not.toContain('林雨桐')
  window.dispatchEvent(new Event('online'))
  await page.settle()
  expect(['林雨桐', '说11号'].map(text => page.text().includes(text))).toEqual([true, true])
})

it('the guide begins by itself, is silent under another page and goes on after it', async () => {
  const page = await open(guide)
  const [first] = sounds
  first?.ready(28)
  await page.settle(1000)
  expect(first?.did).toEqual(['load /guide.mp3', 'play'])
  expect(page.asked('/house_units.php setAudioHits')).toMatchObject([{ id: '7', type: 'units', uid: '3' }])

  // A second page on top of the first, with a player of its own: the last in `sounds`.
  push('/pagesB/index/house_units_detail?id=12')
  await page.settle(400)
  sounds.at(-1)?.ready(20)
  await page.settle(1000)
  // `slice(2)` skips the load and the first play, leaving what the change of pages caused.
  expect([first?.did.slice(2), sounds.at(-1)?.did]).toEqual([['pause'], ['load /guide.mp3', 'play']])
  await page.back()
  await page.settle(400)
  // Going back lets the first player go on without loading again, and the second one is released.
  expect([first?.did.slice(2), sounds.at(-1)?.did.at(-1)]).toEqual([['pause', 'play'], 'release'])
})

it('a plan with a guide offers call and sign-up below its facts, any other one at the foot', async () => {
  // These three labels tell the two layouts apart: 收藏 shows only without a guide, 海报 and 播放 only
  // with one.
  const foot = (page: Awaited<ReturnType<typeof open>>) => ['收藏', '海报', '播放'].map(label => page.find(label) !== null)
  expect(foot(await open(guide))).toEqual([false, true, true])
  expect(foot(await open())).toEqual([true, false, false])
})

const style = { aidesign: { title: 'AI装修', style_group: [{ name: '新中式', value: 2 }, { name: '中式', value: 2 }] } }

it('the assistant furnishes a home, and says so when it can not', async () => {
  const page = await open(style, { '/house_units.php unitstodesign': { status: 'success', ai_url: '/room.png' } })
  await page.tap('中式')
  expect(page.find('[role=dialog] img')?.getAttribute('src')).toBe('/room.png')
  expect(page.asked('/house_units.php unitstodesign')).toMatchObject([{ units_id: '11', style: '2' }])
  await page.tap('关闭')
  await page.settle(300)

  // No answer gives the general network text, a refusal its own message. In neither case may a
  // dialog stay open.
  for (const [reply, text] of [[noNetwork, '网络异常,请稍后重试!'], [{ status: 'error', message: '今天用完了' }, '今天用完了']] as const) {
    phone.replies['/house_units.php unitstodesign'] = reply
    await page.tap('中式')
    await page.settle(300)
    expect([page.toasts().at(-1), page.find('[role=dialog]')]).toEqual([text, null])
  }
})

it('where the phone gives no number, one is typed and proven by a code', async () => {
  const page = await open({}, { '/house.php sendSms_yzm': { status: 'success' }, '/userCollect.php userSave': { status: 'success', message: '订阅成功' } })
  await page.tap('获取最新价格变动')
  await page.tap('获取验证码')
  expect(page.asked('/house.php sendSms_yzm')).toMatchObject([{ phone: '13800000001', send_type: 'jj_notice', hid: '101' }])
  await page.settle(1000)
  // One second after sending, the button has counted down from 60 to 59 and can't be mistaken for
  // a fresh one.
  expect(page.find('59秒重发')).not.toBeNull()
  // Five digits are turned down before anything is sent, so just the six-digit code shows up among
  // the requests below.
  for (const code of ['12345', '123456']) {
    await page.type('请输入验证码', code)
    await page.tap('确定')
  }
  await page.settle(300)
  expect(page.asked('/userCollect.php userSave')).toMatchObject([{ objtype: 'jj_notice', objval: '101', objname: '望江云璟', phone: '13800000001', code: '123456' }])
  expect([page.toasts(), page.find('[role=dialog]')]).toEqual([['短信已发送，请注意查收', '请填写正确的验证码', '订阅成功'], null])
})

it('a comment counts and comes last of all on the page; somebody logged out is asked first', async () => {
  const page = await open({ commentCount: 4 }, { '/house_units.php pubComment': { status: 'success', message: '发布成功' } })
  await page.tap('我要点评')
  await page.type('说点什么吧...', '采光真好啊')
  await page.tap('发布')
  await page.settle(1500)
  // The plan came with 4 comments and the new one makes 5. The reply further down leaves it at 5,
  // as replies don't count.
  expect(page.text()).toContain('用户点评(5)')
  await page.tap('回复')
  await page.type('说点什么吧...', '是的是的')
  await page.tap('发布')
  await page.settle(1500)
  expect(page.text()).toContain('用户点评(5)')
  // `replyid` 0 is a comment of its own; 1 is the id of the comment that was answered.
  expect(page.asked('/house_units.php pubComment')).toMatchObject([{ mark: '11', replyid: '0', content: '采光真好啊' }, { mark: '11', replyid: '1', content: '是的是的' }])

  localStorage.removeItem('loginUser')
  await page.tap('我要点评')
  expect(phone.questions.at(-1)?.content).toBe('登录之后才能进行评论,是否立即登录?')
  // The address is encoded so that its own `?id=11` stays part of `backurl`.
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent('/pagesB/index/house_units_detail?id=11')}`)
})

it('a reply stands among those on its sheet once it is published', async () => {
  // Ids 5 to 8. Publishing pushes a fifth into this same array, so a later request for the replies
  // finds it, while the single reply under the comment is a copy made by `slice`.
  const answers = ['南北通透', '价格合适', '离学校近', '阳台很大'].map((content, index) => ({ id: index + 5, uid: 9, comment_id: 1, nickname: '林雨桐', content }))
  const page = await open({}, {
    '/house_units.php comment': [{ id: 1, content: '采光真好啊', replycount: 4, reply: answers.slice(0, 1) }],
    '/house_units.php comment_reply': () => ({ list: answers, total_page: 1 }),
    '/house_units.php pubComment': ({ content }: { content: string }) => (answers.push({ id: 9, uid: 3, comment_id: 1, nickname: '我', content }), { status: 'success' }),
  })
  await page.tap('查看全部4条回复')
  await page.tap('阳台很大')
  await page.type('回复 @林雨桐:', '确实很大')
  await page.tap('发布')
  await page.settle(1500)
  const sheet = page.find('.comment-sheet')?.textContent
  expect([sheet?.includes('5条回复'), sheet?.includes('确实很大')]).toEqual([true, true])
})

it('drawings that were bought before need no payment', async () => {
  // An error that carries a `case_url` means the drawings are already paid for, so the download
  // starts at once.
  const page = await open({ design_case: [{ id: 8, money: '9.90', paytext: '支付9.9元', button: '下载方案' }] }, {
    '/wxPay/native.php': { status: 'error', message: '已购买', info: { case_url: 'https://files.test/a/%E6%96%B9%E6%A1%88.pdf?x=1' } },
  })
  await page.tap('下载方案')
  vi.spyOn(window, 'fetch').mockResolvedValue(new Response('drawing'))
  await page.tap('支付9.9元')
  await page.settle(300)
  // The amount goes out as 9.9, though the plan says 9.90.
  expect(page.asked('/wxPay/native.php')).toMatchObject([{ actype: 'down_design_case', total_fee: '9.9', units_id: '11', design_case_id: '8' }])
  expect(page.find('[role=dialog]')).toBeNull()
  // The name is the last piece of the address, decoded and without `?x=1`.
  expect(vi.mocked(saveFile).mock.calls).toEqual([[expect.stringMatching('blob:'), '方案.pdf']])
  expect(phone.questions).toMatchObject([{ content: '文件已保存到：下载/方案.pdf' }])
  expect(openOutside).toHaveBeenCalledOnce()

  // That host lets people read its files, but not the client.
  vi.mocked(window.fetch).mockRejectedValue(new TypeError('Failed to fetch'))
  // The fetch now fails for a file on another host, so `downCaseFile` offers to open the address
  // itself, not to try again.
  await page.tap('下载方案')
  await page.tap('您已购买，再次下载')
  await page.settle(300)
  expect(openOutside).toHaveBeenLastCalledWith('https://files.test/a/%E6%96%B9%E6%A1%88.pdf?x=1')
})

it('drawings that were paid for, but didn\'t come, are fetched again without another payment', async () => {
  // An address on the portal's own host, so a failed fetch leads to the question about downloading
  // again.
  const page = await open({ design_case: [{ id: 8, money: '9.90', paytext: '支付9.9元', button: '下载方案' }] }, {
    '/wxPay/native.php': { status: 'error', info: { case_url: '/a/plan.pdf' } },
  })
  // Calls from the test before would otherwise count in the number checked at the end.
  vi.mocked(saveFile).mockClear()
  vi.spyOn(window, 'fetch').mockRejectedValueOnce(new TypeError('offline')).mockResolvedValue(new Response('drawing'))
  await page.tap('下载方案')
  await page.tap('支付9.9元')
  await page.settle(300)
  expect(phone.questions.map(({ content }) => content)).toEqual(['文件下载失败,请检查网络或稍后重试', '文件已保存到：下载/plan.pdf'])
  // Two fetches, but one payment request and one saved file: the repeat calls `downCaseFile` with
  // the address it already has.
  expect([page.asked('/wxPay/native.php').length, vi.mocked(saveFile).mock.calls.length]).toEqual([1, 1])
})

// In the second case `#a` is cut first and the last piece is `..%2F..%5Cevil.exe`. Decoding brings
// out a slash and a backslash that the split couldn't see; removing them after it leaves
// `....evil.exe`. The order of these steps therefore matters.
it.each([['https://a.test/x/方案.pdf?v=2', '方案.pdf'], ['https://a.test/x/..%2F..%5Cevil.exe#a', '....evil.exe'], ['plan.dwg', 'plan.dwg']])('names a file by the end of %s', (url, name) =>
  expect(fileName(url)).toBe(name))
