/*
 * Ranks consultants by popularity, service or praise over a week, a month or a year. Each ranking
 * has a function that takes a yearly count from a consultant and one that words it. The list
 * scales that count down to the chosen period, sorts by it and pages through the top fifty, while
 * the base request describes the same rankings and periods as tabs.
 */
import { city } from '../city'
import type { Consultant } from '../city/people'
import { day, daysAgo } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { badgeOf, consultantItem } from '../rows'
import { script, type Ask } from '../script'

/**
 * The first entry is also the fallback for an unknown type. Praise counts only the score above 4:
 * 100 served at 4.8 gives 80.
 */
const rankings = [
  { value: 'renqi', name: '人气榜', count: ({ hits }: Consultant) => hits, told: (count: number) => `主页被浏览${count}次` },
  { value: 'fuwu', name: '服务榜', count: ({ served }: Consultant) => served * 4, told: (count: number) => `接待咨询${count}人次` },
  { value: 'haoping', name: '好评榜', count: ({ served, score }: Consultant) => Math.round(served * (score - 4)), told: (count: number) => `收到好评${count}条` },
]

const periods = [{ name: '周榜', value: 1, days: 7 }, { name: '月榜', value: 2, days: 30 }, { name: '年榜', value: 3, days: 365 }]

/** The part of a year's count that falls into the last days: not the same for everybody. */
const lately = (count: number, { id }: Consultant, days: number) => Math.ceil(count * (days / 365) ** (0.7 + id * 37 % 100 / 250))

function list(ask: Ask) {
  const ranking = rankings.find(({ value }) => value === ask.text('type')) ?? rankings[0]!
  const days = periods.find(({ value }) => value === ask.number('stype'))?.days ?? 365
  // `lately` raises the period's share of the year to a power between 0.7 and about 1.1 that
  // depends on the id, so the order can differ between periods. For id 1 the power is 0.848, and
  // 1000 a year becomes 35 a week; a full year keeps the count. The mapping makes a new array, so
  // the sort below leaves the city's rows in place.
  const counted = city.consultants.rows.map(consultant => ({ consultant, count: lately(ranking.count(consultant), consultant, days) }))
  return ask.page(counted.sort((a, b) => b.count - a.count).slice(0, 50), ({ consultant, count }) => {
    // Takes `id` and `url` out, so they go out only as `consultantid` and `homeurl`.
    const { id: consultantid, url: homeurl, ...person } = consultantItem(consultant)
    return {
      ...person,
      consultantid,
      homeurl,
      rzicon: badgeOf(city.users.must(consultant.userId)),
      hname: city.projects.must(consultant.projectId).name,
      houseurl: link.project(consultant.projectId),
      desc: ranking.told(count),
    }
  })
}

export default script({
  read: {
    // Without a type the first ranking is checked. Periods end yesterday, so the weekly one spans
    // seven whole days, from seven days ago.
    base: ask => ({
      title: '置业顾问榜',
      topImg: [photo('topic', 8, { w: 750, h: 420, text: '金牌顾问' })],
      rankItem: rankings.map(({ value, name }, index) => ({
        value,
        name,
        title: `置业顾问${name}`,
        checked: ask.text('type') ? value === ask.text('type') : index === 0,
        tabimg: photo('medal', index + 1, { w: 200, h: 200, text: name }),
        share: share(`/pagesA/index/zygw_rank?type=${value}`, `Norvale置业顾问${name}`, '买房找谁问？看看大家的选择'),
      })),
      stypeItem: periods.map(({ name, value, days }, index) => ({
        name,
        value,
        checked: index === 0,
        timetext: `统计时间：${day(daysAgo(days))} 至 ${day(daysAgo(1))}`,
      })),
      houseRank: { text: '看看哪个楼盘获赞最多', url: '/pagesA/index/house_rank' },
    }),
    list,
  },
})
