/*
 * Runs the lottery wheel. doPrize checks the draws left and the balance, takes the cost, picks a
 * prize in stock, records the draw and pays out points if the prize carries them. The draws left
 * today aren't stored but counted from the tables of draws and extra draws, so each write changes
 * the next count by adding a row.
 */
import { city } from '../../city'
import { earn } from '../../city/activity'
import { COST, prizeAt, prizes } from '../../city/prizes'
import { random } from '../../city/random'
import { DAY, isToday, minute } from '../../city/time'
import { share } from '../../links'
import { newHouseItem } from '../../rows'
import { areaText } from '../../rows/projects'
import { done, refused, type Ask } from '../../script'
import { reach } from '../../shared/campaign'

const DRAWS = 5

const drawnToday = (userId: number) => city.draws.where(draw => draw.userId === userId && !draw.free && isToday(draw.time))
/**
 * With 4 paid draws and one extra today, 5 + 1 - 4 leaves 2. Free draws don't count, and the
 * result never goes below 0.
 */
const left = (userId: number) =>
  Math.max(0, DRAWS + city.extraDraws.where(extra => extra.userId === userId && isToday(extra.time)).length - drawnToday(userId).length)

const project = (project: Parameters<typeof newHouseItem>[0]) => ({
  ...newHouseItem(project),
  distText: newHouseItem(project).disttext,
  areaText: `${areaText(project)}㎡`,
  phone: reach(project).phone,
})

export function lottery_prize(ask: Ask) {
  // The first project stands beside the wheel and up to three others go into the list below. With
  // none, house is undefined and the list empty.
  const [first, ...others] = city.projects.where(({ saleState }) => saleState === 1).slice(0, 4)
  return {
    title: '积分抽大奖',
    jifen: ask.user?.points ?? 0,
    oneuse: COST,
    usedesc: `每次抽奖消耗${COST}积分`,
    doCount: left(ask.user?.id ?? 0),
    lottery: 'true',
    login: 'true',
    prize: prizes.rows.map(({ id, name, thumb }, index) => ({ id, name, url: thumb, diskColor: index % 2 ? '#ffe8b5' : '#ffd57c' })),
    house: first && project(first),
    rules: {
      title: '抽奖规则',
      content: `<p>1、每天可抽奖${DRAWS}次，每次消耗${COST}积分；分享活动可多抽一次。</p><p>2、中奖后请在30天内到售楼处或门店领取，逾期作废。</p>`,
      url: '',
      opentype: 'navigate',
    },
    recomendHouse: {
      title: '好奖由他们提供',
      dots: true,
      autoplay: true,
      list: others.map(it => ({ ...project(it), btn1: '报名团购', btn2: '看户型', btn2url: `/pagesB/index/house_units?hid=${it.id}` })),
    },
    share: { ...share('/pagesG/my/jifen_lottery', '积分抽大奖', '我抽到了好礼，你也来试试'), mini: true, addLottery: true },
    lotteryConf: {},
  }
}

/**
 * Shows the first character alone, as in A** for Alice; a user no longer found becomes 新**.
 */
const nameOf = (userId: number) => `${city.users.get(userId)?.nickname.slice(0, 1) ?? '新'}**`
/** Only on the wheel a long name stands in two lines. */
const titleOf = (prizeId: number) => prizes.must(prizeId).name.replace('\n', '')
export const lottery_winhis = () =>
  city.draws.rows
    .filter(({ prizeId }) => prizes.must(prizeId).worth)
    .slice(0, 10)
    .map(({ userId, prizeId }) => `恭喜${nameOf(userId)}抽中${titleOf(prizeId)}`)

export function doPrize({ member }: Ask) {
  if (!left(member.id)) return refused('今天的抽奖次数已用完，分享活动可多抽一次')
  if (member.points < COST) return refused('积分不足，先去赚积分吧')
  // The cost is taken before the draw, so a losing draw is paid for as well.
  earn(member.id, -COST, '幸运大转盘抽奖')
  // left is the prize's stock here, not the function that counts draws.
  const stock = prizes.where(({ left }) => left > 0)
  // The seed joins the member's id with the number of draws so far: member 3 after 10 draws gives
  // 3 * 7919 + 10 = 23767. The row added below raises that number, so the member's next draw has
  // another seed.
  const prize = prizeAt(stock, random(member.id * 7919 + city.draws.rows.length).next())
  prize.left--
  // Stored before the answer is built, so that doCount already includes this draw. It has no free
  // mark and so uses up one of today's.
  city.draws.add({ userId: member.id, prizeId: prize.id, time: Date.now() })
  if (prize.points) earn(member.id, prize.points, `大转盘抽中${titleOf(prize.id)}`)
  return done(prize.worth ? `恭喜您抽中${titleOf(prize.id)}！` : '很遗憾，这次没有抽中，再接再厉！', { doCount: left(member.id), jifen: member.points, win: { id: prize.id } })
}

export function shareLottery({ member }: Ask) {
  // One extra draw a day: a second share is refused, while the next day counts afresh.
  if (city.extraDraws.where(extra => extra.userId === member.id && isToday(extra.time)).length) return refused('今天已经领过分享奖励了')
  city.extraDraws.add({ userId: member.id, time: Date.now() })
  return done('分享成功，多得一次抽奖机会', { doCount: left(member.id) })
}

const MONTH = 30 * DAY
const wins = (userId?: number) => city.draws.where(draw => draw.userId === userId && prizes.must(draw.prizeId).worth)

/**
 * Prizes that carry points were paid by doPrize at once, so there is nothing to collect and they
 * can't expire. The others expire 30 days after the draw.
 */
export const lottery_mywin = (ask: Ask) => ask.page(wins(ask.user?.id), ({ time, prizeId }) => {
  const { thumb, points } = prizes.must(prizeId)
  return {
    create_time: minute(time),
    thumb,
    name: titleOf(prizeId),
    showget: !points,
    hname: '',
    getdesc: '请在30天内到门店出示手机号领取',
    expire: !points && Date.now() > time + MONTH,
  }
})
