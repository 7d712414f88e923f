import { photo } from '../photo'
import { Table, table } from './table'

/** What points can be exchanged for. */
const stock: [name: string, points: number, left: number, tag: string][] = [
  ['Veranto帆布袋', 60, 34, '热门'], ['便携卷尺', 30, 120, '看房必备'], ['绿萝盆栽', 120, 18, '新家礼'], ['四件套餐具', 280, 9, '新家礼'], ['小区洗车券', 150, 40, '到店使用'],
  ['电影票一张', 200, 0, '已兑完'], ['空气检测一次', 500, 6, '新房适用'], ['扫地机器人', 2600, 2, '限量'],
]

export const gifts = table(99601, stock, (id, [name, points, left, tag]) => ({ name, points, left, tag, thumb: photo('gift', id, { w: 360, h: 360 }) }))
export type Gift = typeof gifts.rows[number]

/** Gifts that users have exchanged their points for. */
export const exchanges = new Table<{ userId: number, giftId: number, time: number, collected: boolean }>(99651)
