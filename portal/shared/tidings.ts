import { city } from '../city'
import { leaveNumber } from '../city/chats'
import { nameFor } from '../city/customers'
import type { Sale } from '../city/listings'
import { rounded } from '../city/money'
import { notify } from '../city/notices'
import { register, userByPhone } from '../city/users'
import { link } from '../links'
import type { Ask } from '../script'

/** Whoever has posted something hears what others do with it, and whoever has commented on it that somebody answered. */
export function tellAuthor(ask: Ask, about: string, id: number, did: string, { answered = 0, ...more }: { remark?: string; icon?: string; answered?: number }) {
  const post = about === 'user_content' ? city.posts.get(id) : undefined
  if (!post) return
  const { member } = ask
  const tell = (userId: number, text: string) => userId !== member.id && notify(userId, 3, {
    ...more,
    headimg: member.headimg,
    text: `${member.nickname} ${text}`,
    url: post.kind === 'video' ? link.film(post.id) : link.moment(post.id),
    about: { kind: 15, title: post.title, thumb: post.thumb },
  })
  tell(post.userId, `${did}了您的动态`)
  if (answered && answered !== post.userId) tell(answered, '回复了您的评论')
}

/** Whoever offers a home hears who wants to see it, or to be shown others. */
export function tellSeller(sellerId: number, guest: { name: string; phone: string; userId: number }, home = { title: '', thumb: '' }) {
  const known = city.users.get(guest.userId)
  const { id: guestId } = known ?? userByPhone(guest.phone) ?? register(guest.phone)
  if (!city.users.get(sellerId) || sellerId === guestId) return
  notify(sellerId, 1, {
    text: `${guest.name || (known && nameFor(sellerId, known)) || '有客户'}预约看房，电话${guest.phone}，请尽快联系`,
    url: link.conversation(leaveNumber(sellerId, guestId, guest.phone)),
    about: { kind: 0, title: home.title, thumb: home.thumb },
  })
}

/** Whoever wants to know of new homes in an estate hears of this one. */
export function tellOfHome(sale: Sale & { id: number }) {
  const about = { kind: 0, title: sale.title, thumb: sale.thumb }
  const readers = city.subscriptions.users('estate', sale.estateId).filter(id => id !== sale.userId)
  for (const id of readers) notify(id, 1, { text: `您订阅的${city.estates.must(sale.estateId).name}有新上房源`, url: link.sale(sale.id), about })
}

/** Whoever has collected a home hears that it costs less or more than before. */
export function tellOfPrice({ id, title, thumb, price }: Sale & { id: number }, before: number) {
  if (!before || !price || price === before) return
  const change = `${price < before ? '降价' : '涨价'}${rounded(Math.abs(price - before))}万`
  for (const reader of city.collects.users(3, id))
    notify(reader, 1, { text: `您收藏的房源${change}，现在${price}万`, url: link.sale(id), about: { kind: 0, title, thumb } })
}
