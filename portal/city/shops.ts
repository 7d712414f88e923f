import { photo } from '../photo'
import { newListing, type ListingState } from './listings'
import { districtOf, place, plates } from './places'
import { random, type Random } from './random'
import { table, times } from './table'
import { daysAgo } from './time'
import { CONSULTANT, TRIAL_AGENT, TRIAL_RESIDENT, isTrialUser, publishers } from './users'

/** What is told of a shop by choosing; a form offers the same. */
export const shopWords = {
  type: ['临街门面', '住宅底商', '商业街商铺', '购物中心铺位', '写字楼配套'],
  trade: ['餐饮', '便利店', '美容美发', '奶茶小吃', '教育培训', '服装', '生鲜'],
  nature: ['二手商铺', '新建商铺'],
  state: ['空置中', '经营中'],
  decoration: ['毛坯', '简装', '精装'],
  payment: ['押一付三', '押二付三', '半年付', '年付'],
  customers: ['小区居民', '上班族', '学生', '游客'],
  facilities: ['上下水', '燃气', '排烟管道', '380伏电', '独立卫生间', '空调', '停车位', '货梯'],
} as const
const { type: types, trade: trades, nature, state: states, decoration, payment, customers, facilities } = shopWords

/** 0 for sale, 1 for rent, 2 to take over from whoever runs it. */
export type ShopKind = 0 | 1 | 2

/** What trades need before they can move in. */
const needs: Partial<Record<typeof trades[number], readonly (typeof facilities[number])[]>> = {
  餐饮: ['上下水', '燃气', '排烟管道'], 奶茶小吃: ['上下水', '380伏电'], 美容美发: ['上下水', '独立卫生间'], 生鲜: ['上下水', '货梯'],
}

/** The names that stand over the doors of shops that are still run, and what stands behind them. */
const signs: Record<typeof trades[number], [name: string, inside: string]> = {
  餐饮: ['江边小馆', '桌椅'], 便利店: ['邻里便利店', '货架'], 美容美发: ['一剪美发', '柜台'], 奶茶小吃: ['初见茶铺', '桌椅'], 教育培训: ['启明书画', '桌椅'], 服装: ['衣间服饰', '货架'], 生鲜: ['鲜到家', '货架'],
}

/** What somebody sees who looks the shop over. */
function facts(id: number, { kind, type, trade, area }: { kind: ShopKind; type: string; trade: typeof trades[number]; area: number }) {
  const { pick, int, some, chance, round } = random(id)
  const inside = type === '购物中心铺位' || type === '写字楼配套'
  const width = round(Math.sqrt(area) * 0.6, Math.sqrt(area) * 1.1, 0.1)
  return {
    nature: pick(nature),
    // Whoever hands a business over still runs it.
    state: kind === 2 ? '经营中' as const : pick(states),
    decoration: kind === 2 ? '精装' as const : pick(decoration),
    floor: inside ? int(1, 4) : 1,
    floors: inside ? int(5, 24) : int(2, 18),
    /** In metres. */
    width,
    depth: round(area / width, area / width, 0.1),
    height: pick([3.2, 3.6, 4.5, 5.2]),
    /** Yuan per square metre and month, per kWh, per cubic metre. */
    managerFee: inside ? int(6, 18) : int(1, 4),
    powerFee: 0.85,
    waterFee: 4.2,
    manager: pick(['和嘉物业', '长堤物业', '明珠管家', '自管']),
    payment: pick(payment) as typeof payment[number] | '',
    transferNote: kind === 2 ? pick(['设备和存货都可以谈', '含全部设备，押金另算', '房东可以直接续签']) : '',
    /** In months. */
    leaseMin: pick([12, 24, 36]),
    leaseFree: kind === 1 ? pick([0, 0, 1, 2]) : 0,
    leaseLeft: kind === 2 ? int(8, 40) : 0,
    customers: some(customers, int(1, 2)),
    facilities: [...new Set([...needs[trade] ?? [], ...some(facilities, 3)])],
    /** Tables may stand in front of it. */
    terrace: !inside && chance(0.4),
  }
}

interface Maker { kind?: ShopKind; userId?: number }

function shop(id: number, dice: Random, index: number, maker: Maker = {}) {
  const { pick, int, some, chance } = dice
  const kind = maker.kind ?? pick([0, 1, 1, 2] as const)
  const plate = pick(plates.rows)
  const area = int(18, 260)
  const type = pick(types)
  const trade = pick(trades)
  const { address, ...spot } = place(dice, plate)
  const looks = random(id + 2)
  const told = facts(id, { kind, type, trade, area })
  const [sign, inside] = told.state === '经营中' ? signs[trade] : [kind === 0 ? '旺铺出售' : '旺铺招租', '空置']
  const view = (index: number) =>
    index % 3 ? photo('premises', `${id}-${index}`, { w: 1280, h: 960, text: inside }) : photo('shop', `${id}-${index}`, { w: 1280, h: 960, text: sign })
  return {
    ...newListing,
    kind,
    ...spot,
    address: address.replace(districtOf(spot), ''),
    /** The estate at whose foot it lies, if its publisher has named one. */
    estateId: 0,
    userId: maker.userId ?? pick(publishers.filter(user => user.group !== CONSULTANT)).id,
    title: '',
    type,
    /** What can be sold there, the best first. */
    trades: [trade],
    area,
    /** For sale in 万 yuan, otherwise yuan per month; 0 to be agreed. */
    price: chance(0.1) ? 0 : kind === 0 ? Math.round(area * int(12, 30) / 10) : area * int(3, 9) * 10,
    /** In 万 yuan. */
    transferFee: kind === 2 ? int(2, 30) : 0,
    tags: some(['人流大', '可明火', '层高5米', '带租约', '双开间', '近地铁', '有外摆'], 3),
    thumb: photo('shop', `${id}-0`, { w: 640, h: 480, text: sign }),
    photos: times(looks.int(3, 6)).map(view),
    has: { vr: looks.chance(0.2), aerial: looks.chance(0.15), video: told.state === '经营中' && looks.chance(0.4) },
    hits: int(20, 3000),
    refreshed: daysAgo(index % 25, int(8, 20)),
    created: daysAgo(random(id + 1).int(26, 240)),
    /** What speaks for it, what is around it, and whom it suits. */
    desc: '',
    around: '',
    suits: '',
    ...told,
  }
}

const dice = random(8)
export const shops = table(30001, times(48), (id, index) => shop(id, dice, index))
export type Shop = typeof shops.rows[number]

/** Those who try the client out have several pages of shops of each kind, in every state. */
const counts: [ListingState, count: number, remark?: string][] = [[1, 5], [2, 3], [3, 2, '请补充门头照片'], [6, 1], [4, 1], [5, 1, '与在售商铺重复']]
const own = [TRIAL_AGENT, TRIAL_RESIDENT].flatMap(userId =>
  ([1, 0, 2] as const).flatMap(kind =>
    counts.flatMap(([status, count, remark = '']) =>
      times(count).map(index => {
        const refreshed = daysAgo(status === 1 ? index * 2 : index * 5 + 1, 9 + index * 2 + kind, userId * 17)
        const waits = status === 3 || status === 6
        return {
          userId,
          kind,
          state: {
            status,
            remark: index % 2 ? '' : remark,
            refreshed,
            ...(waits && { created: refreshed, hits: 0 }),
            sold: status === 2 && index === 1 ? refreshed : 0,
          },
        }
      }),
    ),
  ),
)
shops.fill(own, (id, { state, ...maker }) => ({ ...shop(id, random(id * 3), 0, maker), ...state }))

/** What is said for a shop, in a few words and in a sentence. It is said only of shops that it fits. */
const points: { name: string; fits: (shop: Shop) => boolean; says: (shop: Shop) => string }[] = [
  {
    name: '人流大',
    fits: ({ type }) => ['临街门面', '商业街商铺', '购物中心铺位'].includes(type),
    says: ({ type }) => (type === '购物中心铺位' ? '就在扶梯旁边，上下楼的人都会经过。' : '门口就是人行道，早晚两个高峰人最多。'),
  },
  {
    name: '可明火',
    fits: ({ facilities }) => facilities.includes('燃气') && facilities.includes('排烟管道'),
    says: () => '通燃气，有独立排烟管道，可以明火。',
  },
  { name: '层高5米', fits: ({ height }) => height > 5, says: ({ height }) => `层高${height}米，可以隔一层做仓库。` },
  { name: '带租约', fits: ({ kind, state }) => kind === 0 && state === '经营中', says: () => '租客还在经营，买下来接着收租。' },
  { name: '双开间', fits: ({ width, floor }) => width >= 8 && floor === 1, says: ({ width }) => `门头宽${width}米，招牌远远就能看见。` },
  { name: '有外摆', fits: ({ terrace }) => terrace, says: () => '门前可以摆几张桌子，已经在街道登记过。' },
  { name: '有停车位', fits: ({ facilities, floor }) => facilities.includes('停车位') && floor === 1, says: () => '门前能停车，进货和客人都方便。' },
  { name: '上下水齐', fits: ({ facilities }) => facilities.includes('上下水'), says: () => '上下水都接好了，不用再开槽。' },
  { name: '随时看铺', fits: ({ state }) => state === '空置中', says: () => '现在空着，约好时间就能看。' },
  { name: '接手就能开', fits: ({ kind }) => kind === 2, says: ({ leaseLeft }) => `设备和货架都留下，租约还有${leaseLeft}个月。` },
]

const passers: Record<typeof customers[number], string> = {
  小区居民: '周围是住了多年的小区，晚饭前后人最多。', 上班族: '隔壁几栋都是写字楼，中午一个半小时最忙。', 学生: '转角就是学校，放学时段最热闹。', 游客: '在去景区的路上，周末和假日客流翻倍。',
}
const titles = [
  ({ type, tags }: Shop) => [`${type}出售`, ...tags.slice(0, 2)].join(' '),
  ({ type, trades: [trade] }: Shop) => `${type}出租 适合${trade}`,
  ({ trades: [trade] }: Shop) => `${trade}${trade?.endsWith('店') ? '' : '店'}转让 接手就能营业`,
]

/** What publishers can say for their shops by choosing. */
export const shopFeatures = points.map(({ name }) => name)

/** Of each kind one shop has everything. */
const whole = ([1, 0, 2] as const).map(kind => shops.rows.find(shop => shop.kind === kind && shop.userId === TRIAL_AGENT))
for (const shop of whole) {
  if (!shop) continue
  Object.assign(shop, {
    area: 128, width: 8.5, depth: 15, height: 5.2, customers: [...customers],
    facilities: [...facilities], leaseFree: shop.kind === 1 ? 2 : 0, leaseLeft: shop.kind ? 30 : 0,
    price: shop.kind === 0 ? 268 : 9800, has: { vr: true, aerial: true, video: true },
  })
}

for (const shop of shops.rows) {
  const fitting = points.filter(({ fits }) => fits(shop))
  const wanted = fitting.filter(({ name }) => shop.tags.includes(name))
  const told = [...wanted, ...random(shop.id).some(fitting.filter(point => !wanted.includes(point)), 3)].slice(0, 3)
  const [best] = shop.trades
  const others = random(shop.id).some(trades.filter(trade => trade !== best && (needs[trade] ?? []).every(name => shop.facilities.includes(name))), 2)
  shop.tags = told.map(({ name }) => name)
  shop.title = plates.must(shop.plateId).name + titles[shop.kind]?.(shop)
  shop.desc = told.map(({ says }) => says(shop)).join('') || `${shop.area}平米，格局方正，怎么布置都不浪费。`
  shop.around = `${districtOf(shop)}${plates.must(shop.plateId).name}，${shop.customers.map(name => passers[name]).join('')}`
  shop.suits = `${shop.kind === 2 ? '现在做' : '最适合做'}${best}${others.length ? `，也可以改做${others.join('或')}` : ''}。`
  shop.trades.push(...others)
}

/** Of each kind there is one of which hardly anything is known; its page has to look finished, too. */
for (const kind of [1, 0, 2] as const) {
  const bare = shops.rows.filter(shop => shop.kind === kind && !isTrialUser(shop.userId)).at(-1)
  if (bare) Object.assign(bare, {
    title: `${plates.must(bare.plateId).name}${bare.type}${kind === 0 ? '出售' : kind === 1 ? '出租' : '转让'}`,
    trades: [],
    price: 0,
    transferFee: 0,
    transferNote: '',
    tags: [],
    photos: bare.photos.slice(0, 1),
    width: 0,
    depth: 0,
    height: 0,
    managerFee: 0,
    powerFee: 0,
    waterFee: 0,
    manager: '',
    leaseMin: 0,
    leaseFree: 0,
    leaseLeft: 0,
    customers: [],
    facilities: [],
    has: { vr: false, aerial: false, video: false },
    desc: '',
    around: '',
    suits: '',
  })
}
