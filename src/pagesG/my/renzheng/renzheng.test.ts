/*
 * Puts five certification forms, and the list they are opened from, through checks, warnings,
 * refusals, saving and leaving. `openForm` opens the list, pushes a form on top and adds shortcuts
 * to submit, to set the reply and to read what was sent. Each entry of `forms` ties a record to
 * the request and the warning that it should lead to, and a test can override single fields of it.
 * The tests about timing hold back a reply, a dialog or a picture and release it later, so the
 * order of their steps matters.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { handleLogin } from '@/common/login'
import { networkError } from '@/common/messages'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone, silence } from '@/testing/phone'

/**
 * The factory of `vi.mock` is lifted above the imports, so what it refers to has to be hoisted as
 * well. Through this object a test sets how large the chosen picture is and when the phone hands
 * it over.
 */
const album = vi.hoisted(() => ({ size: 0, opened: Promise.resolve() }))
vi.mock('@/platform/media', async original => ({
  ...(await original<object>()),
  chooseImages: () => album.opened.then(() => ['blob:new']),
  fileSize: async () => album.size,
}))

const LIMIT = 10 * 1024 ** 2

beforeEach(() => {
  // Pictures are by default exactly as large as is allowed, 10 * 1024 * 1024 = 10485760 bytes, so
  // each test that adds one also relies on the limit being inclusive.
  album.size = LIMIT
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  phone.chooses = 1
})

/**
 * Ticked entries are sent as their values joined by commas: with options 1 and 3 of three ticked,
 * `good_style` is '1,3'.
 */
const option = (value: number, checked = 0) => ({ name: `选项${value}`, value, checked })
const area = (areaid: number, checked = 0) => ({ areaid, areaname: `${areaid}区`, checked })
const profession = { realname: '陈思远', servicephone: '13800000002', workphoto: '/old.jpg' }
const otherProfession = '您现在已经通过了其他身份认证,如果再次提交,身份将发生改变并重新进入审核状态?'

/** What is on record of somebody who is certified, what is sent of it, and what the form says to that. */
const forms = {
  rz_sm: {
    ac: 'renzheng',
    record: { is_sm: '1', realname: '陈思远', id_number: '99000019900307001x', id_number_pic: '/old.jpg' },
    act: 'saveSm',
    sent: { realname: '陈思远', id_number: '99000019900307001x' },
    warning: '您已经通过实名认证，如果再次提交，将重新进入审核状态？',
    refusalMs: 5000,
  },
  rz_card: { ac: 'renzheng', record: { is_card: 1, card: '/old.jpg' }, act: 'saveCard', sent: {}, warning: '您已经通过名片认证，如果再次提交，将重新进入审核状态？', refusalMs: 5000 },
  rz_group5: {
    ac: 'renzheng',
    record: { is_rz: 1, used_store_id: '8101', company_address: '滨江大道1号', service_area: [area(1, 1), area(2), area(3, 1)] },
    act: 'saveAgent',
    sent: { used_store_id: '8101', company_address: '滨江大道1号', service_district: '1,3' },
    warning: '您已经通过经纪人认证，如果再次提交，将重新进入审核状态？',
    refusalMs: 4500,
  },
  rz_group7: {
    ac: 'renzheng7',
    record: { ...profession, is_rz: 1, user_group: 7, company_name: '诺城设计', jibie_group: [option(1, 1), option(2)], style_group: [option(1, 1), option(2), option(3, 1)] },
    act: 'saveDesigner',
    sent: { company_name: '诺城设计', design_jibie: '1', good_style: '1,3', design_concept: '' },
    warning: '您已经通过设计师认证,如果再次提交,将重新进入审核状态?',
    refusalMs: 6000,
  },
  rz_group9: {
    ac: 'renzheng9',
    record: { ...profession, is_rz: '1', user_group: 5, hid: 101, hname: '望江云璟', manager: '周文', managerphone: '13900000009' },
    act: 'saveConsultant',
    sent: { realname: '陈思远', hid: '101', manager: '周文', managerphone: '13900000009' },
    warning: otherProfession,
    refusalMs: 6000,
  },
}

/**
 * `changes` are laid over the record before the page opens, so the form reads them as if they were
 * on file. The list lies beneath because a saved form goes back to it.
 */
async function openForm(form: keyof typeof forms, changes: object = {}) {
  const { ac, record, act } = forms[form]
  const page = await openPage('/pagesG/my/renzheng', { [`/user.php ${ac}`]: { ...record, ...changes } })
  // Kept as a function so that tests can go back and open a second copy of the form, with whatever
  // replies are set by then.
  const open = async () => {
    push(`/pagesG/my/${form}`)
    await page.settle()
  }
  await open()
  return {
    ...page,
    open,
    submit: () => page.tap('确认提交'),
    sent: () => page.asked(`/user.php ${act}`),
    answer: (reply: unknown) => void (phone.replies[`/user.php ${act}`] = reply),
    lastQuestion: () => phone.questions.at(-1)?.content,
  }
}

test.each(Object.keys(forms) as (keyof typeof forms)[])('%s warns who is certified, and leaves once it is saved', async form => {
  const { sent, warning, refusalMs } = forms[form]
  const page = await openForm(form)
  const add = () => page.find('.picture-add')
  const takesPhoto = form !== 'rz_group5'
  // There is room for one picture only. Where the photo on record takes it, the add button is
  // missing until that photo is deleted.
  if (takesPhoto && !add()) await page.tap('删除照片1')
  if (takesPhoto) await page.tap(add()!)

  // Declining the warning must end the attempt before anything is sent.
  phone.confirms = false
  await page.submit()
  expect([page.lastQuestion(), page.sent()]).toEqual([warning, []])

  phone.confirms = true
  page.answer({ status: 'error', message: '资料有误' })
  await page.submit()
  expect(phone.toasts.at(-1)).toMatchObject({ message: '资料有误', duration: refusalMs })
  // No answer at all counts as a failure, not as a refusal, and has its own duration: 5000 ms, but
  // 4500 for `rz_group5`, the same as its refusals.
  page.answer(noNetwork)
  await page.submit()
  expect(phone.toasts.at(-1)).toMatchObject({ message: expect.stringContaining('系统错误,请稍后重试'), duration: takesPhoto ? 5000 : 4500 })

  page.answer({ status: 'success', message: '提交成功' })
  await page.submit()
  expect(phone.toasts.at(-1)).toMatchObject({ message: '提交成功', duration: 3000 })
  // A saved form doesn't submit again while it waits to leave. The three requests are the refused
  // one, the unanswered one and the saved one, and the new photo went along with each.
  await page.submit()
  expect(page.sent()).toHaveLength(3)
  expect(page.sent()[2]).toMatchObject(sent)
  expect(phone.uploads.map(({ filePath }) => filePath)).toEqual(takesPhoto ? Array(3).fill('blob:new') : [])

  await page.settle(2999)
  expect(page.address()).toBe(`/pagesG/my/${form}`)
  await page.settle(1)
  // The requests counted next are the list's first reading and one more for each `rz_update`,
  // which is emitted after the missing answer and after the success but not after the refusal.
  // That makes 3; `rz_sm` adds its own request without a `type`.
  expect(page.address()).toBe('/pagesG/my/renzheng')
  // The list hears of what was saved, and of what may have been.
  expect(page.asked('/user.php renzheng').filter(({ type }) => !type).length).toBe(form === 'rz_sm' ? 4 : 3)
})

// Each row spoils one field of a valid record. '诺城设' is too short with three characters, while
// '诺城A计' has four but one isn't Chinese. A manager's number of 10 digits counts as not filled in,
// and one of 11 that starts with 10 as not valid.
test.each([
  ['rz_sm', { realname: '陈' }, '请填写真实姓名，2-4个汉字'],
  ['rz_sm', { id_number: '9900001990030700' }, '请填写身份证号码'],
  ['rz_sm', { id_number_pic: '' }, '请上传身份证照片'],
  ['rz_card', { card: '' }, '请上传名片'],
  ['rz_group7', { servicephone: '' }, '请填写您的手机号码'],
  ['rz_group7', { company_name: '诺城设' }, '请填写您的公司名称,4-32个中文'],
  ['rz_group7', { company_name: '诺城A计' }, '请填写您的公司名称,4-32个中文'],
  ['rz_group7', { jibie_group: [option(1)] }, '请选择设计师级别'],
  ['rz_group7', { style_group: [] }, '请选择擅长风格'],
  ['rz_group9', { hid: 0 }, '请选择您的楼盘'],
  ['rz_group9', { manager: '周' }, '请填写您的经理人姓名'],
  ['rz_group9', { managerphone: '1390000000' }, '请填写您的经理人手机'],
  ['rz_group9', { managerphone: '10900000009' }, '请填写有效的经理人手机'],
] as const)('%s with %j: %s', async (form, changes, wrong) => {
  const page = await openForm(form, changes)
  await page.submit()
  // The message is the only question asked, although these records are certified: the checks come
  // before the warning.
  expect([phone.questions.map(({ content }) => content), page.sent()]).toEqual([[wrong], []])
})

test('the number of an identity card is whole when it is pasted with its blanks, and refused when it is too long', async () => {
  const page = await openForm('rz_sm', { is_sm: 0 })
  // Nineteen digits must be refused, not silently cut to a valid length. The paste below has 20
  // characters with its two blanks; cutting it to 18 before the blanks are removed would lose the
  // final '1x'.
  await page.type('您的身份证号码', '9900001990030700112')
  await page.submit()
  expect(page.sent()).toEqual([])
  await page.type('您的身份证号码', '990000 19900307 001x')
  await page.submit()
  expect(page.sent()).toMatchObject([{ id_number: '99000019900307001x' }])
})

test('a photo on record stays there without being sent', async () => {
  const page = await openForm('rz_sm', { is_sm: 2 })
  await page.submit()
  // `save` sends only `photo.fresh`, so the kept photo satisfies the check for one but isn't
  // uploaded again.
  expect([page.sent(), phone.uploads, phone.questions]).toEqual([[expect.objectContaining({ uid: '7' })], [], []])

  const card = await openForm('rz_card')
  await card.submit()
  expect(card.sent()).toEqual([])
})

test('a photo that the phone is still reading goes along', async () => {
  const page = await openForm('rz_sm', { is_sm: 0 })
  await page.tap('删除照片1')
  let read = () => {}
  // Nothing resets `album.opened` between tests. It has to be resolved before this one ends, or
  // pictures chosen in later tests would never arrive.
  album.opened = new Promise(resolve => (read = resolve))
  await page.tap('.picture-add')
  // Sent while the picture is still being read: the form has to wait for it, neither complaining
  // that the photo is missing nor saving without it.
  await page.submit()
  read()
  await page.settle()
  expect([phone.questions, phone.uploads.map(({ filePath }) => filePath)]).toEqual([[], ['blob:new']])
})

test('a photo may have 10 MB and no more', async () => {
  const page = await openForm('rz_card', { card: '' })
  // One byte over, 10485761, is refused and leaves no tile; exactly 10485760 is accepted
  // afterwards.
  album.size = LIMIT + 1
  await page.tap('.picture-add')
  expect([page.toasts(), page.find('.picture-tile')]).toEqual([['图片不能大于10M'], null])
  album.size = LIMIT
  await page.tap('.picture-add')
  expect(page.find('.picture-tile')).not.toBeNull()
})

test('one form of a kind is saved at a time, and one closed under its question is out of the way', async () => {
  const page = await openForm('rz_sm')
  const answer = late<boolean>()
  const dialog = await import('@/platform/dialog')
  // The dialog is held open by hand here, so that the page can be closed while its question is
  // still unanswered.
  const asked = vi.spyOn(dialog, 'showModal').mockImplementation(answer.due)
  await page.submit()
  await page.back()
  // The question goes with its page.
  answer(false)
  await page.open()
  await page.submit()
  expect(asked).toHaveBeenCalledTimes(2)
  // From here the save of the second copy hangs. A third copy then neither asks nor sends, because
  // `alone` holds the key `act` until that save has ended, even though its page is closed.
  const save = late()
  page.answer(save.due)
  answer(true)
  await page.settle()
  await page.back()
  await page.open()
  await page.submit()
  expect([asked.mock.calls.length, page.sent().length]).toEqual([2, 1])
  // Once the save has settled the key is free again, and the third copy gets as far as its
  // question.
  save({ status: 'success' })
  await page.settle()
  await page.submit()
  expect(asked).toHaveBeenCalledTimes(3)
  // The other tests answer through `phone.confirms`, which needs the real `showModal` back.
  asked.mockRestore()
})

test('what is typed before the record comes stays', async () => {
  const page = await openForm('rz_sm')
  const arrive = late()
  phone.replies['/user.php renzheng'] = arrive.due
  // The first copy has its record already, so the form is opened again to have one that is still
  // waiting.
  await page.back()
  await page.open()
  await page.type('您的真实姓名', '张小满')
  arrive({ is_sm: 2, realname: '陈思远', id_number: '990000199003070' })
  await page.settle()
  // `untouched` fills in only what the user hasn't changed: the typed name stays, while the empty
  // number takes the value from the record.
  expect(page.all('input')).toMatchObject([{ value: '张小满' }, { value: '990000199003070' }])
})

test('who sends the form before the record has come is still asked whether to lose a certification', async () => {
  const page = await openForm('rz_card', { card: '' })
  const arrive = late()
  phone.replies['/user.php renzheng'] = arrive.due
  await page.back()
  await page.open()
  await page.tap('.picture-add')
  phone.confirms = false
  await page.submit()
  // The submit has been waiting in `answered` until now. Asking `rules.warning` any earlier would
  // have found no certification, and the form would have gone out without a question.
  arrive(forms.rz_card.record)
  await page.settle()
  expect([page.lastQuestion(), page.sent()]).toEqual([forms.rz_card.warning, []])
})

test('so is who sends it after the record has not come at all', async () => {
  const page = await openForm('rz_card', { card: '' })
  phone.replies['/user.php renzheng'] = noNetwork
  await page.back()
  await page.open()
  // The form's own request has already failed by now. The tap on submit has to fetch the record
  // anew before it can put the question.
  phone.replies['/user.php renzheng'] = forms.rz_card.record
  await page.tap('.picture-add')
  phone.confirms = false
  await page.submit()
  expect([page.lastQuestion(), page.sent()]).toEqual([forms.rz_card.warning, []])
})

test('as long as nobody knows whether there is a certification to lose, nothing is sent', async () => {
  const page = await openForm('rz_card', { card: '' })
  await page.back()
  const answers = [silence]
  // The first request gets `silence` and later ones the record, since `pop` gives undefined once
  // the array is empty.
  phone.replies['/user.php renzheng'] = () => answers.pop() ?? forms.rz_card.record
  await page.open()
  await page.tap('.picture-add')
  phone.confirms = false
  await page.submit()
  await page.settle(5000)
  expect([page.toasts(), page.sent()]).toEqual([[networkError], []])
  // Giving up after the silence also called `record.again()`, so this second try has a record to
  // judge by and comes to the warning.
  await page.submit()
  expect([page.lastQuestion(), page.sent()]).toEqual([forms.rz_card.warning, []])
})

test('the list shows what is open to the user, and how far each certification is', async () => {
  // `apply_group` decides whose card shows '审核中': the designer's, not the agent's, though both are
  // open. Without a `group9_rz` there is no card for consultants, and an empty `is_sm_text` leaves
  // the usual description in place.
  const page = await openPage('/pagesG/my/renzheng', { '/user.php renzheng': { group5_rz: 1, group7_rz: 1, apply_group: '7', is_rz: 2, is_rz_text: '审核中', is_sm_text: '' } })
  expect(page.all('.card').map(entry => entry.textContent)).toEqual([
    expect.stringMatching('二手房经纪人.*服务$'),
    expect.stringMatching('设计师.*审核中$'),
    expect.stringMatching('实名认证.*信用度$'),
    expect.stringMatching('名片认证.*成交$'),
  ])
  await page.tap('设计师')
  expect(page.address()).toBe('/pagesG/my/rz_group7')
})

test.each(['renzheng', 'rz_sm'])('%s is for those who are logged in', async form => {
  localStorage.clear()
  const page = await openPage(`/pagesG/my/${form}`)
  expect(page.address()).toBe(`/pagesF/my/login?backurl=%2FpagesG%2Fmy%2F${form}`)
})

test.each([[7, '99000019900307001x'], [9, '']])('after a login as %i a form that user 7 has filled in reads "%s"', async (uid, read) => {
  // Only user 7 has a record here. If the number still showed after a login as 9, it could only be
  // left over from the user before.
  const page = await openPage('/pagesG/my/rz_sm', { '/user.php renzheng': ({ uid }: { uid?: string }) => (uid === '7' ? forms.rz_sm.record : {}) })
  localStorage.removeItem('loginUser')
  await page.tap('提交')
  handleLogin({ uid }, '/pagesG/my/rz_sm')
  await page.settle()
  expect(page.find('[placeholder=您的身份证号码]')).toHaveProperty('value', read)
})
