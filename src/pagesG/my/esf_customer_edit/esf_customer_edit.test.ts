/*
 * Tests the form in which an agent edits what is known of a customer. `openForm` opens the
 * customer's page first and pushes the form on top of it, so that leaving the form and renewing
 * the page below can be seen as well. The tests then change fields, save, and compare the toasts
 * with the fields that were sent. They cover the rules for each kind of field, the reason tied to
 * an invalid level, and records or answers that get lost.
 */
import { beforeEach, expect, test } from 'vitest'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const option = (name: string, value: number, more = {}) => ({ name, value, checked: false, ...more })
/**
 * Options marked `checked` are the form's starting choices: an untouched save sends jindu '2' and
 * unitstype '3', and '0' for groups without a choice.
 */
const record = {
  cid: 5,
  nickname: '',
  phone: '',
  levelOption: [option('A级', 1), option('无效', 4, { invalid: true })],
  invalidOption: [option('同行', 1), option('已买房', 2)],
  jinduOption: [option('已带看', 2, { checked: true })],
  yiyuanOption: [option('高意向', 1)],
  unitsOption: [option('不限', 0), option('三室', 3, { checked: true })],
  floorOption: [option('不限', 0), option('高楼层', 3)],
  distOption: [],
  remark: '',
}

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 2 })
})

/** The form above the customer's page, which listens to it. */
async function openForm(changes = {}) {
  const page = await openPage('/pagesG/my/esf_customer_home?cid=5&chatid=6', { '/esf_customer.php chatCustomerInfo': { ...record, ...changes }, '/esf_customer.php chatCustomerHome': { cid: 5 } })
  push('/pagesG/my/esf_customer_edit?cid=5&chatid=6')
  await page.settle()
  return { ...page, saved: () => page.asked('/esf_customer.php chatCustomerInfoSave') }
}

// Range bounds are whole numbers without a leading zero, so '08' and '5.5' fail. The lower bound
// may equal the upper one, as with 50 and 50 or 0 and 0. A remark of 120 characters followed by
// blanks passes because the blanks at its end don't count, yet it is sent with them.
test.each([
  [{}, ''],
  // Noted on the message tab, which takes any number.
  [{ phone: '0500-3123456' }, ''],
  [{ pricemin: '08' }, '预算只能填写整数'],
  [{ pricemin: '0', pricemax: '5.5' }, '预算只能填写整数'],
  [{ pricemin: '80', pricemax: '50' }, '请填写正确的预算区间'],
  [{ pricemin: '50', pricemax: '50', areamin: '0', areamax: '0' }, ''],
  [{ areamin: '120', areamax: '90' }, '请填写正确的面积区间'],
  [{ remark: `${'字'.repeat(120)} \n ` }, ''],
  [{ remark: '字'.repeat(121) }, '备注内容已超出,请删减部分'],
])('%o reads "%s"', async (changes, wrong) => {
  const page = await openForm(changes)
  await page.tap('保存')
  expect(page.toasts().filter(Boolean)).toEqual(wrong ? [wrong] : [])
  expect(page.saved()).toMatchObject(wrong ? [] : [{ cid: '5', chatid: '6', level: '0', invalid: '0', jindu: '2', unitstype: '3', floortype: '0', disttype: '0', ...changes }])
})

test('a name is written in Chinese, unless it stands there already', async () => {
  const page = await openForm({ nickname: 'Bob' })
  // The first name mixes in Latin letters and the second has seven characters, one too many. The
  // last equals the stored name and passes although it isn't Chinese.
  for (const name of ['Bob王', '欧阳小明先生好', 'Bob']) {
    await page.type('请输入客户姓名', name)
    await page.tap('保存')
  }
  expect([page.toasts().filter(Boolean), page.saved().map(({ nickname }) => nickname)]).toEqual([Array(2).fill('姓名请填写2-6个中文'), ['Bob']])
})

test('somebody who is no customer has a reason, which goes with another level', async () => {
  const page = await openForm()
  await page.tap('无效')
  await page.tap('同行')
  // There is one reason at a time: 已买房 replaces 同行.
  await page.tap('已买房')
  await page.tap('确定')
  await page.settle(300)
  expect(page.find('[aria-label=修改无效原因]')?.textContent).toBe('已买房')
  // The lost answer keeps the form open, so the same form can be saved again with another level.
  // That save must send invalid '0' and not the earlier reason '2'.
  phone.replies['/esf_customer.php chatCustomerInfoSave'] = noNetwork
  await page.tap('保存')

  await page.tap('A级')
  expect(page.find('[aria-label=修改无效原因]')).toBeNull()
  await page.tap('保存')
  expect(page.saved()).toMatchObject([{ level: '4', invalid: '2' }, { level: '1', invalid: '0' }])
})

test('blanks never overwrite a record that hasn\'t come, and a refusal keeps what was typed', async () => {
  const page = await openForm()
  await page.back()
  phone.replies['/esf_customer.php chatCustomerInfo'] = noNetwork
  push('/pagesG/my/esf_customer_edit?cid=5&chatid=6')
  await page.settle()
  await page.enter('请输入客户姓名')
  expect(page.saved()).toEqual([])

  phone.replies['/esf_customer.php chatCustomerInfo'] = { ...record, nickname: 'Bob', remark: '想看江景' }
  // The name is typed before the record arrives. The retry fills in the untouched remark but must
  // not put the stored name over the typed one.
  await page.type('请输入客户姓名', '王先生')
  await page.tap('加载失败，点击重试')
  expect(page.find('textarea')).toMatchObject({ value: '想看江景' })
  for (const answer of [noNetwork, { status: 'error', message: '请稍后再试' }, { status: 'success', message: '保存成功' }]) {
    phone.replies['/esf_customer.php chatCustomerInfoSave'] = answer
    // Stands before the tap, so rounds two and three prove that a lost answer and a refusal leave
    // the form open.
    expect(page.address()).toContain('esf_customer_edit')
    await page.tap('保存')
  }
  expect(page.saved().map(({ nickname }) => nickname)).toEqual(['王先生', '王先生', '王先生'])
  await page.settle(1500)
  expect(page.address()).toContain('esf_customer_home')
  // The customer's page was asked for on opening and once more after the save, whereas its
  // follow-up list is not fetched again.
  expect(page.asked('/esf_customer.php chatCustomerHome')).toHaveLength(2)
  expect(page.asked('/esf_customer.php chatCustomerFollowList')).toHaveLength(1)
})

test('a mobile number is taken, also when it is pasted with its blanks', async () => {
  const page = await openForm()
  // Eleven digits alone are not enough, as the first number shows; in the second the blanks are
  // removed before it is checked and sent.
  for (const number of ['10800000000', '138 0000 0001']) {
    await page.type('请输入客户电话', number)
    await page.tap('保存')
  }
  expect([page.toasts().filter(Boolean), page.saved()]).toMatchObject([['请填写正确的手机号码'], [{ phone: '13800000001' }]])
})
