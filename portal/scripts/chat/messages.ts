/*
 * Serves the messages of an open chat: pages of them, the marks for what was read, the block and
 * the proposed answers. Requests that name a chat go through asked, which finds the conversation
 * and the user's side of it or refuses. The paging relies on messagesOf giving the newest first
 * and on ids that grow with time.
 */
import { city } from '../../city'
import { messagesOf } from '../../city/conversations'
import { downPaymentText } from '../../city/money'
import { chatMessage } from '../../rows/chatMessages'
import { done, Refusal, refused, type Ask } from '../../script'
import { read, sidesOf } from '../../shared/conversation'

const PAGE = 20

/**
 * Throws instead of returning nothing, so callers can use both sides without a check of their own.
 */
function asked(ask: Ask, uid = ask.number('uid')) {
  const sides = sidesOf(ask.number('chatid'), uid)
  if (!sides) throw new Refusal('该聊天不存在')
  return sides
}

/** The latest messages, the oldest first. */
export function latestMsg(ask: Ask) {
  const { conversation, user } = asked(ask)
  const all = messagesOf(conversation.id)
  // Cuts the newest off the front, then turns the page round for display. The total counts all
  // messages, not just this page.
  return { total: all.length, data: all.slice(0, PAGE).reverse().map(message => chatMessage(message, user.id)) }
}

/** Those before the oldest one that the client has. */
export function hisList(ask: Ask) {
  const { conversation, user } = asked(ask)
  // With viewid 120 only ids up to 119 are left, so the message the client already has isn't sent
  // twice.
  const before = messagesOf(conversation.id).filter(({ id }) => id < ask.number('viewid'))
  return before.slice(0, PAGE).reverse().map(message => chatMessage(message, user.id))
}

/** What a client has shown and couldn't report on its line. */
export function readChats(ask: Ask) {
  const { conversation, user } = asked(ask)
  const ids = new Set(ask.numbers('readids'))
  read(conversation.id, user.id, id => ids.has(id))
  return done()
}

export function saveSetBlack(ask: Ask) {
  // The member is passed here because the block must be stored under whoever is logged in, not
  // under the uid field that asked reads by default.
  const { conversation, user } = asked(ask, ask.member.id)
  // Keeps each user in the list at most once.
  if (conversation.blockedBy.includes(user.id)) return refused('您已拉黑对方')
  conversation.blockedBy.push(user.id)
  return done('拉黑成功')
}

/**
 * The first row that matches wins, so the order matters: "周末看房多少钱" gets the answers about price,
 * not those about a visit.
 */
const suggestions: [RegExp, string[]][] = [
  [/价|多少钱|首付|月供|优惠/, ['价格还有商量的空间，您的预算大概是多少？', `首套首付最低${downPaymentText}，我按您的情况算一份明细给您。`, '本周有限时优惠，周末到访还能再申请折扣。']],
  [/看房|见|周末|周六|周日|过去|几点/, ['好的，我提前到，给您留好停车位。', '没问题，需要我把路线发给您吗？', '带上身份证，现场可以办理到访登记。']],
  [/学|户型|面积|采光|楼层/, ['这个户型南北通透，我发您实景照片。', '目前中高楼层还有三套，您更看重采光还是总价？', '学区以当年公布为准，我把往年划片整理给您。']],
]

/** Answers that fit a customer's message; there are none for a message that asks nothing. */
export function replyPropose(ask: Ask) {
  const { id } = ask.member
  const message = city.messages.get(ask.number('content_id'))
  if (!message || !sidesOf(message.chatid, id)) throw new Refusal('该消息不存在')
  const { content } = message
  const known = suggestions.find(([word]) => word.test(content))?.[1]
  // Without a known word the length decides: "好的" has two characters and gets no proposals, three
  // or more get the general ones.
  return { ...done(), reply_propose: known ?? (content.length < 3 ? [] : ['好的，我先帮您确认一下，稍后回复您。', '您方便留个电话吗？我给您详细介绍。', '这个问题我整理好资料发给您。']) }
}
