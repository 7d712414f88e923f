/*
 * Lets agents work with their notes on customers: search and sort them, read or change one, record
 * follow-ups and delete. The list is narrowed to the `uid` sent, while the calls about a single
 * customer get their note from `noteAsked`. Choices such as level or step are kept as numbers
 * counted from 1 and become words only in the reply. Reordering a list of words would therefore
 * change what existing notes say.
 */
import { city } from '../city'
import { homeIn } from '../city/chats'
import { agentLevels, agentSteps, followUps, followUpsOf, followWays, levelOf, nameFor, noteWords, type Note } from '../city/customers'
import { ago, day, minute } from '../city/time'
import { link } from '../links'
import { photo } from '../photo'
import { done, refused, script, type Ask } from '../script'
import { isSought, noteAsked, wantedNotes, wheelOptions, wordOptions, writeNote } from '../shared/customerNotes'
import { addOnce } from '../shared/sentBefore'

/** In which order customers can be listed, each as what comes first. */
const orders: [name: string, by: (note: Note) => number][] = [
  ['最近联系', ({ userId, chatid }) => lastWord(userId, chatid)],
  ['最近跟进', ({ id }) => followUpsOf(id)[0]?.time ?? 0],
  ['等级从高到低', ({ level }) => -(level || 99)],
  ['预算从高到低', ({ pricemax }) => Number(pricemax)],
]

/**
 * `orders` above may name this constant before it is set, because its functions run only once a
 * list is sorted. Without a chat the result is 0, which puts the customer last in that order.
 */
const lastWord = (userId: number, chatid: number) => city.chats.rows.find(chat => chat.userId === userId && chat.chatid === chatid)?.time ?? 0

const chatCustomerBase = () => ({
  ...done(),
  optionData1: wordOptions(agentLevels),
  optionData2: wordOptions(agentSteps),
  optionData3: wordOptions(noteWords.yiyuan),
  optionData4: wordOptions(noteWords.units),
  optionData5: wordOptions(noteWords.floor),
  optionData6: wordOptions(orders.map(([name]) => name)),
})

/** A range in words: "200-250万", "200万以上"; '' where nothing is known. */
function range(min: string, max: string, unit = '') {
  // The Set folds equal ends into one and the filter drops empty ones. With 万 as unit, 200 and 200
  // give 200万, an empty start and 200 give 200万以下, and 200 with an empty end gives 200万以上. If both
  // are empty, the empty text is returned without a unit.
  const ends = [...new Set([min, max])].filter(Boolean).join('-')
  return ends && ends + unit + (!min ? '以下' : !max ? '以上' : '')
}

/** Whether two ranges meet; what is left open has no end. */
const meets = (min: string, max: string, from: number, to: number) =>
  (!from && !to) || (Boolean(min || max) && Number(max || Infinity) >= from && Number(min) <= (to || Infinity))

const nameOf = ({ name, userId, customerId }: Note) => name || nameFor(userId, city.users.must(customerId))
const words = ({ jindu, yiyuan }: Note) => ({ jinduname: agentSteps[jindu - 1] ?? '', yiyuanname: noteWords.yiyuan[yiyuan - 1] ?? '' })

function chatCustomer(ask: Ask) {
  // The keys are fields of the note and the values the fields of the request.
  const wanted = wantedNotes(ask, { level: 'level', jindu: 'jindu', yiyuan: 'yiyuan', units: 'units', floor: 'floor' })
  // A bound of 0 is open. Asked for 100 to 0, a note of 80 to 120 matches because 120 reaches 100.
  // With 0 and 0 every note passes, but as soon as one bound is set, a note without a range of its
  // own no longer does.
  const [budget, size] = [[ask.number('pricemin'), ask.number('pricemax')], [ask.number('areamin'), ask.number('areamax')]] as const
  // `order` counts from 1. If none or an unknown one is asked for, the notes go by `since`, the
  // latest first.
  const [, by] = orders[ask.number('order') - 1] ?? ['', ({ since }: Note) => since]
  // The search also looks at the name that the list shows, so a customer for whom no name was
  // stored can still be found by it.
  const found = city.customers
    .where(
      note => note.userId === ask.number('uid') && wanted(note) && meets(note.pricemin, note.pricemax, ...budget) && meets(note.areamin, note.areamax, ...size),
    )
    .filter(note => isSought(ask, [nameOf(note), note.nickname, note.phone, note.remark]))
  // The larger value comes first in each order, which is why levels are negated: level 1 gives -1
  // and stands before level 3 with -3, while a missing level gives -99 and goes to the end.
  return ask.page(
    found.sort((a, b) => by(b) - by(a)),
    note => ({
      id: note.id,
      cid: note.id,
      chatid: note.chatid,
      create_time: minute(note.since),
      levelname: levelOf(note),
      nickname: nameOf(note),
      customertype: note.type,
      ...words(note),
      needtext: [
        noteWords.dist[note.dist - 1],
        noteWords.units[note.units - 1],
        range(note.areamin, note.areamax, '㎡'),
        range(note.pricemin, note.pricemax, '万'),
      ]
        .filter(Boolean)
        .join(' '),
      remark: note.remark,
      phone: note.phone,
      homeurl: link.customer(note),
      chaturl: link.conversation(note.chatid),
    }),
  )
}

function chatCustomerHome(ask: Ask) {
  const note = noteAsked(ask)
  const { id, chatid, customerId, level, floor, dist, units, remark, phone } = note
  // May be missing. The picture is then chosen by the id of the note, and title and link of the
  // home stay empty, so the page can still be shown.
  const home = homeIn(chatid)
  const time = lastWord(note.userId, chatid)
  // 0 means that no chat was found; `activing` is then left empty instead of telling a time
  // counted from 1970.
  return {
    ...done(),
    cid: id,
    chatid,
    bgimg: photo('estate', home?.estateId ?? id, { w: 750, h: 420 }),
    headimg: city.users.must(customerId).headimg,
    nickname: nameOf(note),
    levelname: levelOf({ level }),
    customertype: note.type,
    ...words(note),
    pricename: range(note.pricemin, note.pricemax),
    areaname: range(note.areamin, note.areamax),
    unitsname: noteWords.units[units - 1] ?? '',
    phone,
    floorname: noteWords.floor[floor - 1] ?? '',
    distname: noteWords.dist[dist - 1] ?? '',
    activing: time ? ago(time) : '',
    remark,
    fromused: home?.title ?? '',
    fromurl: home ? link.sale(home.id) : '',
    followbtn: '写跟进',
    followurl: `/pagesG/my/esf_customer_follow?cid=${id}&chatid=${chatid}`,
    chatbtn: '微聊',
    chaturl: link.conversation(chatid),
  }
}

const chatCustomerFollowList = (ask: Ask) =>
  ask.page(followUpsOf(noteAsked(ask).id), ({ time, kind, text }) => ({ follow_time: day(time), typename: kind, follow_content: text }))

/** The whole record, to be changed. */
function chatCustomerInfo(ask: Ask) {
  const { id, name, phone, level, invalid, jindu, yiyuan, units, floor, dist, pricemin, pricemax, areamin, areamax, remark } = noteAsked(ask)
  // The last of the agentLevels is flagged as invalid, because values count from 1 and its value
  // equals the length. A level appended behind it would take over the flag.
  return {
    ...done(),
    id,
    cid: id,
    nickname: name,
    phone,
    levelOption: wordOptions(agentLevels, level).map(option => ({ ...option, invalid: option.value === agentLevels.length })),
    invalidOption: wordOptions(noteWords.invalid, invalid),
    invalidtext: noteWords.invalid[invalid - 1] ?? '',
    jinduOption: wordOptions(agentSteps, jindu),
    yiyuanOption: wordOptions(noteWords.yiyuan, yiyuan),
    unitsOption: wheelOptions(noteWords.units, units),
    floorOption: wheelOptions(noteWords.floor, floor),
    distOption: wheelOptions(noteWords.dist, dist),
    pricemin,
    pricemax,
    areamin,
    areamax,
    remark,
  }
}

function chatCustomerInfoSave(ask: Ask) {
  // Each key is a field of the note and each value the field of the form that fills it: what is
  // typed as `nickname` lands in `name`. The choices below work the same way, with `units` filled
  // from `unitstype`, so renaming a field of the form means changing it here.
  const texts = { name: 'nickname', phone: 'phone', pricemin: 'pricemin', pricemax: 'pricemax', areamin: 'areamin', areamax: 'areamax', remark: 'remark' }
  writeNote(noteAsked(ask), ask, texts, {
    level: 'level',
    invalid: 'invalid',
    jindu: 'jindu',
    yiyuan: 'yiyuan',
    units: 'unitstype',
    floor: 'floortype',
    dist: 'disttype',
  })
  return done('保存成功')
}

function chatCustomerFollowInfo(ask: Ask) {
  // Nothing of the note is used in the reply. The call remains because it ties the request to a
  // note, as in the other calls about one customer.
  noteAsked(ask)
  return { ...done(), followType: wordOptions(followWays) }
}

function chatCustomerFollowSave(ask: Ask) {
  const { id } = noteAsked(ask)
  // With the time added, the date is read as midnight in local time; a date alone would be read as
  // UTC and could fall on another day.
  const [kind, text, time] = [followWays[ask.number('follow_type') - 1], ask.text('follow_content'), new Date(`${ask.text('follow_time')}T00:00`).getTime()]
  // The comparison is negated on purpose of NaN: an unreadable date makes every comparison false,
  // so `time > Date.now()` would let it through. Days to come are refused as well, while today
  // passes, since its midnight is already over.
  if (!kind || !text.trim() || !(time <= Date.now())) return refused('请把跟进记录填写完整')
  addOnce(ask, followUps, { noteId: id, time, kind, text, pictures: [] })
  return done('提交成功')
}

function chatCustomerRemarkSave(ask: Ask) {
  noteAsked(ask).remark = ask.text('remark')
  return done('保存成功')
}

function chatCustomerDel(ask: Ask) {
  // The id of the note is read from the field `id` here, where the other calls rely on the default
  // of noteAsked.
  city.customers.remove(noteAsked(ask, 'id').id)
  return done('删除成功')
}

export default script({
  read: { chatCustomerBase, chatCustomer, chatCustomerHome, chatCustomerFollowList, chatCustomerInfo, chatCustomerFollowInfo },
  write: { chatCustomerInfoSave, chatCustomerFollowSave, chatCustomerRemarkSave, chatCustomerDel },
})
