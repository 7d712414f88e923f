/*
 * Makes a valuation and answers with its id, under which the result is read later. The checks run
 * from the estate and area to the phone code, and only then is a row added.
 */
import { city } from '../../city'
import { valuations } from '../../city/valuations'
import { checkCode, isProven, prove } from '../../server/codes'
import { done, refused, type Ask } from '../../script'
import { madeBy, sentBefore } from '../../shared/sentBefore'

/** Values a home by what its estate costs, its decoration and where it lies in the building. */
export function gujia(ask: Ask) {
  const estate = city.estates.get(ask.number('hid')) ?? city.estates.rows.find(({ name }) => name === ask.text('hname'))
  // An estate that is known but has no price gets other words than one that was not found.
  if (!estate?.price) return refused(estate ? '暂时没有该小区的行情' : '请从列表中选择小区')
  const area = ask.number('area')
  if (!(area >= 5 && area <= 2000)) return refused('请填写正确的建筑面积')
  // Comes before the code check, so a repeated request gets its first valuation back without
  // proving anything again.
  const before = sentBefore(ask, valuations.rows)
  if (before) return done('估价成功', { id: before.id })
  const [phone, code] = [ask.text('phone'), ask.text('code')]
  const proof = `gujia ${phone} ${code}`
  if (!isProven(proof) && !checkCode(phone, 'gujia', code)) return refused('验证码错误或已失效')
  // Whoever goes back to correct the form still has the same code.
  prove(proof)
  // Without a face the text is -1, since 0 is a real choice, the first in the list.
  const facing = [0, 1, 2, 3].includes(Number(ask.text('face', '-1'))) ? 1.02 : 1
  const decoration = [1, 0.96, 1, 1.04, 1.08][ask.number('pdesc')] ?? 1
  const [floor, floors] = [ask.number('floor'), ask.number('total_floor')]
  // Applies to the bottom and top floors; an unknown floor (0) changes nothing. At 20000, with
  // face 0, pdesc 3 and floor 1, the unit price is 20000 × 1.02 × 1.04 × 0.97, rounded to 20580.
  const height = floor && (floor === 1 || floor === floors) ? 0.97 : 1
  // "3|2|1|0" becomes 3室2厅1卫0阳台; missing or unreadable parts count as 0.
  const counts = ask.text('units').split('|').map(Number)
  const { id } = madeBy(ask, valuations.add({
    estateId: estate.id,
    rooms: ask.number('units_num', 1),
    layout: ['室', '厅', '卫', '阳台'].map((name, index) => `${counts[index] || 0}${name}`).join(''),
    area,
    unitPrice: Math.round(estate.price * facing * decoration * height),
  }))
  return done('估价成功', { id })
}
