/*
 * Checks what becomes of a page's work when its answer arrives after the user has gone elsewhere.
 * Most tests use openAsker, whose page sends a request on a touch and then runs the given `then`.
 * The test covers or leaves that page, releases the answer with answer(), and compares the pages
 * on the stack and the number of messages. Whether something is dropped or made up for on return
 * depends on the kind of request and on what follows it.
 */
import { h, type Component } from 'vue'
import { expect, test } from 'vitest'
import { ask, outcome } from '@/common/ask'
import { confirmed, showAlert, showToastNone } from '@/common/messages'
import { locationBacks } from '@/common/navigation'
import { usePageTimers } from '@/composables/usePageTimers'
import { openPage } from '@/testing/page'
import { ownPages, phone, silence } from '@/testing/phone'
import { appEvents } from './events'
import { pageAddress, push, redirect, stack, switchTab } from './stack'

const HOME = '/pages/index/index'
const ASKER = '/pagesD/index/topic_index'
const OTHER = '/pagesF/my/help'
const NEXT = '/pagesA/index/all_urls'

type Timers = ReturnType<typeof usePageTimers>

/** Above the home, a page whose button asks and goes on by what `then` does, once `answer()` has been called. */
async function openAsker(fields: object, then: (timers: Timers) => unknown, options = {}) {
  // Replaced at each request, so calling it releases the latest one; before the first request it
  // does nothing.
  let answer = () => {}
  for (const address of [HOME, OTHER, NEXT]) ownPages.set(address.slice(1), { render: () => address })
  ownPages.set(ASKER.slice(1), {
    setup() {
      const timers = usePageTimers()
      const touch = async () => {
        await ask('/a.php', { ...fields }, outcome, options)
        // One more await, so that `then` runs later than the answer's own continuation and must
        // still count as this page's work.
        await null
        await then(timers)
      }
      return () => h('button', { onClick: touch }, 'ask')
    },
  })
  // Both kinds of request carry the value "it", under `ac` or `act`, so this one reply serves
  // reads and writes alike.
  const page = await openPage(HOME, { '/a.php it': () => new Promise(resolve => (answer = () => resolve({ status: 'success' }))) })
  push(ASKER)
  await page.settle()
  await page.tap('ask')
  return { ...page, answer: async () => (answer(), page.settle()) }
}

const read = { ac: 'it' }
const write = { act: 'it' }
/**
 * The pages above the home, and how many toasts and questions there have been altogether.
 */
const shown = () => [stack.map(pageAddress).slice(1), phone.toasts.length + phone.questions.length]
const toast = () => showToastNone('没有相关楼盘!')

// The last column is the stack after the user has come back. A page opened after a read is dropped
// and one after a write is opened then, while ways that leave the page are caught up on in both
// cases. The toast and the question here are not made up for.
test.each([
  ['a page that a read has led to', read, () => push(NEXT), [ASKER]],
  ['a page that a write has led to', write, () => push(NEXT), [ASKER, NEXT]],
  ['a page that takes its place', read, () => redirect(NEXT), [NEXT]],
  ['the way back', read, locationBacks, []],
  ['the way back after a while', write, ({ after }: Timers) => after(1500, locationBacks), []],
  ['a tab', write, () => switchTab(HOME), []],
  ['a message', read, toast, [ASKER]],
  ['a question', write, () => confirmed('去看看?'), [ASKER]],
] as const)('an answer brings nothing over another page: %s', async (_, fields, then, afterwards) => {
  const page = await openAsker(fields, then)
  push(OTHER)
  await page.answer()
  // Longer than the 1500 ms of the delayed way back, so that one falls due while the other page is
  // still in front.
  await page.settle(2000)
  expect(shown()).toEqual([[ASKER, OTHER], 0])
  // What leaves the page, and what follows a write, waits for the user.
  await page.back()
  expect(shown()).toEqual([afterwards, 0])
})

test('a page whose code comes late opens nothing over the next one, but does so once it is in front', async () => {
  let arrive = (_: Component) => {}
  for (const address of [HOME, OTHER, NEXT]) ownPages.set(address.slice(1), { render: () => address })
  ownPages.set(ASKER.slice(1), new Promise(resolve => (arrive = resolve)))
  const page = await openPage(HOME)
  push(ASKER)
  push(OTHER)
  // The setup runs when the page is already covered: its redirect waits until the page is in
  // front, its toast is dropped.
  arrive({ setup: () => (redirect(NEXT), toast(), () => '') })
  await page.settle()
  expect(shown()).toEqual([[ASKER, OTHER], 0])
  await page.back()
  expect(shown()).toEqual([[NEXT], 0])
})

test('of two ways back that wait for a page the second closes none below it', async () => {
  const page = await openAsker(write, () => (locationBacks(), locationBacks()))
  push(OTHER)
  await page.settle()
  push(ASKER)
  await page.settle()
  await page.tap('ask')
  // The stack is now home, asker, other, asker, next. Going back from the last one lets the upper
  // asker close itself, and the second way back must not take the other page with it.
  push(NEXT)
  await page.answer()
  await page.back()
  expect(shown()).toEqual([[ASKER, OTHER], 0])
})

test('a page that has been left opens nothing any more', async () => {
  // The page is gone for good when the answer comes, so nothing is caught up on, even after a
  // write and even when the user moves between other pages.
  const page = await openAsker(write, () => (push(NEXT), redirect(NEXT), locationBacks()))
  await page.back()
  push(OTHER)
  await page.answer()
  await page.back()
  expect(shown()).toEqual([[], 0])
})

// Unlike the ways to other pages, a toast and an alert after a write appear even though their page
// has been closed.
test('how a write went is told wherever the user is', async () => {
  const page = await openAsker(write, () => (toast(), showAlert('保存成功')))
  await page.back()
  await page.answer()
  expect([phone.toasts.length, phone.questions.length]).toEqual([1, 1])
})

test('what a page has been told of by another one is its own', async () => {
  const page = await openAsker(write, () => appEvents.emit('rz_update', { refresh: true }))
  ownPages.set(OTHER.slice(1), {
    setup() {
      // The event is sent by work of the page that was left, but the listener was set up by this
      // one, so its request and toast count as this page's and are shown.
      appEvents.on('rz_update', async () => void ((await ask('/b.php', { ac: 'b' }, outcome)) && toast()))
      return () => ''
    },
  })
  await page.back()
  push(OTHER)
  await page.settle()
  await page.answer()
  expect(shown()).toEqual([[OTHER], 1])
})

test('a busy mark goes when its page is left, also by the user of a silent portal', async () => {
  const page = await openAsker(read, () => {}, { busy: '...', mask: true })
  expect(page.phone.loading).toBe('...')
  push(OTHER)
  await page.settle()
  expect(document.querySelector('.busy')).toBeNull()
  await page.back()
  // Coming back doesn't bring the mark back, although the request is still unanswered.
  expect(document.querySelector('.busy')).toBeNull()
  await page.answer()

  // This request gets no answer at all, so only leaving the page can take the mark away.
  phone.replies['/a.php it'] = silence
  await page.tap('ask')
  // The mark lies outside the part that scrolls, and although it is masked, the way back has to
  // work.
  expect([page.find('.busy')?.className, page.find('.page-scroll')?.contains(page.find('.busy'))]).toEqual(['busy masked', false])
  await page.back()
  expect([page.address(), page.find('.busy')]).toEqual([HOME, null])
})
