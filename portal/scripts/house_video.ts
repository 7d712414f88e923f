import { commentsOn } from '../city/talk'
import { commentItem } from '../rows'
import { done, script } from '../script'
import { publishComment } from '../shared/comments'

export default script({
  read: {
    info_comment_list: ask => ({ data: ask.page(commentsOn('article_video', ask.number('id')), commentItem) }),
  },
  write: {
    pubComment: ask => {
      publishComment(ask, 'article_video', ask.number('aid'))
      return done('评论成功')
    },
  },
})
