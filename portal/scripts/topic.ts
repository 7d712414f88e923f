import { commentsOn } from '../city/talk'
import { commentItem } from '../rows'
import { done, script } from '../script'
import { publishComment } from '../shared/comments'

export default script({
  read: {
    /** Comments on what a user has posted. */
    comment_list: ask => ({ data: ask.page(commentsOn('user_content', ask.number('id')), commentItem) }),
  },
  write: {
    pubComment: (ask) => {
      publishComment(ask, 'user_content', ask.number('cid'))
      return done('评论成功')
    },
  },
})
