import { lives } from './media'
import { phrases, unsaid } from './phrases'
import { random } from './random'
import { times } from './table'
import { addComment } from './talk'
import { inGroup } from './users'

const { pick, int } = random(15)

const chatter = phrases(
  ['主播讲得好清楚。', '第一次看直播看房。', '刚进来，', '阳台能看到江吗？', '这个户型我喜欢！', '南北通透吗？', '昨天刚去过现场，', '给老婆看了，', '画面好清楚。', '终于开播了！'],
  ['能再看看厨房吗？', '首付大概多少？', '现在还有优惠吗？', '几楼的样板间？', '什么时候交房？', '离地铁远吗？', '停车位够不够？', '周末可以约看房吗？', '物业费多少一平？', '已经约了顾问。', '红包抢到了，哈哈。'],
)

/** What people write in live rooms; nobody has come to announced ones yet, nor to the first that is over. */
lives.rows.filter(({ id, state }) => state !== 'ready' && id !== 96007).forEach(({ id, start, state }) =>
  times(state === 'living' ? 26 : int(6, 15)).forEach((index) => {
    const userId = pick(inGroup(3)).id
    addComment({ about: 'user_live', objectId: id, userId, text: unsaid(userId, chatter), time: start + index * 23000 })
  }))
