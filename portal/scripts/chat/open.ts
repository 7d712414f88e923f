/*
 * Opens a chat for one of its sides, either a known one by its number or one that is found or
 * begun between two users. Both ways end in opened, which puts together what the viewer's page
 * needs: the kind of chat, a card of the other side and ready sentences to send. When no receiver
 * is named, onDuty picks one before the conversation is made.
 */
import { city } from '../../city'
import { conversationOf, type Conversation } from '../../city/conversations'
import { nameFor } from '../../city/customers'
import { agentOf, companyOf, consultantOf, consultantsOf } from '../../city/people'
import { plansOf } from '../../city/floorplans'
import { homeOf } from '../../links'
import { done, Refusal, type Ask } from '../../script'
import { sidesOf } from '../../shared/conversation'
import { phrasesOf } from '../../city/quickPhrases'
import { AGENT, CONSULTANT, RESIDENT, type User, type UserGroup } from '../../city/users'

/**
 * Keyed by the group of the person being asked. A resident who writes to any other group gets an
 * empty list.
 */
const questions: Partial<Record<UserGroup, string[]>> = {
  [AGENT]: ['这套房还在吗？', '最低多少钱能谈？', '什么时候方便看房？', '税费大概多少？', '学区名额占用了吗？'],
  [CONSULTANT]: ['现在有什么优惠？', '主力户型是哪几个？', '什么时候交房？', '首付最低多少？', '周边学校怎么划片？'],
}

/** The other side, as the chat shows it. */
function contact(user: User, { blockedBy }: Conversation, viewerId: number) {
  const { id, group, phone } = user
  const consultant = consultantOf(id)
  const agent = agentOf(id)
  // Only a consultant is tied to a project, so for others the film count is 0 and its link stays
  // empty.
  const videos = consultant ? city.videos.where(({ projectId }) => projectId === consultant.projectId) : []
  const adviser = consultant ?? agent
  // The response figures come from the user id alone, so they stay the same from one request to
  // the next: id 47 gives 80 + 7 = 87 and a wait of 1 + 2 = 3 minutes. Advisers with under two
  // years, and users who are no advisers, show "暂无".
  return {
    uid: id,
    nickname: nameFor(viewerId, user),
    user_group: group,
    url: adviser ? homeOf({ id, group }) : '',
    phone,
    cid: consultant?.id ?? agent?.id ?? 0,
    hid: consultant?.projectId ?? 0,
    company_name: companyOf(id),
    hname: consultant ? city.projects.must(consultant.projectId).name : '',
    chatCount: consultant?.served ?? agent?.deals ?? 0,
    audioUnitsCount: consultant ? plansOf(consultant.projectId).filter(({ audio }) => audio).length : 0,
    houseVideo: { total: videos.length, url: videos.length ? `/pagesB/index/house_video?hid=${consultant?.projectId}` : '' },
    response: !adviser || adviser.years < 2
      ? { response: 0, wait: { type: 'text', value: '暂无', fix: '' } }
      : { response: 80 + id % 20, wait: { type: 'num', value: 1 + id % 9, fix: '分钟' } },
    is_black: blockedBy.includes(viewerId),
  }
}

/** A conversation as one of its sides opens it. */
function opened(chatid: number, viewerId: number) {
  const sides = sidesOf(chatid, viewerId)
  if (!sides) throw new Refusal('该聊天不存在')
  const { conversation, user, other } = sides
  // The viewer who began the chat gets utype 1, the other side 2. A projectId of 0 makes it an
  // ordinary chat with ctype 1. Residents are offered questions that suit the other side,
  // everybody else their own phrases.
  return {
    chatid,
    cid: chatid,
    hisid: chatid,
    utype: conversation.askerId === viewerId ? 1 : 2,
    ctype: conversation.projectId ? 2 : 1,
    user_group: user.group,
    hid: conversation.projectId,
    contact: contact(other, conversation, viewerId),
    commonUseList: user.group === RESIDENT ? questions[other.group] ?? [] : phrasesOf(viewerId).map(({ content }) => content),
  }
}

/** Whoever is on duty: for a project one of its consultants, else an agent. With `before` it is somebody new. */
function onDuty(ask: Ask, userId: number) {
  const team = consultantsOf(ask.number('hid'))
  // A project without consultants falls back to all agents. The user is taken out so that an
  // adviser isn't put through to himself.
  const candidates = (team.length ? team : city.agents.rows).map(adviser => adviser.userId).filter(id => id !== userId)
  // Counts only conversations that this user began, not those begun by the adviser.
  const isKnown = (id: number) => city.conversations.rows.some(({ askerId, otherId }) => askerId === userId && otherId === id)
  // With candidates 4 and 9 and an earlier chat with 4, people_service gives 9. Once both are
  // known it gives 4 again, as does any other ftype. Without candidates the result is 0.
  return (ask.text('ftype') === 'people_service' && candidates.find(id => !isKnown(id))) || candidates[0] || 0
}

/** Finds or begins a conversation. */
export function startChat(ask: Ask) {
  const user = city.users.get(ask.number('startuid'))
  if (!user) throw new Refusal('请先登录')
  // A receiveuid of 0 counts as not given and leaves the choice to onDuty.
  const other = city.users.get(ask.number('receiveuid') || onDuty(ask, user.id))
  if (!other || other.id === user.id) return { status: 'forbid', message: '对方暂时无法聊天' }
  // The receiver's project comes first, then the asker's own if the asker is a consultant; 0 means
  // that the chat is about no project.
  const projectId = consultantOf(other.id)?.projectId ?? consultantOf(user.id)?.projectId ?? 0
  return done('操作成功', { data: opened(conversationOf(user.id, other.id, projectId).id, user.id) })
}

export const resumeChat = (ask: Ask) => ({ ...opened(ask.number('chatid'), ask.number('uid')), alert_tips: '' })
