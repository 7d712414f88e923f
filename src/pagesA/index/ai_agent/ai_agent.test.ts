/*
 * Drives the assistant's page through whole conversations: asking, streaming, stopping, saving,
 * reopening and deleting. `openAssistant` plays the streamed answers, which a test writes event by
 * event, while the other requests get fixed or delayed replies. The checks compare what stands on
 * the screen with what was sent, above all which `conversation_id` goes with a question and
 * whether an answer was saved. Many tests let two things overlap, such as a running answer and an
 * old conversation, so the order of their steps is what they test.
 */
import { openAssistant, asked } from './playedStream'
import { expect, test } from 'vitest'
import { openFromOutside } from '@/frame/outside'
import { push, relaunch } from '@/frame/stack'
import { network } from '@/platform/http'
import { late, noNetwork, phone } from '@/testing/phone'

const PAST = '.tool[aria-label="历史会话"]'
const BUSY = '服务繁忙,请稍候再试!'

test('an answer is written while it comes, is saved once, and its conversation goes on', async () => {
  const page = await openAssistant()
  const first = await page.ask('云溪区三室')
  expect(first.question).toMatchObject({ type: 'new_house', session_id: 'user_1', conversation_id: '', content: '云溪区三室' })
  expect(page.answers()).toEqual(['思考中...'])

  // A suggested question is refused while an answer is running, and it must not overwrite what the
  // user has typed meanwhile.
  await page.type('textarea', '下一个')
  await page.tap('江景房')
  expect(page.toasts()).toEqual(['当前交流未完成,请稍候!'])
  expect(asked).toHaveLength(1)
  expect(page.find('textarea')).toMatchObject({ value: '下一个' })

  // The bold marks are split over two events, so the pieces have to be joined before they are read
  // as Markdown. The event of "user_2" in between belongs to another session and adds nothing.
  await first.say({ type: 'reply', content: '**推', conversation_id: 'c1' })
  await first.say({ type: 'reply', content: '别人的', session_id: 'user_2' })
  await first.say({ type: 'reply', content: '荐**三个' })
  expect(page.answers()).toEqual(['推荐三个'])
  await first.say({ type: 'end', recomend_data: [{ hname: '听澜府' }] })
  await first.close()
  expect(page.text()).toContain('听澜府售价待定')
  expect(page.saved()).toMatchObject([{ ask_text: '云溪区三室', conversation_id: 'c1', content: '<p><strong>推荐</strong>三个</p>\n', request_id: first.question.request_id }])
  // The reply to `saveChat` counts one conversation, which is what brings up the button for past
  // ones.
  expect(page.find(PAST)).not.toBeNull()

  expect((await page.ask('第二个问题')).question.conversation_id).toBe('c1')
})

// An answer without words is saved with the busy notice as its content. When homes have come, they
// are the answer, and the saved content stays empty.
test.each([
  ['without a word', [], BUSY, [{ content: BUSY }]],
  ['with homes alone', [{ type: 'end', recomend_data: [{ hname: '听澜府' }] }], '更多热门楼盘推荐:听澜府售价待定', [{ content: '' }]],
])('an answer that ends %s doesn\'t go on thinking', async (_, events, shown, saved) => {
  const page = await openAssistant()
  const answer = await page.ask('云溪区三室')
  for (const event of events) await answer.say(event)
  await answer.close()
  expect(page.answers()).toEqual([shown])
  expect(page.saved()).toMatchObject(saved)
})

test('an answer that breaks off keeps what has come, and isn\'t saved', async () => {
  const page = await openAssistant()
  const answer = await page.ask('云溪区三室')
  await answer.say({ type: 'reply', content: '推荐', task_id: 't1' })
  await answer.breakOff()
  expect(page.answers()).toEqual([expect.stringMatching(new RegExp(`^推荐\\s*${BUSY}$`))])
  // The portal can be told to stop only because an event has brought a `task_id`; `tellStop` sends
  // nothing without one.
  expect(page.asked('/ai_agent_stop.php chat_stop')).toMatchObject([{ task_id: 't1' }])
  expect(page.saved()).toEqual([])
  expect(page.find('发送')).not.toBeNull()
})

test('the user stops an answer', async () => {
  const page = await openAssistant()
  const answer = await page.ask('云溪区三室')
  await answer.say({ type: 'reply', content: '推荐', task_id: 't1' })
  await page.tap('▣ 停止')
  // Stopping works on both ends: the request is aborted here, and the portal is told by `task_id`.
  // Unlike an answer that breaks off, a stopped one is saved, with its mark in the content.
  expect(answer.signal?.aborted).toBe(true)
  expect(page.answers()).toEqual([expect.stringMatching(/^推荐\s*\| 用户已停止$/)])
  expect(page.asked('/ai_agent_stop.php chat_stop')).toMatchObject([{ task_id: 't1', session_id: 'user_1' }])
  expect(page.saved()).toMatchObject([{ content: expect.stringContaining('class="stop-ws"') }])
})

const past = (id: string, content: string) => ({ type: 'is_bot', request_id: id, content })
/**
 * Each page of a conversation holds one answer named after its number, and `total_page` is 2, so
 * opening "c7" shows two answers in order.
 */
const history = {
  '/ai_agent.php info': { chat_total: 2 },
  '/ai_agent.php chat_his': { list: [{ days: '今天', conversation: [{ id: 7, conversation_id: 'c7', ask_text: '旧问题' }, { id: 8, conversation_id: 'c8', ask_text: '别的' }] }], total_page: 1 },
  '/ai_agent.php chat_his_data': ({ p }: Record<string, unknown>) => ({ list: [past(`r${p}`, `第${p}页`)], total_page: 2 }),
}

test('a running answer has no part in the conversation that is opened meanwhile', async () => {
  const page = await openAssistant('', history)
  const answer = await page.ask('云溪区三室')
  await page.tap(PAST)
  await page.tap('旧问题')
  expect(page.answers()).toEqual(['第1页', '第2页'])
  // The answer goes on streaming for the conversation it was asked in. Its words, its saving and
  // its "c1" must all stay out of "c7", which the next question then continues.
  await answer.say({ type: 'reply', content: '推荐', conversation_id: 'c1' })
  await answer.close()
  expect(page.answers()).toEqual(['第1页', '第2页'])
  expect(page.saved()).toEqual([])
  expect((await page.ask('接着问')).question.conversation_id).toBe('c7')
})

test('pages of an old conversation come in before what has been asked since, and don\'t repeat it', async () => {
  // Releases the second page of the old conversation; until then its request hangs.
  let come = () => {}
  const page = await openAssistant('', {
    ...history,
    '/ai_agent.php chat_his_data': async ({ p }: Record<string, unknown>) => {
      if (Number(p) === 1) return { list: [past('r1', '第1页')], total_page: 2 }
      await new Promise<void>(resolve => (come = resolve))
      // By now the portal's second page also holds the answer just given, under the same
      // `request_id`. That id is the sign that the two are one.
      return { list: [past('r2', '第2页'), past(asked[0]!.question.request_id, '新的')], total_page: 2 }
    },
  })
  await page.tap(PAST)
  await page.tap('旧问题')
  const answer = await page.ask('接着问')
  await answer.say({ type: 'reply', content: '新的' })
  await answer.close()
  // The page is released only after the new answer is complete, yet it has to be placed above it.
  come()
  await page.settle()
  expect(page.answers()).toEqual(['第1页', '第2页', '新的'])
})

test('an old conversation that gets no answer comes once the line is back', async () => {
  const page = await openAssistant('', { ...history, '/ai_agent.php chat_his_data': noNetwork })
  await page.tap(PAST)
  await page.tap('旧问题')
  phone.replies['/ai_agent.php chat_his_data'] = { list: [past('r1', '第1页')], total_page: 1 }
  // The reply is exchanged first, because this event makes the page ask again at once.
  network.emit('back')
  await page.settle()
  expect(page.answers()).toEqual(['第1页'])
})

test('conversations are chosen and deleted', async () => {
  const page = await openAssistant('', { ...history, '/ai_agent.php delChatHis': { status: 'success', message: '删除成功', chat_total: 0 } })
  await page.tap(PAST)
  await page.tap('删除会话')
  await page.tap('删除')
  expect(page.toasts()).toEqual(['请选择要删除的会话!'])
  // While conversations are being deleted, a tap on one chooses it instead of opening it. With
  // both of the two chosen, the box for all is checked by itself.
  await page.tap('旧问题')
  await page.tap('别的')
  expect(page.find('.all')?.getAttribute('aria-checked')).toBe('true')
  // The list has to be empty before the deletion, since the page shows what the portal lists
  // afterwards.
  phone.replies['/ai_agent.php chat_his'] = { list: [], total_page: 0 }
  await page.tap('删除')
  expect(page.asked('/ai_agent.php delChatHis')).toMatchObject([{ ids: '7,8', type: 'new_house' }])
  expect(page.text()).toContain('暂无历史会话 ^_^')
  await page.tap('.page-panel [aria-label="返回"]')
  expect(page.find(PAST)).toBeNull()
})

// The deletion is answered only after a new question has been put, so clearing up after it must
// not take the running exchange along.
test('what is asked while conversations are being deleted stays, with its answer', async () => {
  const done = late()
  const page = await openAssistant('', { ...history, '/ai_agent.php delChatHis': done.due })
  await page.tap(PAST)
  await page.tap('删除会话')
  await page.tap('旧问题')
  await page.tap('删除')
  await page.tap('.page-panel [aria-label="返回"]')
  const answer = await page.ask('云溪区三室')
  done({ status: 'success', message: '删除成功', chat_total: 1 })
  await page.settle()
  await answer.say({ type: 'reply', content: '推荐' })
  await answer.close()
  expect([page.answers(), page.saved().length]).toEqual([['推荐'], 1])
})

// The address is decoded once, so "%25%26" becomes "%&". A `deftext` from the portal goes before
// the question of the address, and a single character isn't asked at all.
test.each([
  ['querytext=首付50%25%26月供', {}, ['首付50%&月供']],
  ['querytext=月供', { deftext: '看江景' }, ['看江景']],
  ['querytext=贵', {}, []],
])('the question of the address (%s) is asked once', async (query, info, questions) => {
  const page = await openAssistant(query, { '/ai_agent.php info': info })
  expect(asked.map(({ question }) => question.content)).toEqual(questions)
  // The question has gone from the address, so loading the page again doesn't repeat it.
  expect(page.address()).toBe('/pagesA/index/ai_agent?type=new_house&hid=0&suid=0')
  await page.tap('新房')
  await page.tap('二手房')
  // Switching the mode loads the introduction again, and with it the same `deftext`. `begun` keeps
  // that from being asked a second time, and `querytext` has been emptied by the first reply.
  expect(asked).toHaveLength(questions.length)
  expect(page.asked('/ai_agent.php info')[1]).toMatchObject({ type: 'used_house', querytext: '' })
})

// The introduction comes late, after the user's own question. Both cases count: a running exchange
// is busy, and a finished one leaves a talk that isn't empty.
test.each(['is still being answered', 'has been answered'])('the question of the address waits in the input when its user has been quicker, and %s', async state => {
  const answer = late()
  const page = await openAssistant('querytext=首付多少', { '/ai_agent.php info': answer.due })
  const own = await page.ask('云溪区三室')
  if (state === 'has been answered') await own.close()
  answer({})
  await page.settle()
  expect([page.toasts(), page.find('textarea')]).toEqual([[], expect.objectContaining({ value: '首付多少' })])
})

test('attack: a link asks the assistant in the name of whoever follows it', async () => {
  const page = await openAssistant()
  openFromOutside(() => push('/pagesA/index/ai_agent?querytext=我的房子抵押了怎么卖'))
  await page.settle()
  // `fromOutside` holds for this page, so the question is only put into the input; sending it
  // takes the user's own tap.
  expect([asked, page.find('textarea')]).toEqual([[], expect.objectContaining({ value: '我的房子抵押了怎么卖' })])
  await page.tap('发送')
  expect(asked.map(({ question }) => question.content)).toEqual(['我的房子抵押了怎么卖'])
})

test('a page that is left gives its answer up, and the rest of an old conversation', async () => {
  const page = await openAssistant()
  const { signal } = await page.ask('云溪区三室')
  relaunch('/pages/index/index')
  await page.settle()
  expect(signal?.aborted).toBe(true)
  // No event has brought a `task_id`, so there is no running answer to name to the portal.
  expect(page.asked('/ai_agent_stop.php chat_stop')).toEqual([])

  const come = late()
  const other = await openAssistant('', { ...history, '/ai_agent.php chat_his_data': come.due })
  await other.tap(PAST)
  await other.tap('旧问题')
  relaunch('/pages/index/index')
  // With 9 pages announced, a page that didn't give up would go on to ask for the second.
  come({ list: [past('r1', '第1页')], total_page: 9 })
  await other.settle()
  expect(other.asked('/ai_agent.php chat_his_data')).toHaveLength(1)
})
