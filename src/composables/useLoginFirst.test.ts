/*
 * Checks when a form asks for the login: once while a question is open, again after one was lost
 * under another page, and not at all for whoever was logged in when it opened. The confirms are
 * answered by hand through `answers`, so that a question can stay open across hide and show
 * events.
 */
import { expect, test } from 'vitest'
import { push, topPage } from '@/frame/stack'
import { openWith } from '@/testing/page'
import { ownPages, phone } from '@/testing/phone'

test('a form asks once for the login, also when its user looks into another app meanwhile, and goes when they give up on it', async () => {
  const answers: ((yes: boolean) => void)[] = []
  phone.confirms = () => new Promise(resolve => answers.push(resolve))
  ownPages.set('pages/index/index', { render: () => '' })
  ownPages.set('pagesD/index/topic_detail', { render: () => '' })
  const { page } = await openWith(() => (useLoginFirst('立即登录发布提问?'), {}))
  const form = page.address()
  topPage()?.events.emit('hide')
  topPage()?.events.emit('show')
  expect(phone.questions).toHaveLength(1)

  // A notification has taken the question away.
  push('/pagesD/index/topic_detail')
  // This refusal comes while another page is in front, so the form doesn't leave. It only ends the
  // first question, and the next show may ask again.
  answers[0]?.(false)
  await page.settle()
  await page.back()
  expect([phone.questions.length, page.address()]).toEqual([2, form])
  answers[1]?.(false)
  await page.settle()
  expect(page.address()).toBe('/pages/index/index')
})

test('a form that a user has opened stays, and asks nothing, when they have been logged out in another window', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  const { page } = await openWith(() => (useLoginFirst('立即登录发布提问?'), {}))
  // The form remembers who was logged in when it was set up, so clearing the stored user
  // afterwards brings no question.
  localStorage.removeItem('loginUser')
  topPage()?.events.emit('show')
  await page.settle()
  expect([phone.questions, page.address()]).toEqual([[], '/pagesD/index/topic_index'])
})
