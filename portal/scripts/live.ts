/*
 * Joins the requests about live rooms into one script, parted into those that read and those that
 * write. Most handlers come from the modules under `live`; the short ones stand here.
 */
import { city } from '../city'
import { commentsOn } from '../city/talk'
import { homeOf } from '../links'
import { replyItem } from '../rows'
import { done, script } from '../script'
import { publishComment } from '../shared/comments'
import * as anchor from './live/anchor'
import { enveResult, getEnve, live_enve_get } from './live/envelopes'
import { hothouse, list } from './live/list'
import { liveStatus, play, roomOf } from './live/room'

/**
 * Changing the state belongs among the writes, so it is taken out here. Whatever else the anchor
 * module exports becomes a read request by itself, new exports included.
 */
const { update_status, ...ofAnchor } = anchor

export default script({
  read: {
    list,
    hothouse,
    play,
    liveStatus,
    ...ofAnchor,
    enveResult,
    live_enve_get,
    // The chat address is held back; the row only tells whether there is one.
    comment_list: ask => ask.page(commentsOn('user_live', roomOf(ask).id), row => {
      const { chaturl, ...comment } = replyItem(row)
      const user = city.users.must(row.userId)
      return { ...comment, url: homeOf(user), is_rz: Number(user.certified), showchat: Boolean(chaturl), reply_id: 0 }
    }),
    // An unknown room is passed over and still answered as done.
    wxSetHits: ask => {
      const live = city.lives.get(ask.number('id'))
      if (live) live.plays++
      return done()
    },
  },
  write: {
    getEnve,
    update_status,
    receivePublicMsg: () => done(),
    pubComment: ask => {
      publishComment(ask, 'user_live', roomOf(ask, 'cid').id)
      // The new comment's id is read from the first row, so this relies on new comments being put
      // in front.
      return done('评论成功', { data: { id: city.comments.rows[0]?.id, ctype: 'live' } })
    },
  },
})
