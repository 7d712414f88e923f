/*
 * Drives `usePictures` through its picking, removing and uploading, mostly on an opened test page
 * where `phone` plays the device and the server. The mocked media functions return fixed files,
 * and the shared `album.smaller` promise decides when shrinking finishes, so a test can act while
 * photos are on their way. Such tests start `add()` without awaiting it, let the page settle,
 * interfere, then call `go()` and settle again before they look at the list.
 */
import { expect, test, vi } from 'vitest'
import { ask, outcome } from '@/common/ask'
import { push } from '@/frame/stack'
import { openWith } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'
import { usePictures } from './usePictures'
import { useSubmit } from './useSubmit'

/**
 * Hoisted because vitest moves `vi.mock` above the imports, and its factory refers to this object.
 * `compressImage` reads `smaller` at each call, so a test holds back later photos by putting its
 * own promise here before `add()`.
 */
const album = vi.hoisted(() => ({ smaller: Promise.resolve() }))
vi.mock('@/platform/media', async original => ({
  ...(await original<object>()),
  // Honours `count`, so the limit that the form passes on really shortens the choice: at most
  // three files, fewer when less is asked for.
  chooseImages: async ({ count = 1 }) => ['blob:1', 'blob:2', 'blob:3'].slice(0, count),
  compressImage: (file: string) => album.smaller.then(() => file),
  // Above the 10 MB used as `maxSize` below, both before and after shrinking, so these files get
  // left out there. Without a `maxSize` nothing is measured and the size has no effect.
  fileSize: async () => 12 * 1024 ** 2,
}))

test('a picture that the portal has goes once the user agrees and the portal has deleted it', async () => {
  const { page, made: pictures } = await openWith(() => usePictures({ erase: id => ask('/esf.php', { act: 'delEsfImg', id }, outcome) }))
  pictures.keep([{ id: 7, url: '/7.png' }, { id: 8, url: '/8.png' }])
  phone.confirms = false
  await pictures.remove(0)
  expect(page.asked('/esf.php delEsfImg')).toEqual([])

  phone.confirms = true
  // Two failures come before the success, and the check at the top of each round proves that the
  // failure of the round before took nothing off the list.
  for (const answer of [noNetwork, { status: 'error', message: '不能删除' }, { status: 'success' }]) {
    expect(pictures.list).toEqual(['/7.png', '/8.png'])
    phone.replies['/esf.php delEsfImg'] = answer
    await pictures.remove(0)
  }
  // Two messages for three answers: the success adds none, since its text is empty.
  expect([pictures.list, page.toasts()]).toEqual([['/8.png'], ['系统错误,请稍后重试', '不能删除']])
  expect(page.asked('/esf.php delEsfImg')).toMatchObject([{ id: '7' }, { id: '7' }, { id: '7' }])
})

test('stored pictures stay beyond the limit, beside one that was chosen before they came; a single one gives way to the next', async () => {
  const { made } = await openWith(() => ({ photos: usePictures({ max: () => 2 }), face: usePictures({ max: 1 }) }))
  for (const pictures of [made.photos, made.face]) {
    pictures.list = ['blob:a']
    pictures.keep(['/1.png', '/2.png', '/3.png'])
  }
  // Stored pictures go first and the chosen one after them. Four pictures against a limit of 2
  // would give a room of -2, which is held at 0.
  expect([made.photos.list, made.photos.room, made.photos.stored.length]).toEqual([['/1.png', '/2.png', '/3.png', 'blob:a'], 0, 3])
  // With a limit of 1 just the last of the joined list is kept, and the chosen picture comes after
  // the stored ones, so it wins.
  expect(made.face.list).toEqual(['blob:a'])
})

test.each([
  [{ quality: 80 }, ['blob:1', 'blob:2', 'blob:3']],
  [{ maxSize: 10 }, []],
])('photos that are still being made smaller take up room, and those of a form that was emptied meanwhile never come (%o)', async (rules, stay) => {
  const { page, made: pictures } = await openWith(() => usePictures({ max: 4, ...rules }))
  phone.chooses = 1
  let go = () => {}
  album.smaller = new Promise(resolve => (go = resolve))
  void pictures.add()
  await page.settle()
  // Nothing is listed yet, but the three on their way already count: 4 - 0 - 3 leaves room for 1.
  expect([pictures.list, pictures.coming, pictures.room]).toEqual([[], 3, 1])
  pictures.clear()
  // A new choice after `clear()` must survive it. The first choice has number 1 and `clear()` sets
  // the mark to 2, so the first is dropped when its photo is ready, while this one, number 2, goes
  // on.
  void pictures.add()
  go()
  await page.settle()
  expect([pictures.list, pictures.coming, pictures.room]).toEqual([stay, 0, 4 - stay.length])
})

// With a text to read, `add()` yields false and the waiting submit is given up, so the user can
// choose another photo. With an empty text nobody would learn of the loss, and the form goes out.
test.each([['图片不能大于10M', 0], ['', 1]])('a form that was sent while a photo was made smaller, in vain, waits for whoever reads "%s"', async (told, times) => {
  const send = vi.fn(async () => {})
  const { page, made } = await openWith(() => ({ pictures: usePictures({ maxSize: 10, tooBig: () => told }), ...useSubmit(send) }))
  phone.chooses = 1
  let go = () => {}
  album.smaller = new Promise(resolve => (go = resolve))
  void made.pictures.add()
  await page.settle()
  void made.submit()
  go()
  await page.settle()
  expect([page.toasts().join(), send.mock.calls.length]).toEqual([told, times])
  // Giving up holds for that one submit: the next, with no photo on its way, sends in both cases.
  await made.submit()
  expect(send).toHaveBeenCalledTimes(times + 1)
})

test('whoever chooses photos again while the phone reads the first gets no more than the form takes', async () => {
  const { page, made: pictures } = await openWith(() => usePictures({ max: 4 }))
  phone.chooses = 1
  void pictures.add()
  void pictures.add()
  await page.settle()
  // Both choices start with room for 4 and get three files each. The first takes 3, after which
  // the second is cut to the 1 that is left.
  expect([pictures.list.length, pictures.room]).toEqual([4, 0])
})

test.each([
  [true, ['/1', '/3']],
  [false, undefined],
])('whether a form goes out without a photo that has not arrived is up to its user (%s)', async (agrees, urls) => {
  phone.confirms = agrees
  // The second upload is answered without an address, which makes it the one that failed; the
  // others are named after their number.
  phone.replies['/user.php uploadImg'] = () => (phone.uploads.length === 2 ? {} : { url: `/${phone.uploads.length}` })
  const { page, made: pictures } = await openWith(() => usePictures())
  pictures.list = ['blob:1', 'blob:2', 'blob:3']
  expect([await pictures.upload(), phone.questions.map(({ content }) => content), page.toasts()]).toEqual([urls, ['3张图片中有1张上传失败,仍要提交吗?'], []])
})

test('nobody is asked who is on another page by then: the form stays as it is', async () => {
  let arrive = (_: unknown) => {}
  // The first photo arrives at once, the second hangs until `arrive` is called, which leaves time
  // to move to another page in between.
  const answers = [{ url: '/1' }, new Promise(resolve => (arrive = resolve))]
  phone.replies['/user.php uploadImg'] = () => answers.shift()
  const { page, made: pictures } = await openWith(() => usePictures())
  pictures.list = ['blob:1', 'blob:2']
  const urls = pictures.upload()
  await page.settle()
  push('/pagesD/index/news_index')
  arrive({})
  // One of two photos arrived, yet the question about going without is not put on a page that has
  // nothing to do with the form. The upload ends as a failure instead.
  expect([await urls, phone.questions, page.toasts()]).toEqual([undefined, [], ['图片上传失败,请稍后重试']])
})

test('photos that arrive once somebody else has logged in lead to nothing in that user\'s name', async () => {
  const logIn = (uid: number) => (localStorage.loginUser = JSON.stringify({ uid }))
  logIn(7)
  const { page, made: pictures } = await openWith(() => usePictures())
  pictures.list = ['blob:1']
  phone.replies['/user.php uploadImg'] = () => {
    // The user changes between the request and its answer. The second upload below starts and ends
    // as user 8, so the same reply is accepted then.
    logIn(8)
    return { status: 'success', url: '/1.png' }
  }
  expect([await pictures.upload(), page.toasts()]).toEqual([undefined, ['系统错误,请稍后重试']])
  expect(await pictures.upload()).toEqual(['/1.png'])
})
