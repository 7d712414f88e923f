import { photo } from '../photo'
import { place, plates } from './places'
import { random } from './random'
import { table, times } from './table'
import { daysAgo } from './time'
import { users } from './users'

const dice = random(8)
const { pick, int, some, chance } = dice

export const shops = table(30001, times(48), (id, index) => {
  const kind = pick([0, 1, 1, 2] as const)
  const plate = pick(plates.rows)
  const area = int(18, 260)
  const type = pick(['临街门面', '住宅底商', '商业街商铺', '购物中心铺位', '写字楼配套'])
  const trade = pick(['餐饮', '便利店', '美容美发', '奶茶小吃', '教育培训', '服装', '生鲜'])
  return {
    kind,
    ...place(dice, plate),
    userId: pick(users.rows.filter(user => user.group !== 9)).id,
    title: `${plate.name}${type} ${kind === 2 ? `旺铺转让 适合${trade}` : `${area}㎡ 适合${trade}`}`,
    type,
    trade,
    area,
    /** For sale in 万 yuan, otherwise yuan per month; 0 to be agreed. */
    price: chance(0.1) ? 0 : kind === 0 ? Math.round(area * int(12, 30) / 10) : area * int(3, 9) * 10,
    /** In 万 yuan. */
    transferFee: kind === 2 ? int(2, 30) : 0,
    tags: some(['人流大', '可明火', '层高5米', '带租约', '双开间', '近地铁', '有外摆'], 3),
    thumb: photo('shop', id, { w: 640, h: 480 }),
    photos: times(5).map(index => photo('shop', `${id}-${index}`, { w: 1280, h: 960 })),
    hits: int(20, 3000),
    open: true,
    refreshed: daysAgo(index % 25, int(8, 20)),
    desc: `${type}，${area}㎡，门口人流稳定，水电齐全，${trade}优先，可随时看铺。`,
  }
})

export type Shop = typeof shops.rows[number]
