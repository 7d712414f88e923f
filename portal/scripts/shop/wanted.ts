/*
 * Offers the choices for somebody who looks for a shop and keeps what they send as a lead.
 * `saveWanted` takes the word that opens its success message and returns the handler.
 */
import { shopWords } from '../../city/shops'
import { done, refused, type Ask } from '../../script'
import { keepLead } from '../../shared/lead'
import { districts } from './form'

/** What somebody can look for. The plates of the first district show first. */
export const wantedBase = () => ({
  districtItem: districts().map(({ name, value, childItem }, index) => ({
    name, value, checked: !index,
    childItem: childItem.map(plate => ({ ...plate, checked: false, parentname: name, parentvalue: value })),
  })),
  operateTypeItem: shopWords.trade.map((name, index) => ({ name, value: index + 1, checked: false })),
})

export const saveWanted = (what: string) => (ask: Ask) => {
  const { id } = ask.member
  // Comes before `keepLead`, so a form without an area stores nothing.
  if (!ask.list('plate').length) return refused('请选择意向区域')
  // No particular shop is meant, so the member's own id serves as the object.
  keepLead(ask, { about: 'shop', objectId: id, name: ask.text('contact_name'), phone: ask.text('contact_phone'), text: ask.text('remark') })
  return done(`${what}信息已发布，有合适的商铺会联系您`)
}
