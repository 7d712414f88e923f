/*
 * Checks that two question pages ask for their list again once `ask_update` tells of a change.
 */
import { expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { openPage } from '@/testing/page'

test.each([
  ['/pagesB/index/house_ask?hid=101', '/house.php detail_ask_list'],
  ['/pagesC/index/esf_ask?id=10023', '/esf.php detail_ask_list'],
])('%s shows a question once it has been asked', async (address, operation) => {
  const questions = [{ content: '能贷款吗' }]
  const page = await openPage(address, { [operation]: () => ({ list: questions, total_page: 1 }) })
  // The reply is built from this array at each request, so the next one brings the new question
  // first.
  questions.unshift({ content: '附近有便利店吗' })
  appEvents.emit('ask_update', { refresh: true })
  await page.settle()
  expect(page.text()).toMatch(/附近有便利店吗.*能贷款吗/s)
})
