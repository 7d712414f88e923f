import type { Gift as Art } from '../pictures/kit/gifts'
import { photo } from '../photo'
import { rounded } from './money'
import { FAMOUS_PROJECT } from './projects'
import { Table, table } from './table'
import { DAY } from './time'

const pictureOf = (art: Art) => photo('gift', art, { w: 360, h: 360 })

/** What points can be exchanged for. */
const stock: [name: string, art: Art, points: number, left: number, tag: string, project?: number][] = [
  ['Veranto帆布袋', 'bag', 60, 34, '热门'],
  ['便携卷尺', 'tape', 30, 120, '看房必备'],
  ['绿萝盆栽', 'plant', 120, 18, '新家礼', FAMOUS_PROJECT],
  ['四件套餐具', 'tableware', 280, 9, '新家礼'],
  ['小区洗车券', 'wash', 150, 40, '到店使用'],
  ['电影票一张', 'film', 200, 0, '已兑完'],
  ['空气检测一次', 'air', 500, 6, '新房适用', 102],
  ['扫地机器人', 'robot', 2600, 2, '限量'],
]

export const gifts = table(99601, stock, (_, [name, art, points, left, tag, projectId]) => ({ name, points, left, tag, projectId, thumb: pictureOf(art) }))
export type Gift = typeof gifts.rows[number]

/** Gifts that users have exchanged their points for. */
export const exchanges = new Table<{ userId: number; giftId: number; time: number; collected: boolean }>(99651)

/** What somebody gets for nothing once friends have cut its whole price off. */
const free: [name: string, art: Art, price: number, left: number, tips: string, tags: string, helpers: number, project?: number][] = [
  ['智能电饭煲', 'cooker', 299, 12, '热门', '8位好友助力即可免费拿', 8, FAMOUS_PROJECT], ['四件套床品', 'quilt', 259, 6, '新家礼', '7位好友助力即可免费拿', 7],
  ['20寸登机箱', 'suitcase', 199, 15, '', '6位好友助力即可免费拿', 6, 102], ['台式净饮机', 'purifier', 899, 2, '限量', '15位好友助力即可免费拿', 15],
  ['绿萝盆栽', 'plant', 39.9, 40, '', '3位好友助力即可免费拿', 3], ['四件套餐具', 'tableware', 88, 0, '已抢完', '4位好友助力即可免费拿', 4],
]

export const freeGifts = table(99661, free, (_, [name, art, price, left, tips, tags, helpers, projectId]) => ({
  name, price, left, tips, tags, helpers, projectId, thumb: pictureOf(art),
}))
export type FreeGift = typeof freeGifts.rows[number]

/** How long friends may help. */
const DRIVE = 3 * DAY

/** Somebody's attempt at a free gift, and what each friend has cut off its price, the latest first. */
export const drives = new Table<{ userId: number; giftId: number; ends: number; cuts: { userId: number; money: number; time: number }[] }>(99671)

export type Drive = typeof drives.rows[number]

export const cutOf = ({ cuts }: Drive) => rounded(cuts.reduce((sum, { money }) => sum + money, 0))

/** Cuts something off for a friend, or for the owner, who comes first: less each time, and all that is left at the end. */
export function cut(drive: Drive, userId: number, time = Date.now()) {
  const { price, helpers } = freeGifts.must(drive.giftId)
  const left = rounded(price - cutOf(drive))
  const more = helpers + 1 - drive.cuts.length
  const money = more <= 1 ? left : rounded(left * Math.min(1, 1.3 / more))
  drive.cuts.unshift({ userId, money, time })
  return money
}

export const startDrive = (userId: number, giftId: number, time = Date.now()) => {
  const drive = drives.add({ userId, giftId, ends: time + DRIVE, cuts: [] })
  cut(drive, userId, time)
  return drive
}
