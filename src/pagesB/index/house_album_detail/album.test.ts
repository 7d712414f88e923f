/*
 * Drives `useLeafing` by itself with made-up touches, then the whole album page with canned
 * replies. In the first part a `leaf` callback records every step asked of it and answers with a
 * fixed yes or no, so a case is judged by the list of steps alone. Time matters there: an end of a
 * category must have rested 300 ms before a swipe on it counts. The second part checks which
 * category the page opens at and when photos are requested.
 */
import { expect, test } from 'vitest'
import { ref } from 'vue'
import { openPage, openWith } from '@/testing/page'
import { silence } from '@/testing/phone'
import { useLeafing } from './useLeafing'

type Album = Awaited<ReturnType<typeof openAlbum>>

/**
 * `at` is the photo shown first and `hasNeighbour` is what `leaf` answers for each step. `arrived`
 * is called straight away, as if the photos had just come, so a rest begins here only when `at` is
 * already the last photo.
 */
async function openAlbum(count: number, at = 0, hasNeighbour = true) {
  const steps: number[] = []
  const { page, made } = await openWith(() => {
    const index = ref(at)
    return { index, touches: useLeafing(index, () => count, step => (steps.push(step), hasNeighbour)) }
  })
  made.touches.arrived()
  return {
    steps,
    wait: page.settle,
    turnTo: (place: number) => void (made.index.value = place),
    // Two moves make one swipe, the second purely sideways. With `dy` at -30 the first move is
    // more vertical than sideways and settles the touch, so the sideways second one is ignored.
    // `end` must follow, or the next swipe would be ignored too.
    swipe(dx: number, dy = 0) {
      const touch = (clientX: number, clientY: number) => ({ touches: [{ clientX, clientY }] }) as unknown as TouchEvent
      made.touches.start(touch(100, 100))
      made.touches.move(touch(100 + dx, 100 + dy))
      made.touches.move(touch(100 + 2 * dx, 100 + dy))
      made.touches.end()
    },
  }
}

const [LATER, EARLIER] = [-20, 20]

// In the second case the rest starts with the turn to photo 2, so a swipe after 299 ms does
// nothing and one after 300 ms yields 1. In the last case `leaf` answers false to -1, which clears
// the rest, so the later swipe isn't even offered to it.
test.each<[string, [count: number, at?: number, hasNeighbour?: boolean], (album: Album) => unknown, number[]]>([
  ['a single photo is left once it has rested', [1], async album => (album.swipe(LATER), await album.wait(300), album.swipe(LATER)), [1]],
  ['the last photo likewise', [3, 1], async album => (album.turnTo(2), await album.wait(299), album.swipe(LATER), await album.wait(1), album.swipe(LATER)), [1]],
  ['the first photo of several is left at once', [3], album => album.swipe(EARLIER), [-1]],
  ['no photo between the ends is', [3, 2], async album => (await album.wait(300), album.turnTo(1), album.swipe(LATER), album.swipe(EARLIER)), []],
  ['nor by a touch that goes up or down', [1], async album => (await album.wait(300), album.swipe(LATER, -30)), []],
  ['a swipe back without a neighbour takes the rest away', [1, 0, false], async album => (await album.wait(300), album.swipe(EARLIER), album.swipe(LATER)), [-1]],
])('%s', async (_, [count, at, hasNeighbour], act, steps) => {
  const album = await openAlbum(count, at, hasNeighbour)
  await act(album)
  expect(album.steps).toEqual(steps)
})

test('opens at the category that is asked for, else at the first; each is asked for when it comes up', async () => {
  const replies = {
    '/house_album.php album_cate': { house: { hname: '听澜府' }, data: [{ key: 'virtual', name: '效果图', photoCount: 2 }, { key: 'decor', name: '样板间', photoCount: 3 }] },
    '/house_album.php album_list': ({ cate }: Record<string, unknown>) => (cate === 'decor' ? [{ big: 'a' }, { big: 'b' }, { big: 'c' }] : [{ big: 'd' }]),
  }
  const page = await openPage('/pagesB/index/house_album_detail?hid=101&cate=decor', replies)
  expect(page.text()).toContain('楼盘相册(1/3)')
  await page.tap('效果图(2)')
  expect(page.text()).toContain('楼盘相册(1/1)')
  const other = await openPage('/pagesB/index/house_album_detail?hid=101&cate=nothing', replies)
  // The log of requests runs on across both pages: `decor` and `virtual` come from the first page,
  // and the second `virtual` from the unknown category falling back to the first one.
  expect(other.asked('/house_album.php album_list').map(({ cate }) => cate)).toEqual(['decor', 'virtual', 'virtual'])

  // While the photos of the next category are outstanding, the counter of the one just left must
  // not stay on the screen.
  other.phone.replies['/house_album.php album_list'] = silence
  await other.tap('样板间(3)')
  expect(other.text()).not.toContain('(1/1)')
})
