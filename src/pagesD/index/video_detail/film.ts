/*
 * Describes a film or photo post as the feed receives it, and gives the names under which
 * requests, comments and histories refer to it. A film's `vtype` picks between two sets of words
 * in `wordsFor`, so callers needn't tell the kinds apart themselves.
 */
import type { CollectType, LikeType } from '@/common/collect'
import type { CommentScript } from '@/common/comments'

const person = { uid: 0, id: 0, user_group: 0, user_type: '', nickname: '', headimg: '', homeurl: '', phone: '', chaturl: '' }
const project = { hid: 0, hname: '', phone: '', url: '', opentype: '', chaturl: '' }

/** A film of a project, or what a user has posted: a film or photos. */
export const videoFeedItem = {
  id: 0,
  /** "house" is a project's. */
  vtype: '',
  /** "video" or "photos". */
  cont_type: '',
  title: '',
  video: '',
  thumb: '',
  photos: [''],
  duration: 999,
  plays: tally,
  timediff: '',
  hid: 0,
  user: person,
  house: project,
  supportCount: tally,
  haveSupport: false,
  commentCount: tally,
  haveCollect: false,
  shareCount: tally,
  /** It takes part in a contest. */
  svideo: false,
  redEnves: optional(redEnves),
  is_vexplain: false,
  ai_summary: false,
  ai_summary_tit: '',
  full_screen: false,
  jifenTask: optional(jifenTask),
  share: shareData,
}

export type FeedItem = typeof videoFeedItem

interface Words {
  /**
   * The intersection keeps just the names that `LikeType` has too, so one that is removed there no
   * longer compiles here.
   */
  like: LikeType & ('article_video' | 'user_content')
  collect: CollectType
  /**
   * `object` turns a film's id into the fields that name it in a comment: 7 becomes `aid` 7 for a
   * project's film, but `cid` 7 and `tid` 0 for a user's.
   */
  comments: { script: CommentScript; list: string; object: (id: number) => Record<string, number> }
  history: string
  envelope: string
}

const ofProject: Words = {
  like: 'article_video',
  collect: collectType.article,
  comments: { script: '/house_video.php', list: 'info_comment_list', object: id => ({ aid: id }) },
  history: 'house_video',
  envelope: 'video_house',
}

/**
 * Serves for each `vtype` other than "house", an empty one too.
 */
const ofUser: Words = {
  like: 'user_content',
  collect: collectType.film,
  comments: { script: '/topic.php', list: 'comment_list', object: id => ({ cid: id, tid: 0 }) },
  history: 'video',
  envelope: 'video',
}

/** What requests call it. */
export const wordsFor = ({ vtype }: Pick<FeedItem, 'vtype'>) => (vtype === 'house' ? ofProject : ofUser)
