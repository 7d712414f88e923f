/*
 * Opens the project page as a logged-in user with prepared portal replies, touches and types on
 * it, and checks both what it shows and which requests it sent. `open` lays a test's own replies
 * over a minimal record, and `person` makes entries for the lists of people. `page.asked` gathers
 * the requests to one address, so counts add up over a test's steps. Replies put into
 * `phone.replies` midway serve the requests that follow.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'
import { appEvents } from '@/frame/events'

// Put back before each test, since the wish test removes it.
beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 7 })))

/**
 * `useProject` takes `hname` as the sign that the project was found, so even the bare record has
 * one.
 */
const open = (info: object = {}, replies: object = {}) => openPage('/pagesB/index/house_detail?hid=7', { '/house.php detail2026': { info: { hname: '云溪上院', ...info } }, ...replies })
/**
 * `id` differs from `uid`, so that a request which mixes them up shows.
 */
const person = (uid: number, more = {}) => ({ id: uid + 500, uid, nickname: `顾问${uid}`, ...more })

test('each person is followed alone, and a call is recorded by who it is', async () => {
  const page = await open({}, {
    '/house.php zygwuser': { list: [person(1, { user_group: 9, phone: '139' })] },
    '/house.php agentuser': { list: [person(2, { user_group: 5, phone: '138' }), person(3)] },
    '/house.php zygwaround': [person(4, { user_group: 9 })],
  })
  // Name, call button if there is one, and follow label. Person 4 has the button without a `phone`
  // in the reply; person 3, with neither group nor number, has none.
  const rows = () => page.all('.person-row').map(row => `${row.querySelector('b')?.textContent} ${row.querySelector('[aria-label^=打电话]') ? '电话 ' : ''}${row.querySelector('.follow')?.textContent}`)
  await page.tap(page.all('.follow')[1]!)
  expect([page.asked('/comActive.php doCollect'), rows()]).toEqual([
    [expect.objectContaining({ obj_type: '14', obj_id: '2' })],
    ['顾问1 电话 关注', '顾问2 电话 已关注', '顾问3 关注', '顾问4 电话 关注'],
  ])
  for (const call of page.all('.person-row [aria-label^=打电话]')) await page.tap(call)
  // Those of group 9 are recorded by `uid` and `id`, such as 1 with 501; person 2, of group 5,
  // goes to the other address with the number.
  expect(page.asked('/zygw.php call').map(({ zygwuid, zygwid }) => [zygwuid, zygwid])).toEqual([['1', '501'], ['4', '504']])
  expect(page.asked('/esf.php callAgent')).toEqual([expect.objectContaining({ phone: '138', agent_id: '2' })])
})

test('a wish needs some words, and stays when it could not be sent', async () => {
  const page = await open({ wantsee_text: '想看什么' })
  const hint = '请输入你想看的楼盘最新信息'
  const send = async (text: string) => {
    await page.type(hint, text)
    await page.tap('提交')
    return [page.toasts().at(-1), (page.find(hint) as HTMLInputElement).value]
  }
  // Five characters are refused before anything is sent; the six below pass.
  expect(await send('样板间视频')).toEqual(['问题不能少于6个字!', '样板间视频'])
  phone.replies['/house.php wantSeeSave'] = noNetwork
  expect(await send('样板间的视频')).toEqual(['网络异常,请稍后重试', '样板间的视频'])
  phone.replies['/house.php wantSeeSave'] = { status: 'success', message: '已提交' }
  expect(await send('样板间的视频')).toEqual(['已提交', ''])

  localStorage.removeItem('loginUser')
  phone.confirms = false
  await page.settle(500)
  await page.tap('提交')
  // Two requests: the one that failed and the one that went through. Neither the short text nor
  // the touch without a login sent any.
  expect([phone.questions.at(-1)?.content, page.asked('/house.php wantSeeSave').length]).toEqual(['登录之后才能提交问题,是否立即登录?', 2])
})

test('what is renewed elsewhere is asked again here', async () => {
  const page = await open({ wantsee_text: '想看什么' })
  const asked = () => ['house_wantsee', 'detail_comment'].map(ac => page.asked(`/house.php ${ac}`).length)
  expect(asked()).toEqual([1, 1])
  await page.tap('换一换')
  appEvents.emit('house_wantsee_list', { refresh: true })
  appEvents.emit('house_comment_update', { refresh: true })
  await page.settle()
  // Wishes are asked for by the opening, the touch and the event, comments by the opening and the
  // event.
  expect(asked()).toEqual([3, 2])
})

test('labels of comments are unfolded where there are more than five', async () => {
  // The first label counts 0, which its text leaves out.
  const labels = (count: number) => ({ labels: [...'abcdef'].slice(0, count).map(name => ({ name, count: name === 'a' ? 0 : 2 })) })
  const few = await open({}, { '/house.php detail_comment': labels(5) })
  expect([few.find('.comment-labels')?.textContent, few.find('展开全部标签')]).toEqual(['ab(2)c(2)d(2)e(2)', null])
  const many = await open({}, { '/house.php detail_comment': labels(6) })
  await many.tap('展开全部标签')
  expect([many.find('展开全部标签'), many.find('.unfolded')]).toEqual([null, expect.anything()])
})

test('a mistake is reported with some words and a number', async () => {
  const page = await open({}, { '/esf.php reportHouse': { status: 'error', message: '稍后再试' } })
  await page.tap('反馈纠错')
  const send = async (text: string, number: string) => {
    await page.type('请填写详细的问题', text)
    await page.type('请输入您的手机方便我们核实', number)
    await page.tap('反馈')
    await page.settle(300)
    return [page.toasts().at(-1), page.find('[role=dialog]') !== null]
  }
  // The box stays open after each refusal, the portal's too, and closes only on success.
  expect(await send('地址错了', '13800000001')).toEqual(['请填写详细的理由', true])
  expect(await send('地址写错了吧', '123')).toEqual(['请填写正确的手机号码', true])
  expect(await send('地址写错了吧', '13800000001')).toEqual(['稍后再试', true])
  phone.replies['/esf.php reportHouse'] = { status: 'success', message: '谢谢' }
  expect(await send('地址写错了吧', '13800000001')).toEqual(['谢谢', false])
  await page.tap('反馈纠错')
  expect((page.find('请填写详细的问题') as HTMLTextAreaElement).value).toBe('')
  expect(page.asked('/esf.php reportHouse').at(-1)).toMatchObject({ content: '地址写错了吧', mobile: '13800000001', ptype: '0', uhid: '1010', types: '8' })
})

test('prices draw a chart with some room above and below, and none without months', async () => {
  const page = await open({}, { '/house.php detail_price': { month: ['5月', '6月'], local: [9000, 8500], all: [6000, 6200] } })
  // The values run from 6000 to 9000; with 500 more on either side, 5500 to 9500 falls into five
  // steps of 800.
  expect(page.all('.values li').map(({ textContent }) => textContent)).toEqual(['9500', '8700', '7900', '7100', '6300', '5500'])
  const without = await open({}, { '/house.php detail_price': { month: [], local: [], all: [] } })
  expect(without.text()).not.toContain('房价走势')
})

test('another film begins with its first step', async () => {
  const film = (title: string) => ({ title, step: [{ title: `${title}1`, desc: '' }, { title: `${title}2`, desc: '' }] })
  const page = await open({}, { '/house.php detail_video_explain': [film('户型'), film('园林')] })
  const current = () => page.all('.steps [aria-pressed=true]').map(({ textContent }) => textContent)
  await page.tap('户型2')
  expect(current()).toEqual(['户型2'])
  // If the place of the step were kept, 园林2 would be marked here.
  await page.tap('园林')
  expect(current()).toEqual(['园林1'])
})
