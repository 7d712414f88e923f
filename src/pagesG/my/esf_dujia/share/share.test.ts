/*
 * Follows what is shared from the library up to the edge of the platform: a single home, a sheet
 * of collected homes, the whole library, and the record of what was sent. `outside` stands for
 * that edge: `shared` collects what would have been handed over, and `ends` is the result of
 * `shareTo`, where true is a success, false a failure and undefined a share that the user gave up.
 * Answers held back in an array let a test choose the order in which they arrive.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { errorPage, late, noNetwork, phone } from '@/testing/phone'
import { home, list, openLibrary } from '../tryLibrary'

/**
 * `vi.mock` is moved above the imports, so what its factories use has to be hoisted as well.
 */
const outside = vi.hoisted(() => ({ shared: [] as [string, object][], ends: true as boolean | undefined }))
vi.mock('@/platform/share', async original => ({ ...(await original<object>()), shareTo: async (service: string, content: object) => (outside.shared.push([service, content]), outside.ends) }))
// The picture has 10 x 1024 x 1024 bytes, and the upload is expected to carry its compressed copy,
// blob:klein.
vi.mock('@/platform/media', async original => ({ ...(await original<object>()), chooseImages: async () => ['blob:neu'], fileSize: async () => 10485760, compressImage: async () => 'blob:klein' }))
vi.mock('@/platform/permission', async original => ({ ...(await original<object>()), askPermission: async () => true }))

beforeEach(() => void Object.assign(outside, { shared: [], ends: true }))

const script = (name: string) => `/esf_dujia.php ${name}`
const record = (id: number | string) => ({ id, title: `分享${id}`, img: `/${id}.png`, path: `/pagesC/index/esf_detail?id=${id}` })
const shares = { [script('single_share_text')]: { status: 'success', share_text: '江滨花园，98万' }, [script('save_share')]: { status: 'success', share_text: '收藏了', share_data: record(2) } }

test('a home of one\'s own is shared at once; a colleague\'s is collected by that, after a question', async () => {
  const page = await openLibrary({ ...shares, [list]: { list: [home(1, { is_self: 1, share_data: record(1) }), home(2)], total_num: 2 } })
  // The last pill of a footer is the share button of its home.
  const begin = (place: number) => page.tap(page.all('footer .pill:last-child')[place]!)
  await begin(0)
  expect([phone.questions, page.text()]).toEqual([[], expect.stringContaining('江滨花园，98万')])
  await page.tap('微信好友')
  await page.settle(300)
  expect(outside.shared).toEqual([['wx', expect.objectContaining({ title: '分享1', miniProgram: expect.objectContaining({ path: '/pagesC/index/esf_detail?id=1' }) })]])
  // A finished share is reported with the id of the home, and the sheet closes.
  expect([page.toasts(), page.last(script('single_share_save')), page.find('取消分享')]).toEqual([['分享成功!'], expect.objectContaining({ id: '1' }), null])

  phone.confirms = false
  await begin(1)
  // Sharing a colleague's home collects it, so a no must keep `save_share` from going out.
  expect([phone.questions.at(-1), page.asked(script('save_share'))]).toMatchObject([{ content: '分享即表示收藏该房源!', confirmText: '确定分享' }, []])
  phone.confirms = true
  await begin(1)
  expect(page.all('.quiet').map(({ textContent }) => textContent)).toEqual(['取消收藏'])
  outside.ends = undefined
  // Words go to the timeline with nothing but a title. A share that is given up adds no toast, so
  // the count stays at the 1 from before.
  await page.tap('朋友圈文字')
  expect([outside.shared.at(-1), page.toasts().length]).toEqual([['wxq', { title: '收藏了' }], 1])
})

test('without words there is no share in words, and without a poster the sheet stays', async () => {
  const page = await openLibrary({ ...shares, [script('single_share_text')]: noNetwork, [list]: { list: [home(1, { is_self: 1, share_data: record(1) })], total_num: 1 }, [script('join_poster')]: { status: 'error', message: '海报还在生成' } })
  await page.tap('一键分享')
  expect([page.find('朋友圈文字'), page.find('复制')]).toEqual([null, null])
  await page.tap('朋友圈海报')
  // The sheet has to outlast the refusal, since the next attempt taps the same button in it.
  expect([page.toasts(), outside.shared]).toEqual([['海报还在生成'], []])
  phone.replies[script('join_poster')] = { status: 'success', url: '/poster.png' }
  outside.ends = false
  await page.tap('朋友圈海报')
  expect([outside.shared, page.toasts().at(-1)]).toEqual([[['wxq', expect.objectContaining({ img: '/poster.png' })]], '分享失败,请稍后重试!'])
})

test('an answer for a home that was touched before another one opens nothing', async () => {
  const answers: ((reply: object) => void)[] = []
  const page = await openLibrary({ [script('save_share')]: () => new Promise(resolve => answers.push(resolve)) })
  for (const button of page.all('footer .pill:last-child').slice(0, 2)) await page.tap(button)
  answers[1]?.({ status: 'success', share_text: '第二套', share_data: record(2) })
  await page.settle()
  // The older answer comes last. Its words must not replace those of home 2, yet home 1 has been
  // collected and has to read so.
  answers[0]?.({ status: 'success', share_text: '第一套', share_data: record(1) })
  await page.settle()
  expect([page.text().includes('第二套'), page.text().includes('第一套'), page.all('.quiet').map(({ textContent }) => textContent)]).toEqual([true, false, ['取消收藏', '取消收藏', '立即收藏']])
})

/** The user's collection with so many homes, of which the first is over. */
async function openCollection(count: number, replies: typeof phone.replies = {}) {
  // `!index` is true for index 0 alone, so home 1 is the one that can't be shared.
  const rows = Array.from({ length: count }, (_, index) => home(index + 1, { is_proxy: 1, is_expire: !index }))
  const page = await openLibrary({ [list]: { list: rows, total_num: count }, [script('patch_share_save')]: { status: 'success', share_data: { ...record('s1'), title: '两套独家房源为您精选' } }, ...replies })
  await page.tap('我的收藏夹')
  await page.tap('批量分享')
  const boxes = page.all('.tick-row [role="checkbox"]')
  return { ...page, boxes, tickAll: () => page.tap('.bottom-bar [role="checkbox"]'), confirm: () => page.tap('.bottom-bar .first') }
}

test('up to 20 homes go onto a sheet, none of which is over', async () => {
  const page = await openCollection(24)
  await page.confirm()
  // Of 24 homes the first is over, the next 20 are ticked, and the remaining 24 - 1 - 20 = 3 are
  // refused one by one.
  for (const box of page.boxes) await page.tap(box)
  expect(page.toasts()).toEqual(['至少要选择1个房源!', '该房源已过期!', ...Array(3).fill('单次分享不得超过20个房源!')])
  // Ticking all would take in 23 homes, which is beyond the limit, so no sheet is asked for.
  await page.tickAll()
  await page.confirm()
  expect([page.toasts().at(-1), page.asked(script('patch_share_save'))]).toEqual(['单次分享不得超过20个房源!', []])

  const over = await openCollection(1)
  await over.tickAll()
  expect(over.toasts().at(-1)).toBe('没有可分享的房源!')
  // Changing the tab ends the choosing, and its bar goes with it.
  await over.tap('分享记录')
  expect(over.find('放弃操作')).toBeNull()
})

test('a sheet is sent once its title and its cover are saved', async () => {
  const saves: ((reply: object) => void)[] = []
  const page = await openCollection(3, { [script('patch_share_save_title')]: () => new Promise(resolve => saves.push(resolve)), [script('patch_share_save_img')]: { status: 'success', img: '/neu.png' } })
  const titles = () => page.asked(script('patch_share_save_title')).map(({ id, share_title }) => [id, share_title])
  const send = async () => (await page.tap('立即发送给好友'), page.toasts().at(-1))
  const type = async (text: string, ms: number) => (await page.type('textarea', text), page.settle(ms))
  await page.tap(page.boxes[2]!)
  await page.tap(page.boxes[1]!)
  await page.confirm()
  // Ticked as 3 and then 2, the homes go out in the order of the list.
  expect(page.last(script('patch_share_save'))).toMatchObject({ ids: '2,3' })

  await type('太短', 450)
  expect([page.toasts().at(-1), await send()]).toEqual(['分享标题长度10-24个字!', '分享标题长度10-24个字!'])
  // These 9 characters are too few, but they are replaced 1 ms before the wait of 450 ms is over,
  // so they are neither complained about nor saved.
  await type('给赵女士挑的两套房', 449)
  await type('给赵女士挑的两套房子', 450)
  // This title of 11 characters waits while the one of 10 is being saved, so that two saves can't
  // overtake each other. Sending is refused until the latest title has been confirmed.
  await type('给赵女士挑的两套好房子', 450)
  expect([titles(), await send()]).toEqual([[['s1', '给赵女士挑的两套房子']], '分享标题尚未保存成功,请稍后!'])
  // The first answer releases the waiting title and must not set the field back to the older text.
  saves[0]?.({ status: 'success' })
  await page.settle()
  expect([titles().at(-1), (page.find('textarea') as HTMLTextAreaElement).value]).toEqual([['s1', '给赵女士挑的两套好房子'], '给赵女士挑的两套好房子'])
  saves[1]?.({ status: 'success' })
  await page.settle()

  await page.tap('删除照片1')
  expect(await send()).toBe('请先定义分享封面!')
  phone.chooses = 1
  await page.tap('上传图片')
  expect(phone.uploads).toMatchObject([{ filePath: 'blob:klein', formData: { act: 'patch_share_save_img', id: 's1' } }])
  expect(await send()).toBe('分享成功!')
  await page.settle(300)
  // The card carries the uploaded cover, not the picture that came with the sheet, and the tick
  // boxes are gone once it has been sent.
  expect([outside.shared, page.last(script('patch_share_save_log')), page.all('.tick-row [role="checkbox"]')]).toEqual([
    [['wx', expect.objectContaining({ title: '给赵女士挑的两套好房子', img: '/neu.png' })]],
    expect.objectContaining({ id: 's1' }),
    [],
  ])
})

test.each([
  ['a refused title', script('patch_share_save_title'), { status: 'error', message: '含有电话号码' }, '含有电话号码'],
  ['no answer', script('patch_share_save_title'), noNetwork, '网络错误,请稍后重试!'],
  ['a sheet that isn\'t made', script('patch_share_save'), errorPage, '出错了,请稍后重试!'],
])('after %s the homes stay ticked, and nothing is sent', async (_, operation, reply, told) => {
  const page = await openCollection(3, { [operation]: reply })
  await page.tap(page.boxes[1]!)
  await page.confirm()
  // A sheet that isn't made opens no dialog. In the other two cases the title fails inside the
  // dialog, and closing that keeps the tick.
  if (page.find('textarea')) {
    await page.type('textarea', '给赵女士挑的两套好房子')
    await page.settle(450)
    await page.tap('立即发送给好友')
    await page.tap('关闭')
  }
  expect([page.toasts()[0], page.all('[aria-checked="true"]').length, outside.shared]).toEqual([told, 1, []])
})

test('a sheet that comes after its homes were given up doesn\'t open, nor does it later', async () => {
  const answer = late()
  const page = await openCollection(3, { [script('patch_share_save')]: answer.due })
  await page.tap(page.boxes[1]!)
  await page.confirm()
  await page.tap('放弃操作')
  // Choosing is under way again when the answer comes, so it isn't enough that the mode is on: the
  // sheet belongs to the round that was given up.
  await page.tap('批量分享')
  answer({ status: 'success', share_data: record('s1') })
  await page.settle()
  expect(page.find('textarea')).toBeNull()
})

test('all homes of one\'s own are shared together', async () => {
  const page = await openLibrary({ [list]: { list: [home(1)], total_num: 1, mydujia_total: 3 }, '/esf_dujia.php base': { user_group: 5, my_share_data: { title: '我的房源库', path: '/pagesG/my/esf_share_all?agent_id=2' }, my_share_text: '三套独家' } })
  await page.tap('分享我的房源库')
  // For the whole library an undefined result on the timeline isn't passed over in silence as it
  // is for a single home; the user is told to copy the words by hand.
  outside.ends = undefined
  await page.tap('朋友圈')
  expect(page.toasts()).toEqual(['分享失败,请手动复制内容分享!'])
  await page.tap('微信好友')
  await page.settle(300)
  expect(page.find('取消分享')).toBeNull()
  expect(outside.shared).toMatchObject([['wxq', { title: '三套独家' }], ['wx', { miniProgram: { path: '/pagesG/my/esf_share_all?agent_id=2' } }]])
  // Both shares are reported, though neither ended with a success.
  expect(page.asked(script('share_all_list'))).toMatchObject([{ agent_id: '2' }, { agent_id: '2' }])
})

test('who has called stands below what was sent; the rest is unfolded for one at a time', async () => {
  // Four callers are one more than a folded row shows.
  const phones = ['1', '2', '3', '4'].map(end => ({ phone: `1380000000${end}`, time: '2026-03-01 10:00' }))
  const page = await openLibrary({ [script('share_list')]: { list: [{ title: '甲', share_count: 2, phones }, { title: '乙', share_count: 3, hits_total: 9, phones }], total_page: 1, myshare_total: 5, myshare_hasview: 9 } })
  await page.tap('分享记录')
  const lines = () => page.all('.picture-row').map(row => row.querySelectorAll('li').length)
  // Visits are named for 乙 with its 9, while 甲, which has none, goes straight on to the time.
  expect([page.text(), lines()]).toEqual([expect.stringMatching(/累计分享5次，已获查看9次.*甲房源2套分享时间.*乙房源3套 \| 累计访问9次/), [3, 3]])
  await page.tap(page.all('.more-button')[0]!)
  // The button of 甲 is gone once its callers are unfolded, so the first one left belongs to 乙, and
  // opening that folds 甲 again.
  await page.tap(page.all('.more-button')[0]!)
  expect(lines()).toEqual([3, 4])
})
