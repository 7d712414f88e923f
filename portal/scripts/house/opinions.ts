/*
 * Composes the part of a project's page that deals with advisers, review marks, the surroundings
 * and renovation. opinions is spread into the page's info by detail2026, so its keys share one
 * level with those of the other groups there. Advisers come from the agents by position, marks
 * from the shared review totals, and the rest from the project's own fields or fixed texts.
 */
import { city } from '../../city'
import { agentOf } from '../../city/people'
import { FAMOUS_PROJECT, type Project } from '../../city/projects'
import { homeOf, link } from '../../links'
import { photo } from '../../photo'
import { author, badgeOf, chatAbout } from '../../rows'
import { mean, reviewed, total } from '../../shared/review'
import { redenve } from './comments'
import { page } from './facts'

/** People who help with buying, whatever the project. */
const advisers = (project: Project) => city.agents.rows.filter((_, index) => index % 5 === project.id % 5).slice(0, 2).map(({ userId, years }) => {
  // The remainder of the project's id by 5 selects every fifth agent, and two of them are kept.
  // Project 101 has remainder 1 and gets the agents at positions 1 and 6, the same ones on each
  // request as long as the agents' order holds.
  const user = city.users.must(userId)
  return {
    url: homeOf(user),
    ...author(userId),
    rzimg: badgeOf(user),
    desc: `从业${years}年，${agentOf(userId)?.hottag || '站在买方立场'}`,
    phone: user.phone,
    chaturl: link.chat(userId),
  }
})

/** The marks of its report, in short. */
function marks(project: Project) {
  // The keys have to match the parts listed in reviewed, since each part looks up its label here.
  const names = { area: '区域', around: '配套', quality: '品质', homes: '户型' }
  const list = reviewed.map(part => ({ name: names[part], value: total(part, project) }))
  // total_score is the mean of the very values in the list, so the headline figure follows when a
  // part is added to reviewed.
  return { total_score: mean(list.map(({ value }) => value)), list }
}

/** What the record tells of people, opinions and the surroundings. */
export const opinions = (project: Project) => ({
  buy_services: { data: advisers(project) },
  wantsee_text: '想看什么，我们去拍',
  pingce:
    project.has.review || project.id === FAMOUS_PROJECT
      ? {
          ...marks(project),
          url: `/pagesA/index/house_pingce?hid=${project.id}`,
          chat_url: '',
          button: '获取完整评测报告',
          datatype: 'dy',
          dataobjtype: 'pingce',
          dataobjmsg: '获取评测报告',
        }
      : {},
  mapUrl: `/tiles/around/${project.lng},${project.lat}.png`,
  mapUrlShow: true,
  aroundChat: {
    show: chatAbout(project) !== '',
    text: '咨询周边配套',
    sendtext: `${project.name}周边有哪些学校和商场？`,
    datatype: 'dy',
    dataobjtype: 'around_ask',
    dataobjmsg: '咨询周边配套',
  },
  around_askchat: ['走到地铁站要多久？', '对口哪所小学？', '附近有大型商场吗？'].map((title, index) => ({
    title,
    tags: index ? '' : '热门',
    url: link.assistant(project.id, title),
  })),
  consultantOtherTitle: '周边楼盘置业顾问',
  redEnveComment: redenve(project),
  zx_designer_title: '本楼盘热门设计师',
  zx_content_title: '装修日记',
  zx_content_more: page('zx_contents', project),
  zx_topic_entry: {
    first: '装修',
    text: '同小区都是怎么装的？看看真实案例',
    btn: '去看看',
    url: page('zx_contents', project),
    open_type: 'navigate',
    app2wx: 0,
  },
  housezx2024: {
    img: photo('banner', project.id, { w: 702, h: 180, text: '新房装修，先看报价 免费量房' }),
    url: '/pagesG/index/house_zx',
    open_type: 'navigate',
    app2wx: 0,
  },
})
