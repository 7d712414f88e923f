/*
 * Serves the topics that users discuss and takes their contributions, votes and comments. A topic
 * with views is a debate, one without is an open talk; this decides how its participants are
 * counted and whether a side is needed before writing. In a debate `supportView` has to come
 * before `pubContent`, which reads the stored side. A contribution with photos becomes a post
 * tagged with the topic's name, one without becomes a remark with its id, and `contentsOf` brings
 * both together again.
 */
import { city } from '../city'
import { viewId, type TopicRow } from '../city/topics'
import { share } from '../links'
import { author } from '../rows'
import { done, refused, script, type Ask } from '../script'
import { commentSheet, publishComment } from '../shared/comments'
import { finds } from '../shared/finds'
import { publish, topicPage } from '../shared/posts'
import { addOnce } from '../shared/sentBefore'
import { contentsOf, detail_list, detail_pk_list, topicOf, writersOf } from './topic/contents'
import { debate, sideOf, supportView } from './topic/debate'

/**
 * The type under which collected topics are stored; another number would lose sight of those
 * already kept.
 */
const TOPIC = 16

/** Whoever writes or votes takes part. */
const supporters = ({ views }: TopicRow) => views.reduce((sum, { supporters, others }) => sum + supporters.length + others, 0)
/**
 * A debate counts votes, an open topic its different writers. Views with 3 supporters and 120
 * others, and 2 and 80, make 205.
 */
const inCount = (topic: TopicRow) => topic.views.length ? supporters(topic) : writersOf(topic).length

/**
 * The faces are those of supporters first, then of writers. The set drops whoever did both, and
 * five remain at most.
 */
const topicItem = (topic: TopicRow) => ({
  url: topicPage(topic),
  thumb: topic.thumb,
  name: topic.name,
  status: topic.ended ? 2 : 1,
  inCount: inCount(topic),
  inUser: [...new Set([...topic.views.flatMap(({ supporters }) => supporters), ...writersOf(topic)])].slice(0, 5).map(id => ({ photo: author(id).headimg })),
  content: topic.descr,
})

const topicInfo = (topic: TopicRow, uid: number) => ({
  id: topic.id,
  name: topic.name,
  descr: topic.descr,
  thumb: topic.thumb,
  userCount: inCount(topic),
  collectCount: city.collects.count(TOPIC, topic.id, contentsOf(topic).length * 7),
  haveCollect: city.collects.has(uid, TOPIC, topic.id),
  share: share(topicPage(topic), topic.name, topic.descr, topic.thumb),
})

function pubContent(ask: Ask) {
  const { id: userId } = ask.member
  const topic = topicOf(ask, 'tid')
  // Trimmed first, so that blanks at the ends don't help to reach the four characters.
  const text = ask.text('content').trim()
  const photos = ask.photos()
  if (text.length < 4) return refused('内容太短了')
  if (topic.ended) return refused('话题已结束，感谢关注')
  // 0 without a vote, and so in a topic without views, whose remarks are stored with side 0.
  const side = sideOf(topic, userId)
  // The view that is sent must be the one voted for: a supporter of side 1 who sends the id of
  // view 2 is refused.
  if (topic.views.length && (!side || viewId(topic, side) !== ask.number('vid'))) return refused('先支持一个观点，再说说理由')
  // The first photo becomes the thumb and decides between a post and a remark.
  const [thumb] = photos
  if (thumb) publish(ask, { title: text, tag: topic.name, thumb, photos })
  else addOnce(ask, city.remarks, { topicId: topic.id, side, userId, text, time: Date.now() })
  return done('发布成功')
}

export default script({
  read: {
    lists: ask => {
      const found = city.topics.where(({ name, descr }) => finds(ask.keys, [name, descr]))
      return { data: { ...ask.page(found, topicItem, 6), share: share('/pagesD/index/topic_index', 'Norvale话题广场', '看房、装修、买房选择，大家都在聊') } }
    },
    detail: ask => ({ data: topicInfo(topicOf(ask), ask.number('uid')) }),
    // The topic's own fields, as in `detail`, with those of the debate laid over them.
    detail_pk: ask => ({ data: { ...topicInfo(topicOf(ask), ask.number('uid')), ...debate(topicOf(ask), ask.number('uid')) } }),
    detail_list,
    detail_pk_list,
    /** Comments on what a user has posted. */
    comment_list: ask => commentSheet(ask, 'user_content'),
  },
  write: {
    pubContent,
    supportView,
    pubComment: ask => {
      // `cid` is the id of the post or remark, not of the topic.
      publishComment(ask, 'user_content', ask.number('cid'))
      return done('评论成功')
    },
  },
})
