/*
 * Drives the map page by touches, words and map movements, with a fake map and prepared replies.
 * `open` lets the areas arrive and returns the page with helpers that read labels, tabs and
 * searches. Many waits are sums of the page's own delays: the map rests 1000 ms before it is
 * looked at, and the areas take 500 ms for their labels and 500 more for the move. The fake `map`
 * is one object for all tests: `map.view` is where the page last sent it, while `map.scale`,
 * `map.region` and `map.located` are what it reports back.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { RegionCause } from '@/components/map/watchRegion'
import { network } from '@/platform/http'
import { setStorage } from '@/platform/storage'
import { map } from '@/testing/mapView'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

const corner = (longitude: number, latitude: number) => ({ longitude, latitude })
const user = corner(108.2, 32.2)

// The factory hands over the same module from which `map` is imported, so what a test sets there
// is what the page's map reports.
vi.mock('@/components/map/MapView.vue', () => import('@/testing/mapView'))

/**
 * The position is the value, and the first option is checked. 北渡区 becomes 2 in `distList`, which
 * is also its `areaid` below, so a touched area finds its option.
 */
const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))
/**
 * Chips count from 1 and begin unchecked: without a choice the field is empty, and 在售 sends '1'.
 */
const chips = (...names: string[]) => names.map((name, index) => ({ name, value: index + 1, checked: false }))
/**
 * The id goes into `mid`, 10021 for 楼盘1, and has to differ from the areas' 10012 and 10019, since
 * the label that stands out is chosen by it.
 */
const house = (id: number, mapx: number, more = {}) => ({ mid: Number(`1002${id}`), mapx, mapy: 0, hid: id, hname: `楼盘${id}`, aver_price: 9000 + id, disttext: '临江区', areatext: '', tags: ['现房'], url: `/pagesB/index/house_detail?hid=${id}`, ...more })

/**
 * Areas come back at scale 12 or less, projects are fetched from 13, and found projects are shown
 * at 14; between 12 and 13 the map keeps what it has. 远郊 has no projects, and its `areaid` 9 is no
 * option of `distList`.
 */
const base = {
  distList: options('不限', '临江区', '北渡区'),
  distanceList: options('不限', '1公里内'),
  priceList: options('不限', '一万以下'),
  unitsList: options('不限', '两室'),
  areaList: chips('90㎡以下'),
  hotList: [],
  proTypeList: [],
  openTimeList: [],
  saleList: chips('在售'),
  area_center: [{ lng: 108.1, lat: 32.3 }],
  area_data: [{ mid: 10012, mapx: 108, mapy: 32, areaid: 2, areaname: '北渡区', house_count: 7 }, { mid: 10019, mapx: 108, mapy: 32, areaid: 9, areaname: '远郊', house_count: 0 }],
  area_scale: 12,
  house_auto_scale: 13,
  house_scale: 14,
  house_limit: 2,
  marker_join: 1,
  share: { title: '地图找房', img: '' },
}

/** Fields that every request has. */
const common = /^(ac|uid|sign|timestamp|deviceids|api.*)$/

/**
 * `houses` is a list, or a function that answers by the fields of the request. The usual wait ends
 * when the map has gone to the areas; a test about the time before that passes less.
 */
async function open(houses: unknown = [house(1, 0), house(2, 0.01), house(3, 50)], waits = 1000) {
  const page = await openPage('/pagesA/index/map', { '/map.php area': base, '/map.php house_list': typeof houses === 'function' ? houses : { house: houses } })
  await page.settle(waits)
  return {
    ...page,
    /** A finger takes its time: buttons don't hear a touch from the moment in which they appear. */
    async tap(what: string) {
      await page.settle(1)
      await page.tap(what)
    },
    labels: () => page.all('.labels button').map(label => label.textContent),
    bar: () => page.all('.filter-bar .tabs button').map(tab => tab.textContent),
    // Without the common fields an expectation names only what the search itself sends, with
    // numbers as strings.
    searches: () => page.asked('/map.php house_list').map(fields => Object.fromEntries(Object.entries(fields).filter(([name]) => !common.test(name)))),
    /** The user moves the map, to a scale if it is a zoom, and leaves it at rest. */
    async move(cause: RegionCause, scale = map.scale, rest = 1000) {
      // The page reads the scale only after the rest, so a `rest` below 1000 leaves that look
      // pending while the test goes on.
      map.scale = scale
      map.move(cause)
      await page.settle(rest)
    },
  }
}

const region = { x1: '108', x2: '108.1', y1: '32', y2: '32.1' }
const areas = ['北渡区7楼盘在售', '远郊']
const projects = ['楼盘1均价9001元/㎡', '楼盘2均价9002元/㎡', '楼盘3均价9003元/㎡']

// `region` isn't put back here, so a test that changes it has to restore it.
beforeEach(() => void Object.assign(map, { scale: 12, located: undefined }))

test('opens on the areas, and jumps to them', async () => {
  // One millisecond before the labels. At 500 they are there in the first view, and 500 later the
  // map moves, with a jump because it has been sent nowhere else yet.
  const page = await open([], 499)
  expect([page.labels(), map.view.scale]).toEqual([[], 9])
  await page.settle(1)
  expect([page.labels(), map.view.scale]).toEqual([areas, 9])
  await page.settle(500)
  expect(map.view).toEqual({ ...corner(108.1, 32.3), scale: 12, jump: true })
})

test('the areas are seen, too, where somebody has zoomed in and goes on while they come', async () => {
  const page = await open([], 0)
  await page.move('scale', 12.5, 700)
  await page.move('drag')
  expect([page.labels(), map.view.scale, page.find('.labels')?.className]).toEqual([areas, 9, expect.not.stringContaining('distant')])
})

test('what somebody has found stays when the areas come only with the line', async () => {
  // `open` won't do here, since the areas themselves must fail at first. Their reply is changed
  // before the line is back, because they are asked for again on that signal.
  const page = await openPage('/pagesA/index/map', { '/map.php area': noNetwork, '/map.php house_list': { house: [house(1, 0)] } })
  await page.type('input', '江滨')
  await page.enter('input')
  await page.settle(2000)
  phone.replies['/map.php area'] = base
  network.emit('back')
  await page.settle(2000)
  expect(page.all('.labels button').map(label => label.textContent)).toEqual([projects[0]])
})

test('an area shows its projects, around the first of them, whatever the filter says', async () => {
  const page = await open()
  await page.tap('北渡区')
  // `dist` is the `areaid`, not the `mid`. There are no labels at this moment: the areas go with
  // the answer, and the projects wait until the map has come to them.
  expect([page.searches(), page.bar()[0], page.labels()]).toEqual([[{ dtype: '1', dist: '2' }], '北渡区', []])
  // The middle of 0 and 0.01: `house_limit` is 2, so 楼盘3 at longitude 50 has no say.
  expect(map.view.longitude).toBeCloseTo(0.005, 5)
  expect(map.view.scale).toBe(14)
  // 500 ms for the way and 1000 ms of rest. The drag below then finds projects at hand and asks
  // for nothing.
  await page.settle(1500)
  expect(page.labels()).toEqual(projects)
  await page.move('drag')
  expect(page.searches()).toHaveLength(1)
})

test('projects of which only one could be seen, below the filter, are shown from one of them', async () => {
  const page = await open([house(1, 0), house(2, 0, { mapy: 0.016 })])
  await page.tap('北渡区')
  // The middle of the two latitudes would be 0.008, where neither is in sight, so only a project's
  // own latitude will do.
  expect([0, 0.016]).toContain(map.view.latitude)
})

test('an area without projects says so and keeps the map; the next drag looks around', async () => {
  const page = await open([])
  const { view } = map
  await page.tap('远郊')
  // The tab keeps its name because `areaid` 9 has no option to choose. As nothing was found and no
  // filter search was made, the next drag may ask for the region.
  expect([page.toasts(), page.labels(), page.bar()[0], map.view]).toEqual([['没有相关楼盘!'], [], '区域', view])
  await page.move('drag')
  expect(page.searches()[1]).toEqual(region)
})

test('zooming in brings the projects of the region, zooming out the areas', async () => {
  const page = await open()
  // 12.9 falls short of 13, so nothing is asked. On the way back 12.5 isn't down to 12 yet, and
  // the projects stay.
  await page.move('scale', 12.9)
  expect(page.searches()).toEqual([])
  await page.move('scale', 13)
  expect([page.searches(), page.labels()]).toEqual([[region], projects])
  await page.move('scale', 12.5)
  expect(page.labels()).toEqual(projects)
  await page.move('scale', 12)
  // The projects go at once, while the areas need another 500 ms.
  expect(page.labels()).toEqual([])
  // What is left on the map is nothing to look around for.
  await page.move('drag')
  expect([page.searches().length, page.labels(), map.view.scale]).toEqual([1, areas, 12])
})

test.each([
  ['the line holds again', () => network.emit('back')],
  ['the map is dragged', () => map.move('drag')],
])('projects that got lost when the map was zoomed in come once %s', async (_, happen) => {
  const page = await open(() => noNetwork)
  await page.move('scale', 13)
  // A request that fails takes nothing off the map; the areas give way only to an answer.
  expect(page.labels()).toEqual(areas)
  phone.replies['/map.php house_list'] = { house: [house(1, 0)] }
  happen()
  await page.settle(1000)
  expect(page.labels()).toEqual([projects[0]])
})

test('a search that fails leaves the map able to look around; a late answer counts no more', async () => {
  const answers: ((reply: unknown) => void)[] = []
  // Requests for a region carry `x1` and those for words `keys`; the touched area has neither and
  // fails. That failure has to end the asking, or the zoom after it would be passed over.
  const page = await open(({ keys, x1 }: { keys?: string; x1?: number }) => (x1
    ? { house: [house(5, 1, { aver_price: 0 })] }
    : keys ? new Promise(resolve => answers.push(resolve)) : noNetwork))
  await page.tap('北渡区')
  await page.move('scale', 13)
  expect(page.labels()).toEqual(['楼盘5'])

  for (const word of ['江', '湖']) {
    await page.type('请输入关键字', word)
    await page.enter('请输入关键字')
  }
  // The newer question, 湖, is answered first. The answer to 江 belongs to an older run and must
  // change nothing.
  answers[1]?.({ house: [house(2, 0)] })
  answers[0]?.({ house: [house(1, 0)] })
  await page.settle(1500)
  expect(page.labels()).toEqual(['楼盘2均价9002元/㎡'])
})

test('an answer ends what is left of the way to the areas', async () => {
  // At 500 ms the labels are there and the move to scale 12 is still to come. Unless the answer
  // cancels it, it would replace the view at scale 14.
  const page = await open(undefined, 500)
  await page.tap('北渡区')
  await page.settle(2000)
  expect([map.view.scale, page.labels()]).toEqual([14, projects])
})

test('the bar and the words search together; a project that is touched takes both away', async () => {
  const page = await open()
  await page.enter('请输入关键字')
  expect([page.toasts(), page.searches()]).toEqual([['请输入查询关键字'], []])
  await page.type('请输入关键字', '江')
  await page.enter('请输入关键字')
  // What stands in the field counts without the search key, too.
  await page.type('请输入关键字', '江景')
  await page.tap('更多')
  await page.tap('在售')
  await page.tap('确定')
  // `keys` is what the field holds now, not the word last entered. Untouched choice tabs send
  // their first option, '0', and untouched chips an empty string.
  expect(page.searches()[1]).toEqual({ keys: '江景', dtype: '1', dist: '0', price: '0', minprice: '', maxprice: '', units: '0', areas: '', hot: '', protypes: '', opentime: '', sale: '1' })
  expect(page.bar()[3]).toBe('多选')
  await page.settle(1500)

  await page.tap('楼盘2')
  expect(page.find('.house-card')?.textContent).toContain('临江区 | 均价9002元/㎡')
  // Still two searches: emptying the filter asks for nothing, so the projects stay beside the open
  // card.
  expect([page.bar()[3], page.find('input')?.getAttribute('value') ?? '', page.labels(), page.searches().length]).toEqual(['更多', '', projects, 2])
})

test('a label under a finger that has just touched a button isn\'t meant', async () => {
  const page = await open()
  await page.tap('图层')
  // With the millisecond that `tap` itself waits, the first touch comes 299 ms after the button
  // and is ignored; the second, at 300, counts.
  await page.settle(298)
  await page.tap('北渡区')
  expect(page.searches()).toEqual([])
  await page.tap('北渡区')
  expect(page.searches()).toHaveLength(1)
})

test('the back key closes what is open over the map, not the map', async () => {
  const page = await open()
  await page.tap('图层')
  await page.back()
  expect([page.find('[aria-label=图层]'), page.address()]).toEqual([null, '/pagesA/index/map'])

  // Lets the time pass in which a touch on the map is ignored after one on a button.
  await page.settle(300)
  await page.tap('北渡区')
  await page.settle(1500)
  await page.tap('楼盘2')
  expect(page.find('.house-card')).toBeTruthy()
  await page.back()
  expect([page.find('.house-card'), page.address()]).toEqual([null, '/pagesA/index/map'])
})

test('the way to the user brings the projects there, until something has been searched for', async () => {
  const page = await open()
  await page.move('scale', 13)
  map.located = user
  await page.tap('定位')
  // The view has no scale, so the map goes to the user at the zoom it has.
  expect(map.view).toEqual(user)
  await page.move('update')
  expect(page.searches()).toHaveLength(2)

  await page.tap('区域')
  await page.tap('按距离')
  await page.tap('1公里内')
  expect(page.searches()[2]).toMatchObject({ dtype: '2', dist: '1', lng: '108.2', lat: '32.2' })
  await page.tap('定位')
  await page.move('update')
  // The distance was a search of the user's own, so coming to the place again must not replace its
  // projects by those of the region.
  expect(page.searches()).toHaveLength(3)
})

test.each([
  ['the line holds again', () => network.emit('back')],
  ['the map is dragged', () => map.move('drag')],
])('projects around the user that got lost come once %s', async (_, happen) => {
  // Only requests for a region carry `x1`: the area's projects arrive, and those around the user
  // get lost.
  const page = await open(({ x1 }: { x1?: number }) => (x1 ? noNetwork : { house: [house(1, 0)] }))
  await page.tap('北渡区')
  await page.settle(1500)
  map.located = user
  await page.tap('定位')
  await page.move('update')
  phone.replies['/map.php house_list'] = { house: [house(2, 108)] }
  happen()
  await page.settle(1000)
  expect([page.labels(), page.bar()[0]]).toEqual([[projects[1]], '区域'])
})

test('the projects around the user come though the map is dragged on before', async () => {
  const page = await open()
  await page.tap('北渡区')
  await page.settle(1500)
  map.located = user
  await page.tap('定位')
  // Half the rest is over when the drags begin, so the projects around the user haven't been asked
  // for yet. All three movements together must lead to one request.
  await page.move('update', 14, 500)
  await page.move('drag')
  await page.move('drag')
  expect(page.searches().slice(1)).toEqual([region])
})

test('an area no longer counts once the map shows the projects around the user', async () => {
  const page = await open()
  await page.tap('北渡区')
  await page.settle(1500)
  map.located = user
  await page.tap('定位')
  await page.move('update')
  expect([page.searches()[1], page.bar()[0]]).toEqual([region, '区域'])
  await page.tap('单价')
  await page.tap('一万以下')
  // `dist` would be '2' if 北渡区 still counted.
  expect(page.searches()[2]).toMatchObject({ dist: '0', price: '1' })
})

test('a distance is measured from the user, who is looked for until found', async () => {
  const page = await open()
  await page.tap('区域')
  await page.tap('按距离')
  map.located = user
  // The first touch found no place. Touching the same kind again has to look once more, or the
  // search would go out with 0 for both coordinates.
  await page.tap('按距离')
  await page.tap('1公里内')
  expect(page.searches()).toMatchObject([{ dtype: '2', dist: '1', lng: '108.2', lat: '32.2' }])
})

test('a distance waits for a place that is on its way; without one the user is told', async () => {
  const page = await open()
  let arrive = (_: typeof user) => {}
  // The promise's resolver is kept in `arrive`, so the test decides when the place is known.
  map.located = new Promise(resolve => (arrive = resolve))
  await page.tap('区域')
  await page.tap('按距离')
  await page.tap('1公里内')
  expect(page.searches()).toEqual([])
  arrive(user)
  await page.settle()
  expect(page.searches()).toMatchObject([{ dist: '1', lng: '108.2', lat: '32.2' }])

  const other = await open()
  map.located = undefined
  await other.tap('区域')
  await other.tap('按距离')
  await other.tap('1公里内')
  // Without a place the search still goes out, with both coordinates 0, and the user is told why
  // it can't be measured.
  expect([other.searches().at(-1), phone.toasts.at(-1)?.message]).toMatchObject([{ dist: '1', lng: '0', lat: '0' }, '没有获取到您的位置，无法按距离筛选'])
})

test('a place that comes late doesn\'t take the map away from what its user has gone on to', async () => {
  const page = await open()
  let arrive = (_: typeof user) => {}
  map.located = new Promise(resolve => (arrive = resolve))
  await page.tap('定位')
  await page.settle(300)
  await page.tap('北渡区')
  await page.settle(1500)
  const there = map.view
  arrive(user)
  await page.settle()
  // `toBe` compares the object itself, so even a new view with equal values would fail.
  expect(map.view).toBe(there)
})

test.each([300, 1500])('whoever touches 定位 while the areas come is taken there, also when the place takes %d ms', async wait => {
  const page = await open([], 0)
  // The time runs from here, not from the touch. 300 ms ends before the areas have labels, 1500 ms
  // after the map would have moved to them.
  map.located = new Promise(resolve => setTimeout(resolve, wait, user))
  await page.tap('定位')
  await page.settle(3000)
  expect([map.view, page.labels()]).toEqual([expect.objectContaining(user), areas])
})

test('a distance that still waits for the phone\'s place takes nobody away from a project touched meanwhile', async () => {
  const page = await open()
  await page.move('scale', 13)
  let arrive = (_: typeof user) => {}
  map.located = new Promise(resolve => (arrive = resolve))
  await page.tap('区域')
  await page.tap('按距离')
  await page.tap('1公里内')
  await page.settle(300)
  await page.tap('楼盘1')
  arrive(user)
  await page.settle(1500)
  // The one search is that of the zoom; the distance must send none once a project is open.
  expect([page.searches().length, page.find('.house-card')?.textContent]).toEqual([1, expect.stringContaining('楼盘1')])
})

test('projects that come late close none that has been touched meanwhile', async () => {
  // Hides the imported `late` within this test. The 4000 ms begin here and not with the request,
  // so the answer falls into the last wait, after 楼盘1 has been touched.
  const late = new Promise(resolve => setTimeout(resolve, 4000, { house: [house(2, 0)] }))
  const page = await open(({ x1 }: { x1?: number }) => (x1 ? { house: [house(1, 0), house(2, 0)] } : late))
  await page.move('scale', 13)
  await page.tap('单价')
  await page.tap('一万以下')
  await page.settle(300)
  await page.tap('楼盘1')
  await page.settle(4000)
  expect([page.find('.house-card h2')?.textContent, page.labels(), page.bar()[1]]).toEqual(['楼盘1', projects.slice(0, 2), '单价'])
})

test('a project or an area that is touched as soon as the map has come to the user stays chosen', async () => {
  const page = await open()
  map.located = user
  await page.tap('定位')
  map.move('update')
  // 100 ms are left of the rest when the touch comes, so the look around the user is still pending
  // and must not replace what is chosen.
  await page.settle(900)
  await page.tap('北渡区')
  await page.settle(1500)
  expect([page.searches().length, page.bar()[0]]).toEqual([1, '北渡区'])

  await page.tap('定位')
  map.move('update')
  await page.settle(900)
  await page.tap('楼盘1')
  await page.settle(1500)
  expect([page.searches().length, page.find('.house-card h2')?.textContent]).toEqual([1, '楼盘1'])
})

test('a project is followed after a login, and stays so while it is on the map', async () => {
  const page = await open()
  phone.confirms = false
  await page.move('scale', 13)
  await page.tap('楼盘1')
  await page.tap('关注')
  expect(phone.questions).toEqual([expect.objectContaining({ title: '提示', content: '登录之后才能关注楼盘,是否立即登录?' })])

  setStorage('loginUser', '{"uid":1}')
  await page.tap('关注')
  await page.tap('楼盘2')
  // Following belongs to the single project: 楼盘2 is unaffected, and 楼盘1 still has it when its card
  // opens again.
  expect(page.find('.collect')?.textContent).toBe('关注')
  await page.tap('楼盘1')
  expect(page.find('.collect')?.textContent).toBe('取消关注')
  await page.settle(500)
  await page.tap('取消关注')
  expect(page.asked('/comActive.php delCollect')).toEqual([expect.objectContaining({ obj_type: '2', obj_id: '1' })])
})

test('a project that is followed stays so, also when the answer comes after a touch of the next one', async () => {
  setStorage('loginUser', '{"uid":1}')
  const answer = late()
  const page = await open()
  phone.replies['/comActive.php doCollect'] = answer.due
  await page.move('scale', 13)
  await page.tap('楼盘3')
  await page.tap('关注')
  await page.tap('楼盘2')
  // The answer arrives while 楼盘2 is open, but has to count for 楼盘3, for which it was asked.
  answer({ status: 'success' })
  await page.settle()
  const next = page.find('.collect')?.textContent
  await page.tap('楼盘3')
  expect([next, page.find('.collect')?.textContent]).toEqual(['关注', '取消关注'])
})

test('what an area or a search has found right after a zoom stays, though the map is only about to go there', async () => {
  const page = await open()
  // The look at the new scale is 50 ms away when the area is touched. It falls into the time in
  // which projects are found but the map still reports 11.5, a scale for areas.
  await page.move('scale', 11.5, 950)
  await page.tap('北渡区')
  await page.settle(250)
  await page.move('update', 14, 2000)
  expect([page.labels(), map.view.scale]).toEqual([projects, 14])
})

test('a project that is touched soon after a zoom to the areas stays open', async () => {
  const page = await open()
  await page.move('scale', 13)
  // Half the rest is left, so the touch comes before the projects would give way to the areas.
  await page.move('scale', 12, 500)
  await page.tap('楼盘1')
  await page.settle(2000)
  expect([page.find('.house-card h2')?.textContent, page.labels()]).toEqual(['楼盘1', projects])
})

test('a project that a search leaves out can no longer be touched', async () => {
  const page = await open(({ keys }: { keys?: string }) => ({ house: keys ? [house(2, 0)] : [house(1, 0), house(2, 0)] }))
  await page.move('scale', 13)
  await page.type('请输入关键字', '江')
  await page.enter('请输入关键字')
  await page.settle(300)
  expect(page.labels()).toEqual([projects[1]])
})

test.each([13, 12])('a distance that waits for the phone\'s place is searched, whatever the map brings meanwhile at scale %d', async scale => {
  const page = await open()
  await page.move('scale', 13)
  // For 13 the map first goes back to the areas, so that projects come while the place is awaited;
  // for 12 the areas come instead.
  if (scale === 13) await page.move('scale', 12, 3000)
  await page.move('scale', scale, 500)
  let arrive = (_: typeof user) => {}
  map.located = new Promise(resolve => (arrive = resolve))
  await page.tap('区域')
  await page.tap('按距离')
  await page.tap('1公里内')
  await page.settle(2000)
  arrive(user)
  await page.settle(2000)
  expect([page.searches().at(-1), page.bar()[0]]).toEqual([expect.objectContaining({ dtype: '2', dist: '1' }), '1公里内'])
})

test('the map goes to its user though a card has been closed before the place came', async () => {
  const page = await open()
  await page.move('scale', 13)
  await page.tap('楼盘1')
  let arrive = (_: typeof user) => {}
  map.located = new Promise(resolve => (arrive = resolve))
  await page.tap('定位')
  await page.tap('收起')
  arrive(user)
  await page.settle()
  expect(map.view).toEqual(user)
})

test.each([user, undefined])('what a distance finds once the phone\'s place is %o isn\'t told on the next page', async place => {
  const page = await open([])
  const answer = late<typeof place>()
  // `located` wants the promise itself, so `due` is called at once; the place is given only after
  // the page has been left.
  map.located = answer.due() as Promise<typeof user>
  await page.tap('区域')
  await page.tap('按距离')
  await page.tap('1公里内')
  await page.tap('列表')
  answer(place)
  await page.settle(1000)
  // Neither the empty result nor the missing place may raise a toast here, though the search
  // itself is still sent.
  expect([page.address(), page.searches().length, page.toasts()]).toEqual(['/pagesA/index/house_index', 1, []])
})

test('close to the ground, projects in plain sight are shown though the map has been moved a little before they came', async () => {
  const answer = late()
  const page = await open(answer.due)
  const { region: before } = map
  map.region = { southwest: corner(108, 32), northeast: corner(108.004, 32.006) }
  await page.move('scale', 17)
  // A shift of 0.0001 in a width of 0.004. The project at 108.002 lies in both regions, so the
  // answer to the first still serves and no second request is due.
  map.region = { southwest: corner(108.0001, 32), northeast: corner(108.0041, 32.006) }
  await page.move('drag')
  answer({ house: [house(1, 108.002, { mapy: 32.003 })] })
  await page.settle()
  map.region = before
  expect([page.labels(), page.searches().length]).toEqual([[projects[0]], 1])
})

test('projects that got lost while the map was dragged on come with the line, also after a search', async () => {
  const page = await open()
  await page.type('input', '江')
  await page.enter('input')
  await page.settle(2000)
  await page.move('scale', 12, 3000)
  const answer = late()
  phone.replies['/map.php house_list'] = answer.due
  await page.move('scale', 13)
  const { region: before } = map
  map.region = { southwest: corner(109, 32), northeast: corner(109.1, 32.1) }
  await page.move('drag')
  phone.replies['/map.php house_list'] = noNetwork
  // 108.05 lies in the region that was asked about, but not in the one from 109 to 109.1 now in
  // sight. What belongs there can come only once the line is back.
  answer({ house: [house(2, 108.05, { mapy: 32.05 })] })
  await page.settle()
  phone.replies['/map.php house_list'] = { house: [house(3, 109.05, { mapy: 32.05 })] }
  network.emit('back')
  await page.settle(1000)
  map.region = before
  expect(page.labels()).toEqual([projects[2]])
})

test('whoever has searched before the areas came finds them when zooming out, wherever they are themselves', async () => {
  const page = await open([house(1, 108)], 0)
  await page.type('input', '江')
  await page.enter('input')
  await page.settle(2000)
  map.located = corner(116.4, 39.9)
  await page.tap('定位')
  await page.move('update')
  // 1000 ms of rest, 500 for the labels and 500 for the move. It doesn't jump, since the map has
  // left its first view long before.
  await page.move('scale', 12, 2000)
  expect([page.labels(), map.view]).toEqual([areas, { ...corner(108.1, 32.3), scale: 12, jump: false }])
})
