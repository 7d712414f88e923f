/*
 * Runs one sign-up story on four event pages: wrong input, a refusal, a success, and a further tap
 * on the emptied form. A second story covers a page whose event could not be loaded. The replies
 * are changed between taps, so the same open form meets each outcome in turn.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'

/**
 * Route, operation of the sign-up, and the type expected in its report. The types are text here
 * because the recorded fields are compared as text.
 */
const events = [['free_design', 'freedesignbm', '1'], ['kangongdi', 'kangongdibm', '3'], ['zhicaihui', 'zhicaihuibm', '3'], ['kanfangtuan', 'kanfangtuanbm', undefined]] as const

test.each(events)('%s: a sign-up is checked, sent and reported; a refused one keeps what was typed', async (route, act, type) => {
  // Of the four, this event alone asks how many people come and sends the project's name as
  // `loupan`.
  const tour = route === 'kanfangtuan'
  const page = await openPage(`/pagesD/index/${route}?hid=101&hname=望江云璟`, { [`/active.php ${route}`]: { bmCount: 12 }, [`/active.php ${act}`]: { status: 'error', message: '您已经报过名了' } })
  await page.type('请输入您的姓名', 'Li')
  await page.tap('提交报名')
  await page.type('请输入您的姓名', '李沐晴')
  await page.type('请输入您的手机', '10800000001')
  await page.tap('提交报名')
  await page.type('请输入您的手机', '13800000001')
  if (tour) {
    await page.tap('提交报名')
    await page.type('请输入参与人数', '3')
  }
  // Each tap told one fault, the first in the form's order: at the first tap the phone was empty
  // too, yet the name alone was named.
  expect(page.toasts()).toEqual(['请填写您的姓名,2-4个中文', '请填写正确的手机号码', ...(tour ? ['请输入参加人数'] : [])])
  await page.tap('提交报名')
  // Typed text lives in the element's property, not in its attribute.
  const name = () => Reflect.get(page.find('[placeholder="请输入您的姓名"]') ?? {}, 'value')
  expect([page.toasts().at(-1), name()]).toEqual(['您已经报过名了', '李沐晴'])
  page.phone.replies[`/active.php ${act}`] = { status: 'success', message: '报名成功' }
  page.phone.replies[`/active.php ${route}`] = { bmCount: 13 }
  // The first tap succeeds and empties the form, so the second must send nothing. With the refused
  // try that makes 2 requests in all.
  await page.tap('提交报名')
  await page.tap('提交报名')
  expect(page.text()).toContain('13人已报名')
  expect([page.toasts().at(-1), name(), page.asked(`/active.php ${act}`).length]).toEqual(['报名成功', '', 2])
  expect(page.asked(`/active.php ${act}`)[0]).toMatchObject({ username: '李沐晴', phone: '13800000001', ...(tour && { loupan: '望江云璟', num: '3' }) })
  // Searched among all requests, since a report goes out for the refused try as well as for the
  // accepted one.
  const reported = page.phone.requests.filter(({ fields }) => fields.act_type === act)
  expect(reported.map(({ fields }) => fields.type)).toEqual([type, type])
})

test('whoever cannot read what an event is about signs up all the same, and keeps what was typed while it is asked for again', async () => {
  const page = await openPage('/pagesD/index/kanfangtuan?hid=101&hname=望江云璟', { '/active.php kanfangtuan': noNetwork, '/active.php kanfangtuanbm': { status: 'success', message: '报名成功' } })
  // An unknown count shows nothing, whereas a count of 0 that has arrived shows 0人已报名.
  expect(page.text()).not.toContain('人已报名')
  await page.type('请输入您的姓名', '李沐晴')
  page.phone.replies['/active.php kanfangtuan'] = { bmCount: 0, desc: '周六九点发车' }
  await page.tap('加载失败，点击重试')
  expect(page.text()).toMatch(/周六九点发车.*0人已报名/)
  await page.type('请输入您的手机', '13800000001')
  await page.type('请输入参与人数', '3')
  await page.tap('提交报名')
  // The name was typed before the event was asked for again, so finding it here proves that the
  // reload left the form alone.
  expect(page.asked('/active.php kanfangtuanbm')).toMatchObject([{ username: '李沐晴' }])
})
