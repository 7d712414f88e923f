/*
 * Plays a live room against a made-up portal, room line and video player. `open` loads the record
 * of room 25 and joins the tools of the page with those of the line, so a test can touch, hear
 * messages and read what was said. The cases cover gifts, comments, red envelopes, activities, the
 * end of a broadcast and a record that fails to load. A user is logged in before each test, and
 * `logOut` takes that away.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { setStorage } from '@/platform/storage'
import { lockPhone, openPage } from '@/testing/page'
import { errorPage, late, noNetwork, phone, silence } from '@/testing/phone'
import { lines, openLine } from '@/testing/roomLine'

/** What the player of the broadcast tells the page. */
const player = vi.hoisted(() => ({ told: undefined as { lost: () => void; goesOn: () => boolean } | undefined }))
// Vitest lifts `vi.mock` above the imports, so the factory may use `player` only because
// `vi.hoisted` is lifted as well. It keeps the callbacks, through which a test reports a lost
// broadcast.
vi.mock('@/platform/live/player', () => ({ playLive: (_: unknown, __: string, told: typeof player.told) => ((player.told = told), () => {}) }))

beforeEach(() => {
  // Empties the shared array in place, so that no line of an earlier test is left in it.
  lines.splice(0)
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue()
  setStorage('loginUser', JSON.stringify({ uid: 1, nickname: '小满', phone: '13800000001' }))
})

const gifts = { show: true, data1: [{ id: 7, name: '鲜花' }], data2: [] }
/**
 * `envecount: 1` with `enveid: 90` means that a round of envelopes is open before the line
 * announces one.
 */
const room = { id: 25, nickname: '林雨桐', liveStatus: 'liveing', url: '/a', name: 'room25', commentCount: 3, hots: 7, giftInfo: gifts, envecount: 1, enveid: 90, share: {}, saleInfo: { info: { hid: 5, hname: '望江' } } }

async function open(more: object = {}) {
  const page = await openPage('/pagesA/index/live_detail?id=25', { '/live.php play': { ...room, ...more } })
  return { ...page, ...(await openLine()) }
}
const logOut = () => localStorage.removeItem('loginUser')

test('a gift waits for its turn and for the line; an announced room takes none', async () => {
  const page = await open()
  await page.tap('礼物')
  await page.tap('鲜花')
  await page.settle(5000)
  await page.tap('鲜花')
  // Five seconds after a gift the next is still refused, and nothing more goes out on the line.
  expect(page.toasts()).toEqual(['操作过于频繁!'])
  expect(page.said('live_reward_gift')).toEqual([{ ac: 'live_reward_gift', lid: 25, uid: 1, gid: 7 }])

  await page.settle(5000)
  page.line.onClose?.()
  await page.tap('礼物')
  await page.tap('鲜花')
  await page.settle(1000)
  await page.tap('鲜花')
  // On the closed line the two touches add one toast between them.
  expect(page.toasts()).toHaveLength(2)
  logOut()
  phone.confirms = false
  await page.tap('鲜花')
  expect(phone.questions.at(-1)?.content).toBe('登录之后才能打赏礼物,是否立即登录?')

  const announced = await open({ liveStatus: 'ready' })
  await announced.tap('礼物')
  await announced.tap('鲜花')
  // 3500 is also the delay after which a room on air says `live_noticein`, so its absence below
  // shows that an announced room doesn't send it. The message itself is dropped, as such a room is
  // silent.
  await announced.hear({ ac: 'live_danmu', content: '有人吗' }, 3500)
  expect(announced.toasts().at(-1)).toBe('预告期间不支持打赏!')
  expect(announced.text()).not.toContain('有人吗')
  expect(announced.said('live_noticein')).toEqual([])
})

test('a comment goes to the portal and then to the room, an answer with the ids of its row', async () => {
  phone.replies['/live.php comment_list'] = { list: [{ id: 4, uid: 8, nickname: '甲', content: '多少钱', comment_id: 4, reply_id: 2 }], total_page: 1 }
  phone.replies['/live.php pubComment'] = { status: 'success', message: '评论成功', data: { id: 70, ctype: 'live' } }
  const page = await open()
  await page.tap('评论')
  // One character is too few and 141 are too many. Neither attempt reaches the portal, as the
  // counts of requests below show.
  for (const [text, toast] of [['一', '再多写点吧^_^'], ['长'.repeat(141), '您的内容太多了^_^']]) {
    await page.type('说点什么...', text!)
    await page.tap('发布')
    expect(page.toasts().at(-1)).toBe(toast)
  }
  await page.tap('多少钱')
  await page.type('回复 @甲:', '一万六')
  await page.tap('发布')
  const target = { comment_id: 4, reply_id: 2, reply_uid: 8 }
  expect(page.asked('/live.php pubComment')).toEqual([expect.objectContaining({ cid: '25', tid: '0', comment_id: '4', reply_id: '2', reply_uid: '8', content: '一万六' })])
  // `nid` 70 and `ctype` come from the portal's answer, so the room can hear of a comment only
  // after the portal has taken it. The ids of the answered row go to both.
  expect(page.said('live_danmu')).toEqual([{ ac: 'live_danmu', lid: 25, uid: 1, nid: 70, ctype: 'live', content: '一万六', ...target }])

  await page.settle(300)
  phone.replies['/live.php pubComment'] = noNetwork
  await page.tap('评论')
  await page.type('说点什么...', '还有房吗')
  await page.tap('发布')
  const field = page.find('textarea') as HTMLTextAreaElement
  // A failed request leaves the text in the field, to be sent again.
  expect([field.value, page.toasts().at(-1)]).toEqual(['还有房吗', '系统错误,请稍后重试'])
  logOut()
  phone.confirms = false
  await page.tap('发布')
  // Declining the login empties the field and sends nothing: the two requests are the answered one
  // and the failed one.
  expect([field.value, page.asked('/live.php pubComment').length]).toEqual(['', 2])
})

// "success" and "exist" both lead to the result, whose address takes `enverid` and `envegetid`
// from the answer, not the claimed round 91. "fail" and "error" stay in the room, and only "error"
// tells the room nothing.
test.each([
  ['success', '/pagesA/index/enve_result?rid=90&id=6'],
  ['exist', '/pagesA/index/enve_result?rid=90&id=6'],
  ['fail', '/pagesA/index/live_detail?id=25'],
  ['error', '/pagesA/index/live_detail?id=25'],
])('a red envelope that is answered "%s" leads to %s', async (status, address) => {
  const page = await open()
  phone.replies['/live.php getEnve'] = { status, message: '手慢了', enverid: 90, envegetid: 6, envecount: 1, enveuser: 12, enveid: 90 }
  // Replaces round 90 of the record. The claim must carry the id, total and number of this
  // message.
  await page.hear({ ac: 'live_send_enve', enveid: 91, envetotal: '8.8', envenum: '5', envecount: 2 })
  await page.tap('开红包')
  expect(page.asked('/live.php getEnve')).toEqual([expect.objectContaining({ lid: '25', rid: '91', envetotal: '8.8', envenum: '5' })])
  expect(page.address()).toBe(address)
  expect(page.said('live_send_enveuser')).toEqual(status === 'error' ? [] : [{ ac: 'live_send_enveuser', lid: 25, enveuser: 12 }])
  if (status !== 'fail') return

  expect(page.find('开红包')).toBeNull()
  // A failed claim closes the envelope for its own round only; a new round brings it back.
  await page.hear({ ac: 'live_send_enve', enveid: 92, envecount: 3 })
  expect(page.find('开红包')).not.toBeNull()
})

test('the late answer to one round leaves the envelope of the next as it is', async () => {
  const page = await open()
  const answers: ((reply: object) => void)[] = []
  phone.replies['/live.php getEnve'] = () => new Promise(resolve => answers.push(resolve))
  await page.tap('红包 1')
  await page.tap('开红包')
  await page.hear({ ac: 'live_send_enve', enveid: 92, envecount: 3 })
  // Answers the claim of round 90 after round 92 was announced. It must neither take the new
  // envelope away nor put its own 91 in place of 92.
  answers[0]?.({ status: 'fail', enveid: 91 })
  await page.settle()
  await page.tap('开红包')
  expect(page.asked('/live.php getEnve').map(({ rid }) => rid)).toEqual(['90', '92'])
})

test('a round that was announced before the room\'s record came is the one that is claimed', async () => {
  const answer = late()
  const page = await openPage('/pagesA/index/live_detail?id=25', { '/live.php play': answer.due })
  const { hear } = await openLine()
  await hear({ ac: 'live_send_enve', enveid: 92, envecount: 3 })
  // The record still names round 90. `begin` puts the announced round back over it, because
  // `round.serial` is 1 by then.
  answer(room)
  await page.settle()
  await page.tap('开红包')
  expect(page.asked('/live.php getEnve')).toMatchObject([{ rid: '92' }])
})

test('two touches claim one envelope', async () => {
  const page = await open()
  // The first claim stays unanswered, so the second touch falls within it.
  phone.replies['/live.php getEnve'] = silence
  await page.tap('红包 1')
  await page.tap('开红包')
  await page.tap('开红包')
  expect(page.asked('/live.php getEnve')).toHaveLength(1)
})

const activity = { show: true, id: 6, title: '看房日', btn: '立即报名' }

// The link wins even where `money` is set. With `getlimit` 50, a `gethave` of 0 means that no
// place is left, while an activity that names neither has no limit.
test.each([
  ['a link goes first', { ...activity, url: '/pagesA/index/live_index', money: 9 }, '', '/pagesA/index/live_index', 0],
  ['a known number signs up', activity, '13912345678', '/pagesA/index/live_detail?id=25', 1],
  ['a full one does nothing', { ...activity, getlimit: 50, gethave: 0 }, '13912345678', '/pagesA/index/live_detail?id=25', 0],
])('an activity: %s', async (_, activityInfo, number, address, saved) => {
  if (number) phone.number = number
  const page = await open({ activityInfo })
  await page.tap('报名')
  await page.tap('立即报名')
  expect(page.address()).toBe(address)
  // `objval` joins the kind and the activity's id, while `hid` and `objname` come from the project
  // on sale in the room.
  expect(page.asked('/userCollect.php userSave')).toEqual(saved ? [expect.objectContaining({ phone: number, username: '', gettype: 'verifyphone', objval: 'live-6', hid: '5', objname: '望江', liveid: '25' })] : [])
})

test('a lost broadcast is waited for until the portal says that it is over', async () => {
  const page = await open()
  player.told?.lost()
  expect(page.toasts()).toEqual(['主播暂时离开,耐心等待哟!'])
  expect(player.told?.goesOn()).toBe(true)
  // Neither a lost network nor an error reply ends the waiting or touches the count of 7. Each
  // round lasts 15 seconds, the interval of the poll.
  for (const failure of [noNetwork, { status: 'error', message: '系统繁忙' }]) {
    phone.replies['/live.php liveStatus'] = failure
    await page.settle(15_000)
    expect(page.text()).toContain('热度 7')
  }
  phone.replies['/live.php liveStatus'] = { status: 'over', message: '直播已结束', hots: 8 }
  await page.settle(15_000)
  // A second interval shows that the poll has stopped: three requests in all, two failed and one
  // "over".
  await page.settle(15_000)
  expect(player.told?.goesOn()).toBe(false)
  expect(page.asked('/live.php liveStatus')).toEqual([expect.anything(), expect.anything(), expect.objectContaining({ stream: 'room25' })])
  expect([page.toasts().at(-1), page.text().includes('热度 8')]).toEqual(['直播已结束', true])
})

test('whoever comes back to a room that has ended is told so, and isn\'t asked to wait', async () => {
  const page = await open({ saleInfo: { show: true, info: { hid: 5, hname: '望江' }, gourl: '/pagesA/index/live_index' }, type: 2, obj_id: 5 })
  await page.tap('在售')
  await page.tap('了解详情 >>')
  phone.replies['/live.php liveStatus'] = { status: 'over', message: '直播已结束' }
  await page.settle(30_000)
  // The poll goes on beneath the other page, but keeps its message until the room is in view
  // again.
  expect(page.toasts()).toEqual([])
  await page.back()
  player.told?.lost()
  // Coming back polls at once and shows the end. The loss reported after it adds no request to
  // wait.
  expect(page.toasts()).toEqual(['直播已结束'])
  await page.settle(30_000)
  // The message was shown once and the poll ended with it.
  expect(page.toasts()).toHaveLength(1)
})

test('whoever unlocks the phone again reads then that the room has ended', async () => {
  const page = await open()
  const unlock = lockPhone()
  phone.replies['/live.php liveStatus'] = { status: 'over', message: '直播已结束' }
  await page.settle(30_000)
  expect(page.toasts()).toEqual([])
  // Unlocking works like coming back from another page: the message held back until then appears.
  await unlock()
  expect(page.toasts()).toEqual(['直播已结束'])
})

test('a room that doesn\'t come can be asked for again; one that is gone says so', async () => {
  const page = await openPage('/pagesA/index/live_detail?id=25', { '/live.php play': errorPage })
  phone.replies['/live.php play'] = { status: 'error', message: '该直播已删除' }
  await page.tap('重新加载')
  expect(page.toasts()).toEqual(['该直播已删除'])
  // The page leaves by itself, after time to read the message.
  await page.settle(1500)
  expect(page.address()).not.toContain('live_detail')
})
