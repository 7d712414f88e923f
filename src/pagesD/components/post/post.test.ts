/*
 * Drives the two forms for posts, one with pictures and one with a film, from picking media to the
 * message after sending. The platform's pickers are replaced, so `picked` decides what the user
 * seems to have chosen, while `phone` holds the replies and records the uploads. Most checks read
 * the latest toast and then make sure that nothing was sent too early, twice or incomplete.
 */
import { expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import type { Video } from '@/platform/media'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

/**
 * `vi.mock` factories are moved above the imports, so what they use has to be hoisted as well. The
 * values stay from one test to the next.
 */
const picked = vi.hoisted(() => ({ count: 1, video: {} as Video }))
vi.mock('@/platform/permission', () => ({ askPermission: async () => true }))
// The rest of the module stays real; the two pickers alone are replaced.
vi.mock('@/platform/media', async original => ({
  ...(await original<object>()),
  // Gives no more pictures than the form asks for. The random number and the place keep the paths
  // apart.
  chooseImages: async ({ count = 1 }) => Array.from({ length: Math.min(count, picked.count) }, (_, place) => `blob:${Math.random()}${place}`),
  chooseVideo: async () => picked.video,
}))

/**
 * A film that passes every check: the ending in capitals is accepted, 2 MB is below the limit, and
 * 12.346 seconds lets the rounding to 12.35 be seen.
 */
const film = { path: 'blob:1/film.mp4', name: 'film.MP4', type: 'video/mp4', size: 2 * 1024 ** 2, duration: 12.346, width: 720, height: 960 }
const channels = [{ name: '看房', value: 'house', checked: true }, { name: '装修', value: 'home' }]
const groups = [{ value: 'house', data: [{ name: '江边', value: 'river' }] }, { value: 'home', data: [{ name: '水电', value: 'water' }] }]

async function open(page: 'user_content_pub' | 'user_content_pubv', base = {}, query = 'ctype=3') {
  // The form asks for the login as soon as it is set up, so the user has to be there before the
  // page opens.
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  phone.chooses = 1
  const done = { status: 'success', message: '发布成功' }
  return openPage(`/pagesD/index/${page}?${query}`, { '/user_content.php base': base, '/user.php uploadImg': { url: '/a.jpg' }, '/user_content.php pubContent': done, '/user_content.php pubVideo': done })
}

test('a post with pictures says what is missing, goes out once, and tells the pages that list it', async () => {
  picked.count = 9
  const page = await open('user_content_pub', { channels, labels: groups })
  const heard: unknown[] = []
  const off = appEvents.on('user_content_refresh', event => heard.push(event))
  const send = async () => (await page.enter('说点什么...'), page.toasts().at(-1))
  // Three characters, one short of the 4 that `isWhole` wants; the next text has five.
  await page.type('说点什么...', '三个字')
  expect(await send()).toBe('写点有趣的文字吧^_^')
  await page.type('说点什么...', '江边的早晨')
  expect(await send()).toBe('请至少上传1张图片^_^')
  await page.tap('添加图片')
  expect([page.all('.picture-tile').length, page.find('.picture-add')]).toEqual([9, null])
  await page.tap('江边')
  // Another channel brings its own labels, so the choice of 江边 is lost and a label is missing
  // again.
  await page.tap('装修')
  expect(await send()).toBe('请选择一个标签^_^')
  await page.tap('水电')
  // Two sends at the same moment must end in one request.
  await Promise.all([send(), send()])
  expect(page.asked('/user_content.php pubContent')).toMatchObject([{ ctype: '3', hid: '0', content: '江边的早晨', channel_type: 'home', label: 'water', seeid: '0' }])
  expect([page.toasts().at(-1), heard]).toEqual(['发布成功', [{ refresh: true }]])
  off()
})

test('on a slow line a post waits for its labels, and a film for what it may weigh', async () => {
  picked.video = film
  // The base comes 3000 ms after it was asked for. Until then `labels` is empty, which `isWhole`
  // by itself takes for a post that needs no label.
  const late = (base: object) => () => new Promise(answer => setTimeout(answer, 3000, base))
  // The film of 2 MB would pass the default limit of 60 but not the 1 that arrives late, so it
  // must not be kept.
  for (const [name, add, base, told] of [['user_content_pub', '添加图片', { labels: channels }, '请选择一个标签^_^'], ['user_content_pubv', '添加视频', { videoSizeLimit: 1 }, '请选择或拍摄一段小视频^_^']] as const) {
    const page = await open(name, late(base))
    await page.tap(add)
    await page.type('说点什么...', '江边的早晨')
    await page.enter('说点什么...')
    await page.settle(3000)
    expect([page.toasts().at(-1), page.asked('/user_content.php pubContent'), phone.uploads]).toEqual([told, [], []])
  }
})

test('a post whose labels got lost asks for them again before it goes out without one', async () => {
  const page = await open('user_content_pub', noNetwork)
  await page.tap('添加图片')
  await page.type('说点什么...', '江边的早晨')
  // The base can be had again just before sending. The send then finds labels of which none is
  // chosen, and stops there.
  phone.replies['/user_content.php base'] = { labels: channels }
  await page.enter('说点什么...')
  expect([page.toasts(), page.asked('/user_content.php pubContent')]).toEqual([['请选择一个标签^_^'], []])
})

test('the only channel is not shown, and its labels are; without channels the labels stand alone', async () => {
  const one = await open('user_content_pub', { channels: channels.slice(0, 1), labels: groups })
  expect([one.find('看房'), one.find('江边')?.textContent]).toEqual([null, '#江边'])
  // Without `ctype` in the address the form falls back to the consultant's kind, which fixes the
  // project.
  const none = await open('user_content_pub', { labels: [{ name: '夜景', value: 'night' }] }, 'hid=101&hname=听澜府')
  expect(none.find('夜景')?.textContent).toBe('#夜景')
  // The project of a consultant is fixed.
  expect(none.find('.house')?.hasAttribute('disabled')).toBe(true)
})

// Each case spoils one property of the good film; 61 MB is just above the limit of 60.
test.each<[string, Partial<Video>, string]>([
  ['of another kind', { name: 'IMG_1.MOV' }, '只支持上传MP4格式视频,请重新选择或拍摄!'],
  ['too large', { size: 61 * 1024 ** 2 }, '目前仅支持60M以内的视频,请重新选择或拍摄!'],
  ['that cannot be read', { width: 0 }, '无法读取该视频,请重新选择或拍摄!'],
])('a film %s is not taken', async (_, fault, told) => {
  const page = await open('user_content_pubv')
  picked.video = { ...film, ...fault }
  await page.tap('添加视频')
  expect(phone.questions.at(-1)?.content).toBe(told)
  await page.type('说点什么...', '江边的早晨')
  await page.enter('说点什么...')
  // The refused film was not kept, so the form still asks for one.
  expect(page.toasts()).toEqual(['请选择或拍摄一段小视频^_^'])
})

test('a film goes up with its post; a failure leaves the form as it was', async () => {
  const page = await open('user_content_pubv')
  picked.video = film
  await page.tap('添加视频')
  expect(page.text()).toContain('视频大小:12.35秒/2MB')
  await page.type('说点什么...', '江边的早晨')
  // Kept so that the same form can be sent again with success after the failure.
  const { '/user_content.php pubVideo': done } = phone.replies
  phone.replies['/user_content.php pubVideo'] = noNetwork
  await page.enter('说点什么...')
  expect([page.toasts().at(-1), Boolean(page.find('video'))]).toEqual(['系统错误,请稍后重试', true])
  phone.replies['/user_content.php pubVideo'] = done
  await page.enter('说点什么...')
  // The duration goes out rounded, as it is shown, but the size stays in bytes.
  expect(phone.uploads.at(-1)).toMatchObject({ filePath: film.path, formData: { act: 'pubVideo', content: '江边的早晨', duration: 12.35, size: film.size, videow: 720, videoh: 960 } })
  expect(page.toasts().at(-1)).toBe('发布成功')
})
