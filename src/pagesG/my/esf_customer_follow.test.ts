/*
 * Tests the form for noting a follow-up with a customer. A follow-up needs a day, a way of contact
 * and a remark, and the first thing missing decides the toast. A refused form sends nothing, and
 * being logged out must not cost the agent the text.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 2 })
})

const ways = [{ name: '电话', value: 1, checked: true }, { name: '微聊', value: 2, checked: false }]

// 电话 is chosen from the start, so tapping it takes the choice back, while 微聊 replaces it. Blanks
// don't count towards the length: '打 电 话' has five characters but counts as three, and 300
// characters with blanks around them pass and are sent as typed.
test.each([
  [[], '请选择跟进时间'],
  [['选择时间', '确定', '电话'], '请选择跟进方式'],
  [['选择时间', '确定'], '请填写备注', ' \n '],
  [['选择时间', '确定'], '备注限定4-300字,请调整', '打 电 话'],
  [['选择时间', '确定'], '备注限定4-300字,请调整', '字'.repeat(301)],
  [['选择时间', '确定', '微聊'], '', ` ${'字'.repeat(300)}\n`],
])('after %j a follow-up reads "%s"', async (taps, wrong, text = '') => {
  const page = await openPage('/pagesG/my/esf_customer_follow?cid=5', { '/esf_customer.php chatCustomerFollowInfo': { followType: ways } })
  for (const tap of taps) {
    await page.tap(tap)
    await page.settle(300)
  }
  await page.type('输入备注信息...', text)
  await page.tap('提交')
  if (wrong) expect(page.toasts()).toContain(wrong)
  expect(page.asked('/esf_customer.php chatCustomerFollowSave')).toMatchObject(wrong ? [] : [{ cid: '5', chatid: '0', follow_time: '2026-03-05', follow_type: '2', follow_content: text }])
})

test('whoever writes too much reads so at once, and no more once it is short enough', async () => {
  const page = await openPage('/pagesG/my/esf_customer_follow?cid=5')
  // Just the step to 301 raises the toast; 300 is still allowed, before and after it.
  for (const length of [300, 301, 300]) await page.type('输入备注信息...', '字'.repeat(length))
  expect(page.toasts()).toEqual(['内容已超出,请删减部分'])
})

test('an agent who was logged out meanwhile is asked to log in, and loses nothing that was written', async () => {
  const page = await openPage('/pagesG/my/esf_customer_follow?cid=5', { '/esf_customer.php chatCustomerFollowInfo': { followType: ways } })
  await page.type('输入备注信息...', '周日再约一次')
  localStorage.removeItem('loginUser')
  // Declining the login question keeps the agent on the page, where the text must still stand.
  phone.confirms = false
  await page.tap('提交')
  expect([phone.questions.at(-1)?.content, page.toasts()]).toEqual(['登录之后才能提交!', []])
  expect(page.find('textarea')).toHaveProperty('value', '周日再约一次')
})
