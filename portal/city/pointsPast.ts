import { points } from './activity'
import { exchanges, gifts } from './gifts'
import './giftsPast'
import { COST, draws } from './prizes'
import { times } from './table'
import { daysAgo } from './time'
import { isTrialUser, users } from './users'

/** The task of signing in. */
export const SIGN = 'sign day'

/** What a day of signing in brings, by how many days in a row it is; from the seventh on it stays the same. */
export const signRewards = [2, 2, 3, 3, 4, 4, 10]
export const signReward = (days: number) => signRewards[Math.min(days, signRewards.length) - 1] ?? 0

/** What somebody does besides, something else each day. */
const errands: [text: string, account: number, task: string][] = [
  ['浏览楼盘', 2, 'view_house house'],
  ['阅读资讯', 2, 'view_news news'],
  ['分享资讯', 3, 'share_news news'],
  ['观看视频', 2, 'view_video video'],
  ['回答问题', 3, 'reply_ask ask'],
  ['发布点评', 5, 'set_comment house'],
]

/** For so long every day of the trial users is told. */
const DAYS = 44

/** All that somebody has earned and spent comes to the points that they have. */
const past = users.rows.flatMap(({ id: userId, points: have }) => {
  const record = (time: number, text: string, account: number, task = '') => ({ userId, time, text, account, task })
  const records = times(isTrialUser(userId) ? DAYS : 0).flatMap(place => {
    const days = DAYS - place
    const inRow = 6 - (days + userId) % 6
    if (inRow === 6) return []
    const [text, account, task] = errands[(days * userId) % errands.length]!
    return [record(daysAgo(days, 8, days), '每日签到', signReward(inRow), SIGN), record(daysAgo(days, 12, days), text, account, task)]
  })
  records.push(
    ...draws.where(draw => draw.userId === userId).map(({ time }) => record(time, '幸运大转盘抽奖', -COST)),
    ...exchanges
      .where(exchange => exchange.userId === userId)
      .map(({ time, giftId }) => record(time, `兑换${gifts.must(giftId).name}`, -gifts.must(giftId).points)),
  )
  const sum = records.reduce((total, { account }) => total + account, 0)
  return [record(daysAgo(DAYS + 1), '旧版会员积分转入', have - sum), ...records]
})
past.filter(({ account }) => account).sort((a, b) => a.time - b.time).forEach(record => points.add(record))
