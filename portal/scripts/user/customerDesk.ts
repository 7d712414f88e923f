/*
 * Serves a consultant's desk: the tabs with their badges, the lists of customers who chatted or
 * were entrusted, and the follow-ups on the latter. Both lists run through customersOf, which
 * picks the notes by kind, filters them and adds the badge, while each caller supplies only the
 * shape of a row. Receiving a customer and adding a follow-up change the shared notes, and the
 * next list shows the result.
 */
import { city } from '../../city'
import { openFor } from '../../city/customerPool'
import { consultantSteps, followUps, followUpsOf, isNew, masked, nameFor, noteWords, wishWords, type Note } from '../../city/customers'
import { day } from '../../city/time'
import { link } from '../../links'
import { done, refused, type Ask } from '../../script'
import { isSought, noteAsked, wantedNotes, wordOptions } from '../../shared/customerNotes'
import { addOnce } from '../../shared/sentBefore'

/** When a consultant got a customer. */
const since = (note: Note) => note.given?.time ?? note.since

/** A consultant's customers: those who have talked to them, the latest word first, and those who were entrusted to them. */
const kinds = {
  // A chat without a note of this consultant is dropped, since flatMap adds nothing for an empty
  // array.
  chat: (userId: number) => city.chats.where(chat => chat.userId === userId).sort((a, b) => b.time - a.time)
    .flatMap(({ chatid }) => city.customers.rows.find(note => note.userId === userId && note.chatid === chatid) ?? []),
  assign: (userId: number) => city.customers.where(note => note.userId === userId && Boolean(note.given)).sort((a, b) => since(b) - since(a)),
}

/** Whoever has written and was entrusted as well waits once, among the latter. */
const waiting = (kind: keyof typeof kinds) => (userId: number) =>
  kinds[kind](userId).filter(note => isNew(note) && Boolean(note.given) === (kind === 'assign')).length

const tabs = [
  { name: '微聊客户', value: 'chat', waiting: waiting('chat') },
  { name: '分配客户', value: 'assign', waiting: waiting('assign') },
  { name: '抢客池', value: 'store', waiting: openFor },
]

/** How long a result may be, and how many pictures go with it. */
const limits = { text: 100, pictures: 4 }
const hint = `请输入跟踪结果,最多${limits.text}个字`

export function customerBase(ask: Ask) {
  const id = ask.number('uid')
  // An unknown or missing stype falls back to the first tab, the chats.
  const wanted = tabs.find(({ value }) => value === ask.text('stype')) ?? tabs[0]
  return {
    ...done(),
    tabList: tabs.map(tab => ({ name: tab.name, value: tab.value, checked: tab === wanted, badge: tab.waiting(id) })),
    optionData1: wordOptions(noteWords.level),
    optionData2: wordOptions(consultantSteps),
    optionData3: wordOptions(noteWords.units),
    optionData4: wordOptions(noteWords.area),
    optionData5: wordOptions(noteWords.price),
    optionData6: wordOptions(noteWords.dealchannel),
    assignStoreDesc: '客户留下需求后48小时内有效，先抢到的顾问负责跟进',
    follow_content_number: limits.text,
    follow_content_place: hint,
    follow_max_pic: limits.pictures,
  }
}

const nameOf = ({ userId, customerId }: Note) => nameFor(userId, city.users.must(customerId))

/** One of the two kinds as far as it is asked for. */
function customersOf(ask: Ask, kind: keyof typeof kinds, row: (note: Note) => object) {
  const id = ask.number('uid')
  const wanted = wantedNotes(ask, { level: 'level', jindu: 'jindu', units: 'units', area: 'areas', price: 'prices' })
  // The dates are compared as text, which works while days are written year first. Without an end
  // date "9999" stands in, which sorts after them.
  const [from, to] = [ask.text('start_date'), ask.text('end_date', '9999')]
  const all = kinds[kind](id)
  const found = all.filter(note => wanted(note) && day(since(note)) >= from && day(since(note)) <= to)
    .filter(note => isSought(ask, [nameOf(note), city.users.must(note.customerId).nickname, note.phone]))
  // The badge is counted over all customers of the kind, not over those found, so searching
  // doesn't change it.
  return { ...ask.page(found, row), tab_badge: waiting(kind)(id) }
}

/**
 * Level and step count from 1, with 0 for not set: step 3 reads consultantSteps[2], and 0 reads
 * index -1, which gives an empty text.
 */
const noted = (note: Note) => ({
  levelText: noteWords.level[note.level - 1] ?? '',
  jinduText: consultantSteps[note.jindu - 1] ?? '',
  needText: wishWords(note),
})

/**
 * Notes of this kind were found by their chat, so each has a conversation to link to.
 */
export const chatCustomer = (ask: Ask) => customersOf(ask, 'chat', note => ({
  cid: note.id,
  headimg: city.users.must(note.customerId).headimg,
  nickname: nameOf(note),
  create_time: day(since(note)),
  phone: note.phone,
  url: link.conversation(note.chatid, city.conversations.must(note.chatid).projectId),
  ...noted(note),
}))

export const assignCustomer = (ask: Ask) => customersOf(ask, 'assign', note => {
  const { id, phone, given } = note
  const row = { id, nickname: nameOf(note), create_time: day(since(note)) }
  // Until the consultant receives the customer, only the masked number goes out, in phone_0.
  // Afterwards the full one goes out in phone_1, with the source and the link to the follow-ups.
  if (!given?.received) return { ...row, receive_status: 0, phone_0: masked(phone), tiptext: '请尽快联系' }
  return { ...row, receive_status: 1, phone_1: phone, sources: given.source, follow_url: `/pagesG/my/zygw_follow?id=${id}`, ...noted(note) }
})

/** An entrusted customer, whose number the consultant gets to see. */
export function assignCustomerReceived(ask: Ask) {
  const { given } = noteAsked(ask, 'id')
  if (!given) return refused('该客户不存在')
  // This mark alone makes assignCustomer show the full number from now on.
  given.received = true
  return done('领取成功')
}

export function assignCustomerFollow(ask: Ask) {
  const { id } = noteAsked(ask, 'id')
  return {
    ...ask.page(followUpsOf(id), ({ time, kind, text, pictures }) => ({ follow_time: day(time), tag: kind, follow_content: text, imgs: pictures })),
    jinduOption: wordOptions(consultantSteps),
    dealChannelOption: wordOptions(noteWords.dealchannel),
    content_text: hint,
    content_number: limits.text,
    max_pic: limits.pictures,
  }
}

export function assignCustomerFollowAdd(ask: Ask) {
  const note = noteAsked(ask, 'id')
  // A date without a zone is read in the server's own time; an empty or malformed one becomes NaN.
  const [jindu, text, time] = [ask.number('jindu'), ask.text('content'), new Date(`${ask.text('time')}T00:00`).getTime()]
  const kind = consultantSteps[jindu - 1]
  // A missing step is 0, which reads index -1 and is refused here along with numbers past the end.
  if (!kind) return refused('请选择跟踪进度')
  if (!text || text.length > limits.text) return refused(`跟踪结果不能为空且最多${limits.text}个字`)
  // Written as a negation on purpose of NaN: every comparison with it is false, so a bad date is
  // refused together with a future one. Turned into time > Date.now(), it would let the bad date
  // pass.
  if (!(time <= Date.now())) return refused('请选择跟踪时间')
  // Pictures beyond the fourth are dropped without a word, while a text that is too long was
  // refused above.
  addOnce(ask, followUps, { noteId: note.id, time, kind, text, pictures: ask.list('imgurls').slice(0, limits.pictures) })
  // The note carries the latest step itself, because the lists filter and label by it without
  // looking at the follow-ups.
  Object.assign(note, { jindu, dealchannel: ask.number('dealchannel') })
  return done('添加成功')
}
