/*
 * Opens the contest pages by address, answers their requests from a table of script and action,
 * touches and types as a user would, and then compares requests, toasts and text. A reply can be
 * swapped in `page.phone.replies` while a page is open, so one test can see an acceptance as well
 * as a refusal. The waits between touches are part of the checks: 400 ms, for instance, gets past
 * the 300 ms for which a counted vote holds off a second one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { handleLogin } from '@/common/login'
import { topPage } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'

/**
 * Hoisted so that it exists before the factory of `vi.mock`, which runs ahead of the module's
 * other statements. The size is exactly 150 × 1024² bytes, which the form still takes when
 * `videoSizeLimit` is 150.
 */
const film = vi.hoisted(() => ({ path: 'blob:1#1/home.MP4', name: 'home.MP4', type: 'video/mp4', size: 150 * 1024 ** 2, duration: 9, width: 640, height: 360 }))
// Just the two pickers are replaced; the rest of the module stays real.
vi.mock('@/platform/media', async original => ({ ...(await original<object>()), chooseVideo: async () => film, chooseImages: async () => ['blob:1#2/child.jpg'] }))
beforeEach(() => {
  // An animation can be started here, but it never reports its end.
  Element.prototype.animate = vi.fn(() => ({}) as Animation)
  localStorage.loginUser = JSON.stringify({ uid: 1, user_group: 3, nickname: '小满', phone: '13800000001' })
})

const thanks = { status: 'success', message: '谢谢' }
const rows = (...ids: number[]) => ids.map(id => ({ id, url: `/pagesE/activity/61/detail?id=${id}`, username: `选手${id}`, num: id, vcount: String(id + 10) }))

test('a search keeps the pictures and the end, and brings its own totals; each page begins at the left', async () => {
  const page = await openPage('/pagesE/activity/61/home', { '/61.php index': { topimg: ['/a.jpg'], overtime: '2030-06-01 00:00:00', joinUserTotal: 24, list: rows(1, 2, 3), total_page: 1 } })
  // A column without children gives null, because `match` finds nothing in its text. That is why a
  // search with one result leaves null on the right.
  const columns = () => [...(page.find('.two-columns')?.children ?? [])].map(column => column.textContent?.match(/选手\d/g))
  expect(columns()).toEqual([['选手1', '选手3'], ['选手2']])
  // This reply differs from the first in its picture, end and total, which shows what a search
  // takes over: the total of 7 and the list, but neither /b.jpg nor the empty `overtime`.
  page.phone.replies['/61.php index'] = { topimg: ['/b.jpg'], overtime: '', joinUserTotal: 7, list: rows(2), total_page: 1 }
  await page.tap('搜索')
  // An empty search is turned down on the phone, so the portal has still been asked just once.
  expect([page.toasts(), page.asked('/61.php index').length]).toEqual([['请输入编号或者关键字'], 1])
  await page.type('请输入选手名称或编号', '2')
  await page.tap('搜索')
  expect([columns(), page.text().includes('报名人数7'), page.text().includes('距活动结束'), page.find('.top-picture img')?.getAttribute('src')]).toEqual([[['选手2'], null], true, true, '/a.jpg'])
})

test('a vote counts once the portal says so, and two touches within 300 ms are one', async () => {
  const page = await openPage('/pagesE/activity/61/detail?id=3', { '/61.php info': { haveLogin: 'true', info: { username: '李沐晴', vcount: 12 } }, '/61.php doSupport': thanks })
  await page.settle(400)
  await page.tap('为TA点赞')
  await page.tap('为TA点赞')
  // 12 + 1 = 13: the page counts up by itself after a success, as the info reply still says 12.
  expect([page.asked('/61.php doSupport').length, page.toasts(), page.text().includes('获赞：13')]).toEqual([1, ['谢谢支持!'], true])
  page.phone.replies['/61.php doSupport'] = { status: 'error', message: '您已经为TA点过赞了' }
  // Outlasts the hold of 300 ms, so the next touch does reach the portal and its refusal can be
  // told.
  await page.settle(400)
  await page.tap('为TA点赞')
  expect([page.toasts().at(-1), page.text().includes('获赞：13')]).toEqual(['您已经为TA点过赞了', true])
})

test('a double touch in the list is one vote', async () => {
  const page = await openPage('/pagesE/activity/61/home', { '/61.php index': { haveLogin: 'true', list: [{ id: 8, username: '选手8', vcount: 95 }], total_page: 1 }, '/61.php doSupport': thanks })
  await page.tap('为TA点赞')
  await page.tap('为TA点赞')
  // One vote makes 96 of 95; a second would make 97.
  expect([page.asked('/61.php doSupport').length, page.toasts(), page.text().includes('96赞')]).toEqual([1, ['谢谢支持!'], true])
})

test('an entry waits for its film; a refused one keeps its form, an accepted one leads home and is sent once', async () => {
  const page = await openPage('/pagesE/activity/61/bm', { '/61.php bminfo': { videoSizeLimit: 150 }, '/61.php uploadVideo': { ...thanks, id: 9, thumb: '/9.jpg', video: '/9.mp4' }, '/61.php save61': { status: 'error', message: '该手机号已经报过名了' } })
  await page.type('请输入您的姓名', '李沐晴')
  // A school of this name counts as not filled in, so an alert comes and nothing is sent.
  await page.type('请输入所属学校/机构名称', '实验小1')
  await page.tap('立即报名')
  expect(page.phone.questions.map(({ content }) => content)).toEqual(['请填写您所在的学校/教育机构'])
  await page.type('请输入所属学校/机构名称', '实验小学')
  page.phone.chooses = 1
  await page.tap('添加图片')
  await page.tap('上传视频')
  await page.tap('立即报名')
  // The film is still on its way, so the entry is held back although the button was touched.
  expect(page.asked('/61.php save61')).toEqual([])
  await page.settle(1600)
  expect(page.asked('/61.php uploadVideo')).toMatchObject([{ uid: 1 }])
  // `vid` is the id that the upload gave back, and the phone comes from the login, as nobody typed
  // it.
  expect([page.toasts(), page.asked('/61.php save61')]).toMatchObject([['该手机号已经报过名了'], [{ username: '李沐晴', phone: '13800000001', school: '实验小学', vid: 9 }]])
  await page.settle(4000)
  expect(topPage()?.route).toBe('pagesE/activity/61/bm')
  page.phone.replies['/61.php save61'] = thanks
  await page.tap('立即报名')
  await page.tap('立即报名')
  // The refused entry and the accepted one make 2; the second touch after the acceptance adds
  // none.
  expect(page.asked('/61.php save61').length).toBe(2)
  await page.settle(3000)
  expect(topPage()?.route).toBe('pages/index/index')
})

test('a login that is asked for while somebody fills in an entry keeps it, and adds the phone', async () => {
  localStorage.removeItem('loginUser')
  const page = await openPage('/pagesE/activity/61/bm', { '/61.php bminfo': { videoSizeLimit: 150 } })
  await page.type('请输入您的姓名', '李沐晴')
  await page.settle(1500)
  expect(page.address()).toContain('/pagesF/my/login')
  // The form has to come back with the name typed before the login, and with the phone of this
  // user.
  handleLogin({ uid: 1, user_group: 3, phone: '13800000001' }, '/pagesE/activity/61/bm')
  await page.settle()
  expect(page.all('input').map(input => (input as HTMLInputElement).value)).toEqual(expect.arrayContaining(['李沐晴', '13800000001']))
})

test('a double touch is one like; an envelope stays until it is closed, and one that a further like has brought comes after it', async () => {
  const page = await openPage('/pagesE/activity/svideo/vrank', { '/svideo811.php vrank': { list: [1, 2].map(id => ({ id, hid: 101, support: 5, title: '样板间' })) } })
  // Two successes are ready, for envelopes 1 and 2; a third request would get no answer.
  const likes = [1, 2].map(enve_id => ({ ...thanks, data: { show_enve: true, enve_id, money: enve_id } }))
  page.phone.replies['/svideo811.php doSupport'] = () => likes.shift() ?? noNetwork
  page.phone.replies['/svideo811.php getEnve'] = thanks
  const films = page.all('.vote')
  await Promise.all([0, 0, 1, 1].map(film => page.tap(films[film]!)))
  expect([page.asked('/svideo811.php doSupport').length, page.toasts()]).toEqual([2, []])
  for (const money of ['1元', '2元']) {
    await page.tap('开红包')
    expect(page.find('[role=dialog]')?.textContent).toContain(money)
    // Taken before the touch, and it must be found: a missing button makes the check below
    // undefined, which isn't `false`. After the touch either this button or the dialog has to be
    // gone.
    const close = page.find('关闭')
    await page.tap('关闭')
    // The client drops the second half of a double touch whose button has gone.
    expect(close?.isConnected && page.find('[role=dialog]') !== null).toBe(false)
  }
  await page.settle(400)
  expect([page.find('[role=dialog]'), page.asked('/svideo811.php getEnve').map(({ id }) => id)]).toEqual([null, ['1', '2']])
})
