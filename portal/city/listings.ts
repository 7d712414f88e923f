import { photo } from '../photo'
import { estates } from './estates'
import { layout } from './floorplans'
import { agents } from './people'
import { random } from './random'
import { table, times } from './table'
import { daysAgo } from './time'
import { inGroup, users } from './users'

const { pick, int, some, chance } = random(7)

const sellingPoints = ['南北通透', '满五唯一', '精装拎包入住', '采光无遮挡', '带车位', '中间楼层', '近学校', '诚心出售', '看房方便', '税费少']
const rentPoints = ['拎包入住', '家电齐全', '近地铁', '可养宠物', '月付', '随时看房', '安静采光好', '独立阳台']

/** What homes for sale and for rent have in common. */
function home(id: number) {
  const estate = pick(estates.rows)
  const area = int(42, 172)
  const { text, ...rooms } = layout(area)
  const floors = estate.kind === '多层' ? 6 : int(11, 33)
  const owner = chance(0.12) ? pick(inGroup(3)) : users.must(pick(agents.rows).userId)
  return {
    estateId: estate.id,
    districtId: estate.districtId,
    plateId: estate.plateId,
    userId: owner.id,
    area,
    ...rooms,
    layout: text,
    floor: int(1, floors),
    floors,
    facing: pick(['南', '南北', '东南', '东西', '南']),
    decoration: pick(['精装', '简装', '豪装', '毛坯']),
    photos: times(int(5, 9)).map(index => photo('room', `${id}-${index}`, { w: 1280, h: 960 })),
    thumb: photo('room', id, { w: 640, h: 480 }),
    has: { vr: chance(0.25), aerial: chance(0.1), video: chance(0.35), units: chance(0.7) },
    hits: int(10, 4000),
    /** Off the market when false. */
    open: true,
    refreshed: daysAgo(int(0, 20), int(8, 20), int(0, 59)),
    created: daysAgo(int(20, 200)),
  }
}

/** Hardly anything is known of this home; its page has to look finished, too. */
export const isBareSale = ({ id }: { id: number }) => id === 10138

export const sales = table(10001, times(150), (id) => {
  const it = home(id)
  const estate = estates.must(it.estateId)
  const unitPrice = Math.round(estate.price * int(88, 116) / 100)
  const points = some(sellingPoints, 3)
  const bestTaxes = points.includes('满五唯一')
  return {
    ...it,
    title: `${estate.name} ${it.layout} ${points.slice(0, 2).join(' ')}`,
    /** Total price in 万 yuan. */
    price: Math.round(unitPrice * it.area / 10000),
    unitPrice,
    tags: points,
    urgent: chance(0.15),
    exclusive: chance(0.1),
    /** Years since the last deed, which decides the taxes. */
    held: bestTaxes ? pick([5, 8, 11]) : pick([1, 2, 3]),
    only: bestTaxes,
    floorplan: photo('floorplan', id, { text: `${it.layout} ${it.area}㎡` }),
    desc: `业主${pick(['置换新房', '工作调动', '资金周转'])}，${points.join('、')}。${estate.name}位置成熟，楼下买菜、上学、坐车都方便，欢迎随时预约看房。`,
  }
})

/** One home has everything, one next to nothing, and one is sold. */
Object.assign(sales.must(10023), { userId: 2, urgent: true, exclusive: true, has: { vr: true, aerial: true, video: true, units: true } })
Object.assign(sales.must(10138), {
  userId: inGroup(3).at(-1)?.id, price: 0, tags: [], desc: '', urgent: false, exclusive: false, has: { vr: false, aerial: false, video: false, units: false },
})
sales.must(10149).open = false
/** Published long ago, with an address of its own; see `homeForms`. */
sales.must(10062).userId = 2

export const rents = table(20001, times(80), (id) => {
  const it = home(id)
  const estate = estates.must(it.estateId)
  const points = some(rentPoints, 3)
  const shared = chance(0.2)
  return {
    ...it,
    title: `${estate.name} ${shared ? '合租单间' : it.layout} ${points.slice(0, 2).join(' ')}`,
    /** One room of a shared flat has a size of its own. */
    area: shared ? int(10, 24) : it.area,
    /** Yuan per month. */
    price: shared ? int(5, 9) * 100 : Math.max(9, Math.round(it.area * estate.price / 50000)) * 100,
    shared,
    deposit: pick(['押一付一', '押一付三', '半年付']),
    tags: points,
    furniture: some(['床', '衣柜', '空调', '洗衣机', '冰箱', '热水器', '宽带', '电视', '沙发', '燃气灶'], 7),
    desc: `${points.join('、')}，${estate.name}小区环境好，适合${pick(['上班族', '小两口', '一家三口'])}居住。`,
  }
})

/** Hardly anything is known of this home; its page has to look finished, too. */
export const isBareRent = ({ id }: { id: number }) => id === 20071
Object.assign(rents.must(20071), { userId: inGroup(3).at(-2)?.id, price: 0, tags: [], furniture: [], deposit: '', desc: '', photos: [], has: { vr: false, aerial: false, video: false, units: false } })

/** The agent to try the client out as lets one, too. */
Object.assign(rents.must(20049), { userId: 2, has: { vr: true, aerial: true, video: true, units: true } })

export type Sale = typeof sales.rows[number]
export type Rent = typeof rents.rows[number]

/** Where in its building a home lies, without telling its floor. */
export const floorText = ({ floor, floors }: { floor: number, floors: number }) => floor * 3 <= floors ? '低楼层' : floor * 3 <= floors * 2 ? '中楼层' : '高楼层'

/** What somebody offers, and what is offered in an estate. */
export const salesBy = (userId: number) => sales.where(sale => sale.open && sale.userId === userId)
export const rentsBy = (userId: number) => rents.where(rent => rent.open && rent.userId === userId)
export const salesIn = ({ id }: { id: number }) => sales.where(sale => sale.open && sale.estateId === id)
export const rentsIn = ({ id }: { id: number }) => rents.where(rent => rent.open && rent.estateId === id)
