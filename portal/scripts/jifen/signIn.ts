/*
 * Handles daily sign-in. Signed days aren't kept separately but read from the points records that
 * carry the task SIGN; the streak, the month's calendar and the reward all follow from them. sign
 * writes such a record through earn, so its answer has to be built afterwards.
 */
import { city } from '../../city'
import { earn, earnedToday } from '../../city/activity'
import { SIGN, signReward, signRewards } from '../../city/pointsPast'
import { DAY, day } from '../../city/time'
import { done, refused, type Ask } from '../../script'
import { jifen_index } from './centre'

const signedDays = (userId: number) => new Set(city.points.where(record => record.userId === userId && record.task === SIGN).map(({ time }) => day(time)))

/** How many days in a row somebody has signed in, today or until yesterday. */
function streakOf(userId: number) {
  const days = signedDays(userId)
  let streak = 0
  // Before today's sign-in the count starts from yesterday, so the streak isn't lost during the
  // day: signed on the 3rd, 4th and 5th, it is still 3 on the 6th. The first day missing ends it.
  for (let time = days.has(day(Date.now())) ? Date.now() : Date.now() - DAY; days.has(day(time)); time -= DAY) streak++
  return streak
}

const monthOf = (userId: number) => [...signedDays(userId)].filter(date => date.startsWith(day(Date.now()).slice(0, 7))).sort()
const signInfo = (streak: number) => ({ get_jf: signReward(streak), tom_jf: signReward(streak + 1) })

export function jifen_qiandao(ask: Ask) {
  const userId = ask.user?.id ?? 0
  const streak = streakOf(userId)
  // A streak of 3 marks indexes 0 to 2 as current. Index 6, the seventh day, gets an extra title.
  return {
    topimg: '',
    date: day(Date.now()),
    qianDaoList: monthOf(userId),
    lianxuQianDao: signRewards.map((jf, index) => ({
      date: index + 1,
      name: `第${index + 1}天`,
      jf,
      current: streak > index,
      ...(index === 6 && { title: '坚持一周', desc: '连续签到有惊喜' }),
    })),
    signInfo: signInfo(streak),
    qiandaoRule: {
      title: '签到规则',
      content: '<p>1、每天可签到一次，积分当时到账。</p><p>2、连续签到天数越多，积分越多；中断后重新计算。</p>',
      url: '',
      opentype: 'navigate',
    },
    sign: earnedToday(userId, SIGN),
    freeGoods: jifen_index(ask).freeGoods,
  }
}

export function sign(ask: Ask) {
  const { id } = ask.member
  if (earnedToday(id, SIGN)) return refused('今天已经签到过了')
  // Counted before earn, with today added by hand; after earn, streakOf would already include
  // today and the sum would be one too high.
  const streak = streakOf(id) + 1
  earn(id, signReward(streak), '每日签到', SIGN)
  return done('签到成功', { data: { ...signInfo(streak), continue_date: streak }, qianDaoList: monthOf(id) })
}
