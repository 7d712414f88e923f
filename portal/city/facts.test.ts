/*
 * Checks that the city's records agree with one another and with what the pages show. Several
 * tests go through whole tables and gather the offenders in a list that has to be empty, so that a
 * failure names the records. Others ask for two views of the same thing and compare them. No test
 * builds on an earlier one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ask, open } from '../testing'
import { city } from '.'
import { estateOf, metroOf, schoolNear } from './estates'
import { instalment, taxesOf } from './money'
import type { Rent, Sale } from './listings'
import type { Project } from './projects'
import { isFree, openBuildings, roomsOf } from './selections'
import { times } from './table'
import type { CommentAbout } from './talk'

// The city lives today.
beforeEach(() => void vi.useRealTimers())

type Claims<Thing> = Record<string, (thing: Thing) => boolean>

/** What a record says of itself, and what its fields have to be for it. */
const claims: { sales: Claims<Sale>; rents: Claims<Rent>; projects: Claims<Project> } = {
  sales: {
    南北通透: ({ facing }) => facing === '南北',
    满五唯一: ({ held, only }) => held >= 5 && only,
    精装拎包入住: ({ decoration }) => /精装|豪装/.test(decoration),
    带车位: ({ parking }) => parking,
    中间楼层: ({ floor, floors }) => floor > 1 && floor < floors,
    // In a straight line; an estate without a school has `Infinity` and can't pass.
    近学校: sale => schoolNear(estateOf(sale)).metres < 1000,
    // Below the average price per square metre of its own estate.
    诚心出售: sale => sale.unitPrice < estateOf(sale).price,
    看房方便: ({ empty }) => empty,
    带电梯: sale => estateOf(sale).kind !== '多层',
    // `metroOf` gives 400 to 1200 in steps of 100. Estate 301 has 301 % 9 = 4 and so 800, which
    // passes; 303 comes to exactly 1000, which doesn't.
    近地铁: sale => metroOf(estateOf(sale)) < 1000,
    主卧套房: ({ baths }) => baths > 1,
  },
  rents: {
    拎包入住: ({ furniture, decoration }) => furniture.includes('床') && decoration !== '毛坯',
    家电齐全: ({ furniture, decoration }) => furniture.includes('冰箱') && decoration !== '毛坯',
    月付: ({ deposit }) => deposit === '押一付一',
    随时看房: ({ empty }) => empty,
    可养宠物: ({ pets }) => pets,
    独立阳台: ({ shared }) => !shared,
  },
  projects: {
    // Either the district or the plate is enough.
    江景房: ({ districtId, plateId }) => city.districts.must(districtId).name === '临江区' || city.plates.must(plateId).name === '白鹭洲',
    现房: ({ delivered }) => delivered < Date.now(),
    精装修: ({ decoration }) => decoration === '精装',
    低密度: ({ plotRatio }) => plotRatio < 2,
    // One such plan is enough for the whole project.
    南北通透: ({ id }) => city.floorplans.rows.some(plan => plan.projectId === id && plan.facing === '南北'),
  },
}

test.each(['sales', 'rents', 'projects'] as const)('what %s say of themselves follows from their fields', kind => {
  const rows: { id: number; tags: string[]; title?: string }[] = city[kind].rows
  // A claim is found anywhere in the tags or the title, so wording inside a longer title is held
  // to its rule as well. A missing title joins as an empty text.
  const wrong = rows.flatMap(row => Object.entries<(thing: never) => boolean>(claims[kind])
    .filter(([claim, holds]) => [...row.tags, row.title].join(' ').includes(claim) && !holds(row as never)).map(([claim]) => `${row.id} ${claim}`))
  expect(wrong).toEqual([])
  // The other way round, some record must carry each claim as a tag, or its rule would pass
  // without having been tried.
  for (const claim of Object.keys(claims[kind])) expect(rows.some(({ tags }) => tags.includes(claim)), claim).toBe(true)
})

test('nobody speaks of what isn\'t there yet', () => {
  // Comments about other kinds of things have no entry here and are passed over, unless they are
  // replies.
  const told: Partial<Record<CommentAbout, { get(id: number): { time: number } | undefined }>> = {
    article: city.articles,
    article_video: city.videos,
    user_content: city.posts,
    ask_reply: city.answers,
  }
  const early = city.comments.where(({ about, objectId, time, under }) => {
    // A reply is measured against the comment it stands under, any other comment against the thing
    // it is about.
    const since = (under ? city.comments.get(under) : told[about]?.get(objectId))?.time
    return since !== undefined && time < since
  })
  expect(early.map(({ about, objectId, text }) => [about, objectId, text])).toEqual([])
})

test('nobody is asked for an answer that they have given, or before the question', () => {
  // The notice holds the question only in its address, so the id is read from what follows `id=`.
  const invited = city.notices.where(({ text }) => text.endsWith('邀请您回答问题')).map(notice => ({ ...notice, ask: city.asks.must(Number(notice.url.split('id=')[1])) }))
  // Without any invitations the check below would pass on an empty list.
  expect(invited).not.toEqual([])
  const hasAnswered = (userId: number, askId: number) => city.answers.rows.some(answer => answer.askId === askId && answer.userId === userId)
  expect(invited.filter(({ time, userId, ask }) => time < ask.time || hasAnswered(userId, ask.id))).toEqual([])
})

test('nobody sells their only home beside another one', () => {
  // Words of two homes, of a new one or of one already bought contradict an only home.
  expect(city.sales.where(({ only, desc }) => only && /两套|新房|买好/.test(desc)).map(({ id }) => id)).toEqual([])
})

test('a home at a special price stands in a building of its project that has such homes', () => {
  for (const { projectId, floorplanId, room } of city.specials.rows) {
    // A room such as 3#1502 is door 1502 in building 3; without its last two digits the door gives
    // floor 15.
    const [number = '', door = ''] = room.split('#')
    const building = city.buildings.rows.find(building => building.projectId === projectId && building.number === Number(number))
    expect(building?.floorplans, room).toContain(floorplanId)
    // A building that isn't found counts as 0 floors, so the room fails instead of slipping
    // through.
    expect(Number(door.slice(0, -2)), room).toBeLessThanOrEqual(building?.floors ?? 0)
  }
})

test('a plan is on sale as long as one of its homes can be chosen, and a project is as large as its plans', () => {
  for (const { id, areas, saleState } of city.projects.rows) {
    const plans = city.floorplans.where(({ projectId }) => projectId === id)
    // Both ends must be met exactly by the smallest and the largest plan.
    expect([areas.from, areas.to]).toEqual([Math.min, Math.max].map(most => most(...plans.map(({ area }) => area))))
    // The state of the plans is compared only where the project itself has state 1.
    if (saleState !== 1) continue
    // Gathers the rooms of each unit in each open building, with units counted from 1, and keeps
    // those that can still be chosen.
    const free = openBuildings(id).flatMap(building => times(building.units).flatMap(unit => roomsOf(building, unit + 1).flat())).filter(isFree)
    // Rooms are matched to a plan by area alone. It holds both ways: state 1 needs a free room,
    // and a free room needs state 1.
    for (const plan of plans) expect(plan.saleState === 1, `${plan.id}`).toBe(free.some(({ area }) => area === plan.area))
  }
})

test('a plan has the same rooms on its picture, in its review and on the page of a home', async () => {
  const plan = city.floorplans.must(3001)
  const picture = await (await open(plan.thumb)).text()
  const { body } = await ask('/house_units.php', { ac: 'units_pingce', id: plan.id })
  const rooms: { quyu: string; mianji: string; kaijian: string; jinshen: string }[] = body.hx_jiexi
  expect(rooms.length).toBeGreaterThan(5)
  for (const { quyu, mianji, kaijian, jinshen } of rooms) {
    expect(picture).toContain(quyu)
    // For rooms of 5㎡ or less only the name has to be on the picture.
    if (Number(mianji) > 5) expect(picture).toContain(`${mianji}㎡`)
    // Width times depth may miss the area by less than half a square metre, which leaves room for
    // rounding.
    expect(Math.abs(Number(kaijian) * Number(jinshen) - Number(mianji))).toBeLessThan(0.5)
  }
})

test('buildings have the same lifts on the site plan and among the facts', async () => {
  const [{ body: facts }, { body: buildings }] = await Promise.all([ask('/house.php', { ac: 'detail_info', hid: 101 }), ask('/house_loudong.php', { ac: 'loudong', hid: 101 })])
  const told = [...new Set((buildings as { ladder: string }[]).map(({ ladder }) => ladder))]
  // The order counts too: the facts name each kind of lift once, as it first appears among the
  // buildings.
  expect(facts.ladder.split('、')).toEqual(told)
})

test('an estate has as many homes as its buildings', async () => {
  const [{ body: estate }, { body: { loudong } }] = await Promise.all([ask('/esf.php', { ac: 'house_detail', hid: 334 }), ask('/esf.php', { ac: 'house_loudong_detail', hid: 334 })])
  const homes = (loudong as { info: Record<'totals' | 'floors' | 'unions' | 'ladder', string> }[]).map(({ info: { totals, floors, unions, ladder } }) => {
    // The third character of `ladder` is the number of homes on a floor, and its place in the
    // string is its value, so 两 is 2. Six floors, three units and two homes on each floor make 36.
    // An unknown character gives -1 and fails.
    expect(parseInt(totals)).toBe(parseInt(floors) * parseInt(unions) * '零一两三四'.indexOf(ladder.charAt(2)))
    return parseInt(totals)
  })
  // With no start value, `reduce` throws on an empty list, so an estate without buildings can't
  // pass.
  expect(estate.total_units).toBe(homes.reduce((sum, count) => sum + count))
})

test('loans and taxes are reckoned by one table', () => {
  // The second loan bears no interest: 120000 over 12 months is 10000 each.
  expect([instalment(700000, 4.9, 20), instalment(120000, 0, 1)]).toEqual([4581.11, 10000])
  const home = { price: 200, area: 150, held: 1, only: false }
  // Prices and taxes are in 万 yuan and rates in percent: 1.5% of 200 is 3, 3% is 6 and 1% is 2.
  expect(taxesOf(home)).toEqual({ deed: { rate: 1.5, money: 3 }, added: { rate: 3, money: 6 }, income: { rate: 1, money: 2 } })
  expect(taxesOf({ ...home, area: 140, held: 5, only: true })).toEqual({
    deed: { rate: 1, money: 2 },
    added: { rate: 0, money: 0 },
    income: { rate: 0, money: 0 },
  })
})

test('lists show a home or a shop by its first photo, as they do after an edit', () => {
  const pathOf = (address: string) => address.split('?')[0]
  // Anything after the question mark in an address may differ. Records without photos are passed
  // over.
  const others = [...city.sales.rows, ...city.rents.rows, ...city.shops.rows].filter(({ thumb, photos: [first] }) => first && pathOf(thumb) !== pathOf(first))
  expect(others.map(({ id, thumb }) => [id, thumb])).toEqual([])
})
