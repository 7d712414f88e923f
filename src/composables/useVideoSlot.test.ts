/*
 * Runs useVideoSlot on a test page against a phone and a portal that the tests control. Picking a
 * film yields the shared `film` object, and the portal's answers are looked up in `phone.replies`
 * by script and act. The tests then let time pass and compare toasts, requests and the slot's own
 * state. They settle for 1500 ms after a pick because the slot waits that long before it sends.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { back, push } from '@/frame/stack'
import { setStorage } from '@/platform/storage'
import { openWith } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'
import { useVideoSlot } from './useVideoSlot'

/**
 * Each pick gets this same object, so a test changes what is chosen by setting its size
 * beforehand.
 */
const film = vi.hoisted(() => ({ path: 'blob:1#1/home.mp4', name: 'home.mp4', type: 'video/mp4', size: 0, duration: 9, width: 640, height: 360 }))
vi.mock('@/platform/media', async original => ({ ...(await original<object>()), chooseVideo: async () => film }))

const MB = 1024 ** 2
const stored = { status: 'success', id: 9, thumb: '/9.jpg', url: '/9.mp4' }

// The film is shared by the tests, so its size is set back here; uid 2 is what the upload keys
// below contain.
beforeEach(() => {
  setStorage('loginUser', JSON.stringify({ uid: 2 }))
  phone.chooses = 0
  film.size = MB
})

const open = () => openWith(() => useVideoSlot({ script: '/esf.php', slot: { vtype: 1 }, limit: 150 }))

// The limit itself still passes: 150 * 1024 ** 2 is 157286400 bytes, and 157286401 is refused
// before anything is sent. With id 0 the film is taken for its url, but the success toast needs an
// id above 0.
test.each<[string, number, unknown, string[], string]>([
  ['as large as may be', 150 * MB, stored, ['视频上传成功'], '/9.mp4'],
  ['a byte larger', 150 * MB + 1, stored, ['目前仅支持上传150M以内的视频!'], ''],
  ['stored without an id', MB, { ...stored, id: 0 }, [], '/9.mp4'],
  ['refused', MB, { status: 'error', message: '视频格式不支持' }, ['视频格式不支持'], ''],
  ['without a network', MB, noNetwork, ['上传出错,请稍后重试'], ''],
])('a film %s', async (_, size, reply, told, url) => {
  film.size = size
  phone.replies['/esf.php uploadVideo'] = reply
  const { page, made: slot } = await open()
  await slot.pick()
  await page.settle(1500)
  expect([page.toasts(), slot.film.url, phone.loading]).toEqual([told, url, undefined])
})

test('a film of this form is deleted by its key, a stored one by its id; it stays when that fails', async () => {
  phone.replies['/esf.php uploadVideo'] = stored
  const { page, made: slot } = await open()
  // keep() sets no upload key, so this film is deleted by id 7; the picked one has a key, which
  // goes out instead of its id 9.
  slot.keep({ id: 7, thumb: '', url: '/7.mp4' })
  phone.replies['/esf.php delVideo'] = noNetwork
  await slot.remove()
  expect([slot.film.id, page.toasts()]).toEqual([7, ['系统错误,请稍后重试']])
  phone.replies['/esf.php delVideo'] = { status: 'success' }
  await slot.remove()
  await slot.pick()
  await page.settle(1500)
  await slot.remove()
  // The first request is the one that failed. The key joins "uid", the slot's 1, the user's 2 and
  // the time with dashes, and six random letters follow without one.
  expect(page.asked('/esf.php delVideo').slice(1)).toMatchObject([{ vtype: '1', id: '7' }, { vtype: '1', event_key: expect.stringMatching(/^uid-1-2-\d+[a-z]{6}$/) }])
  expect(slot.film).toEqual({ id: 0, thumb: '', url: '' })
})

test.each([
  ['is stored', stored, 2, [9]],
  ['gets lost', noNetwork, 2, []],
  ['is stored after somebody else has logged in', stored, 3, []],
])('whoever comes back to the form while a film goes up sends no second one, and saves only with the first, which %s', async (_, reply, uid, all) => {
  // Holds the portal's answer back until arrive(reply) is called, so the upload is still under way
  // during all steps in between.
  const arrive = late()
  phone.replies['/esf.php uploadVideo'] = arrive.due
  const saved: number[] = []
  const { page, made } = await openWith(() => {
    const slot = useVideoSlot({ script: '/esf.php', limit: 150 })
    return { slot, save: useSubmit(async () => saved.push(slot.film.id)).submit }
  })
  made.slot.pick()
  await page.settle(1500)
  push('/pagesD/index/news_index')
  back()
  // The second pick finds the first upload still under way and only shows the toast; save() has to
  // wait for the answer before it may read the film's id.
  made.slot.pick()
  made.save()
  await page.settle()
  expect([phone.uploads.length, page.toasts(), saved]).toEqual([1, ['视频上传中...'], []])
  setStorage('loginUser', JSON.stringify({ uid }))
  arrive(reply)
  await page.settle()
  expect(saved).toEqual(all)
})

test('of two films that are chosen while the phone reads the first one goes up', async () => {
  const { page, made: slot } = await open()
  // Both picks pass the first check, as nothing counts as coming until a film has been chosen. The
  // second is stopped by the check that choose() repeats after the choice.
  slot.pick()
  slot.pick()
  await page.settle(1500)
  expect([phone.uploads.length, page.toasts()[0]]).toEqual([1, '视频上传中...'])
})

test('a film that is removed twice on a slow line is deleted once', async () => {
  phone.replies['/esf.php delVideo'] = async () => new Promise(resolve => setTimeout(resolve, 3000, { status: 'success' }))
  const { page, made: slot } = await open()
  slot.keep({ id: 7, thumb: '', url: '/7.mp4' })
  void slot.remove()
  await page.settle()
  void slot.remove()
  await page.settle(3000)
  expect([page.asked('/esf.php delVideo').length, phone.questions.length, slot.film.url]).toEqual([1, 1, ''])
})
