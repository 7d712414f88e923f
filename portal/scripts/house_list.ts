/*
 * Serves the lists of new homes: three hot lists, the editors' choice, homes near schools and
 * current offers. Each list chooses and orders its projects, lets ask.page cut and shape them, and
 * adds the common title, share and editor data from about. Signing up for an offer is the one
 * write, which passes the coupon on to take.
 */
import { city } from '../city'
import { distance } from '../city/places'
import { share } from '../links'
import { photo } from '../photo'
import { advisedHouse, listedHouse, newsOf } from '../rows'
import { script, type Ask } from '../script'
import { ranked, scores } from '../shared/hotLists'
import { recommendationOf } from '../shared/recommended'
import { take } from '../shared/take'

/** What the lists' pages have besides their rows. */
const about = (title: string, route: string, desc: string) => ({
  title,
  share: share(`/pagesA/index/${route}`, `Norvale${title}`, desc),
  editorInfo: { show: true, code: photo('qr', 'editors'), wxid: 'veranto2026', chaturl: '' },
})

/** A hot list, each project with a badge that tells its score or place. */
const hotList = (name: keyof typeof scores, badge: (score: number, place: number) => string) => (ask: Ask) => ({
  ...about('楼盘热榜', 'house_hot_list', '大家都在看的新房，每日更新'),
  ...ask.page(ranked(name), ({ project, score }, index) => ({
    ...advisedHouse(project),
    showtext: badge(score, index + 1),
    dongtai: newsOf(project),
  })),
})

const praise = ['性价比高', '主编力荐', '改善优选', '刚需友好']

function recommended(ask: Ask) {
  // Projects in saleState 3 and those whose id divides by 3 are left out, so of the ids 1 to 6
  // only 1, 2, 4 and 5 can appear.
  const chosen = city.projects.where(({ saleState, id }) => saleState !== 3 && id % 3 !== 0)
  // Praise goes round in fours with each fifth row blank: index 4 has none, and index 5 gets 主编力荐
  // (5 % 4 = 1). The editor's text is missing at index 5, 11 and so on.
  return {
    ...about('小编推荐', 'house_editor_recommend', '编辑部实地看过，再推荐给您'),
    ...ask.page(chosen, (project, index) => ({
      ...advisedHouse(project),
      tags: project.tags,
      stext: index % 5 === 4 ? '' : praise[index % praise.length],
      editor_text: index % 6 === 5 ? '' : recommendationOf(project),
    })),
  }
}

/**
 * These names are compared with a school's kind, so they must be spelled as in the table.
 */
const levels = ['小学', '中学'] as const

/** Homes lie in a school's area up to this distance, in metres. */
const AREA = 4000

function nearSchools(ask: Ask) {
  // With no school chosen, all of them count.
  const chosen = ask.list('sid').length ? city.schools.some(ask.numbers('sid')) : city.schools.rows
  // A project is measured to the nearest chosen school: 900 and 2500 metres give 900. If none of
  // the chosen schools is found, Math.min of nothing is Infinity and the list stays empty. A
  // distance of exactly AREA still counts.
  const near = city.projects.rows
    .map(project => ({ project, way: Math.min(...chosen.map(school => distance(school, project))) }))
    .filter(({ way }) => way <= AREA)
    .sort((a, b) => a.way - b.way)
  return {
    ...about('学校房', 'house_school', '好学校旁边的新房，都在这里'),
    ...ask.page(near, ({ project }) => ({ ...advisedHouse(project), tags: project.tags, dongtai: newsOf(project) })),
  }
}

/** Projects that run an offer: whoever signs up gets their coupon. */
const offering = city.coupons.rows.flatMap(coupon => ({ coupon, project: city.projects.must(coupon.projectId) }))

/**
 * share must follow the spread, as it replaces the one from about, whose path starts with pagesA.
 * A project with two coupons has two rows, told apart by actid. The rows come from offering, which
 * is joined once at loading. recommend takes the last four projects in saleState 1.
 */
const offers = (ask: Ask) => ({
  ...about('活动优惠', 'house_act_list', '报名就能省，名额有限'),
  share: share('/pagesH/index/house_act_list', 'Norvale活动优惠', '报名就能省，名额有限'),
  topimg: '',
  ...ask.page(offering, ({ coupon, project }) => ({
    ...listedHouse(project),
    tags: project.tags,
    actIco: '/static/img/jqkp.png',
    actName: `${coupon.title}抵${coupon.amount}元`,
    userCount: coupon.total - coupon.left,
    userIco: '/static/my/user.png',
    userText: '人已报名',
    actid: coupon.id,
    btnName: '立即报名',
  })),
  recommend: city.projects
    .where(({ saleState }) => saleState === 1)
    .slice(-4)
    .map(project => ({ ...listedHouse(project), tags: project.tags })),
})

/**
 * The first two hot lists show the place, counted from 1, and the third shows the score itself.
 */
export default script({
  read: {
    hot_renqi: hotList('seen', (_, place) => `TOP${place}`),
    hot_search: hotList('searched', (_, place) => `热搜${place}`),
    hot_comment: hotList('discussed', total => `${total}条点评`),
    editor_recommend: recommended,
    // 不限 has no schools under it, so picking it sends no sid of its own.
    school: () => [
      { name: '不限', data: [] },
      ...levels.map(name => ({ name, data: city.schools.where(({ kind }) => kind === name).map(({ id, name }) => ({ id, name, checked: false })) })),
    ],
    school_house: nearSchools,
    act_list: offers,
  },
  write: {
    // objval is the coupon's id, which act_list gave out as actid.
    signActivity: ask => take(ask, 'card', city.coupons.get(ask.number('objval')), '报名成功，优惠券在我的卡券里'),
  },
})
