import { aboutNothing, type About } from './about'
import { fill, fits, pictures, somebody, speaks } from './cast'
import { random } from './random'
import { Table } from './table'
import { MINUTE, awake } from './time'
import type { Written } from './written/parse'

interface Asked {
  userId: number
  projectId: number
  /** The home for sale that it is about, if any. */
  saleId: number
  text: string
  hits: number
  time: number
  /** What its author has chosen: the kind of question, pictures, and whether to be named. */
  kind?: number
  photos?: string[]
  isAnonymous?: boolean
}

export const asks = new Table<Asked>(50001)
export type Question = typeof asks.rows[number]

export const answers = new Table<{ askId: number; userId: number; text: string; time: number }>(60001)

/** What a comment can be about: the word is the one that likes of such comments begin with. */
export type CommentAbout = 'house' | 'units' | 'article' | 'article_video' | 'ask_reply' | 'esf' | 'user_content' | 'user_live'

export interface Comment {
  about: CommentAbout
  objectId: number
  userId: number
  text: string
  photos: string[]
  time: number
  /** A reply names the comment that it stands under, and whom it answers there. */
  under: number
  toUserId: number
  /** The campaign that it was written for. */
  activity?: string
}

export const comments = new Table<Comment>(70001)

/** Most comments are a text about something, and nothing else. */
export const addComment = (said: Pick<Comment, 'about' | 'objectId' | 'userId' | 'text' | 'time'> & Partial<Comment>) =>
  comments.add({ photos: [], under: 0, toUserId: 0, ...said })

/** Where people talk: about what, with whom, and what is so there. */
export interface Place {
  about: CommentAbout
  objectId: number
  /** Who answers as the author, the seller or the consultant. */
  host?: number
  facts?: About
  /** For the pictures. */
  projectId?: number
  own?: boolean
}

/** Everything that was said to a text in turn, each with the text that it answers. */
const inTurn = (text: Written): { reply: Written; to: Written }[] => text.replies.flatMap(reply => [{ reply, to: text }, ...inTurn(reply)])

/** Writes a text under a thing, with the conversation that follows. */
export function discuss({ about, objectId, host, facts = aboutNothing, projectId, own }: Place, text: Written, time: number) {
  const [place, seed] = [`${about} ${objectId}`, comments.rows.length + 1]
  const { int } = random(seed)
  const speaker = (who: Written, first: number) => {
    const certain = who.by === '<' ? first : who.by === '>' ? host : who.by
    if (certain) speaks(certain, place, who)
    return certain ?? somebody(who, place, seed + who.text.length)
  }
  const first = speaker(text, 0)
  const photos = pictures(text, `${about}${objectId}-${seed}`, { projectId, own, river: facts.is.includes('江景房') })
  const comment = addComment({ about, objectId, userId: first, text: fill(text.text, facts), photos, time: awake(time) })
  const authors = new Map([[text, first]])
  // Where nobody can answer as the host, the question stays open.
  const replies = inTurn(text).filter(({ reply }) => (reply.by !== '>' || host) && fits(reply, facts))
  const gap = Math.min(int(4, 90) * MINUTE, (Date.now() - time) / (replies.length + 1))
  let before = first
  replies.forEach(({ reply, to }, turn) => {
    const userId = speaker(reply, first)
    // Whoever has asked just now is answered, unless it was the comment itself.
    const toUserId = to !== text ? authors.get(to) : reply.by !== undefined && before !== userId && before !== first ? before : 0
    addComment({ about, objectId, userId, text: fill(reply.text, facts), time: awake(time + (turn + 1) * gap), under: comment.id, toUserId })
    authors.set(reply, userId)
    before = userId
  })
  return comment
}

/** Asks a question, and lets those answer who can. */
export function question(
  text: Written,
  { projectId = 0, saleId = 0, host, facts = aboutNothing, time, kind, hits }: Pick<Place, 'host' | 'facts'> & Partial<Asked> & { time: number },
) {
  const id = 50001 + asks.rows.length
  const place = `ask ${id}`
  const { int } = random(id)
  const asked = asks.add({ userId: somebody(text, place, id), projectId, saleId, text: fill(text.text, facts), hits: hits ?? int(20, 900), time, kind })
  const replies = text.replies.filter(reply => (reply.by !== '>' || host) && fits(reply, facts))
  const gap = Math.min(int(20, 300) * MINUTE, (Date.now() - time) / (replies.length + 1))
  replies.forEach((reply, turn) => {
    const certain = reply.by === '>' ? host : typeof reply.by === 'number' ? reply.by : undefined
    const userId = certain ?? somebody(reply, place, id + turn)
    const answer = answers.add({ askId: id, userId, text: fill(reply.text, facts), time: awake(Math.min(time + (turn + 1) * gap, Date.now() - MINUTE)) })
    reply.replies.forEach((said, index) =>
      discuss({ about: 'ask_reply', objectId: answer.id, host: userId, facts }, said, Math.min(answer.time + (index + 1) * 25 * MINUTE, Date.now() - MINUTE)),
    )
  })
  return asked
}

export const commentsOn = (about: CommentAbout, objectId: number) =>
  comments.where(comment => comment.about === about && comment.objectId === objectId && !comment.under).sort((a, b) => b.time - a.time)

export const answersTo = (askId: number) => answers.where(answer => answer.askId === askId).sort((a, b) => b.time - a.time)

export const repliesTo = (commentId: number) =>
  comments.where(comment => comment.under === commentId).sort((a, b) => a.time - b.time)
