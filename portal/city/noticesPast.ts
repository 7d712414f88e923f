/*
 * Fills the notices and collections of the trial users with a past, once, at loading. For each
 * user and type a maker writes a notice from what other tables hold, and may give the time of a
 * real comment or answer; otherwise an invented age sets it. Afterwards the trial resident follows
 * a run of projects and gets their latest events as news. The bare import of askTalk makes that
 * module run before questions and answers are read here.
 */
import { photo } from '../photo'
import { link } from '../links'
import './askTalk'
import { posts } from './media'
import { moments } from './moments'
import { collects, notify, type NoticeType, type NoticeWords } from './notices'
import { FAMOUS_PROJECT, projects, type Project } from './projects'
import { random } from './random'
import { times } from './table'
import { HOUR, awake } from './time'
import { answers, asks, commentsOn } from './talk'
import { TRIAL_RESIDENT, trialUsers, users } from './users'

const { int } = random(14)

const aboutProject = (project: Project) => ({ kind: 2, title: project.name, thumb: project.thumb })

/** The latest first. */
const systemNews = [
  { text: '每天签到都有积分，连续签到7天可以多领一份', url: '/pagesG/my/jifen_index' },
  { text: '完成实名认证后，发布房源和提问都会优先展示', url: '/pagesG/my/renzheng' },
  { text: '本周六凌晨2点到4点系统升级，期间微聊消息可能延迟送达' },
  { text: '上个月的二手房成交价已经更新，可以看看自己的小区', url: '/pagesC/index/esf_deal_index' },
  { text: '房贷计算器换上了最新利率，月供可以重新算一次', url: '/pagesI/fdjsq/index' },
  { text: '领到的优惠券都在“我的卡券”里，到期前请记得使用', url: '/pagesF/my/my_coupon' },
  { text: '有人冒充平台客服索要验证码，请不要告诉任何人' },
  { text: '有用户反映微聊图片发送慢，问题已经修复' },
  { text: '学区以教育局当年公布的为准，买房前请先核对', url: '/pagesA/index/house_school' },
]

/** Those who try the client out follow these. */
const followed = projects.rows.slice(24, 37)

/** What has happened elsewhere as well says when. */
const makers: Record<NoticeType, (place: number, userId: number) => Partial<NoticeWords> & { time?: number }> = {
  // Places 1, 5 and 9 tell of a followed project on sale, and the rest take the system news in
  // order: place 6 less 2 gives entry 4. So twelve notices use three projects and all nine
  // entries. With too few projects, an entry is used twice.
  1: (place, userId) => {
    const project = place % 4 === 1 && followed.filter(({ saleState }) => saleState === 1)[(place - 1) / 4]
    if (!project) return systemNews[place - Math.ceil((place - 1) / 4)] ?? {}
    // Writing the notice also collects the project, since the text says that the user has done so.
    collects.set(userId, 2, project.id)
    return { text: `您收藏的${project.name}价格有变动`, url: link.project(project.id), about: aboutProject(project) }
  },
  2: place => ({ headimg: users.must(20 + place).headimg, text: `${users.must(20 + place).nickname}给您留言：方便的话，想和您聊聊房子的事。`, url: link.chat(20 + place) }),
  3: (place, userId) => {
    const own = posts.where(post => post.userId === userId)
    const heard = own
      .flatMap(post =>
        commentsOn('user_content', post.id)
          .filter(comment => comment.userId !== userId)
          .map(comment => ({ post, comment })),
      )
      .sort((a, b) => b.comment.time - a.comment.time)
    // Odd places are likes, even ones comments, the latest first: place 4 takes the third.
    // Comments repeat when there are too few. With none, the remainder is NaN, nothing is found,
    // and the notice becomes a like.
    const said = place % 2 ? undefined : heard[place / 2 % heard.length]
    const post = said?.post ?? own[place % own.length] ?? posts.must(90001)
    const { headimg, nickname } = users.must(said?.comment.userId ?? 4 + place)
    const about = { kind: 15, title: post.title, thumb: post.thumb }
    return {
      time: said?.comment.time,
      about,
      url: post.kind === 'video' ? link.film(post.id) : link.moment(post.id),
      headimg,
      ...(said ? { text: `${nickname} 评论了您的动态`, remark: said.comment.text } : { text: `${nickname} 赞了您的动态`, icon: '/static/img/tz_zp.png' }),
    }
  },
  5: (place, userId) => {
    const own = answers.where(answer => answer.userId !== userId && asks.must(answer.askId).userId === userId)
    const answer = own[place]
    // Whoever sells or advises answers questions, and hardly asks any.
    const given = answers.where(answer => answer.userId === userId).map(({ askId }) => askId)
    // Places beyond the real answers become invitations. The place isn't counted anew: after two
    // answers, the first invitation takes the third question of this list. Sorting by id keeps the
    // choice steady.
    const others = asks.where(({ id }) => !given.includes(id)).sort((a, b) => a.id - b.id)
    const ask = asks.must(answer?.askId ?? others[place]?.id ?? 50001)
    const { headimg, nickname } = users.must(answer?.userId ?? ask.userId)
    return {
      time: answer?.time,
      headimg,
      text: `${nickname} ${answer ? '回答了您的问题' : '邀请您回答问题'}`,
      remark: answer?.text ?? '',
      url: link.ask(ask.id),
      about: { kind: 105, title: ask.text, thumb: '' },
    }
  },
  // Four activities serve five places, so the fifth repeats the first under another picture
  // number.
  6: place => {
    const [title = '', url = ''] = [
      ['周末看房团，专车接送', `/pagesB/index/house_kft?hid=${FAMOUS_PROJECT}`],
      ['特惠房源限时团购', '/pagesA/index/house_activity'],
      ['晒出你的家，赢装修基金', '/pages/index/find_list?title=装修灵感'],
      ['晒样板间照片，领看房礼', `/pagesB/index/house_album_upload?hid=${FAMOUS_PROJECT}&cate=decor`],
    ][place % 4] ?? []
    return { text: `${title}，名额有限，先到先得。`, url, about: { kind: 0, title, thumb: photo('banner', 40 + place, { w: 960, h: 420, text: title }) }, button: '立即参与' }
  },
}

for (const userId of trialUsers) {
  notify(userId, 1, { text: '欢迎来到Veranto，祝您早日找到合适的家' }, { read: true, time: users.must(userId).joined })
  for (const [type, count] of [[1, 12], [2, 2], [3, 12], [5, 6], [6, 5]] as const) {
    // The latest come first, and are those that nobody has read. No list leads to private letters.
    const ages = times(count).map(place => (place + 0.3) * int(9, 30) * HOUR).sort((a, b) => a - b)
    // A maker's time, where it isn't undefined, replaces the invented one. Real times can fall
    // anywhere among the ages, so the list is sorted again before the first three places are left
    // unread; private letters are all marked read.
    ages.map((age, place) => ({ ...makers[type](place, userId), age }))
      .map(({ age, time = awake(Date.now() - age), ...notice }) => ({ notice, time }))
      .sort((a, b) => b.time - a.time)
      .forEach(({ notice, time }, place) => notify(userId, type, notice, { read: place > 2 || type === 2, time }))
  }
}

// Each project counts as followed an hour earlier than the one before it.
followed.forEach((project, place) => {
  collects.set(TRIAL_RESIDENT, 2, project.id, Date.now() - place * HOUR)
  // Takes one to four of the latest events, by place. Once they are reversed the newest stands
  // last, and it stays unread for the first four projects alone.
  const events = moments.where(({ projectId }) => projectId === project.id).sort((a, b) => b.time - a.time).slice(0, place % 4 + 1)
  // Older news first, as they came.
  events
    .reverse()
    .forEach(({ title, text, time }, index) =>
      notify(
        TRIAL_RESIDENT,
        1,
        { text: `${project.name}：${title}。${text}`, about: aboutProject(project), url: link.project(project.id) },
        { projectId: project.id, read: place > 3 || index < events.length - 1, time },
      ),
    )
})
