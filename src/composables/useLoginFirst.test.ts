import { expect, test } from 'vitest'
import { back, push, stack, topPage } from '@/frame/stack'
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
  answers[0]?.(false)
  await page.settle()
  await page.back()
  expect([phone.questions.length, page.address()]).toEqual([2, form])
  answers[1]?.(false)
  await page.settle()
  expect(page.address()).toBe('/pages/index/index')
})

test('a form that was opened for nobody opens anew for whoever comes back to it after another login', async () => {
  let copies = 0
  const { page } = await openWith(() => (useLoginFirst('立即登录发布提问?'), { copy: ++copies }))
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  back()
  await page.settle()
  topPage()?.events.emit('show')
  await page.settle()
  expect([copies, stack.length]).toEqual([2, 1])
})
