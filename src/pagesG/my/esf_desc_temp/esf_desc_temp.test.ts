/*
 * Runs the page of description templates against faked portal replies and checks which requests go
 * out and what stays on the screen. `open` serves a list of templates 5 and 6 and adds helpers for
 * the dialog. `phone.replies` can be changed while a test runs, so one dialog can meet several
 * outcomes in a row, and `late` gives a reply whose arrival the test decides.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 2 })))

const [add, edit, info] = ['/esf.php addDesc', '/esf.php editDesc', '/esf.php descInfo']

async function open(replies: typeof phone.replies = {}) {
  const page = await openPage('/pagesG/my/esf_desc_temp', { '/esf.php descList': { list: [{ id: 5, typename: '业主心态', content: '诚心出售' }, { id: 6, typename: '其他' }], total_page: 1 }, ...replies })
  // Looked up anew at each call, since the field comes and goes with the dialog.
  const field = () => page.find('textarea') as HTMLTextAreaElement | null
  return {
    ...page,
    field,
    counter: () => page.find('.text-area')?.textContent?.trim(),
    /** Chooses a kind and writes. */
    async write(kind: string, content: string) {
      await page.tap('.form-row')
      await page.tap(page.all('[role="option"]').find(({ textContent }) => textContent === kind)!)
      await page.tap('确定')
      await page.settle(200)
      await page.type('textarea', content)
    },
  }
}

// The checks run in order: kind, at least 6 characters, then the limit of the kind. The minimum
// counts raw characters while the counter leaves out white space, so '五个 字内容' passes with 6 and
// shows 5.
test.each([
  ['请选择模板类型', '十个字以上的内容在这里', '请选择模板类型', undefined],
  ['核心卖点', '五个字内容', '内容再多写几个字吧', '5/300字'],
  ['核心卖点', '五个 字内容', undefined, '5/300字'],
  ['业主心态', '好'.repeat(151), '内容超出长度限制,请删减部分', '151/150字'],
  ['业主心态', `${'好'.repeat(150)} \n`, undefined, '150/150字'],
  ['服务介绍', '好'.repeat(600), undefined, '600/600字'],
])('%s with %s: %s', async (kind, content, says, counter) => {
  const page = await open({ [add]: { status: 'success', message: '模板保存成功' } })
  await page.tap('添加模板')
  await page.write(kind, content)
  expect(page.counter() || undefined).toBe(counter)
  await page.tap('确认添加')
  expect([page.toasts()[0], page.asked(add).map(({ content }) => content)]).toEqual([says, says ? [] : [content]])
})

test('a template can be changed once it has come; one that comes late changes nothing', async () => {
  const page = await open({ [info]: noNetwork })
  await page.tap('修改')
  // Without the template `ready` is false, so the save ends before any check and sends nothing.
  await page.tap('确认修改')
  expect([page.field(), page.asked(edit)]).toEqual([null, []])
  const answer = late()
  phone.replies[info] = answer.due
  await page.tap('重新加载')
  await page.back()
  await page.settle(200)
  await page.tap('添加模板')
  // The dialog now has id 0, which is what makes `onReply` drop this answer.
  answer({ type: 'yzxt', content: '诚心出售，价格好谈' })
  await page.settle()
  expect([page.field()?.value, page.find('.form-row')?.textContent]).toEqual(['', '类型请选择模板类型'])
})

test('a refused or lost save keeps what was written, and a saved template shows in the list', async () => {
  // An unknown type falls back to the first kind: indexOf gives -1, which is raised to 0 and
  // becomes kind 1.
  const page = await open({ [info]: { type: 'unknown', content: '诚心出售，价格好谈' }, [edit]: noNetwork })
  // Each row has two such buttons, change and delete, so index 2 changes the second template.
  await page.tap(page.all('.text-button')[2]!)
  expect(page.find('.form-row')?.textContent).toBe('类型核心卖点')
  await page.type('textarea', '钥匙在店里，随时看房')
  for (const [reply, message] of [[noNetwork, '系统错误,请稍后重试'], [{ status: 'error', message: '请勿填写电话' }, '请勿填写电话']]) {
    phone.replies[edit] = reply
    await page.tap('确认修改')
    expect([page.text().includes(String(message)), page.field()?.value]).toEqual([true, '钥匙在店里，随时看房'])
  }
  phone.replies[edit] = { status: 'success', message: '模板修改成功' }
  await page.tap('确认修改')
  expect(page.asked(edit).at(-1)).toMatchObject({ id: '6', type: 'hxmd', content: '钥匙在店里，随时看房' })
  // The list is asked for again 3000 ms after the save and not a millisecond earlier.
  await page.settle(2999)
  expect([page.field(), page.asked('/esf.php descList').length]).toEqual([null, 1])
  await page.settle(1)
  expect(page.asked('/esf.php descList')).toHaveLength(2)
})

test('a deleted template leaves the list, the last one an empty one', async () => {
  const page = await open({ '/esf.php delDesc': { status: 'success', message: '模板删除成功' } })
  for (let row = 0; row < 2; row++) await page.tap(page.all('.text-button')[1]!)
  expect([page.asked('/esf.php delDesc').map(({ id }) => id), page.text().includes('还没有添加模板信息...')]).toEqual([['5', '6'], true])
})

test('a template that is touched again while it is being deleted isn\'t deleted twice, which read as a failure', async () => {
  const deleted = late()
  const page = await open({ '/esf.php delDesc': deleted.due })
  const touch = () => page.tap(page.all('.text-button')[1]!)
  await touch()
  const yes = late<boolean>()
  phone.confirms = yes.due
  await page.settle(11_000)
  // The first delete is still unanswered, and this second question stays open until the row is
  // gone; a yes to it must then send nothing.
  await touch()
  deleted({ status: 'success', message: '模板删除成功' })
  await page.settle()
  yes(true)
  await page.settle()
  expect([page.asked('/esf.php delDesc').length, page.all('article').length]).toEqual([1, 1])
})
