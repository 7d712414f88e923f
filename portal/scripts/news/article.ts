/*
 * Puts together the page of one article. `info` finds the article, asks `consult` whom a reader
 * can turn to, and adds the project, the rewards and related articles as far as they apply. What
 * appears depends on three things: whether the article has a project, whether it has a gallery,
 * and whether it is short. `articleOf` serves the other news requests as well.
 */
import { city } from '../../city'
import { claimedToday } from '../../city/activity'
import type { Article } from '../../city/news'
import { consultantsOf } from '../../city/people'
import { saleStates } from '../../city/projects'
import { minute } from '../../city/time'
import { AGENT, CONSULTANT } from '../../city/users'
import { link, share } from '../../links'
import { photo } from '../../photo'
import { agentItem, chatAbout, consultantItem, newsItem } from '../../rows'
import { Refusal, type Ask } from '../../script'
import { commentTotal } from '../../shared/comments'
import { envelope } from '../../shared/envelope'
import { task } from '../../shared/points'

/**
 * Looks up the article whose id stands in the field `name`, which is `aid` when a comment is sent.
 * It throws a `Refusal` and doesn't return undefined, so callers can use the result at once.
 */
export function articleOf(ask: Ask, name = 'id') {
  const article = city.articles.get(ask.number(name))
  if (!article) throw new Refusal('该文章已删除')
  return article
}

/** A few lines of news, around which nothing else stands. */
const isShort = ({ body, gallery }: Article) => body.length < 100 && !gallery.length

/** The project that an article is about, and what else leads there. */
function about(projectId: number) {
  // `must` expects a project that exists, so `info` calls this only for an article with a
  // `projectId` other than 0.
  const project = city.projects.must(projectId)
  // A price of 0 means that there is none yet: `price` is then empty and `aroundPrice` filled.
  // With a price it is the other way round, so the page doesn't show both.
  return {
    hid: projectId,
    hname: project.name,
    house: {
      hname: project.name,
      thumb: project.thumb,
      saleText: saleStates[project.saleState],
      saleState: project.saleState,
      price: project.price || '',
      aroundPrice: project.price ? '' : project.aroundPrice,
      url: link.project(projectId),
    },
    user_price_entry: { button: '看房价', url: '/pagesD/index/price_trend' },
    house_dongtai_entry: { button: '楼盘动态', url: `/pagesB/index/house_sales?hid=${projectId}` },
    buy_group_entry: { button: '团购报名', url: `/pagesE/chat/group?hid=${projectId}`, urltype: 'wxapp' },
    used_house_entry: { button: '周边二手房', url: '/pagesC/index/esf_index' },
    bottom_chaturl: chatAbout(project),
  }
}

/** Who knows more: the consultants of the project, or two agents where an article is about homes at second hand. */
function consult({ id, kind, projectId }: Article, ask: Ask) {
  const follows = (uid: number) => city.collects.has(ask.number('uid'), 14, uid)
  if (kind === '二手房') {
    // Picks a pair by the article's id, so the same article keeps its agents while their number
    // stays the same. The divisor is one less than the number of agents so that a second one
    // follows: with 5 agents, article 11 gives 11 % 4 = 3 and the slice takes the last two. It
    // counts on at least two agents.
    const first = id % (city.agents.rows.length - 1)
    return city.agents.rows
      .slice(first, first + 2)
      .map(agent => ({
        ...agentItem(agent, ask),
        id: agent.id,
        user_group: AGENT,
        nickname: city.users.must(agent.userId).nickname,
        usertype: '经纪人',
        usertext: '帮您估价、找房、办过户',
      }))
  }
  return consultantsOf(projectId).slice(0, 3).map(consultant => {
    // The page wants the badge as `rzimg`, so `rzico` is taken out and put back under that name.
    const { rzico, ...person } = consultantItem(consultant)
    return { ...person, rzimg: rzico, user_group: CONSULTANT, usertype: '置业顾问', usertext: '看房、算价，随时可以问我', havecollect: follows(consultant.userId) }
  })
}

/**
 * The points are offered for any article that gets here, the envelope only for one with a project:
 * spreading a `projectId` of 0 adds nothing. `news` and the id with a blank between them is also
 * the form that `giver` in the envelope script takes apart.
 */
const rewards = ({ id, thumb, projectId }: Article, uid: number) => ({
  jifenTask: { ...task(uid, 'view_news', 'news', '阅读资讯', 2), time: 10 },
  ...projectId && {
    redEnves: {
      open: !claimedToday(uid, `news ${id}`),
      second: 15,
      ...envelope('阅读领红包', thumb, '读完有奖', '感谢您的阅读'),
    },
  },
})

/**
 * Up to five others of the same kind. Articles with a gallery are left out, as is the article
 * itself.
 */
const related = (article: Article) =>
  city.articles.where(({ id, kind, gallery }) => id !== article.id && kind === article.kind && !gallery.length).slice(0, 5).map(newsItem)

export function info(ask: Ask) {
  // Comes first, since a missing article must end the request before anything is built from it.
  const article = articleOf(ask)
  const { id, projectId, title, time, author, body, gallery, thumb } = article
  const uid = ask.number('uid')
  const people = consult(article, ask)
  // A body of 80 characters without a gallery counts as short: no disclaimer, no people, no
  // rewards and an empty `recommendNews`. An article with a gallery isn't short however little it
  // says, but it gets neither a summary nor rewards. The editors' chat is offered only where
  // `consult` found nobody.
  return {
    info: {
      title,
      pub_date: minute(time),
      nickname: author,
      content: body,
      gallery: gallery.map(({ picture, text }) => ({ bigimg: picture, desc: text })),
      supportCount: city.likes.count('article', id),
      haveSupport: city.likes.has(uid, 'article', id),
      haveCollect: city.collects.has(uid, 1, id),
      commentCount: commentTotal('article', id),
      share: { ...share(link.article(id), title, `来自${author}`, thumb), jifenTask: task(uid, 'share_news', 'news', '分享资讯', 3) },
      ...projectId ? about(projectId) : {},
      ...!isShort(article) && {
        disclaimerTips: '本文内容仅供参考，不构成购房建议，请以政府部门和开发商公布的信息为准。',
        consult: people,
        editorChat: { show: !people.length, button: '微信咨询', url: '' },
        editorInfo: { code: photo('qr', 'editors'), wxid: 'veranto2026' },
        ai_summary: !gallery.length,
        ai_summary_tit: '智能Zorvi帮您一键总结',
        ...!gallery.length && rewards(article, uid),
      },
    },
    recommendNews: isShort(article) ? [] : related(article),
  }
}
