/*
 * Tests the list of an agent's customers: filtering it, writing remarks on its rows, deleting a
 * customer and following changes made on other pages. `open` supplies the filter options and two
 * customers, and the tests read the latest list request to see which filters counted. Remarks are
 * saved from a box above the list, so several tests check that box and row stay right when an
 * answer fails or comes late.
 */
import { beforeEach, expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

/**
 * Values count from 1 in the order of the names, so 一级 is 1 and 二级 is 2.
 */
const options = (...names: string[]) => names.map((name, place) => ({ name, value: place + 1, checked: false }))
/**
 * The three ids differ by 100 each, which makes it visible if a request sends the wrong one:
 * customer 1 has cid 101 and chatid 201.
 */
const customer = (id: number, more = {}) => ({ id, cid: id + 100, chatid: id + 200, nickname: `客户${id}`, levelname: 'A级', phone: '13900000000', remark: '要有电梯', ...more })

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 2 })
})

const open = () =>
  openPage('/pagesG/my/esf_customer_manage', {
    '/esf_customer.php chatCustomerBase': { optionData1: options('一级', '二级'), optionData2: options('已带看'), optionData4: options('三室'), optionData6: options('最近跟进') },
    '/esf_customer.php chatCustomer': { list: [customer(1), customer(2, { phone: '' })], total_page: 1, total_num: 2 },
  })

test('choices count once they are confirmed; a range of 0 marks nothing, and a second touch takes an order back', async () => {
  const page = await open()
  const asked = () => page.asked('/esf_customer.php chatCustomer').at(-1)
  const marked = () => page.all('.filter-bar .chosen').map(tab => tab.textContent)

  await page.tap('等级')
  await page.tap('二级')
  await page.tap('一级')
  // Touching the shade closes the panel without a request or a mark, but the two levels are kept
  // and count with the next confirmation. They are sent as '1,2' although 二级 was tapped first.
  await page.tap('.shade')
  expect([page.asked('/esf_customer.php chatCustomer').length, marked()]).toEqual([1, []])

  await page.tap('更多')
  await page.type('[aria-label=预算区间最大]', '0')
  await page.tap('确定')
  expect(asked()).toMatchObject({ level: '1,2', pricemin: '', pricemax: '0', units: '', order: '0' })
  expect(marked()).toEqual(['等级'])

  for (const order of ['1', '0']) {
    await page.tap('排序')
    await page.tap('最近跟进')
    expect(asked()).toMatchObject({ order })
  }
  await page.tap('等级')
  // 不限条件 empties the level at once, with no tap on 确定.
  await page.tap('不限条件')
  expect([asked()?.level, marked()]).toEqual(['', []])
})

test('a remark that is refused stays in its box; one that is saved shows on its row', async () => {
  const page = await open()
  const save = async (answer: unknown) => {
    phone.replies['/esf_customer.php chatCustomerRemarkSave'] = answer
    await page.tap('保存')
  }
  await page.tap(page.find('.remark')!)
  // Without its blanks this remark has three characters, one too few, so it is refused before any
  // request is made.
  await page.type('编辑备注信息...', '三 个 字')
  await save({ status: 'success' })
  expect([page.toasts(), page.asked('/esf_customer.php chatCustomerRemarkSave')]).toEqual([['备注限定4-120字,请调整'], []])

  await page.type('编辑备注信息...', '周末 才有空')
  await save(noNetwork)
  await save({ status: 'error', message: '请稍后再试' })
  expect(page.find('textarea')).toHaveProperty('value', '周末 才有空')
  phone.replies['/esf_customer.php chatCustomer'] = { list: [customer(1, { remark: '周末 才有空' }), customer(2)], total_page: 1 }
  await save({ status: 'success', message: '保存成功' })
  await page.settle(1500)
  expect(page.all('.remark').map(remark => remark.textContent)).toEqual(['周末 才有空', '要有电梯'])
  // Three requests stand for the lost, the refused and the accepted save; the remark that was too
  // short is not among them.
  expect(page.asked('/esf_customer.php chatCustomerRemarkSave')).toMatchObject(Array(3).fill({ cid: '101', chatid: '201' }))
})

test('a remark shows at once, and its late answer leaves the box alone that was opened meanwhile', async () => {
  const page = await open()
  const answer = late()
  phone.replies['/esf_customer.php chatCustomerRemarkSave'] = answer.due
  const box = () => (page.find('textarea') as HTMLTextAreaElement | null)?.value
  await page.tap(page.all('.remark')[0]!)
  await page.type('编辑备注信息...', '周末才有空')
  await page.tap('保存')
  // Closes the box while its save is still unanswered. The second customer's box is opened next,
  // and the late success must neither close it nor replace its draft.
  await page.back()
  await page.settle(300)
  await page.tap(page.all('.remark')[1]!)
  await page.type('编辑备注信息...', '只看一楼')
  answer({ status: 'success', message: '保存成功' })
  await page.settle()
  expect([box(), page.all('.remark').map(remark => remark.textContent)]).toEqual(['只看一楼', ['周末才有空', '要有电梯']])
})

test('a customer goes after a question; the back key closes the menu first', async () => {
  const page = await open()
  const names = () => page.all('b.line').map(name => name.textContent)
  // The second customer has no phone number, so that row offers 微聊 alone.
  expect(page.all('.soft-button').map(button => button.textContent)).toEqual(['打电话', '微聊', '微聊'])
  await page.tap('更多操作：客户1')
  // The back key takes away just the menu: the same row can be opened again right after it.
  await page.back()
  await page.settle(300)
  await page.tap('更多操作：客户1')
  phone.confirms = false
  await page.tap('删除')
  expect(names()).toEqual(['客户1', '客户2'])

  phone.confirms = true
  await page.tap('更多操作：客户1')
  await page.tap('删除')
  // One request follows from two taps on 删除, because the first was declined at the question.
  // Deleting goes by the row's own id, not by its cid.
  expect(page.asked('/esf_customer.php chatCustomerDel')).toMatchObject([{ id: '1' }])
  expect(names()).toEqual(['客户2'])
})

test('a customer who was edited on another page reads so when the agent comes back', async () => {
  const page = await open()
  phone.replies['/esf_customer.php chatCustomer'] = { list: [customer(1), customer(2, { nickname: '丁老师', levelname: 'B级' })], total_page: 1, total_num: 2 }
  // The event names the customer by cid, and 102 belongs to the second row. The new name has to
  // come from a list reply, as the event itself doesn't carry it.
  appEvents.emit('customer_edit_update', { refresh: true, cid: 102 })
  await page.settle()
  expect(page.all('button.who b').map(name => name.textContent)).toEqual(['客户1', '丁老师'])
})
