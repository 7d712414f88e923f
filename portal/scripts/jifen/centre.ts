/*
 * Builds the points centre and the page of levels. Both start from standing, which gives the
 * balance and level of whoever asks, and then add tasks and a few gifts in stock. giftItem and
 * jifen_index are also used by the gift and sign-in pages.
 */
import { city } from '../../city'
import { earnedBy } from '../../city/activity'
import type { Gift } from '../../city/gifts'
import { done, type Ask } from '../../script'
import { levelOf, levels, privilegesOf } from '../../shared/levels'
import { taskList } from '../../shared/tasks'

/**
 * Renames fields for the page: tag becomes tags and points becomes account.
 */
export const giftItem = ({ id, name, thumb, tag, points }: Gift) => ({ id, name, thumb, tags: tag, account: points, url: `/pagesG/my/jifen_exchange?id=${id}` })
const offered = () => city.gifts.where(({ left }) => left > 0).slice(0, 4).map(giftItem)

/** Where somebody stands. */
function standing(ask: Ask) {
  // A visitor counts as user 0 with no points. The level rests on earnedBy, not on the balance
  // returned beside it.
  const userId = ask.user?.id ?? 0
  return { points: ask.user?.points ?? 0, own: levelOf(earnedBy(userId)), userId }
}

export function jifen_index(ask: Ask) {
  const { points, own, userId } = standing(ask)
  return {
    ...done(''),
    userJifen: points,
    curGroup: own.name,
    curQuanYi: privilegesOf(own.level),
    entryItem1: { show: true, url: '/pagesG/my/jifen_lottery', name: '幸运大转盘', ico: '/static/img/tz_hd.png', desc: '10积分抽一次' },
    entryItem2: { show: true, url: '/pagesG/my/jifen_free', name: '助力免费拿', ico: '/static/my/new_fuli.png', desc: '好友帮忙砍价' },
    taskList: taskList(userId),
    freeGoods: offered(),
  }
}

export function jifen_level(ask: Ask) {
  const { points, own, userId } = standing(ask)
  // Each level lists its privileges as seen from the user's own level, so privilegesOf gets both.
  return {
    ...done(''),
    userJifen: points,
    curLevel: own.level,
    curGroup: own.name,
    jifenGroup: levels.map(({ level, name, account }) => ({ level, name, account, icon: '/static/my/qy/lv1.png', quanyi: privilegesOf(own.level, level) })),
    taskList: taskList(userId),
    freeGoods: offered(),
  }
}
