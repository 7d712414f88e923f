import { posts, videos } from './media'
import { phrases, unsaid } from './phrases'
import { random } from './random'
import { times } from './table'
import { addComment, type CommentAbout } from './talk'
import { inGroup } from './users'

const { pick, int } = random(53)

const remark = phrases(
  ['拍得真清楚，像自己走了一圈。', '客厅好大！', '厨房这个布局我喜欢。', '终于有人拍阳台了。', '背景音乐叫什么？', '镜头慢一点就更好了。', '第三遍看了。', '这采光，羡慕。', '讲得很实在。', '比看户型图直观多了。'],
  ['求拍一下卫生间。', '下期拍拍小区停车吧。', '已经转给家里人。', '周末就去看。', '请问这是几楼？', '期待更新！', '收藏了慢慢看。', '物业费多少呀？'],
)

/** People talk about films; every sixth has had no word yet. */
function talkAbout(about: CommentAbout, films: { id: number, time: number }[]) {
  for (const { id, time } of films.filter(({ id }) => id % 6 !== 4)) {
    times(id % 6 === 1 ? 24 : int(1, 8)).forEach(() => {
      const userId = pick(inGroup(3)).id
      addComment({ about, objectId: id, userId, text: unsaid(userId, remark), time: Math.min(time + int(5, 3000) * 60000, Date.now() - int(1, 90) * 60000) })
    })
  }
}

talkAbout('article_video', videos.rows)
talkAbout('user_content', posts.where(({ kind }) => kind === 'video'))
