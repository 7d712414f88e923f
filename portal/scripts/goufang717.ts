/*
 * Runs a campaign with a prize draw, coupons and special offers. The reads show the board, the
 * prizes and the offers; doPrize and share change what a user may still draw. Two lists in memory,
 * drawn and shared, carry that count: left works it out afresh from today's entries, so nothing
 * has to be reset at midnight. Draws are also added to city.draws, which feeds the public list of
 * winners.
 */
import { city } from '../city'
import { earn } from '../city/activity'
import { specialsLeft } from '../city/offers'
import { prizeAt, prizes } from '../city/prizes'
import type { Project } from '../city/projects'
import { random } from '../city/random'
import { isToday, minute } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { areaText } from '../rows/projects'
import { Ask, done, refused, script } from '../script'
import { campaign } from '../shared/campaign'

const festival = campaign({ folder: 'gfj', title: '7月购房节', slogan: '抽大奖，抢特价', days: 16 })
const { coupons, withSpecials } = festival
const at = (page: string) => `/pagesE/activity/gfj/${page}`
const passedOn = (page: string, title: string) => share(at(page), title, '抽奖、领券、抢特价房')
const { endtime: endTime } = festival.lasts()

/** Draws begin anew each day; each page that is shared brings another one. */
const DRAWS = 3
/**
 * Newest first, as doPrize puts new draws in front. It lives in memory, so a restart empties it
 * and gives the day's draws back.
 */
const drawn: { userId: number; hid: number; prizeId: number; time: number }[] = []
const shared: { userId: number; obj: string; time: number }[] = []
const today = <One extends { userId: number; time: number }>(all: One[], userId: number) => all.filter(one => one.userId === userId && isToday(one.time))
/**
 * Two draws made and one page shared today leave 3 + 1 - 2 = 2.
 */
const left = (userId: number) => DRAWS + today(shared, userId).length - today(drawn, userId).length

/** Eight prizes around the button. */
const cells = (): { id: number; thumb: string; name: string }[] =>
  prizes.rows.slice(0, 8).map(({ id, thumb, name }) => ({ id, thumb, name: name.replace('\n', '') }))
/**
 * The button with id 0 sits fifth, so with eight prizes the positions are 0 to 3 and 5 to 8.
 * doPrize answers with a position on this board, so both must keep the same layout.
 */
const board = () => [...cells().slice(0, 4), { id: 0, thumb: '', name: '抽奖' }, ...cells().slice(4)]
const nameOf = (prizeId: number) => prizes.must(prizeId).name.replace('\n', '')

/** Points come from the portal, things from projects. */
const given = () => cells().filter(({ id }) => prizes.must(id).worth && !prizes.must(id).points)
/**
 * Prizes are dealt to projects in turn: with five of them, the project at index 6 gets the one at
 * 6 % 5 = 1. With none to give, the remainder is NaN and prize is undefined, hence the optional
 * reads.
 */
const givers = () => festival.projects.slice(0, 14).map((project, index) => {
  const prize = given()[index % given().length]
  return { url: `${at('lottery')}?hid=${project.id}&hname=${project.name}`, thumb: prize?.thumb, name: prize?.name, hname: project.name }
})
/**
 * Picks out the fields that these pages get, and adds the coupon's id, which cardList compares
 * with ids.
 */
const card = (coupon: typeof coupons[number]) => {
  const { hname, getcount, prefix, mtext, time_desc, desc } = festival.card(coupon)
  return { id: coupon.id, hname, getcount, prefix, mtext, time_desc, desc }
}
const special = (project: Project) => ({ hid: project.id, url: `${at('special_list')}?hid=${project.id}&hname=${project.name}`, thumb: project.thumb, scount: specialsLeft(project.id).length, hname: project.name })

function prize(ask: Ask) {
  // The draw also opens without a project: house is then undefined and the banner names the
  // campaign instead.
  const project = city.projects.get(ask.number('hid'))
  const house = project && festival.house(project)
  return {
    title: '幸运大抽奖',
    banner: photo('tool', 'redPacket', { w: 750, h: 420, text: `幸运大抽奖 ${project?.name ?? '7月购房节'}送好礼` }),
    house: project && {
      hname: project.name,
      thumb: project.thumb,
      price: project.price || '',
      distText: house?.disttext,
      areaText: areaText(project),
      saleText: house?.saletext,
      tags: project.tags,
    },
    lottery: 1,
    prize: board(),
    rules: [`1、每天有${DRAWS}次免费抽奖机会，分享活动页面可增加次数。`, '2、积分即时到账，实物奖品凭手机号到售楼处领取。', '3、奖品数量有限，先到先得。'],
    doCount: ask.user ? left(ask.user.id) : 0,
    share: passedOn('lottery', '幸运大抽奖'),
  }
}

/**
 * The order of steps counts. The limit is checked first, the seed is taken before the draw is
 * recorded, and doCount is read afterwards so that it includes this draw.
 */
function doPrize(ask: Ask) {
  const { id: userId } = ask.member
  if (left(userId) < 1) return refused('抽奖次数已用完,分享活动页面可增加抽奖次数哦!', { doCount: 0 })
  // The same first eight prizes as on the board, so the winner can be found there; those that have
  // run out are passed over.
  const stock = prizes.rows.slice(0, 8).filter(one => one.left > 0)
  // The seed grows with the number of draws by everyone: user 7 after 4 draws gets 7 * 31 + 4 =
  // 221, and the next draw gets another seed.
  const won = prizeAt(stock, random(userId * 31 + drawn.length).next())
  // Changes the prize's own row, so the next draw sees the smaller stock.
  won.left--
  const time = Date.now()
  drawn.unshift({ userId, hid: ask.number('hid'), prizeId: won.id, time })
  // drawn is for the daily count and the user's own history, this table for prize_user.
  city.draws.add({ userId, prizeId: won.id, time, free: true })
  if (won.points) earn(userId, won.points, `购房节抽中${won.name}`)
  return done(won.worth ? `恭喜您抽中${nameOf(won.id)}！` : '很遗憾没有抽中，再接再厉！', { prize: board().findIndex(({ id }) => id === won.id), doCount: left(userId) })
}

export default script({
  read: {
    base: () => ({
      title: '7月购房节',
      banner: [photo('tool', 'towers', { w: 750, h: 420, text: '7月购房节 抽大奖，抢特价' })],
      endTime,
      share: passedOn('home', '7月购房节'),
      adinfo: { url: '/pagesA/index/house_activity', img: photo('banner', 14, { w: 702, h: 180, text: '专车看房 周末出发 全程陪同' }) },
    }),
    recomPrize: () => givers().slice(0, 4),
    recomCard: () => coupons.slice(0, 3).map(card),
    recomSpecial: () => withSpecials().slice(0, 4).map(special),
    prize,
    // The filter runs before the slice, so blanks don't use up the eight places. Of a nickname
    // just the first character is shown.
    prize_user: () =>
      city.draws.rows
        .filter(({ prizeId }) => prizes.must(prizeId).worth)
        .slice(0, 8)
        .map(({ userId, prizeId }) => `恭喜${city.users.must(userId).nickname.slice(0, 1)}**抽中${nameOf(prizeId)}`),
    // A guest has no id, which matches no draw, so the list is empty. Draws of earlier days are
    // included, unlike in left.
    prize_his: ask =>
      drawn
        .filter(({ userId, prizeId }) => userId === ask.user?.id && prizes.must(prizeId).worth)
        .map(({ prizeId, time }) => `${minute(time)} 抽中${nameOf(prizeId)}`),
    lotterList: ask => ({ title: '精品大奖区', share: passedOn('dajiang', '精品大奖区'), ...ask.page(givers(), row => row) }),
    recommendCard: () => ({ title: '购房优惠券', recommend: coupons.slice(0, 3).map(card), share: passedOn('coupon', '购房优惠券') }),
    // Coupons named in ids are left out before paging, so page numbers count what remains.
    cardList: ask =>
      ask.page(
        coupons.filter(({ id }) => !ask.numbers('ids').includes(id)),
        card,
      ),
    recommendSpecial: () => ({ title: '特价房', endTime, recommend: withSpecials().slice(0, 2).map(special), share: passedOn('special', '特价房') }),
    specialHouseList: ask =>
      ask.page(
        withSpecials().filter(({ id }) => !ask.numbers('ids').includes(id)),
        special,
      ),
    // An unknown project doesn't stop the answer: the share link then carries hid=0 and an empty
    // name.
    specialList: ask => {
      const project = city.projects.get(ask.number('hid'))
      return {
        endTime,
        share: passedOn(`special_list?hid=${project?.id ?? 0}&hname=${project?.name ?? ''}`, `${project?.name ?? ''}特价房`),
        ...ask.page(specialsLeft(ask.number('hid')), row => {
          const { url, thumb, fanghao, units, areas, buyprice, price, danwei } = festival.unit(row)
          return {
            id: row.id,
            url: url || link.project(row.projectId),
            thumb,
            hname: `${project?.name} ${fanghao}`,
            text: `${units} ${areas}`,
            buyprice,
            price,
            danwei,
          }
        }),
      }
    },
  },
  write: {
    doPrize,
    getCard: festival.claims.getCard,
    // The id comes in as sid and is handed on as special_id, with the other fields kept beside it.
    getSpecial: ask => festival.claims.getSpecial(new Ask({ ...ask.fields, special_id: ask.text('sid') })),
    // A page counts once a day for each user. The check must come before the push, since left adds
    // one draw for every entry of today.
    share: ask => {
      const { id: userId } = ask.member
      const obj = ask.text('obj')
      if (today(shared, userId).some(one => one.obj === obj)) return refused('今天已经分享过这个页面了')
      shared.push({ userId, obj, time: Date.now() })
      return done('分享成功，抽奖次数+1')
    },
  },
})
