import type { Comment } from '@/common/comments'
import type { articleInfo } from './records'

/** What readers say of an article: the latest comments, the sheets with all of them and with the replies to one, and the box to write in. */
export function useTalk(id: string, info: Ref<typeof articleInfo>) {
  const { reply: latest, state, refresh } = useReply('/news.php', { ac: 'info_comment', uid: undefined, id }, [commentItem])
  const sheets = reactive({ all: false, replies: false })
  /** The comment whose replies are shown. */
  const opened = ref<Comment>()
  let writtenAmongAll = false

  const box = useCommentBox('/news.php', {
    object: () => ({ aid: id }),
    onSend: () => (writtenAmongAll = sheets.all && !sheets.replies),
    onAnswer: () => setUserActions({ hid: info.value.hid, act_type: 'commentnews', obj_type: '', obj_id: id }),
    onPublished(_, { comment }) {
      if (!comment) info.value.commentCount = oneMore(info.value.commentCount)
      if (writtenAmongAll) sheets.all = false
      else if (comment && opened.value?.id === comment) opened.value.replycount++
      refresh()
    },
  })

  return {
    latest,
    state,
    sheets,
    opened,
    box,
    /** Answers by the button; a touch on the words themselves names whom. */
    reply: (row: Comment) => box.open({ ...answerTo(row), hint: `回复：${row.nickname}` }),
    like: (row: Comment) => likeComment(row.comment_id ? 'article_comment_reply' : 'article_comment', row),
    openAll() {
      box.target = noTarget
      sheets.all = true
    },
    openReplies(row: Comment) {
      opened.value = row
      box.target = { ...noTarget, comment: row.id }
      sheets.replies = true
    },
    closeReplies() {
      sheets.replies = false
      box.target = noTarget
    },
  }
}
