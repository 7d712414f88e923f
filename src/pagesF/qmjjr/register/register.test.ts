/*
 * Tests the registration of a broker, first its rules alone and then the page with its dialogs. An
 * identity must be chosen and its agreement accepted before the form is complete; Enter in the
 * password field then sends it. `open` supplies the programme with two identities and two kinds of
 * phone number, and the later tests change single replies through `phone`.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'
import { blankForm, rules } from './records'

const whole = { username: '王小明', phone: '13912345678', weixin: 'wx', company: '', password: 'abcd1234' }
const choices = { utype: 1, phoneKind: '', company: false, agreed: true }

// Each row changes the valid form, and the text is that of the first broken rule: an empty
// password beside a missing consent names the password. An empty `phoneKind` counts as 86. For
// other kinds a mobile number needs 12 digits from the 1 on, so 139123456789 passes and
// 13912345678 doesn't.
test.each<[string | undefined, Partial<typeof blankForm>, Partial<typeof choices>]>([
  [undefined, {}, {}],
  ['请选择您的身份!', { username: '' }, { utype: 0 }],
  ['请填写您的姓名,2-6个中文!', { username: '欧阳小明明明明' }, {}],
  ['请填写正确的手机号码!', { phone: '10912345678' }, { phoneKind: '86' }],
  ['请填写正确的手机号码!', { phone: '139123456789' }, {}],
  [undefined, { phone: '0500-3123456' }, { phoneKind: 'fixed' }],
  [undefined, { phone: '+86-139123456789' }, { phoneKind: '852' }],
  ['请填写正确的手机号码!', { phone: '13912345678' }, { phoneKind: '852' }],
  ['请填写您的微信号!', { weixin: 'w' }, {}],
  ['请填写公司名称,最少2个中文!', { company: 'ABC公司' }, { company: true }],
  [undefined, { company: 'ABC' }, {}],
  ['请输入密码!', { password: '' }, { agreed: false }],
  ['密码只支持数字和字母,8-16个长度!', { password: 'abcd-1234' }, {}],
  ['请同意注册并认同全民经纪人注册协议!', {}, { agreed: false }],
])('%s: %o %o', (text, form, chosen) => {
  expect(firstWrong(rules({ ...whole, ...form }, { ...choices, ...chosen }))).toBe(text)
})

const programme = {
  title: '全民经纪人注册',
  agree_text: '《协议》',
  utype_group: [{ name: '老业主', value: 3, company: false, agreement_title: '业主协议' }, { name: '中介', value: 2, company: true, agreement_title: '中介协议' }],
  tel_group: [{ name: '大陆手机', field: '手机', prefix: '+86', value: 86 }, { name: '固定电话', field: '固话', prefix: '0', value: 'fixed' }],
  wx_popup: { success: '注册成功', phone: '400' },
}
const open = () => openPage('/pagesF/qmjjr/register?hid=101&channel=wx', { '/qmjjr.php register': programme })
const agreeing = '我已阅读该条款，同意遵守'

test('an identity brings its agreement, whose button alone closes it and agrees', async () => {
  const page = await open()
  await page.tap('请选择身份')
  await page.tap('中介')
  expect([page.text().includes('中介协议'), page.text().includes(`${agreeing}(5)s`)]).toEqual([true, true])
  await page.settle(4000)
  expect(page.text()).toContain(`${agreeing}(1)s`)
  // The last second is shown longer than the others: (1) still stands after 5400 ms in all, and
  // the bare text comes at 5500.
  await page.settle(1400)
  expect(page.text()).toContain(`${agreeing}(1)s`)
  await page.settle(100)
  expect(page.find('[role=dialog] .main-button')?.textContent).toBe(agreeing)
  // Going back neither leaves the page nor closes the dialog, whose button is still there to be
  // touched below.
  await page.back()
  expect([page.address(), page.text().includes('我同意注册并认同')]).toEqual(['/pagesF/qmjjr/register?hid=101&channel=wx', false])

  await page.tap(agreeing)
  await page.settle(300)
  const box = page.find('input[type=checkbox]') as HTMLInputElement
  expect([box.checked, page.text().includes('公司')]).toEqual([true, true])
  await page.tap(box)
  await page.tap('《协议》')
  expect(page.text()).toContain(`${agreeing}(5)s`)
  // The button agrees while the count is still running, too, and ticks the box that was cleared
  // before.
  await page.tap(`${agreeing}(5)s`)
  expect(box.checked).toBe(true)
})

test('a registration goes out once, keeps what was typed when it fails, and ends with the code', async () => {
  const page = await open()
  await page.tap('请选择身份')
  await page.tap('中介')
  await page.tap(`${agreeing}(5)s`)
  await page.settle(300)
  await page.type('请输入公司名称', '江畔房产')
  // The company was typed for 中介, and 老业主 doesn't ask for one. The text is kept over the change
  // and goes out with the request below.
  await page.tap('选择身份')
  await page.tap('老业主')
  await page.tap(`${agreeing}(5)s`)
  await page.settle(300)
  // The number is typed with prefix, spaces and hyphen, and is sent as 13912345678.
  for (const [hint, text] of [['请输入姓名', '王小明'], ['请输入手机号', '+86 139 1234-5678'], ['请输入微信号', 'wxming'], ['请输入密码', 'abcd1234']] as const) await page.type(hint, text)

  const send = () => page.enter('请输入密码')
  // The toasts add up, so the second outcome lists that of the first as well.
  const outcomes: [reply: unknown, toasts: string[]][] = [[noNetwork, ['网络异常,请稍后重试']], [{ status: 'error', message: '已经注册过了' }, ['网络异常,请稍后重试', '已经注册过了']]]
  for (const [reply, toasts] of outcomes) {
    phone.replies['/qmjjr.php registerSave'] = reply
    await send()
    expect(page.toasts()).toEqual(toasts)
  }
  const answer = late()
  phone.replies['/qmjjr.php registerSave'] = answer.due
  await send()
  await send()
  const sent = page.asked('/qmjjr.php registerSave')
  // Two requests failed and the third is still waiting, so the second Enter during that wait has
  // sent nothing. Nobody is logged in, which goes out as uid '0'.
  expect([sent.length, sent[2]]).toMatchObject([3, { uid: '0', hid: '101', channel: 'wx', utype: '3', username: '王小明', phone: '13912345678', weixin: 'wxming', company: '江畔房产', password: 'abcd1234' }])

  answer({ status: 'success' })
  await page.settle()
  expect(page.text()).toContain('注册成功')
  await page.tap('关闭')
  expect(page.address()).toBe('/pages/index/index')
})

test('the kind of number changes the line; identities that did not come are asked for where one chooses them', async () => {
  const page = await open()
  const keyboard = () => page.find('[type=tel]')?.getAttribute('inputmode')
  expect(keyboard()).toBe('tel')
  await page.tap('.prefix')
  await page.tap('固定电话')
  // The other one has no hyphen on an iPhone.
  expect(keyboard()).toBe('text')
  // The label follows the `field` of the chosen kind, 固话 in place of 手机, and the prefix +86 goes
  // with the old kind.
  expect([page.all('.must').map(({ textContent }) => textContent), page.text().includes('+86')]).toEqual([['选择身份', '姓名', '固话', '微信', '密码'], false])

  phone.replies['/qmjjr.php register'] = noNetwork
  const late = await openPage('/pagesF/qmjjr/register')
  // Without the programme there are no identities to choose from, so the choice offers to load
  // again and shows them once they have come.
  await late.tap('请选择身份')
  phone.replies['/qmjjr.php register'] = programme
  await late.tap('重新加载')
  expect(late.text()).toContain('老业主')
})
