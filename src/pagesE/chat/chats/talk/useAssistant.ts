import { chatMessage, receiver, type ChatMessage } from './records'

/** Seconds between two answers. */
const PAUSE = 3

const answered = { code: -1, data: chatMessage }

/** The assistant answers in the place of an agent or a consultant who is away and wants that. One who doesn't get an answer gets none later. */
export function useAssistant(chatid: () => number, onAnswer: (answer: ChatMessage) => void) {
  const { after } = usePageTimers()
  let asking = false
  let asked = -Infinity

  return async (message: ChatMessage) => {
    const to = fill(receiver, message)
    const mayAnswer = to.toUserAgentReply === 1 && to.toUserOnline === 0 && (to.toUserGroup === AGENT || to.toUserGroup === CONSULTANT)
    if (!mayAnswer || asking || Math.floor((Date.now() - asked) / 1000) < PAUSE) return
    asking = true
    asked = Date.now()
    const { card } = message
    const reply = await ask('/ai_chat_agent.php', {
      act: 'chat',
      uid: undefined,
      chatid: chatid(),
      user_group: to.toUserGroup,
      hid: to.toUserHid,
      cid: to.toCid,
      cuid: to.toUid,
      cutype: to.toUtype,
      user_query: message.contents,
      used_id: card?.type === 'usedhouse' ? card.id : undefined,
    }, answered, fromAi)
    if (reply?.code === 0 && reply.data.id) onAnswer(reply.data)
    after(500, () => (asking = false))
  }
}
