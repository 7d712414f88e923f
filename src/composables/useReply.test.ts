/*
 * Pins down what `useReply` does with answers that come late, fail, refuse or arrive out of order.
 * Answers are set per address and action in `phone.replies`, and changing one between two steps
 * plays a server or a line that has changed. Where a test needs the button for another try or the
 * text of a state, it draws `ReplyState` from the composable's `state`. The `online` event stands
 * for a line that is back, and `page.settle()` gives requests and timers their time before
 * anything is checked.
 */
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { lockPhone, openWith } from '@/testing/page'
import { errorPage, late, noNetwork, ownPages, phone } from '@/testing/phone'
import { ask, outcome } from '@/common/ask'
import ReplyState from '@/components/ReplyState.vue'
import { push } from '@/frame/stack'
import { useReply } from './useReply'

test.each([
  ['an answer', { url: '' }],
  ['a failure', noNetwork],
])('%s that comes after the page was closed leads nowhere', async (_, reply) => {
  // Holds the answer until the page is gone; given earlier, it would reach the callbacks in the
  // usual way.
  const answer = late()
  const [onReply, onFail] = [vi.fn(), vi.fn()]
  const { page } = await openWith(() => useReply('/x.php', { ac: 'one' }, { url: '' }, { onReply, onFail }), {
    replies: { '/x.php one': answer.due },
  })
  await page.back()
  answer(reply)
  await page.settle()
  expect([onReply.mock.calls, onFail.mock.calls]).toEqual([[], []])
})

test('what fails can be asked again, a renewal that fails leaves what is there, and a refusal leads back', async () => {
  // `found` decides whether a reply is a record: the refusal further down has no id and so counts
  // as not found, which sends the user back instead of offering another try.
  const { page, made } = await openWith(() => useReply('/x.php', { ac: 'one' }, { id: 0, message: '' }, { found: ({ id }) => id }), {
    replies: { '/x.php one': noNetwork },
    view: ({ state }) => h(ReplyState, { state }),
  })
  phone.replies['/x.php one'] = { id: 7 }
  await page.tap('重新加载')
  expect(made.state.loaded).toBe(true)
  phone.replies['/x.php one'] = noNetwork
  // The renewal fails after a success, so id 7 stays and no button for another try replaces what
  // the user is reading.
  await made.refresh()
  expect([made.reply.value.id, page.find('重新加载')]).toEqual([7, null])

  // The refusal has to arrive while another page covers this one, so there must be a page to push.
  ownPages.set('pagesD/index/topic_detail', { render: () => '' })
  push('/pagesD/index/topic_detail')
  await page.settle()
  phone.replies['/x.php one'] = { status: 'error', message: '楼盘不存在' }
  await made.refresh()
  // Uncovered, the page would have told its message and left within this time. Here neither
  // happens, and the user stays on the page on top.
  await page.settle(1500)
  expect([page.toasts(), page.address()]).toEqual([[], '/pagesD/index/topic_detail'])
  // Its user reads why before it goes.
  await page.back()
  expect([page.toasts(), page.address()]).toEqual([['楼盘不存在'], '/pagesD/index/topic_index'])
  await page.settle(1500)
  expect(page.address()).toBe('/pages/index/index')
})

test('what got no answer comes once the line is back, or something else that had failed does; that it is missing is told once', async () => {
  const onFail = vi.fn()
  const { page, made } = await openWith(() => ({
    record: useReply('/x.php', { ac: 'record' }, { id: 0 }),
    section: useReply('/x.php', { ac: 'section' }, { id: 0 }, { onFail }),
  }), { replies: { '/x.php record': noNetwork, '/x.php section': noNetwork } })
  window.dispatchEvent(new Event('online'))
  await page.settle()
  // Asked once at the opening and once for the event. Both attempts failed, but the callback heard
  // of the first alone.
  expect([page.asked('/x.php section').length, onFail.mock.calls.length]).toEqual([2, 1])
  Object.assign(phone.replies, { '/x.php record': { id: 1 }, '/x.php section': { id: 2 } })
  // Asks for the record alone. Its success shows that the line works, which brings the section as
  // well, though nobody asked for that one.
  made.record.state.again()
  await page.settle()
  expect([made.record.reply.value.id, made.section.reply.value.id]).toEqual([1, 2])
  window.dispatchEvent(new Event('online'))
  await page.settle()
  // The three are the opening, the first event and the success of the record. Having its answer,
  // the section ignores the second event.
  expect(page.asked('/x.php section')).toHaveLength(3)
})

test('a record that comes by itself reads as on its way, also where else a busy mark tells so', async () => {
  const { page } = await openWith(() => useReply('/x.php', { ac: 'one' }, { id: 0 }, { busy: '...' }), {
    replies: { '/x.php one': noNetwork },
    view: ({ state }) => h(ReplyState, { state }),
  })
  // The new request stays unanswered, so the state can be looked at while it is on its way. It was
  // started by the event and not by the user, and thus shows its text in the page without the busy
  // mark of `busy`.
  phone.replies['/x.php one'] = late().due
  window.dispatchEvent(new Event('online'))
  await page.settle()
  expect([page.text().trim(), phone.loading]).toEqual(['正在加载...', undefined])
})

test('what stays broken is asked for once when the line is back, however much comes beside it', async () => {
  const { page } = await openWith(() => ['broken', 'a', 'b', 'c'].map(ac => useReply('/x.php', { ac }, { id: 0 })), {
    replies: Object.fromEntries(['broken', 'a', 'b', 'c'].map(ac => [`/x.php ${ac}`, errorPage])),
  })
  // Each success could set off another try of what is still broken. The delay lets the three
  // arrive after the event's own round of requests has gone out.
  for (const ac of ['a', 'b', 'c']) phone.replies[`/x.php ${ac}`] = () => new Promise(answer => setTimeout(answer, 100, { id: 1 }))
  window.dispatchEvent(new Event('online'))
  await page.settle(500)
  // One request at the opening and one for the event; the three successes beside it add none.
  expect(page.asked('/x.php broken')).toHaveLength(2)
})

test('what a refusal says can be read by whoever unlocks the phone after it', async () => {
  const unlock = lockPhone()
  const { page } = await openWith(() => useReply('/x.php', { ac: 'one' }, { id: 0, message: '' }, { found: ({ id }) => id }), {
    replies: { '/x.php one': { status: 'error', message: '楼盘不存在' } },
  })
  const here = page.address()
  // Far longer than the 1500 ms that the message gets, so a timer running behind the lock would
  // have left the page by now.
  await page.settle(60_000)
  expect([page.toasts(), page.address()]).toEqual([[], here])
  await unlock()
  // The message comes with the unlocking, and its time starts then: the page is still here and
  // goes 1500 ms later.
  expect([page.toasts(), page.address()]).toEqual([['楼盘不存在'], here])
  await page.settle(1500)
  expect(page.address()).not.toBe(here)
})

test('to another question the old answer is none, and of two questions the newer one counts', async () => {
  const answers: ((reply: unknown) => void)[] = []
  const { page, made } = await openWith(() => useReply('/x.php', { ac: 'one' }, { id: 0 }), { replies: { '/x.php one': { id: 1 } } })
  phone.replies['/x.php one'] = () => new Promise(answer => answers.push(answer))
  made.restart()
  made.restart()
  // Checked before any new answer: a restart empties the state at once, so the record with id 1
  // can't pass for the answer to the new question.
  expect([made.state.loaded, made.reply.value.id]).toEqual([false, 0])
  // Both requests must have gone out before `answers` holds the two functions called below.
  await page.settle()
  // The newer question is answered first and the older one after it, so plainly taking the last
  // arrival would end with id 2.
  answers[1]!({ id: 3 })
  answers[0]!({ id: 2 })
  await page.settle()
  expect(made.reply.value.id).toBe(3)
  phone.replies['/x.php one'] = noNetwork
  // Unlike a `refresh()` that fails, a failed restart has no record to fall back on, hence
  // `loaded` is false here.
  await made.restart()
  expect(made.state).toMatchObject({ loaded: false, failed: true })
})

test('an empty list in place of a record is an answer with nothing in it, but tells nothing of a write', async () => {
  const { made } = await openWith(() => useReply('/x.php', { ac: 'one' }, { rows: [0], name: '无' }), { replies: { '/x.php one': [], '/x.php save': [] } })
  // Lists of the shape become empty, since the 0 in `rows` merely shows what a row looks like,
  // while `name` keeps its default.
  expect([made.state.loaded, made.reply.value]).toEqual([true, { rows: [], name: '无' }])
  // For a write the same empty list says neither success nor refusal, so the caller gets
  // undefined, as when no answer came.
  expect(await ask('/x.php', { act: 'save' }, outcome)).toBeUndefined()
})

test('a refusal is no record of zeros: it says why, and can be asked again', async () => {
  const { page, made } = await openWith(() => useReply('/x.php', { ac: 'one' }, { points: 0, list: [{ id: 0 }] }), {
    replies: { '/x.php one': { status: 'error', message: '积分系统维护中' } },
    view: ({ state }) => h(ReplyState, { state }),
  })
  // This refusal has none of the shape's fields. Taken as a record it would show 0 points as if
  // that were the user's balance.
  expect([made.state.loaded, made.state.failed, page.text()]).toEqual([false, true, expect.stringContaining('积分系统维护中')])
  // Here the status is an error too, but `points` comes with it, and that makes it a record: it
  // loads with 5, and the state has nothing left to show.
  phone.replies['/x.php one'] = { status: 'error', message: '明天开始', points: 5 }
  await page.tap('重新加载')
  expect([made.state.loaded, made.reply.value.points, page.text()]).toEqual([true, 5, ''])
})
