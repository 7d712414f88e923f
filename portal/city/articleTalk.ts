import { photo } from '../photo'
import { articles } from './news'
import { phrases, unsaid } from './phrases'
import { random } from './random'
import { times } from './table'
import { addComment, type Comment } from './talk'
import { inGroup } from './users'

const { pick, int } = random(61)

const remark = phrases(
  ['写得很清楚，收藏了。', '上周刚去看过，和文章里说的差不多。', '终于有人把这件事讲明白了。', '我们家正好在纠结这个。', '数据很有用，', '转给爸妈看看。', '比销售讲得实在。', '原来是这样，'],
  ['希望多写一些南岭区的。', '想知道周边学校怎么样。', '下次能不能讲讲贷款？', '准备周末再去一趟。', '谢谢小编！', '有同样情况的可以交流一下。', '先观望一阵再说。'],
)
const rejoinder = phrases(['同感，', '我问过了，', '确实，', '谢谢，', '不一定吧，'], ['还是要自己去现场看。', '每个小区不太一样。', '售楼处说下个月有新消息。', '可以一起约着看房。', '我也在等。'])

/** Readers talk about articles, most of all about the first one on a project; of short news nobody says a word. */
const BUSY_ARTICLE = 40021
for (const { id, time, body } of articles.rows.filter(({ body, gallery }) => body.length > 100 || gallery.length)) {
  const say = (text: string, userId: number, at: number, more: Partial<Comment> = {}) => addComment({ about: 'article', objectId: id, userId, text, time: Math.min(at, Date.now() - 60000), ...more })
  times(id === BUSY_ARTICLE ? 14 : int(body.length > 600 ? 1 : 0, 4)).forEach((index) => {
    const userId = pick(inGroup(3)).id
    const photos = id === BUSY_ARTICLE && index % 5 === 3 ? times(index > 5 ? 3 : 2).map(picture => photo('sample', `${id}-${index}-${picture}`, { w: 960, h: 720 })) : []
    const comment = say(unsaid(userId, remark), userId, time + int(20, 4000) * 60000, { photos })
    let before = 0
    times(id === BUSY_ARTICLE && index % 4 === 0 ? 12 - index : 0).forEach((turn) => {
      const next = pick(inGroup(3)).id
      say(unsaid(next, rejoinder), next, comment.time + (turn + 1) * 600000, { under: comment.id, toUserId: turn % 2 ? before : 0 })
      before = next
    })
  })
}
