import { estateOf } from './estates'
import { attentions, isExclusive, isKept, kept, renew, seen, sheets } from './library'
import { sales, type Sale } from './listings'
import { districtOf } from './places'
import { random } from './random'
import { MINUTE, daysAgo } from './time'
import { AGENT, TRIAL_AGENT, inGroup } from './users'

/** The agent to try the client out as knows a good half of the library and has kept some of it; colleagues have done so, too. */
const library = sales.where(isExclusive)
const agents = inGroup(AGENT)
library.forEach((sale, index) => {
  const { some, int, chance } = random(sale.id * 5)
  some(agents, int(0, 5))
    .filter(({ id }) => id !== sale.userId && id !== TRIAL_AGENT)
    .forEach(({ id }, place) => kept.add({ userId: id, saleId: sale.id, time: daysAgo(place * 4, 9 + index % 9, int(0, 59)) }))
  if (sale.userId !== TRIAL_AGENT && index % 3 === 0) kept.add({ userId: TRIAL_AGENT, saleId: sale.id, time: daysAgo(index % 30, 15, int(0, 59)) })
  if (chance(0.6)) seen.set(TRIAL_AGENT, 'sale', sale.id)
})
/** Some have stood there for too long. */
const isOld = (sale: Sale, index: number) => isKept(TRIAL_AGENT, sale) ? index % 4 === 1 : sale.userId === TRIAL_AGENT && index % 5 === 2
library.filter(isOld).forEach(sale => renew(sale, daysAgo(190)))

/** What the agent to try the client out as has sent: the homes that a title speaks of, how often customers have looked, and how many have called. */
const callers = ['13900001207', '15800002316', '18600000452', '13700003981', '15000001774', '18800002063']
const written: [title: string, fits: (sale: Sale) => boolean, hits: number, calls: number][] = [
  ['三居室精选，随时都能约看', ({ rooms }) => rooms === 3, 38, 5],
  ['一百万以内的两居室房源单', ({ rooms, price }) => rooms === 2 && price < 100, 21, 2],
  ['近学校的独家房源，给赵女士', ({ tags }) => tags.includes('近学校'), 7, 1],
  ['有电梯，适合跟老人同住的房子', ({ floors, rooms }) => floors > 6 && rooms > 2, 12, 0],
  ['报价低于小区均价的独家房源', sale => sale.unitPrice < estateOf(sale).price, 45, 4],
  ['拎包入住，签完约就能搬的房子', ({ decoration }) => ['精装', '豪装'].includes(decoration), 0, 0],
  ['带车位的房子，周末一起看', ({ parking }) => parking, 16, 2],
  ['满五唯一，只交契税的独家房源', ({ held, only }) => held >= 5 && only, 9, 0],
  ['南北通透的房子，夏天不闷', ({ facing }) => facing === '南北', 5, 1],
]
const own = library.filter(({ userId }) => userId === TRIAL_AGENT)
/** What is passed on is one's own or kept, and several homes at a time. */
function chosen(fits: (sale: Sale) => boolean, most: number) {
  const isHis = (sale: Sale) => sale.userId === TRIAL_AGENT || isKept(TRIAL_AGENT, sale)
  const fitting = library.filter(fits)
  const mine = fitting.filter(isHis)
  const more = fitting.filter(sale => !isHis(sale)).slice(0, Math.max(0, 3 - mine.length))
  more.forEach(({ id }) => kept.add({ userId: TRIAL_AGENT, saleId: id, time: daysAgo(30) }))
  return [...mine, ...more].slice(0, most)
}
const sent = [
  ...written.map(([title, fits, hits, calls]) => ({ kind: 'sheet' as const, title, homes: chosen(fits, 3 + hits % 6), hits, calls })),
  ...own.slice(0, 3).map(sale => ({ kind: 'home' as const, title: sale.title, homes: [sale], hits: 0, calls: 0 })),
  { kind: 'library' as const, title: '我的独家房源库', homes: own, hits: 64, calls: 1 },
]
sheets.fill(sent, (id, { kind, title, homes, hits, calls }) => {
  const days = (id * 7 - 1) % 13 * 2
  const time = daysAgo(days, 10 + id % 8, id * 11 % 60)
  return {
    userId: TRIAL_AGENT, kind, title, img: homes[id % homes.length]?.thumb ?? '', saleIds: homes.map(({ id }) => id), sent: 1 + id % 2, time, hits,
    calls: callers.slice(0, calls).map((phone, place) => ({ phone, time: Math.min(Date.now(), time + (place + 1) * 90 * MINUTE) })).reverse(),
  }
})

kept.rows.sort((a, b) => b.time - a.time)

const [first] = library.filter(({ userId }) => userId !== TRIAL_AGENT)
if (first) attentions.add({ userId: TRIAL_AGENT, type: 'district', value: first.districtId, name: districtOf(first), filter: {} })
