import { photo } from '../photo'
import { blockOf } from './estateBlocks'
import { estateOf, estates, type Estate } from './estates'
import { layout } from './floorplans'
import { rentPointsOf, rentPointsSaid, salePointsOf, salePointsSaid } from './homeFacts'
import { agents } from './people'
import { plates } from './places'
import { random, type Random } from './random'
import { table, times } from './table'
import { daysAgo } from './time'
import { AGENT, RESIDENT, TRIAL_AGENT, publishers, users } from './users'

/** How far what somebody offers has come. Others see only what is on offer; 4 its publisher has deleted, 5 the portal. */
export const listingStates = { 1: '已上架', 2: '已下架', 3: '待审核', 4: '已删除', 5: '已删除', 6: '待上架' } as const
export type ListingState = keyof typeof listingStates

export const isOffered = ({ status }: { status: ListingState }) => status === 1
export const isDeleted = ({ status }: { status: ListingState }) => status === 4 || status === 5

/** A listing that nobody has done anything with. */
export const newListing = {
  status: 1 as ListingState,
  /** When it found its buyer or tenant; 0 while it hasn't. */
  sold: 0,
  /** What the portal says of it while it is being judged. */
  remark: '',
  /** What its publisher has noted, for no other eyes. */
  note: '',
}

/** How a listing begins that somebody publishes: its pictures and films come next, and then it is put on offer. */
export const justPublished = () => ({
  photos: [] as string[],
  thumb: '',
  has: { vr: false, aerial: false, video: false, units: false },
  hits: 0,
  created: Date.now(),
  refreshed: Date.now(),
  status: 6 as const,
})

const salePoints = ['南北通透', '满五唯一', '精装拎包入住', '采光无遮挡', '带车位', '中间楼层', '近学校', '诚心出售', '看房方便', '税费少']
const rentPoints = ['拎包入住', '家电齐全', '近地铁', '可养宠物', '月付', '随时看房', '采光好', '独立阳台']

const owners = publishers.filter(({ group }) => group === RESIDENT)

/** Draws the fields of a home from one row, somewhere in these estates, offered by this agent or by anybody. */
type Draw = [dice: Random, from?: readonly Estate[], agentId?: number]

/** What homes for sale and for rent have in common. */
function home(id: number, ...[{ pick, int, chance }, from = estates.rows, agentId = 0]: Draw) {
  const estate = pick(from)
  const area = int(42, 172)
  const { text, ...rooms } = layout(area)
  const { floors } = blockOf({ id, floors: estate.kind === '多层' ? 6 : int(11, 33) }, estate)
  const userId = agentId || (chance(0.12) ? pick(owners).id : pick(agents.rows).userId)
  return {
    ...newListing,
    estateId: estate.id,
    districtId: estate.districtId,
    plateId: estate.plateId,
    userId,
    area,
    ...rooms,
    layout: text,
    floor: int(1, floors),
    floors,
    lift: undefined as boolean | undefined,
    facing: pick(['南', '南北', '东南', '东西', '南']),
    decoration: pick(['精装', '简装', '豪装', '毛坯']),
    photos: times(int(5, 9)).map(index => photo('room', `${id}-${index}`, { w: 1280, h: 960 })),
    thumb: photo('room', `${id}-0`, { w: 640, h: 480 }),
    has: { vr: chance(0.25), aerial: chance(0.1), video: chance(0.35), units: chance(0.7) },
    hits: int(10, 4000),
    refreshed: daysAgo(int(0, 20), int(8, 20), int(0, 59)),
    created: daysAgo(int(20, 200)),
    /** Whoever lived there has moved out. */
    empty: random(id).chance(0.5),
  }
}

function sale(id: number, ...draw: Draw) {
  const [{ pick, int, some, chance }] = draw
  const it = home(id, ...draw)
  const price = Math.round(estateOf(it).price * int(88, 116) * it.area / 1000000)
  const tags = some(salePoints, 3)
  const bestTaxes = tags.includes('满五唯一')
  return {
    ...it,
    title: '',
    /** Total price in 万 yuan. */
    price,
    unitPrice: Math.round(price * 10000 / it.area),
    tags,
    urgent: chance(0.15),
    exclusive: chance(0.3),
    /** Years since the last deed, which decides the taxes. */
    held: bestTaxes ? pick([5, 8, 11]) : pick([1, 2, 3]),
    only: bestTaxes,
    reason: pick(['换房', '调动', '用钱'] as const),
    /** A parking space is sold with it. */
    parking: estateOf(it).parking > 300 && random(id + 1).chance(0.3),
    floorplan: photo('floorplan', id, { text: `${it.layout} ${it.area}㎡` }),
    desc: '',
  }
}

/** Who would live in a home of one, two, or more rooms. */
const tenants = [[], ['一个人住', '刚工作的年轻人', '小两口'], ['小两口', '同事合住', '带一个孩子的家庭'], ['一家三口', '三代同住', '有两个孩子的家庭']]

function rent(id: number, ...draw: Draw) {
  const [{ pick, int, some, chance }] = draw
  const it = home(id, ...draw)
  const tags = some(rentPoints, 3)
  const oneRoom = chance(0.2) && { area: int(10, 24), price: int(5, 9) * 100 }
  return {
    ...it,
    price: Math.max(9, Math.round(it.area * estateOf(it).price / 50000)) * 100,
    // A room of a shared flat has a size of its own.
    ...it.rooms > 1 && oneRoom,
    shared: it.rooms > 1 && Boolean(oneRoom),
    // Nobody lives between bare walls.
    decoration: it.decoration === '毛坯' ? '简装' : it.decoration,
    title: '',
    balconies: 1,
    deposit: pick(['押一付一', '押一付三', '半年付']),
    tags,
    furniture: some(['床', '衣柜', '空调', '洗衣机', '冰箱', '热水器', '宽带', '电视', '沙发', '燃气灶'], 7),
    suits: pick(tenants[Math.min(it.rooms, 3)] ?? []),
    pets: random(id + 1).chance(0.4),
    desc: '',
  }
}

const dice = random(7)
export const sales = table(10001, times(150), id => sale(id, dice))
export const rents = table(20001, times(80), id => rent(id, dice))

export type Sale = typeof sales.rows[number]
export type Rent = typeof rents.rows[number]

/** Somebody who tries the client out as an agent has several pages of homes, in every state. */
const agent = agents.must(601)
const nearby = estates.where(({ districtId }) => plates.some(agent.plateIds).some(plate => plate.districtId === districtId))
const states: [status: ListingState, sales: number, rents: number, remarks?: string[]][] = [
  [1, 20, 14], [2, 8, 6], [3, 4, 3, ['', '房产证照片不清楚，请重新上传', '', '楼层与房产证不一致，请核对']], [6, 4, 3], [4, 2, 2], [5, 1, 1, ['与在售房源重复']],
]
const notes = ['钥匙在店里3号柜', '业主周末在家，提前一天约', '底价还能再谈一点，先别报', '', '租客月底搬走', '', '门禁找物业登记', '']

const ownHomes = (kind: 1 | 2) => states.flatMap(([status, ...row]) => times(row[kind - 1] as number).map(index => {
  // What waits hasn't been seen by anybody yet.
  const waits = status === 3 || status === 6
  const refreshed = daysAgo(status === 1 ? index % 7 : index * 3 + 1, 8 + index % 11, index * 17 % 60)
  return {
    status,
    remark: row[2]?.[index] ?? '',
    note: notes[index % notes.length] ?? '',
    refreshed,
    ...(waits && { created: refreshed, hits: 0 }),
    sold: status === 2 && index % 4 === 1 ? refreshed : 0,
  }
}))
sales.fill(ownHomes(1), (id, state) => ({ ...sale(id, random(id * 3), nearby, TRIAL_AGENT), ...state }))
rents.fill(ownHomes(2), (id, state) => ({ ...rent(id, random(id * 3), nearby, TRIAL_AGENT), ...state }))

/** One home has everything, and one is sold. */
Object.assign(sales.must(10023), { userId: TRIAL_AGENT, urgent: true, exclusive: true, has: { vr: true, aerial: true, video: true, units: true } })
Object.assign(sales.must(10149), { status: 2, sold: daysAgo(1) })
Object.assign(rents.must(20049), { userId: TRIAL_AGENT, has: { vr: true, aerial: true, video: true, units: true } })
/** Published long ago, with an address of its own; see `homeForms`. */
sales.must(10062).userId = TRIAL_AGENT

/** Why a home is sold, as its agent tells it, and as its owner does. */
const reasons = {
  换房: [
    ['业主已经买了新房，这套卖掉好还贷。', '业主添了孩子，想换大一点的房子。', '业主为了离父母近，已经在隔壁小区买好了。', '业主新房月底收楼，这套想在那之前定下来。'],
    ['我们想换大一点的房子，这套就不留了。', '孩子上学要换到学校旁边住，这套还真有点舍不得。'],
  ],
  调动: [
    ['业主要去外地工作，想在走之前定下来。', '业主一家搬去了省城，委托我们全程办手续。', '业主在外地上班，签约时会专程回来。'],
    ['工作调到外地，房子留着也照看不过来。', '退休以后回老家住，这套想找个爱惜房子的人。'],
  ],
  用钱: [
    ['业主近期要用钱，付款快的可以优先谈。', '业主做生意要周转，全款的价格另外谈。', '业主名下有两套，卖掉一套减轻月供。'],
    ['家里要用钱，付款快的可以优先谈。', '两套房的月供有点吃力，这套想卖掉。'],
  ],
}
/** Nobody has another home beside their only one, or has moved out of one that they live in. */
const isSo = (reason: string, { only, empty }: Sale) => !(only && /两套|新房|买好/.test(reason)) && (empty || !reason.includes('搬去'))
/** An agent offers it, not its owner. */
export const isByAgent = ({ userId }: { userId: number }) => users.must(userId).group === AGENT

/** The agent to try the client out as has the sole right to most of his homes. */
for (const home of sales.where(home => isOffered(home) && home.userId === TRIAL_AGENT).slice(0, 16)) home.exclusive = true

for (const home of sales.rows) {
  // An owner who sells without an agent gives nobody the sole right to do so.
  home.exclusive &&= isByAgent(home)
  // Such a home needs a film and seven photos, or its form takes no change.
  if (home.exclusive) {
    home.has.video = true
    home.photos.push(...times(7).slice(home.photos.length).map(index => photo('room', `${home.id}-${index}`, { w: 1280, h: 960 })))
  }
  home.tags = salePointsOf(home, home.tags)
  home.title = [estateOf(home).name, home.layout, ...home.tags.slice(0, 2)].join(' ')
  home.desc = random(home.id + 2).pick((reasons[home.reason][isByAgent(home) ? 0 : 1] ?? []).filter(reason => isSo(reason, home))) + salePointsSaid(home)
}
for (const home of rents.rows) {
  home.tags = rentPointsOf(home, home.tags)
  home.title = [estateOf(home).name, home.shared ? '合租单间' : home.layout, ...home.tags.slice(0, 2)].join(' ')
  home.desc = (home.shared ? `${home.rooms}室里的一间，${home.area}㎡，厨房和客厅共用。` : `整套出租，${home.area}㎡，适合${home.suits}。`) + rentPointsSaid(home)
}

/** Hardly anything is known of these homes; their pages have to look finished, too. */
export const isBareSale = ({ id }: { id: number }) => id === 10138
export const isBareRent = ({ id }: { id: number }) => id === 20071
const bare = { price: 0, tags: [], desc: '', has: { vr: false, aerial: false, video: false, units: false } }
Object.assign(sales.must(10138), { ...bare, unitPrice: 0, userId: owners.at(-1)?.id, urgent: false, exclusive: false })
Object.assign(rents.must(20071), { ...bare, userId: owners.at(-2)?.id, furniture: [], deposit: '', photos: [] })

const latest = <Home extends { refreshed: number }>(homes: Home[]) => homes.sort((a, b) => b.refreshed - a.refreshed)

/** What somebody offers, and what is offered in an estate, the latest first. */
export const salesBy = (userId: number) => latest(sales.where(sale => isOffered(sale) && sale.userId === userId))
export const rentsBy = (userId: number) => latest(rents.where(rent => isOffered(rent) && rent.userId === userId))
export const salesIn = ({ id }: { id: number }) => latest(sales.where(sale => isOffered(sale) && sale.estateId === id))
export const rentsIn = ({ id }: { id: number }) => latest(rents.where(rent => isOffered(rent) && rent.estateId === id))
