/*
 * Serves a feed of posts, homes, news and videos, and the page of a single post with its comments.
 * The base read gives the tabs, and each tab then pages through its own rows. Posts can also be
 * listed by label or project, and opened through detail. Whatever concerns one post goes through
 * moment, which refuses when the post isn't there, so the code after it can count on having one.
 * Comments and likes are kept under the type user_content and the id of the post.
 */
import { city } from '../city'
import type { Post } from '../city/media'
import type { Project } from '../city/projects'
import { commentsOn, repliesTo } from '../city/talk'
import { ago } from '../city/time'
import { consultantOf } from '../city/people'
import { offeredRents, offeredSales } from '../city/tops'
import { commentTotal, publishComment, support, supportComment } from '../shared/comments'
import { homeOf, link, share } from '../links'
import { author, badges, feedHouse, findArticle, findComment, findListing, findPost, findReply, findVideo, houseCard } from '../rows'
import { done, Refusal, script, type Ask } from '../script'

/**
 * A tab starts empty, at page 1 of 1, with two empty lists; the rows come from the read that val
 * names.
 */
const tab = (name: string, val: string) => ({ name, val, page: 1, total_page: 1, list: [[], []], show_total: 0, loading: 0 })

/**
 * Posts without a tag are left out explicitly, so an empty label finds nothing instead of all
 * untagged posts.
 */
const withLabel = (label: string) => city.posts.where(({ tag }) => tag !== '' && tag === label)

const shareFind = (page: string, title: string) => share(page, title, '在Veranto发现身边的好房和新鲜事', '/static/img/logoc.png')

/** The posts of a label or a project. A title that isn't a label only heads the list. */
function posts(ask: Ask) {
  const [cate, hid, title] = [ask.text('cate'), ask.number('hid'), ask.text('title')]
  // cate is taken as it is, but a title counts as a label only if some post carries it. A title
  // that no post carries leaves label empty, so all posts are listed under that heading, narrowed
  // only by hid.
  const label = cate || (withLabel(title).length ? title : '')
  // The first that isn't empty wins: title, then label, then the project's name, then a general
  // heading.
  const heading = title || cate || (city.projects.get(hid)?.name ?? '动态列表')
  return {
    ...ask.page((label ? withLabel(label) : city.posts.rows).filter(post => !hid || post.projectId === hid), findPost),
    title: heading,
    share: shareFind(`/pages/index/find_list?cate=${cate}&hid=${hid}&title=${heading}`, heading),
  }
}

function moment(ask: Ask) {
  // Another objtype is treated like a missing post, as its objval would belong to a different
  // table.
  const post = ask.text('objtype') === 'user_content' ? city.posts.get(ask.number('objval')) : undefined
  if (!post) throw new Refusal('该内容已删除')
  return post
}

/** The project that a post is about, with a chat for whoever means to live there. */
function mentioned(project: Project, post: Post, uid: number) {
  // Taken out so that a text for the chat button can be added. It is set after the two spreads
  // below, and so replaces a field of the same name from them.
  const { recomend_units } = feedHouse(project, uid)
  return {
    groupchat: {
      show: post.id % 3 !== 0,
      url: `/pagesE/chat/group?hid=${project.id}`,
      urltype: 'wxapp',
      icon: project.thumb,
      badge: `${project.hits % 300 + 80}人`,
      title: `${project.name}交流群`,
      desc: '和准业主聊户型、聊价格',
      btn: '进群',
    },
    housetit: '提到的楼盘',
    house: {
      ...houseCard(project),
      ...badges(project),
      hid: project.id,
      collect: city.collects.has(uid, 2, project.id),
      recomend_units: { ...recomend_units, chatbtn: '咨询户型' },
    },
  }
}

function detail(ask: Ask) {
  const post = moment(ask)
  const uid = ask.number('uid')
  // projectId is tried as a project first and as an estate only if that fails. A project adds the
  // whole block of mentioned to the reply, while an estate adds only a link among the labels.
  const project = city.projects.get(post.projectId)
  // Homes of a finished project are sold at second hand, too.
  const estate = project ? undefined : city.estates.get(post.projectId)
  // Only a consultant's post shows a phone number and a chat link; for other authors both are
  // empty texts.
  const consultant = consultantOf(post.userId)
  return {
    ...done(),
    uid: post.userId,
    ...author(post.userId),
    userhome: homeOf(city.users.must(post.userId)),
    user_collect: city.collects.has(uid, 14, post.userId),
    phone: consultant ? city.users.must(post.userId).phone : '',
    chaturl: consultant ? link.chat(post.userId, post.projectId) : '',
    photos: post.photos,
    title: post.title,
    // Whoever posts writes one text, which then is the title.
    content: post.text === post.title ? '' : post.text,
    labels: [
      ...post.tag ? [{ name: post.tag, url: `/pages/index/find_list?cate=${post.tag}&title=${post.tag}` }] : [],
      ...estate ? [{ name: estate.name, url: link.estate(estate.id) }] : [],
    ],
    create_time: ago(post.time),
    objtype: 'user_content',
    objval: post.id,
    supports: city.likes.count('user_content', post.id),
    comment_total: commentTotal('user_content', post.id),
    share: shareFind(link.moment(post.id), post.title),
    ...project && mentioned(project, post, uid),
  }
}

/** After a reply the comment is sent again as the page shows it. */
function comment(ask: Ask) {
  // The post is looked up before anything is published, so a comment on a missing post is refused
  // without leaving a trace.
  const post = moment(ask)
  // The result is empty for a comment of its own, and is the parent comment for a reply. Only then
  // are the replies and the new totals sent back.
  const under = publishComment(ask, 'user_content', post.id)
  if (!under) return done('评论成功')
  const { reply, replycount } = findComment(under)
  return done('回复成功', { reply_list: reply, reply_total: replycount, comment_total: commentTotal('user_content', post.id) })
}

export default script({
  read: {
    base: () => ({
      ...done(),
      tabItems: [tab('动态', 'dongtai'), tab('二手房', 'usedhouse'), tab('租房', 'renthouse'), tab('资讯', 'news'), tab('视频', 'video')],
      share: shareFind('/pages/index/find', '发现'),
    }),
    // page does the cutting for all five tabs; they differ only in their rows and in how a row is
    // shown.
    dongtai: ask => ask.page(city.posts.rows, findPost),
    usedhouse: ask => ask.page(offeredSales(), findListing('usedhouse')),
    renthouse: ask => ask.page(offeredRents(), findListing('renthouse')),
    news: ask => ask.page(city.articles.rows, findArticle),
    video: ask => ask.page(city.videos.rows, findVideo),
    dongtai_list: posts,
    detail,
    // Goes through moment as well, so the comments of a missing post are refused and not answered
    // with an empty list.
    detail_comment: ask => ask.page(commentsOn('user_content', moment(ask).id), findComment),
    detail_comment_reply: ask => ask.page(repliesTo(ask.number('pid')), findReply),
  },
  write: {
    userContentViews: ask => {
      // One request can report several posts at once, and plays goes up for the posts found.
      city.posts.some(ask.numbers('ids')).forEach(post => post.plays++)
      return done()
    },
    // Likes on comments have types that begin with comment and are handled apart; any other type
    // is passed on with its id.
    doSupport: ask => ask.text('objtype').startsWith('comment')
      ? supportComment(ask, ask.number('objval'))
      : support(ask, ask.text('objtype'), ask.number('objval')),
    pubComment: comment,
  },
})
