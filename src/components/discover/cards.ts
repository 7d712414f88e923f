import type { Tally } from '@/common/fill'

/** A card of the discover pages: a post, a home, an article or a video. */
export const findItem = alsoNamed(
  {
    ikey: '',
    objtype: '',
    objval: '',
    url: '',
    title: '',
    thumb: '',
    ctype: '',
    hname: '',
    cell: '',
    desc: '',
    tags: '',
    price: '',
    unitstext: '',
    area: '',
    headimg: '',
    nickname: '',
    supports_show: false,
    supports: tally,
  },
  { thumb: ['photo'] },
)

export interface CardLook {
  /** The field with the place that is written on the picture. */
  place: 'hname' | 'cell' | 'desc'
  /** Shows the label before the title. */
  tagged?: boolean
  /** Every card is a video. */
  video?: boolean
  /** A home, whose price has this unit. */
  unit?: string
  /** A card that names no author has no line for one. */
  mayLackAuthor?: boolean
  /** The portal hears which of the users' posts were seen. */
  reported?: boolean
}

/** Likes a post, a card, a comment or a reply: `liked` is its record here. Gives the likes that the server counts, if it tells them. */
export async function likeFind(liked: { supports: Tally }, objtype: string, objval: string | number) {
  const reply = await sendLike('/find2025.php', { act: 'doSupport', objtype, objval }, { ...outcome, support: '' })
  if (!tellOutcome(reply, { success: '', ms: { refusal: 3000, failed: 2500 } })) return
  liked.supports = oneMore(liked.supports)
  return reply.support
}
