/*
 * Serves a campaign's pages: home, houses, special offers, videos, visitors' comments and the
 * rules. One plan from campaign() supplies the projects, coupons, specials and page heads, and the
 * functions here reshape them into the fields that these pages expect. Films are chosen once at
 * load, whereas comments are gathered again for each request, so a new one appears at once.
 */
import { city } from '../city'
import { specialsLeft } from '../city/offers'
import type { Project } from '../city/projects'
import { day } from '../city/time'
import { link } from '../links'
import { videoItem } from '../rows/stories'
import { script } from '../script'
import { campaign, reach } from '../shared/campaign'

/**
 * Projects without a price stay out of the plan.
 */
const plan = campaign({ folder: 'youju', title: '2023Norvale优居计划', slogan: '好房子的样子，住过的人说了算', days: 60, joins: ({ price }) => price > 0 })

/**
 * What a button sends along when pressed. dataobjval is the project in each case; dataobjid is the
 * coupon or the special home, and 0 where the lead is about the project as a whole.
 */
const lead = (button: string, dataobjtype: string, dataobjval: number, dataobjmsg: string, dataobjid = 0) => ({
  button,
  datatype: 'youju',
  dataobjtype,
  dataobjval,
  dataobjid,
  dataobjmsg,
})

function house(project: Project) {
  // These four fields go out under camel-case names below; taking them out of rest keeps the old
  // spellings from being sent too.
  const { saletext, salestate, disttext, areatext, ...rest } = plan.house(project)
  // The count shows only above 0: three specials give '3套特价房', none gives an empty text.
  const own = specialsLeft(project.id).length
  return {
    ...rest,
    saleText: saletext,
    saleState: salestate,
    distText: disttext,
    areaText: areatext,
    tags: project.tags,
    udata: lead('预约看房', 'house', project.id, `预约参观${project.name}`),
    salecard: plan.coupons
      .filter(({ projectId }) => projectId === project.id)
      .map(({ id, title, amount }) => ({ title, desc: `抵${amount}元房款`, udata: lead('领', 'card', project.id, `领取${project.name}${title}`, id) })),
    gotext: own ? `${own}套特价房` : '',
    gourl: `${plan.at('special_list')}?hid=${project.id}`,
  }
}

/**
 * Videos whose project can't be found are dropped here, since film() relies on must() for the
 * project.
 */
const films = city.videos.rows.filter(({ projectId }) => city.projects.get(projectId))
const film = (video: typeof films[number]) => ({
  ...videoItem(video),
  hname: city.projects.must(video.projectId).name,
  houseurl: link.project(video.projectId),
})

/** What was written for the plan, and the best of what people have photographed at projects before. */
const checkIns = () => {
  // Replies are left out through under. A comment made for this campaign counts even without
  // photos, any other only with them.
  const found = city.comments
    .where(({ about, under, photos, activity }) => about === 'house' && !under && (activity === '2023youju' || photos.length > 0))
    .sort((a, b) => b.time - a.time)
  // A set's add returns the set, which is truthy, so an unseen text passes the filter and is
  // remembered in one step. As the list is already sorted, the newest of several equal texts
  // stays.
  const texts = new Set<string>()
  // Two who found the same words at two projects don't stand below one another.
  return found.filter(({ text }) => !texts.has(text) && texts.add(text))
}

const checkIn = ({ userId, objectId, text, photos, time }: ReturnType<typeof checkIns>[number]) => {
  const { headimg, nickname } = city.users.must(userId)
  const project = city.projects.must(objectId)
  return {
    tagsimg: '', headimg, nickname, pub_date: day(time), content: text, photos: photos.map(big => ({ thumb: big, big })),
    houseurl: link.project(project.id), houseimg: project.thumb, hname: project.name, housephone: reach(project).phone, housechat: reach(project).chaturl,
  }
}

/**
 * These pages show one picture at the top where the head brings a list.
 */
const single = (page: ReturnType<typeof plan.head>) => ({ ...page, topimg: page.topimg[0] })

export default script({
  read: {
    home: () => ({
      ...plan.head('home'),
      ...plan.lasts(),
      usergetlist: plan.notices(),
      houselist: plan.projects.slice(0, 3).map(house),
      videolist: films.slice(0, 4).map(film),
      commentlist: checkIns().slice(0, 3).map(checkIn),
    }),
    house_list: ask => ({ ...single(plan.head('house_list', '好房范本')), ...ask.page(plan.projects, house, 6) }),
    // Fields set to undefined vanish when the answer is turned into JSON, so this sends the units
    // page without its list and page count.
    special_info: ask => ({ ...plan.unitsPage(ask), list: undefined, total_page: undefined }),
    // The button's data joins the special's own id to that of its project, so a lead tells which
    // home was meant.
    special_list: ask =>
      ask.page(
        plan.specials.filter(({ projectId }) => projectId === ask.number('hid')),
        special => ({ ...plan.unit(special), udata: lead('抢', 'special', special.projectId, `抢购${special.room}`, special.id) }),
      ),
    video_list: ask => ({ ...single(plan.head('video_list', '颜值看房')), ...ask.page(films, film) }),
    comment_list: ask => ({ ...single(plan.head('comment_list', '全民打卡')), ...ask.page(checkIns(), checkIn) }),
    rule: () => ({
      ...plan.head('rule', '打卡说明'),
      content:
        '<p><strong>怎么打卡</strong></p><p>到任意在售楼盘，拍一张照片，写下您的看法，点“去打卡”发布即可。</p><p><strong>有什么奖励</strong></p><p>每周选出10条最有帮助的打卡，作者各得100积分。</p><p><strong>请注意</strong></p><p>内容须为亲身经历；抄袭和广告会被删除。</p>',
    }),
  },
})
