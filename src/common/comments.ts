import type { Fields } from '@/platform/http'
import { alsoNamed, tally } from './fill'
import { getOwnText } from './ownTexts'

const author = alsoNamed(
  {
    id: 0,
    uid: 0,
    user_group: 0,
    nickname: '',
    headimg: '',
    /** A badge on the author's picture. */
    rzimg: '',
    usertag: '',
    spectag: '',
    /** The author's home page, and the chat with the author. */
    url: '',
    chaturl: '',
    /** Who can be called: a consultant, with the consultant's own id, or an agent. */
    phone: '',
    consultantid: 0,
    /** The author is certified, and takes chats, where no badge and no chat of their own come along. */
    is_rz: false,
    showchat: false,
    content: '',
    pub_date: '',
    supports: tally,
    /** A reply stands under this comment, and may answer another reply there. */
    comment_id: 0,
    reply_id: 0,
    reply_nickname: '',
    /** The portal's own kind of comment, which whatever answers it has, too. */
    ctype: 1,
  },
  { rzimg: ['rz_img'], supports: ['supportCount'], comment_id: ['answerid'] },
)

/** The shape of a comment with its first replies, and of a reply in a list of replies. */
export const commentItem = alsoNamed({ ...author, photos: [''], replycount: 0, reply: [author] }, { replycount: ['replyCount'] })

export type Comment = typeof commentItem

/** What is commented by itself within a list: an answer to a question, or what somebody has written into a topic. */
export const commentedItem = alsoNamed(
  { ...commentItem, preview: [{ nickname: '', content: '' }] },
  { replycount: ['commentCount'], preview: ['commentList', 'comment'] },
)

export type Commented = typeof commentedItem

/** What a comment answers: nothing, a comment, or a reply under a comment. */
export interface CommentTarget {
  /** The comment's id. */
  comment: number
  /** The reply's id, its author and the name to address. */
  reply: number
  uid: number
  nickname: string
  ctype?: number
  /** What the field says, where that isn't "回复 @" and the name. */
  hint?: string
}

export const noTarget: CommentTarget = { comment: 0, reply: 0, uid: 0, nickname: '' }

/** Answers a row: a comment, or a reply under one. */
export const answerTo = ({
  id,
  uid,
  comment_id,
  nickname,
  ctype,
}: Pick<Comment, 'id' | 'uid' | 'comment_id' | 'nickname'> & { ctype?: number }): CommentTarget =>
  comment_id ? { comment: comment_id, reply: id, uid, nickname, ctype } : { ...noTarget, comment: id, nickname }

export interface CommentRules {
  min: number
  max: number
  tooShort: string
  tooLong: string
  /** The most pictures of a new comment; a reply has none. */
  pictures: number
  openid: boolean
  /** How the request names what the comment answers. */
  answers: (target: CommentTarget) => Fields
}

const ids = ({ reply, uid }: CommentTarget) => (reply > 0 && uid > 0 ? { reply_id: reply, reply_uid: uid } : {})
const byReplyId = (target: CommentTarget) => ({ replyid: target.comment, ...ids(target) })
const byOwnAct = (target: CommentTarget) => (target.comment ? { act: 'replyComment', ...byReplyId(target) } : {})

const usual: CommentRules = { min: 4, max: Infinity, tooShort: '再多写几个字吧^_^', tooLong: '', pictures: 0, openid: true, answers: () => ({}) }

/** Comments on videos are short remarks. */
export const videoComments = { min: 2, openid: false }

/** Every script takes comments in its own way. */
const scripts = {
  '/find2025.php': { pictures: 9, answers: byReplyId },
  '/house_units.php': { pictures: 3, answers: byReplyId },
  '/house.php': { answers: byOwnAct },
  '/esf.php': { pictures: 3, answers: byOwnAct },
  '/news.php': { pictures: 9, answers: byReplyId },
  /** Posts of a topic; videos are commented here too, with `videoComments`. */
  '/topic.php': {},
  /** Answers to a question, and comments on them. */
  '/ask.php': {
    answers: ({ comment, reply, uid, ctype = 1 }) => ({
      ...(comment > 0 && { ctype }),
      ...(reply > 0 && uid > 0 && { comment_reply_id: reply, comment_reply_uid: uid }),
    }),
  },
  '/house_video.php': { ...videoComments, answers: () => ({ replyid: 0 }) },
  '/live.php': {
    ...videoComments,
    max: 140,
    tooShort: '再多写点吧^_^',
    tooLong: '您的内容太多了^_^',
    answers: ({ comment, reply, uid }) => ({ comment_id: comment, reply_id: reply, reply_uid: uid }),
  },
} satisfies Record<string, Partial<CommentRules>>

export type CommentScript = keyof typeof scripts

export const commentRules = (script: CommentScript, own: Partial<CommentRules> = {}): CommentRules => ({ ...usual, ...scripts[script], ...own })

/** The request that publishes a comment; `object` holds the script's own keys of what is commented. */
export const commentRequest = ({ openid, answers }: CommentRules, object: Fields, target: CommentTarget, content: string, photos: string[] = []): Fields => ({
  act: 'pubComment',
  ...object,
  content,
  ...(openid && { openid: getOwnText('wxOpenid') }),
  ...answers(target),
  ...(photos.length > 0 && { photos: photos.join('|') }),
})
