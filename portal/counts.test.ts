/*
 * Compares the numbers that pages tell with the totals of the lists they lead to. Each entry of
 * `heads` reads a page as the trial agent and returns triples: the number told, the path of the
 * list and the fields to ask it with. The test at the end asks for those lists through `listed`
 * and compares the totals in the same order. A new count is covered by adding an entry to `heads`.
 */
import { expect, test } from 'vitest'
import { city } from './city'
import { TRIAL_AGENT } from './city/users'
import { ask } from './testing'

type Fields = Record<string, string | number>

const read = async (path: string, fields: Fields) => (await ask(path, { uid: TRIAL_AGENT, ...fields })).body
/**
 * Some replies wrap their content in `data` and others don't; the total is read from whichever
 * there is.
 */
const listed = async (path: string, fields: Fields) => {
  const body = await read(path, fields)
  return (body.data ?? body).total_num
}

/** How many a page says there are, and the list that it leads to. */
const heads: Record<string, () => Promise<[told: number | string, path: string, fields: Fields][]>> = {
  'homes and agents around a school': async () => (await Promise.all(city.schools.rows.slice(0, 6).map(async ({ id }) => {
    // One reply serves two checks, agents and homes, so each school yields two triples and `flat`
    // joins them into one list.
    const { data } = await read('/school.php', { ac: 'detail', id })
    return [[data.agent_total, '/esf.php', { ac: 'agentLists', sid: id }], [data.cs_total, '/esf2025.php', { ac: 'list_data', school: id }]] as [number, string, Fields][]
  }))).flat(),
  'homes around a school of which little else is known': async () => [[(await read('/school.php', { ac: 'detail', id: 912 })).data.cs_total, '/esf2025.php', { ac: 'list_data', school: 912 }]],
  'homes of an estate': async () => (await Promise.all(city.estates.rows.slice(0, 6).map(async ({ id, name }) => {
    const { csList, czList } = await read('/esf.php', { ac: 'house_detail', hid: id })
    // Homes for sale are asked for by the estate's id and name, homes for rent by the name alone
    // as a keyword.
    return [[csList.total, '/esf2025.php', { ac: 'list_data', hid: id, hname: name, keys: name }], [czList.total, '/cz.php', { ac: 'list', keys: name }]] as [number, string, Fields][]
  }))).flat(),
  'homes beside another one, also when that is sold': async () => (await Promise.all([city.sales.must(10023), city.sales.rows.find(({ sold }) => sold)!].map(async ({ id }) => {
    const { data: { hid, hname, house, units_num_like: alike } } = await read('/esf.php', { ac: 'details', id })
    const estate = { ac: 'list_data', hid, hname, keys: hname }
    // The second request is the first one narrowed by `units_num`, with the value that the reply
    // itself names beside its count.
    return [[house.ecount, '/esf2025.php', estate], [alike.total, '/esf2025.php', { ...estate, units_num: alike.num }]] as [number, string, Fields][]
  }))).flat(),
  'new homes in the feed of those at second hand': async () => {
    // The entry is looked for on the first two pages together. When it is on neither, `find` gives
    // undefined and the next line throws, so a missing entry can't pass unnoticed.
    const rows = [...(await read('/esf2025.php', { ac: 'home_lists', p: 1 })).list, ...(await read('/esf2025.php', { ac: 'home_lists', p: 2 })).list]
    // The three parts are taken by their position, so a new order in the reply would pair the
    // counts with the wrong lists.
    const [hot, plans, aerial] = rows.find(({ type }) => type === 'newhouse_entry').data.entry
    return [[hot.count, '/house_list.php', { ac: 'hot_renqi' }], [plans.count, '/units_vr.php', { ac: 'list' }], [aerial.count, '/house_vr.php', { ac: 'list', cate: 'hp' }]]
  },
  'homes at a special price in July': async () => (await read('/goufang717.php', { ac: 'recommendSpecial' })).recommend
    .map(({ scount, hid }: { scount: number; hid: number }) => [scount, '/goufang717.php', { ac: 'specialList', hid }]),
  'comments on the most discussed projects': async () => (await read('/house_list.php', { ac: 'hot_comment' })).list
    .map(({ showtext, hid }: { showtext: string; hid: number }) => [parseInt(showtext), '/house.php', { ac: 'detail_comment_list', hid }]),
  'comments on films': async () => [...await read('/video.php', { ac: 'swDetails', type: 'house' }), ...await read('/video.php', { ac: 'swDetails' })]
    .map(({ id, vtype, commentCount }) => [commentCount, ...(vtype === 'house' ? ['/house_video.php', { ac: 'info_comment_list', id }] : ['/topic.php', { ac: 'comment_list', id }]) as [string, Fields]]),
  'what a search finds': async () => (await read('/search.php', { ac: 'result_all', keys: '东湖' })).result
    .filter(({ total }: { total: number }) => total).map(({ total, type }: { total: number; type: string }) => [total, '/search.php', { ac: 'result_list', keys: '东湖', stype: type }]),
  'the tabs of an agent\'s desk': async () => (await read('/esf_manage.php', { ac: 'tab' }))
    .map(({ name, value }: { name: string; value: number }) => [name.replace(/\D/g, ''), '/esf_manage.php', { ac: 'house', tabtype: value }]),
  'the overview of exclusive homes': async () => (await read('/esf_dujia.php', { ac: 'propose' })).midTabs
    .map(({ total, value }: { total: number; value: number }) => [total, '/esf_dujia.php', { ac: 'house', mid: value }]),
}

test.each(Object.entries(heads))('%s: as many are told as are listed', async (_, head) => {
  const told = await head()
  // An empty list would equal an empty list below, and nothing would have been compared.
  expect(told.length).toBeGreaterThan(0)
  // Counts may be told as text. A tab's name keeps only its digits, so a name ending in 12 gives
  // "12" and then 12, while a name without a number gives "" and then 0: the list behind it has to
  // be empty.
  expect(await Promise.all(told.map(([, path, fields]) => listed(path, fields)))).toEqual(told.map(([count]) => Number(count)))
})
