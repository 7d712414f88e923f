/*
 * Builds the blocks of a project's page: coupons, bargain homes, sales notes, consultants' posts,
 * films, floor plans, similar projects and posts about other projects. Apart from detail_love,
 * each block finds its project with projectOf, picks rows out of the city tables and maps them to
 * the field names that the page reads. adviser adds a consultant to bargain homes, films and
 * plans; it takes the row's index as turn, so the questions are spread over the team. detail_love
 * needs no project and ranks by the price and district sent with the request.
 */
import { city } from '../../city'
import { albumPhotos, planStates, plansOf } from '../../city/floorplans'
import { consultantOf, consultantsOf } from '../../city/people'
import { districtOf } from '../../city/places'
import { isBare, type Project } from '../../city/projects'
import { day } from '../../city/time'
import { homeOf, link } from '../../links'
import { author, findPost, houseIcons } from '../../rows'
import type { Ask } from '../../script'
import { page, projectOf } from './facts'

/**
 * Takes the project first and the row second, so one call gives a test that fits any table whose
 * rows carry a projectId.
 */
const its = ({ id }: Project) => ({ projectId }: { projectId: number }) => projectId === id

/** Who answers questions about a project: the consultant who has made something of it, else each in turn. */
function adviser(project: Project, turn = 0, maker = 0) {
  const all = consultantsOf(project.id)
  // A maker who advises this project wins; the default 0 leaves the choice to turn. Turns wrap
  // around: with 3 consultants, turn 4 gives 4 % 3 = 1, the second of them. With no consultants
  // the index is NaN, nothing is found, and the caller gets an empty object.
  const consultant = all.find(({ userId }) => userId === maker) ?? all[turn % all.length]
  if (!consultant) return {}
  const user = city.users.must(consultant.userId)
  const chat = link.chat(user.id, project.id)
  return { nickname: user.nickname, headimg: user.headimg, homeurl: homeOf(user), chaturl: chat, chat_url: chat }
}

export function sale_card(ask: Ask) {
  const project = projectOf(ask)
  // Coupons that have run out are not filtered away: they stay in the list with 剩0张.
  return {
    title: '购房抵用券',
    more: '更多优惠',
    moreurl: '/pagesA/index/house_activity',
    acident: project.id,
    data: city.coupons.where(its(project)).map(({ id, amount, until, left }) => ({
      id,
      prefix: '抵',
      mtext: amount,
      lastfix: '元',
      time_desc: `剩${left}张`,
      desc: `${day(until)}前有效`,
      moretips: { text: '<p>签订购房合同时出示，每套房可用一张，可与团购价同时享受。</p>', btn: '我的卡券', url: '/pagesF/my/my_coupon' },
    })),
  }
}

export function special_house(ask: Ask) {
  const project = projectOf(ask)
  // buyprice is what the home costs now and price what it cost before, so the two must not be
  // swapped. A home with none left stays in the list and is marked by isover.
  return {
    title: '特价房源',
    more: '',
    moreurl: '',
    acident: project.id,
    data: city.specials.where(its(project)).map(({ id, floorplanId, room, area, layout, before, price, thumb, left }, index) => ({
      id,
      url: link.floorplan(floorplanId),
      fanghao: room,
      thumb,
      areas: `${layout} ${area}㎡`,
      buyprice: price,
      danwei: '万',
      price: before,
      isover: left < 1,
      consultant: adviser(project, index),
    })),
  }
}

/**
 * Sorting comes before the map, because index 0 must be the newest note: it alone is labelled 最新.
 */
export const detail_dongtai = (ask: Ask) => city.salesNotes.where(its(projectOf(ask)))
  .sort((a, b) => b.time - a.time)
  .slice(0, 3)
  .map(({ time, text }, index) => ({ catename: index ? '' : '最新', pub_date: day(time), notes: text }))

export function zygwdongtai(ask: Ask) {
  const project = projectOf(ask)
  // Posts whose user is no consultant drop out here, before anything is counted. total therefore
  // covers all the consultants' posts on the project, while list stops at six.
  const posts = city.posts.where(post => its(project)(post) && consultantOf(post.userId) !== undefined).sort((a, b) => b.time - a.time)
  return {
    total: posts.length,
    url: page('house_zygw_dongtai', project),
    interval: 3000,
    list: posts.slice(0, 6).map(post => {
      const user = city.users.must(post.userId)
      return {
        type: post.kind === 'video' ? 4 : 1,
        photos: post.photos.slice(0, 4),
        thumb: post.thumb,
        url: link.post(post.id),
        labels: post.tag,
        title: post.title,
        homeurl: homeOf(user),
        ...author(user.id),
        chat: { url: link.chat(user.id, project.id), text: '咨询' },
      }
    }),
  }
}

export function detail_video(ask: Ask) {
  const project = projectOf(ask)
  // The order of the three groups decides who survives the cut to eight: with 1 live room, 5
  // videos and 4 posts, only the first 2 posts remain. type tells the page the kind, since the
  // rows look alike after the merge.
  const films = [
    ...city.lives.where(live => its(project)(live) && live.state === 'living').map(live => ({ ...live, url: link.live(live.id), type: 3 })),
    ...city.videos.where(its(project)).map(video => ({ ...video, url: link.video(video.id), type: 1 })),
    ...city.posts.where(post => its(project)(post) && post.kind === 'video').map(post => ({ ...post, url: link.post(post.id), type: 2 })),
  ]
  return films
    .slice(0, 8)
    .map(({ id, thumb, title, url, type, userId }, index) => ({
      id,
      thumb,
      title,
      url,
      type,
      app2wx: 0,
      imgtag: '',
      consultant: adviser(project, index, userId),
    }))
}

export function detail_units(ask: Ask) {
  const project = projectOf(ask)
  // A bare project is treated as having no plans, which leaves both lists below empty, the filter
  // for 全部 included.
  const plans = isBare(project) ? [] : plansOf(project.id)
  const rooms = [...new Set(plans.map(({ rooms }) => rooms))].sort()
  // The count 0 stands for all rooms, so plans with 2 and 3 rooms give 全部, 2室 and 3室. Each plan
  // takes its own pair of decor photos: index 0 gets photos 0 and 1, index 2 gets 4 and 5. When
  // the album runs out, the plan's thumb stands alone.
  return {
    unitsType: plans.length ? [0, ...rooms].map(count => ({ name: count ? `${count}室` : '全部', url: `${page('house_units', project)}&room=${count}` })) : [],
    unitsMain: plans.map((plan, index) => ({
      id: String(plan.id),
      url: link.floorplan(plan.id),
      thumbs: [
        plan.thumb,
        ...albumPhotos(project.id, 'decor')
          .slice(index * 2, index * 2 + 2)
          .map(({ url }) => url.replace('1280', '640').replace('960', '480')),
      ],
      unitsText: plan.layout,
      saleState: plan.saleState,
      saleText: planStates[plan.saleState],
      area: plan.area,
      price: project.price || '',
      haveVr: plan.vr,
      haveAudio: plan.audio,
      pingceurl: index === 0 ? `/pagesB/index/house_units_pingce?id=${plan.id}` : '',
      pingcetext: index === 0 ? '查看户型评测' : '',
      aipingce:
        index < 2
          ? { text: `AI评测：${plan.tags[0] ?? '户型方正'}`, img: '/static/img/ai_user_head.png', url: `/pagesA/index/units_ai?units_id=${plan.id}` }
          : {},
      consultant: adviser(project, index),
    })),
  }
}

/** Projects that cost about as much, near ones first; those that the page shows already stay away. */
export function detail_love(ask: Ask) {
  const shown = ask.numbers('hids')
  const price = ask.number('price')
  // The price gap is a share of the wanted price, and another district costs 0.3 more. For a price
  // of 20000, a project at 22000 in the same district scores 0.1 and beats one at 20000 elsewhere
  // with 0.3. If either price is missing the gap counts as 1; without a price in the request, the
  // district alone decides.
  const apart = (project: Project) =>
    (price && project.price ? Math.abs(project.price - price) / price : 1) + (districtOf(project) === ask.text('district') ? 0 : 0.3)
  return city.projects.where(({ id, saleState }) => saleState === 1 && !shown.includes(id))
    .sort((a, b) => apart(a) - apart(b))
    .slice(0, 8)
    .map(project => ({
      ...houseIcons(project),
      url: link.project(project.id),
      thumb: project.thumb,
      hname: project.name,
      distText: districtOf(project),
      areaText: `${project.areas.from}-${project.areas.to}`,
      price: project.price || '',
    }))
}

/** What has been told of other projects; the page shows this one's already. */
export function house_recomend_content(ask: Ask) {
  // The project is looked up once, outside the filter, and the test is then turned round to keep
  // the other projects' posts.
  const mine = its(projectOf(ask))
  return ask.page(city.posts.where(post => !mine(post)), post => ({ ...findPost(post), tags: post.tag }))
}
