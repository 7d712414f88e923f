/*
 * Runs the feed (`video_detail`) and the page of a single film (`video_details`) against prepared
 * replies. `open` serves the films to the first request and nothing to those for further ones, and
 * adds touches, swipes and playing time to the page's tools. Playing is replaced by a spy, so the
 * tests send the player's events themselves. Several tests hold an answer back until the user has
 * moved on, to see which film it is counted for.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

beforeEach(() => {
  // The spy sits on the prototype and so counts for all players together; it is cleared to let
  // each test count from zero.
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockClear().mockResolvedValue()
  setStorage('loginUser', JSON.stringify({ uid: 1, phone: '13800000001' }))
})

const film = (id: number, more: object = {}) => ({ id, vtype: 'house', cont_type: 'video', title: `视频${id}`, video: `/${id}.webm`, hid: 5, user: { uid: id + 100, nickname: '作者' }, house: {}, supportCount: 3, commentCount: 2, share: { title: `视频${id}` }, ...more })

/**
 * A request with `sw` asks for what follows the last film and gets an empty list, so the feed
 * stays at `films`.
 */
async function open(films: object[], route = 'video_detail', query = 'id=1&type=house') {
  const page = await openPage(`/pagesD/index/${route}?${query}`, { '/video.php swDetails': ({ sw }: { sw?: string }) => (sw ? [] : films) })
  return {
    ...page,
    /** Touches a button over the film on the screen. */
    touch: (label: string) => page.tap(page.all('article:not([inert])')[0]!.querySelector<HTMLElement>(`[aria-label="${label}"]`)!),
    // The height is fixed at 800 px, so that place 1 means a `scrollTop` of 800.
    async swipeTo(place: number) {
      const feed = page.find('.video-feed')!
      Object.defineProperty(feed, 'clientHeight', { value: 800, configurable: true })
      feed.scrollTop = place * 800
      feed.dispatchEvent(new Event('scroll'))
      await page.settle(500)
    },
    // Moves the film's time by hand and reports it, as nothing really plays.
    plays: (name: string, time: number) => {
      const player = page.find(`#video_${name}`) as HTMLVideoElement
      player.currentTime = time
      player.dispatchEvent(new Event('timeupdate'))
      return page.settle()
    },
  }
}

test.each([
  ['house', 'article_video', 1, '/house_video.php', { aid: '1', replyid: '0' }, 'house_video_history'],
  ['content', 'user_content', 15, '/topic.php', { cid: '1', tid: '0' }, 'video_history'],
])('a film of the kind "%s" is liked, collected and commented as such', async (vtype, like, collect, script, object, history) => {
  const page = await open([film(1, { vtype })])
  phone.replies[`${script} pubComment`] = { status: 'success', message: '评论成功' }
  await page.tap('点赞')
  await page.tap('收藏')
  await page.tap('评论')
  await page.type('说点什么...', '好')
  await page.tap('发布')
  await page.type('说点什么...', '好看')
  await page.tap('发布')

  expect(page.asked('/comActive.php doSupport')).toEqual([expect.objectContaining({ obj_type: like, obj_id: '1' })])
  expect(page.asked('/comActive.php doCollect')).toEqual([expect.objectContaining({ obj_type: String(collect), obj_id: '1' })])
  // A single character is refused with a toast, so one request has gone out, with the longer text.
  expect(page.asked(`${script} pubComment`)).toEqual([expect.objectContaining({ ...object, content: '好看' })])
  expect(page.toasts()).toEqual(expect.arrayContaining(['再多写几个字吧^_^', '评论成功']))
  // The film came with 2 comments, and the one just sent is added.
  expect(page.text()).toContain('3条评论')
  expect(localStorage.getItem(history)).toBe('[1]')
})

test('a comment that gets no answer stays in its field; one by somebody logged out asks for the login only', async () => {
  const page = await open([film(1)])
  phone.replies['/house_video.php pubComment'] = noNetwork
  await page.tap('评论')
  await page.type('说点什么...', '好看')
  await page.tap('发布')
  const field = page.find('textarea') as HTMLTextAreaElement
  expect([field.value, page.toasts().at(-1)]).toEqual(['好看', '系统错误,请稍后重试'])

  localStorage.removeItem('loginUser')
  phone.confirms = false
  await page.tap('发布')
  // Logged out, the touch empties the field and asks for the login; the one request is the earlier
  // one that got no answer.
  expect([field.value, phone.questions.at(-1)?.content, page.asked('/house_video.php pubComment').length]).toEqual(['', '登录之后才能进行评论,是否立即登录?', 1])
})

test('further films come once the line is back, also to whoever has reached the last one', async () => {
  const page = await openPage('/pagesD/index/video_detail?id=1', { '/video.php swDetails': ({ sw }: { sw?: string }) => (sw ? noNetwork : [film(1)]) })
  // Answers by the id of the last film: after film 1 comes film 2, and after that nothing more.
  phone.replies['/video.php swDetails'] = ({ id }: { id: string }) => (id === '1' ? [film(2)] : [])
  // Nothing is touched meanwhile: within these 5 s the feed has asked again by itself.
  await page.settle(5000)
  expect(page.all('article')).toHaveLength(2)
})

test('what comes after a swipe belongs to the film that it was asked for', async () => {
  const page = await open([film(1, { ai_summary: 1 }), film(2, { ai_summary: 1 })])
  // Hides the imported `late`: here it gathers the open answers, first the summary's and then the
  // like's.
  const late: ((reply: unknown) => void)[] = []
  phone.replies['/video.php getAiSummary'] = () => new Promise(resolve => late.push(resolve))
  phone.replies['/comActive.php doSupport'] = () => new Promise(resolve => late.push(resolve))
  await page.touch('AI解读')
  await page.touch('点赞')
  await page.swipeTo(1)
  late.forEach(answer => answer({ status: 'success', data: '第一部的总结' }))
  await page.settle()
  await page.touch('AI解读')
  expect(page.text()).not.toContain('第一部的总结')
  // The late like raises film 1 from 3 to 4, though film 2 is on the screen by then.
  expect(page.all('article').map(cell => cell.querySelector('[aria-label="点赞"]')?.textContent)).toEqual(['4', '3'])
  expect(page.address()).toBe('/pagesD/index/video_detail?id=2&type=house')
})

test('seconds count towards the red envelope while its film plays, and a closed one is gone for good', async () => {
  // The first start is refused, as browsers may do without a touch, so the 3 s that follow leave
  // the count at 2s.
  vi.mocked(HTMLMediaElement.prototype.play).mockRejectedValueOnce(new DOMException('', 'NotAllowedError'))
  const page = await open([film(1, { redEnves: { open: true, second: 2, fixico: '/a.png' } }), film(2)])
  await page.settle(3000)
  expect(page.text()).toContain('2s')
  await page.tap('播放')
  await page.tap('评论')
  for (let second = 0; second < 3; second++) await page.settle(1000)
  // The 2 s have run out, but the envelope isn't offered while the comments are open; closing them
  // brings it.
  expect(page.find('开红包')).toBeNull()
  await page.tap('关闭')
  await page.tap('开红包')
  expect(page.asked('/news.php getInterEnve')).toEqual([expect.objectContaining({ gettype: 'view', objtype: 'video_house', objval: '1' })])
})

test('the seconds of a film count after a swipe, too', async () => {
  const page = await open([film(1), film(2, { redEnves: { open: true, second: 5, fixico: '/a.png' } })])
  await page.swipeTo(1)
  await page.settle(2000)
  expect(page.text()).toContain('3s')
})

test.each(['video_detail', 'video_details'])('a film of %s that could not be had is asked for again by a touch', async route => {
  const load = vi.spyOn(HTMLMediaElement.prototype, 'load').mockClear().mockImplementation(() => {})
  const page = await open([film(1)], route)
  const player = page.find('video')!
  Object.defineProperty(player, 'error', { value: { code: 4 } })
  player.dispatchEvent(new Event('error'))
  await page.settle()
  await page.tap('播放')
  expect(load).toHaveBeenCalledOnce()
})

test('watching long enough earns points, once for each time that the film is entered', async () => {
  phone.replies['/jifen.php commonSetJifen'] = { status: 'success' }
  const task = { open: true, text: '观看视频', account: 2, time: 5, set: { type: 'view', obj: 'video', text: '观看' } }
  const page = await open([film(1, { jifenTask: task }), film(2)])
  await page.plays('1', 4.4)
  await page.plays('1', 4.6)
  await page.plays('1', 6)
  // The task wants 5 s; three reports around that mark bring one request.
  expect(page.asked('/jifen.php commonSetJifen')).toHaveLength(1)
  await page.swipeTo(1)
  await page.settle(1000)
  // The text and `account` of the task make up this notice, which shows after the swipe.
  expect(page.text()).toContain('观看视频 +2')
})

test('a project\'s explanation asks for a number first, and plays without one, too', async () => {
  const page = await open([film(1, { is_vexplain: 1 })])
  expect(page.text()).toContain('查看视频解读详情')
  // Nothing plays while the question for a number is open.
  expect(HTMLMediaElement.prototype.play).not.toHaveBeenCalled()
  await page.tap('放弃')
  expect(HTMLMediaElement.prototype.play).toHaveBeenCalledOnce()
  expect(page.asked('/house.php vexplainLook')).toEqual([])

  // With a number already known there is no question, and the look is reported with that number.
  phone.number = '13912345678'
  const known = await open([film(1, { is_vexplain: 1 })])
  expect(known.text()).not.toContain('查看视频解读详情')
  expect(known.asked('/house.php vexplainLook')).toEqual([expect.objectContaining({ phone: '13912345678', vid: '1', hid: '5' })])
})

test.each(['video_detail', 'video_details'])('who has left %s before its film came hasn\'t watched it, and isn\'t called about it', async route => {
  phone.number = '13912345678'
  const answer = late()
  // The request stays open until `answer` is called, which happens after the page has been left.
  const page = await openPage(`/pagesD/index/${route}?id=1&type=house`, { '/video.php swDetails': answer.due })
  await page.back()
  answer([film(1, { is_vexplain: 1 })])
  await page.settle(1000)
  expect([page.asked('/house.php vexplainLook'), page.asked('/video.php setHits'), localStorage.getItem('house_video_history')]).toEqual([[], [], null])
})

test('a like in the contest may bring an envelope, whose amount the single film tells at once', async () => {
  phone.replies['/svideo811.php doSupport'] = { status: 'success', data: { show_enve: true, enve_id: 9, money: 0.66 } }
  const page = await open([film(1, { svideo: 1 })], 'video_details')
  await page.tap('点赞')
  expect(page.text()).toContain('0.66元')
  const feed = await open([film(2, { svideo: 1 })])
  await feed.tap('点赞')
  // The feed keeps the amount back until the envelope is opened.
  expect(feed.text()).not.toContain('0.66元')
  await feed.tap('开红包')
  expect(feed.text()).toContain('0.66元')
})

test('a double touch in the contest is one like; envelopes that late answers bring for two films are opened one after the other', async () => {
  const page = await open([film(1, { svideo: 1 }), film(2, { svideo: 1 })])
  const late: ((reply: unknown) => void)[] = []
  phone.replies['/svideo811.php doSupport'] = () => new Promise(resolve => late.push(resolve))
  phone.replies['/svideo811.php getEnve'] = { status: 'success' }
  await page.touch('点赞')
  await page.touch('点赞')
  await page.swipeTo(1)
  await page.touch('点赞')
  // A second like for film 1 would make a third entry here; the two entries give envelopes 1 and
  // 2.
  late.forEach((answer, index) => answer({ status: 'success', data: { show_enve: true, enve_id: index + 1, money: 0.66 } }))
  await page.settle()
  for (let envelope = 0; envelope < 2; envelope++) {
    await page.tap('开红包')
    await page.tap('关闭')
    await page.settle(400)
  }
  expect(page.asked('/svideo811.php getEnve').map(({ id }) => id)).toEqual(['1', '2'])
})

test('the page of a single film shows the first only, which stands still at its end and then begins again', async () => {
  const page = await open([film(1, { ai_summary: 1 }), film(2)], 'video_details')
  expect(page.all('video')).toHaveLength(1)
  // Film 1 has a summary, yet the page of a single film offers no button for it.
  expect(page.find('AI解读')).toBeNull()
  page.find('video')!.dispatchEvent(new Event('ended'))
  await page.settle()
  await page.tap('播放')
  // One start on entering and one by the touch; the end itself starts nothing.
  expect(HTMLMediaElement.prototype.play).toHaveBeenCalledTimes(2)
})

test('a single film that the phone pauses for a call and lets go on is paused by one touch', async () => {
  const page = await open([film(1)], 'video_details')
  const player = page.find('video')!
  player.dispatchEvent(new Event('pause'))
  await page.settle()
  expect(page.find('播放')).not.toBeNull()
  // As `play` is a mere spy, `paused` wouldn't change by itself and must be set to match the
  // event.
  Object.defineProperty(player, 'paused', { value: false })
  player.dispatchEvent(new Event('play'))
  await page.settle()
  await page.tap('暂停')
  expect(page.find('播放')).not.toBeNull()
})

test('a single film takes the player of the one before: an iPhone begins by itself only with those that a touch has loaded', async () => {
  const page = await open([film(1)], 'video_details')
  const player = page.find('video')
  await page.back()
  await page.settle(300)
  // Compares the element itself: leaving and opening anew must hand on the same player, not an
  // equal one.
  expect((await open([film(2)], 'video_details')).find('video')).toBe(player)
})
