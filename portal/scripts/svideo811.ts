/*
 * Runs a contest of short videos in which projects are ranked by the likes of their films, and
 * some likes earn a red envelope. The read actions draw on `contestFilms` and `likesOf`, and
 * rankings are worked out anew for each request. The write actions go in order: `doSupport` stores
 * the like and may add an envelope with time 0, then `getEnve` takes that envelope's id, credits
 * the money and stamps the time. That time is what separates a waiting envelope from a paid one.
 */
import { city } from '../city'
import { claimedToday } from '../city/activity'
import { credit } from '../city/assets'
import { saleStates } from '../city/projects'
import { daysAgo, second } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { distText } from '../rows/projects'
import { done, refused, script } from '../script'
import { contestFilms, likedAs, likesOf } from '../shared/contest'

/**
 * The page may bring its own query, as 'vrank?hid=7' does.
 */
const at = (page: string) => `/pagesE/activity/svideo/${page}`
const passedOn = (page: string, title: string) => share(at(page), title, '看视频，选好房，点赞还有红包')
const banner = (words: string) => photo('festival', 'svideo', { w: 750, h: 420, text: words })

const sum = (all: number[]) => all.reduce((total, one) => total + one, 0)
/** The projects with films in the contest, those with the most likes first. */
function entered() {
  // The set leaves one row for each project. A project whose two films have 5 and 3 likes gets
  // `totalsupport` 8 and `vcount` 2. With equal likes, the project whose film comes first in
  // `contestFilms` stays ahead, as sorting is stable.
  const films = contestFilms()
  return [...new Set(films.map(({ projectId }) => projectId))].map(projectId => {
    const own = films.filter(film => film.projectId === projectId)
    const { thumb, name: hname } = city.projects.must(projectId)
    return { url: `${at('vrank')}?hid=${projectId}`, thumb, hname, totalsupport: sum(own.map(({ id }) => likesOf(id))), vcount: own.length }
  }).sort((a, b) => b.totalsupport - a.totalsupport)
}

/**
 * When there is no such project its absence is passed on, and `vrank` goes out without a house. A
 * price of 0 becomes '' so that it isn't shown as a number.
 */
function houseOf(projectId: number) {
  const project = city.projects.get(projectId)
  return (
    project && {
      hid: project.id,
      hname: project.name,
      thumb: project.thumb,
      saleState: project.saleState,
      saleText: saleStates[project.saleState],
      price: project.price || '',
      distText: distText(project),
      phone: project.phone,
      url: link.project(project.id),
    }
  )
}

export default script({
  read: {
    base: () => ({
      title: '短视频大赛',
      banner: [banner('短视频大赛|看视频，为好房点赞')],
      endTime: second(daysAgo(-12, 18)),
      totalVideo: contestFilms().length,
      totalSupport: sum(contestFilms().map(({ id }) => likesOf(id))),
      totalHits: sum(contestFilms().map(({ plays }) => plays)),
      share: passedOn('home', '短视频大赛'),
    }),
    // Ranking comes before the search, so the projects found keep their order by likes.
    home: ask =>
      ask.page(
        entered().filter(({ hname }) => hname.includes(ask.keys)),
        row => row,
        6,
      ),
    // Each pair of heading and text is joined into the words of one picture.
    rule: () => ({
      title: '参赛规则',
      banner: [banner('参赛规则|公平参赛，真实点赞')],
      share: passedOn('rule', '短视频大赛参赛规则'),
      rule: [
        ['一、谁能参加', '楼盘置业顾问和住在诺城的网友'],
        ['二、拍什么', '样板间、小区环境、周边配套'],
        ['三、怎么拍', '竖屏，三分钟以内，真实不摆拍'],
        ['四、怎么评', '按点赞数排名，刷票取消资格'],
      ].map((words, index) => photo('campaign', index, { w: 750, h: 400, text: words.join('|') })),
    }),
    // The envelope messages are put together from eight rows of users and four amounts in turn:
    // index 5 takes 5 % 4 = 1, so 1.88. Of each phone number just the first three and last four
    // digits are shown.
    award: () => ({
      title: '奖品说明',
      banner: banner('奖品说明|好视频，有大奖'),
      persontit: '个人奖励',
      person: ['一等奖1名：现金2000元', '二等奖3名：现金800元', '三等奖10名：200元购物卡'],
      companytit: '楼盘奖励',
      company: ['最佳人气楼盘：首页推荐位一周', '最佳创意楼盘：专访报道一篇'],
      enveText: '点赞红包总额',
      enveTotal: 20000,
      enveMsg: city.users.rows
        .slice(8, 16)
        .map(({ phone }, index) => `${phone.slice(0, 3)}****${phone.slice(-4)} 点赞获得${[0.66, 1.88, 0.66, 0.88][index % 4]}元红包`),
      share: passedOn('award', '短视频大赛奖品'),
    }),
    rank: ask => ({
      title: '楼盘排行榜',
      banner: banner('楼盘排行榜|谁的视频最受欢迎'),
      share: passedOn('rank', '短视频大赛楼盘排行榜'),
      ...ask.page(entered(), row => row),
    }),
    vrank: ask => {
      // A `hid` of 0 stands for no project: the films of all projects are listed, and the shared
      // link carries no `hid`.
      const hid = ask.number('hid')
      return {
        title: '视频榜',
        banner: banner('视频榜|喜欢哪条，就为TA点赞'),
        house: houseOf(hid),
        share: passedOn(hid ? `vrank?hid=${hid}` : 'vrank', '短视频大赛视频榜'),
        ...ask.page(
          contestFilms().filter(({ projectId }) => !hid || projectId === hid),
          ({ id, projectId, url, thumb, userId, title }) => ({
            id,
            hid: projectId,
            url,
            thumb,
            support: likesOf(id),
            headimg: city.users.must(userId).headimg,
            title,
            hname: city.projects.must(projectId).name,
            house_url: link.project(projectId),
          }),
          8,
        ),
      }
    },
  },
  write: {
    /** A like in the video contest; every third video pays a red envelope for it. */
    doSupport: ask => {
      const { id: userId } = ask.member
      const id = ask.number('id')
      // Ties an envelope to one film; the search for a waiting envelope and `claimedToday` must be
      // given the same text.
      const occasion = `svideo ${id}`
      // An envelope whose answer got lost still waits.
      const waiting = city.envelopes.rows.find(envelope => envelope.userId === userId && envelope.occasion === occasion && !envelope.time)
      // A second like is refused unless its envelope is still unopened. In that case the call goes
      // on and hands out the same envelope again.
      if (city.likes.has(userId, likedAs(id), id) && !waiting) return refused('您已经点过赞了')
      city.likes.set(userId, likedAs(id), id)
      // A first like of film 6 adds an envelope, as 6 % 3 is 0, unless `claimedToday` objects.
      // Film 7 gets none, and the answer then has `show_enve` false with id and money 0. A waiting
      // envelope is taken first, so a repeat adds no second one.
      const envelope = waiting ?? (id % 3 === 0 && !claimedToday(userId, occasion) ? city.envelopes.add({ userId, occasion, money: 0.66, time: 0 }) : undefined)
      return done('点赞成功', { data: { show_enve: envelope !== undefined, enve_id: envelope?.id ?? 0, money: envelope?.money ?? 0 } })
    },
    getEnve: ask => {
      const envelope = city.envelopes.get(ask.number('id'))
      // An unknown id has no owner to compare, so it is refused just like somebody else's
      // envelope.
      if (envelope?.userId !== ask.member.id) return refused('红包已失效')
      // Whoever got no answer opens it again, and is paid once.
      if (!envelope.time) credit(envelope.userId, envelope.money, '短视频点赞', { label: '红包' })
      // Must stay after the credit, which is given while the time is still 0. Opening again keeps
      // the first time.
      envelope.time ||= Date.now()
      return done('领取成功')
    },
  },
})
