import { noteWords, stepsFor } from '../../city/customers'
import { done, refused, type Ask } from '../../script'
import { noteAsked, wheelOptions, wordOptions, writeNote } from '../../shared/customerNotes'

/** What an agent or a consultant has noted about a customer. Whoever was entrusted to them and hasn't written yet has to be received first. */
export function customerInfo(ask: Ask) {
  const { id, userId, chatid, nickname, phone, level, yiyuan, jindu, units, area, price, dealchannel, given } = noteAsked(ask)
  if (given && !given.received && !chatid) return refused('请先查看该客户')
  return {
    ...done(),
    id,
    cid: id,
    chatid,
    nickname,
    phone,
    levelOption: wordOptions(noteWords.level, level),
    yiyuanOption: wordOptions(noteWords.yiyuan, yiyuan),
    jinduOption: wordOptions(stepsFor(userId), jindu),
    unitsOption: wheelOptions(noteWords.units, units),
    areaOption: wheelOptions(noteWords.area, area),
    priceOption: wheelOptions(noteWords.price, price),
    jindu,
    dealchannel,
  }
}

export function editCustomer(ask: Ask) {
  writeNote(
    noteAsked(ask),
    ask,
    { nickname: 'nickname', phone: 'phone' },
    { level: 'level', yiyuan: 'yiyuan', jindu: 'jindu', units: 'unitstype', area: 'areatype', price: 'pricetype' },
  )
  return done('保存成功')
}
