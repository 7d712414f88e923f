/*
 * Keeps conversations and their messages in two tables, and writes invented talks into them. A
 * scripted talk is a list of lines that name a side instead of a user; `write` turns them into
 * messages with real ids and times and stores them through `addMessage`. `talkUntil` picks one
 * talk and cuts it short, while `talkOfEverything` writes three whole ones on successive days.
 * Both look up the two people by `chatid`, so the conversation has to be in its table first.
 */
import { photo } from '../photo'
import { aboutProject } from './about'
import { reviewClips } from './clips'
import { estateOf, schoolNear } from './estates'
import { plansOf } from './floorplans'
import { sales, salesBy, type Sale } from './listings'
import { lives, videos } from './media'
import { DOWN_PAYMENT, downPaymentText } from './money'
import { articles } from './news'
import { consultantOf } from './people'
import { FAMOUS_PROJECT, projects } from './projects'
import { random } from './random'
import { Table } from './table'
import { isSeeker } from './users'
import type { PictureKind } from '../pictures'
import { DAY, MINUTE } from './time'

/**
 * All talks draw from this one sequence, so one more or one less draw anywhere changes what the
 * later conversations say.
 */
const { pick, int } = random(31)

/** Two people who talk: `askerId` has begun, `otherId` is mostly an agent or a consultant. */
export interface Conversation {
  askerId: number
  otherId: number
  /**
   * 0 if there is no project, as with an agent; `talkUntil` then chooses from the talks about
   * homes for sale.
   */
  projectId: number
  /** Who has blocked the other one. */
  blockedBy: number[]
}

/** What somebody has said, or what the portal has put between it. */
export interface Message {
  chatid: number
  /** 0 is the portal. */
  userId: number
  type: 'user' | 'sys' | 'robot' | 'ai_agent'
  mtype: string
  /** A text, the address of a picture or a clip, or a card as its kind and its id: "newhouse|101". */
  content: string
  /** The size of a picture. */
  width: number
  height: number
  /** How long a clip is: "00:08". */
  length: string
  time: number
  /** Who has read it; what the portal says both have to read. */
  readBy: number[]
}

export const conversations = new Table<Conversation>(1)
export const messages = new Table<Message>(200001)

/** Finds the conversation of two people, or begins it. */
export const conversationOf = (askerId: number, otherId: number, projectId = consultantOf(otherId)?.projectId ?? 0) =>
  conversations.rows.find(({ askerId: one, otherId: two }) => (one === askerId && two === otherId) || (one === otherId && two === askerId))
  ?? conversations.add({ askerId, otherId, projectId, blockedBy: [] })

/**
 * `startChat` takes the first of these for the last word and the final one for the beginning, so
 * it relies on the latest coming first.
 */
export const messagesOf = (chatid: number) => messages.where(message => message.chatid === chatid)

/** What has been said without a picture, a clip or a card is a text. */
export type Said = Pick<Message, 'chatid' | 'userId' | 'content'> & Partial<Message>

/**
 * `said` is spread last, so whatever the caller gives replaces the default. Each call makes its
 * own `readBy`, which matters because `readMessages` pushes into it.
 */
export const addMessage = (said: Said) =>
  messages.add({ type: 'user', mtype: 'text', width: 0, height: 0, length: '', time: Date.now(), readBy: [], ...said })

/**
 * A type without an entry, such as `text` or `ai_text`, is shown by its content.
 */
const others: Record<string, string> = {
  img: '[图片]',
  voice: '[语音]',
  card: '[卡片]',
  home_report: '[楼盘分析报告]',
  people_service: '[转人工服务]',
  change_consultant: '[转其他置业顾问]',
}

/** A message as the list of chats shows it. */
export const inShort = ({ mtype, content }: Pick<Message, 'mtype' | 'content'>) => others[mtype] ?? content

/**
 * `more` is applied after everything else in `write`. That is why cards and pictures have an empty
 * content here, and why a line of the portal can stand under 'other' and still get user 0.
 */
type Line = [who: 'asker' | 'other', content: string, more?: Partial<Message>]

const clip = (place: number): Partial<Message> & { content: string } => {
  // The place wraps around the list, so a project's id will do as well: with six clips, 104 gives
  // place 2, which lasts 10 seconds and is written "00:10".
  const { url, seconds } = reviewClips[place % reviewClips.length] ?? { url: '', seconds: 0 }
  return { mtype: 'voice', content: url, length: `00:${String(seconds).padStart(2, '0')}` }
}
const picture = (kind: PictureKind, id: number | string, width = 960, height = 720) => ({
  mtype: 'img',
  content: photo(kind, id, { w: width, h: height }),
  width,
  height,
})
/**
 * `homeIn` finds the home of a conversation by matching exactly "usedhouse|" and digits, so this
 * format can't change alone.
 */
const card = (kind: string, id: number | string) => ({ mtype: 'card', content: `${kind}|${id}` })

/**
 * Here and in `withConsultant`, each talk needs a line of either side at place 2 or later;
 * otherwise `talkUntil` has nowhere to end it.
 */
const withAgent = (sale: Sale): Line[][] => [
  [
    ['asker', '您好，这套房还在吗？'],
    ['other', '您好，还在的，业主诚心出售。'],
    ['other', '', card('usedhouse', sale.id)],
    ['asker', '采光怎么样？楼下会不会吵？'],
    ['other', `这套的朝向是${sale.facing}，在${sale.floor}楼，白天不用开灯；楼下是小区里的路，很安静。`],
    ['asker', '好的，周六上午十点见'],
    ['other', '好的，我在小区门口等您'],
  ],
  [
    ['asker', '首付大概要准备多少？'],
    ['other', `首套最低${downPaymentText}，这套算下来${Math.ceil((sale.price * DOWN_PAYMENT) / 100)}万左右。`],
    ['other', '贷款方案我整理好了，您看一下'],
    ['asker', '我再和家里人商量一下'],
    ['other', '不客气，有问题随时找我～'],
  ],
  [
    ['other', '您好，您收藏的那套业主刚降了5万，您还考虑吗？'],
    ['asker', '降完多少钱？能看看实景吗'],
    ['other', '', picture('room', sale.id)],
    ['asker', '学区今年有变化吗？'],
    ['other', `学区以教育局当年公布的为准，离这套最近的是${schoolNear(estateOf(sale)).name}。`],
  ],
]

/** What texts can name of the project: its plans, and when it is finished. */
function told(projectId: number) {
  const areas = plansOf(projectId).map(({ area }) => area)
  // From here on `told` is the data of the project and hides the function of the same name.
  const { is, told } = aboutProject(projects.must(projectId))
  const handover = is.includes('现房') ? '已经交付了，签完合同一个月左右就能拿钥匙。' : `合同写的是${told.delivery}底前，目前进度正常。`
  return { sizes: `${Math.min(...areas)}到${Math.max(...areas)}平，一共${areas.length}种户型。`, handover }
}

const withConsultant = (projectId: number): Line[][] => [
  [
    ['asker', '这套还有高楼层吗？'],
    ['other', '您好，这个户型目前还有三套，周末可以带您实地看看。'],
    ['other', '', card('newhouse', projectId)],
    ['asker', '可以发一下户型图吗？'],
    ['other', '', card('unitsdetail', plansOf(projectId)[0]?.id ?? 3001)],
    ['asker', '谢谢，辛苦了！'],
    ['other', '不客气，有问题随时找我～'],
  ],
  [
    ['other', '您好，新的优惠出来了，总价能再低两万'],
    ['asker', '优惠到什么时候？'],
    ['other', '', clip(projectId)],
    ['asker', '那我周末带爸妈过来'],
    ['other', '好的，周六上午十点售楼处见，我在门口等您'],
  ],
  [
    ['asker', '什么时候交房？'],
    ['other', told(projectId).handover],
    ['asker', '精装交付吗？厨房能看看吗'],
    ['other', '', picture('sample', projectId)],
    ['asker', '看起来不错'],
    ['other', '喜欢的话我帮您留意楼层'],
  ],
]

/** What two people have said until `time`; the last word is the asker's or the other's. */
export function talkUntil(chatid: number, time: number, asked: boolean) {
  const { askerId, otherId, projectId } = conversations.must(chatid)
  // Somebody for whom `isSeeker` holds hears only of homes with fewer than three rooms. If the
  // other side has no such home, the talk is about one from all sales, whatever its rooms.
  const own = salesBy(otherId).filter(({ rooms }) => !isSeeker(askerId) || rooms < 3)
  const lines = pick(projectId ? withConsultant(projectId) : withAgent(pick(own.length ? own : sales.rows)))
  // They have come this far or that far.
  const last = pick(lines.flatMap(([who], place) => (who === 'asker') === asked && place > 1 ? place : []))
  // `last` is a place that belongs to the wanted side, and it is included. In the first talk of
  // `withConsultant` the asker speaks at 0, 3 and 5; with `asked` the choice is between 3 and 5,
  // and 3 writes four lines.
  write(chatid, askerId, otherId, lines.slice(0, last + 1), time)
}

function write(chatid: number, askerId: number, otherId: number, lines: Line[], until: number) {
  const gaps = lines.map(() => int(1, 6) * MINUTE)
  // Goes back from the end by all gaps but the first, so that the last line falls exactly on
  // `until`. Gaps of 2, 3 and 4 minutes start 7 minutes before it, then add 3 and 4.
  let time = until - gaps.slice(1).reduce((sum, gap) => sum + gap, 0)
  lines.forEach(([who, content, more], place) => {
    if (place) time += gaps[place] ?? 0
    const userId = who === 'asker' ? askerId : otherId
    // Both have read everything at first; `startChat` then empties `readBy` for the latest
    // messages that should be unread. The array is new for each message, so marking one leaves the
    // others as they are.
    addMessage({ chatid, userId, content, time, readBy: [askerId, otherId], ...more })
  })
}

/** One conversation has everything that can be said, over several days. */
export function talkOfEverything(chatid: number, until: number) {
  const { askerId, otherId } = conversations.must(chatid)
  // Asks for the consultant's project anew and falls back to the famous one, so this talk has a
  // project even where the conversation has 0.
  const projectId = consultantOf(otherId)?.projectId ?? FAMOUS_PROJECT
  const plan = plansOf(projectId)[0]?.id ?? 3001
  const system = { userId: 0, type: 'sys' as const }
  const talks: Line[][] = [
    [
      ['asker', '', card('newhouse', projectId)],
      ['asker', '您好，想了解一下这个楼盘'],
      ['other', '您好[微笑]，我是您的专属置业顾问，有什么想了解的？'],
      ['asker', '主力户型多大？'],
      ['other', told(projectId).sizes],
      ['other', '', card('unitsdetail', plan)],
      ['asker', '得房率呢'],
      ['other', '八成左右，测绘表在售楼处可以看。'],
      ['asker', '明白了[OK]'],
      ['other', '', card('audiounits', plan)],
      ['asker', '讲得挺清楚的'],
      ['other', '[鼓掌]欢迎来现场看样板间'],
    ],
    [
      ['asker', '周边有学校吗？'],
      ['other', '', clip(2)],
      ['asker', '', clip(4)],
      ['other', '这是从样板间阳台拍的'],
      ['other', '', picture('sample', `${projectId}-2`, 720, 960)],
      ['asker', '', picture('room', 'home-1')],
      ['asker', '我现在租的房子，客厅就这么大'],
      ['other', '', card('authphone', '')],
      ['asker', '我的电话：13800000001'],
      ['other', '收到，我的电话是13800000003，微信同号。'],
      ['asker', '好的'],
      ['other', '', { ...system, mtype: 'home_report', content: String(projectId) }],
      ['asker', '报告我看看'],
    ],
    [
      ['other', '', card('news', articles.rows.find(article => article.projectId === projectId)?.id ?? articles.rows[0]?.id ?? 40001)],
      ['other', '', card('video', videos.rows[0]?.id ?? 80001)],
      ['other', '', card('live', lives.rows.find(live => live.projectId === projectId)?.id ?? 96001)],
      ['asker', '直播我看了，厨房挺大的'],
      ['asker', '二手房我也在看，这套的价格合理吗？'],
      ['asker', '', card('usedhouse', 10023)],
      ['other', '和同小区最近的成交价差不多，可以去看看。'],
      ['other', '附近有间商铺在招租，也发您看看：'],
      ['other', '', card('shop', 30001)],
      ['asker', '在吗？'],
      ['other', '', { ...system, mtype: 'people_service' }],
      ['other', '', { ...system, mtype: 'change_consultant' }],
      [
        'other',
        `您好，**我是AI助理**，顾问暂时不在线，先为您整理了几点：\n\n1. 周六、周日样板间全天开放\n2. 带上身份证可办理到访登记\n\n| 户型 | 面积 |\n| --- | --- |\n${plansOf(
          projectId,
        )
          .slice(0, 2)
          .map(({ name, area }) => `| ${name} | ${area}㎡ |`)
          .join('\n')}`,
        { type: 'ai_agent', mtype: 'ai_text' },
      ],
      ['asker', '好的，那周六过去'],
      ['other', '抱歉刚在带客户[抱拳]'],
      ['other', '周六上午十点，售楼处门口见！'],
    ],
  ]
  // The first talk ends two days before `until`, the second one day before, the third at `until`.
  // Even the longest takes about an hour and a half at most, so they don't overlap and messages
  // are added in order of time.
  talks.forEach((lines, place) => write(chatid, askerId, otherId, lines, until - (talks.length - 1 - place) * DAY))
}
