import { photo } from '../photo'
import { calledBy, consultantSteps, DEAL, followUps, isAgent, noteWords, notedWish, wishOf, type FollowUp, type Note } from './customers'
import { estateOf } from './estates'
import { plansOf, type Floorplan } from './floorplans'
import { floorText } from './homeFacts'
import type { Sale } from './listings'
import { consultantOf } from './people'
import { projects } from './projects'
import type { Random } from './random'
import { DAY } from './time'
import { isSeeker, users } from './users'

type Done = Pick<FollowUp, 'kind' | 'text'> & { pictures?: string[] }

/** What an agent may do for a customer at each step; the home is the one that they have talked about. */
const byAgent = (wish: string, home?: Sale): Done[][] => [
  [{ kind: '微聊', text: `想买${wish}，先发了${home ? estateOf(home).name : '三套房'}的实景和户型图` }, { kind: '电话', text: `聊了十分钟，想买${wish}，首付已经备好` }],
  [{ kind: '带看', text: `看了${home ? `${estateOf(home).name}这套${home.layout}` : '两套'}，喜欢采光，觉得厨房小了点` }, { kind: '带看', text: '看了三套，最满意第二套，想让父母也来看一次' }],
  [{ kind: '面谈', text: '客户出价低两万，业主答应考虑一晚' }, { kind: '电话', text: '业主愿意让一万五，约明天三方坐下来谈' }],
  [{ kind: '面谈', text: '合同签了，下周一去办网签' }],
]

/** The same with a consultant, who notes how far the customer has come, and which floor plan it is about. */
const byConsultant = (wish: string, id: number, plan?: Floorplan): Done[][] => [
  [`电话联系，想买${wish}，周末有空`, `加了微信，想买${wish}，已发户型图`].map(text => ({ text })),
  [{ text: '到售楼处看了样板间，喜欢客厅', pictures: [photo('sample', id), photo('sample', `${id}-1`)] }, { text: '带父母一起来看了沙盘和样板间' }],
  [{ text: `认购书已签${plan ? `，选了${plan.area}㎡的${plan.name}` : ''}，首付下周到账`, pictures: plan ? [plan.thumb] : [] }],
  [{ text: '已在别处买房，祝贺并保持联系' }, { text: '工作调动，暂时不买了' }],
].map((step, place) => step.map(done => ({ kind: consultantSteps[place] ?? '', ...done })))

const remarks = ['下班后才方便接电话', '预算还能再加十万，要看房子', '']
/** Of those who want to live there themselves. */
const ownRemarks = ['孩子明年上小学，学区优先', '老人同住，一定要有电梯']

/**
 * Notes what is learnt about a customer in the time since they met, and what was done for them. An agent goes by the home that
 * they have talked about, a consultant by a floor plan of the project.
 */
export function getToKnow(note: Note, { pick, int }: Random, home?: Sale) {
  const { id, userId, customerId, since } = note
  const user = users.must(customerId)
  const project = projects.get(consultantOf(userId)?.projectId ?? 0)
  const plans = plansOf(project?.id ?? 0)
  const plan = plans[isSeeker(customerId) ? 0 : customerId % plans.length]
  const wish = home ? { units: Math.min(home.rooms, 5), dist: home.districtId, size: home.area, price: home.unitPrice }
    : project && plan ? { units: plan.rooms, dist: project.districtId, size: plan.area, price: project.price } : wishOf(customerId)
  const { units, dist, size, price } = wish
  // Nobody buys on the second day, and the home that they talk about is still for sale.
  const jindu = int(1, Math.min(home ? 3 : 4, 1 + Math.floor((Date.now() - since) / DAY / 2)))
  const level = (isAgent(userId) ? [3, 2, 1, 1] : [2, 2, 1, 3])[jindu - 1] ?? 0
  const type = units > 3 ? '改善' : isSeeker(customerId) ? '首套' : pick(['首套', '换房', '投资'])
  const around = (value: number, share: number) => String(Math.round(value * share / 10) * 10)

  Object.assign(note, {
    ...notedWish(wish),
    level,
    yiyuan: level,
    jindu,
    phone: user.phone,
    name: calledBy(user),
    nickname: `${calledBy(user)}（${noteWords.units[units - 1]}）`,
  })
  Object.assign(note, isAgent(userId)
    ? {
        floor: home ? noteWords.floor.indexOf(floorText(home)) + 1 : 0,
        pricemin: around(size * price / 10000, 0.9),
        pricemax: around(size * price / 10000, 1.15),
        areamin: around(size, 0.9),
        areamax: around(size, 1.2),
        remark: pick(type === '投资' || units < 2 || isSeeker(customerId) ? remarks : [...remarks, ...ownRemarks]),
        type,
      }
    : { dealchannel: jindu === DEAL ? int(1, noteWords.dealchannel.length) : 0 })

  const wishText = `${noteWords.dist[dist - 1]}的${noteWords.units[units - 1]}`
  const steps = (isAgent(userId) ? byAgent(wishText, home) : byConsultant(wishText, id, plan)).slice(0, jindu)
  // Whoever has given up has bought nothing before.
  if (!isAgent(userId) && jindu > DEAL) steps.splice(DEAL - 1, 1)
  steps.forEach((step, place) => followUps.add({ noteId: id, time: since + (Date.now() - since) * place / steps.length, pictures: [], ...pick(step) }))
}

const calls: Done[] = [
  { kind: '电话', text: '问最近有没有新上的房源，答应周五前发过去' }, { kind: '微聊', text: '发了三套新房源，都在预算里' }, { kind: '微聊', text: '问贷款利率，发了最新的政策说明' },
  { kind: '电话', text: '出差中，下周回来再看房' }, { kind: '带看', text: '看了一套顶楼，担心夏天热' }, { kind: '微聊', text: '发了税费明细，客户说和家里人商量' },
  { kind: '电话', text: '家里老人也想来看，约下周日' }, { kind: '带看', text: '和父母一起看了两套，老人喜欢有院子的小区' }, { kind: '微聊', text: '整理了三套对比表发过去' },
  { kind: '电话', text: '想再等等价格，答应有降价马上通知' }, { kind: '微聊', text: '看中的那套降了三万，问还能不能谈' },
]

/** What an agent does for a customer of months, week by week. */
export const keepInTouch = ({ id, since }: Note) =>
  calls.forEach((call, week) => followUps.add({ noteId: id, time: since + (week * 7 + 3) * DAY, pictures: [], ...call }))
