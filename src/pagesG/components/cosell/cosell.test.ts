/*
 * Drives the joint-sale pages (the application form, the agent's own list, the market and a home's
 * detail page) through a simulated phone. A test opens a route with replies keyed by operation,
 * taps or types by visible text, and then checks toasts, page text and the fields that were
 * requested. Replies given as functions are worked out when the request comes, so a flag set by
 * the saving operation changes what later reads return. That is how the tests show that a page
 * lower in the stack has caught up after going back.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'

beforeEach(() => (localStorage.loginUser = JSON.stringify({ uid: 2, user_group: 5, phone: '13800000002' })))

/**
 * One contract photo is there already and `photos_max` is 1, so the limit is reached before
 * anything is uploaded. The last tap of the table test relies on this to be refused.
 */
const apply = { status: 'success', data: { info: { houseinfo: '南山花苑 88㎡', details: '南山花苑3栋501', contract_photos: ['/a.jpg'] }, photos_max: 1 } }

// The own share is checked fully before the other one: '05' with an empty partner complains of the
// format, not of the missing share. A share must be a whole number without a leading zero and
// below 100, which rules out '05', '6.5' and '100'. Two good shares must also fit together: 60 and
// 41 make 101 and are refused, 60 and 40 make 100 and pass.
test.each([
  ['', '40', '请填写盘方佣金比例!'],
  ['05', '', '请填写正确的佣金比例!'],
  ['60', '', '请填写客方佣金比例!'],
  ['100', '40', '请填写正确的佣金比例!'],
  ['60', '6.5', '请填写正确的佣金比例!'],
  ['60', '41', '佣金比例有误,请检查!'],
  ['60', '40', '申请成功'],
])('shares of %s and %s: %s', async (own, other, told) => {
  const page = await openPage('/pagesG/my/esf_lianmai_apply?id=7', { '/esf_lianmai.php apply': apply, '/esf_lianmai.php apply_save': { status: 'success', message: '申请成功' } })
  await page.type('请输入盘方佣金占比,如:60', own)
  await page.type('请输入客方佣金占比,如:40', other)
  await page.tap('提交')
  expect(page.toasts()).toEqual([told])
  // The match covers the length of the array too, so exactly one save went out. The id from the
  // address travels as `used_id`, and the list of photos as plain text.
  if (told === '申请成功') expect(page.asked('/esf_lianmai.php apply_save')).toMatchObject([{ used_id: '7', details: '南山花苑3栋501', contract_photos: '/a.jpg' }])
  await page.tap('独家协议')
  expect(page.toasts().at(-1)).toBe('最多上传1张图片!')
})

test('an application that did not come is not replaced by an empty one', async () => {
  const page = await openPage('/pagesG/my/esf_lianmai_apply?id=7', { '/esf_lianmai.php apply': noNetwork })
  // The disabled button keeps blank details from being sent when the stored ones were never
  // received.
  expect(page.find('button[type=submit]')).toMatchObject({ disabled: true })
})

test('states are chosen each for itself, rooms or any of them, and an answered row begins the list anew', async () => {
  const row = { id: 5, title: '南山花苑', worker_status: 2, action_pass: '通过', action_deny: '拒绝' }
  const page = await openPage('/pagesG/my/esf_lianmai_list', { '/esf_lianmai.php lianmai_list': { data: { list: [row], total_page: 1 } }, '/esf_lianmai.php worker_done': { status: 'success', message: '已通过' } })
  await page.tap('合作状态')
  for (const name of ['待确认', '已结束', '确定']) await page.tap(name)
  expect(page.text()).toContain('合作状态')
  // What is left under a closed panel counts with the next list, and its tab says so.
  for (const name of ['房源状态', '上架中', '[aria-expanded=true]', '户型', '三室', '三室', '确定']) await page.tap(name)
  expect(page.all('.tabs .chosen').map(({ textContent }) => textContent)).toEqual(['合作状态', '房源状态'])
  // Three lists were asked for: on opening and after the two taps on 确定. The first confirmation
  // joins both states to '2,4'. Choosing 上架中 and closing its panel asks for nothing. 三室 is tapped
  // twice, so it is taken back, and confirming sends '' where the untouched filter had sent '0'.
  expect(page.asked('/esf_lianmai.php lianmai_list').map(({ wstatus, units }) => [wstatus, units])).toEqual([['', '0'], ['2,4', '0'], ['2,4', '']])

  // The first tap on 通过 is declined at the question and must send nothing, which is why one
  // `worker_done` is expected after two taps. The answer then starts the fourth list, after the
  // three counted above.
  page.phone.confirms = false
  await page.tap('通过')
  page.phone.confirms = true
  await page.tap('通过')
  expect(page.asked('/esf_lianmai.php worker_done')).toMatchObject([{ id: '5', status: '1' }])
  expect(page.asked('/esf_lianmai.php lianmai_list')).toHaveLength(4)
})

test('the market\'s next list heeds words that were only typed, and options left under a closed panel', async () => {
  const [base, homes] = ['/esf_lianmai.php lianmai_base', '/esf_lianmai.php lianmai_house']
  const distList = [{ name: '不限', value: 0, checked: 1 }, { name: '临江区', value: 1 }]
  const page = await openPage('/pagesG/my/esf_lianmai_house', { [base]: { data: { distList, areaList: [{ name: '90㎡以下', value: 7 }] } }, [homes]: { data: { list: [], total_page: 1 } } })
  await page.type('输入楼盘名称/盘方姓名', '陈')
  // 临江区 starts a list at once and takes the typed name along, though nobody pressed enter. 90㎡以下
  // is chosen afterwards and its panel closed without confirming, so `areas` is still empty in
  // that request.
  for (const name of ['区域', '临江区', '更多', '90㎡以下', '[aria-expanded=true]']) await page.tap(name)
  expect(page.asked(homes).at(-1)).toMatchObject({ keys: '陈', dist: '1', areas: '' })
  await page.enter('输入楼盘名称/盘方姓名')
  // Pressing enter makes the pending area count, and its tab now reads 多选 although a single option
  // is chosen.
  expect([page.asked(homes).at(-1), page.all('.tabs .chosen').map(({ textContent }) => textContent)]).toEqual([expect.objectContaining({ keys: '陈', areas: '7' }), ['临江区', '多选']])
})

// `apply_show` and the button's text are the same in all four rows, so the dialog depends on
// `worker_status` alone: 1 and 2 keep it shut, 0 and 3 let it open.
test.each([[1, false], [2, false], [3, true], [0, true]])('whoever works on a home, or has asked to, does not ask again (%i)', async (worker_status, opens) => {
  const info = { username: '陈思远', apply_show: true, worker_status, worker_text: '申请合作' }
  const page = await openPage('/pagesG/my/esf_lianmai_detail?id=3', { '/esf_lianmai.php lianmai_detail': { status: 'success', data: { info, workers: [] } } })
  await page.tap('申请合作')
  expect(Boolean(page.find('[role=dialog]'))).toBe(opens)
})

test('whoever has asked to work on a home sees so on coming back to the market', async () => {
  const home = (id: number, btn: string) => ({ url: `/pagesG/my/esf_lianmai_detail?id=${id}`, title: `房源${id}`, worker: { btn, url: `/pagesG/my/esf_lianmai_detail?id=${id}` } })
  // `worker_save` sets this flag before it answers, so a list requested after the application
  // gives the second home another label. The first home keeps its label and shows that the other
  // row is untouched.
  let asked = false
  const page = await openPage('/pagesG/my/esf_lianmai_house', {
    '/esf_lianmai.php lianmai_house': () => ({ data: { list: [home(1, '申请合作'), home(2, asked ? '待确认' : '申请')], total_page: 1 } }),
    '/esf_lianmai.php lianmai_detail': { status: 'success', data: { info: { username: '陈思远', apply_show: true, worker_text: '申请合作' } } },
    '/esf_lianmai.php worker_save': () => (asked = true, { status: 'success', message: '申请已提交' }),
  })
  // A list hears no touch in the moment in which it appears.
  await page.settle(10)
  await page.tap('申请')
  await page.tap('申请合作')
  await page.tap('立刻申请')
  // The success message arrives as a question box, not as a toast.
  expect(page.phone.questions.at(-1)?.content).toBe('申请已提交')
  await page.back()
  expect(page.all('.worker').map(({ textContent }) => textContent)).toEqual(['申请合作', '待确认'])
})

test('whoever asks once more to work on a home sees so on coming back to what they work on', async () => {
  let asked = false
  const page = await openPage('/pagesG/my/esf_lianmai_list', {
    '/esf_lianmai.php lianmai_list': () => ({ data: { list: [{ id: 5, title: '南山花苑', url: '/pagesG/my/esf_lianmai_detail?id=3', worker_statustext: asked ? '待确认' : '已结束' }], total_page: 1 } }),
    '/esf_lianmai.php lianmai_detail': { status: 'success', data: { info: { username: '陈思远', apply_show: true, worker_status: 4, worker_text: '再次申请' } } },
    '/esf_lianmai.php worker_save': () => (asked = true, { status: 'success', message: '申请已提交' }),
  })
  await page.settle(10)
  await page.tap('南山花苑')
  await page.tap('再次申请')
  await page.tap('立刻申请')
  await page.back()
  // The detail reply says 再次申请 throughout, so among the replies this text comes solely from a list
  // requested after the save.
  expect(page.find('.state')?.textContent).toBe('待确认')
})

test('an application whose answer got lost is seen on the page and in the market', async () => {
  // The save sets the flag and then fails like a dead line: the application is recorded, but the
  // phone hears nothing of it. `Number(asked) * 2` turns the status from 0 into 2 accordingly.
  let asked = false
  const page = await openPage('/pagesG/my/esf_lianmai_house', {
    '/esf_lianmai.php lianmai_house': () => ({ data: { list: [{ url: '/pagesG/my/esf_lianmai_detail?id=3', title: '南山花苑', worker: { text: asked ? '待确认' : '还没有客方' } }], total_page: 1 } }),
    '/esf_lianmai.php lianmai_detail': () => ({ status: 'success', data: { info: { username: '陈思远', apply_show: true, worker_status: Number(asked) * 2, worker_text: asked ? '待盘方确认' : '申请合作' } } }),
    '/esf_lianmai.php worker_save': () => (asked = true, noNetwork),
  })
  await page.settle(10)
  await page.tap('南山花苑')
  await page.tap('申请合作')
  await page.tap('立刻申请')
  await page.tap('放弃申请')
  // The error is told once, and after the dialog is given up the button carries the text of a
  // detail reply made after the save. Without asking again the page would go on offering 申请合作.
  expect([page.toasts(), page.find('.main-button')?.textContent]).toEqual([['系统错误,请稍后重试'], '待盘方确认'])
  await page.back()
  expect(page.find('.worker')?.textContent).toBe('待确认')
})
