/*
 * Builds the figures that agents see about their own work, in three tabs, and a ranking of an
 * agent's most visited homes. The `data` request picks a tab by `type` and lets `asked` check the
 * member first, so a tab is built for the agent who asks. The ranking goes by the `uid` sent.
 * Periods are counted in midnights, with today as one of the days, so a span of n days starts n -
 * 1 midnights back.
 */
import { city } from '../city'
import { limits, usedBy } from '../city/desk'
import { estateOf } from '../city/estates'
import { isDeleted, isOffered, rentsBy, salesBy } from '../city/listings'
import { hitsBetween } from '../city/looks'
import { agentOf } from '../city/people'
import { districtOf } from '../city/places'
import { byHits, times } from '../city/table'
import { MINUTE, midnight, minute } from '../city/time'
import { link } from '../links'
import { done, Refusal, script, type Ask } from '../script'
import { homesOf, isQuick, partOf, talksSince, visitsTo } from '../shared/agentWork'

const DAYS = 30
/**
 * Figures come out in the order in which the keys are written, so moving a key moves the figure in
 * the reply. A key made only of digits would jump to the front.
 */
const figures = (values: Record<string, string | number>) => Object.entries(values).map(([name, value]) => ({ name, value }))

/** The homes of an agent that are still there, the most visited first. */
const mostVisited = (userId: number) => homesOf(userId).filter(home => !isDeleted(home) && home.hits > 0).sort(byHits).slice(0, 10)

function houses(userId: number) {
  const homes = homesOf(userId)
  const used = usedBy(userId)
  // Counted from the same list that `house_top` serves, so the title and both counts match what
  // can be fetched: 3 visited homes give TOP3, 3 shown and 3 at most.
  const most = mostVisited(userId).length
  return {
    house_data: figures({
      在售房源: salesBy(userId).length,
      在租房源: rentsBy(userId).length,
      今日刷新: `${used.refreshes}/${limits.refreshes}`,
      今日访问: visitsTo(homes, midnight()),
      昨日访问: visitsTo(homes, midnight(1), midnight()),
      近7日访问: visitsTo(homes, midnight(6)),
    }),
    house_data_tips: `更新于${minute(Date.now()).slice(-5)}`,
    house_hits_tit: `近${DAYS}日房源访问`,
    house_hits: times(DAYS).map(index => {
      // Turns the index round so that the dates run from the oldest to today: index 0 is 29 days
      // ago, index 29 is 0.
      const ago = DAYS - 1 - index
      return { date: minute(midnight(ago)).slice(5, 10), value: visitsTo(homes, midnight(DAYS - 1), ago ? midnight(ago - 1) : Date.now()) }
    }),
    house_top_tit: `房源访问量TOP${most}`,
    house_top_show: Math.min(5, most),
    house_top_max: most,
  }
}

/** How far back the figures of chats reach, in days. */
const periods = { 今日: 1, 近7日: 7, 近30日: 30 }

function chats(userId: number, ask: Ask) {
  // An `stype` other than 1, 7 or 30 falls back to 7, so `period` is one of the options and
  // exactly one of them is marked as checked below.
  const period = Object.values(periods).find(days => days === ask.number('stype')) ?? 7
  const talks = talksSince(userId, midnight(period - 1))
  const sum = (of: 'questions' | 'answers') => talks.reduce((total, talk) => total + talk[of], 0)
  // One wait that isn't finite would spoil the whole average, so it is dropped. If none is left,
  // the reply says 未回复 instead of dividing by zero. An average below half a minute rounds to 0 and
  // is lifted to 1.
  const waits = talks.map(({ wait }) => wait).filter(Number.isFinite)
  const rate = (name: string, value: number) => ({ name, value, is_percent: true })
  return {
    stype_group: Object.entries(periods).map(([name, value]) => ({ name, value, checked: value === period })),
    update_date: minute(Date.now()).slice(-5),
    chat_data: figures({ 咨询用户: talks.length, 咨询房源: new Set(talks.flatMap(({ homes }) => homes)).size, 用户消息: sum('questions'), 我的回复: sum('answers') }),
    chat_service: talks.length
      ? [
          rate('回复率', partOf(talks, ({ answers }) => answers > 0)),
          rate('5分钟回复率', partOf(talks, isQuick)),
          { name: '平均首次回复', value: waits.length ? `${Math.max(1, Math.round(waits.reduce((total, wait) => total + wait, 0) / waits.length / MINUTE))}分钟` : '未回复', is_percent: false },
        ]
      : [{ name: '回复率', value: '暂无咨询', is_percent: false }],
  }
}

function sharing(userId: number) {
  const shares = city.shares.where(share => share.userId === userId)
  // The start is included and the end is not, so a share made exactly at midnight belongs to the
  // new day alone.
  const between = (from: number, to = Infinity) => shares.filter(({ time }) => time >= from && time < to)
  // Counts homes and not shares: a home shared three times passes the Set once. `some` is the
  // table's lookup of rows by their ids here, not the test that arrays have.
  const homes = (of: typeof shares) => city.sales.some([...new Set(of.map(({ saleId }) => saleId))])
  const [month, yesterday] = [midnight(DAYS - 1), between(midnight(1), midnight())]
  // Each home is wrapped with the hits counted since `month`, so byHits ranks by the last 30 days
  // and not by the home's own total. The choice is among all offered homes, not just those of the
  // agent.
  const popular = city.sales.where(isOffered).map(sale => ({ sale, hits: hitsBetween(sale, month) })).sort(byHits).slice(0, 10)
  return {
    share_tips: '分享二手房给好友，带来更多访问',
    share_url: '/pagesC/index/esf_rank?type=hot',
    share_data: figures({ 累计分享: shares.length, 分享房源: homes(shares).length, 近30日分享: between(month).length }),
    share_yes_data: figures({ 分享次数: yesterday.length, 分享房源: homes(yesterday).length, 所分享房源访问: visitsTo(homes(shares), midnight(1), midnight()) }),
    share_hot_house: popular.map(({ sale }) => {
      const [last] = shares.filter(({ saleId }) => saleId === sale.id)
      return {
        url: link.sale(sale.id),
        thumb: sale.thumb,
        title: sale.title,
        cell: estateOf(sale).name,
        disttext: districtOf(sale),
        price: sale.price,
        areatext: `${sale.area}㎡`,
        unitstext: sale.layout,
        share_time: last ? minute(last.time) : '',
      }
    }),
  }
}

function asked({ member }: Ask) {
  // Throwing ends the request before a tab is built; a returned refusal would be passed on as if
  // it were a user id.
  if (!agentOf(member.id)) throw new Refusal('您还不是经纪人，认证后才有数据')
  return member.id
}

/**
 * The order is fixed by the callers: `type` counts from 1, so 2 opens chats. Whatever is outside 1
 * to 3 opens houses.
 */
const tabs = [houses, chats, sharing]

export default script({
  read: {
    data: ask => ({ ...done(), data: (tabs[ask.number('type') - 1] ?? houses)(asked(ask), ask) }),
    // The ranking mixes homes for sale and for rent, and the link is chosen by whether the id is
    // found among the sales. An id present in both tables would be linked as a sale.
    house_top: ask => mostVisited(ask.number('uid')).slice(0, ask.number('num')).map((home, index) =>
      ({ no: index + 1, title: home.title, hits: home.hits, url: city.sales.get(home.id) ? link.sale(home.id) : link.rent(home.id) })),
  },
})
