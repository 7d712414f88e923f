import { city } from '../../city'
import { earn } from '../../city/activity'
import { estateOf } from '../../city/estates'
import { deals } from '../../city/deals'
import { layout } from '../../city/floorplans'
import { AGENT } from '../../city/users'
import { done, refused, type Ask } from '../../script'
import { cityPrices } from '../../shared/cityPrices'
import { addOnce } from '../../shared/sentBefore'
import { costOf } from './deals'

/** Shows a user the price of a deal, for points where that costs any. */
export function look_price(ask: Ask) {
  const { member } = ask
  const deal = deals.get(ask.number('id'))
  if (!deal) return refused('该成交记录不存在')
  const cost = costOf(estateOf(deal))
  if (!city.subscriptions.has(member.id, 'deal', deal.id)) {
    if (member.points < cost) return refused('积分不足，先去赚积分吧')
    if (cost) earn(member.id, -cost, '查看成交价')
    city.subscriptions.set(member.id, 'deal', deal.id)
  }
  return done('查看成功')
}

export const visit_save = () => done()

/** A deal that an agent tells of. Size and price stand on the pictures; until somebody has read them, the estate's own say what they may be. */
export function pub_save(ask: Ask) {
  const { member } = ask
  if (member.group !== AGENT) return refused('经纪人才可以发布')
  const estate = city.estates.get(ask.number('hid')) ?? city.estates.rows.find(({ name }) => name === ask.text('hname'))
  const photos = ask.photos('pics')
  const time = Date.parse(`${ask.text('deal_time')}-01T00:00:00+08:00`)
  if (!ask.text('loudong') || !photos.length || !time) return refused('成交信息不完整')
  if (!estate) return done('提交成功，小区核实后展示')
  const area = city.sales.rows.find(({ estateId }) => estateId === estate.id)?.area ?? 90
  const unitPrice = estate.price || cityPrices.used(estate.districtId).price
  addOnce(ask, deals, {
    estateId: estate.id, userId: member.id, building: ask.text('loudong').replace(/^\d+$/, '$&栋'), floor: '', decoration: '', layout: layout(area).text,
    area, price: Math.round(unitPrice * area / 10000), unitPrice, photos, time,
  })
  return done('上传成功，感谢您的分享')
}
