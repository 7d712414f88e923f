/*
 * Keeps and shows a user's conversations with the house-hunting assistant. Exchanges, each one
 * question with its answer, are stored flat; talksOf gathers them into talks for one user and one
 * mode. A finished exchange comes in through saveChat, and the history reads page through those
 * talks. Deleting works on whole talks, named by the id of their first exchange.
 */
import { city } from '../city'
import { day, isToday, minute, second } from '../city/time'
import { done, refused, script, type Ask } from '../script'
import { modeOf, samples, samplesAbout } from '../shared/assistant'
import { recommended } from '../shared/assistant/stream'
import { exchanges, talksOf } from '../shared/assistant/talks'
import { addOnce } from '../shared/sentBefore'

const talksFor = (ask: Ask) => talksOf(ask.number('uid'), modeOf(ask.text('type')))
/**
 * getDay gives 0 for Sunday, so the characters begin with 日; 3 picks 三.
 */
const week = (time: number) => `星期${'日一二三四五六'[new Date(time).getDay()]}`

/** A page of conversations, sorted by day. */
function chat_his(ask: Ask) {
  // A talk is reduced to its ends: the first exchange gives the title and id, the last one the
  // time. With a single exchange both are the same.
  const { list, ...pages } = ask.page(talksFor(ask), ([first, ...rest]) => ({ first, last: rest.at(-1) ?? first }), 12)
  const days: { days: string; week: string; conversation: object[] }[] = []
  for (const { first, last } of list) {
    if (!first || !last) continue
    const name = isToday(last.time) ? '今天' : day(last.time)
    // Only the latest group is compared, so talks must arrive ordered by their last time, or a day
    // would appear twice.
    if (days.at(-1)?.days !== name) days.push({ days: name, week: week(last.time), conversation: [] })
    days.at(-1)?.conversation.push({ id: first.id, conversation_id: first.talk, ask_text: first.question, ctime: minute(last.time).slice(-5) })
  }
  return { ...pages, list: days }
}

function chat_his_data(ask: Ask) {
  // An unknown conversation gives an empty page, not a refusal.
  const talk = talksFor(ask).find(([first]) => first?.talk === ask.text('conversation_id')) ?? []
  // Paging counts exchanges, four to a page, and each becomes two messages. A question is thus
  // never parted from its answer.
  const { list, ...pages } = ask.page(talk, ({ userId, request, time, question, answer, homes }) => {
    const both = { session_id: `user_${userId}`, request_id: request, pubtime: second(time), is_final: true }
    return [{ ...both, type: 'is_self', content: question }, { ...both, type: 'is_bot', nickname: '智能找房助手', content: answer, recomend_data: homes }]
  }, 4)
  return { ...pages, list: list.flat() }
}

export default script({
  read: {
    info(ask) {
      const mode = modeOf(ask.text('type'))
      // Only in new_house mode can hid name a project; otherwise the tips stay general.
      const project = mode === 'new_house' ? city.projects.get(ask.number('hid')) : undefined
      return {
        ask_tips: project ? `想了解${project.name}的什么？` : `说说预算、区域和户型，我来帮您${mode === 'new_house' ? '选新房' : '找二手房'}。`,
        ask_list: project ? samplesAbout(project.name) : samples[mode],
        chat_total: talksFor(ask).length,
      }
    },
    chat_his,
    chat_his_data,
  },
  write: {
    saveChat(ask) {
      // Without a conversation id the exchange opens a talk named after its own request. The same
      // request id looks up the homes recommended for it.
      const request = ask.text('request_id')
      addOnce(ask, exchanges, {
        userId: ask.member.id,
        mode: modeOf(ask.text('type')),
        talk: ask.text('conversation_id') || request,
        request,
        question: ask.text('ask_text'),
        answer: ask.text('content'),
        homes: recommended.get(request) ?? [],
        time: Date.now(),
      })
      return { ...done(), chat_total: talksFor(ask).length }
    },
    delChatHis(ask) {
      const ids = ask.numbers('ids')
      // The ids are matched against first exchanges, as chat_his hands them out; all exchanges of
      // a matching talk are then removed.
      const talks = talksOf(ask.member.id, modeOf(ask.text('type'))).filter(([first]) => first && ids.includes(first.id))
      if (!talks.length) return refused('请选择要删除的会话')
      talks.flat().forEach(({ id }) => exchanges.remove(id))
      return done('删除成功', { chat_total: talksFor(ask).length })
    },
  },
})
