/*
 * Finds people who can advise on a project: its consultants, agents of its area, consultants of
 * nearby projects and renovators. Each read starts from projectOf and then picks people from the
 * city's data. Consultants and agents are shaped by server, which is also given the asking uid,
 * while renovators get their fields from author. A bare project gets neither agents nor
 * neighbours.
 */
import { city } from '../../city'
import { renovationTags, renovators } from '../../city/diaries'
import { consultantsOf } from '../../city/people'
import { distance } from '../../city/places'
import { isBare } from '../../city/projects'
import { day } from '../../city/time'
import { homeOf, link } from '../../links'
import { author } from '../../rows'
import type { Ask } from '../../script'
import { postPage } from '../../shared/posts'
import { page, projectOf } from './facts'
import { server } from './people'

const userOf = ({ userId }: { userId: number }) => city.users.must(userId)

export function zygwuser(ask: Ask) {
  const project = projectOf(ask)
  // total counts all consultants, although the list stops at three.
  const all = consultantsOf(project.id)
  return {
    title: '置业顾问',
    desc: ['区域导购', '政策解读', '户型解析'],
    url: page('house_zygw_user', project),
    total: all.length,
    list: all.slice(0, 3).map(consultant => server(userOf(consultant), project.id, ask.number('uid'))),
  }
}

/** Agents who know the surroundings. */
export function agentuser(ask: Ask) {
  const project = projectOf(ask)
  // An agent may cover several areas; one of them has to be the project's.
  const agents = isBare(project) ? [] : city.agents.where(({ plateIds }) => plateIds.includes(project.plateId))
  return {
    title: '板块经纪人',
    desc: ['熟悉周边', '二手房比价'],
    url: '',
    total: agents.length,
    list: agents.slice(0, 2).map(agent => server(userOf(agent), project.id, ask.number('uid'))),
  }
}

/** Consultants of the projects that lie nearest. */
export function zygwaround(ask: Ask) {
  const project = projectOf(ask)
  if (isBare(project)) return []
  // Projects without a consultant are dropped before the nearest three are taken, so they don't
  // use up a place.
  const near = city.projects.where(({ id }) => id !== project.id && consultantsOf(id).length > 0).sort((a, b) => distance(a, project) - distance(b, project))
  return near.slice(0, 3).flatMap(other => {
    // One consultant speaks for each project, the first. flatMap lets the empty array stand for no
    // row.
    const [consultant] = consultantsOf(other.id)
    if (!consultant) return []
    // url is renamed to homeurl below, since the row also links to the project. A distance of 2340
    // is shown as 2.3km.
    const { id, uid, user_group, nickname, headimg, phone, chaturl, url, havecollect } = server(userOf(consultant), other.id, ask.number('uid'))
    return {
      id,
      uid,
      user_group,
      nickname,
      headimg,
      phone,
      chaturl,
      havecollect,
      homeurl: url,
      houseurl: link.project(other.id),
      hname: other.name,
      price: other.price || '',
      dist: `${(distance(other, project) / 1000).toFixed(1)}km`,
    }
  })
}

/** Those who renovate, and have done so in this project. */
export function detail_zx_designers(ask: Ask) {
  const project = projectOf(ask)
  // One renovation post in the project is enough to show the list, which then holds all
  // renovators, whoever wrote that post.
  const has = city.posts.rows.some(post => post.projectId === project.id && renovationTags.includes(post.tag))
  return !has ? [] : [...renovators].map(([userId, company]) => ({
    homeurl: homeOf(city.users.must(userId)),
    ...author(userId),
    rzico: '/static/img/sfrzi.png',
    company,
    chaturl: link.chat(userId),
    chatbtn: '免费咨询',
  }))
}

export function detail_zx_contents(ask: Ask) {
  const project = projectOf(ask)
  // Sorted by time before the cut, so these are the two latest renovation posts.
  return city.posts.where(post => post.projectId === project.id && renovationTags.includes(post.tag)).sort((a, b) => b.time - a.time).slice(0, 2).map(post => ({
    date: day(post.time),
    nickname: author(post.userId).nickname,
    chaturl: link.chat(post.userId),
    chatbtn: '问问TA',
    url: postPage(post),
    title: post.title,
    type: post.kind === 'video' ? 4 : 1,
    thumb: post.thumb,
  }))
}
