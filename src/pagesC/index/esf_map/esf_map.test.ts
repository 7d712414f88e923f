/*
 * Drives the map page with a fake map and prepared replies, and checks labels, panel, filter bar
 * and requests. A test sets scale and region on the shared `map`, reports a move with its cause,
 * lets time pass and reads the page. Far out there are areas; closer in there are estates, whose
 * ids go into the request for the homes that the panel lists. `open` adds touches, drags and
 * scrolls to the usual page helpers. The map is put back before each test, and replies can be
 * exchanged midway through `phone.replies`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { handleLogin } from '@/common/login'
import type { RegionCause } from '@/components/map/watchRegion'
import { map } from '@/testing/mapView'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone, silence } from '@/testing/phone'

// Vitest moves this call above the imports, so the page gets the fake map, the same one whose
// `map` the tests steer.
vi.mock('@/components/map/MapView.vue', () => import('@/testing/mapView'))

const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))
/**
 * As the empty name takes the value 0 and is cut off, "多层" is 1 and "高层" is 2.
 */
const chips = (...names: string[]) => options('', ...names).slice(1)

const base = {
  distList: options('不限', '临江区', '北渡区'),
  priceList: options('不限', '50万以下'),
  schoolType: [{ name: '小学', data: options('不限', '江畔小学') }, { name: '中学', data: options('不限', '云溪中学') }],
  proList: chips('多层', '高层'),
  area_data: [{ mid: 10012, mapx: 108, mapy: 32, areaid: 2, areaname: '北渡区', esf_count: 12 }, { mid: 10019, mapx: 108, mapy: 32, areaid: 9, areaname: '远郊', esf_count: 0 }],
}
/**
 * Unless told otherwise an estate has as many homes as its `hid` says, so estate 1 is labelled
 * "小区11套", its name followed by "1套".
 */
const estate = (hid: number, mapx: number, esf_count = hid) => ({ mid: Number(`1002${hid}`), mapx, mapy: 32.05, hid, hname: `小区${hid}`, esf_count })
/** The last one lies at the edge, where its label would be cut. */
const estates = [estate(1, 108.05), estate(2, 108.06, 0), estate(3, 108.098)]
/**
 * Ids and titles count from 1, so `homes(6).slice(3)` continues `homes(3)` without a repeat.
 */
const homes = (count: number) => Array.from({ length: count }, (_, index) => ({ id: index + 1, title: `房源${index + 1}`, price: 80, photoCount: 5 }))

/**
 * Answers by what is asked: a `hid` of '0' stands for the homes of all estates in view and brings
 * no estate along, any other one brings that estate's details.
 */
const listed = ({ hid, p }: { hid: string; p: string }) => ({
  data: { list: homes(3), total_page: 2, total_num: 6, house: hid === '0' ? {} : { hid, hname: `小区${hid}`, disttext: '北渡区', url: `/pagesC/index/esf_house_detail?hid=${hid}`, collect: false } },
  p,
})

async function open(replies = {}) {
  const page = await openPage('/pagesC/index/esf_map', {
    '/esf_map.php area': { data: base },
    '/esf_map.php house_list': { data: { house: estates } },
    '/esf_map.php data_list': listed,
    ...replies,
  })
  await page.settle(1000)
  const panel = () => page.find('.panel')
  // `tap` replaces the one that is spread in from `page`, yet still calls the original, as it
  // reaches it through `page`.
  return {
    ...page,
    async tap(what: string) {
      // The panel's list is out of reach for a moment after opening, so time passes before each
      // touch.
      await page.settle(301)
      await page.tap(what)
    },
    panel,
    // Gives undefined while there is no panel.
    size: () => panel()?.className.match(/closed|half|full/)?.[0],
    labels: () => page.all('.labels button').map(label => label.textContent),
    tabs: () => page.all('.filter-bar .tabs button').map(tab => tab.textContent),
    // One line for each request: page, estates, opened estate, school and building types. `join`
    // turns an undefined value into nothing, so "1 1,2 0 0 " is page 1 of estates 1 and 2, with no
    // estate opened, no school and no type asked for.
    lists: () => page.asked('/esf_map.php data_list').map(({ p, hids, hid, school, pros }) => [p, hids, hid, school, pros].join(' ')),
    // Without a scale the map keeps the one it has. The second that follows lets the page react in
    // full; tests that need to act sooner call `map.move` themselves.
    async move(cause: RegionCause, scale = map.scale) {
      map.scale = scale
      map.move(cause)
      await page.settle(1000)
    },
    /** A finger goes over the panel's bar, or its list, from one height to another. */
    async draw(where: string, ...way: number[]) {
      // The first height starts the touch and the others move it; `touches` is put on a plain
      // event by hand.
      for (const [index, clientY] of way.entries()) page.find(where)?.dispatchEvent(Object.assign(new Event(index ? 'touchmove' : 'touchstart', { bubbles: true }), { touches: [{ clientY }] }))
      await page.settle(201)
    },
    async scroll(scrollTop: number) {
      const list = page.find('.panel .list')!
      list.scrollTop = scrollTop
      // The event is sent by hand, so that the page hears of the new position at once.
      list.dispatchEvent(new Event('scroll'))
      await page.settle(1)
    },
  }
}

/**
 * A copy from before any test has changed the region, used to put it back.
 */
const region = { ...map.region }
beforeEach(() => void Object.assign(map, { scale: 12, located: undefined, region }))

test('from the areas to the estates in view, whose homes the panel lists, and back', async () => {
  const page = await open()
  expect([page.labels(), page.size()]).toEqual([['北渡区12套', '远郊'], undefined])
  expect(page.asked('/visits.php setVisit').map(({ type }) => type)).toEqual(['2'])
  await page.tap('北渡区')
  // The district asked for is the `areaid` of the touched area, and the panel appears closed.
  expect([page.asked('/esf_map.php house_list')[0]?.district, page.tabs()[0], page.size()]).toEqual(['2', '北渡区', 'closed'])
  await page.settle(1500)
  // The third estate lies at the edge, so it has neither a label nor a place in the request for
  // homes.
  expect([page.labels(), page.lists()]).toEqual([['小区11套', '小区2'], ['1 1,2 0 0 ']])
  await page.move('scale', 11)
  expect([page.size(), page.tabs()[0]]).toEqual([undefined, '区域'])
})

test('estates that come for what the map shows belong to no chosen district any more', async () => {
  // With a district only the third estate is returned, without one all three, so the labels tell
  // which search they come from.
  const page = await open({ '/esf_map.php house_list': ({ district }: Record<string, string>) => ({ data: { house: district ? estates.slice(2) : estates } }) })
  await page.tap('北渡区')
  await page.move('update')
  await page.settle(500)
  // The view now ends at 108.09, which leaves out the third estate at 108.098, the only one the
  // district had.
  map.region = { southwest: { longitude: 108, latitude: 32 }, northeast: { longitude: 108.09, latitude: 32.1 } }
  await page.move('drag')
  expect([page.labels(), page.tabs()[0]]).toEqual([['小区11套', '小区2'], '区域'])
})

test('whoever is choosing a distance goes on with that when the map has come to them', async () => {
  const page = await open({ '/esf_map.php house_list': ({ district }: Record<string, string>) => ({ data: { house: district ? estates : [estate(4, 109.05)] } }) })
  await page.tap('北渡区')
  await page.settle(1500)
  map.located = { longitude: 109.05, latitude: 32.05 }
  await page.tap('北渡区')
  await page.tap('按距离')
  map.region = { southwest: { longitude: 109, latitude: 32 }, northeast: { longitude: 109.1, latitude: 32.1 } }
  await page.move('update')
  // The tab falls back to its plain name, while the open choice of a distance keeps its pressed
  // entry.
  expect([page.labels(), page.find('.kind-list [aria-pressed=true]')?.textContent, page.tabs()[0]]).toEqual([['小区44套'], '按距离', '区域'])
})

test('an area doesn\'t count any more once the map shows all of them again, though its panel is open by then', async () => {
  const page = await open()
  await page.tap('北渡区')
  await page.settle(1500)
  await page.tap('北渡区')
  await page.move('scale', 11)
  expect(page.tabs()[0]).toBe('区域')
})

test('estates that come late for a part that the map has left give way to those in view', async () => {
  // Keeps the resolver of each request, so that the test decides when and in which order the
  // answers arrive.
  const answers: ((reply: unknown) => void)[] = []
  const page = await open({ '/esf_map.php house_list': () => new Promise(resolve => answers.push(resolve)) })
  await page.move('scale', 13)
  map.region = { southwest: { longitude: 109, latitude: 32 }, northeast: { longitude: 109.1, latitude: 32.1 } }
  await page.move('drag')
  // The first answer comes only now that the map has moved on to 109; its estates around 108 must
  // not end up with labels.
  answers[0]?.({ data: { house: estates } })
  await page.settle(1000)
  answers[1]?.({ data: { house: [estate(4, 109.05)] } })
  await page.settle(1000)
  expect([page.asked('/esf_map.php house_list').map(({ x1 }) => x1), page.labels()]).toEqual([['108', '109'], ['小区44套']])
})

test('a first search that finds nothing leaves no panel that loads for ever', async () => {
  const page = await open({ '/esf_map.php house_list': { data: { house: [] } } })
  await page.tap('北渡区')
  await page.settle(1500)
  // Without estates no homes are asked for, so no reply would ever end the loading; the panel has
  // to do that by itself.
  await page.draw('.bar', 700, 600)
  expect(page.panel()?.textContent).toContain('试试调整其它的条件查看')
  expect(page.panel()?.textContent).not.toContain('正在加载')
})

test("an area whose estates can't be had says so, and they come at the next touch", async () => {
  const page = await open({ '/esf_map.php house_list': noNetwork })
  await page.tap('北渡区')
  await page.settle(1)
  // After the failure the areas keep their labels, so there is something to touch for another try.
  expect([phone.toasts.at(-1)?.message, page.labels()]).toEqual(['网络异常,请稍后重试!', ['北渡区12套', '远郊']])
  phone.replies['/esf_map.php house_list'] = { data: { house: estates } }
  await page.tap('12套')
  await page.settle(1500)
  expect(page.labels()).toEqual(['小区11套', '小区2'])
})

test('a touched estate opens half of the panel, and the filter then asks for its homes only', async () => {
  const page = await open()
  await page.tap('学区')
  await page.tap('江畔小学')
  await page.settle(1500)
  await page.tap('小区1')
  expect([page.size(), page.find('header')?.style.display, page.panel()?.textContent]).toEqual(['half', 'none', expect.stringContaining('小区1北渡区')])

  await page.scroll(201)
  // Scrolling fills the screen with the panel. With one estate open, the tabs for area and school
  // are gone, which leaves three.
  expect([page.size(), page.tabs()]).toEqual(['full', ['总价', '户型', '更多']])
  const searches = page.asked('/esf_map.php house_list').length
  await page.tap('更多')
  await page.tap('多层')
  await page.tap('高层')
  await page.tap('确定')
  // The request names page 1, estates 1 and 2, the opened estate 1, school 1 and types 1 and 2. No
  // new search for estates goes out, since the filter now narrows only the homes of this one.
  expect([page.lists().at(-1), page.tabs()[2], page.asked('/esf_map.php house_list').length]).toEqual(['1 1,2 1 1 1,2', '更多', searches])

  await page.tap('收起')
  // Closing sets the opened estate back to 0 but keeps school and types, and the tab for the
  // school is there again with its name.
  expect([page.size(), page.tabs()[3], page.lists().at(-1)]).toEqual(['closed', '江畔小学', '1 1,2 0 1 1,2'])

  await page.settle(400)
  await page.tap('小区1')
  // The list was scrolled to 201 before; opening an estate starts it from the top.
  expect(page.find('.panel .list')?.scrollTop).toBe(0)
  await page.back()
  // The back key is used up by closing the panel, so the page itself stays.
  expect([page.size(), page.address()]).toEqual(['closed', '/pagesC/index/esf_map'])
})

test('another touch on the label of the open estate takes the filter away, and lists all of its homes', async () => {
  const page = await open()
  await page.tap('北渡区')
  await page.settle(1500)
  await page.tap('小区1')
  await page.scroll(201)
  await page.tap('更多')
  await page.tap('多层')
  await page.tap('确定')
  const filtered = page.lists().at(-1)
  await page.settle(400)
  // Touched by selector, as the name of the estate now also stands in the panel.
  await page.tap('.labels button')
  expect([filtered, page.lists().at(-1)]).toEqual(['1 1,2 1 0 1', '1 1,2 1 0 '])
})

test('the panel is drawn up and down by its bar, and grows with its list; only a finger makes it smaller again', async () => {
  const page = await open()
  await page.move('scale', 13)
  // A way of 10 px does nothing yet, 11 px is enough. The last draw of this test checks the same
  // limit downwards.
  await page.draw('.bar', 700, 690)
  expect(page.size()).toBe('closed')
  await page.draw('.bar', 700, 689)
  expect(page.size()).toBe('half')

  // The finger goes upwards first, and the scroll that follows makes the panel grow.
  await page.draw('.rows', 600, 400)
  await page.scroll(201)
  expect([page.size(), page.text()]).toEqual(['full', expect.stringContaining('可视范围内房源')])
  // The list is short and goes to its top by itself.
  await page.scroll(0)
  expect(page.size()).toBe('full')
  // So does one whose homes have changed since a finger last drew it down.
  await page.scroll(150)
  await page.draw('.rows', 400, 500)
  await page.tap('总价')
  await page.tap('50万以下')
  await page.settle(1500)
  await page.scroll(0)
  expect(page.size()).toBe('full')
  // At the top of the list the same finger movement now makes the panel smaller, which the scroll
  // to 0 alone did not.
  await page.draw('.rows', 400, 500)
  expect(page.size()).toBe('half')
  await page.draw('.bar', 400, 411)
  expect(page.size()).toBe('closed')
})

test('the back key closes the panel also while its list still glides', async () => {
  const page = await open()
  await page.move('scale', 13)
  await page.draw('.bar', 700, 600)
  await page.scroll(900)
  const before = page.size()
  await page.back()
  // The glide reports one more position after the panel has closed, and that must not open it
  // again.
  await page.scroll(920)
  expect([before, page.size()]).toEqual(['full', 'closed'])
})

test("a double touch on the panel's bar opens the panel, and no home below the finger", async () => {
  const page = await open()
  await page.move('scale', 13)
  await page.tap('.panel .bar')
  const isOutOfReach = () => page.find('.panel .list')?.hasAttribute('inert')
  // Read right after the touch, while a second one could still hit a home that has just come up
  // under the finger.
  const seen = [page.size(), isOutOfReach()]
  await page.settle(350)
  expect([...seen, isOutOfReach()]).toEqual(['half', true, false])
})

test('a page of homes that fails is asked for again; of two answers the newer one counts', async () => {
  const answers: ((reply: unknown) => void)[] = []
  const page = await open({ '/esf_map.php data_list': noNetwork })
  await page.move('scale', 13)
  await page.draw('.bar', 700, 600)
  // From here on answers are held back: the retry waits as the first, the opened estate as the
  // second.
  phone.replies['/esf_map.php data_list'] = () => new Promise(resolve => answers.push(resolve))
  await page.tap('重新加载')
  await page.tap('小区1')
  answers[1]?.(listed({ hid: '1', p: '1' }))
  // The older answer arrives last, and its home must not replace those of the opened estate.
  answers[0]?.({ data: { list: [{ id: 9, title: '别处的家' }] } })
  await page.settle(1)
  expect([page.find('别处的家'), page.find('房源3')]).toEqual([null, expect.anything()])
})

test('an estate is followed after a login, and no longer after a question', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 1 })
  const page = await open({ '/esf.php collectHouse': { status: 'success', message: '好的' } })
  await page.move('scale', 13)
  await page.tap('小区1')
  await page.tap('关注')
  await page.tap('取消关注')
  // One question for two touches: only giving up an estate needs to be confirmed.
  expect(phone.questions).toMatchObject([{ title: '温馨提示', content: '取消关注后将无法收到新上房源通知?' }])
  expect([page.asked('/esf.php collectHouse').map(({ type, hid }) => [type, hid]), page.find('.collect')?.textContent]).toEqual([[['subscribe', '1'], ['cancel', '1']], '关注'])
})

test('an estate that is followed while its homes are still coming stays so', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 1 })
  const page = await open({ '/esf.php collectHouse': { status: 'success' } })
  await page.move('scale', 13)
  await page.tap('小区1')
  await page.scroll(201)
  const homesOf = late()
  // `homesOf.due` leaves the request waiting until `homesOf` is called with the answer.
  phone.replies['/esf_map.php data_list'] = homesOf.due
  await page.tap('总价')
  await page.tap('50万以下')
  await page.tap('关注')
  // This answer still says `collect: false`, as it was asked for before the touch, and must not
  // undo the following.
  homesOf(listed({ hid: '1', p: '1' }))
  await page.settle()
  expect([page.find('房源3'), page.find('.collect')?.textContent]).toEqual([expect.anything(), '取消关注'])
})

test('whoever logs in to follow an estate finds it open, and can do so once the portal has told whether they do already', async () => {
  const answer = late()
  const page = await open({
    // Only the request of the logged-in user waits, and only that one says that the estate is
    // followed.
    async '/esf_map.php data_list'({ hid, uid }: Record<string, string>) {
      if (uid === '1') await answer.due()
      return { data: { list: homes(3), house: hid === '0' ? {} : { hid, hname: `小区${hid}`, url: '/', collect: uid === '1' } } }
    },
  })
  await page.move('scale', 13)
  // What was scrolled before the areas came back is no longer there.
  await page.draw('.bar', 700, 600)
  await page.scroll(150)
  await page.move('scale', 11)
  await page.move('scale', 13)
  await page.tap('小区1')
  const button = () => page.find('.collect')?.textContent
  const seen = [button()]
  await page.tap('关注')
  expect(page.address()).toContain('/pagesF/my/login')
  handleLogin({ uid: 1 }, '/pagesC/index/esf_map')
  await page.settle()
  seen.push(button())
  answer(undefined)
  await page.settle()
  // Logged out the button offers to follow. After the login it is gone until the new answer is
  // there, so that nobody acts on a state that is not known yet, and then it offers the opposite.
  // The panel stays half open throughout.
  expect([...seen, button(), page.size()]).toEqual(['关注', undefined, '取消关注', 'half'])
})

test.each([3, 6])('whoever logs in after reading on among an estate\'s homes finds the %d that were there, untouched', async count => {
  const page = await open({ '/esf_map.php data_list': ({ p, hid }: Record<string, string>) => ({ data: { list: p === '1' ? homes(3) : homes(6).slice(3), total_page: 2, house: { hid, hname: `小区${hid}`, url: '/' } } }) })
  await page.move('scale', 13)
  await page.tap('小区1')
  await page.scroll(201)
  // With 6 the second page is read as well, so a login must not throw the list back to its first
  // page.
  if (count > 3) await page.scrollToBottom('.panel .list')
  const before = page.all('.panel .picture-row')
  await page.tap('关注')
  handleLogin({ uid: 1 }, '/pagesC/index/esf_map')
  await page.settle()
  expect(before).toHaveLength(count)
  // The rows are the very same elements as before: a list drawn again with equal homes would fail
  // here.
  expect(before.every(row => row.isConnected)).toBe(true)
})

test('a double touch follows an estate once, whatever the portal says to the second one', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 1 })
  const answers: ((reply: unknown) => void)[] = []
  const page = await open({ '/esf.php collectHouse': () => new Promise(resolve => answers.push(resolve)) })
  await page.move('scale', 13)
  await page.tap('小区1')
  for (let touch = 0; touch < 2; touch++) await page.tap('关注')
  answers[0]?.({ status: 'success' })
  await page.settle()
  // Without a second request there is nothing to answer, and `?.` passes over it; if there were
  // one, its error must not change the button.
  answers[1]?.({ status: 'error', message: '您已经关注了' })
  await page.settle()
  expect([page.find('.collect')?.textContent, answers.length]).toEqual(['取消关注', 1])
})

test('estates that are found far apart are shown from the one next to their middle, and wherever the map goes', async () => {
  const page = await open({ '/esf_map.php house_list': { data: { house: [estate(1, 107.5), estate(2, 108.05), estate(3, 109.05)] } } })
  await page.tap('总价')
  await page.tap('50万以下')
  await page.settle(1500)
  // The middle is 108.2 as a mean and 108.275 as half the span; either way 108.05 is next to it,
  // so the map goes to the second estate.
  expect([map.view.longitude, page.labels()]).toEqual([108.05, ['小区22套']])
  map.located = { longitude: 109.05, latitude: 32.05 }
  await page.tap('定位')
  map.region = { southwest: { longitude: 109, latitude: 32 }, northeast: { longitude: 109.1, latitude: 32.1 } }
  await page.move('update')
  // "1 3 " is page 1 of estate 3 alone: the list follows the map to another of the estates that
  // were found.
  expect([page.labels(), page.lists().at(-1)?.slice(0, 4)]).toEqual([['小区33套'], '1 3 '])
})

test('estates that are found have labels, and their homes a list, also when the map is dragged away at once', async () => {
  const page = await open()
  await page.tap('总价')
  await page.tap('50万以下')
  // The drag comes before the page has had time to show what the search found.
  map.region = { southwest: { longitude: 109, latitude: 32 }, northeast: { longitude: 109.1, latitude: 32.1 } }
  await page.move('drag')
  await page.settle(500)
  // All three count here, also the one at the edge, since the user searched for them.
  expect([page.labels().length, page.lists()]).toEqual([3, ['1 1,2,3 0 0 ']])
  phone.replies['/esf_map.php house_list'] = { data: { house: [] } }
  await page.tap('50万以下')
  await page.tap('不限')
  await page.move('drag')
  // A search that finds nothing clears the labels and asks for no homes, so the one request from
  // before remains the only one.
  expect([page.labels(), page.lists().length]).toEqual([[], 1])
})

test('after a search that got no answer, the map still looks around', async () => {
  const page = await open({ '/esf_map.php house_list': ({ keys }: Record<string, string>) => (keys ? noNetwork : { data: { house: estates } }) })
  await page.move('scale', 13)
  await page.type('请输入关键字', '江')
  await page.enter('请输入关键字')
  map.region = { southwest: { longitude: 109, latitude: 32 }, northeast: { longitude: 109.1, latitude: 32.1 } }
  await page.move('drag')
  // Each request is shown by its words or, without any, by the western edge of the view: 108, then
  // the search for "江", which fails, then 109 after the drag.
  expect(page.asked('/esf_map.php house_list').map(({ keys, x1 }) => keys ?? x1)).toEqual(['108', '江', '109'])
})

test('a search that gave way to a district doesn\'t keep the map from looking around', async () => {
  // A search with the filter sends `keys`, even if empty, and never gets an answer here; a
  // district or a view does without `keys` and is answered.
  const page = await open({ '/esf_map.php house_list': ({ keys, x1 }: Record<string, string>) => (keys === undefined ? { data: { house: x1 ? [estate(4, 109.05)] : estates } } : new Promise(() => {})) })
  await page.tap('总价')
  await page.tap('50万以下')
  await page.tap('北渡区')
  await page.settle(1500)
  map.region = { southwest: { longitude: 109, latitude: 32 }, northeast: { longitude: 109.1, latitude: 32.1 } }
  await page.move('drag')
  expect(page.labels()).toEqual(['小区44套'])
})

test('estates that stood together as a number have their labels once a touch has brought them apart, also near the edge', async () => {
  const page = await open()
  await page.tap('北渡区')
  await page.settle(1500)
  // A drag just before is still to be looked at, and the homes that come with that take long.
  phone.replies['/esf_map.php data_list'] = silence
  // Calls the map directly, because the next move has to come after half a second, before all that
  // this one sets off is done.
  map.move('drag')
  await page.settle(500)
  // The view is now only 0.017 wide, and the second estate at 108.06 stands 0.002 from its eastern
  // edge.
  map.region = { southwest: { longitude: 108.045, latitude: 32.04 }, northeast: { longitude: 108.062, latitude: 32.06 } }
  map.scale = 15
  map.move('scale')
  await page.settle(1000)
  const apart = page.labels()
  await page.move('drag')
  // The later drag must not take away a label near the edge that was there a moment ago.
  expect([apart, page.labels()]).toEqual([['小区11套', '小区2'], ['小区11套', '小区2']])
})

test('a number that is touched leads close to its estates, and those around it are there again after zooming out', async () => {
  const page = await open()
  await page.tap('北渡区')
  await page.settle(1500)
  // A view of 0.004 around 108.06, in which only the second estate lies.
  map.region = { southwest: { longitude: 108.058, latitude: 32.048 }, northeast: { longitude: 108.062, latitude: 32.056 } }
  map.scale = 18
  map.move('scale')
  await page.settle(1000)
  const close = page.labels()
  map.region = region
  await page.move('scale', 14)
  // The single request shows that the estates around come back from what the district had brought,
  // and its name stays on the tab.
  expect([close, page.labels(), page.tabs()[0], page.asked('/esf_map.php house_list').length]).toEqual([['小区2'], ['小区11套', '小区2'], '北渡区', 1])
})

test('an estate that has been opened close to the ground stays open until the map has left it', async () => {
  const page = await open()
  await page.tap('北渡区')
  await page.settle(1500)
  const corner = (longitude: number, latitude: number) => ({ longitude, latitude })
  map.region = { southwest: corner(108.048, 32.048), northeast: corner(108.052, 32.056) }
  await page.move('scale', 17)
  await page.tap('小区1')
  const sizes = []
  // The opened estate stands at 108.05 and 32.05. The first view reaches up to 32.0525, just
  // 0.0025 above it; the second begins at 108.049, just west of it; the third begins at 108.052
  // and so has left it, which closes the panel.
  for (const [southwest, northeast] of [
    // Phones are high: the estate stands near the upper edge of a map that is narrow already.
    [corner(108.04, 32.0105), corner(108.063, 32.0525)],
    [corner(108.049, 32.048), corner(108.053, 32.056)],
    [corner(108.052, 32.048), corner(108.056, 32.056)],
  ] as const) {
    map.region = { southwest, northeast }
    await page.move('drag')
    sizes.push(page.size())
  }
  expect(sizes).toEqual(['half', 'half', 'closed'])
})

test('estates come when the map is zoomed out from where there are none', async () => {
  // Only the view that begins at 108.04 is empty. The wider one begins elsewhere, so labels can
  // only come from a new search, not from the empty result.
  const page = await open({ '/esf_map.php house_list': ({ x1 }: Record<string, string>) => ({ data: { house: x1 === '108.04' ? [] : estates } }) })
  map.region = { southwest: { longitude: 108.04, latitude: 32 }, northeast: { longitude: 108.045, latitude: 32.01 } }
  await page.move('scale', 16)
  map.region = region
  await page.move('scale', 13.3)
  expect(page.labels().length).toBeGreaterThan(0)
})
