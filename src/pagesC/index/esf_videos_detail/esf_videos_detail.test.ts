/*
 * Drives the film feed of homes for sale: what plays and pauses, how few players are kept, when
 * more films are asked for, and how blocking and reporting work. `play` and `pause` of the media
 * elements are replaced, so nothing really plays; each call is noted in `heard`, which starts
 * empty for every test. `open` answers the feed from `slices` and adds helpers for swiping and
 * counting to the page. Later answers are changed through `slices` or `phone.replies` while the
 * page is open.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { push } from '@/frame/stack'
import { lockPhone, openPage } from '@/testing/page'
import { noNetwork, ownPages, phone } from '@/testing/phone'

const SCREEN = 800
let heard: string[]

beforeEach(() => {
  heard = []
  // A plain function, because `this` must be the element that is played; async, because the real
  // `play` gives a promise too.
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(async function (this: HTMLMediaElement) {
    heard.push(`${this.id} plays`)
  })
  vi.spyOn(HTMLMediaElement.prototype, 'pause').mockImplementation(function (this: HTMLMediaElement) {
    heard.push(`${this.id} pauses`)
  })
})

/**
 * Without a `uid` every film has a publisher of its own; `film(1, 7)` and `film(3, 7)` share
 * publisher 7. Film 1 has the `vid` 901.
 */
const film = (id: number, uid = id) => ({ id, vid: id + 900, uid, hid: 3, nickname: `经纪人${uid}`, video: `/${id}.webm`, url: '/pagesC/index/esf_detail', share: { title: `房源${id}`, img: `/${id}.png` } })

type Slices = Record<number, unknown>

/** The feed, whose slices are told by the film that they follow; 0 is the first one. */
async function open(slices: Slices) {
  // The first request names the opened film but has no direction in `sw`, so it gets slice 0.
  // Later ones get the slice of the film they name, or an empty list. The slices are read at each
  // request, so a test may change them meanwhile.
  const page = await openPage('/pagesC/index/esf_videos_detail?id=1', { '/esf.php swVideo': ({ id, sw }: { id?: number; sw?: string }) => slices[sw ? Number(id) : 0] ?? [] })
  // Its neighbours get ready.
  await page.settle(100)
  return {
    ...page,
    async swipeTo(place: number) {
      const feed = page.find('.video-feed')!
      // With a fixed height of 800 a scroll position of 1600 stands for place 2.
      Object.defineProperty(feed, 'clientHeight', { value: SCREEN, configurable: true })
      feed.scrollTop = place * SCREEN
      feed.dispatchEvent(new Event('scroll'))
      await page.settle(500)
    },
    films: () => page.all('article').length,
    players: () => page.all('video').map(video => video.id),
  }
}

test('the film on the screen plays, at most three have a player, and a page above pauses it for good', async () => {
  const page = await open({ 0: [1, 2, 3, 4, 5].map(id => film(id)) })
  expect(heard).toEqual(['video_1 plays'])
  await page.swipeTo(1)
  await page.swipeTo(2)
  // Sorted, since it doesn't matter whether one film pauses before or after the next one starts.
  expect([...heard].sort()).toEqual(['video_1 pauses', 'video_1 plays', 'video_2 pauses', 'video_2 plays', 'video_3 plays'])
  expect(page.players()).toEqual(['video_2', 'video_3', 'video_4'])
  // One hit for each film that was on the screen; film 4 has a player as a neighbour, but no hit.
  expect(page.asked('/esf.php setVideoHits').map(({ id, vid }) => [id, vid])).toEqual([['1', '901'], ['2', '902'], ['3', '903']])

  // Only what happens from here on counts: the page above pauses film 3, and coming back doesn't
  // start it until somebody taps.
  heard.length = 0
  ownPages.set('pagesC/index/esf_detail', { render: () => '' })
  push('/pagesC/index/esf_detail')
  await page.settle()
  await page.back()
  expect(heard).toContain('video_3 pauses')
  expect(heard.join()).not.toContain('plays')
  await page.tap('播放')
  expect(heard.at(-1)).toBe('video_3 plays')
})

test('films hand their players on: an iPhone starts by itself only those that a touch has loaded', async () => {
  const page = await open({ 0: [1, 2, 3, 4, 5, 6, 7].map(id => film(id)) })
  // Collects distinct elements, not films. The swipes bring all seven films near the screen, so
  // one element for each film would make seven; at most five shows that they are reused.
  const players = new Set(page.all('video'))
  for (const place of [1, 2, 3, 4, 5, 2]) {
    await page.swipeTo(place)
    for (const player of page.all('video')) players.add(player)
  }
  expect(players.size).toBeLessThanOrEqual(5)
})

test('a film that comes while the phone is locked isn\'t heard before somebody touches it', async () => {
  // Locked before the page opens, so the film arrives while nobody can see it.
  const unlock = lockPhone()
  const page = await open({ 0: [film(1)] })
  await unlock()
  expect(heard.join()).not.toContain('plays')
  await page.tap('播放')
  expect(heard.at(-1)).toBe('video_1 plays')
})

test('a film that the phone pauses for a call goes on by one touch', async () => {
  const page = await open({ 0: [film(1)] })
  // The event comes without a call of `pause`, as when the phone itself stops the film.
  page.find('video')!.dispatchEvent(new Event('pause'))
  await page.settle()
  heard.length = 0
  await page.tap('播放')
  expect(heard).toEqual(['video_1 plays'])
})

test('a single film that the browser refuses to start waits for a touch; nobody says that there are no others', async () => {
  // Only the first start is refused; later calls go to the usual replacement.
  vi.mocked(HTMLMediaElement.prototype.play).mockRejectedValueOnce(new DOMException('', 'NotAllowedError'))
  const page = await open({ 0: [film(1)] })
  expect(page.find('[aria-label="播放"]')).not.toBeNull()
  // The second request looks for more films and gets an empty list, which must not raise a toast
  // here.
  expect([page.asked('/esf.php swVideo').length, page.toasts()]).toEqual([2, []])
})

test('more films are asked for near the end: again after a failure with the next film, never after an empty answer', async () => {
  const slices: Slices = { 0: [1, 2, 3, 4, 5].map(id => film(id)), 5: noNetwork }
  const page = await open(slices)
  const asked = () => page.asked('/esf.php swVideo').map(({ id, sw }) => `${sw}${id}`)
  await page.swipeTo(2)
  expect(asked()).toEqual(['1', 'down5'])
  // The next swipe asks after film 5 again and gets film 6. The request after film 6 then finds
  // nothing, which gives the toast and ends the asking: four requests in all.
  slices[5] = [film(6)]
  await page.swipeTo(3)
  expect([asked(), page.films()]).toEqual([['1', 'down5', 'down5', 'down6'], 6])
  expect(page.toasts()).toEqual(['没有了...'])
  await page.swipeTo(4)
  expect(asked()).toHaveLength(4)
})

test('somebody who is blocked is left out from the next film on, and paging goes past a slice of which nothing is left', async () => {
  // Publisher 7 has films 1, 3 and 5. The slice after 4 holds only film 5, so the next request
  // must name 5, although it is never shown.
  const page = await open({ 0: [film(1, 7), film(2), film(3, 7), film(4)], 4: [film(5, 7)], 5: [film(6)] })
  await page.tap('更多')
  await page.tap('拉黑')
  expect(page.toasts()).toContain('拉黑成功!')
  // 1, which was opened, 2, 4 and 6.
  expect([page.films(), page.asked('/esf.php swVideo').map(({ id }) => id).slice(0, 3)]).toEqual([4, ['1', '4', '5']])

  // The block still holds when the page is opened anew: of three films, two by publisher 7, one is
  // left out.
  const again = await open({ 0: [film(1, 7), film(2), film(3, 7)] })
  expect(again.films()).toBe(2)
})

// The last value tells whether the sheet stays open: it closes after a success, and stays after a
// refusal or a lost connection so that the report can be sent again.
test.each([
  [{ status: 'success', message: '收到' }, '举报成功!', false],
  [{ status: 'error', message: '今天已经举报过' }, '今天已经举报过', true],
  [noNetwork, '系统错误,请稍后重试', true],
])('a report goes out as feedback, and the user reads how it went', async (reply, told, stays) => {
  phone.number = '13912345678'
  const page = await open({ 0: [film(1)] })
  phone.replies['/user.php saveFeedBack'] = reply
  await page.tap('更多')
  await page.tap('举报')
  expect(page.asked('/user.php saveFeedBack')).toEqual([expect.objectContaining({ content: '举报：房源1 /pagesC/index/esf_videos_detail?id=1', photos: '/1.png', phone: '13912345678', other: '' })])
  expect(page.toasts().at(-1)).toBe(told)
  // What has arrived isn't reported again while the sheet closes.
  await page.tap('举报')
  expect(page.asked('/user.php saveFeedBack')).toHaveLength(stays ? 2 : 1)
  // The sheet closes with a delay, so the time has to pass before it is looked for.
  await page.settle(1500)
  await page.settle(500)
  expect(page.find('[aria-label="更多"][role="dialog"]') !== null).toBe(stays)
})

test('a film is reported while the report of the one before is still on its way', async () => {
  // Keeps the way to answer each report, so both stay pending until the test answers one.
  const answers: ((reply: unknown) => void)[] = []
  const page = await open({ 0: [film(1), film(2)] })
  phone.replies['/user.php saveFeedBack'] = () => new Promise(resolve => answers.push(resolve))
  await page.tap('更多')
  await page.tap('举报')
  await page.back()
  await page.settle(300)
  await page.swipeTo(1)
  await page.tap('更多')
  await page.tap('举报')
  expect(page.asked('/user.php saveFeedBack').map(({ content }) => content)).toEqual([1, 2].map(id => `举报：房源${id} /pagesC/index/esf_videos_detail?id=${id}`))
  // The late success belongs to film 1 and must not close the sheet that is now open for film 2.
  answers[0]?.({ status: 'success' })
  await page.settle(2000)
  expect(page.find('[aria-label="更多"][role="dialog"]')).not.toBeNull()
})

test('without films the way back stays, and a failure can be tried again', async () => {
  const page = await open({ 0: noNetwork })
  expect(page.find('返回')).not.toBeNull()
  // Trying again gets film 1; a request for more, which has `sw`, gets nothing.
  phone.replies['/esf.php swVideo'] = ({ sw }: { sw?: string }) => (sw ? [] : [film(1)])
  await page.tap('重新加载')
  expect(page.films()).toBe(1)
})
