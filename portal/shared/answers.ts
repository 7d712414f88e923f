/*
 * Lets the people of the city answer in a chat. `answerSoon` waits some seconds, reads the chat
 * and picks a voice: residents speak from fixed lines, while others go through `adviserSays`,
 * which looks for known words or sends a card, a voice or a picture. The count of answers since
 * the start decides whose turn it is, and `waiting` keeps a chat to one pending answer.
 */
import { city } from '../city'
import { reviewClips } from '../city/clips'
import { messagesOf, type Message, type Said } from '../city/conversations'
import { estateOf, metroOf } from '../city/estates'
import { plansOf } from '../city/floorplans'
import { rentsBy, salesBy } from '../city/listings'
import { consultantOf } from '../city/people'
import { metroWalk } from '../city/projects'
import { RESIDENT } from '../city/users'
import { photo } from '../photo'

type Answer = Partial<Message> & { content: string }

/** How far the metro is from what somebody sells. */
function walkFrom(otherId: number) {
  // A consultant's project goes first and gives minutes; otherwise the first home on sale gives
  // metres.
  const [project, sale] = [city.projects.get(consultantOf(otherId)?.projectId ?? 0), salesBy(otherId)[0]]
  return project ? `${metroWalk(project)}分钟` : sale ? `${metroOf(estateOf(sale))}米` : '不远'
}

/** What agents and consultants know to say to a word in a question. */
const known: [RegExp, string | ((otherId: number) => string)][] = [
  [/价|多少钱|优惠|首付|月供/, '价格这两天有活动，总价还能再谈，您方便的时候我给您算一份明细。'],
  [/户型|面积|几室|朝向|采光/, '南北通透，客厅连阳台，采光很好，我找几张实景给您。'],
  [/学|幼儿园/, '学区以教育部门当年公布的为准，我把往年的划片发您参考。'],
  [/看房|周末|几点|有空|预约/, '可以的，周六、周日我都在，您定时间，我提前把钥匙准备好。'],
  [/地铁|公交|停车|交通/, otherId => `走到地铁站${walkFrom(otherId)}，停车我把小区的收费发给您。`],
  [/电话/, '好的，号码我记下了，稍后联系您。'],
  [/谢|好的|OK|嗯/, '不客气[微笑]，有问题随时找我。'],
]
const adviserTalk = ['好的，我先帮您查一下，稍等。', '明白您的意思，我按这个方向给您筛几套。', '这个问题问得好，我给您细说一下。', '收到，我这就整理给您。']
const customerTalk = ['好的，谢谢您！', '我和家里人商量一下再回复您。', '还有别的楼层吗？', '方便的话周末过去看看。', '总价能再低一点吗？']

/** Whoever sells or lets a home of their own. */
const ownerTalk = ['在的，周末都方便看房，您定时间。', '价格可以见面再谈，诚心要的话好商量。', '房子一直是自己住，保养得不错，您来看看就知道。', '好的，来之前提前说一声就行。']

/**
 * The turn decides the kind: 0, 4 and 8 are text, 1 a card, 2 a voice, 3 a picture. Turn 6 leaves
 * 2, so it is a voice again.
 */
function adviserSays(otherId: number, { content, mtype }: Pick<Message, 'content' | 'mtype'>, turn: number): Answer {
  const consultant = consultantOf(otherId)
  const sale = salesBy(otherId)[0] ?? city.sales.must(10001)
  // A card is a kind and an id with a bar between; `talksSince` finds the homes of a talk by just
  // this `usedhouse|` form.
  if (turn % 4 === 1) return { mtype: 'card', content: consultant ? `unitsdetail|${plansOf(consultant.projectId)[0]?.id ?? 3001}` : `usedhouse|${sale.id}` }
  if (turn % 4 === 2) {
    const { url, seconds } = reviewClips[turn % reviewClips.length] ?? { url: '', seconds: 0 }
    return { mtype: 'voice', content: url, length: `00:${String(seconds).padStart(2, '0')}` }
  }
  if (turn % 4 === 3) return { mtype: 'img', content: photo(consultant ? 'sample' : 'room', `${sale.id}-${turn}`, { w: 960, h: 720 }), width: 960, height: 720 }
  // A card holds an id and no words, so it is answered before the search for words.
  if (mtype === 'card') return { content: '您看的这套我很熟，想先了解价格、户型，还是约时间看房？' }
  // The first match wins: a question about both price and layout gets the price.
  const answer = known.find(([word]) => word.test(content))?.[1] ?? adviserTalk[turn % adviserTalk.length] ?? ''
  return { content: typeof answer === 'string' ? answer : answer(otherId) }
}

const waiting = new Set<number>()

/** Somebody of the city reads what has come, and answers after some seconds: by text, card, voice and picture in turn. */
export function answerSoon(chatid: number, otherId: number, { speak, read }: { speak: (said: Said) => void; read: (chatid: number, userId: number) => void }) {
  // Several messages within the delay get one answer together.
  if (waiting.has(chatid)) return
  waiting.add(chatid)
  setTimeout(() => read(chatid, otherId), 1500)
  setTimeout(() => {
    // Released before anything can return or throw, or the chat would stay silent for good.
    waiting.delete(chatid)
    // Reads again, for what came after the first reading.
    read(chatid, otherId)
    const said = messagesOf(chatid)
    const question = said.find(({ userId }) => userId !== otherId)
    if (!question || city.conversations.must(chatid).blockedBy.length) return
    // Older messages don't count, so the first answer after a start is turn 0.
    const turn = said.filter(({ userId, time }) => userId === otherId && time > started).length
    const residentTalk = salesBy(otherId).length || rentsBy(otherId).length ? ownerTalk : customerTalk
    const answer =
      city.users.must(otherId).group === RESIDENT ? { content: residentTalk[turn % residentTalk.length] ?? '' } : adviserSays(otherId, question, turn)
    speak({ chatid, userId: otherId, ...answer })
  }, 3500)
}

/** Answers take turns from here on. */
const started = Date.now()
