/*
 * Shapes chats, followed projects and notices into the flat rows of a user's message lists. For a
 * chat, the other user and the viewer's note on them are looked up first, and the note then
 * decides which links and labels the row gets. A followed project is shaped in two steps, user
 * first and project second, so that the result of the first step can be mapped over projects.
 */
import { city } from '../city'
import type { Chat } from '../city/chats'
import { isAgent, levelOf, nameFor, noteOn } from '../city/customers'
import { noticesOf, type Notice } from '../city/notices'
import { saleStates, type Project } from '../city/projects'
import { ago, minute } from '../city/time'
import { professions } from '../city/users'
import { homeOf, link } from '../links'

/** A conversation in a user's list. Agents and consultants see their customers there, of whom agents have pages. */
export function chatItem(chat: Chat & { id: number }) {
  const other = city.users.must(chat.withId)
  const note = noteOn(chat.userId, chat.withId)
  // Three cases follow from these two values. An agent with a note gets the customer page in
  // customerHome and a level. Anyone else with a note gets both links empty. Without a note both
  // links lead to the other user's home.
  const agentNote = isAgent(chat.userId) ? note : undefined
  return {
    id: chat.id,
    cid: note?.id ?? 0,
    chatid: chat.chatid,
    userEdit: Boolean(note),
    headimg: other.headimg,
    headurl: note ? '' : homeOf(other),
    nickname: nameFor(chat.userId, other),
    customerHome: agentNote ? link.customer(agentNote) : note ? '' : homeOf(other),
    usertext: professions[other.group] ?? '',
    customerLevel: agentNote ? levelOf(agentNote) || '未分级' : '',
    phone_tags: note?.phone ? '已留电话' : '',
    lastDate: ago(chat.time),
    lastText: chat.text,
    url: link.conversation(chat.chatid, chat.projectId),
    unread: chat.unread,
  }
}

/** A project that a user follows, with its latest news. */
export const followedHouse = (userId: number) => (project: Project) => {
  // The first notice counts as the latest, so the order that noticesOf gives matters; unread ones
  // are counted over the whole list.
  const news = noticesOf(userId, 1, project.id)
  return {
    hid: project.id,
    thumb: project.thumb,
    hname: project.name,
    tag: saleStates[project.saleState],
    latestmsg: news[0]?.text ?? '还没有新动态，有了会第一时间通知您',
    msg_unread: news.filter(notice => !notice.read).length,
    url: `/pagesA/message/system?hid=${project.id}&hname=${project.name}`,
  }
}

export const noticeItem = ({ id, time, headimg, read, type, text, icon, remark, about, button, url }: Notice & { id: number }) => ({
  id,
  time: minute(time),
  headimg,
  isread: read,
  type,
  content: text,
  obj_icon: icon,
  remark,
  obj_type: about.kind,
  obj_title: about.title,
  obj_thumb: about.thumb,
  obj_btn: button,
  url,
})
