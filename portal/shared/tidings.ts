import { city } from '../city'
import { notify } from '../city/notices'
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
  if (!city.users.get(sellerId) || sellerId === guest.userId) return
  const chat = city.conversations.rows.find(({ askerId, otherId }) => askerId === guest.userId && otherId === sellerId)
  notify(sellerId, 1, {
    text: `${guest.name || city.users.get(guest.userId)?.nickname || '有客户'}预约看房，电话${guest.phone}，请尽快联系`,
    url: chat ? link.conversation(chat.id) : '',
    about: { kind: 0, title: home.title, thumb: home.thumb },
  })
}
