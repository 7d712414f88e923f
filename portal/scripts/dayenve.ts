/*
 * Runs the red packets that are paid for sharing and for liking comments. Each payment is an
 * envelope whose occasion names the way and the thing, and the limits, the totals, the ranking and
 * the log are all worked out from these envelopes. The read actions build the three pages, with
 * frame giving the part that sharing and liking have in common. The two write actions go through
 * pay, which decides whether and how much is paid.
 */
import { city } from '../city'
import { claimedToday } from '../city/activity'
import { credit } from '../city/assets'
import { rounded } from '../city/money'
import { ago, isToday } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { likeOf } from '../rows'
import { done, refused, script, type Ask } from '../script'

/**
 * The value also becomes part of stored occasions and of page addresses, so renaming one would cut
 * off the earlier envelopes.
 */
type Way = 'share' | 'zan'
/**
 * Serves both as the title when the page is shared and as the text of the credit to the account.
 */
const label = { share: '分享得红包', zan: '点赞得红包' }
/** How often a day each way pays. */
const MOST = { share: 5, zan: 10 }

/**
 * Without a way it is the index page; zan gives /pagesH/index/dayenve_zan.
 */
const route = (way?: Way) => `/pagesH/index/dayenve${way ? `_${way}` : ''}`
/**
 * Gives text with two decimals, so 0.5 becomes "0.50". Add up first and format last.
 */
const money = (sum: number) => rounded(sum).toFixed(2)
const sum = (list: readonly { money: number }[]) => money(list.reduce((total, { money }) => total + money, 0))

/**
 * The space after the way ends the prefix, so a way whose name merely begins the same wouldn't be
 * counted. The writer of this pattern is pay.
 */
const earned = (userId: number, way: Way) => city.envelopes.where(one => one.userId === userId && one.occasion.startsWith(`dayenve_${way} `))

/** What everybody earns here, the latest first. */
const all = () => city.envelopes.where(({ occasion }) => occasion.startsWith('dayenve_')).sort((a, b) => b.time - a.time)

function ranking() {
  const totals = new Map<number, number>()
  for (const { userId, money } of all()) totals.set(userId, (totals.get(userId) ?? 0) + money)
  // Sorted by the plain sums, and only the ten that are left are formatted. Both ways of earning
  // count together.
  return [...totals].sort((a, b) => b[1] - a[1]).slice(0, 10).map(([userId, total], index) => {
    const { headimg, nickname } = city.users.must(userId)
    return { no: index + 1, headimg, nickname, money: money(total) }
  })
}

function frame(ask: Ask, way: Way) {
  // A visitor who isn't logged in is looked up as user 0, so the page can be shown without an
  // account.
  const own = earned(ask.user?.id ?? 0, way)
  const today = own.filter(({ time }) => isToday(time))
  return {
    topimg1: photo('tool', 'redPacket', { w: 750, h: 350, text: way === 'share' ? '分享夺金 好房好文分享出去' : '点赞有奖 给好评论点个赞' }), topimg2: '',
    todayAssets: sum(today), totalAssets: sum(own),
    ruleTitle: '活动规则', ruleIco: '/static/img/jqkp.png',
    ruleContent: `<p>1、每天前${MOST[way]}次${way === 'share' ? '分享' : '点赞'}有机会获得现金红包，同一内容每天只奖励一次。</p><p>2、红包直接存入账户余额，可在我的钱包查看和提现。</p>`,
    enveTipsHide: 3000,
    rightFixBtn: '今日红包', rightFixNum: today.length, rightFixTotal: MOST[way],
    getLogData: all().filter(({ occasion }) => occasion.startsWith(`dayenve_${way} `)).slice(0, 8).map(({ userId, money: won, time }) => {
      const { headimg, nickname } = city.users.must(userId)
      return { headimg, text: `${nickname} ${ago(time)}赚了${won}元` }
    }),
    share: { ...share(route(way), label[way], '每天都有现金红包，一起来'), wxapp: 1 },
  }
}

/** Pays for a share or a like, a thing once a day and only so often; gives what it brought. */
function pay(userId: number, way: Way, thing: string) {
  // The number of today's envelopes decides both whether the limit is reached and which amount is
  // next.
  const today = earned(userId, way).filter(({ time }) => isToday(time))
  const occasion = `dayenve_${way} ${thing}`
  // Returns 0 for a used-up day as well as for a thing already paid today, before anything is
  // written.
  if (today.length >= MOST[way] || claimedToday(userId, occasion)) return 0
  // The amounts fall and start again after five: the third share brings 0.2, the sixth like 0.18
  // once more. A full day gives 1.14 for five shares and 1.08 for ten likes. The remainder stays
  // between 0 and 4, so the fallback only satisfies the type.
  const won = (way === 'share' ? [0.38, 0.28, 0.2, 0.16, 0.12] : [0.18, 0.12, 0.1, 0.08, 0.06])[today.length % 5] ?? 0.1
  // The envelope is what later calls count, and the credit below is what reaches the account, so
  // the two belong together.
  city.envelopes.add({ userId, occasion, money: won, time: Date.now() })
  credit(userId, won, label[way], { label: '红包' })
  return won
}

/** What is worth being passed on today. */
function things() {
  // Takes the first rows of each table. In a short table some are undefined, and the list below
  // leaves those out.
  const [project, other] = city.projects.rows
  const [article, second] = city.articles.rows
  const [video] = city.videos.rows
  const thing = (type: string, val: number, url: string, img: string, name: string, desc: string) =>
    ({ type, val, url, img, name, desc, btn: '分享', wxapp: true, share: share(url, name, desc, img) })
  return [
    ...[project, other].flatMap(one => (one ? thing('house', one.id, link.project(one.id), one.thumb, one.name, '发给正在找房的朋友') : [])),
    ...[article, second].flatMap(one => (one ? thing('news', one.id, link.article(one.id), photo('news', one.id), one.title, '今天的房产新闻') : [])),
    ...(video ? [thing('video', video.id, link.video(video.id), photo('video', video.id), video.title, '两分钟看完一个楼盘')] : []),
  ]
}

export default script({
  read: {
    // The highest amounts in the task texts, 0.38 and 0.18, repeat the first entries in pay and
    // have to be changed with them.
    index: () => ({
      title: '朝九晚五红包',
      focusSlide: [
        { url: route('share'), img: photo('banner', 71, { w: 702, h: 351, text: '分享夺金 每天5个红包' }), title: '好房好文分享出去，红包拿回来' },
        {
          url: '/pagesH/index/enveinvite',
          img: photo('banner', 72, { w: 702, h: 351, text: '邀请有礼 邀好友得现金' }),
          title: '每邀请一位好友注册，得5元现金',
        },
      ],
      title1: '天天领红包',
      iconData: [
        { url: route('share'), icon: '/static/img/jqkp.png', title: '分享夺金', desc: '每天5个红包' },
        { url: route('zan'), icon: '/static/my/special.png', title: '点赞有奖', desc: '每天10个红包' },
        { url: '/pagesH/index/enveinvite', icon: '/static/my/new_fuli.png', title: '邀请有礼', desc: '一位好友5元' },
        { url: '/pagesG/my/jifen_lottery', icon: '/static/img/tz_hd.png', title: '幸运大转盘', desc: '积分抽好礼' },
      ],
      title2: '做任务得红包',
      taskData: [
        { url: route('share'), icon: '/static/img/jqkp.png', title: '分享一个楼盘', desc: '最高0.38元', btn: '去分享' },
        { url: route('zan'), icon: '/static/my/special.png', title: '给评论点赞', desc: '最高0.18元', btn: '去点赞' },
        { url: '/pagesG/my/jifen_index?ac=my', icon: '/static/my/jf_ico.png', title: '做每日任务', desc: '积分可兑换好礼', btn: '赚积分' },
      ],
      title3: '红包收益榜',
      rankData: ranking(),
      share: { ...share(route(), '朝九晚五红包', '分享、点赞、邀请，天天有现金'), wxapp: 1 },
    }),
    shareinfo: ask => ({
      title: '分享夺金',
      ...frame(ask, 'share'),
      todayField: '今日收益(元)',
      totalField: '分享总收益(元)',
      shareTitle: '今日推荐分享',
      enveTips: '获得分享奖励金',
      shareList: things(),
    }),
    zaninfo: ask => {
      // Counts the likes that were paid today, not all likes. Without a user the id is undefined
      // and nothing matches.
      const own = city.envelopes.where(one => one.userId === ask.user?.id && one.occasion.startsWith('dayenve_zan ') && isToday(one.time))
      // Looks for projects with at least two comments of their own, replies left out, and takes
      // the first five in table order, not the five with the most.
      const spoken = city.projects.rows
        .map(project => ({ project, said: city.comments.where(({ about, objectId, under }) => about === 'house' && objectId === project.id && !under) }))
        .filter(({ said }) => said.length > 1)
        .slice(0, 5)
      return {
        title: '点赞有奖',
        ...frame(ask, 'zan'),
        todayZan: own.length,
        todayZanField: '今日点赞',
        todayAssetsField: '今日收益(元)',
        totalField: '点赞总收益(元)',
        enveTips: '获得点赞奖励金',
        zanTitle: '大家怎么说',
        zanList: spoken.map(({ project, said }, index) => ({
          name: project.name,
          url: link.project(project.id),
          tags: index ? '' : '热议',
          btn: '全部点评',
          btnurl: `/pagesB/index/house_comment?hid=${project.id}&hname=${project.name}`,
          data: said.slice(0, 3).map(({ id, userId, text }) => ({ name: city.users.must(userId).nickname, content: text, type: 'house_comment', id })),
        })),
      }
    },
  },
  write: {
    // The kind and the number together make the thing, so a project and an article with the same
    // number are paid separately. A repeated share still succeeds, with money 0.
    shareGetEnve: ask => done('分享成功', { money: pay(ask.member.id, 'share', `${ask.text('objtype')} ${ask.text('objval')}`) }),
    supportGetEnve: ask => {
      const { id: userId } = ask.member
      const comment = city.comments.get(ask.number('objval'))
      if (!comment) return refused('该点评已删除')
      // The like is stored before the payment is tried, so it counts even when the day's packets
      // are used up.
      city.likes.set(userId, likeOf(comment), comment.id)
      const won = pay(userId, 'zan', `house_comment ${comment.id}`)
      // Read after pay, so it includes the envelope just made: the tenth paid like already gets
      // the message that the day is used up.
      const count = earned(userId, 'zan').filter(({ time }) => isToday(time)).length
      const project = city.projects.get(comment.objectId)
      // The invitation to comment comes with the third paid like of the day. Asking for won as
      // well keeps it from returning when a later like at the same count brings nothing. If a
      // condition fails, the spread adds no fields.
      return done(count >= MOST.zan ? '今天的点赞红包已领完，明天再来吧' : '已点赞，同一条点评每天只奖励一次', {
        money: won,
        ...(won
          && count === 3
          && project && {
          tips_show: true,
          tips_title: '您也来说说',
          tips_desc: `去过${project.name}吗？写下您的看法，帮大家少走弯路`,
          tips_btn: '去点评',
          tips_url: `/pagesB/index/house_comment_set?hid=${project.id}&hname=${project.name}`,
        }),
      })
    },
  },
})
