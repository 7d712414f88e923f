/*
 * Serves the comment sheet under the kind 'article_video' and publishes new comments to the
 * article that `aid` names.
 */
import { done, script } from '../script'
import { commentSheet, publishComment } from '../shared/comments'

export default script({
  read: {
    info_comment_list: ask => commentSheet(ask, 'article_video'),
  },
  write: {
    pubComment: ask => {
      publishComment(ask, 'article_video', ask.number('aid'))
      return done('评论成功')
    },
  },
})
