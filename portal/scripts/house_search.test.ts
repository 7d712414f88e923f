/*
 * Checks the project search through its public action, comparing what comes back with the city's
 * own tables. The helper find collects the rows of all pages, and projectsOf reduces them to
 * projects, so the tests can judge whole results. Further tests guard the mixing in of homes at
 * second hand and the match between the served menus and the built-in ones.
 */
import { expect, test } from 'vitest'
import { midMenus, topMenus } from '@/pagesA/index/house_index/builtInMenus'
import { city } from '../city'
import { centre, distance } from '../city/places'
import type { Project } from '../city/projects'
import { ask } from '../testing'

const plans = ({ id }: Project) => city.floorplans.where(plan => plan.projectId === id)

/**
 * Starts with one page and learns the real number from each answer, so the loop ends after the
 * last page. The given fields are spread last and could override ac or p.
 */
async function find(fields: Record<string, string | number>) {
  const rows: { type: string; data: { hid: number; id: number } }[] = []
  for (let p = 1, pages = 1; p <= pages; p++) {
    const { body } = await ask('/house_search.php', { ac: 'all', p, ...fields })
    rows.push(...body.list)
    pages = body.total_page
  }
  return rows
}

/**
 * Rows of homes at second hand become empty arrays, which flatMap drops; their ids belong to
 * another table.
 */
const projectsOf = (rows: Awaited<ReturnType<typeof find>>) => rows.flatMap(({ type, data }) => type === 'newhouse' ? city.projects.must(data.hid) : [])

// Each case pairs the fields of a request with a condition written directly on the data, so a
// wrong option table in the search can't confirm itself.
test.each<[fields: Record<string, string | number>, has: (project: Project) => boolean]>([
  [{ dtype: 1, dist: 3 }, project => project.districtId === 3],
  [{ dtype: 2, dist: 2, ...centre }, project => distance(project, centre) <= 3000],
  [{ pricetype: 1, price: 3 }, ({ price }) => price >= 10000 && price < 12000],
  [{ pricetype: 1, minPrice: 9000, maxPrice: 9900 }, ({ price }) => price >= 9000 && price <= 9900],
  [{ pricetype: 1, minPrice: 0, maxPrice: 9000 }, ({ price }) => price > 0 && price <= 9000],
  [{ pricetype: 2, minPrice: 50, maxPrice: 90 }, project => plans(project).some(({ total }) => total >= 50 && total <= 90)],
  [{ uni: '4,5' }, project => plans(project).some(({ rooms }) => rooms > 3)],
  [{ topic: 'jjf' }, ({ tags }) => tags.includes('江景房')],
  [{ bud: '2,3' }, ({ kind }) => kind === '洋房' || kind === '别墅'],
  [{ sale: 2, hot: 1 }, ({ saleState, heating }) => saleState === 2 && heating === '集中供暖'],
  [{ dec: 2, features: '1,2' }, ({ decoration, tags }) => decoration === '精装' && (tags.includes('品牌房企') || tags.includes('地铁口'))],
  [{ labels: '地铁口' }, ({ tags }) => tags.includes('地铁口')],
  [{ keys: '东湖新区' }, ({ districtId }) => districtId === 3],
  [{ stype: 'onsale' }, ({ saleState }) => saleState === 1],
])('%o finds the projects that have it', async (fields, has) => {
  const found = projectsOf(await find(fields))
  // Without this, a filter that finds nothing would pass whenever the condition fits nothing
  // either.
  expect(found.length).toBeGreaterThan(0)
  // Compares the order as well: with no order asked for, projects must come as they stand in the
  // table.
  expect(found.map(({ id }) => id)).toEqual(city.projects.where(has).map(({ id }) => id))
})

test('homes at second hand stand among the projects of a place, but not in an order by price', async () => {
  const ordered = await find({ dist: 2, order: 1 })
  // A project without a price counts as the dearest, so it has to come last in a rising order.
  const prices = projectsOf(ordered).map(({ price }) => price || Infinity)
  expect(prices).toEqual([...prices].sort((a, b) => a - b))
  // Equal lengths prove that no row was dropped by projectsOf, hence that no home at second hand
  // was among them.
  expect(prices.length).toBe(ordered.length)
  const sales = (await find({ dist: 2 })).filter(({ type }) => type === 'usedhouse').map(({ data }) => city.sales.must(data.id).districtId)
  // Proves two things at once: there are such homes in the list, and they all lie in the district
  // asked for.
  expect([...new Set(sales)]).toEqual([2])
})

test('no home at second hand stands among projects of a size, also where all of a district have it', async () => {
  const rows = await find({ dist: 5, area: 4 })
  // The size fits the whole district here, so the number of projects alone can't tell this request
  // from one for the place.
  expect(rows.length).toBe(city.projects.where(({ districtId }) => districtId === 5).length)
  expect(new Set(rows.map(({ type }) => type))).toEqual(new Set(['newhouse']))
})

test('on a slow line the menus stay under the finger when they come', async () => {
  const { body } = await ask('/house_search.php', { ac: 'list_base' })
  // Names are compared in order, since a menu that changed its position would move under the
  // finger.
  const names = (menus: { name: string }[]) => menus.map(({ name }) => name)
  expect([names(body.topMenus), names(body.midMenus)]).toEqual([names(topMenus), names(midMenus)])
})
