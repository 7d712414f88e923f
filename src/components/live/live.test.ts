/*
 * Plays a live room to the viewer's page and to the anchor's, with video faked and the socket
 * replaced by lines that the test speaks on. Both pages run through the same messages, and a table
 * holds what differs between them. Waiting times are chosen to fall just before or after the
 * timers in `useRoomMessages`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { setStorage } from '@/platform/storage'
import { lines, openLine } from '@/testing/roomLine'
import { openPage } from '@/testing/page'

vi.mock('@/platform/live/pusher', () => ({ livePusher: () => ({ startPreview: async () => true, stopPreview() {}, start: async () => true, stop: async () => true, close: async () => true, mute() {} }) }))
vi.mock('@/platform/live/player', () => ({ playLive: () => () => {} }))

// Emptied in place, because the helpers share this very array, and `lines.at(-1)` has to be a line
// of the running test.
beforeEach(() => {
  lines.splice(0)
  setStorage('loginUser', JSON.stringify({ uid: 3, nickname: '小满' }))
})

const room = { id: 25, live: 1, liveStatus: 'liveing', url: '/a', livePushUrl: 'http://a/b', share: {}, giftReward: [{ img: '', name: '旧礼物', count: 1 }] }

async function open(route: string) {
  const page = await openPage(`/${route}?id=25`, { '/live.php play': room, '/live.php info': room, '/live.php live_comments': { list: [], commentCount: 0 } })
  // The anchor's page has to go live before the test takes up its line.
  if (route.includes('livepush')) await page.tap('开始直播')
  return { ...page, ...(await openLine()) }
}

const comment = (content: string, more = {}) => ({ ac: 'live_danmu', content, nickname: '甲', commentCount: 9, ...more })

const pages = [
  { route: 'pagesA/index/live_detail', entered: '进场了', gave: '打赏主播鲜花', tallyAfter: 3000, heartbeat: 'live' },
  { route: 'pagesF/my/livepush', entered: '进入直播间', gave: '打赏鲜花', tallyAfter: 0, heartbeat: 'live_push' },
]

test.each(pages)('$route shows what goes on in its room, and in no other', async ({ route, entered, gave, tallyAfter, heartbeat }) => {
  const { hear, text, all, settle, said, line, find } = await open(route)
  // The first comment shows at once, the others gather during the 500 ms of rest. Then the last
  // five of all six remain, so `一` drops out.
  for (const word of ['一', '二', '三', '四', '五', '六']) await hear(comment(`第${word}句`))
  await hear(comment('别处', { lid: 26 }))
  await hear('no json')
  await settle(600)
  expect(all('.comment').map(row => row.textContent)).toEqual(['二', '三', '四', '五', '六'].map(word => `甲：第${word}句`))

  await hear({ ac: 'live_noticein', nickname: '乙' }, 1000)
  await hear({ ac: 'live_noticein', nickname: '丙' }, 1900)
  // 2900 ms after the first entry its note still stands, with the later name. At 3050 ms the first
  // entry's timer of 3000 has cleared it.
  expect(find('.entry')?.textContent).toBe(`丙${entered}`)
  await settle(150)
  expect(find('.entry.gone')).not.toBeNull()

  await hear({ ac: 'live_reward_gift', rewardid: 1, nickname: '丁', gift: { desc: '鲜花' }, reward: [{ name: '新礼物', count: 8 }] })
  expect(text()).toContain(gave)
  // With a delay of 0 the tally is already there; the viewer's page tells of it only after 3000
  // ms, when the flying gift, which lasts 2600, has gone.
  expect(text().includes('新礼物')).toBe(!tallyAfter)
  await settle(3000)
  expect(text()).toContain('新礼物')
  expect(text()).not.toContain(gave)

  await settle(15_000)
  expect(line.said.at(-1)).toMatchObject({ page: heartbeat, uid: 3, version: 2 })
  expect(said('live_public_msg')).toEqual([])
})

test.each(pages)('$route shows a public message for its time, which the next one begins anew', async ({ route }) => {
  const { hear, text, find, settle } = await open(route)
  await hear({ ac: 'live_public_msg', content: '第一条', show_time: '3' }, 600)
  expect(find('.public.shown')?.textContent).toContain('第一条')
  await settle(2000)
  // The second message cancels the timer that would have hidden the first at 3500 ms. It shows
  // after 500 ms and hides 3000 later, so it still stands at 3000 and its text is gone at 4400,
  // having been cleared at 4300.
  await hear({ ac: 'live_public_msg', content: '第二条', show_time: 3 }, 3000)
  expect(find('.public.shown')?.textContent).toContain('第二条')
  await settle(1400)
  expect(text()).not.toContain('第二条')

  // A time of 0 sets no timer for hiding.
  await hear({ ac: 'live_public_msg', content: '一直在', show_time: 0 }, 40_000)
  expect(find('.public.shown')?.textContent).toContain('一直在')
})

test('a line of a room\'s own is found again after more losses than ten, and ends with the page', async () => {
  const { settle, back } = await open('pagesA/index/live_detail')
  for (let loss = 0; loss < 12; loss++) {
    const before = lines.length
    // The new line must be opened by hand, as a server would, before it can be lost in its turn.
    lines.at(-1)!.onClose?.()
    await settle(30_000)
    expect(lines.length).toBe(before + 1)
    lines.at(-1)!.onOpen?.()
  }
  const last = lines.at(-1)!
  await back()
  expect(last.closed).toBe(true)
})
