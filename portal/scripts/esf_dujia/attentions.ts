/*
 * Lets users follow districts, estates and sets of search conditions, all kept in one table and
 * told apart by `type`. Districts and estates keep their id in `value`; a filter has 0 there and
 * is known by its name. The reads show what is followed beside what could be, and the writes look
 * for an equal row before adding one, so following twice leaves a single row.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { attentions, isExclusive, type Attention } from '../../city/library'
import { done, refused, type Ask } from '../../script'
import { colleague } from './row'

const by = (uid: number, type: Attention['type']) => attentions.where(one => one.userId === uid && one.type === type)
const nameOf = (type: string, value: number) => (type === 'district' ? city.districts.get(value) : type === 'house' ? city.estates.get(value) : undefined)?.name

/** A district or an estate, and whether it is followed. */
const rowsOf = (own: typeof attentions.rows) => ({ id, name }: { id: number; name: string }) => {
  const followed = own.find(({ value }) => value === id)
  // `id` belongs to the row of the attention, which is what del_attention expects, and is 0 if
  // there is none. `value` is the id of the district or estate itself.
  return { id: followed?.id ?? 0, name, value: id, attention: Boolean(followed) }
}

function my_attention(ask: Ask) {
  const uid = ask.number('uid')
  const own = by(uid, 'house')
  // Beside what is followed stand estates with exclusive homes that somebody has looked at.
  const looked = city.sales.some(city.visits.by(uid, 'usedhouse')).filter(isExclusive).map(estateOf)
  // Followed estates go first, so that the cut to length below falls on those that were merely
  // looked at.
  const estates = [...new Set([...city.estates.some(own.map(({ value }) => value)), ...looked])]
  // Fills the list up to six without cutting anything that is followed: 2 followed leave room for
  // 4 others, 8 followed leave room for none.
  return { district: city.districts.rows.map(rowsOf(by(uid, 'district'))), house: estates.slice(0, Math.max(own.length, 6)).map(rowsOf(own)) }
}

function attention_house_search(ask: Ask) {
  // An empty search is turned into a space, because every name includes the empty text and the
  // first twelve estates would come up as matches.
  const found = city.estates.where(({ name }) => name.includes(ask.keys || ' ')).slice(0, 12)
  return found.length ? { house: found.map(rowsOf(by(ask.number('uid'), 'house'))) } : { msg: '没有找到相关小区，换个名称试试' }
}

function follow(userId: number, type: 'district' | 'house', value: number) {
  const name = nameOf(type, value)
  if (!name) return false
  // Something already followed adds no row but still counts as success; false is returned only if
  // the district or estate isn't found.
  if (!by(userId, type).some(one => one.value === value)) attentions.add({ userId, type, value, name, filter: {} })
  return true
}

function save_attention(ask: Ask) {
  const type = ask.text('attention_type') === 'district' ? 'district' : 'house'
  return follow(colleague(ask).id, type, ask.number('attention_value')) ? done('关注成功，有新房源会提醒您') : refused('没有找到要关注的内容')
}

function save_attention_all(ask: Ask) {
  const { id } = colleague(ask)
  // The results of `follow` are ignored, so an unknown id is passed over and the others are still
  // followed.
  ask.numbers('district').forEach(value => follow(id, 'district', value))
  ask.numbers('house').forEach(value => follow(id, 'house', value))
  return done('关注成功')
}

function save_attention_filter(ask: Ask) {
  const [userId, name] = [colleague(ask).id, ask.text('attention_name')]
  if (!name) return refused('没有可以关注的条件')
  const filter = { district: ask.text('district'), price: ask.text('price'), units: ask.text('units') }
  // The name alone decides whether a filter is there already; an existing one keeps its
  // conditions.
  if (!by(userId, 'filter').some(one => one.name === name)) attentions.add({ userId, type: 'filter', value: 0, name, filter })
  return done('已存为关注')
}

function del_attention(ask: Ask) {
  const own = attentions.get(ask.number('id'))
  // A missing row gives undefined, which matches no member's id, so an unknown row and one of
  // somebody else get the same answer.
  if (own?.userId !== ask.member.id) return refused('该关注项不存在')
  attentions.remove(own.id)
  return done('已取消关注')
}

export const read = { my_attention, attention_house_search }
export const write = { save_attention, save_attention_all, save_attention_filter, del_attention }
