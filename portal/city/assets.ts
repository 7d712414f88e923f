import { rounded } from './money'
import { Table } from './table'
import { daysAgo } from './time'

/** 1 the balance, 2 the promotion coins. */
export type AssetKind = 1 | 2

/** Money that came in or went out (then it is negative), in yuan. */
export interface Movement {
  userId: number
  kind: AssetKind
  money: number
  text: string
  /** A word that marks it, such as that of a gift. */
  label: string
  /** How far a withdrawal has come. */
  payout?: 'waiting' | 'paid' | 'returned'
  time: number
}

export const movements = new Table<Movement>(99701)

/** What somebody owns is the sum of what came in and went out. */
export const balanceOf = (userId: number, kind: AssetKind) =>
  rounded(movements.where(movement => movement.userId === userId && movement.kind === kind).reduce((sum, { money }) => sum + money, 0))

export const credit = (userId: number, money: number, text: string, { kind = 1 as AssetKind, label = '', time = Date.now() } = {}) =>
  movements.add({ userId, kind, money, text, label, time })

type Past = [days: number, money: number, text: string, more?: Pick<Partial<Movement>, 'label' | 'payout'>]

const past: [userId: number, kind: AssetKind, ...Past[]][] = [
  [1, 1,
    [63, 5, '注册礼包', { label: '礼包' }], [58, 0.88, '阅读资讯', { label: '红包' }], [51, 50, '账户余额充值'], [47, -9.9, '下载户型设计方案'],
    [40, 1.66, '直播间抢红包', { label: '红包' }], [33, -20, '提现到微信', { payout: 'paid' }], [26, 0.66, '短视频点赞', { label: '红包' }],
    [21, 100, '账户余额充值'], [17, -30, '提现到微信', { payout: 'returned' }], [16, 30, '提现退回'], [9, 2.18, '整点红包', { label: '红包' }],
    [4, -9.9, '报名家庭看房日'], [4, 5, '邀请好友注册', { label: '红包' }], [1, 5, '邀请好友注册', { label: '红包' }], [1, -20, '提现到微信', { payout: 'waiting' }]],
  [1, 2, [30, 10, '完善资料奖励', { label: '活动' }]],
  [2, 1, [45, 5, '注册礼包', { label: '礼包' }], [12, 200, '账户余额充值'], [6, -60, '直播间发红包']],
  [2, 2, [38, 500, '推广币余额充值']],
  [3, 1, [50, 5, '注册礼包', { label: '礼包' }], [20, 300, '账户余额充值'], [8, -88, '直播间发红包']],
  [3, 2, [20, 200, '推广币余额充值']],
]
past.forEach(([userId, kind, ...rows]) => rows.forEach(([days, money, text, more]) =>
  movements.add({ userId, kind, money, text, label: '', time: daysAgo(days, 9 + days % 12, days * 7 % 60), ...more })))
