import { city } from '../../city'
import { noteOptions } from '../../city/chats'
import { done, Refusal, type Ask } from '../../script'

const anything = { name: '不限', value: 0, checked: false }
const options = (names: string[], chosen: number) => names.map((name, place) => ({ name, value: place + 1, checked: place + 1 === chosen }))

function noteOf(ask: Ask) {
  const note = city.customers.get(ask.number('cid'))
  if (note?.userId !== ask.member.id) throw new Refusal('该客户不存在')
  return note
}

/** What an agent or a consultant has noted about a customer. */
export function customerInfo(ask: Ask) {
  const { id, chatid, nickname, phone, yiyuan, jindu, units, area, price } = noteOf(ask)
  return {
    ...done(),
    cid: id,
    chatid,
    nickname,
    phone,
    yiyuanOption: options(noteOptions.yiyuan, yiyuan),
    jinduOption: options(noteOptions.jindu, jindu),
    unitsOption: [anything, ...options(noteOptions.units, units)],
    areaOption: [anything, ...options(noteOptions.area, area)],
    priceOption: [anything, ...options(noteOptions.price, price)],
  }
}

export function editCustomer(ask: Ask) {
  Object.assign(noteOf(ask), {
    nickname: ask.text('nickname'),
    phone: ask.text('phone'),
    yiyuan: ask.number('yiyuan'),
    jindu: ask.number('jindu'),
    units: ask.number('unitstype'),
    area: ask.number('areatype'),
    price: ask.number('pricetype'),
  })
  return done('保存成功')
}
