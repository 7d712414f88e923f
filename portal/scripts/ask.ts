/*
 * Routes the requests of the question-and-answer section and holds its list and categories; the
 * rest comes from the two modules under ask.
 */
import { city } from '../city'
import { askKinds, groupOf, kindName, kindOf } from '../city/askKinds'
import { share } from '../links'
import { answeredAsk, asker, subjectOf } from '../rows'
import { script, type Ask } from '../script'
import { finds } from '../shared/finds'
import { pubAsk, pubComment, pubReply } from './ask/publish'
import { info, info_reply_comment_list, info_reply_list } from './ask/question'

function list(ask: Ask) {
  const [group, kind, keys] = [ask.number('cate'), ask.number('scate'), ask.keys]
  // A group or kind of 0 means no limit. The search words are tried on the text, the kind, the
  // subject and the asker's shown name.
  const found = city.asks.where(question =>
    (!group || groupOf(question) === group) && (!kind || kindOf(question) === kind)
    && finds(keys, [question.text, kindName(question), subjectOf(question), asker(question).nickname]))
  return {
    ...ask.page(found.sort((a, b) => b.time - a.time), answeredAsk),
    share: share('/pagesD/index/ask_index', '买房问答，大家帮您出主意', '新房、二手房、租房、装修，有问必答'),
    chatInfo: { show: true, url: '/pagesA/index/ai_agent?type=new_house' },
  }
}

export default script({
  read: {
    list,
    info,
    info_reply_list,
    info_reply_comment_list,
    // Renames the fields of both levels to what the page expects.
    cate: () => askKinds.map(({ id, name, kinds }) => ({ id, category: name, childCate: kinds.map(kind => ({ id: kind.id, category: kind.name })) })),
  },
  write: { pubAsk, pubReply, pubComment },
})
