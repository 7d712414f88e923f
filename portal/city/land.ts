/*
 * Makes up the city's land auctions, each plot's use, size, price and dates following from a few
 * draws and its place in the list. All draws share one generator, so adding, removing or moving
 * one changes the values drawn after it.
 */
import { plateOf, plates } from './places'
import { random } from './random'
import { table, times } from './table'
import { DAY, day, daysAgo } from './time'

const { pick, int, round, chance } = random(71)

/**
 * The position is what counts: use is an index into this list and into the floor prices below, so
 * both must keep the same order.
 */
export const landUses = ['住宅用地', '商住用地', '商业用地', '工业用地'] as const
/** How far an auction has come. */
export const landStates = { 1: '挂牌中', 2: '已成交', 3: '已流拍' } as const

const bidders = ['望江置业有限公司', '云溪建设集团', '长堤地产有限公司', '明珠城投集团', '北渡实业有限公司', '松风置地有限公司']

/** Land that the city puts up for auction, the latest first. Money is in units of 10,000 yuan. */
export const land = table(1001, times(26), (_, index) => {
  const plate = pick(plates.rows)
  const state = index < 5 ? 1 : chance(0.8) ? 2 : 3
  const use = pick([0, 0, 0, 1, 2, 3] as const)
  const area = int(180, 960) * 100 + int(0, 99)
  const plotRatio = use === 3 ? 1 : round(1.4, 2.8, 0.1)
  const floorPrice = [5600, 5200, 3800, 420][use]! * round(0.8, 1.3, 0.01)
  // Yuan become units of 10,000, rounded to tens: 30,025 square metres at a ratio of 2 and 5,600
  // yuan give 33,628, then 33,630.
  const start = Math.round(area * plotRatio * floorPrice / 10000 / 10) * 10
  // Auctions last 28 days. The fifth plot began 9 days ago and is still open; the sixth began 140
  // days ago and is over, as its state says.
  const begins = state === 1 ? daysAgo(index * 2 + 1) : daysAgo(20 + index * 24)
  const ends = begins + 28 * DAY
  return {
    number: `诺土挂〔${day(begins).slice(0, 4)}〕${String(40 - index).padStart(2, '0')}号`,
    districtId: plate.districtId,
    address: `${plateOf({ plateId: plate.id })}板块，${pick(['规划一路', '环湖路', '学府路', '创业大道'])}以${pick(['东', '南', '西', '北'])}`,
    use: landUses[use],
    state: state as keyof typeof landStates,
    area,
    plotRatio,
    density: use === 3 ? 45 : int(20, 32),
    greenRate: use === 3 ? 15 : int(30, 38),
    years: use === 2 ? 40 : use === 3 ? 50 : 70,
    start,
    deposit: Math.round(start * 0.2),
    begins,
    ends,
    deal: state === 2 ? { bidder: pick(bidders), price: Math.round(start * (chance(0.3) ? 1 : round(1.02, 1.28, 0.01))), date: ends } : undefined,
  }
})

export type Land = typeof land.rows[number]

/** A plot that was announced this morning: neither pictures nor conditions are known. */
export const isBareLand = ({ id }: { id: number }) => id === 1001
